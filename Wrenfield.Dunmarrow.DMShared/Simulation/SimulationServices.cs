/*
 * Collects the contexts and services that the systems of one simulation receive through their
 * constructors. Contexts is created with the record, and the six context properties read from it.
 * Services come in three kinds: those with no initialiser, which stay null until the caller sets
 * them; stat services built at once, since they need nothing; and stat modifier effect services
 * built on first read, since they need Log. Everything settable is init-only, so a simulation is
 * configured in an object initialiser or a with expression before its systems are built.
 */
namespace Wrenfield.Dunmarrow.DMShared;

#pragma warning disable CS8618 // A small run fills in only what its systems ask for.

/// <summary>What one simulation's systems can ask for by type and name in their constructors.</summary>
public sealed partial record SimulationServices
{
    /// <summary>
    /// Each new record gets its own Contexts, so two simulations share no entities unless the
    /// caller passes in the same instance. A with expression copies the reference, so the copy
    /// works on the same contexts as its source.
    /// </summary>
    public Contexts Contexts { get; init; } = new();
    /// <summary>
    /// Computed on each read instead of stored, so replacing Contexts in an initialiser moves this
    /// and the five properties below together and they can't point at different sets.
    /// </summary>
    public CoreContext CoreContext => Contexts.core;
    public MetaContext MetaContext => Contexts.meta;
    public CommandContext CommandContext => Contexts.command;
    public StatContext StatContext => Contexts.stat;
    public StatisticsContext StatisticsContext => Contexts.statistics;
    public UpdateContext UpdateContext => Contexts.update;

    /// <summary>
    /// From here to BonusesFactory there are no initialisers. With CS8618 switched off the compiler
    /// doesn't report a forgotten service; it shows up as null in the system that asked for it.
    /// </summary>
    public GameBoardConfig GameBoardConfig { get; init; }

    public IUtcTimeService UtcTimeService { get; init; }
    /// <summary>
    /// Handed to the stat modifier effect services further down when they are first read, and they
    /// are then kept. Set it together with the other values, before anything reads those services.
    /// </summary>
    public ILog Log { get; init; }
    public IAssert Assert { get; init; }
    /// <summary>
    /// Holds a provider of the provider: call Get() first to reach the balance values, as in
    /// BalanceValuesProvider.Get().GetGrid().
    /// </summary>
    public IDependencyProvider<IBalanceValuesProvider> BalanceValuesProvider { get; init; }

    public IRandomNumberService RandomNumberService { get; init; }

    public IPhysicsService PhysicsService { get; init; }
    public IGridSpaceService GridSpaceService { get; init; }
    public IGridSpaceProvider GridSpaceProvider { get; init; }
    public IGameBoardTransformService GameBoardTransformService { get; init; }
    /// <summary>
    /// This tree and EntityBoundsTree have the same type, so only the property name tells them
    /// apart. Since systems ask by type and name, renaming either one changes what a constructor
    /// receives.
    /// </summary>
    public IQuadTree<CoreEntity> BuildingGridTree { get; init; }
    public IQuadTree<CoreEntity> EntityBoundsTree { get; init; }
    /// <summary>
    /// Same element type as EntityBoundsTree behind a read-only interface, for systems that only
    /// need to query the bounds.
    /// </summary>
    public IQuadTreeReadOnly<CoreEntity> EntityBoundsTreeReadOnly { get; init; }
    public IPathfindingService PathfindingService { get; init; }
    public IIntegrationFieldGenerator IntegrationFieldGenerator { get; init; }
    public IFlowFieldGenerator FlowFieldGenerator { get; init; }
    public ICostFieldCostsService CostFieldCostsService { get; init; }
    public ISpawnNodeService SpawnNodeService { get; init; }
    public ITargetService TargetService { get; init; }
    public IPathProvider PathProvider { get; init; }

    public IGameTimeService GameTimeService { get; init; }
    public ISeasonService SeasonService { get; init; }
    public IBuildCostService BuildCostService { get; init; }
    public IBuildTimeService BuildTimeService { get; init; }
    public IBuildingIndexService BuildingIndexService { get; init; }
    public IBuildingModificationService BuildingModificationService { get; init; }
    public IBuildingFactory BuildingFactory { get; init; }
    /// <summary>
    /// Closed over CoreEntity and CoreContext, so a system must ask for exactly this pair of type
    /// arguments.
    /// </summary>
    public IBuildingPrototypeFactory<CoreEntity, CoreContext> BuildingPrototypeFactory { get; init; }
    public IHarvestService HarvestService { get; init; }
    public IRequirementService RequirementService { get; init; }

