/*
 * Opens the pop-up that asks the player to confirm a purchase, closes questions about daily offers
 * that are gone, and books gold packages. A UI entity holding the purchase info starts the
 * process, and the pop-up is linked to it by id. Gold packages take a separate path, started by a
 * message entity.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    typeof(CreateConfirmIAPGoodModePopupOnConfirmIAPGoodUIInfoSystem),
    typeof(CreateConfirmPurchaseUIOnConfirmPurchaseUIInfoSystem),
    typeof(DestroyConfirmPurchaseUIOnDailyOfferDestroyedOrChangedSystem)
)]
public sealed partial class ConfirmPurchaseUIFeature : Feature;

public sealed class CreateConfirmPurchaseUIOnConfirmPurchaseUIInfoSystem(UIContext ui, IMenuService menus)
    : UIAddedSystem(ui, UIMatcher.ConfirmPurchaseUIInfo)
{
    protected override void ExecuteOnEach(UIEntity confirmation)
    {
        // While a confirmation is open, a further one is ignored: the pop-up keeps its link to the
        // first.
        if (menus.IsConfirmItemPurchase_PopUpOpen)
            return;

        menus.OpenConfirmItemPurchase_PopUp(asGlobalPopup: true);
        UI.ConfirmItemPurchase_PopUpEntity?.ReplaceDependency(confirmation.id);
    }
}

/// <summary>A question about an offer ends with the offer's day.</summary>
public sealed class DestroyConfirmPurchaseUIOnDailyOfferDestroyedOrChangedSystem(UIContext ui)
    : ChangeSystem(ui.CreateCollector(UIMatcher.DailyOffer.AddedOrRemoved()))
{
    readonly IGroup<UIEntity> questions = ui.GetGroup(UIMatcher.ConfirmPurchaseDailyOfferInfos);
    readonly IGroup<UIEntity> offers = ui.GetGroup(UIMatcher.DailyOffer);

    protected override void ExecuteOnce()
    {
        foreach (var question in questions)
        {
            var asked = question.ConfirmPurchaseDailyOfferInfos;
            // Id and index must both match, so a question about index 2 ends when only index 1 of
            // the same reward remains. The |= keeps a flag that was set elsewhere.
            question.IsDestroy |= !offers.Any(offer =>
                offer.DailyOffer.RewardId == asked.RewardId && offer.DailyOffer.RewardIndex == asked.RewardIndex
            );
        }
    }
}

[Children(typeof(BuyGoldPackageSystem))]
public sealed partial class BuyGoldPackageFeature : Feature;

/// <summary>The server's answer names no amounts, so the client books the exchange itself.</summary>
public sealed class BuyGoldPackageSystem(UIContext ui, MetaContext meta, ICurrenciesAndResourcesService wallet)
    : UIAddedSystem(ui, UIMatcher.BuyGoldPackageMessage)
{
    protected override void ExecuteOnEach(UIEntity message)
    {
        // Price and amount both come from the balance data, as the message carries only the
        // template id.
        var package = meta.Balance.GetGoldPackage(message.BuyGoldPackageMessage.TemplateId).meta;
        wallet.Subtract(package.costs);
        wallet.Add(new CurrencyConfig(package.amount, 0));
    }
}
