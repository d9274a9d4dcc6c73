using System.Text.Json.Nodes;
using Wrenfield.Dunmarrow.GameServer;

namespace Wrenfield.Dunmarrow.Diorama.Tests.Backend;

/// <summary>A second device, of the same player or of another one.</summary>
static class OtherDevice
{
    /// <param name="wire">To the server.</param>
    /// <param name="deviceId">A device that the server doesn't know belongs to a new player.</param>
    /// <param name="calls">What the player does then, with the parameters of each call.</param>
    public static async Task LogIn(GameServerWire wire, string deviceId, params (string Id, object Parameters)[] calls)
    {
        var tokens = await wire.Answer(
            "POST",
            "/v2/account/authenticate/device?create=true",
            $"Basic {Convert.ToBase64String("defaultkey:"u8)}",
            $$"""{"id": "{{deviceId}}"}"""
        );
        foreach (var (index, (id, parameters)) in calls.Prepend(("Authenticate", new { })).Index())
        {
            var request = JsonNode.Parse(Json.Serialize(parameters))!;
            (request["eventKey"], request["requestId"]) = (id, $"{deviceId}_{index}");
            var answer = await wire.Answer(
                "POST",
                $"/v2/rpc/{id}",
                $"Bearer {GSObject.FromJson(tokens.Body)!.GetString("token")}",
                Json.Serialize(request.ToJsonString())
            );
            Assert.DoesNotContain("error", answer.Body, StringComparison.Ordinal);
        }
    }
}
