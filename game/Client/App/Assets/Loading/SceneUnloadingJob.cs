/*
 * Waits for a scene's loading result, unloads the scene and then disposes its handle. The
 * constructor retains the loading result and OnFinished releases it, so it stays held while
 * InternalExecute polls it.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Unloads a scene, after waiting for it if it is still on its way.</summary>
public sealed class SceneUnloadingJob : ExecutableProgressResult
{
    readonly IAsyncResult<ISceneBundleHandle> loadingJob;
    Operation? unloading;

    public SceneUnloadingJob(IAsyncResult<ISceneBundleHandle> loadingJob)
    {
        this.loadingJob = loadingJob;
        loadingJob.Retain(this);
    }

    public override bool IsBlocking { get; set; } = true;

    public override string ToString() =>
        $"{GetType().FullName} unloading: {unloading?.IsDone.ToString() ?? "null"} loadedScene: {loadingJob}";

    protected override bool InternalExecute()
    {
        if (!loadingJob.IsDone)
            return false;

        // A load that ended without a scene has nothing to unload, and the job is simply done.
        if (loadingJob.Result is { Asset: { } scene } handle)
        {
            unloading ??= Scenes.UnloadAsync(scene);
            if (!unloading.IsDone)
                return false;
            handle.Dispose();
        }
        SetDone();
        return true;
    }

    protected override void OnFinished() => loadingJob.Release(this);
}
