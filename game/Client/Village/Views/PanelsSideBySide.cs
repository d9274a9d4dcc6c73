namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The places of panels over the board that must not cover each other, in the order in which this frame has moved them.
/// Where an edge of the screen holds several, they would else lie on one spot.
/// </summary>
sealed class PanelsSideBySide
{
    readonly List<(BoardPin Panel, Rect Place)> places = [];
    int frame;

    /// <summary>Returns how far a panel has to move to the side to be clear of those before it.</summary>
    public float StepAside(BoardPin panel, Rect place)
    {
        if (frame != Time.Frame)
            places.Clear();
        frame = Time.Frame;

        var aside = 0f;
        foreach (var (other, taken) in places)
        {
            if (other != panel && taken.Overlaps(place with { X = place.X + aside }))
                aside = place.Center.X < taken.Center.X ? taken.X - place.XMax : taken.XMax - place.X;
        }
        places.Add((panel, place with { X = place.X + aside }));
        return aside;
    }
}
