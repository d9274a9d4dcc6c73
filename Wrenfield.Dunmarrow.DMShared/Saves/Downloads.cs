/*
 * Describes downloads by hash, checksum, size and address, looked up by string key.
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
}

public partial class ManifestConfig : DownloadableConfig;

public partial class DownloadablesConfig
{
    /// <summary>
    /// Null until assigned, as it has no initializer.
    /// </summary>
    public Dictionary<string, DownloadableConfig> downloadables;
}
