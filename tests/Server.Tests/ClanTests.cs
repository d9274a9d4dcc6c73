/*
 * Plays clans from founding to their end with several players connected to one test server. Each
 * Member logs in on a device of its own, keeps its own session tokens and collects the pushes sent
 * to it, so a test can let one player act and check what another is told. Calls made through a
 * Member speak for that player, while those made directly on the server speak for whoever logged
 * in last. The order in which members connect therefore matters wherever a test edits or plays
 * through the server itself.
 */
namespace Wrenfield.Dunmarrow.GameServer.Tests;

public sealed class ClanTests : IAsyncLifetime
{
    /// <summary>
    /// Asks for won nights and can't be voted for, unlike the other two, which a new clan may
    /// choose between.
    /// </summary>
    static readonly TemplateId Watch = new("json/clanProjects/Project_Tower_01");
    static readonly TemplateId Walls = new("json/clanProjects/Project_Main_01");
    static readonly TemplateId Saws = new("json/clanProjects/Project_Lumbermill_01");

    /// <summary>
    /// Set by InitializeAsync, which xunit awaits before the test runs. Each test gets a new
    /// instance of the class and so a server of its own.
    /// </summary>
    TestServer server = null!;

    /// <summary>A player with a session of his own, so that several are connected at the same time.</summary>
    sealed class Member(TestServer server, string name)
    {
        /// <summary>
        /// Read once, when the member is created. It has to happen right after the login, because
        /// the next player's login changes what the server holds as its current tokens.
        /// </summary>
        readonly SessionTokens tokens = server.Tokens;
        /// <summary>
        /// Numbers the calls, so that the payload ids run ann_1, ann_2 and so on and no two calls
        /// of differently named members share one.
        /// </summary>
        int requests;

        public PlayerId Id { get; set; }
        public List<Push> Pushes { get; } = [];

        /// <summary>
        /// Logs in first, because the constructor and the Load, Edit and token reads that follow
        /// all refer to the player logged in last. The round sums of 1000 give the tests a known
        /// start, such as 900 gold after founding a clan. Pushes are collected only from Listen on.
        /// </summary>
        public static async Task<Member> Connect(TestServer server, string name)
        {
            await server.LogIn($"the-device-of-{name}");
            var member = new Member(server, name) { Id = new((await server.Load()).Player._id) };
            await server.Server.Listen(member.tokens.Token, member.Pushes.Add);
            await server.Edit(
                (player, village) =>
                    (player.currency.gold, village.resource.wood, village.resource.food) = (1000, 1000, 1000)
            );
            return member;
        }

        /// <summary>
        /// Hands back the answer even when the call was refused, for tests that check the error.
        /// Send is the variant that fails the test instead.
        /// </summary>
        public async Task<Answer> Try(string call, object? parameters = null) =>
            new(
                await server.Server.Call(tokens.Token, call, new Call(call, parameters).Payload($"{name}_{++requests}"))
            );

        public async Task<Answer> Send(string call, object? parameters = null)
        {
            var answer = await Try(call, parameters);
            // The message carries the last log entry too, because the answer alone may not tell
            // what went wrong inside the server.
            Assert.True(answer.Error is null, $"{call}: {answer.Text}\n{server.Log.LastOrDefault()}");
            return answer;
        }

        /// <summary>
        /// Looks at the first ten mails only, which is plenty for the few that a test causes.
        /// </summary>
        public async Task<IEnumerable<MailBodyTypes>> Mails() =>
            (await Send("GetMails", new { skip = 0, limit = 10 })).Community.mailInfos!.Values.Select(mail =>
                mail.mailBody.type
            );

        /// <summary>
        /// Asks with the member's own token. The server's Load would return the player who logged
        /// in last, whoever this member is.
        /// </summary>
        public async Task<(PlayerConfig Player, VillageConfig Village)> Load()
        {
            var (player, village, _) = (await Send("RequestAccount")).Account;
            return (player, village);
        }

        /// <summary>
        /// Finds the newest push by the name of its type. Last throws when there is none, so a push
        /// that never came fails the test as well.
        /// </summary>
        public T Last<T>() => Json.Deserialize<T>(Pushes.Last(push => push.Type == typeof(T).Name).Content);
    }

