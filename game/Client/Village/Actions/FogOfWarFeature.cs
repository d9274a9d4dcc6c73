namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(typeof(ToggleFogOfWarActionSystem))]
public sealed partial class FogOfWarFeature : Feature;

/// <summary>Acts as soon as the action is there, ahead of the queue.</summary>
sealed class ToggleFogOfWarActionSystem(ActionContext actions, UIContext ui)
    : EntityReactiveSystem<ActionEntity, ActionContext>(actions)
{
    protected override IMatcher<ActionEntity> Matcher => ActionMatcher.ToggleFogOfWarAction;
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnEach(ActionEntity action) => ui.IsFogOfWar = action.ToggleFogOfWarAction.Value;
}
