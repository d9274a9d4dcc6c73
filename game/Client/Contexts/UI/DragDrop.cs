/*
 * Models drag and drop between UI entities. What can be dragged stands for a core or a meta
 * entity, whose id it carries as an indexed key. Assignments are recorded by UIEntityId, and being
 * dragged, locked, selected or assigned are flags that come and go independently.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[UI, GenerateStateListener] public sealed class AssignableComponent : IComponent;
/// <summary>
/// Several elements may name the same UIEntityId, and Order gives their sequence among themselves.
/// </summary>
[UI, GenerateStateListener, GenerateEventListener]
public sealed class AssignableElementComponent : IComponent { [EntityIndex] public UIEntityId UIEntityId; public int Order; }
[UI, GenerateStateListener, GenerateAnyStateListener] public sealed class AssignedComponent : IComponent;
/// <summary>
/// The primary index lets an id be assigned in one place only, so clear the old assignment before
/// setting the same id on another entity.
/// </summary>
[UI, GenerateStateListener, GenerateEventListener]
public sealed class AssignedValueComponent : IComponent { [PrimaryEntityIndex] public UIEntityId UIEntityId; }
[UI, GenerateStateListener] public sealed class BeingDraggedComponent : IComponent;
[UI, ContextComponent, GenerateStateListener] public sealed class SelectedClanProjectSlotComponent : IComponent { public MetaEntityId Value; }
/// <summary>
/// One entity at most may stand for a given core entity. DragDroppableMetaInfoComponent has a plain
/// index and allows several for one meta entity.
/// </summary>
[UI, GenerateStateListener] public sealed class DragDroppableCoreInfoComponent : IComponent { [PrimaryEntityIndex] public CoreEntityId CoreEntityId; }
[UI] public sealed class DragDroppableInfoComponent : IComponent;
[UI, ContextComponent] public sealed class DragDroppableInfoSelectedComponent : IComponent;
[UI, GenerateStateListener] public sealed class DragDroppableMetaInfoComponent : IComponent { [EntityIndex] public MetaEntityId MetaEntityId; }
[UI, GenerateStateListener] public sealed class LockedComponent : IComponent;
[UI] public sealed class OtherDragDroppableTargetComponent : IComponent { public UIEntityId Target; }
[UI, ComponentName("Selectable")] public sealed class UISelectableComponent : IComponent;
[UI, ComponentName("Selected"), GenerateStateListener] public sealed class UISelectedComponent : IComponent;
