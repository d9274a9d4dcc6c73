/*
 * Records purchases with gold, gems and real money, along with promotions and rewarded films.
 * Purchases inside the game send a main event, then loot, costs or a snapshot tied to it by an id.
 * Purchases in a store all pass through RecordTransaction: the public method chooses what was
 * received and how the receipt is read, and RecordTransaction adds the price, campaign and
 * product. Names and order of details are part of what is sent, so changing them changes the
 * event.
 */
namespace Wrenfield.Dunmarrow.Diorama;

// The catalogue: the shop, the store and films. Some names and orders are odd, but the service knows them so.
public sealed partial class DeltaDNATracking
{
    /// <summary>
    /// The price in these currencies is already in the smallest unit and is multiplied by 1, so 500
    /// JPY is sent as 500. A code is matched exactly, capitals included, and one in neither list is
    /// counted in hundredths.
    /// </summary>
    static readonly string[] CurrenciesWithoutCents =
    [
        "BIF",
        "CLP",
        "DJF",
        "GNF",
        "ISK",
        "JPY",
        "KMF",
        "KRW",
        "PYG",
        "RWF",
        "UGX",
        "VND",
        "VUV",
        "XAF",
        "XOF",
        "XPF",
    ];

    /// <summary>
    /// The unit is a thousandth: 1.250 KWD is sent as 1250.
    /// </summary>
    static readonly string[] CurrenciesOfThousandths = ["BHD", "IQD", "JOD", "KWD", "LYD", "OMR", "TND"];

    public void RecordPurchaseSale(
        IRewardLootService rewardLootService,
        int day,
        int slot,
        IReadOnlyCollection<RewardLoot> loots,
        Costs costs
    )
    {
        // The sale, its loot and its costs are separate events, joined by this id. The costs event
        // is recorded even if each amount is zero, whereas empty loot records nothing.
        var id = NewId();
        Record(
            new("purchaseSale")
            {
                { "saleDay", day },
                { "slot", slot },
                { "baseId", id },
            }
        );
        RecordLoot("purchaseSale_loot", id, rewardLootService, loots);
        RecordCosts("purchaseSale_costs", id, costs);
    }

    public void RecordPurchaseLootCase(
        IRewardLootService rewardLootService,
        TemplateId templateId,
        IReadOnlyCollection<RewardLoot> loots,
        Costs costs
    )
    {
        var id = NewId();
        Record(new("purchaseLootCase") { { "lootCase", templateId }, { "baseId", id } });
        RecordLoot("purchaseLootCase_loot", id, rewardLootService, loots);
        RecordCosts("purchaseLootCase_costs", id, costs);
    }

    /// <summary>
    /// Costs and snapshot are both parts here, so a purchase always makes three events.
    /// </summary>
    public void RecordPurchaseMercenary(TemplateId templateId, Costs costs, PlayerEconomySnapshot playerEconomySnapshot)
    {
        var id = NewId();
        Record(new("purchaseMercenary") { { "baseId", id }, { "mercenary", templateId } });
        RecordCosts("purchaseMercenary_costs", id, costs);
        RecordSnapshot(id, playerEconomySnapshot);
    }

    /// <summary>
    /// The two event names are spelled differently and go out as written. The costs refer to the
    /// purchase through parentId and not through its name.
    /// </summary>
    public void RecordPurchaseVillageShield(TemplateId templateId, Costs costs)
    {
        var id = NewId();
        Record(new("purhaseVillageShield") { { "baseId", id }, { "shieldId", templateId } });
        RecordCosts("purchaseVillageShield_costs", id, costs);
    }

    /// <summary>
    /// Here the costs are details of the main event, so there is no separate costs event; only the
    /// snapshot is a part.
    /// </summary>
    public void RecordPurchaseVillageWorker(
        TemplateId villageWorkerShopItem,
        Costs costs,
        PlayerEconomySnapshot playerEconomySnapshot
    )
    {
        var id = NewId();
        Record(
            new("purchaseVillageWorker")
            {
                { "baseId", id },
                { "villageWorkerShopItem", villageWorkerShopItem },
                costs,
            }
        );
        RecordSnapshot(id, playerEconomySnapshot);
    }

