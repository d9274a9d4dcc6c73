namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Pins its panel to cells of the board, and glides with the body that the simulation moves there.</summary>
public sealed class Vector2ViewBoardPin : Vector2View
{
    TickGlide glide;

    BoardPin Pin => field ??= Found<BoardPin>(null);

    protected override void Show()
    {
        glide.Aim(new(Value, 0), glides: true);
        if (!glide.IsMoving)
            Pin.Place(Value.Convert());
    }

    protected override void OnLateUpdate()
    {
        if (glide.IsMoving && glide.Advance() is var place)
            Pin.Place(new(place.X, place.Y));
    }
}
