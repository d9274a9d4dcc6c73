/*
 * Checks two parts of the sample scenes that depend on the screen: the change from the landscape
 * to the portrait scene, and the sizer that fits list items to the room of their scroll area.
 */
namespace Parley.Tests;

public class SampleSceneTests
{
    [Fact]
    public void TurningTheScreenOpensTheSceneThatIsMadeForIt()
    {
        using var run = new SampleRun();
        // Kept from before the turn, because run.Connect gives the new scene's facade afterwards.
        var landscape = run.Connect;
        run.Host.Play("tap Turn\nwait 0.5s\ntap Campaigns\nwait 1s");

        Assert.Equal((720, 1280, "DefaultSamplePortrait"), (Screen.Width, Screen.Height, Scenes.Active.Name));
        Assert.True(landscape.IsDestroyed);
        Assert.Equal("Portrait", SceneObject.FindAll<ParleyCampaignSelectionPopupView>().Single().Name);
        Assert.Empty(run.Host.Log.Errors);
    }

    /// <summary>
    /// Three items share the room, and each gives up 10 for a gap: 500 / 3 - 10 is about 156.7.
    /// With 700 the share would be about 223.3, which is more than the preferred 200, so the items
    /// stay at 200.
    /// </summary>
    [Theory]
    [InlineData(500, 500 / 3f - 10)]
    [InlineData(700, 200)]
    public void ItemsShrinkUntilAChosenNumberIsSeen(float room, float height)
    {
        using var host = new EngineHost(HostOptions.Headless());
        var item = "<Object><LayoutElement preferredHeight='200' minHeight='50'/></Object>";
        var list = host.Load(
            Template.Parse(
                $"""
                <Object>
                  <Object name="Mould" active="false"><LayoutElement preferredHeight="200" minHeight="50"/></Object>
                  <ScrollRect name="List" size="300,{room}" gap="10">
                    <ParleyVerticalScrollRectItemSizer itemMouldLayoutElement="Mould" scrollRect="List" layoutGroup="Content"/>
                    {item}{item}{item}
                  </ScrollRect>
                </Object>
                """
            )
        );
        host.Run(2);
        Assert.Equal(height, list.GetInChildren<LayoutElement>()!.PreferredHeight, 0.01f);
    }
}
