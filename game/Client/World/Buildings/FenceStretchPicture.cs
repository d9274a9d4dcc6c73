namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows a stretch in the look of the fence whose template id it gets.</summary>
public sealed class FenceStretchPicture : TemplateIdView
{
    /// <summary>
    /// The picture of a long piece of fence ends with this. There are no stretches for it, so it is joined to its
    /// neighbours with those of the short piece.
    /// </summary>
    const string LongPiece = "/long";

    bool isTurned;
    bool isBroken;

    public void Turn(bool turned)
    {
        isTurned = turned;
        Show();
    }

    public void Break(bool broken)
    {
        isBroken = broken;
        Show();
    }

    protected override void Show() =>
        Found<SpriteRenderer>(null).Sprite =
            !RawValue.IsEmpty()
            && ViewPath.TryParse(
                Singletons.BalanceValuesProvider.GetBuilding(RawValue).view.resource.assetPath,
                out var look
            )
                ? Sprites.Get(
                    $"{look.Picture.Replace(LongPiece, "", StringComparison.Ordinal)}/{(isTurned ? 'y' : 'x')}{(isBroken ? "-broken" : "")}"
                )
                : null;
}
