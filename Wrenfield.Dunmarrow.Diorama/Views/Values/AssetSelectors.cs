/*
 * Turns a text key into a loaded asset and applies it to an image, a sprite renderer, a texture
 * view, a scene object view or another selector. Show hands the text to SetObject, which looks it
 * up in Dictionary and gives the load to a HeldAsset. That was constructed with ApplyObject, which
 * each concrete selector implements to put the asset, or null, in its place.
 * StringViewAsyncSpriteLoader stands apart: it uses no table and passes its text on as a path.
 */
using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Loads the asset that a table names for its text. Only the latest one counts, and it is held while it is shown.</summary>
public abstract class StringViewAnyObjectSelector<TDictionary, T> : StringView
    where TDictionary : AnyObjectDictionary<T>
    where T : EngineObject
{
    readonly HeldAsset<T> asset;

    protected StringViewAnyObjectSelector() => asset = new(ApplyObject);

    public TDictionary? Dictionary { get; set; }

    /// <summary>Holds the asset that is shown.</summary>
    public IObjectBundleHandle? BundleHandle => asset.Handle;

    protected override bool ShowsPreset => Dictionary is not null;

    /// <summary>
    /// Setting Dictionary only stores it, so this has to be called for the present text to be
    /// looked up in a new table.
    /// </summary>
    public void ForceUpdate() => Show();

    /// <summary>Null if the key is missing or its asset could not be loaded.</summary>
    protected abstract void ApplyObject(T? asset);

    protected override void Show() => SetObject(Value);

    /// <summary>
    /// Without a table or a matching key it follows null, which lets go of the previous load. A
    /// missing key still loads something if the table has a fallback, because TryGetObject then
    /// returns true.
    /// </summary>
    protected void SetObject(string key) =>
        asset.Follow(
            Dictionary is not null && Dictionary.TryGetObject(key, out IObjectProgressResult? load) ? load : null
        );

    protected override void OnDestroy()
    {
        base.OnDestroy();
        asset.Release();
    }
}

public abstract class StringViewSpriteSelector : StringViewAnyObjectSelector<SpriteDictionary, Sprite>
{
    public bool UseSpriteSize;

    public SpriteDictionary? IconDictionary
    {
        get => Dictionary;
        set => Dictionary = value;
    }

    /// <summary>Without a table, what is shown stays.</summary>
    public void SetIcon(string key)
    {
        if (IconDictionary is not null)
            SetObject(key);
    }

    /// <summary>
    /// Goes through SetIcon, so ForceUpdate without a table also leaves the present sprite alone.
    /// </summary>
    protected override void Show() => SetIcon(Value);
}

public sealed class StringViewImageSpriteSelector : StringViewSpriteSelector
{
    public bool useSpriteMesh;
    public bool DisableSceneObject;

    /// <summary>
    /// The size the image had before the first sprite that was to set its own size; null until
    /// then.
    /// </summary>
    Vector2? ownSize;

    public Image Image
    {
        get => field = Found(field);
        set;
    }

    protected override void ApplyObject(Sprite? asset)
    {
        // The size has to be remembered before Put is told to use the sprite's. If an image of 100
        // by 50 takes sprite sizes and UseSpriteSize is later switched off, the next sprite gets
        // 100 by 50 again. The ??= keeps the first size, not that of an earlier sprite. A null
        // sprite changes neither.
        if (asset is not null && UseSpriteSize)
            ownSize ??= Image.RectTransform.SizeDelta;
        else if (asset is not null && ownSize is { } size)
            Image.RectTransform.SizeDelta = size;
        SpriteViewImageSprite.Put(asset, Image, UseSpriteSize, DisableSceneObject ? SceneObject : null);
        Image.UseSpriteMesh = useSpriteMesh && asset is not null;
    }
}

public sealed class StringViewSpriteRendererSpriteSelector : StringViewSpriteSelector
{
    /// <summary>
    /// Passed to Put by reference, so what Put stores in it lasts from one sprite to the next.
    /// </summary>
    Vector3? ownScale;

    public SpriteRenderer SpriteRenderer
    {
        get => field = Found(field);
        set;
    }

    protected override void ApplyObject(Sprite? asset) =>
        SpriteViewSpriteRendererSprite.Put(asset, SpriteRenderer, UseSpriteSize, ref ownScale);
}

public sealed class StringViewSpriteDictionarySelector
    : StringViewAnyObjectSelector<SpriteDictionaryDictionary, SpriteDictionary>
{
    public StringViewSpriteRendererSpriteSelector StringViewSpriteRendererSpriteSelector
    {
        get => field = Found(field);
        set;
    }

    protected override void ApplyObject(SpriteDictionary? asset)
    {
        // The table is set first, because ForceUpdate looks the inner selector's text up in it. If
        // the asset is null, the inner selector has no table and keeps its present sprite.
        StringViewSpriteRendererSpriteSelector.IconDictionary = asset;
        StringViewSpriteRendererSpriteSelector.ForceUpdate();
    }
}

public sealed class StringToTextureView : StringViewAnyObjectSelector<TextureDictionary, Texture>
{
    public TextureViews textureViews = new();

    public TextureDictionary? textureDictionary
    {
        get => Dictionary;
        set => Dictionary = value;
    }

    /// <summary>A key that the table lacks is a fault, but a cleared view is none.</summary>
    protected override void Show()
    {
        // Called only for its exception, which comes when the key is missing and the table has no
        // fallback. The cast selects the look-up that returns a path; the table's own GetObject
        // would also start a load. Empty text skips the check, and without a table nothing is
        // thrown.
        if (Value != "")
            (textureDictionary as AssetPathDictionary)?.GetObject(Value);
        base.Show();
    }

    protected override void ApplyObject(Texture? asset) => textureViews.Value = asset;
}

public sealed class StringViewMouldSelector : StringViewAnyObjectSelector<MouldDictionary, Template>
{
    [SceneField]
    SceneObjectView? sceneObjectView;

    /// <summary>A new one gets the present template at once.</summary>
    public SceneObjectView? SceneObjectView
    {
        get => sceneObjectView = TryFind(sceneObjectView);
        set
        {
            // Stored before the update, because ApplyObject reads the view through the property.
            sceneObjectView = value;
            UpdateValue();
        }
    }

    /// <summary>
    /// Without a view the asset is dropped here but still held by the base class.
    /// </summary>
    protected override void ApplyObject(Template? asset) => SceneObjectView?.RawValue = asset;
}

/// <summary>Its text is the path itself.</summary>
public sealed class StringViewAsyncSpriteLoader : StringView
{
    public AsyncSpriteView AsyncSpriteView
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => AsyncSpriteView.Load(AssetPath.FromPath(Value));
}
