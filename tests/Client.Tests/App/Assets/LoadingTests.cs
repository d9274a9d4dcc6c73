/*
 * Tests the way from an asset path to a loaded asset, a pooled object, a scene or the balance
 * data, and when the bundle behind them may be unloaded. Most tests share a small packaged bundle
 * with two templates and a scene. Requests return jobs that finish as the host steps, so a test
 * either awaits them or looks at the state before they are done. Bundles are counted as used by
 * pools, scenes and retained data, and UnloadUnusedBundles is called explicitly to see which of
 * them still hold on.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class LoadingTests : IDisposable
{
    const string Card = "Templates/Menu/Card";

    /// <summary>
    /// There is no Unit template and no balance data here, and the tests for missing content rely
    /// on that.
    /// </summary>
    readonly TestAssets app = new(
        ("Templates/Views/Building.xml", "<Object/>"),
        ("Templates/Menu/Card.xml", "<Object/>"),
        ("Scenes/Audio.xml", """<Object name="Speakers"/>""")
    );

    static IResources Resources => Singletons.AssetLoaderService;
    static IAsyncIdSceneObjectPool<AssetPath> Pool => Singletons.AsyncPool;

    public void Dispose() => app.Dispose();

    /// <summary>
    /// A unit's view path loses the picture and leads to one shared file. In the last row the
    /// leading "assets/" goes and the name is cut at its first dot, so "File.a.b" gives "File",
    /// while the dot in the folder "Dir.old" stays.
    /// </summary>
    [Theory]
    [InlineData(ViewPath.Root + "Unit/unit/Zombie-Angry.mould", "Templates/Views/Unit")]
    [InlineData(ViewPath.Root + "Buildings/ConnectedFence.mould", "Templates/Views/Buildings/ConnectedFence")]
    [InlineData("Moulds/DunmarrowEngineMoulds/Moulds/UI/Asset_Bundles/ShopMenu", "Menus/ShopMenu")]
    [InlineData("assets/Dir.old/File.a.b", "Dir.old/File")]
    public void AnAssetPathStandsForAFile(string path, string file) => Assert.Equal(file, ContentPaths.FileOf(path));

    [Fact]
    public void APathIsLoadedOnceHoweverItIsSpelled()
    {
        var job = Resources.GetAssetAsync(Card);
        // Prefix, case and extension don't matter, so the second spelling gets the job that is
        // already running. Until that job is done, the direct lookup gives null.
        Assert.Same(job, Resources.GetAssetAsync("Assets/templates/menu/CARD.xml"));
        Assert.Null(Resources.GetObjectOrNull(Card));

        Assert.IsType<Template>(app.Await(job).Result!.Asset);
        Assert.Same(job.Result, Resources.GetObjectOrNull(Card));
    }

    [Fact]
    public void AnUnknownPathFailsTheRequestAndIsNamedWithItsFile()
    {
        var request = app.Await(Pool.TryGetAsync(Look(ViewKind.Unit, "unit/Dog")));

        Assert.IsType<PoolTemplateDoesNotExistException>(request.Exception);
        Assert.Contains("content/Templates/Views/Unit.xml", app.Host.Log.Errors[0].Message);
    }

    [Fact]
    public void ViewsOfOneKindShareATemplateButEachPictureHasItsOwnPool()
    {
        // Both pictures come from Building.xml, yet each object has to carry its own picture.
        var tower = Pool.TryGetAsync(Look(ViewKind.Building, "building/Tower/1"));
        var cellar = app.Await(Pool.TryGetAsync(Look(ViewKind.Building, "building/Cellar/1")));
        Assert.Equal("building/Tower/1", app.Await(tower).Result!.Get<Mould>()!.Picture);
        Assert.Equal("building/Cellar/1", cellar.Result!.Get<Mould>()!.Picture);

        PoolRefactoringHelper.Return(tower);
        PoolRefactoringHelper.Return(cellar);
        // A returned object is inactive at once, before the host has taken another step.
        Assert.False(tower.Result!.ActiveSelf);
        app.Host.Step();

        var again = Pool.TryGetAsync(Look(ViewKind.Building, "building/Tower/1"), new System.Numerics.Vector3(1, 2, 0));
        // The result is read without waiting, so the pooled object has to be handed out
        // immediately, active again and at the new position.
        Assert.Same(tower.Result, again.Result);
        Assert.Equal((true, 2), (again.Result!.ActiveInHierarchy, again.Result.Transform.Position.Y));
        Assert.Empty(app.Host.Log.Errors);
    }

    [Fact]
    public void AnObjectReturnedOnItsWayGoesBackWhenItArrives()
    {
        var request = Pool.TryGetAsync(AssetPath.FromPath(Card));
        // Returned before it exists. The object must end up inactive under "Pool" when it arrives,
        // instead of staying in the scene without an owner.
        PoolRefactoringHelper.Return(request);

        var card = app.Await(request).Result!;
        app.Host.Step();

        Assert.Equal((false, "Pool"), (card.ActiveSelf, card.Transform.Parent?.Name));
    }

    [Fact]
    public void ACircularPoolTakesBackItsOldest()
    {
        var path = AssetPath.FromPath(Card);
        Pool.Prepare(path, 1, PoolingTypes.Circular);
        // The second call raises the size to 2 and doesn't add to the first. With sizes added up
        // to 3, the third object taken below would be a new one and not the first again.
        app.Await(Pool.Prepare(path, 2, PoolingTypes.Circular));

        var taken = Enumerable.Range(0, 3).Select(_ => Singletons.Pool.TryGet(path)).ToList();

        Assert.NotSame(taken[0], taken[1]);
        Assert.Same(taken[0], taken[2]);
    }

    [Fact]
    public void ABundleGoesOnlyWhenNoPoolAndNoSceneNeedsItAndComesBackOnDemand()
    {
        var scene = Resources.LoadSceneAsync("Scenes/Audio");
        var preparation = Pool.Prepare(AssetPath.FromPath(Card), 1);
        app.Host.RunUntil(() => scene.IsDone && preparation.IsDone);
        // The scene and the card come from the same bundle, so both keep it loaded.
        var bundle = scene.Result!.Bundle!;
        Assert.NotNull(SceneObject.Find("Speakers"));

        var unloading = Resources.UnloadSceneAsync(scene);
        // Asking again by path while the unloading runs gives the same job.
        Assert.Same(unloading, Resources.UnloadSceneAsync("Scenes/Audio"));
        app.Await(unloading);
        Singletons.BundleManager.UnloadUnusedBundles();
        Assert.Null(SceneObject.Find("Speakers"));
        // The scene is gone, but the card's pool still needs the bundle.
        Assert.False(bundle.IsUnloaded);

        // Clearing empties the pools, and removing the empty ones releases the bundle. Just after
        // that does the unloading take effect.
        Singletons.SceneObjectPool.Clear();
        Singletons.SceneObjectPool.UnloadEmptyPools();
        Singletons.BundleManager.UnloadUnusedBundles();
        Assert.True(bundle.IsUnloaded);

        Assert.NotNull(app.Await(Pool.TryGetAsync(AssetPath.FromPath(Card))).Result);
        Assert.Empty(app.Host.Log.Errors);
    }

    /// <summary>
    /// Await returns only when the job is done, so a loader that kept retrying would never get to
    /// the assertion.
    /// </summary>
    [Fact]
    public void MissingBalanceDataFailTheirStepInsteadOfBeingTriedForEver() =>
        Assert.IsType<BundleLoadingException>(app.Await(LoadBalance()).Exception);

    [Fact]
    public void TheShippedBalanceDataLoadAndKeepTheirBundleUntilDisposed()
    {
        // A host of its own with the shipped content, because the small test bundle has no balance
        // data.
        using var host = new EngineHost(HostOptions.Headless());
        TestAssets.Start(host);
        var job = LoadBalance();
        job.Retain(this);
        host.RunUntil(() => job.IsDone);
        var balance = job.Result!;
        // Unloads before the data are read, so the checks below show that the retained job keeps
        // its bundle.
        Singletons.BundleManager.UnloadUnusedBundles();

        Assert.Equal(TestWorld.ReadBalance().GetAllJSONIds(), balance.GetAllJSONIds());
        Assert.NotEmpty(balance.GetDays().days);
        Assert.Null(balance.TryGetCompetitiveSeason(new("json/none")));

        ((IDisposable)balance).Dispose();
        // Disposing the data gave up the last hold, so this time no bundle remains.
        Singletons.BundleManager.UnloadUnusedBundles();
        Assert.Empty(Singletons.BundleManager.AllBundles);
    }

    [Fact]
    public void AManifestPicksTheActiveVariantAndRefusesALoop()
    {
        // Goes through JSON and back, so the active variant "hd" has to survive being written and
        // parsed.
        var manifest = BundleManifest.Parse(
            new BundleManifest(
                [Info("ui", "", "b"), Info("ui", "hd", "b"), Info("ui", "sd"), Info("b", "", "c"), Info("c", "", "b")],
                "2",
                "hd"
            ).ToJson()
        );

        // Asking for "UI.sd" still gives "ui.hd", since the active variant wins and case is
        // ignored. The "sd" entry needs nothing, so getting b and c as dependencies also shows
        // that "hd" was picked.
        Assert.Equal("ui.hd", manifest.GetBundleInfo("UI.sd")!.FullName);
        Assert.Equal(["b", "c"], manifest.GetDependencies("ui", recursive: true).Select(info => info.name));
        // From "ui" the walk gives b and c, although c needs b again. Starting at "b", the chain
        // leads back to the bundle asked for, and that is refused.
        Assert.Throws<InvalidOperationException>(() => manifest.GetDependencies("b", recursive: true));

        static BundleInfo Info(string name, string variant, params string[] needs) =>
            new(name, variant, "", 0, 0, name, dependencies: needs);
    }

    static AssetPath Look(ViewKind kind, string picture) => AssetPath.FromPath(new ViewPath(kind, picture).ToString());

    static IProgressResult<IBalanceValuesProvider> LoadBalance() =>
        new BalanceValuesProviderService().GetBalanceValuesProvider(
            Singletons.BundleManager,
            Singletons.Executor,
            new ConfigurableTemplateIdConverter()
        );
}
