/*
 * Supplies the services for the player's account, village, missions, story, offers, rankings and
 * clan projects. Each getter makes its default on the first read and keeps it in the property's
 * backing field, so later reads return the same instance. A value set by the caller while creating
 * the record takes the place of the default, which is then not made. Defaults that need other
 * services read them through their properties, and so pick up the caller's replacements as well.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public sealed partial record SimulationServices
{
    public ICurrenciesAndResourcesService CurrenciesAndResourcesService
    {
        // Waiting for the first read matters here: a property initializer can't refer to
        // CoreContext, and would run before the caller's object initializer has set Contexts.
        get => field ??= new CurrenciesAndResourcesService(CoreContext);
        init;
    }
    public IRewardFactory RewardFactory
    {
        // The first read also reads TimeSkipEnergyService and ConsumableFactory, which makes them
        // if needed. Such dependencies must not form a circle, because a getter that is reached
        // again before its field is set would call itself without end.
        get => field ??= new RewardFactory(TimeSkipEnergyService, ConsumableFactory, Log);
        init;
    }
    public IPlayerCurrencyFactory PlayerCurrencyFactory
    {
        get => field ??= new PlayerCurrencyFactory();
        init;
    }
    public ITimeSkipEnergyService TimeSkipEnergyService
    {
        get => field ??= new TimeSkipEnergyService();
        init;
    }
    public IPlayerEconomyService PlayerEconomyService
    {
        get => field ??= new PlayerEconomyService();
        init;
    }
    public IMetaPlayerService MetaPlayerService
    {
        get => field ??= new MetaPlayerService();
        init;
    }
    public IPublicPlayerService PublicPlayerService
    {
        get => field ??= new PublicPlayerService();
        init;
    }
    public IMetaVillageService MetaVillageService
    {
        get => field ??= new MetaVillageService();
        init;
    }
    public IStrangerService StrangerService
    {
        get => field ??= new StrangerService();
        init;
    }
    public IRetainService RetainService
    {
        // Shares the simulation's own clock, so a caller that replaces UtcTimeService changes the
        // time this service works with.
        get => field ??= new RetainService(MetaContext, UtcTimeService);
        init;
    }
    public ISubVillageFactory SubVillageFactory
    {
        get => field ??= new SubVillageFactory();
        init;
    }
    public IMissionFactory MissionFactory
    {
        get => field ??= new MissionFactory();
        init;
    }
    public IMissionSlotsFactory MissionSlotsFactory
    {
        get => field ??= new MissionSlotsFactory();
        init;
    }
    public IMissionService MissionService
    {
        get => field ??= new MissionService();
        init;
    }
    public IQuestFactory QuestFactory
    {
        get => field ??= new QuestFactory();
        init;
    }
    public IStoryFactory StoryFactory
    {
        get => field ??= new StoryFactory();
        init;
    }
    public IStoryService StoryService
    {
        get => field ??= new StoryService();
        init;
    }
    public IMilestoneService MilestoneService
    {
        // A "with" copy of the record takes along services that were already made. If the copy
        // gets other Contexts, a service read earlier still holds the old MetaContext.
        get => field ??= new MilestoneService(MetaContext);
        init;
    }
    public IPromotionService PromotionService
    {
        get => field ??= new PromotionService();
        init;
    }
    public ILastClaimedDailyOfferFactory LastClaimedDailyOfferFactory
    {
        get => field ??= new LastClaimedDailyOfferFactory();
        init;
    }
    public IMembershipFactory MembershipFactory
    {
        get => field ??= new MembershipFactory();
        init;
    }
    public ISubscriptionFactory SubscriptionFactory
    {
        get => field ??= new SubscriptionFactory();
        init;
    }
    public IIAPHandler IapHandler
    {
        // The default is NoIAPHandler, so a caller that has a purchase handler must set it when
        // creating the record.
        get => field ??= new NoIAPHandler();
        init;
    }
    public ILeaderboardEntryFactory LeaderboardEntryFactory
    {
        get => field ??= new LeaderboardEntryFactory();
        init;
    }
    public ILeaderboardService LeaderboardService
    {
        get => field ??= new LeaderboardService();
        init;
    }
    public ICompetitiveSeasonService CompetitiveSeasonService
    {
        get => field ??= new CompetitiveSeasonService();
        init;
    }
    public IClanProjectsFactory ClanProjectsFactory
    {
        get => field ??= new ClanProjectsFactory();
        init;
    }
    public IClanProjectsService ClanProjectsService
    {
        // Log is required from the caller, so it is already set when this is first read.
        get => field ??= new ClanProjectsService(Log);
        init;
    }
    public IBonusesFactory BonusesFactory
    {
        get => field ??= new BonusesFactory(Log);
        init;
    }
    public ITemplateIdOverrider TemplateIdOverrider
    {
        get => field ??= new ConfigurableTemplateIdConverter();
        init;
    }
}
