/*
 * Opens the balance bundle and reads JSON documents from it on request. The service wraps the
 * bundle's load in a job, which on completion nests three providers: the innermost reads the
 * bundle, the next is given the template ID converter, and the outermost is the result. The
 * innermost retains the bundle's handle until it is disposed, since Get loads from the bundle at
 * each call.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public interface IBalanceValuesProviderService
{
    /// <summary>Loads the balance data. Disposing the provider lets go of their bundle.</summary>
    IProgressResult<IBalanceValuesProvider> GetBalanceValuesProvider(
        IBundleManager bundleManager,
        IExecutor executor,
        ITemplateIdConverter templateIdConverter
    );
}

public sealed class BalanceValuesProviderService : IBalanceValuesProviderService
{
    public IProgressResult<IBalanceValuesProvider> GetBalanceValuesProvider(
        IBundleManager bundleManager,
        IExecutor executor,
        ITemplateIdConverter templateIdConverter
    ) => executor.Run(new Job(bundleManager.LoadBundleAsync(PackagedBundles.BalanceValues), templateIdConverter));

    sealed class Job : WrappedPooledProgressResult<IBalanceValuesProvider, IBundleBundleHandle>
    {
        readonly ITemplateIdConverter converter;

        public Job(IBundleProgressResult bundleJob, ITemplateIdConverter converter)
        {
            this.converter = converter;
            // Comes after the converter is stored, because OnReady needs it once the bundle is
            // there.
            Init(bundleJob);
        }

        protected override void OnReady(IBundleBundleHandle internalResult) =>
            SetResult(
                new BalanceValuesProvider(
                    new TemplateIdOverrideGenericBalanceValuesProvider(
                        new BundleGenericBalanceValuesProvider(internalResult),
                        converter
                    )
                )
            );
    }
}

/// <summary>The JSON documents of the balance bundle, which stays loaded until this is disposed.</summary>
public sealed class BundleGenericBalanceValuesProvider : IGenericBalanceValuesProvider, IDisposable
{
    readonly Retainable<IBundleHandle> handle = new();
    readonly IBundle bundle;
    readonly HashSet<string> assetPaths;

    public BundleGenericBalanceValuesProvider(IBundleHandle balanceValuesBundle)
    {
        // Retained with this object as the owner, which Dispose has to name again to let go.
        handle.SetValue(balanceValuesBundle, this);
        bundle = balanceValuesBundle.Bundle!;
        assetPaths =
        [
            .. bundle
                .GetAllAssetPaths()
                .Where(path => path.StartsWith(StringComparerX.AssetsFolder, StringComparison.Ordinal)),
        ];
    }

    /// <summary>
    /// Looks the path up in the set first, so an ID without a document gives null and no load is
    /// tried. Each call parses the document anew.
    /// </summary>
    public T? Get<T>(TemplateId templateId)
        where T : IdData =>
        BalanceFolder.AssetPathOf(templateId) is var path && assetPaths.Contains(path)
            ? Json.DeserializeFast<T>(((TextAsset)bundle.LoadAsset(path, typeof(TextAsset))).Text)
            : null;

    /// <summary>
    /// Gives asset paths, not template IDs, in ordinal order, which doesn't depend on the device's
    /// culture.
    /// </summary>
    public string[] GetAllIds() => [.. assetPaths.Order(StringComparer.Ordinal)];

    public void Dispose() => handle.UnsetValue(this);
}
