/*
 * Defines the requests that link an identity to the current player, and the callbacks that hear
 * the result. Each message supplies its own request parameters, while ConnectMessageBase turns the
 * reply into one of three outcomes: linked, taken by another player, or failed. The connect
 * services build the callbacks and act on them.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The id lets the receiver tell whether the reply names the current player or another one.
/// </summary>
public delegate void SocialConnectSuccess(string playerId, string playerName, int playerLevel, bool tutorialFinished);
public delegate void SocialConnectSwitchAccounts(string playerName, int playerLevel);

/// <param name="Switch">Hears that the identity belongs to another player already.</param>
public sealed record ConnectCallbacks(
    SocialConnectSuccess Success,
    SocialConnectSwitchAccounts? Switch = null,
    Action? Fail = null
);

/// <summary>Links an identity to the player who is logged in.</summary>
public abstract class ConnectMessageBase(IClient client, ConnectCallbacks callbacks)
    : NakamaTypeNamedLogEventMessage(client)
{
    public override MessageResponseErrorBehaviour ResponseErrorBehaviour => MessageResponseErrorBehaviour.Ignore;

    /// <summary>
    /// When false, a reply that asks for a switch goes to Success, and the receiver has to compare
    /// the players itself.
    /// </summary>
    protected virtual bool OffersSwitch => true;

    /// <summary>
    /// A reply without a SocialConnectSuccessResponse counts as failed even though the request went
    /// through. If a switch is due but no Switch callback was given, nothing is called.
    /// </summary>
    protected override void OnSuccess(ITypedResponse response, IServerResponse?[]? serverResponses)
    {
        if (serverResponses.GetFirstOrDefault<SocialConnectSuccessResponse>() is not { } owner)
            OnFail(response);
        else if (owner.UserSwitch && OffersSwitch)
            callbacks.Switch?.Invoke(owner.PlayerName, owner.PlayerLevel);
        else
            callbacks.Success(owner.PlayerId, owner.PlayerName, owner.PlayerLevel, owner.TutorialFinished);
    }

    /// <summary>
    /// Silent when the sender gave no Fail callback, as FacebookConnectService does.
    /// </summary>
    protected override void OnFail(ITypedResponse response) => callbacks.Fail?.Invoke();
}

/// <summary>
/// With OffersSwitch off, DeviceConnectService.OnConnected decides between linking and offering a
/// switch.
/// </summary>
public sealed class NakamaDeviceConnectMessage(IClient client, string? deviceId, ConnectCallbacks callbacks)
    : ConnectMessageBase(client, callbacks)
{
    protected override bool OffersSwitch => false;
    protected override RequestParameters Parameters => [("deviceId", deviceId)];
}

public sealed class NakamaFacebookConnectMessage(
    IClient client,
    string accessToken,
    string userId,
    ConnectCallbacks callbacks
) : ConnectMessageBase(client, callbacks)
{
    protected override RequestParameters Parameters => [("token", accessToken), ("userId", userId)];
}

public sealed class NakamaAppleConnectMessage(IClient client, string token, string userId, ConnectCallbacks callbacks)
    : ConnectMessageBase(client, callbacks)
{
    protected override RequestParameters Parameters => [("token", token), ("userId", userId)];
}

/// <summary>
/// The code travels under the key "token", the same name that the Facebook and Apple messages use
/// for their tokens.
/// </summary>
public sealed class NakamaGooglePlayConnectMessage(
    IClient client,
    GooglePlayRequestData proof,
    ConnectCallbacks callbacks
) : ConnectMessageBase(client, callbacks)
{
    protected override RequestParameters Parameters => [("token", proof.Code), ("userId", proof.UserId)];
}

/// <summary>
/// Has no token to send. Game Center signs the player id, bundle id, timestamp and salt together,
/// so the signature can be checked only if these arrive unchanged with it.
/// </summary>
public sealed class NakamaGameCenterConnectMessage(
    IClient client,
    GameCenterRequestData proof,
    ConnectCallbacks callbacks
) : ConnectMessageBase(client, callbacks)
{
    // This call spells the last key otherwise than the login does.
    protected override RequestParameters Parameters =>
        [
            ("userId", proof.UserId),
            ("salt", proof.Salt),
            ("bundleId", proof.BundleId),
            ("signature", proof.Signature),
            ("publicKeyURL", proof.PublicKeyUrl),
            ("timestamp", proof.Timestamp),
        ];
}
