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

        client.Commands.CreateEntity().AddFocusUnitCommand(camo);
        client.Wait(5);
        Assert.True(client.Core.Tick.CurrentTick > tick);
        Assert.Empty(SceneObject.FindAll<TutorialClickHandEntityStateView>());

        client.WinFight();
        Assert.False(client.UI.HasClickCamoQuestActive);
        Assert.True(client.Services.PlayerSettingsService.Get("CamoTutorialCompleted", false));
    }
}
