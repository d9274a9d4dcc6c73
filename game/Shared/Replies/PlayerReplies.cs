/*
 * Applies replies that concern the player: a claimed display name, the trophies rating, the result
 * of a lost game and the energy for skipping time. Each system copies values from its reply into
 * the core, meta or statistics context. A game over is handled by two systems, one granting the
 * experience and the other recording how it came about.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(UpdatePlayerNameOnClaimPlayerDisplayNameResponseSystem))]
public sealed partial class ClaimPlayerDisplayNameResponseFeature : Feature;

sealed class UpdatePlayerNameOnClaimPlayerDisplayNameResponseSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.ClaimPlayerDisplayNameResponseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // Replacing sets the whole component, so the user name is passed back in unchanged.
        // Without an existing PlayerName there is no user name to keep, and the reply is dropped.
        if (core.HasPlayerName)
            core.ReplacePlayerName(
                core.PlayerName.UserName,
                command.ClaimPlayerDisplayNameResponseCommand.value.displayName,
                newClaimedDisplayName: true
            );
    }
}

[Children(typeof(UpdatePlayerTrophiesRatingOnTrophiesRatingResponseCommandSystem))]
public sealed partial class TrophiesRatingResponseFeature : Feature;

sealed class UpdatePlayerTrophiesRatingOnTrophiesRatingResponseCommandSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.TrophiesRatingResponseCommand)
{
    /// <summary>
    /// Without a player entity the rating is not stored.
    /// </summary>
    protected override void ExecuteOnEach(CommandEntity command) =>
        core.PlayerIdEntity?.ReplacePlayerTrophiesRating(command.TrophiesRatingResponseCommand.value.trophiesRating);
}

[Children(typeof(AddGameOverExperienceToPlayerSystem), typeof(SetGameOverStatisticsOnGameOverResponseSystem))]
public sealed partial class GameOverResponseFeature : Feature;

sealed class AddGameOverExperienceToPlayerSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IExperienceService experience
) : CommandSystem(commands, CommandMatcher.GameOverResponseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // Experience can be granted only to a loaded player; otherwise this step is skipped, while
        // the statistics below are still written.
        if (meta.LoadedPlayerEntity is { } player)
            experience.GrantPlayerExperience(
                core,
                meta.Balance,
                player,
                command.GameOverResponseCommand.value.playerExperience
            );
    }
}

sealed class SetGameOverStatisticsOnGameOverResponseSystem(CommandContext commands, StatisticsContext statistics)
    : CommandSystem(commands, CommandMatcher.GameOverResponseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var reply = command.GameOverResponseCommand.value;
        // Arguments go by position and several share a numeric type, so a swapped pair may still
        // compile. The last one, playerExperience, is the same amount that the system above
        // grants. A later game over overwrites these values.
        statistics.ReplaceGameOverStatistics(
            reply.killGoalLootLevel,
            reply.totalKilledUnits,
            reply.totalKilledUnitsExperience,
            reply.firstNightExperience,
            reply.survivedDays,
            reply.survivedDaysMultiplier,
            reply.playerExperience
        );
    }
}

[Children(typeof(SetEnergyTimeSkipOnSkipTimeByEnergyResponseSystem))]
public sealed partial class SkipTimeByEnergyResponseFeature : Feature;

sealed class SetEnergyTimeSkipOnSkipTimeByEnergyResponseSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.SkipTimeByEnergyResponseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var energy = command.SkipTimeByEnergyResponseCommand.value.timeSkip;
        // Amount and recharge start are replaced together, since the energy available later
        // depends on both. Unlike the mission speed-up energy, this is written without checking
        // that the component exists.
        core.ReplaceEnergyTimeSkip(energy.amount, energy.rechargeStartTime);
    }
}
