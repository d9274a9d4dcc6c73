using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        CancelBuildingPurchaseSystem
        StartBuildingPurchaseSystem
        ConfirmInstantBuildingPurchaseFeature
        ConfirmBuildingPurchaseFeature
        """
)]
public sealed partial class BuildingPurchaseFeature : Feature;

[Children(
    """
        ValidateInstantBuildingPurchaseSystem
        ApplyBuildResourcesOnConfirmInstantBuildingPurchaseSystem
        BuyBuildingOnConfirmInstantBuildingPurchaseSystem
        DestroyBuildingPrototypeOnConfirmInstantBuildingPurchaseSystem
        """
)]
public sealed partial class ConfirmInstantBuildingPurchaseFeature : Feature;

[Children(
    """
        ValidateBuildingPurchaseSystem
        SetSurvivorSatusToBuildOnConfirmBuildingPurchaseSystem
        ApplyBuildResourceEfficiencyOnConfirmBuildingPurchaseSystem
        CreateConstructionSiteOnConfirmBuildingPurchaseSystem
        DestroyBuildingPrototypeOnConfirmBuildingPurchaseSystem
        """
)]
public sealed partial class ConfirmBuildingPurchaseFeature : Feature;

[Children(
    """
        ApplyBuildResourcesOnConfirmPlaceInstantBuildingPurchaseSystem
        PlaceInstantBuildingPurchaseSystem
        """
)]
public sealed partial class PlaceInstantBuildingPurchaseFeature : Feature;

[Children(
    """
        SpawnBuildingSystem
        """
)]
public sealed partial class SpawnBuildingFeature : Feature;
