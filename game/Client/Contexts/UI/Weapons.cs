/*
 * Holds the UI state for consumables, gear upgrades and the weapon bar in the survivor details.
 * Gear and weapon items are built from many small components, so listeners can react to one
 * property, such as the cost or the unlocked flag, without the rest changing. Selections are
 * stored as ids or as flags on the chosen item, and comparison results are stored ready for
 * display.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Both presence and Value matter: a component that is present with false does not ask for the
/// delay to be ignored.
/// </summary>
[UI, ContextComponent] public sealed class IgnoreConsumableDelayComponent : IComponent { public bool Value; }
[UI, ContextComponent] public sealed class ConsumableDeadZoneComponent : IComponent { public RectTransform Value; }
[UI, ContextComponent, GenerateStateListener] public sealed class ConsumableSelectedComponent : IComponent;
/// <summary>
/// One UI entity per target, so remove the old one before creating another for the same consumable.
/// </summary>
[UI, GenerateStateListener, GenerateEventListener] public sealed class ConsumableUIComponent : IComponent { [PrimaryEntityIndex] public CoreEntityId Target; }
[UI, ContextComponent] public sealed class DismantleWeaponInfoComponent : IComponent { public WeaponId WeaponId; }
[UI, GenerateStateListener] public sealed class GearDetailsActiveSlotComponent : IComponent { public CoreEntityId CoreEntityId; }
/// <summary>
/// Read with GearDetailsConsumableMaxAmountUpgradesComponent to show progress, for example 2 of 5.
/// Nothing here keeps this value at or below the maximum.
/// </summary>
[UI, GenerateStateListener] public sealed class GearDetailsConsumableAlreadyUpgradedAmountComponent : IComponent { public int Value; }
[UI, GenerateStateListener] public sealed class GearDetailsConsumableAlreadyUpgradedComponent : IComponent;
/// <summary>
/// A primary key, so a consumable class has one entity here.
/// GearDetailsConsumableUpgradeClassComponent uses a shared key for the same enum, because one
/// class can have several upgrades.
/// </summary>
[UI] public sealed class GearDetailsConsumableClassComponent : IComponent { [PrimaryEntityIndex] public ConsumableClass ConsumableClass; }
[UI, GenerateStateListener, GenerateEventListener] public sealed class GearDetailsConsumableComponent : IComponent { public CoreEntityId CoreEntityId; }
[UI, GenerateStateListener] public sealed class GearDetailsConsumableMaxAmountUpgradesComponent : IComponent { public int Value; }
[UI] public sealed class GearDetailsConsumableUpgradeClassComponent : IComponent { [EntityIndex] public ConsumableClass ConsumableClass; }
/// <summary>
/// TemplateId is the unique key and Order is plain data, so two upgrades may share an order, and
/// upgrades can be reordered one by one without a clash.
/// </summary>
[UI, GenerateStateListener, GenerateEventListener]
public sealed class GearDetailsConsumableUpgradeComponent : IComponent { [PrimaryEntityIndex] public TemplateId TemplateId; public int Order; }
[UI, GenerateStateListener] public sealed class GearDetailsConsumableUpgradeCostsComponent : IComponent { public Costs Costs; }
/// <summary>
/// Available and unlocked are separate flags, so setting one does not imply the other, and a view
/// that depends on both has to check both.
/// </summary>
[UI, GenerateStateListener] public sealed class GearDetailsConsumableUpgradeIsAvailableComponent : IComponent;
[UI, GenerateStateListener] public sealed class GearDetailsConsumableUpgradeRequirementComponent : IComponent { public Requirement Requirement; }
[UI, GenerateStateListener] public sealed class GearDetailsConsumableUpgradeUnlockedComponent : IComponent;
[UI, GenerateStateListener] public sealed class GearDetailsSelectedConsumableComponent : IComponent;
[UI, GenerateEventListener] public sealed class GearDetailsSlotComponent : IComponent;
[UI, ContextComponent, GenerateStateListener] public sealed class GearDetailsUpgradeSelectedComponent : IComponent { public TemplateId TemplateId; }
[UI, GenerateStateListener] public sealed class NightPreparationConsumableActiveSlotComponent : IComponent { public CoreEntityId CoreEntityId; }
[UI, GenerateEventListener] public sealed class NightPreparationConsumableSlotComponent : IComponent;
[UI, ContextComponent, GenerateStateListener] public sealed class SurvivorDetailsWeaponBarComponent : IComponent;
/// <summary>
/// The equipped weapon, held apart from the selected one in the next component so the two ids can
/// be compared. This one has no listener, so a change to it alone notifies nobody.
/// </summary>
[UI] public sealed class SurvivorDetailsWeaponBarCurrentSelectedSurvivorEquippedWeaponComponent : IComponent { public MetaEntityId EntityId; }
[UI, GenerateStateListener] public sealed class SurvivorDetailsWeaponBarCurrentSelectedWeaponComponent : IComponent { public MetaEntityId EntityId; }
[UI, GenerateStateListener] public sealed class SurvivorDetailsWeaponBarEmptyItemComponent : IComponent;
[UI, GenerateStateListener] public sealed class SurvivorDetailsWeaponBarIsEquippedBySelectedSurvivorComponent : IComponent;
[UI, GenerateEventListener] public sealed class SurvivorDetailsWeaponBarItemComponent : IComponent;
/// <summary>
/// The position in the bar is unique, and so is the weapon in
/// SurvivorDetailsWeaponBarItemTargetComponent. Reusing an item for another weapon means changing
/// both without meeting a key that is still in use.
/// </summary>
[UI, GenerateEventListener] public sealed class SurvivorDetailsWeaponBarItemIndexComponent : IComponent { [PrimaryEntityIndex] public int Value; }
[UI, GenerateStateListener] public sealed class SurvivorDetailsWeaponBarItemTargetComponent : IComponent { [PrimaryEntityIndex] public MetaEntityId Target; }
[UI, GenerateStateListener] public sealed class SurvivorDetailsWeaponBarNoEquippableWeaponExistsComponent : IComponent;
[UI, GenerateStateListener] public sealed class SurvivorDetailsWeaponBarSelectedSurvivorIsActiveComponent : IComponent;
[UI, GenerateStateListener] public sealed class SurvivorDetailsWeaponBarSelectedSurvivorWeaponTypeComponent : IComponent { public WeaponType WeaponType; }

/// <summary>
/// Holds signed differences for seven stats. Subtract them all in the same direction: ammo of 30
/// against 25 gives 5 one way and -5 the other, and a mix would show gains as losses.
/// </summary>
[UI, GenerateStateListener]
public sealed class SurvivorDetailsWeaponBarWeaponCompareDifferenceComponent : IComponent
{
    public float DeltaDamage;
    public float DeltaRateOfFire;
    public float DeltaRange;
    public float DeltaCrit;
    public float DeltaAccuracy;
    public int DeltaAmmo;
    public int DeltaQuality;
}

/// <summary>
/// Identifies the weapon by template id and not by a MetaEntityId, unlike the selected and equipped
/// weapon components.
/// </summary>
[UI, GenerateStateListener]
public sealed class SurvivorDetailsWeaponBarWeaponCompareIsDefaultWeaponComponent : IComponent { public TemplateId WeaponTemplateId; }
[UI, GenerateStateListener] public sealed class SurvivorDetailsWeaponBarWeaponCompareIsSameWeaponComponent : IComponent;

/// <summary>
/// Absolute values for the same seven stats as the difference component, plus template and rarity,
/// which have no difference there. A new stat belongs in both types.
/// </summary>
[UI, GenerateStateListener]
public sealed class SurvivorDetailsWeaponBarWeaponCompareWeaponStatsComponent : IComponent
{
    public TemplateId WeaponTemplateId;
    public float Damage;
    public float RateOfFire;
    public float Range;
    public float Crit;
    public float Accuracy;
    public int Ammo;
    public int Quality;
    public WeaponRarity Rarity;
}

[UI, ContextComponent, GenerateStateListener] public sealed class SurvivorDetailsWeaponBarWeaponIsDragComponent : IComponent;
[UI, GenerateStateListener, GenerateEventListener] public sealed class WeaponDetailsMenuItemUIComponent : IComponent { public MetaEntityId Target; }
[UI, GenerateStateListener] public sealed class WeaponDetailsSelectedTypeCategoryMenuItemUIComponent : IComponent;
[UI, ContextComponent] public sealed class WeaponDetailsShowForTypeComponent : IComponent { public WeaponType Type; }
/// <summary>
/// One entity per weapon type, found by Type. The selected one is marked by the separate
/// WeaponDetailsSelectedTypeCategoryMenuItemUIComponent flag, which does not move by itself.
/// </summary>
[UI, GenerateStateListener, GenerateEventListener]
public sealed class WeaponDetailsTypeCategoryMenuItemUIComponent : IComponent { [PrimaryEntityIndex] public WeaponType Type; }
[UI, ContextComponent] public sealed class WeaponDetailsWeaponPartsMenuComponent : IComponent;
[UI, ContextComponent, GenerateStateListener] public sealed class WeaponDetailsWindowComponent : IComponent;
/// <summary>
/// Has the same shape as WeaponUpgradeCostsWeaponPartsComponent, a single int Amount, so the
/// component type is all that tells the two numbers apart.
/// </summary>
[UI] public sealed class WeaponUpgradeCostsCurrentWeaponPartsComponent : IComponent { public int Amount; }
[UI] public sealed class WeaponUpgradeCostsWeaponPartsComponent : IComponent { public int Amount; }
