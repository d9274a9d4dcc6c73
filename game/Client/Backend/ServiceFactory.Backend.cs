namespace Wrenfield.Dunmarrow.Diorama;

public sealed partial class ServiceFactory
{
    public IBackend CreateBackend(IExecutor executor, IMessageErrorHandler messageErrorHandler, IDevice device) =>
        Configuration.backend == ServiceConfiguration.Backend.Nakama
            ? new NakamaBackend(executor, messageErrorHandler, device)
            : new NoBackend();

    public ClientMessenger CreateClientMessenger(ClientServices services) =>
        Configuration.messenger == ServiceConfiguration.Messenger.Fake
            ? new FakeClientMessenger(services)
            : new ClientMessenger(services);
}
