using System.Globalization;
using System.Text.Json.Nodes;

namespace Wrenfield.Dunmarrow.Diorama;

public record struct ThumbnailData(string url, int width, int height);

public record struct VideoMetaData(string videoTitle, string channelTitle, int viewCount, ThumbnailData thumbnailInfo);

/// <summary>The site with the films of the video channel.</summary>
public interface IVideoPlatformService
{
    /// <summary>Whether there is a video channel. That takes a site.</summary>
    bool IsSetUp { get; }

    void PlayVideo(string videoId);

    /// <summary>Asks the site what a film is called and how often it was watched.</summary>
    void GetVideoMetaData(string videoId, Action<VideoMetaData> success, Action failure);

    /// <summary>The address of a film's picture; empty without a site.</summary>
    string ThumbnailOf(string videoId);
}

/// <summary>
/// Stands in for a site while the channel is tried out. The ids of the films are names of the game's own pictures.
/// </summary>
public sealed class LocalVideoService : IVideoPlatformService
{
    public bool IsSetUp => true;

    public string ThumbnailOf(string videoId) => $"content:art/picture-{videoId}.png";

    public void PlayVideo(string videoId) => Log.Info($"The film {videoId} would be played now.");

    public void GetVideoMetaData(string videoId, Action<VideoMetaData> success, Action failure) => failure();
}

/// <summary>The engine plays no streamed video, so the watch page opens in the browser.</summary>
/// <param name="site">With its scheme.</param>
/// <param name="thumbnailSite">Many sites keep their pictures on another host.</param>
/// <param name="dataAddress">What tells about films; the id is put behind it.</param>
public sealed class BrowserVideoService(string site, string thumbnailSite, string dataAddress) : IVideoPlatformService
{
    public bool IsSetUp => site != "";

    public string ThumbnailOf(string videoId) =>
        thumbnailSite == "" ? "" : $"{thumbnailSite}/vi/{Uri.EscapeDataString(videoId)}/hqdefault.jpg";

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

    public void GetVideoMetaData(string videoId, Action<VideoMetaData> success, Action failure)
    {
        var request = WebRequest.Get(
            dataAddress + Uri.EscapeDataString(videoId),
            new() { Schemes = WebRequestOptions.Web }
        );
        request.WhenDone(() =>
        {
            VideoMetaData film;
            try
            {
                film = request.Error is { } error ? throw new IOException(error) : Read(request.Text);
            }
            catch (Exception exception)
            {
                Log.Error($"Exception was thrown while trying to get video meta data: {videoId}\n{exception}");
                failure();
                return;
            }
            success(film);
        });
    }

    static VideoMetaData Read(string answer)
    {
        var film = JsonNode.Parse(answer)?["items"]?[0] ?? throw new InvalidDataException("The site has no such film.");
        var (about, picture) = (film["snippet"], film["snippet"]?["thumbnails"]?["standard"]);
        return new(
            TextOf(about?["title"]),
            TextOf(about?["channelTitle"]),
            NumberOf(film["statistics"]?["viewCount"]),
            new(TextOf(picture?["url"]), NumberOf(picture?["width"]), NumberOf(picture?["height"]))
        );
    }

    static string TextOf(JsonNode? value) => value?.ToString() ?? "";

    /// <summary>
    /// Reads a number, which may come as a text. A number that the site keeps to itself counts as 0.
    /// </summary>
    static int NumberOf(JsonNode? value) =>
        int.CreateSaturating(long.Parse(value?.ToString() ?? "0", CultureInfo.InvariantCulture));
}