    public async ValueTask InitializeAsync() => server = await TestServer.Start();

    public ValueTask DisposeAsync() => server.DisposeAsync();

    [Fact]
    public async Task AClanIsFoundedJoinedAndEndsWithItsLastMember()
    {
        var (ann, bea) = (await Member.Connect(server, "ann"), await Member.Connect(server, "bea"));
        var clanId = await Found(ann);
        // Founding costs 100 of the 1000 gold that Connect has given.
        Assert.Equal(900, (await ann.Load()).Player.currency.gold);

        // The clan is called "Wache Österreich", so a part of the name is enough and case doesn't
        // matter, not even for the umlaut.
        var found = await bea.Send("SearchClan", Search("österreich"));
        Assert.Equal([clanId.value], found.Get<SearchClanResponse>().clanIds);
        Assert.Empty((await bea.Send("SearchClan", Search("x"))).Get<SearchClanResponse>().clanIds);
        var joined = await bea.Send("JoinClan", new { clanId });
        Assert.Equal(2, joined.Community.publicClanInfos![clanId].memberCount);
        Assert.Equal(ClanRole.Member, joined.Community.publicClanMemberInfos![bea.Id].role);
        // Bea learns of her joining from the answer to her call, Ann only from pushes.
        Assert.Equal(bea.Id, ann.Last<ClanPlayerJoinedMessage>().playerId);
        Assert.Equal("Joined", ann.Last<ClanChatMessageMessage>().content.notification.action);
        Assert.Equal(clanId, (await bea.Load()).Player.clanId);

        // Markup in a chat message comes through unchanged, whereas a clan name of "<b>" is
        // refused.
        await bea.Send("SendClanChatMessage", new { content = "<b>hello" });
        Assert.Equal("<b>hello", ann.Last<ClanChatMessageMessage>().content.message);
        var chat = await ann.Send("GetClanChatMessages", new { skip = 0, limit = 10 });
        // The newest message comes first. A notification adds its action to an empty text and a
        // written message has no action, so each entry shows up as one plain word or text.
        Assert.Equal(
            ["<b>hello", "Joined", "Founded"],
            chat.Get<ClanChatMessagesResponse>()
                .messageIds.Select(id => chat.Community.clanChatMessages![id].content)
                .Select(content => content.message + content.notification?.action)
        );

        await bea.Send("LeaveClan");
        Assert.Equal(bea.Id, ann.Last<ClanPlayerLeftMessage>().leftPlayerId);
        // The answer still describes the clan, now with no members, although its row is gone from
        // the table by then.
        var last = await ann.Send("LeaveClan");
        Assert.Equal(0, last.Community.publicClanInfos![clanId].memberCount);
        Assert.True((await ann.Load()).Player.clanId.IsEmpty());
        Assert.Equal(0L, server.Query("SELECT count(*) FROM clan"));
    }

