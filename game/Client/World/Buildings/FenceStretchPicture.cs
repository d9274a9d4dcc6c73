namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows a stretch in the look of the fence whose template id it gets.</summary>
public sealed class FenceStretchPicture : TemplateIdView
{
    /// <summary>A long piece joins its neighbours with the stretches of the short one.</summary>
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
