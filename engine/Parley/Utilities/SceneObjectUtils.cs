namespace Parley;

public static class SceneObjectUtils
{
    public const string DefaultSceneObjectPathSeparator = "/";

    /// <summary>Returns the names of the object and of those above it, from the root down.</summary>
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

    /// <summary>Presses the button as the player would.</summary>
    public static void SimulateButtonPress(SceneObject buttonObject)
    {
        ArgumentNullException.ThrowIfNull(buttonObject);
        EventSystem.Send<IPointerClick>(buttonObject, new(), static (handler, press) => handler.OnPointerClick(press));
    }

    public static T EnsureComponent<T>(SceneObject obj)
        where T : DioramaBehaviour, new() => obj.Get<T>() ?? obj.Add<T>();

    /// <summary>
    /// Returns the behaviour that <paramref name="store"/> holds, if it is alive, or else looks for it and keeps it
    /// there.
    /// </summary>
    public static T EnsureComponent<T>(SceneObject obj, ref T? store)
        where T : DioramaBehaviour, new()
    {
        ArgumentNullException.ThrowIfNull(obj);
        return store = EngineObject.Alive(store) ?? EnsureComponent<T>(obj);
    }
}
