/*
 * Gives typed access to a reply's raw data: derived responses read their fields by key through the
 * shared Reply cast.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public class NakamaTypedResponse(GSData response) : GSTypedResponse(response)
{
    protected GSData Reply => (GSData)BaseData;
}

public sealed class NakamaAuthenticationResponse(GSData response) : NakamaTypedResponse(response)
{
    public string? AuthToken => Reply.GetString("authToken");
    public string? PlayerId => ScriptData?.GetString("playerId");
}
