namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>The village's game time, and its way from one day to the next.</summary>
static class Calendar
{
    /// <summary>How far a client's clock may be ahead of the server's.</summary>
    public const int ToleranceSeconds = 5;

    /// <summary>A time to be saved. The client takes 0 for "never".</summary>
    public static GameTime Stamp(GameTime time) => GameTime.Max(time, new(1));

    extension(PlayerScope scope)
    {
        public GameTime Now => scope.TimeAt(scope.UtcSeconds);

        /// <summary>The most that a client's clock can show.</summary>
        public GameTime LatestTime => scope.TimeAt(scope.UtcSeconds + ToleranceSeconds);

        public GameTime EndOfDay => new(GameTimeRules.EndOfDay(scope.Offset, scope.Balance.GetGameTimeBalanceValues()));

        public void RequireDay()
        {
            Refuse.Unless(scope.Day.nightInfo is null, Refusal.NightInProgress, "It is night.");
            Refuse.Unless(!scope.Village.needsRepair, Refusal.VillageNeedsRepair, "The village lies in ruins.");
        }

        public void SkipTime(GameTime span)
        {
            var speed = GameTimeRules.DaySpeed(
                scope.Village.gameTimeConfig.factor,
                scope.Balance.GetGameTimeBalanceValues()
            );
            scope.Day.dayStartUtcSeconds = GameTimeRules.DayStartAfterSkip(
                scope.Day.dayStartUtcSeconds,
                span.seconds,
                speed
            );
        }

        /// <summary>Takes out of a client's settings what they say of the day's clock.</summary>
        public void FollowClock(Dictionary<string, int>? settings)
        {
            if (settings?.Remove(DayClockRules.StopsKey, out var stop) == true)
                scope.StopDay(stop);
            if (settings?.Remove(DayClockRules.GoesOnKey, out var end) == true)
                scope.GoOnWithDay(end);
        }

        public void GoOnWithDay(long utcSeconds)
        {
            if (scope.Private.dayStoppedUtcSeconds is not 0 and var stop)
                scope.Day.dayStartUtcSeconds = DayClockRules.DayStartAfterStop(
                    scope.Day.dayStartUtcSeconds,
                    stop,
                    Math.Min(utcSeconds, scope.UtcSeconds + ToleranceSeconds)
                );
            scope.Private.dayStoppedUtcSeconds = 0;
        }

        /// <summary>Game time goes on where the evening stopped, also when the day keeps its number.</summary>
        public FinishNightResponse BeginDay(int number)
        {
            var (day, days) = (scope.Day, scope.Balance.GetStory(scope.Village.days).days);
            scope.Private.lastAcceptedTime = scope.EndOfDay;
            day.gameTimeOffset += scope.Balance.GetGameTimeBalanceValues().maxSecondsPerDay;
            day.dayStartUtcSeconds = (int)scope.UtcSeconds;
            // Its clock stands until the player has seen what the night brought.
            scope.Private.dayStoppedUtcSeconds = scope.UtcSeconds;
            day.number = number;
            day.nightInfo = null;
            // The days after the last night are like the day before it.
            var (today, tomorrow) = (
                days[Math.Min(number, days.Count - 1)],
                days[Math.Min(number + 1, days.Count - 1)]
            );
            (day.weather, day.season, day.forecastWeather) = (today.dayWeather, today.season, tomorrow.dayWeather);

            if (number > scope.Player.longestStreak.day)
            {
                scope.Player.longestStreak.day = number;
                scope.KeepCopy(VillageType.Record);
            }
            scope.Player.limitedTimeSkipsUnlocked = number >= scope.Balance.GetMisc().limitedTimeSkipDay;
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

        /// <summary>
        /// Whoever won the last night when the date still stayed at its day goes on to the day after it.
        /// </summary>
        public void LeaveLastNight()
        {
            var last = scope.Balance.GetStory(scope.Village.days).days.Count - 1;
            if (scope.Day.number == last && scope.Private.stars.ContainsKey(last))
                scope.Day.number = scope.Player.longestStreak.day = last + 1;
        }

        int Offset => scope.Village.gameTimeConfig.offset + scope.Day.gameTimeOffset;

        /// <summary>
        /// The client decides only when the clock stands. Reaching far back, it could undo hours in which the server
        /// has already finished something.
        /// </summary>
        void StopDay(long utcSeconds)
        {
            if (scope.Private.dayStoppedUtcSeconds == 0)
                scope.Private.dayStoppedUtcSeconds = Math.Clamp(
                    utcSeconds,
                    scope.UtcSeconds - ToleranceSeconds,
                    scope.UtcSeconds + ToleranceSeconds
                );
        }

        GameTime TimeAt(long utcSeconds)
        {
            if (scope.State.Private.Peek.dayStoppedUtcSeconds is not 0 and var stop)
                utcSeconds = Math.Min(utcSeconds, stop);
            return new(
                GameTimeRules.Now(
                    Math.Max(utcSeconds, scope.Day.dayStartUtcSeconds),
                    scope.Day.dayStartUtcSeconds,
                    scope.Village.gameTimeConfig.factor,
                    scope.Offset,
                    scope.Balance.GetGameTimeBalanceValues()
                )
            );
        }
    }

    extension(CallContext call)
    {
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
    }
}
