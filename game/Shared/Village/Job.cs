/*
 * Gives upgrades, constructions and gatherings one set of operations, so that callers can handle a
 * job without knowing which components hold it. The base class builds the matchers that find jobs
 * and their workers, and three nested classes read and write the components themselves. A Job
 * object holds nothing about a single building or survivor: that state stays on the entity passed
 * in, so one shared instance per kind is enough. Callers take an instance from the static fields,
 * or look it up from a building with At or from a survivor with Of. Employ, Dismiss and Resume are
 * written once on top of the abstract members.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// Work that a survivor does on a building over game time. Each kind keeps its state in components of its own; this
/// gives them one shape, so that counting down, pausing and staffing are written once.
/// </summary>
abstract class Job
{
    public static readonly Job Upgrade = new UpgradeJob();
    public static readonly Job Construction = new ConstructionJob();
    public static readonly Job Gathering = new GatheringJob();

    /// <summary>
    /// Has to stand below the three fields it lists: static initializers run in textual order, and
    /// further up it would collect nulls. Its order also decides which job At and Of return if an
    /// entity matches more than one.
    /// </summary>
    static readonly Job[] Kinds = [Upgrade, Construction, Gathering];

    /// <summary>
    /// Private, so that just the nested classes can derive from Job. A new kind must also be
    /// entered in Kinds, or At and Of won't find it.
    /// </summary>
    Job(IMatcher<CoreEntity> job, IMatcher<CoreEntity> paused, IMatcher<CoreEntity> worker, SurvivorStatusType status)
    {
        (Any, Worker, WorkerStatus) = (job, worker, status);
        // A paused job keeps its component but drops out of this matcher, and it matches again
        // once the paused flag is cleared.
        Running = CoreMatcher.AllOf(job).NoneOf(paused);
        // Covers paused jobs too, and constructions that can do without a worker. Ask NeedsWorker
        // before acting on a match.
        Unmanned = CoreMatcher.AllOf(job).NoneOf(CoreMatcher.AssignedSurvivor);
        // The survivor must still hold its link to the job while it is marked for destruction,
        // because GetWorkplace reads the building from that link.
        LeavingWorker = CoreMatcher.AllOf(CoreMatcher.Survivor, worker, CoreMatcher.Destroy);
    }

    public IMatcher<CoreEntity> Any { get; }
    public IMatcher<CoreEntity> Running { get; }
    public IMatcher<CoreEntity> Unmanned { get; }
    public IMatcher<CoreEntity> Worker { get; }
    public IMatcher<CoreEntity> LeavingWorker { get; }
    public SurvivorStatusType WorkerStatus { get; }

    /// <summary>
    /// Compares the building with the job component of each kind and takes the first match. A
    /// paused job is found as well, since Any ignores the pause. Null means that the building has
    /// none of the three.
    /// </summary>
    public static Job? At(CoreEntity building)
    {
        foreach (var job in Kinds)
        {
            if (job.Any.Matches(building))
                return job;
        }
        return null;
    }

    /// <summary>
    /// Goes by the link component and not by the status, because upgrade and construction share the
    /// status Building and couldn't be told apart by it.
    /// </summary>
    public static Job? Of(CoreEntity survivor)
    {
        foreach (var job in Kinds)
        {
            if (job.Worker.Matches(survivor))
                return job;
        }
        return null;
    }

    public virtual bool NeedsWorker(CoreEntity building) => true;

    /// <summary>
    /// The building must hold this kind's job component, which the overrides read without a check.
    /// </summary>
    public abstract (GameTime Start, GameTime End) GetTimes(CoreEntity building);

    public abstract void SetTimes(CoreEntity building, GameTime start, GameTime end);

    /// <summary>
    /// Null means that no remaining time is stored, which differs from zero: Resume ends a job with
    /// zero left at once, but leaves the times of one with null as they are.
    /// </summary>
    public abstract GameTime? GetRemaining(CoreEntity building);

    public abstract void SetRemaining(CoreEntity building, GameTime remaining);

    public abstract bool IsFinished(CoreEntity building);

    public abstract void SetFinished(CoreEntity building, bool finished);

    public abstract void SetPaused(CoreEntity building, bool paused);

    public abstract CoreEntityId GetWorkplace(CoreEntity survivor);

    /// <summary>
    /// Writes the survivor's side alone; the building's AssignedSurvivor isn't touched here. A link
    /// of the same kind is overwritten, while a link of another kind would stay.
    /// </summary>
    public void Employ(CoreEntity survivor, CoreEntity building)
    {
        Link(survivor, building.id);
        survivor.ReplaceSurvivorStatus(WorkerStatus);
    }

    /// <summary>A status that something else has given the survivor meanwhile stays.</summary>
    public void Dismiss(CoreEntity survivor)
    {
        // The survivor must have this kind's link, as Unlink removes the component without asking
        // whether it is there.
        Unlink(survivor);
        if (survivor.HasSurvivorStatus && survivor.SurvivorStatus.Value == WorkerStatus)
            survivor.ReplaceSurvivorStatus(SurvivorStatusType.Available);
    }

    /// <summary>Lets the job go on at <paramref name="now"/> with its length and the time it had left.</summary>
    public void Resume(CoreEntity building, GameTime now)
    {
        // Shifts both times and leaves the pause flag alone. With start 100, end 160, 20 remaining
        // and now 500, the new end is 520 and the new start 460, so 40 of 60 still count as done.
        var (start, end) = GetTimes(building);
        // Without a stored remaining time the old end is kept, and the line below then yields the
        // old start again.
        var newEnd = GetRemaining(building) is { } remaining ? now + remaining : end;
        SetTimes(building, newEnd - (end - start), newEnd);
    }

    protected abstract void Link(CoreEntity survivor, CoreEntityId building);

    protected abstract void Unlink(CoreEntity survivor);

    sealed class UpgradeJob()
        : Job(
            CoreMatcher.Upgrade,
            CoreMatcher.UpgradePaused,
            CoreMatcher.SurvivorIsUpgrading,
            SurvivorStatusType.Building
        )
    {
        public override (GameTime, GameTime) GetTimes(CoreEntity building) =>
            (building.Upgrade.StartUpgrade, building.Upgrade.EndUpgrade);

        /// <summary>
        /// Replacing sets the whole component, so the resource is read from the old one and handed
        /// on; otherwise a change of times would lose it.
        /// </summary>
        public override void SetTimes(CoreEntity building, GameTime start, GameTime end) =>
            building.ReplaceUpgrade(start, end, building.Upgrade.UpgradeResource);

        public override GameTime? GetRemaining(CoreEntity building) =>
            building.HasRemainingUpgradeTime ? building.RemainingUpgradeTime.Value : null;

        public override void SetRemaining(CoreEntity building, GameTime remaining) =>
            building.ReplaceRemainingUpgradeTime(remaining);

        public override bool IsFinished(CoreEntity building) => building.IsUpgradeFinished;

        public override void SetFinished(CoreEntity building, bool finished) => building.IsUpgradeFinished = finished;

        public override void SetPaused(CoreEntity building, bool paused) => building.IsUpgradePaused = paused;

        public override CoreEntityId GetWorkplace(CoreEntity survivor) => survivor.SurvivorIsUpgrading.BuildingEntityId;

        protected override void Link(CoreEntity survivor, CoreEntityId building) =>
            survivor.ReplaceSurvivorIsUpgrading(building);

        protected override void Unlink(CoreEntity survivor) => survivor.RemoveSurvivorIsUpgrading();
    }

    sealed class ConstructionJob()
        : Job(
            CoreMatcher.Construction,
            CoreMatcher.ConstructionPaused,
            CoreMatcher.SurvivorIsConstructing,
            SurvivorStatusType.Building
        )
    {
        /// <summary>
        /// Repairs and repairable buildings go on without a survivor. With either flag set this is
        /// false, and PauseUnmannedJobSystem leaves the unmanned building running.
        /// </summary>
        public override bool NeedsWorker(CoreEntity building) => !building.IsRepair && !building.IsRepairable;

        public override (GameTime, GameTime) GetTimes(CoreEntity building) =>
            (building.Construction.BuildStartTime, building.Construction.BuildEndTime);

        public override void SetTimes(CoreEntity building, GameTime start, GameTime end) =>
            building.ReplaceConstruction(start, end);

        public override GameTime? GetRemaining(CoreEntity building) =>
            building.HasRemainingConstructionTime ? building.RemainingConstructionTime.Value : null;

        public override void SetRemaining(CoreEntity building, GameTime remaining) =>
            building.ReplaceRemainingConstructionTime(remaining);

        public override bool IsFinished(CoreEntity building) => building.IsConstructionFinished;

        public override void SetFinished(CoreEntity building, bool finished) =>
            building.IsConstructionFinished = finished;

        public override void SetPaused(CoreEntity building, bool paused) => building.IsConstructionPaused = paused;

        public override CoreEntityId GetWorkplace(CoreEntity survivor) =>
            survivor.SurvivorIsConstructing.BuildingEntityId;

        protected override void Link(CoreEntity survivor, CoreEntityId building) =>
            survivor.ReplaceSurvivorIsConstructing(building);

        protected override void Unlink(CoreEntity survivor) => survivor.RemoveSurvivorIsConstructing();
    }

    sealed class GatheringJob()
        : Job(
            CoreMatcher.BeingGathered,
            CoreMatcher.GatherResourcePaused,
            CoreMatcher.SurvivorIsGathering,
            SurvivorStatusType.Gathering
        )
    {
        public override (GameTime, GameTime) GetTimes(CoreEntity building) =>
            (building.BeingGathered.StartTime, building.BeingGathered.EndTime);

        /// <summary>
        /// As with upgrades, the income has to be carried over from the old component when the
        /// times change.
        /// </summary>
        public override void SetTimes(CoreEntity building, GameTime start, GameTime end) =>
            building.ReplaceBeingGathered(start, end, building.BeingGathered.GatherIncome);

        public override GameTime? GetRemaining(CoreEntity building) =>
            building.HasRemainingGatherResourceTime ? building.RemainingGatherResourceTime.Value : null;

        public override void SetRemaining(CoreEntity building, GameTime remaining) =>
            building.ReplaceRemainingGatherResourceTime(remaining);

        public override bool IsFinished(CoreEntity building) => building.IsGatherResourceFinished;

        public override void SetFinished(CoreEntity building, bool finished) =>
            building.IsGatherResourceFinished = finished;

        public override void SetPaused(CoreEntity building, bool paused) => building.IsGatherResourcePaused = paused;

        public override CoreEntityId GetWorkplace(CoreEntity survivor) => survivor.SurvivorIsGathering.BuildingEntityId;

        protected override void Link(CoreEntity survivor, CoreEntityId building) =>
            survivor.ReplaceSurvivorIsGathering(building);

        protected override void Unlink(CoreEntity survivor) => survivor.RemoveSurvivorIsGathering();
    }
}
