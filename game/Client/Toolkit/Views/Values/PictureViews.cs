/*
 * Puts colours, sprites, materials and image settings on the components that draw them. The
 * abstract views define how a value is read: ColorView runs RawValue through its modifications,
 * while SpriteView and TextureView return it as it is. The concrete views take that value in Show
 * and assign it to their image, label or renderer. The sprite views also handle a missing sprite
 * and the size of what is drawn, and ImageViewConfigImageView copies a group of settings at once.
 */
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

[BindsThrough(typeof(ColorViewImageColor))]
public abstract class ColorView : ValueTypeView<Color>
{
    public List<ColorModification> modifications = [];

    public Color Value
    {
        get
        {
            // Computed anew on each read, so RawValue stays unmodified. The order of the list
            // matters: adding before multiplying also scales what was added.
            var color = RawValue;
            foreach (var modification in modifications)
                color = modification.Apply(color);
            return color;
        }
    }
}

[SceneData]
public sealed class ColorModification
{
    public Type type;
    public Color value;

    public enum Type
    {
        Add,
        Multiply,
    }

    public Color Apply(Color to) =>
        type switch
        {
            Type.Add => Color.FromVector(to.ToVector() + value.ToVector()),
            Type.Multiply => to * value,
            _ => throw ModificationText.Unknown(type),
        };
}

/// <summary>Sets the colour of anything that has one: a picture, a text, a sprite.</summary>
public sealed class ColorViewImageColor : ColorView
{
    public ITintable Image
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => Image.Color = Value;
}

public sealed class ColorViewPanelLabelColorView : ColorView
{
    public Label Label
    {
        get => field = FoundLabel(field);
        set;
    }

    protected override void Show() => Label.Color = Value;
}

public sealed class ColorViewMaterialProperty : ColorView
{
    public string colorPropertyName = "";

    public Renderer RendererComponent
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => RendererComponent.Block.SetColor(colorPropertyName, Value);
}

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
        // The steps below depend on whether there is a sprite, but the sprite itself is assigned
        // even when null, so that the image doesn't hold on to the old one.
        var isShown = Value is not null;
        Image.Sprite = Value;
        // This must follow the assignment above, because the native size is that of the image's
        // current sprite.
        if (isShown && UseSpriteSize)
            Image.SetNativeSize();
        // Only one of the two is switched: with DisableSceneObject on, Image.Enabled is left as it
        // was.
        if (DisableSceneObject)
            (Alive(SceneObject) ?? base.SceneObject).SetActive(isShown);
        else
            Image.Enabled = isShown;
        // With the flag off, the image keeps its own setting.
        if (useSpriteMesh)
            Image.UseSpriteMesh = isShown;
    }
}

/// <summary>Shows its sprite on an image that keeps the size of its layout.</summary>
public sealed class SpriteViewPicture : SpriteViewImageSprite
{
    /// <summary>
    /// With this off, Show doesn't call SetNativeSize.
    /// </summary>
    public SpriteViewPicture() => UseSpriteSize = false;
}

public sealed class SpriteViewSpriteRendererSprite : SpriteView
{
    /// <summary>Whether the object is scaled by the sprite's size in pixels.</summary>
    public bool useSpriteSize;

    /// <summary>
    /// The object's scale from before the first sprite size was written; null until then.
    /// </summary>
    Vector3? ownScale;

    public SpriteRenderer SpriteRenderer
    {
        get => field = Found(field);
        set;
    }

    /// <summary>
    /// The remembered scale is passed by reference, so it lives with the caller and lasts from one
    /// sprite to the next.
    /// </summary>
    internal static void Put(Sprite? sprite, SpriteRenderer renderer, bool useSpriteSize, ref Vector3? ownScale)
    {
        renderer.Sprite = sprite;
        // Without a sprite the scale stays as it is, and nothing is remembered.
        if (sprite is null)
            return;
        // Taken just once: a later reading would find the size of a sprite instead of the object's
        // own scale.
        if (useSpriteSize)
            ownScale ??= renderer.Transform.LocalScale;
        // A scale of (2, 2, 1) becomes (64, 32, 1) for a sprite of 64 by 32, and returns to (2, 2,
        // 1) at the next sprite shown with useSpriteSize off. If the option was never on, the
        // scale isn't touched.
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

public abstract class ImageViewConfigView : ReferenceTypeView<ImageViewConfig>;

/// <summary>
/// Applies a configuration to an image, but only the settings that count for its kind of drawing.
/// </summary>
public sealed class ImageViewConfigImageView : ImageViewConfigView
{
    public Image Image
    {
        get => field = Found(field);
        set;
    }

    /// <summary>
    /// Clearing does nothing here, so the image keeps the settings applied last.
    /// </summary>
    public override void Clear() { }

    protected override void Show()
    {
        // A null configuration leaves the image unchanged.
        if (RawValue is not { } config)
            return;

        (Image.RayTarget, Image.Type) = (config.RaycastTarget, config.Type);
        // Settings outside the chosen case keep their earlier values: going from Filled to Sliced
        // doesn't reset FillAmount.
        switch (config.Type)
        {
            case ImageType.Sliced or ImageType.Tiled:
                Image.FillCenter = config.FillCenter;
                break;
            case ImageType.Filled:
                (Image.FillMethod, Image.FillOrigin) = (config.FillMethod, config.FillOrigin);
                (Image.FillAmount, Image.FillClockwise) = (config.FillAmount, config.FillClockwise);
                break;
            default:
                (Image.UseSpriteMesh, Image.PreserveAspect) = (config.UseSpriteMesh, config.PreserveAspect);
                break;
        }
    }
}
