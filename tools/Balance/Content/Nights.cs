/*
 * Writes the nights into the balance tree. AddTo stores the spawning areas, then the tutorial as
 * night 0 and the numbered nights, with plans from FirstNights while its list lasts and from
 * NightComposer after that. Add builds a night from the inside out: groups enter the tree before
 * their wave and waves before the night, since the outer document holds the ids of the inner ones.
 * SetExpectations has to run after AddTo, because it fetches the finished nights to fill in
 * ammunition and power rating.
 */
namespace Balance;

/// <summary>Turns the plans of the nights into their documents: night, waves and groups.</summary>
static class Nights
{
    public static readonly Costs TutorialIncome = 20.Gold + 60.Wood + 20.Food + 30.Ammo;

    /// <summary>Degrees on the board: 0 is +x, 90 is +y.</summary>
    static readonly (Side Side, int From, int Range)[] Areas =
    [
        (Side.East, 340, 40),
        (Side.North, 70, 40),
        (Side.West, 160, 40),
        (Side.South, 250, 40),
        (Side.SouthWall, 265, 10),
        (Side.FenceSide, 125, 20),
        (Side.All, 0, 360),
    ];

    /// <summary>
    /// The index is the difficulty, and a row multiplies what the night itself sets. A further row
    /// needs a further entry in HarderPrizes, which Difficulty reads at index - 1.
    /// </summary>
    static readonly (
        float Rating,
        float Damage,
        float Health,
        float Speed,
        float Experience,
        float Income
    )[] Difficulties =
    [
        (1, 1, 1, 1, 1, 1),
        (1.25f, 1.1f, 1.15f, 1, 1.2f, 1.25f),
        (1.4f, 1.2f, 1.4f, 1.05f, 1.5f, 1.5f),
    ];

    public const int Nightmare = 2;
    /// <summary>
    /// Also turns a boss night into its place in NightStrengths.bossesOnNightmare: night 60 gives
    /// 60 / 5 - 1 = 11, the last of twelve. With a smaller step the later nights would run past the
    /// end of that table.
    /// </summary>
    public const int BossEvery = 5;

    /// <summary>The first win on each of the higher difficulties.</summary>
    static readonly string[] HarderPrizes = ["Night_Grim", "Night_Nightmare"];

    public static bool IsBossNight(int number) => number > 0 && number % BossEvery == 0;

    /// <summary>
    /// Nights bring many weak enemies. The templates keep the strength that raiders are trained for, so the night
    /// weakens them, and shares out its experience among however many there are.
    /// </summary>
    static UnitModifierConfig StrengthIn(int number, NightPlan plan)
    {
        // Has to return before NightStrengths.In, which would read its table at -1.
        if (number == 0)
            return new()
            {
                damageMultiplier = 1,
                healthMultiplier = 1,
                attackSpeedMultiplier = 1,
                experienceMultiplier = 1,
            };

        var experience = plan
            .Waves.SelectMany(wave => wave.Groups)
            .SelectMany(group => group.Enemies)
            .Sum(enemy => enemy.Experience);
        // The night has a fixed sum of experience to give. Divided by what its enemies are worth
        // together, bosses and repeats included, it stays the same for a crowd of any size: twice
        // as many of the same enemies bring half as much each.
        var modifier = new UnitModifierConfig
        {
            attackSpeedMultiplier = 1,
            experienceMultiplier = (Tuning.FirstExperience + Tuning.ExperiencePerNight * (number - 1f)) / experience,
        };
        Weaken(modifier, NightStrengths.In(number));
        return modifier;
    }

    /// <summary>
    /// Sets both values anew and doesn't multiply what was there, so a second call replaces the
    /// first. Speed and experience stay as they are.
    /// </summary>
    public static void Weaken(UnitModifierConfig modifier, float strength) =>
        (modifier.healthMultiplier, modifier.damageMultiplier) = (strength, strength * Tuning.EnemyDamage);

    public static void AddTo(BalanceTree tree)
    {
        // An area spans its range upwards from its first angle, so East runs from 340 to 380,
        // which is 20 again, with 0 in the middle.
        foreach (var (side, from, range) in Areas)
            tree.Add(AreaOf(side), new SpawningAreaData { fromAngle = from, angleRange = range });

        Add(tree, FixedIds.TutorialNight, 0, FirstNights.TutorialNight);
        // Night n is at index n - 1. Past the written list ElementAtOrDefault gives null and
        // Compose takes over; it subtracts the length of the same list, so a night added there
        // also shifts which mixture each later night gets.
        for (var number = 1; number <= Tuning.Nights; number++)
            Add(
                tree,
                Id.Night(number),
                number,
                FirstNights.Plans.ElementAtOrDefault(number - 1) ?? NightComposer.Compose(number)
            );
    }

