/*
 * Puts together the account of a new player from a finished balance tree: the player, the village,
 * the buildings on the board and the first survivors. Make is the entry point; it creates player
 * and village empty, then places buildings and lets survivors join through the account, which
 * numbers them in the order of the calls. That order matters, because survivors are posted at
 * buildings by number. The board comes from a drawn map, which Scenery reads with the help of
 * Legend. The tree has to hold the grid, days, misc values, quests and mission slots before Make
 * is called.
 */
namespace Balance;

/// <summary>What a new player owns. The server copies it and sets the ids and the start of the day.</summary>
public static class NewAccount
{
    const string PlayerId = "offlinePlayer";
    /// <summary>
    /// It stands in the village itself and twice in the player, as one of the villages and as the
    /// main one, and all three have to agree.
    /// </summary>
    const string VillageId = "offlineVillage";

    /// <summary>The tutorial names these by their ids 1, 2 and 3.</summary>
    static readonly (string Family, int X, int Y)[] Core =
    [
        ("MainBuilding", 17, 17),
        ("Tower", 14, 23),
        ("Fence", 12, 26),
    ];

    /// <summary>
    /// The dead walk round a short fence. This one is long enough to be in their way, and so near to the house that a
    /// pistol reaches them there.
    /// </summary>
    static readonly Int2[] EasternFence = [new(26, 10), new(26, 14), new(26, 18), new(26, 22), new(26, 26)];

    /// <summary>
    /// The buildable cells, +x to the right and +y up. On the screen the top right is the back, so the tall firs stand
    /// there and hide nothing. The yard around the house stays free to build on. Dots mark <see cref="Core"/> and
    /// <see cref="EasternFence"/>.
    /// </summary>
    static readonly string[] Map =
    [
        "A s       T s   .AAA",
        " R    m  T      . AA",
        "            b   .B A",
        "  .####         .ms ",
        "  #             .  M",
        "  # ..          .   ",
        "  # ..          .   ",
        "  #             .  r",
        "       .....    .  R",
        "s      .....    .   ",
        " B     .....    .c  ",
        "b      .....    .  T",
        "       .....    . b ",
        "      L     L   .   ",
        "    l    F      .  s",
        "      c         .  B",
        "M               . m ",
        " m              .r A",
        "b  r       W    .  s",
        " r  b        l  .s A",
    ];

    /// <summary>
    /// Every sign on the map other than a blank or a dot needs an entry here; otherwise the lookup
    /// in Scenery throws. The values are names of buildings, from which Make forms the ids.
    /// </summary>
    static readonly Dictionary<char, string> Legend = new()
    {
        ['#'] = "Fence",
        ['L'] = "Lantern",
        ['F'] = "Campfire",
        ['T'] = "Tree",
        ['B'] = "Beech",
        ['M'] = "Maple",
        ['A'] = "Fir",
        ['s'] = "Sapling",
        ['b'] = "Bush",
        ['l'] = "Log",
        ['m'] = "Mushroom",
        ['c'] = "Crate",
        ['r'] = "Rock",
        ['R'] = "Boulder",
        ['W'] = "Wreck",
    };

