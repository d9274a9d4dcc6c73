/*
 * Builds one texture for each turn of a description's advertisements, where turn n shows the asset
 * at index n of each surface. CreateTextures settles the number of turns and the size, then runs
 * CreateTexture for the turns together. That method either hands out a lone asset's own picture,
 * through UseDirectly, or fetches a picture for each surface and has Draw paint them into one
 * bitmap, which is copied to a pooled texture. A turn without a texture keeps its slot, so list
 * positions match turns.
 */
namespace Parley;

public static partial class ParleyInGameAds
{
    /// <summary>One texture for each turn of the advertisements. Null if there is nothing to show.</summary>
    static async Task<List<ParleyInGameAdTextureWithAssets>?> CreateTextures(
        ParleyInGameAdTextureInfoData info,
        int maxTextureCount,
        ParleyInGameAdTextureFlags flags
    )
    {
        // The surface with the most assets decides: surfaces with 1 and 3 assets give 3 turns.
        // DefaultIfEmpty turns an empty surface list into 0, where Max alone would throw.
        var turns = info.surfaces.Select(surface => surface.assets.Count).DefaultIfEmpty().Max();
        if (turns == 0)
            return null;

        foreach (var asset in info.surfaces.SelectMany(surface => surface.assets.Take(maxTextureCount)))
            asset.PreDownloadTexture();
        var size = info.textureSize;
        if (size is not { X: >= 1, Y: >= 1 })
        {
            Log.Warning($"Invalid texture size {size}.");
            return null;
        }
        if (flags.HasFlag(ParleyInGameAdTextureFlags.UsePowerOfTwoTexture))
        {
            // Each side is rounded up by itself, so 300x200 becomes 512x256. The regions keep
            // their pixels and aren't scaled along, so the added space stays black.
            size = new(NumberUtils.CeilToPowerOfTwo(size.X), NumberUtils.CeilToPowerOfTwo(size.Y));
            if (size != info.textureSize)
                Log.Info($"Non-power of two texture size {info.textureSize}, adjusting to {size}.");
        }

        var mipChain = flags.HasFlag(ParleyInGameAdTextureFlags.GenerateMipmaps);
        // ToList starts the builds, and WhenAll returns their results in turn order. With a limit
        // of at least 1 the list has an element here, which CreateInGameAdTextureAsync needs when
        // it reads the first.
        var builds = Enumerable
            .Range(0, Math.Min(maxTextureCount, turns))
            .Select(turn => CreateTexture(info, turn, size, mipChain))
            .ToList();
        return [.. await Task.WhenAll(builds)];
    }

    /// <summary>
    /// The direct way needs a region equal to the final size, so a texture enlarged to a power of
    /// two takes the atlas. UseDirectly returns null only if the picture's size differs; the asset
    /// is then fetched again and scaled. A failed fetch gives a result without a texture, which
    /// ends the turn.
    /// </summary>
    static async Task<ParleyInGameAdTextureWithAssets> CreateTexture(
        ParleyInGameAdTextureInfoData info,
        int turn,
        PixelSize size,
        bool mipChain
    )
    {
        // A picture that is the whole texture needs no copy.
        if (
            !mipChain
            && info.surfaces is [{ } only]
            && only.textureRegion == new PixelRect(0, 0, size.X, size.Y)
            && await UseDirectly(info, only, turn) is { } direct
        )
            return direct;

        // Element i belongs to surface i, with null where a surface has no asset for this turn.
        // Draw pairs assets, pictures and surfaces by index, so the nulls must stay.
        var assets = info.surfaces.Select(surface => surface.assets.ElementAtOrDefault(turn)).ToList();
        if (assets.TrueForAll(static asset => asset is null))
        {
            Log.Warning($"No assets found for any of the {info.surfaces.Count} surfaces of {info.textureId} ({turn})");
            return new(null, []);
        }

        var pictures = await Task.WhenAll(assets.Select(Fetch));
        var name = $"{info.textureId}_{turn}_Atlas({info.surfaces.Count})_{size.X}x{size.Y}";
        var atlas = new Bitmap(size.X, size.Y);
        var drawn = Draw(info, name, atlas, assets, pictures);
        var texture = TexturePool.Get(size.X, size.Y, TextureFormat.Color, mipChain, isReadable: true);
        // The drawn assets are still listed, but IsAssetInTexture denies them, since it needs a
        // live texture.
        if (texture is null)
            return new(null, drawn);

        atlas.Pixels.CopyTo(texture.Picture!.Pixels, 0);
        texture.SetPixels(atlas.Pixels);
        texture.Name = name;
        LogIf(
            ParleyInGameAdsLogFlags.CreateTexture,
            "#CCFFFF",
            $"Created in-game ad texture '{info.textureId}' [{turn}]: {Describe(texture)}. {TexturePool.GetCurrentMemoryString()}"
        );
        return new(texture, drawn);
    }

