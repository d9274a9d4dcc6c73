/*
 * Refills the mission speed-ups and publishes the seconds left until the next refill, both driven
 * by the GameTime component of the clock. The two systems meet in the EnergyMissionSpeedUp
 * component: the refill replaces it, and the countdown reads its reset time. Frozen time holds
 * back the refill but not the countdown.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(TryRefillMissionSpeedUpEnergySystem),
    typeof(UpdateRemainingRealtimeSecondsForMissionSpeedUpRechargeSystem)
)]
public sealed partial class MissionSpeedUpCoreFeature : Feature;

sealed class TryRefillMissionSpeedUpEnergySystem(CoreContext core, MetaContext meta)
    : AddedSystem(core, CoreMatcher.GameTime)
{
    protected override void ExecuteOnEach(CoreEntity clock)
    {
        if (Core.IsFreezeTime || Core.IsStrangerVillage || !Core.HasEnergyMissionSpeedUp)
            return;

        var energy = Core.EnergyMissionSpeedUp.Value;
        if (MissionRules.TryRefillSpeedUps(energy, clock.GameTime.Value, meta.Balance.GetMissionSpeedUp()) is { } full)
            Core.ReplaceEnergyMissionSpeedUp(full);
    }
}

/// <summary>
/// Counts down to new speed-ups for missions. The time is game time, whatever the component's name says.
/// </summary>
sealed class UpdateRemainingRealtimeSecondsForMissionSpeedUpRechargeSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.GameTime)
{
    protected override void ExecuteOnEach(CoreEntity clock)
    {
        if (Core.IsStrangerVillage || Core.EnergyMissionSpeedUpEntity is not { } energy)
            return;

        var remaining = energy.EnergyMissionSpeedUp.Value.resetGameTime - clock.GameTime.Value;
        // Once the reset time has passed the difference is negative, so 500 minus 530 is stored as
        // 0 rather than -30.
        energy.ReplaceRemainingRealTimeSeconds(Math.Max(remaining.seconds, 0));
    }
}
