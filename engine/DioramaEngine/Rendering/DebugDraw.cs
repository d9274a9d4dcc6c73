/*
 * Keeps coloured lines until their time is up and shows them to the main camera. Polygon and
 * Circle split their shapes into single lines, which go through Add into the Sketch service of the
 * current host. Sketch joins the stage's draw sources as it is built, so nothing is registered
 * before the first line.
 */
using System.Numerics;

namespace DioramaEngine;

/// <summary>Thin lines over the world, for one frame or some seconds.</summary>
public static class DebugDraw
{
    const int CircleSegments = 32;

    public static void Line(Vector2 from, Vector2 to, Color color, float seconds = 0) => Add(from, to, color, seconds);

    public static void Polygon(ReadOnlySpan<Vector2> corners, Color color, float seconds = 0)
    {
        // The remainder closes the shape: with 4 corners, the last line runs from corner 3 to
        // corner 0.
        for (var i = 0; i < corners.Length; i++)
            Add(corners[i], corners[(i + 1) % corners.Length], color, seconds);
    }

    public static void Circle(Vector2 center, float radius, Color color, float seconds = 0)
    {
        Span<Vector2> corners = stackalloc Vector2[CircleSegments];
        for (var i = 0; i < corners.Length; i++)
            corners[i] = center + radius * Directions.FromDegrees(360f * i / corners.Length);
        Polygon(corners, color, seconds);
    }

    static void Add(Vector2 from, Vector2 to, Color color, float seconds) =>
        EngineHost.Current.Service<Sketch>().Lines.Add((from, to, color, Time.UnscaledNow + seconds));

    sealed class Sketch : IDrawSource
    {
        public Sketch() => Stage.Current.Sources.Add(this);

        public List<(Vector2 From, Vector2 To, Color Color, float Until)> Lines { get; } = [];

        public void Draw(DrawList list, Camera? camera)
        {
            if (camera is null)
            {
                // A line of 0 seconds is already due when added, so it shows only if the main
                // camera draws before this runs.
                Lines.RemoveAll(static line => line.Until <= Time.UnscaledNow);
            }
            else if (camera == Camera.Main)
            {
                list.Begin(new(SortingLayer.Sky, short.MaxValue), InterfaceTexture.Current);
                foreach (var (from, to, color, _) in Lines)
                    list.AddLine(
                        [Vector2.Transform(from, list.View), Vector2.Transform(to, list.View)],
                        closed: false,
                        1.5f,
                        color.ToPremultiplied()
                    );
            }
        }
    }
}
