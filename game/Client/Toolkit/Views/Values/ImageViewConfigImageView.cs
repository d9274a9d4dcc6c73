/*
 * Copies the raycast target and the drawing type of a configuration to an Image, then the one
 * group of settings that its type selects.
 */
namespace Wrenfield.Dunmarrow.Diorama;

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
    /// Clearing leaves the image as the last configuration set it.
    /// </summary>
    public override void Clear() { }

    protected override void Show()
    {
        // Without a configuration the image keeps its settings.
        if (RawValue is not { } config)
            return;

        (Image.RayTarget, Image.Type) = (config.RaycastTarget, config.Type);
        switch (config.Type)
        {
            case ImageType.Sliced or ImageType.Tiled:
                Image.FillCenter = config.FillCenter;
                break;
            case ImageType.Filled:
                (Image.FillMethod, Image.FillOrigin) = (config.FillMethod, config.FillOrigin);
                (Image.FillAmount, Image.FillClockwise) = (config.FillAmount, config.FillClockwise);
                break;
            // Each type not named above comes here. Fill settings from an earlier configuration
            // stay on the image, as no branch resets those of another.
            default:
                (Image.UseSpriteMesh, Image.PreserveAspect) = (config.UseSpriteMesh, config.PreserveAspect);
                break;
        }
    }
}
