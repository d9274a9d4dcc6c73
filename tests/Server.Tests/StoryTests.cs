/*
 * Plays the whole chain of story quests against one server, from a new player to the end of the
 * cycle. For each quest the test fills the player's purse, repeats WorkFor until the goal is
 * reached, completes the quest and notes it, and at the end compares the notes with the order in
 * the balance data. The fields player and village are a picture of the last Load, and the helpers
 * choose buildings, survivors and missions from it. So Load has to follow whatever changes the
 * account before the next choice is made.
 */
namespace Wrenfield.Dunmarrow.GameServer.Tests;

/// <summary>Plays the story's quests as somebody does who can pay for all, but has no films.</summary>
public sealed class StoryTests : IAsyncLifetime
{
    const int DayInRealSeconds = 600;

    /// <summary>A quest that still isn't finished after doing so many things for it never will be.</summary>
    const int MostSteps = 60;

    static readonly TemplateId Slot = new("json/questSlots/QuestSlot_Story");

    /// <summary>
    /// Set by InitializeAsync, which xUnit awaits before the test. The two fields below stay null
    /// until the first Load.
    /// </summary>
    TestServer server = null!;
    PlayerConfig player = null!;
    VillageConfig village = null!;

    public async ValueTask InitializeAsync() => server = await TestServer.Start();

    public ValueTask DisposeAsync() => server.DisposeAsync();

    [Fact]
    public async Task EachQuestCanBeFinishedWithoutFilmsAndLeadsToTheNext()
    {
        List<TemplateId> finished = [];
        await Load();
        // Ends when the story slot points to no quest any more.
        while (Current is { } quest)
        {
            var values = server.Balance.GetQuest(quest.currentQuest);
            // Full stores would leave no room for what is gathered or harvested, and such a quest
            // would never move on.
            await Provide(hasFullStores: values.type is not (QuestTypes.GatherCollect or QuestTypes.HarvestCollect));
            await Load();
            // Current is read anew after each Load, while quest is the older picture that gives
            // the goal. A quest that already stands at its goal needs no step.
            for (var step = 0; Current!.currentAmount < quest.goalAmount; step++)
            {
                Assert.True(step < MostSteps, $"{quest.currentQuest} stands at {Current.currentAmount}.");
                await WorkFor(values);
                await Load();
            }

            // Read only now, since the work before it has spent gold.
            var gold = player.currency.gold;
            await server.Send(CompleteQuest(quest.questId));
            await Load();
            Assert.Equal(gold + values.rewardCurrency.gold, player.currency.gold);
            finished.Add(quest.currentQuest);
        }

        // Compares the order too, so a quest that is skipped, repeated or comes too early fails
        // the test.
        Assert.Equal(
            server
                .Balance.TryGetDocument<QuestSlotCycleBalanceData>(new("json/questCycles/Cycle_Story"))!
                .balanceValues.templateIds,
            finished
        );
    }

    QuestConfig? Current => player.quest.quests.GetValueOrDefault(player.quest.slots[Slot].questId);

    /// <summary>
    /// Throws if nobody is free. That doesn't happen as long as each job is finished at once in the
    /// same Send that began it.
    /// </summary>
    SurvivorId Idle =>
        village.survivor.survivors.First(entry => entry.Value.status == SurvivorStatusType.Available).Key;

    async Task Load() => (player, village, _) = (await server.Send(new Call("RequestAccount"))).Account;

    /// <summary>Gives the player what he has to pay. Who harvests needs room in his stores instead.</summary>
    Task Provide(bool hasFullStores) =>
        server.Edit(
            (account, home) =>
            {
                (account.currency.gold, account.currency.gem) = (1_000_000, 1_000_000);
                home.resource = ResourceConfig.All(hasFullStores ? 100_000 : 0);
            }
        );

    /// <summary>Does one thing that the quest asks for.</summary>
    Task WorkFor(QuestBalanceValues quest) =>
        quest.type switch
        {
            QuestTypes.BuildMilestone => Build(quest.buildingClass),
            QuestTypes.UpgradeMilestone => Raise(quest.buildingClass, quest.level),
            QuestTypes.UpgradeCollect => Raise(BuildingClass.Fence),
            QuestTypes.GatherCollect => Gather(),
            QuestTypes.HarvestCollect => Harvest(),
            QuestTypes.MissionCollect or QuestTypes.MissionSpecificCollect => GoOnMission(quest.missionType),
            QuestTypes.SurvivorUpgradeCollect => Train(),
            QuestTypes.SurvivorUpgradeMilestone or QuestTypes.SurvivorsUpgradeMilestone => Train(quest.level),
            QuestTypes.NightMilestone
            or QuestTypes.NightCollect
            or QuestTypes.KillCollect
            or QuestTypes.TrophiesCollect
            or QuestTypes.SurvivorUnlockMilestone
            or QuestTypes.UseSpecificGearCollect => WinNight(),
            _ => throw new InvalidOperationException($"No call is known that counts for {quest.type}."),
        };

