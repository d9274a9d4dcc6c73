using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        FlagWeaponWithDestroyOnRemoveDismantledWeaponCommandSystem
        """
)]
public sealed partial class WeaponDismantleFeature : Feature;

[Children(
    """
        MoveWeaponSystem
        UnequipWeaponSystem
        EquipWeaponSystem
        UpdateIsBetterWeaponAvailableOnWeaponEquippedSystem
        """
)]
public sealed partial class WeaponInventoryFeature : Feature;

[Children(
    """
        UpgradeWeaponCommandSystem
        """
)]
public sealed partial class UpgradeWeaponFeature : Feature;

[Children(
    """
        CreateWeaponSystem
        """
)]
public sealed partial class WeaponCommandFeature : Feature;
