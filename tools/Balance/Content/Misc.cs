/*
 * Builds the one object of general settings and adds it to the balance tree, next to two entries
 * that keep their default values. AddTo creates the object and hands it to six Set methods, each
 * of which fills its own fields and reads none of the others', so their order is free. Tables are
 * written as short tuples and turned into rows by Select or by small local functions. Some values
 * are read again elsewhere: a new account takes its workers, time skip charges and mission
 * speed-ups from here, so this has to be in the tree before an account is made.
 */
namespace Balance;

/// <summary>The values that exist once.</summary>
static class Misc
{
    /// <summary>Game seconds left and their price in gold. Up to the second row it is free.</summary>
    static readonly (int Seconds, int Gold)[] RushPrices =
    [
        (0, 0),
        (1200, 0),
        (3600, 5),
        (10_800, 14),
        (36_000, 45),
        (108_000, 120),
    ];

    public static void AddTo(BalanceTree tree)
    {
        var misc = new MiscBalanceValues();
        SetFight(misc);
        SetTime(misc);
        SetPrices(misc);
        SetSurvivors(misc);
        SetRewards(misc);
        SetClient(misc);
        // The object is added after all six methods have filled it. NewAccount reads it back
        // through tree.Misc.
        tree.Add(FixedIds.Misc, misc);

        tree.Add(FixedIds.BackendPlayerSettings, new BackendPlayerBalanceData { balanceValues = new() });
        tree.Add(FixedIds.PowerRating, new PowerRatingBalanceData { balanceValues = new() });
    }

    static void SetFight(MiscBalanceValues misc)
    {
        misc.enrage = new()
        {
            delayTicks = 1200,
            walkSpeedMultiplier = 1.3f,
            weaponCooldownMultiplier = 0.8f,
        };
        misc.angry = new()
        {
            getAngryOnHitPossibility = 0.05f,
            angryModeWalkspeedMultiplier = 1.6f,
            angryModewalkSpeedDelayInTicks = 20,
        };
        misc.roll = new() { distanceForStartRoll = 3, walkSpeedMultiplier = 1.8f };
        misc.charger = new()
        {
            chargePhaseWalkSpeedMultiplier = 2.5f,
            chargeAttackDamageMultiplier = 2,
            chargeToFullSpeedDurationTicks = 60,
            chargeDurationTicks = 150,
        };
        // By the formula below, distance 6 and 9 ticks give a leap of about 1.3 × 36 ÷ 9 = 5.2.
        // Either number changes the length: with 12 ticks it would be about 3.9.
        misc.fanatic = new()
        {
            specialAttackDamageMultiplier = 2,
            // A leap covers about 1.3 × distance² ÷ ticks.
            distanceForJumpAttack = 6,
            delayForJumpAttackHitTicks = 9,
        };
        // By the rule below, the offset is 8 on days 0 to 9, 9 on days 10 to 29 and 10 from day 30
        // on. The rows stand in rising order of night.
        misc.pathfinding = new()
        {
            detailLevel = 2,
            borderSize = 2,
            unitSpawnDistanceAngleStep = 10,
            // A row applies from the day after its night, so day 0 needs the row for -1.
            unitSpawnDistanceOffsetByNight =
            [
                new() { night = -1, distanceOffset = 8 },
                new() { night = 9, distanceOffset = 9 },
                new() { night = 29, distanceOffset = 10 },
            ],
        };
        // Two calls make two separate objects with equal values, so one can be tuned later without
        // touching the other.
        misc.autoDefendAIBalanceValues = AutoDefence();
        misc.raidAutoDefendAI = AutoDefence();
        // These rows only name the village's power for the night and leave the enemies as they are, since a weak village
        // shouldn't be punished twice.
        misc.nightPowerRatingModifiers = new()
        {
            powerRatingUnitModifiers =
            [
                Rating(0, "power_low"),
                Rating(0.3f, "power_medium"),
                Rating(0.7f, "power_high"),
            ],
        };
        // One slot is made for each entry, in this order. The first asks for nothing, which suits
        // a new account, as it begins with grenades already in a slot.
        Requirement[] gearSlots = [Needs.Nothing, Needs.MainBuilding(1), Needs.MainBuilding(3)];
        misc.consumableSlots = new()
        {
            slots = [.. gearSlots.Select(need => new ConsumableSlotBalanceValues { slotRequirement = need })],
        };
        misc.lootDrop = new()
        {
            inputCollider = Shapes.Circle(0.6f),
            resource = Looks.Of(ViewKind.Loot, "prop/loot"),
            despawnAfterTicks = 30,
        };
        misc.nightInteractionTimeScaleModifier = 0.3f;
        misc.survivalUnlockedNight = 10;
        misc.raidEnabled = misc.repairVillageAfterLoseEnabled = misc.retryNightEnabled = true;
        misc.retryNightAdWatchEnabled = true;

        // The first argument is where a band begins, so a value of 0.5 lies in "power_medium",
        // which runs from 0.3 to 0.7. A multiplier of 1 changes nothing; left out, a number would
        // be 0 unless its type sets another default.
        static NightPowerRatingUnitModifier Rating(float from, string key) =>
            new()
            {
                value = from,
                difficulty = key,
                unitModifiers = new()
                {
                    damageMultiplier = 1,
                    healthMultiplier = 1,
                    attackSpeedMultiplier = 1,
                    experienceMultiplier = 1,
                },
            };
    }

