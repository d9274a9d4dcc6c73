/*
 * Gives each way of owning an account the same contract, so AuthenticationJob can pick one by the
 * interface flags and call Login without knowing the provider. Connect links an identity to the
 * running session, whereas SwitchAccount and Disconnect write the client setting and then drop the
 * connection. ConnectServiceBase holds that shared ending, and the device, Facebook and Apple
 * services add how a proof of identity is obtained. Nearly all results arrive through callbacks,
 * after the call has returned.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One way to own an account. Outcomes show as flags of the interface and as offers to switch.</summary>
public interface IConnectService
{
    /// <summary>
    /// Runs doAfter once the provider is ready, which may be before this method returns; null is
    /// accepted.
    /// </summary>
    void Init(Action? doAfter);
    void Login(AuthenticationSuccess? onSuccess, AuthenticationFailure? onFailure);

    /// <summary>Links this identity to the current player.</summary>
    void Connect();

    /// <summary>Ends the session, so that the next login is made with this identity.</summary>
    void SwitchAccount();

    /// <summary>Forgets this identity and ends the session.</summary>
    void Disconnect();
}

/// <summary>
/// Keeps callers free of null checks: Init and Login still answer, so nobody waits in vain, and the
/// rest does nothing.
/// </summary>
public sealed class NoConnectService : IConnectService
{
    public void Init(Action? doAfter) => doAfter?.Invoke();

    public void Login(AuthenticationSuccess? onSuccess, AuthenticationFailure? onFailure) =>
        onFailure?.Invoke(AuthenticationFailureReason.AuthenticationMissing, null);

    public void Connect() { }

    public void SwitchAccount() { }

    public void Disconnect() { }
}

/// <param name="key">The client setting that says whether the device logs in this way.</param>
public abstract class ConnectServiceBase(
    DioramaContexts contexts,
    IClientSettings clientSettings,
    IClient client,
    string key
) : IConnectService
{
    protected DioramaContexts Contexts => contexts;
    protected UIContext UI => contexts.UI;
    protected IClient Client => client;

    /// <summary>
    /// Continues at once, as there is nothing to set up; FacebookConnectService overrides this to
    /// wait for its library.
    /// </summary>
    public virtual void Init(Action? doAfter) => doAfter?.Invoke();

    public abstract void Login(AuthenticationSuccess? onSuccess, AuthenticationFailure? onFailure);
    public abstract void Connect();

    /// <summary>
    /// The setting is written before the connection drops, so it is in place when the next login
    /// begins. Services that need a proof first call this from their callback.
    /// </summary>
    public virtual void SwitchAccount()
    {
        Remember(true);
        client.Disconnect();
    }

    /// <summary>
    /// Leaves the interface flags alone; a service whose flag must fall clears it in an override.
    /// </summary>
    public virtual void Disconnect()
    {
        Remember(false);
        client.Disconnect();
    }

    /// <summary>
    /// Each service passes its own key to the constructor, so this touches no other service's
    /// setting.
    /// </summary>
    protected void Remember(bool isConnected) => clientSettings.SetBoolValue(key, isConnected);

    /// <summary>
    /// False also when no core context or player id exists yet, in which case callers treat the
    /// reply as another player's and offer a switch.
    /// </summary>
    protected bool IsCurrentPlayer(string playerId) =>
        contexts.Contexts.core is { HasPlayerId: true } core && core.PlayerId.Value.value == playerId;

    /// <summary>
    /// Only creates the entity that asks the player; the session goes on until SwitchAccount is
    /// called.
    /// </summary>
    protected void OfferSwitch(string playerName, int level, SocialSystemIds system) =>
        contexts
            .Action.CreateEntity()
            .AddShowSwitchSocialConnectAccountAction(playerName, level, system, SocialSwitchAction.Switch);
}

/// <summary>
/// Needs no provider, because the device id is the identity, so messages go out without asking the
/// player.
/// </summary>
public sealed class DeviceConnectService(DioramaContexts contexts, IClientSettings clientSettings, IClient client)
    : ConnectServiceBase(contexts, clientSettings, client, clientSettings.DeviceConnectKey)
{
    /// <summary>
    /// Wraps only the success, to log the session id first; a failure goes straight to the caller
    /// and leaves the setting as it was.
    /// </summary>
    public override void Login(AuthenticationSuccess? onSuccess, AuthenticationFailure? onFailure)
    {
        Client.SendMessage(new NakamaDeviceAuthenticationMessage(Client, OnLoggedIn, onFailure, createPlayer: false));

        void OnLoggedIn(AuthenticationSuccessResponse login)
        {
            Log.Info($"Nakama Authentication successful sessionId: {login.sessionId}");
            onSuccess?.Invoke(login);
        }
    }

    /// <summary>
    /// The trying flag goes up before sending and comes down in either callback. No Switch callback
    /// is passed, since this message reports a taken device through Success.
    /// </summary>
    public override void Connect()
    {
        UI.IsTryingToDeviceConnect = true;
        Client.SendMessage(
            new NakamaDeviceConnectMessage(
                Client,
                Client.DeviceId,
                new(OnConnected, Fail: () => UI.IsTryingToDeviceConnect = false)
            )
        );
    }

    /// <summary>
    /// If the current player is "a" and the reply names "b", a finished tutorial leads to an offer
    /// to switch, while an unfinished one counts as connected without looking at the id.
    /// </summary>
    void OnConnected(string playerId, string playerName, int level, bool tutorialFinished)
    {
        UI.IsTryingToDeviceConnect = false;
        if (!tutorialFinished)
            UI.IsDeviceConnected = true;
        else if (IsCurrentPlayer(playerId))
        {
            Log.Info(
                "[DeviceAuthentication] Current Player is same player as DeviceId Player. Do not show switch Account UI."
            );
            UI.IsDeviceConnected = true;
        }
        else
            OfferSwitch(playerName, level, SocialSystemIds.DI);
    }
}

/// <summary>
/// Every operation goes through Init first, then needs an access token, either the one the library
/// holds or one from a login dialog.
/// </summary>
public sealed class FacebookConnectService(
    DioramaContexts contexts,
    IClientSettings clientSettings,
    IClient client,
    IFacebook facebook
) : ConnectServiceBase(contexts, clientSettings, client, clientSettings.FacebookConnectKey)
{
    static readonly string[] Permissions = ["public_profile", "email", "user_friends"];

    /// <summary>
    /// Actions waiting for the library, run in the order they were added.
    /// </summary>
    List<Action?> callbacks = [];
    /// <summary>
    /// True from the first Init until OnInitialized; calls in between only join the queue.
    /// </summary>
    bool isInitializing;

    /// <summary>
    /// Starts the library once however many callers wait: if Login and then Connect come before it
    /// is ready, the second only queues, and both run when OnInitialized is called. If the library
    /// is ready already, doAfter runs before this returns.
    /// </summary>
    public override void Init(Action? doAfter)
    {
        callbacks.Add(doAfter);
        if (isInitializing)
            return;

        isInitializing = true;
        if (facebook.IsInitialized)
            OnInitialized("Facebook Initialized already.");
        else
        {
            Log.Info("Initializing Facebook...");
            facebook.Init(() => OnInitialized("Facebook Initialized."));
        }
    }

    public override void Login(AuthenticationSuccess? onSuccess, AuthenticationFailure? onFailure)
    {
        Init(() =>
        {
            // Checked again because OnInitialized runs the queue without asking whether
            // initialization worked.
            if (facebook.IsInitialized)
                WithToken(
                    token =>
                        Client.SendMessage(
                            new NakamaFacebookLoginMessage(Client, onSuccess, onFailure, token.TokenString)
                        ),
                    Fail
                );
            else
            {
                Log.Info("Login Error! Not Initialized!");
                Fail();
            }
        });

        // Covers a missing library and a refused token, and clears the setting as well. A failure
        // reported by the server goes directly to onFailure and leaves the setting alone.
        void Fail()
        {
            Remember(false);
            onFailure?.Invoke(AuthenticationFailureReason.FacebookError, null);
        }
    }

    /// <summary>
    /// Asks for a token even when one is held, unlike Login. A refusal or a failed reply changes
    /// nothing, as neither has a callback here.
    /// </summary>
    public override void Connect() =>
        Init(() =>
        {
            if (facebook.IsInitialized)
                AskForToken(token =>
                    Client.SendMessage(
                        new NakamaFacebookConnectMessage(
                            Client,
                            token.TokenString,
                            token.UserId,
                            new(OnConnected, OnTaken)
                        )
                    )
                );
        });

    /// <summary>
    /// Only the presence of a token matters here; the login that follows the disconnect fetches it
    /// again.
    /// </summary>
    public override void SwitchAccount() =>
        Init(() =>
        {
            if (facebook.IsInitialized)
                WithToken(_ =>
                {
                    // Set before disconnecting, because AuthenticationJob chooses the login path
                    // by this flag.
                    UI.IsFacebookConnected = true;
                    base.SwitchAccount();
                });
        });

    void OnInitialized(string news)
    {
        Log.Info(news);
        // Runs at each pass through Init, even if the library was initialized long before.
        facebook.ActivateApp();
        // The list is swapped and the flag cleared before anything runs. A callback that calls
        // Init again then starts a fresh round, instead of changing the list during ForEach, which
        // would throw.
        var waiting = callbacks;
        (callbacks, isInitializing) = ([], false);
        waiting.ForEach(callback => callback?.Invoke());
    }

    void WithToken(Action<FacebookAccessToken> use, Action? refused = null)
    {
        if (facebook.AccessToken is { } token)
            use(token);
        else
            AskForToken(use, refused);
    }

    /// <summary>
    /// Success is judged by the token that the library holds afterwards; the dialog's result is
    /// only logged.
    /// </summary>
    void AskForToken(Action<FacebookAccessToken> use, Action? refused = null) =>
        facebook.LogInWithReadPermissions(Permissions, result =>
        {
            if (facebook.AccessToken is { } token)
                use(token);
            else
            {
                Log.Info($"[Facebook] Login failed. Reason: {result}");
                refused?.Invoke();
            }
        });

    /// <summary>
    /// The player is not compared here, because an identity that belongs to someone else goes to
    /// OnTaken. The name from the reply is passed on as the new display name.
    /// </summary>
    void OnConnected(string playerId, string playerName, int level, bool tutorialFinished)
    {
        Remember(true);
        UI.IsFacebookConnected = true;
        Contexts.Contexts.command.CreateEntity().AddChangePlayerDisplayNameCommand(playerName);
    }

    /// <summary>
    /// Uses Facebook's own action in place of OfferSwitch.
    /// </summary>
    void OnTaken(string playerName, int level) =>
        Contexts
            .Action.CreateEntity()
            .AddShowSwitchFacebookAccountAction(playerName, level, SocialSystemIds.FB, SocialSwitchAction.Switch);
}

/// <summary>
/// Keeps no proof between calls, so each operation asks Apple anew and sends the token it gets
/// straight on.
/// </summary>
public sealed class AppleSignInConnectService(
    DioramaContexts contexts,
    IClientSettings clientSettings,
    IClient client,
    IAppleSignIn apple
) : ConnectServiceBase(contexts, clientSettings, client, clientSettings.AppleSignInConnectKey)
{
    public override void Login(AuthenticationSuccess? onSuccess, AuthenticationFailure? onFailure) =>
        apple.AppleQuickLogin(proof =>
        {
            if (proof is null)
            {
                // Clears the setting before the caller hears of the failure.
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
            // Giving up at the Apple prompt is no error here: the setting stays, whereas a failed
            // server reply clears it through Forget.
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
    /// The server checks the token before the session is dropped. If it refuses, the player stays
    /// connected and only the setting is cleared.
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
        // The base method knows only the setting, so the flag has to be lowered here.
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

    /// <summary>
    /// Discards the login's data; it serves as evidence that the token works, and the real login
    /// follows the disconnect.
    /// </summary>
    void Switch(AuthenticationSuccessResponse login)
    {
        Log.Info("[Apple Sign in] SwitchAccount - User is logged in and credentials are still valid");
        UI.IsAppleSignInConnected = true;
        base.SwitchAccount();
    }

    void Forget(string why)
    {
        Log.Error($"[Apple Sign in] {why}");
        Remember(false);
    }
}
