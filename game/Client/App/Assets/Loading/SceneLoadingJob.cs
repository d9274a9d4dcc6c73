/*
 * Loads a scene in two steps after its bundle: it reads the scene's Template from the bundle, then
 * passes that to Scenes.LoadAsync. ExecuteExternal returns false until both are done, and reading
 * and loading keep the operations so that the next call goes on with them.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Loads a scene beside the others once its bundle is there.</summary>
public sealed class SceneLoadingJob : DependantRetainableProgressResult<ISceneBundleHandle>
{
    readonly string scenePath;
    readonly IBundleProgressResult bundleJob;
    Operation<EngineObject>? reading;
    SceneLoad? loading;

    public SceneLoadingJob(string scenePath, IBundleProgressResult bundleJob, bool activate)
    {
        (this.scenePath, this.bundleJob, Activate) = (scenePath, bundleJob, activate);
        Init(bundleJob);
    }

    /// <summary>Whether the scene may start. Until then it is held back, and the job is not done.</summary>
    public bool Activate
    {
        get;
        set
        {
            // Kept even while loading is null, as LoadAsync is given the value later; after that
            // the setter passes a change straight on.
            field = value;
            loading?.AllowsActivation = value;
        }
    }

    /// <summary>
    /// Bundle and scene count half each: a full bundle and a scene at 0.5 give 0.75. Reading the
    /// template is not counted.
    /// </summary>
    public override float Progress => (bundleJob.Progress + (loading?.Progress ?? 0)) / 2;

    public override string ToString() => $"{GetType().FullName} Scene: {scenePath} IsDone: {IsDone}";

    protected override bool ExecuteExternal()
    {
        var handle = bundleJob.Result!;
        reading ??= handle.Bundle!.LoadAssetAsync(scenePath, typeof(Template));
        if (!reading.IsDone)
            return false;

        loading ??= Scenes.LoadAsync(reading.Result as Template ?? throw Failure(reading), Activate);
        if (!loading.IsDone)
            return false;

        SetResult(new SceneBundleHandle(handle, loading.Result ?? throw Failure(loading)));
        return true;
    }

    AssetCanNotBeLoadedException Failure(Operation failed) =>
        new(scenePath, bundleJob.Name, typeof(Scene), failed.Error ?? "");
}
