/*
 * Exercises the cache that keeps pictures, films and QR codes, mostly against a loopback server
 * whose requests can be counted. Pictures are counted by holder: each successful GetTexture adds
 * one and ReleaseTexture takes one away. A picture without holders may stay in memory until room
 * is needed, while a forced release drops it at once. Films and downloaded pictures also lie on
 * disk as files.
 */
namespace Parley.Tests;

public class ParleyAssetCacheTests
{
    const int MB = ParleyAssetCache.MB2B;

    [Fact]
    public void APictureIsDownloadedOnceForAllWhoWantIt()
    {
        using var run = new ParleyRun();
        using var server = NewServer(_ => new Bitmap(4, 2));
        var cache = run.Connect.assetCache;
        var url = $"{server.Address}/flag.png";
        var got = new List<(string Who, Texture? Texture)>();

        // The second request comes before any frame has run, so both wait for one download. The
        // third finds the picture in memory and is answered during the call.
        cache.GetTexture(url, null, (_, texture) => got.Add(("first", texture)));
        cache.GetTexture(url, null, (_, texture) => got.Add(("second", texture)));
        run.Host.RunUntil(() => got.Count == 2);
        cache.GetTexture(url, null, (_, texture) => got.Add(("at once", texture)));

        Assert.Equal(["first", "second", "at once"], got.Select(one => one.Who));
        var picture = Assert.Single(got.Select(one => one.Texture).Distinct())!;
        // 4 × 2 pixels of 4 bytes each make 32 bytes.
        Assert.Equal(("flag.png", 4, 32), (picture.Name, picture.Width, cache.UsedTextureMemory));
        Assert.True(cache.IsTextureFromCache(picture));
        // There were three successful requests, so it takes three releases until nobody holds the
        // picture.
        for (var i = 0; i < 3; i++)
            cache.ReleaseTexture(picture, force: true);
        Assert.Equal((true, 0), (picture.IsDestroyed, cache.UsedTextureMemory));

        // The picture now comes from the disk. It is asked for anew when its file is damaged.
        Assert.Equal(4, Get(run, url)?.Width);
        Assert.Single(server.Requests);
        // Without this the next request would be answered from memory and never look at the
        // damaged file.
        cache.ReleaseTexture(url, force: true);
        File.WriteAllText(ParleyAssetCache.GetTextureCacheFilePath(url)!, "no picture");
        Assert.Equal(4, Get(run, url)?.Width);
        Assert.Equal(2, server.Requests.Count);

        // The facade takes its pictures with it, also those that somebody holds.
        EngineObject.Destroy(run.Connect.SceneObject);
        run.Host.Step();
        Assert.Equal(0, cache.UsedTextureMemory);
        Assert.Empty(run.Host.Log.Warnings);
    }

    [Fact]
    public void PicturesThatNobodyHoldsMakeRoomForOthers()
    {
        using var run = new ParleyRun();
        // The path carries the wanted width: "/512/a" gives a picture of 512 × 1024.
        using var server = NewServer(request => new Bitmap(int.Parse(request.Path[1..].Split('/')[0]), 1024));
        var cache = run.Connect.assetCache;
        // The limit for keeping may not be above this one, as the end of the test shows, so this
        // one is set first.
        cache.TextureMemoryLimit = 16 * MB;
        cache.TextureCacheMemoryLimit = 8 * MB;
        string[] urls = [Url(512, "a"), Url(512, "b"), Url(512, "c")];
        // Each picture takes 512 × 1024 × 4 bytes = 2 MB, so the three take 6 MB.
        var pictures = urls.Select(url => Get(run, url)).ToList();
        // These releases aren't forced, so both pictures stay in memory and still count.
        cache.ReleaseTexture(urls[1]);
        cache.ReleaseTexture(urls[0]);
        Assert.Equal(6 * MB, cache.UsedTextureMemory);

        // 4 more would exceed the 8 that are for keeping, so those that nobody holds go.
        Assert.NotNull(Get(run, Url(1024, "d")));
        Assert.Equal([true, true, false], pictures.Select(picture => picture!.IsDestroyed));
        Assert.Equal(6 * MB, cache.UsedTextureMemory);

        // 8192 × 1024 × 4 bytes are 32 MB, above the whole limit of 16 MB, so the answer is null
        // and nothing else is pushed out.
        Assert.Null(Get(run, Url(8192, "e")));
        Assert.Contains("Texture size 32 MB exceeds maximum memory limit. 6/16 MB (38%) used.", Last(run));
        cache.ReleaseTexture(urls[0]);
        cache.ReleaseTexture(urls[2]);
        // The third picture was held once, so this second release finds its count at 0.
        cache.ReleaseTexture(urls[2]);
        Assert.Contains("Ref count already 0", Last(run));
        Assert.Throws<ArgumentException>(() => cache.TextureCacheMemoryLimit = 16 * MB + 1);

        string Url(int width, string name) => $"{server.Address}/{width}/{name}";
    }

