namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A message for the player while the game is in the background; its time is local.</summary>
public record struct LocalNotification(int id, string title, string body, DateTime time);

public interface ILocalNotificationService
{
    void Register();
    void Unregister();
    void Clear(int id);
    void ClearAll();
    void ClearAllDisplayed();
    void Schedule(LocalNotification notification);
}

/// <summary>Stands in for a phone's notifications: keeps them in memory and logs each when it falls due.</summary>
public sealed class DummyLocalNotificationService : ILocalNotificationService
{
    const string Tag = "[EditorLocalNotificationService]";

    readonly List<LocalNotification> notifications = [];
    readonly TimeProvider clock = EngineHost.Current.WallClock;

    public DummyLocalNotificationService(IOnUpdate update) => update.OnUpdate += PresentDue;

    public IReadOnlyList<LocalNotification> Scheduled => notifications;

    public void Register() => Log.Info("[PushNotifications] - Register");

    public void Unregister() => Log.Info("[PushNotifications] - Unregister");

    public void Clear(int id)
    {
        for (var removed = notifications.RemoveAll(notification => notification.id == id); removed > 0; removed--)
            Log.Info($"{Tag} Clear with id: {id}");
    }

    public void ClearAll()
    {
        Log.Info($"{Tag} Clear all");
        notifications.Clear();
    }

    public void ClearAllDisplayed()
    {
        Log.Info($"{Tag} Clear all displayed");
        notifications.Clear();
    }

    public void Schedule(LocalNotification notification)
    {
        notifications.Add(notification);
        Log.Info($"{Tag} Schedule: {notification.title} at {notification.time}");
    }

    void PresentDue()
    {
        for (var i = notifications.Count - 1; i >= 0; i--)
        {
            var (id, title, body, time) = notifications[i];
            if (time > clock.GetLocalNow().DateTime)
                continue;

            Log.Info($"{Tag} PresentNow: {id}, {title}, {body}");
            // The message is removed by its place, not by its id: the scheduler gives all of them the same.
            notifications.RemoveAt(i);
        }
    }
}
