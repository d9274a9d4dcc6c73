/*
 * Opens the pop-ups for store goods and subscriptions, and ends or alters the subscription
 * question when the store answers. Each pop-up is linked by id to the UI entity that asked. Store
 * answers find their question through PurchaseEntityId, so the result of another purchase leaves
 * it alone.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>The gold pass and the ad-free mode each have a pop-up of their own.</summary>
public sealed class CreateConfirmIAPGoodModePopupOnConfirmIAPGoodUIInfoSystem(
    UIContext ui,
    IAPContext iap,
    IMenuService menus
) : UIAddedSystem(ui, UIMatcher.ConfirmPurchaseIAPGoodUIInfo)
{
    protected override void ExecuteOnEach(UIEntity question)
    {
        var product = iap.GetEntityWithIAPProduct(question.ConfirmPurchaseIAPGoodUIInfo.ProductId);
        // The kind of product picks the pop-up. One that is already open is neither opened again
        // nor linked to the new question, and a product of neither kind opens nothing.
        if (product.IsIAPGoodGoldpass && !menus.IsGoldpass_PopupOpen)
        {
            menus.OpenGoldpass_Popup(asGlobalPopup: true);
            UI.Goldpass_PopupEntity?.ReplaceDependency(question.id);
        }
        if (product.IsIAPGoodAdFreeMode && !menus.IsAdFreeModeOpen)
        {
            menus.OpenAdFreeMode(asGlobalPopup: true);
            UI.AdFreeModeEntity?.ReplaceDependency(question.id);
        }
    }
}

[Children(
    typeof(CreateConfirmSubscriptionUIOnConfirmSubscriptionUIInfoSystem),
    typeof(FlagConfirmSubscriptionUIInfoWithDestroyOnPurchaseSuccessfulSystem),
    typeof(FlagConfirmSubscriptionUIInfoWithFailedForIntroductoryPriceInfoUpdateOnPurchaseFailedSystem)
)]
public sealed partial class ConfirmSubscriptionUIFeature : Feature;

public sealed class CreateConfirmSubscriptionUIOnConfirmSubscriptionUIInfoSystem(UIContext ui, IMenuService menus)
    : UIAddedSystem(ui, UIMatcher.ConfirmSubscriptionUIInfo)
{
    protected override void ExecuteOnEach(UIEntity question)
    {
        // Only one subscription pop-up is shown at a time, and it stays linked to the question
        // that opened it.
        if (menus.IsSubscription_PopUpOpen)
            return;

        menus.OpenSubscription_PopUp(asGlobalPopup: true);
        UI.Subscription_PopUpEntity?.ReplaceDependency(question.id);
    }
}

public sealed class FlagConfirmSubscriptionUIInfoWithDestroyOnPurchaseSuccessfulSystem(IAPContext iap, UIContext ui)
    : Store.IAPAddedSystem(iap, IAPMatcher.PurchaseSuccessful)
{
    protected override void ExecuteOnEach(IAPEntity purchase)
    {
        // There may be no question at all, or one about a different purchase. In both cases the
        // success is ignored here.
        if (
            ui.ConfirmSubscriptionUIInfoEntity is { } question
            && question.ConfirmSubscriptionUIInfo.PurchaseEntityId == purchase.id
        )
            question.IsDestroy = true;
    }
}

/// <summary>
/// Keeps the question open when the player may not have the first price any more. It then names the regular one.
/// </summary>
public sealed class FlagConfirmSubscriptionUIInfoWithFailedForIntroductoryPriceInfoUpdateOnPurchaseFailedSystem(
    IAPContext iap,
    UIContext ui
) : Store.IAPAddedSystem(iap, IAPMatcher.PurchaseFailed)
{
    protected override void ExecuteOnEach(IAPEntity purchase)
    {
        // Any other reason for the failure leaves the question as it was. Only this one sets the
        // flag, and the entity isn't marked for destruction.
        if (
            purchase.PurchaseFailed.Reason == PurchaseFailureReasonType.IntroductoryPricingIsNotAvailableAnymore
            && ui.ConfirmSubscriptionUIInfoEntity is { } question
            && question.ConfirmSubscriptionUIInfo.PurchaseEntityId == purchase.id
        )
            question.IsConfirmSubscriptionFailedForIntroductoryPriceInfoUpdate = true;
    }
}
