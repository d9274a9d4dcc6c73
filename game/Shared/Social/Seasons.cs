namespace Wrenfield.Dunmarrow.DMShared;

static class Seasons
{
    public static readonly IMatcher<MetaEntity> Ended = MetaMatcher.AllOf(
        MetaMatcher.CompetitiveSeason,
        MetaMatcher.Ended
    );

    public static readonly IMatcher<MetaEntity> Running = MetaMatcher
        .AllOf(MetaMatcher.CompetitiveSeason, MetaMatcher.Started)
        .NoneOf(MetaMatcher.Ended);

    extension(MetaContext meta)
    {
        /// <summary>The season that the player takes part in.</summary>
        public MetaEntity? OwnSeason =>
            meta.HasPartOfCompetitiveSeason ? meta.TryGetEntityWithId(meta.PartOfCompetitiveSeason.Value) : null;

        /// <summary>
        /// The values of the season that the player takes part in; null also for a season so old that the balance data
        /// no longer have it.
        /// </summary>
        public CompetitiveSeasonBalanceValues? OwnSeasonValues =>
            meta.OwnSeason is { } season
                ? meta.Balance.TryGetCompetitiveSeason(season.CompetitiveSeason.CompetitiveSeasonTemplateId)
                : null;

        /// <summary>
        /// Whether the player may join the next season. He needs a name, and must have seen how his last season went.
        /// </summary>
        public bool MayJoinSeason(CoreContext core) =>
            !meta.HasPendingCompletedCompetitiveSeason && core.HasPlayerName && core.PlayerName.ClaimedDisplayName;

        public void ReplaceDailyCompetitiveSeasonReward(CompetitiveSeasonRewardConfig? reward) =>
            meta.ReplaceDailyCompetitiveSeasonReward(
                SeasonRules.DailyWins,
                reward?.daily?.currentWinCount ?? 0,
                reward?.daily?.lastClaimedUtcSeconds ?? 0
            );

        public MetaEntity? RunningSeasonOtherThan(MetaEntityId seasonId) =>
            meta.GetGroup(Running).FirstOrDefault(season => season.id != seasonId);
    }
}
