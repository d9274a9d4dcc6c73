using System.Security.Cryptography;
using System.Text;

namespace Parley;

/// <summary>
/// Turns the addresses of pictures, films and QR codes into something to show. What was downloaded once stays in the data
/// folder until it is cleared.
/// </summary>
public class ParleyAssetCache
{
    public const int DefaultMaxPathLength = 255;
    public const int MB2B = 1048576;

    const string VideoExtension = ".mov";
    const string QRCodeExtension = ".qr";
    const int HashLength = 16;

    readonly ParleyTextureCache _textureCache = new();
    readonly ParleyVideoCache _videoCache = new();
    readonly ParleyQrCodeCache _qrCodeCache = new();

    public delegate void OnTextureGet(string url, Texture? texture);

    public delegate void OnVideoGet(string url, string? filePath);

    /// <summary>
    /// What the kit loads media from: the web, and the pictures and films that ship with the game. Backends name the
    /// addresses, so no other file of this machine may be among them.
    /// </summary>
    internal static WebRequestOptions Sources { get; } =
        new() { Schemes = [.. WebRequestOptions.Web, WebRequestOptions.Content] };

    /// <summary>The folder of the downloads. It always exists.</summary>
    public static string CacheDirectory =>
        Disk.Current.CachePath ??= Directory
            .CreateDirectory(Path.Combine(EngineApplication.DataFolder, "Parley"))
            .FullName;

    /// <summary>The whole paths of all downloaded files.</summary>
    public static IReadOnlySet<string> CachedFiles => Disk.Current.Files;

    public ParleyTextureCacheLogFlags TextureCacheLogFlags
    {
        get => _textureCache.LogFlags;
        set => _textureCache.LogFlags = value;
    }

    /// <inheritdoc cref="ParleyTextureCache.TextureMemoryLimit"/>
    public long TextureMemoryLimit
    {
        get => _textureCache.TextureMemoryLimit;
        set => _textureCache.SetTextureMemoryLimit(value);
    }

    /// <inheritdoc cref="ParleyTextureCache.TextureCacheMemoryLimit"/>
    public long TextureCacheMemoryLimit
    {
        get => _textureCache.TextureCacheMemoryLimit;
        set => _textureCache.SetTextureCacheMemoryLimit(value);
    }

    public long UsedTextureMemory => _textureCache.UsedTextureMemory;

    public static bool FileExistsInCache(string? path) => path is not null && CachedFiles.Contains(path);

    /// <summary>Deletes all downloads. Textures in memory stay.</summary>
    public static void ClearCache()
    {
        IOUtils.ClearDirectory(CacheDirectory);
        Disk.Current.Files.Clear();
    }

    public static void DeleteFileFromCache(string? path)
    {
        IOUtils.DeleteFile(path);
        if (path is not null)
            Disk.Current.Files.Remove(path);
    }

    public static byte[] ReadBytesFromCache(string path) => File.ReadAllBytes(path);

    public static string ReadTextFromCache(string path) => File.ReadAllText(path);

    public static void WriteBytesToCache(string? path, byte[] data)
    {
        ArgumentNullException.ThrowIfNull(path);
        Directory.CreateDirectory(CacheDirectory);
        SafeFile.Write(path, data);
        Disk.Current.Files.Add(path);
    }

    public static void WriteTextToCache(string? path, string data) =>
        WriteBytesToCache(path, Encoding.UTF8.GetBytes(data));

    public static void DeleteTextureFromDiskCache(string? url)
    {
        if (url is not null)
            DeleteFileFromCache(GetTextureCacheFilePath(url));
    }

    public static void DeleteVideoFromDiskCache(string? url)
    {
        if (url is not null)
            DeleteFileFromCache(GetVideoCacheFilePath(url));
    }

    public static string? GetTextureCacheFilePath(string url)
    {
        ArgumentNullException.ThrowIfNull(url);
        return GetCacheFilePath(url, "");
    }

    public static string? GetVideoCacheFilePath(string url)
    {
        ArgumentNullException.ThrowIfNull(url);
        return GetCacheFilePath(url, VideoExtension);
    }

    public static string? GetQRCodeCacheFilePath(string userId, IParleyReward reward)
    {
        ArgumentNullException.ThrowIfNull(userId);
        ArgumentNullException.ThrowIfNull(reward);
        return GetCacheFilePath($"{userId}_{reward.id}_{reward.redemptionCode}", QRCodeExtension);
    }

