/*
 * Opens the worker shop and starts the purchase of a worker's toolbox. The opening system only
 * chooses a menu. The purchase system checks for a running purchase and for enough money before it
 * sends the message, takes the price and records both for tracking. A running purchase is an
 * action that has both the purchase and the WaitForMessage component.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(typeof(OpenVillageWorkerShopSystem), typeof(PurchaseVillageWorkerActionSystem))]
public sealed partial class VillageWorkerActionFeature : Feature;

static class VillageWorkerPurchase
{
    /// <summary>The purchase of a toolbox that the server hasn't answered.</summary>
    public static ActionEntity? FindRunningWorkerPurchase(this ActionContext actions) =>
        actions
            .GetGroup(ActionMatcher.AllOf(ActionMatcher.PurchaseVillageWorkerAction, ActionMatcher.WaitForMessage))
            .FirstOrDefault();
}

sealed class OpenVillageWorkerShopSystem(ActionContext actions, MetaContext meta, IMenuService menus)
    : ActionSystem(actions, ActionMatcher.OpenWorkerShopMenuAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // A single offer skips the list and goes straight to its confirmation. Without offers
        // nothing opens.
        var offers = meta.GetEntities(MetaMatcher.VillageWorkerShopItem);
        if (offers is [var only])
            menus.OpenConfirmVillageWorkerPurchasePopup(only.id);
        else if (offers.Length > 1)
            menus.OpenVillageWorkerShopPopupMenu();
    }
}

sealed class PurchaseVillageWorkerActionSystem(
    ActionContext actions,
    MetaContext meta,
    UIContext ui,
    MessageContext messages,
    ICurrenciesAndResourcesService wallet,
    IClient client,
    IActionService queue
) : ActionSystem(actions, ActionMatcher.PurchaseVillageWorkerAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Each toolbox is sold once, and the offer stays until the server has answered.
        if (Actions.FindRunningWorkerPurchase() is not null)
        {
            // Cancelling ends this second request before it can send a message or take the price
            // again.
            queue.Cancel(action);
            return;
        }

        var offer = action.PurchaseVillageWorkerAction.VillageWorkerShopItemTemplateId;
        var price = meta
            .Balance.GetRewardBag(meta.Balance.GetVillageWorkerUnlockBalanceValues(offer).rewardBagTemplateId)
            .costs;
        // This check precedes the message and the subtraction, so a player without enough money
        // keeps his wallet unchanged and is led to the treasure shop instead.
        if (!wallet.CanAfford(price))
        {
            Actions.OpenTreasureShop();
            ui.ConfirmVillageWorkerPurchasePopupEntity?.IsDestroy = true;
            return;
        }

        // The price leaves the wallet at once, while the answer is still awaited. Offer and price
        // are kept together for tracking.
        action.WaitFor(messages, new PurchaseVillageWorkerMessage(client, offer));
        wallet.Subtract(price);
        ui.ReplaceTrackingPurchaseVillageWorker(offer, price);
    }
}
