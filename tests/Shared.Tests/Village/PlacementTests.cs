/*
 * Tests how buildings are lifted, dropped, turned, collected, bought and joined on the grid of a
 * small village. xUnit makes a new instance of the class for each test case, so what one case does
 * to its village never reaches the next. The tests act by sending commands, or by setting a flag
 * and ticking, and then read the state of the entities. Carry plays the part of the player's drag:
 * it lifts a building and moves its transform, and leaves the drop to the test.
 */
using static Wrenfield.Dunmarrow.DMShared.Tests.SmallVillage;

namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class PlacementTests
{
    /// <summary>
    /// Width and height differ, so that a turn changes the footprint and a mix-up of the axes
    /// shows.
    /// </summary>
    readonly SmallVillage village = new(tune: balance =>
        balance.GetBuilding(Template("Plant_00")).meta.size = new Int2(2, 3)
    );

    /// <summary>
    /// The upper edge is at 30 on both axes. From (28, 27) the field reaches 28 + 2 = 30 and 27 + 3
    /// = 30 and still fits; from (29, 27) it would reach 31.
    /// </summary>
    [Theory]
    [InlineData(24, 24, true)]
    [InlineData(28, 27, true)] // in the last corner
    [InlineData(29, 27, false)] // over the edge
    [InlineData(17, 17, false)] // on the main building
    public void ADroppedBuildingStaysWhereItFitsAndElseGoesBack(int x, int y, bool fits)
    {
        var field = village[village.Add("Plant_00", 11, 11)];

        Carry(field, x, y);
        // This has to be read before the drop, which clears the flag whether or not the building
        // fitted.
        Assert.Equal(!fits, field.IsAtInvalidDropPosition);
        village.Send(command => command.AddDropEntityCommand(field.id));

        Assert.Equal(fits ? new Int2(x, y) : new Int2(11, 11), field.GridPosition.Value);
        Assert.False(field.IsLifted || field.IsAtInvalidDropPosition || field.IsHighlightBuilding);
    }

    [Theory]
    [InlineData(20, 11, true)]
    [InlineData(10, 11, false)] // turned, it would reach over the edge
    public void ATurnIsKeptOnlyWhereTheBuildingFits(int x, int y, bool fits)
    {
        var field = village[village.Add("Plant_00", x, y)];

        // The outcome is read after the drop, when a turn that doesn't fit has been undone: the
        // size is 2 by 3 again and the picture isn't mirrored.
        village.Send(command => command.AddRotateBuildingCommand(field.id));
        village.Send(command => command.AddDropEntityCommand(field.id));

        Assert.Equal((fits, fits ? new Int2(3, 2) : new Int2(2, 3)), (field.IsRotated, field.GridSize.Value));
        Assert.Equal(fits, field.Transform.Value.IsIsoMirrored);
    }

    /// <summary>The server would take a move and a turn for two turns.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ATurnOnTheSpotIsReportedOnce(bool byReleasingIt)
    {
        var house = village[Main];
        var (moves, turns) = (0, 0);
        // The handlers count commands that the game issues in answer to those sent below. They
        // must be attached first, as a group reports just the entities added from then on.
        village.World.Commands.GetGroup(CommandMatcher.MoveEntityCommand).OnEntityAdded += (_, _, _, _) => moves++;
        village.World.Commands.GetGroup(CommandMatcher.RotateBuildingInPositionCommand).OnEntityAdded += (_, _, _, _) =>
            turns++;

        village.Send(command => command.AddRotateBuildingCommand(house.id));
        village.Send(command =>
        {
            if (byReleasingIt)
                command.AddTryDropEntityCommand(house.id);
            else
                command.AddDropEntityCommand(house.id);
        });
        village.World.Tick(2);

        Assert.Equal((0, 1, true), (moves, turns, house.IsRotated));
    }

    [Fact]
    public void ABuildingInTheAirGoesBackWhenTheDayEnds()
    {
        var field = village[village.Add("Plant_00", 11, 11)];
        Carry(field, 24, 24);

        village.Core.IsDay = false;
        village.World.Tick(2);

        Assert.False(field.IsLifted);
        // The centre of the old place: 11 + 2 / 2 = 12 and 11 + 3 / 2 = 12.5.
        Assert.Equal(new Vector2(12, 12.5f), field.Transform.Value.Position);
    }

    [Fact]
    public void TheBaseEditorClearsTheBoardAndPutsItBack()
    {
        // The place is read first, because a collected building has no grid position.
        var (tower, place) = (village[Tower], village[Tower].GridPosition.Value);

        village.Send(command => command.IsCollectAllBuildingsCommand = true);
        Assert.True(tower is { IsCollectedBuilding: true, HasGridPosition: false, HasResource: false });
        Assert.False(village[Main].IsCollectedBuilding);
        // A lantern held at the tower's corner probes whether the ground is free: it is valid now,
        // and invalid once the tower is back.
        Assert.False(village.PickFromShop("Lantern_00", place.x, place.y).IsAtInvalidDropPosition);

        village.Send(command =>
            command.AddResetBuildingsCommand(
                new()
                {
                    [Tower] = new() { Position = place, Rotated = true },
                }
            )
        );
        Assert.True(
            tower
                is {
                    IsCollectedBuilding: false,
                    IsLifted: false,
                    IsRotated: true,
                    HasResource: true,
                    HasInputCollider: true
                }
        );
        Assert.True(village.PickFromShop("Lantern_00", place.x, place.y).IsAtInvalidDropPosition);
    }

    /// <summary>
    /// The lantern's 30 wood leaves 170 of 200. Where no place is found, the wallet stays full and
    /// no lantern exists.
    /// </summary>
    [Theory]
    [InlineData(1, 170)]
    [InlineData(39, 200)] // no room even over trees
    public void AShopBuildingIsPaidOnlyIfItFindsAPlace(int size, int wood)
    {
        village.World.Balance.GetBuilding(Template("Lantern_00")).meta.size = new Int2(size, size);

        village.Send(command => command.AddPlaceInstantBuildingPurchase(Template("Lantern_00")));
        // The commands can change the group while the loop runs, so it goes over a copy.
        foreach (var site in village.Core.GetGroup(CoreMatcher.ConstructionFinished).ToList())
            village.Send(command => command.AddFinishConstructionCommand(site.id, village.Now, false));

        Assert.Equal(wood, village.Wallet.Wood);
        Assert.Equal(
            wood < 200 ? 1 : 0,
            village.Core.GetEntitiesWithBuildingAndBuildingClass(BuildingClass.Lantern).Count
        );
    }

    /// <summary>
    /// The first two fences share an edge, while the third touches the second just at a corner and
    /// so gets no connector.
    /// </summary>
    [Fact]
    public void FencesJoinAlongEdgesWhileBothStand()
    {
        var connectors = village.Core.GetGroup(CoreMatcher.ConnectedFence);
        var left = village[village.Add("Fence_00", 12, 13)];
        var right = village[village.Add("Fence_00", 13, 13)];
        village.Add("Fence_00", 14, 14);

        var connector = Assert.Single(connectors);
        Assert.Equal((left.id, right.id), (connector.ConnectedFence.FromFence, connector.ConnectedFence.ToFence));
        // The connector sits in the middle of the shared edge: x = 13 between columns 12 and 13, y
        // = 13.5 halfway up row 13. Aim at it goes to the left fence.
        Assert.Equal(
            (new Vector2(13, 13.5f), left.id),
            (connector.Transform.Value.Position, connector.AimTargetableByUnits.AimTarget)
        );

        // The group is live, so the same variable shows the connector go with the selection,
        // return, and go again with the fence's death.
        village.Send(command => command.AddSelectCommand(right.id));
        Assert.Empty(connectors);
        village.Send(command => command.AddDeselectCommand(right.id));
        Assert.Single(connectors);

        right.IsDead = true;
        village.World.Tick();
        Assert.Empty(connectors);
    }

    /// <summary>
    /// Main building and tower share a layer, so the later one wins. The survivor is in another
    /// layer and stays selected between them.
    /// </summary>
    [Fact]
    public void OfTwoSelectionsInOneLayerTheLastStays()
    {
        village.Send(
            command => command.AddSelectCommand(village[Main].id),
            command => command.AddSelectCommand(village[Mara].id),
            command => command.AddSelectCommand(village[Tower].id)
        );

        Assert.Equal([village[Mara], village[Tower]], village.Core.GetGroup(CoreMatcher.Selected));
        Assert.True(village.Account(Mara).IsSelected);
    }

    /// <summary>
    /// The transform holds the centre, so half the size is added to the wanted corner: a 2 by 3
    /// field carried to (24, 24) gets (25, 25.5). The ticks let the drop check follow the move.
    /// </summary>
    void Carry(CoreEntity building, int x, int y)
    {
        village.Send(command => command.AddLiftEntityCommand(building.id));
        building.ReplaceLocalTransform(
            Transform2D.CreateTranslation(new Vector2(x, y) + building.GridSize.Value.ToVector2() * 0.5f)
        );
        village.World.Tick(2);
    }
}
