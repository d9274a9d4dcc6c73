/*
 * Polls for a player's new notifications at a fixed interval and hands them to a callback.
 * StartPollingNotifications starts a routine that sends a request and waits, over and over. Each
 * answer goes through InternalOnNotificationsPolled, which drops what was reported before and
 * calls the callback if anything is left. Routine, callback and reported ids are kept per user id,
 * so several players can be polled side by side. The ids outlast a stop, so a restart doesn't
 * repeat old notifications unless the reset flag is given.
 */
using System.Collections;

namespace Parley;

public partial class ParleyConnectInternal
{
    readonly Dictionary<string, Routine> _pollNotificationsRoutinesByUserId = [];
    readonly Dictionary<string, OnNotificationsPolled> _pollNotificationsCallbacksByUserId = [];
    readonly Dictionary<string, List<string>> _previouslyPolledNotificationIdsByUserId = [];

    public override void StartPollingNotifications(
        string userId,
        IEnumerable<ParleyNotificationType>? typeFilter,
        float intervalSeconds,
        StartPollingNotificationsFlags flags,
        OnNotificationsPolled onPolled
    )
    {
        ArgumentNullException.ThrowIfNull(userId);
        ArgumentNullException.ThrowIfNull(onPolled);
        intervalSeconds = LimitPollingIntervalSeconds(intervalSeconds, NotificationPollingIntervalSecondsMin);
        if (flags.HasFlag(StartPollingNotificationsFlags.ResetPreviouslyPolledNotifications))
            ResetPreviouslyPolledNotifications(userId);

        // The callback is stored before the routine starts, because the first request goes out
        // before any wait. A second start for the same user replaces both callback and routine.
        _pollNotificationsCallbacksByUserId[userId] = onPolled;
        StopRoutine(_pollNotificationsRoutinesByUserId.GetValueOrDefault(userId));
        _pollNotificationsRoutinesByUserId[userId] = StartRoutine(
            HandlePollingNotifications(userId, typeFilter, intervalSeconds)
        );
        Log.Info($"Started polling notifications every {intervalSeconds} seconds.");
    }

    public override void StopPollingNotifications(string userId)
    {
        ArgumentNullException.ThrowIfNull(userId);
        // An answer that arrives after this finds no callback, so nobody is called.
        _pollNotificationsCallbacksByUserId.Remove(userId);
        if (_pollNotificationsRoutinesByUserId.Remove(userId, out var routine))
            StopRoutine(routine);
        Log.Info("Stopped polling notifications.");
    }

    /// <summary>Lets the player's notifications be reported once more.</summary>
    public virtual void ResetPreviouslyPolledNotifications(string userId) =>
        _previouslyPolledNotificationIdsByUserId.GetValueOrDefault(userId)?.Clear();

    protected static float LimitPollingIntervalSeconds(float pollingIntervalSeconds, float pollingIntervalSecondsMin)
    {
        // NaN fails this comparison as well and so becomes the minimum.
        if (pollingIntervalSeconds >= pollingIntervalSecondsMin)
            return pollingIntervalSeconds;

        Log.Warning(
            $"Attempted to poll every {pollingIntervalSeconds} seconds. "
                + $"Clamping to every {pollingIntervalSecondsMin} seconds."
        );
        return pollingIntervalSecondsMin;
    }

    protected virtual IEnumerator HandlePollingNotifications(
        string userId,
        IEnumerable<ParleyNotificationType>? typeFilter,
        float intervalSeconds
    )
    {
        while (true)
        {
            // The request isn't awaited: the interval counts from sending, and a slow answer may
            // overlap the next request. Concurrent keeps polling from being refused as busy while
            // a Single request is under way.
            InternalRequestNotifications(
                userId,
                typeFilter,
                (_, notifications, code, message) =>
                    InternalOnNotificationsPolled(userId, notifications, code, message),
                ParleyAPIRequestType.Concurrent
            );
            yield return Wait.UnscaledSeconds(intervalSeconds);
        }
    }

    protected virtual void InternalOnNotificationsPolled(
        string userId,
        List<ParleyNotificationData>? notifications,
        ParleyConnectResponseCode responseCode,
        string? message
    )
    {
        // The answer may come after the component was destroyed.
        if (IsDestroyed)
            return;
        if (responseCode != ParleyConnectResponseCode.IOk)
        {
            Log.Error(message ?? "");
            return;
        }
        if (notifications is null or { Count: 0 })
            return;

        UpdatePolledNotifications(userId, notifications);
        // The count is checked again because the update may have emptied the list. The callback is
        // looked up only now, so after a restart a late answer goes to the new one.
        if (notifications.Count > 0)
            _pollNotificationsCallbacksByUserId.GetValueOrDefault(userId)?.Invoke(userId, notifications);
    }

    /// <summary>Takes out what was reported before, and remembers the rest. Of two with one id the later one stays.</summary>
    protected virtual void UpdatePolledNotifications(string userId, List<ParleyNotificationData> notifications)
    {
        var reported = GetOrCreatePreviouslyPolledNotificationIds(userId);
        // Going backwards keeps RemoveAt from shifting entries that are still to be visited. With
        // "a" reported and the ids a, b, b coming in, the last b is remembered, then the earlier b
        // and a are removed, leaving one. Entries without an id can't be remembered, so they stay
        // in each time.
        for (var i = notifications.Count - 1; i >= 0; i--)
        {
            if (notifications[i]?.id is not { } id)
                continue;
            if (reported.Contains(id))
                notifications.RemoveAt(i);
            else
                reported.Add(id);
        }
    }

    /// <summary>
    /// A new list is stored as well as returned, so the ids that the caller adds are still there at
    /// the next poll.
    /// </summary>
    protected virtual List<string> GetOrCreatePreviouslyPolledNotificationIds(string userId) =>
        _previouslyPolledNotificationIdsByUserId.TryGetValue(userId, out var ids)
            ? ids
            : _previouslyPolledNotificationIdsByUserId[userId] = [];
}
