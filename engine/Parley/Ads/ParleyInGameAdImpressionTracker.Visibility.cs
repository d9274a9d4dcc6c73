namespace Parley;

// Whether a camera sees the advertisement well enough, by the box around its mesh.
public partial class ParleyInGameAdImpressionTracker
{
    /// <summary>
    /// How far in front of its own plane a camera's eye is taken to be. The world is flat, so the camera lies in the plane
    /// of the advertisements and would see all of them from the edge.
    /// </summary>
    public const float EyeDistance = 20;

    readonly List<DebugImpressionData> _debugImpressionData = [];

    /// <summary>One entry for each camera that has drawn the advertisement in the latest frame.</summary>
    public List<DebugImpressionData> GetDebugImpressionData() => _debugImpressionData;

    /// <summary>Takes away the sides whose front is turned away from the viewer, who is given in the space of the box.</summary>
    static int StripIncorrectViewDirectionSideFlags(int flags, Vector3 viewer, Vector3[] corners)
    {
        for (var side = 0; side < MeshUtils.CubeSideCount; side++)
        {
            var opposite = MeshUtils.GetOppositeCubeNormalIndex(side);
            if (IsBehind(side, side))
                flags &= ~(1 << side);
            if (IsBehind(side, opposite))
                flags &= ~(1 << MeshUtils.InsideShift + opposite);
        }
        return flags;

        bool IsBehind(int normal, int face) =>
            Vector3.Dot(MeshUtils.CubeNormals[normal], viewer - corners[MeshUtils.CubeFaces[4 * face]]) <= 0;
    }

    /// <summary>Towards the viewer: a side that is seen from inside has the normal of the opposite one.</summary>
    static Vector3 GetActiveCubeSideNormal(int side, int flags) =>
        MeshUtils.CubeNormals[
            (flags & 1 << MeshUtils.InsideShift + side) != 0 ? MeshUtils.GetOppositeCubeNormalIndex(side) : side
        ];

    /// <summary>The share of the screen that the side's bounding rectangle covers.</summary>
    static double ScreenAreaOf(int side, Vector2[] corners, Rect screen)
    {
        var (min, max) = (new Vector2(float.PositiveInfinity), new Vector2(float.NegativeInfinity));
        for (var i = 0; i < 4; i++)
        {
            var corner = corners[MeshUtils.CubeFaces[4 * side + i]];
            (min, max) = (Vector2.Min(min, corner), Vector2.Max(max, corner));
        }
        var size = Vector2.Clamp(max, screen.Min, screen.Max) - Vector2.Clamp(min, screen.Min, screen.Max);
        return (double)(size.Y * size.X) / (Screen.Width * Screen.Height);
    }

    static void DebugRenderImpressionVisualization(DrawList list, List<DebugImpressionData> records, Vector3[] corners)
    {
        foreach (var record in records)
        {
            if (record.ImpressionSideFlags == 0)
                continue;

            MathUtils.GetBoundsCorners(record.AdLocalBounds, corners);
            for (var i = 0; i < corners.Length; i++)
                corners[i] = Vector3.Transform(corners[i], record.AdLocalToWorldMatrix);
            using var scope = new GLUtils.MatrixScope(list)
            {
                Viewport = record.CameraPixelRect,
                Projection = record.CameraProjectionMatrix,
                ModelView = record.WorldToCameraMatrix,
            };
            var size = 2 * record.AdLocalBounds.Extents;
            GLUtils.RenderWireframeBoxSides(
                corners,
                DebugStripEqualInwardSideFlags(record.ApproximateCubeSideFlags, size),
                DebugWireframeSidesColor
            );
            GLUtils.RenderBoxSides(
                corners,
                DebugStripEqualInwardSideFlags(record.ImpressionSideFlags, size),
                DebugSolidSidesColor
            );
        }
    }

    /// <summary>On a flat box, the inside of one side is the outside of the other, and would be drawn twice.</summary>
    static int DebugStripEqualInwardSideFlags(int flags, Vector3 size)
    {
        for (var side = 0; side < MeshUtils.CubeSideCount; side++)
        {
            var inside = 1 << MeshUtils.InsideShift + MeshUtils.GetOppositeCubeNormalIndex(side);
            if (
                MathUtils.IsApproximatelyZero(size[MeshUtils.CubeNormalCoordinateIndices[side]])
                && (flags & 1 << side) != 0
            )
                flags &= ~inside;
        }
        return flags;
    }

