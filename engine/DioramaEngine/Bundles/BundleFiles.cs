/*
 * Opens a bundle from a folder or zip and serves its files. The constructor checks a zip's entries
 * first, then loads the manifest, through Read where one exists. Read works until Dispose closes
 * the zip.
 */
using System.IO.Compression;

namespace DioramaEngine;

/// <summary>The files of a bundle, in a folder or a zip file. Any thread may read them.</summary>
sealed class BundleFiles : IDisposable
{
    const int UnixFileKind = 0xF000;
    const int UnixLink = 0xA000;

    readonly Lock gate = new();
    readonly ZipArchive? zip;

    /// <exception cref="InvalidDataException">It is no sound bundle.</exception>
    public BundleFiles(string path)
    {
        Root = Path.GetFullPath(path);
        zip = Directory.Exists(path) ? null : ZipFile.OpenRead(path);
        try
        {
            if (zip?.Entries.FirstOrDefault(LeadsOut) is { } stray)
                throw new InvalidDataException($"The path '{stray.FullName}' leads out of it.");
            // Only a folder may lack the list: it gets one made from its files, with an empty
            // hash. A zip without it fails in Read.
            Manifest =
                zip is null && !File.Exists(Path.Combine(Root, BundleManifest.FileName))
                    ? BundleManifest.Of(Root)
                    : BundleManifest.Parse(Read(BundleManifest.FileName));
        }
        catch
        {
            // A failed constructor hands out no object to dispose, so the zip file would stay
            // open.
            zip?.Dispose();
            throw;
        }
    }

    public string Root { get; }
    public BundleManifest Manifest { get; }

    public byte[] Read(string file)
    {
        if (zip is null)
            return File.ReadAllBytes(Path.Combine(Root, file));

        // Entries share the archive's one stream, so the whole copy stays under the lock.
        lock (gate)
        {
            using var source = zip.GetEntry(file)?.Open()
                ?? throw new InvalidDataException($"It has no file '{file}'.");
            using var content = new MemoryStream();
            source.CopyTo(content);
            return content.ToArray();
        }
    }

    public void Dispose()
    {
        lock (gate)
            zip?.Dispose();
    }

    /// <summary>
    /// The upper 16 bits can hold a Unix mode: 0xA1FF &amp; 0xF000 gives 0xA000, a symbolic link.
    /// </summary>
    static bool LeadsOut(ZipArchiveEntry entry) =>
        !SafeFile.StaysInside(entry.FullName.TrimEnd('/'))
        || (entry.ExternalAttributes >> 16 & UnixFileKind) == UnixLink;
}
