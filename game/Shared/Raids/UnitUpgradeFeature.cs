/*
 * Moves unit upgrades along in time and keeps the shop's upgrade flags in step. When the timer of
 * the front entry runs out, the service finishes it and starts the next. Once entries are gone,
 * the timer of an empty queue is destroyed and the marks on shop items are checked against the
 * remaining entries.
 */
namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(typeof(FinishUnitUpgradeSystem), typeof(UnlockUnitUpgradeSystem), typeof(DestroyUnitUpgradeQueueSystem))]
public sealed partial class UnitUpgradeFeature : Feature;

sealed class FinishUnitUpgradeSystem(CoreContext core, MetaContext meta, IUnitUpgradeService upgrades)
    : MetaAddedSystem(meta, MetaMatcher.AllOf(MetaMatcher.UnitUpgradeQueue, MetaMatcher.RemainingSeconds))
{
    readonly IGroup<CoreEntity> queue = core.GetGroup(UnitQueues.Upgrades);

    protected override void ExecuteOnEach(MetaEntity timer)
    {
        // The next upgrade starts at the end of this one, not at the current time, so no time is
        // lost between them: due at 100 and noticed at 103, it still starts at 100. Advance needs
        // a first entry, hence the count.
        if (timer.RemainingSeconds.Value < 1 && queue.count > 0)
            upgrades.Advance(core, Meta, timer.StartEndGameTime.EndGameTime);
    }
}

sealed class UnlockUnitUpgradeSystem(CoreContext core, MetaContext meta, IRequirementService requirements)
    : UnitRequirementSystem(core, meta, requirements)
{
    protected override void Check(MetaEntity item, UnitBalanceValues unit)
    {
        // A locked item keeps its flag as it is. After an upgrade the shop item changes, which
        // brings this check back for the new template.
        if (item.IsUnlocked)
            item.IsUpgradable = IsMet(unit.upgradeConfig.requirement) && UnitRules.HasUpgrade(unit);
    }
}

sealed class DestroyUnitUpgradeQueueSystem(CoreContext core, MetaContext meta)
    : ChangeSystem(core.CreateCollector(CoreMatcher.UnitUpgrade.Removed()))
{
    readonly IGroup<CoreEntity> queue = core.GetGroup(UnitQueues.Upgrades);
    readonly IGroup<MetaEntity> marked = meta.GetGroup(MetaMatcher.UnitBeingUpgraded);

    protected override void ExecuteOnce()
    {
        if (queue.count == 0)
            meta.UnitUpgradeQueueEntity?.IsDestroy = true;

        // The queue is also emptied when its village is unloaded, but the shop stays. So every item that was marked is
        // looked at again.
        foreach (var item in marked)
            item.IsUnitBeingUpgraded = core.TryGetEntityWithUnitUpgrade(item.UnitShopItem.TemplateId) is not null;
    }
}
