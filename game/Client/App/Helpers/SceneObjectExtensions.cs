namespace Wrenfield.Dunmarrow.Diorama;

public static class SceneObjectExtensions
{
    /// <summary>Returns the names of the objects from the root down to this one, joined by dots.</summary>
    public static string GetSceneObjectPathInHierarchy(this SceneObject sceneObject) =>
        sceneObject.Transform.Parent is { } parent
            ? $"{parent.SceneObject.GetSceneObjectPathInHierarchy()}.{sceneObject.Name}"
            : sceneObject.Name;
}
