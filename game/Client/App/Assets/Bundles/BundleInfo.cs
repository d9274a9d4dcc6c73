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

    /// <summary>Whether the bundle has this content. An equal checksum or an equal hash is enough to tell.</summary>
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
