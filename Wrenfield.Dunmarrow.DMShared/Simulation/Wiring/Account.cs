/*
 * Adds the services for currencies, rewards, players, missions, stories, offers, leaderboards and
 * clan projects to the partial SimulationServices record. Nothing is constructed here, so each
 * property stays null until an object initialiser or with expression sets it.
 */
namespace Wrenfield.Dunmarrow.DMShared;

#pragma warning disable CS8618 // A service without a class yet stays empty.

public sealed partial record SimulationServices
{
    /// <summary>
    /// Set these before the systems are built: a constructor that stores the service keeps what it
    /// was given, and init blocks later assignment.
    /// </summary>
    public ICurrenciesAndResourcesService CurrenciesAndResourcesService { get; init; }
    public IRewardFactory RewardFactory { get; init; }
    public IPlayerCurrencyFactory PlayerCurrencyFactory { get; init; }
    public ITimeSkipEnergyService TimeSkipEnergyService { get; init; }
    public IPlayerEconomyService PlayerEconomyService { get; init; }
    public IMetaPlayerService MetaPlayerService { get; init; }
    public IPublicPlayerService PublicPlayerService { get; init; }
    public IMetaVillageService MetaVillageService { get; init; }
    public IStrangerService StrangerService { get; init; }
    public IRetainService RetainService { get; init; }
    public ISubVillageFactory SubVillageFactory { get; init; }
    public IMissionFactory MissionFactory { get; init; }
    public IMissionSlotsFactory MissionSlotsFactory { get; init; }
    public IMissionService MissionService { get; init; }
    public IQuestFactory QuestFactory { get; init; }
    public IStoryFactory StoryFactory { get; init; }
    public IStoryService StoryService { get; init; }
    public IMilestoneService MilestoneService { get; init; }
    public IPromotionService PromotionService { get; init; }
    public ILastClaimedDailyOfferFactory LastClaimedDailyOfferFactory { get; init; }
    public IMembershipFactory MembershipFactory { get; init; }
    public ISubscriptionFactory SubscriptionFactory { get; init; }
    /// <summary>
    /// Spelled Iap here but IAP in the interface; a system that asks by name needs the property's
    /// spelling.
    /// </summary>
    public IIAPHandler IapHandler { get; init; }
    public ILeaderboardEntryFactory LeaderboardEntryFactory { get; init; }
    public ILeaderboardService LeaderboardService { get; init; }
    public ICompetitiveSeasonService CompetitiveSeasonService { get; init; }
    public IClanProjectsFactory ClanProjectsFactory { get; init; }
    public IClanProjectsService ClanProjectsService { get; init; }
    /// <summary>
    /// Creates bonuses, whereas IBonusesService is a separate service with its own property.
    /// </summary>
    public IBonusesFactory BonusesFactory { get; init; }
    public ITemplateIdOverrider TemplateIdOverrider { get; init; }
}
