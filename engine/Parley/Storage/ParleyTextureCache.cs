/*
 * Lends out textures by url and counts the holds on them. GetTextureAsync adds a hold and answers
 * from memory, or queues the callback and starts a load that tries the disk before the network;
 * CacheTextureInMemory then stores the result before the listeners are called. ReleaseTexture
 * gives a hold back. Above TextureCacheMemoryLimit unheld textures are evicted, and a new one that
 * would exceed TextureMemoryLimit is refused. The info maps, the allocated list and
 * UsedTextureMemory depend on each other, so CacheTextureInMemory and DestroyTexture update them
 * together.
 */
using System.Collections;
using System.Globalization;

namespace Parley;

[Flags]
public enum ParleyTextureCacheLogFlags
{
    None = 0,
    CacheTextureInMemory = 1,
    DestroyTexture = 2,
    ShrinkUsedTextureMemory = 4,
    Everything = CacheTextureInMemory | DestroyTexture | ShrinkUsedTextureMemory,
}

/// <summary>
/// Loads each picture once and counts who holds it. Those that nobody holds stay in memory while there is room, the
/// latest ones longest.
/// </summary>
public partial class ParleyTextureCache
{
    /// <summary>
    /// Also has entries whose texture is still loading, since holds are counted from the request
    /// on.
    /// </summary>
    readonly Dictionary<string, TextureInfo> _textureInfosByUrl = [];
    readonly Dictionary<Texture, TextureInfo> _textureInfosByTexture = [];
    readonly List<TextureInfo> _allocatedTextureInfoList = [];
    readonly Dictionary<string, Routine> _textureDownloadsByUrl = [];
    /// <summary>
    /// Null callbacks are listed too: a missing list at the end of a load means that nobody asked
    /// for the texture, and it is destroyed instead of cached.
    /// </summary>
    readonly Dictionary<string, List<Action<Texture?>?>> _textureDownloadListenersByUrl = [];

    public ParleyTextureCacheLogFlags LogFlags { get; set; }

    /// <summary>The most memory that pictures may take, in bytes. A picture that would exceed it isn't kept.</summary>
    public long TextureMemoryLimit { get; private set; } = 256L * ParleyAssetCache.MB2B;

    /// <summary>The memory above which pictures that nobody holds are destroyed, in bytes.</summary>
    public long TextureCacheMemoryLimit { get; private set; } = 128L * ParleyAssetCache.MB2B;
    public long UsedTextureMemory { get; private set; }

    /// <summary>
    /// Each call adds a hold, even with a null callback, and needs one ReleaseTexture. If the load
    /// yields no texture, the entry goes with its holds and nothing is to be given back.
    /// </summary>
    public virtual void GetTextureAsync(string url, Action<Texture?>? callback)
    {
        ArgumentNullException.ThrowIfNull(url);
        var info = GetOrCreateTextureInfo(url);
        // Counted before the load, so that the texture is already held on arrival and making room
        // for another one doesn't evict it.
        info.RefCount++;
        info.UpdateAccessTimestamp();
        if (EngineObject.Alive(info.Texture) is { } texture)
        {
            callback?.Invoke(texture);
            return;
        }

        // The listener must be in place first, because the load can finish inside StartLoadTexture
        // and would then find nobody waiting.
        AddTextureDownloadListener(url, callback);
        if (!IsLoading(url))
            StartLoadTexture(url);
    }

    public virtual void ReleaseTexture(string url, bool force)
    {
        if (_textureInfosByUrl.TryGetValue(url, out var info))
            ReleaseTexture(info, force);
    }

    public virtual bool IsTextureFromCache(Texture texture) => _textureInfosByTexture.ContainsKey(texture);

    public virtual void ReleaseTexture(Texture texture, bool force)
    {
        if (_textureInfosByTexture.TryGetValue(texture, out var info))
            ReleaseTexture(info, force);
    }

    /// <summary>Brings the picture into the data folder, so that it is there when it is wanted.</summary>
    public virtual void PreDownloadTexture(string url)
    {
        ArgumentNullException.ThrowIfNull(url);
        // No hold and no listener is added, so only the file remains unless somebody requests the
        // texture while it loads.
        if (!IsLoading(url) && !ParleyAssetCache.FileExistsInCache(ParleyAssetCache.GetTextureCacheFilePath(url)))
            StartLoadTexture(url);
    }

