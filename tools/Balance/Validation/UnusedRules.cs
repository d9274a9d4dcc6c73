/*
 * Reports which unit types, weapon types, building classes, effect kinds and effect triggers occur
 * in no document of the tree. For enums, Missing subtracts the used values from the declared ones.
 * Effect kinds have no enum, so a table of tests stands in for it. Join turns each result into one
 * line of the report.
 */
namespace Balance;

/// <summary>Kinds of things that the rules know but no document uses, so that no player ever meets them.</summary>
public static class UnusedRules
{
    /// <summary>
    /// A kind counts as used as soon as one effect passes its test. The patterns on modifications
    /// also fail on null, so an effect without one doesn't count.
    /// </summary>
    static readonly (string Kind, Func<EffectBalanceValues, bool> Has)[] EffectKinds =
    [
        ("damage at once", effect => effect.initialDamage != 0),
        ("repeated damage", effect => effect.tickDamage != 0),
        ("delayed damage", effect => !effect.delayedDamageEffectTemplateId.IsEmpty()),
        ("bait", effect => effect.baitPriorityType != PriorityType.None),
        ("slow-down", effect => effect.slowDownDurationSeconds > 0),
        ("stunned survivors", effect => effect.survivorStunDurationTicks > 0),
        ("survivors' stats", effect => effect.survivorStatModification is { duration: > 0 }),
        ("weakness", effect => effect.weaknessModificators is { duration: > 0 }),
        ("status sign", effect => !string.IsNullOrEmpty(effect.statusEffect?.effectType)),
    ];

    public static string List(BalanceTree tree)
    {
        // Kept as a list because each kind searches it again.
        var effects = tree.All<EffectBalanceData>().Select(effect => effect.balanceValues).ToList();
        return $"""

            unused unit types: {Missing(tree.All<UnitBalanceValues>().Select(unit => unit.unitType))}
            unused weapon types: {Missing(tree.All<WeaponBalanceValues>().Select(weapon => weapon.weaponTypeId))}
            unused building classes: {Missing(
                tree.All<BuildingBalanceData>().Select(building => building.balanceValues.meta.buildingClass)
            )}
            unused effect kinds: {Join(EffectKinds.Where(kind => !effects.Exists(kind.Has.Invoke)).Select(kind => kind.Kind))}
            unused effect triggers: {Missing(
                tree.All<EffectTriggerBalanceData>().Select(trigger => trigger.balanceValues.type)
            )}

            """;
    }

    /// <summary>
    /// Duplicates in the used values don't matter. With A, B and C declared and A, A, C used, B is
    /// left. The names keep the order of Enum.GetValues.
    /// </summary>
    static string Missing<T>(IEnumerable<T> used)
        where T : struct, Enum => Join(Enum.GetValues<T>().Except(used).Select(value => value.ToString()));

    /// <summary>
    /// An empty list gives "none", so that the line isn't left blank.
    /// </summary>
    static string Join(IEnumerable<string> names) => string.Join(", ", names.DefaultIfEmpty("none"));
}
