/*
 * Registers the local notification service once at initialization, and only if the client settings
 * say that notifications are enabled.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

public sealed class RegisterPushNotificationChannelSystem(
    IClientSettings clientSettings,
    ILocalNotificationService localNotificationService
) : IInitializeSystem
{
    public void Initialize()
    {
        if (clientSettings.GetBoolValue(clientSettings.LocalNotificationsEnabled))
            localNotificationService.Register();
    }
}
