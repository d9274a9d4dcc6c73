namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Where a service's events go.</summary>
public interface IAnalyticsKit
{
    /// <summary>The device's address for pushed notices. Empty without one, as on a desktop.</summary>
    string PushNotificationToken => "";

    /// <summary>The device's address in the form that Android uses.</summary>
    string AndroidRegistrationId => "";

    /// <param name="key">Names the game to the service.</param>
    /// <param name="secret">Proves that the events are the game's. Empty if the service asks for none.</param>
    /// <param name="userId">Empty for a service that doesn't tell players apart.</param>
    void Start(string key, string secret, string userId);

    void Record(AnalyticsRecord happened);

    /// <summary>Sends the events that are still kept on the device.</summary>
    void Upload();
}
