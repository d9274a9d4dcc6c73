/*
 * Reports claimed level rewards from the server's reply, which brings the level and the loot, and
 * level-ups from the command that starts them.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(RecordPlayerLevelRewardSystem))]
public sealed partial class TrackingPlayerLevelRewardFeature : Feature;

sealed class RecordPlayerLevelRewardSystem(
    CommandContext commands,
    ITracking tracking,
    IRewardLootService rewardLootService
) : TrackCommandSystem(commands, CommandMatcher.ClaimPlayerLevelRewardResponseCommand)
{
    protected override void Track(CommandEntity command)
    {
        var reply = command.ClaimPlayerLevelRewardResponseCommand.value;
        tracking.RecordPlayerLevelReward(rewardLootService, reply.level, reply.LootsDeprecated);
    }
}

[Children(typeof(RecordPlayerLevelSystem))]
public sealed partial class TrackingPlayerLevelFeature : Feature;

sealed class RecordPlayerLevelSystem(
    CommandContext commands,
    CoreContext core,
    ITracking tracking,
    IPlayerEconomyService economy
) : TrackCommandSystem(commands, CommandMatcher.PlayerLevelUpCommand)
{
    /// <summary>
    /// The new level comes from the command, because the player's own level hasn't been raised yet.
    /// The snapshot likewise shows the economy before the level-up takes effect.
    /// </summary>
    protected override void Track(CommandEntity command) =>
        tracking.RecordPlayerLevelUp(command.PlayerLevelUpCommand.NextLevel, economy.CreateSnapshot(core));
}
