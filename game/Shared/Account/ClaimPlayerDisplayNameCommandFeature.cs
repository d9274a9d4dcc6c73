/*
 * Gives a player what goes with claiming a display name: a village shield and guard, and a command
 * to join the current competitive season. Both systems answer the same command and act only while
 * the name isn't marked as claimed. Neither sets that mark, so it has to stay unset until both
 * have run.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(GrantNewPlayerShieldSystem), typeof(TryJoinCompetitiveSeasonSystem))]
public sealed partial class ClaimPlayerDisplayNameCommandFeature : Feature;

sealed class GrantNewPlayerShieldSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IUtcTimeService time
) : CommandSystem(commands, CommandMatcher.ClaimPlayerDisplayNameCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        if (!core.HasPlayerName || core.PlayerName.ClaimedDisplayName)
            return;

        // A shield or guard that the village lacks goes in as an end time of 0.
        var (shieldEnd, guardEnd) = ShieldRules.Welcome(
            meta.HasVillageShield ? meta.VillageShield.ShieldEndUtcSeconds : 0,
            meta.HasVillageGuard ? meta.VillageGuard.GuardEndUtcSeconds : 0,
            meta.Balance.GetRaid(),
            time.NowInSeconds
        );
        meta.ReplaceVillageShield(shieldEnd);
        meta.ReplaceVillageGuard(guardEnd);
    }
}

sealed class TryJoinCompetitiveSeasonSystem(CommandContext commands, CoreContext core, MetaContext meta)
    : CommandSystem(commands, CommandMatcher.ClaimPlayerDisplayNameCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        if (
            !core.HasPlayerName
            || core.PlayerName.ClaimedDisplayName
            || !meta.HasCurrentActiveCompetitiveSeason
            || meta.HasPartOfCompetitiveSeason
        )
            return;

        // The context holds the season's entity id, but the join command wants its template.
        var season = meta.GetEntityWithId(meta.CurrentActiveCompetitiveSeason.Value);
        Commands.CreateEntity().AddJoinCompetitiveSeasonCommand(season.CompetitiveSeason.CompetitiveSeasonTemplateId);
    }
}
