using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ClanChatMessagesView : FixedCountScrollSnapView, INewClanChatMessagesContextStateListener
{
    public void NewClanChatMessagesChanged(
        int newNewMessageCount,
        int newPreviousNewestUtcSeconds,
        int newCurrentNewestUtcSeconds
    )
    {
        if (newNewMessageCount > 0)
            RefreshData();
    }

    public void NewClanChatMessagesRemoved() { }

    protected override void Initialize(IListenerHandle listener)
    {
        base.Initialize(listener);
        listener.ReplaceNewClanChatMessagesContextStateListener(this);
    }

    protected override void InitializeEntity(UIEntity entity) => entity.IsClanChatFixedCountScrollSnap = true;

    protected override void CleanUpEntity(UIEntity entity) => entity.IsClanChatFixedCountScrollSnap = false;
}
