/*
 * Adds a value to the spawning of pooled objects: each placed object gets ViewObject through one
 * of its own views. The base class places objects when the flag is true, but here only once
 * ViewObject is set as well, so flag and value may come in either order. The dictionary remembers
 * which view took the value on each object, so that it can be updated later and cleared when the
 * object leaves.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public enum ViewObjectChanged
{
    IgnoreChangeForSpawnedSceneObjects = 0,
    UpdateSpawnedSceneObjectViews = 1,
    DestroySpawnedSceneObjects = 3,
}

/// <summary>
/// Places objects, and hands a value to the view for its type on each of them. Without a value it places none.
/// </summary>
public sealed class BoolViewSpawnPoolableObjectWithView : BoolViewSpawnPoolableObject
{
    public ViewObjectChanged OnViewValueChanged;

    readonly Dictionary<SceneObject, IValueView> spawned = [];

    [SceneIgnore]
    public object? ViewObject
    {
        get;
        set
        {
            field = value;
            // With nothing placed, or with changes ignored, the new value is only stored, and
            // UpdateValue below may then place an object with it.
            if (spawned.Count > 0 && OnViewValueChanged != ViewObjectChanged.IgnoreChangeForSpawnedSceneObjects)
            {
                if (value is null || OnViewValueChanged == ViewObjectChanged.DestroySpawnedSceneObjects)
                {
                    ReturnAll();
                    return;
                }
                foreach (var entry in spawned)
                    SetRawValue(entry);
            }
            UpdateValue();
        }
    }

    public void SetRawValue(KeyValuePair<SceneObject, IValueView> entry) => entry.Value.SetT(ViewObject);

    /// <summary>
    /// Only a true flag is held back for want of a value. A false one still reaches the base, which
    /// takes objects back.
    /// </summary>
    protected override IProgressResult? OnValueChanged() => ViewObject is null && Value ? null : base.OnValueChanged();

    protected override void OnSceneObjectSpawned(SceneObject instance)
    {
        // Takes the first view whose type fits the value. The choice is made once, so later values
        // go to that same view. An object with no fitting view is not tracked and gets no updates.
        if (
            instance.Behaviours.OfType<IValueView>().FirstOrDefault(view => view.ValueType.IsInstanceOfType(ViewObject))
            is not { } taker
        )
            return;

        spawned[instance] = taker;
        instance.GetOrAdd<OnDespawnBehaviour>().OnDespawn += Forget;
        SetRawValue(new(instance, taker));
    }

    protected override void OnSceneObjectDespawned(SceneObject instance)
    {
        // Runs both from the spawner and from Forget. Remove succeeds only the first time, so the
        // view is cleared once.
        if (spawned.Remove(instance, out var view))
            view.Clear();
    }

    // The object's next user must not get this view's values.
    void Forget(OnDespawnBehaviour leaving)
    {
        // The behaviour stays on the pooled object, so without this the handler would pile up with
        // each reuse.
        leaving.OnDespawn -= Forget;
        OnSceneObjectDespawned(leaving.SceneObject);
    }
}

public sealed class ObjectViewSpawnPoolableObjectView : ObjectView
{
    public BoolViewSpawnPoolableObjectWithView SpawnView
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => SpawnView.ViewObject = Value;
}
