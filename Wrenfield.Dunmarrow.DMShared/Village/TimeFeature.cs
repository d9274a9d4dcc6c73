using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        UpdateTimeSystem
        SetEveningSystem
        """
)]
public sealed partial class TimeFeature : Feature;

[Children(
    """
        UnlockLimitedTimeSkipsSystem
        SetCurrentEnergyTimeSkipOnEnergyTimeSkipSystem
        """
)]
public sealed partial class TimeSkipCoreFeature : Feature;
