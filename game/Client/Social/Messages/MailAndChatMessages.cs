/*
 * Feeds mail and clan chat events into the paged lists of the UI. The reference systems find or
 * create a meta entity for each id and point a row at it, counting from the offset of the list's
 * pending request; the finish systems then remove that request and set the total, so they must run
 * later. PagedLists holds the row lookup and the end of a page for both lists. A mail page leaves
 * the other rows alone, while a chat event empties all rows of the list first.
 */
namespace Wrenfield.Dunmarrow.Diorama.Messages;

[Children(
    typeof(ReferenceMailsSystem),
    typeof(SetLastMailTimestampSystem),
    typeof(SetNewMailsSystem),
    typeof(FinishMailPageSystem)
)]
public sealed partial class GetMailFeature : Feature;

/// <summary>Points the rows of a page at their mails. What the mails say comes as community data.</summary>
public sealed class ReferenceMailsSystem(EventMessageContext events, UIContext ui, MetaContext meta)
    : EventMessageSystem(events, EventMessageMatcher.GetMailsEventMessage)
{
    protected override void ExecuteOnEach(EventMessageEntity entity)
    {
        // The page itself does not say where it belongs. Only the pending request does, so without
        // one it is ignored.
        if (ui.InboxMailsFixedCountScrollSnapEntity is not { HasUpdateRequest: true } inbox)
            return;

        var index = inbox.UpdateRequest.Offset;
        foreach (var id in entity.GetMailsEventMessage.mailIds)
        {
            // The pattern leaves mail null for an unknown id. The assignment then fills it, so it
            // is set on both paths below.
            if (meta.TryGetEntityWithMailId(id) is not { } mail)
                (mail = meta.CreateEntity()).AddMailId(id);
            ui.Row(inbox, index++).ReplaceReference(mail.id);
        }
    }
}

/// <summary>Notes that the player has seen the newest mail when he looks at the first page.</summary>
public sealed class SetLastMailTimestampSystem(
    EventMessageContext events,
    UIContext ui,
    IPlayerSettingsService settings
) : EventMessageSystem(events, EventMessageMatcher.GetLatestMailTimestampEventMessage)
{
    public const string Key = "Inbox_NewestKnownMessageTimestamp";

    /// <summary>
    /// Only a request for the top of the list shows the newest mail. A later page, such as offset
    /// 20, leaves the stored timestamp alone.
    /// </summary>
    protected override bool Filter(EventMessageEntity entity) =>
        base.Filter(entity)
        && ui.InboxMailsFixedCountScrollSnapEntity is { HasUpdateRequest: true, UpdateRequest.Offset: <= 0 };

    protected override void ExecuteOnEach(EventMessageEntity entity) =>
        settings.Change(Key, entity.GetLatestMailTimestampEventMessage.latestMailTimestamp);
}

/// <summary>
/// Should run after SetLastMailTimestampSystem, which handles the same event. Otherwise the flag
/// would be set for a mail that is on the page being opened.
/// </summary>
public sealed class SetNewMailsSystem(EventMessageContext events, MetaContext meta, IPlayerSettingsService settings)
    : EventMessageSystem(events, EventMessageMatcher.GetLatestMailTimestampEventMessage)
{
    protected override void ExecuteOnEach(EventMessageEntity entity) =>
        meta.IsNewMails =
            settings.Get(SetLastMailTimestampSystem.Key, 0)
            < entity.GetLatestMailTimestampEventMessage.latestMailTimestamp;
}

public sealed class FinishMailPageSystem(EventMessageContext events, UIContext ui)
    : EventMessageSystem(events, EventMessageMatcher.GetMailsEventMessage)
{
    protected override void ExecuteOnEach(EventMessageEntity entity) =>
        ui.InboxMailsFixedCountScrollSnapEntity?.FinishPage(entity.GetMailsEventMessage.totalCount);
}

[Children(
    typeof(ReferenceChatMessagesSystem),
    typeof(UpdateNewClanChatMessagesSystem),
    typeof(FinishChatPageSystem),
    typeof(UpdateTotalCountOnNewChatMessageSystem)
)]
public sealed partial class GetClanChatFeature : Feature;

