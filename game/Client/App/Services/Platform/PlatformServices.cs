namespace Wrenfield.Dunmarrow.Diorama;

public interface IApplicationService
{
    void QuitApplication();
}

public sealed class ApplicationService : IApplicationService
{
    public void QuitApplication() => EngineApplication.Quit();
}

public interface ISpecialInputService
{
    /// <summary>In this frame.</summary>
    bool BackButtonPressed { get; }
}

public sealed class DioramaSpecialInputService : ISpecialInputService
{
    public bool BackButtonPressed => Keys.WasPressed(Key.Escape);
}

/// <summary>Copies a text that the player holds a finger on.</summary>
public interface IClipboardService
{
    string GetText();
    void Start();

    /// <summary>Copies if the press was long enough.</summary>
    void Stop(string clipboardContent);
}

public sealed class ClipboardService(IUtcTimeService time, IActionErrorHandler notices, int clipboardTimeSpanMs)
    : IClipboardService
{
    long startTimeMs;

    public string GetText() => Clipboard.Text;

    public void Start() => startTimeMs = time.NowMilliSeconds;

    public void Stop(string clipboardContent)
    {
        if (time.NowMilliSeconds - startTimeMs >= clipboardTimeSpanMs)
        {
            Clipboard.Text = clipboardContent;
            notices.HandleError(new FilterActionError("copiedToClipboard"));
        }
        startTimeMs = 0;
    }
}

/// <summary>The site with the films of the video channel.</summary>
public interface IVideoPlatformService
{
    /// <summary>Without a site there is no channel.</summary>
    bool IsSetUp { get; }

    void PlayVideo(string videoId);

    /// <summary>The address of a film's picture.</summary>
    string ThumbnailOf(string videoId);
}

/// <summary>The engine plays no streamed video, so the watch page opens in the browser.</summary>
/// <param name="site">With its scheme.</param>
/// <param name="thumbnailSite">Many sites keep their pictures on another host.</param>
public sealed class BrowserVideoService(string site, string thumbnailSite) : IVideoPlatformService
{
    public bool IsSetUp => site != "";

    public string ThumbnailOf(string videoId) => $"{thumbnailSite}/vi/{Uri.EscapeDataString(videoId)}/hqdefault.jpg";

    public void PlayVideo(string videoId)
    {
        try
        {
            EngineApplication.OpenUrl($"{site}/watch?v={Uri.EscapeDataString(videoId)}");
        }
        catch (Exception exception)
        {
            Log.Error($"Exception was thrown while trying to play video: {videoId}\n{exception}");
        }
    }
}
