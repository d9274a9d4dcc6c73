namespace Wrenfield.Dunmarrow.Diorama;

// A component's index is its place in this list. Unlisted components follow, sorted by name, so a new one needs no
// entry. TutorialComponentsLookup has them all.

[ComponentOrder(
    """
        ChangeTutorialStep
        GuideStep
        GuideStepStartup
        Initialize
        SequenceCompleted
        TutorialAdWatchBonus
        Tutorial
        TutorialLockBuildingPosition
        TutorialLockBuildingRotation
        TutorialLockBuildingUpgrade
        TutorialLockCanFocusUnits
        TutorialLockConsumablePurchasable
        TutorialLockRushBuildingBalanceValues
        TutorialLockTimeBalanceValues
        TutorialStartConsumableAmount
        TutorialStep
        TutorialStepDependency
        TutorialStepSequence
        TutorialUseFakeResponses
        Dependency
        Destroy
        """
)]
public sealed partial class TutorialAttribute;
