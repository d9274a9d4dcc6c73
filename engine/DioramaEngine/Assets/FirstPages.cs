namespace DioramaEngine;

/// <summary>
/// Notes in the data folder which pages the first picture of a start has shown, so that the next start needn't wait until
/// they are asked for. Whatever the file says changes nothing but the time.
/// </summary>
sealed class FirstPages(string dataFolder)
{
    readonly string file = Path.Combine(dataFolder, "first-pages.txt");

    /// <summary>The names of the pages. There are none if the file can't be read.</summary>
    public IReadOnlyList<string> Read()
    {
        try
        {
            return File.Exists(file) ? File.ReadAllLines(file) : [];
        }
        catch (Exception exception) when (SafeFile.IsFileError(exception))
        {
            return [];
        }
    }

    public void Write(IEnumerable<string> pages)
    {
        try
        {
            File.WriteAllLines(file, pages);
        }
        catch (Exception exception) when (SafeFile.IsFileError(exception))
        {
            Log.Info($"{file} can't be written, so the next start takes longer: {exception.Message}");
        }
    }
}
