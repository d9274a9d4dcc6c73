using Wrenfield.Dunmarrow.Diorama.Guidance;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class BotTests
{
    /// <summary>
    /// The bot gets along with the scripted night, the lessons, a defeat, and the sixth night's hand, which points at an
    /// enemy. It builds too little to win by itself for long, so most enemies drop dead.
    /// </summary>
    [Fact]
    public void ItPlaysFromTheFirstNightToTheTenthDay()
    {
        using var client = new TestClient(options: "--debug").Loaded();
        EngineHost.Current.Service<GuidanceSwitch>().IsOn = true;
        client.Host.Press("HUD_Day.Debug_Button.button");
        client.Wait(1);
        client.Host.Press("Debug_PopUp.Panel_Resize.Tools.Bot.toggle");
        client.Host.Press("Debug_PopUp.Panel_Resize.Play_Tutorial.button");
        client.RunUntil(() => !client.Main.IsPlaying);
        client.Loaded();
        Assert.True(client.Contexts.Tutorial.IsTutorial);

        client.RunUntil(() => IsDay(2), withinSeconds: 1200);
        Assert.Null(client.Meta.ActiveTutorialQuestEntity);

        client.RunUntil(() => client.Core is { HasNight: true, IsNightSpawningStart: true }, withinSeconds: 600);
        client.LoseFight();
        client.RunUntil(() => IsDay(2), withinSeconds: 60);

        var hasTappedEnemy = false;
        client.RunUntil(
            () =>
            {
                hasTappedEnemy |= client.UI.IsClickCamoQuestCompleted;
                foreach (var enemy in client.Core.GetGroup(CoreMatcher.Unit))
                    enemy.IsDead |= hasTappedEnemy || !CoreMatcher.Camo.Matches(enemy);
                return IsDay(10);
            },
            withinSeconds: 4000
        );
        Assert.True(hasTappedEnemy);

        bool IsDay(int day) =>
            client.Core is { HasDate: true, HasNight: false, IsDay: true, Date.Day: var today } && today == day;
    }
}
