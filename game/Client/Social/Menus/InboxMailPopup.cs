/*
 * Publishes the id of the mail's entity through MailView when the menu is initialised.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows one mail.</summary>
public sealed class InboxMailPopup : UIMenu<InboxMailPopupArgs>
{
    public MetaEntityIdViews MailView = new();

    public override void Init(InboxMailPopupArgs args) => MailView.Value = args.mailEntityId;
}
