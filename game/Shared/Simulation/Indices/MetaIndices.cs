/*
 * Lets rules find a single Meta entity by a value or a combination of values inside a component.
 * AddCustomIndices registers each index with a name, a matcher and a function that reads the key,
 * and stores it in a field; the lookup methods build the same key from their arguments and ask
 * that field. They work only after AddCustomIndices has run. All indices here are primary, so a
 * lookup gives one entity or null, and a key has to identify its entity uniquely.
 */
namespace Wrenfield.Dunmarrow.DMShared;

// The indices that no marker describes: keys of several fields, second keys, and groups of two components.
public sealed partial class MetaContext
{
    /// <summary>
    /// The year number is unique only within one player, so the player's entity id is part of the
    /// key.
    /// </summary>
    PrimaryEntityIndex<MetaEntity, (MetaEntityId, int)> pastMapOfPlayer = null!;
    /// <summary>
    /// The banner type belongs to the key, so the same template id can stand for one item of each
    /// type.
    /// </summary>
    PrimaryEntityIndex<MetaEntity, (TemplateId, ClanBannerType)> clanBannerShopItem = null!;
    /// <summary>
    /// Covers the same entities as clanBannerShopItem, but finds them by their Order within a
    /// banner type.
    /// </summary>
    PrimaryEntityIndex<MetaEntity, (int, ClanBannerType)> clanBannerShopItemByOrder = null!;
    PrimaryEntityIndex<MetaEntity, TemplateId> mercenaryBalanceValue = null!;
    PrimaryEntityIndex<MetaEntity, (MetaEntityId, int)> leaderboardEntry = null!;
    /// <summary>
    /// Kept apart from leaderboardEntry because it covers another component,
    /// RequestedLeaderboardEntry. The same leaderboard and rank can have an entry in both.
    /// </summary>
    PrimaryEntityIndex<MetaEntity, (MetaEntityId, int)> requestedLeaderboardEntry = null!;
    PrimaryEntityIndex<MetaEntity, (MetaEntityId, int)> dayOfStory = null!;
    PrimaryEntityIndex<MetaEntity, (MetaEntityId, int)> dayPackOfStory = null!;
    /// <summary>
    /// The story alone is the key, so this relies on no more than one day of a story carrying
    /// CurrentDay at a time.
    /// </summary>
    PrimaryEntityIndex<MetaEntity, MetaEntityId> currentDayOfStory = null!;
    PrimaryEntityIndex<MetaEntity, (MetaEntityId, int)> limitedChallengeRewardWithIndexAndChallenge = null!;
    PrimaryEntityIndex<MetaEntity, (TemplateId, int)> clanProjectIndexForClanProjectSlot = null!;
    /// <summary>
    /// This index and the next cover the same cost entities: one finds a project's cost by its
    /// type, the other by its index.
    /// </summary>
    PrimaryEntityIndex<MetaEntity, (MetaEntityId, ClanProjectCostTypes)> clanProjectContributionCosts = null!;
    PrimaryEntityIndex<MetaEntity, (MetaEntityId, int)> clanProjectContributionCostsIndex = null!;

    public MetaEntity? TryGetEntityWithPastMapOfPlayer(MetaEntityId playerEntityId, int yearNumber) =>
        pastMapOfPlayer.GetEntity((playerEntityId, yearNumber));

    public MetaEntity? TryGetEntityWithClanBannerShopItem(TemplateId templateId, ClanBannerType bannerType) =>
        clanBannerShopItem.GetEntity((templateId, bannerType));

    /// <summary>
    /// The type of the first argument picks the overload: an int searches by order, a TemplateId by
    /// template.
    /// </summary>
    public MetaEntity? TryGetEntityWithClanBannerShopItem(int order, ClanBannerType bannerType) =>
        clanBannerShopItemByOrder.GetEntity((order, bannerType));

