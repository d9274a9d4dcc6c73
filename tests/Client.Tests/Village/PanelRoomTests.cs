using Vector2 = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class PanelRoomTests
{
    /// <summary>Below the upper edge is no way up, whatever stands there. Each bubble is as wide as 56 and as high as 70.</summary>
    [Theory]
    [InlineData(100, 100)] // two on one spot
    [InlineData(100, 190, 120)] // out of the first one's way stands the second
    [InlineData(300, 210, 280, 250)]
    [InlineData(0, 10, 20, 30, 40, 0)] // in a corner
    public void PanelsAtTheUpperEdgeStandBesideOrBelowEachOther(params int[] wished)
    {
        using var host = new EngineHost(HostOptions.Headless(step: 1f / 30));
        var room = new PanelRoom();
        var bounds = new Rect(0, 100, Width: 600, Height: 400);

        var places = wished
            .Select(x =>
                room.FindPlace(
                    new BoardPin { standsAside = true },
                    new(x, bounds.YMax - 70, Width: 56, Height: 70),
                    bounds
                )
            )
            .ToList();

        Assert.All(places, place => Assert.Equal(bounds, bounds.Union(place)));
        Assert.All(places.Index(), panel =>
            Assert.DoesNotContain(places.Take(panel.Index), before => before.Overlaps(panel.Item))
        );
    }

    /// <summary>A sign that jumped away from the mouse would let the next press select the building behind it.</summary>
    [Fact]
    public void TheWordsOfAHandNeitherMoveNorCoverASign()
    {
        using var client = TestClient.Start();
        client.BuildField(new(23, 22), Acting.Mara);
        client.Play("look site\ntap ConstructionUI.SurvivorSpotBone.Button_Layout.OkButton.button");
        client.SkipTo(client.Now.AddSeconds(3600));
        client.Play("look cell:21,16\nwait 0.5s");
        var sign = (RectTransform)One<HarvestableUI>().All<BoardPin>().Single().Transform;
        var place = sign.ScreenRect();

        var button = One<HarvestableUI>().All<WrenfieldButton>().Single();
        client.UI.CreateEntity().AddTutorialClickHandTarget(button.interactableUIHolder.Entity!.id);
        client.Wait(1);

        var words = One<TutorialClickHandEntityStateView>().All<Label>().Single().RectTransform.ScreenRect();
        Assert.Equal(place, sign.ScreenRect());
        Assert.InRange(words.Y - place.YMax, 0, 10);
    }
}
