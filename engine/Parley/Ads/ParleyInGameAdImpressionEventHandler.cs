/*
 * Takes in measured ad impressions and delivers them to the backend and to the advertisers'
 * partners. The two Push methods add to events in a ParleyInGameAdImpressionEventCache that
 * OnStart creates and loads. A routine copies the pending events of each player every 30 seconds
 * and sends them; OnSendEventsCompleted takes them out of the cache on success and otherwise
 * leaves them for the next round. Partners are called at each load, and again with the first batch
 * that has screen time in a session.
 */
using System.Collections;

namespace Parley;

/// <summary>
/// Collects the impressions that were measured and tells the backend of them every half minute. It sits on the facade's
/// object.
/// </summary>
public class ParleyInGameAdImpressionEventHandler : DioramaBehaviour
{
    public const float SendEventsIntervalSeconds = 30;
    public const string CacheFileName = "ParleyPendingInGameAdImpressionEvents.idb";

    /// <summary>
    /// Which addresses PostBackImpressions has already called for a session. It lives in memory, so
    /// a new run starts with none.
    /// </summary>
    readonly Dictionary<string, List<string>> _postedBackImpressionUrlsBySessionId = [];
    /// <summary>
    /// Null before OnStart; impressions pushed until then are dropped.
    /// </summary>
    ParleyInGameAdImpressionEventCache? _cache;

    public virtual void PushInGameAdLoadImpression(
        string? userId,
        string? sessionId,
        string? textureId,
        string? surfaceId,
        string? sceneObjectName,
        string? campaignId,
        string? assetImageUrl,
        List<string>? impressionUrls
    )
    {
        // The null-forgiving operators check nothing: once there is a cache, a null user, texture,
        // object, campaign or image makes it throw.
        var pending = _cache?.GetOrCreatePendingEvent(
            userId!,
            sessionId,
            textureId!,
            surfaceId,
            sceneObjectName!,
            campaignId!,
            assetImageUrl!,
            impressionUrls,
            DateTimeUtils.ParseUtcUnixTimeMilliseconds(DateTimeUtils.UtcNow)
        );
        if (pending is null)
            return;

        pending.LoadCount++;
        // Every load calls the partners, without a look at the addresses already posted for the
        // session.
        if (pending.ImpressionUrls is { Count: > 0 } urls)
            CallAll(urls);
    }

    /// <summary>
    /// The start of the screen time goes into the id if a new event is needed. If a matching one is
    /// pending, it keeps its id and just gets one more entry.
    /// </summary>
    public virtual void PushInGameAdScreenTimeImpression(
        string? userId,
        string? sessionId,
        string? textureId,
        string? surfaceId,
        string? sceneObjectName,
        string? campaignId,
        string? assetImageUrl,
        List<string>? impressionUrls,
        ParleyInGameAdImpressionEvent.ScreenTime screenTime
    ) =>
        _cache
            ?.GetOrCreatePendingEvent(
                userId!,
                sessionId,
                textureId!,
                surfaceId,
                sceneObjectName!,
                campaignId!,
                assetImageUrl!,
                impressionUrls,
                screenTime.StartTimeMilliseconds
            )
            ?.ScreenTimes.Add(screenTime);

    public virtual void WritePendingAdImpressionEventsToDisk() => _cache?.WritePendingEventsByUserIdToDisk();

    protected override void OnStart()
    {
        // The cache has to be there before the routine starts, since the routine uses it without a
        // null check.
        _cache = new();
        _cache.Init(Path.Combine(EngineApplication.DataFolder, CacheFileName));
        StartRoutine(HandleSendingEvents());
    }

    /// <summary>
    /// Keeps what hasn't been confirmed for the next start.
    /// </summary>
    protected override void OnDestroy() => WritePendingAdImpressionEventsToDisk();

    // Calls the advertisers' partners. Whatever they answer doesn't matter.
    static void CallAll(IReadOnlyList<string> urls) =>
        EngineHost.Current.RunAsync(() =>
            Task.WhenAll(urls.Select(url => ParleyWeb.SendWebRequest(ParleyWebRequest.Get(url))))
        );

    // The player goes on looking while the request is under way, so it takes along a copy.
    static ParleyInGameAdImpressionEvent Copy(ParleyInGameAdImpressionEvent pending) =>
        new(
            pending.EventId,
            pending.SessionId,
            pending.TextureId,
            pending.SurfaceId,
            pending.SceneObjectName,
            pending.CampaignId,
            pending.AssetImageUrl,
            pending.ImpressionUrls
        )
        {
            LoadCount = pending.LoadCount,
            ScreenTimes = [.. pending.ScreenTimes],
        };

    IEnumerator HandleSendingEvents()
    {
        while (true)
        {
            // The local test backend takes every event and tells nobody. Those of an earlier run wait for a real one.
            yield return Wait.Until(() => ParleyConnect.instance is { environment: not ParleyEnvironment.LocalTest });
            // Goes through a copy, because an answer that arrives during the call can take a
            // player out of the dictionary.
            foreach (var (userId, events) in _cache!.PendingEventsByUserId.ToList())
            {
                if (events.Count > 0)
                    SendEventsImmediately(userId, [.. events.Select(Copy)]);
            }
            // The wait comes after the sending, so the first round starts as soon as there is a
            // connection.
            yield return Wait.UnscaledSeconds(SendEventsIntervalSeconds);
        }
    }

    void SendEventsImmediately(string userId, List<ParleyInGameAdImpressionEvent> events)
    {
        // Done before the backend answers and even if there is no instance to send with. When the
        // same events go out again after a failure, the record of posted addresses keeps the
        // partners from a second call.
        PostBackImpressions(events);
        ParleyConnectInternal.baseInstance?.SendInGameAdImpressionEvents(userId, events, OnSendEventsCompleted);
    }

    void OnSendEventsCompleted(
        string? userId,
        IReadOnlyList<ParleyInGameAdImpressionEvent?>? events,
        ParleyConnectResponseCode responseCode,
        string? message
    )
    {
        // An answer that comes after destruction changes nothing. OnDestroy has written the
        // events, so they stay in the file and are sent again in a later run.
        if (IsDestroyed)
            return;
        if (responseCode == ParleyConnectResponseCode.IOk)
            _cache!.RemovePendingEvents(userId, events);
        else
            Log.Error(message ?? "");
    }

    /// <summary>Tells the advertisers' partners that it was seen: each once for a session.</summary>
    void PostBackImpressions(List<ParleyInGameAdImpressionEvent> events)
    {
        foreach (var pending in events)
        {
            // An event needs a session, at least one screen time and a list of addresses. One that
            // was merely loaded is passed over until it has been seen.
            if (pending is not { SessionId: { Length: > 0 } session, ScreenTimes.Count: > 0, ImpressionUrls: { } urls })
                continue;

            if (!_postedBackImpressionUrlsBySessionId.TryGetValue(session, out var posted))
                _postedBackImpressionUrlsBySessionId[session] = posted = [];
            // With addresses a, b, b and a already posted, this leaves a single b.
            List<string> unposted = [.. urls.Distinct().Except(posted)];
            // Noted before the calls are made, so an address that fails isn't tried again for this
            // session.
            posted.AddRange(unposted);
            if (unposted.Count > 0)
                CallAll(unposted);
        }
    }
}
