/*
 * Drives DeltaDNATracking through its Record methods and compares what reaches the recorder with
 * fixed text. The large test calls them in the order of the lines in Catalogue, so a new call
 * there needs its line at the same place. Two tests cover the queue that holds events until
 * StartTracking is called, including a start that breaks off halfway. The last one leaves the
 * tracker aside and checks what AnalyticsFile writes to disk. The static fields are shared sample
 * values, while host, recorder and tracker are new for each test, so each begins before the login.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>The events as the service gets them: names, details and their order.</summary>
public sealed partial class CatalogueTests : IDisposable
{
    static readonly Costs costs = new(new() { gold = 1, gem = 2 }, new() { wood = 3, weaponParts = 9 });
    /// <summary>
    /// Comes out as dayTime 60 in the events for buildings, recovery and rushed missions.
    /// </summary>
    static readonly GameTime noon = new(60);
    static readonly PlayerEconomySnapshot owned = new() { day = 1, availableVillageWorkers = 36 };
    static readonly IRewardLootService names = new RewardLootService();
    static readonly ClanId clan = new("c");
    /// <summary>
    /// One entry, so an event that is given this list must be followed by exactly one loot line.
    /// </summary>
    static readonly RewardLoot[] loot =
    [
        new(
            "l",
            new()
            {
                itemId = new()
                {
                    group = RewardBagItemGroup.Resource,
                    type = (int)ResourceType.Wood,
                    templateId = "t",
                },
                amount = 5,
            },
            adReward: false
        ),
    ];

    readonly EngineHost host = new(HostOptions.Headless());
    readonly RecordedEvents kit = new();
    readonly ServiceConfiguration configuration = new();
    readonly IBuild build = new DioramaBuild();
    readonly DeltaDNATracking tracking;

    /// <summary>
    /// The tracker is made here because a field initialiser can't read other instance fields; by
    /// now they have all been set, in the order in which they are declared.
    /// </summary>
    public CatalogueTests() => tracking = new(new NoBackend(), build, configuration, kit);

    public void Dispose() => host.Dispose();

    static TemplateId Id(string name) => new(name);

    [Fact]
    public void EveryEventHasItsDetailsInOrder()
    {
        // Started without campaign or tokens, so the first gameStarted line has empty campaign
        // details and no token details at all.
        tracking.StartTracking("1.0", "u", "", "");
        (kit.PushNotificationToken, kit.AndroidRegistrationId) = ("push", "android");
        // The same user and version again: this gives a second gameStarted, now with campaign and
        // tokens, but no userSwitch.
        tracking.StartTracking("1.0", "u", "C", "S");
        // This event's line shows neither the campaign nor the segment, though both are passed;
        // startDay and the night events do show them.
        tracking.RecordClientAuthenticationSuccess("name", "device", "C", "S");
        tracking.RecordAdvertisingId("ad");
        tracking.RecordLoadGameFinished();
        tracking.RecordFacebookConnect();
        tracking.RecordFacebookSwitchAccount();
        // Latency isn't tracked yet, so this call must leave no line. The one after the switch
        // does, with -1 as googleLatency and 5 as messageLatency.
        tracking.RecordMessageLatency(5, -1, "hidden", true);
        build.TrackLatency = true;
        tracking.RecordMessageLatency(5, -1, "m", true);
        tracking.RecordBackendEvent("k", 0.5f);
        // The request itself is an event, but without a picture the callback must not be run.
        tracking.GetEventSprite("none", _ => Assert.Fail("There is no such picture."));

        tracking.RecordStartDay(1, 2, 0, owned);
        tracking.RecordSkipTimeByCurrency(7, costs, owned);
        var survivors = new[] { Id("a"), Id("b") };
        // The 9 appears nowhere in the event's own details. The ratings run from 1 to 6 so that
        // two swapped ones would show, and 5.5 checks that a fraction is kept.
        tracking.RecordStartNight(new("n"), 1, survivors, 9, true, costs, 1, 2, 3, 4, 5.5f, 6, StoryType.Replay, owned);
        var used = new Dictionary<ConsumableClass, int> { [ConsumableClass.Grenade] = 2 };
        // The survivors given here are written as the lost ones, one line each, and the empty list
        // after them yields no line. The lost night below turns this round, with no survivors and
        // one building.
        tracking.RecordNightWin(
            names,
            new("n"),
            survivors,
            [],
            used,
            loot,
            8,
            0.5f,
            [Id("z")],
            true,
            1,
            2,
            3,
            4,
            5,
            owned
        );
        tracking.RecordNightLoose(new("n"), [], [Id("h")], used, 8, 0.5f, [Id("z")], true, 1, 2, 3, 4, 5, owned);
        tracking.RecordRestartNight(new("n"), 2, costs, owned);

        tracking.RecordStartMission(Id("m"), [Id("a")], true, costs);
        tracking.RecordRushMission(Id("m"), noon, costs);
        tracking.RecordMissionSuccess(names, Id("m"), loot);
        tracking.RecordMissionFail(Id("m"), [Id("a")], MissionFailRewardType.Small, loot, names);
        tracking.RecordStartQuest(new(1), Id("q"), Id("s"), true);
        tracking.RecordFinishQuest(new(1), Id("q"), Id("s"), false);
        tracking.RecordFinishTutorialStep(3);
        tracking.RecordPlayerLevelUp(2, owned);
        tracking.RecordPlayerLevelReward(names, 2, loot);
        // The empty loot list must give no loot line, just the event and its snapshot.
        tracking.RecordPlayerMilestoneReward(names, 2, [], owned);
        tracking.RecordCollectLimitedChallengeReward(Id("l"), 1, LimitedChallengeGoldpassFlag.Both);

        tracking.RecordStartBuildingConstruction(Id("b"), noon, costs, new(4));
        tracking.RecordRushConstruction(Id("b"), noon, new(4), costs);
        tracking.RecordFinishBuildingConstruction(Id("b"), noon, new(4));
        tracking.RecordStartUpgradeBuilding(Id("b"), noon, new(4), costs);
        tracking.RecordRushUpgradeBuilding(Id("b"), noon, new(4), costs);
        tracking.RecordFinishUpgradeBuilding(Id("b"), noon, new(4));
        tracking.RecordStartRepairBuilding(Id("b"), noon, new(4), costs);
        tracking.RecordRushRepairBuilding(Id("b"), noon, new(4), costs);
        tracking.RecordFinishRepairBuilding(Id("b"), noon, new(4));

        tracking.RecordUnlockSurvivor(Id("a"), 7);
        tracking.RecordReplaceSurvivor(Id("a"), true, 7);
        tracking.RecordSurvivorLevelUp(Id("a"), 2, true, costs);
        tracking.RecordRushSurvivorLevelUp(Id("a"), 2, costs);
        tracking.RecordRecoverSurvivor(Id("a"), noon);
        tracking.RecordRushRecoverSurvivor(Id("a"), noon, costs);
        tracking.RecordWeaponUpgrade(Id("w"), 2, costs);
        tracking.RecordFinishUnitUpgrade(Id("u"), 3, true);
        tracking.RecordRushUnitTrainingQueue(5);
        tracking.RecordFindMatch(1, 2, 3, true, false);
        tracking.RecordStartRaid();
        tracking.RecordFinishRaid(true, 0.5f, 1, 2, 3, 4, 5, 6, 7, 8);

        tracking.RecordCreateClan(costs, "N", clan);
        tracking.RecordJoinClan(clan, "N", 3);
        tracking.RecordLeaveClan(clan, "N", false, 3);
        tracking.RecordRemovePlayerFromClan(clan, "N", 3, new("p"));
        tracking.RecordVoteForClanProject(clan, "N", Id("p"), Id("s"), 3);
        tracking.RecordContributeToClanProject(clan, "N", Id("p"), Id("s"), ClanProjectCostTypes.CurrencyGold, 500, 3);
        // Nights are no currency or resource, so the 500 must not turn up under any of the nine
        // amounts: all are 0, whereas the call before puts its 500 under gold.
        tracking.RecordContributeToClanProject(clan, "N", Id("p"), Id("s"), ClanProjectCostTypes.Nights, 500, 3);
        tracking.RecordFinishClanProject(clan, "N", Id("p"), Id("s"), 3, 60, true, false);

        tracking.RecordPurchaseSale(names, 1, 2, loot, costs);
        tracking.RecordPurchaseLootCase(names, Id("k"), loot, costs);
        tracking.RecordPurchaseMercenary(Id("m"), costs, owned);
        tracking.RecordPurchaseVillageShield(Id("s"), costs);
        tracking.RecordPurchaseVillageWorker(Id("w"), costs, owned);
        tracking.RecordPurchaseGold(Id("g"), 100, costs);
        tracking.RecordPurchaseGem(Id("g"), 100);
        // The payload is JSON inside a JSON string. The tracker has to unpack it: the inner json
        // becomes transactionReceipt {} and the inner signature becomes sig.
        var google = new GooglePlayStoreReceipt(
            """{"Store":"GooglePlay","Payload":"{\"json\":\"{}\",\"signature\":\"sig\"}"}"""
        );
        // Prices are sent as whole numbers in the currency's smallest unit: 4.99 EUR becomes 499.
        tracking.RecordPurchaseGemTransactionAndroid(Id("g"), 100, google, "EUR", 4.99m);
        // The yen has no smaller unit, so nothing is multiplied; the price is simply too large and
        // must be capped at 2147483647, the largest int.
        tracking.RecordPurchaseSubscriptionTransactionAndroid(Id("s"), Id("r"), google, "JPY", decimal.MaxValue);
        tracking.RecordPurchaseGoldTransactionAndroid(Id("g"), 50, google, "EUR", 1);
        var apple = new AppleAppStoreTransactionReceipt("data");
        // The Kuwaiti dinar has three decimals, so 1.5 becomes 1500 and not 150. Apple's events
        // carry the transaction id and no signature.
        tracking.RecordPurchaseGemTransactionIOS(Id("g"), 100, "t", apple, "KWD", 1.5m);
        tracking.RecordPurchaseGoldTransactionIOS(Id("g"), 50, "t", apple, "EUR", 1);
        // Multiplying this price by 100 would overflow even a decimal, which throws. The cap must
        // therefore hold for the conversion as well, not just for its result.
        tracking.RecordPurchaseSubscriptionTransactionIOS(Id("s"), Id("r"), "t", apple, "EUR", decimal.MaxValue);
        tracking.RecordStartPromotion(Id("p"), 1, 2, Id("v"));
        tracking.RecordPurchasePromotion(Id("p"), PromotionRewardType.ShopItem);
        tracking.RecordRestorePurchases(true);
        tracking.RecordRewardedAdReadyStatus("SkipTime", true);
        tracking.RecordVideoAdShow("p", "SkipTime");
        tracking.RecordVideoAdRewarded("p");
        tracking.RecordVideoAdFailed(5);

        // A raw string takes the line endings of its source file, which depend on the checkout,
        // while the recorder writes plain line feeds.
        Assert.Equal(Catalogue.ReplaceLineEndings("\n"), kit.ToString());
    }

    [Fact]
    public void EarlyEventsWaitForTheLogin()
    {
        tracking.RecordStartRaid();
        tracking.RecordLoadGameFinished();
        Assert.Equal("", kit.Names);

        // The three starts stand for a first login, a new version for the same user and a change
        // of user. The first sends its own gameStarted before the two waiting events, and the last
        // puts a userSwitch before its gameStarted.
        tracking.StartTracking("1.0", "u", "", "");
        tracking.StartTracking("1.1", "u", "", "");
        tracking.StartTracking("1.2", "other", "", "");

        Assert.Equal("gameStarted startRaid loadGameFinished gameStarted userSwitch gameStarted", kit.Names);
        // The fifth event, userSwitch, still has version 1.1: it belongs to the session that ends,
        // and the new version applies from the gameStarted after it.
        Assert.Equal(
            ["1.0", "1.0", "1.0", "1.1", "1.1", "1.2"],
            kit.Events.Select(happened => happened.Single(detail => detail.Name == "clientVersion").Value)
        );
    }

    [Fact]
    public void AFailedStartSendsNothingTwice()
    {
        tracking.RecordStartRaid();
        tracking.RecordLoadGameFinished();
        tracking.RecordVideoAdRewarded("p");

        // Refuses the second of three waiting events. The first start gets as far as startRaid and
        // stops there; the second sends a new gameStarted and then videoAdRewarded. So startRaid
        // isn't repeated, and the refused event is given up instead of blocking the queue.
        kit.Refused = "loadGameFinished";
        tracking.StartTracking("1.0", "u", "", "");
        kit.Refused = null;
        tracking.StartTracking("1.0", "u", "", "");

        Assert.Equal("gameStarted startRaid gameStarted videoAdRewarded", kit.Names);
        Assert.Single(host.Log.Errors);
    }

    [Fact]
    public void ReceiptsStayOutOfTheFile()
    {
        // Both receipt details must be masked but keep their names. The nested record has to
        // become an object under its own name, and NaN, for which JSON has no number, becomes
        // null.
        new AnalyticsFile("test.jsonl").Record(
            new("transaction")
            {
                { "transactionReceipt", "secret" },
                { "transactionReceiptSignature", "secret" },
                {
                    "productsSpent",
                    new AnalyticsRecord("realCurrency") { { "type", "EUR" } }
                },
                { "ratio", float.NaN },
            }
        );

        // Compares the whole file, so it also checks that the record takes one line and ends with
        // a line feed.
        Assert.Equal(
            """{"event":"transaction","transactionReceipt":"***","transactionReceiptSignature":"***","productsSpent":{"realCurrency":{"type":"EUR"}},"ratio":null}"""
                + "\n",
            File.ReadAllText(Path.Combine(EngineApplication.DataFolder, "Analytics", "test.jsonl"))
        );
    }
}
