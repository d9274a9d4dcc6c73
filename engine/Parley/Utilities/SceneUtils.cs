/*
 * Checks scene names against the XML files in the Scenes folder of the content folder.
 */
namespace Parley;

public static class SceneUtils
{
    /// <summary>Whether the content folder has a scene of each of these names.</summary>
    public static bool AreScenesInBuild(IReadOnlyCollection<string>? uniqueSceneNames)
    {
        if (uniqueSceneNames is null or { Count: 0 })
            return true;

        var folder = Path.Combine(EngineApplication.ContentFolder, "Scenes");
        var scenes = Directory.Exists(folder) ? Directory.GetFiles(folder, "*.xml") : [];
        // Counts the files whose name is asked for, so a name given twice makes this false: A and
        // A want two matches and get one.
        return scenes.Length >= uniqueSceneNames.Count
            && scenes.Select(Path.GetFileNameWithoutExtension).Count(uniqueSceneNames.Contains)
                == uniqueSceneNames.Count;
    }
}
