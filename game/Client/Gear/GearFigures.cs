using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What a piece of gear does, in figures. All pieces have the same ones, and most of them are 0.</summary>
static class GearFigures
{
    const float Second = DunmarrowSimulation.TicksPerSecond;

    public static IEnumerable<(string NameKey, float Value)> Of(ConsumableBalanceValues gear)
    {
        var effect = Meta.Balance.TryGetEffect(gear.effectId) ?? new();
        yield return ("Label_Weapon_Damage", Math.Max(0, effect.initialDamage));
        yield return ("Label_Gear_Repairs", Math.Max(0, -effect.initialDamage));
        yield return (
            "Label_Gear_DamagePerSecond",
            effect.tickInterval > 0 ? effect.tickDamage * Second / effect.tickInterval : 0
        );
        yield return (
            "Label_Gear_LureSeconds",
            effect.baitTargetType == BaitTargetType.None ? 0 : effect.duration / Second
        );
        yield return ("Label_Gear_SlowSeconds", effect.slowDownDurationSeconds / Second);
    }
}
