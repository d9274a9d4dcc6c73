namespace Parley;

[Flags]
public enum ParleyInGameAdTextureFlags
{
    None = 0,

    /// <summary>Rounds both sides of the texture up.</summary>
    UsePowerOfTwoTexture = 1,
    GenerateMipmaps = 2,
    Everything = UsePowerOfTwoTexture | GenerateMipmaps,
}

[Flags]
public enum ParleyInGameAdsLogFlags
{
    None = 0,
    CreateTexture = 1,
    DestroyTexture = 2,
    SetImpressionUserId = 4,
    SetImpressionCameras = 8,
    Everything = CreateTexture | DestroyTexture | SetImpressionUserId | SetImpressionCameras,
}

/// <summary>
/// Turns the advertisements that a backend names into textures for the surfaces of the world, and keeps whose eyes count
/// as the player's.
/// </summary>
public static partial class ParleyInGameAds
{
    public const int MaxTextureCount = 4;

    const string Tag = "ParleyInGameAds";

    public delegate void OnInGameAdTexturesCreated(ParleyInGameAdTextures inGameAdTextures);
    public delegate void OnInGameAdTextureCreated(ParleyInGameAdTextureInfoData textureInfo, Texture? texture);

    public static ParleyInGameAdsLogFlags LogFlags
    {
        get => Slot.Current.LogFlags;
        set => Slot.Current.LogFlags = value;
    }

    /// <summary>Tells each picture that is drawn, and what the pool of textures does.</summary>
    public static bool LogDebug
    {
        get => Slot.Current.LogDebug;
        set => Slot.Current.LogDebug = value;
    }

    /// <summary>The player as the impressions name him.</summary>
    public static string? ImpressionUserId => Slot.Current.UserId;

    /// <summary>The cameras whose view counts as the player's; null if none does.</summary>
    public static IReadOnlyList<Camera>? ImpressionCameras => Slot.Current.Cameras;

    /// <summary>In bytes, for all textures of advertisements, in use or not. What would pass it isn't made.</summary>
    public static long TextureMemoryLimit
    {
        get => TexturePool.AllocatedMemoryLimit;
        set => TexturePool.SetAllocatedMemoryLimit(value);
    }

    /// <summary>In bytes. When all textures together pass it, those that wait for their next use are destroyed.</summary>
    public static long TexturePoolMemoryLimit
    {
        get => TexturePool.PooledMemoryLimit;
        set => TexturePool.SetPooledMemoryLimit(value);
    }

    public static long AllocatedTextureMemory => TexturePool.AllocatedMemory;

    internal static Texture2DPool TexturePool => Slot.Current.TexturePool;
    static List<ParleyInGameAdTextures> InternalInGameAdTextures => Slot.Current.Textures;

    /// <summary>
    /// Calls back once, also if nothing could be made: before this returns if all pictures are at hand. Whoever asked
    /// gives the set to <see cref="DestroyInGameAdTextures"/>.
    /// </summary>
    public static void CreateInGameAdTexturesAsync(
        ParleyInGameAdTextureInfoData inGameAdTextureInfo,
        OnInGameAdTexturesCreated? onCreated,
        int maxTextureCount,
        ParleyInGameAdTextureFlags flags
    )
    {
        ArgumentNullException.ThrowIfNull(inGameAdTextureInfo);
        if (maxTextureCount is < 1 or > MaxTextureCount)
            throw new ArgumentOutOfRangeException(
                nameof(maxTextureCount),
                $"maxTextureCount {maxTextureCount} is out of range [1,{MaxTextureCount}]."
            );

        EngineHost.Current.RunAsync(async () =>
        {
            var textures = new ParleyInGameAdTextures(
                inGameAdTextureInfo,
                await CreateTextures(inGameAdTextureInfo, maxTextureCount, flags)
            );
            InternalInGameAdTextures.Add(textures);
            onCreated?.Invoke(textures);
        });
    }

    /// <summary>Only the first advertisement of each surface. The texture is given to <see cref="DestroyInGameAdTexture(Texture?)"/>.</summary>
    public static void CreateInGameAdTextureAsync(
        ParleyInGameAdTextureInfoData inGameAdTextureInfo,
        OnInGameAdTextureCreated? onCreated,
        ParleyInGameAdTextureFlags flags
    )
    {
        ArgumentNullException.ThrowIfNull(inGameAdTextureInfo);
        if (inGameAdTextureInfo.surfaces is null or { Count: 0 })
            Log.Warning("Missing surfaces.");
        EngineHost.Current.RunAsync(async () =>
        {
            var textures = await CreateTextures(inGameAdTextureInfo, maxTextureCount: 1, flags);
            onCreated?.Invoke(inGameAdTextureInfo, textures?[0].Texture);
        });
    }

