/*
 * Declares actions for weapons and consumables: viewing details, equipping, upgrading, dismantling
 * and dragging consumables. Dismantling is split between a request holding the weapon's entity id,
 * a payload-free cancel and a message with its own args. A consumable drag runs from start to end
 * or reset, and the placing and slot moves are separate actions. Some types act on an explicit id,
 * while others rely on the current selection and carry less data.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[Action, SimpleMessageAction(generateFilter: false), ActionButton] public sealed class DismantleWeaponMessageActionComponent : DismantleWeaponMessageArgs, IComponent;
[Action] public sealed class CancelDismantleWeaponActionComponent : IComponent;
[Action] public sealed class CloseWeaponDetailsActionComponent : IComponent;
[Action] public sealed class DismantleWeaponActionComponent : IComponent { public MetaEntityId EntityId; }

[Action]
public sealed class EndConsumableDragActionComponent : IComponent
{
    public Vector2 TouchEndPosition;
    public Vector2 GameboardTouchEndPosition;
    /// <summary>
    /// Links the end of the drag to its input, as there is no TouchId here to match against the
    /// start.
    /// </summary>
    public InputCoreEntityPair InputCoreEntityPair;
}

/// <summary>
/// Names the input entity as well as the touch, whereas the survivor drag reset uses a TouchId
/// alone.
/// </summary>
[Action] public sealed class ResetConsumableDragActionComponent : IComponent { public InputEntityId InputEntityId; public int TouchId; }
[Action] public sealed class StartConsumableDragActionComponent : IComponent { public int TouchId; public TemplateId TemplateId; }
/// <summary>
/// Names only the weapon; the survivor is whichever one is currently selected, so a selection must
/// exist first. SurvivorDetailsEquipWeaponToSurvivorActionComponent names both.
/// </summary>
[Action] public sealed class EquipWeaponToCurrentSelectedSurvivorActionComponent : IComponent { public MetaEntityId EntityId; }
[Action] public sealed class MoveConsumableInSlotActionComponent : IComponent { public CoreEntityId ConsumableEntityId; public CoreEntityId SlotEntityId; }
/// <summary>
/// The consumable comes from the current selection, so only the target slot is given; use
/// MoveConsumableInSlotActionComponent to name both.
/// </summary>
[Action] public sealed class MoveSelectedConsumableInSlotActionComponent : IComponent { public CoreEntityId SlotEntityId; }
[Action] public sealed class OpenWeaponDetailsForSpecificWeaponActionComponent : IComponent { public MetaEntityId EntityId; }
[Action] public sealed class OpenWeaponDetailsForWeaponTypeActionComponent : IComponent { public WeaponType WeaponType; }
[Action] public sealed class PlaceConsumableActionComponent : IComponent { public ConsumableClass ConsumableType; public Vector2 Position; }
[Action] public sealed class SelectGearDetailsConsumableActionComponent : IComponent { public UIEntityId UIEntityId; }
/// <summary>
/// Fixes the upgrade choice by TemplateId; UpgradeToSelectedGearDetailsUpgradeConsumableComponent
/// has no fields and so depends on a choice made earlier.
/// </summary>
[Action] public sealed class SelectGearDetailsConsumableUpgradeComponent : IComponent { public TemplateId TemplateId; }
[Action] public sealed class SelectWeaponDetailsCategoryItemActionComponent : IComponent { public UIEntityId Identifier; }

[Action]
public sealed class SurvivorDetailsEquipWeaponToSurvivorActionComponent : IComponent
{
    /// <summary>
    /// Shares its type with TargetSurvivorEntityId, so the compiler will not catch the weapon and
    /// survivor being swapped.
    /// </summary>
    public MetaEntityId WeaponEntityId;
    public MetaEntityId TargetSurvivorEntityId;
}

[Action] public sealed class SurvivorDetailsWeaponBarBeginDragActionComponent : IComponent;
[Action] public sealed class SurvivorDetailsWeaponBarEndDragActionComponent : IComponent;
[Action] public sealed class UpgradeConsumableActionComponent : IComponent { public TemplateId TemplateId; }
[Action] public sealed class UpgradeToSelectedGearDetailsUpgradeConsumableComponent : IComponent;
[Action] public sealed class WeaponDetailsBackToSurvivorDetailsActionComponent : IComponent;
[Action] public sealed class WeaponDetailsChangeShowingWeaponTypeActionComponent : IComponent { public WeaponType WeaponType; }
[Action, SimpleMessageAction(generateFilter: true), ActionButton] public sealed class UpgradeWeaponMessageActionComponent : UpgradeWeaponMessageArgs, IComponent;
