/*
 * Adds the weapon, projectile, aiming, damage and effect services to SimulationServices. None has
 * a default, so a simulation with combat systems must set the ones those systems take, or they
 * receive null.
 */
namespace Wrenfield.Dunmarrow.DMShared;

#pragma warning disable CS8618 // A service without a class yet stays empty.

public sealed partial record SimulationServices
{
    public IWeaponFactory WeaponFactory { get; init; }
    public IProjectileFactory ProjectileFactory { get; init; }
    public IAimCalculationService AimCalculationService { get; init; }
    public IAttackRangeService AttackRangeService { get; init; }
    public ICalculateDamageService CalculateDamageService { get; init; }
    public IEffectFactory EffectFactory { get; init; }
    public IEffectTriggerFactory EffectTriggerFactory { get; init; }
    public IStatusEffectVisualisationService StatusEffectVisualisationService { get; init; }
}
