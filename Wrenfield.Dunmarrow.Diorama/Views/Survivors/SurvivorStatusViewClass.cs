/*
 * Publishes a survivor's status and current task to views, and triggers finishedClicked when a
 * finish command names that task. SetupListener registers this object for the survivor's states
 * and for the finish commands. Every callback about a task state runs FollowTask, which reads the
 * survivor afresh, remembers the task's entity in taskEntityId and points the timer at it. The
 * command callbacks compare their entity with taskEntityId, so they have an effect only once
 * FollowTask has found a task. The timer writes into the three views that the constructor hands to
 * it.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Command;
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What a survivor of the village is doing, how long that will take, and when the player ends it.</summary>
public sealed class SurvivorStatusViewClass
    : ComponentViewClass<CoreEntityId>,
        ISurvivorStatusStateListener,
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
    public BoolViews isNotAvailable = new();
    public StringViews statusType = new();
    public TriggerViews finishedClicked = new();

    /// <summary>The server has said how the mission went.</summary>
    public BoolViews responseReceived = new();
    public BoolViews isRecovering = new();

    readonly SurvivorTaskTimer timer;
    /// <summary>
    /// Null until SetupListener stores it. FollowTask passes it to the timer, so SetupListener has
    /// to run before any task is followed.
    /// </summary>
    IListenerHandle listener = null!;
    CoreEntityId survivorId;
    /// <summary>
    /// The building for construction, upgrade and gathering, or the mission's entity for a mission.
    /// It is empty while there is no task and also during recovery.
    /// </summary>
    CoreEntityId taskEntityId;

    /// <summary>
    /// Property initializers run before this body, so the three views already exist when the timer
    /// takes them.
    /// </summary>
    public SurvivorStatusViewClass() => timer = new(remainingTime, remainingProgress, finished);

    /// <summary>With the survivor, whenever a task has begun or ended.</summary>
    public event Action<CoreEntity>? TaskChanged;

    public GameTimeViews remainingTime { get; } = new();

    /// <summary>1 at the start, 0 at the end.</summary>
    public FloatViews remainingProgress { get; } = new();
    public BoolViews finished { get; } = new();

    /// <summary>
    /// Clear comes first because it empties survivorId. Both fields are then set before the first
    /// registration, so a callback that arrives during the registrations finds them ready.
    /// </summary>
    public override void SetupListener(CoreEntityId entityId, IListenerHandle listener)
    {
        Clear();
        (this.listener, survivorId) = (listener, entityId);
        listener.AddSurvivorStatusStateListener(entityId, this);
        listener.AddSurvivorIsConstructingStateListener(entityId, this);
        listener.AddSurvivorIsUpgradingStateListener(entityId, this);
        listener.AddOnMissionStateListener(entityId, this);
        listener.AddSurvivorIsGatheringStateListener(entityId, this);
        // Recovery is a state of the entity that ActiveSurvivor names, not of the survivor's core
        // entity, so it needs that other id. A survivor without one at this moment gets no
        // recovery listener.
        if (Core.TryGetEntityWithId(entityId) is { HasActiveSurvivor: true } survivor)
            listener.ReplaceRecoveringStateListener(survivor.ActiveSurvivor.Value, this);
        listener.ReplaceFinishConstructionCommandGroupEventListener(this);
        listener.ReplaceFinishBuildingUpgradeCommandGroupEventListener(this);
        listener.ReplaceFinishGatherResourceCommandGroupEventListener(this);
        listener.ReplaceFinishMissionCommandGroupEventListener(this);
        listener.ReplaceFinishMissionResponseCommandGroupEventListener(this);
    }

    /// <summary>
    /// Resets what is shown but stops no listener; ClearListener does that. With taskEntityId
    /// empty, no finish command can match until FollowTask sets it again.
    /// </summary>
    public override void Clear()
    {
        survivorId = taskEntityId = CoreEntityId.Empty;
        timer.Clear();
        Views.Clear(isNotAvailable, statusType, responseReceived, isRecovering);
    }

    /// <summary>
    /// The timer registers itself on the same handle under its own identity, so stopping this
    /// object alone would leave the timer's callbacks running.
    /// </summary>
    public override void ClearListener(IListenerHandle listener)
    {
        listener.StopListening(this);
        listener.StopListening(timer);
    }

    /// <summary>
    /// The text is the name of the enum member. Recovering, for example, gives "Recovering" with
    /// both flags true, while Available sets both flags to false.
    /// </summary>
    public void SurvivorStatusChanged(SurvivorStatusType newValue)
    {
        statusType.Value = newValue.ToString();
        isNotAvailable.Value = newValue != SurvivorStatusType.Available;
        isRecovering.Value = newValue == SurvivorStatusType.Recovering;
    }

    public void SurvivorStatusRemoved() { }

    /// <summary>
    /// The id is not used here, because FollowTask reads the building from the survivor itself. The
    /// same holds for the other task callbacks.
    /// </summary>
    public void SurvivorIsConstructingChanged(CoreEntityId newBuildingEntityId) => FollowTask();

    public void SurvivorIsConstructingRemoved() => FollowTask();

    public void SurvivorIsUpgradingChanged(CoreEntityId newBuildingEntityId) => FollowTask();

    public void SurvivorIsUpgradingRemoved() => FollowTask();

    public void OnMissionChanged(MissionId newMissionId) => FollowTask();

    public void OnMissionRemoved() => FollowTask();

    public void SurvivorIsGatheringChanged(CoreEntityId newBuildingEntityId) => FollowTask();

    public void SurvivorIsGatheringRemoved() => FollowTask();

    /// <summary>
    /// The new value is ignored; FollowTask asks the survivor's account whether it is recovering.
    /// </summary>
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

    /// <summary>
    /// The command carries a mission id, while tasks are compared by entity, so it is translated
    /// first. A mission without an entity becomes Empty, which IsTask rejects.
    /// </summary>
    public void FinishMissionCommandAdded(CommandEntityId entityId, FinishMissionCommandComponent component) =>
        Finishes(EntityOf(component.MissionId));

    public void FinishMissionCommandRemoved(CommandEntityId entityId, FinishMissionCommandComponent component) { }

    public void FinishMissionResponseCommandAdded(
        CommandEntityId entityId,
        FinishMissionResponseCommandComponent component
    )
    {
        if (IsTask(EntityOf(component.value.missionId)))
            responseReceived.Value = true;
    }

    public void FinishMissionResponseCommandRemoved(
        CommandEntityId entityId,
        FinishMissionResponseCommandComponent component
    ) { }

    static CoreEntityId EntityOf(MissionId mission) => Core.TryGetEntityWithMission(mission)?.id ?? CoreEntityId.Empty;

    /// <summary>
    /// The test for Empty matters because taskEntityId is itself empty when there is no task.
    /// Without it, a command for an unknown mission would match an idle survivor, since Empty
    /// equals Empty.
    /// </summary>
    bool IsTask(CoreEntityId entity) => !entity.IsEmpty() && entity == taskEntityId;

    void Finishes(CoreEntityId entity)
    {
        if (IsTask(entity))
            finishedClicked.Trigger();
    }

    // One task can end and the next begin in the same frame, and their listeners are told in any order.
    void FollowTask()
    {
        // Stopping first drops the timer's listeners for the previous task and clears its views.
        // If no case below matches, the survivor is therefore shown without a task.
        timer.Stop(listener);
        taskEntityId = CoreEntityId.Empty;
        // When the entity is gone, the old task has already been cleared and TaskChanged is not
        // raised.
        if (Core.TryGetEntityWithId(survivorId) is not { } worker)
            return;

        // Raised before the new task is followed, so a subscriber runs while taskEntityId is empty
        // and the timer is stopped. It should read the task from the survivor it is given.
        TaskChanged?.Invoke(worker);
        // The first matching case wins. A survivor that still has the construction state and
        // already has the gathering state is shown as constructing, until the removal callback
        // runs this again and reaches gathering.
        switch (worker)
        {
            case { HasSurvivorIsConstructing: true } survivor:
                timer.FollowConstruction(taskEntityId = survivor.SurvivorIsConstructing.BuildingEntityId, listener);
                break;
            case { HasSurvivorIsUpgrading: true } survivor:
                timer.FollowUpgrade(taskEntityId = survivor.SurvivorIsUpgrading.BuildingEntityId, listener);
                break;
            case { HasOnMission: true } survivor:
                timer.FollowMission(taskEntityId = EntityOf(survivor.OnMission.MissionId), listener);
                break;
            case { HasSurvivorIsGathering: true } survivor:
                timer.FollowGathering(taskEntityId = survivor.SurvivorIsGathering.BuildingEntityId, listener);
                break;
            // taskEntityId stays empty here, because recovery is followed on the account's meta
            // entity. Finish commands therefore match nothing while a survivor recovers.
            case { } survivor when Meta.AccountOf(survivor) is { IsRecovering: true } account:
                timer.FollowRecovery(account.id, listener);
                break;
        }
    }
}
