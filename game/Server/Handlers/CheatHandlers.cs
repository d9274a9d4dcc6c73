/*
 * Runs developer commands on the caller's own game. RequestCheats hands out the names and
 * arguments of the commands, and Cheat takes a name with its numbers, finds the entry in the
 * shared table and runs it. The commands for the clock's factor and offset both change the
 * village's gameTimeConfig and end in TellTime, so that the client hears of the new clock.
 */
namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>What a developer may change at once. A server that wasn't started for debugging offers none of it.</summary>
static class CheatHandlers
{
    /// <summary>
    /// RequestCheats has to answer everybody, so it looks at the Debug setting itself, while Cheat
    /// is marked as DebugOnly.
    /// </summary>
    public static readonly CallFamily Calls = new()
    {
        { RequestCheats, CallTraits.ReadOnly },
        { Cheat, CallTraits.DebugOnly },
    };

    const int GoldGift = 1000;
    const int LongestLeapSeconds = 10 * UtcTimeService.SecondsPerDay;
    const int FastestClock = 1000;

    /// <summary>
    /// The key is what the client sends as cheatKey. The strings after the action set how many
    /// numbers Cheat demands, so an action that reads values[0] needs one string here. The casts to
    /// int cut off the fraction: 2.9 becomes day 2.
    /// </summary>
    static readonly Dictionary<string, CheatEntry> cheats = new()
    {
        ["GrantGold"] = new((call, _) => call.Earn(Income.Gold(GoldGift))),
        ["GrantResources"] = new((call, _) => call.Earn(new(call.Storage))),
        ["GrantAllSurvivorsExperience"] = new((call, _) => GrantSurvivorsExperience(call)),
        ["SkipTime"] = new((call, _) => EndDay(call)),
        ["SetDay"] = new((call, values) => SetDay(call, (int)values[0]), "day_Day"),
        ["PlayTutorial"] = new((call, _) => PlayTutorial(call)),
        ["SkipTutorial"] = new((call, _) => SkipTutorial(call)),
        ["SetGameTimeFactor"] = new((call, values) => SetGameTimeFactor(call, (float)values[0]), "factor_Number"),
        ["AddGameTimeOffset"] = new((call, values) => AddGameTimeOffset(call, (int)values[0]), "seconds_Number"),
    };

    /// <summary>Any client may ask, since a refusal would restart it.</summary>
    public static void RequestCheats(CallContext call)
    {
        var isForDevelopers = call.Server.Settings.Debug;
        call.Reply.Add(
            new RequestCheatsResponse
            {
                cheats = isForDevelopers ? cheats.ToDictionary(cheat => cheat.Key, cheat => cheat.Value.Arguments) : [],
                balanceValueIds = isForDevelopers ? call.Balance.GetAllJSONIds() : [],
            }
        );
    }

    public static void Cheat(CallContext call)
    {
        var cheat = cheats.GetValueOrDefault(call.Request.Get<string>("cheatKey"))
            ?? throw Refusal.BadRequest.Because("There is no such cheat.");
        var values = call.Request.Get<double[]>("cheatParams");
        // The actions index into the values without a check of their own, so the count must match
        // before one runs.
        Refuse.Unless(values.Length == cheat.Arguments.Length, Refusal.BadRequest, "cheatParams");
        cheat.Run(call, values);
    }

    static void GrantSurvivorsExperience(CallContext call)
    {
        // Sets the experience to what the next level needs and doesn't add to it, so a second run
        // changes nothing more. The level itself stays, and a survivor for whom the balance has no
        // entry is left out.
        foreach (var (id, survivor) in call.Player.survivor.survivors)
        {
            if (call.Balance.TryGetSurvivorLevel(id, survivor.level.level) is { } next)
                survivor.level.experience = next.expNeededForLevelUp;
        }
    }

    static void EndDay(CallContext call)
    {
        // The accepted time moves to the end of the day together with the clock.
        call.RequireDay();
        call.SkipTime(call.EndOfDay - call.Now);
        call.Private.lastAcceptedTime = call.EndOfDay;
    }

    static void SetDay(CallContext call, int day)
    {
        Refuse.Unless(
            day >= 0 && day < call.Balance.GetStory(call.Village.days).days.Count,
            Refusal.BadRequest,
            "The story has no such day."
        );
        // Days before the new one need a result. For day 3, nights 0, 1 and 2 get one star, but
        // TryAdd leaves stars that were already earned.
        for (var night = 0; night < day; night++)
            call.Private.stars.TryAdd(night, 1);
        call.BeginDay(day);
    }

    static void PlayTutorial(CallContext call)
    {
        // The copy made by "with" differs only in its folder, so the server's own data stays as it
        // is.
        var data = call.Server.Data;
        ConnectHandlers.BeginAnew(call, data with { Folder = data.Folder.BeforeFirstNight });
    }

    static void SkipTutorial(CallContext call)
    {
        // A player who is in the night of day 0 is first put back to the start of that day.
        if (call.Day is { number: 0, nightInfo: not null })
            call.BeginDay(0);
        var quests = call.Player.quest.quests;
        // Searches afresh after each completion, since completing a quest may change the
        // collection. Tutorial quests that only appear on the way are caught too.
        while (quests.Values.FirstOrDefault(quest => Quests.ValuesOf(call, quest).tutorial) is { } quest)
            call.Complete(quest);
    }

    /// <summary>
    /// Changes how fast the village's day goes by, and keeps its hour. Work that was dated later than now could else
    /// never be finished.
    /// </summary>
    static void SetGameTimeFactor(CallContext call, float factor)
    {
        // A factor that is not a number fails both comparisons and is refused as well.
        Refuse.Unless(factor is >= 0 and <= FastestClock, Refusal.BadRequest, "The clock can't go that fast.");
        // The time must be read before the factor changes. If it was 5000 and the new factor makes
        // it 4200, the offset grows by 800 and the clock reads 5000 again.
        var (clock, before) = (call.Village.gameTimeConfig, call.Now);
        clock.factor = factor;
        clock.offset += (before - call.Now).seconds;
        TellTime(call);
    }

    static void AddGameTimeOffset(CallContext call, int seconds)
    {
        // Negative leaps are refused, so this command can't turn the clock back. The limit is for
        // one call, and the offsets of several calls add up.
        Refuse.Unless(seconds is >= 0 and <= LongestLeapSeconds, Refusal.BadRequest, "Time can't leap that far.");
        call.Village.gameTimeConfig.offset += seconds;
        TellTime(call);
    }

    static void TellTime(CallContext call)
    {
        var clock = call.Village.gameTimeConfig;
        call.Push(new GameTimeOffsetResponse { factor = clock.factor, offset = clock.offset });
    }

    /// <param name="Arguments">
    /// Each as its name and its kind. The debug window makes an editor from them; the values come back as numbers.
    /// </param>
    sealed record CheatEntry(Action<CallContext, double[]> Run, params string[] Arguments);
}
