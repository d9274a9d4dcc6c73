/*
 * Lists the upgrades whose class equals the current filter. The owner sets the filter through
 * ChangeConsumableClassFilter, and both that and any added or removed upgrade make the base class
 * go over the whole set of entities again.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The upgrades of one kind of consumable, the highest first.</summary>
public sealed class GearDetailsConsumableUpgradesUI
    : UIEntityGroupStateView<GearDetailsConsumableUpgradeUI>,
        IGearDetailsConsumableUpgradeEventListener
{
    static readonly IMatcher<UIEntity> upgrades = UIMatcher.AllOf(
        UIMatcher.GearDetailsConsumableUpgrade,
        UIMatcher.GearDetailsConsumableUpgradeClass
    );

    public Transform? menuItemsUIParent;

    ConsumableClass consumableClassFilter;

    protected override Transform UseAsParent => menuItemsUIParent ?? base.UseAsParent;

    public void ChangeConsumableClassFilter(ConsumableClass newFilter)
    {
        consumableClassFilter = newFilter;
        // While the list is inactive only the filter is stored, and no items are built.
        if (IsActiveAndEnabled)
            ComponentAddedOrRemoved(GetEntityIds());
    }

    /// <summary>
    /// Passes on all current ids in place of those in the event.
    /// </summary>
    public void GearDetailsConsumableUpgradeAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        ComponentAddedOrRemoved(GetEntityIds());

    protected override IMatcher<UIEntity> GetMatcher() => upgrades;

    /// <summary>
    /// An entity that is not found yields null, which equals no class, so it is left out.
    /// </summary>
    protected override bool Filter(UIEntityId entity) =>
        GetEntity(entity)?.GearDetailsConsumableUpgradeClass.ConsumableClass == consumableClassFilter;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddGearDetailsConsumableUpgradeEventListener(this);
}
