namespace Wrenfield.Dunmarrow.Diorama;

// A component's index is its place in this list.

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
