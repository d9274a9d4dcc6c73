using BenchmarkDotNet.Attributes;
using Wrenfield.Dunmarrow.DMShared;
using Wrenfield.Dunmarrow.Headless;

namespace Wrenfield.Dunmarrow.Benchmarks.Simulation;

/// <summary>One whole tick of the fixed village, by the number of enemies that besiege it.</summary>
[Config(typeof(ShortRun))]
public class CrowdBenchmarks
{
    readonly Siege hundred = new(100);
    readonly Siege threeHundred = new(300);
    readonly Siege thousand = new(1000);

    [Benchmark(Baseline = true)]
    public void Tick100() => hundred.Tick();

    [Benchmark]
    public void Tick300() => threeHundred.Tick();

    /// <summary>A tick with 1,000 enemies should take at most 13 times as long as one with 100.</summary>
    [Benchmark]
    public void Tick1000() => thousand.Tick();
}

/// <summary>Compares other ticks with that of an ordinary night. In real time a tick has 33,333 µs.</summary>
[Config(typeof(ShortRun))]
public class NightBenchmarks
{
    readonly Siege night = new(40);
    readonly FixedVillage day = new(seed: 0);

    [Benchmark(Baseline = true)]
    public void TickWith40Enemies() => night.Tick();

    [Benchmark]
    public void QuietDayTick() => day.World.Tick();

    /// <summary>
    /// Rebuilds the fields, as when a wall dies. That should take at most 20 times as long as an ordinary tick.
    /// </summary>
    [Benchmark]
    public void TickAfterTheCostsChanged()
    {
        night.World.Core.ReplaceCostField(night.World.Core.CostField.Value);
        night.Tick();
    }
}

/// <summary>A fight that has settled and never ends: everybody shoots and strikes, and nothing dies.</summary>
sealed class Siege
{
    const int TicksToSettle = 900;

    public Siege(int enemies)
    {
        var village = new FixedVillage(seed: 0);
        World = village.World;
        village.Night.Dusk(village.Night.Announce(day: 4));
        village.AddEnemies(enemies);
        foreach (var body in World.Core.GetGroup(CoreMatcher.AllOf(CoreMatcher.Health, CoreMatcher.MaxHealth)))
        {
            body.ReplaceMaxHealth(1e12f);
            body.ReplaceHealth(1e12f);
        }
        World.Tick(TicksToSettle);
    }

    public SteppedSimulation World { get; }

    public void Tick() => World.Tick();
}
