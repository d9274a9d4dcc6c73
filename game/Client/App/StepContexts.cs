/*
 * Groups the services of the app's steps into contexts that are filled at construction. Disposing
 * a context releases the disposable services it holds.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed partial class OfflineAssetContext : IDisposable
{
    public IBundleManager bundleManager { get; init; } = null!;
    public IResources resources { get; init; } = null!;

    /// <summary>
    /// Properties may be left unset despite their non-null types, so a partly filled context can
    /// still be disposed.
    /// </summary>
    public void Dispose()
    {
        bundleManager?.Dispose();
        resources?.Dispose();
    }
}

public sealed partial class AuthenticationContext : IDisposable
{
    public IBundleOfflineCache bundleOfflineCache { get; init; } = null!;
    public IBundleConfigProvider bundleConfigProvider { get; init; } = null!;
    public IBundlePreloader bundlePreloader { get; init; } = null!;
    public IBundleDownloadService bundleDownloadService { get; init; } = null!;
    public BundleDownloader bundleDownloader { get; init; } = null!;

    public void Dispose() => bundleDownloader?.Dispose();
}

public sealed partial class BalanceValuesContext : IDisposable
{
    public IBalanceValuesProvider balanceValuesProvider { get; init; } = null!;

    /// <summary>
    /// The provider's interface need not be disposable, so it is disposed only if its class
    /// supports that.
    /// </summary>
    public void Dispose() => (balanceValuesProvider as IDisposable)?.Dispose();
}

public sealed class MainSceneContext
{
    public IStateGraphService stateGraphService { get; init; } = null!;
}
