namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    """
        SurvivorDetailsWeaponBarFeature
        SurvivorDetailItemSortingFeature
        """
)]
public sealed partial class SurvivorDetailsUIFeature : Feature;

[Children(
    """
        WeaponCompareUIFeature
        SurvivorDetailsWeaponBarWeaponTypeFeature
        """
)]
public sealed partial class SurvivorDetailsWeaponBarFeature : Feature;

public sealed partial class WeaponCompareUIFeature : Feature;

public sealed partial class SurvivorDetailsWeaponBarWeaponTypeFeature : Feature;

public sealed partial class SurvivorDetailItemSortingFeature : Feature;

public sealed partial class PurchaseMercenariesUIFeature : Feature;

public sealed partial class RecoverSurvivorUIFeature : Feature;
