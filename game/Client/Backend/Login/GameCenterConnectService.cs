/*
 * Logs in with or connects a Game Center account. Both paths let the base class authenticate the
 * user first, then have Sign obtain a signed proof and send it in the message that fits the path.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class GameCenterConnectService(
    DioramaContexts contexts,
    IClientSettings clientSettings,
    IClient client,
    IGameCenter provider
) : BaseSocialConnectService(contexts, clientSettings, client, provider, "GameCenter", SocialSystemIds.GC)
{
    readonly IGameCenter gameCenter = provider;

    protected override bool AlwaysAuthenticates => false;

    /// <summary>
    /// The reason tells the two steps apart: a failed sign-in gives GameCenterError, a failed
    /// signature AuthenticationMissing.
    /// </summary>
    public override void Login(AuthenticationSuccess? onSuccess, AuthenticationFailure? onFailure) =>
        Authenticate(
            () =>
                Sign(
                    proof => new NakamaGameCenterLoginMessage(Client, onSuccess, onFailure, proof),
                    "GameCenter Authentication failed: ",
                    () => onFailure?.Invoke(AuthenticationFailureReason.AuthenticationMissing, null)
                ),
            _ => onFailure?.Invoke(AuthenticationFailureReason.GameCenterError, null)
        );

    public override void Connect() =>
        TryToConnect(
            () =>
                Sign(
                    proof => new NakamaGameCenterConnectMessage(Client, proof, Callbacks),
                    "GameCenter Authentication failed, reason: ",
                    OnConnectFailed
                ),
            _ => true
        );

    /// <summary>
    /// The message comes as a function because it can't be built until the proof arrives in the
    /// callback. On failure nothing is sent, and the caller's own action runs after the log entry.
    /// </summary>
    void Sign(Func<GameCenterRequestData, IMessage> message, string failureText, Action failed) =>
        gameCenter.GenerateSignature(
            proof =>
            {
                Log.Info($"Authorization to Game Center succeeded. {proof}");
                Client.SendMessage(message(proof));
            },
            reason =>
            {
                Log.Error(failureText + reason);
                failed();
            }
        );
}
