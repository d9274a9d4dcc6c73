/*
 * Adds the leaderboards, the monthly seasons with their leagues and chests, the weekly challenge
 * and the weekend event to the balance tree, along with their texts. AddTo runs the steps, and the
 * rewards come first, built with the helpers of Rewards. Seasons and challenge then refer to those
 * rewards by id, while the event reads the Night reward from the tree and copies its tiers.
 * Rewards.AddTo therefore has to run before this. The bracket table sets the length of the
 * leagues, the trophy limits and the season chests, so they stay in step.
 */
using RewardType = Wrenfield.Dunmarrow.DMShared.RewardBalanceValues.Type;
using Visual = Wrenfield.Dunmarrow.DMShared.RewardBalanceValues.VisualLootType;

namespace Balance;

/// <summary>What players measure themselves by: leaderboards, leagues, a season each month, and what lasts some days only.</summary>
static class Seasons
{
    const int Hour = 3600;
    const int Day = 24 * Hour;
    /// <summary>
    /// The challenge measures its length in minutes, while the events use the seconds above.
    /// </summary>
    const int MinutesPerDay = 24 * 60;
    const int FirstYear = 2025;
    const int FirstMonth = 4;

    /// <summary>Times are 32-bit seconds, which end in January 2038.</summary>
    const int LastYear = 2037;

    /// <summary>The brackets from the lowest to the highest.</summary>
    static readonly (string Name, int Trophies)[] brackets =
    [
        ("Timber", 0),
        ("Stone", 150),
        ("Iron", 500),
        ("Silver", 1200),
        ("Gold", 2500),
    ];

    /// <summary>The names of the seasons by month, January first.</summary>
    static readonly string[] names =
    [
        "The Long Frost",
        "Thin Ice",
        "First Thaw",
        "The Long Watch",
        "Green Shoots",
        "Short Nights",
        "Dust and Thunder",
        "Dry Wells",
        "Harvest Moon",
        "Falling Leaves",
        "Fog Season",
        "Candles Out",
    ];

    /// <summary>
    /// Needs the bags and the Night reward of Rewards in the tree: AddRewards looks up bags by
    /// size, and AddEvents reads the tiers of Night.
    /// </summary>
    public static void AddTo(BalanceTree tree)
    {
        AddRewards(tree);
        AddBoards(tree);
        AddSeasons(tree);
        AddChallenge(tree);
        AddEvents(tree);
    }

    /// <summary>The first tab is the one that the screen opens with.</summary>
    static void AddBoards(BalanceTree tree) =>
        tree.Add(
            FixedIds.Leaderboards,
            new LeaderboardsSetupBalanceData
            {
                balanceValues = new()
                {
                    leaderboards =
                    [
                        AddBoard(tree, "League", LeaderboardType.League, LeaderboardService.TrophiesShortCode),
                        AddBoard(tree, "Score", LeaderboardType.Score, LeaderboardService.TrophiesShortCode),
                        AddBoard(tree, "Previous", LeaderboardType.Score, LeaderboardService.PreviousTrophiesShortCode),
                        AddBoard(tree, "Clans", LeaderboardType.Clan, "Clans"),
                    ],
                },
            }
        );

    /// <summary>
    /// League and Score share one short code, so they show the same trophies and differ only in
    /// their type.
    /// </summary>
    static TemplateId AddBoard(BalanceTree tree, string name, LeaderboardType type, string shortCode)
    {
        var id = Id.Of("leaderboards", $"Leaderboard_{name}");
        // With any other age, ranks that come into view while a page loads would stay empty until it is that old.
        var config = new LeaderboardConfig { shortCode = shortCode, updateAfterSeconds = 0 };
        return tree.Add(
            id,
            new LeaderboardBalanceData
            {
                balanceValues = new()
                {
                    type = type,
                    entryCount = 50,
                    leaderboardConfig = config,
                },
            }
        );
    }

