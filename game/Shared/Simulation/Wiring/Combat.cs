/*
 * Supplies the services for weapons, damage and effects. Those whose constructors take no
 * arguments are made together with the record, while those that need contexts or other services
 * wait for the first read.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public sealed partial record SimulationServices
{
    public IWeaponFactory WeaponFactory
    {
        get => field ??= new WeaponFactory(TotalCooldownStatService, MetaPowerRatingStatService);
        init;
    }
    /// <summary>
    /// An initializer runs even when the caller sets its own instance, which then replaces this
    /// one.
    /// </summary>
    public IProjectileFactory ProjectileFactory { get; init; } = new ProjectileFactory();
    public IAimCalculationService AimCalculationService { get; init; } = new AimCalculationService();
    public IAttackRangeService AttackRangeService { get; init; } = new AttackRangeService();
    public ICalculateDamageService CalculateDamageService { get; init; } = new CalculateDamageService();
    public IEffectFactory EffectFactory { get; init; } = new EffectFactory();
    public IEffectTriggerFactory EffectTriggerFactory { get; init; } = new EffectTriggerFactory();
    public IStatusEffectVisualisationService StatusEffectVisualisationService { get; init; } =
        new StatusEffectVisualizationService();
    /// <summary>
    /// Has no init accessor, so callers can't set it directly; they can only influence it through
    /// the contexts and services passed in.
    /// </summary>
    public SurvivorBoosts SurvivorBoosts =>
        field ??= new(
            CoreContext,
            MetaContext,
            StatContext,
            SurvivorStatEffectFactory,
            SurvivorStatEffectsServicesProvider
        );
}
