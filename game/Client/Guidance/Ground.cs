namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>Finds ground for a new building, also where trees and rocks still stand.</summary>
sealed class Ground(CoreContext core, MetaContext meta)
{
    static readonly IMatcher<CoreEntity> Placed = CoreMatcher.AllOf(
        CoreMatcher.BuildingTemplate,
        CoreMatcher.GridPosition,
        CoreMatcher.GridSize
    );

    /// <summary>
    /// Returns what has to be cleared for a building of that size, on the place where that is least. Empty if one is free;
    /// null if there is none at all.
    /// </summary>
    public List<CoreEntity>? FindInTheWay(Int2 size)
    {
        var grid = meta.Balance.GetGrid();
        var (trees, others) = (new List<CoreEntity>(), new List<Footprint>());
        foreach (var thing in core.GetGroup(Placed))
        {
            if (thing is { IsGatherableResource: true, IsGatherableRequirementFulfilled: true })
                trees.Add(thing);
            else if (!thing.HasBuildingPrototype)
                others.Add(FootprintOf(thing));
        }
        var house = core.MainTargetEntity?.GridPosition.Value ?? grid.buildableOffset;
        var places = PlacementRules.FreePlaces(
            new(house, size),
            core.GameBoard.GridSize,
            others,
            new(grid.buildableOffset, grid.buildableSize)
        );
        List<CoreEntity>? least = null;
        foreach (var place in places)
        {
            var inTheWay = trees.FindAll(tree => PlacementRules.Overlap(new(place, size), FootprintOf(tree)));
            if (inTheWay.Count < (least?.Count ?? int.MaxValue))
                least = inTheWay;
            if (least?.Count == 0)
                break;
        }
        return least;
    }

    static Footprint FootprintOf(CoreEntity thing) => new(thing.GridPosition.Value, thing.GridSize.Value);
}
