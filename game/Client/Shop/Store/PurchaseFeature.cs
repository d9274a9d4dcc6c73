/*
 * Moves a purchase entity from validation through billing and processing to its end, with its
 * state held in components. Each stage starts from the components that the stage before it left,
 * and its matcher leaves out purchases that are under way or finished. The store's answers arrive
 * as separate callback entities, which are matched to a purchase by product. Failures in any stage
 * end in PurchaseFailed; a grant ends in PurchaseSuccessful and a reward. Post-processing then
 * deals with the survivors marked to leave.
 */
namespace Wrenfield.Dunmarrow.Diorama.Store;

/// <summary>The way of a purchase: it is allowed, the store charges for it, and the game server grants it.</summary>
[Children(typeof(ValidationFeature), typeof(BillingFeature), typeof(ProcessingFeature), typeof(PostProcessingFeature))]
public sealed partial class PurchaseFeature : Feature;

/// <summary>
/// These values describe a step in the log; the state of a purchase lies in its components.
/// </summary>
enum IAPEventType
{
    Started,
    Failed,
    Successful,
    /// <summary>
    /// Logged while a validation waits, first for the refreshed receipt and then for its payload.
    /// </summary>
    Pending,
    /// <summary>
    /// Logged when a repeated bill or a second purchase is passed over, and when a purchase ends
    /// through the answer to another.
    /// </summary>
    Ignore,
    Deferred,
}

[Children(
    typeof(StartValidationForUnvalidatedPurchasesSystem),
    typeof(TryGetCachedPayloadDataOnRefreshReceiptSuccessStoreCallbackSystem),
    typeof(UpdatePendingValidationsForLatestPayload),
    typeof(UpdatePendingValidationsForFinishedRefreshReceipt),
    typeof(UpdatePurchaseForValidationFailedSystem)
)]
public sealed partial class ValidationFeature : Feature;

/// <summary>Only a fresh receipt can tell whether the player may still have a subscription's first price.</summary>
sealed class StartValidationForUnvalidatedPurchasesSystem(IAPContext iap)
    : IAPAddedSystem(
        iap,
        IAPMatcher
            .AllOf(IAPMatcher.Purchase)
            .NoneOf(IAPMatcher.ValidationPending, IAPMatcher.ValidationFailed, IAPMatcher.ValidationSuccessful)
    )
{
    protected override void ExecuteOnEach(IAPEntity purchase)
    {
        var product = IAP.GetEntityWithId(purchase.Purchase.ProductEntityId);
        IAP.Log("Validation", purchase, IAPEventType.Started);
        // Only a subscription whose first price still seems available has to wait; everything else
        // passes at once.
        if (product is { IsSubscription: true, IsIntroductoryPricingAvailable: true })
        {
            IAP.Store.Value.RefreshReceipt();
            // The pending flag takes the purchase out of this system's matcher and puts it among
            // those that the two waiting systems go through. The state tells them which of them
            // has to act.
            purchase.IsValidationPending = true;
            purchase.AddValidationState(ValidationState.ValidateIntroductoryPricingAvailabilityAfterRefreshReceipt);
            IAP.Log("Validation", purchase, IAPEventType.Pending, "waiting for refresh receipt");
            return;
        }

        IAP.Log(
            "Validation",
            purchase,
            IAPEventType.Successful,
            product.IsSubscription ? "product does not have introductory pricing" : "product is not a subscription"
        );
        // Together with Purchase, this flag is what billing starts from.
        purchase.IsValidationSuccessful = true;
    }
}

sealed class TryGetCachedPayloadDataOnRefreshReceiptSuccessStoreCallbackSystem(IAPContext iap, IIAPService payloads)
    : IAPOnceSystem(iap, IAPMatcher.RefreshReceiptSuccessStoreCallback)
{
    /// <summary>
    /// The payload goes onto a new entity that becomes the latest holder. That makes the
    /// subscription data, and with them the availability of the first price, get worked out anew
    /// before the purchase is decided.
    /// </summary>
    protected override void ExecuteOnce() => payloads.TakeCachedPayload(IAP);
}

