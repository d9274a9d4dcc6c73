using Tessel;
using Wrenfield.Dunmarrow.DMShared;

namespace Wrenfield.Dunmarrow.Diorama;

// A component's index is its place in this list.

[ComponentOrder(
    """
        Dependency
        Destroy
        AutoRenewing
        BillingDisabledByUser
        BillPurchaseDeferredStoreCallback
        BillPurchaseFailedStoreCallback
        BillPurchaseSuccessStoreCallback
        BuyGoodsMessage
        Cancelled
        Consumable
        EndingDateTime
        HasIntroductoryPricingBeenUsed
        IAPGoodActive
        IAPGoodActiveInNight
        IAPGoodActiveWhenLimitedChallengeActive
        IAPGoodAdFreeMode
        IAPGoodBestOffer
        IAPGoodGemReward
        IAPGoodGoldpass
        IAPGoodGoldReward
        IAPGoodPlayerLevelRequirement
        IAPGoodPlayerLevelRequirementReward
        IAPGoodProduct
        IAPGoodProductId
        IAPGoodReward
        IAPGoodShopData
        IAPGoodType
        IAPProduct
        InitializeFailedStoreCallback
        InitializeSuccessStoreCallback
        IntroductoryPricingAvailable
        IntroductoryPricing
        LatestStorePayload
        NativePurchasesRestoreFinished
        NonConsumable
        PayloadData
        ProcessPurchaseFailedStoreCallback
        ProcessPurchaseSuccessStoreCallback
        ProductInfo
        PurchaseBeingBilled
        PurchaseBeingProcessed
        PurchaseBilled
        Purchase
        PurchaseDeferred
        PurchaseFailed
        PurchaseGrantedReward
        PurchaseRestored
        PurchaseSuccessful
        ReceiptData
        RefreshingReceipt
        RefreshReceiptFailedStoreCallback
        RefreshReceiptMessage
        RefreshReceiptSuccessStoreCallback
        RestorePurchases
        RestorePurchasesFailedStoreCallback
        RestorePurchasesMessage
        RestorePurchasesSuccessStoreCallback
        StoreBeingInitialized
        StoreCallback
        Store
        StoreInitializationFailed
        StoreInitializationSuccessful
        StorePayload
        StoreReceipt
        Subscription
        ValidationFailed
        ValidationPending
        ValidationState
        ValidationSuccessful
        WaitingForRestore
        """
)]
public sealed partial class IAPAttribute;
