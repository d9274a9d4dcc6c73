using Wrenfield.Dunmarrow.Diorama;

namespace Wrenfield.Plugins.Exceptions;

public sealed class SceneObjectException(SceneObject? sceneObject, string? message = null, Exception? inner = null)
    : Exception(
        SceneFaults.Describe($"Exception on SceneObject '{sceneObject?.Name ?? "null"}'", sceneObject, message),
        inner
    );

public sealed class DioramaBehaviourException(
    DioramaBehaviour behaviour,
    string? message = null,
    Exception? inner = null
)
    : Exception(
        SceneFaults.Describe($"Exception on DioramaBehaviour '{behaviour}'", behaviour.SceneObject, message),
        inner
    );

static class SceneFaults
{
    /// <summary>
    /// Describes a fault and where it happened. The root it names is the nearest pooled object, since that tells in
    /// which file to look.
    /// </summary>
    public static string Describe(string what, SceneObject? where, string? message)
    {
        var root = where?.GetInParents<Mould>()?.Transform ?? where?.Transform.Root;
        return $"{what} with root '{root?.Name}'{(message is null ? "" : $" Message: {message}")}";
    }
}
