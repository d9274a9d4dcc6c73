using Pixel = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The places of panels over the board that must not cover each other, in the order in which this frame has moved them.
/// Where an edge of the screen holds several, they would else lie on one spot.
/// </summary>
sealed class PanelsSideBySide
{
    readonly List<(BoardPin Panel, Rect Place)> places = [];
    int frame;

    /// <summary>
    /// Returns how far a panel has to move to be clear of those before it: to the side, or upwards where it may and
    /// that is shorter.
    /// </summary>
    public Pixel WayOut(BoardPin panel, Rect place, bool mayRise)
    {
        if (frame != Time.Frame)
            places.Clear();
        frame = Time.Frame;

        var way = Pixel.Zero;
        foreach (var (other, taken) in places)
        {
            if (other == panel || !taken.Overlaps(new(place.Min + way, place.Size)))
                continue;

            var aside = place.Center.X < taken.Center.X ? taken.X - place.XMax : taken.XMax - place.X;
            var rise = taken.YMax - place.Y;
            way = mayRise && rise < Math.Abs(aside) ? way with { Y = rise } : way with { X = aside };
        }
        // What shows nothing now takes no room.
        if (place.Width * place.Height > 0)
            places.Add((panel, new(place.Min + way, place.Size)));
        return way;
    }
}