    static AutoDefendAIBalanceValues AutoDefence()
    {
        // The scale rows are upper limits of the player's level, in rising order. Taken as
        // factors, they bring the delay of 45 down to 36 up to level 10 and to 27 above that, and
        // the delay of 60 to 48 and 36. The last limit of 99 is meant to lie above the levels that
        // players reach.
        return new()
        {
            mainBuildingFocusEnabled = true,
            mainBuildingFocusHpThreshold = 0.5f,
            defendAITick = 15,
            basePositionSwitchDelay = 45,
            baseFleeBadlyDamagedBuildingDelay = 60,
            defendAIScaleValues = [UpTo(5, 1), UpTo(10, 0.8f), UpTo(99, 0.6f)],
        };

        // One factor goes into both modifiers, so the two delays shrink together.
        static AutoDefendAIScaleValues UpTo(int playerLevel, float delay) =>
            new()
            {
                playerLevel = playerLevel,
                positionSwitchDelayModifier = delay,
                fleeBadlyDamagedBuildingDelyModifier = delay,
            };
    }

    static void SetTime(MiscBalanceValues misc)
    {
        (int Seconds, int Gold)[] skips = [(3600, 1), (10_800, 2), (21_600, 4), (Tuning.DaySeconds, 6)];
        // Each row holds the longest skip for its price: up to 3600 seconds cost 1 gold, and a
        // skip of 7200 falls under the second row and costs 2. The last row is a whole day, so
        // Tuning.DaySeconds has to stay above 21,600 for the rows to keep rising. Charges refill
        // up to 3, which is also what a new account starts with, while maxAmount leaves room for
        // two more.
        misc.time = new()
        {
            skipCosts =
            [
                .. skips.Select(row => new TimeSkipCostsBalanceValues
                {
                    maxSkipTime = row.Seconds,
                    costs = row.Gold.Gold,
                }),
            ],
            adTimeSkipAmountInSeconds = 7200,
            timeSkipBehaviour = TimeSkipBehaviours.Energy,
            energyBalanceValues = new()
            {
                // About one charge comes back for each day that is played without a pause.
                rechargeTimeSeconds = 600,
                rechargeLimit = 3,
                maxAmount = 5,
                energyTimeSkipChargesToBuy = new() { costs = 5.Gems, amount = 1 },
            },
        };
        misc.energyTimeSkipChargesByAd = new() { enabled = true, amount = 1 };
        misc.limitedTimeSkipDay = 3;
        // Half of the longest errand with a fixed duration, 14,400 seconds, is 7200, which just
        // meets the upper limit. A longer errand would be held back by it. The daily cap of 3 is
        // also the number a new account starts with, and its recharge runs on game time, over one
        // game day.
        misc.missionSpeedUp = new()
        {
            enabled = true,
            speedUpDailyCap = 3,
            speedUpPercent = 0.5f,
            maxSpeedUpDurationSeconds = 7200,
            minSpeedUpDurationSeconds = 300,
            rechargeDurationGameTimeSeconds = Tuning.DaySeconds,
        };
        // NewAccount copies this into the village as its number of workers.
        misc.maxVillageStarterWorkers = 2;
    }

