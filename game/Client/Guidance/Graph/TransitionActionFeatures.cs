using Wrenfield.Dunmarrow.Diorama.Interface;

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
        query.IsUIFocusQuery = step.ActiveTransition.IsForcedTransition && !step.IsWayBack;
        query.AddTransitionFocusQuery(step.id);
        return query;
    }
}

public sealed class TransitionClickSystem(UIStateContext states, ButtonContext buttons)
    : TransitionActionSystem(states, buttons, UIStateMatcher.TransitionClickAction)
{
    protected override void ExecuteOnEach(UIStateEntity step) =>
        Ask(step, step.TransitionClickAction.Query).IsTutorialHandQuery = !step.IsWayBack;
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
/// Moves the view to the building of a step, but only if what the hand shows can't be pressed from here or lies too close
/// to the display, and nothing has been pressed for a second. The ground must never slide away under the player's next
/// press.
/// </summary>
public sealed class TransitionGameFieldFocusSystem(DioramaContexts contexts, InputContext input, ICamera camera)
    : IExecuteSystem
{
    const float Size = 8;

    /// <summary>The hand comes some frames after its step.</summary>
    const float SecondsOfRest = 1;

    /// <summary>Whoever has looked elsewhere since gets the view back once he waits for something to happen.</summary>
    const float SecondsOfWaiting = 10;

    /// <summary>In units of the interface. A hand that reaches over a bar seems to mean something there.</summary>
    const float HandWidth = 64;

    readonly CoreContext core = contexts.Contexts.core;
    readonly IGroup<InputEntity> touches = input.GetGroup(InputMatcher.Touch);
    readonly IGroup<CoreEntity> selected = contexts.Contexts.core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.Selected, CoreMatcher.BuildingTemplate)
    );
    readonly IGroup<UIEntity> hands = contexts.UI.GetGroup(UIMatcher.TutorialClickHandTarget);
    UIStateEntityId? lastStep;
    float restsSince;
    bool isDone;

    /// <summary>Whether the player can press what the hand shows. On the board, the hand needs some room as well.</summary>
    bool IsInReach(UIStateEntity step) =>
        hands.Any(hand =>
            contexts.Button.TryGetEntityWithId(hand.TutorialClickHandTarget.Value)
                is { HasInteractableUI: true, InteractableUI.InteractableUI: SceneElement control }
            && ControlIds.PressPoint(control.SceneObject) is { } place
            && !(step.HasTransitionGameFieldFocusAction && IsBesideTheDisplay(place))
        );

    public void Execute()
    {
        var (step, now) = (contexts.UIState.ActiveTransitionEntity, input.Time.Value);
        if (step?.id != lastStep)
            (lastStep, restsSince, isDone) = (step?.id, now, false);
        if (touches.count > 0)
            restsSince = now;
        if (step is null || now - restsSince < (isDone ? SecondsOfWaiting : SecondsOfRest))
            return;

        // A view that still follows somebody can leave the hand behind.
        var isInReach = IsInReach(step);
        (isDone, restsSince) = (!isInReach || !camera.IsCurrentlyLerping(), now);
        if (!isInReach && FindBuilding(step) is { } building)
            camera.LerpToEntity(building.id, Size);
    }

    static bool IsBesideTheDisplay(System.Numerics.Vector2 place) =>
        EngineHost.Current.Service<PanelRoom>().IsCovered(new(place, new(HandWidth * Screen.Scale)));

    /// <summary>
    /// Finds the building at which the hand points, or in whose panel the next thing to press is. A felled tree can be
    /// gone when its step is shown once more, as after a window about a new level.
    /// </summary>
    CoreEntity? FindBuilding(UIStateEntity step) =>
        step.HasTransitionGameFieldFocusAction
            ? core.TryGetEntityWithBuildingTemplate(
                (BuildingId)step.TransitionGameFieldFocusAction.FocusTargetQuery.entityIdQuery!
            )
        : step.HasTransitionClickAction ? selected.FirstOrDefault()
        : null;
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
