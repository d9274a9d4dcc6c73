namespace Wrenfield.Dunmarrow.Diorama;

// A component's index is its place in this list. Unlisted components follow, sorted by name, so a new one needs no
// entry. UIStateComponentsLookup has them all.

[ComponentOrder(
    """
        Active
        ActiveStateQuery
        ActiveTransition
        BestBuildStatSurvivorTransition
        BestIntelligenceStatSurvivorTransition
        ClickTutorialQuestTransition
        IgnoreStateInPathCount
        NextTargetState
        State
        StateGroup
        StatesToTarget
        TargetTransition
        TransitionClickAction
        Transition
        TransitionCondition
        TransitionDragAction
        TransitionGameFieldFocusAction
        TransitionScrollAction
        TransitionShopScrollToAction
        TransitionSliderAction
        TransitionStateChange
        TransitionType
        CoreDependency
        Dependency
        Destroy
        """
)]
public sealed partial class UIStateAttribute;
