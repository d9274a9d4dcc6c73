namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>
/// The limited challenge of these days and the player's way through it. Challenges take turns for ever; the first one
/// began on a Monday.
/// </summary>
static class Challenges
{
    const int SecondsPerMinute = 60;
    const int FirstMonday = 4 * UtcTimeService.SecondsPerDay / SecondsPerMinute;
    const int Remembered = 4;

    extension(PlayerScope scope)
    {
        /// <summary>The challenge that runs now; null between two of them.</summary>
        public ActiveLimitedChallengeClientConfig? RunningChallenge
        {
            get
            {
                var setup = scope.Balance.GetDocument<LimitedChallengesSetupBalanceData>(FixedIds.LimitedChallenges);
                var all = setup.balanceValues.limitedChallengeIds.ConvertAll(id =>
                    (Id: id, Values: scope.Balance.GetLimitedChallenge(id))
                );
                var round = all.Sum(each => each.Values.eventDurationMinutes + each.Values.challengeCooldownInMinutes);
                var now = (int)(scope.UtcSeconds / SecondsPerMinute);
                var start = now - (now - FirstMonday) % Math.Max(round, 1);
                foreach (var (id, values) in all)
                {
                    var end = start + values.eventDurationMinutes;
                    if (now < end)
                        return now < start
                            ? null
                            : new()
                            {
                                startTimeUtcMinutes = start,
                                endTimeUtcMinutes = end,
                                limitedChallengeTemplateId = id,
                            };
                    start = end + values.challengeCooldownInMinutes;
                }
                return null;
            }
        }

        /// <summary>
        /// A new challenge begins at 0, and without its gold pass. False if the player knows of the one that runs.
        /// </summary>
        public bool BeginChallenge()
        {
            var known = scope.State.Private.Peek.challenge;
            if (
                scope.IsDuring(known.startUtcMinutes * SecondsPerMinute, known.endUtcMinutes * SecondsPerMinute)
                || scope.RunningChallenge is not { } running
            )
                return false;

            // A computer whose clock was wrong for a while comes back to a challenge that it has left. The player keeps
            // his points and his gold pass.
            var last = scope.Private.lastChallenges;
            var resumed = last.Find(one => one.startUtcMinutes == running.startTimeUtcMinutes);
            if (resumed is not null)
                last.Remove(resumed);
            last.Add(known);
            last.RemoveRange(0, Math.Max(0, last.Count - Remembered));

            var length = scope.Balance.GetLimitedChallenge(running.limitedChallengeTemplateId).rewards.Length;
            scope.Private.challenge = resumed
                ?? new()
                {
                    startUtcMinutes = running.startTimeUtcMinutes,
                    endUtcMinutes = running.endTimeUtcMinutes,
                    progress = new() { collectedRewards = new LimitedChallengeGoldpassFlag[length] },
                };
            return true;
        }

        /// <summary>
        /// Gives the player the gold pass of the running challenge, with which he may also take the second reward of
        /// each step.
        /// </summary>
        public void GrantGoldPass()
        {
            scope.Private.challenge.progress.hasGoldpassBought = true;
            scope.PushChallenge();
        }

        /// <summary>
        /// Adds points to the challenge. A handler says what has been done: <c>call.Score(scale =>
        /// scale.nightScaleFactor)</c>.
        /// </summary>
        public void Score(Func<LimitedChallengeScoreScale, float> points)
        {
            if (scope.RunningChallenge is not { } running)
                return;

            var (progress, scale) = (
                scope.Private.challenge.progress,
                scope.Balance.GetLimitedChallenge(running.limitedChallengeTemplateId).scoreScale
            );
            var before = progress.score;
            progress.score += (int)points(scale);
            if (progress.score != before)
                scope.Push(new LimitedChallengeScoreChangedResponse { oldScore = before, newScore = progress.score });
        }

        public void PushChallenge() =>
            scope.Push(
                new LimitedChallengeChangedMessage
                {
                    activeLimitedChallenge = scope.RunningChallenge!,
                    limitedChallenge = scope.Private.challenge.progress,
                }
            );
    }
}

/// <summary>How far the player has come in the challenge that runs between those times.</summary>
sealed class ChallengeProgress
{
    public int startUtcMinutes;
    public int endUtcMinutes;
    public LimitedChallengeClientConfig progress = new() { collectedRewards = [] };
}
