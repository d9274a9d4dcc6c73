/*
 * Moves the main camera through the client's camera service, the CameraInterpolation on its
 * transform or direct changes of its position, and checks who gets the last word over place and
 * zoom. Each test starts a client of its own, sets a movement going, runs frames and then compares
 * position, zoom or UI flags. Starting positions are captured before the movement, since View
 * always reads the live transform.
 */
using Wrenfield.Dunmarrow.Diorama.Interface;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class CameraTests
{
    /// <summary>
    /// Looked up at each use, so it belongs to the client that runs now; there has to be a main
    /// camera by then.
    /// </summary>
    static Transform View => Camera.Main!.Transform;
    static TouchCamera Controller => View.Get<TouchCamera>()!;

    /// <summary>
    /// The pull goes to -X while the goal lies at +5. A pull of 0.15 is too weak to end a glide
    /// that gives way, 0.3 ends it, and a glide that doesn't give way outlasts the same 0.3.
    /// </summary>
    [Theory]
    [InlineData(0.15f, true, true)]
    [InlineData(0.3f, true, false)]
    [InlineData(0.3f, false, true)]
    public void AGlideGivesWayToAPlayerWhoPullsTheOtherWay(float pull, bool givesWay, bool goesOn)
    {
        using var client = TestClient.Start();
        var (glide, ends) = (View.Get<CameraInterpolation>()!, 0);
        var goal = new SceneObject().Transform;
        goal.Position = View.Position + new Vector3(5, 0, 9);
        glide.LerpTo2D(goal, () => ends++, givesWay, 0.3f);
        client.Run(2);

        View.Position -= new Vector3(pull, 0, 0);
        client.Run();
        Assert.Equal(goesOn, glide.IsCurrentlyLerping());

        // The callback has to run once in either case, also for a glide that was broken off. Only
        // one that went on ends within 0.5 of the goal.
        client.Wait(2);
        Assert.Equal((1, goesOn), (ends, goal.Position.X - View.Position.X < 0.5f));
    }

    [Fact]
    public void AZoomLeavesThePlaceAloneAndItsEndMayStartTheNextGlide()
    {
        using var client = TestClient.Start();
        var (camera, place) = (client.Services.Camera, View.Position);
        camera.LerpToEntity(client.Building("Tower").id);

        // No frame has run since the glide to the tower was asked for, so the zoom replaces it
        // before it moves the view. The second zoom starts inside the end of the first; were the
        // state cleared after that callback, the size would stay near 5.
        camera.LerpToOrthographicSize(5, () => camera.LerpToOrthographicSize(7));
        client.RunUntil(() => !camera.IsCurrentlyLerping());

        Assert.Equal(place, View.Position);
        Assert.Equal(7, camera.OrthographicSize, tolerance: 0.03f);
    }

    [Fact]
    public void AGlideToAPlaceNoLongerFollowsWhoeverWalks()
    {
        using var client = TestClient.Start();
        var (camera, home) = (client.Services.Camera, View.Position);
        camera.LerpToEntity(client.Building("Tower").id);
        client.Run(2);

        camera.LerpToTarget(new(home.X + 5, home.Y));
        client.RunUntil(() => !camera.IsCurrentlyLerping());

        Assert.Equal(home.X + 5, View.Position.X, tolerance: 0.5f);
    }

    [Fact]
    public void EachMorningShowsHomeFromAsNearAsTheEveningDid()
    {
        using var client = TestClient.Start();
        var home = client.Core.MainTargetEntity!;
        for (var night = 0; night < 2; night++)
        {
            // Set anew each evening. The fight has to change it, or finding 6.5 again in the
            // morning would prove nothing.
            Controller.Zoom = 6.5f;
            client.StartNight();
            client.StartFight();
            client.Wait(2);
            Assert.NotEqual(6.5f, Controller.Zoom);

            client.WinFight();
            // Takes the view away from home, so that the morning has to bring it back.
            View.Position += new Vector3(6, 0, 0);
            client.LeaveNightResult();
            client.RunUntil(() => client.Core.IsDay);
            client.Wait(5);

            Assert.Equal(6.5f, Controller.Zoom);
            Assert.Equal(BoardSpace.ToWorld(home.Transform.Value.Position).X, View.Position.X, tolerance: 0.5f);
        }
    }

    /// <summary>The guide leads to whatever is finished meanwhile, and would pull the ghost's buttons away.</summary>
    [Fact]
    public void OnlyThePlayerMovesTheViewWhileHePlacesABuilding()
    {
        using var client = TestClient.Start();
        var (camera, tower) = (client.Services.Camera, client.Building("Tower").id);
        client.Send(command =>
            command.AddStartBuildingPurchaseCommand(new("json/buildings/Building_Plant_00"), new(14, 14))
        );
        // Taken after the command, so a move caused by the start of the placement doesn't count.
        var view = View.Position;

        camera.LerpToEntity(tower);
        client.Wait(1);
        Assert.Equal(view, View.Position);

        // A tap is the player's own act: it moves the view and leaves the purchase open.
        client.Play("tap card:Mara\nwait 1s");
        Assert.True(client.UI.HasPurchaseBuildingInfo);
        Assert.NotEqual(view, View.Position);

        client.Act(action => action.IsCancelPurchaseBuildingAction = true);
        camera.LerpToEntity(tower);
        Assert.True(camera.IsCurrentlyLerping());
    }

    [Theory]
    [InlineData(Edition.Dunmarrow, false)]
    [InlineData(Edition.Tidegrove, true)]
    public void OnlyTheOtherEditionPullsOutToTheMapAndComesBack(string edition, bool opens)
    {
        using var client = new TestClient(identifier: edition).Loaded();
        var (ui, home, settings) = (client.UI, View.Position, client.Balance.GetMisc().cameraSettings);
        // Both editions get these values, so the different outcomes come from the edition and not
        // from the balance.
        settings.GalaxyMinZoom = 9;
        settings.GalaxySetting = new()
        {
            cameraBoundsTop = 300,
            cameraBoundsRight = 300,
            cameraBoundsBottom = -300,
            cameraBoundsLeft = -300,
            MaxZoom = 60,
        };
        client.Play("open BaseEditorMenu\nwait 0.5s");
        Assert.False(ui.IsCanOpenGalaxyUI);
        Assert.True(ui.WorldUICanvasEntity is { IsCanvasLocked: true, IsHideCanvas: true });
        client.Play("close BaseEditorMenu\nwait 0.5s");

        // Far outside the home bounds, the one edition zooms out to about 50 with a minimum of 9,
        // while the other stays at 8 with its minimum of 4.
        View.Position += new Vector3(100, 0, 0);
        client.Wait(4);
        Assert.Equal(opens ? (50, 9) : (8, 4), (MathF.Round(Controller.Zoom), Controller.MinZoom));
        Assert.Equal((opens, opens, opens), Map());

        View.Position = home;
        Controller.Zoom = settings.OpenGalaxyZoomLevel;
        client.Wait(1);
        Assert.Equal(((false, false, false), 4), (Map(), Controller.MinZoom));

        (bool, bool, bool) Map() => (ui.IsGalaxy_UI, ui.IsHideGameBoard, client.Contexts.Input.IsIgnoreGameBoardTouch);
    }

    [Fact]
    public void AMapThatWasOpenedByItsButtonOutlastsAMoveOfTheCamera()
    {
        using var client = TestClient.Start();
        client.Play("open Galaxy_UI\nwait 0.5s\nzoom 6\nwait 0.5s");

        Assert.True(client.UI.IsGalaxy_UI);
    }
}