    public ISurvivorFactory SurvivorFactory { get; init; }
    public ISurvivorStatEffectFactory SurvivorStatEffectFactory { get; init; }
    public ISurvivorService SurvivorService { get; init; }
    public ISurvivorSpotService SurvivorSpotService { get; init; }
    public ISurvivorSpotMovementService SurvivorSpotMovementService { get; init; }
    public ISurvivorSpaceService SurvivorSpaceService { get; init; }
    public IAssignSurvivorService AssignSurvivorService { get; init; }
    public ISurvivorSkillService SurvivorSkillService { get; init; }
    public IExperienceService ExperienceService { get; init; }
    public IMercenaryService MercenaryService { get; init; }
    public IWeaponEquipService WeaponEquipService { get; init; }
    public IWeaponStatsService WeaponStatsService { get; init; }
    public IWeaponUpgradeService WeaponUpgradeService { get; init; }
    public IConsumableFactory ConsumableFactory { get; init; }
    public IConsumableSlotFactory ConsumableSlotFactory { get; init; }

    public IDayFactory DayFactory { get; init; }
    public INightWavesFactory NightWavesFactory { get; init; }
    public INightSystemsProvider NightSystemsProvider { get; init; }
    public INightModifierService NightModifierService { get; init; }
    public IUnitFactory UnitFactory { get; init; }
    public IUnitSpawnService UnitSpawnService { get; init; }
    public IWeatherFactory WeatherFactory { get; init; }
    public IWeatherService WeatherService { get; init; }
    public IDefeatService DefeatService { get; init; }
    public ILootDropService LootDropService { get; init; }
    /// <summary>
    /// The property is spelled Ai while its interface is spelled AI. The name is part of how a
    /// system asks, so keep the two spellings in mind when adding a constructor parameter.
    /// </summary>
    public IAutoDefendAIService AutoDefendAiService { get; init; }
    public IStatisticsService StatisticsService { get; init; }

    public IWeaponFactory WeaponFactory { get; init; }
    public IProjectileFactory ProjectileFactory { get; init; }
    public IAimCalculationService AimCalculationService { get; init; }
    public IAttackRangeService AttackRangeService { get; init; }
    public ICalculateDamageService CalculateDamageService { get; init; }
    public IEffectFactory EffectFactory { get; init; }
    public IEffectTriggerFactory EffectTriggerFactory { get; init; }
    public IStatusEffectVisualisationService StatusEffectVisualisationService { get; init; }

    public IRaidService RaidService { get; init; }
    public IUnitTrainingService UnitTrainingService { get; init; }
    public IUnitUpgradeService UnitUpgradeService { get; init; }
    public ITrainedUnitSpawnService TrainedUnitSpawnService { get; init; }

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
    public IIAPHandler IapHandler { get; init; }
    public ILeaderboardEntryFactory LeaderboardEntryFactory { get; init; }
    public ILeaderboardService LeaderboardService { get; init; }
    public ICompetitiveSeasonService CompetitiveSeasonService { get; init; }
    public IClanProjectsFactory ClanProjectsFactory { get; init; }
    public IClanProjectsService ClanProjectsService { get; init; }
    public IBonusesFactory BonusesFactory { get; init; }

