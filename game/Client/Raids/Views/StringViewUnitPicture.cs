using System.Globalization;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The picture of the unit whose template id is its text.</summary>
public sealed class StringViewUnitPicture : StringView
{
    public string prefix = "figure/";

    /// <summary>The pattern that makes a template id of a shorter name.</summary>
    public string format = "{0}";

    public Image Image
    {
        get => field = Found(field);
        set;
    }

    protected override void Show()
    {
        var look =
            Value == ""
                ? null
                : Meta
                    .Balance.GetUnit(new(string.Format(CultureInfo.InvariantCulture, format, Value)))
                    .resource.assetPath;
        (Image.NeedsSprite, Image.Sprite) = (
            true,
            ViewPath.TryParse(look, out var path) ? Sprites.Find(prefix + Path.GetFileName(path.Picture)) : null
        );
    }
}
