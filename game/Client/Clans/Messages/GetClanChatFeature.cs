/*
 * Brings clan chat messages into the rows of the open chat list. GetClanChatSystem turns the
 * list's UpdateRequest into a request for a page. When the page arrives, its ids are tied to rows,
 * the count of new messages is reset if it was the first page, and FinishPage takes the total. A
 * single new message is tied to a row too, but raises the total by one instead. The offset is read
 * from UpdateRequest and not from the answer, so the systems that read it are listed before the
 * one that finishes the page.
 */
namespace Wrenfield.Dunmarrow.Diorama.Messages;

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

        foreach (var row in ui.GetEntitiesWithPartOfFixedCountScrollSnap(chat.id))
        {
            if (row.HasReference)
                row.RemoveReference();
        }

        // The first id of a page goes to the row at the requested offset: offset 20 with three ids
        // fills rows 20, 21 and 22. Without a request it starts at row 0.
        var index = chat.HasUpdateRequest ? chat.UpdateRequest.Offset : 0;
        var ids = entity.HasClanChatMessagesEventMessage
            ? entity.ClanChatMessagesEventMessage.messageIds
            : [entity.ClanChatMessageMessageEventMessage.clanChatMessageId];
        foreach (var id in ids)
        {
            // An id not seen before gets an entity that holds only the id, so the row has
            // something to refer to.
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
    /// Only offset 0 shows the newest messages; loading an older page must leave the count of new
    /// ones alone.
    /// </summary>
    protected override bool Filter(EventMessageEntity entity) =>
        base.Filter(entity)
        && ui.ClanChatFixedCountScrollSnapEntity is { HasUpdateRequest: true, UpdateRequest.Offset: 0 };

    /// <summary>
    /// The last newest time becomes the previous one: with 500 stored and 900 arriving, the record
    /// becomes 0, 500, 900.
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
        if (ui.ClanChatFixedCountScrollSnapEntity is { } chat)
            chat.ReplaceTotalCount(chat.HasTotalCount ? chat.TotalCount.Value + 1 : 1);
    }
}

public sealed class GetClanChatSystem(UIContext ui, MetaContext meta, MessageContext messages, IClient client)
    : RequestSystem<UIEntity>(
        ui,
        UIMatcher.AllOf(UIMatcher.UpdateRequest, UIMatcher.ClanChatFixedCountScrollSnap),
        messages
    )
{
    /// <summary>
    /// Without a loaded player who is in a clan, no page is asked for.
    /// </summary>
    protected override bool Filter(UIEntity entity) =>
        base.Filter(entity) && meta.LoadedPlayerEntity is { HasPublicClanMemberInfo: true };

    protected override void ExecuteOnEach(UIEntity entity) =>
        Send(
            new GetClanChatMessagesMessage(client, skip: entity.UpdateRequest.Offset, limit: entity.UpdateRequest.Limit)
        );
}
