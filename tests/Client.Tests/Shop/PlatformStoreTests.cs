/*
 * Runs the purchase handler and its two store modules against FakeStore, which writes down calls
 * it gets, and Ear, which writes down callbacks it hears. A test asks the handler for something,
 * plays the store's part by calling OnInitialized or ProcessPurchase itself, and compares the
 * lists in order. The receipt and price tests feed in JSON text and check how it is read.
 */
using System.Text;

namespace Wrenfield.Dunmarrow.Diorama.Tests.Shop;

/// <summary>The handler of a platform's store, over a store that does as the test says.</summary>
public sealed class PlatformStoreTests
{
    /// <summary>
    /// The object is left open so that each case can close it with its own unit, or with none.
    /// </summary>
    const string Offer = """{"introductoryPrice":"1","introductoryPriceNumberOfPeriods":"1","numberOfUnits":"3" """;

    [Fact]
    public void WhatIsAskedOfAStoreThatIsNotReadyWaits()
    {
        var store = new FakeStore();
        var handler = new DioramaIAPHandler(store, new DioramaIAPAppleAppStoreModule(false, store));
        handler.Initialize([]);
        handler.Purchase("a");
        handler.RestorePurchases();
        // Purchase and RestorePurchases have returned, yet the store has only been told to start.
        Assert.Equal(["start False"], store.Asked);

        // OnInitialized releases the waiting purchase. Restoring is asked for twice in all, before
        // and after, and reaches the store once.
        store.Products = new Dictionary<string, StoreProduct>();
        handler.OnInitialized();
        handler.RestorePurchases();
        Assert.Equal(["start False", "buy a", "restore"], store.Asked);
    }

    [Theory]
    [InlineData(ServiceConfiguration.IAPConfiguration.Default, false)]
    [InlineData(ServiceConfiguration.IAPConfiguration.SimulateAskToBuy, true)]
    public void AStoreIsToldToPlayTheParent(ServiceConfiguration.IAPConfiguration configuration, bool simulates)
    {
        var store = new FakeStore();
        var factory = new ServiceFactory(
            new() { iAP = ServiceConfiguration.IAP.DioramaIAP, iAPConfiguration = configuration },
            build: null!
        )
        {
            // The factory turns its configuration into simulate and hands it to this hook; the
            // flag that Initialize receives shows in the log as True or False.
            PlatformStore = simulate => (store, new DioramaIAPGooglePlayStoreModule(simulate)),
        };

        factory.CreateIAPHandler(null!, null!, null!).Initialize([]);
        Assert.Equal([$"start {simulates}"], store.Asked);
    }

    /// <summary>
    /// A period with an empty unit counts in days, one without a unit in minutes, and "1" stands
    /// for months.
    /// </summary>
    [Theory]
    [InlineData(""","unit":""}""", PeriodUnit.Day)]
    [InlineData("}", PeriodUnit.Minute)]
    [InlineData(""","unit":"1"}""", PeriodUnit.Month)]
    public void AFirstPriceNamesItsPeriod(string end, PeriodUnit unit)
    {
        var store = new FakeStore { IntroductoryPrices = { ["a"] = Offer + end, ["b"] = "{}" } };
        var handler = new DioramaIAPHandler(store, new DioramaIAPAppleAppStoreModule(false, store));
        handler.OnInitialized();

        var period = handler.TryGetIntroductoryPriceInfo("a")!.subscriptionPeriod;
        Assert.Equal((3, unit), (period.numberOfUnits, period.unit));
        // An object without price fields counts as no introductory price.
        Assert.Null(handler.TryGetIntroductoryPriceInfo("b"));
    }

    [Fact]
    public void APurchaseIsBilledOnceTheStoreNoLongerDefersIt()
    {
        var (store, ear) = (new FakeStore { Defers = true }, new Ear());
        var module = new DioramaIAPGooglePlayStoreModule(false);
        var handler = new DioramaIAPHandler(store, module) { EventHandler = ear };
        handler.Initialize([]);
        var bought = new StoreProduct("a", new(), "receipt", "7");

        // While the store defers, the purchase stays Pending and is only announced as waiting; the
        // same product handed in again afterwards is billed.
        Assert.Equal(PurchaseProcessingResult.Pending, handler.ProcessPurchase(bought));
        store.Defers = false;
        Assert.Equal(PurchaseProcessingResult.Complete, handler.ProcessPurchase(bought));
        handler.OnPurchaseFailed(bought, PurchaseFailureReasonType.UserCancelled);

        Assert.Equal(["a waits", "a costs receipt 7", "a failed: UserCancelled"], ear.Heard);
    }

