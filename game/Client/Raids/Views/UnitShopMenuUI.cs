using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The kinds of units that can be trained. All tabs of the unit shop show them, each with other facts.</summary>
public sealed class UnitShopMenuUI : MetaEntityGroupStateView<UnitShopMenuItemUI>, IUnitShopItemEventListener
{
    public Transform? unitShopMenuItemParent;

    protected override Transform UseAsParent => unitShopMenuItemParent ?? base.UseAsParent;

    public void UnitShopItemAddedOrRemoved(ICollection<MetaEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<MetaEntity> GetMatcher() => MetaMatcher.UnitShopItem;

    protected override void InitializeListener(IListenerHandle listener) => listener.AddUnitShopItemEventListener(this);

    protected override AssetPath GetAssetPath(MetaEntityId entity) =>
        AssetPath.FromPath("Moulds/DunmarrowEngineMoulds/PoolResources/Menu/UnitShopMenuItemUI.mould");
}
