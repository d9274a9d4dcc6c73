namespace Parley;

public static class SceneObjectUtils
{
    public const string DefaultSceneObjectPathSeparator = "/";

    /// <summary>The names from the root down.</summary>
    public static string GetSceneObjectPath(SceneObject? obj, string separator = DefaultSceneObjectPathSeparator)
    {
        ArgumentNullException.ThrowIfNull(separator);
        var names = new Stack<string>();
        for (var at = obj?.Transform; at is not null; at = at.Parent)
            names.Push(at.SceneObject.Name);
        return string.Join(separator, names);
    }

    public static void SetSceneObjectsActive(IEnumerable<SceneObject?>? objects, bool active)
    {
        foreach (var obj in objects ?? [])
            EngineObject.Alive(obj)?.SetActive(active);
    }

    /// <summary>As if the player had pressed it.</summary>
    public static void SimulateButtonPress(SceneObject buttonObject)
    {
        ArgumentNullException.ThrowIfNull(buttonObject);
        EventSystem.Send<IPointerClick>(buttonObject, new(), static (handler, press) => handler.OnPointerClick(press));
    }

    public static T EnsureComponent<T>(SceneObject obj)
        where T : DioramaBehaviour, new() => obj.Get<T>() ?? obj.Add<T>();

    /// <summary>Looks only if <paramref name="store"/> doesn't hold a living one already, and keeps it there.</summary>
    public static T EnsureComponent<T>(SceneObject obj, ref T? store)
        where T : DioramaBehaviour, new()
    {
        ArgumentNullException.ThrowIfNull(obj);
        return store = EngineObject.Alive(store) ?? EnsureComponent<T>(obj);
    }
}