    static void SetPrices(MiscBalanceValues misc)
    {
        // The five rush prices all come from RushPrices, so a change to that table moves
        // buildings, missions, recovery, unit upgrades and clan projects at once.
        misc.rushBuildings = new() { rushBuildingCosts = Rush<RushBuildingCostsBalanceValues>() };
        misc.rushMission = new() { rushMissionCosts = Rush<RushMissionCostsBalanceValues>() };
        misc.rushRecoverSurvivor = new() { rushRecoverSurvivorCosts = Rush<RushRecoverSurvivorCostsBalanceValues>() };
        misc.rushUnitUpgrade = new() { rushUnitUpgradeCosts = Rush<RushUnitUpgradeCostsBalanceValues>() };
        misc.rushClanProjectBuildPhase = new()
        {
            rushClanProjectBuildPhaseCosts = Rush<RushClanProjectBuildPhaseCostsBalanceValues>(),
        };

        // Prices are rounded, so without the second row a handful of goods would be free.
        (int Amount, int Gold)[] goods = [(0, 0), (1, 1), (50, 20), (1000, 350), (8000, 2500)];
        // A row prices the same amount of each resource. All gets the plain gold price, then
        // "with" replaces the dearer ones: for 50 goods that is 20 gold, but 30 for stone and 60
        // for metal, wire or weapon parts. The stone price is multiplied before it is divided,
        // because 3 / 2 alone would be 1 in whole numbers. For a single good it comes to 3 / 2 =
        // 1.
        misc.buyResources = new()
        {
            resourceForGoldCosts =
            [
                .. goods.Select(row => new ResourceForGoldCostsBalanceValues
                {
                    resources = ResourceConfig.All(row.Amount),
                    goldCosts = ResourceConfig.All(row.Gold) with
                    {
                        stone = row.Gold * 3 / 2,
                        metal = row.Gold * 3,
                        wire = row.Gold * 3,
                        weaponParts = row.Gold * 3,
                    },
                }),
            ],
        };
        // The rows count by position: the first has no cost, and the next ones take 5, 10 and 20
        // gold. Inserting a row shifts the price of all that follow.
        misc.nightRestart = new()
        {
            nightRestartCosts = [new(), new() { costs = 5.Gold }, new() { costs = 10.Gold }, new() { costs = 20.Gold }],
        };
        // There is one row fewer than there are weapon levels, since the top level has nothing to
        // be upgraded to. A row's level is the one the weapon has before the upgrade, starting at
        // 1, and the price grows by a factor of 1.3 from 3 parts and 10 gold.
        misc.weaponUpgradeCosts = new()
        {
            weaponUpgradeCosts = Curve.Table(Weapons.TopLevel - 1, i => new WeaponUpgradeCosts
            {
                level = i + 1,
                costs = Curve.Grow(3.Parts + 10.Gold, 1.3, i),
            }),
        };

        // The constraint gives access to timeToFinish and costs on the shared base class, and
        // new() lets the method create the rows, so one table serves types that are otherwise
        // unrelated. Each call makes fresh rows; the third, for example, has 3600 seconds and 5
        // gold.
        static T[] Rush<T>()
            where T : RushCostsBalanceValues, new() =>
            [.. RushPrices.Select(row => new T { timeToFinish = row.Seconds, costs = row.Gold.Gold })];
    }

