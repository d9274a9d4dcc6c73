using System.Collections;

namespace Parley;

public partial class ParleyTextureCache
{
    protected virtual void AddTextureDownloadListener(string url, Action<Texture?>? callback)
    {
        if (!_textureDownloadListenersByUrl.TryGetValue(url, out var listeners))
            _textureDownloadListenersByUrl[url] = listeners = [];
        listeners.Add(callback);
    }

    protected virtual IEnumerator LoadTextureFromDiskAsync(string url, Action<Texture?> callback)
    {
        var path = ParleyAssetCache.GetTextureCacheFilePath(url);
        if (!ParleyAssetCache.FileExistsInCache(path))
        {
            callback(null);
            yield break;
        }

        using var request = WebRequest.Get(path!);
        yield return request;
        Texture? texture = null;
        if (request.Error is null)
            yield return Decode(url, request.Bytes, made => texture = made);
        // A damaged file would keep the picture away for ever. Without it, it is downloaded anew.
        if (texture is null)
            ParleyAssetCache.DeleteFileFromCache(path);
        callback(texture);
    }

    protected virtual IEnumerator DownloadTextureAsync(string url, Action<Texture?> callback)
    {
        using var request = WebRequest.Get(url, ParleyAssetCache.Sources);
        yield return request;
        if (request.Error is not null)
        {
            DioramaEngine.Log.Error(request.Error);
            callback(null);
            yield break;
        }

        Texture? texture = null;
        yield return Decode(url, request.Bytes, made => texture = made);
        if (texture is not null)
            WriteTextureToCache(url, request.Bytes);
        callback(texture);
    }

    /// <summary>
    /// Saves the picture's file. Returns false if it can't be written, which is logged and only costs another download.
    /// </summary>
    protected virtual bool WriteTextureToCache(string url, byte[] data)
    {
        try
        {
            ParleyAssetCache.WriteBytesToCache(ParleyAssetCache.GetTextureCacheFilePath(url), data);
            return true;
        }
        catch (Exception exception) when (SafeFile.IsFileError(exception) || exception is ArgumentException)
        {
            DioramaEngine.Log.Exception(exception);
            return false;
        }
    }

    protected virtual void OnTextureDownloadFinished(string url, Texture? texture)
    {
        _textureDownloadsByUrl.Remove(url);
        if (!_textureDownloadListenersByUrl.Remove(url, out var listeners))
        {
            if (texture is null)
                return;
            DioramaEngine.Log.Warning(
                $"Destroying loaded texture as no listeners exists: '{texture.Name}'. url:\"{url}\""
            );
            TextureUtils.DestroyTexture(texture);
            return;
        }

        if (texture is not null)
            CacheTextureInMemory(url, texture);
        // Whoever gets no picture has none to give back. His hold would keep the next one in memory for good.
        if (EngineObject.Alive(texture) is null)
            _textureInfosByUrl.Remove(url);
        foreach (var listener in listeners)
            listener?.Invoke(EngineObject.Alive(texture));
    }

    /// <summary>Returns the last step of the address's path.</summary>
    static string GetFileName(string url) =>
        Path.GetFileName(Uri.TryCreate(url, UriKind.Absolute, out var address) ? address.AbsolutePath : url);

    // Whether the routine that loads the picture still runs. It ends early when the facade's object is switched off.
    bool IsLoading(string url) => _textureDownloadsByUrl.GetValueOrDefault(url) is { IsDone: false };

    void StartLoadTexture(string url)
    {
        var load = ParleyConnectInternal.baseInstance!.StartRoutine(LoadTextureAsync(url));
        if (!load.IsDone)
            _textureDownloadsByUrl[url] = load;
    }

    IEnumerator LoadTextureAsync(string url)
    {
        Texture? texture = null;
        yield return LoadTextureFromDiskAsync(url, loaded => texture = loaded);
        if (texture is null)
            yield return DownloadTextureAsync(url, loaded => texture = loaded);
        OnTextureDownloadFinished(url, texture);
    }

    // A small file can hold a picture that fills the memory, so its size is asked for before it is decoded.
    IEnumerator Decode(string url, byte[] file, Action<Texture> made)
    {
        var name = GetFileName(url);
        var (width, height) = Bitmap.SizeOf(file);
        var size = TextureUtils.GetTextureMemorySize(width, height, TextureFormat.Color, mipChain: false);
        if (size > TextureMemoryLimit)
        {
            ReportTooLarge(name, width, height, size);
            yield break;
        }

        var decoding = EngineHost.Current.RunOnWorker(() => Task.FromResult(Bitmap.Decode(file)));
        yield return decoding;
        if (!decoding.IsCompletedSuccessfully)
        {
            DioramaEngine.Log.Error($"'{url}' is no picture: {decoding.Exception?.InnerException?.Message}");
            yield break;
        }
        var texture = decoding.Result.ToTexture(keepsPicture: true);
        texture.Name = name;
        made(texture);
    }
}
