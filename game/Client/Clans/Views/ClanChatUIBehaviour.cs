/*
 * Drives the entry point to the clan chat: a mark while the count of new messages is above zero, a
 * trigger when that count rises, and a flag for clan membership. The chat and loaded-player
 * listeners are attached in Initialize. The membership listener follows only once a player is
 * loaded, because it is bound to that player's entity.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The way to the clan's chat, with a mark while there is something new.</summary>
public sealed class ClanChatUIBehaviour
    : UIListenerBaseBehaviour,
        INewClanChatMessagesContextStateListener,
        ILoadedPlayerContextStateListener,
        IPublicClanMemberInfoStateListener
{
    public NewClanChatMessagesComponentViewClass NewClanChatMessages = new();
    public BoolViews newClanChatMessage = new();
    public TriggerViews messageArrivedViews = new();

    /// <summary>Whether the player is in a clan.</summary>
    public BoolViews isInClan = new();

    // Null until the first count is known: what came while nobody looked is no news.
    int? messageCount;

    public void OnClanChatClick() => Singletons.MenuService.OpenClanChatMenu(asGlobalPopup: true);

    public void NewClanChatMessagesChanged(
        int newNewMessageCount,
        int newPreviousNewestUtcSeconds,
        int newCurrentNewestUtcSeconds
    )
    {
        // A comparison with null is false, so the first count triggers nothing. After that, going
        // from 2 to 5 triggers, while 5 to 5 or 5 to 0 does not.
        if (newNewMessageCount > messageCount)
            messageArrivedViews.Trigger();
        messageCount = newNewMessageCount;
        newClanChatMessage.Value = newNewMessageCount > 0;
        NewClanChatMessages.NewClanChatMessagesChanged(
            newNewMessageCount,
            newPreviousNewestUtcSeconds,
            newCurrentNewestUtcSeconds
        );
    }

    public void NewClanChatMessagesRemoved() => NewClanChatMessages.NewClanChatMessagesRemoved();

    public void IsLoadedPlayerChanged(bool newValue)
    {
        // LoadedPlayerEntity is used without a null check, which holds only after the player is
        // loaded.
        if (newValue)
            listener?.ReplacePublicClanMemberInfoStateListener(Meta.LoadedPlayerEntity!.id, this);
    }

    public void PublicClanMemberInfoChanged(
        ClanId newClanId,
        ClanRole newRole,
        long newStartDate,
        ClanProjectContributionDetails newClanProjectContributionDetails
    ) => isInClan.Value = true;

    public void PublicClanMemberInfoRemoved() => isInClan.Value = false;

    public override void CleanUp()
    {
        // Back to null, so the first count after the next set-up is again taken as a starting
        // point, not as an arrival.
        messageCount = null;
        NewClanChatMessages.Clear();
        Views.ClearAllOf(this);
    }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddNewClanChatMessagesContextStateListener(this);
        listener.AddLoadedPlayerContextStateListener(this);
    }
}
