using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        RedirectAggroTargetFeature
        StopAggroTargetingDestroyedEntitiesSystem
        AggroTargetAddsDefaultTargetSystem
        AggroTargetOverridesNewDefaultTargetSystem
        """
)]
public sealed partial class AggroFeature : Feature;

[Children(
    """
        UpdateRedirectAggroTargetOnStationedInSurvivorSpotAddedSystem
        RemoveRedirectAggroTargerOnStationedInSurvivorSpotRemovedSystem
        RedirectAggroTargetOfEntityThatTargetsAEntityWithRedirectAggroTargetSystem
        """
)]
public sealed partial class RedirectAggroTargetFeature : Feature;

[Children(
    """
        CheckIfMakeNoiseIsHeardSystem
        ClearMakeNoiseSystem
        ClearHeardNoiseSystem
        """
)]
public sealed partial class NoiseFeature : Feature;

[Children(
    """
        SurvivorBaitFeature
        UnitBaitFeature
        RemoveBaitTargetOfDestroyedBaitEntitiesSystem
        """
)]
public sealed partial class BaitFeature : Feature;

[Children(
    """
        SurvivorBaitPriorityGroupSystem
        SurvivorBaitGroupSystem
        """
)]
public sealed partial class SurvivorBaitFeature : Feature;

[Children(
    """
        UnitBaitInstigatorPriorityGroupSystem
        DioramaBaitInstigatorGroupSystem
        UnitBaitPriorityGroupSystem
        UnitBaitGroupSystem
        """
)]
public sealed partial class UnitBaitFeature : Feature;
