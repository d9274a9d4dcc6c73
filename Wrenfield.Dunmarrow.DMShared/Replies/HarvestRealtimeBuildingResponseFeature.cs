using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        SetLastHarvestedRealTimeOnHarvestRealtimeBuildingResponseSystem
        RemoveRealTimeHarvestableReadyOnHarvestRealtimeBuildingResponseSystem
        """
)]
public sealed partial class HarvestRealtimeBuildingResponseFeature : Feature;
