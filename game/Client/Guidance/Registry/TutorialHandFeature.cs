/*
 * Turns the control identities that hands carry into ids of living controls, and takes these off
 * again when a control goes. A hand without a target is a waiting hand: the two matchers in
 * TutorialHandTargets define that state, and both kinds of assigning system use them. One kind
 * starts from the hand, the other from a control that appears, so either may come first. The
 * removing systems are listed ahead of the assigning ones, so that a freed hand can look again
 * afterwards.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>
/// Points each hand at the controls whose identities it names. A hand may be made before its control, and finds it
/// again when a menu is closed and built anew.
/// </summary>
[Children(
    typeof(RemoveTargetTutorialClickHandOnInteractableUIRemoved),
    typeof(RemoveTargetTutorialDragHandOnInteractableUIRemoved),
    typeof(AssignTargetToNewTutorialClickHandSystem),
    typeof(AssignNewTargetToExistingTutorialClickHandSystem),
    typeof(AssignNewTargetToExistingTutorialDragHandSystem),
    typeof(AssignTargetToNewTutorialDragHandSystem)
)]
public sealed partial class TutorialHandFeature : Feature;

static class TutorialHandTargets
{
    /// <summary>
    /// Removing the target brings a hand back under this matcher, which is how it comes to look for
    /// a control again.
    /// </summary>
    public static readonly IMatcher<UIEntity> ClickHandsWithout = UIMatcher
        .AllOf(UIMatcher.TutorialClickHand)
        .NoneOf(UIMatcher.TutorialClickHandTarget);

    public static readonly IMatcher<UIEntity> DragHandsWithout = UIMatcher
        .AllOf(UIMatcher.FromToAnimateIds)
        .NoneOf(UIMatcher.FromToAnimate);

    /// <summary>
    /// Without a matching control nothing is added, and the hand simply goes on waiting.
    /// </summary>
    public static void TryPointClickHand(UIEntity hand, ButtonContext controls)
    {
        if (controls.FindControl(hand.TutorialClickHand.TargetEntityId) is { } target)
            hand.AddTutorialClickHandTarget(target.id);
    }

    public static void TryPointDragHand(UIEntity hand, ButtonContext controls)
    {
        var ends = hand.FromToAnimateIds;
        // Both ends must be found before anything is added. With the first control there and the
        // second missing, the hand gets no half of a path and stays among those that wait.
        if (controls.FindControl(ends.FromEntityId) is { } from && controls.FindControl(ends.ToEntityId) is { } to)
            hand.AddFromToAnimate(from.id, to.id);
    }
}

/// <summary>Works on each control that has gone, but not on one that only got another identity.</summary>
public abstract class InteractableUIRemovedSystem(ButtonContext controls)
    : EntityReactiveSystem<ButtonEntity, ButtonContext>(controls)
{
    protected sealed override IMatcher<ButtonEntity> Matcher => ButtonMatcher.InteractableUI;
    protected sealed override GroupEvent GroupEvent => GroupEvent.Removed;

    /// <summary>
    /// Replacing a component raises Removed as well, so the event alone doesn't show that the
    /// control lost its identity. What it has when the pass runs decides.
    /// </summary>
    protected sealed override bool Filter(ButtonEntity control) => !control.HasInteractableUI;
}

public sealed class RemoveTargetTutorialClickHandOnInteractableUIRemoved(ButtonContext controls, UIContext ui)
    : InteractableUIRemovedSystem(controls)
{
    protected override void ExecuteOnEach(ButtonEntity control)
    {
        // Taking off the target changes the very index that is being read, hence the copy.
        foreach (var hand in ui.GetEntitiesWithTutorialClickHandTarget(control.id).ToArray())
            hand.RemoveTutorialClickHandTarget();
    }
}

public sealed class RemoveTargetTutorialDragHandOnInteractableUIRemoved(ButtonContext controls, UIContext ui)
    : InteractableUIRemovedSystem(controls)
{
    protected override void ExecuteOnEach(ButtonEntity control)
    {
        foreach (var hand in ui.GetEntitiesWithTutorialDragHandTargetFrom(control.id).ToArray())
            hand.RemoveFromToAnimate();
        // This index is read only after the first loop is done, so a hand with both ends on this
        // control has already lost its path and is not met twice.
        foreach (var hand in ui.GetEntitiesWithTutorialDragHandTargetTo(control.id).ToArray())
            hand.RemoveFromToAnimate();
    }
}

public sealed class AssignTargetToNewTutorialClickHandSystem(UIContext ui, ButtonContext controls)
    : UIAddedSystem(ui, TutorialHandTargets.ClickHandsWithout)
{
    protected override void ExecuteOnEach(UIEntity hand) => TutorialHandTargets.TryPointClickHand(hand, controls);
}

public sealed class AssignTargetToNewTutorialDragHandSystem(UIContext ui, ButtonContext controls)
    : UIAddedSystem(ui, TutorialHandTargets.DragHandsWithout)
{
    protected override void ExecuteOnEach(UIEntity hand) => TutorialHandTargets.TryPointDragHand(hand, controls);
}

/// <summary>Lets the hands that wait for a control look again, once in a pass in which any has appeared.</summary>
public abstract class InteractableUIAddedSystem(ButtonContext controls, IGroup<UIEntity> waitingHands)
    : ContextReactiveSystem<ButtonEntity, ButtonContext>(controls)
{
    protected sealed override IMatcher<ButtonEntity> Matcher => ButtonMatcher.InteractableUI;
    protected sealed override bool UseMatcherFilter => true;

    protected abstract void TryPoint(UIEntity hand);

    protected sealed override void ExecuteOnce()
    {
        // GetEntities gives an array, so a hand may leave the group on getting its target without
        // disturbing the loop.
        foreach (var hand in waitingHands.GetEntities())
            TryPoint(hand);
    }
}

public sealed class AssignNewTargetToExistingTutorialClickHandSystem(ButtonContext controls, UIContext ui)
    : InteractableUIAddedSystem(controls, ui.GetGroup(TutorialHandTargets.ClickHandsWithout))
{
    protected override void TryPoint(UIEntity hand) => TutorialHandTargets.TryPointClickHand(hand, context);
}

public sealed class AssignNewTargetToExistingTutorialDragHandSystem(ButtonContext controls, UIContext ui)
    : InteractableUIAddedSystem(controls, ui.GetGroup(TutorialHandTargets.DragHandsWithout))
{
    protected override void TryPoint(UIEntity hand) => TutorialHandTargets.TryPointDragHand(hand, context);
}
