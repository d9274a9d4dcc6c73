/*
 * Turns server messages about limited events, popups and maintenance into entities of the UI and
 * action contexts. Each system reacts to its kind of message and copies the payload onto a new
 * entity, while the features only group the systems. Cancelling a maintenance warning is the one
 * case that also looks at other messages of the same run.
 */
namespace Wrenfield.Dunmarrow.Diorama.Messages;

[Children(typeof(ScheduledLimitedEventsResponseSystem))]
public sealed partial class LimitedEventsFeature : Feature;

/// <summary>
/// Takes over the schedule of limited events. Each schedule replaces the one before it whole.
/// </summary>
public sealed class ScheduledLimitedEventsResponseSystem(EventMessageContext events, UIContext ui)
    : EventMessageSystem(events, EventMessageMatcher.ScheduledEventsEventMessage)
{
    protected override void ExecuteOnEach(EventMessageEntity entity)
    {
        // Old entries are only flagged here, not removed. An empty schedule therefore clears all
        // entries, and of two schedules in one run the later one handled wins.
        foreach (var old in ui.GetGroup(UIMatcher.ScheduledLimitedEvent))
            old.IsDestroy = true;

        foreach (var coming in entity.ScheduledEventsEventMessage.events)
        {
            // Both fields are overwritten whatever the server sent. This changes the message's own
            // popup object, which the new entry then carries.
            coming.eventStartPopup.buttonFunction = BackendPopupButtonFunction.None;
            coming.eventStartPopup.backendPopupEventConfig = new() { isStartEventPopup = true };
            var entry = ui.CreateEntity();
            entry.AddScheduledLimitedEvent(coming.eventStartPopup);
            entry.AddStartEndRealTime(coming.startDateUtcSeconds, coming.endDateUtcSeconds);
        }
    }
}

[Children(typeof(AddToBackendPopupQueueSystem))]
public sealed partial class BackendPopupEventMessageFeature : Feature;

/// <summary>
/// Queues a popup from either of two message kinds. The matcher guarantees at least one of the
/// components, so the second branch can read its component without a check; if both were present,
/// the first would win.
/// </summary>
public sealed class AddToBackendPopupQueueSystem(EventMessageContext events, UIContext ui)
    : EventMessageSystem(
        events,
        EventMessageMatcher.AnyOf(
            EventMessageMatcher.OpenBackendPopupEventMessage,
            EventMessageMatcher.BackendPopupMessageEventMessage
        )
    )
{
    protected override void ExecuteOnEach(EventMessageEntity entity) =>
        ui.CreateEntity()
            .AddBackendPopupQueue(
                entity.HasOpenBackendPopupEventMessage
                    ? entity.OpenBackendPopupEventMessage.backendPopupConfig
                    : entity.BackendPopupMessageEventMessage.backendPopupConfig
            );
}

[Children(typeof(AddMaintenanceActionSystem), typeof(AddCancelMaintenanceActionSystem))]
public sealed partial class MaintenanceEventMessageFeature : Feature;

public sealed class AddMaintenanceActionSystem(EventMessageContext events, ActionContext actions)
    : EventMessageSystem(events, EventMessageMatcher.MaintenanceWarningMessageEventMessage)
{
    protected override void ExecuteOnEach(EventMessageEntity entity) =>
        actions
            .CreateEntity()
            .AddShowWarningImpendingMaintenanceAction(entity.MaintenanceWarningMessageEventMessage.maintenanceConfig);
}

/// <summary>
/// Creation indexes decide which warnings survive a cancellation. With warnings at 4 and 6 and the
/// cancellation at 5, the cancel action is made first and then a new warning action for 6, while 4
/// stays cancelled.
/// </summary>
public sealed class AddCancelMaintenanceActionSystem(EventMessageContext events, ActionContext actions)
    : EventMessageSystem(events, EventMessageMatcher.CancelMaintenanceWarningMessageEventMessage)
{
    /// <summary>
    /// Holds the warnings that exist at that moment, including those AddMaintenanceActionSystem has
    /// already handled, since messages live until the end of the run.
    /// </summary>
    readonly IGroup<EventMessageEntity> warnings = events.GetGroup(
        EventMessageMatcher.MaintenanceWarningMessageEventMessage
    );

    protected override void ExecuteOnEach(EventMessageEntity entity)
    {
        actions.CreateEntity().IsCancelImpendingMaintenanceWarningAction = true;

        // The server moves a break by calling it off and announcing it anew. When both arrive in one frame, the new
        // warning has been asked for too early, while the old one still stood.
        foreach (var later in warnings.Where(warning => warning.creationIndex > entity.creationIndex))
            actions
                .CreateEntity()
                .AddShowWarningImpendingMaintenanceAction(
                    later.MaintenanceWarningMessageEventMessage.maintenanceConfig
                );
    }
}
