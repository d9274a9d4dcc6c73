/*
 * Covers the inbox from the button to the single mail. InboxUIBehaviour exposes the new-mail flag
 * and opens the menu, MailsUI reloads its list when that flag is raised, and MailView binds one
 * mail and opens it as a popup. The first two listen to the same context state, independently of
 * each other.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class InboxUIBehaviour : UIListenerBaseBehaviour, INewMailsContextStateListener
{
    public BoolViews HasNewMails = new();

    public void OnOpenInboxClick() => Singletons.MenuService.OpenInboxMenu();

    public void IsNewMailsChanged(bool newValue) => HasNewMails.Value = newValue;

    public override void CleanUp()
    {
        base.CleanUp();
        HasNewMails.Clear();
    }

    protected override void Initialize(IListenerHandle listener) => listener.AddNewMailsContextStateListener(this);
}

/// <summary>The list of all mails, which come from the server as they are scrolled into view.</summary>
public sealed class MailsUI : FixedCountScrollSnapView, INewMailsContextStateListener
{
    public void IsNewMailsChanged(bool newValue)
    {
        // Only a raised flag reloads the list. When it drops, nothing new has come and the rows
        // can stay.
        if (newValue)
            RefreshData();
    }

    protected override void Initialize(IListenerHandle listener)
    {
        base.Initialize(listener);
        listener.ReplaceNewMailsContextStateListener(this);
    }

    /// <summary>
    /// The flag marks this list's entity as the one for inbox mails. CleanUpEntity takes it off
    /// again, so that the entity does not keep the mark after the list is done with it.
    /// </summary>
    protected override void InitializeEntity(UIEntity entity) => entity.IsInboxMailsFixedCountScrollSnap = true;

    protected override void CleanUpEntity(UIEntity entity) => entity.IsInboxMailsFixedCountScrollSnap = false;
}

public sealed class MailView : MetaEntityStateView
{
    public MailInfoComponentViewClass mailInfo = new();

    public void OpenMail() => Singletons.MenuService.OpenInboxMailPopup(RawValue, asGlobalPopup: true);

    /// <summary>
    /// The mail's fields are listened to by mailInfo itself, so this view only passes on the id and
    /// later clears it.
    /// </summary>
    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        mailInfo.SetupListener(identifier, listener);

    protected override void CleanUp() => mailInfo.Clear();
}
