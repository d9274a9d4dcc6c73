/*
 * Checks the rows and panels of leaderboards, chat, mail, profiles and reactions inside a running
 * client. The tests create entities by hand, hand their ids to a view through Setup or a selected
 * board, and run the client when a later change has to reach the view. What a press causes is read
 * from Acting.TakeAction, from the UI context or from the clipboard.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class SocialViewTests : IDisposable
{
    readonly TestClient client = TestClient.Start();

    public void Dispose() => client.Dispose();

    [Fact]
    public void RowsStandByRankAndEachMakesTheRowOfItsKind()
    {
        var (list, clan) = (new SceneObject(), Meta.CreateEntity());
        // The parsed template is given a path, and the sorted row gets that path below, so it can
        // make a clan's row from it.
        var clanRow = PooledTemplates.PathOf(Template.Parse("<ClanLeaderboardEntryUI/>", "Templates/ClanRow"));
        clan.AddClanId(new("wrens"));
        // The ranks are created out of order, so entries[0] has rank 3, entries[1] has rank 1 and
        // entries[2] has rank 2.
        var entries = Array.ConvertAll([3, 1, 2], rank =>
        {
            var entry = Meta.CreateEntity();
            entry.AddLeaderboardEntry(Meta.GlobalLeaderboardEntity!.id, clan.id, rank);
            entry.AddLeaderboardEntryTrophies(1234.9f);
            entry.IsClanLeaderboardEntry = true;
            var row = new SceneObject().Add(new SortedGenericLeaderboardEntryUI { clanLeaderboardAssetPath = clanRow });
            // The row joins the list before Setup gives it a rank, so it already has neighbours to
            // be sorted among.
            row.Transform.SetParent(list.Transform);
            row.Setup(entry.id);
            return entry;
        });
        var rows = list.Transform.All<ClanLeaderboardEntryUI>();
        Assert.Equal([1, 2, 3], rows.Select(row => row.rank.Value));
        // Trophies lose their fraction and are not rounded: 1234.9 is shown as 1234.
        Assert.Equal((1234, true), (rows[0].score.Value, rows[0].showRank.Value));

        // This is the entry with rank 1. With rank 5 its row must move from the top to the end,
        // which gives 2, 3, 5.
        entries[1].ReplaceLeaderboardEntry(Meta.GlobalLeaderboardEntity!.id, clan.id, 5);
        client.Run();
        // One press does two things: it asks the server for the profile by clan id and opens the
        // menu with the clan's entity id.
        rows[0].OnOpenClanProfileClicked();

        Assert.Equal([2, 3, 5], list.Transform.All<ClanLeaderboardEntryUI>().Select(row => row.rank.Value));
        Assert.Equal(new("wrens"), Acting.TakeAction<GetPublicClanProfileMessageActionComponent>().clanId);
        Assert.Equal(clan.id, UI.ClanInfoMenu.clanEntityId);
    }

    [Fact]
    public void APlayersRowShowsTheRequestedRankWheneverItsEntryIsMissingAndLeadsToTheirVillage()
    {
        var (entry, player, row) = (Meta.CreateEntity(), Meta.CreateEntity(), New<PlayerLeaderboardEntryUI>());
        var leaderboard = Meta.GlobalLeaderboardEntity!.id;
        Meta.GlobalLeaderboardEntity.IsLeaderboardUpdateRequested = true; // so that the server isn't asked
        player.AddPlayerId(new("neighbour"));
        player.IsVipPlayer = true;
        entry.AddRequestedLeaderboardEntry(leaderboard, 12);
        row.Setup(entry.id);
        // The entry has just a requested rank and no link to the player yet, so the row shows 12
        // and no VIP mark, though the player has one.
        Assert.Equal((12, false), (row.Rank, row.isVip.Value));

        entry.AddLeaderboardEntry(leaderboard, player.id, 9);
        client.Run();
        // The real entry goes before the request, which is still there, so 9 replaces 12 and the
        // player's own data appears.
        Assert.Equal((9, true, true), (row.Rank, row.isVip.Value, row.IsVisitPlayerStranger()));
        row.ShowRecordVillage();
        Assert.IsType<TransitionScreenLoadVillageJob>(UI.TransitionScreen.job);
        // The visit has opened a transition screen. It is closed by force so that the rest of the
        // test goes on without it.
        client.Services.MenuService.CloseTransitionScreen(force: true);

        entry.RemoveLeaderboardEntry();
        client.Run();
        // Without its entry the row must return to the requested rank and drop the VIP mark, not
        // keep what it showed last.
        Assert.Equal((12, false), (row.Rank, row.isVip.Value));
    }

    [Fact]
    public void TheOwnPlaceIsThatOfTheClanOnlyOnTheBoardOfClans()
    {
        var (players, clans) = (Meta.GlobalLeaderboardEntity!.id, Meta.ClanLeaderboardEntity!.id);
        var (own, ownClan) = (Meta.CreateEntity(), Meta.CreateEntity());
        own.AddLeaderboardEntry(players, Meta.LoadedPlayerEntity!.id, 3);
        own.AddPlayerLeaderboardEntry(0.5f);
        ownClan.AddLeaderboardEntry(clans, Meta.CreateEntity().id, 8);
        // The clan's own place is known by this flag. The player's own place is tied to the loaded
        // player through the entry above.
        ownClan.IsPlayerClanLeaderboardEntry = true;
        var panel = New<SelectedPlayerLeaderboardEntryUIBehaviour>();

        // Each board is chosen twice in turn, so whatever one of them switches on has to be
        // switched off again by the other.
        foreach (var (board, rank) in new[] { (players, 3), (clans, 8), (players, 3), (clans, 8) })
        {
            UI.ReplaceSelectedLeaderboard(board);
            client.Run();
            Assert.Equal(
                (rank, board == players, board == clans),
                (panel.rank.Value, panel.PlayerEntryExistsViews.Value, panel.clanEntryExists.Value)
            );
        }
    }

    [Fact]
    public void TheOwnPlaceKeepsItsNightsDuringASearchAndKnowsWhenTheSubscriptionBeginsAndEnds()
    {
        var (players, clans) = (Meta.GlobalLeaderboardEntity!, Meta.ClanLeaderboardEntity!);
        players.IsLeaderboardUpdateRequested = true; // so that the server isn't asked
        var (row, clanRow) = (Meta.CreateEntity(), Meta.CreateEntity());
        clanRow.AddLeaderboardEntry(clans.id, Meta.CreateEntity().id, 8);
        clanRow.IsPlayerClanLeaderboardEntry = true;
        row.AddLeaderboardEntry(players.id, Meta.LoadedPlayerEntity!.id, 12345);
        row.AddLeaderboardEntryNightNumber(29);
        row.AddPlayerLeaderboardEntry(0.5f);
        // The panel comes from the game's own template file, so the texts are checked as they are
        // laid out there.
        var panel = client.Stage<Transform>("""<Object><Use file="Templates/Leaderboard/OwnPlace"/></Object>""");

        foreach (
            var (board, isSubscriber) in new[]
            {
                (players, false),
                (players, true),
                (clans, true),
                (clans, false), // It ends while the player looks at another board.
                (players, false),
            }
        )
        {
            UI.ReplaceSelectedLeaderboard(board.id);
            client.Run();
            // The subscription changes after the board has been shown for a run, so the panel has
            // to follow it while it is open and not just when a board is chosen.
            Meta.LoadedPlayerEntity.IsVipPlayer = isSubscriber;
            client.Run();
            var texts = panel.RealTexts();
            // The nights and the VIP mark belong to the board of players. A subscriber who looks
            // at the board of clans sees neither.
            Assert.Equal(
                (board == players, board == players && isSubscriber),
                (texts.Contains("29"), texts.Contains("VIP"))
            );
        }

        players.AddFilteredLeaderboard("bea", 0, 100);
        client.Run();
        row.ReplaceLeaderboardEntryNightNumber(3); // The row is Bea's now.
        client.Run();
        // While a search filters the board, the row's new number 3 must not reach the panel, which
        // keeps the player's own 29.
        Assert.Contains("29", panel.RealTexts());
    }

    [Fact]
    public void ATabThatASceneHasPlacedGoesOutWithItsBoard()
    {
        // The tab is made on its own and never set up with a board, as one that stands in a scene
        // from the start.
        var (tab, board) = (New<LeaderboardTabUiBehaviour>(), Meta.CreateEntity());
        board.AddLeaderboard("Kills", false, false, 0, 60);
        UI.ReplaceSelectedLeaderboard(board.id);
        client.Run();
        // The tab is lit by hand, so that the last check can tell whether the loss of the board
        // puts it out.
        tab.IsSelectedViews.Value = true;

        board.RemoveLeaderboard();
        client.Run();

        Assert.False(tab.IsSelectedViews.Value);
    }

    [Fact]
    public void ThePanelOfAPlayerKnowsTheOneWhoPlays()
    {
        var panel = New<PublicPlayerInfoView>();

        panel.Setup(Meta.LoadedPlayerEntity!.id);
        panel.ShowPlayerProfile();

        Assert.Equal((true, false), (panel.isLoadedPlayer.Value, panel.IsVisitPlayerStranger()));
        Assert.Equal(client.Balance.GetMisc().clanProjectContributionScore.gem, panel.GemContributionScore.Value);
        // The profile is requested by the player's id, although the panel was set up with the id
        // of the entity.
        Assert.Equal(Core.PlayerId.Value, Acting.TakeAction<GetPlayerProfileActionComponent>().RequestedPlayerId);
    }

    /// <summary>
    /// An empty id, one that reads "UnKnown" and one that looks like a template path are replaced
    /// by "New User". A proper id is shown as it stands.
    /// </summary>
    [Theory]
    [InlineData("", "New User")]
    [InlineData("UnKnown", "New User")]
    [InlineData("json/players/1", "New User")]
    [InlineData("neighbour", "neighbour")]
    public void APlayerWithoutAProperIdIsNew(string id, string shown)
    {
        var (player, panel) = (Meta.CreateEntity(), New<PlayerInfoView>());
        player.AddPlayerId(new(id));

        panel.Setup(player.id);
        Assert.Equal((shown, false), (panel.playerIdViews.Value, panel.isLoadedPlayerViews.Value));

        // The same panel is set up a second time, so its flag has to turn from false to true with
        // the new player.
        panel.Setup(Meta.LoadedPlayerEntity!.id);
        Assert.True(panel.isLoadedPlayerViews.Value);
    }

    /// <summary>
    /// The message sent at 100 is not new and the one sent at 101 is. Three seconds of holding copy
    /// a literal message, a press without holding doesn't, and an emoji isn't copied even after
    /// three seconds.
    /// </summary>
    [Theory]
    [InlineData(ClanChatMessageType.LiteralChatMessage, 100, 3, false, true)]
    [InlineData(ClanChatMessageType.LiteralChatMessage, 101, 0, true, false)]
    [InlineData(ClanChatMessageType.EmojiChatMessage, 101, 3, true, false)]
    public void AChatMessageIsNewAfterTheLastSeenAndALongPressCopiesItsText(
        ClanChatMessageType type,
        long sent,
        float heldSeconds,
        bool isNew,
        bool isCopied
    )
    {
        var (message, row) = (Meta.CreateEntity(), New<ClanChatMessageItemUI>());
        Meta.ReplaceNewClanChatMessages(1, 100, 101);
        // The author "system" is what makes the row count as a system message.
        message.AddClanChatMessage(new("clan"), new("system"), new() { type = type, message = "Hello" }, sent);
        row.Setup(message.id);
        Assert.Equal((isNew, true), (row.isNewMessage.Value, row.isSystemMessage.Value));

        row.OnPointerDown(new());
        client.Wait(heldSeconds);
        row.OnPointerUp(new());

        Assert.Equal(isCopied, Clipboard.Text == "Hello");
    }

    [Fact]
    public void AMailSetsTheFlagOfItsKindAndItsButtonsAnswerWhatItIsAbout()
    {
        var (mail, invitation, row) = (Meta.CreateEntity(), Meta.CreateEntity(), New<SortedInboxItemUI>());
        invitation.AddClanInvitationId(new("invitation"));
        // The order has to match the numbers of MailBodyTypes, since the loop takes the flag at
        // (int)type. A new kind of mail needs its flag at the same place here.
        BoolViews[] flags =
        [
            row.isClanInvitationMail,
            row.isClanApplicationMail,
            row.isMouldMail,
            row.isLiteralMail,
            row.isLocalizedMai,
            row.isRemovedFromClanMail,
            row.isRaidSummaryMail,
            row.isVillageReactionMail,
        ];
        // The row is set up before the mail has any info, so each kind reaches it as a change, the
        // first one included.
        row.Setup(mail.id);

        foreach (var type in Enum.GetValues<MailBodyTypes>())
        {
            mail.ReplaceMailInfo(
                new()
                {
                    type = type,
                    clanId = new("wrens"),
                    invitationDocumentId = new("invitation"),
                    clanApplicationId = new("application"),
                }
            );
            client.Run();
            // Single fails if no flag or more than one is set, so each kind must also clear the
            // flag of the kind before it. Same then checks that it is the right one.
            Assert.Same(flags[(int)type], flags.Single(flag => flag.Value));
        }
        row.JoinClan();
        row.AcceptClanApplication();

        // The mail names the invitation by its document id, and the row must find the entity that
        // carries this id.
        Assert.Equal(invitation.id, row.ClanInvitation.Value);
        Assert.Equal(new("wrens"), Acting.TakeAction<JoinClanMessageActionComponent>().clanId);
        Assert.Equal(
            new("application"),
            Acting.TakeAction<AcceptClanApplicationMessageActionComponent>().clanApplicationId
        );
    }

    [Fact]
    public void AReactionKeepsItsFirstEndAndTheListHidesAsAWhole()
    {
        var reaction = UI.CreateEntity();
        reaction.IsDisplayVillageReaction = true;
        reaction.AddVillageReaction(Core.PlayerId.Value, new("smile"), 0);
        // The list is hidden before it is loaded, so it must take up the setting at the start and
        // not just when it changes.
        UI.ReplaceSetVisibilityForVillageReactions(false);
        var list = Load<DisplayVillageReactionsUI>(
            "<DisplayVillageReactionsUI><item><DisplayVillageReactionUI/></item></DisplayVillageReactionsUI>"
        );
        var shown = list.GetView(reaction.id)!;

        shown.SetLifeTimeOfReaction(5);
        // The second call must change nothing. The end stays five seconds after the start, not
        // sixty.
        shown.SetLifeTimeOfReaction(60);

        Assert.Equal(5, reaction.StartEndRealTime.EndUtcSeconds - reaction.StartEndRealTime.StartUtcSeconds);
        // The reaction still has its view while the list is hidden, because the list hides by its
        // alpha and doesn't remove its items.
        Assert.Equal(("smile", 0), (shown.emojiTemplateId.Value, list.canvasGroup.Alpha));
        // The reaction names its player by player id, and the view turns this into the id of the
        // player's entity.
        Assert.Equal(Meta.LoadedPlayerEntity!.id, shown.playerEntityStateView.Value);
    }
}
