/*
 * Places pooled objects for views that are driven by a flag, a path or a value. Such a view
 * implements ISpawningView to say where and for how long, and its Spawner requests the object,
 * retains the request and reports back through Spawned and Despawned. Only with DespawnOnFalse
 * does the spawner hold on to an object that has arrived; in the other modes it lets go on
 * arrival, so ReturnAll then reaches only what is still loading. The last two views just pass
 * their value on to a spawning view.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Decides which overload of the pool is asked. ZeroPosition leaves Target out, the next two read
/// its coordinates once at the request, and TransformChild passes the transform itself.
/// </summary>
public enum SpawnType
{
    ZeroPosition,
    TransformPosition,
    TransformPositionAndRotation,
    TransformChild,
}

public enum DespawnType
{
    /// <summary>
    /// The spawner lets go of the object on arrival and does not take it back.
    /// </summary>
    DontDespawn,
    DespawnOnFalse,
    /// <summary>
    /// The object gets a ReturnObjectToPoolAfterTime with its request, and the spawner lets go of
    /// it.
    /// </summary>
    DespawnAfterTime,
}

/// <summary>A view that places pooled objects.</summary>
interface ISpawningView
{
    SpawnType SpawnType { get; }
    DespawnType DespawnType { get; }

    /// <summary>For <see cref="DespawnType.DespawnAfterTime"/>, in seconds of the simulation.</summary>
    float Time { get; }

    /// <summary>Where they are placed.</summary>
    Transform Target { get; }

    void Spawned(SceneObject instance) { }

    /// <summary>
    /// Called from ReturnAll for an object that has arrived. One that somebody else gives back goes
    /// through Forget, without this call.
    /// </summary>
    void Despawned(SceneObject instance) { }
}

/// <summary>The objects that one view has asked for and still has to give back.</summary>
sealed class Spawner(ISpawningView view)
{
    // Those on their way, and the one that stays until it is taken back.
    readonly List<IProgressResult<SceneObject>> held = [];

    /// <summary>
    /// A request still loading counts too, so a repeated true does not ask for a second object. In
    /// the other modes this is false, and each Show with a true flag places one more.
    /// </summary>
    public bool IsShowing => view.DespawnType == DespawnType.DespawnOnFalse && held.Count > 0;

    public void Spawn(string path)
    {
        // Without a pool or a path nothing is requested and nothing is held, so IsShowing stays as
        // it was.
        if (Singletons.AsyncPool is not { } pool || path == "")
            return;

        var asset = AssetPath.FromPath(path);
        var request = view.SpawnType switch
        {
            SpawnType.TransformChild => pool.TryGetAsync(asset, view.Target),
            SpawnType.TransformPosition => pool.TryGetAsync(asset, view.Target.Position),
            SpawnType.TransformPositionAndRotation => pool.TryGetAsync(
                asset,
                view.Target.Position,
                view.Target.Rotation
            ),
            _ => pool.TryGetAsync(asset),
        };
        // Held before the callback is added: Arrive takes a request that is not in the list for
        // one already returned, and the callback might run at once.
        held.Add(request);
        request.Retain(this);
        request.AddCallback(() => Arrive(request, path));
    }

    /// <summary>What is still loading goes back when it arrives, unseen.</summary>
    public void ReturnAll()
    {
        // Works from the end until the list is empty. Each request leaves the list before the view
        // is told, and is returned to the pool before the hold from Spawn is released.
        while (held is [.., var request])
        {
            held.Remove(request);
            // A request still loading fails this test, so the view hears nothing of it, but it is
            // returned and released all the same.
            if (request is { IsDone: true, Result: { } instance })
            {
                // The pooled object may serve somebody else next, so the handler must not stay on
                // it.
                instance.Get<OnDespawnBehaviour>()?.OnDespawn -= Forget;
                view.Despawned(instance);
            }
            PoolRefactoringHelper.Return(request);
            request.Release(this);
        }
    }

    void Arrive(IProgressResult<SceneObject> request, string path)
    {
        // ReturnAll was faster than the loading. The object is switched off and the view is not
        // told.
        if (!held.Contains(request))
        {
            request.Result?.SetActive(false);
            return;
        }
        // A cancelled request ends quietly, a missing asset is logged. Both are let go, so
        // IsShowing turns false and a later Show can try again.
        if (request.Result is not { } instance)
        {
            if (!request.IsCancelled)
                Log.Once(LogLevel.Error, $"{view} has nothing to spawn: there is no asset '{path}'.");
            LetGo(request);
            return;
        }

        if (view.DespawnType == DespawnType.DespawnOnFalse)
        {
            instance.GetOrAdd<OnDespawnBehaviour>().OnDespawn += Forget;
        }
        else
        {
            if (view.DespawnType == DespawnType.DespawnAfterTime)
                instance.GetOrAdd<ReturnObjectToPoolAfterTime>().SetUp(request, view.Time);
            LetGo(request);
        }
        view.Spawned(instance);
    }

    // Somebody else has given it back.
    void Forget(OnDespawnBehaviour leaving)
    {
        // Once the request is out of the list, a later ReturnAll cannot take the object away from
        // its next user.
        leaving.OnDespawn -= Forget;
        if (held.Find(request => request.Result == leaving.SceneObject) is { } gone)
            LetGo(gone);
    }

    /// <summary>
    /// The release matches the Retain in Spawn, so it must happen once for each request.
    /// </summary>
    void LetGo(IProgressResult<SceneObject> request)
    {
        held.Remove(request);
        request.Release(this);
    }
}

/// <summary>Places a pooled object when its flag turns true.</summary>
public class BoolViewSpawnPoolableObject : BoolEventView, ISpawningView
{
    public bool setName;
    public string nameToSet = "";

    readonly Spawner spawner;

    [SceneField]
    string objectId = "";

    /// <summary>
    /// The object's own name while nameToSet is in its place, given back in Despawned because the
    /// object returns to the pool.
    /// </summary>
    string? nameBeforeSet;

    public BoolViewSpawnPoolableObject() => spawner = new(this);

    public SpawnType SpawnType { get; set; }
    public DespawnType DespawnType { get; set; }
    public float Time { get; set; }

    [SceneField("transform")]
    public Transform Target
    {
        get => field = Found(field);
        set;
    }

    public string ObjectId
    {
        get => objectId;
        set
        {
            // An object already held is not replaced: with a true flag Show leaves it alone, so
            // the new id counts from the next spawn.
            objectId = value;
            UpdateValue();
        }
    }

    public void ReturnAll() => spawner.ReturnAll();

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

    protected override void Show()
    {
        if (spawner.IsShowing && !Value)
            spawner.ReturnAll();
        else if (Value && !spawner.IsShowing)
            spawner.Spawn(objectId);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        spawner.ReturnAll();
    }
}

/// <summary>
/// What a new ViewObject does to the objects already listed in spawned.
/// </summary>
public enum ViewObjectChanged
{
    IgnoreChangeForSpawnedSceneObjects = 0,
    UpdateSpawnedSceneObjectViews = 1,
    DestroySpawnedSceneObjects = 3,
}

/// <summary>Also hands a value to the view for that type on each object. Without a value it places none.</summary>
public sealed class BoolViewSpawnPoolableObjectWithView : BoolViewSpawnPoolableObject
{
    public ViewObjectChanged OnViewValueChanged;

    /// <summary>
    /// Each placed object with the view that took the value. An object without a fitting view is
    /// placed but not listed here.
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
                // Null takes the objects back in the update mode too. The return skips
                // UpdateValue, so this change asks for no new object.
                if (value is null || OnViewValueChanged == ViewObjectChanged.DestroySpawnedSceneObjects)
                {
                    ReturnAll();
                    return;
                }
                foreach (var view in spawned.Values)
                    view.SetT(value);
            }
            UpdateValue();
        }
    }

    /// <summary>
    /// A true flag without a value waits, while a false one always passes, so that a held object
    /// can still be taken back.
    /// </summary>
    protected override void Show()
    {
        if (ViewObject is not null || !Value)
            base.Show();
    }

    protected override void OnSceneObjectSpawned(SceneObject instance)
    {
        // The first behaviour whose ValueType fits the value is chosen. If the value became null
        // during loading, nothing fits and the object stays without one.
        if (
            instance.Behaviours.OfType<IValueView>().FirstOrDefault(view => view.ValueType.IsInstanceOfType(ViewObject))
            is not { } taker
        )
            return;

        spawned[instance] = taker;
        instance.GetOrAdd<OnDespawnBehaviour>().OnDespawn += Forget;
        taker.SetT(ViewObject);
    }

    /// <summary>
    /// Both ReturnAll and Forget can lead here for the same object. Remove succeeds only the first
    /// time, so the view is cleared once.
    /// </summary>
    protected override void OnSceneObjectDespawned(SceneObject instance)
    {
        if (spawned.Remove(instance, out var view))
            view.Clear();
    }

    // Its next user must not get this view's values.
    void Forget(OnDespawnBehaviour leaving)
    {
        leaving.OnDespawn -= Forget;
        OnSceneObjectDespawned(leaving.SceneObject);
    }
}

/// <summary>Places the pooled object whose path is its text.</summary>
public sealed class StringViewSpawnPoolableObject : StringView, ISpawningView
{
    readonly Spawner spawner;

    public StringViewSpawnPoolableObject() => spawner = new(this);

    public SpawnType SpawnType { get; set; }
    public DespawnType DespawnType { get; set; }
    public float Time { get; set; }

    [SceneField("transform")]
    public Transform Target
    {
        get => field = Found(field);
        set;
    }

    protected override void Show()
    {
        // Comes before the test for an empty text, so an empty text takes the held object away and
        // a new path replaces it.
        if (spawner.IsShowing)
            spawner.ReturnAll();
        if (string.IsNullOrEmpty(RawValue))
            return;
        // Only reports the missing pool; Spawn below then returns without a request.
        if (Singletons.AsyncPool is null)
            Log.Exception(
                new InvalidOperationException(
                    $"Singletons.AsyncPool is still null for asset at path: {Value} on Behaviour {this}"
                )
            );
        spawner.Spawn(Value);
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

public sealed class ObjectViewSpawnPoolableObjectView : ObjectView
{
    public BoolViewSpawnPoolableObjectWithView SpawnView
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => SpawnView.ViewObject = Value;
}