    static void SetSurvivors(MiscBalanceValues misc)
    {
        misc.maxSurvivorSlotsStarterCount = Tuning.StarterBeds;
        misc.survivorDanger = new() { healthRatioLimit = 0.3f };
        // The chance grows with the shortage: 10 missing food make 0.2, and 50 would make it
        // certain.
        misc.survivorStarving = new() { chanceToStarvePerMissingFood = 0.02f };
        misc.survivorSkillWeaponCooldown = new() { cooldownTicks = 15 };
        misc.survivorSkillLevelUnlock = new() { level = 0 };
        misc.survivorXPMultiplier = 1;
        misc.survivorLevelPerRarity = Survivors.LevelsPerRarity();
        misc.survivorVillageMovementEnabled = misc.survivorKnockoutEnabled = true;

        (int Level, int Seconds)[] recovery = [(0, 5400), (5, 9000), (10, 14_400), (20, 21_600)];
        // The times are 1.5, 2.5, 4 and 6 hours. The table begins at level 0, the lowest, and
        // rises in both columns, so a new row belongs between its neighbours.
        misc.recoverSurvivorTimes = new()
        {
            recoverTimes =
            [
                .. recovery.Select(row => new RecoverSurvivorTime
                {
                    level = row.Level,
                    recoveryTimeInSeconds = row.Seconds,
                }),
            ],
        };
        // The index serves as the building's level and as the step on the line, so levels 0, 1 and
        // 2 get 0.8, 0.65 and 0.5. The ids have to match Sickbay levels that exist, so the count
        // of 3 goes together with that building.
        misc.sickbayRecoveryBonus = new()
        {
            sickbayBuildingLevelRecoveryBonus = Curve.Table(3, level => new SickbayBuildingLevelRecoveryBonus
            {
                buildingTemplateId = Id.Building("Sickbay", level),
                recoveryModifier = Curve.Line(0.8, -0.15, level),
            }),
        };
        // The rows are upper limits of the success chance, in rising order, and the last one
        // reaches 1 so that no chance is left without a row. A failed mission with a chance of 0.6
        // falls under the second: it gives the medium consolation and nobody dies. Death is set
        // for the first row alone, up to 0.5. From 0.95 on a mission doesn't fail at all.
        misc.missionChances = new()
        {
            missionChances =
            [
                Outcome(0.5f, MissionFailRewardType.Small) with
                {
                    survivorDiesOnFail = true,
                },
                Outcome(0.7f, MissionFailRewardType.Medium),
                Outcome(1, MissionFailRewardType.Medium),
            ],
            missionAlwaysSucceedsThreshold = 0.95f,
        };

        // The consolation type corresponds to the small and medium fail rewards that Missions
        // gives each errand. Success is the same for all rows.
        static MissionChanceBalanceValues Outcome(float upTo, MissionFailRewardType consolation) =>
            new()
            {
                upToChance = upTo,
                failRewardType = consolation,
                successRewardType = MissionSuccessRewardType.Default,
            };
    }

