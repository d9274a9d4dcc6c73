namespace Parley;

/// <summary>Draws the sides of a box at once, into the pass whose <see cref="MatrixScope"/> is open.</summary>
public static class GLUtils
{
    const float LineWidth = 1.5f;

    static readonly SortKey overAll = new(SortingLayer.Sky, short.MaxValue);

    /// <param name="points">The eight corners.</param>
    /// <param name="sideFlags">See <see cref="CubeSideFlags"/>.</param>
    /// <param name="color">Of all sides.</param>
    public static void RenderBoxSides(Vector3[] points, int sideFlags, Color color)
    {
        if (!IsNeeded(points, sideFlags) || MatrixScope.Open is not { } scope)
            return;

        // The device has no front and back, so a side and its inside look alike.
        scope.List.Begin(overAll, InterfaceTexture.Current.White.Texture);
        for (var side = 0; side < MeshUtils.CubeSideCount; side++)
        {
            var times = (sideFlags >> side & 1) + (sideFlags >> side + MeshUtils.InsideShift & 1);
            for (; times > 0; times--)
            {
                var corners = scope.List.AddQuads(1);
                for (var i = 0; i < corners.Length; i++)
                    corners[i] = new(
                        scope.ToPixels(points[MeshUtils.CubeFaces[4 * side + i]]),
                        InterfaceTexture.Current.White.Uv.Center,
                        color.ToPremultiplied()
                    );
            }
        }
    }

    /// <inheritdoc cref="RenderBoxSides"/>
    public static void RenderWireframeBoxSides(Vector3[] points, int sideFlags, Color color)
    {
        if (!IsNeeded(points, sideFlags) || MatrixScope.Open is not { } scope)
            return;

        Span<Vector2> corners = stackalloc Vector2[4];
        for (var side = 0; side < MeshUtils.CubeSideCount; side++)
        {
            if ((sideFlags & (1 << side | 1 << side + MeshUtils.InsideShift)) == 0)
                continue;
            for (var i = 0; i < corners.Length; i++)
                corners[i] = scope.ToPixels(points[MeshUtils.CubeFaces[4 * side + i]]);
            scope.List.Begin(overAll, InterfaceTexture.Current);
            scope.List.AddLine(corners, closed: true, LineWidth, color.ToPremultiplied());
        }
    }

    static bool IsNeeded(Vector3[] points, int sideFlags)
    {
        ArgumentNullException.ThrowIfNull(points);
        return points.Length >= MathUtils.BoundsCornerCount
            ? sideFlags != 0
            : throw new ArgumentException("points must contain at least 8 elements.", nameof(points));
    }

    /// <summary>
    /// While it is open, boxes are drawn as its matrices say. It begins with those of the scope around it, which hold
    /// again when it ends.
    /// </summary>
    public sealed class MatrixScope : IDisposable
    {
        readonly MatrixScope? outer;

        /// <param name="list">Within a pass over the whole screen.</param>
        public MatrixScope(DrawList list)
        {
            (List, outer) = (list, Open);
            if (outer is not null)
                (Viewport, Projection, ModelView) = (outer.Viewport, outer.Projection, outer.ModelView);
            Slot.Scope = this;
        }

        /// <summary>The part of the screen that is drawn to, in pixels.</summary>
        public Rect Viewport { get; set; } = new(0, 0, Screen.Width, Screen.Height);
        public Matrix4x4 Projection { get; set; } = Matrix4x4.Identity;
        public Matrix4x4 ModelView { get; set; } = Matrix4x4.Identity;

        internal static MatrixScope? Open => Slot.Scope;
        internal DrawList List { get; }

        static OpenScope Slot => EngineHost.Current.Service<OpenScope>();

        public void Dispose() => Slot.Scope = outer;

        internal Vector2 ToPixels(Vector3 point) =>
            Viewport.Center
            + Vector3.Transform(Vector3.Transform(point, ModelView), Projection).AsVector2() * Viewport.Size / 2;

        sealed class OpenScope
        {
            public MatrixScope? Scope { get; set; }
        }
    }
}
