using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        SetInitialRemainingGatherTimeSystem
        PauseGatherResourceOnSurvivorRemovedSystem
        PauseGatherResourceOnBeingGatheredWithoutAssignedSurvivorSystem
        FlagSurvivorAsGathererOnBuildingBeingGatheredSystem
        UnpauseGatherResourceOnSurvivorIsGatheringSystem
        UpdateRemainingGatherResourceTimeSystem
        CheckGatherResourceForTimeFinishedSystem
        """
)]
public sealed partial class GatherResourceFeature : Feature;

[Children(
    """
        GatherableRequirementsFeature
        """
)]
public sealed partial class RequirementsFeature : Feature;

[Children(
    """
        SetGatherableRequirementFulfilledOnGatherableResourceAddedSystem
        UpdateGatherableRequirementFulfilledOnPlayerLevelUpSystem
        """
)]
public sealed partial class GatherableRequirementsFeature : Feature;
