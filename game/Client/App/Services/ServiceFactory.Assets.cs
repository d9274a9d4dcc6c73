/*
 * Builds the asset services in three stages: a loader for packaged bundles, the download services,
 * and then the pools, with an online bundle source put in where there is one. The methods return
 * their contexts and store nothing, so the caller has to put each result into Singletons before a
 * later stage reads it. AppHealthContext must be there for all of them, ClientContext for the
 * clock and the client settings, and OfflineAssetContext before CreateAssets. That last stage
 * changes the bundle manager and resources which CreateOfflineAssets made, instead of making new
 * ones.
 */
namespace Wrenfield.Dunmarrow.Diorama;

// The three steps of the start-up that are about assets. Each builds on the contexts that Singletons holds by then.
public sealed partial class ServiceFactory
{
    /// <summary>
    /// Looked up afresh at each use, so a replaced context is picked up. The exclamation mark
    /// checks nothing: while the context is unset, reading a member such as App.executor throws a
    /// NullReferenceException.
    /// </summary>
    static MainAppHealthContext App => Singletons.AppHealthContext!;

    /// <summary>Makes the services that load what ships with the program.</summary>
    public OfflineAssetContext CreateOfflineAssets(BundleManifest manifest, VariantMouldTarget? variant = null)
    {
        // Stops before anything is built, since the loader below is put together for this one
        // bundle setting.
        if (Configuration.bundles != ServiceConfiguration.Bundles.Download)
            throw new NotSupportedException($"{Configuration.bundles} not supported.");

        // One parser goes to both the bundle loader and the asset loader, so that the two resolve
        // paths by the same manifest.
        var parser = new AutoMappingPathInfoParser(manifest);
        var bundles = new BundleManager(
            new DictionaryBundleCache(),
            new BundleLoader(App.executor, parser, new PackagedBundleSource(App.executor))
        );
        return new()
        {
            bundleManager = bundles,
            resources = new Resources(new BundleAssetLoader(App.executor, bundles, parser, variant)),
        };
    }

    /// <summary>
    /// Makes the services for downloads, after the login and with the bundles that its reply offers.
    /// </summary>
    public AuthenticationContext CreateDownloads(
        DownloadablesConfig? downloadables,
        DownloadablesRequest request,
        BundleDownloaderConfig downloaderConfig,
        ICrcErrorHandler crcErrorHandler,
        BundleManifest offlineManifest
    )
    {
        // The same provider goes to the service, cache, downloader and preloader, so they work
        // from one set of bundle configs. The clock comes from ClientContext; if that is unset, a
        // null is passed on here without an error.
        var configs = new ClientBundleConfigProvider(downloadables, request, App.executor, Singletons.UtcTimeService);
        var service = new DioramaWebRequestBundleDownloadService(App.executor, configs, App.timeManager);
        var cache = new BundleOfflineCache(configs, crcErrorHandler, service, offlineManifest);
        // Comes last of the four because it takes the service, the configs and the cache as
        // arguments.
        var downloader = new BundleDownloader(downloaderConfig, service, configs, cache, App);
        return new()
        {
            bundleConfigProvider = configs,
            bundleDownloadService = service,
            bundleOfflineCache = cache,
            bundleDownloader = downloader,
            bundlePreloader = new BundlePreloader(
                configs,
                cache,
                downloader,
                App.executor,
                Configuration.bundlePreloading,
                Configuration.priorityBundles
            ),
        };
    }

    /// <inheritdoc cref="CreateDownloads(DownloadablesConfig?, DownloadablesRequest, BundleDownloaderConfig, ICrcErrorHandler, BundleManifest)"/>
    public AuthenticationContext CreateDownloads(
        DownloadablesConfig? downloadables,
        IClient client,
        BundleDownloaderConfig downloaderConfig,
        ICrcErrorHandler crcErrorHandler,
        BundleManifest offlineManifest
    ) =>
        CreateDownloads(
            downloadables,
            (shortCode, answer) =>
                client.SendMessage(
                    new GetDownloadableMessage(
                        client,
                        shortCode,
                        reply => answer(reply.downloadables),
                        () => answer(null)
                    )
                ),
            downloaderConfig,
            crcErrorHandler,
            offlineManifest
        );

    /// <summary>Lets the server's bundles take the place of packaged ones, and makes the pools.</summary>
    public AssetContext CreateAssets(IPathInfoParser online, Transform? poolParent, VariantMouldTarget? variant = null)
    {
        var (bundles, resources) = (Singletons.BundleManager, Singletons.AssetLoaderService);
        // An unset AuthenticationContext means no downloads: the branch is skipped and the loaders
        // from CreateOfflineAssets stay as they are.
        if (Singletons.AuthenticationContext is { } downloads)
        {
            var source = new OnlineBundleSource(downloads.bundleOfflineCache, downloads.bundleDownloader);
            IBundleLoader loader = new BundleLoader(App.executor, online, source);
            // HasFlag looks at this flag alone, so other monitoring may be on as well. The
            // wrapping has to come before the manager receives the loader, or its loads would go
            // past the tracker.
            if (Configuration.monitoring.HasFlag(ServiceConfiguration.Monitoring.BundleLoading))
                loader = new BundleLoadingTracker(loader, App.timeManager);
            bundles.SetOnlineBundleHandling(loader, new DictionaryBundleCache());
            // Acts on the resources object that is already in use, so code holding a reference to
            // it needs no new one. The new loader shares the bundle manager but resolves paths
            // with the online parser.
            resources.SetPrimaryResourceLoader(new BundleAssetLoader(App.executor, bundles, online, variant));
        }

        // Both path pools and the memory service below share this one object.
        var pools = new TemplateSceneObjectPools(poolParent, App.arcFactory);
        var asyncPool = new AsyncSceneObjectByPathPool(resources, pools);
        // Needs the client step to have run, because the settings and the device come from its
        // services. The result fills both memory and assetArc, so Singletons.Memory and
        // Singletons.AssetArc give the same instance.
        var memory = new Memory(Singletons.Client!.ClientSettings, pools, Singletons.Client.Device, Build);
        return new()
        {
            sceneObjectPool = pools,
            pool = new SceneObjectByPathPool(resources, pools, PoolingTypes.Default),
            asyncPool = asyncPool,
            memory = memory,
            assetArc = memory,
            audioService = CreateAudio(),
            bundleLoaderService = new AssetPreLoaderService(),
        };
    }
}
