/*
 * Polls a web request for a texture until it is done, then hands the picture over or throws. The
 * request is made together with the job; InternalExecute returns false while it runs, and
 * OnFinished disposes it.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class TextureCouldNotBeLoadedException(string url, string error)
    : AssetException($"Texture could not be loaded from url: {url}, WebRequest-Error: {error}");

public sealed class WebRequestNullResultException(string url) : AssetException($"Result loaded from {url} is null!");

/// <summary>Loads a picture from the web. Whoever takes the texture releases it.</summary>
public sealed class LoadTextureFromWebJob(string url, bool allowNullResult) : ExecutableProgressResult<Texture>
{
    readonly WebRequest request = WebRequest.Texture(url);

    public override bool IsBlocking { get; set; } = true;
    public override float Progress => request.Progress;

    protected override bool InternalExecute()
    {
        if (!request.IsDone)
            return false;

        // An error is passed over when a 2xx answer had no bytes. A 204 with 0 bytes thus skips
        // the first throw, and allowNullResult alone decides whether its missing picture is an
        // error.
        var isEmpty = request is { StatusCode: >= 200 and < 300, DownloadedBytes: 0 };
        if (request.Error is { } error && !isEmpty)
            throw new TextureCouldNotBeLoadedException(url, error);
        if (request.Picture is null && !allowNullResult)
            throw new WebRequestNullResultException(url);

        SetResult(request.Picture);
        return true;
    }

    protected override void OnFinished() => request.Dispose();
}
