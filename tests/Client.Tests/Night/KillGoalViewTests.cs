/*
 * Builds a kill-goal entity by hand, binds one state view to it by id, and checks that the view
 * shows the chest's level and gold and drops back to zeros once cleared.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class KillGoalViewTests
{
    [Fact]
    public void TheChestShowsItsNumbersAndTheNextLevelAheadOfTime()
    {
        using var stage = new ViewStage();
        var goal = UI.CreateEntity();
        goal.IsKillGoalInfo = true;
        goal.AddKillGoalChestLevel(2);
        goal.AddKillGoalGoldReward(5);
        var view = new SceneObject().Add(new KillGoalStateView());
        var views = new KillGoalStateViews { Views = { view }, Value = goal.id };
        stage.Run();
        Assert.Equal((2, 5, true), Shown());

        // The preview raises only the shown level, from 2 to 3; the gold stays 5.
        view.GetNextKillGoalValues();
        Assert.Equal((3, 5, true), Shown());

        views.Clear();
        Assert.Equal((0, 0, false), Shown());

        (int, int, bool) Shown() =>
            (view.chestLevelViews.Value, view.goldRewardViews.Value, view.hasGoldRewardViews.Value);
    }
}
