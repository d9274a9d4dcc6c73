/*
 * Requests mails through an action entity and lists those that the meta context already holds, so
 * the list is drawn whether or not the button was ever pressed.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The player's mails by title and id.</summary>
public sealed class InboxDebugTab : IDebugTab
{
    readonly IMatcher<MetaEntity> cachedMailsMatcher = MetaMatcher.AllOf(MetaMatcher.MailId, MetaMatcher.MailInfo);

    public string Name => "Inbox";
    public bool IsEnabled => false;
    public int WindowWidth => 600;

    public void RenderPage()
    {
        if (Gui.Button("Get Mails"))
            Singletons.ECS.DioramaContexts.Action.CreateEntity().AddGetMailsMessageAction(10, 0);
        foreach (var mail in Singletons.ECS.Contexts.meta.GetGroup(cachedMailsMatcher).GetEntities())
        {
            using var row = Gui.Row();
            // A mail without a body still gets a row, with an empty title beside its id.
            Gui.Label(mail.MailInfo.mailBody?.title ?? "");
            Gui.Label($"{mail.MailId.Value}");
        }
    }
}
