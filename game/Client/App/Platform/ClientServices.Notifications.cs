namespace Wrenfield.Dunmarrow.Diorama;

public sealed partial class ClientServices
{
    public ILocalNotificationsFactory LocalNotificationsFactory { get; init; } =
        new LocalNotificationsFactory(EngineHost.CurrentOrNull?.WallClock ?? System.TimeProvider.System);
}

public sealed partial class Singletons
{
    public static ILocalNotificationsFactory LocalNotificationsFactory => Client?.LocalNotificationsFactory!;
}

public sealed partial class ServiceFactory
{
    /// <summary>
    /// Whether the game can send notifications. If not, it neither asks for permission nor shows their switch.
    /// </summary>
    public bool HasLocalNotifications =>
        Configuration.localNotification == ServiceConfiguration.LocalNotification.Native;
}
