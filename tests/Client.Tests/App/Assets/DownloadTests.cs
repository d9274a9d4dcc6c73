/*
 * Tests how bundles are offered, downloaded, checked and cached, with zip files on the local disk
 * in place of a server. A test first calls Offer for each bundle and then Connect, which copies
 * the offers as the login answer and sets the AuthenticationContext that Downloads reads. The
 * order matters, because an offer made after Connect is missing from that copy. The host does its
 * work in steps, so a test awaits a result or steps the host itself to see a state in between.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class DownloadTests : IDisposable
{
    /// <summary>
    /// The packaged content holds one file, which a downloaded bundle of the same name can replace.
    /// </summary>
    readonly TestAssets app = new(("Notes/Old.txt", "packaged"));
    readonly Dictionary<string, DownloadableConfig> offered = [];
    readonly List<BundleInfo> infos = [];
    /// <summary>
    /// Counts how often the client asked for renewed addresses.
    /// </summary>
    int requests;

    /// <summary>
    /// Field initializers run before this body, so the test assets are already set up when the
    /// context is replaced.
    /// </summary>
    public DownloadTests() => Singletons.ClientContext = new();

    /// <summary>
    /// Null until Connect has run, so a test can't use it earlier.
    /// </summary>
    static AuthenticationContext Downloads => Singletons.AuthenticationContext!;

    public void Dispose() => app.Dispose();

    [Fact]
    public void AServerThatOffersNothingLeavesTheGameWithWhatItShippedWith()
    {
        Connect();

        // Nothing is offered, so the preload has to be done at once, without a step of the host.
        Assert.True(Downloads.bundlePreloader.Preload().IsDone);
    }

    [Theory]
    [InlineData(BundlePreloadingStrategy.None)]
    [InlineData(BundlePreloadingStrategy.Everything)]
    [InlineData(BundlePreloadingStrategy.Background)]
    public void TheServersBundlesArriveWithThoseTheyNeedAndReplaceThePackagedOnes(BundlePreloadingStrategy strategy)
    {
        Offer("base", "Notes/Base.txt", "base");
        Offer("extra", "Notes/New.txt", "new", "base");
        Offer(PackagedBundles.Content, "Notes/Old.txt", "patched");
        // Offered last because it is built from infos, which the three calls above filled. The
        // argument is evaluated before Offer adds its own entry, so the manifest doesn't list
        // itself.
        Offer("manifest", "manifest.txt", new BundleManifest(infos).ToJson());
        app.Factory.Configuration.bundlePreloading = strategy;
        Connect();

        var parser = app.Await(Downloads.bundlePreloader.Preload()).Result!;
        // After the preload "extra" is cached with Everything and not with None. For Background no
        // state is asserted at this point, but the assets must load in all three cases.
        if (strategy != BundlePreloadingStrategy.Background)
            Assert.Equal(
                strategy == BundlePreloadingStrategy.Everything,
                Downloads.bundleOfflineCache.IsBundleCached("extra")
            );
        app.Factory.CreateAssets(parser, null);

        // "new" comes from a bundle the package lacks, and "patched" shows that the server's file
        // wins over the packaged one.
        Assert.Equal(("new", "patched"), (Read("Notes/New"), Read("Notes/Old")));
        Assert.Equal(["base"], Singletons.BundleManager.LoadBundle("extra")!.Bundle!.Dependencies);
        Assert.Empty(app.Host.Log.Errors);

        Singletons.BundleManager.UnloadOnlineAssetBundles();
        Assert.Empty(Singletons.BundleManager.AllBundles);
    }

    [Fact]
    public void ExpiredAddressesAreRenewedByOneRequest()
    {
        Offer("a", "a.txt", "a");
        Offer("b", "b.txt", "b");
        Connect(expired: true);

        // Both downloads start together with addresses that have run out. The answer to one
        // request renews them all, so a second request would be one too many.
        app.Await(
            Singletons.Executor.WaitFor(
                Downloads.bundleDownloader.Download("a"),
                Downloads.bundleDownloader.Download("b")
            )
        );

        Assert.Equal(1, requests);
        Assert.True(Downloads.bundleOfflineCache.IsBundleCached("b"));
    }

    [Fact]
    public void AFileWithAWrongChecksumIsNeitherKeptNorOpened()
    {
        Offer("a", "a.txt", "a");
        // The zip is already written, so raising the announced checksum by one makes it disagree
        // with the file. This has to happen before Connect copies the offer.
        offered["a"].crc++;
        Connect();

        Assert.IsType<BundleCouldNotBeLoadedException>(
            app.Await(Downloads.bundleOfflineCache.LoadBundleFromCache("a")).Exception
        );
        Assert.False(Downloads.bundleOfflineCache.IsBundleCached("a"));
    }

    [Fact]
    public void AStoredFileThatIsBrokenIsDownloadedAnewAndThePlayerHearsOfIt()
    {
        Offer("a", "a.txt", "a");
        List<bool> notices = [];
        Connect(crcErrorHandler: new CRCErrorHandler(notices.Add));
        app.Await(Downloads.bundleDownloader.Download("a"));
        // Damages the cached copy after a complete download, so the fault is first noticed when
        // the bundle is opened from the cache.
        File.WriteAllText(BundleCache.Find("a", offered["a"].hash)!, "scratched");

        Assert.Equal("a", app.Await(Downloads.bundleOfflineCache.LoadBundleFromCache("a")).Result?.Name);
        // The handler is told true when the trouble starts and false when it is over, once each
        // and in that order.
        Assert.Equal([true, false], notices);
    }

    [Theory]
    [InlineData(true, 10)]
    [InlineData(false, 3)]
    public void FewerDownloadsRunAtOnceInTheBackground(bool isWaitedFor, int atOnce)
    {
        // Twelve is more than either limit. After one step 10 run and 2 wait in the foreground, or
        // 3 run and 9 wait in the background.
        for (var i = 0; i < 12; i++)
            Offer($"b{i}", "a.txt", $"{i}");
        Connect();
        var downloader = Downloads.bundleDownloader;
        foreach (var name in offered.Keys)
            _ = isWaitedFor ? downloader.Download(name) : downloader.DownloadLowPriority(name);

        app.Host.Step();

        Assert.Equal(atOnce, downloader.ActiveDownloads);
        // Downloads the player waits for show a total of 12, while those in the background create
        // no display at all.
        var display = DioramaContexts.SharedInstance.UI.GetGroup(UIMatcher.TotalBundlesToLoad).FirstOrDefault();
        Assert.Equal(isWaitedFor ? 12 : null, display?.TotalBundlesToLoad.Value);
        // Lets the remaining downloads finish, and the display be destroyed if there was one,
        // before the test is torn down.
        app.Host.RunUntil(() => downloader.ActiveDownloads == 0 && display is not { IsDestroy: false });
    }

    [Theory]
    [InlineData(BundlePreloadingStrategy.None, "")]
    [InlineData(BundlePreloadingStrategy.TutorialOnly, "manifest")]
    [InlineData(BundlePreloadingStrategy.Everything, "a manifest")]
    public void ABackgroundSyncFetchesWhatItsStrategySelects(BundlePreloadingStrategy strategy, string expected)
    {
        Offer("a", "a.txt", "a");
        Offer("manifest", "manifest.txt", "{}");
        Connect();

        var job = new BackgroundSyncBundlesJob(new() { downloadables = offered }, Downloads.bundleDownloader, strategy);
        // Creating the job queues nothing. The downloads begin when the executor runs it.
        Assert.Equal(0, Downloads.bundleDownloader.QueuedDownloads);

        // The job's result and the cache have to agree. With TutorialOnly "a" is left out of both,
        // and with Everything both names appear in the order they were offered.
        Assert.Equal(expected, string.Join(' ', app.Await(Singletons.Executor.Run(job)).Result!.Keys));
        Assert.Equal(expected, string.Join(' ', offered.Keys.Where(Downloads.bundleOfflineCache.IsBundleCached)));
    }

    [Fact]
    public void OnlyARequestThatStillWaitsCanBeMadeToKeepItsBundle()
    {
        Offer("a", "a.txt", "a");
        Connect();
        var downloader = Downloads.bundleDownloader;
        // The answer follows the state of the request: false while there is none, true while it is
        // queued, and false again once a step has started it.
        Assert.False(downloader.EnsurePersistent("a", []));

        var request = downloader.DownloadLowPriority("a");
        Assert.True(downloader.EnsurePersistent("a", []));
        Assert.Equal(1, downloader.QueuedDownloads);

        app.Host.Step();
        Assert.False(downloader.EnsurePersistent("a", []));
        Assert.Equal("a", app.Await(request).Result!.Name);
    }

    [Fact]
    public void WhateverKeepsAnAssetFromStartingToLoadIsLoggedAndGivesNoHandle()
    {
        var parser = new AutoMappingPathInfoParser(PackagedBundles.ReadManifest());
        using var bundles = new BundleManager(new DictionaryBundleCache(), new BrokenLoader());

        // The loader throws inside the call itself, not through a result. The exception has to end
        // up in the log, and the caller gets the shared empty result.
        var result = new BundleAssetLoader(Singletons.Executor, bundles, parser).LoadAsync("Notes/Old");

        Assert.Same(EmptyResult.Instance, result);
        Assert.IsType<IOException>(Assert.Single(app.Host.Log.Errors).Exception);
    }

    string Read(string path) =>
        app.Await(Singletons.AssetLoaderService.GetAssetAsync(path)).Result!.GetAsset<TextAsset>()!.Text;

    /// <summary>
    /// Writes the file to a folder, zips the folder and registers the zip twice: in infos for a
    /// manifest, and in offered for the login and renewal answers. The address is a file URI, and
    /// the offer doesn't expire unless Connect makes it.
    /// </summary>
    void Offer(string name, string file, string text, params string[] needs)
    {
        var (folder, zip) = (app.PathOf($"server/{name}"), app.PathOf($"server/{name}.zip"));
        app.Write($"server/{name}/{file}", text);
        var (hash, crc) = BundleWriter.WriteZip(folder, DioramaEngine.BundleManifest.Of(folder), zip);
        infos.Add(new(name, "", hash, crc, 0, name, published: true, [$"Assets/{file}"], needs));
        offered[name] = new()
        {
            shortCode = name,
            hash = hash,
            crc = crc,
            url = new Uri(zip).AbsoluteUri,
            validUntilUtcSeconds = int.MaxValue,
        };
    }

    void Connect(bool expired = false, ICrcErrorHandler? crcErrorHandler = null)
    {
        // A copy, so that setting the validity to 0 leaves offered untouched. The renewal answers
        // from offered and so hands out addresses that are still valid.
        var atLogin = Json.Copy(new DownloadablesConfig { downloadables = offered });
        foreach (var config in atLogin.downloadables.Values.Where(_ => expired))
            config.validUntilUtcSeconds = 0;
        Singletons.AuthenticationContext = app.Factory.CreateDownloads(
            atLogin,
            (_, answer) =>
            {
                requests++;
                // The answer is posted to the host and not given inside the call, so another
                // download can still ask for an address while the first request is open.
                app.Host.Post(() => answer(new() { downloadables = offered }));
            },
            new(),
            crcErrorHandler ?? new DummyCRCErrorHandler(),
            PackagedBundles.ReadManifest()
        );
    }

    sealed class BrokenLoader : IBundleLoader
    {
        public BundleInfo? GetBundleInfo(string bundleName) => null;

        public IBundleProgressResult LoadAsync(string name, IBundleManager bundleManager) => throw new IOException();

        public void Dispose() { }
    }
}
