/*
 * Keeps the player's competitive season state in step with the season entities. Systems react when
 * seasons start, end or get their times, and store the current, next, latest and previous season
 * as ids on the meta context; changes to those ids in turn switch leaderboards on and off.
 * Joining, leaving and asking for league info are only requested here, by creating command
 * entities. The next, latest and previous systems ignore which entity changed and search again
 * through the service, so a repeated trigger does no harm.
 */
namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(
    typeof(SetCompetitiveSeasonTimesOnCompetitiveSeasonSystem),
    typeof(CreateLeaveCompetitiveSeasonOnCurrentActiveCompetitiveSeasonEndSystem),
    typeof(CreateGetLeagueInfoCommandOnCompetitiveSeasonChangeSystem),
    typeof(CreateJoinCompetitiveSeasonOnSeasonStartSystem),
    typeof(CreateJoinCompetitiveSeasonOnSeasonEndedSystem),
    typeof(SetCurrentActiveCompetitiveSeasonOnSeasonStartSystem),
    typeof(RemoveCurrentActiveCompetitiveSeasonOnSeasonEndSystem),
    typeof(DeactivateLeagueLeaderboardSystem),
    typeof(ActiveLeagueLeaderboardSystem),
    typeof(FlagPreviousCompetitiveSeasonLeaderboardInactiveOnPreviousCompetitiveSeasonRemovedSystem),
    typeof(FlagPreviousCompetitiveSeasonLeaderboardActiveOnPreviousCompetitiveSeasonAddedSystem),
    typeof(NextCompetitiveSeasonFeature),
    typeof(LatestCompetitiveSeasonFeature),
    typeof(PreviousCompetitiveSeasonFeature),
    typeof(SimulateTrophiesSystem)
)]
public sealed partial class CompetitiveSeasonFeature : Feature;

/// <summary>
/// Without balance values for its template a season gets no times here. CompetitiveSeasonService
/// looks only at seasons that have times when it searches for the latest and previous ones, so such
/// a season is passed over there.
/// </summary>
sealed class SetCompetitiveSeasonTimesOnCompetitiveSeasonSystem(MetaContext meta)
    : MetaAddedSystem(meta, MetaMatcher.CompetitiveSeason)
{
    protected override void ExecuteOnEach(MetaEntity season)
    {
        if (Meta.Balance.TryGetCompetitiveSeason(season.CompetitiveSeason.CompetitiveSeasonTemplateId) is { } values)
            season.ReplaceStartEndRealTime(SeasonRules.GetStart(values), SeasonRules.GetEnd(values));
    }
}

/// <summary>
/// Compares the ended season with Meta.OwnSeason, so the end of some other season creates no leave
/// command.
/// </summary>
sealed class CreateLeaveCompetitiveSeasonOnCurrentActiveCompetitiveSeasonEndSystem(
    MetaContext meta,
    CommandContext commands
) : MetaAddedSystem(meta, Seasons.Ended)
{
    protected override void ExecuteOnEach(MetaEntity season)
    {
        if (season == Meta.OwnSeason)
            commands.CreateEntity().IsLeaveCompetitiveSeasonCommand = true;
    }
}

/// <summary>
/// The trigger is a League component being added, not the season itself; the command then asks for
/// details of that league id.
/// </summary>
sealed class CreateGetLeagueInfoCommandOnCompetitiveSeasonChangeSystem(MetaContext meta, CommandContext commands)
    : MetaAddedSystem(meta, MetaMatcher.League)
{
    protected override void ExecuteOnEach(MetaEntity league) =>
        commands.CreateEntity().AddGetLeagueInfoCommand(league.League.LeagueId, true);
}

/// <summary>
/// Covers a player who is in no season yet. It does nothing once a current season is set, and
/// SetCurrentActiveCompetitiveSeasonOnSeasonStartSystem sets one on the same trigger, so this
/// system has to run first for the join to happen. It stands earlier in the feature's list.
/// </summary>
sealed class CreateJoinCompetitiveSeasonOnSeasonStartSystem(MetaContext meta, CommandContext commands, CoreContext core)
    : MetaAddedSystem(meta, Seasons.Running)
{
    protected override void ExecuteOnEach(MetaEntity season)
    {
        if (!Meta.HasCurrentActiveCompetitiveSeason && !Meta.HasPartOfCompetitiveSeason && Meta.MayJoinSeason(core))
            commands
                .CreateEntity()
                .AddJoinCompetitiveSeasonCommand(season.CompetitiveSeason.CompetitiveSeasonTemplateId);
    }
}

