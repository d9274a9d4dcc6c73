using System.Text.Json;
using System.Text.Json.Serialization;

namespace DioramaEngine;

/// <param name="Path">What the game asks for.</param>
/// <param name="File">Where it lies in the bundle.</param>
/// <param name="Kind">What it is.</param>
/// <param name="Size">In bytes.</param>
public sealed record BundleEntry(string Path, string File, AssetKind Kind, long Size);

/// <summary>A bundle's list of its assets. The hash changes with their content.</summary>
public sealed record BundleManifest(string Name, string Hash, string[] Dependencies, BundleEntry[] Assets)
{
    public const string FileName = "bundle.json";

    static readonly JsonSerializerOptions options = new(JsonSerializerDefaults.Web)
    {
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        Converters = { new JsonStringEnumConverter<AssetKind>(JsonNamingPolicy.CamelCase) },
    };

    /// <summary>All files of a folder, without a hash. Unless told otherwise, an asset's path is that of its file.</summary>
    public static BundleManifest Of(string folder, Func<string, string>? assetPathOf = null) =>
        new(
            new DirectoryInfo(folder).Name,
            "",
            [],
            [
                .. new DirectoryInfo(folder)
                    .EnumerateFiles("*", SearchOption.AllDirectories)
                    .Where(found => found.Name != FileName && !found.Name.StartsWith('.'))
                    .Select(found =>
                        (File: Path.GetRelativePath(folder, found.FullName).Replace('\\', '/'), found.Length)
                    )
                    .OrderBy(found => found.File, StringComparer.Ordinal)
                    .Select(found => new BundleEntry(
                        assetPathOf?.Invoke(found.File) ?? found.File,
                        found.File,
                        AssetReader.KindOf(found.File),
                        found.Length
                    )),
            ]
        );

    /// <exception cref="InvalidDataException">It is broken, or names a file outside the bundle.</exception>
    public static BundleManifest Parse(byte[] json)
    {
        BundleManifest? manifest;
        try
        {
            manifest = JsonSerializer.Deserialize<BundleManifest>(json, options);
        }
        catch (JsonException exception)
        {
            throw new InvalidDataException($"Its {FileName} is broken: {exception.Message}");
        }

        if (manifest is null || manifest.Assets.Contains(null))
            throw new InvalidDataException($"Its {FileName} is broken.");
        return Array.Find(manifest.Assets, asset => !SafeFile.StaysInside(asset.File)) is { } stray
            ? throw new InvalidDataException($"The path '{stray.File}' leads out of it.")
            : manifest;
    }

    public byte[] ToJson() => JsonSerializer.SerializeToUtf8Bytes(this, options);
}
