/*
 * Holds the pools and services for assets, which are set when the context is created, and disposes
 * some of them with it.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed partial class AssetContext : IDisposable
{
    public TemplateSceneObjectPools sceneObjectPool { get; init; } = null!;
    public IIdSceneObjectPool<AssetPath> pool { get; init; } = null!;
    public IAsyncIdSceneObjectPool<AssetPath> asyncPool { get; init; } = null!;
    public IMemory? memory { get; init; }
    public IAssetARC assetArc { get; init; } = null!;
    public IAudioService audioService { get; init; } = new NoAudioService();
    public IAssetPreLoaderService bundleLoaderService { get; init; } = new AssetPreLoaderService();

    /// <summary>
    /// The casts skip a service that isn't disposable, but sceneObjectPool must have been set.
    /// </summary>
    public void Dispose()
    {
        (asyncPool as IDisposable)?.Dispose();
        sceneObjectPool.Dispose();
        (audioService as IDisposable)?.Dispose();
    }
}