/// <summary>Comes a frame after the refresh, when the products have been updated from the new receipt.</summary>
sealed class UpdatePendingValidationsForLatestPayload(IAPContext iap) : IExecuteSystem
{
    readonly IGroup<IAPEntity> pending = iap.GetGroup(IAPMatcher.ValidationPending);

    public void Execute()
    {
        // Decide clears the pending flag and so changes the group, which is why the loop goes over
        // GetEntities and not over the group itself.
        foreach (var purchase in pending.GetEntities())
            if (
                purchase.ValidationState.Value
                == ValidationState.ValidateIntroductoryPricingAvailabilityWithLatestStorePayload
            )
                Decide(purchase);
    }

    void Decide(IAPEntity purchase)
    {
        // A reason means that the purchase passes, and null that it fails. It fails only if a
        // payload is there and the product's first price is no longer available: when the new
        // payload sets the used flag, for example, availability turns false and the last case
        // gives null.
        var reason = iap.LatestStorePayloadEntity switch
        {
            null => "no latest payload after refresh receipt",
            { HasStorePayload: false } => "no payload after refresh receipt",
            _ when iap.GetEntityWithId(purchase.Purchase.ProductEntityId).IsIntroductoryPricingAvailable =>
                "introductory pricing is still available",
            _ => null,
        };
        purchase.IsValidationPending = false;
        purchase.RemoveValidationState();
        if (reason is not null)
        {
            iap.Log("Validation", purchase, IAPEventType.Successful, reason);
            purchase.IsValidationSuccessful = true;
            return;
        }

        iap.Log("Validation", purchase, IAPEventType.Failed, "introductory pricing is not available anymore");
        // UpdatePurchaseForValidationFailedSystem turns this into PurchaseFailed, which the later
        // stages look at.
        purchase.AddValidationFailed(PurchaseValidationFailureReasonType.IntroductoryPricingIsNotAvailableAnymore);
    }
}

sealed class UpdatePendingValidationsForFinishedRefreshReceipt(IAPContext iap)
    : EntityCollectionReactiveSystem<IAPEntity, IAPContext>(iap)
{
    readonly IGroup<IAPEntity> pending = iap.GetGroup(IAPMatcher.ValidationPending);

    protected override IMatcher<IAPEntity> Matcher =>
        IAPMatcher.AnyOf(IAPMatcher.RefreshReceiptFailedStoreCallback, IAPMatcher.RefreshReceiptSuccessStoreCallback);
    protected override bool UseMatcherFilter => true;

    protected override void Execute(List<IAPEntity> answers)
    {
        // One success is enough: if a failed and a successful refresh arrive together, the waiting
        // purchases go on.
        var isRefreshed = answers.Exists(answer => answer.HasRefreshReceiptSuccessStoreCallback);
        foreach (var purchase in pending.GetEntities())
        {
            // Purchases that already wait for the payload have had their refresh, so a further
            // answer must not move or fail them.
            if (
                purchase.ValidationState.Value
                != ValidationState.ValidateIntroductoryPricingAvailabilityAfterRefreshReceipt
            )
                continue;

            if (isRefreshed)
            {
                context.Log("Validation", purchase, IAPEventType.Pending, "waiting for payload parsing");
                // The purchase stays pending and only changes its state.
                // UpdatePendingValidationsForLatestPayload stands earlier in the feature's list,
                // so it decides on a later pass, once the payload has been taken in.
                purchase.ReplaceValidationState(
                    ValidationState.ValidateIntroductoryPricingAvailabilityWithLatestStorePayload
                );
                continue;
            }

            context.Log("Validation", purchase, IAPEventType.Failed, "refresh receipt failed");
            purchase.IsValidationPending = false;
            purchase.RemoveValidationState();
            purchase.AddValidationFailed(PurchaseValidationFailureReasonType.RefreshReceiptFailed);
        }
    }
}

/// <summary>
/// Created to be logged, not thrown: the purchase keeps its first reason and the run goes on.
/// </summary>
public sealed class CanNotAddValidationFailureToPurchaseException(
    object purchase,
    PurchaseFailureReasonType present,
    PurchaseFailureReasonType added
) : Exception($"{purchase} already has PurchaseFailed with reason: {present}. Skipping to add reason {added}");

