using System.Diagnostics;

namespace Tessel;

/// <summary>Runs its children in the order in which they were added, in each of the four phases.</summary>
public class Systems : IInitializeSystem, IExecuteSystem, ICleanupSystem, ITearDownSystem, IGuarded
{
    readonly record struct Step(IExecuteSystem System, Collector? Alarm);

    readonly List<ISystem> children = [];
    readonly List<Step> steps = [];
    readonly List<ICleanupSystem> cleanups = [];
    List<Step>? flatSteps;
    SystemTimings? timings;
    bool isFlattened;

    public IReadOnlyList<ISystem> Children => children;

    /// <summary>
    /// Is told when a system fails while executing or cleaning up. Setting it reaches only what is below this container
    /// now.
    /// </summary>
    public FailureHandler? OnFailure
    {
        get;
        set
        {
            field = value;
            foreach (var child in children.OfType<IGuarded>())
                child.OnFailure = value;
        }
    }

    public virtual Systems Add(ISystem? system)
    {
        if (system is null)
            return this;
        if (isFlattened)
            throw new TesselException($"Cannot add {system} to {GetType().Name}!", "It has been flattened.");

        children.Add(system);
        if (system is FixedSystems members)
        {
            steps.AddRange(members.steps);
            cleanups.AddRange(members.cleanups);
            return this;
        }

        if (system is IExecuteSystem execute)
            steps.Add(new Step(execute, (system as ISleeper)?.Alarm));
        if (system is ICleanupSystem cleanup)
            cleanups.Add(cleanup);
        return this;
    }

    // All loops read the count anew: a system that is added during a pass runs in that pass.
    public virtual void Initialize()
    {
        for (var i = 0; i < children.Count; i++)
            (children[i] as IInitializeSystem)?.Initialize();
    }

    public virtual void Execute()
    {
        // The flat list doesn't enter features, so it couldn't measure them.
        var steps = timings is null ? flatSteps ?? this.steps : this.steps;
        for (var i = 0; i < steps.Count; i++)
        {
            var (system, alarm) = steps[i];
            if (alarm is { count: 0 })
                continue;

            try
            {
                if (timings is null)
                    system.Execute();
                else
                    ExecuteTimed(system, timings);
            }
            catch (Exception exception) when (OnFailure is not null)
            {
                OnFailure(system, exception);
            }
        }
    }

    public virtual void Cleanup()
    {
        for (var i = 0; i < cleanups.Count; i++)
        {
            try
            {
                cleanups[i].Cleanup();
            }
            catch (Exception exception) when (OnFailure is not null)
            {
                OnFailure(cleanups[i], exception);
            }
        }
    }

    public virtual void TearDown()
    {
        for (var i = 0; i < children.Count; i++)
            (children[i] as ITearDownSystem)?.TearDown();
    }

    /// <summary>
    /// From now on a pass runs through one list of all systems below, in the same order, instead of entering hundreds
    /// of features that have nothing to do. Nothing can be added to them afterwards.
    /// </summary>
    public void Flatten()
    {
        var leaves = Leaves().ToArray();
        flatSteps = [.. leaves.OfType<IExecuteSystem>().Select(leaf => new Step(leaf, (leaf as ISleeper)?.Alarm))];
        cleanups.Clear();
        cleanups.AddRange(leaves.OfType<ICleanupSystem>());
    }

    public void ActivateReactiveSystems() => ForEachReactive(system => system.Activate());

    public void DeactivateReactiveSystems() => ForEachReactive(system => system.Deactivate());

    public void ClearReactiveSystems() => ForEachReactive(system => system.Clear());

    /// <summary>Everything below this container, parents before their children, in the order in which it runs.</summary>
    public IEnumerable<ISystem> Descendants() =>
        children.SelectMany(child => child is Systems nested ? nested.Descendants().Prepend(child) : [child]);

    /// <summary>From now on every system and feature below reports how long it executes; null ends that.</summary>
    public void MeasureWith(SystemTimings? newTimings)
    {
        timings = newTimings;
        foreach (var nested in children.OfType<Systems>())
            nested.MeasureWith(newTimings);
    }

    IEnumerable<ISystem> Leaves()
    {
        isFlattened = true;
        return children.SelectMany(child =>
            child is Systems { RunsOnlyItsChildren: true } plain ? plain.Leaves() : [child]
        );
    }

    bool RunsOnlyItsChildren =>
        new Action(Execute).Method.DeclaringType == typeof(Systems)
        && new Action(Cleanup).Method.DeclaringType == typeof(Systems);

    void ForEachReactive(Action<IReactiveSystem> action)
    {
        foreach (var system in Descendants().OfType<IReactiveSystem>())
            action(system);
    }

    static void ExecuteTimed(IExecuteSystem system, SystemTimings timings)
    {
        var start = Stopwatch.GetTimestamp();
        system.Execute();
        timings.Add(system, Stopwatch.GetElapsedTime(start));
    }
}

/// <summary>Never gets further children, so its parent runs them itself and it adds nothing to a pass.</summary>
public class FixedSystems : Systems
{
    public FixedSystems(params ReadOnlySpan<ISystem> children)
    {
        foreach (var child in children)
            base.Add(child);
    }

    public sealed override Systems Add(ISystem? system) =>
        throw new TesselException($"Cannot add {system} to {this}!", "Its children are fixed.");
}

/// <summary>The systems of one subject. Most name their children with <see cref="ChildrenAttribute"/>.</summary>
public class Feature : Systems
{
    public Feature(params ReadOnlySpan<ISystem?> children)
    {
        foreach (var child in children)
            base.Add(child);
    }

    public Feature() { }
}
