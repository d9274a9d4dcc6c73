/*
 * Forms the common base of shop cards that sell either a virtual good or an IAP good. The change
 * callbacks hand the good to its data view and set a flag, and OnBuyGold follows that flag to the
 * right Purchase. Subclasses supply PromotionOf, which InitializeListener calls once to decide
 * whether the promotion views are set up. CleanUp undoes all of this.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A card that sells a good of the store, for money, or a package of gold, for gems.</summary>
public abstract class GoodShopItemUI : UIEntityStateView, IVirtualGoodItemStateListener, IIAPGoodItemStateListener
{
    public VirtualGoodShopDataView? VirtualGoodShopDataView;
    public IAPGoodShopDataView? IAPGoodShopDataView;
    public SpawnableMouldCoreEntityIdView? PromotionCreateViews;
    public PromotionView? PromotionView;
    public BoolViews IsPromotionViews = new();
    public BoolViews IsIAPGoodViews = new();
    public BoolViews IsVirtualGoodViews = new();

    public void OnBuyGold()
    {
        // IAP is tested first and so wins if both flags are set; with neither set, nothing is
        // bought.
        if (IsIAPGoodViews.Value)
            IAPGoodShopDataView?.Purchase();
        else if (IsVirtualGoodViews.Value)
            VirtualGoodShopDataView?.Purchase();
    }

    public void VirtualGoodItemChanged(MetaEntityId newEntityId)
    {
        VirtualGoodShopDataView?.Setup(newEntityId);
        // Set even if no data view is assigned, as the flag describes the good and not the view.
        IsVirtualGoodViews.Value = true;
    }

    public void VirtualGoodItemRemoved()
    {
        VirtualGoodShopDataView.TryClear();
        IsVirtualGoodViews.Clear();
    }

    public void IAPGoodItemChanged(IAPEntityId newEntityId)
    {
        IAPGoodShopDataView?.Setup(newEntityId);
        IsIAPGoodViews.Value = true;
    }

    public void IAPGoodItemRemoved()
    {
        IAPGoodShopDataView.TryClear();
        IsIAPGoodViews.Clear();
    }

    /// <summary>Lets what was bought fly from this card to its counter.</summary>
    internal void Fly(RewardObjectType reward, int amount) =>
        Singletons.CollectibleResourceFactory.CreateCollectable(
            reward,
            amount,
            new EntityInteractableUIId<UIEntityId>("GoldShopItemSpawnValue", RawValue)
        );

    /// <summary>Returns the promotion to which the entry belongs, or null.</summary>
    protected abstract CoreEntityId? PromotionOf(UIEntity entry);

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.ReplaceVirtualGoodItemStateListener(identifier, this);
        listener.ReplaceIAPGoodItemStateListener(identifier, this);
        // An ordinary good gives null and leaves here, with the promotion flag and views
        // untouched.
        if (PromotionOf(UI.GetEntityWithId(identifier)) is not { } promotion)
            return;

        IsPromotionViews.Value = true;
        PromotionCreateViews?.Setup(promotion);
        PromotionView?.Setup(promotion);
    }

    protected override void CleanUp()
    {
        // The removal callbacks clear each data view together with its flag, so a cleared card
        // can't route a purchase to an old good.
        VirtualGoodItemRemoved();
        IAPGoodItemRemoved();
        PromotionCreateViews.TryClear();
        PromotionView.TryClear();
        IsPromotionViews.Clear();
    }
}

public sealed class PromotionShopItemUI : GoodShopItemUI
{
    /// <summary>
    /// Takes the parent of the item's core dependency as the promotion; a missing entity fails the
    /// pattern and gives null, like an unmarked item.
    /// </summary>
    protected override CoreEntityId? PromotionOf(UIEntity entry) =>
        Meta.GetEntityWithId(entry.PromotionShopItemInfo.EntityId)
            is { IsPromotionShopItemComesFromPromotion: true } item
            ? item.CoreDependency.ParentEntityId
            : null;
}