    static void SetRewards(MiscBalanceValues misc)
    {
        // The position is the day, so "Wood" is the first reward and "SurvivorChest" the seventh.
        // Each name is made into a reward id, so a reward of that name has to exist.
        string[] week = ["Wood", "Gold", "Consumable", "Stone", "Gems", "Weapon", "SurvivorChest"];
        misc.dailyLogin = new()
        {
            rewards =
            [
                .. week.Select(name => new DailyLoginReward
                {
                    reward = new() { type = LootTableOrBagType.Reward, templateId = Id.Reward(name) },
                }),
            ],
        };
        misc.killGoal = new()
        {
            loot =
            [
                new() { totalKillsRequired = 150 },
                new() { totalKillsRequired = 800 },
                new() { totalKillsRequired = 2500 },
            ],
        };
        misc.gameOver = new()
        {
            experienceForKilledUnit = 0,
            experienceForFirstTimeNightSurvived = 5,
            survivedDaysMultiplier = 1.1f,
            resourcesModifier = new()
            {
                // This is enough ammunition to fight the next night, also with the best guns.
                ammoMaxStoragePercentage = 0.14f,
                foodMaxStoragePercentage = 0.05f,
                stoneMaxStoragePercentage = 0.02f,
                woodMaxStoragePercentage = 0.02f,
            },
        };
        // The top level is included here, unlike in the upgrade costs, because a fully upgraded
        // weapon can be dismantled too. The level and the reward id are both made from i + 1 and
        // have to stay in step.
        misc.weaponDismantleRewards = new()
        {
            rewards = Curve.Table(Weapons.TopLevel, i => new WeaponDismantleRewards
            {
                level = i + 1,
                rewardTemplateId = Rewards.OfDismantledWeapon(i + 1),
            }),
        };
        // The two lists belong together by position, so they need the same length: the sixth
        // rarity goes with the factor 8. The cast relies on the rarities being numbered from 0 to
        // 5 without gaps.
        misc.survivorCardFallbackPerRarity = new()
        {
            rarityTypes = Curve.Table(6, i => (RarityType)i),
            goldMultiplier = [1, 1.5f, 2, 3, 5, 8],
        };
        // These are points per unit. One gem counts as much as 20 wood or 4 gold, and 100 zombies
        // bring 3 points.
        misc.clanProjectContributionScore = new()
        {
            ammo = 1,
            food = 1,
            stone = 1,
            wood = 1,
            weaponParts = 1,
            gold = 5,
            gem = 20,
            nights = 10,
            zombies = 0.03f,
        };
    }

    static void SetClient(MiscBalanceValues misc)
    {
        // The restricted field can be zoomed out to 12, the same number as OpenGalaxyZoomLevel. If
        // its limit were lowered alone, the level that opens the galaxy could no longer be reached
        // from there.
        misc.cameraSettings = new()
        {
            GalaxySetting = Bounds(margin: 40, maxZoom: 50),
            RestrictedGameFieldSetting = Bounds(margin: 0, maxZoom: 12),
            GameFieldMinZoom = 4,
            GalaxyMinZoom = 4,
            OpenGalaxyZoomLevel = 12,
        };
        misc.input = new() { inputToleranceInInches = 0.1f };
        misc.connectedFencesEnabled = true;
        misc.appTimeoutSeconds = 1800;
        misc.parleyQuestUnlockDay = 15;
        misc.maxParallelPromotions = 2;
        misc.promotionsUiSwapAfterSeconds = 10;
        misc.promotionPopupIntervalSeconds = 3600;
        misc.rateGamePopupDay = 8;
        misc.rateGamePopupAgainDay = 20;
        // Two weeks in seconds, 1,209,600.
        misc.villageReactionMailDurationTime = 14 * 24 * 3600;
        misc.displayVillageReactionsAmount = 10;

        // A film's id is the one by which the publisher's site knows it. Without a site the channel is hidden.
        misc.beaconNetwork = new()
        {
            videoCategories =
            [
                new()
                {
                    categoryId = "Films",
                    videoInfos =
                    [
                        Film("village", "A Day at the Farmhouse"),
                        Film("poster-corn", "How to Grow More Corn"),
                        Film("nightfall", "Lamps Before Dark"),
                        Film("loading", "The Longest Night"),
                        Film("victory", "The Morning After"),
                        Film("defeat", "The Night We Lost"),
                    ],
                },
            ],
        };

        static VideoInfoBalanceValues Film(string id, string title) => new() { videoId = id, videoTitle = title };

        // The margin is added at the top and right and subtracted at the bottom and left, so a
        // positive one widens the field on all four sides. With 0 the bounds are 41, 25, 4 and
        // -25; with 40 they are 81, 65, -36 and -65.
        static CameraBoundsSetting Bounds(float margin, float maxZoom) =>
            new()
            {
                cameraBoundsTop = 41 + margin,
                cameraBoundsRight = 25 + margin,
                cameraBoundsBottom = 4 - margin,
                cameraBoundsLeft = -25 - margin,
                MaxZoom = maxZoom,
            };
    }
}
