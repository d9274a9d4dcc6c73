/*
 * Asks about a daily offer and buys it on a yes. The first system copies slot, reward and price
 * onto the confirmation; the second uses the slot to find the live offer again and sends the
 * commands from that.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    typeof(CreateConfirmPurchaseDailyOfferInfosOnPurchaseItemActionSystem),
    typeof(PurchaseDailyOfferOnConfirmPurchaseItemActionSystem)
)]
public sealed partial class DailyOfferFeature : Feature;

sealed class CreateConfirmPurchaseDailyOfferInfosOnPurchaseItemActionSystem(ActionContext actions, UIContext ui)
    : AskAboutItemSystem(actions, ui, ConfirmPurchaseItemType.DailyOffer)
{
    protected override void Describe(UIEntity item, UIEntity confirmation) =>
        confirmation.AddConfirmPurchaseDailyOfferInfos(
            item.DailyOfferSlot.SlotNumber,
            item.DailyOffer.RewardId,
            item.DailyOffer.Price,
            item.DailyOffer.RewardIndex
        );
}

sealed class PurchaseDailyOfferOnConfirmPurchaseItemActionSystem(
    ActionContext actions,
    UIContext ui,
    CommandContext commands,
    ICurrenciesAndResourcesService wallet
) : ActionSystem(actions, ActionMatcher.ConfirmPurchaseItemAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // The offer may have gone while the question was open. If its slot is empty or has no day,
        // no command is sent.
        if (
            ui.ConfirmPurchaseUIInfoEntity is not { HasConfirmPurchaseDailyOfferInfos: true } confirmation
            || ui.TryGetEntityWithDailyOfferSlot(confirmation.ConfirmPurchaseDailyOfferInfos.SlotIndex)
                is not { HasDailyOfferDay: true } offer
        )
            return;

        if (!wallet.CanAfford(offer.DailyOffer.Price))
        {
            // The yes has already hidden the question; this cancel is what marks it for
            // destruction.
            Actions.CreateEntity().IsCancelPurchaseItemAction = true;
            return;
        }

        commands.CreateEntity().AddPayAheadCommand(offer.DailyOffer.Price);
        // Slot numbers count from 1 but the command takes them from 0, so slot 3 is sent as 2.
        commands
            .CreateEntity()
            .AddBuyDailyOfferCommand(offer.DailyOfferSlot.SlotNumber - 1, offer.DailyOfferDay.DayIndex);
    }
}
