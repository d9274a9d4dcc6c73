/*
 * Sets the cost of walking a tree of features against that of calling the same systems straight
 * from an array. The constructor puts each system into both, so the two benchmarks differ in the
 * walk and the added cleanup.
 */
using BenchmarkDotNet.Attributes;
using Tessel;
using Wrenfield.Dunmarrow.DMShared;

namespace Wrenfield.Dunmarrow.Benchmarks.Entities;

/// <summary>One tick of 1,000 reactive systems in 250 features when nothing has changed.</summary>
[Config(typeof(ShortRun))]
public class IdleSystemBenchmarks
{
    readonly Feature root = new();
    readonly IExecuteSystem[] flat;

    public IdleSystemBenchmarks()
    {
        var core = new CoreContext();
        // The remainder keeps the index below the number of components: if there were 40, system
        // 45 would watch component 5.
        flat = [.. Enumerable.Range(0, 1000).Select(i => new IdleSystem(core, i % core.totalComponents))];
        foreach (var four in flat.Chunk(4))
            root.Add(new Feature(four));
    }

    [Benchmark(Baseline = true)]
    public void CallEachFromAnArray()
    {
        foreach (var system in flat)
            system.Execute();
    }

    [Benchmark]
    public void Tick()
    {
        root.Execute();
        root.Cleanup();
    }

    sealed class IdleSystem(CoreContext core, int index) : ContextReactiveSystem<CoreEntity, CoreContext>(core)
    {
        protected override IMatcher<CoreEntity> Matcher => CoreMatcher.AllOf(index);

        protected override void ExecuteOnce() { }
    }
}