sealed class UpdatePurchaseForValidationFailedSystem(IAPContext iap) : IAPAddedSystem(iap, IAPMatcher.ValidationFailed)
{
    /// <summary>
    /// Reasons without a case of their own become GenericValidationError, so a new validation
    /// reason still ends the purchase.
    /// </summary>
    public static PurchaseFailureReasonType GetForValidationFailure(PurchaseValidationFailureReasonType reason) =>
        reason switch
        {
            PurchaseValidationFailureReasonType.RefreshReceiptFailed => PurchaseFailureReasonType.RefreshReceiptFailed,
            PurchaseValidationFailureReasonType.IntroductoryPricingIsNotAvailableAnymore =>
                PurchaseFailureReasonType.IntroductoryPricingIsNotAvailableAnymore,
            _ => PurchaseFailureReasonType.GenericValidationError,
        };

    protected override void ExecuteOnEach(IAPEntity purchase)
    {
        var reason = GetForValidationFailure(purchase.ValidationFailed.Reason);
        // A purchase holds one failure reason, and the one already present wins.
        if (purchase.HasPurchaseFailed)
            Log.Exception(
                new CanNotAddValidationFailureToPurchaseException(purchase, purchase.PurchaseFailed.Reason, reason)
            );
        else
            purchase.AddPurchaseFailed(reason);
    }
}

[Children(
    typeof(StartBillingForValidatedPurchasesSystem),
    typeof(UpdateBillingForFailedBillingEventSystem),
    typeof(UpdateBillingForSuccessfulBillingEventSystem),
    typeof(UpdateBillingForDeferredBillingEventSystem)
)]
public sealed partial class BillingFeature : Feature;

/// <summary>A purchase that waits for somebody's approval has been billed already: the store will tell how it ends.</summary>
sealed class StartBillingForValidatedPurchasesSystem(IAPContext iap)
    : IAPAddedSystem(
        iap,
        IAPMatcher
            .AllOf(IAPMatcher.Purchase, IAPMatcher.ValidationSuccessful)
            .NoneOf(
                IAPMatcher.PurchaseBeingBilled,
                IAPMatcher.PurchaseBilled,
                IAPMatcher.PurchaseDeferred,
                IAPMatcher.PurchaseSuccessful,
                IAPMatcher.PurchaseFailed
            )
    )
{
    protected override void ExecuteOnEach(IAPEntity purchase)
    {
        // Set before the store is called, so that even an immediate answer finds this purchase
        // through FindWaiting. It also takes the purchase out of the matcher, which keeps it from
        // being billed twice.
        purchase.IsPurchaseBeingBilled = true;
        IAP.Log("Billing", purchase, IAPEventType.Started);
        IAP.Store.Value.BillPurchase(IAP.GetEntityWithId(purchase.Purchase.ProductEntityId).IAPProduct.ProductId);
    }
}

/// <summary>Finds the purchase that the store speaks of: one that is being billed, or one that waited for approval.</summary>
abstract class BillingEventSystem(IAPContext iap, IMatcher<IAPEntity> answer) : IAPAddedSystem(iap, answer)
{
    // The server's answer for one purchase also ends the others of its product. What the store charges for one of those
    // later has to be verified as a purchase of its own, or the player would pay for nothing.
    readonly IGroup<IAPEntity> beingBilled = iap.GetGroup(
        IAPMatcher
            .AllOf(IAPMatcher.PurchaseBeingBilled)
            .NoneOf(IAPMatcher.PurchaseSuccessful, IAPMatcher.PurchaseFailed)
    );
    /// <summary>
    /// PurchaseDeferred isn't taken off when approval comes, so purchases that have been billed
    /// since must be left out here.
    /// </summary>
    readonly IGroup<IAPEntity> deferred = iap.GetGroup(
        IAPMatcher
            .AllOf(IAPMatcher.PurchaseDeferred)
            .NoneOf(IAPMatcher.PurchaseBilled, IAPMatcher.PurchaseSuccessful, IAPMatcher.PurchaseFailed)
    );

