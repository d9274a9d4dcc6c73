using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        ResetBuildingHealthCommandSystem
        """
)]
public sealed partial class ResetBuildingHealthCommandFeature : Feature;

[Children(
    """
        ResetBuildingsSystem
        ResetProductionBuildingsSystem
        ResetVillageStorageSystem
        ResetNightRetryCountSystem
        """
)]
public sealed partial class ResetVillageCommandFeature : Feature;

[Children(
    """
        RepairVillageSystem
        """
)]
public sealed partial class RepairVillageCommandFeature : Feature;
