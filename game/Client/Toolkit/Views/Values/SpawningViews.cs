/*
 * Places pooled objects for views and gives them back. A Spawner keeps the books for one view:
 * Spawn files a request as pending, the view's OnReady passes it to Arrive, and the view's despawn
 * rule decides whether the object is then held, timed or let go. One view drives this by a flag, a
 * subclass of it also hands a value to each object, and another takes the path from its text. The
 * last two views only feed a path or a value to the flag-driven ones.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public enum SpawnType
{
    ZeroPosition,
    TransformPosition,
    TransformPositionAndRotation,
    TransformChild,
}

/// <summary>
/// Only DespawnOnFalse makes the spawner hold an object after its arrival. Under the other rules it
/// lets go at once, and DespawnAfterTime leaves the return to a timer on the object.
/// </summary>
public enum DespawnType
{
    DontDespawn,
    DespawnOnFalse,
    DespawnAfterTime,
}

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

    /// <summary>
    /// Called while the object is still out of the pool, so that the view can undo what it changed.
    /// </summary>
    void Despawned(SceneObject instance) { }
}

/// <summary>The objects that one view has asked for and still has to give back.</summary>
sealed class Spawner(ISpawningView view)
{
    // The requests that are still on their way, with the paths of their objects.
    readonly Dictionary<IAsyncResult<SceneObject>, string> pending = [];

    // The request for the object that stays until it is taken back.
    IAsyncResult<SceneObject>? held;

    /// <summary>
    /// A pending request counts as showing, so a repeated true does not ask twice. Under the other
    /// rules this is false even with objects in place.
    /// </summary>
    public bool IsShowing => view.Rule.Despawn == DespawnType.DespawnOnFalse && (held is not null || pending.Count > 0);

    /// <summary>Asks for an object. Returns the request for as long as the object is on its way.</summary>
    public IProgressResult? Spawn(string path)
    {
        if (Singletons.AsyncPool is not { } pool || path == "")
            return null;

        var asset = AssetPath.FromPath(path);
        var request = view.Rule.Spawn switch
        {
            SpawnType.TransformChild => pool.TryGetAsync(asset, view.Transform),
            SpawnType.TransformPosition => pool.TryGetAsync(asset, view.Transform.Position),
            SpawnType.TransformPositionAndRotation => pool.TryGetAsync(
                asset,
                view.Transform.Position,
                view.Transform.Rotation
            ),
            _ => pool.TryGetAsync(asset),
        };
        // Filed before the listener is added, because a finished request may call back at once.
        // Arrive has then already removed the entry, and the check at the end returns null.
        pending[request] = path;
        // Each way out pairs this with one Release: Arrive for objects it does not hold, otherwise
        // Return or Forget.
        request.Retain(this);
        request.AddListener(view);
        return pending.ContainsKey(request) ? request : null;
    }

    /// <summary>Gives back the objects that are still on their way. They are never seen.</summary>
    public void ReturnPending()
    {
        foreach (var request in pending.Keys)
            Return(request);
        // If one of these still arrives later, Arrive finds no entry and hides its object.
        pending.Clear();
    }

    public void ReturnAll()
    {
        ReturnPending();
        if (held is not { Result: { } instance } request)
            return;

        // The field and the handler are cleared before the object goes back, so a despawn raised
        // by the return does not reach Forget and release the request a second time.
        held = null;
        instance.Get<OnDespawnBehaviour>()?.OnDespawn -= view.OnDespawnBehaviourDespawn;
        view.Despawned(instance);
        Return(request);
    }

    public void Arrive(IAsyncResult<SceneObject> request)
    {
        // A request without an entry has been given back already, so its object must not be seen.
        if (!pending.Remove(request, out var path))
        {
            request.Result?.SetActive(false);
            return;
        }
        if (request.Result is not { } instance)
        {
            // A cancelled request has no object for a good reason and is not logged. Either way
            // the hold on it ends.
            if (!request.IsCancelled)
                Log.Once(LogLevel.Error, $"{view} has nothing to spawn: there is no asset '{path}'.");
            request.Release(this);
            return;
        }

        if (view.Rule.Despawn == DespawnType.DespawnOnFalse)
        {
            held = request;
            // Somebody else may give the object back first; Forget then drops the request.
            instance.GetOrAdd<OnDespawnBehaviour>().OnDespawn += view.OnDespawnBehaviourDespawn;
        }
        else
        {
            // The timer gets the request before the spawner releases its own hold.
            if (view.Rule.Despawn == DespawnType.DespawnAfterTime)
                instance.GetOrAdd<ReturnObjectToPoolAfterTime>().SetUp(request, view.Rule.Time);
            request.Release(this);
        }
        view.Spawned(instance);
    }

    /// <summary>Notes that somebody else has given the object back.</summary>
    public void Forget(OnDespawnBehaviour leaving)
    {
        leaving.OnDespawn -= view.OnDespawnBehaviourDespawn;
        // Only the held object ends the hold. With nothing held the left side is null and differs
        // from the leaving object, so the lines below have a request to work on.
        if (held?.Result != leaving.SceneObject)
            return;
        held.Release(this);
        held = null;
    }

    void Return(IAsyncResult<SceneObject> request)
    {
        PoolRefactoringHelper.Return(request);
        request.Release(this);
    }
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

    /// <summary>
    /// A field initializer cannot refer to this, so the spawner is made here.
    /// </summary>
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
        // The right side is read first, so the old name is saved before the new one replaces it.
        if (setName)
            (nameBeforeSet, instance.Name) = (instance.Name, nameToSet);
        OnSceneObjectSpawned(instance);
    }

    /// <summary>
    /// A null nameBeforeSet means that the object was not renamed, and it keeps its name.
    /// </summary>
    void ISpawningView.Despawned(SceneObject instance)
    {
        (instance.Name, nameBeforeSet) = (nameBeforeSet ?? instance.Name, null);
        OnSceneObjectDespawned(instance);
    }

    protected virtual void OnSceneObjectSpawned(SceneObject instance) { }

    protected virtual void OnSceneObjectDespawned(SceneObject instance) { }

    /// <summary>
    /// Under DespawnOnFalse, true followed by true places one object, and false takes it back.
    /// Under the other rules IsShowing is false, so each call with true asks for one more.
    /// </summary>
    protected override IProgressResult? OnValueChanged()
    {
        if (spawner.IsShowing && !Value)
            spawner.ReturnAll();
        return Value && !spawner.IsShowing ? spawner.Spawn(objectId) : null;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // Takes back held and pending objects. Those placed under the other rules were let go on
        // arrival and stay.
        spawner.ReturnAll();
    }
}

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

    /// <summary>
    /// The objects that took a value, each with the view that took it.
    /// </summary>
    readonly Dictionary<SceneObject, IValueView> spawned = [];

    [SceneIgnore]
    public object? ViewObject
    {
        get;
        set
        {
            field = value;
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
            // Runs the flag's logic again: if the flag turned true before there was a value,
            // nothing was placed then, and it can be now.
            UpdateValue();
        }
    }

    public void SetRawValue(KeyValuePair<SceneObject, IValueView> entry) => entry.Value.SetT(ViewObject);

    /// <summary>
    /// Only placing waits for a value. A false flag still reaches the base, so objects are taken
    /// back without one.
    /// </summary>
    protected override IProgressResult? OnValueChanged() => ViewObject is null && Value ? null : base.OnValueChanged();

    protected override void OnSceneObjectSpawned(SceneObject instance)
    {
        // The first view whose type fits the value takes it. If none fits, the object stays in
        // place but is not tracked.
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
        // Removing the entry makes this work once, whether the spawner or the despawn event comes
        // first.
        if (spawned.Remove(instance, out var view))
            view.Clear();
    }

    // The object's next user must not get this view's values.
    void Forget(OnDespawnBehaviour leaving)
    {
        // The behaviour can stay on a pooled object, and without this a reused object would carry
        // the handler twice.
        leaving.OnDespawn -= Forget;
        OnSceneObjectDespawned(leaving.SceneObject);
    }
}

/// <summary>Places the pooled object whose path is its text.</summary>
public sealed class StringViewSpawnPoolableObject : StringView, ISpawningView
{
    public SpawnType spawnType;
    public DespawnType despawnType;
    public float time;

    readonly Spawner spawner;

    public StringViewSpawnPoolableObject() => spawner = new(this);

    // Both enumerations have the numbers of their namesakes for flags.
    public enum SpawnType
    {
        ZeroPosition,
        TransformPosition,
        TransformPositionAndRotation,
        TransformChild,
    }

    /// <summary>
    /// Rule casts both enumerations by number, so a member added or moved here needs the same
    /// change in the outer one.
    /// </summary>
    public enum DespawnType
    {
        DontDespawn,
        DespawnOnFalse,
        DespawnAfterTime,
    }

    [SceneField("transform")]
    public new Transform Transform
    {
        get => field = Found(field);
        set;
    }

    (Diorama.SpawnType Spawn, Diorama.DespawnType Despawn, float Time) ISpawningView.Rule =>
        ((Diorama.SpawnType)spawnType, (Diorama.DespawnType)despawnType, time);

    public void OnReady(IAsyncResult<SceneObject> result) => spawner.Arrive(result);

    public void OnDespawnBehaviourDespawn(OnDespawnBehaviour behaviour) => spawner.Forget(behaviour);

    protected override IProgressResult? OnValueChanged()
    {
        // Comes before the test for empty text, so clearing the text also takes back the held
        // object.
        if (spawner.IsShowing)
            spawner.ReturnAll();
        if (string.IsNullOrEmpty(RawValue))
            return null;
        // This logs and does not throw; Spawn then finds no pool and returns null.
        if (Singletons.AsyncPool is null)
            Log.Exception(
                new InvalidOperationException(
                    $"Singletons.AsyncPool is still null for asset at path: {Value} on Behaviour {this}"
                )
            );
        return spawner.Spawn(Value);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        spawner.ReturnAll();
    }
}

/// <summary>
/// Lets a text choose the path. The ObjectId setter also has the target update itself, so the text
/// can arrive after the flag.
/// </summary>
public sealed class StringViewSetSpawnPoolableObjectId : StringView
{
    public BoolViewSpawnPoolableObject BoolViewSpawnPoolableObject
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => BoolViewSpawnPoolableObject.ObjectId = Value;
}

/// <summary>
/// Passes null on as well, and without a value the target places nothing new.
/// </summary>
public sealed class ObjectViewSpawnPoolableObjectView : ObjectView
{
    public BoolViewSpawnPoolableObjectWithView SpawnView
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => SpawnView.ViewObject = Value;
}
