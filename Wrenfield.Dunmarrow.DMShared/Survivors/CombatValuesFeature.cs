using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        SurvivorAccuracyFeature
        SurvivorCritChanceFeature
        SurvivorCritDamageBonusFeature
        SurvivorDamageBonusFeature
        """
)]
public sealed partial class SurvivorStatEffectsFeature : Feature;

[Children(
    """
        SurvivorAccuracyRemovedSystem
        RemoveSurvivorAccuracyEffectWhenEquippedByRemoved
        SurvivorAccuracyAddedSystem
        UpdateSurvivorAccuracyEffectWhenEquippedByAdded
        """
)]
public sealed partial class SurvivorAccuracyFeature : Feature;

[Children(
    """
        SurvivorCritChanceRemovedSystem
        RemoveSurvivorCritChanceEffectWhenEquippedByRemoved
        SurvivorCritChanceAddedSystem
        UpdateSurvivorCritChanceEffectWhenEquippedByAdded
        """
)]
public sealed partial class SurvivorCritChanceFeature : Feature;

[Children(
    """
        SurvivorCritDamageBonusRemovedSystem
        RemoveSurvivorCritDamageBonusEffectWhenEquippedByRemoved
        SurvivorCritDamageBonusAddedSystem
        UpdateSurvivorCritDamageBonusEffectWhenEquippedByAdded
        """
)]
public sealed partial class SurvivorCritDamageBonusFeature : Feature;

[Children(
    """
        SurvivorDamageBonusRemovedSystem
        RemoveSurvivorDamageBonusEffectWhenEquippedByRemoved
        SurvivorDamageBonusAddedSystem
        UpdateSurvivorDamageBonusEffectWhenEquippedByAdded
        """
)]
public sealed partial class SurvivorDamageBonusFeature : Feature;