    [Fact]
    public async Task AProjectIsChosenPaidAndBuiltAndThenHelpsAllMembers()
    {
        var (ann, bea) = (await Member.Connect(server, "ann"), await Member.Connect(server, "bea"));
        var clanId = await Found(ann);
        await bea.Send("JoinClan", new { clanId });

        // One of two is no majority.
        await ann.Send("VoteForClanProject", new { clanProjectTemplateId = Saws });
        await bea.Send("VoteForClanProject", new { clanProjectTemplateId = Walls });
        Assert.Equal(ClanProjectUpdateReason.ClanProjectPlayerVoted, ann.Last<ClanProjectsUpdatedMessage>().reason);
        // A second vote replaces the first: Saws now has two of two votes and Walls none, which
        // settles the choice.
        await bea.Send("VoteForClanProject", new { clanProjectTemplateId = Saws });
        Assert.Equal(ClanProjectUpdateReason.ClanProjectAvailable, ann.Last<ClanProjectsUpdatedMessage>().reason);

        var costs = server.Balance.GetClanProjectBalanceValues(Saws).costs.resource;
        // Only what the project still needs is taken. Of costs.wood + 7 the 7 come back, and the
        // stock below has shrunk by costs.wood alone.
        var refund = await ann.Send(
            "DepositClanProjectCosts",
            Deposit(ClanProjectCostTypes.ResourceWood, costs.wood + 7)
        );
        Assert.Equal(7, refund.Get<RefundClanProjectCostsResponse>().value);
        await ann.Send("DepositClanProjectCosts", Deposit(ClanProjectCostTypes.ResourceFood, costs.food));
        var stock = (await ann.Load()).Village.resource;
        Assert.Equal((1000 - costs.wood, 1000 - costs.food), (stock.wood, stock.food));
        // The deposit that covers the last open cost starts the building, and Bea is told although
        // Ann paid.
        var started = bea.Last<ClanProjectsUpdatedMessage>();
        Assert.Equal(ClanProjectUpdateReason.ClanProjectStarted, started.reason);

        // Every client reports the end of the building time by itself. This report comes too early.
        await bea.Send("FinishClanProject", new { clanProjectTemplateId = Saws, isRush = 0 });
        Assert.DoesNotContain(nameof(BonusAddedMessage), bea.Pushes.Select(push => push.Type));
        // Waits exactly as long as the building takes, by the times that the clients were told.
        server.Wait(started.clanProjectConfig.endUtcSeconds - started.clanProjectConfig.startUtcSeconds);
        await bea.Send("FinishClanProject", new { clanProjectTemplateId = Saws, isRush = 0 });
        // The second report is accepted without an error but must not add the bonus again, hence
        // the single push.
        await ann.Send("FinishClanProject", new { clanProjectTemplateId = Saws, isRush = 0 });
        Assert.Single(ann.Pushes, push => push.Type == nameof(BonusAddedMessage));

        var projects = (await ann.Send("GetClanProjects")).Get<ClanProjectsResponse>().clanProjectsConfig;
        Assert.True(projects.projects[Saws].isFinished);
        // Walls can still be chosen, and the finished Saws has made room for its next stage.
        Assert.Equal(
            [Walls, new("json/clanProjects/Project_Lumbermill_02")],
            projects.slots.First().Value.projectsAvailableForVoting.Keys
        );
        Assert.Contains(nameof(CurrentActiveBonusesResponse), (await bea.Send("GetClanInfo")).Types);

        // Edits Bea's village, as she was the last to log in. Her wood is set to zero so that the
        // final stock is the harvest and nothing else.
        await server.Edit(
            (_, village) =>
            {
                village.resource.wood = 0;
                village.building.buildings[FirstNew] = new() { templateId = Template("Lumbermill_00") };
            }
        );
        var mill = server.Balance.GetBuilding(Template("Lumbermill_00")).meta;
        var twoStacks = new GameTime(2 * mill.isHarvestableAfterSeconds);
        await server.Send(Skip(twoStacks), Harvest(FirstNew, Income.Wood(1000), twoStacks));
        // The bonus of a tenth is cut to a whole number for each stack before doubling. An income
        // of 25 would give 27 a stack and 54 in all, not 55. The 1000 wood passed with the harvest
        // doesn't raise the result.
        Assert.Equal(2 * (int)(1.1f * mill.harvestIncome.resource.wood), (await bea.Load()).Village.resource.wood);
    }

    [Fact]
    public async Task OnlyTheFirstPaysForARush()
    {
        var (ann, bea) = (await Member.Connect(server, "ann"), await Member.Connect(server, "bea"));
        await bea.Send("JoinClan", new { clanId = await Found(ann) });
        // It takes both votes, since one of two is no majority and nothing could be paid for.
        foreach (var member in new[] { ann, bea })
            await member.Send("VoteForClanProject", new { clanProjectTemplateId = Saws });
        var costs = server.Balance.GetClanProjectBalanceValues(Saws).costs.resource;
        await ann.Send("DepositClanProjectCosts", Deposit(ClanProjectCostTypes.ResourceWood, costs.wood));
        await ann.Send("DepositClanProjectCosts", Deposit(ClanProjectCostTypes.ResourceFood, costs.food));
        // Read after the deposits, so that any later difference comes from the rush.
        var (annsGold, beasGold) = (await GoldOf(ann), await GoldOf(bea));

        await ann.Send("FinishClanProject", new { clanProjectTemplateId = Saws, isRush = 1 });
        var late = await bea.Send("FinishClanProject", new { clanProjectTemplateId = Saws, isRush = 1 });

        // Her client has paid the same price already.
        var price = late.Get<RefundClanProjectCostsResponse>().value;
        // With a price of zero the comparison below would hold even if nobody had been charged.
        Assert.True(price > 0);
        Assert.Equal((annsGold - price, beasGold), (await GoldOf(ann), await GoldOf(bea)));

        static async Task<int> GoldOf(Member member) => (await member.Load()).Player.currency.gold;
    }

