/*
 * Signs a player in with Apple in two steps: the IAppleSignIn object is asked for a proof, and the
 * proof's identity token then goes to the server in a message. Login, Connect and SwitchAccount
 * all take this path and get their answers later through callbacks. Two records hold the outcome,
 * the client setting behind Remember and the flag UI.IsAppleSignInConnected. They are written
 * separately, so a change to one path has to consider both.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class AppleSignInConnectService(
    DioramaContexts contexts,
    IClientSettings clientSettings,
    IClient client,
    IAppleSignIn apple
) : ConnectServiceBase(contexts, clientSettings, client, clientSettings.AppleSignInConnectKey)
{
    /// <summary>
    /// Without a proof no message is sent, and the caller gets AppleSignInError with a null
    /// response.
    /// </summary>
    public override void Login(AuthenticationSuccess? onSuccess, AuthenticationFailure? onFailure) =>
        apple.AppleQuickLogin(proof =>
        {
            if (proof is null)
            {
                Forget("login failed");
                onFailure?.Invoke(AuthenticationFailureReason.AppleSignInError, null);
                return;
            }

            Log.Info("[Apple Sign in] Sending SignInWithAppleLoginMessage");
            Client.SendMessage(new NakamaAppleLoginMessage(Client, onSuccess, onFailure, proof.IdentityToken));
        });

    public override void Connect()
    {
        Log.Info("[Apple Sign in] Trying to connect");
        apple.AppleQuickLogin(proof =>
        {
            // A missing proof ends the attempt without touching the setting or the flag.
            if (proof is null)
                return;

            Log.Info("[Apple Sign in] Sending SignInWithAppleConnectMessage");
            Client.SendMessage(
                new NakamaAppleConnectMessage(
                    Client,
                    proof.IdentityToken,
                    proof.UserId,
                    new(OnConnected, OnTaken, () => Forget("Error"))
                )
            );
        });
    }

    /// <summary>
    /// Proves the login before giving up the session: base.SwitchAccount disconnects, so it runs
    /// only from Switch, once the server has accepted the token.
    /// </summary>
    public override void SwitchAccount() =>
        apple.AppleQuickLogin(proof =>
        {
            if (proof is not null)
                Client.SendMessage(
                    new NakamaAppleLoginMessage(
                        Client,
                        Switch,
                        (reason, _) => Forget($"SwitchAccount - Something went wrong, reason {reason}"),
                        proof.IdentityToken
                    )
                );
        });

    public override void Disconnect()
    {
        UI.IsAppleSignInConnected = false;
        base.Disconnect();
    }

    void OnConnected(string playerId, string playerName, int level, bool tutorialFinished)
    {
        Log.Info("[Apple Sign in] Success, setting AppleSignInConnected");
        Remember(true);
        UI.IsAppleSignInConnected = true;
    }

    void OnTaken(string playerName, int level)
    {
        Log.Info("[Apple Sign in] Account switch detected, showing Switch Account UI");
        OfferSwitch(playerName, level, SocialSystemIds.AP);
    }

    void Switch(AuthenticationSuccessResponse login)
    {
        Log.Info("[Apple Sign in] SwitchAccount - User is logged in and credentials are still valid");
        UI.IsAppleSignInConnected = true;
        // Must be the base method, as this class's own override would ask Apple for another proof.
        base.SwitchAccount();
    }

    /// <summary>
    /// Clears only the setting; the interface flag keeps its value.
    /// </summary>
    void Forget(string why)
    {
        Log.Error($"[Apple Sign in] {why}");
        Remember(false);
    }
}