    /// <summary>
    /// With the tutorial night, Mara stands alone and the night is already set. Without it, the
    /// account is as if that night were over: a second survivor is there and the night's income has
    /// been added.
    /// </summary>
    public static Account Make(BalanceTree tree, bool withTutorialNight)
    {
        var account = new Account(Player(tree), Village(tree));
        // Core goes first, so that the main building, tower and fence get the ids 1, 2 and 3.
        // Anything placed before them would shift these numbers, and the survivors below would be
        // posted at the wrong buildings.
        foreach (var (family, x, y) in Core.Concat(Scenery(account.Village.environment)))
            account.Place(tree, Id.Building(family), new(new(x, y)));
        // The cells are 4 apart, and five turned pieces fill the column of 20 dots on the map.
        foreach (var cell in EasternFence)
            account.Place(tree, Id.Building("LongFence"), new(cell, IsTurned: true));

        // Building 1 is the main building. The returned id is kept, since the tutorial night has
        // to name its defender.
        var mara = account.Join(tree, Id.Survivor("Mara"), new(spotIndex: 0, new BuildingId(1)));
        if (withTutorialNight)
        {
            // This replaces the season that Village took from the first day. The day is never null
            // here, because Village has just set it.
            account.Village.day!.season = FixedIds.Winter;
            account.Village.day.nightInfo = TutorialNight(mara);
        }
        else
        {
            // Building 2 is the tower, as Core places it second.
            account.Join(tree, Id.Survivor("Odell"), new(spotIndex: 0, new BuildingId(2)));
            // The income is split, as gold and gems belong to the player and the other goods to
            // the village.
            account.Player.currency += Nights.TutorialIncome.currency;
            account.Village.resource += Nights.TutorialIncome.resource;
        }
        return account;
    }

    /// <summary>
    /// The first row of the map is the highest, so the row number is turned round: with 20 rows,
    /// the first gets the offset plus 19 and the last the offset itself. The "A" in the top left
    /// corner thus lands at the offset's x and 19 above its y. Blanks and dots are skipped, as the
    /// dots just mark cells that other lists fill.
    /// </summary>
    static IEnumerable<(string Family, int X, int Y)> Scenery(EnvironmentConfig board) =>
        from row in Map.Index()
        from cell in row.Item.Index()
        where cell.Item is not (' ' or '.')
        select (
            Legend[cell.Item],
            board.buildableOffset.x + cell.Index,
            board.buildableOffset.y + Map.Length - 1 - row.Index
        );

    /// <summary>
    /// Survivors and weapons begin empty, with numbering from 1. The charges for time skips and
    /// mission speed-ups start at the limits from the misc values, so they are full on the first
    /// day.
    /// </summary>
    static PlayerConfig Player(BalanceTree tree) =>
        new()
        {
            _id = PlayerId,
            version = 1,
            currency = new(gold: 50, gem: 10),
            level = LevelConfig.Empty,
            dailyOffer = new(),
            survivor = new() { survivors = [] },
            weapon = new() { index = 1, weapons = [] },
            // The first enemies look like those of the scripted night, so the player isn't told that they are new.
            knownUnits = [Enemies.Starter.TemplateId],
            longestStreak = new(),
            userName = "",
            displayName = "",
            dailyLogin = new(),
            areStartSurvivorSet = true,
            raidHistory = [],
            subscriptions = [],
            memberships = [],
            trophiesRating = new(),
            experienceBoost = new() { experienceBoostTemplateIds = [] },
            promotion = new() { promotions = [] },
            portraits = new() { selected = Faces.OpenPortraits.First(), unlocked = [.. Faces.OpenPortraits] },
            emojis = new() { unlocked = [.. Faces.OpenEmojis] },
            energy = new()
            {
                timeSkip = new() { amount = tree.Misc.time.energyBalanceValues.rechargeLimit },
                missionSpeedUp = new() { amount = tree.Misc.missionSpeedUp.speedUpDailyCap },
            },
            quest = FirstQuest(tree),
            villageIds = [VillageId],
            subVillages = [],
            mainVillageId = new(VillageId),
        };

    static QuestsConfig FirstQuest(BalanceTree tree)
    {
        var id = new QuestId(1);
        var slot = tree.Get<QuestsPerSlotSetupBalanceData>(Quests.StorySlot).balanceValues;
        // The way leads from the story slot to its cycle and from there to the first quest. The
        // cycle needs at least one quest, or the index throws.
        var first = tree.Get<QuestSlotCycleBalanceData>(new(slot.questSlotQuestCycle)).balanceValues.templateIds[0];
        // The quest has taken number 1, so index is 2, the next free one. The same id links the
        // entry in quests with the slot that shows it.
        return new()
        {
            index = 2,
            quests = new()
            {
                [id] = new()
                {
                    questId = id,
                    currentQuest = first,
                    goalAmount = tree.Get<QuestBalanceData>(first).balanceValues.amount,
                },
            },
            slots = new()
            {
                [Quests.StorySlot] = new()
                {
                    questId = id,
                    unlocked = true,
                    requirement = slot.requirement,
                },
            },
            killCollectFactor = 1,
        };
    }

