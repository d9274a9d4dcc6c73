/*
 * Supplies the index names that CoreContext and MetaContext pass when they register their
 * hand-written indices. Each value comes from nameof, so it equals the constant's own identifier,
 * and renaming a constant renames its index too. As identifiers in one class must differ, no two
 * indices can end up with the same name by accident.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The names under which Core and Meta keep the indices that no marker describes.</summary>
public static class CustomEntityIndices
{
    /// <summary>
    /// The names from here to CustomConnectedToFence are registered by CoreContext, the rest by
    /// MetaContext.
    /// </summary>
    public const string CoreSurvivorSpotState = nameof(CoreSurvivorSpotState);
    public const string CustomSurvivorAccuracyEffect = nameof(CustomSurvivorAccuracyEffect);
    public const string CustomSurvivorCritChanceEffect = nameof(CustomSurvivorCritChanceEffect);
    public const string CustomSurvivorCritDamageBonusEffect = nameof(CustomSurvivorCritDamageBonusEffect);
    public const string CustomSurvivorDamageBonusEffect = nameof(CustomSurvivorDamageBonusEffect);
    public const string CustomBuildingWithBuildingClass = nameof(CustomBuildingWithBuildingClass);
    public const string CustomConstructionWithBuildingClass = nameof(CustomConstructionWithBuildingClass);
    public const string CustomRuinWithBuildingClass = nameof(CustomRuinWithBuildingClass);
    public const string CustomConnectedFence = nameof(CustomConnectedFence);
    public const string CustomConnectedFromFence = nameof(CustomConnectedFromFence);
    public const string CustomConnectedToFence = nameof(CustomConnectedToFence);
    public const string CustomPastMapOfPlayer = nameof(CustomPastMapOfPlayer);
    /// <summary>
    /// Two names for one component: this index finds a ClanBannerShopItem by template id and banner
    /// type, the one below by order and banner type.
    /// </summary>
    public const string CustomClanBannerShopItem = nameof(CustomClanBannerShopItem);
    public const string CustomClanBannerShopItem2 = nameof(CustomClanBannerShopItem2);
    /// <summary>
    /// Despite its name, this index covers MercenaryShopItem and is keyed by that component's
    /// template id.
    /// </summary>
    public const string CustomMercenaryBalanceValue = nameof(CustomMercenaryBalanceValue);
    public const string CustomLeaderboardEntry = nameof(CustomLeaderboardEntry);
    public const string CustomRequestedLeaderboardEntry = nameof(CustomRequestedLeaderboardEntry);
    public const string CustomDayOfStory = nameof(CustomDayOfStory);
    public const string CustomDayPackOfStory = nameof(CustomDayPackOfStory);
    public const string CustomCurrentDayOfStory = nameof(CustomCurrentDayOfStory);
    public const string CustomLimitedChallengeRewardWithIndexAndChallenge = nameof(
        CustomLimitedChallengeRewardWithIndexAndChallenge
    );
    /// <summary>
    /// Covers AssignedClanProjectSlot, with the slot's template id and the index as key.
    /// </summary>
    public const string CustomClanProjectIndexForClanProjectSlot = nameof(CustomClanProjectIndexForClanProjectSlot);
    /// <summary>
    /// Both names belong to indices over ClanProjectContributionCosts; this one is keyed by cost
    /// type, the next by position.
    /// </summary>
    public const string CustomClanProjectContributionCosts = nameof(CustomClanProjectContributionCosts);
    public const string CustomClanProjectContributionCostsIndex = nameof(CustomClanProjectContributionCostsIndex);
}
