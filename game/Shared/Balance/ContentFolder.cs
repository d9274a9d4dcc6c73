namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Finds <c>content/</c>: beside a published program, or at the root of the clone it was built in.</summary>
public static class ContentFolder
{
    public static string Root => field ??= Find();

    public static string Balance => Path.Combine(Root, "balance");

    static string Find()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
        {
            var content = Path.Combine(folder.FullName, "content");
            if (Directory.Exists(content))
                return content;
        }

        throw new DirectoryNotFoundException($"There is no folder 'content' in or above {AppContext.BaseDirectory}.");
    }
}
