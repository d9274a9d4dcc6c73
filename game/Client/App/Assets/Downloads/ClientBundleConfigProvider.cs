namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What a bundle is fetched and stored by. The address is null once it has expired.</summary>
public readonly record struct BundleConfig(string? url, string shortCode, string hash, uint crc, int size)
{
    public bool IsStored => BundleCache.Find(shortCode, hash) is not null;

    public static BundleConfig Of(DownloadableConfig config) =>
        new(config.url, config.shortCode, config.hash, config.crc, config.size);
}

/// <summary>The server's word on where each bundle is. All getters fail for a bundle that it has not named.</summary>
public interface IBundleConfigProvider
{
    IEnumerable<string> GetAllBundleNames();
    bool IsSyncValid(string bundleName);

    /// <summary>Returns what the server has said of a bundle. Fails if the address has expired.</summary>
    BundleConfig GetSync(string bundleName);
    BundleConfig TryGetSync(string bundleName);
    BundleConfig GetWithoutUrlSync(string bundleName);

    /// <summary>Asks the server for a fresh address.</summary>
    IProgressResult<BundleConfig> GetAsync(string bundleName);
    void ReInitialize(DownloadablesConfig? downloadablesConfig);
}

/// <summary>Asks the server about one short code, and answers null if that failed.</summary>
public delegate void DownloadablesRequest(string shortCode, Action<DownloadablesConfig?> answer);

public sealed class ClientBundleConfigProvider(
    DownloadablesConfig? downloadablesConfig,
    DownloadablesRequest request,
    IExecutor executor,
    IUtcTimeService utcTimeService
) : IBundleConfigProvider
{
    Dictionary<string, DownloadableConfig> configs = new(downloadablesConfig?.downloadables ?? []);
    DownloadableConfigLoadingJob? inFlight;

    public IEnumerable<string> GetAllBundleNames() => configs.Keys;

    public bool IsSyncValid(string bundleName) =>
        configs.TryGetValue(bundleName, out var config) && utcTimeService.NowInSeconds < config.validUntilUtcSeconds;

    public BundleConfig GetSync(string bundleName) =>
        TryGetSync(bundleName) is { url: not null } config
            ? config
            : throw new DownloadableTimedOutForBundleException(bundleName);

    public BundleConfig TryGetSync(string bundleName) =>
        IsSyncValid(bundleName) ? BundleConfig.Of(configs[bundleName]) : GetWithoutUrlSync(bundleName);

    public BundleConfig GetWithoutUrlSync(string bundleName) =>
        configs.TryGetValue(bundleName, out var config)
            ? BundleConfig.Of(config) with
            {
                url = null,
            }
            : throw new NoValidDownloadableExistsForBundleException(bundleName);

    public IProgressResult<BundleConfig> GetAsync(string bundleName) =>
        executor.Run(new BundleConfigLoadingJob(bundleName, Ask(GetWithoutUrlSync(bundleName).shortCode)));

    public void ReInitialize(DownloadablesConfig? downloadablesConfig) =>
        configs = new(downloadablesConfig?.downloadables ?? []);

    /// <summary>Lets all addresses expire and asks for new ones.</summary>
    public IAsyncResult ReSync()
    {
        foreach (var config in configs.Values)
            config.validUntilUtcSeconds = 0;
        return configs.Count == 0 ? EmptyResult.Instance : Ask(configs.Values.First().shortCode);
    }

    // Asks for fresh addresses. A reply names all bundles, so those whose addresses expire together share one request.
    DownloadableConfigLoadingJob Ask(string shortCode)
    {
        if (inFlight is { IsDone: false })
            return inFlight;

        inFlight = executor.Run(new DownloadableConfigLoadingJob(request, shortCode));
        inFlight.AddCallback(reply =>
        {
            foreach (var (name, config) in reply.Result?.downloadables ?? [])
                configs[name] = config;
        });
        return inFlight;
    }

    sealed class DownloadableConfigLoadingJob(DownloadablesRequest request, string shortCode)
        : ExecutableProgressResult<DownloadablesConfig>
    {
        int requestsLeft = 9;
        bool isWaiting;
        DownloadablesConfig? reply;

        public override bool IsBlocking { get; set; } = true;

        protected override bool InternalExecute()
        {
            if (isWaiting)
                return false;
            if (reply is not null)
            {
                SetResult(reply);
                return true;
            }
            if (requestsLeft-- == 0)
                throw new BundleLoadingException("GetDownloadableMessage failed.");

            isWaiting = true;
            request(shortCode, answer => (reply, isWaiting) = (answer, false));
            return false;
        }
    }

    sealed class BundleConfigLoadingJob : WrappedPooledProgressResult<BundleConfig, DownloadablesConfig>
    {
        readonly string bundleName;

        public BundleConfigLoadingJob(string bundleName, IAsyncResult<DownloadablesConfig> reply)
        {
            this.bundleName = bundleName;
            Init(reply);
        }

        protected override void OnReady(DownloadablesConfig internalResult) =>
            SetResult(BundleConfig.Of(internalResult.downloadables[bundleName]));
    }
}
