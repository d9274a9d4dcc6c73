/*
 * Activates the target when it starts, if one is set.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class NonEditorActivator : DioramaBehaviour
{
    public SceneObject? target;

    protected override void OnStart() => target?.SetActive(true);
}
