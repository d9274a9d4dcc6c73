/*
 * Wires the stat services into the record that hands out the simulation's services. Stat services
 * without dependencies are made together with the record; those that need a context, the log or
 * other services are made at the first read and then kept in the property's backing field. An
 * object initializer can replace every service here except VillageRating. It runs before the
 * caller gets the finished record, so a replacement also reaches the lazily built services that
 * take it as an argument.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public sealed partial record SimulationServices
{
    public IStatFormulaService StatFormulaService { get; init; } = new StatFormulaService();
    /// <summary>
    /// The first read collects these sixteen stat services and passes on the same instances that
    /// the record exposes, so a replaced stat service is also the one that survivor effects use. A
    /// new stat needs its own property and a place in this list that matches the constructor.
    /// TotalCooldownStatService, WalkSpeedStatService and the two power rating stat services are
    /// not passed on.
    /// </summary>
    public ISurvivorStatEffectsServicesProvider SurvivorStatEffectsServicesProvider
    {
        get =>
            field ??= new SurvivorStatEffectsServicesProvider(
                SurvivorAccuracyStatService,
                AccuracyStatService,
                CritChanceStatService,
                CritDamageBonusStatService,
                DamageBonusStatService,
                BuildResourceEfficiencyStatService,
                BuildSpeedStatService,
                MoveSpeedStatService,
                SurvivorDamageBonusStatService,
                SurvivorCritDamageBonusStatService,
                SurvivorCritChanceStatService,
                SurvivorWalkSpeedStatService,
                AdrenalinePassiveGainStatService,
                AdrenalineRecoveryRateStatService,
                MissionSuccessBonusStatService,
                AdrenalineActiveGainStatService
            );
        init;
    }
    public IStatCalculationService StatCalculationService
    {
        get => field ??= new StatCalculationService();
        init;
    }
    public IPowerRatingService PowerRatingService
    {
        get => field ??= new PowerRatingService();
        init;
    }
    /// <summary>
    /// Built on demand because a property initializer cannot read CoreContext, an instance member.
    /// RuinService, Production and BuildingSites all receive this one instance.
    /// </summary>
    public IBonusesService BonusesService
    {
        get => field ??= new BonusesService(CoreContext);
        init;
    }
    /// <summary>
    /// From here down to MetaPowerRatingStatService the defaults take no arguments, so they can be
    /// created in initializers. If one of them gains a dependency on another member of the record,
    /// it has to move to the lazy getter form used above.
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
    /// This and the next seven modifier services take Log, which an initializer cannot read, so
    /// each waits for its first read.
    /// </summary>
    public IStatModifierOfEffectStatModifierEffectService StatModifierOfEffectStatModifierEffectService
    {
        get => field ??= new StatModifierOfEffectStatModifierEffectService(Log);
        init;
    }
    /// <summary>
    /// This service and the three after it each belong to one base stat: AccuracyValue,
    /// CritChanceValue, CritDamageBonusValue and DamageBonusValue each combine one of them with the
    /// matching plain stat service.
    /// </summary>
    public ISurvivorAccuracyEffectStatModifierEffectService SurvivorAccuracyEffectStatModifierEffectService
    {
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
    /// Has no init accessor, so it cannot be swapped as a whole; its behaviour changes only through
    /// the contexts and the two rating services passed in. Later reads return the same object.
    /// </summary>
    public VillageRating VillageRating =>
        field ??= new(CoreContext, MetaContext, StatContext, PowerRatingService, CorePowerRatingStatService);
}
