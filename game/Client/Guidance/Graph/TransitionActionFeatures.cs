namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>Asks for the hands and the locks of the step that is shown.</summary>
[Children(
    typeof(TransitionClickSystem),
    typeof(TransitionScrollSystem),
    typeof(TransitionDragSystem),
    typeof(TransitionSliderSystem),
    typeof(TransitionBuildShopScrollSystem),
    typeof(TransitionGameFieldFocusSystem),
    typeof(DeleteQueryEntitiesOnActiveTransitionRemovedSystem)
)]
public sealed partial class TransitionActionFeatures : Feature;

public abstract class TransitionActionSystem(
    UIStateContext states,
    ButtonContext buttons,
    IMatcher<UIStateEntity> action
) : EntityReactiveSystem<UIStateEntity, UIStateContext>(states)
{
    protected override IMatcher<UIStateEntity> Matcher => UIStateMatcher.AllOf(UIStateMatcher.ActiveTransition, action);
    protected override bool UseMatcherFilter => true;

    protected ButtonEntity Ask(UIStateEntity step, UIQuery control)
    {
        var query = buttons.CreateEntity();
        query.AddEntityQuery(control);
        query.IsUIFocusQuery = step.ActiveTransition.IsForcedTransition;
        query.AddTransitionFocusQuery(step.id);
        return query;
    }
}

public sealed class TransitionClickSystem(UIStateContext states, ButtonContext buttons)
    : TransitionActionSystem(states, buttons, UIStateMatcher.TransitionClickAction)
{
    protected override void ExecuteOnEach(UIStateEntity step) =>
        Ask(step, step.TransitionClickAction.Query).IsTutorialHandQuery = true;
}

public sealed class TransitionScrollSystem(UIStateContext states, ButtonContext buttons)
    : TransitionActionSystem(states, buttons, UIStateMatcher.TransitionScrollAction)
{
    protected override void ExecuteOnEach(UIStateEntity step) => Ask(step, step.TransitionScrollAction.Query);
}

public sealed class TransitionDragSystem(UIStateContext states, ButtonContext buttons)
    : TransitionActionSystem(states, buttons, UIStateMatcher.TransitionDragAction)
{
    protected override void ExecuteOnEach(UIStateEntity step)
    {
        var drag = step.TransitionDragAction;
        var (from, to) = (Ask(step, drag.QueryFromDrag), Ask(step, drag.QueryToDrag));
        from.AddTutorialDragHandFromQuery(to.id);
        to.AddTutorialDragHandToQuery(from.id);
        if (step.ActiveTransition.IsForcedTransition)
            Ask(step, drag.QueryDragItem);
    }
}

public sealed class TransitionSliderSystem(UIStateContext states, ButtonContext buttons)
    : TransitionActionSystem(states, buttons, UIStateMatcher.TransitionSliderAction)
{
    protected override void ExecuteOnEach(UIStateEntity step)
    {
        var slide = step.TransitionSliderAction;
        Ask(step, slide.QuerySlider).AddSliderDragHandQuery(slide.StartGoal, slide.EndGoal);
    }
}

public sealed class TransitionBuildShopScrollSystem(UIStateContext states, ButtonContext buttons, UIContext ui)
    : TransitionActionSystem(states, buttons, UIStateMatcher.TransitionShopScrollToAction)
{
    protected override void ExecuteOnEach(UIStateEntity step)
    {
        Ask(step, new() { id = "ShopMenu.ScrollRect" });
        ui.ReplaceScrollToShopTemplateIdItem(step.TransitionShopScrollToAction.TargetScrollToTemplateId);
    }
}

/// <summary>
/// Moves the view to the building of a step, once nothing has been pressed for a second. Whoever is busy would see the ground
/// slide away under his next press, and what he has just finished leave the screen.
/// </summary>
public sealed class TransitionGameFieldFocusSystem(
    UIStateContext states,
    CoreContext core,
    InputContext input,
    DioramaContexts contexts,
    ICamera camera
) : IExecuteSystem
{
    const float Size = 8;
    const float SecondsOfRest = 1;

    readonly IGroup<InputEntity> touches = input.GetGroup(InputMatcher.Touch);
    UIStateEntityId? lastStep;
    bool isDue;
    float pressedAt = float.NegativeInfinity;

    public void Execute()
    {
        if (touches.count > 0)
            pressedAt = input.Time.Value;
        var step = states.ActiveTransitionEntity;
        if (step?.id != lastStep)
            (lastStep, isDue) = (step?.id, step is { HasTransitionGameFieldFocusAction: true });
        if (!isDue || input.Time.Value - pressedAt < SecondsOfRest)
            return;

        isDue = false;
        LookAt(step!);
    }

    void LookAt(UIStateEntity step)
    {
        var id = (BuildingId)step.TransitionGameFieldFocusAction.FocusTargetQuery.entityIdQuery!;

        // A felled tree can be gone when its step is shown once more, as after a window about a new level. And nobody has
        // asked for what only comes before a quest: if the view moved there, the player's next press would hit something else.
        if (core.TryGetEntityWithBuildingTemplate(id) is { } building && !(IsPreparation(step) && IsInView(building)))
            camera.LerpToEntity(building.id, Size);
    }

    bool IsPreparation(UIStateEntity step) =>
        step.HasTransitionStateChange
        && contexts.Contexts.meta.ActiveTutorialQuestEntity is { } quest
        && !GoalSearch.TestFor(quest, contexts)(step);

    /// <summary>
    /// Whether the building stands between the bars at the top and the bottom of the screen. Whoever is selected has a panel
    /// of his own, which could cover it.
    /// </summary>
    bool IsInView(CoreEntity building) =>
        core.GetGroup(CoreMatcher.Selected).count == 0
        && Camera.Main is { } view
        && view.ToScreen(BoardSpace.ToWorld(building.Transform.Value.Position)) / Screen.Size
            is { X: > 0.05f and < 0.95f, Y: > 0.17f and < 0.8f };
}

public sealed class DeleteQueryEntitiesOnActiveTransitionRemovedSystem(UIStateContext states, ButtonContext buttons)
    : EntityReactiveSystem<UIStateEntity, UIStateContext>(states)
{
    protected override IMatcher<UIStateEntity> Matcher => UIStateMatcher.ActiveTransition;
    protected override GroupEvent GroupEvent => GroupEvent.Removed;

    // A step that went and came back within a frame has asked anew. Only what it asked for first is stale.
    protected override void ExecuteOnEach(UIStateEntity step)
    {
        foreach (var query in buttons.GetEntitiesWithTransitionFocusQuery(step.id))
        {
            if (!step.HasActiveTransition)
                query.IsDestroy = true;
        }
    }
}
