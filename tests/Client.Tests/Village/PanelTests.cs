/*
 * Plays scripts of looks, taps, drags and waits against a started client and checks the village's
 * panels: the slot for a survivor, the survivor cards, the bubble over a field and the spots for
 * guards. Most scripts build on AskToGather, which ends with the slot's pop-up open, and then use
 * Start or Slot. Results are read from the views or from the game's entities after a wait, since
 * panels take time to follow.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class PanelTests
{
    const string Start = "AssignBuilder_PopUp.Panel_Resize.Assigned_Button_Build.button";
    const string Slot = "AssignBuilder_PopUp.Panel_Resize.AssignSurvivor.EventTrigger";
    /// <summary>
    /// It is a constant so that the attributes below can build longer scripts from it. It chooses
    /// no survivor itself; whoever is proposed stays in the slot until a later line changes that.
    /// </summary>
    const string AskToGather = """
        look building:Tree
        tap building:Tree
        wait 0.5s
        tap GatherableResourceUI.SurvivorSpotBone.GatherWoodButton.button
        wait 1s
        """;

    [Theory]
    [InlineData("", "Odell")] // the better builder is proposed
    [InlineData("tap card:Mara", "Mara")]
    [InlineData($"drag card:Mara to {Slot} in 0.3", "Mara")]
    [InlineData($"drag {Slot} to 100,400 in 0.3", "Odell")] // dropped beside the slot, he goes back
    public void TheSurvivorInTheSlotDoesTheJob(string choice, string worker)
    {
        using var client = TestClient.Start();

        client.Play($"{AskToGather}\n{choice}\nwait 0.5s\ntap {Start}\nwait 0.5s");

        // Assert.Single also fails if a second survivor has been sent to work.
        var busy = Assert.Single(SceneObject.FindAll<SurvivorPanelStatusUI>(), card => card.isGatheringViews.Value);
        Assert.Contains(worker, busy.Get<SurvivorUI>()!.SurvivorTypeIdViews.Value);
    }

    [Theory]
    [InlineData("", "")]
    [InlineData(AskToGather, "gone ")]
    [InlineData($"{AskToGather}\ntap {Start}\nwait 0.5s", "gone ")] // he is at work
    public void ACardShowsThatItsSurvivorCanBeTrainedWhileHeIsFreeAndNobodyIsChosen(string task, string state)
    {
        using var client = TestClient.Start();
        client.RestartWith(
            (player, _) => player.survivor.survivors[new("json/survivors/Survivor_Odell")].level.experience = 9999
        );

        // The state goes in front of the control's name: an empty one waits for the mark to
        // appear, and "gone " waits for it to vanish.
        client.Play($"{task}\nwait {state}Can_Be_Trained within 1s");
    }

    [Fact]
    public void AnEmptySlotStartsNothingAndEscapeDropsTheJob()
    {
        using var client = TestClient.Start();

        // The tap takes the proposed survivor out of the slot, so the button to start must be
        // locked.
        client.Play($"{AskToGather}\ntap {Slot}\nwait 0.5s");
        Assert.False(ControlIds.Find(Start)!.Get<Button>()!.Interactable);

        client.Play("key Escape\nwait gone AssignBuilder_PopUp");
        Assert.False(client.UI.HasAssignSurvivorUI);
    }

    [Fact]
    public void ExperienceFliesFromAFinishedSiteAndTheFieldsBubbleShowsByDayOnly()
    {
        using var client = TestClient.Start();
        client.BuildField(new(23, 22), Acting.Mara);

        client.Play("look site\ntap ConstructionUI.SurvivorSpotBone.Button_Layout.OkButton.button\nwait 0.3s");
        // The flight has to be looked for soon after the tap, because two seconds later nothing
        // may be left of it.
        Assert.Single(SceneObject.FindAll<FlightView>());
        client.Wait(2);
        Assert.Equal(0, client.UI.GetGroup(UIMatcher.CollectableResourceInfo).count);

        var bubble = One<HarvestableUI>();
        Assert.True(bubble.isShownViews.Value);
        client.StartNight();
        client.Wait(1);
        Assert.False(bubble.isShownViews.Value);
    }

    [Theory]
    [InlineData("card:Odell", 1)]
    [InlineData("spot:Tower,0", 2)]
    [InlineData("spot:Tower,0", 3)]
    public void AGuardGoesToTheSpotThatIsSeenUnderTheFinger(string from, int index)
    {
        using var client = TestClient.Start();
        client.StartNight();

        client.Play(
            $"wait 2s\nlook building:MainBuilding\nwait 0.2s\ndrag {from} to spot:MainBuilding,{index} in 0.5\nwait 1s"
        );

        // The same index names the spot in the script and in this array, so both must count the
        // spots in one order. An empty spot gives null and fails the comparison.
        var spots = client.Core.SpotsOf(client.Building("MainBuilding")).ToArray();
        Assert.Equal(new SurvivorId(2), client.Core.OccupantOf(spots[index])?.Survivor.SurvivorId);
    }

    [Fact]
    public void SpotsHideWhileGearIsChosenAndDontShowByDayAfterwards()
    {
        using var client = TestClient.Start();

        // The order matters: the second round checks that ending the choice does not bring the
        // spots back by day.
        foreach (var isChosen in (bool[])[true, false])
        {
            client.UI.IsConsumableSelected = isChosen;
            client.Run(2);
            Assert.All(SceneObject.FindAll<SurvivorSpotUI>(), spot => Assert.False(spot.isShownViews.Value));
        }
    }
}
