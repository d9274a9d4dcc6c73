namespace Balance;

/// <summary>Raids, clans and leagues. Times are real seconds.</summary>
static class Social
{
    const int Hour = 3600;
    const int Day = 24 * Hour;

    public static void AddTo(BalanceTree tree)
    {
        tree.Add(FixedIds.Raid, new RaidBalanceData { balanceValues = Raid() });
        AddClans(tree);
        AddClanProjects(tree);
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
        tree.Add(FixedIds.SubVillages, new SubVillageBalanceData());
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

    static void AddClans(BalanceTree tree)
    {
        int[] members = [10, 12, 15, 20, 25];
        var patterns = AddNumbered<PatternsBalanceData>(tree, "patterns", "Pattern", 4);
        var colours = AddNumbered<ColorsBalanceData>(tree, "colors", "Color", 6);
        var clans = new ClansBalanceValues
        {
            invitationExpireSeconds = 7 * Day,
            minCharsClanName = 3,
            maxCharsClanName = 16,
            maxCharsClanDescription = 120,
            clanLevels = Curve.Table(members.Length, i => new ClansLevelConfig
            {
                level = i + 1,
                expToLevelUp = Curve.Grow(500, 2, i),
                maxMemberCount = members[i],
            }),
            startMemberCount = members[0],
            creationCosts = 100.Gold,
            banner = new()
            {
                pattern1 = patterns,
                pattern2 = patterns,
                backgroundColor = colours,
                pattern1Color = colours,
                pattern2Color = colours,
                iconColor = colours,
                icon = AddNumbered<IconsBalanceData>(tree, "icons", "Icon", 4),
            },
            chat = new()
            {
                maxCharsPerMessage = 200,
                maxSend = 5,
                maxSendTimeSpanSeconds = 10,
                maxMessagesOnClient = 100,
            },
        };
        tree.Add(FixedIds.ClansDefault, new ClansBalanceData { balanceValues = clans });
    }

    static TemplateId[] AddNumbered<T>(BalanceTree tree, string folder, string name, int count)
        where T : IdData, new() => Curve.Table(count, i => tree.Add(Id.Of(folder, $"{name}_{i + 1}"), new T()));

    static void AddClanProjects(BalanceTree tree)
    {
        var bonus = tree.Add(
            Id.Of("bonuses", "Bonus_MainHealth"),
            new BonusBalanceData
            {
                balanceValues = new()
                {
                    bonuses =
                    [
                        new()
                        {
                            bonusType = AllBonusTypes.BonusHealthMainBuilding,
                            bonusModificationType = ModifierType.Multiply,
                            bonusModificator = 1.05f,
                        },
                    ],
                },
            }
        );
        var project = tree.Add(
            Id.Of("clanProjects", "Project_Main_01"),
            new ClanProjectBalanceData
            {
                balanceValues = new()
                {
                    durationSeconds = Day,
                    type = ClanProjectTypes.Permanent,
                    costs = 500.Wood + 200.Stone,
                    subType = ClanProjectSubTypes.Main,
                    bonusTemplateId = bonus,
                },
            }
        );
        tree.Add(FixedIds.ClanProjects, new SetupBalanceValues { setupTemplateIds = [project] });
    }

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