    static void AddSeasons(BalanceTree tree)
    {
        // Filled once and then given to every season, so all seasons have the same brackets and
        // leagues. Position i stands for the same bracket in both arrays.
        var (ratings, leagues) = (new TemplateId[brackets.Length], new TemplateId[brackets.Length]);
        foreach (var (i, (name, _)) in brackets.Index())
        {
            // Brackets count from 0 and ids from 1, so Timber is RatingBracket_01 and League_01.
            ratings[i] = tree.Add(Id.Of("ratingBracket", $"RatingBracket_{i + 1:00}"), new RatingBracketBalanceData());
            leagues[i] = tree.Add(
                Id.Of("league", $"League_{i + 1:00}"),
                new LeagueBalanceData { balanceValues = new() { maxPlayerCount = 50 } }
            );
            tree.Texts.Add(ratings[i].value, name);
            tree.Texts.Add(leagues[i].value, new("{0} League", (Phrase)name));
        }

        var seasons = new List<TemplateId>();
        // Runs from April 2025 to December 2037, which makes 153 seasons. The last one ends on 1
        // January 2038, still within 32 bits; one more year would overflow the casts below.
        for (var start = new DateTime(FirstYear, FirstMonth, 1); start.Year <= LastYear; start = start.AddMonths(1))
        {
            // Counts the seasons added so far, so the numbers have no gaps. They hang on the first
            // month: an earlier start would renumber all seasons and change their ids.
            var number = seasons.Count + 1;
            var id = Id.Of("competitiveSeasons", $"Season_{number:00}");
            // Each season ends in the very second in which the next begins, at midnight UTC on the
            // first of the month. The zero offset keeps the time zone of the machine out of it.
            // The main reward is that of the highest bracket, Season_5.
            var season = new CompetitiveSeasonBalanceValues
            {
                startUtcSeconds = (int)new DateTimeOffset(start, TimeSpan.Zero).ToUnixTimeSeconds(),
                endUtcSeconds = (int)new DateTimeOffset(start.AddMonths(1), TimeSpan.Zero).ToUnixTimeSeconds(),
                competitiveSeasonNumber = number,
                mainRewardItem = "figure/loot/LeagueChest",
                mainRewardLoca = RewardOf(brackets.Length - 1).value,
                ratingBracketRatingRequirements =
                [
                    .. brackets.Select(bracket => new RatingBracketRatingRequirement
                    {
                        type = RatingRequirementType.Trophy,
                        value = bracket.Trophies,
                    }),
                ],
                ratingBracketTemplateIds = ratings,
                leagueTemplateIds = leagues,
                completionRewardTemplateIds = Curve.Table(brackets.Length, RewardOf),
            };
            seasons.Add(tree.Add(id, new CompetitiveSeasonBalanceData { balanceValues = season }));
            // Names go by calendar month and repeat each year: the first season starts in April
            // and takes the fourth name, The Long Watch.
            tree.Texts.Add(id.value, names[start.Month - 1]);
        }
        tree.Add(
            FixedIds.CompetitiveSeasons,
            new CompetitiveSeasonSetupBalanceData
            {
                balanceValues = new() { competitiveSeasonTemplateIds = [.. seasons] },
            }
        );
    }

    /// <summary>
    /// Brackets count from 0, rewards from 1: bracket 0 gets Season_1. AddRewards has to add one
    /// for each bracket, as the seasons only hold the ids.
    /// </summary>
    static TemplateId RewardOf(int bracket) => Id.Reward($"Season_{bracket + 1}");

    /// <summary>The result of a season closes with the menu of the cases, so each bracket gives one.</summary>
    static void AddRewards(BalanceTree tree)
    {
        // Goes through AddCase, so its finds grow with the farmhouse. The chests of the brackets
        // below use AddPick and hold the same bags for everyone, with only the number of finds
        // rising.
        AddCase("SeasonDay", Visual.CommonBag, picks: 2, ("Wood", 35), ("Ammo", 35), ("Gold", 30));
        foreach (var (i, (league, _)) in brackets.Index())
        {
            // Cuts the prefix off the id, because AddPick puts it on again. Taking the name from
            // RewardOf keeps the chest under the id that the seasons refer to.
            var name = Id.Item(RewardOf(i))["Reward_".Length..];
            // The lowest bracket gets 2 finds and the highest, the fifth, gets 6. The weights add
            // up to 100 in each of them.
            Rewards.AddPick(
                tree,
                name,
                Visual.LeagueChest,
                name,
                [
                    ("Gold", 40),
                    ("Grenade", 10),
                    ("Molotov", 10),
                    ("Turret", 10),
                    ("Parts", 10),
                    (Faces.SeasonPortrait, 10),
                    (Faces.Emoji, 10),
                ],
                picks: i + 2
            );
            tree.Texts.Add(RewardOf(i).value, new("{0} chest", (Phrase)league));
            // Has to state the same number as the picks above, i + 2, or the text would promise
            // something else than the chest gives.
            tree.Texts.Add(RewardOf(i).value + ".description", new("{0} finds", i + 2));
        }
        AddCase("Challenge_Goods", Visual.CommonBag, picks: 2, ("Wood", 40), ("Stone", 30), ("Food", 30));
        Rewards.AddPick(
            tree,
            "Challenge_Gear",
            Visual.ValuableBag,
            "Challenge_Gear",
            [("Grenade", 40), ("Flare", 30), ("Molotov", 30)],
            picks: 2
        );
        // Portrait and emoji have no sizes, so AddCase keeps their names as they are, while Gold
        // becomes Gold_2 and so on.
        AddCase(
            "Challenge_Gold",
            Visual.RareBag,
            picks: 3,
            ("Gold", 70),
            (Faces.ChallengePortrait, 15),
            (Faces.Emoji, 15)
        );

        // Uses the reward's name for its table too, which gives each case here tables of its own.
        void AddCase(string name, Visual visual, int picks, params (string Bag, int Weight)[] bags) =>
            Rewards.AddCase(tree, name, visual, name, picks, bags);
    }

