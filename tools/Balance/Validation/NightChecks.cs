/*
 * Checks that nights, their waves and their groups of enemies hold what the game relies on. Run
 * goes through the groups, the waves and the nights in turn, then looks at the lesson nights and
 * at the distance at which enemies appear. GroupsOf and UnitsOf follow the ids from a night's wave
 * entry down to its enemies for the loot and lesson checks. Each rule goes to inspection.Require
 * with the document and field path to name if it is broken.
 */
namespace Balance;

static class NightChecks
{
    const int Difficulties = 3;

    /// <summary>The guidance takes a smaller wave for beaten when it appears.</summary>
    const int SmallestTutorialWave = 3;
    const int TutorialWaves = 4;

    public static void Run(Inspection inspection)
    {
        foreach (var group in inspection.Tree.All<UnitGroupData>())
            inspection.Require(group.unitTemplateIds.Count > 0, group, "unitTemplateIds", "has no enemy");
        foreach (var wave in inspection.Tree.All<WaveData>())
        {
            inspection.Require(wave.unitGroups.Count > 0, wave, "unitGroups", "has no group");
            foreach (var (i, entry) in wave.unitGroups.Index())
                inspection.Require(
                    entry.spawnArea.assetPaths.Length > 0,
                    wave,
                    $"unitGroups[{i}].spawnArea.assetPaths",
                    "has no area"
                );
        }
        foreach (var night in inspection.Tree.All<NightBalanceData>())
        {
            inspection.Require(night.waves.Count > 0, night, "waves", "has no wave");
            inspection.Require(
                night.difficulties.Length == Difficulties,
                night,
                "difficulties",
                $"must be {Difficulties}"
            );
            inspection.Require(
                night.unitModifierBase is { damageMultiplier: > 0, healthMultiplier: > 0, attackSpeedMultiplier: > 0 },
                night,
                "unitModifierBase",
                "its factors must be above 0"
            );
            CheckLoot(inspection, night);
        }
        CheckLessons(inspection);
        CheckSpawnRing(inspection);
    }

    /// <summary>Loot is dealt out to waves, then to groups, then one piece to an enemy.</summary>
    static void CheckLoot(Inspection inspection, NightBalanceData night)
    {
        // The difficulty with the most pieces decides, since the same waves have to carry the loot
        // of any of them. DefaultIfEmpty makes this 0 for a night without difficulties, where Max
        // alone would throw.
        var pieces = night
            .difficulties.Select(row =>
                night.everyTimeRewardLootIds.Count
                + row.firstTimeRewardLootIds.Count
                + RewardBalanceData.FromIncome(row.firstTimeRewardCosts).Count
            )
            .DefaultIfEmpty()
            .Max();
        foreach (var (w, entry) in night.waves.Index())
        {
            var groups = GroupsOf(inspection, entry);
            foreach (var (g, group) in groups.Index())
            {
                // Split twice, first by wave and then by group. With 5 pieces, 3 waves give 5/3,
                // 6/3 and 7/3, so 1, 2 and 2; two groups in the last wave then get 2/2 and 3/2, so
                // 1 each. Neither count can be 0 here, as the loops would have no turn.
                var share = Share(Share(pieces, w, night.waves.Count), g, groups.Count);
                inspection.Require(
                    share <= group.unitTemplateIds.Count,
                    group,
                    "unitTemplateIds",
                    $"{group.unitTemplateIds.Count} enemies can't carry {share} pieces of loot"
                );
            }
        }

        // The last ones take the remainder.
        static int Share(int total, int index, int count) => (total + index) / count;
    }