    [Fact]
    public async Task AVoteIsDecidedWhenTheRestAgree()
    {
        var (ann, bea) = (await Member.Connect(server, "ann"), await Member.Connect(server, "bea"));
        await bea.Send("JoinClan", new { clanId = await Found(ann) });
        await ann.Send("VoteForClanProject", new { clanProjectTemplateId = Saws });
        await bea.Send("VoteForClanProject", new { clanProjectTemplateId = Walls });

        // Leaves Ann's vote as one of one. No further vote is cast, so the leaving itself has to
        // settle the choice, and Bea's vote for Walls goes with her.
        await bea.Send("LeaveClan");

        var projects = (await ann.Send("GetClanProjects")).Get<ClanProjectsResponse>().clanProjectsConfig;
        Assert.True(projects.projects[Saws].isAvailable);
        Assert.DoesNotContain(Walls, projects.projects);
    }

    [Fact]
    public async Task NoMailAsksForAnAnswerThatCanNoLongerBeGiven()
    {
        var (ann, bea) = (await Member.Connect(server, "ann"), await Member.Connect(server, "bea"));
        var cem = await Member.Connect(server, "cem");
        var clanId = await Found(ann);
        // An application makes sense only for a clan that isn't open, and a new clan starts out
        // open.
        await ann.Send("UpdateClanInfo", new { updateInfo = Texts(ClanRule.InviteOnly) });
        await bea.Send("ApplyToClan", new { clanId });
        Assert.Contains(MailBodyTypes.ClanApplicationMail, await ann.Mails());

        // Having a clan of her own, Bea can no longer be accepted, so her application disappears
        // from Ann's mails.
        await Found(bea);
        Assert.DoesNotContain(MailBodyTypes.ClanApplicationMail, await ann.Mails());

        await bea.Send("InviteToClan", new { playerToInvite = cem.Id });
        Assert.Contains(MailBodyTypes.ClanInvitationMail, await cem.Mails());
        // Bea was alone in her clan. It ends when she leaves, and the invitation to it goes too.
        await bea.Send("LeaveClan");
        Assert.DoesNotContain(MailBodyTypes.ClanInvitationMail, await cem.Mails());
    }