    /// <summary>Adds the challenge, which runs from Monday to Monday. Its first step takes one night.</summary>
    static void AddChallenge(BalanceTree tree)
    {
        const int Steps = 10;
        // The ten steps go through this list twice, so steps 5 and 10 bring the gold. Holders of
        // the gold pass get Challenge_Gold at each step.
        string[] normal = ["Challenge_Goods", "Challenge_Gear", "Challenge_Goods", "Challenge_Gear", "Challenge_Gold"];
        // The steps lie 15, 20, 25 points apart and so on. The division by 2 leaves no remainder,
        // because i + 1 and i + 4 differ by 3 and one of them is even. A night's factor of 10
        // matches the first step; changing either breaks that.
        var challenge = tree.Add(
            Id.Of("limitedChallenges", "Challenge_Week"),
            new LimitedChallengeBalanceData
            {
                balanceValues = new()
                {
                    eventDurationMinutes = 7 * MinutesPerDay,
                    scoreScale = new()
                    {
                        nightScaleFactor = 10,
                        missionScaleFactor = 5,
                        questsScaleFactor = 5,
                        buildingScaleFactor = 2,
                    },
                    rewards = Curve.Table(Steps, i => new LimitedChallengeReward
                    {
                        rewardId = Id.Reward(normal[i % normal.Length]),
                        goldPassRewardId = Id.Reward("Challenge_Gold"),
                        // 10, 25, 45, 70 … 325
                        scoreNeeded = 5 * (i + 1) * (i + 4) / 2,
                    }),
                    hasBuyableGoldpass = true,
                },
            }
        );
        tree.Texts.Add(challenge.value, "Week of the Watch");
        tree.Add(
            FixedIds.LimitedChallenges,
            new LimitedChallengesSetupBalanceData { balanceValues = new() { limitedChallengeIds = [challenge] } }
        );
    }

    /// <summary>Adds the events. On Saturday and Sunday the sack of a won night holds two finds in place of one.</summary>
    static void AddEvents(BalanceTree tree)
    {
        // The event replaces the rewards behind the tiers and not Night itself, which only leads
        // to them and has no picks to double. The level of the farmhouse thus still decides which
        // one a player gets.
        var usual = tree.Get<RewardBalanceData>(Id.Reward("Night")).balanceValues.rewardTiers;
        // 5 April 2025 is a Saturday, and two days out of every seven keep the event on weekends,
        // in UTC. With another first year or month, the day has to be chosen anew. Building the
        // overrides also adds the doubled rewards to the tree.
        var weekend = new LimitedEventBalanceValues
        {
            firstStartUtcSeconds = new DateTimeOffset(FirstYear, FirstMonth, 5, 0, 0, 0, default).ToUnixTimeSeconds(),
            durationSeconds = 2 * Day,
            repeatSeconds = 7 * Day,
            templateIdOverrides =
            [
                .. usual.Select(tier => new TemplateIdOverride
                {
                    templateId = tier.rewardTemplateId,
                    replacement = AddDoubled(tree, tier.rewardTemplateId),
                }),
            ],
            eventStartPopup = new()
            {
                locaTitle = "Event_Weekend_Title",
                locaText = "Event_Weekend_Text",
                imageKey = "figure/loot/ValuableBag",
                openRule = BackendPopupOpenRule.OnlyOnHudDay,
                locaImageText = "Event_Weekend_Image",
            },
        };
        // The popup holds only the keys, so its three texts are added under the same ones, read
        // back from it to avoid a second spelling.
        tree.Texts.Add(weekend.eventStartPopup.locaTitle, "Weekend of Plenty");
        tree.Texts.Add(
            weekend.eventStartPopup.locaText,
            "At the weekend, the sack of each night that you win holds two finds in place of one."
        );
        tree.Texts.Add(weekend.eventStartPopup.locaImageText, "Two finds in the night's sack");
        tree.Add(
            FixedIds.LimitedEvents,
            new LimitedEventsSetupBalanceData { balanceValues = new() { events = [weekend] } }
        );
    }

    static TemplateId AddDoubled(BalanceTree tree, TemplateId reward)
    {
        // Works on a copy, since doubling the stored reward would give two finds on weekdays too.
        // The copy keeps the ids of its tables and so draws with the same odds.
        var doubled = Json.Copy(tree.Get<RewardBalanceData>(reward));
        // Doubles each table's count: a night's [1] becomes [2].
        doubled.balanceValues.pickCounts = [.. doubled.balanceValues.pickCounts.Select(count => 2 * count)];
        return tree.Add(new($"{reward.value}_Weekend"), doubled);
    }
}
