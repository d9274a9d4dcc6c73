/*
 * Builds the UI entities of the gear pop-up when its Gear_PopUp entity is added: the slots, an
 * entry for each consumable, and below each entry an upgrade for each level after the first. Slots
 * and entries depend on the menu, upgrades on their entry. Upgrades carry flags for being done,
 * unlocked and available, and the systems react to one flag by setting or clearing another. The
 * count systems total the upgrades at the entry of the same class. Creating upgrades has to come
 * before marking them, because the marking looks them up by template.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>Slots, consumables and their levels in the gear pop-up. All of it ends with the pop-up.</summary>
[Children(typeof(GearDetailsSlotsFeature), typeof(GearDetailsConsumablesFeature), typeof(GearDetailsUpgradesFeature))]
public sealed partial class GearDetailsFeature : Feature;

[Children(
    typeof(AddActiveGearDetailsSlotsOnGearDetailsUISystem),
    typeof(AddInactiveGearDetailsSlotsOnGearDetailsUISystem)
)]
public sealed partial class GearDetailsSlotsFeature : Feature;

/// <summary>
/// Makes the slots that the player owns. The component with the core id is what tells them from the
/// inactive ones.
/// </summary>
public sealed class AddActiveGearDetailsSlotsOnGearDetailsUISystem(UIContext ui, CoreContext core)
    : UIAddedSystem(ui, UIMatcher.Gear_PopUp)
{
    readonly IGroup<CoreEntity> owned = core.GetGroup(CoreMatcher.ConsumableSlot);

    protected override void ExecuteOnEach(UIEntity menu)
    {
        foreach (var gearSlot in owned)
        {
            var slot = UI.CreateEntity();
            slot.IsGearDetailsSlot = true;
            slot.AddGearDetailsActiveSlot(gearSlot.id);
            slot.AddDependency(menu.id);
        }
    }
}

/// <summary>
/// Makes the remaining slots, those that are configured but have no core entity. With 4 configured
/// and 2 of them owned, this adds 2 and the active system the other 2.
/// </summary>
public sealed class AddInactiveGearDetailsSlotsOnGearDetailsUISystem(UIContext ui, CoreContext core, MetaContext meta)
    : UIAddedSystem(ui, UIMatcher.Gear_PopUp)
{
    protected override void ExecuteOnEach(UIEntity menu)
    {
        for (var index = 0; index < meta.Balance.GetConsumableSlots().slots.Length; index++)
        {
            if (core.TryGetEntityWithConsumableSlot(ConsumableRules.GetSlotId(index)) is not null)
                continue;

            var slot = UI.CreateEntity();
            slot.IsGearDetailsSlot = true;
            // No active component is added, and its absence is what marks the slot as not owned.
            slot.AddDependency(menu.id);
        }
    }
}

[Children(typeof(AddGearDetailsConsumablesOnGearDetailsUISystem), typeof(GearDetailsUpgradeAmountFeature))]
public sealed partial class GearDetailsConsumablesFeature : Feature;

public sealed class AddGearDetailsConsumablesOnGearDetailsUISystem(UIContext ui, CoreContext core)
    : UIAddedSystem(ui, UIMatcher.Gear_PopUp)
{
    readonly IGroup<CoreEntity> consumables = core.GetGroup(CoreMatcher.Consumable);

    protected override void ExecuteOnEach(UIEntity menu)
    {
        foreach (var consumable in consumables)
        {
            var entry = UI.CreateEntity();
            entry.AddGearDetailsConsumable(consumable.id);
            // The count systems find the entry by this class. Their lookup returns a single
            // entity, so it relies on one entry per class.
            entry.AddGearDetailsConsumableClass(consumable.Consumable.ConsumableType);
            entry.AddDependency(menu.id);
        }
    }
}

[Children(
    typeof(GearDetailsIncreaseAmountOnConsumableAlreadyUpgradedAddedSystem),
    typeof(GearDetailsDecreaseAmountOnConsumableAlreadyUpgradedRemovedSystem),
    typeof(GearDetailsIncreaseConsumableMaxAmountOnConsumableUpgradeAddedSystem),
    typeof(GearDetailsDecreaseConsumableMaxAmountOnConsumableUpgradeRemovedSystem)
)]
public sealed partial class GearDetailsUpgradeAmountFeature : Feature;

/// <summary>Counts a change of an upgrade at the entry of its consumable.</summary>
public abstract class GearDetailsCountSystem(UIContext ui, IMatcher<UIEntity> counted, GroupEvent change)
    : EntityReactiveSystem<UIEntity, UIContext>(ui)
{
    protected sealed override IMatcher<UIEntity> Matcher => counted;
    protected sealed override GroupEvent GroupEvent => change;

    /// <summary>
    /// The collected event may be out of date when the system runs, so the present state must still
    /// agree with it: an added upgrade has to match and a removed one must not. An upgrade that has
    /// lost its class is dropped, since it can no longer name its entry.
    /// </summary>
    protected sealed override bool Filter(UIEntity upgrade) =>
        upgrade.HasGearDetailsConsumableUpgradeClass && counted.Matches(upgrade) == (change == GroupEvent.Added);

    protected sealed override void ExecuteOnEach(UIEntity upgrade)
    {
        var kind = upgrade.GearDetailsConsumableUpgradeClass.ConsumableClass;
        // The entry can already be gone while the pop-up closes; then there is nothing to count.
        if (context.TryGetEntityWithGearDetailsConsumableClass(kind) is { } consumable)
            Count(consumable);
    }

    /// <summary>
    /// Receives the entry of the consumable, not the upgrade that changed.
    /// </summary>
    protected abstract void Count(UIEntity consumable);
}

public sealed class GearDetailsIncreaseAmountOnConsumableAlreadyUpgradedAddedSystem(UIContext ui)
    : GearDetailsCountSystem(ui, UIMatcher.GearDetailsConsumableAlreadyUpgraded, GroupEvent.Added)
{
    /// <summary>
    /// Runs once for each upgrade, so a consumable opened with three finished upgrades goes from no
    /// component to 1, 2 and 3.
    /// </summary>
    protected override void Count(UIEntity consumable) =>
        consumable.ReplaceGearDetailsConsumableAlreadyUpgradedAmount(
            consumable.HasGearDetailsConsumableAlreadyUpgradedAmount
                ? consumable.GearDetailsConsumableAlreadyUpgradedAmount.Value + 1
                : 1
        );
}

public sealed class GearDetailsDecreaseAmountOnConsumableAlreadyUpgradedRemovedSystem(UIContext ui)
    : GearDetailsCountSystem(ui, UIMatcher.GearDetailsConsumableAlreadyUpgraded, GroupEvent.Removed)
{
    protected override void Count(UIEntity consumable)
    {
        // Without a count there is nothing to take back. A count that falls to 0 keeps its
        // component.
        if (consumable.HasGearDetailsConsumableAlreadyUpgradedAmount)
            consumable.ReplaceGearDetailsConsumableAlreadyUpgradedAmount(
                consumable.GearDetailsConsumableAlreadyUpgradedAmount.Value - 1
            );
    }
}

public sealed class GearDetailsIncreaseConsumableMaxAmountOnConsumableUpgradeAddedSystem(UIContext ui)
    : GearDetailsCountSystem(ui, UIMatcher.GearDetailsConsumableUpgrade, GroupEvent.Added)
{
    /// <summary>
    /// Counts upgrades whether done or not, which gives the upper limit for the amount above: 4
    /// levels have 3 upgrades.
    /// </summary>
    protected override void Count(UIEntity consumable) =>
        consumable.ReplaceGearDetailsConsumableMaxAmountUpgrades(
            consumable.HasGearDetailsConsumableMaxAmountUpgrades
                ? consumable.GearDetailsConsumableMaxAmountUpgrades.Value + 1
                : 1
        );
}

public sealed class GearDetailsDecreaseConsumableMaxAmountOnConsumableUpgradeRemovedSystem(UIContext ui)
    : GearDetailsCountSystem(ui, UIMatcher.GearDetailsConsumableUpgrade, GroupEvent.Removed)
{
    protected override void Count(UIEntity consumable)
    {
        if (consumable.HasGearDetailsConsumableMaxAmountUpgrades)
            consumable.ReplaceGearDetailsConsumableMaxAmountUpgrades(
                consumable.GearDetailsConsumableMaxAmountUpgrades.Value - 1
            );
    }
}

[Children(
    typeof(AddGearDetailsConsumableUpgradeOnGearDetailsConsumableSystem),
    typeof(MarkUpgradesAsUpgradedSystem),
    typeof(FlagUpgradeUnlockOnRequiredPlayerLevelChangedSystem),
    typeof(FlagUpgradeUnlockOnPlayerLevelChangedSystem),
    typeof(FlagHighestUnlockedConsumableUpgradeAsAvailableSystem),
    typeof(FlagHighestUnlockedConsumableUpgradeAsAvailableIfFirstSystem),
    typeof(FlagCurrentActiveConsumableAsAlreadyUpgradedSystem),
    typeof(RemoveConsumableUpgradeAvailableOnAlreadyUpgradedSystem)
)]
public sealed partial class GearDetailsUpgradesFeature : Feature;

/// <summary>
/// Walks the chain of levels in the balance data and picks the upgrade to offer. The systems below
/// share it, so that they agree on the order.
/// </summary>
static class GearLevels
{
    /// <summary>
    /// Returns the levels of a consumable, from the second to the last. Each comes with the one below it, which names
    /// its price.
    /// </summary>
    public static IEnumerable<(TemplateId Id, ConsumableBalanceValues Below)> Of(
        CoreEntity consumable,
        MetaContext meta
    )
    {
        // Starts at the first level and not at the present one, so finished upgrades are included.
        // A chain A, B, C gives (B, A) and (C, B); a consumable with one level gives nothing. The
        // chain must end, or the loop would not.
        var level = meta.Balance.GetConsumable(consumable.Consumable.FirstConsumableTemplateId);
        while (ConsumableRules.HasUpgrade(level))
        {
            yield return (level.upgrade.next, level);
            level = meta.Balance.GetConsumable(level.upgrade.next);
        }
    }

    /// <summary>The level after the present one is on offer as soon as it is unlocked, also while the pop-up is open.</summary>
    public static void OfferNext(this UIContext ui, ConsumableClass kind)
    {
        // Searches for the lowest order that is not done yet. While next is null the comparison is
        // false, so its negation accepts the first candidate.
        UIEntity? next = null;
        foreach (var upgrade in ui.GetEntitiesWithGearDetailsConsumableUpgradeClass(kind))
        {
            if (
                !upgrade.IsGearDetailsConsumableAlreadyUpgraded
                && !(next?.GearDetailsConsumableUpgrade.Order < upgrade.GearDetailsConsumableUpgrade.Order)
            )
                next = upgrade;
        }
        // Only the lowest open level counts. If order 0 is done, 1 is locked and 2 is unlocked,
        // nothing is offered, so no level can be skipped.
        if (next is { IsGearDetailsConsumableUpgradeUnlocked: true })
            next.IsGearDetailsConsumableUpgradeIsAvailable = true;
    }
}

public sealed class AddGearDetailsConsumableUpgradeOnGearDetailsConsumableSystem(
    UIContext ui,
    CoreContext core,
    MetaContext meta
) : UIAddedSystem(ui, UIMatcher.GearDetailsConsumable)
{
    protected override void ExecuteOnEach(UIEntity entry)
    {
        var consumable = core.GetEntityWithId(entry.GearDetailsConsumable.CoreEntityId);
        // The order counts from 0 at the second level. Requirement and costs come from the level
        // below, because a level describes the step to its successor.
        foreach (var (order, (id, below)) in GearLevels.Of(consumable, meta).Index())
        {
            var upgrade = UI.CreateEntity();
            upgrade.AddGearDetailsConsumableUpgrade(id, order);
            upgrade.AddGearDetailsConsumableUpgradeClass(meta.Balance.GetConsumable(id).consumableType);
            // Adding the requirement is what makes the unlock system check this upgrade for the
            // first time.
            upgrade.AddGearDetailsConsumableUpgradeRequirement(below.upgrade.requirement);
            upgrade.AddGearDetailsConsumableUpgradeCosts(below.upgrade.costs);
            // Tied to the entry and not to the menu, so an upgrade goes when its consumable's
            // entry goes.
            upgrade.AddDependency(entry.id);
        }
    }
}

public sealed class MarkUpgradesAsUpgradedSystem(UIContext ui, CoreContext core, MetaContext meta)
    : UIAddedSystem(ui, UIMatcher.GearDetailsConsumable)
{
    protected override void ExecuteOnEach(UIEntity entry)
    {
        var consumable = core.GetEntityWithId(entry.GearDetailsConsumable.CoreEntityId);
        var present = consumable.ConsumableTemplate.TemplateId;
        // The first level has no upgrade entity. Without this return the loop would not meet the
        // present level and would mark the whole chain as done.
        if (UI.TryGetEntityWithGearDetailsConsumableUpgrade(present) is null)
            return;

        // Marks from the bottom up to and including the present level: at the third of 4 levels,
        // orders 0 and 1 are marked and 2 stays open.
        foreach (var (id, _) in GearLevels.Of(consumable, meta))
        {
            UI.GetEntityWithGearDetailsConsumableUpgrade(id).IsGearDetailsConsumableAlreadyUpgraded = true;
            if (id == present)
                return;
        }
    }
}

public sealed class FlagUpgradeUnlockOnRequiredPlayerLevelChangedSystem(
    UIContext ui,
    MetaContext meta,
    CoreContext core,
    IRequirementService requirements
) : UIAddedSystem(ui, UIMatcher.GearDetailsConsumableUpgradeRequirement)
{
    protected override void ExecuteOnEach(UIEntity upgrade)
    {
        // Without a loaded player level the requirement is not checked and the flag stays unset.
        // The system for changed requirements sets it later.
        if (meta.LoadedPlayerEntity is { HasLevel: true })
            upgrade.IsGearDetailsConsumableUpgradeUnlocked = requirements.ValidateRequirement(
                meta,
                core,
                upgrade.GearDetailsConsumableUpgradeRequirement.Requirement
            );
    }
}

public sealed class FlagUpgradeUnlockOnPlayerLevelChangedSystem(DioramaContexts all, IRequirementService requirements)
    : RequirementBaseSystem(all.Contexts)
{
    readonly IGroup<UIEntity> upgrades = all.UI.GetGroup(UIMatcher.GearDetailsConsumableUpgradeRequirement);

    protected override void ExecuteOnRequirementChange()
    {
        // Writes the result in both directions, so an upgrade can also be locked again. The flag
        // is not part of the group's matcher, so setting it does not disturb the loop.
        foreach (var upgrade in upgrades)
            upgrade.IsGearDetailsConsumableUpgradeUnlocked = requirements.ValidateRequirement(
                all.Contexts.meta,
                all.Contexts.core,
                upgrade.GearDetailsConsumableUpgradeRequirement.Requirement
            );
    }
}

/// <summary>
/// Reacts when an upgrade is both done and unlocked, which is the moment its successor may be
/// offered.
/// </summary>
public sealed class FlagHighestUnlockedConsumableUpgradeAsAvailableSystem(UIContext ui)
    : UIAddedSystem(
        ui,
        UIMatcher.AllOf(
            UIMatcher.GearDetailsConsumableUpgradeUnlocked,
            UIMatcher.GearDetailsConsumableAlreadyUpgraded,
            UIMatcher.GearDetailsConsumableUpgradeClass
        )
    )
{
    protected override void ExecuteOnEach(UIEntity upgrade) =>
        UI.OfferNext(upgrade.GearDetailsConsumableUpgradeClass.ConsumableClass);
}

/// <summary>
/// Covers what the system above misses: a consumable still at its first level has no finished
/// upgrade, and a next level may be unlocked later. Running both is harmless, as the offer is only
/// set again.
/// </summary>
public sealed class FlagHighestUnlockedConsumableUpgradeAsAvailableIfFirstSystem(UIContext ui)
    : UIAddedSystem(
        ui,
        UIMatcher.AllOf(UIMatcher.GearDetailsConsumableUpgradeUnlocked, UIMatcher.GearDetailsConsumableUpgradeClass)
    )
{
    protected override void ExecuteOnEach(UIEntity upgrade) =>
        UI.OfferNext(upgrade.GearDetailsConsumableUpgradeClass.ConsumableClass);
}

public sealed class FlagCurrentActiveConsumableAsAlreadyUpgradedSystem(CoreContext core, UIContext ui)
    : AddedSystem(core, CoreMatcher.ConsumableTemplate)
{
    /// <summary>
    /// Reacts to a new level in the core context while the pop-up is open. The flag then raises the
    /// count, withdraws the old offer and brings the next one. With the pop-up closed, or at the
    /// first level, the lookup finds nothing.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity consumable) =>
        ui.TryGetEntityWithGearDetailsConsumableUpgrade(
            consumable.ConsumableTemplate.TemplateId
        )?.IsGearDetailsConsumableAlreadyUpgraded = true;
}

/// <summary>
/// Withdraws the offer of a finished upgrade. OfferNext only sets the flag and leaves clearing it
/// to this system.
/// </summary>
public sealed class RemoveConsumableUpgradeAvailableOnAlreadyUpgradedSystem(UIContext ui)
    : UIAddedSystem(
        ui,
        UIMatcher.AllOf(UIMatcher.GearDetailsConsumableAlreadyUpgraded, UIMatcher.GearDetailsConsumableUpgradeUnlocked)
    )
{
    protected override void ExecuteOnEach(UIEntity upgrade) =>
        upgrade.IsGearDetailsConsumableUpgradeIsAvailable = false;
}
