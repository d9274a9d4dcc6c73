/*
 * Checks which events SingularAnalytics sends to its kit, by comparing the recorded names or the
 * full text with the expected ones. RecordedEvents stands in for the service and can refuse an
 * event by name, while the headless EngineHost collects the logged errors that some tests count.
 * Each test makes its own analytics object over these two, and xUnit creates the class anew for
 * each test, so no events carry over.
 */
using Wrenfield.Dunmarrow.Diorama.Tests.Shop;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class AttributionTests : IDisposable
{
    readonly EngineHost host = new(HostOptions.Headless());
    readonly RecordedEvents kit = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void EachMilestoneHasItsName()
    {
        using var analytics = new SingularAnalytics(kit, "", "");
        analytics.StartTracking();
        analytics.RecordReachDayFiveForTheFirstTime();
        analytics.RecordFinishNightTen();
        analytics.RecordFinishFirstActualNightInTutorial();
        analytics.RecordUnlockedFourSurvivor();
        analytics.RecordShopVisitForFistTime();
        analytics.RecordFirstTimeClanProjectContribution();

        // The first name comes from StartTracking, the others from the calls in their order.
        Assert.Equal(
            "trackingOptIn start_day_5 finish_night_10 finish_actual_first_night_tutorial unlocked_four_survivor shop_visit_first_time clan_milestone",
            kit.Names
        );
    }

    [Fact]
    public void APurchaseIsReportedIfTheStoreKnowsTheProduct()
    {
        var products = new Dictionary<string, StoreProduct> { ["gems"] = new("gems", new(), null, null) };
        var store = new PlatformStoreTests.FakeStore { Products = products };
        var handler = new DioramaIAPHandler(store, new DioramaIAPGooglePlayStoreModule(false));
        // The analytics object isn't handed the store, so the handler that knows the products is
        // put into the shared client context before a purchase is recorded.
        Singletons.ClientContext = new() { Services = new() { NativeIAPHandler = handler } };
        using var analytics = new SingularAnalytics(kit, "", "");
        var receipt = new AppleAppStoreTransactionReceipt("data");

        analytics.RecordPurchaseGemTransactionAndroid("t", receipt, "EUR", 4.99m, "gems");
        analytics.RecordPurchaseGemTransactionIOS("t", receipt, "EUR", 4.99m, "unknown");
        // An unknown gem product is left out without an error. The unknown subscription in the
        // next step is left out too, but logs the one error counted at the end.
        Assert.Empty(host.Log.Errors);
        analytics.RecordPurchaseSubscriptionTransactionIOS("t", receipt, "EUR", 4.99m, "unknown");

        Assert.Equal(
            "purchase: productId gems, transactionId t, currency EUR, localizedPrice 4.99, isRestored False\n",
            kit.ToString()
        );
        Assert.Single(host.Log.Errors);
    }

    [Fact]
    public void AFilmWithoutRevenueEarnedNothing()
    {
        using var analytics = new SingularAnalytics(kit, "", "");

        // Revenue and several names are left unset on purpose: the revenue must come out as 0 and
        // the names as empty text, with the details still present.
        analytics.OnMediationImpressionDataEvent(
            new()
            {
                InstanceId = "i",
                AuctionId = "a",
                AdUnit = "u",
            }
        );

        Assert.Equal(
            "adRevenue: adPlatform Mediation, currency USD, revenue 0, adUnitId i, adUnitName , impressionId a, networkName , placementName , adType u\n",
            kit.ToString()
        );
    }

    [Fact]
    public void AServiceThatCantStartDoesntStopTheGame()
    {
        // The refused event is missing from the names and costs one logged error, yet the next
        // event must still arrive.
        kit.Refused = "trackingOptIn";
        using var analytics = new SingularAnalytics(kit, "", "");

        analytics.StartTracking();
        analytics.RecordFinishNightTen();

        Assert.Equal("finish_night_10", kit.Names);
        Assert.Single(host.Log.Errors);
    }
}
