/*
 * Answers requests for a video with the path of its file, downloading it if the disk has none.
 * GetVideoAsync first joins a running download, then looks on the disk, and only then starts a
 * routine that fetches and writes the file. At its end the waiting listeners are called before the
 * callback that started it. If the download or the write fails, they get a null path.
 */
using System.Collections;

namespace Parley;

/// <summary>Downloads each film once and hands out its file.</summary>
public class ParleyVideoCache
{
    readonly Dictionary<string, Routine> _videoDownloadsByUrl = [];
    readonly Dictionary<string, List<Action<string?>>> _videoDownloadListenersByUrl = [];

    public delegate void OnGetVideo(string url, string? filePath);

    public virtual void GetVideoAsync(string url, OnGetVideo? callback)
    {
        ArgumentNullException.ThrowIfNull(url);
        // A routine that was stopped before its callback leaves its entry behind, so IsDone is
        // checked too; otherwise later requests would wait for ever. Its listeners are called when
        // the next download ends.
        if (_videoDownloadsByUrl.GetValueOrDefault(url) is { IsDone: false })
            AddVideoDownloadListener(url, path => callback?.Invoke(url, path));
        else if (GetVideoFilePathOnDisk(url) is { } path)
            callback?.Invoke(url, path);
        else
            StartVideoDownload(url, path => callback?.Invoke(url, path));
    }

    protected virtual string? GetVideoFilePathOnDisk(string url) =>
        ParleyAssetCache.GetVideoCacheFilePath(url) is { } path && ParleyAssetCache.FileExistsInCache(path)
            ? path
            : null;

    protected virtual void StartVideoDownload(string url, Action<string?> callback)
    {
        var download = ParleyConnectInternal.baseInstance!.StartRoutine(DownloadVideoAsync(url, path =>
            {
                // Removed before the callbacks run, so that one that asks for the same url again
                // doesn't join a download that has already called its listeners.
                _videoDownloadsByUrl.Remove(url);
                FinishVideoDownloadListeners(url, path);
                callback(path);
            }));
        // The routine can end inside StartRoutine, when the callback has already done its removal.
        // Storing it then would leave a stale entry.
        if (!download.IsDone)
            _videoDownloadsByUrl[url] = download;
    }

    protected virtual void AddVideoDownloadListener(string url, Action<string?> callback)
    {
        if (!_videoDownloadListenersByUrl.TryGetValue(url, out var listeners))
            _videoDownloadListenersByUrl[url] = listeners = [];
        listeners.Add(callback);
    }

    protected virtual void FinishVideoDownloadListeners(string url, string? path)
    {
        // The list is taken out first, so a listener that asks again can't change it during the
        // loop.
        if (!_videoDownloadListenersByUrl.Remove(url, out var listeners))
            return;
        foreach (var listener in listeners)
            listener(path);
    }

    protected virtual IEnumerator DownloadVideoAsync(string url, Action<string?> callback)
    {
        using var request = WebRequest.Get(url, ParleyAssetCache.Sources);
        yield return request;

        if (request.Error is not null)
            Log.Error(request.Error);
        callback(request.Error is null ? WriteVideoToDisk(url, request.Bytes) : null);
    }

    /// <summary>Saves the film and returns its file; null if it can't be written, which is logged.</summary>
    protected virtual string? WriteVideoToDisk(string url, byte[] data)
    {
        var path = ParleyAssetCache.GetVideoCacheFilePath(url);
        try
        {
            ParleyAssetCache.WriteBytesToCache(path, data);
            return path;
        }
        catch (Exception exception) when (SafeFile.IsFileError(exception) || exception is ArgumentException)
        {
            Log.Exception(exception);
            return null;
        }
    }
}