    async Task Build(BuildingClass kind)
    {
        // Walks the grid row by row and takes the first cell where the building fits. With a width
        // of 10, cell 23 is the position (3, 2).
        var size = server.Balance.GetGrid().size;
        var site = Enumerable
            .Range(0, size.x * size.y)
            .Select(cell => new BuildingConfig
            {
                templateId = Template($"{kind}_00"),
                position = new(cell % size.x, cell / size.x),
            })
            .First(site => VillageRules.Fits(site, village, server.Balance));
        // Instant buildings are ready when bought. The others need a survivor and are finished in
        // the same Send, where the village's index before the call serves as the id of the new
        // building.
        if (BuildRules.IsInstant(server.Balance.GetBuilding(site.templateId)))
            await server.Send(Buy($"{kind}_00", site.position));
        else
            await server.Send(
                Requests.Build($"{kind}_00", site.position, Idle),
                Finish(new(village.building.index), rush: true)
            );
    }

    /// <summary>Upgrades a building of that kind which is below the level, or adds one.</summary>
    async Task Raise(BuildingClass kind, int level = int.MaxValue)
    {
        var mainLevel = VillageRules.GetMainBuildingLevel(village, server.Balance);
        foreach (var (buildingId, building) in village.building.buildings)
        {
            // Passes over buildings of another kind, those that have reached the level, those with
            // no next level and those whose next level needs a higher main building.
            var template = server.Balance.GetBuilding(building.templateId);
            if (
                template.meta.buildingClass != kind
                || template.meta.level >= level
                || BuildRules.GetNextLevel(template) is var next && next.IsEmpty()
                || server.Balance.GetBuilding(next).meta.mainBuildingLevelRequirement.level > mainLevel
            )
                continue;

            if (BuildRules.IsInstant(template))
                await server.Send(
                    new Call("UpgradeInstantBuilding", new { upgradeStartGameTime = GameTime.Zero, buildingId })
                );
            else
                await server.Send(Upgrade(buildingId, Idle), FinishUpgrade(buildingId, rush: true));
            // One upgrade is one step. The caller loads again and sees whether more is needed.
            return;
        }
        // No building could be raised, so a new one is added at its lowest level.
        await Build(kind);
    }

    async Task Gather()
    {
        // Takes the first building that can be gathered from at the player's level, and throws if
        // there is none.
        var (id, _) = village.building.buildings.First(entry =>
            server.Balance.GetBuilding(entry.Value.templateId) is { meta.isGatherable: true } template
            && GatherRules.IsLevelReached(template, player.level.level)
        );
        await server.Send(Requests.Gather(id, Idle), FinishGather(id, rush: true));
    }

    /// <summary>Goes round ten times a day.</summary>
    async Task Harvest()
    {
        // The calls are made once and sent in each round. Each asks for 100 of all resources.
        var calls = village
            .building.buildings.Where(entry => server.Balance.GetBuilding(entry.Value.templateId).meta.isHarvestable)
            .Select(entry => Requests.Harvest(entry.Key, new(ResourceConfig.All(100))))
            .ToArray();
        for (var round = 0; round < 10; round++)
        {
            // Ten rounds of 60 seconds make up one day.
            server.Wait(DayInRealSeconds / 10);
            await server.Send(calls);
        }
        await WinNight();
    }

    /// <summary>Asks for other missions until one of that type is on offer.</summary>
    async Task GoOnMission(MissionType type)
    {
        var offer = village.mission.missions.GetValueOrDefault(village.mission.slots[MissionSlot].missionId);
        // An offer will do if the quest names no type or the types match. An empty slot also leads
        // to a new roll.
        if (
            offer is null
            || type != MissionType.None && server.Balance.GetMission(offer.missionTemplateId).meta.missionType != type
        )
        {
            // A new roll uses up a step without progress, so MostSteps also limits how long the
            // right type may fail to come.
            await server.Send(ReRoll(rush: true));
            return;
        }

        // Started and finished in one Send, so the survivor is free again for the next step.
        await server.Send(
            StartMission(offer.missionId, default, Idle),
            FinishMission(rush: true, missionId: offer.missionId)
        );
    }

    /// <summary>Trains the best of those who are below the level.</summary>
    Task Train(int level = int.MaxValue)
    {
        // Staying with the best one brings a single survivor to the level soonest, where spreading
        // the training would take many more steps. MaxBy throws if nobody is below the level.
        var (survivor, _) = player
            .survivor.survivors.Where(entry => entry.Value.level.level < level)
            .MaxBy(entry => entry.Value.level.level);
        // The call wants the short name: "json/survivors/Survivor_Sabine" gives "Sabine".
        return server.Send(LevelUp(survivor.value.Split('_')[^1], rush: true));
    }

    async Task WinNight()
    {
        // A whole day has to pass before the night can be fought, and the login makes a new
        // session after the wait.
        server.Wait(DayInRealSeconds);
        await server.LogIn();
        // Some quests are still open when the last night is won. It can be fought again.
        var lastNight = server.Balance.GetDays().days.Count - 1;
        // One night serves several kinds of quest, so its result reports a victory, as many kills
        // as fit and five used grenades. The number of the night is capped: with 11 days in the
        // balance data, day 14 fights night 10. BeginDay closes the round, so that the next step
        // finds a new day.
        await server.Send(
            StartNight(
                Evening.AddSeconds(village.day!.gameTimeOffset),
                Math.Min(village.day.number, lastNight),
                buy: true,
                positions: new() { [Idle] = new(0, Main) }
            ),
            FinishNight(
                new()
                {
                    won = true,
                    killedUnits = int.MaxValue,
                    playerExperience = float.MaxValue,
                    usedConsumables = new() { [ConsumableClass.Grenade] = 5 },
                }
            ),
            BeginDay(server.Clock.GetUtcNow().ToUnixTimeSeconds())
        );
    }
}
