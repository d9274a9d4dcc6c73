namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A view that places pooled objects. It hears of their coming and going, and tells its <see cref="Spawner"/>.</summary>
interface ISpawningView : IAsyncResultListener<SceneObject>
{
    /// <summary>
    /// How objects are placed and taken back. The time is for <see cref="DespawnType.DespawnAfterTime"/>, in seconds of
    /// the simulation.
    /// </summary>
    (SpawnType Spawn, DespawnType Despawn, float Time) Rule { get; }

    /// <summary>The place for the objects.</summary>
    Transform Transform { get; }

    void OnDespawnBehaviourDespawn(OnDespawnBehaviour behaviour);

    void Spawned(SceneObject instance) { }

    void Despawned(SceneObject instance) { }
}

/// <summary>Places a pooled object when its flag turns true.</summary>
public class BoolViewSpawnPoolableObject : BoolEventView, ISpawningView
{
    public SpawnType spawnType;
    public DespawnType despawnType;
    public float time;
    public bool setName;
    public string nameToSet = "";

    readonly Spawner spawner;

    [SceneField]
    string objectId = "";

    string? nameBeforeSet;

    public BoolViewSpawnPoolableObject() => spawner = new(this);

    [SceneField("transform")]
    public new Transform Transform
    {
        get => field = Found(field);
        set;
    }

    public string ObjectId
    {
        get => objectId;
        set
        {
            objectId = value;
            UpdateValue();
        }
    }

    (SpawnType Spawn, DespawnType Despawn, float Time) ISpawningView.Rule => (spawnType, despawnType, time);

    public virtual void OnReady(IAsyncResult<SceneObject> result) => spawner.Arrive(result);

    public void OnDespawnBehaviourDespawn(OnDespawnBehaviour behaviour) => spawner.Forget(behaviour);

    /// <summary>Gives back only what is still on its way.</summary>
    public void ReturnAll() => spawner.ReturnPending();

    void ISpawningView.Spawned(SceneObject instance)
    {
        if (setName)
            (nameBeforeSet, instance.Name) = (instance.Name, nameToSet);
        OnSceneObjectSpawned(instance);
    }

    void ISpawningView.Despawned(SceneObject instance)
    {
        (instance.Name, nameBeforeSet) = (nameBeforeSet ?? instance.Name, null);
        OnSceneObjectDespawned(instance);
    }

    protected virtual void OnSceneObjectSpawned(SceneObject instance) { }

    protected virtual void OnSceneObjectDespawned(SceneObject instance) { }

    protected override IProgressResult? OnValueChanged()
    {
        if (spawner.IsShowing && !Value)
            spawner.ReturnAll();
        return Value && !spawner.IsShowing ? spawner.Spawn(objectId) : null;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        spawner.ReturnAll();
    }
}

public sealed class StringViewSetSpawnPoolableObjectId : StringView
{
    public BoolViewSpawnPoolableObject BoolViewSpawnPoolableObject
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => BoolViewSpawnPoolableObject.ObjectId = Value;
}
