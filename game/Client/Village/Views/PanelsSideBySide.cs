using Pixel = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The places of panels over the board that must not cover each other, in the order in which this frame has moved them.
/// Where an edge of the screen holds several, they would else lie on one spot.
/// </summary>
public sealed class PanelsSideBySide
{
    // Without a gap, rounding could leave two neighbours covering each other by a trace.
    const float Gap = 0.1f;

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

        // Out of one panel's way, this one can stand in that of the next. It keeps to one side, so that it passes each once.
        var way = Pixel.Zero;
        bool? left = null;
        for (var steps = places.Count; steps > 0 && PlaceCoveredBy(panel, Moved()) is { } taken; steps--)
        {
            left ??= place.Center.X < taken.Center.X;
            var aside = left.Value ? taken.X - place.XMax - Gap : taken.XMax - place.X + Gap;
            var rise = taken.YMax - place.Y + Gap;
            way = mayRise && rise < Math.Abs(aside) ? way with { Y = rise } : way with { X = aside };
        }
        // What shows nothing now takes no room.
        if (place.Width * place.Height > 0)
            places.Add((panel, Moved()));
        return way;

        Rect Moved() => new(place.Min + way, place.Size);
    }

    Rect? PlaceCoveredBy(BoardPin panel, Rect place)
    {
        foreach (var (other, taken) in places)
        {
            if (other != panel && taken.Overlaps(place))
                return taken;
        }
        return null;
    }
}
