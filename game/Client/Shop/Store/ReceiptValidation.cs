/*
 * Gives fixed numbers to the reasons a purchase validation can fail and to the states it passes
 * through.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public enum PurchaseValidationFailureReasonType
{
    RefreshReceiptFailed = 0,
    IntroductoryPricingIsNotAvailableAnymore = 1,
}

public enum ValidationState
{
    None = 0,
    ValidateIntroductoryPricingAvailabilityAfterRefreshReceipt = 1,
    ValidateIntroductoryPricingAvailabilityWithLatestStorePayload = 2,
}
