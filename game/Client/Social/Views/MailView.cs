/*
 * Binds a mail entity to mailInfo, which listens for the mail's details itself, and opens that
 * same entity's mail in a popup.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class MailView : MetaEntityStateView
{
    public MailInfoComponentViewClass mailInfo = new();

    public void OpenMail() => Singletons.MenuService.OpenInboxMailPopup(RawValue, asGlobalPopup: true);

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        mailInfo.SetupListener(identifier, listener);

    protected override void CleanUp() => mailInfo.Clear();
}
