using System.IO.Compression;
using System.IO.Hashing;
using System.Text;

namespace DioramaEngine;

/// <summary>Makes bundles of folders. The list to start from is <see cref="BundleManifest.Of"/>.</summary>
public static class BundleWriter
{
    // Every file in the archive gets this date, so that the same content gives the same archive and checksum.
    static readonly DateTimeOffset fixedDate = new(2020, 1, 1, 0, 0, 0, TimeSpan.Zero);

    /// <summary>Writes the list, with its hash, into the folder.</summary>
    public static BundleManifest WriteList(string folder, BundleManifest manifest)
    {
        manifest = Hashed(folder, manifest);
        SafeFile.Write(Path.Combine(folder, BundleManifest.FileName), manifest.ToJson());
        return manifest;
    }

    /// <summary>
    /// Packs the folder into a zip file, and returns the hash and the checksum with which it must be downloaded.
    /// </summary>
    public static (string Hash, uint Checksum) WriteZip(string folder, BundleManifest manifest, string file)
    {
        manifest = Hashed(folder, manifest);
        using var packed = new MemoryStream();
        using (var zip = new ZipArchive(packed, ZipArchiveMode.Create, leaveOpen: true))
        {
            Add(zip, BundleManifest.FileName, AssetKind.Text, manifest.ToJson());
            foreach (var asset in manifest.Assets.DistinctBy(asset => asset.File))
                Add(zip, asset.File, asset.Kind, File.ReadAllBytes(Path.Combine(folder, asset.File)));
        }

        var bytes = packed.ToArray();
        SafeFile.Write(file, bytes);
        return (manifest.Hash, Crc32.HashToUInt32(bytes));
    }

    static BundleManifest Hashed(string folder, BundleManifest manifest)
    {
        var hash = new XxHash128();
        foreach (var asset in manifest.Assets)
        {
            hash.Append(Encoding.UTF8.GetBytes($"{asset.Path}\n{asset.Size}\n"));
            hash.Append(File.ReadAllBytes(Path.Combine(folder, asset.File)));
        }
        return manifest with { Hash = Convert.ToHexStringLower(hash.GetCurrentHash()) };
    }

    static void Add(ZipArchive zip, string name, AssetKind kind, byte[] content)
    {
        var entry = zip.CreateEntry(
            name,
            kind is AssetKind.Picture or AssetKind.Sound ? CompressionLevel.NoCompression : CompressionLevel.Optimal
        );
        entry.LastWriteTime = fixedDate;
        using var stream = entry.Open();
        stream.Write(content);
    }
}
