/*
 * Turns back presses and touches into changes of the guidance. The back system asks its key
 * service on each Execute and either clicks the guide's button or creates an action entity, while
 * the two touch systems act on the touches that TouchSystem hands them for their matcher. They
 * share no fields and meet only in the entities of the contexts.
 */
using Wrenfield.Dunmarrow.Diorama.Guidance;
using Wrenfield.Dunmarrow.Diorama.Interface;

namespace Wrenfield.Dunmarrow.Diorama.Inputs;

[Children(typeof(CreateBackButtonPressedActionOnBackButtonPressedSystem))]
public sealed partial class SpecialInputFeature : Feature;

sealed class CreateBackButtonPressedActionOnBackButtonPressedSystem(
    ActionContext actions,
    UIContext ui,
    ButtonContext buttons,
    ISpecialInputService keys
) : IExecuteSystem
{
    public void Execute()
    {
        if (ui.HasLoadingProcess || ui.HasLoadingProcessProgress || !keys.BackButtonPressed)
            return;

        // Time stands still while the guide speaks. An action would wait until he has finished, and then ask whether to
        // quit.
        if (
            ui.TutorialGuideDisplayedEntity is not null
            && buttons.FindControl("Tutorial_Guide.button") is { HasButton: true } guide
        )
            guide.Button.Button.Click(new());
        else
            actions.CreateEntity().IsBackButtonPressedAction = true;
    }
}

[Children(typeof(StopGuideTutorialSystem))]
public sealed partial class TutorialInputFeature : Feature;

/// <summary>
/// Ends the guidance when the player taps something else in the world, since he doesn't want to be guided.
/// </summary>
sealed class StopGuideTutorialSystem(InputContext input, MetaContext meta, CoreContext core, UIStateContext states)
    : TouchSystem(input, InputMatcher.Tap)
{
    protected override void ExecuteOnEach(InputEntity touch)
    {
        // Taps on the interface never end the guidance, and neither does a tap on the building
        // that the active step asks for.
        if (touch.HasTargetUI || FollowsTheGuide(touch))
            return;

        if (meta.ActiveTutorialQuestEntity is { IsGuideQuest: true } quest)
            quest.IsGuideQuest = quest.IsActiveTutorialQuest = false;
    }

    /// <summary>
    /// Each link must hold: the touched id still finds a building, and the active transition's
    /// group names a BuildingId equal to that building's. If the step wants one building and the
    /// player taps another, this is false and the quest loses both flags.
    /// </summary>
    bool FollowsTheGuide(InputEntity touch) =>
        touch.HasTargetCoreEntity
        && core.TryGetEntityWithId(touch.TargetCoreEntity.CoreEntityId) is { IsBuilding: true } building
        && states.ActiveTransitionEntity
            is {
                HasStateGroup: true,
                StateGroup: { Type: StateGroupType.SelectableBuilding, GroupObject: BuildingId wanted }
            }
        && wanted == building.BuildingTemplate.BuildingId;
}

sealed class DynamicTutorialCloseSystem(InputContext input, IMenuService menus, UIContext ui)
    : TouchSystem(input, InputMatcher.TouchStart)
{
    protected override void ExecuteOnEach(InputEntity touch)
    {
        // A menu whose entity has IsIgnoreInput set stays open, and without a menu the touch does
        // nothing.
        if (ui.DynamicTutorialMenuEntity is { IsIgnoreInput: false })
            menus.CloseDynamicTutorialMenu();
    }
}
