namespace Balance;

/// <summary>Where the reference player builds: guards beside the house, fences around the edge, the rest between.</summary>
static class Plots
{
    static readonly Dictionary<BuildingClass, Int2[]> GuardPosts = new()
    {
        [BuildingClass.Tower] = [new(14, 23), new(22, 15), new(23, 20), new(18, 14)],
        [BuildingClass.Bunker] = [new(15, 16), new(21, 23)],
    };

    /// <summary>The best cell that no building of the player covers. Nature gives way.</summary>
    public static Int2? Find(BalanceTree tree, Account account, BuildingBalanceValues.Meta wanted)
    {
        var board = account.Village.environment;
        var built = account
            .Buildings.Values.Select(building => (building.position, tree.Building(building.templateId).meta))
            .Where(building => building.meta.buildingGroup == BuildingGroup.Player)
            .ToList();
        var free = Cells
            .Of(board.buildableOffset, board.buildableSize)
            .Except(built.SelectMany(building => Cells.Of(building.position, building.meta.size)))
            .ToHashSet();

        var middle = board.buildableOffset + new Int2(board.buildableSize.x / 2, board.buildableSize.y / 2);
        var plots = Cells
            .Of(board.buildableOffset, board.buildableSize)
            .Where(cell => Cells.Of(cell, wanted.size).All(free.Contains));
        if (GuardPosts.TryGetValue(wanted.buildingClass, out var posts))
            plots = plots.OrderBy(cell =>
                Steps(
                    cell,
                    posts[built.Count(building => building.meta.buildingClass == wanted.buildingClass) % posts.Length]
                )
            );
        else if (wanted.buildingClass == BuildingClass.Fence)
            plots = plots.OrderByDescending(cell => Ring(cell, wanted.size, middle));
        else
            plots = plots.OrderBy(cell => Math.Abs(Ring(cell, wanted.size, middle) - 7.5f));
        return plots.Cast<Int2?>().FirstOrDefault();
    }

    static int Steps(Int2 from, Int2 to) => Math.Abs(from.x - to.x) + Math.Abs(from.y - to.y);

    static float Ring(Int2 cell, Int2 size, Int2 middle) =>
        Math.Max(Math.Abs(cell.x + size.x / 2f - middle.x), Math.Abs(cell.y + size.y / 2f - middle.y));
}