    bool ValidateScreenTimeImpressionBuiltin(List<Camera> cameras, List<DebugImpressionData>? output)
    {
        if (
            cameras.Count == 0
            || ParleyInGameAds.ImpressionCameras is not { } watching
            || _ad?.LocalBoundsCorners is not { Length: >= MathUtils.BoundsCornerCount } local
        )
            return false;

        var (corners, toWorld, isSeen) = (Shared.Current.WorldCorners, Transform.WorldMatrix, false);
        for (var i = 0; i < corners.Length; i++)
            corners[i] = Vector3.Transform(local[i], toWorld);
        foreach (var camera in cameras)
        {
            if (camera.IsDestroyed || !watching.Contains(camera))
                continue;
            isSeen |= ValidateScreenTimeImpressionForCamera(camera, _ad, corners, output);
            if (isSeen && output is null)
                return true;
        }
        return isSeen;
    }

    /// <summary>
    /// Without an output the first side that faces the camera too much from the side decides against it. With one, every
    /// side is looked at and written down.
    /// </summary>
    bool ValidateScreenTimeImpressionForCamera(
        Camera camera,
        ParleyInGameAd ad,
        Vector3[] corners,
        List<DebugImpressionData>? output
    )
    {
        if (!Matrix4x4.Invert(Transform.WorldMatrix, out var toLocal))
            return false;

        var eye = camera.Transform.Position - EyeDistance * camera.Transform.Forward;
        var flags = StripIncorrectViewDirectionSideFlags(
            ad.ApproximateCubeSideFlags,
            Vector3.Transform(eye, toLocal),
            ad.LocalBoundsCorners!
        );
        if (flags == 0)
            return false;

        var distance = Vector3.Distance(Transform.Position, eye);
        var isNear = !ScreenTimeImpressionMaxDistanceEnabled || distance <= ScreenTimeImpressionMaxDistance;
        if (!isNear && output is null)
            return false;

        var areasAndAngles = output is null ? null : Shared.Current.AreasAndAngles.GetArray();
        var (pixels, screen) = (Shared.Current.ScreenCorners, camera.PixelRect);
        for (var i = 0; i < pixels.Length; i++)
            pixels[i] = camera.ToScreen(corners[i]);
        var backwards = MathUtils.Normalize(Vector3.TransformNormal(-camera.Transform.Forward, toLocal));
        var counted = 0;
        for (var side = 0; side < MeshUtils.CubeSideCount; side++)
        {
            var own = flags & (1 << side | 1 << MeshUtils.InsideShift + side);
            if (own == 0)
            {
                areasAndAngles?[side] = default;
                continue;
            }

            var angle = float.PositiveInfinity;
            if (output is not null || ScreenTimeImpressionMaxAngleEnabled)
            {
                var middle = Vector3.Zero;
                for (var i = 0; i < 4; i++)
                    middle += corners[MeshUtils.CubeFaces[4 * side + i]] / 4;
                var normal = GetActiveCubeSideNormal(side, own);
                angle = MathF.Max(
                    MathUtils.GetAngle(Vector3.TransformNormal(eye - middle, toLocal), normal),
                    MathUtils.GetAngle(backwards, normal)
                );
                if (output is null && angle > ScreenTimeImpressionMaxAngle)
                    return false;
            }

            var area = ScreenAreaOf(side, pixels, screen);
            areasAndAngles?[side] = new(area, angle);
            if (area < ScreenTimeImpressionMinScreenArea)
                continue;
            if (output is null)
                return true;
            if (isNear && (!ScreenTimeImpressionMaxAngleEnabled || angle <= ScreenTimeImpressionMaxAngle))
                counted |= own;
        }

        if (output is null)
            return false;
        Matrix4x4.Invert(camera.WorldMatrix, out var toCamera);
        output.Add(
            new(
                screen,
                Matrix4x4.CreateScale(1 / (camera.OrthographicSize * camera.Aspect), 1 / camera.OrthographicSize, 1),
                toCamera,
                ad.LocalBounds,
                Transform.WorldMatrix,
                ad.ApproximateCubeSideFlags,
                counted,
                areasAndAngles!,
                distance
            )
        );
        return counted != 0;
    }

    /// <param name="Area">The share of the screen.</param>
    /// <param name="Angle">In degrees, from straight on.</param>
    public readonly record struct AreaAndAngle(double Area, float Angle);

    /// <summary>What one camera saw of the advertisement in one frame. Areas and angles are by side.</summary>
    public readonly record struct DebugImpressionData(
        Rect CameraPixelRect,
        Matrix4x4 CameraProjectionMatrix,
        Matrix4x4 WorldToCameraMatrix,
        BoundingBox AdLocalBounds,
        Matrix4x4 AdLocalToWorldMatrix,
        int ApproximateCubeSideFlags,
        int ImpressionSideFlags,
        AreaAndAngle[] ScreenAreasAndAngles,
        float Distance
    );
}
