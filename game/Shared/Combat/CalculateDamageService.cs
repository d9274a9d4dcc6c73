/*
 * Multiplies an attack's base damage by each factor that applies to the attack, the victim or the
 * night. It only reads entities and returns the product, so it can be called for a preview as well
 * as for a real hit. A missing component leaves its factor out, which is the same as a factor of
 * 1.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface ICalculateDamageService
{
    /// <summary>Works out the damage without dealing it. The client shows the same number.</summary>
    float CalculateDamage(
        CoreContext coreContext,
        MetaContext metaContext,
        CoreEntity damageEntity,
        CoreEntity targetEntity,
        IBonusesService bonusesService
    );
}

public sealed class CalculateDamageService : ICalculateDamageService
{
    public float CalculateDamage(
        CoreContext coreContext,
        MetaContext metaContext,
        CoreEntity damageEntity,
        CoreEntity targetEntity,
        IBonusesService bonusesService
    )
    {
        // Without a Damage component there is no base value to scale, so the answer is 0.
        if (!damageEntity.HasDamage)
            return 0;

        var info = damageEntity.Damage.Value;
        // Everything below multiplies this value, so the factors don't add up: 10 with a bonus of
        // 1.5, a critical multiplier of 2 and a weakness of 0.5 gives 15.
        var damage = info.damage;
        if (damageEntity.HasDamageBonus)
            damage *= damageEntity.DamageBonus.Value;
        if (damageEntity.HasCriticalHit)
            damage *= damageEntity.CriticalHit.Multiplier;
        if (info.damageModificators is { } byUnitType)
        {
            foreach (var entry in byUnitType)
            {
                // There is no break, as a unit can bear several type flags. One that matches two
                // entries of 2 and 1.5 takes three times the damage.
                if (IsOfType(targetEntity, entry.unitType))
                    damage *= entry.dmgMultiplier;
            }
        }
        if (targetEntity.HasDamageWeaknessNormal)
            damage *= GetBuildingFactor(metaContext, targetEntity, bonusesService);
        if (targetEntity.WeaknessTo(info.damageType) is { } weakness)
            damage *= weakness.Factor;
        // The night modifier counts only against units, so damage to buildings is unchanged by it.
        if (targetEntity.IsUnit && coreContext.HasSurvivorNightModifier)
            damage *= coreContext.SurvivorNightModifier.DamageMultiplier;
        return damage;
    }

    /// <summary>
    /// For a bunker the bonus is applied to the weakness multiplier before that multiplies the
    /// damage. Other targets use their multiplier as it stands. The caller must have checked
    /// DamageWeaknessNormal.
    /// </summary>
    static float GetBuildingFactor(MetaContext meta, CoreEntity building, IBonusesService bonuses) =>
        building.HasBuildingTemplate && building.BuildingTemplate.BuildingClass == BuildingClass.Bunker
            ? bonuses.ApplyBonus(meta, building.DamageWeaknessNormal.Multiplier, AllBonusTypes.DefenseBunker)
            : building.DamageWeaknessNormal.Multiplier;

    /// <summary>
    /// A type without a case here matches nobody, so its modifier has no effect. A new unit type
    /// needs its own line.
    /// </summary>
    static bool IsOfType(CoreEntity unit, UnitType type) =>
        type switch
        {
            UnitType.Zombie => unit.IsZombie,
            UnitType.Exploder => unit.IsExploder,
            UnitType.Fanatic => unit.IsFanatic,
            UnitType.Spitter => unit.IsSpitter,
            UnitType.Brute => unit.IsBrute,
            UnitType.Charger => unit.IsCharger,
            UnitType.Camo => unit.IsCamo,
            UnitType.Dog => unit.IsDog,
            UnitType.Bandit => unit.IsBandit,
            UnitType.Crow => unit.IsCrow,
            UnitType.Diva => unit.IsDiva,
            _ => false,
        };
}
