namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows its sprite on an image, which is hidden while there is none.</summary>
public class SpriteViewImageSprite : SpriteView
{
    public bool UseSpriteSize = true;
    public bool DisableSceneObject;
    public bool useSpriteMesh;

    /// <summary>The object that <see cref="DisableSceneObject"/> switches; by default the view's own.</summary>
    public new SceneObject? SceneObject;

    public Image Image
    {
        get => field = Found(field);
        set;
    }

    protected override void Show()
    {
        var isShown = Value is not null;
        Image.Sprite = Value;
        if (isShown && UseSpriteSize)
            Image.SetNativeSize();
        if (DisableSceneObject)
            (Alive(SceneObject) ?? base.SceneObject).SetActive(isShown);
        else
            Image.Enabled = isShown;
        if (useSpriteMesh)
            Image.UseSpriteMesh = isShown;
    }
}

/// <summary>Shows its sprite on an image that keeps the size of its layout.</summary>
public sealed class SpriteViewPicture : SpriteViewImageSprite
{
    public SpriteViewPicture() => UseSpriteSize = false;
}
