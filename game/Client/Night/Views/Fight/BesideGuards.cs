/*
 * Checks late in each frame whether the mark's rectangle overlaps the figure of a guard and, if
 * so, puts it beside that figure. Without a main camera or a RectTransform it does nothing.
 */
using System.Numerics;
using Pixel = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Moves a mark to the side of a guard whom it would cover.</summary>
[RunOrder(1001)]
public sealed class BesideGuards : DioramaBehaviour
{
    protected override void OnLateUpdate()
    {
        if (Camera.Main is not { } camera || Transform is not RectTransform mark)
            return;

        // Starting from the parent and not from the mark's own place keeps shifts from adding up,
        // and brings the mark back once no guard is in the way.
        var place = Transform.Parent!.Position;
        var size = new Pixel(mark.Rect.Width, mark.Rect.Height) * mark.LossyScale.Y;
        // The mark leaves to the side it is already on. At x 90 and 40 wide, with a guard from 80
        // to 120, it goes to 80 - 20 = 60, where the edges just meet.
        if (Host.Service<GuardFigures>().FindIn(Rect.Around(place.AsVector2(), size), camera) is { } guard)
            place.X = place.X < guard.Center.X ? guard.Min.X - size.X / 2 : guard.Max.X + size.X / 2;
        Transform.Position = place;
    }
}
