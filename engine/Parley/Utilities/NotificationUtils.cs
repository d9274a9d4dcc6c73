using System.Text.Json.Nodes;

namespace Parley;

public static class NotificationUtils
{
    public static ParleyNotificationType ParseNotificationType(
        string? str,
        ParleyNotificationType fallback = ParleyNotificationType.UNKNOWN
    ) => Enum.TryParse(str, out ParleyNotificationType type) ? type : fallback;

    /// <summary>Null for a type without a record, and for one that can't be read, which is logged.</summary>
    public static object? ParseNotificationData(ParleyNotificationType type, JsonNode? json) =>
        type == ParleyNotificationType.IN_GAME_REWARD && json is not null
            ? ParleyJson.Read(json, data => new ParleyInGameRewardNotificationDataInternal(data))
            : null;
}