    /// <summary>
    /// The gold received is the amount in the main event, while what was paid for it follows as a
    /// part.
    /// </summary>
    public void RecordPurchaseGold(TemplateId goldPackage, int goldAmount, Costs costs)
    {
        var id = NewId();
        Record(
            new("purchaseGold")
            {
                { "baseId", id },
                { "goldPackage", goldPackage },
                { "amount", goldAmount },
            }
        );
        RecordCosts("purchaseGold_costs", id, costs);
    }

    /// <summary>
    /// Takes no costs and sends no part for them; a price in real money is sent by the transaction
    /// methods below.
    /// </summary>
    public void RecordPurchaseGem(TemplateId gemPackage, int gemAmount) =>
        Record(
            new("purchaseGem")
            {
                { "baseId", NewId() },
                { "gemPackage", gemPackage },
                { "amount", gemAmount },
            }
        );

    /// <summary>
    /// The transaction id comes from the caller, as the Apple receipt details include one; the
    /// Android counterpart takes none.
    /// </summary>
    public void RecordPurchaseGemTransactionIOS(
        TemplateId gemPackage,
        int gemAmount,
        string transactionId,
        IStoreReceipt receipt,
        string isoCurrencyCode,
        decimal localizedPrice
    ) =>
        RecordTransaction(
            gemPackage,
            Gems(gemAmount),
            isoCurrencyCode,
            localizedPrice,
            AppleReceipt(transactionId, receipt)
        );

    public void RecordPurchaseGemTransactionAndroid(
        TemplateId gemPackage,
        int gemAmount,
        IStoreReceipt receipt,
        string isoCurrencyCode,
        decimal localizedPrice
    ) => RecordTransaction(gemPackage, Gems(gemAmount), isoCurrencyCode, localizedPrice, GoogleReceipt(receipt));

    public void RecordPurchaseGoldTransactionIOS(
        TemplateId goldPackage,
        int goldAmount,
        string transactionId,
        IStoreReceipt receipt,
        string isoCurrencyCode,
        decimal localizedPrice
    ) =>
        RecordTransaction(
            goldPackage,
            Gold(goldAmount),
            isoCurrencyCode,
            localizedPrice,
            AppleReceipt(transactionId, receipt)
        );

    public void RecordPurchaseGoldTransactionAndroid(
        TemplateId goldPackage,
        int goldAmount,
        IStoreReceipt receipt,
        string isoCurrencyCode,
        decimal localizedPrice
    ) => RecordTransaction(goldPackage, Gold(goldAmount), isoCurrencyCode, localizedPrice, GoogleReceipt(receipt));

    /// <summary>
    /// The subscription is the product bought, and the reward is what the event names as received.
    /// </summary>
    public void RecordPurchaseSubscriptionTransactionIOS(
        TemplateId subscriptionId,
        TemplateId rewardId,
        string transactionId,
        IStoreReceipt receipt,
        string isoCurrencyCode,
        decimal localizedPrice
    ) =>
        RecordTransaction(
            subscriptionId,
            Subscription(rewardId),
            isoCurrencyCode,
            localizedPrice,
            AppleReceipt(transactionId, receipt)
        );

    public void RecordPurchaseSubscriptionTransactionAndroid(
        TemplateId subscriptionId,
        TemplateId rewardId,
        IStoreReceipt receipt,
        string isoCurrencyCode,
        decimal localizedPrice
    ) =>
        RecordTransaction(
            subscriptionId,
            Subscription(rewardId),
            isoCurrencyCode,
            localizedPrice,
            GoogleReceipt(receipt)
        );

    public void RecordStartPromotion(
        TemplateId promotion,
        long startUtcSeconds,
        long endUtcSeconds,
        TemplateId virtualGoodTemplateId
    ) =>
        Record(
            new("startPromotion")
            {
                { "promotion", promotion },
                { "startUtcSeconds", startUtcSeconds },
                { "endUtcSeconds", endUtcSeconds },
                { "virtualGood", virtualGoodTemplateId },
            }
        );

    public void RecordPurchasePromotion(TemplateId promotion, PromotionRewardType promotionRewardType) =>
        Record(
            new("purchasePromotion")
            {
                { "baseId", NewId() },
                { "promotion", promotion },
                { "promotionType", promotionRewardType },
            }
        );

    public void RecordRestorePurchases(bool isAutoRenew) =>
        Record(new("restorePurchases") { { "isAutoRestore", isAutoRenew } });

    public void RecordRewardedAdReadyStatus(string action, bool isRewardedAdReady) =>
        Record(new("rewardedAdReadyStatus") { { "action", action }, { "isRewardedAdReady", isRewardedAdReady } });

