/*
 * Shows the bundles of the bundle manager in a sortable table and, on further pages, who holds
 * them and what they depend on. RenderPage draws the page that renderMode names. A click on a
 * number in the table stores the bundle's name and the page to open, which then looks the bundle
 * up again by that name in every pass. A separate path lists held objects and shows the owners of
 * the chosen one, kept in dioramaObject. Pages fall back to the table when their bundle can no
 * longer be found.
 */
using static Wrenfield.Dunmarrow.Diorama.StringExtensions;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The bundles that are held, how large they are, and who holds them.</summary>
public sealed class BundleDebugTab : IDebugTab
{
    readonly OwnerList owners = new();
    BundleSorting bundleSorting;
    RenderMode renderMode;
    RenderMode previousMode;
    string? bundleName;
    /// <summary>
    /// Kept as an object rather than a name, and set to null by Back, so that the tab does not hold
    /// on to it afterwards.
    /// </summary>
    BundleHold? dioramaObject;

    public enum BundleSorting
    {
        None,
        NameAsc,
        NameDesc,
        DepCountAsc,
        DepCountDesc,
        RetsAsc,
        RetsDesc,
        JobRetsAsc,
        JobRetsDesc,
        TotRetsAsc,
        TotRetsDesc,
    }

    public enum RenderMode
    {
        Default,
        BundleRetains,
        JobRetains,
        TotalRetains,
        BundleDependencies,
        AssetRefs,
        AllAssetRefs,
    }

    public string Name => "Bundle";
    public bool IsEnabled => true;
    public int WindowWidth => 600;

    /// <summary>
    /// Counts the holds on the loaded bundle, so it is 0 until loading is done, and also if loading
    /// gave no result.
    /// </summary>
    public static int GetRetainCount(IBundleProgressResult entry) => entry.IsDone ? entry.Result?.RetainCount ?? 0 : 0;

    /// <summary>
    /// Counts the holds on the progress object, whether or not the bundle has been loaded.
    /// </summary>
    public static int GetJobRetainCount(IBundleProgressResult entry) => entry.RetainCount;

    /// <summary>
    /// A loaded bundle with 3 holds and 1 on its progress object gives 4. One that is still loading
    /// with 2 on its progress object gives 0 + 2 = 2.
    /// </summary>
    public static int GetTotalRetainCount(IBundleProgressResult entry) =>
        GetRetainCount(entry) + GetJobRetainCount(entry);

    public void RenderPage()
    {
        switch (renderMode)
        {
            case RenderMode.BundleRetains:
                RenderBundleRetains();
                break;
            case RenderMode.JobRetains:
                RenderJobRetains();
                break;
            // Draws both owner lists below each other. Each has its own Back button, and either
            // one returns to the table.
            case RenderMode.TotalRetains:
                RenderBundleRetains();
                RenderJobRetains();
                break;
            case RenderMode.BundleDependencies:
                RenderBundleDependencies();
                break;
            case RenderMode.AssetRefs:
                RenderAssetRefs();
                break;
            case RenderMode.AllAssetRefs:
                RenderAllAssetRefs();
                break;
            default:
                RenderBundles();
                break;
        }
    }

    /// <summary>
    /// Sorts the given list in place. The descending orders swap the operands instead of negating
    /// the result. List.Sort is not stable, so bundles with equal counts may come out in any order.
    /// </summary>
    public void Sort(List<IBundleProgressResult> list) =>
        list.Sort(
            (a, b) =>
                bundleSorting switch
                {
                    BundleSorting.NameAsc => string.Compare(a.Name, b.Name, StringComparison.CurrentCulture),
                    BundleSorting.NameDesc => string.Compare(b.Name, a.Name, StringComparison.CurrentCulture),
                    BundleSorting.DepCountAsc => a.DependencyCount.CompareTo(b.DependencyCount),
                    BundleSorting.DepCountDesc => b.DependencyCount.CompareTo(a.DependencyCount),
                    BundleSorting.RetsAsc => GetRetainCount(a).CompareTo(GetRetainCount(b)),
                    BundleSorting.RetsDesc => GetRetainCount(b).CompareTo(GetRetainCount(a)),
                    BundleSorting.JobRetsAsc => GetJobRetainCount(a).CompareTo(GetJobRetainCount(b)),
                    BundleSorting.JobRetsDesc => GetJobRetainCount(b).CompareTo(GetJobRetainCount(a)),
                    BundleSorting.TotRetsAsc => GetTotalRetainCount(a).CompareTo(GetTotalRetainCount(b)),
                    BundleSorting.TotRetsDesc => GetTotalRetainCount(b).CompareTo(GetTotalRetainCount(a)),
                    _ => 0,
                }
        );

