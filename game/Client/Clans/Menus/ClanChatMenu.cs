using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Where the members of a clan meet: their chat, and what they build together.</summary>
public sealed class ClanChatMenu : UIMenu<ClanChatMenuArgs>, IPublicClanMemberInfoStateListener
{
    public StringViews title = new();
    public StringViews description = new();
    public SendClanChatMessageButton sendClanChatMessageButton = new();
    public GetClanChatMessagesButton getClanChatMessagesButton = new();
    public InputField? chatMessage;
    public IntViews currentMessageLength = new();
    public IntViews maxMessageLength = new();
    public BoolViews messageLengthLimitReached = new();
    public ClanChatMessagesView? messages;
    public Toggle? chatTab;

    IListenerHandle? listener;

    public override void Init(ClanChatMenuArgs args)
    {
        ListenerHandles.Take(ref listener).AddPublicClanMemberInfoStateListener(Meta.LoadedPlayerEntity!.id, this);
        title.Value = Kind.TitleKey;
        chatMessage?.Changed.Remove(OnChatMessageChange);
        chatMessage?.Changed.Add(OnChatMessageChange);
        var chat = Singletons.BalanceValuesProvider.GetClansDefaultBalanceValues().chat;
        getClanChatMessagesButton.Refresh(0, chat.maxMessagesOnClient);
        RefreshSendButton();
        maxMessageLength.Value = chat.maxCharsPerMessage;

        // Whoever has sent many messages may go on after a pause, without typing another letter.
        InvokeRepeating(RefreshSendButton, first: 1, interval: 1);
        if (Meta is { HasNewClanChatMessages: true, NewClanChatMessages.NewMessageCount: > 0 })
            chatTab?.IsOn = true;
    }

    public void OnChatMessageChange(string text)
    {
        RefreshSendButton();
        currentMessageLength.Value = text.Length;
        messageLengthLimitReached.Value = maxMessageLength.Value < currentMessageLength.Value;
    }

    /// <summary>
    /// A player who has sent many messages has to pause, and the next one stays in its field until then. The pause may
    /// have begun or ended since the last letter was typed.
    /// </summary>
    public void OnSendClanChatMessageClick()
    {
        RefreshSendButton();
        sendClanChatMessageButton.SendClanChatMessage();
        if (!sendClanChatMessageButton.EnabledViews.Value)
            return;

        chatMessage?.Text = "";
        ShowNewestMessages();
    }

    public void ShowNewestMessages() => messages?.JumpToFirst();

    public void OnOpenEmojiMenuClick() => Singletons.MenuService.OpenEmojiMenu(asGlobalPopup: true);

    public void OpenClanLeaderboard() => ClanLinks.ShowLeaderboard();

    public void PublicClanMemberInfoChanged(
        ClanId newClanId,
        ClanRole newRole,
        long newStartDate,
        ClanProjectContributionDetails newClanProjectContributionDetails
    ) { }

    /// <summary>The player has left, or was sent away.</summary>
    public void PublicClanMemberInfoRemoved() => CloseMenu();

    protected override void CleanUp()
    {
        ListenerHandles.Return(ref listener);
        chatMessage?.Changed.Remove(OnChatMessageChange);
        CancelInvoke(RefreshSendButton);
    }

    void RefreshSendButton() => sendClanChatMessageButton.Refresh(chatMessage?.Text ?? "");
}
