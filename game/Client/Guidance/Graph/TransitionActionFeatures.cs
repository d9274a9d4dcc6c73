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
    readonly IGroup<CoreEntity> selected = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.Selected, CoreMatcher.BuildingTemplate)
    );
    float pressedAt = float.NegativeInfinity;
    UIStateEntityId? lastStep;
    BuildingId? wanted;
    bool isEnoughInView;

    public void Execute()
    {
        var step = states.ActiveTransitionEntity;
        if (step?.id != lastStep)
            Follow(step);
        if (touches.count > 0)
            pressedAt = input.Time.Value;
        if (wanted is not { } id || input.Time.Value - pressedAt < SecondsOfRest)
            return;

        wanted = null;
        // A felled tree can be gone when its step is shown once more, as after a window about a new level.
        if (
            step is not null
            && core.TryGetEntityWithBuildingTemplate(id) is { } building
            && !(isEnoughInView && IsInView(building))
        )
            camera.LerpToEntity(building.id, Size);
    }

    void Follow(UIStateEntity? step)
    {
        lastStep = step?.id;
        // Whoever was quicker than the view needn't see the building of the step before.
        wanted = null;
        if (step is { HasTransitionGameFieldFocusAction: true })
        {
            wanted = (BuildingId)step.TransitionGameFieldFocusAction.FocusTargetQuery.entityIdQuery!;
            // Nobody has asked for what only comes before a quest: if the view moved there, the player's next press would hit
            // something else.
            isEnoughInView = IsPreparation(step);
        }
        // The next thing to press is in the panel of the selected building, which may have left the screen.
        else if (selected.FirstOrDefault() is { } building)
        {
            (wanted, isEnoughInView) = (building.BuildingTemplate.BuildingId, true);
        }
    }

    bool IsPreparation(UIStateEntity step) =>
        step.HasTransitionStateChange
        && contexts.Contexts.meta.ActiveTutorialQuestEntity is { } quest
        && !GoalSearch.TestFor(quest, contexts)(step);

    /// <summary>
    /// Whether the building and its panel stand between the bars of the screen. What else is selected has a panel of its own,
    /// which could cover it.
    /// </summary>
    bool IsInView(CoreEntity building) =>
        core.GetGroup(CoreMatcher.Selected).All(other => other == building)
        && Camera.Main is { } view
        && view.ToScreen(BoardSpace.ToWorld(building.Transform.Value.Position)) / Screen.Size
            is { X: > 0.1f and < 0.9f, Y: > 0.25f and < 0.8f };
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
