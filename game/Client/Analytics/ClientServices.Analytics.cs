namespace Wrenfield.Dunmarrow.Diorama;

public sealed partial class ClientServices
{
    public ITracking Tracking
    {
        get => field ??= ServiceFactory.CreateTracking();
        init;
    }
    public IAnalytics Analytics
    {
        get => field ??= ServiceFactory.CreateAnalytics();
        init;
    }
}

public sealed partial class Singletons
{
    public static ITracking Tracking => Client?.Tracking!;
    public static IAnalytics Analytics => Client?.Analytics!;
}

public sealed partial class ServiceFactory
{
    public ITracking CreateTracking() => new NoTracking();

    public IAnalytics CreateAnalytics() => new NoAnalytics();
}
