/*
 * Builds the tracking and analytics services on demand. Each property asks the factory on its
 * first read, and the configuration decides between the real service and NoTracking or
 * NoAnalytics.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed partial class ClientServices
{
    public ITracking Tracking
    {
        // The first read keeps what it built; a service set in an initializer is used instead, and
        // the factory is then not asked.
        get => field ??= ServiceFactory.CreateTracking(Backend);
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
    /// <summary>
    /// Null while Client is null; the ! only quiets the compiler.
    /// </summary>
    public static ITracking Tracking => Client?.Tracking!;
    public static IAnalytics Analytics => Client?.Analytics!;
}

public sealed partial class ServiceFactory
{
    public ITracking CreateTracking(IBackend backend) =>
        Configuration.tracking == ServiceConfiguration.Tracking.DeltaDNA
            ? new DeltaDNATracking(
                backend,
                Build,
                Configuration,
                new AnalyticsFile("events.jsonl", Configuration.trackingLoggingLevel)
            )
            : new NoTracking();

    public IAnalytics CreateAnalytics() =>
        Configuration.analytics == ServiceConfiguration.Analytics.Singular
            ? new SingularAnalytics(
                new AnalyticsFile("attribution.jsonl"),
                Configuration.analyticsKey,
                Configuration.analyticsSecret
            )
            : new NoAnalytics();
}
