/*
 * Applies the server's messages about trophies and competitive seasons to the player and the meta
 * context. Each system handles one kind of update and overwrites the stored state with the values
 * it brings. Joining a season sets the membership that other systems, such as those for rating
 * brackets, react to.
 */
namespace Wrenfield.Dunmarrow.DMShared.Update;

[Children(typeof(UpdatePlayerTrophiesRatingSystem))]
public sealed partial class TrophiesRatingUpdateFeature : Feature;

sealed class UpdatePlayerTrophiesRatingSystem(UpdateContext updates, CoreContext core)
    : PushedRecordSystem(updates, UpdateMatcher.TrophiesUpdatedMessageUpdate)
{
    /// <summary>
    /// Without a player entity the rating is dropped.
    /// </summary>
    protected override void ExecuteOnEach(UpdateEntity update) =>
        core.PlayerIdEntity?.ReplacePlayerTrophiesRating(update.TrophiesUpdatedMessageUpdate.trophiesRating);
}

[Children(
    typeof(CompetitiveSeasonEndUpdateSystem),
    typeof(JoinCompetitiveSeasonUpdateSystem),
    typeof(CompetitiveSeasonRewardUpdateSystem)
)]
public sealed partial class CompetitiveSeasonFeature : Feature;

sealed class CompetitiveSeasonEndUpdateSystem(UpdateContext updates, MetaContext meta)
    : PushedRecordSystem(updates, UpdateMatcher.CompetitiveSeasonEndUpdate)
{
    protected override void ExecuteOnEach(UpdateEntity update)
    {
        var result = update.CompetitiveSeasonEndUpdate.pendingCompletedCompetitiveSeason;
        // While this result is pending, MayJoinSeason returns false.
        meta.ReplacePendingCompletedCompetitiveSeason(result.competitiveSeasonTemplateId, result.stats);
        if (
            meta.HasPartOfCompetitiveSeason
            && meta.OwnSeason?.CompetitiveSeason.CompetitiveSeasonTemplateId != result.competitiveSeasonTemplateId
        )
            meta.RemovePartOfCompetitiveSeason();
    }
}

sealed class JoinCompetitiveSeasonUpdateSystem(UpdateContext updates, MetaContext meta, CoreContext core)
    : PushedRecordSystem(updates, UpdateMatcher.JoinCompetitiveSeasonUpdate)
{
    protected override void ExecuteOnEach(UpdateEntity update)
    {
        var reply = update.JoinCompetitiveSeasonUpdate;
        // A repeated answer for the season he is already in must not reset his daily progress, and
        // an unknown season has no entity to join.
        if (
            meta.TryGetEntityWithCompetitiveSeason(reply.competitiveSeasonTemplateId) is { } season
            && season != meta.OwnSeason
        )
        {
            meta.ReplacePartOfCompetitiveSeason(season.id);
            // Null sets the win count and the time of the last claim to 0, so the new season
            // starts without old progress.
            meta.ReplaceDailyCompetitiveSeasonReward(reward: null);
        }
        // Stands outside the condition, so the rating is taken over even if the season stays the
        // same.
        core.PlayerIdEntity?.ReplacePlayerTrophiesRating(reply.trophiesRating);
    }
}

/// <summary>How near the player is to the reward of the day.</summary>
sealed class CompetitiveSeasonRewardUpdateSystem(UpdateContext updates, MetaContext meta)
    : PushedRecordSystem(updates, UpdateMatcher.CompetitiveSeasonRewardUpdate)
{
    protected override void ExecuteOnEach(UpdateEntity update) =>
        meta.ReplaceDailyCompetitiveSeasonReward(update.CompetitiveSeasonRewardUpdate.reward);
}
