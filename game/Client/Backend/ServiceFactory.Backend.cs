namespace Wrenfield.Dunmarrow.Diorama;

public sealed partial class ServiceFactory
{
    public IBackend CreateBackend(IExecutor executor, IMessageErrorHandler messageErrorHandler, IDevice device) =>
        Configuration.backend == ServiceConfiguration.Backend.Nakama
            ? new NakamaBackend(executor, messageErrorHandler, device)
            : new NoBackend();

    /// <summary>
    /// Makes the service by which a player connects his account on the platform. A device without such accounts has
    /// nothing to connect with.
    /// </summary>
    public IConnectService CreateSocialService(
        DioramaContexts contexts,
        IClientSettings clientSettings,
        IClient client,
        IGooglePlayGames? playGames
    ) =>
        Configuration.social == ServiceConfiguration.Social.Native && playGames is not null
            ? new GooglePlayConnectService(contexts, clientSettings, client, playGames)
            : new NoConnectService();

    public IFacebook CreateFacebook() => Configuration.testServices ? new LocalFacebook() : new NoIdentityProviders();

    public ClientMessenger CreateClientMessenger(ClientServices services) =>
        Configuration.messenger == ServiceConfiguration.Messenger.Fake
            ? new FakeClientMessenger(services)
            : new ClientMessenger(services);
}
