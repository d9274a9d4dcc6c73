using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        UpdateAllCostsAffordableSystem
        """
)]
public sealed partial class CostsFeature : Feature;

[Children(
    """
        UpdateVillageStorageSystem
        ClampVillageStorageSystem
        """
)]
public sealed partial class VillageStorageFeature : Feature;

[Children(
    """
        UpdateOwnPlayerIncomeSystem
        """
)]
public sealed partial class OwnPlayerIncomeFeature : Feature;
