/*
 * Checks how the client's game world follows news about clans: projects, votes, bonuses, payments,
 * membership and the leaderboard. The constructor gives each test a fresh world with a small
 * balance and one clan that has no id yet; LoadProjects or the test itself adds the id. Push then
 * records a server message as an update entity and ticks the world so that it is worked through,
 * while world.Send issues commands. The tests read the results from the entities of Meta, Core and
 * the account.
 */
using static Wrenfield.Dunmarrow.DMShared.ClanProjectUpdateReason;

namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class ClanTests
{
    static readonly ClanId clanId = new("clan");
    static readonly PlayerId ann = new("ann"),
        bob = new("bob");
    static readonly TemplateId slotId = new("json/clanProjectSlots/Test"),
        hall = new("json/clanProjects/Hall"),
        largerHall = new("json/clanProjects/LargerHall"),
        vault = new("json/clanProjects/Vault"),
        walls = new("json/bonuses/Walls"),
        watch = new("json/bonuses/Watch");

    /// <summary>
    /// Set up anew for each test case, since xUnit creates an instance of the class for every one,
    /// so changed balance values and wallets don't leak between tests.
    /// </summary>
    readonly TestWorld world;
    readonly MetaEntity clan;

    public ClanTests()
    {
        var balance = TestWorld.BalanceWith(
            Project(hall, ClanProjectSubTypes.Main),
            Project(largerHall, ClanProjectSubTypes.Main),
            Project(vault, ClanProjectSubTypes.Vault),
            new BonusBalanceData
            {
                id = walls.value,
                balanceValues = new()
                {
                    bonuses = [Twice(AllBonusTypes.BonusHealthMainBuilding), Twice(AllBonusTypes.BonusHealthTower)],
                },
            },
            new BonusBalanceData
            {
                id = watch.value,
                balanceValues = new() { bonuses = [Twice(AllBonusTypes.RangeTower)] },
            }
        );
        // The larger hall is left out of the setup list on purpose of the later vote: it exists in
        // the balance, but becomes a candidate when a message names it.
        balance.GetClanProjectsBalanceValues().setupTemplateIds = [hall, vault];
        world = TestWorld.Loaded(balance: balance);
        world.Account.AddPublicClanMemberInfo(clanId, ClanRole.Member, 0, new());
        clan = Meta.CreateEntity();
        // The 4 is the number by which votes are divided: one vote gives a share of 0.25, two give
        // 0.5. Changing it changes the shares expected throughout.
        clan.AddPublicClanInfo("Clan", 4, 0, 10, true, new(), 0, 1);
        clan.AddPrivateClanInfo("", 0, 0, 0);
    }

    MetaContext Meta => world.Meta;
    /// <summary>
    /// Looked up anew at each use, and of use once LoadProjects has brought in the slot.
    /// </summary>
    MetaEntity Slot => Meta.GetEntityWithClanProjectSlotTemplateId(slotId);

    [Fact]
    public void AProjectIsChosenPaidBuiltAndFinishedThoughEverythingIsSaidTwice()
    {
        LoadProjects();
        LoadProjects();
        var project = Meta.GetEntityWithClanProjectTemplateId(hall);
        // The list was loaded twice, yet there are two tallies with one vote each, not four
        // tallies or doubled votes.
        Assert.Equal([(1, 0.25f), (1, 0.25f)], Tallies());

        Tell(ClanProjectPlayerVoted, voter: bob);
        // Bob had voted for the vault. His new vote moves to the hall instead of being added, and
        // saying it twice still makes 2 votes of 4 members.
        Assert.Equal([(2, 0.5f), (0, 0f)], Tallies());

        Tell(ClanProjectAvailable, new() { decayEndUtcSeconds = (int)world.UtcSeconds + 90 });
        Tell(
            ClanProjectCostsCredited,
            new()
            {
                payedCosts = Costs.Wood(60) + Costs.Gold(50),
                payedAdditionalCosts = new() { [ClanProjectCostTypes.Zombies] = new() { value = 10 } },
            }
        );
        Assert.Equal(hall, Slot.SelectedClanProjectInSlot.Value);
        Assert.Equal(90, project.RemainingClanProjectDecaySeconds.Value);
        // Paid are 60 wood, 50 gold and 10 zombies, 120 in all, out of 100 + 50 + 20 = 170. The
        // message states totals, so the repeated one must not raise them.
        Assert.Equal(120f / 170, project.ClanProjectContributionProgress.Value);
        Assert.Equal(
            [(50, 50), (60, 100), (10, 20)],
            Meta.GetEntitiesWithClanProjectContributionCosts(project.id)
                .Select(line => (line.ClanProjectContributionCosts.Value, line.ClanProjectContributionCosts.MaxValue))
        );

        Tell(ClanProjectStarted, new() { hasStarted = true, isAvailable = true });
        // Once building starts the project gets its start and end times, and the countdown to its
        // decay must go.
        Assert.Equal((true, false), (project.HasStartEndRealTime, project.HasClanProjectDecay));

        Tell(ClanProjectFinished);
        world.Tick(100);
        Assert.True(project.ClanProject.IsFinished && Slot.IsClanProjectSlotEmpty);
        // The earlier messages must have been removed within these ticks, while those about the
        // finish are still there. Assert.All also passes on an empty collection, which is why the
        // check for a non-empty one follows.
        Assert.All(world.Updates.GetEntities(UpdateMatcher.ClanProjectsUpdatedMessageUpdate), update =>
            Assert.Equal(ClanProjectFinished, update.ClanProjectsUpdatedMessageUpdate.reason)
        );
        Assert.NotEmpty(world.Updates.GetEntities(UpdateMatcher.ClanProjectsUpdatedMessageUpdate));
    }

    [Fact]
    public void WhoLeavesTakesHisVotesAndThePlayerAllProjects()
    {
        LoadProjects();

        Push(update => update.AddClanPlayerLeftMessageUpdate(ann, clanId));
        // Ann's vote for the hall goes and Bob's for the vault stays. His share is still 0.25, as
        // the member count of the clan entity hasn't changed; fresh clan info is requested
        // instead.
        Assert.Equal([(0, 0f), (1, 0.25f)], Tallies());
        Assert.True(world.Account.IsRequestClanInfo);
        Assert.False(clan.IsStrangerClan);

        // When the player himself leaves, the clan entity survives as a stranger's, but its
        // private info, projects, slots and tallies are all taken away.
        Push(update => update.AddClanPlayerLeftMessageUpdate(world.Account.PlayerId.Value, clanId));
        Assert.True(clan is { IsStrangerClan: true, HasPrivateClanInfo: false });
        Assert.Empty(Meta.GetEntities(MetaMatcher.AnyOf(MetaMatcher.ClanProject, MetaMatcher.ClanProjectSlot)));
        Assert.Empty(Tallies());
    }

    [Fact]
    public void AHealthBonusWaitsForItsClanCountsOnceAndGoesAgain()
    {
        var main = world.Core.GetEntityWithBuildingTemplate(SmallVillage.Main);
        var tower = world.Core.GetEntityWithBuildingTemplate(SmallVillage.Tower);
        var (mainHealth, towerHealth) = (main.MaxHealth.Value, tower.MaxHealth.Value);
        // Damages the tower, so that the test can tell a raised maximum from a healed building.
        tower.ReplaceHealth(10);
        var bonuses = Bonuses(walls);

        // The bonus arrives while no entity has the clan's id. It must still be waiting after
        // another clan has appeared and 100 ticks have passed, and take effect one tick after the
        // right id is set.
        Push(update =>
            update.AddCurrentActiveBonusesUpdate(
                new()
                {
                    [BonusDocumentTargetType.Clan] = new() { bonusTargetId = clanId.value, bonuses = bonuses },
                }
            )
        );
        Meta.CreateEntity().AddClanId(new("other"));
        world.Tick(100);
        clan.AddClanId(clanId);
        world.Tick();
        Assert.Equal(2 * mainHealth, main.MaxHealth.Value);

        // The same bonus comes a second time. A maximum of four times the old one would mean that
        // it was counted twice.
        Push(update => update.AddBonusAddedMessageUpdate(BonusDocumentTargetType.Clan, clanId.value, bonuses));
        Assert.Equal((2 * mainHealth, 2 * mainHealth), (main.Health.Value, main.MaxHealth.Value));
        // The main building's health rose along with its maximum, but the damaged tower keeps its
        // 10.
        Assert.Equal((10, 2 * towerHealth), (tower.Health.Value, tower.MaxHealth.Value));
        // The walls have two modifiers, one for the main building and one for towers, hence the
        // indexes 0 and 1. Duplicates would show up here as further entries.
        Assert.Equal([0, 1], Meta.GetEntities(MetaMatcher.Bonus).Select(bonus => bonus.ClanBonusIndex.Value));

        Push(update => update.AddBonusRemovedMessageUpdate(BonusDocumentTargetType.Clan, clanId.value));
        Assert.Equal((mainHealth, mainHealth), (main.Health.Value, main.MaxHealth.Value));
    }

    [Fact]
    public void GuardsInTowersReachFartherWhileTheirClanPaysForIt()
    {
        var tower = world.Core.GetEntityWithBuildingTemplate(SmallVillage.Tower);
        // Single demands that exactly one spot of the tower is manned, so a second guard in the
        // small village would break this test.
        var guard = world.Core.SpotsOf(tower).Select(world.Core.OccupantOf).Single(each => each is not null)!;
        var range = guard.LocalAttackRange.Shape.Radius;

        clan.AddClanId(clanId);
        Push(update => update.AddBonusAddedMessageUpdate(BonusDocumentTargetType.Clan, clanId.value, Bonuses(watch)));
        Assert.Equal(2 * range, guard.LocalAttackRange.Shape.Radius);

        Push(update => update.AddBonusRemovedMessageUpdate(BonusDocumentTargetType.Clan, clanId.value));
        Assert.Equal(range, guard.LocalAttackRange.Shape.Radius);
    }

    [Fact]
    public void TheClanStrengthensNoStrangersVillage()
    {
        // Measured before the bonus is active, so it is the plain value that a stranger's tower
        // must have.
        var health = world.Core.GetEntityWithBuildingTemplate(SmallVillage.Tower).MaxHealth.Value;
        clan.AddClanId(clanId);
        Push(update => update.AddBonusAddedMessageUpdate(BonusDocumentTargetType.Clan, clanId.value, Bonuses(walls)));
        var (_, village) = TestWorld.NewAccount();
        (village._id, village.ownerPlayerId) = ("theirs", new("stranger"));
        village.survivor.survivors.Clear();

        // The own village has to make room before the other one is loaded. The tower is then
        // looked up again, because the entity measured above belonged to the old village.
        world.Commands.CreateEntity().IsUnloadVillageCommand = true;
        world.Send(command => command.AddLoadVillageResponseCommand(new() { village = village, survivorsConfig = [] }));
        world.Tick(4);

        Assert.Equal(health, world.Core.GetEntityWithBuildingTemplate(SmallVillage.Tower).MaxHealth.Value);
    }

    [Theory]
    [InlineData("json/clanProjects/Vault", ClanProjectSubTypes.Vault)]
    [InlineData("json/clanProjects/LargerHall", ClanProjectSubTypes.Main)] // takes the place of the finished one
    public void AfterAProjectTheNextVoteStartsFromNothingAndFollowsTheServer(string nextId, ClanProjectSubTypes subType)
    {
        var project = new TemplateId(nextId);
        LoadProjects();
        Tell(ClanProjectAvailable, new());
        var next = new ClanProjectVotingConfig
        {
            clanProjectsForVoting = new() { [project] = new() { assignedSlotTemplateId = slotId } },
            clanProjectSlots = new() { [slotId] = Ballot([]) },
        };

        // One message both finishes the hall and carries the next ballot, so the old candidates
        // must leave the slot as the new one enters.
        Push(update =>
            update.AddClanProjectsUpdatedMessageUpdate(
                clanId,
                ClanProjectFinished,
                hall,
                slotId,
                new(),
                next,
                default,
                new()
            )
        );
        var candidate = Assert.Single(Meta.GetEntitiesWithAssignedClanProjectSlot(slotId));
        var tally = Meta.GetEntityWithClanProjectTotalVotes(candidate.id);
        // For the vault this also shows that Bob's earlier vote is forgotten: its tally was 1 and
        // must now be 0.
        Assert.Equal((project, 0), (candidate.ClanProjectTemplateId.Value, tally.ClanProjectTotalVotes.Count));
        // The hall was the main project until now. In the second case the lookup by sub type must
        // lead to the larger hall and no longer to the finished one.
        Assert.Equal(Meta.GetEntityWithClanProjectSubType(subType), candidate);
        Assert.Empty(Meta.GetEntitiesWithClanProjectContributionCosts(candidate.id));
        Assert.True(Slot is { HasSelectedClanProjectInSlot: false, IsClanProjectSlotEmpty: false });

        world.Send(command => command.AddClanProjectSlotCommand(clanId, new(), Ballot([ann, bob]), slotId));
        // The tally is the entity fetched before the command, so the votes must be updated in
        // place: 2 of 4 members make 0.5.
        Assert.Equal(0.5f, tally.ClanProjectTotalVotes.PercentageOfPlayers);

        ClanProjectSlotConfig Ballot(PlayerId[] voters) =>
            new() { projectsAvailableForVoting = new() { [project] = voters } };
    }

    [Fact]
    public void ANewListMayPutAnotherSlotFirst()
    {
        LoadProjects();
        var added = new TemplateId("json/clanProjectSlots/Added");

        world.Send(command =>
            command.AddClanProjectsCommand(
                clanId,
                new()
                {
                    projects = [],
                    slots = new() { [added] = new(), [slotId] = new() },
                }
            )
        );

        // The index follows the place in the latest list, so a slot that is already known must be
        // renumbered too.
        Assert.Equal(
            (0, 1),
            (Meta.GetEntityWithClanProjectSlotTemplateId(added).ClanProjectSlot.Index, Slot.ClanProjectSlot.Index)
        );
    }

    [Fact]
    public void FoundingDepositingAndRushingArePaidAndARefundComesBack()
    {
        world.Balance.GetClansDefaultBalanceValues().creationCosts = Costs.Gold(10);
        world.Wallet.Add(Costs.Gold(100));
        var before = world.Wallet.GetOwnPlayerIncome();

        world.Send(command => command.AddCreateClanCommand(clanId));
        world.Send(command => command.AddDepositClanProjectCostsCommand(hall, ClanProjectCostTypes.ResourceWood, 30));
        // More gold than the wallet holds. The sum below has no trace of it, so the deposit must
        // be refused whole and not cut down to what is there.
        world.Send(command =>
            command.AddDepositClanProjectCostsCommand(hall, ClanProjectCostTypes.CurrencyGold, 1_000_000)
        );
        world.Send(command => command.AddRushClanProjectBuildPhaseCommand(Costs.Gold(5)));
        Push(update => update.AddRefundClanProjectCostsUpdate(ClanProjectCostTypes.ResourceWood, 10));

        // Gold: 10 for founding and 5 for rushing make 15. Wood: 30 deposited less 10 refunded
        // make 20.
        Assert.Equal(WalletRules.Subtract(before, Costs.Gold(15) + Costs.Wood(20)), world.Wallet.GetOwnPlayerIncome());
    }

    [Fact]
    public void NewsOfTheClanReachTheAccount()
    {
        Meta.CreateEntity().AddClanInvitation(clanId, default!, 0, default!);

        Push(update => update.AddJoinClanUpdate(clanId));
        Push(update =>
            update.AddChangeClanMemberStatusMessageUpdate(world.Account.PlayerId.Value, clanId, ClanRole.CoLeader)
        );
        // Both chat messages are alike in every argument and still count as two, unlike repeated
        // project news, which must change nothing.
        for (var i = 0; i < 2; i++)
            Push(update => update.AddClanChatMessageMessageUpdate(default, 0, ann, clanId, default!));
        Push(update => update.AddUpdateInboxMessageUpdate("", ""));

        Assert.Empty(Meta.GetGroup(MetaMatcher.ClanInvitation));
        Assert.True(Meta is { IsRequestClanProjects: true, IsNewMails: true, NewClanChatMessages.NewMessageCount: 2 });
        Assert.Equal(ClanRole.CoLeader, world.Account.PublicClanMemberInfo.role);
    }

    [Fact]
    public void TheClanBoardIsFilledByRankAndByASearch()
    {
        clan.AddClanId(clanId);
        var rival = Meta.CreateEntity();
        rival.AddClanId(new("rival"));
        rival.AddPublicClanInfo("Rival", 4, 900, 10, true, new(), 0, 1);
        var board = Meta.ClanLeaderboardEntity!;

        // The second entry names a clan that has no entity, so it gets no row, although the total
        // of 40 comes from the message.
        Push(update =>
            update.AddGetClanLeaderboardUpdate(
                40,
                [new() { clanId = clanId, rank = 1 }, new() { clanId = new("unknown"), rank = 2 }]
            )
        );
        Assert.Equal([(clan.id, true)], Rows());

        Push(update => update.AddSearchClanUpdate(2, [clanId.value, "rival"]));
        // The search replaces the former rows and the total. The rival comes first although the
        // search names it second, so the rows are ranked anew and don't keep the order of the
        // message.
        Assert.Equal([(rival.id, false), (clan.id, true)], Rows());
        Assert.Equal(2, board.LeaderboardTotalEntryCount.Value);

        IEnumerable<(MetaEntityId Clan, bool IsOwn)> Rows() =>
            Meta.GetEntitiesWithLeaderboardEntry(board.id)
                .OrderBy(row => row.LeaderboardEntry.Rank)
                .Select(row => (row.LeaderboardEntry.ContentEntityId, row.IsPlayerClanLeaderboardEntry));
    }

    [Fact]
    public void NothingIsDividedByZero()
    {
        // With no costs at all a project counts as fully paid, and a clan without members gives a
        // share of 0 even for 3 votes.
        Assert.Equal(1, ClanRules.GetProgress(new() { additionalCosts = [] }, 0));
        Assert.Equal(0, ClanRules.GetVoteShare(3, memberCount: 0));
    }

    void LoadProjects()
    {
        // Replace and not Add, because the first test calls this twice on the same clan. The id is
        // set and ticked before the projects that refer to it arrive.
        clan.ReplaceClanId(clanId);
        world.Tick();
        var candidate = new ClanProjectConfig { assignedSlotTemplateId = slotId };
        var config = new ClanProjectsConfig
        {
            projects = new() { [hall] = candidate, [vault] = candidate },
            slots = new()
            {
                [slotId] = new()
                {
                    projectsAvailableForVoting = new() { [hall] = [ann], [vault] = [bob] },
                },
            },
        };
        world.Send(command => command.AddClanProjectsCommand(clanId, config));
        world.Tick(2);
    }

    /// <summary>
    /// Sends every message twice, each with its own ticks, so a handler that adds up instead of
    /// setting a state fails the test. The message is always about the hall, whoever votes.
    /// </summary>
    void Tell(ClanProjectUpdateReason reason, ClanProjectConfig? config = null, PlayerId voter = default)
    {
        for (var i = 0; i < 2; i++)
            Push(update =>
                update.AddClanProjectsUpdatedMessageUpdate(clanId, reason, hall, slotId, config!, new(), voter, new())
            );
    }

    void Push(Action<UpdateEntity> record)
    {
        // The entity is filled before the world ticks, so the systems never meet an empty update.
        record(world.Updates.CreateEntity());
        world.Tick(2);
    }

    IEnumerable<(int Votes, float Share)> Tallies() =>
        Meta.GetEntities(MetaMatcher.ClanProjectTotalVotes)
            .Select(tally => (tally.ClanProjectTotalVotes.Count, tally.ClanProjectTotalVotes.PercentageOfPlayers));

    static Dictionary<BonusIdentificationType, Dictionary<string, TemplateId>> Bonuses(TemplateId project) =>
        new() { [BonusIdentificationType.ClanProject] = new() { ["hall"] = project } };

    /// <summary>
    /// Doubling makes repeated use visible: applied once it gives 2 times the value, applied twice
    /// 4 times.
    /// </summary>
    static BonusModificator Twice(AllBonusTypes type) =>
        new()
        {
            bonusType = type,
            bonusModificationType = ModifierType.Multiply,
            bonusModificator = 2,
        };

    /// <summary>
    /// All projects cost the same, 100 wood, 50 gold and 20 zombies; the contribution lines and the
    /// progress in the first test rest on these numbers.
    /// </summary>
    static ClanProjectBalanceData Project(TemplateId id, ClanProjectSubTypes subType) =>
        new()
        {
            id = id.value,
            balanceValues = new()
            {
                subType = subType,
                costs = Costs.Wood(100) + Costs.Gold(50),
                additionalCosts =
                [
                    new()
                    {
                        type = ClanProjectCostTypes.Zombies,
                        additionalCost = new() { value = 20 },
                    },
                ],
            },
        };
}
