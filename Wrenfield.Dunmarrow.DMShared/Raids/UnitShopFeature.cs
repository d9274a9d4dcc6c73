using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(
    """
        InitializeRaidEnabledSystem
        """
)]
public sealed partial class RaidMetaFeature : Feature;

[Children(
    """
        LoadUnitShopSystem
        UnlockUnitShopItemsSystem
        """
)]
public sealed partial class UnitShopFeature : Feature;

[Children(
    """
        FinishUnitTrainingSystem
        UpdateCurrentUnitStorageSystem
        DestroyUnitQueueSystem
        UpdateUnitsTotalRushCostsSystem
        UpdateInitialUnitSpawnSystem
        UpdateTotalRemainingUnitTrainingSecondsSystem
        """
)]
public sealed partial class VillageUnitsFeature : Feature;

[Children(
    """
        FinishUnitUpgradeSystem
        UnlockUnitUpgradeSystem
        DestroyUnitUpgradeQueueSystem
        """
)]
public sealed partial class UnitUpgradeFeature : Feature;

[Children(
    """
        UpdateVillageShieldSystem
        UpdateVillageGuardSystem
        """
)]
public sealed partial class VillageShieldFeature : Feature;
