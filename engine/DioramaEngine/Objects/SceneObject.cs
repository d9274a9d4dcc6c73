using System.Runtime.InteropServices;

namespace DioramaEngine;

/// <summary>A named place in the scene's tree that carries behaviours.</summary>
public sealed partial class SceneObject : EngineObject
{
    readonly List<DioramaBehaviour> behaviours = [];
    bool isDying;
    bool toldActive;

    /// <param name="name">Its step in a path.</param>
    /// <param name="parent">Null for a root of the active scene.</param>
    /// <param name="active">An object made inactive can be given behaviours and fields before any of them wakes.</param>
    /// <param name="transform">A new transform of a derived kind, if a plain one won't do.</param>
    public SceneObject(string name = "", Transform? parent = null, bool active = true, Transform? transform = null)
    {
        Host = parent?.Host ?? EngineHost.Current;
        Name = name;
        ActiveSelf = active;
        toldActive = ActiveInHierarchy = active && (parent?.SceneObject.ActiveInHierarchy ?? true);
        Transform = transform ?? new Transform();
        Transform.SceneObject = this;
        Transform.Enter(parent);
    }

    public EngineHost Host { get; }
    public Transform Transform { get; private set; }
    public string Tag { get; set; } = "";

    /// <summary>The object's layer, from 0 to 31. Cameras and rays choose objects by a mask of layers.</summary>
    public int Layer { get; set; }
    public bool ActiveSelf { get; private set; }
    public bool ActiveInHierarchy { get; private set; }
    public IReadOnlyList<DioramaBehaviour> Behaviours => behaviours;
    internal ReadOnlySpan<DioramaBehaviour> BehaviourSpan => CollectionsMarshal.AsSpan(behaviours);

    /// <summary>The scene of its root. Setting it moves that root to another scene.</summary>
    [SceneIgnore]
    public Scene Scene
    {
        get => Transform.Root.RootScene!;
        set => Transform.Root.MoveToScene(value);
    }

    /// <summary>The names from the root down, with slashes between them.</summary>
    public string Path => Transform.Parent is { } parent ? $"{parent.SceneObject.Path}/{Name}" : Name;

    public void SetActive(bool active)
    {
        if (ActiveSelf == active || isDying)
            return;

        ActiveSelf = active;
        RefreshActive();
    }

    public T Add<T>()
        where T : DioramaBehaviour, new() => Add(new T());

    /// <summary>Takes a new behaviour. On an active object it wakes at once.</summary>
    public T Add<T>(T behaviour)
        where T : DioramaBehaviour
    {
        if (behaviour.SceneObject is not null)
            throw new InvalidOperationException($"{behaviour} can't be added to '{Path}' as well.");
        if (IsDestroyed)
            throw new InvalidOperationException($"'{Name}' is destroyed and can't take a {behaviour.GetType().Name}.");

        behaviour.SceneObject = this;
        behaviours.Add(behaviour);
        behaviour.RefreshState();
        return behaviour;
    }

    /// <summary>Its transform as a <typeparamref name="T"/>; one of another kind hands over its pose and its children.</summary>
    public T UseTransform<T>()
        where T : Transform, new()
    {
        if (Transform is T fitting)
            return fitting;

        var (old, replacement) = (Transform, new T { SceneObject = this });
        Transform = replacement;
        replacement.TakeOver(old);
        return replacement;
    }

    /// <summary>Makes the object a root that stays when scenes are unloaded.</summary>
    public void KeepAcrossScenes()
    {
        Transform.SetParent(null);
        Scene = Host.Objects.LastingScene;
    }

    public override string ToString() => $"'{Path}'";

    internal void Remove(DioramaBehaviour behaviour) => behaviours.Remove(behaviour);

    // The whole subtree knows its new state before the first callback can ask for it.
    internal void RefreshActive()
    {
        if (MarkActive(Transform.Parent?.SceneObject.ActiveInHierarchy ?? true))
            TellActive();
    }

    private protected override void TearDown()
    {
        if (isDying)
            return;

        SetActive(false);
        if (toldActive)
            TellActive();
        isDying = true;
        while (behaviours.Count > 0)
        {
            var behaviour = behaviours[0];
            DestroyNow(behaviour);
            behaviours.Remove(behaviour);
        }
        while (Transform.ChildCount > 0)
        {
            var child = Transform.Children[0];
            DestroyNow(child.SceneObject);
            child.Leave();
        }
        Transform.Leave();
        IsDestroyed = true;
    }

    bool MarkActive(bool parentIsActive)
    {
        var active = parentIsActive && ActiveSelf;
        if (active == ActiveInHierarchy)
            return false;

        ActiveInHierarchy = active;
        for (var i = 0; i < Transform.ChildCount; i++)
            Transform.Children[i].SceneObject.MarkActive(active);
        return true;
    }

    // Callbacks may add, move, switch and destroy objects that haven't been told yet. So each remembers what it was
    // told, and both walks go over copies.
    void TellActive()
    {
        toldActive = ActiveInHierarchy;
        Transform.OnActiveChanged();
        using (var own = new Snapshot<DioramaBehaviour>(behaviours))
        {
            foreach (var behaviour in own.Items)
                behaviour.RefreshState();
        }

        using var children = new Snapshot<Transform>(Transform.ChildList);
        foreach (var child in children.Items)
        {
            if (child.SceneObject.ActiveSelf || child.SceneObject.toldActive)
                child.SceneObject.TellActive();
        }
    }
}
