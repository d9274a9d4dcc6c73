/*
 * Finds out which task a survivor is on and keeps one timer on the entity that holds it. Start
 * registers for the survivor's state and for the commands that finish a task. Any change of task
 * leads to FollowTask, which reads the current state afresh, moves the timer and remembers the
 * task's entity. Finish commands are matched against that entity, so the view hears only of its
 * own task. Results go out through IShowsSurvivorTask.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Command;
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.SurvivorDetailedStatusType;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Tells the view which task's timer to supply. TaskOf yields Available, Building, Upgrading,
/// Mission and Gathering, and FollowTask asks for Recovering itself.
/// </summary>
public enum SurvivorDetailedStatusType
{
    Available = 0,
    Building = 1,
    Upgrading = 2,
    Repairing = 3,
    Mission = 4,
    Gathering = 5,
    Recovering = 6,
}

/// <summary>
/// What a view must offer to be driven by SurvivorTaskWatch. ShowTask may return null, in which
/// case the timer has no views to write to, but ShowFinished is still called.
/// </summary>
interface IShowsSurvivorTask
{
    void ShowStatus(SurvivorStatusType status);

    /// <summary>Returns the views for the timer of that task.</summary>
    StatusViews? ShowTask(SurvivorDetailedStatusType task);
    void ShowFinished(bool isFinished);
    void ShowFinishClicked();

    /// <summary>Is called when the server has said how the mission went.</summary>
    void ShowResponse();
}

/// <summary>Follows a survivor from task to task, onto whichever entity each of them lives on. A recovery comes first.</summary>
sealed class SurvivorTaskWatch(IShowsSurvivorTask shown)
    : ISurvivorStatusStateListener,
        ISurvivorIsConstructingStateListener,
        ISurvivorIsUpgradingStateListener,
        IOnMissionStateListener,
        ISurvivorIsGatheringStateListener,
        IRecoveringStateListener,
        IFinishConstructionCommandGroupEventListener,
        IFinishBuildingUpgradeCommandGroupEventListener,
        IFinishGatherResourceCommandGroupEventListener,
        IFinishMissionCommandGroupEventListener,
        IFinishMissionResponseCommandGroupEventListener
{
    readonly SurvivorTaskTimer timer = new(shown.ShowFinished);
    /// <summary>
    /// Set by Start and used by the callbacks without a null check, so Start must run before any of
    /// them.
    /// </summary>
    IListenerHandle listener = null!;
    CoreEntityId survivorId;
    /// <summary>
    /// The building or mission entity of the current task, or Empty when there is none. It is set
    /// during a recovery too, so finishing the task is still noticed then.
    /// </summary>
    CoreEntityId taskEntityId;

    /// <summary>
    /// The handle and id are stored before anything is registered, because FollowTask needs both.
    /// </summary>
    public void Start(CoreEntityId entityId, IListenerHandle listener)
    {
        (this.listener, survivorId) = (listener, entityId);
        listener.AddSurvivorStatusStateListener(entityId, this);
        listener.AddSurvivorIsConstructingStateListener(entityId, this);
        listener.AddSurvivorIsUpgradingStateListener(entityId, this);
        listener.AddOnMissionStateListener(entityId, this);
        listener.AddSurvivorIsGatheringStateListener(entityId, this);
        // Recovery is a state of the survivor's meta entity, so it is listened for under the
        // ActiveSurvivor id and only if there is one.
        if (Core.TryGetEntityWithId(entityId) is { HasActiveSurvivor: true } survivor)
            listener.ReplaceRecoveringStateListener(survivor.ActiveSurvivor.Value, this);
        listener.ReplaceFinishConstructionCommandGroupEventListener(this);
        listener.ReplaceFinishBuildingUpgradeCommandGroupEventListener(this);
        listener.ReplaceFinishGatherResourceCommandGroupEventListener(this);
        listener.ReplaceFinishMissionCommandGroupEventListener(this);
    }

    /// <summary>
    /// Two objects are registered on the handle, this one and the timer, and both have to be taken
    /// off.
    /// </summary>
    public void StopListening(IListenerHandle handle)
    {
        handle.StopListening(this);
        handle.StopListening(timer);
    }

    /// <summary>
    /// Forgets the survivor and the task but removes no listeners, which is the work of
    /// StopListening. Passing null to ShowOn clears the timer's views and reports the task as not
    /// finished.
    /// </summary>
    public void Clear()
    {
        survivorId = taskEntityId = CoreEntityId.Empty;
        timer.ShowOn(null);
    }

    public void SurvivorStatusChanged(SurvivorStatusType newValue) => shown.ShowStatus(newValue);

    public void SurvivorStatusRemoved() { }

    public void SurvivorIsConstructingChanged(CoreEntityId newBuildingEntityId) => FollowTask();

    public void SurvivorIsConstructingRemoved() => FollowTask();

    public void SurvivorIsUpgradingChanged(CoreEntityId newBuildingEntityId) => FollowTask();

    public void SurvivorIsUpgradingRemoved() => FollowTask();

    public void OnMissionChanged(MissionId newMissionId) => FollowTask();

    public void OnMissionRemoved() => FollowTask();

    public void SurvivorIsGatheringChanged(CoreEntityId newBuildingEntityId) => FollowTask();

    public void SurvivorIsGatheringRemoved() => FollowTask();

    public void IsRecoveringChanged(bool newValue) => FollowTask();

    public void FinishConstructionCommandAdded(
        CommandEntityId entityId,
        FinishConstructionCommandComponent component
    ) => Finishes(component.EntityId);

    public void FinishConstructionCommandRemoved(
        CommandEntityId entityId,
        FinishConstructionCommandComponent component
    ) { }

    public void FinishBuildingUpgradeCommandAdded(
        CommandEntityId entityId,
        FinishBuildingUpgradeCommandComponent component
    ) => Finishes(component.EntityId);

    public void FinishBuildingUpgradeCommandRemoved(
        CommandEntityId entityId,
        FinishBuildingUpgradeCommandComponent component
    ) { }

    public void FinishGatherResourceCommandAdded(
        CommandEntityId entityId,
        FinishGatherResourceCommandComponent component
    ) => Finishes(component.EntityId);

    public void FinishGatherResourceCommandRemoved(
        CommandEntityId entityId,
        FinishGatherResourceCommandComponent component
    ) { }

    public void FinishMissionCommandAdded(CommandEntityId entityId, FinishMissionCommandComponent component)
    {
        Finishes(EntityOf(component.MissionId));
        // The answer is listened for only once a mission is being finished. This happens for any
        // mission's command, and the response handler sorts out the others.
        listener.ReplaceFinishMissionResponseCommandGroupEventListener(this);
    }

    public void FinishMissionCommandRemoved(CommandEntityId entityId, FinishMissionCommandComponent component) { }

    public void FinishMissionResponseCommandAdded(
        CommandEntityId entityId,
        FinishMissionResponseCommandComponent component
    )
    {
        // An answer about another mission is passed over and the listener stays, so the one for
        // this survivor can still come.
        if (!IsTask(EntityOf(component.value.missionId)))
            return;

        // Dropped after the first match, so a further answer is not shown unless another finish
        // command comes in.
        listener.TryRemoveFinishMissionResponseCommandGroupEventListener();
        shown.ShowResponse();
    }

    public void FinishMissionResponseCommandRemoved(
        CommandEntityId entityId,
        FinishMissionResponseCommandComponent component
    ) { }

    /// <summary>
    /// Gives Empty for a mission that has no entity, which IsTask then turns down.
    /// </summary>
    static CoreEntityId EntityOf(MissionId mission) => Core.TryGetEntityWithMission(mission)?.id ?? CoreEntityId.Empty;

    /// <summary>
    /// The check for Empty matters: an idle survivor has an Empty task, and a mission without an
    /// entity also gives Empty, so the comparison alone would call them the same.
    /// </summary>
    bool IsTask(CoreEntityId entity) => !entity.IsEmpty() && entity == taskEntityId;

    void Finishes(CoreEntityId entity)
    {
        if (IsTask(entity))
            shown.ShowFinishClicked();
    }

    /// <summary>
    /// The first match wins, so construction goes before upgrading, missions and gathering if a
    /// survivor has several at once. A null survivor fits none of the patterns and comes out as
    /// Available.
    /// </summary>
    static (SurvivorDetailedStatusType Kind, CoreEntityId Entity) TaskOf(CoreEntity? survivor) =>
        survivor switch
        {
            { HasSurvivorIsConstructing: true } => (Building, survivor.SurvivorIsConstructing.BuildingEntityId),
            { HasSurvivorIsUpgrading: true } => (Upgrading, survivor.SurvivorIsUpgrading.BuildingEntityId),
            { HasOnMission: true } => (Mission, EntityOf(survivor.OnMission.MissionId)),
            { HasSurvivorIsGathering: true } => (Gathering, survivor.SurvivorIsGathering.BuildingEntityId),
            _ => (Available, CoreEntityId.Empty),
        };

    // One task can end and the next begin in the same frame, and their listeners are told in any order.
    void FollowTask()
    {
        // Nothing is taken from the callback's arguments. If the removal of a building task is
        // reported after a mission has begun, both calls find the mission and end in the same
        // state.
        var survivor = Core.TryGetEntityWithId(survivorId);
        (var task, taskEntityId) = TaskOf(survivor);
        // Takes the timer off the last task's entity before it is shown elsewhere, or the old
        // countdown would write into the new views.
        listener.StopListening(timer);
        if (survivor is not null && Meta.AccountOf(survivor) is { IsRecovering: true } account)
        {
            // A recovery hides the task's own timer. When it ends, IsRecoveringChanged comes back
            // here and the task is taken up again.
            timer.ShowOn(shown.ShowTask(Recovering));
            timer.FollowRecovery(account.id, listener);
            return;
        }
        // Also runs with Available, so that the views of the last task are cleared when the
        // survivor becomes idle.
        timer.ShowOn(shown.ShowTask(task));
        // Empty for an idle survivor and for a mission whose entity cannot be found. The timer
        // then stays in its cleared state.
        if (!taskEntityId.IsEmpty())
            timer.Follow(task, taskEntityId, listener);
    }
}
