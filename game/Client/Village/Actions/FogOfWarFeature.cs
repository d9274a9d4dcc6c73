namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children("ToggleFogOfWarActionSystem")]
public sealed partial class FogOfWarFeature : Feature;

sealed class ToggleFogOfWarActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.ToggleFogOfWarAction)
{
    protected override void ExecuteOnEach(ActionEntity action) => ui.IsFogOfWar = action.ToggleFogOfWarAction.Value;
}
