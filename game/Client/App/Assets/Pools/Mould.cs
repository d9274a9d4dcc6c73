namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Sits on the root of whatever was made from an asset path, and is there before anything wakes. One template serves
/// many paths; this is how its views learn which picture to show.
/// </summary>
public sealed class Mould : DioramaBehaviour
{
    readonly List<ISpawned> spawned = [];
    readonly List<IDespawned> despawned = [];
    Placement asWritten;

    [SceneIgnore]
    public string AssetPath { get; private init; } = "";

    /// <summary>Kind and picture, if the path is a <see cref="ViewPath"/>. They never change for one object.</summary>
    [SceneIgnore]
    public ViewPath? View { get; private init; }

    public string? Picture => View?.Picture;

    internal IRetainableSceneObjectPool? Pool { get; set; }

    /// <summary>Makes an instance that is still asleep.</summary>
    public static Mould Make(Template template, string assetPath, Transform? parent)
    {
        var root = template.Instantiate(parent, active: false);
        var mould = root.Add(
            new Mould { AssetPath = assetPath, View = ViewPath.TryParse(assetPath, out var view) ? view : null }
        );
        mould.asWritten = new(null, root.Transform.LocalPosition, root.Transform.LocalRotation);
        root.GetInChildren(mould.spawned, includeInactive: true);
        root.GetInChildren(mould.despawned, includeInactive: true);
        return mould;
    }

    /// <summary>
    /// Gives an object back to its pool. False if it came from none, or if the pool is gone; then the object is
    /// destroyed.
    /// </summary>
    internal static bool TryReturn(SceneObject instance)
    {
        // The object has gone with its parent. The pool forgets it at the next clean-up.
        if (instance.IsDestroyed)
            return true;
        if (instance.Get<Mould>()?.Pool is not { IsDisposed: false } pool)
        {
            Destroy(instance);
            return false;
        }

        pool.Return(instance);
        return true;
    }

    internal SceneObject Spawn(Placement placement)
    {
        Transform.SetParent(placement.Parent, keepWorldPose: false);
        // A rectangle's place follows from its anchors and its new parent's layout.
        if (Transform is not RectTransform || placement.Position is not null)
        {
            Transform.LocalPosition = placement.Position ?? asWritten.Position!.Value;
            Transform.LocalRotation = placement.Rotation ?? asWritten.Rotation!.Value;
        }
        SceneObject.SetActive(true);
        foreach (var behaviour in spawned)
            behaviour.OnSpawned();
        return SceneObject;
    }

    internal void Despawn(Transform? poolParent)
    {
        SceneObject.SetActive(false);
        Transform.SetParent(poolParent, keepWorldPose: false);
        foreach (var behaviour in despawned)
            behaviour.OnDespawned();
    }
}
