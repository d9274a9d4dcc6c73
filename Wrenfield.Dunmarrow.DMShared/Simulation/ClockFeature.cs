using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(
    """
        InitializeUtcSecondsSystem
        IncreaseUtcSecondsSystem
        """
)]
public sealed partial class UtcSecondsFeature : Feature;

[Children(
    """
        UpdateRemainingTimeUntilStartForStartEndRealtimeSystem
        UpdateRemainingTimeUntilEndForStartEndRealtimeSystem
        UpdateIsEndedOnRemainingTimeUntilStartSystem
        UpdateIsStartedOnRemainingTimeUntilStartSystem
        """
)]
public sealed partial class StartEndRealtimeFeature : Feature;

[Children(
    """
        UpdateRemainingSecondsSystem
        """
)]
public sealed partial class StartEndGameTimeFeature : Feature;
