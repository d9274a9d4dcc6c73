/*
 * Declares the contracts for leaderboards, competitive seasons, clan projects and bonuses, with no
 * logic of its own. Contexts and entities are passed into the calls. The clan project factory and
 * service each take the other as a method argument, so neither has to receive the other at
 * construction.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface ILeaderboardEntryFactory
{
    MetaEntity CreateScoreLeaderboardEntry(
        MetaContext metaContext,
        MetaEntityId leaderboardEntityId,
        LeaderboardEntry leaderboardEntry,
        IPublicPlayerService publicPlayerService
    );

    MetaEntity CreateLeagueLeaderboardEntry(
        MetaContext metaContext,
        MetaEntityId leaderboardEntityId,
        LeaderboardUserData leaderboardUserData,
        IPublicPlayerService publicPlayerService,
        int rank
    );

    /// <summary>
    /// Takes the entity ids of both board and clan, so the clan entity must exist before its row is
    /// made. The caller can then set further flags on the returned row.
    /// </summary>
    MetaEntity CreateClanLeaderboardEntry(
        MetaContext metaContext,
        MetaEntityId leaderboardEntityId,
        MetaEntityId clanEntityId,
        ClanLeaderboardConfig config
    );
}

public interface ILeaderboardService
{
    void RemoveLeaderboardUpdateRequest(MetaEntity leaderboardEntity);
    void SetLeaderboardUpdateRequest(MetaEntity leaderboardEntity, int offset, int count);

    void UpdateLeaderboardIfNotUpToDate(
        MetaEntity leaderboardEntity,
        IUtcTimeService utcTimeService,
        int offset,
        int count
    );

    /// <summary>
    /// Null is a normal result here, so callers must test for it.
    /// </summary>
    MetaEntity? GetFirstActiveLeaderboardItemEntityOrNull(MetaContext metaContext);
    string GetSeasonIdFromShortCode(MetaContext metaContext, MetaEntity leaderboardEntity);
    string GetLeagueIdFromShortCode(MetaContext metaContext, MetaEntity leaderboardEntity);
}

public interface ICompetitiveSeasonService
{
    /// <summary>The season that starts next.</summary>
    MetaEntity? GetSoonestActiveCompetitiveSeason(MetaContext metaContext);

    /// <summary>The season that has started last. It may have ended.</summary>
    MetaEntity? GetLatestActiveCompetitiveSeason(MetaContext metaContext, long nowInUtcSeconds);

    /// <summary>
    /// The nullable result lets a caller handle the case of no earlier season.
    /// </summary>
    MetaEntity? TryGetPreviousCompetitiveSeason(MetaContext metaContext);

    RatingBracketInfo FindIndexOfRatingBracketForTrophiesRating(
        CoreContext coreContext,
        CompetitiveSeasonBalanceValues competitiveSeasonBalanceValues
    );
}

public interface IClanProjectsFactory
{
    void CreateClanProjectsAndSlots(
        MetaEntityId clanEntityID,
        MetaContext metaContext,
        ClanProjectsConfig clanProjectsConfig,
        IClanProjectsService clanProjectsService
    );

    /// <summary>
    /// ClanProjectsService calls this only with at least one candidate; with none it marks the slot
    /// empty instead.
    /// </summary>
    void AddClanProjectsForVoting(
        MetaEntityId clanEntityId,
        MetaContext metaContext,
        ClanProjectVotingConfig clanProjectVotingConfig
    );

    /// <summary>
    /// Stored progress isn't part of this contract, so ClanProjectsService recomputes it right
    /// after the call.
    /// </summary>
    void CreateOrReplaceClanProjectContributionCostsEntities(
        MetaContext metaContext,
        MetaEntityId clanProjectEntityId,
        Costs payedCosts,
        Dictionary<ClanProjectCostTypes, AdditionalCost> payedAdditionalCosts,
        ClanProjectBalanceValues clanProjectBalanceValues
    );

    /// <summary>
    /// Called on joining or creating a clan, just before the projects are requested.
    /// </summary>
    void CreateClanProjectSubTypes(MetaContext metaContext);
}

/// <summary>Applies what the server says about the clan's projects.</summary>
public interface IClanProjectsService
{
    /// <summary>
    /// A null voting config is accepted and treated like one without candidates.
    /// </summary>
    void UpdateClanProjectWithReason(
        MetaContext metaContext,
        IClanProjectsFactory clanProjectsFactory,
        ClanId clanId,
        ClanProjectUpdateReason clanProjectUpdateReason,
        TemplateId clanProjectTemplateId,
        TemplateId clanProjectSlotTemplateId,
        ClanProjectConfig clanProjectConfig,
        ClanProjectVotingConfig clanProjectVotingConfig,
        PlayerId votedPlayerId
    );

    /// <summary>
    /// Updates an existing slot and doesn't create one. assignedClanProject may be null, in which
    /// case a selected project stays as it is.
    /// </summary>
    void FullUpdate(
        MetaContext metaContext,
        IClanProjectsFactory clanProjectsFactory,
        ClanId clanId,
        TemplateId clanProjectSlotTemplateId,
        ClanProjectSlotConfig clanProjectSlotConfig,
        ClanProjectConfig assignedClanProject
    );

    float GetContributionProgress(MetaContext metaContext, MetaEntityId clanProjectEntityId);
    void UpdateClanProjectSlotTotalVotes(MetaContext metaContext, MetaEntity clanEntity);
}

public interface IBonusesFactory
{
    void CreateBonuses(
        MetaContext metaContext,
        MetaEntity targetClanEntity,
        Dictionary<BonusDocumentTargetType, BonusConfig> bonuses
    );

    /// <summary>
    /// The target is given as a type and a string id, and the calling system doesn't check that the
    /// target exists.
    /// </summary>
    void AddBonuses(
        MetaContext metaContext,
        BonusDocumentTargetType bonusDocumentTargetType,
        string bonusTargetId,
        Dictionary<BonusIdentificationType, Dictionary<string, TemplateId>> bonuses
    );

    /// <summary>
    /// Takes the clan's entity id rather than the string id from the server, so the caller has to
    /// resolve the clan first.
    /// </summary>
    void RemoveClanProjectBonuses(MetaContext metaContext, MetaEntityId targetClanEntityId);

    /// <summary>
    /// UpdateBonusesSystem passes empty arrays in place of null, so one call can carry only
    /// additions or only removals.
    /// </summary>
    void UpdateBonuses(
        MetaContext metaContext,
        BonusDocumentTargetType bonusDocumentTargetType,
        string bonusTargetId,
        SingleBonusInformation[] addedBonuses,
        SingleBonusInformation[] removedBonuses
    );
}
