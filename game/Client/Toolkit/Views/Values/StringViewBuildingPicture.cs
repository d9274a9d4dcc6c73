namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The picture of the building whose template id is its text. A field is shown ripe.</summary>
public sealed class StringViewBuildingPicture : StringView
{
    // A picture that was made for the board looks blurred when it is scaled up further.
    const float LargestScale = 1.25f;

    /// <summary>
    /// The room for the picture. If it is given, the image takes the size that fits in there, with the building's foot
    /// in the middle.
    /// </summary>
    public System.Numerics.Vector2 room;

    public Image Image
    {
        get => field = Found(field);
        set;
    }

    protected override void Show()
    {
        var sprite =
            Value != ""
            && ViewPath.TryParse(
                ViewContexts.Meta.Balance.GetBuilding(new TemplateId(Value)).view.resource.assetPath,
                out var path
            )
                ? Sprites.Find($"{path.Picture}-grown") ?? Sprites.Find(path.Picture)
                : null;
        (Image.NeedsSprite, Image.Sprite) = (true, sprite);
        if (sprite is null || room == default)
            return;

        // Only the left half of the picture is measured: on the right a small prop has its long shadow.
        var size = sprite.Size;
        var foot = -sprite.Bounds.Min.X * sprite.PixelsPerUnit;
        var scale = Math.Min(LargestScale, Math.Min(room.X / 2 / foot, room.Y / size.Y));
        var rect = Image.RectTransform;
        (rect.Width, rect.Height, rect.AnchoredPosition) = (
            size.X * scale,
            size.Y * scale,
            new((size.X / 2 - foot) * scale, 0)
        );
    }
}
