/*
 * Describes downloads by hash, checksum, size, address and expiry, keeps them in a map by string,
 * and builds the device name of an asset bundle from its bundle name and build target.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public partial class DownloadableConfig
{
    public string shortCode;
    public string hash;
    public uint crc;
    public int size;
    public string url;
    public int validUntilUtcSeconds;

    public const string assetBundleTypeString = "AssetBundle";

    /// <summary>The name under which a bundle is kept on the device.</summary>
    public static string GetShortCodeFromName(string bundleName, string buildTarget)
    {
        // Underscores become spaces before slashes become underscores, so only the former split
        // words: ui/main_menu for Android gives AssetBundle_Ui_mainMenu_Android.
        var words = bundleName
            .Replace('_', ' ')
            .Replace('\\', '_')
            .Replace('/', '_')
            .Replace(assetBundleTypeString, "", StringComparison.Ordinal)
            .Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var code = string.Concat(words.Select(word => char.ToUpperInvariant(word[0]) + word[1..].ToLowerInvariant()));
        return $"{assetBundleTypeString}_{code}_{buildTarget}";
    }
}

public partial class ManifestConfig : DownloadableConfig;

public partial class DownloadablesConfig
{
    public Dictionary<string, DownloadableConfig> downloadables;
}
