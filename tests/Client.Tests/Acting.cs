namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>Plays through actions, as the buttons do.</summary>
static class Acting
{
    public static readonly SurvivorId Mara = new(1);
    public static readonly SurvivorId Odell = new(2);

    /// <summary>Adds a building that has stood in a saved village for long.</summary>
    public static void Put(this VillageConfig village, string building, Int2 cell)
    {
        var id = new TemplateId($"json/buildings/Building_{building}");
        village.building.buildings[new(village.building.index++)] = BuildRules.CreateBuilding(
            id,
            TestWorld.ReadBalance().GetBuilding(id),
            cell,
            rotated: false,
            builtUtcSeconds: 1
        );
    }

    /// <summary>Leaves no place of three by three cells without a tree.</summary>
    public static void PlantFirs(this VillageConfig village)
    {
        var (start, size) = (village.environment.buildableOffset, village.environment.buildableSize);
        for (var x = start.x + 1; x < start.x + size.x; x += 3)
        for (var y = start.y + 1; y < start.y + size.y; y += 3)
        {
            var cell = new Footprint(new(x, y), Int2.One);
            if (
                !village.building.buildings.Values.Any(other =>
                    PlacementRules.Overlap(cell, VillageRules.GetFootprint(other, TestWorld.ReadBalance()))
                )
            )
                village.Put("Fir_00", new(x, y));
        }
    }

    /// <summary>Puts a saved player before that quest of the story.</summary>
    public static void ComeTo(this PlayerConfig player, string quest)
    {
        var story = player.quest.quests.Values.First();
        (story.currentQuest, story.questBalanceValues) = (new($"json/quests/Quest_{quest}"), null!);
    }

    /// <summary>Offers these missions, the first of which has the id 1.</summary>
    public static void Offer(this VillageConfig village, params string[] missions)
    {
        foreach (var (index, (slot, name)) in village.mission.slots.Values.Zip(missions).Index())
        {
            var id = new MissionId(index + 1);
            (slot.unlocked, slot.missionId, slot.nextRollGameTime) = (true, id, new(100_000));
            village.mission.index = id.value + 1;
            village.mission.missions[id] = new()
            {
                missionId = id,
                missionTemplateId = new($"json/missions/Mission_{name}"),
                difficulty = new("json/missionDifficulties/Difficulty_1"),
                availableUntil = new(-1),
                experienceGain = 10,
                rewardLootIds = [],
                assignedSurvivorIds = [],
            };
        }
    }

    /// <summary>The one action of that kind that a view has asked for. It is taken out of the queue.</summary>
    public static T TakeAction<T>()
        where T : class, IComponent
    {
        var action = DioramaContexts
            .SharedInstance.Action.GetEntities()
            .Single(each => !each.IsDisabled && each.GetComponents().OfType<T>().Any());
        action.IsDisabled = true;
        return action.GetComponents().OfType<T>().Single();
    }

    extension(TestClient client)
    {
        public ActionContext Actions => client.Contexts.Action;
        public Income Owned => client.Services.CurrenciesAndResourcesService.GetOwnPlayerIncome();
        public GameTime Now => client.Core.GameTime.Value;
        public TemplateId Tonight => client.Balance.TryGetDay(client.Core.Date.Day)!.night;

        /// <summary>Runs until the action, those that follow from it and the server's answers are through.</summary>
        public void Act(Action<ActionEntity> action)
        {
            action(client.Actions.CreateEntity());
            client.Run(12);
        }

        /// <summary>The one action that the gesture asks for. It is taken away before the game sees it.</summary>
        public TResult Asked<TResult>(Action gesture, Func<ActionEntity, TResult> read)
        {
            var before = client.Actions.GetEntities().ToHashSet();
            gesture();
            var action = Assert.Single(client.Actions.GetEntities().Except(before));
            var result = read(action);
            action.Destroy();
            return result;
        }

        public void AssertAsksNothing(Action gesture)
        {
            var before = client.Actions.GetEntities().Length;
            gesture();
            Assert.Equal(before, client.Actions.GetEntities().Length);
        }

        /// <summary>The newest building of a family, such as "Tower".</summary>
        public CoreEntity Building(string family) =>
            client
                .Core.GetGroup(CoreMatcher.BuildingTemplate)
                .Last(building => building.BuildingTemplate.TemplateId.value.Contains($"Building_{family}_"));

        /// <summary>Answers the open pop-up for a worker.</summary>
        public void Assign(SurvivorId worker)
        {
            var info = client.UI.AssignSurvivorPopUpEntity!;
            var slot = client
                .UI.GetEntitiesWithDependency(info.id)
                .Single(dependant => dependant.HasAssignedSurvivorInfo);
            client.Act(action => action.AddChangeAssignedSurvivorInfoAction(slot.id, worker));
            client.Act(action => action.AddConfirmAssignSurvivorAction(info.id));
        }

        public void SkipTo(GameTime time)
        {
            client.Act(action =>
                action.AddOpenTimeSkipPopupAction(time, client.Now, SkipToTypes.Free, ActionEntityId.Empty)
            );
            client.Act(action => action.IsSkipTimeByCurrencyAction = true);
        }

        public void SkipHalfOfWhatIsLeft() =>
            client.SkipTo(client.Now.AddSeconds((client.Core.MaxGameTime.Value - client.Now).seconds / 2));

        public void StartNight()
        {
            client.SkipTo(client.Core.MaxGameTime.Value);
            client.Act(action => action.AddNightPreparationAction(client.Tonight));
            client.Act(action => action.AddStartNightAction(client.Tonight, 0));
            client.RunUntil(() => client.Core.HasNight);
        }

        /// <summary>Lets the enemies come, as the Ready button does.</summary>
        public void StartFight() => client.Send(command => command.IsStartNightSpawnCommand = true);

        /// <summary>Kills every enemy who comes, until the night's result is there.</summary>
        public void WinFight() =>
            client.RunUntil(
                () =>
                {
                    foreach (var enemy in client.Core.GetGroup(CoreMatcher.Unit))
                        enemy.IsDead = true;
                    return client.UI.HasStartDayInfo;
                },
                withinSeconds: 300
            );

        public void LoseFight()
        {
            client.Core.MainTargetEntity!.ReplaceHealth(0);
            client.Core.MainTargetEntity.IsDead = true;
            client.RunUntil(() => !client.Core.HasNight);
        }

        public void LeaveNightResult()
        {
            client.Act(action => action.IsCollectAllLootDropAction = true);
            client.Act(action => action.AddProceedWithDayAction(client.UI.StartDayInfo.Value, true));
        }

        /// <summary>Checks that the server has kept what the client shows.</summary>
        public void AssertSurvivesARestart()
        {
            var before = client.HashLastingState();
            Assert.Equal(before, client.Restart().HashLastingState());
        }
    }
}
