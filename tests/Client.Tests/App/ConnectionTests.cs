/*
 * Puts faults on the line between a client and its server and checks the sign, the popup, the
 * number of reloads and the state that lasts. A test queues faults, acts, and lets frames run
 * until the client has recovered; many then restart the client to compare what the server has
 * kept. A fault meets whichever request comes next, so it's queued right before the act it is
 * meant for. Restarting with a new TestLine replaces the line, and faults have to be queued on the
 * new one.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Wrenfield.Dunmarrow.Diorama.Tests.Backend;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>What the player sees of a bad line or an unwilling server, and that nothing is lost by it.</summary>
public sealed class ConnectionTests : IDisposable
{
    const string Sign = "Connection_Sign";
    const string Popup = "ErrorPopupUI";

    readonly TestClient client;
    /// <summary>
    /// Set by the callback that the constructor hands to TestClient, and again by each restart that
    /// installs a new line.
    /// </summary>
    TestLine line = null!;

    public ConnectionTests() => client = new(() => line = TestLine.Install());

    CoreEntity Tower => client.Core.GetEntityWithBuildingTemplate(new BuildingId(2));
    /// <summary>
    /// Counts log entries by their text. If that text changed, the checks for zero reloads would
    /// pass without proving anything.
    /// </summary>
    int Reloads => client.Log.Count(entry => entry.Contains("ReloadingApp"));

    public void Dispose() => client.Dispose();

    [Theory]
    [InlineData(true, Fault.RequestLost, Fault.RequestLost)]
    [InlineData(true, Fault.AnswerLost)] // or too slow, which is the same to the client
    [InlineData(true, Fault.Overloaded)]
    [InlineData(false, Fault.SessionOver)] // a new one comes before the sign would
    public void PlayGoesOnOverABadLine(bool warns, params Fault[] faults)
    {
        client.Loaded();
        Array.ForEach(faults, line.Faults.Enqueue);

        MoveTowerAbout();
        // Long enough for the sign to come up if it is going to; with a session that is over, it
        // must still be absent by then.
        client.Wait(5);
        Assert.Equal(warns, client.Shows(Sign));

        AwaitRecovery();
    }

    [Fact]
    public void AnInboxIsCalledEmptyOnlyOnceTheServerHasSaidSo()
    {
        client.Loaded();
        line.Faults.Enqueue(Fault.AnswerLost);
        client.Play("tap HUD_Day.Element_Content.Top_Right.Inbox_Button.button\nwait 5s");
        Assert.False(IsCalledEmpty());

        // The first answer is lost, so the text can only appear after the client has asked again.
        client.RunUntil(IsCalledEmpty);

        static bool IsCalledEmpty() =>
            One<InboxMenu>().All<Label>().Exists(label => label.Text == "Nobody has written yet.");
    }

    [Fact]
    public void TheNightsPreparationStaysAndLocksUntilALateServerHasStartedTheNight()
    {
        client.Loaded().SkipTo(client.Core.MaxGameTime.Value);
        client.Act(action => action.AddNightPreparationAction(client.Tonight));
        client.Wait(1);
        // Queued after the preparation has opened, so that it meets the start of the night and no
        // earlier request.
        line.Faults.Enqueue(Fault.AnswerLost);

        client.Play(
            """
            tap Night_Preparation.Button_Group.Start_Button.button
            key Escape
            wait 1s
            """
        );
        // While the answer is missing, Escape must not have closed the window, and no button may
        // be left to start the night a second time or to leave.
        Assert.DoesNotContain(ControlIds.Pressable(), id => id.EndsWith(".button", StringComparison.Ordinal));

        client.RunUntil(() => client.Core.HasNight && !client.Services.MenuService.IsNight_PreparationOpen);
        Assert.Equal(0, Reloads);
    }

    [Fact]
    public void ALateToolboxIsBoughtOnceThoughItsWindowIsOpenedAgain()
    {
        const string Window = nameof(ConfirmVillageWorkerPurchasePopup);
        client.Loaded();
        var (gold, tools) = (client.Owned.currency.gold, client.Core.MaxVillageWorkers.Value);
        var offer = client.Meta.GetEntities(MetaMatcher.VillageWorkerShopItem).Single().VillageWorkerShopItem;
        line.Faults.Enqueue(Fault.AnswerLost);

        client.Act(action => action.IsOpenWorkerShopMenuAction = true);
        client.Play(
            $"tap {Window}.Pannel_Resize.Membership_Benefits.Buy_Button.button\nkey Escape\nwait gone {Window}"
        );
        client.Act(action => action.IsOpenWorkerShopMenuAction = true);
        // Sent past the button, so the second order has to be stopped by the game's logic and not
        // just by a locked window.
        client.Act(action => action.AddPurchaseVillageWorkerAction(offer.TemplateId));
        client.Wait(1);
        Assert.True(One<VillageWorkerShopItemView>().isWaitingViews.Value);

        client.RunUntil(() => !client.Shows(Window) && client.Core.MaxVillageWorkers.Value == tools + 1);
        // One toolbox costs 60 gold. A second order that got through would take 120 and add two
        // tools.
        Assert.Equal(gold - 60, client.Owned.currency.gold);
        AwaitRecovery();
    }

    /// <summary>
    /// The server's answers name the price of each of these, and bring the goods. Whoever could spend the same gold until
    /// then, order the same again, or see other goods than the server has, would be refused, and the game would load
    /// afresh.
    /// </summary>
    [Fact]
    public void WhatTheServerSellsIsPaidOnceAndWithTheOrder()
    {
        client.Loaded().RestartWith(village => village.day!.number = 3);
        var house = client.Building("MainBuilding").BuildingTemplate.BuildingId;
        // Two full purses and no resources, so the upgrade of the house has to pay for its missing
        // goods as well.
        client.RestartWith(
            (player, village) =>
            {
                (player.currency, village.resource) = (new(1000, 1000), default);
                village.building.buildings[house].templateId = new("json/buildings/Building_MainBuilding_01");
            }
        );
        // The earlier restarts only prepare the village. The faults below have to go to the line
        // of this last start.
        client.Restart(() => line = TestLine.Install());
        List<CurrencyConfig> left = [];
        // The promotion's goods are late, and so is the answer about the goods that were missing for the house.
        Array.ForEach([Fault.AnswerLost, Fault.None, Fault.AnswerLost], line.Faults.Enqueue);

        client.Play(
            """
            tap HUD_Day.Element_Content.Top_Right.Promotion_Button.button
            tap Bundle_Popup.Pannel_Resize_Bundle.Special_Offer_Button.button
            wait 0.5s
            """
        );
        // The answer about the promotion is still missing here, yet its price is gone from the
        // purse already.
        left.Add(client.Owned.currency);
        Upgrade("MainBuilding", Acting.Mara);
        Buy("Sale", "Offer_3");
        Buy("Shields", "Shield_1d");
        Buy("Mercenaries", "Vesna");
        Buy("Shields", "Shield_1d");
        Buy("Mercenaries", "Vesna");
        // The promotion takes 20, the house 242 and the offer 60 of the first currency; the shield
        // takes 8 of the second, and Vesna 150 of the first. The second shield and the second
        // Vesna change nothing, which gives 528 and 992 three times.
        Assert.Equal(
            [
                new(980, 1000),
                new(738, 1000),
                new(678, 1000),
                new(678, 992),
                new(528, 992),
                new(528, 992),
                new(528, 992),
            ],
            left
        );

        client.Play("tap Buy_PopUp.Dark_Background.Click_To_Continue_Button.button\nwait 0.5s");
        Upgrade("Tower", Acting.Odell);
        // Waits until no message is pending, since a refusal could still cause a reload until
        // then.
        client.RunUntil(() => !client.Services.Client.HasMessages, withinSeconds: 60);
        var owned = client.Owned;
        Assert.Equal((0, new CurrencyConfig(571, 992)), (Reloads, owned.currency));
        // The restarted client gets its goods from the server, so equality shows that both sides
        // counted the same.
        Assert.Equal(owned, client.Restart().Owned);

        // Asks for the window, presses its build button, names the builder and notes the purse at
        // once, before waiting for any answer.
        void Upgrade(string building, SurvivorId builder)
        {
            client.Act(action => action.AddUpgradeBuildingAction(client.Building(building).id));
            client.Play("tap BuildingUpgrade_PopUp.Panel_Resize.Button_Build.button\nwait 0.5s");
            client.Assign(builder);
            left.Add(client.Owned.currency);
        }

        // A card that can't be ordered again may bring no confirmation, so that window is only
        // pressed if it shows. The purse is noted either way, which lets repeated purchases appear
        // in the list as unchanged values.
        void Buy(string page, string card)
        {
            client.Play($"tap card:{page}\nwait 1s\ntap card:{card}\nwait 0.5s");
            if (client.Shows("ConfirmItemPurchase_PopUp"))
                client.Play(
                    "tap ConfirmItemPurchase_PopUp.Panel_Resize.Buy_Button.button\nwait 0.5s\nkey Escape\nwait 0.5s"
                );
            left.Add(client.Owned.currency);
        }
    }

    [Fact]
    public void AMissionThatIsBeingExchangedCanNotBeStarted()
    {
        client.Loaded().RestartWith(village => village.day!.number = 9);
        client.RestartWith((player, _) => player.currency.gem = 100);
        client.Restart(() => line = TestLine.Install()).Wait(1);
        // A slot may be empty, and then there is no mission to exchange.
        var slot = client
            .Meta.GetEntities(MetaMatcher.MissionSlot)
            .First(slot => !slot.MissionSlot.MissionId.IsEmpty());
        var mission = client.Core.TryGetEntityWithMission(slot.MissionSlot.MissionId)!;
        line.Faults.Enqueue(Fault.AnswerLost);

        client.Act(action =>
            action.AddReRollMissionForSlotMessageAction(slot.MissionSlotTemplateId.Value, true, client.Now)
        );
        // The exchange is still unanswered here. A start that went out now would name a mission
        // that the server has already replaced.
        client.Act(action => action.AddStartMissionAction(mission.id, Acting.Mara, SurvivorId.Empty, client.Now));
        client.RunUntil(() => !client.Services.Client.HasMessages, withinSeconds: 60);
        client.Wait(1);

        // The exchanged mission's entity is disabled, and the ignored start has caused no refusal
        // and so no reload.
        Assert.Equal((0, false), (Reloads, mission.isEnabled));
    }

    /// <summary>Without its loot, the client would know of fewer goods than the server, and no other mission could end.</summary>
    [Fact]
    public void AMissionWhoseResultIsLateBringsItsLootThoughTheNightHasBegun()
    {
        client.Loaded().RestartWith(village => village.Offer("Scout"));
        client.Restart(() => line = TestLine.Install());
        var mission = client.Core.GetEntityWithMission(new(1)).id;
        client.Act(action => action.AddStartMissionAction(mission, Acting.Odell, SurvivorId.Empty, client.Now));
        client.SkipTo(client.Core.MaxGameTime.Value);
        // Queued after the mission has started, so that it is the finish whose answer gets lost.
        line.Faults.Enqueue(Fault.AnswerLost);

        // The three actions follow each other without waiting for the server, so the night is
        // asked for while the mission's result is still open.
        client.Act(action => action.AddFinishMissionAction(new(1), client.Now, false));
        client.Act(action => action.AddNightPreparationAction(client.Tonight));
        client.Act(action => action.AddStartNightAction(client.Tonight, 0));
        client.RunUntil(() => client.Core.HasNight);
        client.Play(
            "wait Mission_Completed.Finish_Button.button\nwait 1s\ntap Mission_Completed.Finish_Button.button\nwait 0.5s"
        );

        var owned = client.Owned;
        Assert.Equal(owned, client.Restart().Owned);
    }

    [Fact]
    public void PlayGoesOnWhileTheServerIsDown()
    {
        client.Loaded();
        line.Dispose();
        // Runs single frames until the sign shows or the backend counts as unavailable. The limit
        // is a minute of real time.
        SpinWait.SpinUntil(() => client.Shows(Sign) || !Step(), TimeSpan.FromMinutes(1));

        MoveTowerAbout();
        client.Wait(40);
        Assert.True(client.Shows(Sign));
        // By now the moves have waited 40 seconds without a server; they have to be delivered in
        // order once it's back.
        line.StartServer();

        AwaitRecovery();

        bool Step()
        {
            client.Run();
            return client.Services.Backend.Available;
        }
    }

    /// <summary>The lid was closed over the weekend, right after a purchase.</summary>
    [Theory]
    [InlineData(Fault.RequestLost)]
    [InlineData(Fault.AnswerLost)]
    public void WhatWasBoughtBeforeALongSleepCountsOnceAndTheAccountLoadsAfresh(Fault fault)
    {
        client.Loaded();
        var offer = client.Meta.GetEntities(MetaMatcher.VillageWorkerShopItem)[0].VillageWorkerShopItem.TemplateId;
        var coins = client.Owned.currency;
        line.Faults.Enqueue(fault);
        client.Act(action => action.AddPurchaseVillageWorkerAction(offer));
        // Read right after the order, so it holds the purse with the price taken off before any
        // answer.
        var left = client.Owned.currency;

        client.Sleep(TimeSpan.FromDays(3));
        // The game from before the sleep still counts as playing. Loaded could be satisfied with
        // that one if the client hadn't left it first.
        client.RunUntil(() => !client.Main.IsPlaying, withinSeconds: 60);
        client.Loaded();

        Assert.Equal(1, Reloads);
        Assert.NotEqual(coins, left);
        // With a lost request the server knows nothing of the purchase, with a lost answer it has
        // already booked it. In both cases the price has to be gone exactly once.
        Assert.Equal(left, client.Owned.currency);
    }

    [Fact]
    public void AStartWithoutAServerSaysSoAndGoesOnWhenItIsBack()
    {
        client.ExpectsErrors = true;
        // The client hasn't loaded its account yet, so its very first request finds no server.
        line.Dispose();
        client.RunUntil(() => client.Shows(Popup));

        line.StartServer();
        client.Loaded();

        Assert.False(client.Shows(Popup) || client.Shows(Sign));
    }

    [Theory]
    [InlineData(Fault.Packed)]
    [InlineData(Fault.AnswerLost)]
    [InlineData(Fault.SessionOver)]
    [InlineData(Fault.Refused)] // a reload before there is a game to stop
    [InlineData(Fault.Garbled)]
    [InlineData(Fault.Maintenance)]
    public void TheAccountArrivesWhateverHappensToItsFirstAnswer(Fault fault)
    {
        // Only these two may bring errors with them; the other faults have to be overcome without
        // any.
        client.ExpectsErrors = fault is Fault.Refused or Fault.Garbled;
        line.Faults.Enqueue(fault);

        client.Loaded();

        Assert.False(client.Shows(Popup) || client.Shows(Sign));
        MoveTowerAbout();
        client.AssertSurvivesARestart();
    }

    [Fact]
    public void AnAccountThatIsRefusedAgainAndAgainIsToldAndAskedForOnlyNowAndThen()
    {
        client.ExpectsErrors = true;
        // Far more refusals than the client can use up in this test, so it's the client's own
        // restraint that keeps the count at 3.
        for (var i = 0; i < 100; i++)
            line.Faults.Enqueue(Fault.Refused);

        client.RunUntil(() => client.Shows(Popup));
        client.Wait(25);
        Assert.Equal(3, line.Requests.Count(request => (string?)request["eventKey"] == "RequestAccount"));

        // Drops the refusals that are left, so that the next request for the account succeeds.
        line.Faults.Clear();
        Assert.False(client.Loaded().Shows(Popup));
    }

    /// <summary>The client sends this call by itself after each load.</summary>
    [Fact]
    public void ACallThatIsAlwaysRefusedReloadsTheGameOnceAndThenOnlyAfterAPress()
    {
        client.ExpectsErrors = true;
        // Holds for each such call, unlike a queued fault. The reload sends the call again and is
        // refused again, so without a limit the game would reload forever.
        line.RefusedCall = "GetStoryProgress";

        client.Loaded().Wait(5);
        Assert.Equal(1, Reloads);

        AskForStory();
        // Sent after the refused call. The move has to outlast the second reload, which the
        // tower's position shows at the end.
        client.Services.Client.SendMessage(new MoveBuildingMessage(client.Services.Client, new(2), new(24, 25), false));
        client.Wait(1);
        Assert.Equal(1, Reloads);

        // Any press will do, even on an empty spot: it allows one more reload.
        client.Play("tap 5,5");
        AskForStory();
        client.RunUntil(() => Reloads == 2);
        Assert.Equal(new Int2(24, 25), client.Loaded().Building("Tower").GridPosition.Value);

        void AskForStory() =>
            client.Services.Client.SendMessage(new GetStoryProgressMessage(client.Services.Client, default, false));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ACallThatTheServerLacksIsRefusedOnceAndUndone(bool reloads)
    {
        client.Loaded().ExpectsErrors = true;
        var (before, server) = (client.HashLastingState(), client.Services.Client);

        server.SendMessage(new DanceMessage(server, reloads));
        client.Wait(1);
        Assert.Equal("This server doesn't offer that.", Toast);
        // Time enough for a repeated request to show up as a second refusal in the log.
        client.Wait(40);

        Assert.Equal(reloads ? 1 : 0, Reloads);
        Assert.Single(client.Log, entry => entry.Contains("refused: NotAvailable"));
        Assert.Equal(before, client.HashLastingState());
    }

    [Fact]
    public void AnAnnouncedBreakIsShownAndWaitedOut()
    {
        client.ExpectsErrors = true;
        // Taken from the host's clock, which the client's waiting goes by. The break ends 50
        // seconds from now, which is shown as about 1 minute, and the wait of 60 below outlasts
        // it.
        var now = client.Host.WallClock.GetUtcNow().ToUnixTimeSeconds();
        // Port 0 lets the system choose a free one, which LocalEndpoint names once the listener
        // has started.
        using var files = new TcpListener(IPAddress.Loopback, 0);
        files.Start();
        _ = Serve(files, $$"""{"warnUntil": {{now - 60}}, "activeUntil": {{now + 50}}}""");
        NakamaSettings.Instance.maintenanceBaseUrl = $"http://{files.LocalEndpoint}/";

        client.RunUntil(() => client.Shows(Popup));
        Assert.Equal(MainState.Maintenance, client.Main.State);
        Assert.Contains("about 1 minutes", One<ErrorPopupUI>().errorBodyViews.Value);
        client.Wait(60);

        Assert.False(client.Loaded().Shows(Popup));
    }

    [Fact]
    public async Task AfterAnAnnouncedBreakHasBegunTheGameReloadsOnceAndWaitsForItsEnd()
    {
        client.Loaded().ExpectsErrors = true;
        // The break begins 5 seconds from now, so the client is still in the game when it hears of
        // it.
        var start = (int)client.Host.WallClock.GetUtcNow().ToUnixTimeSeconds() + 5;
        await line.Server!.Warn(new() { message = "Stairs", startInUtcSeconds = start });

        client.RunUntil(() => client.Shows(Popup));
        client.Wait(90);
        Assert.Equal((1, MainState.Maintenance), (Reloads, client.Main.State));
        Assert.Contains("about 10 minutes", One<ErrorPopupUI>().errorBodyViews.Value);
        // Withdraws the announcement, after which the client has to find its way back by itself.
        await line.Server.Warn(null);
        client.Wait(60);

        Assert.False(client.Loaded().Shows(Popup));
    }

    [Fact]
    public async Task ABreakThatIsMovedIsCountedDownAnewAlsoByWhoHadNoLineMeanwhile()
    {
        client.Loaded();
        await Announce("Stairs");
        client.Wait(1);
        await Announce("Roof");
        // No frame runs between these two, so the later one has to win even if both arrive
        // together.
        await Announce("Walls");
        client.Wait(1);
        client.Play("expect Maintenance_Sign/Message text Walls");

        line.Dispose();
        client.RunUntil(() => !client.Services.Backend.Available);
        line.StartServer();
        _ = line.Wire;
        // Announced before the client is back on the line, so it has to learn of it while
        // connecting.
        await Announce("Doors");
        client.RunUntil(() => client.Services.Backend.Available);
        client.Wait(1);
        client.Play("expect Maintenance_Sign/Message text Doors");
        Assert.Equal(0, Reloads);

        // Sets the start 600 seconds ahead, so the break is announced but doesn't begin during the
        // test.
        Task Announce(string message) =>
            line.Server!.Warn(
                new()
                {
                    message = message,
                    startInUtcSeconds = (int)client.Host.WallClock.GetUtcNow().ToUnixTimeSeconds() + 600,
                }
            );
    }

    [Fact]
    public void AServerWithOtherDataIsNotPlayedOn()
    {
        client.ExpectsErrors = true;
        var folder = Directory.CreateDirectory(Path.Combine(client.Host.DataFolder, "other")).FullName;
        File.WriteAllText(Path.Combine(folder, "hash.txt"), "0123456789");
        // Set before the client has run a frame, so its first contact is already with the server
        // that has another hash.
        line.Folder = new(folder, ContentFolder.Balance);

        client.RunUntil(() => client.Shows(Popup));

        Assert.Equal(MainState.WrongVersion, client.Main.State);
        Assert.Contains("newer buildings", One<ErrorPopupUI>().errorBodyViews.Value);
    }

    [Fact]
    public void AWrongKeyIsCalledThat()
    {
        client.ExpectsErrors = true;
        NakamaSettings.Instance.serverKey = "guess";

        client.RunUntil(() => client.Shows(Popup));

        Assert.Contains("--key", One<ErrorPopupUI>().errorBodyViews.Value);
    }

    [Fact]
    public void NoCredentialIsLoggedAndOnlyTheDeviceKeepsItsOwn()
    {
        client.Loaded().Services.Build.Debug = true;
        var server = client.Services.Client;
        // The device id has to come first: the checks below take secrets[0] as the one that may be
        // kept and skip it elsewhere.
        List<string> secrets = [server.DeviceId!, server.AuthToken!, NakamaInstance.Instance.Session!.RefreshToken];
        // Ends the session, so that the client has to get new tokens, which are checked as well.
        line.Faults.Enqueue(Fault.SessionOver);
        MoveTowerAbout();
        client.Wait(1);
        secrets.AddRange(server.AuthToken!, NakamaInstance.Instance.Session!.RefreshToken);
        var log = string.Join('\n', client.Host.Log.Entries);

        // Listed after a restart, so that files written on the way out and in are covered too.
        var files = Directory.GetFiles(client.Restart().Host.DataFolder, "*", SearchOption.AllDirectories);

        // The device id and two pairs of tokens. Fewer distinct values would mean that the session
        // wasn't renewed.
        Assert.Equal(5, secrets.Distinct().Count());
        Assert.DoesNotContain(secrets.Append(NakamaSettings.Instance.serverKey), log.Contains);
        Assert.DoesNotContain(files, file => secrets.Skip(1).Any(Read(file).Contains));
        var own = Array.FindAll(files, file => Read(file).Contains(secrets[0]));
        Assert.Equal(["device-id.txt", "preferences.json"], own.Select(Path.GetFileName).Order());
        foreach (var file in own)
        {
            // Windows has no Unix file modes, and the call throws there.
            if (!OperatingSystem.IsWindows())
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
        }

        // The server holds its files open, and a lock file has nothing to read.
        static string Read(string path)
        {
            if (new FileInfo(path).Length == 0)
                return "";
            using var text = new StreamReader(File.Open(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
            return text.ReadToEnd();
        }
    }

    /// <summary>No server will ever have this call.</summary>
    sealed class DanceMessage(IClient client, bool reloads) : NakamaTypeNamedLogEventMessage(client)
    {
        /// <summary>
        /// The base behaviour reloads the game after a refusal, while HandleError leaves it
        /// running.
        /// </summary>
        public override MessageResponseErrorBehaviour ResponseErrorBehaviour =>
            reloads ? base.ResponseErrorBehaviour : MessageResponseErrorBehaviour.HandleError;
    }

    /// <summary>
    /// Answers one visitor after another with the same document, whatever was asked for. It reads
    /// up to the blank line that ends the headers before it answers. The loop has no end of its
    /// own; it stops with an exception once the listener is disposed, and nobody awaits it.
    /// </summary>
    static async Task Serve(TcpListener listener, string document)
    {
        while (true)
        {
            using var visitor = await listener.AcceptTcpClientAsync().ConfigureAwait(false);
            using var request = new StreamReader(visitor.GetStream());
            while (await request.ReadLineAsync() is { Length: > 0 }) { }
            // Content-Length counts bytes, which equals the number of characters only as long as
            // the document is plain ASCII.
            var answer = $"HTTP/1.1 200 OK\r\nContent-Length: {document.Length}\r\n\r\n{document}";
            await visitor.GetStream().WriteAsync(Encoding.ASCII.GetBytes(answer));
        }
    }

    // Only the last place counts, so a request out of order shows after a restart.
    void MoveTowerAbout()
    {
        // Three separate commands, which end with the tower at (24, 25).
        foreach (var x in (int[])[20, 22, 24])
            client.Send(command => command.AddMoveEntityCommand(Tower.id, new(x, 25), false));
    }

    /// <summary>
    /// Waits for the sign to go, then demands that no reload was needed and that the state outlasts
    /// a restart. Tests that expect a reload can't use it.
    /// </summary>
    void AwaitRecovery()
    {
        client.RunUntil(() => !client.Shows(Sign), withinSeconds: 60);
        Assert.Equal(0, Reloads);
        client.AssertSurvivesARestart();
    }
}
