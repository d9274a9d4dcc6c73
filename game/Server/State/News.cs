namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>
/// What holds for some days only. A client hears of it with the first reply after it has loaded the account, and again
/// by pushes when something begins or ends.
/// </summary>
static class News
{
    public static void Tell(CallContext call)
    {
        var (secrets, events, now) = (call.State.Private.Peek, call.Server.Data.Events, call.UtcSeconds);
        var (hasNewChallenge, told) = (call.BeginChallenge(), secrets.newsUtcSeconds);
        if (secrets.awaitsNews || secrets.newsRequest == call.Request.Id)
        {
            (call.Private.awaitsNews, call.Private.newsRequest, call.Private.newsUtcSeconds) = (
                false,
                call.Request.Id,
                now
            );
            Welcome(call);
            foreach (var notice in NoticesSince(call, told))
                call.Reply.Add(new OpenBackendPopupResponse { backendPopupConfig = notice });
            return;
        }

        // A client that has never loaded the account can't take any.
        if (told == 0)
            return;
        if (hasNewChallenge)
            call.PushChallenge();
        if (events.ChangeBetween(told, now) is not { } change)
            return;
        call.Private.newsUtcSeconds = now;
        call.Push(change);
        call.Push(events.ScheduleFor(now));
        foreach (var notice in NoticesSince(call, told))
            call.Push(new BackendPopupMessage { backendPopupConfig = notice });
    }

    /// <summary>
    /// The notices of events since then. Those who have only just arrived in the village get none: they have other
    /// things to learn.
    /// </summary>
    static IEnumerable<BackendPopupConfig> NoticesSince(CallContext call, long told) =>
        call.Day.number > 0 ? call.Server.Data.Events.NoticesBetween(told, call.UtcSeconds) : [];

    static void Welcome(CallContext call)
    {
        if (call.RunningChallenge is { } challenge)
            call.Reply.Add(
                new CurrentActiveLimitedChallengeResponse
                {
                    activeLimitedChallenge = challenge,
                    limitedChallenge = call.Private.challenge.progress,
                }
            );
        var (events, now) = (call.Server.Data.Events, call.UtcSeconds);
        if (events.OverridesAt(now) is { Count: > 0 } overrides)
            call.Reply.Add(new CurrentActiveLimitedEventResponse { templateIdOverrides = overrides });
        if (events.ScheduleFor(now) is { events.Length: > 0 } schedule)
            call.Reply.Add(schedule);
    }
}
