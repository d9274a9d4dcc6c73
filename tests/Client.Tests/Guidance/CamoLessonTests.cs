/*
 * Plays the sixth night up to the lesson about the hidden enemy. The lesson has to stop the
 * simulation and lead the view to the enemy, and a tap near it has to let both go on. The fight is
 * then won to check that the lesson is over and remembered. The view is judged by its distance
 * from the village centre, which is noted before the fight.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class CamoLessonTests
{
    [Fact]
    public void TheSixthNightStopsOnceUntilTheHiddenEnemyIsTapped()
    {
        // Days count from 0, so number 5 is the sixth night.
        using var client = TestClient
            .Start()
            .RestartWith((player, village) => (village.day!.number, player.longestStreak.day) = (5, 5));
        client.StartNight();
        client.Wait(3);
        var village = Camera.Main!.VisibleArea.Center;
        client.StartFight();
        var tick = 0L;
        // The tick is noted at the very moment the lesson begins, since a frame of several ticks
        // could run past it before RunUntil returns.
        client.UI.GetGroup(UIMatcher.ClickCamoQuestActive).OnEntityAdded += (_, _, _, _) =>
            tick = client.Core.Tick.CurrentTick;

        // A slow computer has several ticks in each frame.
        client.SetFrameRate(10);
        client.RunUntil(() => client.UI.HasClickCamoQuestActive, withinSeconds: 120);
        client.Wait(5);
        var camo = client.UI.ClickCamoQuestActive.targetCamo;
        // Five seconds have passed without a single tick.
        Assert.Equal(tick, client.Core.Tick.CurrentTick);
        Assert.Single(SceneObject.FindAll<TutorialClickHandEntityStateView>());
        Assert.False(ShowsVillage());

        // The press lands two cells beside the enemy, where another one may stand and loot may lie.
        var place = client.Core.GetEntityWithId(camo).Transform.Value.Position;
        var loot = client.Core.CreateEntity();
        (loot.IsLootDrop, loot.IsDropped) = (true, true);
        // The loot reaches 3 cells around the enemy and so covers the pressed cell, 2 cells aside.
        // The tap must still count for the enemy.
        loot.AddInputCollider(Shape2D.Circle(place, 3));
        client.Play($"tap cell:{(int)place.X + 2},{(int)place.Y}");
        client.Wait(5);
        Assert.True(client.Core.Tick.CurrentTick > tick);
        Assert.Empty(SceneObject.FindAll<TutorialClickHandEntityStateView>());
        Assert.True(ShowsVillage());

        // Sends the view elsewhere first, so that the check after the victory doesn't merely find
        // it where the lesson left it.
        client.Play("look cell:3,3");
        client.WinFight();
        client.Wait(3);
        Assert.True(ShowsVillage());
        Assert.False(client.UI.HasClickCamoQuestActive);
        Assert.True(client.Services.PlayerSettingsService.Get("CamoTutorialCompleted", false));

        bool ShowsVillage() => (village - Camera.Main!.VisibleArea.Center).Length() < 2;
    }
}
