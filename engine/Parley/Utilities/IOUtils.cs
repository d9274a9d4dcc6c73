namespace Parley;

/// <summary>Deletes files. One that can't be deleted is logged and stays.</summary>
public static class IOUtils
{
    /// <summary>Deletes the files directly in the folder.</summary>
    public static void ClearDirectory(string? directory)
    {
        if (!Directory.Exists(directory))
            return;
        foreach (var file in Directory.GetFiles(directory))
            DeleteFile(file);
    }

    public static void DeleteFile(string? filePath)
    {
        if (!File.Exists(filePath))
            return;
        try
        {
            File.Delete(filePath);
        }
        catch (Exception exception) when (SafeFile.IsFileError(exception))
        {
            Log.Exception(exception);
        }
    }
}
