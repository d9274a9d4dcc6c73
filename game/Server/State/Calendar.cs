namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>The village's game time, and its way from one day to the next.</summary>
static class Calendar
{
    /// <summary>How far a client's clock may be ahead of the server's.</summary>
    public const int ToleranceSeconds = 5;

    /// <summary>A time to be saved. The client takes 0 for "never".</summary>
    public static GameTime Stamp(GameTime time) => GameTime.Max(time, new(1));

    extension(CallContext call)
    {
        public GameTime Now => call.TimeAt(call.UtcSeconds);

        /// <summary>The most that a client's clock can show.</summary>
        public GameTime LatestTime => call.TimeAt(call.UtcSeconds + ToleranceSeconds);

        public GameTime EndOfDay => new(GameTimeRules.EndOfDay(call.Offset, call.Balance.GetGameTimeBalanceValues()));

        /// <summary>
        /// When the player acted; the request may have waited in his queue. A time that can't be true gives way to
        /// the server's own.
        /// </summary>
        public GameTime AcceptTime(string field)
        {
            var (said, earliest) = (call.Request.Get<GameTime>(field), call.Private.lastAcceptedTime);
            return call.Private.lastAcceptedTime =
                said >= earliest && said <= call.LatestTime ? said : GameTime.Max(call.Now, earliest);
        }

        public void RequireDay()
        {
            Refuse.Unless(call.Day.nightInfo is null, Refusal.NightInProgress, "It is night.");
            Refuse.Unless(!call.Village.needsRepair, Refusal.VillageNeedsRepair, "The village lies in ruins.");
        }

        public void SkipTime(GameTime span)
        {
            var speed = GameTimeRules.DaySpeed(
                call.Village.gameTimeConfig.factor,
                call.Balance.GetGameTimeBalanceValues()
            );
            call.Day.dayStartUtcSeconds = GameTimeRules.DayStartAfterSkip(
                call.Day.dayStartUtcSeconds,
                span.seconds,
                speed
            );
        }

        /// <summary>Game time goes on where the evening stopped, also when the day keeps its number.</summary>
        public FinishNightResponse BeginDay(int number)
        {
            var (day, days) = (call.Day, call.Balance.GetStory(call.Village.days).days);
            call.Private.lastAcceptedTime = call.EndOfDay;
            day.gameTimeOffset += call.Balance.GetGameTimeBalanceValues().maxSecondsPerDay;
            day.dayStartUtcSeconds = (int)call.UtcSeconds;
            day.number = number;
            day.nightInfo = null;
            (day.weather, day.season) = (days[number].dayWeather, days[number].season);
            day.forecastWeather = days[Math.Min(number + 1, days.Count - 1)].dayWeather;

            call.Player.longestStreak.day = Math.Max(call.Player.longestStreak.day, number);
            call.Player.limitedTimeSkipsUnlocked = number >= call.Balance.GetMisc().limitedTimeSkipDay;
            return new()
            {
                dayWeatherTemplateId = day.weather,
                forecastWeatherTemplateId = day.forecastWeather,
                seasonTemplateId = day.season,
                rewardLoots = [],
                dayStartUtcSeconds = day.dayStartUtcSeconds,
                gameTimeOffset = day.gameTimeOffset,
            };
        }

        int Offset => call.Village.gameTimeConfig.offset + call.Day.gameTimeOffset;

        GameTime TimeAt(long utcSeconds) =>
            new(
                GameTimeRules.Now(
                    Math.Max(utcSeconds, call.Day.dayStartUtcSeconds),
                    call.Day.dayStartUtcSeconds,
                    call.Village.gameTimeConfig.factor,
                    call.Offset,
                    call.Balance.GetGameTimeBalanceValues()
                )
            );
    }
}
