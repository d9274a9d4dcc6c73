namespace Wrenfield.Dunmarrow.ArtBaker.Geometry;

/// <summary>
/// What was added to a model since a given moment: triangles, lamps and anchors. Each call changes them at once and
/// returns the part, so calls read in the order in which they act.
/// </summary>
public readonly struct Part(
    List<Triangle> triangles,
    int start,
    List<Lamp> lamps,
    int firstLamp,
    List<Anchor> anchors,
    int firstAnchor
)
{
    readonly int end = triangles.Count;
    readonly int lastLamp = lamps.Count;
    readonly int lastAnchor = anchors.Count;

    public Part At(float x, float y, float z = 0) => Apply(Matrix4x4.CreateTranslation(x, y, z));

    public Part At(Vector3 position) => Apply(Matrix4x4.CreateTranslation(position));

    /// <summary>Turns about the vertical axis, counter-clockwise seen from above.</summary>
    public Part Turn(float degrees) => Apply(Matrix4x4.CreateRotationZ(float.DegreesToRadians(degrees)));

    /// <summary>Turns about the x axis: positive values lean towards -y.</summary>
    public Part Tilt(float degrees) => Apply(Matrix4x4.CreateRotationX(float.DegreesToRadians(degrees)));

    /// <summary>Turns about the y axis: positive values lean towards +x.</summary>
    public Part Lean(float degrees) => Apply(Matrix4x4.CreateRotationY(float.DegreesToRadians(degrees)));

    /// <summary>Tips the top away from the camera, so that a thing is seen from the front and not from above.</summary>
    public Part Raise(float degrees) =>
        Apply(Matrix4x4.CreateFromAxisAngle(View.Right, float.DegreesToRadians(-degrees)));

    public Part Scale(float factor) => Scale(factor, factor, factor);

    public Part Scale(float x, float y, float z) => Apply(Matrix4x4.CreateScale(x, y, z));

    public Part Apply(Matrix4x4 matrix)
    {
        Matrix4x4.Invert(matrix, out Matrix4x4 inverse);
        Matrix4x4 normals = Matrix4x4.Transpose(inverse);
        for (int i = firstLamp; i < lastLamp; i++)
            lamps[i] = lamps[i] with { Position = Vector3.Transform(lamps[i].Position, matrix) };
        for (int i = firstAnchor; i < lastAnchor; i++)
            anchors[i] = anchors[i] with { Position = Vector3.Transform(anchors[i].Position, matrix) };
        return Change(corner =>
            corner with
            {
                Position = Vector3.Transform(corner.Position, matrix),
                Normal = Vector3.Normalize(Vector3.TransformNormal(corner.Normal, normals)),
            }
        );
    }

    public Part Paint(Paint paint) => Change(corner => corner with { Paint = paint });

    /// <summary>Blends two paints from the lowest to the highest point of the part.</summary>
    public Part Paint(Paint bottom, Paint top)
    {
        float low = float.MaxValue,
            high = float.MinValue;
        for (int i = start; i < end; i++)
        {
            (float a, float b, float c) = (
                triangles[i].A.Position.Z,
                triangles[i].B.Position.Z,
                triangles[i].C.Position.Z
            );
            low = MathF.Min(low, MathF.Min(a, MathF.Min(b, c)));
            high = MathF.Max(high, MathF.Max(a, MathF.Max(b, c)));
        }
        return Change(corner => corner with { Paint = bottom.Mix(top, (corner.Position.Z - low) / (high - low)) });
    }

    /// <summary>Gives every face a slightly different brightness.</summary>
    public Part Facet(float amount, int seed)
    {
        for (int i = start; i < end; i++)
        {
            float factor = 1 + amount * (2 * Noise.Hash(i - start, 3, seed) - 1);
            triangles[i] = triangles[i].Map(corner => corner with { Paint = corner.Paint.Times(factor) });
        }
        return this;
    }

    public Part Change(Func<Corner, Corner> change)
    {
        for (int i = start; i < end; i++)
            triangles[i] = triangles[i].Map(change);
        return this;
    }
}
