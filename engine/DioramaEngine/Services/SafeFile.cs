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
            File.Move(draft, file, overwrite: true);
        }
        finally
        {
            File.Delete(draft);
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
