/*
 * Holds the steps that the platform services share, with Authenticate as the gate before
 * connecting or switching. TryToConnect raises IsTryingToSocialConnect, signs the user in and then
 * runs the caller's send action. The server's reply comes back through Callbacks. Each outcome,
 * including a refused sign-in, has to lower that flag again.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The platform's own social service. A device has one of them at most, so they share their setting and flags.</summary>
public abstract class BaseSocialConnectService(
    DioramaContexts contexts,
    IClientSettings clientSettings,
    IClient client,
    ISocialUser user,
    string name,
    SocialSystemIds system
) : ConnectServiceBase(contexts, clientSettings, client, clientSettings.SocialConnectKey)
{
    protected ConnectCallbacks Callbacks => new(OnConnected, OnTaken, OnConnectFailed);

    /// <summary>Whether the provider is asked even for a user who is signed in.</summary>
    protected abstract bool AlwaysAuthenticates { get; }

    /// <summary>
    /// A refusal is ignored, which leaves the setting and the session as they were.
    /// </summary>
    public override void SwitchAccount() => Authenticate(base.SwitchAccount, _ => { });

    /// <summary>
    /// For a user who is signed in already, signedIn runs before this method returns, unless
    /// AlwaysAuthenticates is set. Otherwise it waits for the provider's answer.
    /// </summary>
    protected void Authenticate(Action signedIn, Action<string> refused)
    {
        if (user.IsAuthenticated && !AlwaysAuthenticates)
            OnAnswer(true, "");
        else
            user.Authenticate(OnAnswer);

        void OnAnswer(bool success, string reason)
        {
            if (success)
            {
                Log.Info($"[Social Connect]: Authentication successful\nUsername: {user.UserName}\nUser ID: {user.Id}");
                signedIn();
            }
            else
            {
                Log.Info($"[Social Connect]: Authentication failed. Reason: {reason}");
                refused(reason);
            }
        }
    }

    /// <summary>
    /// After a successful sign-in the trying flag stays up, because the server has yet to answer.
    /// </summary>
    protected void TryToConnect(Action send, Func<string, bool> isDeclined)
    {
        UI.IsTryingToSocialConnect = true;
        Authenticate(send, reason =>
        {
            // Or-ing keeps an earlier decline when a later refusal has another reason.
            UI.IsDeclinedSocialConnect |= isDeclined(reason);
            UI.IsTryingToSocialConnect = false;
        });
    }

    protected void OnConnectFailed() => (UI.IsTryingToSocialConnect, UI.IsSocialConnectFailed) = (false, true);

    /// <summary>
    /// An unfinished tutorial counts as connected without comparing players. With a finished one
    /// the ids decide: the same player is connected, and another leads to an offer, leaving
    /// IsSocialConnectConnected alone.
    /// </summary>
    void OnConnected(string playerId, string playerName, int level, bool tutorialFinished)
    {
        if (!tutorialFinished)
        {
            Log.Info($"[Social Connect]: {name}Connect Success. Setting SocialConnectConnected");
            UI.IsSocialConnectConnected = true;
        }
        else if (IsCurrentPlayer(playerId))
        {
            Log.Info(
                $"[Social Connect]: Current Player is same player as {name} Player. Do not show switch Account UI."
            );
            UI.IsSocialConnectConnected = true;
        }
        else
        {
            Log.Info($"[Social Connect]: {name}Connect Success. Showing Switch Account because of Tutorial");
            OfferSwitch(playerName, level, system);
        }
        UI.IsTryingToSocialConnect = false;
    }

    void OnTaken(string playerName, int level)
    {
        Log.Info($"[Social Connect]: {name}Connect onSwitch. Showing Switch Account");
        OfferSwitch(playerName, level, system);
        UI.IsTryingToSocialConnect = false;
    }
}
