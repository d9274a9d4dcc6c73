namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>Asks a store which purchases a receipt proves.</summary>
public interface IReceiptVerifier
{
    /// <param name="receipt">As the client's store wrote it.</param>
    /// <param name="signature">Empty for stores whose receipts need none.</param>
    /// <returns>Null when the receipt isn't good.</returns>
    Task<IReadOnlyList<VerifiedPurchase>?> Verify(string receipt, string signature);
}

/// <param name="EndUtcSeconds">Of a subscription; 0 for other goods.</param>
/// <param name="FirstTransactionId">Of a subscription that has renewed itself: the transaction with which it began.</param>
public sealed record VerifiedPurchase(
    string ProductId,
    string TransactionId,
    long EndUtcSeconds = 0,
    string? FirstTransactionId = null
);

/// <summary>A receipt that has been shown to its store, which happens before the call gets its turn.</summary>
static class Receipts
{
    // The codes are those of the client's store messages.
    const string Invalid = "2";
    const string AlreadyProcessed = "5";

    public static async Task<IReadOnlyList<VerifiedPurchase>?> Verify(ServerParts server, string id, Request request)
    {
        var (store, receipt, signature) = id switch
        {
            nameof(StoreHandlers.GooglePlayBuyGoodsRequest) => (StoreType.GooglePlay, "signedData", "signature"),
            nameof(StoreHandlers.IOSUpdateSubscriptions) => (StoreType.Apple, "payloadData", ""),
            _ => (StoreType.Apple, "receipt", ""),
        };
        return server.Settings.ReceiptVerifiers.GetValueOrDefault(store) is { } verifier
            ? await verifier
                .Verify(request.Get<string>(receipt), signature == "" ? "" : request.Get<string>(signature))
                .ConfigureAwait(false)
            : null;
    }

    extension(CallContext call)
    {
        public IReadOnlyList<VerifiedPurchase> VerifiedPurchases => call.Request.Purchases ?? throw Refused(Invalid);

        /// <summary>The newest purchase of the product that hasn't paid yet. From now on it has.</summary>
        public VerifiedPurchase TakePurchase(string productId)
        {
            var purchases = call.VerifiedPurchases.Where(purchase => purchase.ProductId == productId).ToArray();
            Refuse.Unless(purchases.Length > 0, Refusal.PurchaseNotVerified, Invalid);
            var purchase = purchases.LastOrDefault(purchase => OwnerOf(call, purchase.TransactionId) is null)
                ?? throw Refused(AlreadyProcessed);
            Take(call, purchase);
            return purchase;
        }

        /// <summary>
        /// Whether this player has paid. A receipt can be passed on, so a renewal belongs to whoever brought the
        /// subscription's first transaction, unless another has brought the renewal itself.
        /// </summary>
        public bool TakeRenewal(VerifiedPurchase purchase)
        {
            if (OwnerOf(call, purchase.TransactionId) is { } owner)
                return owner == call.PlayerId.value;
            if (purchase.FirstTransactionId is not { } first || OwnerOf(call, first) != call.PlayerId.value)
                return false;

            Take(call, purchase);
            return true;
        }
    }

    /// <summary>The id of the player who brought the transaction first.</summary>
    static string? OwnerOf(CallContext call, string transactionId) =>
        call.Server.Database.First(
            "SELECT player FROM store_transaction WHERE id = $1",
            row => row.GetString(0),
            transactionId
        );

    /// <summary>
    /// Notes that this player has brought the purchase. The first payment of a subscription is noted too, since its
    /// renewals are recognised by that.
    /// </summary>
    static void Take(CallContext call, VerifiedPurchase purchase)
    {
        foreach (var id in new[] { purchase.TransactionId, purchase.FirstTransactionId ?? purchase.TransactionId })
            call.Server.Database.Execute(
                "INSERT OR IGNORE INTO store_transaction VALUES ($1, $2, $3)",
                id,
                call.PlayerId.value,
                call.UtcSeconds
            );
    }

    static RefusedException Refused(string code) => Refusal.PurchaseNotVerified.Because(code);
}
