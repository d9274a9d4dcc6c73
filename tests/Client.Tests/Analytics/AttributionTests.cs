namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class AttributionTests : IDisposable
{
    readonly EngineHost host = new(HostOptions.Headless());
    readonly RecordedEvents kit = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void EachMilestoneHasItsName()
    {
        using var analytics = new SingularAnalytics(kit, "");
        analytics.StartTracking();
        analytics.RecordReachDayFiveForTheFirstTime();
        analytics.RecordFinishNightTen();
        analytics.RecordFinishFirstActualNightInTutorial();
        analytics.RecordUnlockedFourSurvivor();
        analytics.RecordShopVisitForFistTime();
        analytics.RecordFirstTimeClanProjectContribution();

        Assert.Equal(
            "trackingOptIn start_day_5 finish_night_10 finish_actual_first_night_tutorial unlocked_four_survivor shop_visit_first_time clan_milestone",
            kit.Names
        );
    }

    [Fact]
    public void AFilmWithoutRevenueEarnedNothing()
    {
        using var analytics = new SingularAnalytics(kit, "");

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
        kit.Refused = "trackingOptIn";
        using var analytics = new SingularAnalytics(kit, "");

        analytics.StartTracking();
        analytics.RecordFinishNightTen();

        Assert.Equal("finish_night_10", kit.Names);
        Assert.Single(host.Log.Errors);
    }
}
