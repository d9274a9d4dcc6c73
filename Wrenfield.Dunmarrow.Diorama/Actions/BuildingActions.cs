namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    """
        FinishBuildingUpgradeFeature
        FinishConstructionFeature
        """
)]
public sealed partial class BuildingFeature : Feature;

public sealed partial class FinishBuildingUpgradeFeature : Feature;

public sealed partial class FinishConstructionFeature : Feature;

public sealed partial class GatherResourceFeature : Feature;

public sealed partial class HarvestingFeature : Feature;

[Children(
    """
        InstantBuildingPurchaseFeature
        NonInstantBuildingPurchaseFeature
        """
)]
public sealed partial class PurchaseBuildingFeature : Feature;

public sealed partial class InstantBuildingPurchaseFeature : Feature;

public sealed partial class NonInstantBuildingPurchaseFeature : Feature;

public sealed partial class PlaceInstantBuildingPurchaseFeature : Feature;

public sealed partial class DestroyRuinFeature : Feature;

[Children(
    """
        NonInstantUpgradeBuildingFeature
        InstantUpgradeBuildingFeature
        """
)]
public sealed partial class UpgradeBuildingFeature : Feature;

public sealed partial class NonInstantUpgradeBuildingFeature : Feature;

public sealed partial class InstantUpgradeBuildingFeature : Feature;

public sealed partial class RushBuildingFeature : Feature;

public sealed partial class VillageWorkerActionFeature : Feature;

public sealed partial class BaseEditorActionFeature : Feature;
