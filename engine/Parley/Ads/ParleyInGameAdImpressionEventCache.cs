/*
 * Gathers ad impressions per player until the backend confirms them, and mirrors them in a file.
 * Init has to come first, as it sets the path and loads what is stored. GetOrCreatePendingEvent
 * then returns a live event that the caller adds loads and screen times to; RemovePendingEvents
 * subtracts what was delivered and writes the file. New events reach the disk only through
 * WritePendingEventsByUserIdToDisk, so the caller has to see to that.
 */
using System.Globalization;

namespace Parley;

[Flags]
public enum ParleyInGameAdImpressionEventCacheLogFlags
{
    None = 0,
    LoadFromDisk = 1,
    WriteToDisk = 2,
    AddEvent = 4,
    RemoveEvents = 8,
    Everything = LoadFromDisk | WriteToDisk | AddEvent | RemoveEvents,
}

/// <summary>The impressions that the backend hasn't heard of yet, by player. A file keeps them for the next start.</summary>
public sealed class ParleyInGameAdImpressionEventCache
{
    const string Tag = "ParleyInGameAdImpressionEventCache";
    const int IdAttempts = 256;
    const int RandomIdLength = 32;

    /// <summary>
    /// Empty until Init, which has to run before anything is written.
    /// </summary>
    string _cacheFilePath = "";

    public static ParleyInGameAdImpressionEventCacheLogFlags GlobalLogFlags
    {
        get => EngineHost.Current.Service<Slot>().LogFlags;
        set => EngineHost.Current.Service<Slot>().LogFlags = value;
    }

    public Dictionary<string, List<ParleyInGameAdImpressionEvent>> PendingEventsByUserId { get; private set; } = [];

    /// <summary>Reads what an earlier run has left there.</summary>
    public void Init(string cacheFilePath)
    {
        ArgumentNullException.ThrowIfNull(cacheFilePath);
        _cacheFilePath = cacheFilePath;
        // Replaces the whole dictionary, so events added before Init are dropped.
        PendingEventsByUserId = PendingEventFile.Read(cacheFilePath);
        LogIf(ParleyInGameAdImpressionEventCacheLogFlags.LoadFromDisk, "#FF3333", "Loaded pending events from disk.");
    }

    /// <summary>Null if each attempt gave an id that is taken.</summary>
    public string? CreateEventId(long utcUnixTimeMilliseconds, int maxAttemptCount = IdAttempts)
    {
        if (maxAttemptCount <= 0)
            throw new ArgumentOutOfRangeException(nameof(maxAttemptCount), "maxAttemptCount must be positive.");

        for (var attempt = 0; attempt < maxAttemptCount; attempt++)
        {
            var id = string.Create(CultureInfo.InvariantCulture, $"{utcUnixTimeMilliseconds}_{CreateRandomEventId()}");
            // Compared with the events of all players, not just one, so an id is unique in the
            // whole cache. An id is the time, an underscore and 32 random characters:
            // 1700000000000 gives 46 characters.
            if (!PendingEventsByUserId.Values.Any(events => events.Exists(pending => pending.EventId == id)))
                return id;
        }
        return null;
    }

    /// <summary>Null if there can't be such an event.</summary>
    public ParleyInGameAdImpressionEvent? GetOrCreatePendingEvent(
        string userId,
        string? sessionId,
        string textureId,
        string? surfaceId,
        string sceneObjectName,
        string campaignId,
        string assetImageUrl,
        List<string>? impressionUrls,
        long newEventUtcUnixTimeMilliseconds
    )
    {
        // The session and the surface may be null; the other ids may not.
        ArgumentNullException.ThrowIfNull(userId);
        ArgumentNullException.ThrowIfNull(textureId);
        ArgumentNullException.ThrowIfNull(sceneObjectName);
        ArgumentNullException.ThrowIfNull(campaignId);
        ArgumentNullException.ThrowIfNull(assetImageUrl);

        // Most of these come from the backend, and a line break would write lines of its own into the file.
        string?[] texts = [userId, sessionId, textureId, surfaceId, sceneObjectName, campaignId, assetImageUrl];
        if (texts.Any(static text => text?.AsSpan().ContainsAny('\r', '\n') == true))
        {
            Log.Warning("An impression has a line break in one of its ids. Event data will be lost.");
            return null;
        }

        // The list is stored before an id is found, so a player can be left with an empty one.
        // Whoever reads the dictionary has to expect that.
        if (!PendingEventsByUserId.TryGetValue(userId, out var events))
            PendingEventsByUserId[userId] = events = [];
        // Repeated views of the same advertisement in the same place and session add up in one
        // event. The addresses must match in content and order, with a null argument counting as
        // an empty list, but a pending event that has no list of its own matches whatever is
        // given.
        var known = events.Find(pending =>
            pending.TextureId == textureId
            && pending.SessionId == sessionId
            && pending.SurfaceId == surfaceId
            && pending.SceneObjectName == sceneObjectName
            && pending.CampaignId == campaignId
            && pending.AssetImageUrl == assetImageUrl
            && (pending.ImpressionUrls?.SequenceEqual(impressionUrls ?? []) ?? true)
        );
        if (known is not null)
            return known;

        if (CreateEventId(newEventUtcUnixTimeMilliseconds) is not { } id)
        {
            Log.Warning("Could not create event ID. Event data will be lost.");
            return null;
        }
        events.Add(
            new(id, sessionId, textureId, surfaceId, sceneObjectName, campaignId, assetImageUrl, impressionUrls)
        );
        LogIf(ParleyInGameAdImpressionEventCacheLogFlags.AddEvent, "#FF6666", $"Added pending event: {id}");
        // This is the stored object, not a copy: what the caller changes in it is what gets sent
        // and written.
        return events[^1];
    }

