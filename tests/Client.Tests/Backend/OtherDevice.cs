using Wrenfield.Dunmarrow.GameServer;

namespace Wrenfield.Dunmarrow.Diorama.Tests.Backend;

/// <summary>A second device of the same player.</summary>
static class OtherDevice
{
    public static async Task LogIn(GameServerWire wire, string deviceId)
    {
        var tokens = await wire.Answer(
            "POST",
            "/v2/account/authenticate/device",
            $"Basic {Convert.ToBase64String("defaultkey:"u8)}",
            $$"""{"id": "{{deviceId}}"}"""
        );
        await wire.Answer(
            "POST",
            "/v2/rpc/Authenticate",
            $"Bearer {GSObject.FromJson(tokens.Body)!.GetString("token")}",
            Json.Serialize("""{"eventKey": "Authenticate", "requestId": "1"}""")
        );
    }
}
