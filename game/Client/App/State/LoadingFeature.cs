/*
 * Tracks one loading process entity against any number of progress entities. Once no progress is
 * unfinished, the process gets a countdown of simulation ticks; at zero it is flagged completed,
 * and that flag gets it marked for destruction. A paused or frozen simulation completes it without
 * the countdown. Alongside this, the average of the progresses is written to the process for
 * display, and finished progresses are marked for destruction when the process goes or when none
 * exists. The systems share no fields and work together through the components they add, replace
 * and remove.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>
/// A loading process ends when all that it waits for is done and the simulation has then ticked a few times, so the
/// loading screen lifts from a world that stands.
/// </summary>
[Children(
    typeof(DestroyCompletedLoadingProcessSystem),
    typeof(UpdateWaitCoreTicksWhenCoreSystemsAreTickedSystem),
    typeof(UpdateWaitCoreTicksWhenLoadingProcessIsAdded),
    typeof(UpdateWaitCoreTicksForAddedOrRemovedIncompleteLoadingProgressesSystem),
    typeof(AddFullLoadingProcessProgressToLoadingProcessWithoutProgressSystem),
    typeof(SkipWaitCoreSystem),
    typeof(CompleteWaitCoreSystem),
    typeof(DestroyCompletedLoadingProgressesOnLoadingProcessRemovedSystem),
    typeof(DestroyCompletedLoadingProgressIfNoProcessExistsSystem),
    typeof(UpdateLoadingProcessForUpdatedLoadingProgressSystem)
)]
public sealed partial class LoadingFeature : Feature;

public sealed class DestroyCompletedLoadingProcessSystem(UIContext ui) : EntityReactiveSystem<UIEntity, UIContext>(ui)
{
    protected override IMatcher<UIEntity> Matcher => UIMatcher.LoadingProcessCompleted;
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnEach(UIEntity process) => process.IsDestroy = true;
}

/// <summary>
/// Counts the ticks for which a loading process waits. Several ticks of one frame count as one.
/// </summary>
public sealed class UpdateWaitCoreTicksWhenCoreSystemsAreTickedSystem(UIContext ui, CoreContext core)
    : TickContextSystem(core)
{
    readonly IGroup<UIEntity> waiting = ui.GetGroup(UIMatcher.WaitCoreTicks);

    protected override void Execute(CoreEntity tickEntity)
    {
        foreach (var process in waiting)
        {
            // Stopping at zero keeps the count from going negative and avoids raising another
            // change once the wait is over.
            if (process.WaitCoreTicks.RemainingTicks > 0)
                process.ReplaceWaitCoreTicks(process.WaitCoreTicks.RemainingTicks - 1);
        }
    }
}

/// <summary>The wait for ticks runs only while no progress is unfinished, and starts over after each.</summary>
public abstract class WaitForTicksSystem(UIContext ui, TriggerOnEvent<UIEntity> trigger)
    : ReactiveSystem<UIEntity>(ui.CreateCollector(trigger))
{
    /// <summary>
    /// Static, because a derived class passes it to the base constructor, where instance members
    /// can't be used yet.
    /// </summary>
    protected static readonly IMatcher<UIEntity> Unfinished = UIMatcher
        .AllOf(UIMatcher.LoadingProgress)
        .NoneOf(UIMatcher.LoadingProgressDone);

    readonly IGroup<UIEntity> unfinished = ui.GetGroup(Unfinished);

    protected override void Execute(List<UIEntity> entities)
    {
        if (ui.LoadingProcessEntity is not { } process)
            return;

        // Acts only when the countdown and the unfinished count disagree, so a repeated trigger
        // doesn't restart a running wait. With two unfinished progresses, the first to finish
        // changes nothing; the second brings the count to 0 and adds the full buffer. A new
        // progress during the wait removes the countdown, and the next one starts from the full
        // buffer again.
        if (unfinished.count > 0 && process.HasWaitCoreTicks)
            process.RemoveWaitCoreTicks();
        else if (unfinished.count == 0 && !process.HasWaitCoreTicks)
            process.AddWaitCoreTicks(process.LoadingProcess.CoreTickBuffer);
    }
}

/// <summary>
/// Covers a process that starts when nothing is unfinished: no progress would change then, so the
/// other trigger would not start its countdown.
/// </summary>
public sealed class UpdateWaitCoreTicksWhenLoadingProcessIsAdded(UIContext ui)
    : WaitForTicksSystem(ui, UIMatcher.LoadingProcess.Added());

/// <summary>
/// A progress leaves the unfinished set by being marked done or by losing its progress component,
/// and both count as finished here.
/// </summary>
public sealed class UpdateWaitCoreTicksForAddedOrRemovedIncompleteLoadingProgressesSystem(UIContext ui)
    : WaitForTicksSystem(ui, Unfinished.AddedOrRemoved());

public sealed class AddFullLoadingProcessProgressToLoadingProcessWithoutProgressSystem(UIContext ui)
    : EntityReactiveSystem<UIEntity, UIContext>(ui)
{
    protected override IMatcher<UIEntity> Matcher =>
        UIMatcher.AllOf(UIMatcher.LoadingProcess).NoneOf(UIMatcher.LoadingProcessProgress);
    protected override bool UseMatcherFilter => true;

    /// <summary>
    /// The value 1 means full, the same as is written below when there are no progresses to
    /// average.
    /// </summary>
    protected override void ExecuteOnEach(UIEntity process) => process.AddLoadingProcessProgress(1);
}

/// <summary>
/// Ends the wait for ticks while the simulation stands still, since it would never give them.
/// </summary>
public sealed class SkipWaitCoreSystem(CoreContext core, InputContext input, UIContext ui) : IExecuteSystem
{
    public void Execute()
    {
        // The countdown exists only after the progresses were found finished, so requiring it
        // keeps a pause from cutting off loading work. A time scale counts as frozen only if one
        // is set and is exactly 0.
        if (
            ui.LoadingProcessEntity is { HasWaitCoreTicks: true } process
            && (core.IsPause || input is { HasSimulationTimeScale: true, SimulationTimeScale.Value: 0 })
        )
            process.IsLoadingProcessCompleted = true;
    }
}

public sealed class CompleteWaitCoreSystem(UIContext ui) : EntityReactiveSystem<UIEntity, UIContext>(ui)
{
    protected override IMatcher<UIEntity> Matcher => UIMatcher.AllOf(UIMatcher.LoadingProcess, UIMatcher.WaitCoreTicks);
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnEach(UIEntity process)
    {
        // Runs when the countdown is added and again at each replacement. A buffer of 2 goes 2, 1,
        // 0 and completes at 0; a buffer of 0 completes without waiting for a tick.
        if (process.WaitCoreTicks.RemainingTicks < 1)
            process.IsLoadingProcessCompleted = true;
    }
}

public sealed class DestroyCompletedLoadingProgressesOnLoadingProcessRemovedSystem(UIContext ui)
    : ReactiveSystem<UIEntity>(ui.CreateCollector(UIMatcher.LoadingProcess.Removed()))
{
    readonly IGroup<UIEntity> done = ui.GetGroup(UIMatcher.LoadingProgressDone);

    /// <summary>
    /// Skips an entity that has been given a loading process again since the removal was collected.
    /// </summary>
    protected override bool Filter(UIEntity entity) => !entity.HasLoadingProcess;

    protected override void Execute(List<UIEntity> entities)
    {
        // Unfinished progresses are left alone here. If they finish while no process exists, the
        // next system marks them.
        foreach (var progress in done)
            progress.IsDestroy = true;
    }
}

public sealed class DestroyCompletedLoadingProgressIfNoProcessExistsSystem(UIContext ui)
    : EntityReactiveSystem<UIEntity, UIContext>(ui)
{
    protected override IMatcher<UIEntity> Matcher => UIMatcher.LoadingProgressDone;
    protected override bool UseMatcherFilter => true;

    /// <summary>
    /// The |= keeps a destroy mark that is already set; a plain assignment would clear it while a
    /// process exists.
    /// </summary>
    protected override void ExecuteOnEach(UIEntity progress) => progress.IsDestroy |= !context.HasLoadingProcess;
}

public sealed class UpdateLoadingProcessForUpdatedLoadingProgressSystem(UIContext ui)
    : ReactiveSystem<UIEntity>(ui.CreateCollector(UIMatcher.LoadingProgress.AddedOrRemoved()))
{
    readonly IGroup<UIEntity> progresses = ui.GetGroup(UIMatcher.LoadingProgress);

    protected override void Execute(List<UIEntity> entities)
    {
        var sum = 0f;
        foreach (var progress in progresses)
            sum += progress.LoadingProgress.Progress;
        // Progresses of 1, 0.5 and 0 give 0.5. With none left the result is 1, which also avoids
        // dividing zero by zero. Without a process the result is dropped.
        ui.LoadingProcessEntity?.ReplaceLoadingProcessProgress(progresses.count == 0 ? 1 : sum / progresses.count);
    }
}
