/*
 * Lets callers treat six separate components as one table keyed by damage type. WeaknessTo reads
 * an entry, SetWeaknessTo writes it and RemoveWeaknessTo deletes it, so their three mappings have
 * to stay in step. No priorities are compared here: a caller that wants the stronger weakness to
 * win must read the present one before it writes.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The factor by which a target feels one type of damage, and the effect that set it.</summary>
readonly record struct Weakness(float Factor, PriorityType Priority, CoreEntityId SourceId);

/// <summary>Reads and writes a target's six weakness components by their type of damage.</summary>
static class Weaknesses
{
    /// <summary>
    /// One shared array for loops over the damage types; writing to it would change it for all
    /// callers.
    /// </summary>
    public static readonly DamageType[] Types = Enum.GetValues<DamageType>();

    /// <summary>
    /// Null means the target has no weakness component for the type, which is not the same as a
    /// weakness with a factor of 1. In each guard the Has test comes first, so that the component
    /// is read only when present; "is var m" always matches and merely names it. A failed guard
    /// falls through to the last arm.
    /// </summary>
    public static Weakness? WeaknessTo(this CoreEntity target, DamageType type) =>
        type switch
        {
            DamageType.Default
                when target.HasDamageWeaknessEffectNormalModifier
                    && target.DamageWeaknessEffectNormalModifier is var m => new(m.Value, m.Priority, m.WeaknessId),
            DamageType.Fire
                when target.HasDamageWeaknessEffectFireModifier && target.DamageWeaknessEffectFireModifier is var m =>
                new(m.Value, m.Priority, m.WeaknessId),
            DamageType.Electro
                when target.HasDamageWeaknessEffectElectroModifier
                    && target.DamageWeaknessEffectElectroModifier is var m => new(m.Value, m.Priority, m.WeaknessId),
            DamageType.Explosive
                when target.HasDamageWeaknessEffectExplosiveModifier
                    && target.DamageWeaknessEffectExplosiveModifier is var m => new(m.Value, m.Priority, m.WeaknessId),
            DamageType.Acid
                when target.HasDamageWeaknessEffectAcidModifier && target.DamageWeaknessEffectAcidModifier is var m =>
                new(m.Value, m.Priority, m.WeaknessId),
            DamageType.Hail
                when target.HasDamageWeaknessEffectHailModifier && target.DamageWeaknessEffectHailModifier is var m =>
                new(m.Value, m.Priority, m.WeaknessId),
            _ => null,
        };

    /// <summary>
    /// An existing weakness is overwritten whatever its priority. A type outside the six is ignored
    /// without an error, whereas RemoveWeaknessTo throws for it.
    /// </summary>
    public static void SetWeaknessTo(this CoreEntity target, DamageType type, Weakness weakness)
    {
        var (factor, priority, sourceId) = weakness;
        switch (type)
        {
            // Default damage is kept in the component named Normal.
            case DamageType.Default:
                target.ReplaceDamageWeaknessEffectNormalModifier(factor, priority, sourceId);
                break;
            case DamageType.Fire:
                target.ReplaceDamageWeaknessEffectFireModifier(factor, priority, sourceId);
                break;
            case DamageType.Electro:
                target.ReplaceDamageWeaknessEffectElectroModifier(factor, priority, sourceId);
                break;
            case DamageType.Explosive:
                target.ReplaceDamageWeaknessEffectExplosiveModifier(factor, priority, sourceId);
                break;
            case DamageType.Acid:
                target.ReplaceDamageWeaknessEffectAcidModifier(factor, priority, sourceId);
                break;
            case DamageType.Hail:
                target.ReplaceDamageWeaknessEffectHailModifier(factor, priority, sourceId);
                break;
        }
    }

    /// <summary>
    /// Removes by component index, so one call serves all six types.
    /// </summary>
    public static void RemoveWeaknessTo(this CoreEntity target, DamageType type) =>
        target.RemoveComponent(
            type switch
            {
                DamageType.Default => CoreComponentsLookup.DamageWeaknessEffectNormalModifier,
                DamageType.Fire => CoreComponentsLookup.DamageWeaknessEffectFireModifier,
                DamageType.Electro => CoreComponentsLookup.DamageWeaknessEffectElectroModifier,
                DamageType.Explosive => CoreComponentsLookup.DamageWeaknessEffectExplosiveModifier,
                DamageType.Acid => CoreComponentsLookup.DamageWeaknessEffectAcidModifier,
                DamageType.Hail => CoreComponentsLookup.DamageWeaknessEffectHailModifier,
                _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
            }
        );
}
