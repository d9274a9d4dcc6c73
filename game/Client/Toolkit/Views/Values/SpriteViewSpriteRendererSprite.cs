/*
 * Shows sprites and materials on renderers, with abstract bases for sprite and texture views. Each
 * Show writes the view's value to the renderer it found; the sprite view goes through a static
 * helper that can also scale the object to the sprite.
 */
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

[BindsThrough(typeof(SpriteViewPicture), typeof(Image))]
[BindsThrough(typeof(SpriteViewSpriteRendererSprite), typeof(SpriteRenderer))]
public abstract class SpriteView : ReferenceTypeView<Sprite>
{
    public Sprite? Value => RawValue;
}

public abstract class TextureView : ReferenceTypeView<Texture>
{
    public Texture? Value => RawValue;
}

public sealed class SpriteViewSpriteRendererSprite : SpriteView
{
    /// <summary>Whether the object is scaled by the sprite's size in pixels.</summary>
    public bool useSpriteSize;

    Vector3? ownScale;

    public SpriteRenderer SpriteRenderer
    {
        get => field = Found(field);
        set;
    }

    internal static void Put(Sprite? sprite, SpriteRenderer renderer, bool useSpriteSize, ref Vector3? ownScale)
    {
        renderer.Sprite = sprite;
        // Without a sprite there is no size to take, so the scale stays as it is.
        if (sprite is null)
            return;
        // The scale is read only once, before a sprite size overwrites it. So (2, 2, 1) becomes
        // (64, 32, 1) for a 64 by 32 sprite, and returns to (2, 2, 1) when a sprite is put with
        // useSpriteSize off.
        if (useSpriteSize)
            ownScale ??= renderer.Transform.LocalScale;
        if (ownScale is { } before)
            renderer.Transform.LocalScale = useSpriteSize ? new(sprite.Size, 1) : before;
    }

    protected override void Show() => Put(Value, SpriteRenderer, useSpriteSize, ref ownScale);
}

public sealed class SetMaterialView : ReferenceTypeView<Material>
{
    public Renderer Render
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => Render.Material = RawValue;
}
