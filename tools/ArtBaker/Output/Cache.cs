using System.IO.Hashing;

namespace Wrenfield.Dunmarrow.ArtBaker.Output;

/// <summary>
/// Finished work by the hash of what it was made from, one file each. All checkouts of a user share it: a file
/// appears only when it is whole, and one that is damaged counts as missing.
/// </summary>
public sealed class Cache(string folder)
{
    const int ChecksumBytes = sizeof(ulong);

    static readonly TimeSpan keptFor = TimeSpan.FromDays(14);

    public static Cache OfUser() => new(Path.Combine(UserCacheFolder(), "Dunmarrow", "art"));

    public byte[] GetOrAdd(UInt128 key, Func<byte[]> make)
    {
        if (Find(key) is { } known)
            return known;

        byte[] content = make();
        Add(key, content);
        return content;
    }

    public byte[]? Find(UInt128 key)
    {
        FileInfo file = new(PathOf(key));
        if (!file.Exists || file.Length < ChecksumBytes)
            return null;

        byte[] stored = File.ReadAllBytes(file.FullName);
        if (BitConverter.ToUInt64(stored) != XxHash3.HashToUInt64(stored.AsSpan(ChecksumBytes)))
            return null;

        if (DateTime.UtcNow - file.LastWriteTimeUtc > TimeSpan.FromDays(1))
            file.LastWriteTimeUtc = DateTime.UtcNow;
        return stored[ChecksumBytes..];
    }

    public void Add(UInt128 key, byte[] content) =>
        Files.Replace(PathOf(key), [.. BitConverter.GetBytes(XxHash3.HashToUInt64(content)), .. content]);

    /// <summary>Waits until no other bake runs, so that checkouts don't trace the same models side by side.</summary>
    public IDisposable Reserve()
    {
        Directory.CreateDirectory(folder);
        string file = Path.Combine(folder, "lock");
        while (true)
        {
            try
            {
                return new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (File.Exists(file))
            {
                Thread.Sleep(200);
            }
        }
    }

    public void DropUnused()
    {
        foreach (DirectoryInfo drawer in new DirectoryInfo(folder).EnumerateDirectories())
        foreach (
            FileInfo file in drawer.EnumerateFiles().Where(file => DateTime.UtcNow - file.LastWriteTimeUtc > keptFor)
        )
            file.Delete();
    }

    string PathOf(UInt128 key)
    {
        string name = $"{key:x32}";
        return Path.Combine(folder, name[..2], name[2..]);
    }

    static string UserCacheFolder()
    {
        if (Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { Length: > 0 } chosen)
            return chosen;
        if (OperatingSystem.IsWindows())
            return Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData);

        string home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        return home.Length == 0
            ? Path.GetTempPath()
            : Path.Combine(home, OperatingSystem.IsMacOS() ? "Library/Caches" : ".cache");
    }
}