    [Fact]
    public void ReceiptsAreReadAsTheirStoresWriteThem()
    {
        var store = new FakeStore();
        var apple = new DioramaIAPAppleAppStoreModule(false, store);
        // An Apple payload has to be base64. Its content does not matter here, since the fake
        // parser returns the same two receipts for any bytes.
        var whole = apple.ParseStoreReceipt(
            Receipt(Convert.ToBase64String(Encoding.UTF8.GetBytes("x"))),
            "transaction"
        );
        var info = whole.GetPayload().TryGetSubscriptionInfoForProduct("a", "")!;
        // The date comes from the receipt that ends last, 1 February 2030, while the trial in the
        // January one is enough to mark the introductory price as used.
        Assert.Equal((new DateTime(2030, 2, 1), true), (info.endingDateTime, info.hasIntroductoryPricingBeenUsed));
        Assert.Null(whole.GetPayload().TryGetSubscriptionInfoForProduct("b", ""));
        Assert.Null(whole.GetPayload().GetNativePayload<IGooglePlayStorePayload>());
        // An empty payload makes the module fall back on the transaction receipt in the second
        // argument.
        Assert.True(apple.ParseStoreReceipt(Receipt(""), "transaction").IsTransactionReceipt);
        // Bad base64 inside good JSON and text that is no JSON fail with different exceptions.
        Assert.Throws<InvalidPayloadDataException>(() => apple.ParseStoreReceipt(Receipt("no base64!"), null));
        Assert.Throws<InvalidReceiptDataException>(() => apple.ParseStoreReceipt("no JSON", null));

        // A Google payload is itself JSON, put as a string into the outer receipt.
        var google = new DioramaIAPGooglePlayStoreModule(false).ParseStoreReceipt(
            Receipt("""{"json":"data","signature":"sign"}"""),
            null
        );
        var payload = google.GetPayload().GetNativePayload<IGooglePlayStorePayload>()!;
        Assert.Equal(("data", "sign"), (payload.GetJson(), payload.GetSignature()));

        static string Receipt(string payload) =>
            Json.SerializeCompact(
                new
                {
                    Store = "",
                    TransactionID = "1",
                    Payload = payload,
                }
            );
    }

    internal sealed class FakeStore : IPurchasingService, IAppleReceiptParser
    {
        public List<string> Asked { get; } = [];
        public bool Defers { get; set; }
        public IReadOnlyDictionary<string, StoreProduct>? Products { get; set; }
        public bool CanMakePayments => true;
        public string? AppReceipt => null;
        public Dictionary<string, string> IntroductoryPrices { get; } = [];
        /// <summary>
        /// The interface wants a read-only dictionary, while a test fills this one through an
        /// initializer, hence the explicit implementation.
        /// </summary>
        IReadOnlyDictionary<string, string> IPurchasingService.IntroductoryPrices => IntroductoryPrices;

        public void Initialize(IReadOnlyDictionary<string, ProductType> products, IStoreListener listener, bool ask) =>
            Asked.Add($"start {ask}");

        public void Purchase(string productId) => Asked.Add($"buy {productId}");

        public void Confirm(string productId) { }

        public void Restore(Action<bool> answer) => Asked.Add("restore");

        public void RefreshAppReceipt(Action<string> succeeded, Action failed) { }

        public string? GetTransactionReceipt(string productId) => null;

        public bool IsDeferred(string productId) => Defers;

        public IReadOnlyList<AppleInAppReceipt> Parse(byte[] receipt) =>
            [Bought(month: 2, isTrial: false), Bought(month: 1, isTrial: true)];

        /// <summary>
        /// The month sets both dates: 2 gives 1 February 2029 to 1 February 2030.
        /// </summary>
        static AppleInAppReceipt Bought(int month, bool isTrial) =>
            new("a", new(2029, month, 1), new(2030, month, 1), false, true, false, isTrial);
    }

    /// <summary>
    /// The order of Heard matters, as the test compares the whole list; callbacks that no test
    /// looks at do nothing.
    /// </summary>
    sealed class Ear : INativeIAPCallbackHandler
    {
        public List<string> Heard { get; } = [];

        public PurchaseProcessingResult OnBillPurchaseSuccess(
            string productId,
            string receipt,
            string? transactionReceipt,
            string transactionId
        )
        {
            Heard.Add($"{productId} costs {receipt} {transactionId}");
            return PurchaseProcessingResult.Complete;
        }

        public void OnBillPurchaseFailed(string productId, PurchaseFailureReasonType reason) =>
            Heard.Add($"{productId} failed: {reason}");

        public void OnBillPurchaseDeferred(string productId) => Heard.Add($"{productId} waits");

        public void OnInitializeSuccess() { }

        public void OnInitializeFailed(InitializationFailureReasonType reason) { }

        public void OnRestorePurchaseSuccess() { }

        public void OnRestorePurchaseFailed() { }

        public void OnRefreshReceiptSuccessful(string receipt) { }

        public void OnRefreshReceiptFailed() { }
    }
}