/// <summary>
/// Covers a player who is still part of a season when one ends, which the start system above leaves
/// out. Example: season B starts while A is current, so no join is created then; when A ends and B
/// is still running, this system requests B. It works once for the whole batch, so several seasons
/// ending together give one command at most.
/// </summary>
sealed class CreateJoinCompetitiveSeasonOnSeasonEndedSystem(MetaContext meta, CommandContext commands, CoreContext core)
    : ChangeSystem(meta.CreateCollector(Seasons.Ended))
{
    protected override void ExecuteOnce()
    {
        // Leaving out the season the player is part of prevents a request to join that same season
        // again.
        if (
            meta.HasPartOfCompetitiveSeason
            && meta.MayJoinSeason(core)
            && meta.RunningSeasonOtherThan(meta.PartOfCompetitiveSeason.Value) is { } season
        )
            commands
                .CreateEntity()
                .AddJoinCompetitiveSeasonCommand(season.CompetitiveSeason.CompetitiveSeasonTemplateId);
    }
}

/// <summary>
/// The first running season keeps the place. One that starts while another is current is ignored
/// here and is picked up when the current one ends.
/// </summary>
sealed class SetCurrentActiveCompetitiveSeasonOnSeasonStartSystem(MetaContext meta)
    : MetaAddedSystem(meta, Seasons.Running)
{
    protected override void ExecuteOnEach(MetaEntity season)
    {
        if (!Meta.HasCurrentActiveCompetitiveSeason)
            Meta.SetCurrentActiveCompetitiveSeason(season.id);
    }
}

/// <summary>
/// Hands the place on when the current season ends. Example: A is current and B is running too; the
/// end of A removes A's id and stores B's. With no other season running, the component stays
/// absent, and the next start fills it.
/// </summary>
sealed class RemoveCurrentActiveCompetitiveSeasonOnSeasonEndSystem(MetaContext meta)
    : MetaAddedSystem(meta, Seasons.Ended)
{
    protected override void ExecuteOnEach(MetaEntity season)
    {
        // A season that ends without being the current one must not clear the current one.
        if (!Meta.HasCurrentActiveCompetitiveSeason || Meta.CurrentActiveCompetitiveSeason.Value != season.id)
            return;

        Meta.RemoveCurrentActiveCompetitiveSeason();
        // The ended season's id is excluded, so it cannot be chosen as its own successor.
        if (Meta.RunningSeasonOtherThan(season.id) is { } next)
            Meta.SetCurrentActiveCompetitiveSeason(next.id);
    }
}

/// <summary>
/// Switches the league board off without checking what the state is now. A hand-over between
/// seasons removes and then adds the current season, which can trigger both this system and the
/// next one; this one must run first, or it would switch off a board that was just switched on. If
/// there is no board entity, the assignment is skipped.
/// </summary>
sealed class DeactivateLeagueLeaderboardSystem(MetaContext meta)
    : ChangeSystem(
        meta.CreateCollector(MetaMatcher.CurrentActiveCompetitiveSeason.Removed(), MetaMatcher.League.Removed())
    )
{
    protected override void ExecuteOnce() => meta.LeagueLeaderboardEntity?.IsLeaderboardItemActive = false;
}

/// <summary>
/// The board needs all three facts, and each of them is a trigger, so whichever arrives last
/// switches it on. Earlier triggers find a condition missing and change nothing.
/// </summary>
sealed class ActiveLeagueLeaderboardSystem(MetaContext meta)
    : ChangeSystem(
        meta.CreateCollector(
            MetaMatcher.CurrentActiveCompetitiveSeason.Added(),
            MetaMatcher.PartOfCompetitiveSeason.Added(),
            // The server tells the league only after the player has joined the season.
            MetaMatcher.League.Added()
        )
    )
{
    protected override void ExecuteOnce()
    {
        if (meta is { HasPartOfCompetitiveSeason: true, HasCurrentActiveCompetitiveSeason: true, HasLeague: true })
            meta.LeagueLeaderboardEntity?.IsLeaderboardItemActive = true;
    }
}