    [Fact]
    public async Task AClanGrowsByBuildingAndGetsTheLastProjectsOnlyAfterWhatTheyRequire()
    {
        var ann = await Member.Connect(server, "ann");
        var clanId = await Found(ann);
        foreach (var name in new[] { "Main_01", "Main_02", "Lumbermill_01", "Lumbermill_02" })
            await Build(name);
        // Both third stages wait for the tower, so after four projects there is nothing to vote
        // for.
        Assert.Empty(await Candidates());
        await Build("Tower_01");
        await Build("Tower_02");
        Assert.Equal(["Main_03", "Lumbermill_03"], await Candidates());

        // The six finished projects should have brought the clan to this entry, which sets both
        // its size and the level announced in the chat.
        var level = server.Balance.GetClansDefaultBalanceValues().clanLevels[2];
        var clan = (await ann.Send("GetClanInfo")).Community.publicClanInfos![clanId];
        Assert.Equal(level.maxMemberCount, clan.maxMemberCount);
        var chat = (await ann.Send("GetClanChatMessages", new { skip = 0, limit = 100 })).Community.clanChatMessages!;
        // Messages without a notification give null, which Max passes over.
        Assert.Equal(level.level, chat.Values.Max(message => message.content.notification?.newLevel));

        // Takes one project from vote to completion. No finish is reported: once the time is over,
        // the next call that looks at the projects has to find it built.
        async Task Build(string name)
        {
            var project = new { clanProjectTemplateId = new TemplateId($"json/clanProjects/Project_{name}") };
            var values = server.Balance.GetClanProjectBalanceValues(project.clanProjectTemplateId);
            // Changes the server's balance values in place, leaving wood and food as the only
            // costs and one second of building time. Other costs, such as won nights, would keep
            // the project from starting.
            values.additionalCosts.Clear();
            values.durationSeconds = 1;
            // Refills the stock before each project, so that six of them can't use it up.
            await server.Edit((_, village) => (village.resource.wood, village.resource.food) = (1000, 1000));
            // The tower is never up for a vote and takes deposits without one, so voting for it
            // would be refused.
            if ((await Candidates()).Contains(name))
                await ann.Send("VoteForClanProject", project);
            await Deposit(ClanProjectCostTypes.ResourceWood, values.costs.resource.wood);
            await Deposit(ClanProjectCostTypes.ResourceFood, values.costs.resource.food);
            server.Wait(values.durationSeconds);

            // Hides the class's own Deposit, which pays for Saws only. A cost of zero is not sent
            // at all.
            async Task Deposit(ClanProjectCostTypes costType, int value)
            {
                if (value > 0)
                    await ann.Send(
                        "DepositClanProjectCosts",
                        new
                        {
                            project.clanProjectTemplateId,
                            costType,
                            value,
                        }
                    );
            }
        }

        async Task<List<string>> Candidates()
        {
            var projects = (await ann.Send("GetClanProjects")).Get<ClanProjectsResponse>().clanProjectsConfig;
            var candidates = projects.slots.First().Value.projectsAvailableForVoting.Keys;
            return [.. candidates.Select(id => id.value.Replace("json/clanProjects/Project_", ""))];
        }
    }

    [Fact]
    public async Task WonNightsCountForTheProjectThatAsksForThem()
    {
        var ann = await Member.Connect(server, "ann");
        await Found(ann);
        // Ann is the only one logged in, so the night played through the server is hers.
        await server.Send(Skip(Evening), StartNight(), FinishNight(new() { won = true }));

        var credited = ann.Last<ClanProjectsUpdatedMessage>();
        // Nobody has voted for this project; a won night is credited to it all the same.
        Assert.Equal(Watch, credited.clanProjectTemplateId);
        Assert.Equal(1, credited.clanProjectConfig.payedAdditionalCosts[ClanProjectCostTypes.Nights].value);
    }

