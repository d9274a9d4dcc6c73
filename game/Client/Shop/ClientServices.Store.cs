namespace Wrenfield.Dunmarrow.Diorama;

public sealed partial class ClientServices
{
    public INativeIAPHandler NativeIAPHandler
    {
        get => field ??= ServiceFactory.CreateIAPHandler(Client, Executor, UtcTimeService);
        init;
    }

    TesselIAPHandler StoreBridge
    {
        get
        {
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
    public static IIAPHandler IAPHandler => Client?.IAPHandler!;
    public static IIAPCallbackHandler IAPCallbackHandler => Client?.IAPCallbackHandler!;
    public static INativeIAPHandler NativeIAPHandler => Client?.NativeIAPHandler!;
}

public sealed partial class ServiceFactory
{
    public INativeIAPHandler CreateIAPHandler(IClient client, IExecutor executor, IUtcTimeService time)
    {
        if (Configuration.iAP == ServiceConfiguration.IAP.Dummy)
            return new DummyIAPHandler(client, executor, time);

        // A platform with a store would get a DioramaIAPHandler over its purchasing service here.
        if (Configuration.iAP != ServiceConfiguration.IAP.None)
            Log.Warning("This platform has no store.");
        return new NoIAPHandler();
    }
}
