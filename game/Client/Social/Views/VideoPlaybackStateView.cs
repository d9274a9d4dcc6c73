using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A video with its title and a picture from the channel's site, where it is also played.</summary>
public sealed class VideoPlaybackStateView : MetaEntityStateView, IBackendAvailableContextStateListener
{
    const float ThumbnailRatio = 16f / 9;

    public BoolViews isLoadingViews = new();
    public StringViews videoIdViews = new();
    public StringViews videoTitleViews = new();
    public SpriteViews thumbnailViews = new();
    public Sprite? placeholderThumbnail;

    LoadTextureFromWebJob? loadThumbnailJob;
    Texture? thumbnail;
    bool failedToLoad;

    public void PlayVideo() => Singletons.VideoPlatformService.PlayVideo(videoIdViews.Value ?? "");

    /// <summary>Loads the picture for a player who was offline, once the line is back.</summary>
    public void IsBackendAvailableChanged(bool newValue)
    {
        if (newValue && failedToLoad)
            LoadVideo();
    }

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        var video = Meta.GetEntityWithId(identifier).VideoPlaybackItem;
        (videoIdViews.Value, videoTitleViews.Value) = (video.VideoId, video.VideoTitle);
        thumbnailViews.Value = placeholderThumbnail;
        listener.AddBackendAvailableContextStateListener(this);
        LoadVideo();
    }

    protected override void CleanUp()
    {
        Views.Clear(isLoadingViews, videoIdViews, videoTitleViews, thumbnailViews);
        (loadThumbnailJob, failedToLoad) = (null, false);
        thumbnail?.Release();
        thumbnail = null;
    }

    void LoadVideo()
    {
        failedToLoad = false;
        var address = Singletons.VideoPlatformService.ThumbnailOf(videoIdViews.Value ?? "");
        if (address == "")
            return;

        isLoadingViews.Value = true;
        var job = loadThumbnailJob = new(address, allowNullResult: false);
        Singletons.Executor.Execute(job);
        job.AddCallback(() => OnReady(job));
    }

    void OnReady(LoadTextureFromWebJob job)
    {
        // The picture comes too late: the row has been loaded anew, or shows another video by now.
        if (job != loadThumbnailJob)
        {
            job.Result?.Release();
            return;
        }

        (loadThumbnailJob, isLoadingViews.Value) = (null, false);
        thumbnail = job.Result;
        failedToLoad = thumbnail is null;
        thumbnailViews.Value = thumbnail is null ? placeholderThumbnail : CreateSprite(thumbnail);
    }

    /// <summary>Cuts off the black bars above and below.</summary>
    static Sprite CreateSprite(Texture texture)
    {
        var height = Math.Min(texture.Height, texture.Width / ThumbnailRatio);
        var width = Math.Min(texture.Width, height * ThumbnailRatio);
        return new(texture, new((texture.Width - width) / 2, (texture.Height - height) / 2, width, height), new(0.5f));
    }
}
