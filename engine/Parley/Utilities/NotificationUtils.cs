using System.Text.Json.Nodes;

namespace Parley;

public static class NotificationUtils
{
    public static ParleyNotificationType ParseNotificationType(
        string? str,
        ParleyNotificationType fallback = ParleyNotificationType.UNKNOWN
    ) => Enum.TryParse(str, out ParleyNotificationType type) ? type : fallback;

    /// <summary>Null for a type without a record, and for one that can't be read, which is logged.</summary>
    public static object? ParseNotificationData(ParleyNotificationType type, JsonNode? json)
    {
        if (type != ParleyNotificationType.IN_GAME_REWARD || json is null)
            return null;
        try
        {
            return new ParleyInGameRewardNotificationDataInternal(json);
        }
        catch (Exception exception) when (exception is ArgumentException or InvalidOperationException)
        {
            Log.Exception(exception);
            return null;
        }
    }
}
