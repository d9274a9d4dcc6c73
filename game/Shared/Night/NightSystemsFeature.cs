/*
 * Runs the extra systems that a provider may supply for a night. They are stored on an entity of
 * their own when the night is added, executed on ticks, and torn down on an outcome, when the
 * night is removed or when the feature itself is torn down. Every one of these ends goes through
 * the shared Clear method.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(CreateNightSystemsSystem), typeof(ExecuteNightSystemsSystem), typeof(ClearNightSystemsSystem))]
public sealed partial class NightSystemsFeature : Feature;

sealed class CreateNightSystemsSystem(CoreContext core, INightSystemsProvider provider)
    : AddedSystem(core, CoreMatcher.Night)
{
    protected override void ExecuteOnEach(CoreEntity night)
    {
        // Systems left from an earlier night are torn down first, so two sets are never held at
        // once.
        ClearNightSystemsSystem.Clear(Core, provider);
        if (provider.CreateFor(night.Night) is { } systems)
            Core.SetNightSystems(systems, night.Night.ID);
    }
}

sealed class ExecuteNightSystemsSystem(CoreContext core) : TickContextSystem(core)
{
    protected override void Execute(CoreEntity tickEntity) =>
        coreContext.NightSystemsEntity?.NightSystems.Systems.Execute();
}

sealed class ClearNightSystemsSystem(CoreContext core, INightSystemsProvider provider)
    : ChangeSystem(
        core.CreateCollector(CoreMatcher.Win.Added(), CoreMatcher.Defeat.Added(), CoreMatcher.Night.Removed())
    ),
        ITearDownSystem
{
    public static void Clear(CoreContext core, INightSystemsProvider provider)
    {
        // With no holder there is nothing to do, which lets several ends of the same night call
        // this in turn.
        if (core.NightSystemsEntity is not { } holder)
            return;

        provider.TearDown(holder.NightSystems.Systems);
        // The component is removed at once, since the destroy flag alone would leave the torn-down
        // systems within reach of the next tick.
        holder.RemoveNightSystems();
        holder.IsDestroy = true;
    }

    public void TearDown() => Clear(core, provider);

    protected override void ExecuteOnce()
    {
        // A collected change may be out of date by now, so the present state decides. If a new
        // night is already there and the old outcome is flagged for destruction, the new night's
        // systems are kept.
        if (!core.HasNight || core.WinEntity is { IsDestroy: false } || core.DefeatEntity is { IsDestroy: false })
            Clear(core, provider);
    }
}
