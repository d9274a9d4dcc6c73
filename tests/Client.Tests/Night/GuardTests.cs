/*
 * Plays the handling of survivors on a whole client, by gesture scripts, by direct calls on the
 * controllers and by commands. Night tests mostly look at the board's spots, read from the core
 * context through Spots, while day tests use the spots of the menu and the assignable slots that
 * Slot builds. Tests that call OnDragBegan themselves press the pointer and run frames first,
 * since no script does it for them. After a change, frames must run before the result is read.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>What taps and drags do to survivors: on their cards, on their spots and in slots.</summary>
public sealed class GuardTests : IDisposable
{
    readonly TestClient client = TestClient.Start();

    CoreEntity Mara => client.Core.GetEntityWithSurvivor(Acting.Mara);
    /// <summary>
    /// Single also asserts that exactly one card shows Mara.
    /// </summary>
    SurvivorPanelController Card =>
        SceneObject.FindAll<SurvivorPanelController>().Single(card => card.RawValue == Mara.id);

    public void Dispose() => client.Dispose();

    /// <summary>
    /// The text lists Mara and then Odell, each as building id and spot index. They begin at "1,0
    /// 2,0", Mara on the main building (1) and Odell on the tower (2), so "2,0 1,0" is a swap and
    /// "1,0 1,1" means that Odell moved to a free spot.
    /// </summary>
    [Theory]
    [InlineData("drag card:Mara to card:Odell in 0.4", "2,0 1,0")]
    [InlineData("drag spot:Tower,0 to card:Mara in 0.4", "2,0 1,0")]
    [InlineData("drag spot:Tower,0 to card:Odell in 0.4", "1,0 2,0")] // his own card calls it off
    [InlineData("drag card:Mara to spot:Tower,0 in 0.4", "2,0 1,0")]
    [InlineData("tap card:Mara\nwait 2s\ntap spot:MainBuilding,1", "1,1 2,0")]
    [InlineData("tap spot:Tower,0\nwait 0.5s\ntap spot:MainBuilding,1", "1,0 1,1")]
    [InlineData("tap spot:Tower,0\nwait 0.5s\ntap spot:MainBuilding,0", "2,0 1,0")]
    [InlineData("tap spot:Tower,0\nwait 0.5s\ntap spot:Tower,0\nis building:Tower Selected", "1,0 2,0")]
    public void GuardsChangeSpotsByNight(string gestures, string spots)
    {
        client.StartNight();

        // The look comes before the gestures so that the spots they name are in view.
        client.Play($"wait 2s\nlook building:MainBuilding\nwait 0.2s\n{gestures}\nwait 1s");

        Assert.Equal(spots, Spots());
        // However the gesture ends, no dragged survivor may be left over.
        Assert.Empty(client.Core.GetGroup(CoreMatcher.DraggedSurvivor));
    }

    [Fact]
    public void TheCameraStaysWhileAGuardIsPickedUp()
    {
        client.StartNight();
        client.Wait(4);
        // The reference for both checks below: neither the drag nor the tap may shift the view.
        var camera = client.Services.Camera.CameraPosition();

        client.Play("drag spot:Tower,0 to spot:MainBuilding,1 in 0.3\nwait 0.5s");
        Assert.Equal(("1,0 1,1", camera), (Spots(), client.Services.Camera.CameraPosition()));

        // The guard is in view already, and the dead would be no more.
        client.Play("tap card:Mara\nwait 1s");
        Assert.Equal((true, camera), (Mara.IsSelected, client.Services.Camera.CameraPosition()));
    }

    /// <summary>The two spots of a bunker are so near each other that their controls overlap.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    public void AGuardIsPickedUpBesideAnEmptySpot(int from, int to)
    {
        client.RestartWith(village => village.Put("Bunker_00", new(23, 16)));
        client.StartNight();
        // Mara is first brought to the starting spot and then dragged to its neighbour. The wait
        // between the drags lets her arrive, as a guard under way is refused.
        client.Play(
            $"""
            wait 2s
            look building:Bunker
            wait 0.2s
            drag card:Mara to spot:Bunker,{from} in 0.3
            wait 4s
            drag spot:Bunker,{from} to spot:Bunker,{to} in 0.3
            wait 4s
            """
        );

        Assert.Equal(to, client.Core.SpotOf(Mara)!.SurvivorSpot.SpotId.spotIndex);
    }

    /// <summary>On the roof of the farmhouse, Odell stands right before Mara.</summary>
    [Theory]
    [InlineData("Mara", 0.8f, 13)] // her waist, from afar
    [InlineData("Odell", 0.8f, 13)]
    [InlineData("Odell", 1.4f, 4)] // his face, from near
    public void APressAnywhereOnAGuardMeansNobodyElse(string name, float height, float zoom)
    {
        client.StartNight();
        // Both guards are moved to the same roof and given time to arrive before the camera is
        // set, as the press is worked out from their final places.
        client.Play(
            $"""
            wait 2s
            drag card:Mara to spot:MainBuilding,1 in 0.3
            drag card:Odell to spot:MainBuilding,2 in 0.3
            wait 4s
            look building:MainBuilding
            zoom {zoom}
            wait 0.2s
            """
        );
        var spot = client.Core.SpotOf(client.Core.GetEntityWithSurvivor(name == "Mara" ? Acting.Mara : Acting.Odell))!;
        // The height is counted from the floor of the spot, so the roof's own height is added
        // before the point is projected to the screen.
        var body = Camera.Main!.ToScreen(BoardSpace.ToWorld(spot.Transform.Value.Position, spot.Height.Value + height));

        // The projection counts y from the bottom and the script from the top, hence the flip: on
        // a screen 720 high, 500 becomes 220.
        client.Play($"tap {body.X},{Screen.Height - body.Y}\nwait 0.5s");

        Assert.True(spot.IsSelected);
    }

    [Theory]
    [InlineData("drag ConsumableUI.EventTrigger to cell:17,17 in 0.3", false, "Press Ready")]
    [InlineData("drag ConsumableUI.EventTrigger to cell:17,17 in 0.3", true, "paused")]
    [InlineData("tap ConsumableUI.EventTrigger", false, "Press Ready")]
    [InlineData("tap ConsumableUI.EventTrigger", true, "paused")]
    [InlineData("drag card:Mara to cell:17,17 in 0.3", false, "on the way")]
    [InlineData("drag card:Odell to cell:17,17 in 0.3", true, "paused")]
    [InlineData("tap HUD_Night.Next_Wave.Next_Wave_Button.button", true, "paused")]
    public void WhatCannotBeDoneNowSaysWhy(string gesture, bool isPaused, string reason)
    {
        client.StartNight();
        client.Wait(2);
        // Keeps Mara on the way for the whole test. The paused case drags Odell instead, so that
        // her delay cannot be the reason given.
        Mara.ReplaceMoveDelay(300);
        // The fight has to be started before the pause, or the answer would be to press Ready.
        if (isPaused)
        {
            client.StartFight();
            client.Act(action => action.IsPauseAction = true);
        }

        client.Play(gesture);

        Assert.Contains(reason, Toast);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ATapOnACardShowsItsSurvivorAndASecondOneLetsGo(bool isNight)
    {
        if (isNight)
            client.StartNight();
        // Moves the camera away from Mara, so that a card which fails to bring her into view is
        // noticed.
        client.Play("wait 2s\nlook cell:8,8");
        var away = client.Services.Camera.CameraPosition();

        // The third tap shows that letting go left nothing behind that would block a new
        // selection. By day the survivor alone is selected, while at night her spot is too.
        foreach (var isSelected in (bool[])[true, false, true])
        {
            client.Play("tap card:Mara\nwait 3s");
            Assert.Equal((isSelected, isSelected && isNight), (Mara.IsSelected, client.Core.SpotOf(Mara)!.IsSelected));
            Assert.NotEqual(away, client.Services.Camera.CameraPosition());
        }
    }

    [Fact]
    public void UnderVictoryATapOnACardLeavesTheVillageInView()
    {
        client.StartNight();
        client.StartFight();
        client.WinFight();
        // The view is noted after the look, so a tap that still moved the camera to Mara would
        // change it.
        client.Play("look cell:8,8\nwait 0.5s");
        var view = client.Services.Camera.CameraPosition();

        client.Play("tap card:Mara\nwait 1s");

        Assert.Equal(view, client.Services.Camera.CameraPosition());
    }

    [Fact]
    public void TheButtonsOfACardAskOnlyForWhatItsSurvivorIsBusyWith()
    {
        var card = Card;
        // Asked runs the click and returns the value picked from the action it raised, so the test
        // sees the request itself and not its effects.
        Assert.Equal(
            Mara.ActiveSurvivor.Value,
            client.Asked(card.OnInfoClick, action => action.OpenSurvivorInfoAction.SurvivorEntityId)
        );
        // Gives Mara a construction job, the one state in which the rush for building should ask
        // for something.
        client.BuildField(new(23, 16), Acting.Mara);
        var site = client.Core.GetEntityWithId(Mara.SurvivorIsConstructing.BuildingEntityId);
        Assert.Equal(
            site.id,
            client.Asked(card.OnRushConstructionClick, action => action.RushBuildingAction.CoreEntityId)
        );
        // She is building and neither upgrading, gathering nor on a mission, so these four must
        // stay silent.
        Assert.All<Action>(
            [card.OnRushUpgradeClick, card.OnRushGatherClick, card.OnRushMissionClick, card.FinishMission],
            client.AssertAsksNothing
        );

        // One second past the end of the building time the job can be finished, which frees Mara
        // for the mission below.
        client.SkipTo(site.Construction.BuildEndTime.AddSeconds(1));
        client.Play(
            "tap SurvivorPanelUI.SurvivorUI_Offset.SurvivorUI_Bone.By_Day.Finish_Button.button\nwait gone site"
        );

        var mission = client.Core.CreateEntity();
        // Mission and survivor are tied by the id 77 alone. The card must ask nothing until the
        // mission is marked as finished.
        mission.AddMission(new(77), TemplateId.Empty, TemplateId.Empty);
        Mara.AddOnMission(new(77));
        client.AssertAsksNothing(card.FinishMission);
        mission.IsMissionFinished = true;
        Assert.Equal(new(77), client.Asked(card.FinishMission, action => action.FinishMissionAction.MissionId));
    }

    [Fact]
    public void AFreeBedLeadsToTheSurvivorsUnlessABuilderIsWanted()
    {
        const string bed = "SurvivorPanelUI.Free_Bed.Free_Bed_Button.button";
        // An empty survivor slot is what brings up the button of the free bed.
        client.Core.CreateEntity().IsEmptySurvivorSlot = true;
        client.Play($"tap {bed}\nwait SurvivorDetails\nclose SurvivorDetails\nwait {bed}");

        // Stands for a menu that wants a builder; the button has to give way to it within a
        // second.
        client.UI.CreateEntity().AddAssignSurvivorUI(default);

        client.Play($"wait gone {bed} within 1s");
    }

    [Theory]
    [InlineData("day", false)]
    [InlineData("editor", false)]
    [InlineData("editor, moving", true)]
    [InlineData("test night", true)]
    public void OutsideANightOnlyTheEditorAndATestCarryASurvivorAcrossTheBoard(string scene, bool isCarried)
    {
        // The scene's words switch the flags one by one: "editor, moving" sets both the menu and
        // the movement mode, while "editor" alone is not enough to carry anybody.
        var controller = Card.DraggableSurvivorController!;
        if (scene.Contains("editor"))
            Singletons.MenuService.OpenBaseEditorMenu();
        client.UI.IsInSurvivorMovementMode = scene.Contains("moving");
        client.Core.IsTestUnitSpawn = scene.Contains("test");
        // Set up after the flags, so that the controller meets the scene as it is meant to be.
        controller.SetUpForSurvivor(Mara.id);

        if (isCarried)
            Assert.Equal(Acting.Mara, client.Asked(Drag, action => action.StartSurvivorDragAction.SurvivorId));
        else
            client.AssertAsksNothing(Drag);

        void Drag() => controller.OnDragBegan(new());
    }

    [Fact]
    public void ADragThatHadToWaitInTheQueueStillBegins()
    {
        client.Host.Input.Press(new(200, 400));
        client.Run(2);

        // Created ahead of the drag's own action, so that the drag has to wait behind it. The
        // pointer is still down when its turn comes.
        client.Actions.CreateEntity().AddSelectDragDroppableInfoAction(UIEntityId.Empty);
        client.Act(action => action.AddStartSurvivorDragAction(Acting.Mara, 0, new()));

        Assert.Single(client.Core.GetGroup(CoreMatcher.DraggedSurvivor));
    }

    /// <summary>
    /// The snap holds up to and including 200 pixels from the spot: released at 200 the two swap,
    /// at 201 both stay where they were.
    /// </summary>
    [Theory]
    [InlineData(0, "2,0 1,0")]
    [InlineData(200, "2,0 1,0")] // the snap still holds
    [InlineData(201, "1,0 2,0")]
    public void ASurvivorWhoIsCarriedInAMenuSnapsToASpot(float pixelsAway, string spots)
    {
        client.UI.IsNightPreparationUI = true;
        // Both are fetched before anything moves, since the lookup goes by the survivor a spot
        // shows at that moment.
        var (from, to) = (SpotOf(Acting.Mara), SpotOf(Acting.Odell));
        client.Host.Input.Press(new(200, 400));
        client.Run(2);
        PointerEventData drag = new();
        from.DraggableSurvivorController!.OnDragBegan(drag);
        var picture = drag.Dragged!.Get<DraggedSurvivorUI>()!;
        client.Run(2);
        Assert.True(from.DraggableSurvivorController.beingDraggedViews.Value);

        // Places the target at a known point, from which the distance of the later drag is
        // measured.
        to.Transform.Position = new(300, 300, 0);
        picture.OnDrag(new() { Hovered = to.SceneObject, Position = new(300, 300) });
        Assert.True(to.isSnappedViews.Value);
        // Nothing is hovered any more, so the distance alone decides whether the snap holds.
        picture.OnDrag(new() { Position = new(300 + pixelsAway, 300) });
        picture.OnEndDrag(drag);
        client.Run(6);

        Assert.Equal(spots, Spots());
        // Whatever the outcome, the marks on the target and on the origin must be cleared.
        Assert.False(to.isSnappedViews.Value || from.DroppableSpotController!.isOriginDropSpotViews.Value);
        Assert.Empty(client.UI.GetGroup(UIMatcher.SurvivorBeingDraggedInfo));
    }

    [Fact]
    public void ByDayATapOnASpotSwapsItWithTheSelectedOne()
    {
        client.UI.IsNightPreparationUI = true;
        // The first click selects Mara's spot; the frames after it let the selection arrive before
        // the second click turns it into a swap.
        SpotOf(Acting.Mara).OnClick();
        client.Run(3);

        SpotOf(Acting.Odell).OnClick();
        client.Run(6);

        Assert.Equal("2,0 1,0", Spots());
        Assert.False(SurvivorSpotUI.IsASurvivorSpotSelected());
    }

    [Fact]
    public void ASpotHandsTheSelectionOfAGuardToItsBuilding()
    {
        client.Send(command => command.AddSelectCommand(client.Core.SpotOf(Mara)!.id));

        // Odell's spot belongs to the tower, so that building must be selected, although the guard
        // who is let go is Mara on the main building.
        SpotOf(Acting.Odell).DroppableSpotController!.DeselectSpotForSurvivorAndSelectBuilding(Acting.Mara);
        client.Run(3);

        Assert.Equal((false, true), (client.Core.SpotOf(Mara)!.IsSelected, client.Building("Tower").IsSelected));
    }

    [Fact]
    public void SpotsShowAgainWhenADefeatIsTakenBack()
    {
        var (spot, outcome) = (SpotOf(Acting.Odell), client.Core.CreateEntity());
        client.UI.IsInSurvivorMovementMode = true;
        outcome.AddDefeat(default, NightTypes.Story);
        // The hiding is asked for by hand, whereas after the defeat is removed only a frame runs,
        // so the spot has to notice that by itself.
        spot.UpdateShowSpots();
        Assert.False(spot.isShownViews.Value);

        outcome.RemoveDefeat();
        client.Run();

        Assert.True(spot.isShownViews.Value);
    }

    [Fact]
    public void ASurvivorWhoIsDraggedFromSlotToSlotStaysThere()
    {
        var (first, second) = (Slot(Acting.Mara), Slot(SurvivorId.Empty));
        client.Host.Input.Press(new(200, 400));
        client.Run(2);
        PointerEventData drag = new();
        first.OnDragBegan(drag);
        client.Run(4);

        second.OnDropped(drag);
        // The drop is made by direct calls, so the carried picture has to be removed by hand as
        // well.
        DroppableSpotController.DestroySurvivorUI(drag.Dragged!.Get<DraggedSurvivorUI>()!);
        client.Run(10);

        // Mara must have moved and not been copied: the first slot is empty and the second has
        // her.
        Assert.Equal((false, Acting.Mara), (first.HasSurvivor, second.SurvivorId));
        Assert.Empty(client.Actions.GetGroup(ActionMatcher.ChangeAssignedSurvivorInfoAction));
    }

    [Theory]
    [InlineData(SurvivorStatusType.Available, "", false)]
    [InlineData(SurvivorStatusType.Building, "That survivor is busy.", false)]
    [InlineData(SurvivorStatusType.Recovering, "That survivor has to recover first.", true)]
    public void AnEmptySlotTakesTheSelectedSurvivorOrSaysWhyNot(SurvivorStatusType status, string reason, bool isLogged)
    {
        var slot = Slot(SurvivorId.Empty);
        // With nobody selected, a click on the empty slot must raise no action.
        client.AssertAsksNothing(slot.OnClick);
        Mara.IsSelected = true;
        Mara.ReplaceSurvivorStatus(status);

        slot.OnClick();
        client.Run(5);

        // The reason doubles as the expected outcome: the slot is filled exactly when no reason is
        // given.
        Assert.Equal((reason == "", reason), (slot.HasSurvivor, Toast));
        Assert.Equal(isLogged, client.Log.Contains($"Assigning Survivor in status '{status}' is not supported yet"));
    }

    /// <summary>
    /// Each case disturbs the spots during the second night in its own way. The newcomer of that
    /// victory must still get "1,1", and Odell must be back on "2,0".
    /// </summary>
    [Theory]
    [InlineData(false)] // Mara's spot is empty, as she sleeps
    [InlineData(true)] // Odell stands on the first spot that belongs to nobody
    public void ANewcomerGetsTheSpotThatTheServerGave(bool isSpotBorrowed)
    {
        client.StartNight();
        Win();
        if (!isSpotBorrowed)
            client.Send(command => command.AddSetAvailabilityOfSurvivorForNightCommand(Acting.Mara, false));
        client.StartNight();
        client.StartFight();
        // Swaps spot 0 of building 2 with spot 1 of building 1, which puts Odell where the
        // newcomer is to stand.
        if (isSpotBorrowed)
            client.Send(command => command.AddSwapSurvivorsCommand(new(0, new(2)), new(1, new(1)), false));

        Win();

        Assert.Equal("1,0 2,0 1,1", Spots());
        // After loading again the spots come from what was saved, so a client that had placed the
        // newcomer differently would show it here.
        client.Restart();
        Assert.Equal("1,0 2,0 1,1", Spots());
    }

    void Win()
    {
        // One case has started the fight already, and it must not be started twice.
        if (!client.Core.IsNightSpawningStart)
            client.StartFight();
        client.WinFight();
        client.LeaveNightResult();
        // The caller may go on to the next night only from day, so the return is awaited here.
        client.RunUntil(() => client.Core.IsDay);
    }

    /// <summary>Building and index of each survivor's spot, in the order in which they came.</summary>
    string Spots() =>
        string.Join(
            ' ',
            from survivor in client.Core.GetGroup(CoreMatcher.Survivor).Order(new SurvivorIdComparer())
            let spot = client.Core.SpotOf(survivor)?.SurvivorSpot.SpotId
            select $"{spot?.buildingId.value},{spot?.spotIndex}"
        );

    /// <summary>
    /// Finds the spot of the menu by the survivor it shows now, unlike the core's SpotOf, which
    /// gives the entity on the board.
    /// </summary>
    static SurvivorSpotUI SpotOf(SurvivorId survivor) =>
        SceneObject.FindAll<SurvivorSpotUI>().Single(spot => spot.SurvivorUI!.SurvivorId == survivor);

    /// <summary>
    /// The survivor is kept on an entity of the UI context and the slot knows its id, so a change
    /// of that entity is what fills or empties the slot. SurvivorId.Empty gives a free slot.
    /// </summary>
    AssignableSurvivorController Slot(SurvivorId survivor)
    {
        var slot = client.Stage<AssignableSurvivorController>(
            """<AssignableSurvivorController draggedSurvivorMould="Templates/UI/DraggedSurvivorUI_New"/>"""
        );
        var info = client.UI.CreateEntity();
        info.AddAssignedSurvivorInfo(survivor);
        slot.SetUp(info.id);
        return slot;
    }
}
