/*
 * Logs in with or connects a Google Play account. Init activates the provider before the base
 * class does its part, and both paths read the proof inside the callback that follows
 * authentication, just before sending it.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class GooglePlayConnectService(
    DioramaContexts contexts,
    IClientSettings clientSettings,
    IClient client,
    IGooglePlayGames provider
) : BaseSocialConnectService(contexts, clientSettings, client, provider, "GooglePlay", SocialSystemIds.GY)
{
    readonly IGooglePlayGames playGames = provider;

    protected override bool AlwaysAuthenticates => true;

    public override void Init(Action? doAfter)
    {
        playGames.Activate();
        base.Init(doAfter);
    }

    public override void Login(AuthenticationSuccess? onSuccess, AuthenticationFailure? onFailure) =>
        Authenticate(
            () =>
                Client.SendMessage(
                    new NakamaGooglePlayLoginMessage(Client, onSuccess, onFailure, playGames.ReadProof())
                ),
            _ => onFailure?.Invoke(AuthenticationFailureReason.GooglePlayError, null)
        );

    /// <summary>
    /// The second function recognizes one refusal by its exact text, so a provider that words it
    /// differently gets false.
    /// </summary>
    public override void Connect() =>
        TryToConnect(
            () => Client.SendMessage(new NakamaGooglePlayConnectMessage(Client, playGames.ReadProof(), Callbacks)),
            reason => reason == "Authentication canceled"
        );
}
