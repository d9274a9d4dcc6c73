/*
 * Keeps the list of worker offers in step with the entities that carry one, by passing each change
 * or removal on to the base class with the entity id alone.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The toolboxes on sale: each lets one more survivor work at the same time.</summary>
public sealed class VillageWorkerShopUIBehaviour
    : AnyEntityStateViewBase<MetaEntityId>,
        IVillageWorkerShopItemAnyStateListener
{
    public Transform? menuItemsParent;

    /// <summary>
    /// Without a menuItemsParent, the parent of the base class is used.
    /// </summary>
    protected override Transform UseAsParent => menuItemsParent ?? base.UseAsParent;

    public void VillageWorkerShopItemChanged(MetaEntityId entityId, TemplateId newTemplateId, int newOrder) =>
        ComponentChanged(entityId);

    public void VillageWorkerShopItemRemoved(MetaEntityId entityId) => ComponentRemoved(entityId);

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.ReplaceVillageWorkerShopItemAnyStateListener(this);
}
