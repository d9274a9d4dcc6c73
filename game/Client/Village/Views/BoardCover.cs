using Pixel = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Marks a box of the interface that hides a part of the board. Panels over the board make way for it.</summary>
public sealed class BoardCover : DioramaBehaviour
{
    const float Gap = 8;

    /// <summary>Returns the shortest way by which a panel gets out from under the boxes, down or towards the middle.</summary>
    /// <param name="panel">Its place on the screen.</param>
    /// <param name="unit">The size of a unit of the interface, in pixels.</param>
    public static Pixel WayOut(Rect panel, float unit)
    {
        var way = Pixel.Zero;
        foreach (var cover in EngineHost.Current.Service<Shown>().Covers)
        {
            var box = ((RectTransform)cover.Transform).ScreenRect();
            if (!box.Overlaps(new(panel.Min + way, panel.Size)))
                continue;

            var aside = box.Center.X < Screen.Width / 2f ? box.XMax - panel.X : box.X - panel.XMax;
            var down = box.Y - panel.YMax;
            way =
                Math.Abs(aside) < Math.Abs(down)
                    ? new(aside + Math.Sign(aside) * Gap * unit, way.Y)
                    : new(way.X, down - Gap * unit);
        }
        return way;
    }

    protected override void OnEnable() => EngineHost.Current.Service<Shown>().Covers.Add(this);

    protected override void OnDisable() => EngineHost.Current.Service<Shown>().Covers.Remove(this);

    sealed class Shown
    {
        public List<BoardCover> Covers { get; } = [];
    }
}
