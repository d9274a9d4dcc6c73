namespace DioramaEngine;

/// <summary>
/// Keeps a second copy of the program off the same data folder, where each would write over the other's files. The
/// system lets go of it even if the program crashes.
/// </summary>
public sealed class DataFolderLock : IDisposable
{
    // The numbers that Linux, macOS and Windows give to a file that another program keeps to itself.
    static readonly int[] sharingViolations = [11, 35, 32];

    readonly FileStream? file;

    public DataFolderLock(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            file = new(Path.Combine(folder, "running.lock"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
        }
        catch (IOException exception) when (sharingViolations.Contains(exception.HResult & 0xFFFF))
        {
            IsTaken = true;
        }
        catch (Exception exception) when (SafeFile.IsFileError(exception))
        {
            // Nothing can be written to the folder at all. The game has a better message for that.
        }
    }

    /// <summary>Whether another copy of the program has the folder.</summary>
    public bool IsTaken { get; }

    public void Dispose() => file?.Dispose();
}
