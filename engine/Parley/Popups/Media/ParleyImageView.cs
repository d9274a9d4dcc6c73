/*
 * Shows a texture that arrives through a callback, with a spinner in its place until then.
 * Configure notes the wanted id and asks the source for the texture, which hands the id back as a
 * cookie. OnTextureReceived takes the answer only while the view lives and the cookie equals the
 * wanted id. An accepted texture is kept in a HeldTexture until the next one or Release.
 */
namespace Parley;

/// <summary>A picture with a spinner in its place while it is loading.</summary>
public class ParleyImage : DioramaBehaviour
{
    [SceneField]
    RawImage? _image { get; set; }

    [SceneField]
    SceneObject? _spinner { get; set; }

    public virtual void StartLoading()
    {
        _image?.SceneObject.SetActive(false);
        _spinner?.SetActive(true);
    }

    public virtual void FinishLoading(Texture? texture)
    {
        _image?.Texture = texture;
        _image?.SceneObject.SetActive(true);
        _spinner?.SetActive(false);
    }
}

public abstract class ParleyImageViewBase : DioramaBehaviour
{
    public delegate void GetTexture(string? id, OnTextureGet onTextureReceived);

    public virtual void Configure(ParleyMediaContainer data)
    {
        ArgumentNullException.ThrowIfNull(data);
        Configure(data.id, data.GetTexture);
    }

    public virtual void Configure(ParleyCampaignShowcaseData data)
    {
        ArgumentNullException.ThrowIfNull(data);
        Configure(data.id, data.GetTexture);
    }

    public abstract void Configure(string? id, GetTexture? getTexture);

    public abstract void Release();
}

/// <summary>Shows a picture of the facade's cache. An answer that comes after it was asked for another one is given back.</summary>
public class ParleyImageView : ParleyImageViewBase
{
    readonly HeldTexture _texture = new();
    string? _id;

    [SceneField]
    ParleyImage? _image { get; set; }

    [SceneField]
    AspectFitter? _imageAspectRatioFitter { get; set; }

    public override void Configure(string? id, GetTexture? getTexture)
    {
        // Set before the request, so that an answer arriving within the call already matches.
        _id = id;
        _image?.StartLoading();
        getTexture?.Invoke(id, OnTextureReceived);
    }

    public override void Release()
    {
        // With no id wanted, a late answer for "a" fails the comparison and is given back instead
        // of being held by a released view.
        _id = null;
        _texture.Take(null);
    }

    protected override void OnDestroy() => Release();

    protected virtual void OnTextureReceived(string? cookie, Texture? texture)
    {
        if (IsDestroyed || cookie != _id)
        {
            HeldTexture.GiveBack(texture);
            return;
        }
        _texture.Take(texture);
        _image?.FinishLoading(texture);
        // The cast comes before the division: 300 by 200 gives 1.5, where whole numbers would give
        // 1. Without a texture the fitter keeps its ratio.
        if (texture is not null)
            _imageAspectRatioFitter?.AspectRatio = (float)texture.Width / texture.Height;
    }
}
