/*
 * Changes one colour channel of an image or sprite renderer and keeps the other three. The with
 * expression makes an altered copy, which is assigned back to Color as a whole.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public static class ImageExtensions
{
    public static void SetAlpha(this Image image, float value) => image.Color = image.Color with { A = value };

    public static void SetRed(this Image image, float value) => image.Color = image.Color with { R = value };

    public static void SetGreen(this Image image, float value) => image.Color = image.Color with { G = value };

    public static void SetBlue(this Image image, float value) => image.Color = image.Color with { B = value };
}

public static class SpriteRendererExtensions
{
    public static void SetAlpha(this SpriteRenderer renderer, float value) =>
        renderer.Color = renderer.Color with { A = value };
}