    public virtual void SetTextureMemoryLimit(long value)
    {
        // The cache limit may not exceed the memory limit. From 256 and 128 MB, a value of 100 MB
        // sets both to 100, while 200 MB leaves the cache limit at 128. Raising the value later
        // doesn't raise the cache limit again.
        TextureCacheMemoryLimit = Math.Min(TextureCacheMemoryLimit, value);
        TextureMemoryLimit = value;
        if (value < UsedTextureMemory)
            DestroyOldTextures(value, force: false);
    }

    public virtual void SetTextureCacheMemoryLimit(long value)
    {
        // Equal limits are accepted. To raise the cache limit past the memory limit, raise the
        // latter first.
        if (value > TextureMemoryLimit)
            throw new ArgumentException("TextureCacheMemoryLimit must be less than TextureMemoryLimit", nameof(value));
        TextureCacheMemoryLimit = value;
        if (value < UsedTextureMemory)
            DestroyOldTextures(value, force: false);
    }

    /// <summary>
    /// Destroys all pictures, also those that somebody holds, so it is only for the end of the cache.
    /// </summary>
    public virtual void DestroyAllTextures()
    {
        // With the counts at zero, the eviction below may take these textures without force, and
        // DestroyTexture drops their url entries too.
        foreach (var info in _allocatedTextureInfoList)
            info.RefCount = 0;
        DestroyOldTextures(0, force: false);
    }

    /// <summary>Returns the bytes as megabytes with one decimal place.</summary>
    protected internal static string B2MB(long bytes) =>
        (bytes / (ParleyAssetCache.MB2B / 10) / 10f).ToString(CultureInfo.InvariantCulture);

    protected virtual void ReleaseTexture(TextureInfo textureInfo, bool force)
    {
        textureInfo.RefCount--;
        if (textureInfo.RefCount < 0)
        {
            // Back to zero, so that a surplus release doesn't use up the hold of the next request.
            textureInfo.RefCount = 0;
            DioramaEngine.Log.Error(
                $"Are you calling ReleaseTexture too many times? Ref count already 0 for '{textureInfo.Url}'"
            );
        }
        var isFull = UsedTextureMemory > TextureCacheMemoryLimit;
        // With room left and no force, an unheld texture stays for the next request. At 130 MB
        // used and a limit of 128, releasing the last hold on a 10 MB texture destroys it and
        // leaves 120. If it is still held, unheld ones are evicted instead, and force changes
        // nothing.
        if (textureInfo.RefCount == 0 && (force || isFull))
            DestroyTexture(textureInfo, removeFromAllocatedList: true);
        else if (isFull)
            DestroyOldTextures(TextureCacheMemoryLimit, force: false);
    }

    protected virtual void DestroyTexture(TextureInfo textureInfo, bool removeFromAllocatedList)
    {
        // The size is copied because it is reset below, before the log needs it.
        var (size, url) = (textureInfo.TextureMemorySize, textureInfo.Url);
        if (textureInfo.Texture is { } texture)
            _textureInfosByTexture.Remove(texture);
        TextureUtils.DestroyTexture(textureInfo.Texture);
        UsedTextureMemory -= size;
        (textureInfo.Texture, textureInfo.TextureMemorySize) = (null, 0);
        // An entry that is still held stays, so that its holders can release it and a new request
        // continues the same count.
        if (textureInfo.RefCount == 0)
            _textureInfosByUrl.Remove(url);
        if (removeFromAllocatedList)
            _allocatedTextureInfoList.Remove(textureInfo);
        if (textureInfo.RefCount > 0)
            DioramaEngine.Log.Warning(
                $"Destroyed texture with {textureInfo.RefCount} references remaining: '{textureInfo.Name}'. This will likely lead to missing textures. url:\"{url}\""
            );
        Log(
            ParleyTextureCacheLogFlags.DestroyTexture,
            $"Destroyed {(textureInfo.RefCount == 0 ? "unused " : "")}texture '{textureInfo.Name}' ({B2MB(size)} MB). {GetCurrentMemoryString()}. url:\"{url}\""
        );
    }

