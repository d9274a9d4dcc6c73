using System.Text.Json;
using System.Text.Json.Serialization;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One bundle of a build, or one variant of it.</summary>
public sealed class BundleInfo : IJsonOnDeserialized
{
    public List<string> assets = [];
    public uint crc;
    public List<string> dependencies = [];
    public string encoding = "";
    public string filename = "";
    public long fileSize;
    public string hash = "";
    public bool indexed;
    public string name = "";

    /// <summary>Whether assets of the bundle can be asked for.</summary>
    public bool published;
    public string variant = "";

    public BundleInfo() { }

    public BundleInfo(
        string name,
        string? variant,
        string hash,
        uint crc,
        long fileSize,
        string filename,
        bool published = false,
        IEnumerable<string>? assets = null,
        IEnumerable<string>? dependencies = null
    )
    {
        ArgumentException.ThrowIfNullOrEmpty(name);
        ArgumentException.ThrowIfNullOrEmpty(filename);
        (this.name, this.variant, this.hash, this.crc) = (name, variant ?? "", hash, crc);
        (this.fileSize, this.filename, this.published) = (fileSize, filename, published);
        this.assets.AddRange(assets ?? []);
        foreach (var dependency in dependencies ?? [])
        {
            var bare = Path.ChangeExtension(dependency, null);
            if (bare == name)
                throw new ArgumentException(
                    $"Cannot have dependencies between variants of the same name.Please check '{FullName}' and '{dependency}'."
                );
            if (bare != "" && !this.dependencies.Contains(bare))
                this.dependencies.Add(bare);
        }
    }

    public string FullName => variant == "" ? name : $"{name}.{variant}";
    public bool IsEncrypted => encoding != "";

    public static BundleInfo Parse(string json) => BundleJson.Read<BundleInfo>(json);

    /// <summary>Whether the bundle has this content. Either figure is enough to tell.</summary>
    public bool IsSameVersion(uint otherCrc, string otherHash) =>
        crc == otherCrc || string.Equals(hash, otherHash, StringComparison.OrdinalIgnoreCase);

    public bool IsSameVersion(BundleInfo other) => IsSameVersion(other.crc, other.hash);

    public string ToJson() => BundleJson.Write(this);

    public override string ToString() => ToJson();

    void IJsonOnDeserialized.OnDeserialized() => published |= indexed;
}

/// <summary>A bundle's file in memory, with what the manifest says of it.</summary>
public sealed class BundleData(BundleInfo bundleInfo, byte[] data)
{
    public BundleInfo BundleInfo => bundleInfo;
    public byte[] Data { get; set; } = data;
}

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

    public static string AnalyzeDefaultVariant(IReadOnlyCollection<BundleInfo> bundleInfos) =>
        bundleInfos.Count == 0 || bundleInfos.Any(info => info.variant == "")
            ? ""
            : bundleInfos.CountBy(info => info.variant).MaxBy(variant => variant.Value).Key;

    /// <summary>Finds a bundle by its name. A variant in the name is ignored.</summary>
    public BundleInfo? GetBundleInfo(string bundleName) =>
        bundles.GetValueOrDefault(Path.ChangeExtension(bundleName, null));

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

/// <summary>Reads and writes the documents about bundles. They hold the public fields, on one line.</summary>
static class BundleJson
{
    static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        RespectNullableAnnotations = true,
    };

    public static T Read<T>(string json) =>
        JsonSerializer.Deserialize<T>(json, options) ?? throw new JsonException($"The {typeof(T).Name} is empty.");

    public static string Write<T>(T document) => JsonSerializer.Serialize(document, options);
}
