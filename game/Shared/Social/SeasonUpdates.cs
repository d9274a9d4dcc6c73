namespace Wrenfield.Dunmarrow.DMShared.Update;

[Children(
    """
        UpdatePlayerTrophiesRatingSystem
        """
)]
public sealed partial class TrophiesRatingUpdateFeature : Feature;

sealed class UpdatePlayerTrophiesRatingSystem(UpdateContext updates, CoreContext core)
    : PushedRecordSystem(updates, UpdateMatcher.TrophiesUpdatedMessageUpdate)
{
    protected override void ExecuteOnEach(UpdateEntity update) =>
        core.PlayerIdEntity?.ReplacePlayerTrophiesRating(update.TrophiesUpdatedMessageUpdate.trophiesRating);
}

[Children(
    """
        CompetitiveSeasonEndUpdateSystem
        JoinCompetitiveSeasonUpdateSystem
        """
)]
public sealed partial class CompetitiveSeasonFeature : Feature;

sealed class CompetitiveSeasonEndUpdateSystem(UpdateContext updates, MetaContext meta)
    : PushedRecordSystem(updates, UpdateMatcher.CompetitiveSeasonEndUpdate)
{
    protected override void ExecuteOnEach(UpdateEntity update)
    {
        var result = update.CompetitiveSeasonEndUpdate.pendingCompletedCompetitiveSeason;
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
        if (meta.TryGetEntityWithCompetitiveSeason(reply.competitiveSeasonTemplateId) is { } season)
            meta.ReplacePartOfCompetitiveSeason(season.id);
        core.PlayerIdEntity?.ReplacePlayerTrophiesRating(reply.trophiesRating);
    }
}
