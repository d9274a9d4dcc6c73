using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        HideTrapsInStrangerVillageSystem
        """
)]
public sealed partial class VillageFeature : Feature;

[Children(
    """
        UpdateCurrentVillageWorkerSystem
        UpdateVillageWorkerShopItemsSystem
        """
)]
public sealed partial class VillageWorkerFeature : Feature;

[Children(
    """
        UpdateAmmoConsumerSystem
        UpdateFoodConsumerSystem
        CalculateAmmoConsumptionSystem
        CalculateFoodConsumptionSystem
        """
)]
public sealed partial class VillageConsumerFeature : Feature;

[Children(
    """
        CreateRoamingSubVillageUnitsSystem
        """
)]
public sealed partial class SubVillageFeature : Feature;