    /// <summary>Null if the picture has another size than its surface.</summary>
    static async Task<ParleyInGameAdTextureWithAssets?> UseDirectly(
        ParleyInGameAdTextureInfoData info,
        ParleyInGameAdSurfaceData surface,
        int turn
    )
    {
        var place = $"asset in surface '{surface.surfaceId}' {surface.textureRegion} of {info.textureId} ({turn})";
        if (surface.assets.ElementAtOrDefault(turn) is not { } asset)
        {
            Log.Warning(
                $"No asset found for surface '{surface.surfaceId}' {surface.textureRegion} of {info.textureId} ({turn})"
            );
            return new(null, []);
        }

        var picture = await Fetch(asset);
        if (picture is null)
        {
            Log.Warning($"Could not get texture for {place}");
            asset.ReleaseTexture();
            return new(null, []);
        }
        if ((picture.Width, picture.Height) != (surface.textureRegion.Width, surface.textureRegion.Height))
        {
            // The fetch is given back before CreateTexture makes its second one, which Draw
            // releases.
            asset.ReleaseTexture();
            return null;
        }
        LogIf(
            ParleyInGameAdsLogFlags.CreateTexture,
            "#CCFFCC",
            $"Using asset as in-game ad texture '{info.textureId}' [{turn}]: {Describe(picture)}."
        );
        // The asset isn't released here, because its own picture is now the texture in use.
        return new(picture, [asset]);
    }

    /// <summary>
    /// Wraps the callback in a task, so that pictures can be awaited together. A null asset gives a
    /// finished task with null, and TrySetResult ignores a repeated callback where SetResult would
    /// throw.
    /// </summary>
    static Task<Texture?> Fetch(ParleyInGameAdAssetData? asset)
    {
        var fetched = new TaskCompletionSource<Texture?>();
        if (asset is null)
            fetched.SetResult(null);
        else
            asset.GetTexture(asset.campaignId, (_, texture) => fetched.TrySetResult(texture));
        return fetched.Task;
    }

    /// <summary>Gives each picture back when it is drawn, and tells which could be.</summary>
    static List<ParleyInGameAdAssetData> Draw(
        ParleyInGameAdTextureInfoData info,
        string name,
        Bitmap atlas,
        List<ParleyInGameAdAssetData?> assets,
        Texture?[] pictures
    )
    {
        var drawn = new List<ParleyInGameAdAssetData>();
        if (LogDebug)
            Log.Info($"Drawing {info.surfaces.Count} surface assets into '{name}'");
        atlas.Fill(Color.Black);
        for (var i = 0; i < assets.Count; i++)
        {
            if (assets[i] is not { } asset)
                continue;

            var surface = info.surfaces[i];
            if (EngineObject.Alive(pictures[i])?.Picture is { } picture)
            {
                if (LogDebug)
                    Log.Info(
                        $"Drawing asset {i} {Describe(pictures[i])} into surface '{surface.surfaceId}' {surface.textureRegion}, filterMode: {pictures[i]!.Filter}"
                    );
                if (DrawInto(atlas, surface.textureRegion, picture))
                    drawn.Add(asset);
            }
            else
            {
                Log.Warning(
                    $"Could not get texture for asset {i} in surface '{surface.surfaceId}' {surface.textureRegion} of '{name}'"
                );
            }
            // Also reached if the picture was missing or its region out of bounds, so a failed
            // drawing doesn't keep the asset. It must follow DrawInto, which still reads the
            // picture.
            asset.ReleaseTexture();
        }
        return drawn;
    }

    /// <summary>
    /// A region may touch the edge: X 64 with width 64 fits an atlas 128 wide. In an atlas 256
    /// high, a region at Y 0 with height 200 starts 56 rows from the top.
    /// </summary>
    static bool DrawInto(Bitmap atlas, PixelRect region, Bitmap picture)
    {
        if (
            region is not { X: >= 0, Y: >= 0 }
            || region.X + region.Width > atlas.Width
            || region.Y + region.Height > atlas.Height
        )
        {
            Log.Warning($"Region {region} out of bounds ({atlas.Width}x{atlas.Height}).");
            return false;
        }

        // Regions count from the bottom, bitmaps from the top. A large picture would glitter without smaller copies.
        var top = atlas.Height - region.Height - region.Y;
        atlas.Draw(picture, region.X, top, region.Width, region.Height, TextureFilter.Mipmaps);
        return true;
    }
}
