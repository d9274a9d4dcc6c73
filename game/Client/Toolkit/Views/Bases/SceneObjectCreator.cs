namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Owns one object from the pools, from the request until it is given back.</summary>
public sealed class SceneObjectCreator : IDisposable
{
    public IAsyncResult<SceneObject>? sceneObjectJob;

    public string? UIAssetPath { get; set; }
    public Transform? UseAsParent { get; set; }

    /// <summary>Reports a load that has failed, for an owner that has its own words for it.</summary>
    public Action<Exception?>? ReportMissing { get; init; }
    public bool IsResultDone => Instance is not null;

    /// <summary>The object; null until it is there.</summary>
    public SceneObject? Instance =>
        sceneObjectJob is { IsDone: true, IsCancelled: false } job ? EngineObject.Alive(job.Result) : null;

    public IAsyncResult<SceneObject> Setup(string? customAssetPath = null, Transform? customUseAsParent = null) =>
        Request(customAssetPath, customUseAsParent, null);

    /// <summary>
    /// Asks for an object. If the pool has one ready, <paramref name="setup"/> runs inside this call; after a clear, it
    /// never runs.
    /// </summary>
    public IAsyncResult<SceneObject> Setup<T>(
        Action<T>? setup,
        string? customAssetPath = null,
        Transform? customUseAsParent = null
    )
        where T : class =>
        Setup(typeof(T), setup is null ? null : found => setup((T)found), customAssetPath, customUseAsParent);

    /// <inheritdoc cref="Setup{T}"/>
    public IAsyncResult<SceneObject> Setup(
        Type componentType,
        Action<object>? setup,
        string? customAssetPath = null,
        Transform? customUseAsParent = null
    ) => Request(customAssetPath, customUseAsParent, (instance, path) =>
        {
            // Many paths share one template, and with it the object's name. So the path is read from the mould.
            var madeFrom = instance.Get<Mould>()?.AssetPath ?? instance.Name;
            if (!StringComparerX.CompareFileNameWithoutExtensionAndCloneTag.Equals(madeFrom, path.path))
                Log.Error(
                    $"Got wrong asset back from pool. TemplateId was: {path.path} and returned instance was: {instance.Name}"
                );
            Hand(instance, componentType, setup, "Setup", path);
        });

    public void Clear<T>(Action<T> clear)
        where T : class => Clear(typeof(T), found => clear((T)found));

    /// <summary>
    /// Gives the object back. If it is still on its way, there is nothing to call <paramref name="clear"/> with.
    /// </summary>
    public void Clear(Type componentType, Action<object> clear)
    {
        try
        {
            if (Instance is { } instance)
                Hand(instance, componentType, clear, "Clear", instance.Name);
        }
        finally
        {
            Clear();
        }
    }

    public void Clear()
    {
        if (sceneObjectJob is not { } job)
            return;

        sceneObjectJob = null;
        PoolRefactoringHelper.Return(job);
        job.Release(this);
    }

    public void Dispose()
    {
        if (sceneObjectJob is not null)
            Log.Error($"Asset {UIAssetPath} was created but not cleared.");
        Clear();
    }

    static void Hand(SceneObject instance, Type componentType, Action<object>? action, string step, object subject)
    {
        if (action is null)
            return;

        foreach (var behaviour in instance.Behaviours)
        {
            if (componentType.IsInstanceOfType(behaviour))
            {
                action(behaviour);
                return;
            }
        }
        Log.Error(
            $"Failed {step}. There is no component of type: {SceneClass.NameOf(componentType)} on the instantiated sceneObject: {subject}"
        );
    }

    IProgressResult<SceneObject> Request(
        string? customPath,
        Transform? customParent,
        Action<SceneObject, AssetPath>? arrived
    )
    {
        var path = AssetPath.FromPath(customPath ?? UIAssetPath ?? "");
        if (sceneObjectJob is not null)
            Log.Error($"SceneObjectCreator wasn't properly cleared. assetPath: {path}");
        Clear();
        if (path.IsEmpty)
            Log.Error($"AssetPath is empty: {path}, used customAssetPath: {customPath is not null}");
        var parent = EngineObject.Alive(customParent) ?? UseAsParent;
        if (parent is null)
            Log.Error($"UseAsParent is null for SceneObjectCreator with AssetPath: {path}");

        var job = parent is null
            ? Singletons.AsyncPool.TryGetAsync(path)
            : Singletons.AsyncPool.TryGetAsync(path, parent);
        sceneObjectJob = job;
        job.Retain(this);
        job.AddCallback(() =>
        {
            if (job.IsCancelled)
                return;
            if (job.Result is null && ReportMissing is { } report)
                report(job.Exception);
            else if (job.Result is not { } instance)
                Log.Warning($"Asset {path} does not exist. Exception: {job.Exception}");
            else if (sceneObjectJob == job)
                arrived?.Invoke(instance, path);
            else
                instance.SetActive(false); // Given back while it loaded: it must not be seen on its way to the pool.
        });
        return job;
    }
}
