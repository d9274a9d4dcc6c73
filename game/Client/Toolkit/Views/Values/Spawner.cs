namespace Wrenfield.Dunmarrow.Diorama;

public enum SpawnType
{
    ZeroPosition,
    TransformPosition,
    TransformPositionAndRotation,
    TransformChild,
}

public enum DespawnType
{
    DontDespawn,
    DespawnOnFalse,
    DespawnAfterTime,
}

/// <summary>The objects that one view has asked for and still has to give back.</summary>
sealed class Spawner(ISpawningView view)
{
    // The requests that are still on their way, with the paths of their objects.
    readonly Dictionary<IAsyncResult<SceneObject>, string> pending = [];

    // The request for the object that stays until it is taken back.
    IAsyncResult<SceneObject>? held;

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
        pending[request] = path;
        request.Retain(this);
        request.AddListener(view);
        return pending.ContainsKey(request) ? request : null;
    }

    /// <summary>Gives back the objects that are still on their way. They are never seen.</summary>
    public void ReturnPending()
    {
        foreach (var request in pending.Keys)
            Return(request);
        pending.Clear();
    }

    public void ReturnAll()
    {
        ReturnPending();
        if (held is not { Result: { } instance } request)
            return;

        held = null;
        instance.Get<OnDespawnBehaviour>()?.OnDespawn -= view.OnDespawnBehaviourDespawn;
        view.Despawned(instance);
        Return(request);
    }

    public void Arrive(IAsyncResult<SceneObject> request)
    {
        if (!pending.Remove(request, out var path))
        {
            request.Result?.SetActive(false);
            return;
        }
        if (request.Result is not { } instance)
        {
            if (!request.IsCancelled)
                Log.Once(LogLevel.Error, $"{view} has nothing to spawn: there is no asset '{path}'.");
            request.Release(this);
            return;
        }

        if (view.Rule.Despawn == DespawnType.DespawnOnFalse)
        {
            held = request;
            instance.GetOrAdd<OnDespawnBehaviour>().OnDespawn += view.OnDespawnBehaviourDespawn;
        }
        else
        {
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
