/*
 * Keeps the flag that tells whether a survivor can fight at night. UpdateAvailableForNightSystem
 * works it out again after changes to assignment, knockout, mission, status or recovery. The other
 * two systems feed it: one assigns the active survivors when a day is added, and the other clears
 * knockouts after combat.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(UpdateAvailableForNightSystem), typeof(AssignAllSurvivorsForNightSystem))]
public sealed partial class AvailableForNightFeature : Feature;

[Children(typeof(RemoveKnockoutSystem))]
public sealed partial class KnockoutFeature : Feature;

sealed class UpdateAvailableForNightSystem(CoreContext core, MetaContext meta, ISurvivorService survivorService)
    : ChangeSystem(
        core.CreateCollector(
            CoreMatcher.Survivor.Added(),
            CoreMatcher.AssignedForNight.AddedOrRemoved(),
            CoreMatcher.Knockedout.AddedOrRemoved(),
            CoreMatcher.Night.Removed(),
            CoreMatcher.OnMission.AddedOrRemoved(),
            // A survivor's status changes one tick after his mission has ended, so it has to trigger this too.
            CoreMatcher.SurvivorStatus.Added()
        ),
        meta.CreateCollector(MetaMatcher.Recovering.AddedOrRemoved())
    )
{
    readonly IGroup<CoreEntity> survivors = core.GetGroup(CoreMatcher.ActiveSurvivor);

    /// <summary>
    /// The triggers don't say whose flag is affected, so the flag is set for the whole group, to
    /// true or false.
    /// </summary>
    protected override void ExecuteOnce()
    {
        foreach (var survivor in survivors)
            survivor.IsAvailableForNight = survivorService.IsAvailableForNight(meta, survivor);
    }
}

sealed class AssignAllSurvivorsForNightSystem(CoreContext core) : AddedSystem(core, CoreMatcher.Day)
{
    readonly IGroup<CoreEntity> survivors = core.GetGroup(CoreMatcher.ActiveSurvivor);

    protected override void ExecuteOnEach(CoreEntity day)
    {
        // This overrides an earlier choice to leave a survivor out, so such a choice doesn't last
        // beyond the next day's start.
        foreach (var survivor in survivors)
            survivor.IsAssignedForNight = true;
    }
}

sealed class RemoveKnockoutSystem(CoreContext core)
    : AfterCombatSystem(core, CoreMatcher.AllOf(CoreMatcher.Survivor, CoreMatcher.Knockedout))
{
    /// <summary>
    /// Clearing the flag also triggers UpdateAvailableForNightSystem.
    /// </summary>
    protected override void Reset(CoreEntity survivor) => survivor.IsKnockedout = false;
}