    public static void DestroyInGameAdTextures(ParleyInGameAdTextures inGameAdTextures)
    {
        ArgumentNullException.ThrowIfNull(inGameAdTextures);
        foreach (var (turn, slot) in (inGameAdTextures.TexturesWithAssets ?? []).Index())
            DestroyInGameAdTexture(slot.Texture, inGameAdTextures.TextureInfo, turn);
        InternalInGameAdTextures.RemoveAll(textures => textures == inGameAdTextures);
    }

    public static void DestroyInGameAdTexture(Texture? texture) => DestroyInGameAdTexture(texture, null, 0);

    /// <summary>The newest textures of that id that weren't destroyed.</summary>
    public static ParleyInGameAdTextures? GetExistingInGameAdTextures(string? textureId) =>
        textureId is null
            ? null
            : InternalInGameAdTextures.FindLast(textures => textures.TextureInfo.textureId == textureId);

    public static void SetImpressionUserId(string? impressionUserId)
    {
        Slot.Current.UserId = impressionUserId;
        LogIf(
            ParleyInGameAdsLogFlags.SetImpressionUserId,
            "#FFFFCC",
            $"Set impression user ID: {(string.IsNullOrEmpty(impressionUserId) ? "(No user ID)" : impressionUserId)}"
        );
    }

    /// <summary>Makes this the only camera whose view counts; null for none.</summary>
    public static void SetImpressionCamera(Camera? impressionCamera) => SetImpressionCameras([impressionCamera]);

    public static void SetImpressionCameras(IEnumerable<Camera?>? impressionCameras)
    {
        List<Camera> cameras = [.. (impressionCameras ?? []).Select(EngineObject.Alive).OfType<Camera>()];
        Slot.Current.Cameras = cameras.Count > 0 ? cameras.AsReadOnly() : null;
        LogIf(
            ParleyInGameAdsLogFlags.SetImpressionCameras,
            "#FFFFCC",
            $"Set impression cameras: {(cameras.Count > 0 ? string.Join(", ", cameras.Select(camera => camera.Name)) : "(No cameras)")}"
        );
    }

    static void DestroyInGameAdTexture(Texture? texture, ParleyInGameAdTextureInfoData? textureInfo, int index)
    {
        if (texture is null or { IsDestroyed: true })
            return;

        var (description, place) = (Describe(texture), $"in-game ad texture '{textureInfo?.textureId}' [{index}]:");
        if (TexturePool.IsCreatedFromPool(texture))
        {
            TexturePool.Release(texture);
            LogIf(
                ParleyInGameAdsLogFlags.DestroyTexture,
                "#FFCCFF",
                $"Released created {place} {description}. {TexturePool.GetCurrentMemoryString()}"
            );
        }
        else if (ParleyConnectInternal.baseInstance?.assetCache is { } cache && cache.IsTextureFromCache(texture))
        {
            cache.ReleaseTexture(texture, force: false);
            LogIf(ParleyInGameAdsLogFlags.DestroyTexture, "#FFCCFF", $"Released asset used as {place} {description}.");
        }
        else
        {
            EngineObject.DestroyNow(texture);
        }
    }

    static string Describe(Texture? texture) =>
        texture is null ? "null" : $"'{texture.Name}' ({texture.Width}x{texture.Height})";

    static void LogIf(ParleyInGameAdsLogFlags flag, string color, string text) =>
        LogUtils.ConditionalLog(LogFlags.HasFlag(flag), color, Tag, text);

    sealed class Slot
    {
        public static Slot Current => EngineHost.Current.Service<Slot>();

        public ParleyInGameAdsLogFlags LogFlags { get; set; }
        public bool LogDebug { get; set; }
        public List<ParleyInGameAdTextures> Textures { get; } = [];
        public Texture2DPool TexturePool { get; } = new();
        public string? UserId { get; set; }
        public IReadOnlyList<Camera>? Cameras { get; set; }
    }
}
