using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The list of all mails, which come from the server as they are scrolled into view.</summary>
public sealed class MailsUI : FixedCountScrollSnapView, INewMailsContextStateListener
{
    public void IsNewMailsChanged(bool newValue)
    {
        if (newValue)
            RefreshData();
    }

    protected override void Initialize(IListenerHandle listener)
    {
        base.Initialize(listener);
        listener.ReplaceNewMailsContextStateListener(this);
    }

    protected override void InitializeEntity(UIEntity entity) => entity.IsInboxMailsFixedCountScrollSnap = true;

    protected override void CleanUpEntity(UIEntity entity) => entity.IsInboxMailsFixedCountScrollSnap = false;
}