    /// <summary>
    /// Takes away what the given events say, which may be less than is known by now. The rest goes on under a new id,
    /// since the backend has heard of the old one.
    /// </summary>
    public void RemovePendingEvents(string? userId, IReadOnlyList<ParleyInGameAdImpressionEvent?>? events)
    {
        if (
            userId is null
            || events is null or { Count: 0 }
            || !PendingEventsByUserId.TryGetValue(userId, out var pending)
        )
            return;

        // Collected before the loop, which gives surviving events new ids. The caller may have
        // passed the pending objects themselves.
        var ids = string.Join(", ", events.Select(sent => sent?.EventId));
        // The copy lets the loop remove from pending even if that is the very list that was passed
        // in.
        foreach (var sent in events.OfType<ParleyInGameAdImpressionEvent>().ToList())
        {
            if (pending.Find(known => known.EventId == sent.EventId) is not { } known)
                continue;

            // Read before the subtraction, since sent and known may be one object whose counts are
            // about to change.
            var (loads, screenTimes) = (sent.LoadCount, sent.ScreenTimes.Count);
            known.LoadCount -= loads;
            // Screen times are appended, so the delivered ones are at the front. If 2 loads and 3
            // times were sent and 5 and 4 are known by now, 3 loads and the last time remain.
            known.ScreenTimes.RemoveRange(0, Math.Min(screenTimes, known.ScreenTimes.Count));
            var now = DateTimeUtils.ParseUtcUnixTimeMilliseconds(DateTimeUtils.UtcNow);
            // An event with nothing left is removed. So is one for which no free id turns up,
            // along with its remaining counts.
            if (known is { LoadCount: <= 0, ScreenTimes.Count: 0 } || CreateEventId(now) is not { } id)
                pending.Remove(known);
            else
                known.EventId = id;
        }
        if (pending.Count == 0)
            PendingEventsByUserId.Remove(userId);
        LogIf(ParleyInGameAdImpressionEventCacheLogFlags.RemoveEvents, "#FF9999", $"Removed pending events: {ids}");
        // Without this write, the next start would load the delivered events and send them again.
        WritePendingEventsByUserIdToDisk();
    }

    public void WritePendingEventsByUserIdToDisk()
    {
        var count = PendingEventFile.Write(_cacheFilePath, PendingEventsByUserId);
        LogIf(
            ParleyInGameAdImpressionEventCacheLogFlags.WriteToDisk,
            "#FFCCCC",
            $"Wrote pending events {(count > 0 ? $"({count}) " : "")}to disk."
        );
    }

    static string CreateRandomEventId()
    {
        var random = EngineRandom.Shared;
        return string.Create(RandomIdLength, random, static (id, random) =>
        {
            // The first draw picks the kind of character and the second the character: 0.5 gives a
            // capital letter, and Next(26) yields 0 to 25, so A to Z. The three kinds are about
            // equally likely, which makes a given digit likelier than a given letter.
            foreach (ref var letter in id)
                letter = random.NextSingle() switch
                {
                    < 0.33f => (char)('0' + random.Next(10)),
                    < 0.67f => (char)('A' + random.Next(26)),
                    _ => (char)('a' + random.Next(26)),
                };
        });
    }

    static void LogIf(ParleyInGameAdImpressionEventCacheLogFlags flag, string color, string text) =>
        LogUtils.ConditionalLog(GlobalLogFlags.HasFlag(flag), color, Tag, text);

    sealed class Slot
    {
        public ParleyInGameAdImpressionEventCacheLogFlags LogFlags { get; set; }
    }
}
