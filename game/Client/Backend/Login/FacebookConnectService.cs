/*
 * Logs in with, connects or switches to a Facebook account. Login, Connect and SwitchAccount all
 * pass through Init, which queues their work until the provider has finished initializing. After
 * that, Login and SwitchAccount use the token already held and ask the user only if there is none,
 * whereas Connect asks each time. Login and Connect then send the token to the server in a message
 * whose callbacks report the outcome.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class FacebookConnectService(
    DioramaContexts contexts,
    IClientSettings clientSettings,
    IClient client,
    IFacebook facebook
) : ConnectServiceBase(contexts, clientSettings, client, clientSettings.FacebookConnectKey)
{
    static readonly string[] Permissions = ["public_profile", "email", "user_friends"];

    /// <summary>
    /// Holds the work of callers that wait for the current initialization. A null entry is allowed
    /// and does nothing when its turn comes.
    /// </summary>
    List<Action?> callbacks = [];
    bool isInitializing;

    public override void Init(Action? doAfter)
    {
        callbacks.Add(doAfter);
        // A call that comes while initialization is running only joins the queue, so the provider
        // is started once and OnInitialized answers all waiting callers together.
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
            // The provider's callback carries no result, so whether initialization worked has to
            // be read from the property here.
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

        // Handles the failures on the client's side: no initialization, or no token. A failure of
        // the message itself goes straight to onFailure and doesn't pass through here.
        void Fail()
        {
            Remember(false);
            onFailure?.Invoke(AuthenticationFailureReason.FacebookError, null);
        }
    }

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

    public override void SwitchAccount() =>
        Init(() =>
        {
            // Only the presence of a token matters here; its content is ignored.
            if (facebook.IsInitialized)
                WithToken(_ =>
                {
                    UI.IsFacebookConnected = true;
                    base.SwitchAccount();
                });
        });

    void OnInitialized(string news)
    {
        Log.Info(news);
        facebook.ActivateApp();
        // The queue is replaced and the flag lowered before the callbacks run. A callback may call
        // Init again, which then starts a new round; adding to the list being walked would make
        // ForEach throw.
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

    void AskForToken(Action<FacebookAccessToken> use, Action? refused = null) =>
        facebook.LogInWithReadPermissions(Permissions, result =>
        {
            // Success is judged by the token, because the result is only text in the provider's
            // own words and serves for the log.
            if (facebook.AccessToken is { } token)
                use(token);
            else
            {
                Log.Info($"[Facebook] Login failed. Reason: {result}");
                refused?.Invoke();
            }
        });

    void OnConnected(string playerId, string playerName, int level, bool tutorialFinished)
    {
        Remember(true);
        UI.IsFacebookConnected = true;
        Contexts.Contexts.command.CreateEntity().AddChangePlayerDisplayNameCommand(playerName);
    }

    void OnTaken(string playerName, int level) =>
        Contexts
            .Action.CreateEntity()
            .AddShowSwitchFacebookAccountAction(playerName, level, SocialSystemIds.FB, SocialSwitchAction.Switch);
}
