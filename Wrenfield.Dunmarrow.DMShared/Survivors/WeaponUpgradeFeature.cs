using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(
    """
        DestroySurvivorWeaponSystem
        CreateSurvivorWeaponSystem
        WeaponUpgradeFeature
        """
)]
public sealed partial class WeaponFeature : Feature;

[Children(
    """
        UpdateWeaponLevelSystem
        UpdateTotalWeaponUpgradeLevelOnCurrentWeaponUpgradeLevelChangeSystem
        ChangeWeaponStatsOnWeaponLoadingSystem
        ChangeWeaponStatsOnWeaponBeingUpgradedSystem
        ChangeWeaponUpgradeCostsOnWeaponTotalUpgradeLevelChangedSystem
        """
)]
public sealed partial class WeaponUpgradeFeature : Feature;
