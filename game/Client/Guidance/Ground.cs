namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>Finds ground for a new building, also where trees and rocks still stand.</summary>
sealed class Ground(CoreContext core, MetaContext meta)
{
    /// <summary>
    /// Returns what has to be cleared for a building of that size, on the place where that is least. Empty if one is free;
    /// null if there is none at all.
    /// </summary>
    public List<CoreEntity>? FindInTheWay(Int2 size)
    {
        var grid = meta.Balance.GetGrid();
        var taken = GridSpaceProvider
            .TakenGround(core)
            .ToLookup(taken => taken.Thing is { IsGatherableResource: true, IsGatherableRequirementFulfilled: true });
        var house = core.MainTargetEntity?.GridPosition.Value ?? grid.buildableOffset;
        var places = PlacementRules.FreePlaces(
            new(house, size),
            core.GameBoard.GridSize,
            [.. taken[false].Select(other => other.Place)],
            new(grid.buildableOffset, grid.buildableSize)
        );
        List<CoreEntity>? least = null;
        foreach (var place in places)
        {
            var inTheWay = taken[true]
                .Where(tree => PlacementRules.Overlap(new(place, size), tree.Place))
                .Select(tree => tree.Thing)
                .ToList();
            if (inTheWay.Count < (least?.Count ?? int.MaxValue))
                least = inTheWay;
            if (least?.Count == 0)
                break;
        }
        return least;
    }
}
