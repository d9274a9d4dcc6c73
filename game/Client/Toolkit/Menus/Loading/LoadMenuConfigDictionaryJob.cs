/*
 * Loads the dictionary of menu settings by polling. InternalExecute returns false until the asset
 * loader has a valid primary resource loader, then requests the asset once and waits for it.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Waits for the server's manifest first, which may bring newer settings than the packaged ones.</summary>
public sealed class LoadMenuConfigDictionaryJob : ExecutablePooledProgressResult<MenuConfigDictionary>
{
    const string AssetPath = "Assets/MenuConfigs/MenuConfigDictionary.asset";

    IObjectProgressResult? job;

    public override bool IsBlocking { get; set; } = true;

    protected override bool InternalExecute()
    {
        if (job is null)
        {
            if (Singletons.AssetLoaderService is not { HasValidPrimaryResourceLoader: true } resources)
                return false;
            job = resources.GetAssetAsync<MenuConfigDictionary>(AssetPath);
            job.Retain(this);
        }
        if (!job.IsDone)
            return false;

        // A failed load and an asset of the wrong type both throw, with the load's exception as
        // the inner one.
        SetResult(
            job.Result?.GetAsset<MenuConfigDictionary>()
                ?? throw new UIException($"{AssetPath} is no {nameof(MenuConfigDictionary)}.", job.Exception)
        );
        return true;
    }

    /// <summary>
    /// The job disposes itself here, whereas CreateMenuJob goes back to a pool.
    /// </summary>
    protected override void ReturnToPool()
    {
        job?.Release(this);
        job = null;
        Dispose();
    }
}
