/*
 * Tests what the client does with pushes, live responses and community data, and how commands turn
 * into requests. Most tests hand records straight to the client, without a login, and look at the
 * entities that appear in the contexts after a frame. Those that need requests log in first and
 * create a messenger. One instance of the class serves one test, so the game field is new each
 * time, and Dispose adds a check to all of them.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests.Backend;

public sealed class EventMessageTests : IDisposable
{
    readonly ConnectedClient game = new(logIn: false);

    MetaContext Meta => game.Services.MetaContext;

    public void Dispose()
    {
        // An error in the log fails the test even when its own assertions hold.
        Assert.Empty(game.Host.Log.Errors);
        game.Dispose();
    }

    [Fact]
    public void APushCountsOnceAndLivesForOneRun()
    {
        var push = new BackendEvent(
            GSObject.FromJson(
                """{"@class": ".ScriptMessage", "extCode": "CreateClanResponse", "messageId": "7", "data": {"content": {"clanId": "owls"}}}"""
            )!
        );

        game.Services.EventMessageContext.Reset();
        game.Client.HandleEventMessage(push);
        // The same push is handed over twice with message id 7, and the repeat must be ignored.
        game.Client.HandleEventMessage(push);
        game.Run(0.1f);

        var update = Assert.Single(game.Services.UpdateContext.GetEntities(UpdateMatcher.CreateClanUpdate));
        Assert.Equal("owls", update.CreateClanUpdate.clanId.value);
        Assert.Equal(1, game.Count(CommandMatcher.CreateClanCommand));
        // Only the context's own entity remains, so the push was removed in the run that handled
        // it.
        Assert.Equal(
            [game.Services.EventMessageContext.contextEntity],
            game.Services.EventMessageContext.GetEntities()
        );
    }

    [Fact]
    public void CommunityDataAboutOneClanMeetOnOneEntity()
    {
        // Two separate tables mention the clan under the same id. Their data must be merged on one
        // entity, or the lookup by clan id would find just a part of it.
        var data =
            """{"communityData": {"publicClanInfos": {"owls": {"name": "Owls"}}, "publicClanProfiles": {"owls": {"description": "Awake"}}}}""";

        game.Client.HandleCommunityData(new CommunityDataWrapper(GSObject.FromJson(data)));

        var clan = Meta.GetEntityWithClanId(new("owls"));
        Assert.Equal(
            ("Owls", "Awake", true),
            (clan.PublicClanInfo.name, clan.PublicClanProfile.description, clan.IsCommunityData)
        );
    }

    [Fact]
    public void TheLatestNightResultIsHeldAndARepairMovesItsDay()
    {
        game.Receive(new FinishNightResponse { gameTimeOffset = 1 });
        var first = game.UI.StartDayInfo.Value;
        // The second result and the repair arrive together. The repair moves the day of the latest
        // result from 2 to 3, so 2 is never seen, while the first result keeps its 1.
        game.Receive(new FinishNightResponse { gameTimeOffset = 2 }, new RepairVillageResponse { gameTimeOffset = 3 });

        var proceed = Assert.Single(game.Services.ActionContext.GetEntities(ActionMatcher.ProceedWithDayAction));
        var commands = game.Services.CommandContext.GetEntities(CommandMatcher.FinishNightCommand);
        Assert.Equal(
            (1, 3, false),
            (
                first.gameTimeOffset,
                proceed.ProceedWithDayAction.Value.gameTimeOffset,
                proceed.ProceedWithDayAction.ConsumeFood
            )
        );
        Assert.Equal([1, 3], commands.Select(command => command.FinishNightCommand.gameTimeOffset));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OnlyAPurchaseUnlocksTheModeWithoutAdvertisements(bool bought)
    {
        Meta.IsLoadedPlayer = true;

        // The response alone must not unlock the mode: with false in it, the mode stays locked.
        game.Receive(new AdFreeModeBoughtResponse { AdFreeModeBought = bought });

        Assert.Equal(bought, Meta.HasAdFreeModeUnlocked);
    }

    [Fact]
    public void AStoreUpdateWaitsForTheLastPurchase()
    {
        var (one, other) = (game.Services.IAPContext.CreateEntity(), game.Services.IAPContext.CreateEntity());
        // Two purchases are open when the update arrives, and it must be kept until neither is.
        one.IsPurchaseBeingProcessed = other.IsPurchaseBeingProcessed = true;

        game.Receive(new StoreUpdateMessage { shopItems = [] });
        one.IsPurchaseSuccessful = true;
        game.Run(0.2f);
        Assert.Equal(0, game.Count(CommandMatcher.StoreUpdateMessageCommand));

        // A failed purchase counts as finished just like a successful one, so this releases the
        // update.
        other.AddPurchaseFailed(PurchaseFailureReasonType.UserCancelled);
        game.Run(0.2f);
        // The count of one in the message context is the context's own entity, which shows that
        // the waiting update is gone after its use.
        Assert.Equal(
            (1, 1),
            (game.Count(CommandMatcher.StoreUpdateMessageCommand), game.Services.EventMessageContext.count)
        );
    }

    [Fact]
    public void APageOfMailsFillsTheRowsThatWereAskedFor()
    {
        game.UI.IsInboxMailsFixedCountScrollSnap = true;
        var inbox = game.UI.InboxMailsFixedCountScrollSnapEntity!;
        // Asks for two rows from index 10 on, so the mails a and b belong to rows 10 and 11.
        inbox.AddUpdateRequest(10, 2);

        game.Receive(
            new GetMailsResponse { totalCount = 40, mailIds = [new("a"), new("b")] },
            new GetLatestMailTimestampResponse { latestMailTimestamp = 5 }
        );

        var row = game.UI.TryGetEntityWithFixedCountScrollSnapIndex(inbox.id, 11)!;
        Assert.Equal("b", Meta.GetEntityWithId(row.Reference.Value).MailId.Value.value);
        // The answered request is removed, the total is taken from the page, and the timestamp in
        // the same reply marks new mail.
        Assert.Equal((false, 40, true), (inbox.HasUpdateRequest, inbox.TotalCount.Value, Meta.IsNewMails));
    }

    [Fact]
    public void ALeaderboardPageGoesToTheServerAndComesBackAsEntries()
    {
        game.LogIn();
        using var messenger = new ClientMessenger(game.Services);
        var board = Meta.CreateEntity();
        board.AddLeaderboardItem(new("board"), 0);
        board.AddLeaderboard("Kills", false, false, 0, 60);

        // Three pages arrive in turn: Ann at rank 7, then at 40, then at 40 again. The single
        // entry left at the end shows that a page replaces the earlier one and that a repeat adds
        // no second entry.
        foreach (var rank in (int[])[7, 40, 40])
        {
            // The second row names a user without player data, and no entry may be made for it.
            game.Line.Replies.Enqueue(
                $$$"""
                {"leaderboardData": [{"rank": {{{rank}}}, "userId": "ann"}, {"rank": 41, "userId": "gone"}],
                 "scriptData": {"liveResponse": {"response": [{"type": "LeaderboardDataResponse",
                    "content": {"totalEntryCount": 99, "playerDatas": {"ann": {"displayName": "Ann"} } } } ]} } }
                """
            );
            board.AddScoreLeaderboardUpdateRequest(40, 25);
            game.RunUntil(() => !board.HasScoreLeaderboardUpdateRequest);
        }

        // The offset is 12 below the 40 that was asked for, and 12 is half of the 25 rows, rounded
        // down.
        Assert.Equal(28, (int)game.Line.Requests.Last()["offset"]!);
        var entry = Assert
            .Single(Meta.GetEntitiesWithLeaderboardEntry(board.id), each => !each.IsDestroy)
            .LeaderboardEntry;
        Assert.Equal(
            (40, "Ann", 99),
            (
                entry.Rank,
                Meta.GetEntityWithId(entry.ContentEntityId).PublicPlayerInfo.displayName,
                board.LeaderboardTotalEntryCount.Value
            )
        );
    }

    [Fact]
    public void CommandsBecomeRequestsOnlyWhileTheMessengerExists()
    {
        game.LogIn();
        var commands = game.Services.CommandContext;
        // Created before the messenger, this command waits and is sent first once the messenger
        // exists.
        commands.CreateEntity().IsEnsureConsumableSlotsInBackendCommand = true;

        using (new FakeClientMessenger(game.Services))
        {
            // Of the three commands made here, just the first swap becomes a request. The league
            // command gives none, and neither does the swap made during combat.
            commands.CreateEntity().AddGetLeagueInfoCommand(LeagueId.Empty, false);
            commands.CreateEntity().AddSwapSurvivorsCommand(new(0, new(1)), new(0, new(2)), false);
            game.Services.CoreContext.IsCombat = true;
            commands.CreateEntity().AddSwapSurvivorsCommand(new(0, new(1)), new(0, new(2)), false);
        }
        // The messenger is disposed by now, so this command stays unsent and the list below has
        // one EnsureConsumableSlots, not two.
        commands.CreateEntity().IsEnsureConsumableSlotsInBackendCommand = true;
        game.Run(1);

        Assert.Equal(
            ["EnsureConsumableSlots", "RearrangeSurvivors"],
            game.Line.Requests.Select(request => (string)request["eventKey"]!)
        );
    }

    /// <summary>
    /// The window runs from 100 to 200 with both ends excluded: 150 is inside, 100 and 200 are not.
    /// A user on the whitelist sees no break even at 150.
    /// </summary>
    [Theory]
    [InlineData("ann", 150, true)]
    [InlineData("tester", 150, false)]
    [InlineData("ann", 100, false)] // the bounds are outside
    [InlineData("ann", 200, false)]
    public void ABreakHoldsInsideItsWindowForAllButTesters(string user, long now, bool isActive)
    {
        var announcement = new MaintenanceS3Object
        {
            warnUntil = 100,
            activeUntil = 200,
            whitelist = ["tester"],
        };

        Assert.Equal(isActive, announcement.StatusFor(user, now).IsActive);
    }
}
