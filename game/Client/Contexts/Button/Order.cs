namespace Wrenfield.Dunmarrow.Diorama;

// A component's index is its place in this list. Unlisted components follow, sorted by name, so a new one needs no
// entry. ButtonComponentsLookup has them all.

[ComponentOrder(
    """
        Dependency
        Destroy
        BackBlocked
        Button
        Clicked
        Drag
        Dragged
        Drop
        Dropped
        FocusGuideTriggered
        QuitPopupBlocked
        Scroll
        Scrolled
        Slider
        SliderDragHand
        SliderDragHandTarget
        EntityQuery
        EntityQueryFound
        GlobalLocked
        GlobalTimedLocked
        InteractableUI
        SliderDragHandQuery
        TransitionFocusQuery
        TutorialDragHandFromQuery
        TutorialDragHandToQuery
        TutorialHandQuery
        UIFocus
        UIFocusQuery
        UILocked
        ClickFindRaidMatch
        ClickUnitShop
        PressedWhileLocked
        """
)]
public sealed partial class ButtonAttribute;
