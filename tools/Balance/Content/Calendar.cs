/*
 * Fills the balance tree with the clock, the building grid, the seasons, the weathers and the row
 * of days. AddTo adds them in turn and hands Day to Curve.Table, which asks it for one setup per
 * day index. Day indexes count from 0 and night numbers from 1, so day index 4 leads into night 5.
 * Days point at seasons and weathers by ids built from names, so a changed name must change at
 * both ends. WeatherInNight answers by night number and falls back on WeatherOn when no rough
 * weather is due.
 */
namespace Balance;

/// <summary>The board, the clock and the row of days.</summary>
static class Calendar
{
    const int DaysPerSeason = 15;

    /// <summary>
    /// The order is the order of the year, because Day picks by position. The names also end the
    /// season ids.
    /// </summary>
    static readonly string[] Seasons = ["Spring", "Summer", "Autumn", "Winter"];

    public static void AddTo(BalanceTree tree)
    {
        tree.Add(
            FixedIds.GameTime,
            new GameTimeBalanceData
            {
                balanceValues = new() { maxSecondsPerDay = Tuning.DaySeconds, timeScale = Tuning.TimeScale },
            }
        );
        // The offset of 10 and the size of 20 leave a margin of 10 on each side of the 40 by 40
        // board, so the three figures must change together.
        tree.Add(
            FixedIds.Grid,
            new GridBalanceValues
            {
                size = new(40, 40),
                buildableOffset = new(10, 10),
                buildableSize = new(20, 20),
            }
        );

        foreach (var season in Seasons)
            tree.Add(Id.Of("seasons", season), new SeasonBalanceData { balanceValues = new() { harvesting = true } });
        tree.Add(FixedIds.Sunny, new WeatherBalanceData());
        // Sunny and Rain get no weapon, so unlike the three weathers below they don't strike.
        tree.Add(Rain, new WeatherBalanceData());
        // Both strike at the village, and at whoever stands beside the place they hit.
        AddRoughWeather(tree, Storm, Projectiles.Lightning, damage: 90, everyTicks: 210);
        AddRoughWeather(tree, Hail, Projectiles.Hailstone, damage: 22, everyTicks: 45);
        // A gust numbs the guards where it strikes, and whoever walks there.
        AddRoughWeather(tree, Blizzard, Projectiles.Gust, damage: 12, everyTicks: 150);

        tree.Add(
            FixedIds.Days,
            new DayData { storyType = StoryType.Difficulties, days = [.. Curve.Table(Tuning.Nights, Day)] }
        );
        // The indexes run 4, 9, 14 and so on, the last of each five. The integer division drops an
        // incomplete five at the end.
        tree.Add(
            FixedIds.NightMilestones,
            new NightMilestoneBalanceData
            {
                balanceValues = new()
                {
                    milestones = Curve.Table(Tuning.Nights / 5, i => new NightMilestone { nightIndex = 5 * i + 4 }),
                },
            }
        );
    }

    /// <summary>In winter it snows anyway.</summary>
    public static TemplateId WeatherOn(int day) => day % 5 == 4 && day < FirstWinterNight - 1 ? Rain : FixedIds.Sunny;

    /// <summary>
    /// The 13th night brings the first thunderstorm, the 23rd the first hail and the 46th, when winter begins, the first
    /// blizzard. Their days are only grey.
    /// </summary>
    public static TemplateId WeatherInNight(int number) =>
        (number % 20) switch
        {
            13 => Storm,
            3 when number > 20 => Hail,
            6 or 11 or 16 when number > FirstWinterNight - 1 => Blizzard,
            _ => WeatherOn(Math.Max(0, number - 1)),
        };

    /// <summary>
    /// A night number, 3 * 15 + 1 = 46, which is why WeatherOn takes one off before comparing it
    /// with a day index: the last rain falls on day index 44. In WeatherInNight the condition
    /// guards 6, 11 and 16 alike, so night 46 (46 % 20 = 6) brings a blizzard, while night 6 falls
    /// through to day index 5 and is sunny.
    /// </summary>
    const int FirstWinterNight = 3 * DaysPerSeason + 1;

    static TemplateId Storm => Id.Of("weathers", "Storm");
    static TemplateId Hail => Id.Of("weathers", "Hail");
    static TemplateId Blizzard => Id.Of("weathers", "Blizzard");
    static TemplateId Rain => Id.Of("weathers", "Rain");

    /// <summary>
    /// The inner Add runs first and returns the id of the weapon, which the weather then carries.
    /// Hail and Blizzard share one damage type, and Storm alone differs. The pause between shots
    /// spreads from half to one and a half times everyTicks in whole ticks, so 45 gives 22 to 67.
    /// </summary>
    static void AddRoughWeather(BalanceTree tree, TemplateId id, TemplateId projectile, int damage, int everyTicks) =>
        tree.Add(
            id,
            new WeatherBalanceData
            {
                balanceValues = new()
                {
                    weaponTemplateId = tree.Add(
                        Id.Weapon($"weather_{Id.Item(id).ToLowerInvariant()}", 1),
                        new WeaponBalanceValues
                        {
                            quality = 1,
                            rarity = WeaponRarity.Common,
                            weaponTypeId = WeaponType.Enemy,
                            damageType = id == Storm ? DamageType.Electro : DamageType.Hail,
                            range = 1,
                            damage = damage,
                            accuracy = new() { value = 1 },
                            crit = new() { multiplier = 1 },
                            cooldown = everyTicks,
                            perShotCooldown = new() { min = everyTicks / 2, max = everyTicks * 3 / 2 },
                            perShotBuildingTargets =
                            [
                                BuildingClass.Tower,
                                BuildingClass.Warehouse,
                                BuildingClass.Lumbermill,
                                BuildingClass.AmmoFactory,
                                BuildingClass.Fence,
                            ],
                            areaOfEffect = 1.5f,
                            pierce = 1,
                            possibleTargets = DamageTargetType.All,
                            magazine = new() { capacity = 1 },
                            projectileLevelValues = Projectiles.Always(projectile),
                        }
                    ),
                },
            }
        );

    /// <summary>
    /// Day index 45 gives night 46 and season 45 / 15 = 3, Winter. The remainder starts the year
    /// again: index 60 gives 4 % 4 = 0, Spring.
    /// </summary>
    static DaySetupData Day(int day) =>
        new()
        {
            night = Id.Night(day + 1),
            dayWeather = WeatherOn(day),
            season = Id.Of("seasons", Seasons[day / DaysPerSeason % Seasons.Length]),
        };
}
