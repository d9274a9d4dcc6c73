/*
 * Handles a claimed daily login reward with two systems that match the same command. One checks
 * that a reward is outstanding, clears it and records the time; the other raises the count of
 * rewards. A refused claim loses its command flag, which is what the counting system matches on,
 * so the check must come first.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    typeof(OnClaimDailyLoginRewardCommandRemoveOutstandingRewardFromPlayerSystem),
    typeof(OnClaimDailyLoginRewardCommandIncreaseNumberOfTimesRewardedSystem)
)]
public sealed partial class DailyLoginFeature : Feature;

sealed class OnClaimDailyLoginRewardCommandRemoveOutstandingRewardFromPlayerSystem(
    CommandContext commands,
    CoreContext core,
    IUtcTimeService time,
    ILog log
) : CommandSystem(commands, CommandMatcher.ClaimDailyLoginRewardCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // The pattern fails both without a player entity and without an outstanding reward.
        if (core.PlayerIdEntity is not { IsOutstandingDailyLoginReward: true } player)
        {
            log.Refused(command, "no daily login reward is outstanding");
            command.IsClaimDailyLoginRewardCommand = false;
            return;
        }

        player.IsOutstandingDailyLoginReward = false;
        player.ReplaceDailyLoginClaimedUtcSeconds(time.NowInSeconds);
    }
}

sealed class OnClaimDailyLoginRewardCommandIncreaseNumberOfTimesRewardedSystem(
    CommandContext commands,
    CoreContext core
) : CommandSystem(commands, CommandMatcher.ClaimDailyLoginRewardCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) =>
        core.ReplaceDailyLoginNumberOfTimesRewarded(core.DailyLoginNumberOfTimesRewarded.Value + 1);
}
