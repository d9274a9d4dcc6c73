/*
 * Reads a player's notifications, each an envelope with a type and a record that depends on the
 * type. The envelope's constructor parses the type and lets NotificationUtils turn the nested JSON
 * into the matching record. Receivers test data for the class they handle, such as the one here
 * for a reward in the game.
 */
using System.Text.Json.Nodes;
using static Parley.ParleyConnectInternal;

namespace Parley;

/// <summary>A message to one player.</summary>
public abstract class ParleyNotificationData
{
    public abstract string? id { get; set; }
    public abstract long timestamp { get; set; }
    public abstract ParleyNotificationType type { get; set; }

    /// <summary>The record that belongs to the type, such as <see cref="ParleyInGameRewardNotificationData"/>.</summary>
    public abstract object? data { get; set; }
}

public sealed class ParleyNotificationDataInternal : ParleyNotificationData
{
    public ParleyNotificationDataInternal(JsonNode json)
    {
        ArgumentNullException.ThrowIfNull(json);
        id = json.Text(ReturnValueKeys.NotificationId);
        // A timestamp that is missing or can't be parsed becomes 0, the fallback of Ticks.
        timestamp = json.Ticks(ReturnValueKeys.NotificationTimestamp);
        type = NotificationUtils.ParseNotificationType(json.Text(ReturnValueKeys.NotificationType));
        // Needs type, which therefore has to be parsed before it.
        data = NotificationUtils.ParseNotificationData(type, json[ReturnValueKeys.NotificationData]);
    }

    public override string? id { get; set; }
    public override long timestamp { get; set; }
    public override ParleyNotificationType type { get; set; }
    public override object? data { get; set; }
}

/// <summary>The player has redeemed a prize, and the game owes something for it.</summary>
public abstract class ParleyInGameRewardNotificationData
{
    public abstract ParleyInGameRewardData reward { get; set; }
    public abstract long redemptionConfirmedTimestamp { get; set; }
}

public sealed class ParleyInGameRewardNotificationDataInternal : ParleyInGameRewardNotificationData
{
    public ParleyInGameRewardNotificationDataInternal(JsonNode json)
    {
        ArgumentNullException.ThrowIfNull(json);
        // The reward's members lie in the same JSON object as the time of redemption, not in a
        // nested one, so both are read from this node.
        reward = new ParleyInGameRewardDataInternal(json);
        redemptionConfirmedTimestamp = json.Ticks(ReturnValueKeys.RedemptionConfirmedTimestamp);
    }

    public override ParleyInGameRewardData reward { get; set; }
    public override long redemptionConfirmedTimestamp { get; set; }
}
