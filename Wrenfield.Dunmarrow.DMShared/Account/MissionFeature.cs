using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        UpdateMissionsSystem
        SetInitialRemainingMissionTimeSystem
        UpdateRemainingMissionTimeSystem
        MissionFinishedSystem
        """
)]
public sealed partial class MissionFeature : Feature;

[Children(
    """
        TryRefillMissionSpeedUpEnergySystem
        UpdateRemainingRealtimeSecondsForMissionSpeedUpRechargeSystem
        """
)]
public sealed partial class MissionSpeedUpCoreFeature : Feature;

[Children(
    """
        UpdateMilestoneQuestsSystem
        """
)]
public sealed partial class QuestsFeature : Feature;
