/*
 * Reads and writes the chat of the caller's clan, which is kept in the clan_message table. Both
 * ways of sending check their own content and then meet in Write, which holds the limit on
 * frequency, stores the message and answers with it. Reading gives one page of messages together
 * with the profiles of the players they concern. A player without a clan is refused by OwnClan in
 * either direction.
 */
namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>What the members of a clan write to each other. Only the latest messages are kept.</summary>
static class ClanChatHandlers
{
    public static readonly CallFamily Calls = new()
    {
        { GetClanChatMessages, CallTraits.ReadOnly },
        SendClanChatMessage,
        SendClanChatEmojiMessage,
    };

    /// <summary>Answers with the messages of the caller's clan, the newest first.</summary>
    public static void GetClanChatMessages(CallContext call)
    {
        var clan = OwnClan(call);
        // The order goes by id, so newest first depends on ids that grow with time. The limit is
        // kept at zero or above because SQLite takes a negative LIMIT as no limit at all.
        var messages = call.Server.Database.All(
            "SELECT id, sender, content, time FROM clan_message WHERE clan = $1 ORDER BY id DESC LIMIT $2 OFFSET $3",
            row =>
                KeyValuePair.Create(
                    new ClanChatMessageId(row.GetString(0)),
                    new ClanChatMessage
                    {
                        clanId = clan.Id,
                        sender = new(row.GetString(1)),
                        content = Json.Deserialize<ClanChatMessageContent>(row.GetString(2)),
                        timestamp = row.GetInt64(3),
                    }
                ),
            clan.Id.value,
            Math.Clamp(call.Request.Get<int>("limit"), 0, clan.Values.chat.maxMessagesOnClient),
            Math.Max(call.Request.Get<int>("skip"), 0)
        );
        call.Reply.Community.clanChatMessages = messages.ToDictionary();
        // A message from the system has no player as its sender, so the player named in its
        // notification is described instead. Empty ids are dropped, and doubles must go because
        // ToDictionary throws on a key it already has.
        call.Reply.Community.publicPlayerInfos = messages
            .Select(message => message.Value)
            .Select(message =>
                message.sender.IsSystem ? message.content.notification.playerId : message.sender.GetPlayerId()
            )
            .Where(id => !id.IsEmpty())
            .Distinct()
            .ToDictionary(id => id, id => Profiles.Of(call, call.Server.Players.Look(id)!));
        // The count and the newest time cover the whole chat and not just this page, so the client
        // can tell whether there is more to fetch. In an empty chat max gives null, which coalesce
        // turns into 0.
        call.Reply.Add(
            new ClanChatMessagesResponse
            {
                messageIds = [.. messages.Select(message => message.Key)],
                totalCount = (int)
                    call.Server.Database.Number("SELECT count(*) FROM clan_message WHERE clan = $1", clan.Id.value),
                newestTimestamp = (int)
                    call.Server.Database.Number(
                        "SELECT coalesce(max(time), 0) FROM clan_message WHERE clan = $1",
                        clan.Id.value
                    ),
            }
        );
    }

    public static void SendClanChatMessage(CallContext call)
    {
        var text = call.Request.Get<string>("content");
        Refuse.Unless(text.Length > 0, Refusal.MessageContentMissing, "content");
        // Length counts UTF-16 units, so a sign outside the basic plane, such as many emojis,
        // counts as two.
        Refuse.Unless(
            text.Length <= call.Balance.GetClansDefaultBalanceValues().chat.maxCharsPerMessage,
            Refusal.ChatMessageContentTooBig,
            "content"
        );
        Write(call, new() { type = ClanChatMessageType.LiteralChatMessage, message = text });
    }

    public static void SendClanChatEmojiMessage(CallContext call)
    {
        var emoji = call.Request.Get<TemplateId>("emojiTemplateId");
        // Only emojis the player has unlocked can be sent. The message stores the template's id
        // and no text.
        Refuse.Unless(
            call.Player.emojis.unlocked.Contains(emoji),
            Refusal.InvalidEmojiTemplateId,
            "The player doesn't have it."
        );
        Write(call, new() { type = ClanChatMessageType.EmojiChatMessage, templateId = emoji.value });
    }

    /// <summary>
    /// Texts and emojis share one limit, since the count doesn't look at the type of a message.
    /// </summary>
    static void Write(CallContext call, ClanChatMessageContent content)
    {
        var (clan, database) = (OwnClan(call), call.Server.Database);
        var limits = clan.Values.chat;
        // Counts the sender's messages within the last maxSendTimeSpanSeconds. With a maxSend of
        // 5, four recent ones let a fifth through, and the next is refused until the oldest has
        // left the span. One that is exactly as old as the span no longer counts.
        Refuse.Unless(
            database.Number(
                "SELECT count(*) FROM clan_message WHERE clan = $1 AND sender = $2 AND time > $3",
                clan.Id.value,
                call.PlayerId.value,
                call.UtcSeconds - limits.maxSendTimeSpanSeconds
            ) < limits.maxSend,
            Refusal.ChatMessageSpamTime,
            "Too many in too short a time."
        );

        var id = clan.Write(new(call.PlayerId.value), content);

        // The reply is built from what was just written, without reading it back, under the id
        // that Write of the clan gave out.
        call.Reply.Community.clanChatMessages = new()
        {
            [id] = new()
            {
                clanId = clan.Id,
                sender = new(call.PlayerId.value),
                content = content,
                timestamp = call.UtcSeconds,
            },
        };
        call.Reply.Add(new SendClanChatResponse { clanChatMessageId = id });
    }

    static Clan OwnClan(CallContext call) => call.Clan ?? throw Refusal.PlayerIsNotInClan.Because($"{call.PlayerId}");
}
