/*
 * Checks which analytics events the client reports for what the player does. Most tests start a
 * client with "--debug", drive it through actions or a tap script, and then read the JSON lines it
 * wrote to the Analytics folder. Others pass a RecordedEvents kit to the tracking through
 * StartTracking and look at what reached it, without a file. File tests read after the play is
 * over, since ReadEvents returns just what has been written by then.
 */
using System.Text.Json.Nodes;
using Wrenfield.Dunmarrow.Diorama.Interface;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class TrackingTests
{
    /// <summary>
    /// Plays one construction, a won night and a lost night, then checks the event file as a whole:
    /// the first event, the version on each line, the links between events and the order of names.
    /// </summary>
    [Fact]
    public void WhatThePlayerDoesIsReportedInItsOrder()
    {
        using var client = new TestClient(options: "--debug").Loaded();

        client.BuildField(new(23, 16), Acting.Mara);
        var site = client.Core.GetGroup(CoreMatcher.Construction).Single();
        // One second past the end of building, so the construction is due when the finishing
        // action is sent.
        client.SkipTo(site.Construction.BuildEndTime.AddSeconds(1));
        client.Act(action => action.AddFinishConstructionAction(site.id, client.Now));
        client.StartNight();
        client.StartFight();
        client.WinFight();
        client.LeaveNightResult();
        client.StartNight();
        client.StartFight();
        client.LoseFight();
        client.Wait(1);

        var events = ReadEvents();
        Assert.Equal("gameStarted", NameOf(events[0]));
        // A JsonObject enumerates its properties in the order they were parsed, so this demands
        // that clientVersion is the last one written, not merely present.
        Assert.All(events, happened => Assert.Equal("clientVersion", happened.Last().Key));
        Assert.All(events, happened => Assert.Equal(EngineApplication.Version, (string)happened["clientVersion"]!));
        // Ids seen so far. A parentId has to name a baseId from the same or an earlier line, so a
        // parent written after its child fails here.
        var known = new HashSet<string>();
        foreach (var happened in events)
        {
            if (happened["baseId"] is { } id)
                known.Add((string)id!);
            if (happened["parentId"] is { } parent)
                Assert.Contains((string)parent!, known);
        }
        // Only events with a baseId are compared, which leaves out their parts and gameStarted. A
        // level-up is dropped as well, so the list doesn't depend on whether or when one occurs.
        // The names have to match the reported spelling exactly, "nightLoose" included.
        Assert.Equal(
            [
                "clientAuthenticationSuccess",
                "startBuildingConstruction",
                "skipTimeByCurrency",
                "finishBuildingConstruction",
                "skipTimeByCurrency",
                "startNight",
                "nightWin",
                "startDay",
                "skipTimeByCurrency",
                "startNight",
                "nightLoose",
            ],
            events
                .Where(happened => happened.ContainsKey("baseId"))
                .Select(NameOf)
                .Where(name => name is not "playerLevelUp")
        );
        // Both events have to carry the same building id, or a start could not be matched with its
        // finish. They are compared as JSON text, so the type of the value counts too.
        Assert.Equal(
            Find("startBuildingConstruction")["buildingId"]!.ToJsonString(),
            Find("finishBuildingConstruction")["buildingId"]!.ToJsonString()
        );

        // Single throws when the name is missing or occurs twice, so a lookup also checks that the
        // event was reported once.
        JsonObject Find(string name) => events.Single(happened => NameOf(happened) == name);
    }

    [Fact]
    public void PurchasesAreReportedWithWhatTheyCostAndBrought()
    {
        using var client = new TestClient(options: "--debug").Loaded();
        // Gives the player enough gold and gems for the four purchases before the shop is opened.
        client.RestartWith((player, _) => (player.currency.gold, player.currency.gem) = (1000, 1000));
        client.Play("tap HUD_Day.Element_Content.Bottom_Left.Shop_Button.button\nwait 0.5s");
        Buy("Treasure", "Gold_Small");
        Buy("Shields", "Guard_2h");
        CloseReward();
        Buy("Sale", "Offer_1");
        CloseReward();
        Buy("LootCases", "Crate_Resource");
        client.Wait(2);

        // Distinct keeps the first occurrence of each name, so a purchase with several cost or
        // loot lines still counts as one entry, and the order is that of first appearance. The
        // prefix is just "pur" because "purhaseVillageShield" doesn't begin with "purchase" and
        // would be lost with a longer one.
        Assert.Equal(
            [
                "purchaseGold",
                "purchaseGold_costs",
                "purhaseVillageShield",
                "purchaseVillageShield_costs",
                "purchaseSale",
                "purchaseSale_loot",
                "purchaseSale_costs",
                "purchaseLootCase",
                "purchaseLootCase_loot",
                "purchaseLootCase_costs",
            ],
            ReadEvents().Select(NameOf).Where(name => name.StartsWith("pur", StringComparison.Ordinal)).Distinct()
        );
        // This event goes to a file of its own, and four purchases in one visit must not report it
        // more than once.
        Assert.Single(ReadEvents("attribution.jsonl"), happened => NameOf(happened) == "shop_visit_first_time");

        // Needed after the shield and the sale, whose reward screen would otherwise cover the next
        // card to be tapped.
        void CloseReward() =>
            client.Play("wait 2s\ntap Buy_PopUp.Dark_Background.Click_To_Continue_Button.button\nwait gone BuyPopUp");

        // Buy("Treasure", "Gold_Small") taps card:Treasure, then card:Gold_Small, then the buy
        // button. It returns once the confirmation is gone, so the next call finds the shop in
        // front.
        void Buy(string tab, string item) =>
            client.Play(
                $"""
                tap card:{tab}
                wait 1s
                tap card:{item}
                wait 1s
                tap ConfirmItemPurchase_PopUp.Panel_Resize.Buy_Button.button
                wait gone ConfirmItemPurchase_PopUp
                """
            );
    }

    [Fact]
    public void AClanIsReportedFromItsFoundingToItsEnd()
    {
        using var client = new TestClient(options: "--debug").Loaded();
        // The player gets a claimed name and gold first, as the state from which a clan is
        // founded.
        client.RestartWith(
            (player, _) => (player.claimedDisplayName, player.displayName, player.currency.gold) = (true, "Ann", 100)
        );
        var banner = client.Services.ClanService.CreateClanTemplate(client.Meta).PublicClanInfo.banner;
        client.Act(action => action.AddCreateClanMessageAction("Owls", "We watch.", new(), banner));
        // Lets the founding go through before the leave action is sent, since there has to be a
        // clan to leave.
        client.Wait(1);
        client.Act(action => action.IsLeaveClanMessageAction = true);
        client.Wait(1);

        // A list, so that the leave event can be picked by its index below.
        var clan = ReadEvents().Where(happened => happened.ContainsKey("clanId")).ToList();
        Assert.Equal(["createClan", "leaveClan"], clan.Select(NameOf));
        Assert.All(clan, happened => Assert.Equal("Owls", (string)happened["clanName"]!));
        // The founder is alone in the clan, so leaving it makes them its last member.
        Assert.True((bool)clan[1]["wasLastMember"]!);
    }

    [Fact]
    public void WithoutAnAnswerThePlayerIsTheOneOfTheLastLogin()
    {
        using var client = new TestClient(options: "--debug").Loaded();

        // Tracking is started a second time, with null for the answer, and the application is
        // disposed before the file is read.
        using (var application = new Application())
            application.StartTracking(null);

        // The client's own start has already written a gameStarted, so the last line is the one
        // that belongs to the second start. Without an answer its version is empty, and no change
        // of user may be reported.
        var started = ReadEvents()[^1];
        Assert.Equal(("gameStarted", ""), (NameOf(started), (string)started["clientVersion"]!));
        Assert.DoesNotContain(ReadEvents(), happened => NameOf(happened) == "userSwitch");
    }

    [Fact]
    public void AReplacementNamesEachNewcomer()
    {
        using var client = TestClient.Start();
        var (tracking, kit) = StartTracking(client);
        var feature = new TrackingReplaceSurvivorFeature(
            client.Commands,
            client.Meta,
            client.UI,
            tracking,
            client.Services.SurvivorReplaceService
        );
        // The feature has to be initialized before the command is sent, or it would not see it.
        feature.Initialize();

        client.Send(command => command.AddReplaceSurvivorCommand([new() { templateId = new("Juno") }]));
        feature.TearDown();

        // The leading line break anchors the match to a whole line, and the end of the text shows
        // that nothing was recorded after the swap.
        Assert.EndsWith("\nsurvivorSwap: survivor Juno, survivorsOwned 2, slotEmpty False\n", kit.ToString());
    }

    /// <summary>Another search starts in a stranger's village, which says nothing about the player's own camps.</summary>
    [Fact]
    public void EachSearchForAVillageReportsThePlayersOwnStorage()
    {
        using var client = new TestClient(options: "--debug").Loaded();
        var walker = new TemplateId("json/units/Unit_Zombie_Default");
        var kind = client.Balance.GetUnit(walker).subUnitType;
        client.RestartWith(
            (player, village) =>
            {
                (player.currency.gold, player.currency.gem) = (1000, 1000);
                // Three walkers in the player's own village, so that there are units to search
                // with.
                village.units.trainedUnits[kind] = new() { unitTemplateId = walker, availableCount = 3 };
            }
        );
        // A storage size of 40 is set on the player's own camps, as a number to recognize in the
        // events.
        client.Core.ReplaceMaxUnitStorage(client.Core.MaxUnitStorageEntity!, 40);

        // The first search starts at home, the second from the village that the first one found.
        // Both have to report 40, so a value read from the village on screen would show up in the
        // second.
        foreach (var isReroll in (bool[])[false, true])
        {
            client.Services.MenuService.OpenTransitionScreen(new TransitionScreenRaidPlayerJob(isReroll, false));
            client.Wait(1);
            // Waits for the raid screen and for loading to end, so the reroll starts from a
            // finished visit.
            client.RunUntil(() => client.Shows("HUD_Raid") && !client.UI.HasLoadingProcess);
        }
        client.Wait(1);

        var searches = ReadEvents().Where(happened => NameOf(happened) == "findMatch");
        Assert.Equal([40, 40], searches.Select(search => (int)search["totalUnitStorage"]!));
    }

    [Fact]
    public void ARequestsTimeIsReportedOnce()
    {
        using var client = TestClient.Start();
        var (tracking, kit) = StartTracking(client);
        client.Services.Build.TrackLatency = true;

        // The client runs on after the job was started, which gives a second report the chance to
        // appear. The exact list of names then fails on a duplicate.
        client.Services.Executor.Run(new MessageLatencyTrackingJob().Init(tracking, 250, "m"));
        client.Run(3);

        Assert.Equal("gameStarted messageLatency", kit.Names);
    }

    [Fact]
    public void APingEndsWhetherOrNotTheHostAnswers()
    {
        using var client = TestClient.Start();

        client.Services.Executor.Run(new PingJob().Init(client.Services.UtcTimeService, "127.0.0.1"));

        // Matches just the start of the log line and not the measured value, so a machine without
        // a network passes too, as long as the job ends within 40 seconds.
        client.RunUntil(
            () => client.Log.Any(line => line.StartsWith("PingResult: [googlePing:", StringComparison.Ordinal)),
            withinSeconds: 40
        );
    }

    [Fact]
    public void ThePlainGameRecordsNothing()
    {
        // Started without "--debug", unlike the tests that read the event files, so the folder
        // must not even be created.
        using var client = TestClient.Start();

        Assert.False(Directory.Exists(Path.Combine(EngineApplication.DataFolder, "Analytics")));
    }

    /// <summary>
    /// Connects a tracking to a recording kit and starts it, which already records gameStarted.
    /// Expected texts therefore have that event before the one under test.
    /// </summary>
    static (DeltaDNATracking, RecordedEvents) StartTracking(TestClient client)
    {
        RecordedEvents kit = new();
        DeltaDNATracking tracking = new(new NoBackend(), client.Services.Build, new(), kit);
        tracking.StartTracking("1.0", "u", "", "");
        return (tracking, kit);
    }

    static string NameOf(JsonObject happened) => (string)happened["event"]!;

    /// <summary>
    /// Reads the file anew on each call, one JSON object per line in the order written. A missing
    /// file or a line that is no object throws and so fails the test.
    /// </summary>
    static List<JsonObject> ReadEvents(string file = "events.jsonl") =>
        [
            .. File.ReadLines(Path.Combine(EngineApplication.DataFolder, "Analytics", file))
                .Select(line => JsonNode.Parse(line)!.AsObject()),
        ];
}
