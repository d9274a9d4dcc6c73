namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>What grows again on the free ground of a village, so that there is always something to gather.</summary>
public static class NatureRules
{
    /// <summary>Each try adds one thing at most, and the fuller the village is, the less grows.</summary>
    /// <returns>What was added to the village.</returns>
    public static List<BuildingId> Grow(
        VillageConfig village,
        int tries,
        IBalanceValuesProvider balance,
        IRandomNumberService random
    )
    {
        var values = balance.GetDocument<NatureSpawnBalanceData>(FixedIds.NatureSpawn).balanceValues;
        var (corner, size) = (village.environment.buildableOffset, village.environment.buildableSize);
        var taken = village.building.buildings.Values.Select(each => VillageRules.GetFootprint(each, balance)).ToList();
        var free = (
            from x in Enumerable.Range(corner.x, size.x)
            from y in Enumerable.Range(corner.y, size.y)
            let cell = new Footprint(new(x, y), Int2.One)
            where !taken.Exists(other => PlacementRules.Overlap(cell, other))
            select cell.Position
        ).ToList();
        var middle = new Footprint(corner, size).Centre;

        var grown = new List<BuildingId>();
        for (; tries > 0; tries--)
        {
            var spaceLeft = (float)free.Count / (size.x * size.y);
            var chance = values
                .natureSpawnChances.FirstOrDefault(row =>
                    spaceLeft >= row.minSpaceLeft && spaceLeft <= row.maxSpaceLeft
                )
                ?.chance;
            if (
                free.Count == 0
                || !random.Roll(chance ?? 0)
                || !random.TryDraw(
                    values.natureSpawnWeightTable.natureSpawnWeightTableCells,
                    row => row.weight,
                    out var drawn
                )
            )
                continue;

            // Of three places the outermost, so that the yard stays free to build on.
            var place = Enumerable
                .Range(0, 3)
                .Select(_ => free[random.GetRandomInteger(0, free.Count)])
                .MaxBy(cell => Vector2.DistanceSquared(cell.ToVector2(), middle));
            var template = drawn.spawnBuildingData.buildingTemplateId;
            var id = new BuildingId(village.building.index++);
            village.building.buildings[id] = BuildRules.CreateBuilding(
                template,
                balance.GetBuilding(template),
                place,
                rotated: false,
                builtUtcSeconds: 0
            );
            free.Remove(place);
            grown.Add(id);
        }
        return grown;
    }
}