    /// <summary>
    /// The argument is compared with the TemplateId of MercenaryShopItem, so null means that no
    /// such shop item exists for the survivor template.
    /// </summary>
    public MetaEntity? TryGetEntityWithMercenaryForSurvivorTemplate(TemplateId survivorTemplateId) =>
        mercenaryBalanceValue.GetEntity(survivorTemplateId);

    /// <summary>
    /// The rank is compared exactly as stored in the entry. Asking for rank 3 gives null if the
    /// leaderboard has no entity for that rank, even when it has ranks 2 and 4.
    /// </summary>
    public MetaEntity? TryGetEntityWithLeaderboardEntry(MetaEntityId leaderboardEntityId, int rank) =>
        leaderboardEntry.GetEntity((leaderboardEntityId, rank));

    public MetaEntity? TryGetEntityWithRequestedLeaderboardEntry(MetaEntityId leaderboardEntityId, int rank) =>
        requestedLeaderboardEntry.GetEntity((leaderboardEntityId, rank));

    public MetaEntity? TryGetEntityWithDayOfStory(MetaEntityId storyEntityId, int index) =>
        dayOfStory.GetEntity((storyEntityId, index));

    /// <summary>
    /// Takes the same kind of key as TryGetEntityWithDayOfStory but searches DayPack entities, so
    /// story and index 2 can give a day there and a pack here.
    /// </summary>
    public MetaEntity? TryGetEntityWithDayPackOfStory(MetaEntityId storyEntityId, int index) =>
        dayPackOfStory.GetEntity((storyEntityId, index));

    public MetaEntity? TryGetEntityWithCurrentDayOfStory(MetaEntityId storyEntityId) =>
        currentDayOfStory.GetEntity(storyEntityId);

    /// <summary>
    /// The index counts within one challenge. It is compared with the stored ChallengeRewardIndex,
    /// not used as a position in a list.
    /// </summary>
    public MetaEntity? TryGetEntityWithLimitedChallengeRewardCustom(
        MetaEntityId limitedChallengeEntityId,
        int challengeRewardIndex
    ) => limitedChallengeRewardWithIndexAndChallenge.GetEntity((limitedChallengeEntityId, challengeRewardIndex));

    /// <summary>
    /// The slot is named by its template id, not by an entity id as in the two contribution lookups
    /// below.
    /// </summary>
    public MetaEntity? TryGetEntityWithClanProjectIndexForSlot(TemplateId projectSlotTemplateId, int projectIndex) =>
        clanProjectIndexForClanProjectSlot.GetEntity((projectSlotTemplateId, projectIndex));

    public MetaEntity? TryGetEntityWithCustomClanProjectContributionCosts(
        MetaEntityId clanProjectEntityId,
        ClanProjectCostTypes costType
    ) => clanProjectContributionCosts.GetEntity((clanProjectEntityId, costType));

    public MetaEntity? TryGetEntityWithCustomClanProjectContributionCostsIndex(
        MetaEntityId clanProjectEntityId,
        int contributionIndex
    ) => clanProjectContributionCostsIndex.GetEntity((clanProjectEntityId, contributionIndex));

