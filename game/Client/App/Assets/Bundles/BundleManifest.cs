/*
 * Holds the bundle descriptions of a build and answers lookups by name and by dependency. The full
 * list stays as constructed, while the name index is rebuilt whenever ActiveVariants is set, so
 * that a name leads to one variant. Dependency searches go through this index too, so their
 * results can change with the active variants. Parse and ToJson convert from and to the JSON form
 * in Document.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>All bundles of a build. Of those that share a name, the last active variant counts.</summary>
public sealed class BundleManifest
{
    readonly List<BundleInfo> bundleInfos;
    readonly Dictionary<string, BundleInfo> bundles = new(StringComparer.OrdinalIgnoreCase);
    string[] activeVariants = [];

    public BundleManifest(
        IEnumerable<BundleInfo>? bundleInfos = null,
        string version = "1.0.0",
        string? defaultVariant = null,
        string[]? variants = null
    )
    {
        this.bundleInfos = [.. bundleInfos ?? []];
        Version = version;
        DefaultVariant = defaultVariant ?? AnalyzeDefaultVariant(this.bundleInfos);
        // DefaultVariant must be set by now, because this setter puts it into the list and then
        // builds the name index.
        ActiveVariants = variants ?? [];
    }

    public string Version { get; }
    public string DefaultVariant { get; }

    /// <summary>
    /// The variants that are in use. The list always begins with no variant and the default one.
    /// </summary>
    public string[] ActiveVariants
    {
        get => activeVariants;
        set
        {
            activeVariants = [.. value.Prepend(DefaultVariant).Prepend("").Distinct()];
            bundles.Clear();
            foreach (var info in bundleInfos)
            {
                // A variant ranks by its place in the active list, and an inactive one gets -1.
                // With "", "hd" and "sd" active, sd (2) replaces hd (1). On a tie the later entry
                // wins, and a name with only inactive variants still keeps one of them.
                if (!bundles.TryGetValue(info.name, out var rival) || Rank(info) >= Rank(rival))
                    bundles[info.name] = info;
            }
        }
    }

    public static BundleManifest Parse(string json)
    {
        var document = BundleJson.Read<Document>(json);
        return new(document.bundleInfos, document.version, document.defaultVariant);
    }

    /// <summary>
    /// One bundle without a variant is enough to give "". Otherwise the commonest variant wins: hd,
    /// hd, sd gives hd.
    /// </summary>
    public static string AnalyzeDefaultVariant(IReadOnlyCollection<BundleInfo> bundleInfos) =>
        bundleInfos.Count == 0 || bundleInfos.Any(info => info.variant == "")
            ? ""
            : bundleInfos.CountBy(info => info.variant).MaxBy(variant => variant.Value).Key;

    /// <summary>Finds a bundle by its name. A variant in the name is ignored.</summary>
    public BundleInfo? GetBundleInfo(string bundleName) =>
        bundles.GetValueOrDefault(Path.ChangeExtension(bundleName, null));

    /// <summary>
    /// Names that the index doesn't know are dropped without an error.
    /// </summary>
    public BundleInfo[] GetBundleInfos(IEnumerable<string>? bundleNames) =>
        [.. (bundleNames ?? []).Select(GetBundleInfo).OfType<BundleInfo>().Distinct()];

    /// <summary>
    /// Returns the bundles that a bundle needs, each once and depth first. A loop back to the bundle itself is an
    /// error.
    /// </summary>
    public BundleInfo[] GetDependencies(string bundleName, bool recursive)
    {
        List<BundleInfo> found = [];
        if (GetBundleInfo(bundleName) is { } root)
            Collect([root], recursive, found);
        return [.. found];
    }

    public BundleInfo[] GetAll() => [.. bundleInfos];

    public BundleInfo[] GetAllActivated() => [.. bundles.Values];

    public string ToJson() =>
        BundleJson.Write(
            new Document
            {
                activeVariants = activeVariants,
                bundleInfos = bundleInfos,
                defaultVariant = DefaultVariant,
                version = Version,
            }
        );

    public override string ToString() => ToJson();

    int Rank(BundleInfo info) => Array.IndexOf(activeVariants, info.variant);

    /// <summary>
    /// Searches below the last link of the chain, whose first link is the bundle that was asked
    /// about. Only a way back to that first link throws. A loop further down, as in a to b to c to
    /// b, ends because b is put in the found list before its own dependencies are searched.
    /// </summary>
    void Collect(BundleInfo[] chain, bool recursive, List<BundleInfo> found)
    {
        foreach (var dependency in GetBundleInfos(chain[^1].dependencies))
        {
            if (dependency == chain[0])
            {
                foreach (var link in chain.Append(dependency))
                    Log.Error(link.FullName);
                throw new InvalidOperationException(
                    $"Looping Reference found between {chain[^1].filename} and {dependency.filename}"
                );
            }
            if (found.Contains(dependency))
                continue;

            found.Add(dependency);
            if (recursive)
                Collect([.. chain, dependency], recursive, found);
        }
    }

    sealed class Document
    {
        public string[] activeVariants = [];
        public List<BundleInfo> bundleInfos = [];
        public string defaultVariant = "";
        public string version = "1.0.0";
    }
}
