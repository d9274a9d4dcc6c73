namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    """
        WeaponUpgradeFeature
        """
)]
public sealed partial class WeaponDetailsUIFeature : Feature;

public sealed partial class WeaponUpgradeFeature : Feature;

[Children(
    """
        GearDetailsSlotsFeature
        GearDetailsConsumablesFeature
        GearDetailsUpgradesFeature
        """
)]
public sealed partial class GearDetailsFeature : Feature;

public sealed partial class GearDetailsSlotsFeature : Feature;

[Children(
    """
        GearDetailsUpgradeAmountFeature
        """
)]
public sealed partial class GearDetailsConsumablesFeature : Feature;

public sealed partial class GearDetailsUpgradeAmountFeature : Feature;

public sealed partial class GearDetailsUpgradesFeature : Feature;

public sealed partial class DismantleWeaponUIFeature : Feature;
