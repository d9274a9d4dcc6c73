/*
 * Lists the core entities that have a unit upgrade, showing them with UpgradeQueueItemUI. The
 * listener hands added and removed entities on to the base class, which gets its matcher, parent
 * and asset path from the overrides here.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class UpgradeQueueUI : CoreEntityGroupStateView<UpgradeQueueItemUI>, IUnitUpgradeEventListener
{
    public Transform? upgradeQueueItemParent;

    protected override Transform UseAsParent => upgradeQueueItemParent ?? base.UseAsParent;

    public void UnitUpgradeAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.UnitUpgrade;

    protected override void InitializeListener(IListenerHandle listener) => listener.AddUnitUpgradeEventListener(this);

    protected override AssetPath GetAssetPath(CoreEntityId entity) =>
        AssetPath.FromPath("Moulds/DunmarrowEngineMoulds/PoolResources/Menu/UpgradeQueueItemUI.mould");
}
