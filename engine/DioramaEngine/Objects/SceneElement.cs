using System.Diagnostics.CodeAnalysis;

namespace DioramaEngine;

/// <summary>What sits on a scene object: its transform or one of its behaviours.</summary>
[SceneData]
public abstract class SceneElement : EngineObject
{
    private protected SceneElement() { }

    /// <summary>The object that it sits on. It isn't set yet while the constructor runs.</summary>
    public SceneObject SceneObject { get; internal set; } = null!;
    public Transform Transform => SceneObject.Transform;
    public EngineHost Host => SceneObject.Host;

    public override string Name
    {
        get => SceneObject?.Name ?? "";
        set => SceneObject.Name = value;
    }

    public T? Get<T>()
        where T : class => SceneObject.Get<T>();

    public T? GetInParents<T>(bool includeInactive = true)
        where T : class => SceneObject.GetInParents<T>(includeInactive);

    public T? GetInChildren<T>(bool includeInactive = false)
        where T : class => SceneObject.GetInChildren<T>(includeInactive);

    public List<T> GetInChildren<T>(List<T> results, bool includeInactive = false)
        where T : class => SceneObject.GetInChildren(results, includeInactive);

    public override string ToString() => $"{GetType().Name} on '{SceneObject?.Path}'";
}