sealed class FlagPreviousCompetitiveSeasonLeaderboardInactiveOnPreviousCompetitiveSeasonRemovedSystem(MetaContext meta)
    : ChangeSystem(meta.CreateCollector(MetaMatcher.PreviousCompetitiveSeason.Removed()))
{
    protected override void ExecuteOnce()
    {
        // Checks again because a removal may already have been followed by a new previous season
        // before this system runs. The board then has to stay active.
        if (!meta.HasPreviousCompetitiveSeason)
            meta.PreviousCompetitiveSeasonLeaderboardEntity?.IsLeaderboardItemActive = false;
    }
}

sealed class FlagPreviousCompetitiveSeasonLeaderboardActiveOnPreviousCompetitiveSeasonAddedSystem(MetaContext meta)
    : MetaAddedSystem(meta, MetaMatcher.PreviousCompetitiveSeason)
{
    protected override void ExecuteOnEach(MetaEntity holder) =>
        Meta.PreviousCompetitiveSeasonLeaderboardEntity?.IsLeaderboardItemActive = true;
}

[Children(
    typeof(SetNextLeagueOnSeasonStartedAddedOrRemovedSystem),
    typeof(SetNextActiveCompetitiveSeasonOnCompetitiveSeasonWithRemainingTimeUntilStartAddedOrRemovedSystem)
)]
public sealed partial class NextCompetitiveSeasonFeature : Feature;

/// <summary>
/// Shared body for the two systems that maintain the next season; they differ only in the component
/// that triggers them. Adding or removing the trigger on a season starts a new search over all
/// waiting seasons, and the stored id is removed when none is left.
/// </summary>
abstract class SetNextSeasonSystem(MetaContext meta, ICompetitiveSeasonService seasons, IMatcher<MetaEntity> trigger)
    : ChangeSystem(meta.CreateCollector(MetaMatcher.AllOf(MetaMatcher.CompetitiveSeason, trigger).AddedOrRemoved()))
{
    protected sealed override void ExecuteOnce()
    {
        if (seasons.GetSoonestActiveCompetitiveSeason(meta) is { } season)
            meta.ReplaceNextActiveCompetitiveSeason(season.id);
        else if (meta.HasNextActiveCompetitiveSeason)
            meta.RemoveNextActiveCompetitiveSeason();
    }
}

/// <summary>
/// Despite its name this writes the next season, not a league. Starting changes which season is the
/// soonest one still to come.
/// </summary>
sealed class SetNextLeagueOnSeasonStartedAddedOrRemovedSystem(MetaContext meta, ICompetitiveSeasonService seasons)
    : SetNextSeasonSystem(meta, seasons, MetaMatcher.Started);

sealed class SetNextActiveCompetitiveSeasonOnCompetitiveSeasonWithRemainingTimeUntilStartAddedOrRemovedSystem(
    MetaContext meta,
    ICompetitiveSeasonService seasons
) : SetNextSeasonSystem(meta, seasons, MetaMatcher.RemainingTimeUntilStart);

[Children(
    typeof(SetLatestLeagueOnSeasonStartedAddedOrRemovedSystem),
    typeof(SetLatestLeagueOnSeasonWithStartEndRealTimeAddedOrRemovedSystem)
)]
public sealed partial class LatestCompetitiveSeasonFeature : Feature;