    static VillageConfig Village(BalanceTree tree)
    {
        var grid = tree.Get<GridBalanceValues>(FixedIds.Grid);
        // The village needs two days in this list, the first for today's weather and season and
        // the second for the forecast.
        var days = tree.Get<DayData>(FixedIds.Days).days;
        var missionSlots = tree.Get<MissionSlotsSetupBalanceData>(FixedIds.MissionSlots).balanceValues.slotTemplateIds;
        // Building and survivor numbers start at 1 and the lists are empty, which is why the first
        // building placed gets the id 1. Each mission slot from the tree gets an entry with its
        // own requirement; a slot listed twice would make ToDictionary throw.
        return new()
        {
            _id = VillageId,
            version = 1,
            ownerPlayerId = new(PlayerId),
            environment = new()
            {
                size = grid.size,
                buildableOffset = grid.buildableOffset,
                buildableSize = grid.buildableSize,
            },
            day = new()
            {
                weather = days[0].dayWeather,
                forecastWeather = days[1].dayWeather,
                season = days[0].season,
            },
            days = FixedIds.Days,
            building = new() { index = 1, buildings = [] },
            survivor = new() { index = 1, survivors = [] },
            consumable = Gear(),
            // With more wood, the first evening's harvest would leave no room for the first loot.
            resource = (100.Wood + 40.Food + 60.Ammo).resource,
            mission = new()
            {
                index = 1,
                missions = [],
                slots = missionSlots.ToDictionary(
                    id => id,
                    id => new MissionSlotConfig
                    {
                        requirement = tree.Get<MissionsSlotSetupBalanceData>(id).balanceValues.requirement,
                    }
                ),
            },
            workers = new() { maxWorkers = tree.Misc.maxVillageStarterWorkers },
            units = new()
            {
                trainedUnits = [],
                trainingQueue = new() { queue = [] },
                upgrade = new() { queue = [] },
            },
            shield = new() { boughtShields = [] },
            gameTimeConfig = new() { factor = 1 },
        };
    }

    /// <summary>Every kind is there from the start, so that it can be bought and upgraded.</summary>
    static ConsumablesConfig Gear()
    {
        var slot = new ConsumableSlotId(1);
        var gear = Consumables.Kinds.ToDictionary(
            kind => kind,
            kind => new ConsumableConfig { templateId = Id.Consumable(kind) }
        );
        // Grenades are the one kind with a stock at the start, and they lie in slot 1. The link is
        // kept on both sides, as slotId in the gear and as the class in slots, so a change to one
        // needs the other. slotsIndex is 2 because 1 is taken.
        gear[ConsumableClass.Grenade].amount = 3;
        gear[ConsumableClass.Grenade].slotId = slot;
        return new()
        {
            consumables = gear,
            slots = new() { [slot] = new() { consumableClass = ConsumableClass.Grenade } },
            slotsIndex = 2,
        };
    }

    /// <summary>
    /// The multipliers of 1 leave the enemies as they are. The defender is the survivor who has
    /// just joined in Make, so this can't be built before that.
    /// </summary>
    static NightInfo TutorialNight(SurvivorId defender) =>
        new()
        {
            id = new(FixedIds.TutorialNight.value),
            unitModifiers = new()
            {
                damageMultiplier = 1,
                healthMultiplier = 1,
                attackSpeedMultiplier = 1,
                experienceMultiplier = 1,
            },
            survivorModifiers = SurvivorModifier.Default,
            spawnModifiers = SpawnModifier.Default,
            activeSurvivor = [defender],
            powerRatingRequirement = new(),
            storyTemplateId = FixedIds.Days,
            nightType = NightTypes.Story,
        };
}
