using System.Runtime.InteropServices;
using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What hangs over the board. Each kind makes way for those before it.</summary>
public enum PanelKind
{
    SignOfSelected,
    ButtonsOfSelected,
    Sign,
    Words,
}

/// <summary>
/// Shares out the room over the board, anew in each frame: every panel gets the free place nearest to its own. Those whose
/// own place isn't covered by the interface come first, so only the others stand elsewhere.
/// </summary>
public sealed class PanelRoom
{
    // What the bars along the edges take, in units of the interface.
    const float Edge = 16;
    const float TopBar = 138;
    const float BottomBar = 124;

    /// <summary>How fast a panel steps aside. If it hopped, signs would flicker while the player drags the view.</summary>
    const float GlideRate = 14;

    /// <summary>Between a panel and what it has made way for, in pixels.</summary>
    static readonly Vector2 spacing = new(5);

    // A way up or down counts double. So signs line up along an edge before they move away from it, over the village.
    static readonly Vector2 effort = new(1, 2);

    readonly List<BoardCover> covers = [];
    readonly List<Guest> guests = [];
    readonly List<Rect> taken = [];
    readonly List<Vector2> corners = [];

    // How far aside each panel stands, in this frame and in the last.
    Dictionary<RectTransform, Vector2> steps = [];
    Dictionary<RectTransform, Vector2> lastSteps = [];

    static Rect BetweenTheBars =>
        Rect.FromMinMax(
            new Vector2(Edge, BottomBar) * Screen.Scale,
            Screen.Size - new Vector2(Edge, TopBar) * Screen.Scale
        );

    public PanelRoom() => EngineHost.Current.Hook(FrameStep.LateUpdate, PlaceAll);

    public void Add(BoardCover cover) => covers.Add(cover);

    public void Remove(BoardCover cover) => covers.Remove(cover);

    /// <summary>Whether the display covers some of that box of the screen.</summary>
    public bool IsCovered(Rect box) =>
        !BetweenTheBars.Contains(box.Min)
        || !BetweenTheBars.Contains(box.Max)
        || covers.Exists(cover => ((RectTransform)cover.Transform).ScreenRect().Overlaps(box));

    /// <summary>
    /// Moves a panel from its own place to a free one, at the end of this frame's updates. What can't be seen takes no room.
    /// </summary>
    /// <param name="subject">What the panel is about, and therefore must not cover, in pixels of the screen.</param>
    public void Place(RectTransform panel, PanelKind kind, Rect subject = default)
    {
        var home = panel.ScreenRect();
        if (home.IsEmpty || !CanvasGroup.IsSeen(panel))
            return;

        var (lowest, highest) = (BetweenTheBars.Min, BetweenTheBars.Max - home.Size);
        // Words stay in the middle, and are looked for from their first line down.
        if (kind == PanelKind.Words)
            (lowest.X, highest) = (home.X, home.Min);
        guests.Add(new(panel, kind, home, subject, lowest, highest));
    }

    void PlaceAll()
    {
        taken.Clear();
        foreach (var cover in covers)
        {
            var box = ((RectTransform)cover.Transform).ScreenRect();
            if (!box.IsEmpty)
                taken.Add(box);
        }

        var queue = CollectionsMarshal.AsSpan(guests);
        foreach (ref var guest in queue)
            guest.IsCovered = guest.Start != guest.Home.Min || !IsFree(guest.Home);
        queue.Sort();

        (steps, lastSteps) = (lastSteps, steps);
        steps.Clear();
        var rest = MathF.Exp(-GlideRate * Time.UnscaledDelta);
        foreach (var guest in queue)
        {
            taken.Add(guest.Subject);
            var place = FindPlace(guest);
            taken[^1] = new(place, guest.Home.Size);

            var step = place - guest.Start;
            if (lastSteps.TryGetValue(guest.Panel, out var last))
                step = Vector2.Lerp(step, last, rest);
            steps[guest.Panel] = step;
            guest.Panel.Position += new Vector3(Vector2.Round(guest.Start + step - guest.Home.Min), 0);
        }
        guests.Clear();
    }

    /// <summary>Returns the lower left corner of the nearest free place, or of the panel's start if there is none.</summary>
    Vector2 FindPlace(in Guest guest)
    {
        var (start, size) = (guest.Start, guest.Home.Size);
        if (IsFree(new(start, size)))
            return start;

        // On each axis, the nearest free place is either at the start or beside something that is in the way.
        corners.Clear();
        corners.Add(start);
        foreach (var box in taken)
        {
            corners.Add(guest.Bounded(box.Min - size - spacing));
            corners.Add(guest.Bounded(box.Max + spacing));
        }
        var (nearest, least) = (start, float.PositiveInfinity);
        foreach (var column in corners)
        {
            foreach (var row in corners)
            {
                var place = new Vector2(column.X, row.Y);
                var way = ((place - start) * effort).LengthSquared();
                if (way < least && IsFree(new(place, size)))
                    (nearest, least) = (place, way);
            }
        }
        return nearest;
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

    /// <summary>A panel that looks for room in this frame. Its lower left corner stays within two bounds.</summary>
    record struct Guest(RectTransform Panel, PanelKind Kind, Rect Home, Rect Subject, Vector2 Lowest, Vector2 Highest)
        : IComparable<Guest>
    {
        public bool IsCovered;

        /// <summary>The place nearest to its own within the bounds.</summary>
        public readonly Vector2 Start => Bounded(Home.Min);

        public readonly Vector2 Bounded(Vector2 corner) => Vector2.Max(Lowest, Vector2.Min(Highest, corner));

        /// <summary>Below the upper edge, the building of which more can be seen comes first.</summary>
        public readonly int CompareTo(Guest other) =>
            (Kind, IsCovered, Home.Y).CompareTo((other.Kind, other.IsCovered, other.Home.Y));
    }
}
