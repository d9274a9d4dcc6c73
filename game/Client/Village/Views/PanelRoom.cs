namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The room that the interface leaves for panels over the board. Each of them gets the nearest place where it can be read
/// and pressed.
/// </summary>
public sealed class PanelRoom
{
    /// <summary>Between a panel and what it makes way for, in units of the interface. Bubbles stand closer.</summary>
    const float Gap = 8;

    // Without a trace of room between them, rounding could leave two neighbours covering each other.
    const float Trace = 0.1f;

    readonly List<BoardCover> covers = [];
    readonly List<Rect> covered = [];
    readonly Dictionary<BoardPin, Rect> bubbles = [];
    readonly List<Rect> taken = [];
    readonly List<float> columns = [];
    readonly List<float> rows = [];

    // Most bubbles are placed before the panel of the selected building, so they go by its place in the last frame.
    List<Rect> panels = [];
    List<Rect> panelsBefore = [];
    int frame = -1;

    public void Add(BoardCover cover) => covers.Add(cover);

    public void Remove(BoardCover cover) => covers.Remove(cover);

    /// <summary>Returns the nearest free place to the one that a panel wishes; that one itself if none is free.</summary>
    /// <param name="panel">
    /// Makes way for covers. If it stands aside, it is a bubble, which also makes way for the panels that don't, and for the
    /// bubbles that this frame has placed before it.
    /// </param>
    /// <param name="wish">Its place on the screen, within the bounds.</param>
    /// <param name="bounds">What it must not leave.</param>
    public Rect FindPlace(BoardPin panel, Rect wish, Rect bounds)
    {
        if (frame != Time.Frame)
            StartFrame();
        // What shows nothing now takes no room.
        if (wish.IsEmpty)
            return wish;

        taken.Clear();
        taken.AddRange(covered);
        if (!panel.standsAside)
        {
            var place = FindNearest(wish, bounds);
            panels.Add(place.Grow(Gap * panel.Transform.LossyScale.Y));
            return place;
        }

        bubbles.Remove(panel);
        taken.AddRange(panelsBefore);
        taken.AddRange(bubbles.Values);
        return bubbles[panel] = FindNearest(wish, bounds);
    }

    void StartFrame()
    {
        frame = Time.Frame;
        bubbles.Clear();
        (panels, panelsBefore) = (panelsBefore, panels);
        panels.Clear();
        covered.Clear();
        foreach (var cover in covers)
        {
            var box = ((RectTransform)cover.Transform).ScreenRect();
            if (!box.IsEmpty)
                covered.Add(box.Grow(Gap * cover.Transform.LossyScale.Y));
        }
    }

    Rect FindNearest(Rect wish, Rect bounds)
    {
        if (IsFree(wish))
            return wish;

        // On each axis, the nearest free place is either as wished or at the edge of something that is in the way.
        var room = Rect.FromMinMax(bounds.Min, bounds.Max - wish.Size);
        columns.Clear();
        rows.Clear();
        columns.Add(wish.X);
        rows.Add(wish.Y);
        foreach (var box in taken)
        {
            Try(columns, box.X - wish.Width - Trace, room.X, room.XMax);
            Try(columns, box.XMax + Trace, room.X, room.XMax);
            Try(rows, box.Y - wish.Height - Trace, room.Y, room.YMax);
            Try(rows, box.YMax + Trace, room.Y, room.YMax);
        }

        var (nearest, shortest) = (wish, float.PositiveInfinity);
        foreach (var x in columns)
        {
            foreach (var y in rows)
            {
                var place = wish with { X = x, Y = y };
                var way = (place.Min - wish.Min).LengthSquared();
                if (way < shortest && IsFree(place))
                    (nearest, shortest) = (place, way);
            }
        }
        return nearest;

        static void Try(List<float> edges, float edge, float lowest, float highest)
        {
            if (edge >= lowest && edge <= highest)
                edges.Add(edge);
        }
    }

    bool IsFree(Rect place)
    {
        foreach (var box in taken)
        {
            if (box.Overlaps(place))
                return false;
        }
        return true;
    }
}