    /// <summary>Ann leads, Bea is her co-leader, Cem a member, and Dan has only heard of the clan.</summary>
    [Fact]
    public async Task ARoleAllowsWhatItShouldAndNothingElse()
    {
        var (ann, bea) = (await Member.Connect(server, "ann"), await Member.Connect(server, "bea"));
        var (cem, dan) = (await Member.Connect(server, "cem"), await Member.Connect(server, "dan"));
        var clanId = await Found(ann);
        // Bea and Cem have to join while the clan is open. Once it is closed below, JoinClan is
        // refused, as Dan's case shows.
        await bea.Send("JoinClan", new { clanId });
        await cem.Send("JoinClan", new { clanId });
        await ann.Send("ChangeClanMemberStatus", Role(bea, ClanRole.CoLeader));
        var closed = Texts(ClanRule.InviteOnly);
        // A co-leader may change the clan's texts and rule; the same update sent by Cem is among
        // the refusals.
        await bea.Send("UpdateClanInfo", new { updateInfo = closed });

        (Member Who, string Call, object? Parameters, Refusal Refusal)[] cases =
        [
            (ann, "CreateClan", NewClan(), Refusal.PlayerAlreadyIsInClan),
            (ann, "LeaveClan", null, Refusal.InvalidMemberCount),
            (ann, "RemoveFromClan", new { playerToRemove = dan.Id }, Refusal.PlayersAreNotInSameClan),
            (ann, "RemoveFromClan", new { playerToRemove = ann.Id }, Refusal.IsSamePlayer),
            (ann, "TransferLeadership", new { newLeaderPlayerId = cem.Id }, Refusal.WrongRoleForLeaderTransfer),
            (ann, "InviteToClan", new { playerToInvite = cem.Id }, Refusal.PlayersAreInSameClan),
            (bea, "ChangeClanMemberStatus", Role(ann, ClanRole.Member), Refusal.ClanRoleIsNotAllowed),
            (bea, "ChangeClanMemberStatus", Role(cem, ClanRole.Leader), Refusal.ClanRoleIsNotAllowed),
            (bea, "RemoveFromClan", new { playerToRemove = cem.Id }, Refusal.InsufficientPermission),
            (bea, "TransferLeadership", new { newLeaderPlayerId = cem.Id }, Refusal.InsufficientPermission),
            (cem, "ChangeClanMemberStatus", Role(bea, ClanRole.Member), Refusal.InsufficientPermission),
            (cem, "UpdateClanInfo", new { updateInfo = closed }, Refusal.InsufficientPermission),
            (cem, "InviteToClan", new { playerToInvite = dan.Id }, Refusal.InsufficientPermission),
            (cem, "SendClanChatMessage", new { content = new string('x', 201) }, Refusal.ChatMessageContentTooBig),
            (
                cem,
                "SendClanChatEmojiMessage",
                new { emojiTemplateId = "json/emojis/Gold" },
                Refusal.InvalidEmojiTemplateId
            ),
            (cem, "VoteForClanProject", new { clanProjectTemplateId = Watch }, Refusal.CanNotVoteForClanProject),
            (dan, "CreateClan", NewClan(name: "<b>"), Refusal.InvalidClanName),
            (dan, "CreateClan", NewClan(icon: "json/icons/Icon_99"), Refusal.BadRequest),
            (dan, "JoinClan", new { clanId }, Refusal.ClanIsNotOpen),
            (dan, "JoinClan", new { clanId = "none" }, Refusal.ClanDoesNotExists),
            (dan, "GetClanChatMessages", new { skip = 0, limit = 10 }, Refusal.PlayerIsNotInClan),
            (dan, "VoteForClanProject", new { clanProjectTemplateId = Walls }, Refusal.PlayerIsNotInClan),
        ];
        // The cases run one after the other on the same clan, so a call that wrongly went through
        // would also upset those after it. The call's name stands on both sides only to show up in
        // the failure message.
        foreach (var (who, call, parameters, refusal) in cases)
            Assert.Equal((call, $"{refusal}"), (call, (await who.Try(call, parameters)).Error));

        // A refusal reaches him when he looks at the clan again, and he may try once more.
        var sent = Assert.Single((await dan.Send("ApplyToClan", new { clanId })).Community.clanApplications!);
        Assert.Equal("AlreadyAppliedToClan", (await dan.Try("ApplyToClan", new { clanId })).Error);
        await bea.Send("CancelClanApplication", new { clanApplicationId = sent.Key });
        var seen = (await dan.Send("GetPublicClanProfile", new { clanId })).Community.clanApplications!;
        // The refused application is still sent to Dan once, with an earlier expiration than he
        // was first told, which marks it as over.
        Assert.True(seen[sent.Key].expirationTime < sent.Value.expirationTime);
        await dan.Send("ApplyToClan", new { clanId });
        // Only the second application is left for the clan to answer.
        var application = Assert.Single((await bea.Send("GetClanInfo")).Community.clanApplications!);
        var answer = new { clanApplicationId = application.Key };
        Assert.Equal("InsufficientPermission", (await cem.Try("AcceptClanApplication", answer)).Error);
        await bea.Send("AcceptClanApplication", answer);
        // Bea gave the answer, yet the mail has to vanish from Ann's box too.
        Assert.DoesNotContain(MailBodyTypes.ClanApplicationMail, await ann.Mails());
        Assert.Equal(clanId, (await dan.Load()).Player.clanId);
        // An application is used up by accepting it, so a second leader who is late gets an error
        // and Dan isn't added twice.
        Assert.Equal("ClanApplicationNotFound", (await ann.Try("AcceptClanApplication", answer)).Error);

        await ann.Send("RemoveFromClan", new { playerToRemove = dan.Id });
        Assert.True((await dan.Load()).Player.clanId.IsEmpty());
        await ann.Send("InviteToClan", new { playerToInvite = dan.Id });
        Assert.Contains(MailBodyTypes.ClanInvitationMail, await dan.Mails());
        // Without the clan's profile the client doesn't offer to join.
        var inbox = (await dan.Send("GetMails", new { skip = 0, limit = 10 })).Community;
        Assert.Contains(clanId, inbox.publicClanProfiles!);
        // The clan is still closed to others and refused Dan before; the invitation is what lets
        // him in. Joining uses up its mail.
        await dan.Send("JoinClan", new { clanId });
        Assert.DoesNotContain(MailBodyTypes.ClanInvitationMail, await dan.Mails());
        // A leader can't leave while others remain, so Ann hands over first. Bea can take the lead
        // as co-leader, which Cem as a plain member could not.
        await ann.Send("TransferLeadership", new { newLeaderPlayerId = bea.Id });
        await ann.Send("LeaveClan");

        static object Role(Member member, ClanRole clanRole) => new { memberPlayerId = member.Id, clanRole };
    }

