/*
 * Checks the parts that guidance plans with: the distance between game states, the search for a
 * way through the screens, the values of quests and the conditions of steps. The tests call these
 * directly on the contexts of a started client, without playing. Where a test needs more than the
 * fresh game holds, it creates the entity itself.
 */
using Wrenfield.Dunmarrow.Diorama.Guidance;
using Wrenfield.Dunmarrow.Diorama.Planner;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class PlannerTests : IDisposable
{
    readonly TestClient client = TestClient.Start();

    /// <summary>
    /// Each access wraps the client's contexts anew, so nothing is kept here between two reads.
    /// </summary>
    IECS Game => new TesselECS { DioramaContexts = client.Contexts };
    IGameState Present => GameState.SharedInstance(Game);

    public void Dispose() => client.Dispose();

    [Fact]
    public void AStepIsCloserIfWhatItChangesIsWhatTheGoalAsksFor()
    {
        // The goal is two workers above the present limit, so a step that adds a worker narrows
        // the gap and a new Plant does not.
        var goal = new TargetGameStateVillageWorker(Game, Present, Present.MaxVillageWorkerCount + 2);

        Assert.Equal(0, GameStateDiff.Diff(Present, Present));
        Assert.True(
            GameStateDiff.IsTransitionCloserToTarget(Game, Present, goal, new TransitionGameStateAddVillageWorker())
        );
        Assert.False(
            GameStateDiff.IsTransitionCloserToTarget(
                Game,
                Present,
                goal,
                new TransitionGameStateAddConstruction(BuildingClass.Plant)
            )
        );
    }

    [Fact]
    public void AWayLeadsOverTheScreensBetween()
    {
        var states = client.Contexts.UIState;
        var (map, quests) = (states.Screen(UIStateType.CampaignNightMenu), states.Screen(UIStateType.QuestMenu));
        var goal = states.GetEntitiesWithTransitionFrom(quests.id).First();
        var search = new SetNextTargetStateSystem(client.Contexts);

        // The search returns only the first transition of the way. Quests can't be reached from
        // the map directly, so that first click closes the map.
        var first = states.GetEntityWithId(search.GetNextTransitionTo(map.id, goal.id));
        Assert.Equal("Worldmap.Button_Close.button", first.TransitionClickAction.Query.id);

        var question = states.Screen(UIStateType.ApplicationQuitUI);
        // No way leads from the question about quitting to the goal, and the search reports that
        // by throwing instead of returning an id.
        Assert.Throws<InvalidOperationException>(() => search.GetNextTransitionTo(question.id, goal.id));
        search.Deactivate();
    }

    /// <summary>
    /// The rows fit one line on which Available comes first, Completed two steps later and None one
    /// step after that. Hence None to Available is 2 + 1 = 3, and the direction doesn't matter.
    /// </summary>
    [Theory]
    [InlineData(MissionInfo.Completed, MissionInfo.None, 1)] // only its reward is still to be taken
    [InlineData(MissionInfo.None, MissionInfo.Available, 3)]
    [InlineData(MissionInfo.Available, MissionInfo.Completed, 2)]
    public void MissionsDifferByTheStepsBetweenThem(MissionInfo self, MissionInfo other, float diff) =>
        Assert.Equal(diff, GameStateDiff.GetDiff(new(self, 0), new(other, 0)));

    [Fact]
    public void AnotherObjectiveChangesNothingElseOfAQuest()
    {
        var (quest, mara) = (client.Meta.CreateEntity(), new TemplateId("Mara"));
        quest.AddQuestBalanceValues(new() { objectiveUIString = "Equip", rewardXp = 5 });
        quest.AddOverrideQuestObjective(mara);

        // The whole value is compared, so the text and the reward must come through unchanged
        // beside the new objectiveId.
        Assert.Equal(
            new()
            {
                objectiveUIString = "Equip",
                rewardXp = 5,
                objectiveId = mara,
            },
            QuestHelper.ValuesOf(quest, client.Meta)
        );
    }

    [Fact]
    public void ConditionsAskTheGameAsItIs()
    {
        var (field, one) = (new TemplateId("json/buildings/Building_Plant_00"), new HasAvailableSurvivorCondition());
        Assert.True(
            new CombinedCondition(
                one,
                new HasNotReachedBuildingMaxCountCondition(field),
                new HasEnoughResourcesToConstructBuildingCondition(field)
            ).IsFulfilled()
        );
        // With no conditions there is none that could fail, so the combination holds.
        Assert.True(new CombinedCondition().IsFulfilled());
        // The first condition was just shown to hold, so the unknown building 999 alone makes this
        // one false.
        Assert.False(new CombinedCondition(one, new IsConstructionCompletedCondition(new(999))).IsFulfilled());
    }
}
