/*
 * Shows one clan chat message and sorts it by kind, with flags for literal, system, emoji and new
 * messages. ClanChatMessageChanged sets the flags from the message. The mark for new messages also
 * depends on the shared NewClanChatMessages state, so ShowIsNew runs when either of the two
 * changes.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A message of the clan's chat. A long press copies its text.</summary>
public sealed class ClanChatMessageItemUI
    : MetaEntityStateView,
        IClanChatMessageStateListener,
        INewClanChatMessagesContextStateListener,
        IPointerDown,
        IPointerUp
{
    public ClanChatMessageComponentViewClass clanChatMessage = new();
    public BoolViews isLoaded = new();
    public BoolViews isLiteralMessage = new();
    public BoolViews isSystemMessage = new();
    public BoolViews isEmojiMessage = new();
    public BoolViews isNewMessage = new();
    public MetaEntityIdViews playerSender = new();

    public void OnPointerDown(PointerEventData pointer)
    {
        if (isLiteralMessage.Value)
            Singletons.ClipboardService.Start();
    }

    public void OnPointerUp(PointerEventData pointer)
    {
        // Start and Stop are both limited to literal messages. The text is handed over on release,
        // as an empty string if there is none.
        if (isLiteralMessage.Value)
            Singletons.ClipboardService.Stop(clanChatMessage.ContentMessage.Value ?? "");
    }

    public void ClanChatMessageChanged(
        ClanId newClanId,
        SystemOrPlayerId newSender,
        ClanChatMessageContent newContent,
        long newTimestamp
    )
    {
        clanChatMessage.ClanChatMessageChanged(newClanId, newSender, newContent, newTimestamp);
        isLoaded.Value = true;
        isLiteralMessage.Value = newContent.type == ClanChatMessageType.LiteralChatMessage;
        isSystemMessage.Value = newSender.IsSystem;
        isEmojiMessage.Value = newContent.type == ClanChatMessageType.EmojiChatMessage;
        // The sender's value is read just for a player id; any other sender, such as the system,
        // is shown as PlayerId.Empty.
        playerSender.Show(newSender.IsPlayerId ? new PlayerId(newSender.value!) : PlayerId.Empty);
        // Must follow the update of clanChatMessage, whose timestamp it compares.
        ShowIsNew();
    }

    public void ClanChatMessageRemoved() => CleanUp();

    public void NewClanChatMessagesChanged(
        int newNewMessageCount,
        int newPreviousNewestUtcSeconds,
        int newCurrentNewestUtcSeconds
    ) => ShowIsNew();

    public void NewClanChatMessagesRemoved() { }

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.AddClanChatMessageStateListener(identifier, this);
        listener.AddNewClanChatMessagesContextStateListener(this);
    }

    protected override void CleanUp()
    {
        clanChatMessage.Clear();
        Views.Clear(isLoaded, isLiteralMessage, isSystemMessage, isEmojiMessage, isNewMessage, playerSender);
    }

    /// <summary>
    /// The comparison is strict: with a previous newest of 100, a message at 101 is new and one at
    /// 100 is not. Without the component the limit is 0, so any positive timestamp counts as new.
    /// </summary>
    void ShowIsNew() =>
        isNewMessage.Value =
            clanChatMessage.Timestamp.Value
            > (Meta.HasNewClanChatMessages ? Meta.NewClanChatMessages.PreviousNewestUtcSeconds : 0);
}
