/*
 * Shows loaded assets as a table and lets a tester follow the references that keep them. The tab
 * is a small state machine: renderMode selects the page that RenderPage draws, and the buttons on
 * a page change it for the next pass. From the table one reaches a single asset or the list of
 * held objects, and from an object the asset, its bundle and the owners of that bundle. assetName
 * and bundleName carry the selection between pages, and previousMode remembers where Back on the
 * asset page leads.
 */
using static Wrenfield.Dunmarrow.Diorama.StringExtensions;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The assets that have been loaded, and who still needs them.</summary>
public sealed class AssetDebugTab : IDebugTab
{
    readonly OwnerList owners = new();
    AssetSorting assetSorting;
    RenderMode renderMode;
    RenderMode previousMode;
    string? assetName;
    string? bundleName;

    public enum AssetSorting
    {
        None,
        NameAsc,
        NameDesc,
        RefCountAsc,
        RefCountDesc,
        TextureAsc,
        TextureDesc,
    }

    public enum RenderMode
    {
        Default,
        BundleRefs,
        AssetsRefs,
        AssetRefs,
        AllAssetRefs,
        TextureRefs,
    }

    public string Name => "Asset";
    public bool IsEnabled => true;
    public int WindowWidth => 600;

    public void RenderPage()
    {
        // A mode without a case of its own, such as TextureRefs, shows the asset table.
        switch (renderMode)
        {
            case RenderMode.AssetRefs:
                RenderAsset();
                break;
            case RenderMode.AllAssetRefs:
                RenderHeldObjects(null);
                break;
            case RenderMode.AssetsRefs:
                if (Gui.Button($"Bundle {bundleName}"))
                    renderMode = RenderMode.BundleRefs;
                RenderHeldObjects(bundleName);
                break;
            case RenderMode.BundleRefs:
                RenderBundle();
                break;
            default:
                RenderAssets();
                break;
        }
    }

    /// <summary>
    /// While an asset is loading, the count is that of the progress object. Once it is done the
    /// count of the result applies, or 0 if there is no result.
    /// </summary>
    static int RetainCountOf(IObjectProgressResult asset) =>
        asset.IsDone ? asset.Result?.RetainCount ?? 0 : asset.RetainCount;

    /// <summary>
    /// Anything but a finished sprite gives an empty text, so sorting by texture in ascending order
    /// puts those first.
    /// </summary>
    static string TextureOf(IObjectProgressResult asset) =>
        asset.IsDone && asset.Result?.Asset is Sprite sprite ? sprite.Texture.Name : "";

    void RenderAssets()
    {
        if (Gui.Button("Switch To All Asset Refs Mode"))
            renderMode = RenderMode.AllAssetRefs;
        if (Singletons.BundleManager is null)
        {
            Gui.Label("There is no BundleManager yet, therefor there are no bundles to show.");
            return;
        }

        // Sorted once, before the columns are drawn, so that row n is the same asset in all four.
        // A click on a header changes assetSorting during drawing and therefore reorders the table
        // only in the next pass.
        var assets = Sorted(Singletons.AssetLoaderService.AllObjects);
        using var table = Gui.Row();
        using (Gui.Column())
        {
            DebugGUI.ToggleButton("Asset Name", ref assetSorting, AssetSorting.NameAsc, AssetSorting.NameDesc);
            assets.ForEach(asset => Gui.Label(asset.Name.Limit(28, LimitMode.End)));
        }
        using (Gui.Column())
        {
            DebugGUI.ToggleButton("Refs", ref assetSorting, AssetSorting.RefCountAsc, AssetSorting.RefCountDesc);
            foreach (var asset in assets)
            {
                // Default is stored as the previous mode so that Back on the asset page returns to
                // this table.
                if (Gui.Button($"{RetainCountOf(asset)}"))
                    (renderMode, previousMode, assetName) = (RenderMode.AssetRefs, RenderMode.Default, asset.Name);
            }
        }
        using (Gui.Column())
        {
            DebugGUI.ToggleButton("Texture", ref assetSorting, AssetSorting.TextureAsc, AssetSorting.TextureDesc);
            assets.ForEach(asset => Gui.Label(TextureOf(asset).Limit(28, LimitMode.Center)));
        }
        using (Gui.Column())
        {
            Gui.Label("Bundle");
            assets.ForEach(asset => Gui.Label((asset.BundleName ?? "").Limit(17, LimitMode.Edges)));
        }
    }

    /// <summary>
    /// Builds a new list and leaves the loader's array as it was. OrderBy is stable, so assets with
    /// equal keys keep their loader order, as they do without a sorting.
    /// </summary>
    List<IObjectProgressResult> Sorted(IObjectProgressResult[] assets) =>
        [
            .. assetSorting switch
            {
                AssetSorting.NameAsc => assets.OrderBy(asset => asset.Name),
                AssetSorting.NameDesc => assets.OrderByDescending(asset => asset.Name),
                AssetSorting.RefCountAsc => assets.OrderBy(RetainCountOf),
                AssetSorting.RefCountDesc => assets.OrderByDescending(RetainCountOf),
                AssetSorting.TextureAsc => assets.OrderBy(TextureOf),
                AssetSorting.TextureDesc => assets.OrderByDescending(TextureOf),
                _ => assets.AsEnumerable(),
            },
        ];

    void RenderAsset()
    {
        // Back is only drawn if the asset is found. A press on it and a missing asset both take
        // the else branch, which returns to the previous page and forgets the name. The right side
        // of the tuple is read before anything is assigned, so renderMode gets the old
        // previousMode.
        if (Singletons.AssetLoaderService.GetAssetAsync(assetName).Result is { } handle && !Gui.Button("Back"))
            Gui.Label(handle.CreateRetainString());
        else
            (renderMode, previousMode, assetName) = (previousMode, RenderMode.AssetRefs, null);
    }

    /// <param name="ofBundle">Null for those of all bundles.</param>
    void RenderHeldObjects(string? ofBundle)
    {
        if (Gui.Button("Back"))
            renderMode = RenderMode.Default;
        // The list is still drawn in the pass in which Back was pressed. Nothing changes until an
        // object with a handle and an asset is chosen. If its path is not found, the last asset
        // name stays, and a handle without a bundle sets bundleName to null, which makes the later
        // list show all bundles.
        if (HeldObjects.Draw(ofBundle) is not { Handle: { Asset: { } asset } handle })
            return;

        // The Back button leads from the asset to the list of all objects for which its bundle is kept.
        (renderMode, previousMode) = (RenderMode.AssetRefs, RenderMode.AssetsRefs);
        (assetName, bundleName) = (NameOf(asset) ?? assetName, handle.Bundle?.Name);
    }

    void RenderBundle()
    {
        // A press on Back skips the lookup. A bundle that cannot be found leads to the same place,
        // so the page is not left empty.
        if (Gui.Button("Back") || Singletons.BundleManager?.LoadBundle(bundleName ?? "") is not { } bundle)
            renderMode = RenderMode.AssetsRefs;
        else
            owners.Draw(bundle);
    }

    // The pages look an asset up by its path, but a held object only knows the asset itself.
    static string? NameOf(EngineObject asset) =>
        Array
            .Find(Singletons.AssetLoaderService.AllObjects, loaded => loaded.IsDone && loaded.Result?.Asset == asset)
            ?.Name;
}
