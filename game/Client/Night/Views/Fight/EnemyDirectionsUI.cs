/*
 * Counts the living units that lie off the screen and shows for each direction how many there are.
 * Each late update sorts them into sectors, one for each marker, and adds up their directions from
 * the middle of the rectangle. The summed direction, cut to the rectangle's edge by OnEdge,
 * becomes the marker's place, and Show turns its arrow the same way.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;
using Vector2 = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Points from the edge of its rectangle to the enemies that are out of view, with one marker for each direction.</summary>
public sealed class EnemyDirectionsUI : InterfaceElement
{
    /// <summary>The markers, which share the full circle between them.</summary>
    public List<EnemyDirectionMarker> markers = [];

    /// <summary>
    /// Fetched in the first late update that finds a board, then kept.
    /// </summary>
    IGroup<CoreEntity>? enemies;

    protected override void OnLateUpdate()
    {
        if (!Core.HasGameBoard)
            return;

        Span<(Vector2 Sum, int Count)> sectors = stackalloc (Vector2, int)[markers.Count];
        var (area, screen) = (RectTransform.Rect, new Rect(0, 0, Screen.Width, Screen.Height));
        foreach (
            var enemy in enemies ??= Core.GetGroup(
                CoreMatcher.AllOf(CoreMatcher.Unit, CoreMatcher.Transform).NoneOf(CoreMatcher.Dead)
            )
        )
        {
            var pixel = EntityServices
                .GetScreenPositionForGameBoardPosition(enemy.Transform.Value.Position, Singletons.Camera, height: 0)
                .Convert();
            if (screen.Contains(pixel))
                continue;

            var way = RectTransform.ScreenToLocal(pixel) - area.Center;
            // Atan2 gives half a turn either way, so adding 1 keeps the value positive, from 0.5
            // to 1.5. Rounding centres each sector on its marker's direction, and the remainder
            // closes the circle. With 8 markers, straight right is 1, so 8 % 8 = 0, and straight
            // down is 0.75, so 6.
            var turn = MathF.Atan2(way.Y, way.X) / MathF.Tau + 1;
            ref var sector = ref sectors[(int)MathF.Round(turn * markers.Count) % markers.Count];
            sector = (sector.Sum + way, sector.Count + 1);
        }

        for (var i = 0; i < markers.Count; i++)
        {
            var (way, count) = sectors[i];
            markers[i].SceneObject.SetActive(count > 0);
            // An empty sector has a zero direction, for which OnEdge would divide zero by zero. In
            // an area of 200 by 100, a way of (100, 100) gives (50, 50), on the upper or lower
            // edge.
            if (count > 0)
                markers[i].Show(OnEdge(area, way), count);
        }
    }

    /// <summary>Returns where a way from the middle of a rectangle meets its edge.</summary>
    internal static Vector2 OnEdge(Rect area, Vector2 way) =>
        way / Math.Max(Math.Abs(way.X) / area.Width, Math.Abs(way.Y) / area.Height) / 2;
}

public sealed class EnemyDirectionMarker : InterfaceElement
{
    public Transform arrow = null!;
    public IntViews countViews = new();

    public void Show(Vector2 fromMiddle, int count)
    {
        RectTransform.AnchoredPosition = fromMiddle;
        // The angle is measured from the positive x axis, so a marker at (0, 50) turns its arrow
        // by 90 degrees.
        arrow.LocalEulerAngles = new(0, 0, float.RadiansToDegrees(MathF.Atan2(fromMiddle.Y, fromMiddle.X)));
        countViews.Value = count;
    }
}
