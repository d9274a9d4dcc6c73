using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        TickMoveDelaySystem
        UpdateSurvivorSpotsSystem
        """
)]
public sealed partial class SurvivorMovementFeature : Feature;

[Children(
    """
        SetStationedSurvivorsToChildOfSpotsSystem
        SetAllSurvivorsOfDestroyedBuildingToKnockedoutSystem
        RemoveSurvivorFromSurvivorSpotOnSurvivorKnockedOutDuringNightSystem
        RemoveAttackRangeOfSurvivorsWhenTheirWeaponsAreRemovedSystem
        SetAttackRangeValuesOfSurvivorsWithWeaponWhenTheirSpotChangesSystem
        SetAttackRangeValuesOfSurvivorsInSpotsWhenTheirWeaponChangesSystem
        SetAttackRangeValuesOfSurvivorsWhenTheirSurvivorSpotAttackRangeMultiplierChangesSystem
        ValidateSurvivorSpotsSuitableToMoveSystem
        ChangeSurvivorSpotStateToAttackedOnUnitAimTargetAddedSystem
        ChangeSurvivorSpotStateToIdleOnNoAttackersTickSystem
        ResetSurvivorSpotStateSystem
        UpdateSurvivorLimitReachedOnSurvivorOrSurvivorSpotAddedOrRemovedSystem
        """
)]
public sealed partial class SurvivorSpotsFeature : Feature;

[Children(
    """
        UpdateSurvivorMaxSlotsSystem
        UpdateEmptySurvivorSlotSystem
        """
)]
public sealed partial class SurvivorSlotsFeature : Feature;
