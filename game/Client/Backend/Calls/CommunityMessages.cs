/*
 * Sends requests about other players and their villages, the player's own name and portrait,
 * leagues, seasons and story progress. The messages leave their replies to the base class. Two of
 * them change what happens on failure: the visit to a village, and the story request, which can do
 * without the other players.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class RequestVillageMessage(
    IClient client,
    PlayerId ownerPlayerId,
    VillageId villageId,
    VillageType requestVillageType
) : NakamaTypeNamedLogEventMessage(client)
{
    // A refused visit leads home. It leaves nothing that a reload of the account would have to undo.
    public override MessageResponseErrorBehaviour ResponseErrorBehaviour => MessageResponseErrorBehaviour.HandleError;

    protected override RequestParameters Parameters =>
        [("ownerPlayerId", ownerPlayerId), ("villageId", villageId), ("requestVillageType", requestVillageType)];
}

public sealed class GetPlayerProfileMessage(IClient client, PlayerId requestedPlayerId)
    : NakamaTypeNamedLogEventMessage(client)
{
    protected override RequestParameters Parameters => [("requestedPlayerId", requestedPlayerId)];
}

public sealed class ClaimPlayerDisplayNameMessage(IClient client, string name) : NakamaTypeNamedLogEventMessage(client)
{
    protected override RequestParameters Parameters => [("name", name)];
}

/// <summary>
/// The key sent is "portraitTemplateId", without the "player" of the C# name.
/// </summary>
public sealed class SetPlayerPortraitMessage(IClient client, TemplateId playerPortraitTemplateId)
    : NakamaTypeNamedLogEventMessage(client)
{
    protected override RequestParameters Parameters => [("portraitTemplateId", playerPortraitTemplateId)];
}

public sealed class GetLeagueInfoMessage(IClient client, LeagueId leagueId, bool excludePlayers)
    : NakamaTypeNamedLogEventMessage(client)
{
    protected override RequestParameters Parameters => [("leagueId", leagueId), ("excludePlayers", excludePlayers)];
}

public sealed class JoinCompetitiveSeasonMessage(IClient client, TemplateId competitiveSeasonTemplateId)
    : NakamaTypeNamedLogEventMessage(client)
{
    protected override RequestParameters Parameters => [("competitiveSeasonTemplateId", competitiveSeasonTemplateId)];
}

/// <summary>
/// Names no season, so the server has to know which one the player is in.
/// </summary>
public sealed class LeaveCompetitiveSeasonMessage(IClient client) : NakamaTypeNamedLogEventMessage(client);

public sealed partial class GetPublicPlayersProfilesMessage
{
    /// <summary>The players are sent only if the caller names any.</summary>
    public PlayerId[] PlayerIds { get; init; } = [];

    /// <summary>
    /// With an empty array the key is left out altogether, and no empty list is sent.
    /// </summary>
    protected override RequestParameters Parameters => PlayerIds.Length > 0 ? [("playerIds", PlayerIds)] : [];
}

public sealed partial class GetStoryProgressMessage
{
    // The other players are only an ornament of the list. If they can't be fetched, that isn't worth a restart.
    protected override FailedMessageHandlingResult HandleFailedMessage(ITypedResponse response)
    {
        // The base class decides first, and only its Failed is overruled, while the players are
        // still asked for. Clearing the flag before the resend makes this happen once: if the
        // smaller request fails as well, the flag is already false and Failed stands.
        var result = base.HandleFailedMessage(response);
        if (result != FailedMessageHandlingResult.Failed || !IncludeLeaderboardPlayers)
            return result;

        IncludeLeaderboardPlayers = false;
        return FailedMessageHandlingResult.Resend;
    }
}
