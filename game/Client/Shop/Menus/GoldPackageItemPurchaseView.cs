/*
 * Shows a gold package in the purchase confirmation and reports when buying it starts and
 * succeeds. The handle given to InitializeListener brings the package's data, while the base's own
 * listener waits for the answer to Purchase. That second listener is added in Purchase and removed
 * at the first answer, so one purchase gives one success.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class GoldPackageItemPurchaseView
    : ItemPurchaseBaseView,
        IConfirmPurchaseGoldPackageInfosStateListener,
        IBuyGoldPackageMessageGroupEventListener
{
    public StringViews TitleViews = new();
    public IntViews GoldAmountViews = new();
    public StringViews GoldPackageIdViews = new();
    public CostsViews CostsViews = new();
    public StringViews VisualizationIdViews = new();

    public override Costs Price => CostsViews.Value;

    public override void InitializeListener(UIEntityId confirmation, IListenerHandle handle)
    {
        // Clearing after registering could wipe values the listener has just written.
        ClearViews();
        handle.ReplaceConfirmPurchaseGoldPackageInfosStateListener(confirmation, this);
    }

    public override void ClearViews()
    {
        Views.Clear(TitleViews, GoldAmountViews, GoldPackageIdViews, CostsViews);
        Views.Clear(VisualizationIdViews, HasEnoughCurrencyViews);
    }

    public override void Purchase()
    {
        // Must come before the trigger, or an answer that arrives at once would be missed.
        listener?.ReplaceBuyGoldPackageMessageGroupEventListener(this);
        PurchaseStartedViews.Trigger();
    }

    public void ConfirmPurchaseGoldPackageInfosChanged(
        TemplateId newTemplateId,
        int newAmount,
        Costs newCosts,
        string newVisualisationId,
        string newTitleId
    )
    {
        TitleViews.Value = newTitleId;
        GoldAmountViews.Value = newAmount;
        GoldPackageIdViews.Value = newTemplateId.value;
        VisualizationIdViews.Value = newVisualisationId;
        // A gold package passes no room, so the base reports PurchaseRoom.Enough to the pop-up.
        SetHasEnoughCurrency(CostsViews.Value = newCosts);
    }

    public void ConfirmPurchaseGoldPackageInfosRemoved() { }

    public void BuyGoldPackageMessageAdded(UIEntityId entityId, BuyGoldPackageMessageComponent component)
    {
        listener?.TryRemoveBuyGoldPackageMessageGroupEventListener();
        PurchaseSuccessfulViews.Trigger();
    }

    public void BuyGoldPackageMessageRemoved(UIEntityId entityId, BuyGoldPackageMessageComponent component) { }
}
