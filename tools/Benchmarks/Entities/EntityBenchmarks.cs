/*
 * Compares the Core context with a plain world in five categories: creating and destroying,
 * replacing with and without watchers, walking, and looking up by target. The constructor fills
 * both sides with the same values, and the benchmarks then work on these shared entities. Methods
 * that create entities destroy them again, and those that cause change records clear them, so that
 * repeated calls find the same load. In each category the plain version is the baseline.
 */
using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Configs;
using Tessel;
using Wrenfield.Dunmarrow.DMShared;

namespace Wrenfield.Dunmarrow.Benchmarks.Entities;

/// <summary>The Core context against <see cref="PlainWorld"/>, each with 1,000 entities. Times are for one entity.</summary>
[GroupBenchmarksBy(BenchmarkLogicalGroupRule.ByCategory), CategoriesColumn]
[Config(typeof(ShortRun))]
public class EntityBenchmarks
{
    /// <summary>
    /// Also passed as OperationsPerInvoke, which divides the measured time of a call by it. Each
    /// benchmark must therefore handle exactly this many entities.
    /// </summary>
    const int Count = 1000;

    readonly CoreContext core = new();
    readonly CoreEntity[] entities = new CoreEntity[Count];
    /// <summary>
    /// Apart from the lasting entities, so that creating and destroying doesn't touch what the
    /// other benchmarks use.
    /// </summary>
    readonly CoreEntity[] newborn = new CoreEntity[Count];
    readonly IGroup<CoreEntity> living;
    readonly ICollector<CoreEntity> healthChanges;

    readonly PlainWorld plain = new();
    readonly int[] plainIds = new int[Count];
    readonly int[] plainNewborn = new int[Count];
    /// <summary>
    /// The plain world's index by target, kept by hand here as the counterpart of
    /// GetEntitiesWithTarget.
    /// </summary>
    readonly Dictionary<CoreEntityId, List<int>> plainByTarget = [];

    public EntityBenchmarks()
    {
        living = core.GetGroup(CoreMatcher.Health);
        // Both triggers involve Health, one alone and one together with MaxHealth. A change of
        // health thus concerns two groups.
        healthChanges = core.CreateCollector(
            CoreMatcher.Health.Added(),
            CoreMatcher.AllOf(CoreMatcher.Health, CoreMatcher.MaxHealth).Added()
        );
        // The list for health exists before the first value is set. PlainReplaceWatched needs this
        // entry for clearing.
        plain.Changed[typeof(HealthComponent)] = [];
        for (var i = 0; i < Count; i++)
        {
            var entity = entities[i] = core.CreateEntity();
            entity.AddHealth(i);
            entity.AddMaxHealth(i);
            entity.AddHeight(i);
            // Four entities share a target: 0 to 3 have target 0, 4 to 7 have target 1, and so on
            // up to target 249.
            entity.AddTarget(new(i / 4));

            var id = plainIds[i] = plain.Create();
            plain.Set(id, new HealthComponent { Value = i });
            plain.Set(id, new MaxHealthComponent { Value = i });
            plain.Set(id, new HeightComponent { Value = i });
            plainByTarget.TryAdd(new(i / 4), []);
            plainByTarget[new(i / 4)].Add(id);
        }
    }

    [Benchmark(Baseline = true, OperationsPerInvoke = Count), BenchmarkCategory("Create, destroy")]
    public void PlainCreateAndDestroy()
    {
        // The loop variable is a reference into the array, so the assignment stores the new id
        // there for the second loop.
        foreach (ref var id in plainNewborn.AsSpan())
        {
            id = plain.Create();
            plain.Set(id, new MaxHealthComponent { Value = 1 });
            plain.Set(id, new HeightComponent { Value = 1 });
        }
        // A second loop, so that all 1,000 are alive at once before the first is destroyed.
        foreach (var id in plainNewborn)
            plain.Destroy(id);
    }

    [Benchmark(OperationsPerInvoke = Count), BenchmarkCategory("Create, destroy")]
    public void CreateAndDestroy()
    {
        foreach (ref var entity in newborn.AsSpan())
        {
            entity = core.CreateEntity();
            // MaxHealth and Height without Health match neither watched group, so this measures
            // creation without watchers.
            entity.AddMaxHealth(1);
            entity.AddHeight(1);
        }
        foreach (var entity in newborn)
            entity.Destroy();
    }

    [Benchmark(Baseline = true, OperationsPerInvoke = Count), BenchmarkCategory("Replace, unwatched")]
    public void PlainReplaceUnwatched()
    {
        // Height has no list in Changed and, on the other side, no group made here.
        foreach (var id in plainIds)
            plain.Set(id, new HeightComponent { Value = 2 });
    }

    [Benchmark(OperationsPerInvoke = Count), BenchmarkCategory("Replace, unwatched")]
    public void ReplaceUnwatched()
    {
        foreach (var entity in entities)
            entity.ReplaceHeight(2);
    }

    [Benchmark(Baseline = true, OperationsPerInvoke = Count), BenchmarkCategory("Replace, watched")]
    public void PlainReplaceWatched()
    {
        foreach (var id in plainIds)
            plain.Set(id, new HealthComponent { Value = 2 });
        // Part of the measured time, like the clearing of the collector in the counterpart.
        // Otherwise changes would pile up from call to call.
        plain.Changed[typeof(HealthComponent)].Clear();
    }

    [Benchmark(OperationsPerInvoke = Count), BenchmarkCategory("Replace, watched")]
    public void ReplaceWatchedByTwoGroups()
    {
        foreach (var entity in entities)
            entity.ReplaceHealth(2);
        healthChanges.ClearCollectedEntities();
    }

    [Benchmark(Baseline = true, OperationsPerInvoke = Count), BenchmarkCategory("Walk")]
    public float PlainWalk()
    {
        var sum = 0f;
        // The sum is returned so that the compiler can't drop the loop as useless.
        foreach (var id in plain.Holders<HealthComponent>())
            sum += plain.Get<HealthComponent>(id).Value;
        return sum;
    }

    [Benchmark(OperationsPerInvoke = Count), BenchmarkCategory("Walk")]
    public float Walk()
    {
        var sum = 0f;
        // The group was made in the constructor, so only the walk is timed, not the search for
        // members.
        foreach (var entity in living)
            sum += entity.Health.Value;
        return sum;
    }

    [Benchmark(Baseline = true, OperationsPerInvoke = Count), BenchmarkCategory("Look up")]
    public int PlainLookUp()
    {
        var found = 0;
        // Asks for targets 0 to 999, of which only 0 to 249 exist. That makes 250 hits with four
        // entities each and 750 misses, so the result is 1,000.
        for (var i = 0; i < Count; i++)
            found += plainByTarget.TryGetValue(new(i), out var ids) ? ids.Count : 0;
        return found;
    }

    [Benchmark(OperationsPerInvoke = Count), BenchmarkCategory("Look up")]
    public int LookUp()
    {
        var found = 0;
        // Has the same hits and misses as the plain version, so both return the same number.
        for (var i = 0; i < Count; i++)
            found += core.GetEntitiesWithTarget(new(i)).Count;
        return found;
    }
}
