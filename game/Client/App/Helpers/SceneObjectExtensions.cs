namespace Wrenfield.Dunmarrow.Diorama;

public static class SceneObjectExtensions
{
    /// <summary>The names from its root down, joined by dots.</summary>
    public static string GetSceneObjectPathInHierarchy(this SceneObject sceneObject) =>
        sceneObject.Transform.Parent is { } parent
            ? $"{parent.SceneObject.GetSceneObjectPathInHierarchy()}.{sceneObject.Name}"
            : sceneObject.Name;
}
