using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

static class ItemPurchase
{
    /// <summary>Whether the shop asks about an item already, so that a second tap does nothing.</summary>
    public static bool IsUnderWay =>
        UI.HasConfirmPurchaseUIInfo
        || DioramaContexts.SharedInstance.Action.GetGroup(ActionMatcher.PurchaseItemAction).count > 0;
}

/// <summary>An item of the shop whose purchase is confirmed in a pop-up.</summary>
public abstract class PurchasableShopItemUI(ConfirmPurchaseItemType itemType) : UIEntityStateView, IPurchaseUI
{
    /// <summary>For the card's own animations. A purchase fires only the next two triggers.</summary>
    public TriggerViews buyLootCaseExecutedViews = new();
    public TriggerViews buyLootCaseResponseReceivedViews = new();
    public TriggerViews buyLootCaseCancelledViews = new();

    public void BuyThisLootCase()
    {
        if (!ItemPurchase.IsUnderWay)
            NewAction().AddPurchaseItemAction(RawValue, itemType, this);
    }

    public void OnSuccess() => buyLootCaseResponseReceivedViews.Trigger();

    public void OnFailure() => buyLootCaseCancelledViews.Trigger();
}
