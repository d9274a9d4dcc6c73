/*
 * Holds input state about units and focus: the focused core entity with its focus type, the touch
 * tolerance and the time of the last unit spawn. These exist once for the context; the grid offset
 * of a dragged entity is the one value set on an entity.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[Input, ContextComponent] public sealed class CanFocusUnitsComponent : IComponent;
[Input, ContextComponent] public sealed class FocusCoreEntityComponent : IComponent { public CoreEntityId Value; public FocusType FocusType; }
[Input, ContextComponent] public sealed class TouchToleranceComponent : IComponent { public float Value; }
[Input] public sealed class DraggedEntityGridOffsetComponent : IComponent { public Int2 Value; }
[Input, ContextComponent] public sealed class LastUnitSpawnActionTimeComponent : IComponent { public float Value; }
