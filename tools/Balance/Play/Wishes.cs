namespace Balance;

/// <summary>A building of a level, from a day on. Level 0 is a new one; any other is an upgrade.</summary>
sealed record Wish(int Day, TemplateId Building);

/// <summary>What the reference player wants, in his order. Beyond the planned days he takes the cheapest there is.</summary>
static class Wishes
{
    /// <summary>Up to this day he buys nothing that isn't on the list.</summary>
    public const int LastPlannedDay = 9;

    public static List<Wish> All() =>
        [
            .. On(
                0,
                "Plant 0",
                "Lumbermill 0",
                "Spikes 0",
                "Spikes 0",
                "AmmoFactory 0",
                "LongFence 0",
                "Lantern 0",
                "Lantern 0",
                "Lantern 0",
                "Flag 0"
            ),
            .. On(1, "MainBuilding 1", "Cellar 0", "LongFence 0", "LongFence 0", "Campfire 0", "Spikes 0", "Spikes 0"),
            .. On(2, "Tower 0", "Plant 0", "Warehouse 0", "LongFence 0", "Lantern 0", "Quarry 0"),
            .. On(3, "Tower 1", "Lumbermill 1", "LongFence 0", "LongFence 0", "Plant 1"),
            .. On(
                4,
                "BearTrap 0",
                "Bunker 0",
                "Spikes 0",
                "LongFence 0",
                "Plant 1",
                "AmmoFactory 1",
                "Well 0",
                "Flag 0",
                "Spikes 0"
            ),
            .. On(5, "MainBuilding 2", "AmmoFactory 1", "LongFence 0", "LongFence 0"),
            .. On(6, "Cellar 1", "Tower 1", "Tower 0", "Lumbermill 0", "LongFence 0", "LongFence 0"),
            .. On(7, "RadioTower 0", "Quarry 1", "Sickbay 0", "Mine 0", "LongFence 0"),
            .. On(8, "Warehouse 1", "Bunker 1", "Lumbermill 1", "LongFence 0", "LongFence 0"),
            .. On(9, "Bank 0", "LongFence 0", "LongFence 0", "Tower 2"),
            .. On(11, "MainBuilding 3"),
            .. On(21, "MainBuilding 4"),
            .. On(32, "MainBuilding 5"),
        ];

    /// <summary>The same with a camp and the laboratories, which need room before the rest of the village has it.</summary>
    public static List<Wish> Everything() =>
        [
            .. All(),
            .. On(9, "ArmyCamp 0"),
            .. On(11, "Warehouse 0", "Quarry 0", "ResearchLab 0", "CloneLaboratory 0", "Bunker 0"),
        ];

    static IEnumerable<Wish> On(int day, params string[] purchases) =>
        purchases.Select(purchase => new Wish(day, Id.Building(purchase[..^2], purchase[^1] - '0')));
}
