/*
 * Puts the rules of raids and a challenge setup with default values into the tree. AddTo adds both
 * under fixed ids, and Raid builds the raid values in one piece.
 */
namespace Balance;

/// <summary>Raids. Times are real seconds.</summary>
static class Social
{
    const int Hour = 3600;
    const int Day = 24 * Hour;

    public static void AddTo(BalanceTree tree)
    {
        tree.Add(FixedIds.Raid, new RaidBalanceData { balanceValues = Raid() });
        tree.Add(FixedIds.Challenges, new ChallengesSetupBalanceData());
    }

    /// <summary>
    /// A raid costs 20 food at each main level, since the lambda uses the level as a key alone.
    /// Shares are fractions of 1: at a level difference of 2 half of the loot is left, at 4 a
    /// tenth. Some numbers hang together: the timeout of 240 is the preparation of 60 plus the raid
    /// of 180, and maxShieldDeductionSeconds equals the last step of shieldDeductions, 10800.
    /// Change them as a pair. Hour / 2 is a whole 1800.
    /// </summary>
    static RaidBalanceValues Raid() =>
        new()
        {
            raidCosts = Curve.Table(Buildings.MainLevels, level => new RaidCostsConfig
            {
                mainBuildingLevel = level,
                costs = 20.Food,
            }),
            lootPenalties =
            [
                new() { mainBuildingLevelDifference = 0, lootAvailablePercentage = 1 },
                new() { mainBuildingLevelDifference = 2, lootAvailablePercentage = 0.5f },
                new() { mainBuildingLevelDifference = 4, lootAvailablePercentage = 0.1f },
            ],
            raidDurationSeconds = 180,
            raidPreparationDurationSeconds = 60,
            storageRaidCap = new()
            {
                ammoStorageCap = 0.2f,
                foodStorageCap = 0.2f,
                metalStorageCap = 0.2f,
                woodStorageCap = 0.2f,
                stoneStorageCap = 0.2f,
                weaponPartsStorageCap = 0.2f,
            },
            raidPreparationTimeoutSeconds = 60,
            raidDurationTimeoutSeconds = 240,
            raidSummaryExpirationAfterSeconds = 7 * Day,
            raidShields =
            [
                new() { destructionRate = 0.3f, shieldDurationSeconds = 4 * Hour },
                new() { destructionRate = 0.6f, shieldDurationSeconds = 8 * Hour },
                new() { destructionRate = 1, shieldDurationSeconds = 12 * Hour },
            ],
            shieldDeductions = [Hour, 2 * Hour, 3 * Hour],
            maxShieldDeductionSeconds = 3 * Hour,
            villageGuardDurationSeconds = Hour / 2,
            startingPlayersShieldDurationSeconds = 3 * Hour,
            rerollMatchCosts = 5.Gold,
            maxUnitUpgradeQueue = 5,
            maxUnitTrainingQueue = 5,
            maxLastMatchingPlayersHistory = 10,
            trophiesRating = new()
            {
                baseTrophiesMultiplierWin = 1,
                baseTrophiesRatingWin = 10,
                baseTrophiesMultiplierLose = 1,
                baseTrophiesRatingLose = 8,
            },
            playerLastSeenSeconds = 300,
        };
}
