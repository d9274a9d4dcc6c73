namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows the portrait or the emoji of a template id.</summary>
public sealed class FacePicture : StringView
{
    const string Portraits = "json/portraits/";
    const string Emojis = "json/emojis/Emoji_";

    // Bots have no portrait, and neither have accounts from before there were any. They get this picture.
    const string Nobody = "ui/sign/people";

    public Image Target
    {
        get => field = Found(field);
        set;
    }

    public static string PictureOf(string? templateId) =>
        templateId switch
        {
            not null when templateId.StartsWith(Portraits, StringComparison.Ordinal) =>
                $"figure/player/{templateId[Portraits.Length..]}",
            not null when templateId.StartsWith(Emojis, StringComparison.Ordinal) =>
                $"figure/emoji/{templateId[Emojis.Length..]}",
            _ => Nobody,
        };

    protected override void Show() => Target.Sprite = Sprites.Find(PictureOf(Value));
}
