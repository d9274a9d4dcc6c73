namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One way to own an account. Outcomes show as flags of the interface and as offers to switch.</summary>
public interface IConnectService
{
    void Init(Action? doAfter);
    void Login(AuthenticationSuccess? onSuccess, AuthenticationFailure? onFailure);

    /// <summary>Links this identity to the current player.</summary>
    void Connect();

    /// <summary>Ends the session, so that the next login is made with this identity.</summary>
    void SwitchAccount();

    /// <summary>Forgets this identity and ends the session.</summary>
    void Disconnect();
}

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

    public virtual void Init(Action? doAfter) => doAfter?.Invoke();

    public abstract void Login(AuthenticationSuccess? onSuccess, AuthenticationFailure? onFailure);
    public abstract void Connect();

    public virtual void SwitchAccount()
    {
        Remember(true);
        client.Disconnect();
    }

    public virtual void Disconnect()
    {
        Remember(false);
        client.Disconnect();
    }

    protected void Remember(bool isConnected) => clientSettings.SetBoolValue(key, isConnected);

    protected bool IsCurrentPlayer(string playerId) =>
        contexts.Contexts.core is { HasPlayerId: true } core && core.PlayerId.Value.value == playerId;

    protected void OfferSwitch(string playerName, int level, SocialSystemIds system) =>
        contexts
            .Action.CreateEntity()
            .AddShowSwitchSocialConnectAccountAction(playerName, level, system, SocialSwitchAction.Switch);
}
