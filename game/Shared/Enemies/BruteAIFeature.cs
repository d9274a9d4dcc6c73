/*
 * Makes a brute enrage once, some time after the first hit that lands on it. The hit adds Enrage,
 * which holds the due tick and the multipliers. When that tick comes, Enrage is exchanged for
 * Enraged, and three systems react to the new component by restoring health and changing weapon
 * cooldown and walk speed.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(BruteEnrageOnFirstHitSystem),
    typeof(BruteEnrageToEnragedTickSystem),
    typeof(BruteRegainsHealthOnEnragedSystem),
    typeof(BruteChangesWeaponCooldownOnEnragedSystem),
    typeof(BruteChangesWalkspeedOnEnragedSystem)
)]
public sealed partial class BruteAIFeature : Feature;

sealed class BruteEnrageOnFirstHitSystem(CoreContext core, MetaContext meta) : LandedDamageSystem(core)
{
    protected override void OnHit(CoreEntity brute, CoreEntity damage)
    {
        // Both components are checked because Enrage is gone once Enraged is there. Without the
        // second check, a later hit would start the delay again.
        if (brute is not { IsBrute: true, IsDead: false, HasEnrage: false, HasEnraged: false })
            return;

        var rage = meta.Balance.GetEnrage();
        // Stores the due tick, not a countdown: hit at tick 100 with a delay of 30, the brute
        // turns at tick 130.
        brute.AddEnrage(
            Core.Tick.CurrentTick + rage.delayTicks,
            rage.walkSpeedMultiplier,
            rage.weaponCooldownMultiplier
        );
    }
}

sealed class BruteEnrageToEnragedTickSystem(CoreContext core)
    : TickEntitySystem(core, CoreMatcher.AllOf(CoreMatcher.Brute, CoreMatcher.Enrage).NoneOf(CoreMatcher.Dead))
{
    protected override void ExecuteOnEach(CoreEntity brute)
    {
        if (Core.Tick.CurrentTick < brute.Enrage.EnrageTick)
            return;

        // Enraged takes its values from Enrage, so it must be added before Enrage is removed.
        brute.AddEnraged(brute.Enrage.WalkSpeedMultiplier, brute.Enrage.AttackCooldownMultiplier);
        brute.RemoveEnrage();
    }
}

abstract class EnragedBruteSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Brute, CoreMatcher.Enraged).NoneOf(CoreMatcher.Dead));

sealed class BruteRegainsHealthOnEnragedSystem(CoreContext core) : EnragedBruteSystem(core)
{
    protected override void ExecuteOnEach(CoreEntity brute)
    {
        if (brute is { HasHealth: true, HasMaxHealth: true })
            brute.ReplaceHealth(brute.MaxHealth.Value);
    }
}

sealed class BruteChangesWeaponCooldownOnEnragedSystem(
    CoreContext core,
    StatContext stats,
    ITotalCooldownStatService cooldowns
) : EnragedBruteSystem(core)
{
    protected override void ExecuteOnEach(CoreEntity brute)
    {
        // The cooldown belongs to the weapon, so a brute without one is passed over.
        if (Core.WeaponOf(brute) is { } weapon)
            cooldowns.CreateStatModifier(
                stats,
                weapon,
                StatModifierType.BaseMultiply,
                brute.Enraged.WeaponCooldownMultiplier
            );
    }
}

sealed class BruteChangesWalkspeedOnEnragedSystem(CoreContext core, StatContext stats, IWalkSpeedStatService walkSpeeds)
    : EnragedBruteSystem(core)
{
    protected override void ExecuteOnEach(CoreEntity brute) =>
        walkSpeeds.CreateStatModifier(stats, brute, StatModifierType.BaseMultiply, brute.Enraged.WalkSpeedMultiplier);
}
