namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class CamoLessonTests
{
    [Fact]
    public void TheSixthNightStopsOnceUntilTheHiddenEnemyIsTapped()
    {
        using var client = TestClient
            .Start()
            .RestartWith((player, village) => (village.day!.number, player.longestStreak.day) = (5, 5));
        client.StartNight();
        client.StartFight();
        client.RunUntil(() => client.UI.HasClickCamoQuestActive, withinSeconds: 120);

        client.Wait(1);
        var (tick, camo) = (client.Core.Tick.CurrentTick, client.UI.ClickCamoQuestActive.targetCamo);
        client.Wait(5);
        Assert.Equal(tick, client.Core.Tick.CurrentTick);
        Assert.Single(SceneObject.FindAll<TutorialClickHandEntityStateView>());

        // The press lands two cells beside the enemy, where another one may stand.
        var place = client.Core.GetEntityWithId(camo).Transform.Value.Position;
        client.Play($"tap cell:{(int)place.X + 2},{(int)place.Y}");
        client.Wait(5);
        Assert.True(client.Core.Tick.CurrentTick > tick);
        Assert.Empty(SceneObject.FindAll<TutorialClickHandEntityStateView>());

        client.WinFight();
        Assert.False(client.UI.HasClickCamoQuestActive);
        Assert.True(client.Services.PlayerSettingsService.Get("CamoTutorialCompleted", false));
    }
}
