/*
 * Maps the corners of a unit square through a chain of transforms and draws the resulting four
 * edges, offset by the object's position, after each late update. OnLateUpdate builds the chain
 * from transformInfos, Map applies it to a corner, and GetPoint may then rotate the result.
 */
using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Draws the unit square after a chain of transforms, to check their arithmetic by eye.</summary>
public sealed class TransformationTestBehaviour : DioramaBehaviour
{
    static readonly Vector2[] unitSquare = [new(0, 0), new(1, 0), new(1, 1), new(0, 1)];
    /// <summary>
    /// Entry i colours the edge from corner i to the next, so red runs from (0, 0) to (1, 0). The
    /// last edge wraps round to corner 0.
    /// </summary>
    static readonly Color[] sides = [Color.Red, Color.Green, Color.Blue, new(1, 0.92156863f, 0.015686275f)];

    public List<TransformInfo> transformInfos = [];

    /// <summary>Whether the chain runs backwards, from its last entry to the first.</summary>
    public bool invert;
    public bool doTransform;
    public bool addRotatePoint;

    /// <summary>In degrees.</summary>
    public Vector3 rotatePointAmount;

    /// <summary>
    /// Multiplies in list order starting from the identity, so an empty list changes nothing.
    /// </summary>
    public static Transform2D Chain(IEnumerable<TransformInfo> infos) =>
        infos.Aggregate(Transform2D.Identity, (chain, info) => chain * info.Create());

    /// <summary>
    /// This rotation follows the chain and depends on neither invert nor doTransform.
    /// </summary>
    public Vector3 GetPoint(Vector2 point) => new(addRotatePoint ? point.Rotate(rotatePointAmount) : point, 0);

    protected override void OnLateUpdate()
    {
        // Called as a static method because List has its own Reverse, which would reorder
        // transformInfos in place and return nothing.
        var infos = invert ? Enumerable.Reverse(transformInfos) : transformInfos;
        var chain = doTransform ? Chain(infos) : Transform2D.Identity;
        var corners = Array.ConvertAll(unitSquare, corner => GetPoint(Map(corner, chain)));
        for (var i = 0; i < corners.Length; i++)
            DebugDraw.Line(Flat(corners[i]), Flat(corners[(i + 1) % corners.Length]), sides[i]);
    }

    /// <summary>
    /// The corner is turned into a translation so that it can be multiplied with the chain.
    /// </summary>
    static Vector2 Map(Vector2 corner, Transform2D chain) =>
        (Transform2D.CreateTranslation(corner.Convert()) * chain).Position.Convert();

    // The square stands where its object does.
    Vector2 Flat(Vector3 corner) => new(Transform.Position.X + corner.X, Transform.Position.Y + corner.Y);

    [SceneData]
    public sealed class TransformInfo
    {
        public Vector2 position;
        public Vector2 scale;

        /// <summary>In degrees.</summary>
        public float rotation;
        public Type type;

        public enum Type
        {
            Position,
            Scale,
            Rotation,
        }

        /// <summary>
        /// Reads just the field that type selects. A rotation of 180 is passed on as about 3.14
        /// radians.
        /// </summary>
        public Transform2D Create() =>
            type switch
            {
                Type.Position => Transform2D.CreateTranslation(position.Convert()),
                Type.Scale => Transform2D.TRS(DMShared.Vector2.Zero, 0, scale.Convert()),
                Type.Rotation => Transform2D.CreateRotation(float.DegreesToRadians(rotation)),
                _ => Transform2D.Identity,
            };
    }
}