    [Fact]
    public async Task TheChatIsKeptCalm()
    {
        var ann = await Member.Connect(server, "ann");
        await Found(ann);
        var limits = server.Balance.GetClansDefaultBalanceValues().chat;
        // Sends exactly as many messages as the limit allows, so that the very next one is
        // refused.
        for (var number = 0; number < limits.maxSend; number++)
            await ann.Send("SendClanChatMessage", new { content = $"{number}" });

        Assert.Equal("ChatMessageSpamTime", (await ann.Try("SendClanChatMessage", new { content = "!" })).Error);
        // Once the whole time span has passed, the earlier messages no longer count.
        server.Wait(limits.maxSendTimeSpanSeconds);
        await ann.Send("SendClanChatEmojiMessage", new { emojiTemplateId = "json/emojis/Emoji_Hello" });
    }

    /// <summary>
    /// Founds an open clan, for 100 gold, with this member as its leader.
    /// </summary>
    async Task<ClanId> Found(Member member) =>
        (await member.Send("CreateClan", NewClan())).Get<CreateClanResponse>().clanId;

    /// <summary>
    /// The banner takes the first choice of each part from the balance values, so it is valid
    /// whatever they list. Only the icon is given by id, which lets a test ask for one that doesn't
    /// exist.
    /// </summary>
    ClanInfoUpdateConfig Texts(ClanRule rule, string name = "Wache Österreich", string icon = "json/icons/Icon_1")
    {
        var parts = server.Balance.GetClansDefaultBalanceValues().banner;
        return new()
        {
            name = name,
            description = "We watch.",
            motd = "Wood first!",
            filters = new() { rule = rule },
            banner = new()
            {
                pattern1 = parts.pattern1[0],
                pattern2 = parts.pattern2[0],
                backgroundColor = parts.backgroundColor[0],
                pattern1Color = parts.pattern1Color[0],
                pattern2Color = parts.pattern2Color[0],
                iconColor = parts.iconColor[0],
                icon = new(icon),
            },
        };
    }

    /// <summary>
    /// Picks from Texts the four fields that founding sends; the motd is left to UpdateClanInfo.
    /// The rule is open, so others can join without an invitation.
    /// </summary>
    object NewClan(string name = "Wache Österreich", string icon = "json/icons/Icon_1")
    {
        var texts = Texts(ClanRule.Open, name, icon);
        return new
        {
            texts.name,
            texts.description,
            texts.filters,
            texts.banner,
        };
    }

    /// <summary>
    /// Pays towards Saws only, and the value may exceed what is missing.
    /// </summary>
    static object Deposit(ClanProjectCostTypes costType, int value) =>
        new
        {
            clanProjectTemplateId = Saws,
            costType,
            value,
        };

    static object Search(string searchQuery) =>
        new
        {
            searchQuery,
            skip = 0,
            limit = 10,
        };
}
