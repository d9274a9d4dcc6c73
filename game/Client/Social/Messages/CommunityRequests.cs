/*
 * Turns request components and the loaded player's entity into messages for the client. Each
 * system names the entities it watches in its matcher and sends one message for each entity it is
 * given.
 */
namespace Wrenfield.Dunmarrow.Diorama.Messages;

public sealed class GetMailsSystem(UIContext ui, MessageContext messages, IClient client)
    : RequestSystem<UIEntity>(
        ui,
        UIMatcher.AllOf(UIMatcher.UpdateRequest, UIMatcher.InboxMailsFixedCountScrollSnap),
        messages
    )
{
    /// <summary>
    /// The request stays on the list, because ReferenceMailsSystem reads its offset when the page
    /// arrives. FinishPage removes it afterwards.
    /// </summary>
    protected override void ExecuteOnEach(UIEntity entity) =>
        Send(new GetMailsMessage(client, limit: entity.UpdateRequest.Limit, skip: entity.UpdateRequest.Offset));
}

public sealed class GetNewestMailInfoSystem(MetaContext meta, MessageContext messages, IClient client)
    : RequestSystem<MetaEntity>(meta, MetaMatcher.LoadedPlayer, messages)
{
    protected override void ExecuteOnEach(MetaEntity entity) => Send(new GetLatestMailTimestampMessage(client));
}

public sealed class RequestClanLeaderboardUpdateSystem(MetaContext meta, MessageContext messages, IClient client)
    : RequestSystem<MetaEntity>(meta, MetaMatcher.ClanLeaderboardUpdateRequest, messages)
{
    protected override void ExecuteOnEach(MetaEntity entity)
    {
        var page = entity.ClanLeaderboardUpdateRequest;
        // A filter on the same entity turns the request into a search, with the same offset and
        // count.
        Send(
            entity.HasFilteredLeaderboard
                ? new SearchClanMessage(client, entity.FilteredLeaderboard.Filter, page.Offset, page.Count)
                : new GetClanLeaderboardMessage(client, page.Offset, page.Count)
        );
    }
}
