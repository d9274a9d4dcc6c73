/*
 * Tracks what is being dragged, what is selected and when an entity may be selected, using markers
 * plus a few indexed keys.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Core, GenerateStateListener]
public sealed class DraggedConsumableComponent : IComponent { [PrimaryEntityIndex] public int DragId; public TemplateId TemplateId; }
/// <summary>
/// Either key finds the drag, and a survivor cannot be in two drags at once; a dragged consumable's
/// TemplateId has no such limit.
/// </summary>
[Core, GenerateStateListener, GenerateAnyStateListener]
public sealed class DraggedSurvivorComponent : IComponent { [PrimaryEntityIndex] public int DragId; [PrimaryEntityIndex] public SurvivorId SurvivorId; }
[Core, GenerateStateListener] public sealed class SlotIndexComponent : IComponent { [PrimaryEntityIndex] public int Value; }
[Core] public sealed class SelectableAtDayComponent : IComponent;
[Core] public sealed class SelectableAtNightComponent : IComponent;
[Core] public sealed class SelectableComponent : IComponent;
[Core, GenerateStateListener] public sealed class SelectedComponent : IComponent;
[Core] public sealed class SelectedLayerComponent : IComponent { [EntityIndex] public SelectedLayerType Value; }
/// <summary>
/// Declared for both Core and Meta, so a change to Key affects both contexts.
/// </summary>
[Core, Meta, GenerateStateListener] public sealed class NewIndicatorComponent : IComponent { public string Key; }