/// <summary>Each new message moves all others down, so rows outside the page are emptied and asked for again.</summary>
public sealed class ReferenceChatMessagesSystem(EventMessageContext events, UIContext ui, MetaContext meta)
    : EventMessageSystem(
        events,
        EventMessageMatcher.AnyOf(
            EventMessageMatcher.ClanChatMessagesEventMessage,
            EventMessageMatcher.ClanChatMessageMessageEventMessage
        )
    )
{
    protected override void ExecuteOnEach(EventMessageEntity entity)
    {
        if (ui.ClanChatFixedCountScrollSnapEntity is not { } chat)
            return;

        // Rows on the page are emptied too and get their reference back below. The check is needed
        // because a row may already be empty.
        foreach (var row in ui.GetEntitiesWithPartOfFixedCountScrollSnap(chat.id))
        {
            if (row.HasReference)
                row.RemoveReference();
        }

        // A message can arrive while no page is asked for. It then goes to row 0, at the top of
        // the list.
        var index = chat.HasUpdateRequest ? chat.UpdateRequest.Offset : 0;
        // The matcher lets either kind of event through, so a single message is handled as a page
        // of one.
        var ids = entity.HasClanChatMessagesEventMessage
            ? entity.ClanChatMessagesEventMessage.messageIds
            : [entity.ClanChatMessageMessageEventMessage.clanChatMessageId];
        foreach (var id in ids)
        {
            if (meta.TryGetEntityWithClanChatMessageId(id) is not { } message)
                (message = meta.CreateEntity()).AddClanChatMessageId(id);
            ui.Row(chat, index++).ReplaceReference(message.id);
        }
    }
}

public sealed class UpdateNewClanChatMessagesSystem(EventMessageContext events, UIContext ui, MetaContext meta)
    : EventMessageSystem(events, EventMessageMatcher.ClanChatMessagesEventMessage)
{
    /// <summary>
    /// Pages further down hold older messages, so only the page at offset 0 updates the newest
    /// timestamp.
    /// </summary>
    protected override bool Filter(EventMessageEntity entity) =>
        base.Filter(entity)
        && ui.ClanChatFixedCountScrollSnapEntity is { HasUpdateRequest: true, UpdateRequest.Offset: 0 };

    /// <summary>
    /// Passes on the newest time known so far, or 0 if there is none yet, next to the newest time
    /// of this page.
    /// </summary>
    protected override void ExecuteOnEach(EventMessageEntity entity) =>
        meta.ReplaceNewClanChatMessages(
            0,
            meta.HasNewClanChatMessages ? meta.NewClanChatMessages.CurrentNewestUtcSeconds : 0,
            entity.ClanChatMessagesEventMessage.newestTimestamp
        );
}

public sealed class FinishChatPageSystem(EventMessageContext events, UIContext ui)
    : EventMessageSystem(events, EventMessageMatcher.ClanChatMessagesEventMessage)
{
    protected override void ExecuteOnEach(EventMessageEntity entity) =>
        ui.ClanChatFixedCountScrollSnapEntity?.FinishPage(entity.ClanChatMessagesEventMessage.totalCount);
}

public sealed class UpdateTotalCountOnNewChatMessageSystem(EventMessageContext events, UIContext ui)
    : EventMessageSystem(events, EventMessageMatcher.ClanChatMessageMessageEventMessage)
{
    protected override void ExecuteOnEach(EventMessageEntity entity)
    {
        // A single message carries no total, so the known one is raised, for instance from 41 to
        // 42. A list that has no total yet starts at 1.
        if (ui.ClanChatFixedCountScrollSnapEntity is { } chat)
            chat.ReplaceTotalCount(chat.HasTotalCount ? chat.TotalCount.Value + 1 : 1);
    }
}

file static class PagedLists
{
    /// <summary>
    /// Gives back the row for an index and creates it on first use, so a page that arrives twice
    /// reuses its rows.
    /// </summary>
    public static UIEntity Row(this UIContext ui, UIEntity list, int index)
    {
        if (ui.TryGetEntityWithFixedCountScrollSnapIndex(list.id, index) is { } row)
            return row;

        row = ui.CreateEntity();
        row.AddDependency(list.id);
        // By this component the chat finds all rows of a list when it empties them. Together with
        // the index it lets the next call find this row again.
        row.AddPartOfFixedCountScrollSnap(list.id);
        row.AddIndex(index);
        return row;
    }

    /// <summary>
    /// Removing the request marks the page as answered. The total is set even if no request was
    /// pending.
    /// </summary>
    public static void FinishPage(this UIEntity list, int totalCount)
    {
        if (list.HasUpdateRequest)
            list.RemoveUpdateRequest();
        list.ReplaceTotalCount(totalCount);
    }
}
