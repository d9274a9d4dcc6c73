/*
 * Defines the requests that log a player in, with one class for each kind of identity on a shared
 * base. The subclasses mainly supply the parameters that prove the identity, while the base adds
 * data about the client and handles the reply. A good reply goes through Read, which stores the
 * session id, and then to onSuccess; a failed one is turned into a reason for onFailure. An
 * unreadable reply or a running raid also reaches onSuccess, with the exception field set, so
 * receivers must look at that field.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The members take their numbers from their order, Timeout being 0 and FacebookError 11, so a
/// member inserted in the middle renumbers those after it.
/// </summary>
public enum AuthenticationFailureReason
{
    Timeout,
    Error,
    AccountDoesNotExist,
    AuthenticationMissing,
    RequestAccountError,
    Exception,
    WrongVersion,
    Unknown,
    NoInternetConnection,
    GooglePlayError,
    GameCenterError,
    FacebookError,
    VillageUnderAttack,
    AppleSignInError,
    TimeStampExpired,
    Maintenance,
    SwitchToPreviewFailed,
    UserAccountNotFound,
    WrongServerKey,
}

public delegate void AuthenticationSuccess(AuthenticationSuccessResponse response);
/// <summary>
/// The response is null when the failure arose before any request was sent, for example when an
/// identity provider refused.
/// </summary>
public delegate void AuthenticationFailure(AuthenticationFailureReason reason, ITypedResponse? response);

/// <summary>Logs in with one identity. It takes no place in the queue, which waits for it.</summary>
public abstract class NakamaLoginMessage<TLoginRequest>(
    IClient client,
    AuthenticationSuccess? onSuccess,
    AuthenticationFailure? onFailure
) : NakamaClientMessageBase<TLoginRequest>(client)
    where TLoginRequest : NakamaLoginRequest, new()
{
    public override string EventKey => "Authenticate";
    public override bool IsDurable => false;
    public override RequestSendType RequestSendType => RequestSendType.AlwaysTryToSend;
    public override MessageResponseErrorBehaviour ResponseErrorBehaviour => MessageResponseErrorBehaviour.Ignore;

    protected override bool DoGzip => false;

    /// <summary>
    /// Hands a finished login straight to the callback. Unlike OnSuccess it reads no reply, leaves
    /// the session id and the logged-in flag alone, and lets exceptions of the callback through.
    /// </summary>
    internal void Deliver(AuthenticationSuccessResponse login) => onSuccess?.Invoke(login);

    protected override void AddScriptData(IRequestData scriptData)
    {
        base.AddScriptData(scriptData);
        var data = Client.ClientLoginData;
        scriptData
            .AddString("ApplicationVersion", data.ApplicationVersion)
            .AddString("VersionCode", data.VersionCode)
            .AddString("InstallationMode", data.InstallationMode)
            .AddString("DeviceName", data.DeviceName)
            .AddString("dioramaAnalyticsUserId", Client.DioramaAnalyticsUserId)
            .AddString("recordingMode", Client.RecordingMode.ToString());
        // The pattern also covers null: without a crash file, or with one whose session id is null
        // or empty, the field is left out.
        if (Client.CrashFile is { sessionId.Length: > 0 } crash)
            scriptData.AddString("CrashFile", crash.Serialize());
    }

    // Behind a running game a login goes on trying. At the start of the game it reports its failure, so that the player
    // learns why nothing happens.
    protected override FailedMessageHandlingResult HandleFailedMessage(ITypedResponse response) =>
        NakamaInstance.Instance.IsReconnecting
            ? base.HandleFailedMessage(response)
            : FailedMessageHandlingResult.Failed;

    protected override void OnSuccess(ITypedResponse response, IServerResponse?[]? serverResponses)
    {
        // Without a receiver the reply isn't read at all, so the session id and the logged-in flag
        // stay as they were.
        if (onSuccess is null)
            return;

        // The callback runs inside this block too. If onSuccess throws, the error is logged and
        // shown, and onFailure is called as well, so a caller can get both calls for one login.
        try
        {
            var login = Read(response, serverResponses);
            // Read reports an unreadable reply or a raid through this field instead of throwing,
            // and neither counts as logged in.
            if (login.exception is null)
                Client.IsUserLoggedIn = true;
            onSuccess(login);
        }
        catch (Exception exception)
        {
            Log.Error(
                $"Authentication failed for request {response.RequestId} of type {ClassName}. Reason: {exception}"
            );
            Client.MessageErrorHandler?.ShowErrorPopup(
                new AuthenticationError(response.RequestId, ClassName, exception)
            );
            onFailure?.Invoke(AuthenticationFailureReason.RequestAccountError, response);
        }
    }

    protected override void OnFail(ITypedResponse response) =>
        onFailure?.Invoke(response.Errors.GetAuthenticationFailureReason(), response);

    /// <summary>
    /// Turns the reply into a login and doesn't throw for a malformed one. The backend parameters
    /// are optional, but if they are present and can't be parsed, the whole login counts as
    /// unreadable.
    /// </summary>
    AuthenticationSuccessResponse Read(ITypedResponse response, IServerResponse?[]? serverResponses)
    {
        AuthenticationSuccessResponse login;
        try
        {
            login = serverResponses.GetSingle<AuthenticationSuccessResponse>();
            if (response.ScriptData?.GetDataContainer("backendParameters") is { } parameters)
                login.backendParameters = Json.Deserialize<BackendParameters>(parameters.JSON);
        }
        catch (Exception exception)
        {
            var text =
                $"Authentication had parsing errors for request {response.RequestId} of type {ClassName}. Reason: {exception}";
            Log.Error(text);

            // The reply can't be read. With the client's own version in its place, the login passes the check of
            // versions and fails for the true reason.
            return new()
            {
                supportedVersion = EngineApplication.Version,
                exception = new ResponseParsingException(text),
            };
        }

        // The session id is stored before the raid is looked at, so a player whose village is
        // under attack has a session although the login carries an exception. An unreadable reply
        // returns earlier and leaves the old id in place.
        Client.SessionId = login.sessionId;
        if (login.raid is { } raid)
        {
            Log.Info($"Village is currently getting attacked by player {raid.attackerDisplayName}");
            login.exception = new VillageUnderAttackException(raid);
        }
        return login;
    }
}

public class NakamaDeviceAuthenticationMessage(
    IClient client,
    AuthenticationSuccess? onSuccess,
    AuthenticationFailure? onFailure,
    bool createPlayer
) : NakamaLoginMessage<NakamaDeviceAuthenticationRequest>(client, onSuccess, onFailure)
{
    /// <summary>
    /// Replaces the base's Ignore, so errors of a device login are logged.
    /// </summary>
    public override MessageResponseErrorBehaviour ResponseErrorBehaviour => MessageResponseErrorBehaviour.LogError;

    /// <summary>
    /// The createPlayer flag travels with the request: false asks only for an existing account,
    /// true lets the server make one.
    /// </summary>
    protected override RequestParameters Parameters =>
        [("deviceId", Client.DeviceId), ("deviceOS", Client.DeviceOs), ("createPlayer", createPlayer)];
}

/// <summary>The first login of a device: it makes an account if there is none.</summary>
public sealed class NakamaNoAuthenticationMessage(
    IClient client,
    AuthenticationSuccess? onSuccess,
    AuthenticationFailure? onFailure
) : NakamaDeviceAuthenticationMessage(client, onSuccess, onFailure, createPlayer: true);

public sealed class NakamaFacebookLoginMessage(
    IClient client,
    AuthenticationSuccess? onSuccess,
    AuthenticationFailure? onFailure,
    string accessToken
) : NakamaLoginMessage<NakamaFacebookConnectRequest>(client, onSuccess, onFailure)
{
    protected override RequestParameters Parameters => [("token", accessToken)];
}

public sealed class NakamaAppleLoginMessage(
    IClient client,
    AuthenticationSuccess? onSuccess,
    AuthenticationFailure? onFailure,
    string token
) : NakamaLoginMessage<NakamaAppleConnectRequest>(client, onSuccess, onFailure)
{
    protected override RequestParameters Parameters => [("token", token)];
}

public sealed class NakamaGooglePlayLoginMessage(
    IClient client,
    AuthenticationSuccess? onSuccess,
    AuthenticationFailure? onFailure,
    GooglePlayRequestData proof
) : NakamaLoginMessage<NakamaGooglePlayConnectRequest>(client, onSuccess, onFailure)
{
    /// <summary>
    /// The proof's Code is what the server receives under the name "token".
    /// </summary>
    protected override RequestParameters Parameters => [("token", proof.Code), ("userId", proof.UserId)];
}

public sealed class NakamaGameCenterLoginMessage(
    IClient client,
    AuthenticationSuccess? onSuccess,
    AuthenticationFailure? onFailure,
    GameCenterRequestData proof
) : NakamaLoginMessage<NakamaGameCenterConnectRequest>(client, onSuccess, onFailure)
{
    /// <summary>
    /// Game Center's signature covers the player id, bundle id, timestamp and salt, so these must
    /// go out unaltered or the signature no longer matches them. The display name isn't part of the
    /// proof and isn't sent.
    /// </summary>
    protected override RequestParameters Parameters =>
        [
            ("salt", proof.Salt),
            ("signature", proof.Signature),
            ("timestamp", proof.Timestamp),
            ("bundleId", proof.BundleId),
            ("playerId", proof.UserId),
            ("publicKeyUrl", proof.PublicKeyUrl),
        ];
}
