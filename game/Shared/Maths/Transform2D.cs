namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// Position, rotation (radians) and scale of something on the board. Reading never changes the value; change one
/// with <c>transform with { Position = … }</c>.
/// </summary>
public record struct Transform2D
{
    /// <summary>A building that is turned by a quarter isn't rotated: it swaps its local x and y.</summary>
    static readonly Matrix3x2 IsoMirror = new(0, 1, 1, 0, 0, 0);

    Vector2 position;
    float rotation;
    Vector2 scale;
    bool isIsoMirrored;

    // A product of transforms can't be told as rotation and scale alone, so it keeps its matrix.
    Matrix3x2? product;

    public static Transform2D Identity => CreateTranslation(Vector2.Zero);

    public Vector2 Position
    {
        readonly get => position;
        set => position = value;
    }

    public float Rotation
    {
        readonly get => product?.GetRotation() ?? rotation;
        set
        {
            SplitProduct();
            rotation = value;
        }
    }

    public Vector2 Scale
    {
        readonly get => product?.GetScale() ?? scale;
        set
        {
            SplitProduct();
            scale = value;
        }
    }

    public bool IsIsoMirrored
    {
        readonly get => isIsoMirrored;
        set
        {
            SplitProduct();
            isIsoMirrored = value;
        }
    }

    /// <summary>The rotation that shapes use: unlike <see cref="Rotation"/> it shows mirroring and negative scales.</summary>
    public readonly float ScaledRotation => Matrix.GetScaledRotation();

    public readonly Matrix3x2 Matrix
    {
        get
        {
            if (product is { } kept)
                return kept with { M31 = position.X, M32 = position.Y };

            var matrix = Matrix3x2.CreateTRS(position, rotation, scale);
            return isIsoMirrored ? IsoMirror * matrix : matrix;
        }
    }

    public static Transform2D TRS(Vector2 position, float rotation, Vector2 scale) =>
        new()
        {
            position = position,
            rotation = rotation,
            scale = scale,
        };

    public static Transform2D TR(Vector2 position, float rotation) => TRS(position, rotation, Vector2.One);

    public static Transform2D CreateTranslation(Vector2 position) => TR(position, 0);

    public static Transform2D CreateRotation(float rotation) => TR(Vector2.Zero, rotation);

    public static Transform2D FromMatrix(Matrix3x2 matrix) =>
        new() { position = matrix.GetTranslation(), product = matrix with { M31 = 0, M32 = 0 } };

    /// <summary>Applies a, then b: a child's place in the world is its local transform × its parent's.</summary>
    public static Transform2D operator *(Transform2D a, Transform2D b) => FromMatrix(a.Matrix * b.Matrix);

    public override readonly string ToString() =>
        FormattableString.Invariant($"{Position} turned {Rotation} scaled {Scale}{(isIsoMirrored ? " mirrored" : "")}");

    void SplitProduct()
    {
        if (product is not { } matrix)
            return;

        // The signs of GetScale repeat the half turn that the rotation already holds; with both, it would be lost.
        (rotation, scale, product) = (matrix.GetRotation(), matrix.GetStretch(), null);
    }
}
