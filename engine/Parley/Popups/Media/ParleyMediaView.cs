/*
 * Shows the medium of a record by switching between a video view and an image view.
 * ParleyMediaView picks one by hasVideoMedia and passes the record on. ParleyVideoView then asks
 * the record for the film's addresses, checks that the answer is still wanted, and hands it to
 * ParleyVideo, which plays it through a FilmScreen and swaps the spinner for the film.
 */
namespace Parley;

public abstract class ParleyMediaViewBase : DioramaBehaviour
{
    public abstract void Configure(ParleyMediaContainer data);

    public abstract void Release();
}

/// <summary>Shows a record's film, or its picture if it has none.</summary>
public class ParleyMediaView : ParleyMediaViewBase
{
    [SceneField]
    ParleyVideoViewBase? _videoView { get; set; }

    [SceneField]
    ParleyImageViewBase? _imageView { get; set; }

    public override void Configure(ParleyMediaContainer data)
    {
        ArgumentNullException.ThrowIfNull(data);
        // The objects are switched before either view is configured, because the video view drops
        // an answer that comes while its object is inactive.
        _videoView?.SceneObject.SetActive(data.hasVideoMedia);
        _imageView?.SceneObject.SetActive(!data.hasVideoMedia);
        if (data.hasVideoMedia)
            _videoView?.Configure(data);
        else
            _imageView?.Configure(data);
    }

    public override void Release()
    {
        _videoView?.Release();
        _imageView?.Release();
    }
}

public abstract class ParleyVideoViewBase : DioramaBehaviour
{
    public abstract void Configure(ParleyMediaContainer data);

    public abstract void Release();
}

public class ParleyVideoView : ParleyVideoViewBase
{
    string? _id;

    [SceneField]
    ParleyVideo? _video { get; set; }

    public override void Configure(ParleyMediaContainer data)
    {
        ArgumentNullException.ThrowIfNull(data);
        _id = data.id;
        _video?.StartLoading();
        data.GetVideoURL(_id, OnVideoURLReceived);
    }

    public override void Release()
    {
        _id = null;
        _video?.Release();
    }

    protected virtual void OnVideoURLReceived(string? cookie, string? webUrl, string? fileUrl, bool isLooping)
    {
        // A mismatch means that another record was configured or the view was released since the
        // request. The callback names the web address first, the player the file first.
        if (!IsDestroyed && SceneObject.ActiveInHierarchy && cookie == _id)
            _video?.StartPlayingFromUrl(fileUrl, webUrl, isLooping);
    }
}

/// <summary>A film with a spinner in its place until it can be seen. The spinner stays if it never can.</summary>
public class ParleyVideo : DioramaBehaviour
{
    FilmScreen? _screen;

    [SceneField]
    VideoPlayer? _videoPlayer { get; set; }

    [SceneField]
    RawImage? _videoImage { get; set; }

    [SceneField]
    SceneObject? _spinner { get; set; }

    public virtual void StartLoading()
    {
        // The earlier film is stopped before the spinner covers it; on the first load there is no
        // screen yet.
        _screen?.Stop();
        ShowFilm(false);
    }

    public virtual void StartPlayingFromUrl(string? fileUrl, string? webUrl, bool isLooping)
    {
        if (_videoPlayer is null || _videoImage is null)
            return;
        // Made at the first film and reused for later ones, so that Stop reaches whatever was
        // played last.
        _screen ??= new(this, _videoPlayer, _videoImage);
        _screen.Play(fileUrl, webUrl, isLooping, () => ShowFilm(true), reason => Log.Warning($"ParleyVideo: {reason}"));
    }

    public virtual void Release() => _screen?.Stop();

    protected override void OnDestroy() => Release();

    void ShowFilm(bool isShown)
    {
        _videoImage?.SceneObject.SetActive(isShown);
        _spinner?.SetActive(!isShown);
    }
}