    public void RecordVideoAdShow(string adPlacementName, string adRewardType) =>
        Record(new("videoAdShow") { { "adPlacementName", adPlacementName }, { "adRewardType", adRewardType } });

    public void RecordVideoAdRewarded(string adPlacementName) =>
        Record(new("videoAdRewarded") { { "adPlacementName", adPlacementName } });

    public void RecordVideoAdFailed(int adErrorCode) => Record(new("videoAdFailed") { { "adErrorCode", adErrorCode } });

    /// <summary>
    /// Returns the price in the smallest unit of its currency, and never more than the event can hold.
    /// </summary>
    static int ToSmallestUnit(string isoCurrencyCode, decimal price)
    {
        var units =
            CurrenciesWithoutCents.Contains(isoCurrencyCode) ? 1
            : CurrenciesOfThousandths.Contains(isoCurrencyCode) ? 1000
            : 100;
        // The first limit comes before the multiplication, which could otherwise overflow a huge
        // decimal and throw; the second keeps the product within an int for the cast. The cast
        // cuts off what is left of a unit and does not round. So 4.99 USD gives 499, 4.999 USD
        // gives 499 too, and 30,000,000 USD would be 3,000,000,000 and is held at 2,147,483,647.
        return (int)Math.Min(Math.Min(price, int.MaxValue) * units, int.MaxValue);
    }

    static AnalyticsRecord Gems(int amount) => VirtualCurrency("Gem", "PREMIUM", amount);

    static AnalyticsRecord Gold(int amount) => VirtualCurrency("Gold", "PREMIUM_GRIND", amount);

    /// <summary>
    /// The record is a thing inside a transaction and is not passed to Record by itself; its name,
    /// virtualCurrency, says what kind of thing it is.
    /// </summary>
    static AnalyticsRecord VirtualCurrency(string name, string type, long amount) =>
        new("virtualCurrency")
        {
            { "name", name },
            { "type", type },
            { "amount", amount },
        };

    /// <summary>
    /// A subscription is received once, so the amount is fixed at 1, and the reward's id takes the
    /// place of a currency's name.
    /// </summary>
    static AnalyticsRecord Subscription(TemplateId reward) =>
        new("item")
        {
            { "name", reward },
            { "type", "SUBSCRIPTION" },
            { "amount", 1 },
        };

    /// <summary>
    /// Returns details and not a record, so that they join the transaction's own details instead of
    /// forming a thing inside it.
    /// </summary>
    static (string, object?)[] AppleReceipt(string transactionId, IStoreReceipt receipt) =>
        [
            ("transactionID", transactionId),
            ("transactionReceipt", receipt.GetPayload().GetSerializedPayload()),
            ("transactionServer", "APPLE"),
        ];

    /// <summary>
    /// If the receipt has no Google payload, the receipt and signature are added as null and the
    /// transaction is still recorded. The signature is a detail that the Apple form lacks.
    /// </summary>
    static (string, object?)[] GoogleReceipt(IStoreReceipt receipt)
    {
        var payload = receipt.GetPayload().GetNativePayload<IGooglePlayStorePayload>();
        return
        [
            ("transactionReceipt", payload?.GetJson()),
            ("transactionReceiptSignature", payload?.GetSignature()),
            ("transactionServer", "GOOGLE"),
        ];
    }

    /// <summary>
    /// The package is sent twice, as the transaction's name and as its product. Campaign and
    /// receipt are added without a name and so unfold into the event, one at its start and the
    /// other at its end; received and spent are added under names and stay whole records within it.
    /// </summary>
    void RecordTransaction(
        TemplateId package,
        AnalyticsRecord received,
        string isoCurrencyCode,
        decimal localizedPrice,
        (string, object?)[] receipt
    )
    {
        // What was spent is described by the currency's code and a whole number of its smallest
        // units: 1.99 EUR becomes type EUR and amount 199.
        var spent = new AnalyticsRecord("realCurrency")
        {
            { "type", isoCurrencyCode },
            { "amount", ToSmallestUnit(isoCurrencyCode, localizedPrice) },
        };
        Record(
            new("transaction")
            {
                Campaign,
                { "transactionName", package },
                { "transactionType", "PURCHASE" },
                { "productID", package },
                { "productsReceived", received },
                { "productsSpent", spent },
                receipt,
            }
        );
    }
}
