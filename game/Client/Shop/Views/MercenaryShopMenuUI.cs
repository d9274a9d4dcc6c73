/*
 * Shows a card for the UI entities that have mercenary info and are marked active. Events about
 * them go to the base group view, which is given the condition by GetMatcher and Filter.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class MercenaryShopMenuUI
    : UIEntityGroupStateView<MercenaryShopMenuItemUI>,
        IActiveMercenaryInfoAddedOrRemovedEventListener
{
    public Transform? MercenaryItemParent;

    protected override Transform UseAsParent => MercenaryItemParent ?? base.UseAsParent;

    public void ActiveMercenaryInfoAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<UIEntity> GetMatcher() =>
        UIMatcher.AllOf(UIMatcher.MercenaryInfo, UIMatcher.MercenaryInfoActive);

    /// <summary>
    /// Has to state the same condition as GetMatcher. An entity that is gone or has lost either
    /// component fails the pattern.
    /// </summary>
    protected override bool Filter(UIEntityId entity) =>
        GetEntity(entity) is { HasMercenaryInfo: true, IsMercenaryInfoActive: true };

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.Add<IActiveMercenaryInfoAddedOrRemovedEventListener>(this);
}