    /// <summary>
    /// A purchase being billed goes before one that waits for approval. With P1 deferred and P2 of
    /// the same product being billed, the next answer goes to P2; a later one reaches P1 if that is
    /// still open. Null means that nobody here waits for the answer.
    /// </summary>
    protected IAPEntity? FindWaiting(IAPEntity product) => beingBilled.FirstOf(product) ?? deferred.FirstOf(product);
}

sealed class UpdateBillingForFailedBillingEventSystem(IAPContext iap)
    : BillingEventSystem(iap, IAPMatcher.BillPurchaseFailedStoreCallback)
{
    protected override void ExecuteOnEach(IAPEntity answer)
    {
        var (productId, reason) = (
            answer.BillPurchaseFailedStoreCallback.ProductId,
            answer.BillPurchaseFailedStoreCallback.Reason
        );
        // An answer for a product that the context doesn't know is dropped.
        if (IAP.TryGetEntityWithIAPProduct(productId) is not { } product)
            return;

        // A failure that no purchase waits for gets a purchase of its own, so that it still shows
        // up as PurchaseFailed.
        var purchase = FindWaiting(product) ?? IAP.CreatePurchase(product);
        IAP.Log("Billing", purchase, IAPEventType.Failed, $"store gave reason: {reason}");
        // The purchase is marked as failed before the billing ends. With neither component it would look as if it still
        // had to be billed.
        purchase.AddPurchaseFailed(reason);
        purchase.IsPurchaseBeingBilled = false;
    }
}

sealed class UpdateBillingForSuccessfulBillingEventSystem(IAPContext iap, IIAPService payloads)
    : BillingEventSystem(iap, IAPMatcher.BillPurchaseSuccessStoreCallback)
{
    protected override void ExecuteOnEach(IAPEntity answer)
    {
        var bill = answer.BillPurchaseSuccessStoreCallback;
        if (IAP.TryGetEntityWithIAPProduct(bill.ProductId) is not { } product)
            return;
        // The store may deliver one transaction more than once. The id finds the purchase already
        // billed for it, and stopping here keeps the same payment from being processed again.
        if (IAP.TryGetEntityWithPurchaseBilled(bill.TransactionId) is { } earlier)
        {
            IAP.Log("Billing", earlier, IAPEventType.Ignore, "another purchase has alreadyt been billed");
            return;
        }

        // The store also delivers what an earlier run of the game hasn't finished.
        if (FindWaiting(product) is not { } purchase)
            (purchase = IAP.CreatePurchase(product)).IsValidationSuccessful = true;
        IAP.Log("Billing", purchase, IAPEventType.Successful);
        // Receipt and payload must be there before PurchaseBilled is added, because processing
        // starts from that component and reads StorePayload.
        payloads.AddReceiptAndPayloadToEntityForReceiptData(IAP, purchase, bill.Receipt, bill.TransactionReceipt);
        var info = product.ProductInfo.Value;
        // Currency and price are noted as the product shows them at this moment, next to the
        // transaction id by which repeats are recognised.
        purchase.AddPurchaseBilled(bill.TransactionId, info.isoCurrencyCode, info.localizedPrice);
        // Cleared only after PurchaseBilled is on; with neither, the purchase would match the
        // start of billing again.
        purchase.IsPurchaseBeingBilled = false;
    }
}

sealed class UpdateBillingForDeferredBillingEventSystem(IAPContext iap)
    : BillingEventSystem(iap, IAPMatcher.BillPurchaseDeferredStoreCallback)
{
    protected override void ExecuteOnEach(IAPEntity answer)
    {
        if (IAP.TryGetEntityWithIAPProduct(answer.BillPurchaseDeferredStoreCallback.ProductId) is not { } product)
            return;

        var purchase = FindWaiting(product) ?? IAP.CreatePurchase(product);
        IAP.Log("Billing", purchase, IAPEventType.Deferred, "waiting for approval");
        // Deferred goes on before the billing flag comes off, for otherwise the purchase would
        // look ready to be billed. It then waits in the deferred group until the store reports a
        // success or a failure.
        purchase.IsPurchaseDeferred = true;
        purchase.IsPurchaseBeingBilled = false;
    }
}