    void RenderBundles()
    {
        if (Gui.Button("Switch To All Asset Refs Mode"))
            renderMode = RenderMode.AllAssetRefs;
        if (Singletons.BundleManager is not { } manager)
        {
            Gui.Label("There is no BundleManager yet, therefor there are no bundles to show.");
            return;
        }

        // A copy, so that sorting does not disturb the manager's own collection.
        List<IBundleProgressResult> bundles = [.. manager.AllBundles];
        // Skipped without a sorting, because comparing everything as equal in an unstable sort
        // could still shuffle the manager's order.
        if (bundleSorting != BundleSorting.None)
            Sort(bundles);
        // The copy was made before, so a bundle unloaded here can remain in the table until the
        // next pass.
        if (Gui.Button("Unload unused Bundles"))
            manager.UnloadUnusedBundles();

        using var table = Gui.Row();
        using (Gui.Column())
        {
            DebugGUI.ToggleButton("Name", ref bundleSorting, BundleSorting.NameAsc, BundleSorting.NameDesc);
            bundles.ForEach(bundle => Gui.Label(bundle.Name.Limit(27, LimitMode.Edges)));
        }
        DrawCounts(
            "Deps",
            (BundleSorting.DepCountAsc, BundleSorting.DepCountDesc),
            bundles,
            bundle => bundle.DependencyCount,
            RenderMode.BundleDependencies
        );
        DrawCounts(
            "Rets",
            (BundleSorting.RetsAsc, BundleSorting.RetsDesc),
            bundles,
            GetRetainCount,
            RenderMode.BundleRetains
        );
        DrawCounts(
            "Job Rets",
            (BundleSorting.JobRetsAsc, BundleSorting.JobRetsDesc),
            bundles,
            GetJobRetainCount,
            RenderMode.JobRetains
        );
        DrawCounts(
            "Tot Rets",
            (BundleSorting.TotRetsAsc, BundleSorting.TotRetsDesc),
            bundles,
            GetTotalRetainCount,
            RenderMode.TotalRetains
        );
        using (Gui.Column())
        {
            Gui.Label("Size");
            // Bundles that are not loaded, or have no bundle object, count as 0 and show 0kB.
            bundles.ForEach(bundle => Gui.Label($"{(bundle.IsDone ? bundle.Result?.Bundle?.Size ?? 0 : 0) / 1024}kB"));
        }
    }

    /// <summary>
    /// Draws one sortable column of numbers, each of them a button. The rows follow the order of
    /// the list passed in, which the name and size columns share, so the list must not be sorted
    /// again between columns. countOf supplies the number, and details is the page that a click
    /// opens for that bundle.
    /// </summary>
    void DrawCounts(
        string header,
        (BundleSorting Ascending, BundleSorting Descending) order,
        List<IBundleProgressResult> bundles,
        Func<IBundleProgressResult, int> countOf,
        RenderMode details
    )
    {
        using var column = Gui.Column();
        DebugGUI.ToggleButton(header, ref bundleSorting, order.Ascending, order.Descending);
        foreach (var bundle in bundles)
        {
            if (Gui.Button($"{countOf(bundle)}"))
                (bundleName, renderMode) = (bundle.Name, details);
        }
    }

    void RenderBundleRetains()
    {
        Gui.Label($"Bundle Retains: {bundleName}");
        // The synchronous call yields the bundle itself, whose owners make up the "Rets" column.
        // The name was set by the click that opened this page.
        RenderOwners(Singletons.BundleManager?.LoadBundle(bundleName!));
    }

    void RenderJobRetains()
    {
        Gui.Label($"Job Retains: {bundleName}");
        // The asynchronous call yields the progress object instead, matching the "Job Rets"
        // column.
        RenderOwners(Singletons.BundleManager?.LoadBundleAsync(bundleName!));
    }

    void RenderOwners(IARC? held)
    {
        // Null comes from a missing manager or an unknown bundle. It is tested first, so no Back
        // button is drawn then and the page closes by itself.
        if (held is null || Gui.Button("Back"))
            renderMode = RenderMode.Default;
        else
            owners.Draw(held);
    }

    void RenderBundleDependencies()
    {
        Gui.Label("Bundle Dependencies:");
        // The dependencies are read from the loaded bundle object, so a bundle without one leads
        // back to the table at once.
        if (bundleName is null || Singletons.BundleManager?.LoadBundle(bundleName)?.Bundle is not { } bundle)
        {
            renderMode = RenderMode.Default;
            return;
        }
        if (Gui.Button("Back"))
            renderMode = RenderMode.Default;
        // Also runs in the pass in which Back was pressed, since that only changes the mode for
        // the next one.
        foreach (var dependency in bundle.Dependencies)
            Gui.Label(dependency);
    }

    void RenderAllAssetRefs()
    {
        if (Gui.Button("Back"))
            (renderMode, dioramaObject) = (RenderMode.Default, null);
        // Comes after the Back button, so an object chosen in the same pass would win over it.
        if (HeldObjects.Draw() is { } chosen)
            (renderMode, previousMode, dioramaObject) = (RenderMode.AssetRefs, RenderMode.BundleDependencies, chosen);
    }

    void RenderAssetRefs()
    {
        if (Gui.Button("Back"))
            (renderMode, dioramaObject) = (previousMode, null);
        // After Back the object is null, so nothing more is drawn in that pass. A destroyed
        // object, or one whose handle has no counter, leaves only the Back button on the page.
        if (dioramaObject is { IsDestroyed: false } && OwnerList.CounterOf(dioramaObject.Handle) is { } counter)
            owners.Draw(counter);
    }
}
