/*
 * Puts the sprite found for a key on an Image and fits the image's size and visibility to it.
 * SetIcon leaves lookups to the base class and itself handles only the release for a null key.
 * Apply does the showing, and a failed load ends with a null sprite.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows a key's picture on an image, which is hidden while its key has none.</summary>
public sealed class StringViewImageSpriteSelector : StringViewSpriteSelector
{
    public bool useSpriteMesh;
    public bool DisableSceneObject;

    (Length Width, Length Height)? ownSize;

    public Image Image
    {
        get => field = Found(field);
        set;
    }

    public override void SetIcon(string? key)
    {
        // Without a table even a null key goes to the base method, which then leaves the old
        // picture alone.
        if (key is not null || IconDictionary is null)
        {
            base.SetIcon(key);
            return;
        }

        Log.Warning($"iconId is null, releasing {BundleHandle?.Bundle?.Name}");
        (BundleHandle, Image.Sprite) = (null, null);
        Await(null);
    }

    protected override void Apply(Sprite? asset)
    {
        Image.Sprite = asset;
        if (asset is not null)
            SetSpriteSize();
        if (DisableSceneObject)
            SceneObject.SetActive(asset is not null);
        else
            Image.Enabled = asset is not null;
        Image.UseSpriteMesh = useSpriteMesh && asset is not null;
    }

    protected override void OnLoadFailed() => ApplyObject(true, null, null);

    void SetSpriteSize()
    {
        var rect = Image.RectTransform;
        if (UseSpriteSize)
        {
            // Stored only once, before SetNativeSize first overwrites it, so that turning
            // UseSpriteSize off later restores the layout's size and not that of an earlier
            // sprite.
            ownSize ??= (rect.Width, rect.Height);
            Image.SetNativeSize();
        }
        else if (ownSize is { } own)
        {
            (rect.Width, rect.Height) = own;
        }
    }
}