    public static string? GetCacheFilePath(string cookie, string ext)
    {
        var paths = Disk.Current.PathsByName;
        if (!paths.TryGetValue(cookie + ext, out var path))
            paths[cookie + ext] = path = GetCacheFilePath(CacheDirectory, cookie, ext);
        return path;
    }

    /// <summary>
    /// Returns the path of the file that belongs to the cookie; null if there is no room for a name in it.
    /// </summary>
    public static string? GetCacheFilePath(
        string? directory,
        string? cookie,
        string? ext,
        int maxPathLength = DefaultMaxPathLength
    )
    {
        var room = maxPathLength - (directory?.Length ?? 0) - 1 - (ext?.Length ?? 0);
        if (string.IsNullOrEmpty(cookie) || room < 1)
            return null;

        var bytes = Encoding.UTF8.GetBytes(cookie);
        var name = Convert.ToBase64String(bytes).Replace('/', '_').Replace('+', '-');
        if (name.Length > room)
        {
            // Long addresses often have the same end, which would give them one file.
            var hash = Convert.ToHexStringLower(SHA256.HashData(bytes))[..Math.Min(HashLength, room)];
            name = hash + StringUtils.TruncateReverse(name, room - hash.Length, "");
        }
        return Path.Combine(directory ?? "", name) + ext;
    }

    /// <summary>
    /// Calls back with the picture, or with the default if it can't be had. Each call takes a hold on the picture, which
    /// one <see cref="ReleaseTexture(string, bool)"/> gives back.
    /// </summary>
    public virtual void GetTexture(string url, Texture? defaultTexture, OnTextureGet? onGet)
    {
        ArgumentNullException.ThrowIfNull(url);
        _textureCache.GetTextureAsync(url, texture => onGet?.Invoke(url, texture ?? defaultTexture));
    }

    public virtual void PreDownloadTexture(string url)
    {
        ArgumentNullException.ThrowIfNull(url);
        _textureCache.PreDownloadTexture(url);
    }

    /// <summary>Calls back with the film's file on this machine, or with null if it can't be had.</summary>
    public virtual void GetVideoURL(string url, OnVideoGet? onGet)
    {
        ArgumentNullException.ThrowIfNull(url);
        _videoCache.GetVideoAsync(url, (_, filePath) => onGet?.Invoke(url, filePath));
    }

    /// <summary>Returns the prize's QR code as it was saved; null if none was.</summary>
    public virtual string? GetQRCode(string userID, IParleyReward reward)
    {
        ArgumentNullException.ThrowIfNull(userID);
        ArgumentNullException.ThrowIfNull(reward);
        return _qrCodeCache.GetQrCode(userID, reward);
    }

    public virtual bool SaveQRCode(string userID, IParleyReward reward, string qrCode)
    {
        ArgumentNullException.ThrowIfNull(userID);
        ArgumentNullException.ThrowIfNull(reward);
        ArgumentNullException.ThrowIfNull(qrCode);
        return _qrCodeCache.SaveQrCode(userID, reward, qrCode);
    }

    public virtual void SetTextureMemoryCapacity(long capacity) => _textureCache.SetTextureMemoryLimit(capacity);

    /// <param name="url">Null for none.</param>
    /// <param name="force">Frees its memory at once if nobody else holds it.</param>
    public virtual void ReleaseTexture(string? url, bool force = false)
    {
        if (url is not null)
            _textureCache.ReleaseTexture(url, force);
    }

    /// <inheritdoc cref="ReleaseTexture(string, bool)"/>
    public virtual void ReleaseTexture(Texture? texture, bool force = false)
    {
        if (texture is not null)
            _textureCache.ReleaseTexture(texture, force);
    }

    /// <inheritdoc cref="ParleyTextureCache.DestroyAllTextures"/>
    public virtual void DestroyAllTextures() => _textureCache.DestroyAllTextures();

    public virtual bool IsTextureFromCache(Texture? texture) =>
        texture is not null && _textureCache.IsTextureFromCache(texture);

    sealed class Disk
    {
        public static Disk Current => EngineHost.Current.Service<Disk>();

        public string? CachePath { get; set; }
        public HashSet<string> Files => field ??= [.. Directory.GetFiles(CacheDirectory)];
        public Dictionary<string, string?> PathsByName { get; } = [];
    }
}
