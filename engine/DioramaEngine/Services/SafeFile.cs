namespace DioramaEngine;

public static class SafeFile
{
    /// <summary>Writes beside the file and then renames, so that a crash leaves the old content or the new, never a mix.</summary>
    public static void Write(string file, ReadOnlySpan<byte> content, bool ownerOnly = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        var draft = $"{file}.{Guid.NewGuid():N}.tmp";
        try
        {
            using (var stream = File.Create(draft))
            {
                if (ownerOnly && !OperatingSystem.IsWindows())
                    File.SetUnixFileMode(stream.SafeFileHandle, UnixFileMode.UserRead | UnixFileMode.UserWrite);
                stream.Write(content);
                stream.Flush(flushToDisk: true);
            }
            Replace(draft, file);
        }
        finally
        {
            File.Delete(draft);
        }
    }

    // On Windows a file can't be replaced while a virus scanner or a backup reads it, which is soon over.
    static void Replace(string draft, string file)
    {
        const int attempts = 10;
        for (var attempt = 1; ; attempt++)
        {
            try
            {
                File.Move(draft, file, overwrite: true);
                return;
            }
            catch (Exception exception) when (IsFileError(exception) && attempt < attempts)
            {
                Thread.Sleep(20);
            }
        }
    }

    /// <summary>Whether a path that came from outside stays below the folder that it is joined to.</summary>
    public static bool StaysInside(string relativePath) =>
        !relativePath.Contains(':') && relativePath.Split('/', '\\').All(step => step is not ("" or ".."));

    /// <summary>A name that came from outside, as one step of a path.</summary>
    public static string Step(string name) =>
        Uri.EscapeDataString(name) is var step && step.Trim('.') == "" ? $"_{step}_" : step;

    /// <summary>Whether the exception is one of those by which the file system says no.</summary>
    public static bool IsFileError(Exception exception) => exception is IOException or UnauthorizedAccessException;
}
