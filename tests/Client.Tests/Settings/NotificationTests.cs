/*
 * Has notifications scheduled from the game's state and checks the one planned time by skipping
 * the clock to either side of it.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests.Settings;

public sealed class NotificationTests
{
    [Fact]
    public void ThePlayerIsToldWhenTheNightComesInRealTime()
    {
        using var client = new TestClient(options: "--test-services").Loaded();
        var service = (DummyLocalNotificationService)client.Services.LocalNotificationService;
        Schedule();
        Assert.Empty(service.Scheduled);

        // Nothing is scheduled until this registration, so the second Schedule is the one that
        // adds the entry read below.
        client.Act(action => action.AddLocalNotificationRegisterAction(true));
        Schedule();

        var delay = service.Scheduled.Single().time - client.Host.WallClock.GetLocalNow().DateTime;
        // Stops 10 seconds before the notification, when no evening exists, then goes 20 further,
        // to 10 seconds after it.
        client.Skip(delay - TimeSpan.FromSeconds(10));
        Assert.Null(client.Core.EveningEntity);
        client.Skip(TimeSpan.FromSeconds(20));
        Assert.NotNull(client.Core.EveningEntity);
        Assert.False(client.Restart().UI.IsLocalNotificationsDisabled);

        void Schedule() =>
            client.Services.LocalNotificationsFactory.CreateLocalNotifications(
                client.Core,
                client.Meta,
                client.Services.LocalizationService,
                service,
                client.Services.ClientSettings
            );
    }
}
