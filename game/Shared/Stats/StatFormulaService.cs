/*
 * Computes a stat's value from a base number and the modifier entities that target the stat.
 * Calculate returns the bare number, while Analyze also returns each term with the modifiers
 * behind it. Analyze first asks LastSet for a modifier that fixes the value, and gathers the five
 * terms only when there is none. Four of them go through Sum and one is a product. Nothing is kept
 * between calls, so the modifiers in the StatContext are walked anew each time.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>One term of the formula, with the modifiers of its type.</summary>
public readonly record struct StatComponentResult(EntitySet<StatEntity>? entities, float result)
{
    /// <summary>
    /// The set is null in a default term, as when a modifier fixes the value, so an empty set is
    /// printed instead. Modifiers flagged for destruction are still listed here, although they
    /// don't count in the number.
    /// </summary>
    public override string ToString() =>
        FormattableString.Invariant($"{result:0.00} ({string.Join(", ", entities ?? EntitySet<StatEntity>.Empty)})");
}

/// <summary>How a stat came to its value. The terms are empty where a modifier sets it.</summary>
public readonly record struct StatResult(
    StatComponentResult baseAdd,
    StatComponentResult baseMultiply,
    StatComponentResult stackMultiply,
    StatComponentResult add,
    StatComponentResult resultMultiply,
    float baseValue,
    float result
);

public interface IStatFormulaService
{
    float Calculate(StatContext statContext, float baseValue, StatEntityId statEntityId);
}

/// <summary>((base + BaseAdd) × BaseMultiply × StackMultiply + Add) × ResultMultiply, unless a modifier sets the value.</summary>
public sealed class StatFormulaService : IStatFormulaService
{
    public float Calculate(StatContext statContext, float baseValue, StatEntityId statEntityId) =>
        Analyze(statContext, baseValue, statEntityId).result;

    public static StatResult Analyze(StatContext statContext, float baseValue, StatEntityId statEntityId)
    {
        // The terms keep their defaults here, so even the multiplying ones read 0 and must not be
        // multiplied out again.
        if (LastSet(statContext, statEntityId, out var set))
            return new StatResult { baseValue = set, result = set };

        var baseAdd = SumBaseAdd(statContext, statEntityId);
        var baseMultiply = SumBaseMultiply(statContext, statEntityId);
        var stackMultiply = ProductStackMultiply(statContext, statEntityId);
        var add = SumAdd(statContext, statEntityId);
        var resultMultiply = SumResultMultiplyAverage(statContext, statEntityId);
        // With base 10, BaseAdd 2, BaseMultiply 1.5, StackMultiply 2, Add 4 and ResultMultiply 0.5
        // this gives (12 × 1.5 × 2 + 4) × 0.5 = 20.
        var result =
            ((baseAdd.result + baseValue) * baseMultiply.result * stackMultiply.result + add.result)
            * resultMultiply.result;
        return new StatResult(baseAdd, baseMultiply, stackMultiply, add, resultMultiply, result, result);
    }

    /// <summary>The value of the newest modifier that sets the stat, if there is one.</summary>
    public static bool LastSet(StatContext statContext, StatEntityId statEntityId, out float value)
    {
        StatEntity? newest = null;
        foreach (var modifier in statContext.GetEntitiesWithStatModifier(statEntityId, StatModifierType.Set))
        {
            if (!modifier.IsDestroy && (newest is null || Priority(modifier) > Priority(newest)))
                newest = modifier;
        }
        // The value is 0 both without a modifier and with one that sets 0, so callers must go by
        // the returned flag.
        value = newest?.StatModifier.value ?? 0;
        return newest is not null;

        // The place of a modifier in the order of setting. One without an index is being added or replaced just now,
        // and is the newest.
        static int Priority(StatEntity modifier) =>
            modifier.HasPriorityIndex ? modifier.PriorityIndex.value : int.MaxValue;
    }

    public static StatComponentResult SumBaseAdd(StatContext statContext, StatEntityId statEntityId) =>
        Sum(statContext, statEntityId, StatModifierType.BaseAdd, out _);

    public static StatComponentResult SumBaseMultiply(StatContext statContext, StatEntityId statEntityId)
    {
        var sum = Sum(statContext, statEntityId, StatModifierType.BaseMultiply, out var count);
        // An empty sum of 0 would wipe out the base, so no modifiers means 1. Otherwise the values
        // are added as they are: 1.5 and 2 give 3.5.
        return count == 0 ? sum with { result = 1 } : sum;
    }

    public static StatComponentResult ProductStackMultiply(StatContext statContext, StatEntityId statEntityId)
    {
        var modifiers = statContext.GetEntitiesWithStatModifier(statEntityId, StatModifierType.StackMultiply);
        // Starting at 1 leaves the value alone when there are no modifiers. Values of 1.5 and 2
        // give 3.
        var product = 1f;
        foreach (var modifier in modifiers)
        {
            if (!modifier.IsDestroy)
                product *= modifier.StatModifier.value;
        }
        return new StatComponentResult(modifiers, product);
    }

    public static StatComponentResult SumAdd(StatContext statContext, StatEntityId statEntityId) =>
        Sum(statContext, statEntityId, StatModifierType.Add, out _);

    public static StatComponentResult SumResultMultiplyAverage(StatContext statContext, StatEntityId statEntityId)
    {
        var sum = Sum(statContext, statEntityId, StatModifierType.ResultMultiply, out var count);
        // Values of 0.5 and 1 give 0.75. Without modifiers the factor is 1, which also avoids
        // dividing by zero.
        return sum with { result = count == 0 ? 1 : sum.result / count };
    }

    static StatComponentResult Sum(StatContext stats, StatEntityId stat, StatModifierType type, out int count)
    {
        var modifiers = stats.GetEntitiesWithStatModifier(stat, type);
        var sum = 0f;
        count = 0;
        foreach (var modifier in modifiers)
        {
            // A modifier flagged for destruction is still in the set. It is left out of the count
            // as well, or it would lower the average.
            if (modifier.IsDestroy)
                continue;

            sum += modifier.StatModifier.value;
            count++;
        }
        return new StatComponentResult(modifiers, sum);
    }
}
