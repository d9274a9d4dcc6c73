/*
 * Tests how modifiers change a stat, taking the accuracy of one bare weapon entity as the example.
 * Modifiers are entities in the stats context; ticks combine them with the base value and write
 * the result back to the weapon, so the tests change modifiers, call Settled and compare. Stats
 * and modifiers must also disappear together with their target.
 */
using static Wrenfield.Dunmarrow.DMShared.StatModifierType;

namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class StatFrameworkTests
{
    readonly TestWorld world = new();
    readonly IAccuracyStatService accuracy;
    readonly CoreEntity weapon;

    public StatFrameworkTests()
    {
        accuracy = world.Services.AccuracyStatService;
        weapon = world.Core.CreateEntity();
        // The base of 10 from which the expected values below are reckoned.
        weapon.AddAccuracy(10);
    }

    /// <summary>
    /// The long case runs (10 + 5) × 2 = 30, then × 1.5 × 2 = 90, then + 3 = 93. The two
    /// ResultMultiply values together leave that unchanged, which neither their product, 0.75, nor
    /// their sum would. In the last case Set overrides Add, the later Set wins, and 0 is a valid
    /// value to set.
    /// </summary>
    [Theory]
    [InlineData("", 10)]
    [InlineData(
        "BaseAdd 5, BaseMultiply 2, StackMultiply 1.5, StackMultiply 2, Add 3, ResultMultiply 0.5, ResultMultiply 1.5",
        93
    )]
    [InlineData("BaseMultiply 1.5, BaseMultiply 0.5", 20)] // summed, not multiplied
    [InlineData("Add 5, Set 4, Set 0", 0)]
    public void ModifiersCombineByTheirType(string modifiers, float expected)
    {
        // The numbers are parsed with the invariant culture, so "1.5" reads alike on every
        // machine.
        accuracy.CreateStat(world.Stats, weapon);
        foreach (
            var words in modifiers.Split(", ", StringSplitOptions.RemoveEmptyEntries).Select(text => text.Split(' '))
        )
            Modify(
                Enum.Parse<StatModifierType>(words[0]),
                float.Parse(words[1], System.Globalization.CultureInfo.InvariantCulture)
            );

        Assert.Equal(expected, Settled());
    }

    [Fact]
    public void TheNewestSetWinsUntilItEnds()
    {
        var (older, newer) = (Modify(Set, 4), Modify(Set, 7));
        Assert.Equal(7, Settled());

        // Replacing a modifier makes it the newest even though its value stays 4, so it now beats
        // the 7.
        accuracy.ReplaceStatModifier(older, Set, 4);
        Assert.Equal(4, Settled());

        older.IsDestroy = newer.IsDestroy = true;
        Assert.Equal(10, Settled());
    }

    [Fact]
    public void ADoomedMultiplierNoLongerCounts()
    {
        var modifier = Modify(BaseMultiply, 2);
        modifier.IsDestroy = true;

        // Asks the formula before any tick has removed the modifier; if the mark were ignored, the
        // result would be 20.
        Assert.Equal(10, world.Services.StatFormulaService.Calculate(world.Stats, 10, modifier.StatModifier.target));
    }

    [Fact]
    public void AnEffectKeepsOneModifierForAsLongAsItsHolderLives()
    {
        var effects = world.Services.RunSpeedDependencyStatModifierEffectService;
        var holder = effects.ReplaceModifier(accuracy, world.Core, world.Stats, weapon, Add, 1, weapon.id);

        // The second call with the same source must update the first modifier: 10 + 2 is 12, while
        // a second modifier beside it would give 13.
        Assert.Same(holder, effects.ReplaceModifier(accuracy, world.Core, world.Stats, weapon, Add, 2, weapon.id));
        Assert.Equal(12, Settled());

        holder.IsDestroy = true;
        Assert.Equal(10, Settled());
    }

    [Fact]
    public void StatsDieWithTheirTargetInEitherContext()
    {
        var record = world.Meta.CreateEntity();
        var rating = world.Services.MetaPowerRatingStatService.CreateStat(world.Stats, record, 1).id;
        // Ids are kept instead of entities, because the check after the tick asks the context
        // whether they still exist. One target lives in the meta context, the other in the core
        // context.
        var modifier = Modify(Add, 1).id;

        weapon.IsDestroy = record.IsDestroy = true;
        world.Simulation.Tick();

        Assert.False(world.Stats.HasEntityWithId(rating) || world.Stats.HasEntityWithId(modifier));
    }

    StatEntity Modify(StatModifierType type, float value) =>
        accuracy.CreateStatModifier(world.Stats, weapon, type, value);

    // The first tick computes the stat, and the second writes it back.
    float Settled()
    {
        world.Simulation.Tick();
        world.Simulation.Tick();
        return weapon.Accuracy.Value;
    }
}
