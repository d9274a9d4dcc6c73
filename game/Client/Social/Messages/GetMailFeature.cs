/*
 * Handles the answers to mail requests. ReferenceMailsSystem ties the mail ids to rows of the
 * inbox, counting from the offset in the pending request, so it must run before
 * FinishMailPageSystem ends that request. The newest timestamp is stored under a settings key
 * while the first page is requested, and SetNewMailsSystem compares against the same key.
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
        // Without an open inbox and a pending request there is no offset to place the page at, so
        // the ids are dropped.
        if (ui.InboxMailsFixedCountScrollSnapEntity is not { HasUpdateRequest: true } inbox)
            return;

        var index = inbox.UpdateRequest.Offset;
        foreach (var id in entity.GetMailsEventMessage.mailIds)
        {
            // An unknown id gets an entity with nothing but that id, so that the row can point at
            // it at once.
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

    protected override bool Filter(EventMessageEntity entity) =>
        base.Filter(entity)
        && ui.InboxMailsFixedCountScrollSnapEntity is { HasUpdateRequest: true, UpdateRequest.Offset: <= 0 };

    protected override void ExecuteOnEach(EventMessageEntity entity) =>
        settings.Change(Key, entity.GetLatestMailTimestampEventMessage.latestMailTimestamp);
}

public sealed class SetNewMailsSystem(EventMessageContext events, MetaContext meta, IPlayerSettingsService settings)
    : EventMessageSystem(events, EventMessageMatcher.GetLatestMailTimestampEventMessage)
{
    /// <summary>
    /// Until a timestamp is stored the default is 0, so any positive one counts as new. Equal
    /// timestamps do not, which turns the flag off once SetLastMailTimestampSystem has stored this
    /// one.
    /// </summary>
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
