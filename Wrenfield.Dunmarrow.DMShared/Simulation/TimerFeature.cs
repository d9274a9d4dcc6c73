using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        CheckStartEndTimeComponentForFinishTickSystem
        DestroyFinishedTimerWithDestroyOnTimerFinishedEntitiesSystem
        """
)]
public sealed partial class TimerFeature : Feature;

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
        TickUpdateSystem
        """
)]
public sealed partial class TickFeature : Feature;

[Children(
    """
        TickDestroyAfterTickSystem
        DestroyOnTicksAreZeroSystem
        """
)]
public sealed partial class DestroyAfterTicksFeature : Feature;
