/*
 * Checks asset bundles from writing to unloading, along with the download cache and the loading of
 * scenes. The constructor writes a small source folder and a scene, then starts a headless host
 * whose content folder lies beside the source. Tests turn that folder into a bundle with
 * BundleWriter, open it directly or through BundleCache, and look at the assets and the host's
 * log. Loading takes frames, so Await steps the host until an operation is done.
 */
using System.IO.Compression;

namespace DioramaEngine.Tests.Bundles;

public sealed class BundleTests : IDisposable
{
    readonly TestFolder files = new();
    readonly EngineHost host;

    public BundleTests()
    {
        files.Write("winter/Hut.xml", """<SpriteRenderer name="Hut" sortingOrder="3"/>""");
        files.Write("winter/Blink.xml", """<AnimationClip loops="true"/>""");
        files.Write("winter/prices.json", "[1]");
        files.Write("winter/flag.png", new Bitmap(3, 2).ToPng());
        files.Write("content/Scenes/Village.xml", """<Camera name="Eye"/>""");
        host = new(HostOptions.Headless() with { ContentFolder = files["content"] });
    }

    /// <summary>
    /// Built anew at each use; it gives a file such as Hut.xml the asset name Moulds/Hut.xml.
    /// </summary>
    BundleManifest Manifest => BundleManifest.Of(files["winter"], file => $"Moulds/{file}");

    [Theory]
    [InlineData("winter")]
    [InlineData("winter.zip")]
    public void AFolderAndItsZipGiveTheSameAssets(string path)
    {
        BundleWriter.WriteList(files["winter"], Manifest);
        BundleWriter.WriteZip(files["winter"], Manifest, files["winter.zip"]);

        var bundle = Await(AssetBundle.OpenAsync(files[path]))!;
        var flag = Await(bundle.LoadAsync<Sprite>("Moulds/flag"))!;

        // Names match whatever their case, their extension or a "(Clone)" at the end, so
        // prices.txt below finds prices.json.
        Assert.Equal(3, bundle.Load<Template>("moulds/hut(Clone)")!.Instantiate<SpriteRenderer>().SortingOrder);
        Assert.True(Assert.IsType<AnimationClip>(bundle.Load("Moulds/Blink")).Loops);
        Assert.Equal("[1]", bundle.Load<TextAsset>("Moulds/prices.txt")!.Text);
        // The asset loaded before must come back as the same object, not as a second copy.
        Assert.Same(flag, bundle.Load<Sprite>("Moulds/flag.png"));
        Assert.Empty(host.Log.Entries);

        // A wrong type and an unknown name both give null, and each logs one error.
        Assert.Null(bundle.Load<Sprite>("Moulds/prices"));
        Assert.Null(Await(bundle.LoadAsync("Moulds/Palace")));
        Assert.Equal(2, host.Log.Errors.Count);

        bundle.Unload(all: true);
        Assert.True(flag.Texture.IsDestroyed);
        Assert.Empty(AssetBundle.Loaded);
    }

    /// <summary>
    /// In the last case the path goes into a, then up twice, and so ends one level above the
    /// bundle.
    /// </summary>
    [Theory]
    [InlineData("../outside.txt", "x", "'../outside.txt' leads out of it")]
    [InlineData("/etc/passwd", "x", "leads out of it")]
    [InlineData(@"C:\windows", "x", "leads out of it")]
    [InlineData("link", "/etc/passwd", "'link' leads out of it")]
    [InlineData("other.txt", "x", "no file 'bundle.json'")]
    [InlineData("bundle.json", """{ "name": "winter" }""", "bundle.json is broken")]
    [InlineData(
        "bundle.json",
        """{"name":"","hash":"","dependencies":[],"assets":[{"path":"a","file":"a/../../b","kind":"text","size":1}]}""",
        "leads out of it"
    )]
    public void ABadZipIsRefusedInOneLine(string entryName, string content, string reason)
    {
        // The archive is only complete once it is disposed, so this block must end before the
        // bundle is opened.
        using (var zip = ZipFile.Open(files["bad.zip"], ZipArchiveMode.Create))
        {
            var entry = zip.CreateEntry(entryName);
            // The upper 16 bits hold the Unix mode, here that of a symbolic link, whose content is
            // its target.
            if (entryName == "link")
                entry.ExternalAttributes = 0xA1FF << 16;
            using var writer = new StreamWriter(entry.Open());
            writer.Write(content);
        }

        Assert.Null(AssetBundle.Open(files["bad.zip"]));

        Assert.Contains(reason, Assert.Single(host.Log.Entries).Message);
    }

    [Fact]
    public void ADownloadOnlyCountsWithTheRightChecksumAndIsThenServedFromTheCache()
    {
        var url = files["winter.zip"];
        var (hash, checksum) = BundleWriter.WriteZip(files["winter"], Manifest, url);

        // A wrong checksum is no network error, and the damaged file must not stay in the cache.
        var damaged = BundleCache.Get(url, "winter", hash, checksum + 1);
        Assert.Equal((null, false, null), (Await(damaged), damaged.IsNetworkError, BundleCache.Find("winter", hash)));

        Await(BundleCache.Get(url, "winter", hash, checksum))!.Unload(all: true);
        // With the source gone, the next bundle can only come from the cache.
        File.Delete(url);
        Await(BundleCache.Get(url, "winter", hash, checksum))!.Unload(all: true);

        // A stored file that has gone bad is dropped, so the next try goes to the network.
        File.WriteAllText(BundleCache.Find("winter", hash)!, "scratched");
        Assert.Null(Await(BundleCache.Get(url, "winter", hash, checksum)));
        var unreachable = BundleCache.Get(url, "winter", hash, checksum);
        // The tuple is evaluated from left to right, so the operation has ended before its error
        // flag is read.
        Assert.Equal((null, true), (Await(unreachable), unreachable.IsNetworkError));
    }

    [Fact]
    public void ANameFromAServerCannotClearOtherFolders()
    {
        var url = files["winter.zip"];
        var (hash, checksum) = BundleWriter.WriteZip(files["winter"], Manifest, url);
        Await(BundleCache.Get(url, "winter", hash, checksum));

        BundleCache.Clear("..");
        BundleCache.Clear("");

        Assert.NotNull(BundleCache.Find("winter", hash));
    }

    [Fact]
    public void ASceneWaitsForItsActivationAndTakesItsObjectsAlong()
    {
        var load = Scenes.LoadAsync("Village", activate: false);
        host.Run(frames: 3);
        // Loading halts at 0.9 until activation is allowed, and until then the scene's objects
        // can't be found.
        Assert.Equal((0.9f, null), (load.Progress, SceneObject.Find("Eye")));

        load.AllowsActivation = true;
        var scene = Await(load)!;
        Assert.Same(scene, SceneObject.Find("Eye")?.Scene);

        Scenes.UnloadAsync(scene);
        // Waiting for a scene that doesn't exist gives null, and its frames also let the unloading
        // finish.
        Assert.Null(Await(Scenes.LoadAsync("Castle")));
        Assert.Null(SceneObject.Find("Eye"));
    }

    public void Dispose()
    {
        // The host goes first, as it works on files in this folder.
        host.Dispose();
        files.Dispose();
    }

    /// <summary>
    /// A failed operation also counts as done, and its result is then null.
    /// </summary>
    T? Await<T>(Operation<T> operation)
        where T : class
    {
        host.RunUntil(() => operation.IsDone);
        return operation.Result;
    }
}
