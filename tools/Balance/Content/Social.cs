namespace Balance;

/// <summary>Raids and leagues. Times are real seconds.</summary>
static class Social
{
    const int Hour = 3600;
    const int Day = 24 * Hour;

    public static void AddTo(BalanceTree tree)
    {
        tree.Add(FixedIds.Raid, new RaidBalanceData { balanceValues = Raid() });
        AddSeason(tree);

        var board = Id.Of("leaderboards", "Leaderboard_Score");
        tree.Add(
            board,
            new LeaderboardBalanceData
            {
                balanceValues = new()
                {
                    type = LeaderboardType.Score,
                    entryCount = 50,
                    leaderboardConfig = new()
                    {
                        id = board.value,
                        shortCode = LeaderboardService.TrophiesShortCode,
                        updateAfterSeconds = 300,
                    },
                },
            }
        );
        tree.Add(
            FixedIds.Leaderboards,
            new LeaderboardsSetupBalanceData { balanceValues = new() { leaderboards = [board] } }
        );
        tree.Add(FixedIds.Challenges, new ChallengesSetupBalanceData());
    }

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
            raidCooldownWeight = 1,
            powerRatingWeight = 1,
            raidPreparationTimeoutSeconds = 60,
            raidDurationTimeoutSeconds = 240,
            raidScoreTargetValue = 1,
            raidSummaryExpirationAfterSeconds = 7 * Day,
            minArmyDeployRatio = 0.3f,
            raidShields =
            [
                new() { destructionRate = 0.3f, shieldDurationSeconds = 4 * Hour },
                new() { destructionRate = 0.6f, shieldDurationSeconds = 8 * Hour },
                new() { destructionRate = 1, shieldDurationSeconds = 12 * Hour },
            ],
            shieldDeductions = [Hour, 2 * Hour, 3 * Hour],
            maxShieldDeductionSeconds = 3 * Hour,
            villageGuardDurationSeconds = Hour / 2,
            startingPlayersShieldDurationSeconds = 3 * Day,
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

    static void AddSeason(BalanceTree tree)
    {
        int[] trophies = [0, 100, 300];
        var season = new CompetitiveSeasonBalanceValues
        {
            // The one season never ends.
            endUtcSeconds = int.MaxValue,
            competitiveSeasonNumber = 1,
            mainRewardItem = "icon/gold",
            mainRewardLoca = "json/currency/gold",
            ratingBracketRatingRequirements =
            [
                .. trophies.Select(least => new RatingBracketRatingRequirement
                {
                    type = RatingRequirementType.Trophy,
                    value = least,
                }),
            ],
            ratingBracketTemplateIds = Curve.Table(trophies.Length, i =>
                tree.Add(Id.Of("ratingBracket", $"RatingBracket_{i + 1:00}"), new RatingBracketBalanceData())
            ),
            leagueTemplateIds = Curve.Table(trophies.Length, i =>
                tree.Add(
                    Id.Of("league", $"League_{i + 1:00}"),
                    new LeagueBalanceData { balanceValues = new() { maxPlayerCount = 50 } }
                )
            ),
            completionRewardTemplateIds = Curve.Table(trophies.Length, _ => Id.Reward("Gold")),
        };
        var id = tree.Add(
            Id.Of("competitiveSeasons", "Season_01"),
            new CompetitiveSeasonBalanceData { balanceValues = season }
        );
        tree.Add(
            FixedIds.CompetitiveSeasons,
            new CompetitiveSeasonSetupBalanceData { balanceValues = new() { competitiveSeasonTemplateIds = [id] } }
        );
    }
}
