using System.Text.Json.Nodes;

namespace Parley;

public static class NotificationUtils
{
    public static ParleyNotificationType ParseNotificationType(
        string? str,
        ParleyNotificationType fallback = ParleyNotificationType.UNKNOWN
    ) => Enum.TryParse(str, out ParleyNotificationType type) ? type : fallback;

    /// <summary>
    /// Reads the record that belongs to the type; null if there is none, or if it can't be read, which is logged.
    /// </summary>
    public static object? ParseNotificationData(ParleyNotificationType type, JsonNode? json) =>
        type == ParleyNotificationType.IN_GAME_REWARD && json is not null
            ? ParleyJson.Read(json, data => new ParleyInGameRewardNotificationDataInternal(data))
            : null;
}
