namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows the trophy of the league whose template id is the text.</summary>
public sealed class LeaguePicture : StringView
{
    public Image Target
    {
        get => field = Found(field);
        set;
    }

    public static string PictureOf(string? templateId) =>
        templateId?.Split('_') is [.., var number] && int.TryParse(number, out var league)
            ? $"icon/league/{league}"
            : "icon/trophy";

    protected override void Show() => Target.Sprite = Sprites.Find(PictureOf(Value));
}
