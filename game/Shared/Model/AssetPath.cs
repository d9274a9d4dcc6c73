/*
 * Pairs an asset's path with the kind of place it is loaded from, and derives the extensionless
 * path below a resources folder. MouldProperty stands apart and holds just a path.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Where an asset is loaded from.</summary>
public record struct AssetPath
{
    const string ResourcesFolder = "Resources/";

    public Location location;
    public string path;

    public AssetPath(string path, Location location)
    {
        this.path = path;
        this.location = location;
    }

    public enum Location
    {
        None = 0,
        AssetBundle = 1,
        Resources = 2,
        StreamingAsset = 3,
    }

    public static AssetPath Empty => new("", Location.None);

    /// <summary>
    /// Also true for a default value, whose path is null.
    /// </summary>
    public readonly bool IsEmpty => string.IsNullOrEmpty(path);

    /// <summary>The path below the resources folder, without its extension.</summary>
    public readonly string ResourcePath
    {
        get
        {
            var result = (path ?? "").Replace('\\', '/');
            var folder = result.LastIndexOf(ResourcesFolder, StringComparison.Ordinal);
            if (folder >= 0)
                result = result[(folder + ResourcesFolder.Length)..];

            // A dot counts only after the last slash, so a folder named v1.2 keeps its dot when
            // the file has no extension.
            var dot = result.LastIndexOf('.');
            return dot > result.LastIndexOf('/') ? result[..dot] : result;
        }
    }

    /// <summary>
    /// The path's content isn't examined: anything not empty is taken to be in an asset bundle.
    /// </summary>
    public static AssetPath FromPath(string path) =>
        new(path, string.IsNullOrEmpty(path) ? Location.None : Location.AssetBundle);

    public override readonly string ToString() => $"AssetPath[Location:{location}, Path:{path}]";
}

/// <summary>Names the scene-object template that a view instantiates.</summary>
public sealed class MouldProperty(string assetPath)
{
    public string assetPath = assetPath;

    public MouldProperty()
        : this("") { }
}
