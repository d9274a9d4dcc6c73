/*
 * Finds the season that is next, latest or previous by scanning the season entities, and the
 * rating bracket for the player's trophies. It stores nothing about seasons; the systems that call
 * it keep the resulting ids. A search without a match returns null, which those systems take as
 * the sign to remove their id.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface ICompetitiveSeasonService
{
    /// <summary>The season that starts next.</summary>
    MetaEntity? GetSoonestActiveCompetitiveSeason(MetaContext metaContext);

    /// <summary>The season that has started last. It may have ended.</summary>
    MetaEntity? GetLatestActiveCompetitiveSeason(MetaContext metaContext, long nowInUtcSeconds);

    MetaEntity? TryGetPreviousCompetitiveSeason(MetaContext metaContext);

    RatingBracketInfo FindIndexOfRatingBracketForTrophiesRating(
        CoreContext coreContext,
        CompetitiveSeasonBalanceValues competitiveSeasonBalanceValues
    );
}

public sealed class CompetitiveSeasonService : ICompetitiveSeasonService
{
    static readonly IMatcher<MetaEntity> countingDown = MetaMatcher.AllOf(
        MetaMatcher.CompetitiveSeason,
        MetaMatcher.RemainingTimeUntilStart
    );

    static readonly IMatcher<MetaEntity> scheduled = MetaMatcher.AllOf(
        MetaMatcher.CompetitiveSeason,
        MetaMatcher.StartEndRealTime
    );

    public MetaEntity? GetSoonestActiveCompetitiveSeason(MetaContext metaContext)
    {
        // This runs every second, in a night too, so it allocates nothing.
        MetaEntity? soonest = null;
        var shortest = long.MaxValue;
        foreach (var season in metaContext.GetGroup(countingDown))
        {
            var wait = season.RemainingTimeUntilStart.UtcSeconds;
            // A wait of zero or less no longer counts as upcoming. Waits of 0, 300 and 120 seconds
            // give the season with 120; on a tie the first one found stays.
            if (wait > 0 && wait < shortest)
                (soonest, shortest) = (season, wait);
        }

        return soonest;
    }

    public MetaEntity? GetLatestActiveCompetitiveSeason(MetaContext metaContext, long nowInUtcSeconds) =>
        LastToEnd(metaContext, startedBy: nowInUtcSeconds, onlyEnded: false);

    /// <summary>
    /// The highest possible start limit switches the start check off, so the ended mark alone
    /// decides.
    /// </summary>
    public MetaEntity? TryGetPreviousCompetitiveSeason(MetaContext metaContext) =>
        LastToEnd(metaContext, startedBy: long.MaxValue, onlyEnded: true);

    /// <summary>
    /// The player entity must exist and carry a trophies rating; there is no fallback here.
    /// </summary>
    public RatingBracketInfo FindIndexOfRatingBracketForTrophiesRating(
        CoreContext coreContext,
        CompetitiveSeasonBalanceValues competitiveSeasonBalanceValues
    ) => competitiveSeasonBalanceValues.GetForTrophies(coreContext.PlayerIdEntity!.PlayerTrophiesRating.Trophies);

    /// <summary>
    /// Picks by the latest end, not the latest start. With A from 0 to 100 and B from 50 to 90, a
    /// search at 60 finds both started and returns A.
    /// </summary>
    static MetaEntity? LastToEnd(MetaContext meta, long startedBy, bool onlyEnded)
    {
        MetaEntity? last = null;
        foreach (var season in meta.GetGroup(scheduled))
        {
            var time = season.StartEndRealTime;
            if (
                time.StartUtcSeconds <= startedBy
                && (season.IsEnded || !onlyEnded)
                && (last is null || time.EndUtcSeconds > last.StartEndRealTime.EndUtcSeconds)
            )
                last = season;
        }
        return last;
    }
}
