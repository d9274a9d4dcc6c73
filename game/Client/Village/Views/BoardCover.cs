using Pixel = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Marks a box of the interface that hides a part of the board while it is seen. Panels over the board make way for it.
/// </summary>
public sealed class BoardCover : DioramaBehaviour
{
    const float Gap = 8;
    const float Faded = 0.05f;

    /// <summary>Whether the box lies over the board itself, so that panels can go past it above and below.</summary>
    public bool isOnBoard;

    /// <summary>
    /// Returns the shortest way by which a panel gets out from under the boxes. Those along an edge of the screen leave
    /// only the way towards its middle.
    /// </summary>
    /// <param name="panel">Its place on the screen.</param>
    /// <param name="unit">The size of a unit of the interface, in pixels.</param>
    /// <param name="own">The panel, which needn't make way for its own boxes.</param>
    public static Pixel WayOut(Rect panel, float unit, Transform own)
    {
        var way = Pixel.Zero;
        foreach (var cover in EngineHost.Current.Service<Shown>().Covers)
        {
            var box = ((RectTransform)cover.Transform).ScreenRect();
            if (
                !box.Overlaps(new(panel.Min + way, panel.Size))
                || cover.Transform.IsChildOf(own)
                || !IsSeen(box, cover.Transform)
            )
                continue;

            var gap = Gap * unit;
            if (cover.isOnBoard)
            {
                way.Y = panel.Center.Y < box.Center.Y ? box.Y - panel.YMax - gap : box.YMax - panel.Y + gap;
                continue;
            }
            var aside = box.Center.X < Screen.Width / 2f ? box.XMax - panel.X + gap : box.X - panel.XMax - gap;
            var along = box.Center.Y < Screen.Height / 2f ? box.YMax - panel.Y + gap : box.Y - panel.YMax - gap;
            way = Math.Abs(aside) < Math.Abs(along) ? way with { X = aside } : way with { Y = along };
        }
        return way;
    }

    // A text without words has no width. What waits for its turn has faded.
    static bool IsSeen(Rect box, Transform? at)
    {
        for (; at is not null; at = at.Parent)
        {
            if (at.Get<CanvasGroup>() is { Alpha: < Faded })
                return false;
        }
        return box.Width > 0;
    }

    protected override void OnEnable() => EngineHost.Current.Service<Shown>().Covers.Add(this);

    protected override void OnDisable() => EngineHost.Current.Service<Shown>().Covers.Remove(this);

    sealed class Shown
    {
        public List<BoardCover> Covers { get; } = [];
    }
}