[Children(
    typeof(StartProcessingForBilledPurchasesSystem),
    typeof(UpdateProcessingForFailedProcessingEventSystem),
    typeof(UpdateProcessingForSuccessfulProcessingEventSystem)
)]
public sealed partial class ProcessingFeature : Feature;

/// <summary>The server's answers name only the product, so one purchase of each is verified at a time.</summary>
sealed class StartProcessingForBilledPurchasesSystem(IAPContext iap)
    : IAPAddedSystem(
        iap,
        IAPMatcher
            .AllOf(IAPMatcher.Purchase, IAPMatcher.PurchaseBilled)
            .NoneOf(IAPMatcher.PurchaseBeingProcessed, IAPMatcher.PurchaseSuccessful, IAPMatcher.PurchaseFailed)
    )
{
    protected override void ExecuteOnEach(IAPEntity purchase)
    {
        var product = IAP.GetEntityWithId(purchase.Purchase.ProductEntityId);
        var productId = product.IAPProduct.ProductId;
        // If P1 and P2 of one product are both billed, P1 goes to the server and P2 stops here
        // without a flag. The answer to P1 then also closes the product's other open purchases.
        if (IAP.GetEntitiesWithPurchase(product.id).Any(other => other.IsPurchaseBeingProcessed))
        {
            IAP.Log(
                "Processing",
                purchase,
                IAPEventType.Ignore,
                $"Another product {productId} is already being processed."
            );
            return;
        }

        IAP.Log("Processing", purchase, IAPEventType.Started);
        // Set before the call, so that the answer finds this purchase and others of its product
        // hold back.
        purchase.IsPurchaseBeingProcessed = true;
        try
        {
            IAP.Store.Value.ProcessPurchase(
                purchase.PurchaseBilled.TransactionId,
                purchase.StorePayload.Value,
                productId,
                product.IsSubscription
            );
        }
        catch (NotSupportedException failure)
        {
            // No answer will ever come, and a purchase that waits for one would block its product.
            Log.Exception(failure);
            // The failure is sent as a callback, so it takes the same path as a refusal by the
            // server: UpdateProcessingForFailedProcessingEventSystem fails this purchase and the
            // product's other open ones.
            IAP.CreateStoreCallback()
                .AddProcessPurchaseFailedStoreCallback(productId, PurchaseFailureReasonType.PurchaseInvalid);
        }
    }
}

sealed class UpdateProcessingForFailedProcessingEventSystem(IAPContext iap)
    : IAPAddedSystem(iap, IAPMatcher.ProcessPurchaseFailedStoreCallback)
{
    readonly IGroup<IAPEntity> beingProcessed = iap.GetGroup(IAPMatcher.PurchaseBeingProcessed);

    protected override void ExecuteOnEach(IAPEntity answer)
    {
        var (productId, reason) = (
            answer.ProcessPurchaseFailedStoreCallback.ProductId,
            answer.ProcessPurchaseFailedStoreCallback.Reason
        );
        if (IAP.TryGetEntityWithIAPProduct(productId) is not { } product)
            return;

        // An answer without a purchase in processing is recorded on a new one, so the failure
        // isn't lost.
        var purchase = beingProcessed.FirstOf(product) ?? IAP.CreatePurchase(product);
        Fail(purchase, IAPEventType.Failed, $"store gave reason: {reason}");
        foreach (var other in IAP.OpenPurchasesOf(product))
            Fail(
                other,
                IAPEventType.Ignore,
                $"Another purchase for product {productId} failed. Flagging the purchase failed as well."
            );

        // The failure is added before the processing flag is cleared. A billed purchase with
        // neither would match the start of processing and be sent to the server again.
        void Fail(IAPEntity failed, IAPEventType type, string comment)
        {
            IAP.Log("Processing", failed, type, comment);
            failed.AddPurchaseFailed(reason);
            failed.IsPurchaseBeingProcessed = false;
        }
    }
}

