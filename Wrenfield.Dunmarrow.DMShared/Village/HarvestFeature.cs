using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        RealTimeHarvestFeature
        UpdateGrowingSystem
        UpdateStoredIncomeSystem
        UpdateMaxIncomeCapReachedSystem
        """
)]
public sealed partial class HarvestFeature : Feature;

[Children(
    """
        UpdateRealTimeHarvestableSystem
        RemoveRemainingRealTimeHarvestableSecondsOnRealTimeHarvestableReadySystem
        """
)]
public sealed partial class RealTimeHarvestFeature : Feature;
