/*
 * Sends and fetches clan messages by creating action entities, and lists the message entities that
 * the meta context holds at that moment. The list is read anew on each draw, so messages turn up
 * once they are in the context, with no link back to the press that asked for them.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Talks in the clan's chat, and lists what it holds.</summary>
public sealed class ClansChatTab : IDebugTab
{
    string chatMessage = "Type Chat Message in here";
    int chatMessageCount;

    public string Name => "Clan Chat";
    public bool IsEnabled => false;
    public int WindowWidth => 600;

    static ActionContext Actions => Singletons.ECS.DioramaContexts.Action;

    public void RenderPage()
    {
        if (Singletons.ClientCheats is null)
            return;

        var meta = Singletons.ECS.Contexts.meta;
        // This is just a notice: the controls below are drawn and work without a clan too.
        if (meta.GetGroup(MetaMatcher.PrivateClanInfo).count == 0)
            Gui.Label("You're not part of any clan. You need to join a clan first to send or receive chat messages");
        chatMessage = Gui.TextField(chatMessage);
        if (Gui.Button("Send Chat Message"))
        {
            Actions.CreateEntity().AddSendClanChatMessageMessageAction(chatMessage);
            chatMessage = "";
        }
        Gui.Space(10);
        if (Gui.Button("Refresh Chat Messages"))
        {
            var chat = Singletons.BalanceValuesProvider.GetClansDefaultBalanceValues().chat;
            Actions.CreateEntity().AddGetClanChatMessagesMessageAction(0, chat.maxMessagesOnClient);
        }
        using (Gui.Row())
        {
            Gui.Label("Chat Messages: ");
            // The number comes from the previous draw, since the messages are counted further
            // down; the first draw shows 0.
            Gui.Label($"{chatMessageCount}");
        }

        var messages = meta.GetGroup(MetaMatcher.ClanChatMessage).GetEntities();
        chatMessageCount = messages.Length;
        foreach (var message in messages)
        {
            using var row = Gui.Row();
            Gui.Label($"Sender: {message.ClanChatMessage.sender.value}");
            Gui.Label($"Content: {message.ClanChatMessage.content?.message}");
        }
    }
}
