/*
 * Mirrors the new-mail context flag into a bindable view for the inbox button, and opens the inbox
 * menu on a click.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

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
