/*
 * Gives MetaContext single-entity lookups for keys made of several component fields, for second
 * keys on one component, and for a group of two components. AddCustomIndices fills the index
 * fields, pairing a matcher that picks the entities with a lambda that reads the key from each
 * one. The TryGet methods build the same key from their arguments and ask the index, so field
 * type, lambda and lookup have to agree on the parts and their order. Until AddCustomIndices has
 * run, the fields hold null and a lookup throws.
 */
namespace Wrenfield.Dunmarrow.DMShared;

// The indices that no marker describes: keys of several fields, second keys, and groups of two components.
public sealed partial class MetaContext
{
    PrimaryEntityIndex<MetaEntity, (MetaEntityId, int)> pastMapOfPlayer = null!;
    PrimaryEntityIndex<MetaEntity, (TemplateId, ClanBannerType)> clanBannerShopItem = null!;
    /// <summary>
    /// Second key over the same ClanBannerShopItem component as the field above: one finds an item
    /// by template, this one by its order, and both narrow by banner type.
    /// </summary>
    PrimaryEntityIndex<MetaEntity, (int, ClanBannerType)> clanBannerShopItemByOrder = null!;
    /// <summary>
    /// Despite the name, this holds entities with MercenaryShopItem, keyed by that component's
    /// TemplateId.
    /// </summary>
    PrimaryEntityIndex<MetaEntity, TemplateId> mercenaryBalanceValue = null!;
    PrimaryEntityIndex<MetaEntity, (MetaEntityId, int)> leaderboardEntry = null!;
    PrimaryEntityIndex<MetaEntity, (MetaEntityId, int)> requestedLeaderboardEntry = null!;
    PrimaryEntityIndex<MetaEntity, (MetaEntityId, int)> dayOfStory = null!;
    PrimaryEntityIndex<MetaEntity, (MetaEntityId, int)> dayPackOfStory = null!;
    /// <summary>
    /// The key is the story alone, without a day index, because the group already narrows the days
    /// to those flagged CurrentDay.
    /// </summary>
    PrimaryEntityIndex<MetaEntity, MetaEntityId> currentDayOfStory = null!;
    PrimaryEntityIndex<MetaEntity, (MetaEntityId, int)> limitedChallengeRewardWithIndexAndChallenge = null!;
    PrimaryEntityIndex<MetaEntity, (TemplateId, int)> clanProjectIndexForClanProjectSlot = null!;
    PrimaryEntityIndex<MetaEntity, (MetaEntityId, ClanProjectCostTypes)> clanProjectContributionCosts = null!;
    PrimaryEntityIndex<MetaEntity, (MetaEntityId, int)> clanProjectContributionCostsIndex = null!;

    /// <summary>
    /// For player p and year 3 the key is (p, 3). Tuples compare by value, so a freshly built one
    /// matches the key the lambda made. The nullable result leaves the no-match case to the caller.
    /// </summary>
    public MetaEntity? TryGetEntityWithPastMapOfPlayer(MetaEntityId playerEntityId, int yearNumber) =>
        pastMapOfPlayer.GetEntity((playerEntityId, yearNumber));

    public MetaEntity? TryGetEntityWithClanBannerShopItem(TemplateId templateId, ClanBannerType bannerType) =>
        clanBannerShopItem.GetEntity((templateId, bannerType));

    /// <summary>
    /// The type of the first argument picks the overload: an int searches by Order, a TemplateId by
    /// template.
    /// </summary>
    public MetaEntity? TryGetEntityWithClanBannerShopItem(int order, ClanBannerType bannerType) =>
        clanBannerShopItemByOrder.GetEntity((order, bannerType));

    /// <summary>
    /// The survivor template id is compared with MercenaryShopItem.TemplateId, so a hit is the shop
    /// item entity.
    /// </summary>
    public MetaEntity? TryGetEntityWithMercenaryForSurvivorTemplate(TemplateId survivorTemplateId) =>
        mercenaryBalanceValue.GetEntity(survivorTemplateId);

    public MetaEntity? TryGetEntityWithLeaderboardEntry(MetaEntityId leaderboardEntityId, int rank) =>
        leaderboardEntry.GetEntity((leaderboardEntityId, rank));

    /// <summary>
    /// Reads a different component from the lookup above, so the same leaderboard and rank can give
    /// one entity here and another there.
    /// </summary>
    public MetaEntity? TryGetEntityWithRequestedLeaderboardEntry(MetaEntityId leaderboardEntityId, int rank) =>
        requestedLeaderboardEntry.GetEntity((leaderboardEntityId, rank));

    public MetaEntity? TryGetEntityWithDayOfStory(MetaEntityId storyEntityId, int index) =>
        dayOfStory.GetEntity((storyEntityId, index));

    public MetaEntity? TryGetEntityWithDayPackOfStory(MetaEntityId storyEntityId, int index) =>
        dayPackOfStory.GetEntity((storyEntityId, index));

    public MetaEntity? TryGetEntityWithCurrentDayOfStory(MetaEntityId storyEntityId) =>
        currentDayOfStory.GetEntity(storyEntityId);

