/*
 * Wires the services for survivors, weapons and consumables, and the larger objects built on top
 * of them. Each getter creates its default at the first read and stores it, so later readers share
 * one instance. Reading one getter may build others in turn: Newcomers, for example, pulls in
 * SurvivorStatEffectsServicesProvider and with it the stat services. Those dependencies must not
 * form a circle, because a getter that reaches itself before its field is set would call itself
 * without end.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public sealed partial record SimulationServices
{
    public ISurvivorFactory SurvivorFactory
    {
        get => field ??= new SurvivorFactory();
        init;
    }
    public ISurvivorStatEffectFactory SurvivorStatEffectFactory
    {
        get => field ??= new SurvivorStatEffectFactory();
        init;
    }
    public ISurvivorService SurvivorService
    {
        get => field ??= new SurvivorService();
        init;
    }
    public ISurvivorSpotService SurvivorSpotService
    {
        get => field ??= new SurvivorSpotService();
        init;
    }
    /// <summary>
    /// The default makes survivors walk between spots; supply another implementation through init
    /// to move them differently.
    /// </summary>
    public ISurvivorSpotMovementService SurvivorSpotMovementService
    {
        get => field ??= new WalkingSurvivorSpotMovementService();
        init;
    }
    public ISurvivorSpaceService SurvivorSpaceService
    {
        get => field ??= new SurvivorSpaceService();
        init;
    }
    public IAssignSurvivorService AssignSurvivorService
    {
        get => field ??= new AssignSurvivorService();
        init;
    }
    public ISurvivorSkillService SurvivorSkillService
    {
        get => field ??= new SurvivorSkillService();
        init;
    }
    public IExperienceService ExperienceService
    {
        get => field ??= new ExperienceService();
        init;
    }
    public IMercenaryService MercenaryService
    {
        get => field ??= new MercenaryService();
        init;
    }
    public IWeaponEquipService WeaponEquipService
    {
        get => field ??= new WeaponEquipService();
        init;
    }
    public IWeaponStatsService WeaponStatsService
    {
        get => field ??= new WeaponStatsService();
        init;
    }
    /// <summary>
    /// Receives the record's own TotalCooldownStatService, so a replacement set there also applies
    /// to weapon upgrades.
    /// </summary>
    public IWeaponUpgradeService WeaponUpgradeService
    {
        get => field ??= new WeaponUpgradeService(StatContext, TotalCooldownStatService);
        init;
    }
    public IConsumableFactory ConsumableFactory
    {
        get => field ??= new ConsumableFactory();
        init;
    }
    public IConsumableSlotFactory ConsumableSlotFactory
    {
        get => field ??= new ConsumableSlotFactory();
        init;
    }
    /// <summary>
    /// Without an init accessor, so tests or other setups change it by replacing the services it
    /// takes. PhysicsService brings in the shared quad trees.
    /// </summary>
    public Armoury Armoury =>
        field ??= new(CoreContext, MetaContext, StatContext, WeaponEquipService, WeaponFactory, PhysicsService);
    public Newcomers Newcomers =>
        field ??= new(
            CoreContext,
            MetaContext,
            StatContext,
            SurvivorFactory,
            SurvivorService,
            SurvivorStatEffectsServicesProvider
        );
    /// <summary>
    /// This and the three values below pair a plain stat service with the survivor effect service
    /// for the same stat. Keep the pairs matched: accuracy with accuracy, critical chance with
    /// critical chance.
    /// </summary>
    public AccuracyValue AccuracyValue =>
        field ??= new(CoreContext, StatContext, AccuracyStatService, SurvivorAccuracyEffectStatModifierEffectService);
    public CritChanceValue CritChanceValue =>
        field ??= new(
            CoreContext,
            StatContext,
            CritChanceStatService,
            SurvivorCritChanceEffectStatModifierEffectService
        );
    public CritDamageBonusValue CritDamageBonusValue =>
        field ??= new(
            CoreContext,
            StatContext,
            CritDamageBonusStatService,
            SurvivorCritDamageBonusEffectStatModifierEffectService
        );
    public DamageBonusValue DamageBonusValue =>
        field ??= new(
            CoreContext,
            StatContext,
            DamageBonusStatService,
            SurvivorDamageBonusEffectStatModifierEffectService
        );
}
