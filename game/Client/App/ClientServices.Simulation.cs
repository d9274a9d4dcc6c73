/*
 * Builds the simulation's services on the first read of Simulation, unless an initializer supplied
 * them, and hands them on through properties that forward to that one object. The two quad trees
 * and the template id converter are made here and passed in, so client and simulation work on the
 * same instances. The trees are only wrappers at first; LayOutBoard puts the real grids into them
 * once the balance data is there. Whichever forwarding property is read first sets off the build,
 * so what it takes from the rest of the class has to be in place by then.
 */
namespace Wrenfield.Dunmarrow.Diorama;

// The client asks the very services that the simulation is built from, so the two can't disagree about a rule.
public sealed partial class ClientServices
{
    /// <summary>
    /// A constant seed makes each simulation built here start its random number service alike.
    /// </summary>
    const int SimulationSeed = 1337;

    /// <summary>
    /// The simulation gets this wrapper when it is built, before the board has a size. LayOutBoard
    /// later sets the tree inside it, so the references already handed out stay good.
    /// </summary>
    readonly AssignableQuadTree<CoreEntity> entityBounds = new();
    readonly AssignableQuadTree<CoreEntity> buildingGrid = new();
    readonly ConfigurableTemplateIdConverter templateIds = new();

    public SimulationServices Simulation
    {
        // The inputs are read once, at the first read, and ??= keeps the result, so the properties
        // below share one set of services. A simulation given through init is returned as it is,
        // and none of this is built.
        get =>
            field ??= new()
            {
                Contexts = Contexts,
                UtcTimeService = UtcTimeService,
                Log = new DioramaLog(),
                Assert = new EmptyAssert(),
                BalanceValuesProvider = new SingletonBalanceValuesProvider(),
                RandomNumberService = new RandomNumberService(SimulationSeed),
                EntityBoundsTree = entityBounds,
                BuildingGridTree = buildingGrid,
                TemplateIdOverrider = templateIds,
                NightSystemsProvider = NightSystemsProvider,
                TrainedUnitSpawnService = TrainedUnitSpawnService,
                SurvivorSpotMovementService = SurvivorSpotMovementService,
                IapHandler = IAPHandler,
                QuestFactory = new QuestFactory(ServiceFactory.HasCampaigns),
            };
        init;
    }

    /// <summary>
    /// Converter and overrider are one object, the same that the simulation is built with, so an
    /// override has only one place to go to.
    /// </summary>
    public ITemplateIdConverter TemplateIdConverter => templateIds;
    public ITemplateIdOverrider TemplateIdOverrider => templateIds;
    /// <summary>
    /// Goes through Simulation rather than returning entityBounds, so a simulation supplied through
    /// init answers with its own tree.
    /// </summary>
    public IQuadTreeReadOnly<CoreEntity> EntityBoundsTree => Simulation.EntityBoundsTree;
    public IPathProvider SurvivorPathProvider => Simulation.PathProvider;

    public IBonusesService BonusesService => Simulation.BonusesService;
    public IBuildingIndexService BuildingIndexService => Simulation.BuildingIndexService;
    public IBuildTimeService BuildTimeService => Simulation.BuildTimeService;
    public ICalculateDamageService CalculateDamageService => Simulation.CalculateDamageService;
    public IClanProjectsService ClanProjectsService => Simulation.ClanProjectsService;
    public ICompetitiveSeasonService CompetitiveSeasonService => Simulation.CompetitiveSeasonService;
    public IConsumableFactory ConsumableFactory => Simulation.ConsumableFactory;
    public ICurrenciesAndResourcesService CurrenciesAndResourcesService => Simulation.CurrenciesAndResourcesService;
    public IDefeatService DefeatService => Simulation.DefeatService;
    public IExperienceService ExperienceService => Simulation.ExperienceService;
    public IGameBoardTransformService GameBoardTransformService => Simulation.GameBoardTransformService;
    public IGameTimeService GameTimeService => Simulation.GameTimeService;
    public IGridSpaceProvider GridSpaceProvider => Simulation.GridSpaceProvider;
    public IBuildingPrototypeFactory<CoreEntity, CoreContext> BuildingPrototypeFactory =>
        Simulation.BuildingPrototypeFactory;
    public IGridSpaceService GridSpaceService => Simulation.GridSpaceService;
    public IHarvestService HarvestService => Simulation.HarvestService;
    public ILeaderboardEntryFactory LeaderboardEntryFactory => Simulation.LeaderboardEntryFactory;
    public ILeaderboardService LeaderboardService => Simulation.LeaderboardService;
    public IMercenaryService MercenaryService => Simulation.MercenaryService;
    public IMetaPlayerService MetaPlayerService => Simulation.MetaPlayerService;
    public IMetaVillageService MetaVillageService => Simulation.MetaVillageService;
    public IMilestoneService MilestoneService => Simulation.MilestoneService;
    public IMissionService MissionService => Simulation.MissionService;
    public IPlayerEconomyService PlayerEconomyService => Simulation.PlayerEconomyService;
    public IPowerRatingService PowerRatingService => Simulation.PowerRatingService;
    public IPublicPlayerService PublicPlayerService => Simulation.PublicPlayerService;
    /// <summary>
    /// Comes from the initializer above, so its HasCampaigns flag is the one read when the
    /// simulation was built.
    /// </summary>
    public IQuestFactory QuestFactory => Simulation.QuestFactory;
    public IRaidService RaidService => Simulation.RaidService;
    public IRequirementService RequirementService => Simulation.RequirementService;
    public IRetainService RetainService => Simulation.RetainService;
    public IStatCalculationService StatCalculationService => Simulation.StatCalculationService;
    public IStoryService StoryService => Simulation.StoryService;
    public IStrangerService StrangerService => Simulation.StrangerService;
    public ISurvivorFactory SurvivorFactory => Simulation.SurvivorFactory;
    public ISurvivorService SurvivorService => Simulation.SurvivorService;
    public ISurvivorSpaceService SurvivorSpaceService => Simulation.SurvivorSpaceService;
    public ISurvivorSpotService SurvivorSpotService => Simulation.SurvivorSpotService;
    public IUnitTrainingService UnitTrainingService => Simulation.UnitTrainingService;
    public IUnitUpgradeService UnitUpgradeService => Simulation.UnitUpgradeService;
    public IWeaponEquipService WeaponEquipService => Simulation.WeaponEquipService;
    public IWeaponStatsService WeaponStatsService => Simulation.WeaponStatsService;

    /// <summary>Gives the empty board its size. The balance data must be loaded.</summary>
    public void LayOutBoard()
    {
        // Reading Simulation builds it if nothing has yet, so the wrappers are already in place
        // when their trees arrive. No entries are moved over from a former grid, which is why the
        // board should be empty.
        entityBounds.QuadTree = Simulation.GameBoardConfig.CreateBoundsGrid();
        buildingGrid.QuadTree = Simulation.GameBoardConfig.CreateBuildingGrid();
    }

    // Systems ask for the balance data through this, since a reload replaces the data while the systems live on.
    sealed class SingletonBalanceValuesProvider : IDependencyProvider<IBalanceValuesProvider>
    {
        /// <summary>
        /// Looks the provider up on each call. A caller that stored the result could go on using
        /// the old data after a reload.
        /// </summary>
        public IBalanceValuesProvider Get() => Singletons.BalanceValuesProvider;
    }
}
