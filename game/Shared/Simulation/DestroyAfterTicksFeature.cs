/*
 * Advances the simulation's tick counter and, separately, counts down entities that carry
 * DestroyAfterTicks. The countdown only flags an entity with IsDestroy; it doesn't remove it
 * itself.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(TickUpdateSystem))]
public sealed partial class TickFeature : Feature;

/// <summary>Features before this one see the old tick, those after it the new.</summary>
public sealed class TickUpdateSystem(CoreContext core) : IInitializeSystem, IExecuteSystem
{
    /// <summary>
    /// The first unpaused Execute therefore moves the counter from 0 to 1.
    /// </summary>
    public void Initialize() => core.ReplaceTick(0);

    public void Execute()
    {
        if (core is { IsPause: false, HasTick: true })
            core.ReplaceTick(core.Tick.CurrentTick + 1);
    }
}

[Children(typeof(TickDestroyAfterTickSystem), typeof(DestroyOnTicksAreZeroSystem))]
public sealed partial class DestroyAfterTicksFeature : Feature;

public sealed class TickDestroyAfterTickSystem(CoreContext core) : TickEntitySystem(core, CoreMatcher.DestroyAfterTicks)
{
    /// <summary>
    /// Replacing the component, rather than changing its value in place, is what triggers
    /// DestroyOnTicksAreZeroSystem, listed next.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity entity) =>
        entity.ReplaceDestroyAfterTicks(entity.DestroyAfterTicks.Ticks - 1);
}

/// <summary>
/// With 2 ticks left, one countdown step gives 1 and nothing happens; the next gives 0 and sets the
/// flag. A negative count is flagged as well.
/// </summary>
public sealed class DestroyOnTicksAreZeroSystem(CoreContext core) : AddedSystem(core, CoreMatcher.DestroyAfterTicks)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        if (entity.DestroyAfterTicks.Ticks < 1)
            entity.IsDestroy = true;
    }
}
