namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Takes one instance from a pool that is still being prepared. Only the first users of a path need one.</summary>
public sealed class GetSceneObjectJob
    : DependantPooledProgressResult<SceneObject, IAsyncResult<IRetainableSceneObjectPool>>
{
    readonly Placement placement;

    public GetSceneObjectJob(IAsyncResult<IRetainableSceneObjectPool> preparation, Placement placement)
    {
        this.placement = placement;
        Init(preparation);
    }

    protected override bool Start(IAsyncResult<IRetainableSceneObjectPool> succeeded)
    {
        if (placement.Parent is { IsDestroyed: true })
            SetCancelled();
        else
            SetResult(succeeded.Result!.TryGet(placement));
        return true;
    }

    protected override bool ExecuteExternal() => true;

    // Keeps the outcome. This job is not reused, and the instant result of a later request keeps its outcome too.
    protected override void OnUnretain() { }
}
