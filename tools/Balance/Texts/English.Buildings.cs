/*
 * Writes the texts about buildings that can be worked out from the balance data. AddBuildingFacts
 * appends income sentences to descriptions that must already be in the tree's texts, and then sets
 * the description of each higher main building to what WhatMainLevelAllows finds. Names are taken
 * from the same texts, so these have to be filled in beforehand.
 */
namespace Balance;

// What a building makes, and what a bigger farmhouse allows, follow from the data. So no text promises anything else.
static partial class English
{
    static readonly (string Good, Func<ResourceConfig, int> Amount)[] harvests =
    [
        ("Wood", goods => goods.wood),
        ("Stone", goods => goods.stone),
        ("Food", goods => goods.food),
        ("Ammo", goods => goods.ammo),
    ];

    /// <summary>The village's clock runs faster than the player's, who reads real times everywhere.</summary>
    static int SecondsOfHour => 3600 / Tuning.TimeScale;

    /// <summary>
    /// The doubled braces leave a {0} in the phrase, which its argument fills later; the good's
    /// name is put in at once.
    /// </summary>
    static IEnumerable<(string, Phrase)> ProductionLabels() =>
        harvests.Select(harvest =>
            (
                $"BuildingBonusType_Production{harvest.Good}",
                new Phrase($"{harvest.Good} every {{0}}\u00A0s", SecondsOfHour)
            )
        );

    static void AddBuildingFacts(BalanceTree tree)
    {
        var buildings = tree.Documents.OfType<BuildingBalanceData>().ToList();
        foreach (var building in buildings.Where(building => building.balanceValues.meta.isHarvestable))
        {
            var income = building.balanceValues.meta.harvestIncome.resource;
            // A building that yields several goods gets a sentence for each, in the order of
            // harvests.
            foreach (var (good, amount) in harvests.Where(harvest => harvest.Amount(income) > 0))
                AddSentence(
                    building,
                    new($"{{0}}\u00A0{good.ToLowerInvariant()} every {{1}}\u00A0s.", amount(income), SecondsOfHour)
                );
        }

        // These durations are real seconds already, so they are divided by 3600 and not by
        // SecondsOfHour: 7200 reads as 2 h.
        foreach (var building in buildings.Where(building => building.balanceValues.meta.IsRealtimeHarvestable))
        {
            var meta = building.balanceValues.meta;
            AddSentence(
                building,
                new(
                    "{0}\u00A0gold every {1}\u00A0h.",
                    meta.realtimeHarvestIncome.currency.gold,
                    meta.realtimeHarvestingDurationSeconds / 3600
                )
            );
        }

        // Starts at 1 because each level is compared with the one before. Level 0 keeps its own
        // text.
        for (var level = 1; level < Buildings.MainLevels; level++)
            tree.Texts[Id.DescriptionKey(Id.Building("MainBuilding", level))] = WhatMainLevelAllows(
                tree,
                buildings,
                level
            );

        void AddSentence(BuildingBalanceData building, Phrase sentence)
        {
            var key = Id.DescriptionKey(new(building.id));
            tree.Texts[key] = tree.Texts[key].Then(sentence);
        }
    }

    /// <summary>
    /// Compares how many of each building may stand at this level and at the one before. From 0 to
    /// 1 it is listed as new, from 2 to 3 as more, and an unchanged count isn't named.
    /// </summary>
    static Phrase WhatMainLevelAllows(BalanceTree tree, List<BuildingBalanceData> buildings, int level)
    {
        var (added, more) = (new List<Phrase>(), new List<Phrase>());
        // The buildings with the greatest weight are named first in both lists.
        foreach (var building in buildings.Where(IsOnSale).OrderByDescending(Priority))
        {
            var (before, now) = (CountAt(building, level - 1), CountAt(building, level));
            if (now > before)
                (before == 0 ? added : more).Add(tree.Texts[building.id]);
        }
        if (added.Count == 0)
            added.AddRange(buildings.Where(IsNewTrap).Select(trap => tree.Texts[trap.id]));

        List<Phrase> lines = [];
        if (added.Count > 0)
            lines.Add(new("New: {0}.", added));
        // One of the two phrases is added in any case, so the Aggregate below has something to
        // start from. Levels count from 0 in the data and from 1 in the text, hence the + 1.
        lines.Add(
            more.Count > 0 ? new("More: {0}.", more) : new("Your other buildings can reach level {0}.", level + 1)
        );
        return lines.Aggregate((first, next) => first.Then(next));

        static int Priority(BuildingBalanceData building) => building.balanceValues.meta.buildingPriorityWeight;

        // Takes the last row that applies, so rows must be sorted by requirement: with rows 0 → 1
        // and 2 → 3, level 1 allows 1 and level 2 allows 3. Last throws if no row applies, so a
        // row for level 0 is needed.
        static int CountAt(BuildingBalanceData building, int mainLevel) =>
            building.balanceValues.meta.maxCount.Last(row => row.mainBuildingLevelRequirement <= mainLevel).maxCount;

        static bool IsOnSale(BuildingBalanceData building) =>
            // Fences and traps are left out. There is always one more of them, and no room to name them all. A new kind of
            // trap is named only where a farmhouse brings no new building.
            building.balanceValues.meta
                is { level: 0, buildingGroup: BuildingGroup.Player, permanent: false, size.y: > 1 };

        bool IsNewTrap(BuildingBalanceData building) =>
            building.balanceValues.meta is { level: 0, hasTriggerableEffect: true }
            && CountAt(building, level - 1) == 0
            && CountAt(building, level) > 0;
    }
}