sealed class UpdateProcessingForSuccessfulProcessingEventSystem(IAPContext iap)
    : IAPAddedSystem(iap, IAPMatcher.ProcessPurchaseSuccessStoreCallback)
{
    /// <summary>
    /// Serves as the transaction id when a grant arrives for which no purchase is being processed.
    /// </summary>
    const string UnknownTransaction = "noTransactionIdAvailable";

    readonly IGroup<IAPEntity> beingProcessed = iap.GetGroup(IAPMatcher.PurchaseBeingProcessed);

    protected override void ExecuteOnEach(IAPEntity answer)
    {
        var grant = answer.ProcessPurchaseSuccessStoreCallback;
        if (IAP.TryGetEntityWithIAPProduct(grant.ProductId) is not { } product)
            return;

        // A grant can arrive without a purchase in processing; it then gets one that looks as if
        // it had passed the earlier stages.
        var purchase = beingProcessed.FirstOf(product) ?? CreateFinished(product);
        IAP.Log("Processing", purchase, IAPEventType.Successful);
        Finish(purchase);
        // Only the purchase that was answered gets the reward. The others are merely finished, so
        // one grant is recorded once.
        purchase.AddPurchaseGrantedReward(grant.VirtualGoodTemplateId, grant.CurrencyGranted);
        foreach (var other in IAP.OpenPurchasesOf(product))
        {
            IAP.Log(
                "Processing",
                other,
                IAPEventType.Ignore,
                $"Another purchase for product {grant.ProductId} was successful. Flagging the purchase successful as well."
            );
            Finish(other);
        }
    }

    /// <summary>
    /// Success goes on first, for the same reason as with failures: a billed purchase without
    /// either flag would be processed again.
    /// </summary>
    static void Finish(IAPEntity purchase)
    {
        purchase.IsPurchaseSuccessful = true;
        purchase.IsPurchaseBeingProcessed = false;
    }

    IAPEntity CreateFinished(IAPEntity product)
    {
        var purchase = IAP.CreatePurchase(product);
        purchase.IsValidationSuccessful = true;
        // Purchases are found by the ids of their transactions, so only one at a time can have the id of an unknown
        // transaction.
        if (IAP.TryGetEntityWithPurchaseBilled(UnknownTransaction) is null)
            purchase.AddPurchaseBilled(UnknownTransaction, "NoCurrencyAvailable", -1);
        // If the id was taken, the purchase comes back without PurchaseBilled. The caller finishes
        // it right away, and PurchaseSuccessful keeps it out of both the billing and the
        // processing matchers.
        return purchase;
    }
}

[Children(typeof(RemovePendingSurvivorsSystem), typeof(UnflagSurvivorsToRemoveSystem))]
public sealed partial class PostProcessingFeature : Feature;

/// <summary>A bought survivor takes the place of those whom the player chose to let go.</summary>
sealed class RemovePendingSurvivorsSystem(IAPContext iap, MetaContext meta, CommandContext commands)
    : IAPOnceSystem(iap, IAPMatcher.PurchaseGrantedReward)
{
    readonly IGroup<MetaEntity> leaving = meta.GetGroup(MetaMatcher.SurvivorToBeRemoved);

    /// <summary>
    /// Only sends the commands; the markers stay until UnflagSurvivorsToRemoveSystem, next in the
    /// list, has them destroyed. It works once for a batch of rewards, so no survivor is sent away
    /// twice in one pass.
    /// </summary>
    protected override void ExecuteOnce()
    {
        foreach (var marker in leaving)
            commands.CreateEntity().AddRemoveSurvivorCommand(marker.SurvivorToBeRemoved.EntityId);
    }
}

/// <summary>
/// Runs after a failure as well as after a grant. When a purchase fails, the markers go without any
/// command having been sent, so the survivors stay and a later purchase doesn't remove them.
/// </summary>
sealed class UnflagSurvivorsToRemoveSystem(IAPContext iap, MetaContext meta)
    : IAPOnceSystem(iap, IAPMatcher.AnyOf(IAPMatcher.PurchaseFailed, IAPMatcher.PurchaseGrantedReward))
{
    readonly IGroup<MetaEntity> leaving = meta.GetGroup(MetaMatcher.SurvivorToBeRemoved);

    protected override void ExecuteOnce()
    {
        // The destroy flag leaves SurvivorToBeRemoved in place, so the group doesn't change while
        // the loop goes through it.
        foreach (var marker in leaving)
            marker.IsDestroy = true;
    }
}