    static void CheckLessons(Inspection inspection)
    {
        if (inspection.Find<NightBalanceData>(FixedIds.TutorialNight) is { } tutorial)
        {
            inspection.Require(
                tutorial.waves.Count == TutorialWaves,
                tutorial,
                "waves",
                $"the guidance needs {TutorialWaves} waves"
            );
            foreach (var (i, wave) in tutorial.waves.Index())
            {
                inspection.Require(
                    UnitsOf(inspection, wave).Count() >= SmallestTutorialWave,
                    tutorial,
                    $"waves[{i}].wave",
                    $"the guidance needs {SmallestTutorialWave} enemies or more"
                );
                // The first wave has none before it to wait for, so its timing is free.
                inspection.Require(
                    i == 0 || wave.spawnTiming == SpawnTiming.AfterDeath,
                    tutorial,
                    $"waves[{i}].spawnTiming",
                    "the guidance needs one wave after the other"
                );
            }
        }

        // Skipped when the night is missing or has no waves; Run refuses an empty list of waves
        // itself.
        if (inspection.Find<NightBalanceData>(FixedIds.CamouflageLessonNight) is { waves: [var first, ..] } lesson)
            inspection.Require(
                UnitsOf(inspection, first).Any(unit => unit is { unitType: UnitType.Camo, isHidden: true }),
                lesson,
                "waves[0].wave",
                "the lesson needs a hidden Camo here"
            );
    }

    static void CheckSpawnRing(Inspection inspection)
    {
        if (
            inspection.Find<MiscBalanceValues>(FixedIds.Misc) is not { } misc
            || inspection.Find<GridBalanceValues>(FixedIds.Grid) is not { } grid
        )
            return;

        var (step, offsets) = (
            misc.pathfinding.unitSpawnDistanceAngleStep,
            misc.pathfinding.unitSpawnDistanceOffsetByNight
        );
        // The test for above 0 comes first, so that a step of 0 never reaches the remainder. 45
        // passes, while 50 leaves 10 and is refused.
        inspection.Require(
            step > 0 && 360 % step == 0,
            misc,
            "pathfinding.unitSpawnDistanceAngleStep",
            $"{step} doesn't divide 360"
        );
        inspection.Require(
            offsets is [{ night: < 0 }, ..],
            misc,
            "pathfinding.unitSpawnDistanceOffsetByNight",
            "day 0 needs a row for night -1"
        );

        // The widest light of all buildings is the worst case. It counts as 0 if there are no
        // buildings.
        var light = inspection
            .Tree.All<BuildingBalanceData>()
            .Select(building => building.balanceValues.session.lightAreaRadius)
            .DefaultIfEmpty()
            .Max();
        // Half the shorter side is what fits between the middle and the nearest edge. On a board
        // of 50 by 40 that is 20, so a light of 12 allows an offset of 7 but not of 8, as the sum
        // must stay below.
        var room = Math.Min(grid.size.x, grid.size.y) / 2f;
        foreach (var (i, row) in offsets.Index())
            inspection.Require(
                light + row.distanceOffset < room,
                misc,
                $"pathfinding.unitSpawnDistanceOffsetByNight[{i}].distanceOffset",
                $"with a light of {light} enemies would appear off the board"
            );
    }

    /// <summary>
    /// A wave or group that can't be found drops out without a finding here, so the result may be
    /// shorter than the wave's own list.
    /// </summary>
    static List<UnitGroupData> GroupsOf(Inspection inspection, WaveSpawningData entry) =>
        [
            .. (inspection.Find<WaveData>(entry.wave)?.unitGroups ?? [])
                .Select(group => inspection.Find<UnitGroupData>(group.unitGroup))
                .OfType<UnitGroupData>(),
        ];

    /// <summary>
    /// Gives one element for each id, so a unit listed twice counts twice. An id that names no unit
    /// stays in as null: it adds to a count, and a pattern on its properties fails.
    /// </summary>
    static IEnumerable<UnitBalanceValues?> UnitsOf(Inspection inspection, WaveSpawningData entry) =>
        GroupsOf(inspection, entry)
            .SelectMany(group => group.unitTemplateIds)
            .Select(inspection.Find<UnitBalanceValues>);
}
