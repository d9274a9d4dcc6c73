/*
 * Offers stateless helpers for scene objects, rectangles and vectors. The component helpers fetch
 * or add a behaviour, or test for one by type or by name. The rectangle helpers cut strips off a
 * side and return the rest, so that calls can be chained to lay out an area piece by piece. The
 * vector helpers turn by degrees through a quaternion.
 */
using NumericVector2 = System.Numerics.Vector2;
using NumericVector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

public static class GetOrCreateComponentExtensions
{
    public static T GetOrCreateComponent<T>(this SceneObject sceneObject)
        where T : DioramaBehaviour, new() => sceneObject.GetOrAdd<T>();

    public static T GetOrCreateComponent<T>(this SceneElement component)
        where T : DioramaBehaviour, new() => component.SceneObject.GetOrAdd<T>();

    public static void Destroy(this SceneObject sceneObject) => EngineObject.Destroy(sceneObject);
}

public static class HasComponentExtensions
{
    /// <summary>
    /// IsSubclassOf is false for the type itself, hence the comparison. It is also false for
    /// interfaces, so HasComponent does not find a behaviour by an interface it implements.
    /// </summary>
    public static bool IsSameOrSubclass(this Type type, Type otherType) =>
        type == otherType || type.IsSubclassOf(otherType);

    public static bool HasComponent(this SceneObject sceneObject, Type? type) =>
        type is not null && TypesOn(sceneObject).Any(own => own.IsSameOrSubclass(type));

    public static bool HasComponent(this Transform transform, Type? type) => transform.SceneObject.HasComponent(type);

    /// <summary>
    /// Type.GetType needs an assembly-qualified name unless the type is in this assembly or the
    /// core library. An unknown name gives null and therefore false. Derived classes count here.
    /// </summary>
    public static bool HasComponent(this Transform transform, string typeName) =>
        transform.HasComponent(Type.GetType(typeName));

    /// <summary>
    /// Whether the object has a behaviour with exactly this full name. Derived classes don't count.
    /// </summary>
    public static bool HasComponent(this SceneObject sceneObject, string type) =>
        TypesOn(sceneObject).Any(own => own.FullName == type);

    /// <summary>
    /// The transform's type is added to those of the behaviours, so a search for a kind of
    /// transform can succeed too.
    /// </summary>
    static IEnumerable<Type> TypesOn(SceneObject sceneObject) =>
        sceneObject.Behaviours.Select(behaviour => behaviour.GetType()).Append(sceneObject.Transform.GetType());
}

public static class RectExtensions
{
    public enum CutPosition
    {
        Left,
        Right,
        Bottom,
        Top,
    }

    /// <summary>Cuts a strip off one side of a rectangle, and returns what remains.</summary>
    public static Rect CutOut(
        this Rect source,
        CutPosition position,
        float size,
        out Rect cut,
        float spacingBefore = 0,
        float spacingAfter = 0
    )
    {
        var (x, y, w, h) = source;
        size = Math.Min(size, source.Across(position));
        // Before and after follow the rising coordinate, not the distance from the edge. With x 0,
        // width 100, size 30, before 5 and after 10, taken is 45. Left cuts from 5 to 35 and
        // leaves 45 to 100; Right cuts from 60 to 90 and leaves 0 to 55.
        var taken = size + spacingBefore + spacingAfter;
        (cut, var rest) = position switch
        {
            CutPosition.Left => (new Rect(x + spacingBefore, y, size, h), new Rect(x + taken, y, w - taken, h)),
            CutPosition.Right => (new(x + w - size - spacingAfter, y, size, h), new(x, y, w - taken, h)),
            CutPosition.Bottom => (new(x, y + spacingBefore, w, size), new(x, y + taken, w, h - taken)),
            CutPosition.Top => (new(x, y + h - size - spacingAfter, w, size), new(x, y, w, h - taken)),
            _ => (default, source),
        };
        // For a position outside the enumeration, the cut is empty and the source comes back
        // whole.
        return rest;
    }

    /// <summary>
    /// The ratio refers to the whole side, without regard to spacing: 0.25 of a width of 200 cuts
    /// 50. CutOut limits a ratio above 1 to the full side.
    /// </summary>
    public static Rect CutOutRatio(
        this Rect source,
        CutPosition position,
        float ratio,
        out Rect cut,
        float spacingBefore = 0,
        float spacingAfter = 0
    ) => source.CutOut(position, ratio * source.Across(position), out cut, spacingBefore, spacingAfter);

    static float Across(this Rect rect, CutPosition position) =>
        position is CutPosition.Left or CutPosition.Right ? rect.Width : rect.Height;
}

public static class Vector2Extension
{
    public static NumericVector2 Rotate(this NumericVector2 v, float degrees) =>
        v.Rotate(new NumericVector3(0, 0, degrees));

    /// <summary>
    /// The vector is turned in space with z as 0, and the new z is dropped. A turn out of the plane
    /// therefore shortens it.
    /// </summary>
    public static NumericVector2 Rotate(this NumericVector2 v, NumericVector3 rotationDegree) =>
        NumericVector2.Transform(v, Rotations.FromEuler(rotationDegree));
}

public static class Vector3Extension
{
    public static NumericVector3 Rotate(this NumericVector3 v, float degrees) =>
        v.Rotate(new NumericVector3(0, 0, degrees));

    public static NumericVector3 Rotate(this NumericVector3 v, NumericVector3 rotationDegree) =>
        NumericVector3.Transform(v, Rotations.FromEuler(rotationDegree));
}

/// <summary>Marks a field whose enumeration is chosen as a set of flags.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class EnumFlagAttribute(string enumName = "") : Attribute
{
    /// <summary>What to call the field, if not by its own name.</summary>
    public string enumName { get; } = enumName;
}
