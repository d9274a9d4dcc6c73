/*
 * Declares features that group action systems; only the fog of war feature names a child, whose
 * system copies the value of an action into the UI context.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

public sealed partial class LocalNotificationsFeature : Feature;

public sealed partial class TrackingActionFeature : Feature;

public sealed partial class LocalizationFeature : Feature;

[Children("ToggleFogOfWarActionSystem")]
public sealed partial class FogOfWarFeature : Feature;

/// <summary>
/// Sets the flag and doesn't flip it: two actions with true leave it on.
/// </summary>
sealed class ToggleFogOfWarActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.ToggleFogOfWarAction)
{
    protected override void ExecuteOnEach(ActionEntity action) => ui.IsFogOfWar = action.ToggleFogOfWarAction.Value;
}

public sealed partial class FpsActionFeature : Feature;
