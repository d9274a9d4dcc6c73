/*
 * Declares the steps of drag and drop as action components. One group names dragged items and drop
 * targets by UIEntityId; the other follows a survivor drag from start to end or reset. Start and
 * reset carry a TouchId, so drags made with different fingers can be told apart.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[Action] public sealed class BeginDragActionComponent : IComponent { public UIEntityId UIEntityId; }
[Action] public sealed class DropActionComponent : IComponent { public UIEntityId DraggedEntityId; }
/// <summary>
/// A click drop has no dragged entity, so the selected one takes that role.
/// </summary>
[Action] public sealed class DropByClickActionComponent : IComponent { public UIEntityId SelectedEntityId; public UIEntityId DroppedByClickOnAssignableId; }
[Action] public sealed class DropOnAssignableActionComponent : IComponent { public UIEntityId DraggedEntityId; public UIEntityId DroppedOnAssignableId; }
[Action] public sealed class SelectDragDroppableInfoActionComponent : IComponent { public UIEntityId DragDroppableInfoEntityId; }

[Action]
public sealed class EndSurvivorDragActionComponent : IComponent
{
    public Vector2 TouchEndPosition;
    public Vector2 GameboardTouchEndPosition;
    /// <summary>
    /// Identifies the input behind the drag, since this step has no TouchId of its own.
    /// </summary>
    public InputCoreEntityPair InputCoreEntityPair;
}

[Action] public sealed class ResetSurvivorDragActionComponent : IComponent { public int TouchId; }
[Action] public sealed class StartSurvivorDragActionComponent : IComponent { public SurvivorId SurvivorId; public int TouchId; public MouldProperty DragMould; }

[Action]
public sealed class SurvivorDroppedOnAssignableInfoActionComponent : IComponent
{
    public SurvivorId SurvivorId;
    public UIEntityId EntityId;
    public int PointerId;
}
