using System.Collections;

namespace Parley;

/// <summary>Shows a film on a picture: the copy on this machine first and, if that fails, once more from its address.</summary>
/// <param name="owner">The film ends when its object is switched off.</param>
/// <param name="player">What decodes it.</param>
/// <param name="image">Where it is seen.</param>
sealed class FilmScreen(DioramaBehaviour owner, VideoPlayer player, RawImage image)
{
    Routine? routine;
    string? spareUrl;
    Action<string>? onFailed;

    /// <param name="fileUrl">Null if there is no copy.</param>
    /// <param name="webUrl">Null if only the copy may be tried.</param>
    /// <param name="looping">Whether it starts again at its end.</param>
    /// <param name="onShown">Its first picture is there.</param>
    /// <param name="onFailed">Called for each address that fails, with the reason. The last time, <see cref="IsOver"/>.</param>
    public void Play(string? fileUrl, string? webUrl, bool looping, Action onShown, Action<string> onFailed)
    {
        Stop();
        (spareUrl, this.onFailed) = (fileUrl is null ? null : webUrl, onFailed);
        player.Looping = looping;
        player.Failed.Add(TryNext);
        Load(fileUrl ?? webUrl);
        // The copy may have failed at once, and the other address be under way already.
        if (!IsOver)
            routine = owner.StartRoutine(ShowWhenReady(onShown));
    }

    public bool IsOver => onFailed is null;

    public void Stop()
    {
        routine?.Stop();
        routine = null;
        onFailed = null;
        player.Failed.Remove(TryNext);
        player.Stop();
        image.Texture = null;
    }

    IEnumerator ShowWhenReady(Action onShown)
    {
        while (!player.IsPrepared)
            yield return null;
        player.Play();
        while (player.Frame < 0)
            yield return null;
        image.Texture = player.Texture;
        image.Get<AspectFitter>()?.AspectRatio = (float)player.Texture!.Width / player.Texture.Height;
        onShown();
    }

    void TryNext(string reason)
    {
        var report = onFailed;
        var next = spareUrl;
        spareUrl = null;
        if (next is null)
            Stop();
        report?.Invoke(reason);
        if (next is not null)
            Load(next);
    }

    // Backends name the addresses, so only those are loaded that the cache would accept, too.
    void Load(string? url)
    {
        if (
            url is null
            || !Uri.TryCreate(url, UriKind.Absolute, out var address)
            || !(
                address.IsFile && ParleyAssetCache.FileExistsInCache(url)
                || ParleyAssetCache.Sources.Schemes.Contains(address.Scheme)
            )
        )
        {
            TryNext($"'{url}' is no address of a film.");
            return;
        }
        player.Url = url;
        player.Prepare();
    }
}
