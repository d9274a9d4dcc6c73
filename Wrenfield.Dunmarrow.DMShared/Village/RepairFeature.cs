using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        CreateResetBuildingHealthCommandOnDayAddedSystem
        CreateResetBuildingHealthCommandOnNightRemovedSystem
        RecoverMainBuildingHealthOnNightRemovedSystem
        """
)]
public sealed partial class ResetBuildingHealthFeature : Feature;

[Children(
    """
        AutoRepairVillageFeature
        """
)]
public sealed partial class RepairFeature : Feature;

[Children(
    """
        RebuildDestroyedBuildingsSystem
        """
)]
public sealed partial class AutoRepairVillageFeature : Feature;
