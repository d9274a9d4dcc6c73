namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows the picture of the atlas that its text names, or none if the atlas lacks it.</summary>
public sealed class StringViewPicture : StringView
{
    public IShowsSprite Target
    {
        get => field = Found(field);
        set;
    }

    // Finds a picture by its name. Goods arrive as "Wood", while their pictures are called "icon/wood".
    public static Sprite? Find(string name) =>
        Sprites.Find(name)
        ?? (
            name.LastIndexOf('/') + 1 is var at && at < name.Length
                ? Sprites.Find($"{name[..at]}{char.ToLowerInvariant(name[at])}{name[(at + 1)..]}")
                : null
        );

    protected override void Show()
    {
        (Target as Image)?.NeedsSprite = true;
        Target.Sprite = Find(Value);
    }
}
