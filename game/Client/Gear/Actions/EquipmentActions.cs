namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    """
        WeaponDetailsCategoryFeature
        """
)]
public sealed partial class WeaponDetailsFeature : Feature;

public sealed partial class WeaponDetailsCategoryFeature : Feature;

[Children(
    """
        SelectGearDetailsConsumableUpgradeFeature
        """
)]
public sealed partial class GearDetailsActionFeature : Feature;

public sealed partial class SelectGearDetailsConsumableUpgradeFeature : Feature;

public sealed partial class ConsumableSlotsFeature : Feature;

public sealed partial class UpgradeConsumableFeature : Feature;

public sealed partial class UpgradeWeaponFeature : Feature;

public sealed partial class DismantleWeaponFeature : Feature;
