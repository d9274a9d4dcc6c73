namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Pooled items that each show one value for as long as their owner holds their request.</summary>
static class PooledInfoViews
{
    public static IAsyncResult<SceneObject> Create<TInfo>(ViewScenic owner, string path, TInfo info)
    {
        var request = Singletons.AsyncPool.TryGetAsync(AssetPath.FromPath(path), owner.Transform);
        request.Retain(owner);
        request.AddCallback(() =>
        {
            if (request is not { IsCancelled: false, Result: { } item })
                return;
            item.Get<View<TInfo>>()!.RawValue = info;
            item.Transform.LocalScale = System.Numerics.Vector3.One;
        });
        return request;
    }

    public static void Return(ViewScenic owner, IAsyncResult<SceneObject> request)
    {
        // An object that is still loading must not be seen on its way to the pool.
        if (!request.IsDone)
            request.AddCallback(() => request.Result?.SetActive(false));
        PoolRefactoringHelper.Return(request);
        request.Release(owner);
    }
}
