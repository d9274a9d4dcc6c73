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

    /// <summary>
    /// In the end the reference player covers his ground with fences and traps. This clears a place for each large
    /// building that his village may still have, where it costs least.
    /// </summary>
    public static void MakeRoom(BalanceTree tree, Account account)
    {
        var (village, balance) = (account.Village, tree.Provider);
        var mainLevel = VillageRules.GetMainBuildingLevel(village, balance);
        var missing =
            from item in tree.Get<ShopBalanceData>(FixedIds.BuildingShop).balanceValues.shopItems
            let meta = tree.Building(item).meta
            where meta.size.y > 1
            orderby meta.size.y descending
            let built = VillageRules.GetAll(meta.buildingClass, village, balance).Count()
            from _ in Enumerable.Range(0, Math.Max(0, meta.MaxCountAt(mainLevel) - built))
            select meta.size;

        // Taking the cheapest place each time can split the ground until the last building finds none. Side by side, all do.
        var wanted = missing.ToList();
        var places = TryPlace((_, power) => power)
            ?? TryPlace((place, _) => place.Position.y * village.environment.buildableSize.x + place.Position.x)
            ?? throw new InvalidOperationException($"The board has no room for {wanted.Count} more large buildings.");
        foreach (var id in places.SelectMany(place => StandingOn(place).Select(other => other.Id)).Distinct().ToList())
            account.Buildings.Remove(id);

        List<Footprint>? TryPlace(Func<Footprint, int, int> order)
        {
            // The fence along the edge stays.
            var (board, edge, kept) = (village.environment, new Int2(1, 1), new List<Footprint>());
            foreach (var size in wanted)
            {
                var free =
                    from cell in Cells.Of(board.buildableOffset + edge, board.buildableSize - edge - size)
                    let place = new Footprint(cell, size)
                    where !kept.Exists(other => PlacementRules.Overlap(place, other))
                    let inTheWay = StandingOn(place)
                    where inTheWay.TrueForAll(other => other.Meta.size.y == 1)
                    orderby order(place, inTheWay.Sum(other => other.Meta.powerRating))
                    select place;
                if (free.Take(1).ToList() is not [var found])
                    return null;
                kept.Add(found);
            }
            return kept;
        }

        List<(BuildingId Id, BuildingBalanceValues.Meta Meta)> StandingOn(Footprint place) =>
            account
                .Buildings.Where(other =>
                    PlacementRules.Overlap(place, VillageRules.GetFootprint(other.Value, balance))
                )
                .Select(other => (other.Key, tree.Building(other.Value.templateId).meta))
                .ToList();
    }

    static int Steps(Int2 from, Int2 to) => Math.Abs(from.x - to.x) + Math.Abs(from.y - to.y);
}
