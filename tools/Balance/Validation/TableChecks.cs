/*
 * Checks values that have to fit together within one record or table. Run first looks at the
 * tables of the misc document through CheckMisc, if it is there, and then gives the value of each
 * field to Problem, which picks its rule by the value's type. Ascend serves the price ladders of
 * both. Problem answers with a text or null and Run refuses the field, whereas CheckMisc names its
 * field paths itself.
 */
namespace Balance;

/// <summary>Price ladders, lists that run in pairs, rewards and quests.</summary>
static class TableChecks
{
    public static void Run(Inspection inspection)
    {
        if (inspection.Find<MiscBalanceValues>(FixedIds.Misc) is { } misc)
            CheckMisc(inspection, misc);

        foreach (var field in inspection.Fields)
        {
            if (Problem(field.Value) is { } problem)
                inspection.Refuse(field, problem);
        }
    }

    /// <summary>
    /// The first arm that matches wins, so a value gets one problem at a time. The order of the
    /// RushCosts arms matters: the first makes sure of three rows before the second reads rows[0]
    /// and rows[1].
    /// </summary>
    static string? Problem(object? value) =>
        value switch
        {
            RushCostsBalanceValues[] rows when rows is not [{ timeToFinish: 0 }, _, _, ..] =>
                "needs three rows or more, the first at 0",
            RushCostsBalanceValues[] rows when rows[0].costs != default || rows[1].costs != default =>
                "the first two rows are free",
            RushCostsBalanceValues[] rows
                when !Ascend(rows, row => row.timeToFinish, row => row.costs.GetAccumulatedCostValues()) =>
                "times and prices must ascend",
            SurvivorLevelPerRarityBalanceValues pair
                when pair.rarityTypes.Length != pair.survivorLevelBalanceValuesTemplateIds.Length => Unequal,
            SurvivorCardFallbackPerRarityBalanceValues pair
                when pair.rarityTypes.Length != pair.goldMultiplier.Length => Unequal,
            CompetitiveSeasonBalanceValues season
                when season.ratingBracketTemplateIds.Length != season.RatingBracketCount
                    || season.completionRewardTemplateIds.Length != season.RatingBracketCount => Unequal,
            RewardBalanceValues reward when reward.rewardLootTemplateIds.Length != reward.pickCounts.Length => Unequal,
            RewardBalanceValues reward when !GivesSomething(reward) =>
                $"a reward of type {reward.type} with nothing in it",
            RewardLootBalanceValues[] { Length: 0 } => "has nothing to draw",
            RewardBagItemId { group: RewardBagItemGroup.Blueprint } => "a blueprint can't be granted",
            QuestBalanceValues { amount: < 1 } => "needs an amount of 1 or more",
            QuestBalanceValues { titleLocaId: null or "" } => "needs a title",
            QuestBalanceValues
            {
                tutorial: true,
                type: QuestTypes.UpgradeCollect or QuestTypes.SurvivorUnlockMilestone
            } quest => $"there is no guidance for {quest.type}",
            _ => null,
        };

    const string Unequal = "its lists differ in length";

    /// <summary>
    /// The type decides which part of the reward must be filled. Pick counts are summed, as a list
    /// of 0 and 0 has two entries but draws nothing. Types without an arm pass, so a new one goes
    /// unchecked until it gets its own.
    /// </summary>
    static bool GivesSomething(RewardBalanceValues reward) =>
        reward.type switch
        {
            RewardBalanceValues.Type.None => false,
            RewardBalanceValues.Type.Income => reward.income != default,
            RewardBalanceValues.Type.NRewardLootPicks => reward.pickCounts.Sum() > 0,
            RewardBalanceValues.Type.SurvivorChest => reward.survivorChestRewardBagIds.Length > 0,
            RewardBalanceValues.Type.RewardTiers => reward.rewardTiers.Length > 0,
            RewardBalanceValues.Type.RewardBags => reward.rewardBagTemplateIds.Length > 0,
            _ => true,
        };

    /// <summary>
    /// Adds up the stores of the player's buildings at their last level, the one with no upgrade,
    /// each times the count in its last maxCount row. A building that stores 500 and may stand 4
    /// times adds 2000.
    /// </summary>
    static ResourceConfig LargestStore(Inspection inspection) =>
        inspection
            .Tree.All<BuildingBalanceData>()
            .Select(building => building.balanceValues.meta)
            .Where(meta => meta is { buildingGroup: BuildingGroup.Player, upgradeTemplateId: "" })
            .Aggregate(ResourceConfig.Empty, (sum, meta) => sum + meta.storage * meta.maxCount[^1].maxCount);

    static void CheckMisc(Inspection inspection, MiscBalanceValues misc)
    {
        // The smaller of the two equals the store only if the last row falls short of it nowhere.
        // A store of 2000 passes with a last row of 3000, but not with one of 1500.
        inspection.Require(
            ResourceConfig.Min(LargestStore(inspection), misc.buyResources.resourceForGoldCosts[^1].resources)
                == LargestStore(inspection),
            misc,
            "buyResources.resourceForGoldCosts",
            "beyond its last row goods cost no more, so it must reach the largest store"
        );
        var skips = misc.time.skipCosts;
        // The length is tested separately because Ascend compares neighbours and so holds for an
        // empty table.
        Require(
            skips.Length > 0 && Ascend(skips, row => row.maxSkipTime, row => row.costs.GetAccumulatedCostValues()),
            "time.skipCosts",
            "times and prices must ascend"
        );

        var goods = misc.buyResources.resourceForGoldCosts;
        // Each kind of resource is a ladder of its own, so its amount must rise from row to row
        // even if the other kinds do.
        var ascend = Enum.GetValues<ResourceType>()
            .All(kind => Ascend(goods, row => row.resources[kind], row => row.goldCosts[kind]));
        Require(
            goods is [var first, _, ..] && first == default && ascend,
            "buyResources.resourceForGoldCosts",
            "amounts and prices must start at 0 and ascend"
        );

        var chances = misc.missionChances.missionChances;
        // The constant price leaves only the keys to compare. 0.25, 0.5, 1 passes; a table that
        // ends at 0.9 or repeats a chance doesn't.
        Require(
            chances is [.., { upToChance: 1 }] && Ascend(chances, row => row.upToChance, _ => 0),
            "missionChances.missionChances",
            "must ascend and end at 1"
        );

        var ratings = misc.nightPowerRatingModifiers.powerRatingUnitModifiers;
        Require(
            ratings.Length > 0 && Ascend(ratings, row => row.value, _ => 0),
            "nightPowerRatingModifiers.powerRatingUnitModifiers",
            "needs rows that ascend"
        );
        // An empty table fails as well, since the pattern needs a first row.
        Require(
            misc.nightRestart.nightRestartCosts is [var retry, ..] && retry.costs == default,
            "nightRestart.nightRestartCosts",
            "the first retry is free, so that nobody is stuck"
        );

        void Require(bool holds, string field, string problem) => inspection.Require(holds, misc, field, problem);
    }

    /// <summary>The keys rise, and the prices don't fall.</summary>
    static bool Ascend<T>(T[] rows, Func<T, double> key, Func<T, double> price) =>
        rows.Zip(rows.Skip(1))
            .All(pair => key(pair.First) < key(pair.Second) && price(pair.First) <= price(pair.Second));
}
