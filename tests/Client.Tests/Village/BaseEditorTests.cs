/*
 * Checks the base editor of a running test client: which buildings count as changed, when leaving
 * asks for confirmation, and how the bar of collected buildings is filled. A test opens the menu,
 * puts buildings away, takes them out again and drops them by commands. Changes are compared with
 * the state before the menu was opened, so a tower that has to be turned in that state is turned
 * before Open.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class BaseEditorTests : IDisposable
{
    readonly TestClient client = TestClient.Start();

    /// <summary>
    /// Needs the menu's entity, so it can be read only once Open has run.
    /// </summary>
    Dictionary<BuildingId, BuildingState> Changed =>
        client.UI.BaseEditorMenuEntity!.ChangedBaseEditorBuildingState.BuildingPositions;

    public void Dispose() => client.Dispose();

    /// <summary>What is put away comes back unturned, so a turned building differs from its record on its own cell too.</summary>
    [Theory]
    [InlineData(false, false, 0)]
    [InlineData(true, false, 1)]
    [InlineData(false, true, 1)]
    public void OnlyBuildingsThatStandOtherwiseThanSavedAreSent(bool wasTurned, bool moves, int changes)
    {
        var tower = client.Building("Tower");
        if (wasTurned)
            client.Send(command => command.AddRotateBuildingCommand(tower.id));
        var cell = tower.GridPosition.Value;
        Open();

        // Putting a building away is not a change in itself, which is why Changed is still empty
        // after this.
        client.Send(command => command.AddCollectBuildingCommand(tower.BuildingTemplate.BuildingId));
        Assert.Empty(Changed);
        // On its old cell an unturned tower equals its record, which gives 0 changes. A turned one
        // comes back unturned and a moved one stands elsewhere, which gives 1 each.
        CollectedBuildings.TakeOut(
            tower,
            client.Balance.GetBuilding(tower.BuildingTemplate.TemplateId),
            moves ? new(23, 21) : cell
        );
        client.Send(command => command.AddTryDropEntityCommand(tower.id));

        Assert.Equal(changes, Changed.Count);
        client.Play("key Escape\nwait 0.5s");
        // With a change, Escape opens the question and the menu stays. Without one, the menu
        // closes straight away.
        Assert.Equal(changes > 0, client.UI.HasConfirmResetBuildings_PopUp);
        Assert.Equal(changes > 0, client.UI.IsBaseEditorMenu);
    }

    [Fact]
    public void ABuildingThatWasDroppedWithoutRoomIsAskedAbout()
    {
        var tower = client.Building("Tower");
        Open();
        client.Send(command => command.AddCollectBuildingCommand(tower.BuildingTemplate.BuildingId));
        // The cell of the main building is taken, so the tower is dropped where it has no room.
        CollectedBuildings.TakeOut(
            tower,
            client.Balance.GetBuilding(tower.BuildingTemplate.TemplateId),
            client.Building("MainBuilding").GridPosition.Value
        );
        client.Send(command => command.AddTryDropEntityCommand(tower.id));

        client.Play("key Escape\nwait 0.5s");

        Assert.True(client.UI.HasConfirmResetBuildings_PopUp && client.UI.IsBaseEditorMenu);

        // Putting the tower away again has to remove the message about the obstacle too.
        client.Send(command => command.AddCollectBuildingCommand(tower.BuildingTemplate.BuildingId));
        Assert.Empty(SceneObject.FindAll<PlacementObstacleUI>());
    }

    [Fact]
    public void TheBarHasAPlaceForEachKindAndFillsUpWithEmptyOnes()
    {
        Open();
        client.Play("tap BaseEditorMenu.Collect_All_Button.button\nwait 0.5s");

        var places = client
            .UI.GetEntities(UIMatcher.CollectedBuildingBarIndex)
            .OrderBy(place => place.CollectedBuildingBarIndex.Index)
            .ToList();
        // The filled places come first without a gap. Since everything after them is checked to be
        // empty, a kind that followed an empty place would fail the test.
        var kinds = places.TakeWhile(place => place.IsCollectedBuildingBarItem).ToList();
        Assert.Equal(Enumerable.Range(0, 8), places.Select(place => place.CollectedBuildingBarIndex.Index));
        Assert.All(places.Skip(kinds.Count), place => Assert.True(place.IsEmptyBuildingBarItem));
        // A place stands for a kind and holds a count, so the counts together must give the number
        // of collected buildings.
        Assert.Equal(
            client.Core.GetGroup(CoreMatcher.CollectedBuilding).count,
            kinds.Sum(kind => kind.CollectedBuildingBarItemInfo.BuildingCount)
        );

        client.Play(
            """
            tap BaseEditorMenu.Reset_Button.button
            tap ConfirmResetBuildings_PopUp.Panel_Resize.Undo_Button.button
            wait 0.5s
            """
        );
        Assert.Empty(client.UI.GetEntities(UIMatcher.CollectedBuildingBarItem));
        Assert.Empty(Changed);
    }

    /// <summary>
    /// Opens the menu and waits half a second, so that the menu and its entity are there before a
    /// test uses them.
    /// </summary>
    void Open()
    {
        client.Services.MenuService.OpenBaseEditorMenu();
        client.Wait(0.5f);
    }
}
