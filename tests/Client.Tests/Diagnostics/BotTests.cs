using Wrenfield.Dunmarrow.Diorama.Guidance;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class BotTests
{
    [Fact]
    public void ItPlaysTheFirstNightTheLessonsAndTwoMoreNights()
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

        client.RunUntil(() => client.Core is { HasDate: true, Date.Day: 2, HasNight: false }, withinSeconds: 1200);

        Assert.Null(client.Meta.ActiveTutorialQuestEntity);
    }
}