    /// <summary>
    /// Initialisers like this one run before the caller's object initialiser. Setting the property
    /// therefore replaces a default that was already built, which is fine here because the
    /// constructor takes no arguments.
    /// </summary>
    public IStatFormulaService StatFormulaService { get; init; } = new StatFormulaService();
    /// <summary>
    /// This and the next three services have no default among the stat services around them, so a
    /// simulation whose systems use them has to supply them.
    /// </summary>
    public ISurvivorStatEffectsServicesProvider SurvivorStatEffectsServicesProvider { get; init; }
    public IStatCalculationService StatCalculationService { get; init; }
    public IPowerRatingService PowerRatingService { get; init; }
    public IBonusesService BonusesService { get; init; }
    /// <summary>
    /// From here to MetaPowerRatingStatService the services match the StatChangedSystem entries of
    /// StatFeatures name by name and in the same order: AdrenalineActiveGainStatService goes with
    /// AdrenalineActiveGainStatChangedSystem. Keep both lists in step when a stat is added or
    /// removed.
    /// </summary>
    public IAdrenalineActiveGainStatService AdrenalineActiveGainStatService { get; init; } =
        new AdrenalineActiveGainStatService();
    public IAdrenalinePassiveGainStatService AdrenalinePassiveGainStatService { get; init; } =
        new AdrenalinePassiveGainStatService();
    public IAdrenalineRecoveryRateStatService AdrenalineRecoveryRateStatService { get; init; } =
        new AdrenalineRecoveryRateStatService();
    public IBuildResourceEfficiencyStatService BuildResourceEfficiencyStatService { get; init; } =
        new BuildResourceEfficiencyStatService();
    public IBuildSpeedStatService BuildSpeedStatService { get; init; } = new BuildSpeedStatService();
    public ITotalCooldownStatService TotalCooldownStatService { get; init; } = new TotalCooldownStatService();
    public IMissionSuccessBonusStatService MissionSuccessBonusStatService { get; init; } =
        new MissionSuccessBonusStatService();
    public IWalkSpeedStatService WalkSpeedStatService { get; init; } = new WalkSpeedStatService();
    public ICorePowerRatingStatService CorePowerRatingStatService { get; init; } = new CorePowerRatingStatService();
    public IMoveSpeedStatService MoveSpeedStatService { get; init; } = new MoveSpeedStatService();
    public ISurvivorWalkSpeedStatService SurvivorWalkSpeedStatService { get; init; } =
        new SurvivorWalkSpeedStatService();
    /// <summary>
    /// The Survivor services for accuracy, crit chance, crit damage bonus and damage bonus are
    /// separate from the unprefixed ones below. Each has its own interface, so replacing one leaves
    /// its counterpart on the default.
    /// </summary>
    public ISurvivorAccuracyStatService SurvivorAccuracyStatService { get; init; } = new SurvivorAccuracyStatService();
    public ISurvivorCritChanceStatService SurvivorCritChanceStatService { get; init; } =
        new SurvivorCritChanceStatService();
    public ISurvivorCritDamageBonusStatService SurvivorCritDamageBonusStatService { get; init; } =
        new SurvivorCritDamageBonusStatService();
    public ISurvivorDamageBonusStatService SurvivorDamageBonusStatService { get; init; } =
        new SurvivorDamageBonusStatService();
    public IAccuracyStatService AccuracyStatService { get; init; } = new AccuracyStatService();
    public ICritChanceStatService CritChanceStatService { get; init; } = new CritChanceStatService();
    public ICritDamageBonusStatService CritDamageBonusStatService { get; init; } = new CritDamageBonusStatService();
    public IDamageBonusStatService DamageBonusStatService { get; init; } = new DamageBonusStatService();
    public IMetaPowerRatingStatService MetaPowerRatingStatService { get; init; } = new MetaPowerRatingStatService();
    /// <summary>
    /// Built on first read because a property initialiser can't use Log, an instance member. The
    /// ??= stores the result, so later reads return the same object. A value set by the caller
    /// wins, while setting null just brings the default back on the next read. The seven properties
    /// below work the same way.
    /// </summary>
    public IStatModifierOfEffectStatModifierEffectService StatModifierOfEffectStatModifierEffectService
    {
        get => field ??= new StatModifierOfEffectStatModifierEffectService(Log);
        init;
    }
    public ISurvivorAccuracyEffectStatModifierEffectService SurvivorAccuracyEffectStatModifierEffectService
    {
        // A with expression copies the backing field too. If this was read before the copy, the
        // copy keeps the service built with the old Log, even when the expression sets a new one.
        get => field ??= new SurvivorAccuracyEffectStatModifierEffectService(Log);
        init;
    }
    public ISurvivorCritChanceEffectStatModifierEffectService SurvivorCritChanceEffectStatModifierEffectService
    {
        get => field ??= new SurvivorCritChanceEffectStatModifierEffectService(Log);
        init;
    }
    public ISurvivorCritDamageBonusEffectStatModifierEffectService SurvivorCritDamageBonusEffectStatModifierEffectService
    {
        get => field ??= new SurvivorCritDamageBonusEffectStatModifierEffectService(Log);
        init;
    }
    public ISurvivorDamageBonusEffectStatModifierEffectService SurvivorDamageBonusEffectStatModifierEffectService
    {
        get => field ??= new SurvivorDamageBonusEffectStatModifierEffectService(Log);
        init;
    }
    public IChargedDependencyStatModifierEffectService ChargedDependencyStatModifierEffectService
    {
        // The record's generated ToString reads the public properties, so merely printing the
        // record builds this service and its siblings with whatever Log holds at that moment.
        get => field ??= new ChargedDependencyStatModifierEffectService(Log);
        init;
    }
    public IRunSpeedDependencyStatModifierEffectService RunSpeedDependencyStatModifierEffectService
    {
        get => field ??= new RunSpeedDependencyStatModifierEffectService(Log);
        init;
    }
    public IJumpAttackDependencyStatModifierEffectService JumpAttackDependencyStatModifierEffectService
    {
        get => field ??= new JumpAttackDependencyStatModifierEffectService(Log);
        init;
    }

    /// <summary>
    /// No default here either: a system that asks for it gets null unless the caller has set it.
    /// </summary>
    public ITemplateIdOverrider TemplateIdOverrider { get; init; }
}
