/*
 * Adds lookups to scene objects: their path, their components and whether they have one of a given
 * type. The HasComponent overloads that take a Type, or a Transform, end in one check that also
 * accepts derived classes; the one that takes a SceneObject and a name compares full names only.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public static class SceneObjectExtensions
{
    /// <summary>Returns the names of the objects from the root down to this one, joined by dots.</summary>
    public static string GetSceneObjectPathInHierarchy(this SceneObject sceneObject) =>
        sceneObject.Transform.Parent is { } parent
            ? $"{parent.SceneObject.GetSceneObjectPathInHierarchy()}.{sceneObject.Name}"
            : sceneObject.Name;
}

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
    public static bool IsSameOrSubclass(this Type type, Type otherType) =>
        type == otherType || type.IsSubclassOf(otherType);

    /// <summary>
    /// A null type gives false, so a name that could not be resolved simply isn't found.
    /// </summary>
    public static bool HasComponent(this SceneObject sceneObject, Type? type) =>
        type is not null && TypesOn(sceneObject).Any(own => own.IsSameOrSubclass(type));

    public static bool HasComponent(this Transform transform, Type? type) => transform.SceneObject.HasComponent(type);

    /// <summary>
    /// Type.GetType needs the assembly in the name, unless the type is in the calling assembly or
    /// the core library. Otherwise it returns null, and the answer is false.
    /// </summary>
    public static bool HasComponent(this Transform transform, string typeName) =>
        transform.HasComponent(Type.GetType(typeName));

    /// <summary>
    /// Whether the object has a behaviour with exactly this full name. Derived classes don't count.
    /// </summary>
    public static bool HasComponent(this SceneObject sceneObject, string type) =>
        TypesOn(sceneObject).Any(own => own.FullName == type);

    /// <summary>
    /// The transform's type is appended so that a search for it succeeds as well.
    /// </summary>
    static IEnumerable<Type> TypesOn(SceneObject sceneObject) =>
        sceneObject.Behaviours.Select(behaviour => behaviour.GetType()).Append(sceneObject.Transform.GetType());
}
