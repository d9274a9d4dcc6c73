namespace Wrenfield.Dunmarrow.ArtBaker.Output;

static class Files
{
    /// <summary>Writes beside the file and renames, so that no reader ever sees half of it.</summary>
    public static void Replace(string file, byte[] content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        string draft = $"{file}.{Guid.NewGuid():N}.draft";
        File.WriteAllBytes(draft, content);
        const int attempts = 10;
        for (int attempt = 1; File.Exists(draft); attempt++)
        {
            try
            {
                File.Move(draft, file, overwrite: true);
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException && attempt < attempts)
            {
                // On Windows a file can't be replaced while a virus scanner reads it, which is soon over.
                Thread.Sleep(20);
            }
        }
    }

    /// <summary>Leaves a file alone that has this content already, and tells whether it was written.</summary>
    public static bool Update(string file, byte[] content)
    {
        if (File.Exists(file) && File.ReadAllBytes(file).AsSpan().SequenceEqual(content))
            return false;

        Replace(file, content);
        return true;
    }
}
