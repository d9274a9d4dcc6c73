namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>
/// What holds for some days only. A client hears of it with the first reply after it has loaded the account, and again
/// by pushes when something begins or ends.
/// </summary>
static class News
{
    public static void Tell(CallContext call)
    {
        var (secrets, events) = (call.State.Private.Peek, call.Server.Data.Events);
        var isNewClient = secrets.awaitsNews || secrets.newsRequest == call.Request.Id;
        var told = secrets.newsUtcSeconds;
        var (hasNewChallenge, change) = (call.BeginChallenge(), events.ChangeBetween(told, call.UtcSeconds));
        if (change is not null || secrets.newsUtcSeconds == 0)
            call.Private.newsUtcSeconds = call.UtcSeconds;

        // Whoever has only just arrived in the village has other things to learn.
        var notices = call.Day.number > 0 ? events.NoticesBetween(told, call.UtcSeconds) : [];
        if (isNewClient)
        {
            (call.Private.awaitsNews, call.Private.newsRequest) = (false, call.Request.Id);
            Welcome(call);
            foreach (var notice in notices)
                call.Reply.Add(new OpenBackendPopupResponse { backendPopupConfig = notice });
            return;
        }

        if (hasNewChallenge)
            call.PushChallenge();
        if (change is null)
            return;
        call.Push(change);
        call.Push(events.ScheduleFor(call.UtcSeconds));
        foreach (var notice in notices)
            call.Push(new BackendPopupMessage { backendPopupConfig = notice });
    }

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
