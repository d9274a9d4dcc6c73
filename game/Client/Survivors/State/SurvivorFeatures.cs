namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    """
        SurvivorDetailsWeaponBarFeature
        SurvivorDetailItemSortingFeature
        """
)]
public sealed partial class SurvivorDetailsUIFeature : Feature;

public sealed partial class SurvivorDetailItemSortingFeature : Feature;

public sealed partial class PurchaseMercenariesUIFeature : Feature;

public sealed partial class RecoverSurvivorUIFeature : Feature;
