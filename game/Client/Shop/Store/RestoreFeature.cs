/*
 * Turns store callbacks and ended purchases into a RestorePurchasesFinishedCommand. A failed
 * restore is reported at once, while a successful one is reported straight away only if no
 * purchase is still being verified. Otherwise the command comes from the system that watches
 * purchases end. The last two systems share one rule for what counts as open, kept in
 * OpenPurchases.
 */
namespace Wrenfield.Dunmarrow.Diorama.Store;

/// <summary>Tells the simulation when the store has nothing more to say, so that it can end what no longer runs.</summary>
[Children(
    typeof(CreateRestorePurchasesFinishedCommandOnRestorePurchasesFailedStoreCallbackSystem),
    typeof(CreateRestorePurchasesFinishedCommandOnRestorePurchasesSuccessStoreCallbackSystem),
    typeof(CreateRestorePurchasesFinishedCommandOnPurchaseSuccesfulOrFailedSystem)
)]
public sealed partial class RestoreFeature : Feature;

sealed class CreateRestorePurchasesFinishedCommandOnRestorePurchasesFailedStoreCallbackSystem(
    IAPContext iap,
    CommandContext commands
) : IAPOnceSystem(iap, IAPMatcher.RestorePurchasesFailedStoreCallback)
{
    protected override void ExecuteOnce() =>
        commands.CreateEntity().AddRestorePurchasesFinishedCommand(newSuccessful: false, newPurchaseCount: 0);
}

static class OpenPurchases
{
    /// <summary>
    /// A purchase leaves this group as soon as it is flagged successful or failed, so a count read
    /// after an ending no longer includes it.
    /// </summary>
    public static IGroup<IAPEntity> BeingVerified(IAPContext iap) =>
        iap.GetGroup(
            IAPMatcher
                .AllOf(IAPMatcher.PurchaseBeingProcessed)
                .NoneOf(IAPMatcher.PurchaseSuccessful, IAPMatcher.PurchaseFailed)
        );
}

sealed class CreateRestorePurchasesFinishedCommandOnRestorePurchasesSuccessStoreCallbackSystem(
    IAPContext iap,
    CommandContext commands
) : IAPOnceSystem(iap, IAPMatcher.RestorePurchasesSuccessStoreCallback)
{
    readonly IGroup<IAPEntity> open = OpenPurchases.BeingVerified(iap);

    protected override void ExecuteOnce()
    {
        // With purchases still open nothing is sent here, and their endings bring the command
        // later.
        if (open.count == 0)
            commands.CreateEntity().AddRestorePurchasesFinishedCommand(newSuccessful: true, newPurchaseCount: 0);
    }
}

sealed class CreateRestorePurchasesFinishedCommandOnPurchaseSuccesfulOrFailedSystem(
    IAPContext iap,
    CommandContext commands
) : EntityCollectionReactiveSystem<IAPEntity, IAPContext>(iap)
{
    readonly IGroup<IAPEntity> open = OpenPurchases.BeingVerified(iap);

    protected override IMatcher<IAPEntity> Matcher =>
        IAPMatcher.AnyOf(IAPMatcher.PurchaseFailed, IAPMatcher.PurchaseSuccessful);
    protected override bool UseMatcherFilter => true;

    protected override void Execute(List<IAPEntity> ended)
    {
        // One success is enough, even with others open. Failures count only once nothing is open:
        // with two open, the first failure leaves a count of 1 and sends nothing, the second
        // leaves 0 and sends the command.
        if (open.count == 0 || ended.Exists(purchase => purchase.IsPurchaseSuccessful))
            commands.CreateEntity().AddRestorePurchasesFinishedCommand(newSuccessful: true, newPurchaseCount: 0);
    }
}
