/*
 * Holds the arguments for equipping, moving, swapping, buying, dragging and upgrading consumables,
 * plus ending or resetting a survivor drag, as components without logic. Slots are named by
 * ConsumableSlotId and kinds of consumable by ConsumableClass, while selecting a consumable or
 * ending its drag goes by CoreEntityId.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Command]
public sealed class EquipCosumableInSlotCommandComponent : IComponent { public ConsumableClass ConsumableClass; public ConsumableSlotId ConsumableSlotId; }
[Command, GenerateGroupEventListener]
public sealed class MoveConsumableInSlotCommandComponent : IComponent { public ConsumableClass ConsumableClass; public ConsumableSlotId ConsumableSlotId; }
/// <summary>
/// Names two slots and no contents, so the handler has to read what lies in them.
/// </summary>
[Command]
public sealed class SwapConsumableSlotCommandComponent : IComponent { public ConsumableSlotId ConsumableSlotIdA; public ConsumableSlotId ConsumableSlotIdB; }
[Command] public sealed class UnequipConsumableFromSlotCommandComponent : IComponent { public ConsumableSlotId ConsumableSlotId; }
/// <summary>
/// A drag is ended by entity but reset by touch id, so the reset has to be matched to its drag
/// through the touch.
/// </summary>
[Command] public sealed class EndConsumableDragCommandComponent : IComponent { public CoreEntityId CoreEntityId; }
[Command, GenerateGroupEventListener] public sealed class EnsureConsumableSlotsInBackendCommandComponent : IComponent;
[Command] public sealed class NightBuyConsumableCommandComponent : IComponent { public ConsumableClass Type; }
[Command] public sealed class ResetConsumableDragCommandComponent : IComponent { public int TouchId; }
[Command] public sealed class SelectConsumableCommandComponent : IComponent { public CoreEntityId ConsumableId; }
[Command] public sealed class SpawnConsumableComponent : IComponent { public ConsumableClass Type; public Vector2 Position; }
[Command] public sealed class EndSurvivorDragCommandComponent : IComponent { public CoreEntityId CoreEntityId; }
[Command] public sealed class ResetSurvivorDragCommandComponent : IComponent { public int TouchId; }
[Command, GenerateGroupEventListener] public sealed class UpgradeConsumableCommandComponent : IComponent { public ConsumableClass ConsumableClass; }