    /// <summary>
    /// Each key function has to build its tuple in the order the matching lookup method uses. A new
    /// index needs its field, a name in CustomEntityIndices, a registration here and a lookup
    /// method.
    /// </summary>
    partial void AddCustomIndices()
    {
        pastMapOfPlayer = AddPrimaryIndex(CustomEntityIndices.CustomPastMapOfPlayer, MetaMatcher.PastMapOfPlayer, e =>
            (e.PastMapOfPlayer.PlayerEntityId, e.PastMapOfPlayer.YearNumber)
        );
        clanBannerShopItem = AddPrimaryIndex(
            CustomEntityIndices.CustomClanBannerShopItem,
            MetaMatcher.ClanBannerShopItem,
            e => (e.ClanBannerShopItem.TemplateId, e.ClanBannerShopItem.BannerType)
        );
        // Because Order is in this key, two items of one banner type with the same Order would
        // collide here even though their template ids keep them apart in the index above.
        clanBannerShopItemByOrder = AddPrimaryIndex(
            CustomEntityIndices.CustomClanBannerShopItem2,
            MetaMatcher.ClanBannerShopItem,
            e => (e.ClanBannerShopItem.Order, e.ClanBannerShopItem.BannerType)
        );
        mercenaryBalanceValue = AddPrimaryIndex(
            CustomEntityIndices.CustomMercenaryBalanceValue,
            MetaMatcher.MercenaryShopItem,
            e => e.MercenaryShopItem.TemplateId
        );
        leaderboardEntry = AddPrimaryIndex(
            CustomEntityIndices.CustomLeaderboardEntry,
            MetaMatcher.LeaderboardEntry,
            e => (e.LeaderboardEntry.LeaderboardEntityId, e.LeaderboardEntry.Rank)
        );
        requestedLeaderboardEntry = AddPrimaryIndex(
            CustomEntityIndices.CustomRequestedLeaderboardEntry,
            MetaMatcher.RequestedLeaderboardEntry,
            e => (e.RequestedLeaderboardEntry.LeaderboardEntityId, e.RequestedLeaderboardEntry.Rank)
        );
        dayOfStory = AddPrimaryIndex(CustomEntityIndices.CustomDayOfStory, MetaMatcher.DayOfStory, e =>
            (e.DayOfStory.StoryEntityId, e.DayOfStory.Index)
        );
        dayPackOfStory = AddPrimaryIndex(CustomEntityIndices.CustomDayPackOfStory, MetaMatcher.DayPack, e =>
            (e.DayPack.StoryEntityId, e.DayPack.Index)
        );
        // Membership needs both components, while the key comes from DayOfStory alone. Index is
        // left out on purpose of the lookup: the caller knows the story but not which day is
        // current.
        currentDayOfStory = AddPrimaryIndex(
            CustomEntityIndices.CustomCurrentDayOfStory,
            MetaMatcher.AllOf(MetaMatcher.DayOfStory, MetaMatcher.CurrentDay),
            e => e.DayOfStory.StoryEntityId
        );
        limitedChallengeRewardWithIndexAndChallenge = AddPrimaryIndex(
            CustomEntityIndices.CustomLimitedChallengeRewardWithIndexAndChallenge,
            MetaMatcher.ActiveLimitedChallengeReward,
            e =>
                (
                    e.ActiveLimitedChallengeReward.ActiveLimitedChallengeEntityId,
                    e.ActiveLimitedChallengeReward.ChallengeRewardIndex
                )
        );
        // Value is the template id of the slot, and Index tells apart the projects assigned to it:
        // slot S with indices 0 and 1 gives the keys (S, 0) and (S, 1).
        clanProjectIndexForClanProjectSlot = AddPrimaryIndex(
            CustomEntityIndices.CustomClanProjectIndexForClanProjectSlot,
            MetaMatcher.AssignedClanProjectSlot,
            e => (e.AssignedClanProjectSlot.Value, e.AssignedClanProjectSlot.Index)
        );
        // For this key to be unique, a project may have only one cost entity per cost type. The
        // index below asks the same of the cost's Index.
        clanProjectContributionCosts = AddPrimaryIndex(
            CustomEntityIndices.CustomClanProjectContributionCosts,
            MetaMatcher.ClanProjectContributionCosts,
            e => (e.ClanProjectContributionCosts.ClanProjectEntityId, e.ClanProjectContributionCosts.CostType)
        );
        clanProjectContributionCostsIndex = AddPrimaryIndex(
            CustomEntityIndices.CustomClanProjectContributionCostsIndex,
            MetaMatcher.ClanProjectContributionCosts,
            e => (e.ClanProjectContributionCosts.ClanProjectEntityId, e.ClanProjectContributionCosts.Index)
        );
    }
}
