/*
 * Defines one request class for each way to log in. Each passes on a type name and a
 * NakamaRequestType, and the latter decides in NakamaRequest which keys are required and which
 * Nakama method is called.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public abstract class NakamaLoginRequest(string typeName, NakamaRequestType requestType)
    : NakamaTypedRequest(typeName, requestType)
{
    /// <summary>
    /// MessageBase tells logins apart by this response type: maintenance reported to a login is
    /// settled as an ordinary failure.
    /// </summary>
    protected override ITypedResponse BuildResponse(GSObject reply) => new NakamaAuthenticationResponse(reply);
}

public sealed class NakamaDeviceAuthenticationRequest()
    : NakamaLoginRequest("DeviceAuthenticationRequest", NakamaRequestType.DeviceAuthentication);

public sealed class NakamaFacebookConnectRequest()
    : NakamaLoginRequest("FacebookConnectRequest", NakamaRequestType.FacebookAuthentication);

public sealed class NakamaGooglePlayConnectRequest()
    : NakamaLoginRequest("GooglePlayConnectRequest", NakamaRequestType.GooglePlayAuthentication);

public sealed class NakamaGameCenterConnectRequest()
    : NakamaLoginRequest("GameCenterConnectRequest", NakamaRequestType.GameCenterAuthentication);

public sealed class NakamaAppleConnectRequest()
    : NakamaLoginRequest("AppleConnectRequest", NakamaRequestType.AppleAuthentication);