    /// <summary>A night expects the rating, and names the ammunition, of the reference player on its evening.</summary>
    public static void SetExpectations(BalanceTree tree, IReadOnlyList<PlayedDay> days)
    {
        Expect(FixedIds.TutorialNight, NewAccount.Make(tree, withTutorialNight: true), isMild: true);
        foreach (var day in days)
            Expect(day.Night, day.Evening, NightStrengths.IsMild(day.Number + 1));

        void Expect(TemplateId night, Account account, bool isMild)
        {
            var (values, rating) = (tree.Get<NightBalanceData>(night), account.PowerRating(tree));
            values.ammoCostsBase = account.Ammunition(tree).resource.ammo;
            // A rating of 1000 gives a range of 700 to 1350, or 250 to 1350 on a mild night. The
            // casts cut fractions off.
            values.powerRatingBase = new()
            {
                powerRatingRequirementMin = (int)(rating * (isMild ? 0.25 : 0.7)),
                powerRatingRequirementExpected = rating,
                powerRatingRequirementMax = (int)(rating * 1.35),
                expectedSurvivorCount = account.Village.survivor.survivors.Count,
            };
        }
    }

    static TemplateId AreaOf(Side side) => Id.Of("spawnAreas", $"Area_{side}");

    static void Add(BalanceTree tree, TemplateId id, int number, NightPlan plan)
    {
        var kinds = plan.Waves.SelectMany(wave => wave.Groups).SelectMany(group => group.Enemies).Distinct();
        tree.Add(
            id,
            new NightBalanceData
            {
                waves =
                [
                    .. plan.Waves.Select((wave, i) => AddWave(tree, $"{Id.Item(id)}_W{i + 1}", wave, isFirst: i == 0)),
                ],
                everyTimeRewardLootIds = [Id.Reward("Night")],
                unitModifierBase = StrengthIn(number, plan),
                difficulties = Curve.Table(Difficulties.Length, i => Difficulty(i, number, plan)),
                nightDetails = new()
                {
                    difficulty = 1 + number / 4,
                    elite = IsBossNight(number),
                    warning = IsBossNight(number),
                    comment = plan.Comment ?? Id.DescriptionKey(id),
                    showWeather = true,
                    weather = Calendar.WeatherInNight(number),
                    unitTypeTemplateIds = [.. kinds.Select(enemy => enemy.TemplateId)],
                },
            }
        );
    }

    static WaveSpawningData AddWave(BalanceTree tree, string name, Wave wave, bool isFirst)
    {
        // Select is lazy: the groups enter the tree when the spread in WaveData runs through them.
        // Going through this sequence twice would add them twice.
        var groups = wave.Groups.Select(
            (group, i) =>
                new UnitGroupSpawningData
                {
                    unitGroup = tree.Add(
                        Id.Of("unitGroups", $"{name}_G{i + 1}"),
                        new UnitGroupData { unitTemplateIds = [.. group.Enemies.Select(enemy => enemy.TemplateId)] }
                    ),
                    spawnArea = new() { assetPaths = [AreaOf(group.Side).value] },
                    waveSpawnDelay = group.Delay,
                }
        );
        return new()
        {
            spawnDelay = wave.Delay,
            wave = tree.Add(Id.Of("waves", name), new WaveData { unitGroups = [.. groups] }),
            spawnTiming =
                isFirst ? SpawnTiming.AfterSpawn
                : wave.ComesTogether ? SpawnTiming.With
                : SpawnTiming.AfterDeath,
        };
    }

    static NightDifficultyConfig Difficulty(int index, int number, NightPlan plan)
    {
        var row = Difficulties[index];
        // Night 15 on Nightmare takes 1.9 from the table, so damage becomes 1.2 * 1.9 = 2.28 and
        // health 1.4 * 1.9 = 2.66. Speed and experience take no part in it.
        var more = index == Nightmare ? NightStrengths.MoreOnNightmare(number) : 1;
        return new()
        {
            firstTimeRewardLootIds = [Id.Reward(index == 0 ? plan.Prize ?? "Night_First" : HarderPrizes[index - 1])],
            firstTimeRewardCosts = (FirstWinIncome(number) * row.Income).AsIncome,
            powerRatingMultiplier = row.Rating,
            unitModifierMultiplier = new()
            {
                damageMultiplier = row.Damage * more,
                healthMultiplier = row.Health * more,
                attackSpeedMultiplier = row.Speed,
                experienceMultiplier = row.Experience,
            },
        };
    }

    static Costs FirstWinIncome(int number)
    {
        if (number == 0)
            return TutorialIncome;

        // A night helps out, and the day's work feeds the village: these stay below half of what it produces, below
        // a day's meals and below the ammunition that the night takes.
        var step = Math.Min(number, 20);
        // Night 10 gives 48 gold, 110 wood, 10 food, 14 ammunition, 35 stone and 13 parts. Food
        // and ammunition stop growing at night 20, while the others go on.
        return (8 + 4 * number).Gold
            + (30 + 8 * number).Wood
            + (5 + step / 2).Food
            + (4 + step).Ammo
            + (number >= 3 ? 5 + 3 * number : 0).Stone
            + (number >= 5 ? 3 + number : 0).Parts;
    }
}