    public MetaEntity? TryGetEntityWithLimitedChallengeRewardCustom(
        MetaEntityId limitedChallengeEntityId,
        int challengeRewardIndex
    ) => limitedChallengeRewardWithIndexAndChallenge.GetEntity((limitedChallengeEntityId, challengeRewardIndex));

    public MetaEntity? TryGetEntityWithClanProjectIndexForSlot(TemplateId projectSlotTemplateId, int projectIndex) =>
        clanProjectIndexForClanProjectSlot.GetEntity((projectSlotTemplateId, projectIndex));

    /// <summary>
    /// Finds a project's cost entity by cost type; the lookup below reaches the same component by
    /// position instead.
    /// </summary>
    public MetaEntity? TryGetEntityWithCustomClanProjectContributionCosts(
        MetaEntityId clanProjectEntityId,
        ClanProjectCostTypes costType
    ) => clanProjectContributionCosts.GetEntity((clanProjectEntityId, costType));

    public MetaEntity? TryGetEntityWithCustomClanProjectContributionCostsIndex(
        MetaEntityId clanProjectEntityId,
        int contributionIndex
    ) => clanProjectContributionCostsIndex.GetEntity((clanProjectEntityId, contributionIndex));

    /// <summary>
    /// Hook for the hand-written indices. A new one needs a field, a registration here and a
    /// lookup, all with the same key shape.
    /// </summary>
    partial void AddCustomIndices()
    {
        pastMapOfPlayer = AddPrimaryIndex("CustomPastMapOfPlayer", MetaMatcher.PastMapOfPlayer, e =>
            (e.PastMapOfPlayer.PlayerEntityId, e.PastMapOfPlayer.YearNumber)
        );
        clanBannerShopItem = AddPrimaryIndex("CustomClanBannerShopItem", MetaMatcher.ClanBannerShopItem, e =>
            (e.ClanBannerShopItem.TemplateId, e.ClanBannerShopItem.BannerType)
        );
        // The trailing 2 keeps this name apart from the index above, which covers the same
        // component.
        clanBannerShopItemByOrder = AddPrimaryIndex("CustomClanBannerShopItem2", MetaMatcher.ClanBannerShopItem, e =>
            (e.ClanBannerShopItem.Order, e.ClanBannerShopItem.BannerType)
        );
        mercenaryBalanceValue = AddPrimaryIndex("CustomMercenaryBalanceValue", MetaMatcher.MercenaryShopItem, e =>
            e.MercenaryShopItem.TemplateId
        );
        leaderboardEntry = AddPrimaryIndex("CustomLeaderboardEntry", MetaMatcher.LeaderboardEntry, e =>
            (e.LeaderboardEntry.LeaderboardEntityId, e.LeaderboardEntry.Rank)
        );
        requestedLeaderboardEntry = AddPrimaryIndex(
            "CustomRequestedLeaderboardEntry",
            MetaMatcher.RequestedLeaderboardEntry,
            e => (e.RequestedLeaderboardEntry.LeaderboardEntityId, e.RequestedLeaderboardEntry.Rank)
        );
        dayOfStory = AddPrimaryIndex("CustomDayOfStory", MetaMatcher.DayOfStory, e =>
            (e.DayOfStory.StoryEntityId, e.DayOfStory.Index)
        );
        dayPackOfStory = AddPrimaryIndex("CustomDayPackOfStory", MetaMatcher.DayPack, e =>
            (e.DayPack.StoryEntityId, e.DayPack.Index)
        );
        // AllOf requires both components, so a day without CurrentDay is not in this index, though
        // it can still be found through dayOfStory.
        currentDayOfStory = AddPrimaryIndex(
            "CustomCurrentDayOfStory",
            MetaMatcher.AllOf(MetaMatcher.DayOfStory, MetaMatcher.CurrentDay),
            e => e.DayOfStory.StoryEntityId
        );
        limitedChallengeRewardWithIndexAndChallenge = AddPrimaryIndex(
            "CustomLimitedChallengeRewardWithIndexAndChallenge",
            MetaMatcher.ActiveLimitedChallengeReward,
            e =>
                (
                    e.ActiveLimitedChallengeReward.ActiveLimitedChallengeEntityId,
                    e.ActiveLimitedChallengeReward.ChallengeRewardIndex
                )
        );
        // Value is the slot's template id and comes first in the key; Index is the project's
        // position and comes second.
        clanProjectIndexForClanProjectSlot = AddPrimaryIndex(
            "CustomClanProjectIndexForClanProjectSlot",
            MetaMatcher.AssignedClanProjectSlot,
            e => (e.AssignedClanProjectSlot.Value, e.AssignedClanProjectSlot.Index)
        );
        clanProjectContributionCosts = AddPrimaryIndex(
            "CustomClanProjectContributionCosts",
            MetaMatcher.ClanProjectContributionCosts,
            e => (e.ClanProjectContributionCosts.ClanProjectEntityId, e.ClanProjectContributionCosts.CostType)
        );
        clanProjectContributionCostsIndex = AddPrimaryIndex(
            "CustomClanProjectContributionCostsIndex",
            MetaMatcher.ClanProjectContributionCosts,
            e => (e.ClanProjectContributionCosts.ClanProjectEntityId, e.ClanProjectContributionCosts.Index)
        );
    }
}