/// <summary>
/// Shared body for the two systems that maintain the latest season. The result depends on the
/// clock, but time passing triggers nothing by itself, so a search happens only when the trigger
/// component is added to or removed from a season.
/// </summary>
abstract class SetLatestSeasonSystem(
    MetaContext meta,
    ICompetitiveSeasonService seasons,
    IUtcTimeService time,
    IMatcher<MetaEntity> trigger
) : ChangeSystem(meta.CreateCollector(MetaMatcher.AllOf(MetaMatcher.CompetitiveSeason, trigger).AddedOrRemoved()))
{
    protected sealed override void ExecuteOnce()
    {
        if (seasons.GetLatestActiveCompetitiveSeason(meta, time.NowInSeconds) is { } season)
            meta.ReplaceLatestCompetitiveSeason(season.id);
        else if (meta.HasLatestCompetitiveSeason)
            meta.RemoveLatestCompetitiveSeason();
    }
}

/// <summary>
/// Catches the moment a season starts: its times were already known, and only now does its start
/// lie in the past.
/// </summary>
sealed class SetLatestLeagueOnSeasonStartedAddedOrRemovedSystem(
    MetaContext meta,
    ICompetitiveSeasonService seasons,
    IUtcTimeService time
) : SetLatestSeasonSystem(meta, seasons, time, MetaMatcher.Started);

/// <summary>
/// Catches times that arrive late or are taken away, for instance when a season is created after
/// its start has already passed.
/// </summary>
sealed class SetLatestLeagueOnSeasonWithStartEndRealTimeAddedOrRemovedSystem(
    MetaContext meta,
    ICompetitiveSeasonService seasons,
    IUtcTimeService time
) : SetLatestSeasonSystem(meta, seasons, time, MetaMatcher.StartEndRealTime);

[Children(typeof(SetPreviousCompetitiveSeasonOnSeasonEndedAddedOrRemovedSystem))]
public sealed partial class PreviousCompetitiveSeasonFeature : Feature;

/// <summary>
/// Also reacts when the ended mark disappears, so a season that no longer counts as ended is
/// replaced by another ended one, or the id is removed.
/// </summary>
sealed class SetPreviousCompetitiveSeasonOnSeasonEndedAddedOrRemovedSystem(
    MetaContext meta,
    ICompetitiveSeasonService seasons
) : ChangeSystem(meta.CreateCollector(Seasons.Ended.AddedOrRemoved()))
{
    protected override void ExecuteOnce()
    {
        if (seasons.TryGetPreviousCompetitiveSeason(meta) is { } season)
            meta.ReplacePreviousCompetitiveSeason(season.id);
        else if (meta.HasPreviousCompetitiveSeason)
            meta.RemovePreviousCompetitiveSeason();
    }
}

/// <summary>Lets the trophies follow the power rating until the server next says what they are.</summary>
sealed class SimulateTrophiesSystem(CoreContext core, MetaContext meta, IPowerRatingService ratings)
    : ChangeSystem(
        core.CreateCollector(CoreMatcher.AllOf(CoreMatcher.BuildingTemplate, CoreMatcher.CorePowerRating)),
        meta.CreateCollector(
            MetaMatcher
                .AllOf(MetaMatcher.SurvivorTemplate, MetaMatcher.TotalPowerRating)
                .NoneOf(MetaMatcher.SurvivorLocked)
        )
    )
{
    /// <summary>
    /// Runs when the rating of a building or an unlocked survivor changes, and counts everything
    /// afresh instead of adding a difference. A change skipped by the checks below is therefore
    /// included in the next run that passes them. Writing the trophies does not trigger the system
    /// again, because neither collector watches them.
    /// </summary>
    protected override void ExecuteOnce()
    {
        if (
            core.IsStrangerVillage
            || core.IsCombat
            || core.PlayerIdEntity is not { HasPlayerTrophiesRating: true } player
        )
            return;

        // Survivors live in the meta context and buildings in the core context, so both sums are
        // needed: 300 from survivors and 200 from buildings give a power of 500.
        var power = ratings.GetTotalPowerRatingForAllSurvivors(meta) + ratings.GetTotalBuildingsPowerRating(core);
        // Both bonuses are carried over unchanged; only the power part is simulated here.
        var (activity, pvp) = (player.PlayerTrophiesRating.ActivityBonus, player.PlayerTrophiesRating.PvpBonus);
        player.ReplacePlayerTrophiesRating(SeasonRules.GetTrophies(power, activity, pvp), power, activity, pvp);
    }
}