    /// <summary>Keeps the picture, or destroys it if there is no room.</summary>
    protected virtual void CacheTextureInMemory(string url, Texture texture)
    {
        var size = TextureUtils.GetTextureMemorySize(texture);
        // Evicts to twice the size below the limit, to leave room for another texture like this
        // one. With a limit of 128 MB and a 10 MB texture, 120 MB used is too much (over 118), so
        // the target is 108, and 118 are used after adding it.
        if (UsedTextureMemory > TextureCacheMemoryLimit - size)
            DestroyOldTextures(TextureCacheMemoryLimit - 2 * size, force: false);
        // Held textures can still fill the memory. The new one is then destroyed, and its
        // listeners get null because it is no longer alive.
        if (UsedTextureMemory > TextureMemoryLimit - size)
        {
            ReportTooLarge(texture.Name, texture.Width, texture.Height, size);
            TextureUtils.DestroyTexture(texture);
            return;
        }

        // The entry can be gone by now, if its last hold was released above the cache limit during
        // the load.
        var info = GetOrCreateTextureInfo(url);
        // Only the difference is added, so an entry that still carries a size isn't counted twice.
        // A fresh one has size 0.
        UsedTextureMemory += size - info.TextureMemorySize;
        (info.Name, info.Texture, info.TextureMemorySize) = (texture.Name, texture, size);
        _allocatedTextureInfoList.Add(info);
        _textureInfosByTexture[texture] = info;
        Log(
            ParleyTextureCacheLogFlags.CacheTextureInMemory,
            $"Cached texture '{info.Name}' ({B2MB(size)} MB) in memory. {GetCurrentMemoryString()}. url:\"{url}\""
        );
    }

    /// <summary>Frees memory down to the limit: first what is held least, and of that what was asked for longest ago.</summary>
    /// <param name="maxUsedTextureMemory">In bytes.</param>
    /// <param name="force">Also takes pictures that are held.</param>
    protected virtual void DestroyOldTextures(long maxUsedTextureMemory, bool force)
    {
        // Also true for an empty list, so there is no sorting or logging when nothing can be
        // evicted.
        if (!force && _allocatedTextureInfoList.All(info => info.RefCount > 0))
            return;

        var usedBefore = UsedTextureMemory;
        var destroyed = 0;
        // Puts the next victim last. Of the (count, time) pairs (0, 3), (2, 5) and (0, 9), the
        // order becomes (2, 5), (0, 9), (0, 3), and (0, 3) goes first.
        _allocatedTextureInfoList.Sort(
            static (a, b) => (b.RefCount, b.AccessTimestamp).CompareTo((a.RefCount, a.AccessTimestamp))
        );
        // Without force the first held texture ends the loop, as the sorting leaves no unheld one
        // before it. Memory may then stay above the target.
        while (
            UsedTextureMemory > maxUsedTextureMemory
            && _allocatedTextureInfoList is [.., var last]
            && (force || last.RefCount == 0)
        )
        {
            DestroyTexture(last, removeFromAllocatedList: false);
            _allocatedTextureInfoList.RemoveAt(_allocatedTextureInfoList.Count - 1);
            destroyed++;
        }
        Log(
            ParleyTextureCacheLogFlags.ShrinkUsedTextureMemory,
            $"Destroyed {destroyed} {(force ? "" : "unused ")}textures. Memory before: {GetCurrentMemoryString(usedBefore)}, after: {GetCurrentMemoryString()}"
        );
    }

    protected virtual string GetCurrentMemoryString() => GetCurrentMemoryString(UsedTextureMemory);

    protected virtual string GetCurrentMemoryString(long used) =>
        $"{B2MB(used)}/{B2MB(TextureMemoryLimit)} MB ({(int)MathF.Round((float)used / TextureMemoryLimit * 100)}%) used";

    void ReportTooLarge(string name, int width, int height, long size) =>
        DioramaEngine.Log.Error(
            $"Failed to load texture '{name}' ({width}x{height}). Texture size {B2MB(size)} MB exceeds maximum memory limit. {GetCurrentMemoryString()}."
        );

    TextureInfo GetOrCreateTextureInfo(string url)
    {
        if (!_textureInfosByUrl.TryGetValue(url, out var info))
            _textureInfosByUrl[url] = info = new() { Url = url };
        return info;
    }

    void Log(ParleyTextureCacheLogFlags required, string content) =>
        LogUtils.ConditionalLog(LogFlags.HasFlag(required), "#FF66CC", nameof(ParleyTextureCache), content);

    /// <summary>A picture that was asked for, whether it is in memory or not.</summary>
    public class TextureInfo
    {
        public string Url { get; set; } = "";
        public string Name { get; set; } = "";
        public long TextureMemorySize { get; set; }
        public long AccessTimestamp { get; set; }

        /// <summary>How many requests haven't been given back.</summary>
        public int RefCount { get; set; }
        public Texture? Texture { get; set; }

        /// <summary>
        /// Requests call this and releases don't, so eviction among equally held textures goes by
        /// the last request.
        /// </summary>
        public virtual void UpdateAccessTimestamp() => AccessTimestamp = DateTimeUtils.UtcNow.Ticks;
    }
}
