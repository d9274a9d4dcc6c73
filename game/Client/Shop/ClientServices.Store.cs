/*
 * Sets up in-app purchases on first use. The factory picks a native handler by configuration and
 * platform; ClientServices wraps it in one bridge, which serves both as the handler that callers
 * use and as the receiver of callbacks. Singletons passes the same objects on from the current
 * client.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed partial class ClientServices
{
    public INativeIAPHandler NativeIAPHandler
    {
        // A handler given at initialisation is kept, and the factory is then not asked.
        get => field ??= ServiceFactory.CreateIAPHandler(Client, Executor, UtcTimeService);
        init;
    }

    TesselIAPHandler StoreBridge
    {
        get
        {
            // Creating the bridge also registers it with the messenger, which happens only when
            // one of the two properties below is first read.
            if (field is null)
                StoreMessenger.CallbackHandler = field = new(NativeIAPHandler, StoreMessenger, IAPContext);
            return field;
        }
    }

    public IIAPHandler IAPHandler => StoreBridge;
    public IIAPCallbackHandler IAPCallbackHandler => StoreBridge;
}

public sealed partial class Singletons
{
    /// <summary>
    /// The result is null while there is no client, despite the type.
    /// </summary>
    public static IIAPHandler IAPHandler => Client?.IAPHandler!;
    public static IIAPCallbackHandler IAPCallbackHandler => Client?.IAPCallbackHandler!;
    public static INativeIAPHandler NativeIAPHandler => Client?.NativeIAPHandler!;
}

public sealed partial class ServiceFactory
{
    /// <summary>
    /// The store of the platform; a desktop has none. It is told whether to play a parent who has to allow a purchase.
    /// </summary>
    public Func<bool, (IPurchasingService, IDioramaNativeStoreModule)>? PlatformStore { get; init; }

    public INativeIAPHandler CreateIAPHandler(IClient client, IExecutor executor, IUtcTimeService time)
    {
        // These two settings are decided first, so they hold with or without a platform store.
        switch (Configuration.iAP)
        {
            case ServiceConfiguration.IAP.None:
                return new NoIAPHandler();
            case ServiceConfiguration.IAP.Dummy:
                return new DummyIAPHandler(client, executor, time);
        }

        if (PlatformStore is null)
        {
            Log.Warning($"Platform {EngineApplication.Platform} not supported currently.");
            return new NoIAPHandler();
        }

        var simulateAskToBuy = Configuration.iAPConfiguration == ServiceConfiguration.IAPConfiguration.SimulateAskToBuy;
        var (service, module) = PlatformStore(simulateAskToBuy);
        return new DioramaIAPHandler(service, module);
    }
}
