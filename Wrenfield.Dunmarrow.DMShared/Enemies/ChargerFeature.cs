using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        ResetChargerOnExplosiveDamageSystem
        ResetChargerOnChargedHitSystem
        ResetStunnedChargerSystem
        ChargingStateFeature
        RunningStateFeature
        ChargedFeature
        ChargedAttackFeature
        ClearResetChargerSystem
        """
)]
public sealed partial class ChargerAIFeature : Feature;

[Children(
    """
        ResetChargingSystem
        StartChargingGroupSystem
        TickGroupRemainingChargeTimeSystem
        """
)]
public sealed partial class ChargingStateFeature : Feature;

[Children(
    """
        ResetRunningSystem
        StartRunningSystem
        TickGroupAccelerationTimeSystem
        UpdateWalkSpeedSystem
        """
)]
public sealed partial class RunningStateFeature : Feature;

[Children(
    """
        ResetChargeSystem
        ClearDamageBonusSystem
        StartChargeSystem
        ChargeDamageBonusSystem
        """
)]
public sealed partial class ChargedFeature : Feature;

[Children(
    """
        ResetChargedAttackSystem
        ChargedAttackSystem
        """
)]
public sealed partial class ChargedAttackFeature : Feature;
