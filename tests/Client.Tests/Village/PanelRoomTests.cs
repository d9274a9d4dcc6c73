/*
 * Checks how the signs of buildings make way for the bar at the upper edge, for each other and for
 * other panels. The first two tests start a bare headless engine and give PanelRoom rectangles of
 * their own through PlaceSign and Put. The other two play scripts in a whole client and compare
 * rectangles on the screen. A sign's rectangle is read only after the engine has run, and Put
 * needs a living EngineHost, because it asks the current one for its service.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class PanelRoomTests
{
    /// <summary>
    /// The numbers are the lower left corners of signs, which are as wide as 56 and as high as 70. At 512, a sign touches
    /// the bar along the upper edge.
    /// </summary>
    [Theory]
    [InlineData(600, 700, 600, 660)] // two on one spot
    [InlineData(600, 530, 610, 500)] // one over the sign of a building that can be seen
    [InlineData(500, 700, 590, 700, 540, 700)] // out of the first one's way stands the second
    [InlineData(0, 600, 10, 600, 20, 600)] // in a corner
    public void OnlySignsBehindABarStandElsewhereInARow(params int[] corners)
    {
        using var host = new EngineHost(HostOptions.Headless(step: 1f / 30));
        var canvas = Canvas.CreateOverlay("Signs");
        // Two numbers make one home, so a row of six places three signs. With 500, 590 and 540,
        // the gap between the first two is 590 - 556 = 34, too narrow for the third.
        var homes = corners.Chunk(2).Select(corner => new Rect(corner[0], corner[1], Width: 56, Height: 70)).ToList();

        var signs = homes.ConvertAll(home => PlaceSign(canvas, home));
        host.Run(1);

        var places = signs.ConvertAll(sign => sign.ScreenRect());
        Assert.All(homes.Zip(places), sign => Assert.Equal(Math.Min(512, sign.First.Y), sign.Second.Y));
        Assert.All(homes.Zip(places).Where(sign => sign.First.Y < 512), sign => Assert.Equal(sign.First, sign.Second));
        // Comparing a sign only with those before it looks at each pair once and at no sign with
        // itself.
        Assert.All(places.Index(), sign =>
            Assert.DoesNotContain(places.Take(sign.Index), before => before.Overlaps(sign.Item))
        );
    }

    [Fact]
    public void ASignGlidesAsideWhileTheViewIsDragged()
    {
        using var host = new EngineHost(HostOptions.Headless(step: 1f / 30));
        var canvas = Canvas.CreateOverlay("Signs");
        var (behindTheBar, visible) = (new Rect(600, 560, Width: 56, Height: 70), new Rect(610, 400, 56, 70));
        var signs = new[] { PlaceSign(canvas, behindTheBar), PlaceSign(canvas, visible) };

        host.Run(1);

        // Both homes rise by one per round. The first sign is held at 512, and the visible one
        // reaches that height with its upper edge when drag is 42 (400 + 70 + 42). From then on
        // the first has to give way by 46 to the left, from 600 to 554, or by 66 to the right.
        var ways = new List<float>();
        for (var drag = 0; drag < 100; drag++)
        {
            var before = signs[0].Position;
            Put(signs[0], behindTheBar with { Y = behindTheBar.Y + drag });
            Put(signs[1], visible with { Y = visible.Y + drag });
            host.Run(1);
            ways.Add((signs[0].Position - before).Length());
        }

        // At least 5 shows that the sign moved at all. At most 25 shows that a way of 46 or more
        // was split over several rounds.
        Assert.InRange(ways.Max(), 5, 25);
        Assert.False(signs[0].ScreenRect().Overlaps(signs[1].ScreenRect()));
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
        // Y grows upwards, so this is the gap between the sign's lower edge and the words beneath
        // it. A negative number would mean that they cover it.
        Assert.InRange(place.Y - words.YMax, 0, 10);
    }

    [Fact]
    public void TheButtonsOfABuildingAtTheLowerEdgeCoverNeitherItNorItsSign()
    {
        using var client = TestClient.Start();
        client.BuildField(new(23, 22), Acting.Mara);
        client.Play("look site\ntap ConstructionUI.SurvivorSpotBone.Button_Layout.OkButton.button");
        client.SkipTo(client.Now.AddSeconds(3600));
        client.Play("tap cell:20,20\nlook cell:28,28\nwait 0.5s");
        var sign = (RectTransform)One<HarvestableUI>().All<BoardPin>().Single().Transform;
        var place = sign.ScreenRect();

        client.Play("tap building:Plant\nwait 0.5s");

        var buttons = ((RectTransform)One<BuildingUI>().All<BoardPin>().Single().Transform).ScreenRect();
        var field = client.Core.GetGroup(CoreMatcher.Selected).Single();
        Assert.Equal(place, sign.ScreenRect());
        Assert.False(buttons.Overlaps(place));
        Assert.False(buttons.Overlaps(client.Services.BuildingPictures.UpperPartOf(field, Camera.Main!)));
    }

    static RectTransform PlaceSign(Canvas canvas, Rect home)
    {
        var sign = new RectTransform { Width = home.Width, Height = home.Height };
        new SceneObject("Sign", transform: sign).Transform.SetParent(canvas.Transform);
        Put(sign, home);
        return sign;
    }

    static void Put(RectTransform sign, Rect home)
    {
        // Place gets only the sign and its kind, so the wished position has to be on the sign
        // before the call.
        sign.Position = new(home.Center, 0);
        EngineHost.Current.Service<PanelRoom>().Place(sign, PanelKind.Sign);
    }
}