    [Fact]
    public void APictureThatFailedAtFirstIsForgottenLikeAnyOther()
    {
        using var run = new ParleyRun();
        var isDown = true;
        using var server = new LoopbackServer(_ =>
            isDown ? LoopbackServer.Json("", "503 Service Unavailable") : LoopbackServer.Png(new Bitmap(4, 2))
        );
        var (cache, url) = (run.Connect.assetCache, $"{server.Address}/flag.png");
        Assert.Null(Get(run, url));
        // Releasing an address whose download failed is allowed and logs nothing more.
        cache.ReleaseTexture(url);
        Assert.Single(run.Host.Log.Errors); // only that the server is down

        Assert.Null(Get(run, url));
        isDown = false;
        var picture = Get(run, url)!;
        // Two requests failed before and one of them was never released. That a single release now
        // destroys the picture shows that failed requests leave no holder behind.
        cache.ReleaseTexture(picture, force: true);
        Assert.True(picture.IsDestroyed);
    }

    [Fact]
    public void AFilmIsKeptAsAFile()
    {
        using var run = new ParleyRun();
        var got = new List<string>();
        var campaign = run.Ask<ParleyCampaign>(done =>
            run.Connect.RequestCampaigns("", (all, _, _, _) => done(all!.First(one => one.hasVideoMedia)))
        );

        campaign.GetVideoURL("a", (cookie, _, file, _) => got.Add($"{cookie} {File.Exists(file)}"));
        campaign.GetVideoURL("b", (cookie, _, file, looping) => got.Add($"{cookie} {looping}"));
        run.Host.RunUntil(() => got.Count == 2);
        campaign.GetVideoURL("c", (cookie, _, file, _) => got.Add($"{cookie} {file![^4..]}"));
        // Answers needn't come in the order of asking: here b is served before a. The third
        // request is answered during the call, as the film is on disk by then.
        Assert.Equal(["b True", "a True", "c .mov"], got);

        run.Connect.ClearCache();
        Assert.Empty(Directory.GetFiles(ParleyAssetCache.CacheDirectory));
    }

    /// <summary>
    /// A plain path, a file address and a content path that climbs out of its folder are all
    /// refused, with a null answer and one logged error.
    /// </summary>
    [Theory]
    [InlineData("/etc/hostname")]
    [InlineData("file:///etc/hostname")]
    [InlineData("content:../README.md")]
    public void ABackendCanNameNoFileOfThisMachine(string url)
    {
        using var run = new ParleyRun();

        Assert.Null(Get(run, url));
        Assert.Single(run.Host.Log.Errors);
    }

    [Fact]
    public void LongAddressesGetFilesOfTheirOwn()
    {
        var end = new string('x', 300);
        // The whole path is cut to 255 characters and keeps its extension. The two addresses
        // differ only near their start, and their paths must still differ.
        var path = ParleyAssetCache.GetCacheFilePath("/cache", $"https://a/{end}", ".mov")!;

        Assert.Equal((255, ".mov"), (path.Length, path[^4..]));
        Assert.NotEqual(path, ParleyAssetCache.GetCacheFilePath("/cache", $"https://b/{end}", ".mov"));
        // The name is the address in Base64, where "???" gives "Pz8/". The slash would split the
        // path, so an underscore takes its place.
        Assert.Equal(Path.Combine("/cache", "Pz8_"), ParleyAssetCache.GetCacheFilePath("/cache", "???", null));
        // The folder's 250 characters, a separator and the extension already make 255, which
        // leaves no room for a name.
        Assert.Null(ParleyAssetCache.GetCacheFilePath(new string('d', 250), "a", ".mov"));
    }

    [Fact]
    public void AQRCodeIsKeptForItsPlayerAndPrize()
    {
        using var run = new ParleyRun();
        var reward = run.Ask<IParleyReward>(done =>
            run.Connect.RequestCampaign("ann", (one, _, _, _) =>
                run.Connect.ClaimCampaignPrize("ann", one, (prize, _, _) => done(prize!))
            )
        );

        var code = run.Ask<string?>(done =>
            run.Connect.RequestQRCode("ann", reward, true, (_, _, text, _, _) => done(text))
        );

        Assert.Equal(370, PNGUtils.CreateTextureFromBase64PNG(code)!.Width);
        Assert.Equal(code, run.Connect.assetCache.GetQRCode("ann", reward));
        Assert.Null(run.Connect.assetCache.GetQRCode("bob", reward));
    }

    /// <summary>
    /// Each picture that comes back has gained a holder, so a test that wants it gone must release
    /// it as often as it called this.
    /// </summary>
    static Texture? Get(ParleyRun run, string url) =>
        run.Ask<Texture?>(done => run.Connect.assetCache.GetTexture(url, null, (_, texture) => done(texture)));

    /// <summary>
    /// Needs at least one logged error, as indexing an empty list from its end throws.
    /// </summary>
    static string Last(ParleyRun run) => run.Host.Log.Errors[^1].Message;

    static LoopbackServer NewServer(Func<ReceivedRequest, Bitmap> picture) =>
        new(request => LoopbackServer.Png(picture(request)));
}
