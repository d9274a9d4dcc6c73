/*
 * Keeps the scrolling list of clan chat messages current without moving it under a player who is
 * reading. A report of new messages refreshes the data, and UpdateCount corrects the position when
 * the count grows.
 */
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

    /// <summary>
    /// A new message comes first in the list. If the player is reading older ones, the list goes on showing those.
    /// </summary>
    protected override void UpdateCount(int count)
    {
        // Both values are read before the base call changes the count. Going from 20 messages to
        // 23 while reading old ones jumps by 3; a first fill, with 0 before, does not jump.
        var (before, readsOld) = (Count, !FirstElementVisible.Value);
        base.UpdateCount(count);
        if (readsOld && before > 0 && count > before)
            JumpBy(count - before);
    }

    protected override void Initialize(IListenerHandle listener)
    {
        base.Initialize(listener);
        listener.ReplaceNewClanChatMessagesContextStateListener(this);
    }

    protected override void InitializeEntity(UIEntity entity) => entity.IsClanChatFixedCountScrollSnap = true;

    protected override void CleanUpEntity(UIEntity entity) => entity.IsClanChatFixedCountScrollSnap = false;
}
