namespace Balance;

/// <summary>Where a building stands, and whether it was turned by a quarter.</summary>
public readonly record struct Plot(Int2 Cell, bool IsTurned = false);

/// <summary>Where the reference player builds: guards beside the house, a fence along the edge, the rest between.</summary>
static class Plots
{
    static readonly Dictionary<BuildingClass, Int2[]> GuardPosts = new()
    {
        [BuildingClass.Tower] = [new(14, 23), new(22, 15), new(23, 20), new(18, 14)],
        [BuildingClass.Bunker] = [new(15, 16), new(21, 23)],
        [BuildingClass.CryoMine] = [new(21, 15), new(16, 15), new(22, 22), new(14, 22)],
    };

    /// <summary>The best place that no building of the player covers. Nature gives way.</summary>
    public static Plot? Find(BalanceTree tree, Account account, BuildingBalanceValues.Meta wanted)
    {
        var board = account.Village.environment;
        var built = account
            .Buildings.Values.Select(building => (building, tree.Building(building.templateId).meta))
            .Where(entry => entry.meta.buildingGroup == BuildingGroup.Player)
            .ToList();
        var free = Cells
            .Of(board.buildableOffset, board.buildableSize)
            .Except(built.SelectMany(entry => Cells.Of(entry.building, entry.meta)))
            .ToHashSet();

        var middle = board.buildableOffset + new Int2(board.buildableSize.x / 2, board.buildableSize.y / 2);
        var plots =
            from cell in Cells.Of(board.buildableOffset, board.buildableSize)
            from isTurned in wanted.size.x == wanted.size.y ? [false] : new[] { false, true }
            let size = PlacementRules.RotatedSize(wanted.size, isTurned)
            where Cells.Of(cell, size).All(free.Contains)
            let way = new Vector2(cell.x + size.x / 2f - middle.x, cell.y + size.y / 2f - middle.y)
            select (Plot: new Plot(cell, isTurned), Way: way, Ring: Math.Max(Math.Abs(way.X), Math.Abs(way.Y)));
        if (GuardPosts.TryGetValue(wanted.buildingClass, out var posts))
            plots = plots.OrderBy(place =>
                Steps(
                    place.Plot.Cell,
                    posts[built.Count(entry => entry.meta.buildingClass == wanted.buildingClass) % posts.Length]
                )
            );
        else if (wanted.buildingClass == BuildingClass.Fence)
            // The fence grows one piece beside the other, around the village.
            plots = plots.OrderByDescending(place => place.Ring).ThenBy(place => Math.Atan2(place.Way.X, place.Way.Y));
        else
            plots = plots.OrderBy(place => Math.Abs(place.Ring - 7.5f));
        return plots.Select(place => (Plot?)place.Plot).FirstOrDefault();
    }

    static int Steps(Int2 from, Int2 to) => Math.Abs(from.x - to.x) + Math.Abs(from.y - to.y);
}
