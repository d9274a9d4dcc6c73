namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>
/// Events come back by the calendar and hold for all players. While one runs, the server reads other documents in place
/// of some, and so do the clients once they have been told.
/// </summary>
sealed class LimitedEvents(IBalanceValuesProvider balance, ITemplateIdOverrider overrider)
{
    /// <summary>How far ahead players are told.</summary>
    const int AnnouncedSeconds = 7 * UtcTimeService.SecondsPerDay;

    long obeyedUtcSeconds;

    LimitedEventBalanceValues[] All =>
        balance.GetDocument<LimitedEventsSetupBalanceData>(FixedIds.LimitedEvents).balanceValues.events;

    /// <summary>
    /// Puts the documents of the running events in place. This happens before each call, so that all of it follows the
    /// same documents.
    /// </summary>
    public void Obey(long utcSeconds)
    {
        if (AreSame(obeyedUtcSeconds, utcSeconds))
            return;

        var (before, now) = (OverridesAt(obeyedUtcSeconds), OverridesAt(utcSeconds));
        obeyedUtcSeconds = utcSeconds;
        overrider.SetEventTemplateIdOverrides(now);
        balance.EventRemoved(before);
        balance.EventAdded(now);
    }

    /// <summary>
    /// What players must be told of events that began or ended between the two times; null if nothing did.
    /// </summary>
    public LimitedEventChangedMessage? ChangeBetween(long told, long utcSeconds)
    {
        if (AreSame(told, utcSeconds))
            return null;

        var (before, now) = (OverridesAt(told), OverridesAt(utcSeconds));
        return new()
        {
            expiredLimitedEventsTemplateIdOverrides = new(before.Except(now)),
            newLimitedEventsTemplateIdOverrides = new(now.Except(before)),
        };
    }

    /// <summary>The notices of events that began between the two times and still run.</summary>
    public IEnumerable<BackendPopupConfig> NoticesBetween(long told, long utcSeconds) =>
        from each in All
        let start = StartOf(each, utcSeconds)
        where start > told
        select NoticeOf(each, start.Value);

    public Dictionary<TemplateId, TemplateId> OverridesAt(long utcSeconds) =>
        All.Where(each => StartOf(each, utcSeconds) is not null)
            .SelectMany(each => each.templateIdOverrides)
            .DistinctBy(pair => pair.templateId)
            .ToDictionary(pair => pair.templateId, pair => pair.replacement);

    public ScheduledEventsResponse ScheduleFor(long utcSeconds) =>
        new()
        {
            events =
            [
                .. All.Select(each => (Event: each, Start: StartOf(each, utcSeconds) ?? NextStartOf(each, utcSeconds)))
                    .Where(each => each.Start < utcSeconds + AnnouncedSeconds)
                    .Select(each => new LimitedEventConfig
                    {
                        startDateUtcSeconds = each.Start,
                        endDateUtcSeconds = each.Start + each.Event.durationSeconds,
                        eventStartPopup = NoticeOf(each.Event, each.Start),
                    }),
            ],
        };

    bool AreSame(long utcSeconds, long other) =>
        Array.TrueForAll(All, each => StartOf(each, utcSeconds) == StartOf(each, other));

    /// <summary>When the event's running turn began; null while it doesn't run.</summary>
    static long? StartOf(LimitedEventBalanceValues values, long utcSeconds)
    {
        var start = NextStartOf(values, utcSeconds) - values.repeatSeconds;
        return start >= values.firstStartUtcSeconds && utcSeconds < start + values.durationSeconds ? start : null;
    }

    static long NextStartOf(LimitedEventBalanceValues values, long utcSeconds)
    {
        var rounds =
            Math.Max(utcSeconds - values.firstStartUtcSeconds + values.repeatSeconds, 0) / values.repeatSeconds;
        return values.firstStartUtcSeconds + rounds * values.repeatSeconds;
    }

    static BackendPopupConfig NoticeOf(LimitedEventBalanceValues values, long start) =>
        new(values.eventStartPopup) { targetViewTime = start + values.durationSeconds };
}
