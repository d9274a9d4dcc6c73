namespace Balance;

/// <summary>The board, the clock and the row of days.</summary>
static class Calendar
{
    const int DaysPerSeason = 15;

    /// <summary>Winter stops the harvest, so only the tutorial night has it.</summary>
    static readonly string[] Seasons = ["Spring", "Summer", "Autumn"];

    public static void AddTo(BalanceTree tree)
    {
        tree.Add(
            FixedIds.GameTime,
            new GameTimeBalanceData
            {
                balanceValues = new() { maxSecondsPerDay = Tuning.DaySeconds, timeScale = Tuning.TimeScale },
            }
        );
        tree.Add(
            FixedIds.Grid,
            new GridBalanceValues
            {
                size = new(40, 40),
                buildableOffset = new(10, 10),
                buildableSize = new(20, 20),
            }
        );

        tree.Add(FixedIds.Winter, new SeasonBalanceData());
        foreach (var season in Seasons)
            tree.Add(Id.Of("seasons", season), new SeasonBalanceData { balanceValues = new() { harvesting = true } });
        tree.Add(FixedIds.Sunny, new WeatherBalanceData());
        tree.Add(Rain, new WeatherBalanceData());

        tree.Add(
            FixedIds.Days,
            new DayData { storyType = StoryType.Difficulties, days = [.. Curve.Table(Tuning.Nights, Day)] }
        );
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

    public static TemplateId WeatherOn(int day) => day % 5 == 4 ? Rain : FixedIds.Sunny;

    static TemplateId Rain => Id.Of("weathers", "Rain");

    static DaySetupData Day(int day) =>
        new()
        {
            night = Id.Night(day + 1),
            dayWeather = WeatherOn(day),
            season = Id.Of("seasons", Seasons[day / DaysPerSeason % Seasons.Length]),
        };
}
