/*
 * Helpers that drive a running TestClient: they create an action entity, then run frames until its
 * effects have settled. Act is the base, and Assign, SkipTo and StartNight chain several calls of
 * it, each step relying on what the one before left in the contexts. The properties ask the client
 * at each use, so their values can change after an action.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>Plays through actions, as the buttons do.</summary>
static class Acting
{
    public static readonly SurvivorId Mara = new(1);

    /// <summary>Adds a building that has stood in a saved village for long.</summary>
    public static void Put(this VillageConfig village, string building, Int2 cell)
    {
        var id = new TemplateId($"json/buildings/Building_{building}");
        // The running index serves as the new key and then goes up by one, so a second call gets
        // another id and doesn't overwrite the first building.
        village.building.buildings[new(village.building.index++)] = BuildRules.CreateBuilding(
            id,
            TestWorld.ReadBalance().GetBuilding(id),
            cell,
            rotated: false,
            builtUtcSeconds: 1
        );
    }

    extension(TestClient client)
    {
        public ActionContext Actions => client.Contexts.Action;
        public Income Owned => client.Services.CurrenciesAndResourcesService.GetOwnPlayerIncome();
        public GameTime Now => client.Core.GameTime.Value;
        // Fails when the balance has no entry for the current day.
        public TemplateId Tonight => client.Balance.TryGetDay(client.Core.Date.Day)!.night;

        /// <summary>Runs until the action, those that follow from it and the server's answers are through.</summary>
        public void Act(Action<ActionEntity> action)
        {
            action(client.Actions.CreateEntity());
            client.Run(12);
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
            // Single throws unless exactly one dependant of the pop-up has the slot info, so this
            // fits only pop-ups with one slot.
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

        public void StartNight()
        {
            // Preparation asked for too early only leads to a time skip offer, so the clock goes
            // to the end of the day first.
            client.SkipTo(client.Core.MaxGameTime.Value);
            client.Act(action => action.AddNightPreparationAction(client.Tonight));
            client.Act(action => action.AddStartNightAction(client.Tonight, 0));
            client.RunUntil(() => client.Core.HasNight);
        }

        public bool KillAllUntilMorning()
        {
            // Marks only the units that exist now; call it again for those that spawn later.
            foreach (var enemy in client.Core.GetGroup(CoreMatcher.Unit))
                enemy.IsDead = true;
            return client.UI.HasStartDayInfo;
        }

        /// <summary>The server has kept what the client shows.</summary>
        public void AssertSurvivesARestart()
        {
            var before = client.HashLastingState();
            Assert.Equal(before, client.Restart().HashLastingState());
        }
    }
}
