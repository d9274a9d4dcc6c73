using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        AddDamageBonusOnProjectileAddedSystem
        AddDamageBonusOnProjectileHitAddedSystem
        AddDamageBonusOnDamageAddedSystem
        """
)]
public sealed partial class DamageBonusFeature : Feature;

[Children(
    """
        TickGroupCooldownSystem
        RemoveExpiredCooldownsSystem
        UpdateTotalCooldownStatWithRandomValueOnDelayedShotFiredRemovedSystem
        """
)]
public sealed partial class CooldownFeature : Feature;

[Children(
    """
        AddDestroyComponentOnDamageEntitiesSystem
        """
)]
public sealed partial class DamageFeature : Feature;

[Children(
    """
        ApplyDamageToHealthSystem
        LimitHealthToMaxHealthSystem
        DeathSystem
        AddKilledByToDeadUnitsSystem
        RemoveMaxHealthOnHealthRemovedSystem
        """
)]
public sealed partial class HealthFeature : Feature;

[Children(
    """
        FlagEntityAsDespawnOnDeadAddedSystem
        TickDespawnTimeOnDeadUnitsSystem
        CreateRuinForRepairableDespawnBuildingSystem
        DespawnEntitiesWithLessThanOneTimeRemainingSystem
        """
)]
public sealed partial class DespawnFeature : Feature;
