/*
 * Plays a backend from memory, so that the game's requests can be tried without a server. A
 * request first awaits Simulate, which logs it, lets some frames pass and has Judge turn its
 * requirements into an outcome. Answer or AnswerCampaigns then makes the data, and changes what is
 * stored, when that outcome is IOk. Claiming a prize moves a campaign from a player's current list
 * into their history, which later history and email requests look at. A shared counter turns away
 * a single request while another one waits.
 */
namespace Parley;

/// <summary>
/// The bits switch the two log lines that Simulate writes for a request. Warnings and errors are
/// logged whatever is set here.
/// </summary>
[Flags]
public enum ParleyLocalTestAPILogFlags
{
    None = 0,
    Requests = 1,
    Responses = 2,
    Everything = Requests | Responses,
}

/// <summary>How a simulated request ended, before its answer is made.</summary>
public sealed record ParleyLocalTestAPIResponse(ParleyConnectResponseCode ResponseCode, string? Message)
{
    /// <summary>
    /// Replaces the text a record would print, so the response log reads "IOk: SUCCESS".
    /// </summary>
    public override string ToString() => $"{ResponseCode}: {Message}";
}

/// <summary>
/// A backend without a network, slow and fallible like a real one: answers take some frames, single requests go one at a
/// time, and a request can be made to fail. What the players have won is forgotten with the facade.
/// </summary>
public sealed partial class ParleyLocalTestAPI : IParleyAPI
{
    public const float DefaultDelaySeconds = 0.125f;
    public const float DefaultNetworkErrorProbability = 0;
    public const string DefaultSuccessMessage = "SUCCESS";

    /// <summary>
    /// The lists are the working copies: a claim takes campaigns out of them, while answers get a
    /// copy.
    /// </summary>
    readonly Dictionary<string, List<ParleyCampaign>> _currentCampaignsByUserId = [];
    /// <summary>
    /// A player's list is made by their first claim. ClearRewards empties it but keeps the entry,
    /// so test for an empty list and not for a missing key.
    /// </summary>
    readonly Dictionary<string, List<ParleyCampaignHistory>> _campaignHistoryByUserId = [];
    /// <summary>
    /// Changed by RequestScope alone. With requests made from one thread it stays 0 or 1, since
    /// Simulate refuses a single request while it is above 0.
    /// </summary>
    int _ongoingSingleRequestCount;
    int _requestCampaignsCampaignCount = 5;
    int _campaignNumber;

    public ParleyLocalTestAPILogFlags LogFlags;

    /// <summary>How long an answer takes, in seconds, however fast time runs in the game.</summary>
    public float DelaySeconds = DefaultDelaySeconds;

    /// <summary>How often a request that is in order fails all the same, from 0 to 1.</summary>
    public float NetworkErrorProbability = DefaultNetworkErrorProbability;
    public int RequestCampaignShowcaseDataCount = 3;
    /// <summary>
    /// Each default texture has one region, which covers it entirely.
    /// </summary>
    public List<InGameAdTextureInfo>? InGameAdTextureInfos =
    [
        new("TestSquare", new(512, 512), [new(0, 0, 512, 512)]),
        new("TestLandscape", new(960, 540), [new(0, 0, 960, 540)]),
    ];
    /// <summary>
    /// RequestInGameAds copies this and the four settings below into its answer after the delay, so
    /// a change made while the request waits still gets into it.
    /// </summary>
    public double ScreenTimeImpressionMinScreenArea =
        ParleyInGameAdImpressionTracker.DefaultScreenTimeImpressionMinScreenArea;
    public bool ScreenTimeImpressionMaxDistanceEnabled =
        ParleyInGameAdImpressionTracker.DefaultScreenTimeImpressionMaxDistanceEnabled;
    public float ScreenTimeImpressionMaxDistance =
        ParleyInGameAdImpressionTracker.DefaultScreenTimeImpressionMaxDistance;
    public bool ScreenTimeImpressionMaxAngleEnabled =
        ParleyInGameAdImpressionTracker.DefaultScreenTimeImpressionMaxAngleEnabled;
    public float ScreenTimeImpressionMaxAngle = ParleyInGameAdImpressionTracker.DefaultScreenTimeImpressionMaxAngle;

    /// <summary>How many campaigns each player has at a time.</summary>
    public int RequestCampaignsCampaignCount
    {
        get => _requestCampaignsCampaignCount;
        set
        {
            // A value of -3 is logged and stored as 0, with which campaign requests end in
            // INoCampaigns.
            if (value < 0)
                Log.Warning("Attempted to set a negative RequestCampaignsCampaignCount value. Setting to 0.");
            _requestCampaignsCampaignCount = Math.Max(0, value);
        }
    }

    /// <summary>
    /// True during the delay of a single request and false again before its requirements are
    /// judged. Concurrent requests don't affect it.
    /// </summary>
    public bool SingleRequestOngoing => _ongoingSingleRequestCount > 0;

    /// <summary>
    /// Turns a campaign into a reward in the player's history. A failed request changes nothing, so
    /// it can be repeated.
    /// </summary>
    public async Task<ParleyAPIResponse<ParleyCampaignReward>> ClaimCampaignPrize(
        string? userId,
        ParleyCampaign? campaign
    )
    {
        var outcome = await Simulate(
            $"ClaimCampaignPrize(userId={Quote(userId)}, campaignId={Quote(campaign?.id)})",
            ParleyAPIRequestType.Single,
            HasUserId(userId),
            IsCampaign(() => campaign is not null)
        );
        // The null-forgiving operators below rest on the two requirements above: this function
        // runs on IOk alone, when both have been met.
        return Answer<ParleyCampaignReward>(outcome, () =>
        {
            var reward = CreateCampaignReward(campaign!);
            if (!_campaignHistoryByUserId.TryGetValue(userId!, out var history))
                _campaignHistoryByUserId[userId!] = history = [];
            history.Add(CreateCampaignHistoryReward(reward));
            // If the player has no list yet, or the campaign isn't on it, nothing is removed and
            // the reward still stands.
            _currentCampaignsByUserId.GetValueOrDefault(userId!)?.Remove(campaign!);
            return reward;
        });
    }

    public async Task<ParleyAPIResponse<bool>> ClaimInGameRewards(string? userId, IEnumerable<string>? campaignIds)
    {
        // Copied before the first wait, so the sequence is run through once and the caller may
        // change it while the request is under way.
        var ids = campaignIds?.ToList();
        var outcome = await Simulate(
            $"ClaimInGameRewards(userId={Quote(userId)}, campaignIds={Quote(ids)})",
            ParleyAPIRequestType.Concurrent,
            HasUserId(userId)
        );
        return Answer(outcome, () =>
        {
            // Read once, so that rewards claimed together carry the same time.
            var now = DateTimeUtils.UtcNow.Ticks;
            var history = HistoryOf(userId);
            foreach (var item in (ids ?? []).Select(id => history.FirstOrDefault(item => item.id == id)))
            {
                // The pattern also fails on null, so IDs without a history entry are skipped. An
                // entry already claimed keeps its earlier timestamp. The answer is true even if
                // nothing was stamped.
                if (item is { inGameRewardForRedemptionClaimed: false })
                    item.inGameRewardForRedemptionClaimTimestamp = now;
            }
            return true;
        });
    }

    /// <summary>
    /// Empties the history but leaves the current campaigns alone. RequestCampaignHistory then ends
    /// in IUserDoesNotExist until the next claim.
    /// </summary>
    public async Task<ParleyAPIResponse<bool>> ClearRewards(string? userId)
    {
        var outcome = await Simulate(
            $"ClearRewards(userId={Quote(userId)})",
            ParleyAPIRequestType.Single,
            HasUserId(userId)
        );
        return Answer(outcome, () =>
        {
            _campaignHistoryByUserId.GetValueOrDefault(userId!)?.Clear();
            return true;
        });
    }

    /// <summary>
    /// Changes nothing stored; what can be tried here is the wait, the user ID check and the
    /// failures.
    /// </summary>
    public async Task<ParleyAPIResponse<bool>> RefreshRedemptions(string? userId) =>
        Answer(
            await Simulate(
                $"RefreshRedemptions(userId={Quote(userId)})",
                ParleyAPIRequestType.Single,
                HasUserId(userId)
            ),
            () => true
        );

    /// <summary>
    /// Needs no user ID: AnswerCampaigns makes one if it is missing, and the result carries it, so
    /// that the caller can use it from then on.
    /// </summary>
    public async Task<ParleyAPIResponse<ParleyAPIRequestCampaignResult>> RequestCampaign(string? userId)
    {
        var outcome = await Simulate(
            $"RequestCampaign(userId={Quote(userId)})",
            ParleyAPIRequestType.Single,
            HasCampaigns()
        );
        return AnswerCampaigns<ParleyAPIRequestCampaignResult>(outcome, userId, (user, campaigns) =>
            new(user, campaigns.FirstOrDefault())
        );
    }

    public async Task<ParleyAPIResponse<ParleyAPIRequestCampaignsResult>> RequestCampaigns(string? userId)
    {
        var outcome = await Simulate(
            $"RequestCampaigns(userId={Quote(userId)})",
            ParleyAPIRequestType.Single,
            HasCampaigns()
        );
        return AnswerCampaigns<ParleyAPIRequestCampaignsResult>(outcome, userId, (user, campaigns) =>
            new(user, campaigns)
        );
    }

    /// <summary>
    /// A player without history counts as unknown, so an empty list is not given as a success. The
    /// stored list itself is passed on here, unlike campaigns, which are copied.
    /// </summary>
    public async Task<ParleyAPIResponse<List<ParleyCampaignHistory>>> RequestCampaignHistory(string? userId) =>
        Answer(
            await Simulate(
                $"RequestCampaignHistory(userId={Quote(userId)})",
                ParleyAPIRequestType.Single,
                HasUserId(userId),
                new(
                    () => HistoryOf(userId).Count > 0,
                    ParleyConnectResponseCode.IUserDoesNotExist,
                    "User doesn't exist (hasn't claimed a reward yet)."
                )
            ),
            () => HistoryOf(userId)
        );

    /// <summary>
    /// Has no requirements, so it fails when another single request is waiting or by a simulated
    /// network error.
    /// </summary>
    public async Task<ParleyAPIResponse<List<ParleyCampaignShowcaseData>>> RequestCampaignShowcase() =>
        Answer(await Simulate("RequestCampaignShowcase", ParleyAPIRequestType.Single), () =>
            CreateCampaignShowcase(RequestCampaignShowcaseDataCount)
        );

    public async Task<ParleyAPIResponse<ParleyAPIRequestInGameAdsResult>> RequestInGameAds(
        string? userId,
        ParleyInGameAdType adType,
        IEnumerable<string>? textureIdFilter
    )
    {
        var filter = textureIdFilter?.ToList();
        var outcome = await Simulate(
            $"RequestInGameAds(userId={Quote(userId)}, adType={adType}, textureIdFilter={Quote(filter)})",
            ParleyAPIRequestType.Concurrent
        );
        return Answer<ParleyAPIRequestInGameAdsResult>(outcome, () =>
        {
            // One ID serves the result and its textures, so both name the same session. Each
            // answered request gets a new one.
            var sessionId = CreateUuid().ToString();
            return new(
                EnsureUserId(userId),
                sessionId,
                CreateInGameAdTextureInfosForResponse(sessionId, filter),
                ScreenTimeImpressionMinScreenArea,
                ScreenTimeImpressionMaxDistanceEnabled,
                ScreenTimeImpressionMaxDistance,
                ScreenTimeImpressionMaxAngleEnabled,
                ScreenTimeImpressionMaxAngle
            );
        });
    }

    /// <summary>
    /// The caller picks the type: Concurrent gets past the check for a waiting request, Single may
    /// end in EBusyTryAgain.
    /// </summary>
    public async Task<ParleyAPIResponse<List<ParleyNotificationData>>> RequestNotifications(
        string? userId,
        IEnumerable<ParleyNotificationType>? typeFilter,
        ParleyAPIRequestType type
    )
    {
        var types = typeFilter?.ToList();
        var outcome = await Simulate(
            $"RequestNotifications(userId={Quote(userId)}, types={Quote(types?.Select(one => one.ToString()))})",
            type,
            HasUserId(userId)
        );
        // A filter that leaves out IN_GAME_REWARD gives an empty list with IOk, not a failure.
        return Answer(outcome, () =>
            Allows(types, ParleyNotificationType.IN_GAME_REWARD) ? CreateNotifications(userId!) : []
        );
    }

    /// <summary>
    /// Without generateCode a successful answer has null as its data, so callers must go by the
    /// response code and not by the data.
    /// </summary>
    public async Task<ParleyAPIResponse<string>> RequestQRCode(
        string? userId,
        IParleyReward? reward,
        bool generateCode
    ) =>
        Answer(
            await Simulate(
                $"RequestQRCode(userId={Quote(userId)}, campaignId={Quote(reward?.id)}, generateCode={(generateCode ? "true" : "false")})",
                ParleyAPIRequestType.Single,
                HasUserId(userId),
                IsCampaign(() => !string.IsNullOrEmpty(reward?.id))
            ),
            () => generateCode ? TestQRCode : null
        );

    /// <summary>
    /// The campaign must be in the player's history, so a prize has to be claimed first. The
    /// address need only be more than white space: "abc" passes. No email is sent.
    /// </summary>
    public async Task<ParleyAPIResponse<bool>> RequestRedemptionEmail(
        string? userId,
        string? campaignId,
        string? emailAddress
    ) =>
        Answer(
            await Simulate(
                $"RequestRedemptionEmail(userId={Quote(userId)}, campaignId={Quote(campaignId)}, emailAddress={Quote(emailAddress)})",
                ParleyAPIRequestType.Single,
                HasUserId(userId),
                new(
                    () => HistoryOf(userId).Any(item => item.id == campaignId),
                    ParleyConnectResponseCode.EInvalidCampaignId,
                    "Invalid campaign ID"
                ),
                new(
                    () => !string.IsNullOrWhiteSpace(emailAddress),
                    ParleyConnectResponseCode.EInvalidEmailAddress,
                    "Invalid email address"
                )
            ),
            () => true
        );

    /// <summary>
    /// The events show up in the request log by their IDs and are not stored. A null event is
    /// written as &lt;null&gt;.
    /// </summary>
    public async Task<ParleyAPIResponse<bool>> SendInGameAdImpressionEvents(
        string? userId,
        IReadOnlyList<ParleyInGameAdImpressionEvent?>? inGameAdImpressionEvents
    ) =>
        Answer(
            await Simulate(
                $"SendInGameAdImpressionEvents(userId={Quote(userId)}, inGameAdImpressionEvents={Quote(inGameAdImpressionEvents?.Select(e => e?.EventId))})",
                ParleyAPIRequestType.Concurrent,
                HasUserId(userId)
            ),
            () => true
        );

    /// <summary>
    /// Judge runs the check after the delay. An ID of spaces passes, as in EnsureUserId, which
    /// replaces null or empty ones.
    /// </summary>
    static Requirement HasUserId(string? userId) =>
        new(() => !string.IsNullOrEmpty(userId), ParleyConnectResponseCode.EInvalidUserId, "Invalid user ID");

    static Requirement IsCampaign(Func<bool> check) =>
        new(check, ParleyConnectResponseCode.ECampaignNull, "Campaign was null.");

    /// <summary>
    /// Keeps null and empty text apart in the log: &lt;null&gt; against "".
    /// </summary>
    static string Quote(string? text) => text is null ? "<null>" : $"\"{text}\"";

    static string Quote(IEnumerable<string?>? texts) =>
        texts is null ? "<null>" : $"[{string.Join(", ", texts.Select(Quote))}]";

    /// <summary>
    /// A null or empty filter lets everything through.
    /// </summary>
    static bool Allows<T>(List<T>? filter, T item) => filter is null or { Count: 0 } || filter.Contains(item);

    static string EnsureUserId(string? userId) => string.IsNullOrEmpty(userId) ? CreateUuid().ToString("N") : userId;

    /// <summary>
    /// Runs createData on IOk alone, which is why requests may change stored state inside it.
    /// Otherwise the data is the default, such as false for a bool.
    /// </summary>
    static ParleyAPIResponse<T> Answer<T>(ParleyLocalTestAPIResponse outcome, Func<T?> createData) =>
        new(
            outcome.ResponseCode == ParleyConnectResponseCode.IOk ? createData() : default,
            outcome.ResponseCode,
            outcome.Message
        );

    ParleyAPIResponse<T> AnswerCampaigns<T>(
        ParleyLocalTestAPIResponse outcome,
        string? userId,
        Func<string, List<ParleyCampaign>, T> createData
    )
    {
        // Leaves before a user ID is made or campaigns are filled in, so a failed request leaves
        // no trace.
        if (outcome.ResponseCode != ParleyConnectResponseCode.IOk)
            return Answer<T>(outcome, () => default);

        var user = EnsureUserId(userId);
        var campaigns = FillCampaigns(user);
        // Judge has checked the wanted number of campaigns, but the list may still be empty. The
        // code then says so, while the data still brings the user ID.
        var code = campaigns.Count > 0 ? outcome.ResponseCode : ParleyConnectResponseCode.INoCampaigns;
        // The caller goes on showing this list while a claim takes a campaign away, so it gets a copy.
        return new(createData(user, [.. campaigns]), code, outcome.Message);
    }

    /// <summary>
    /// Reads the count when judged, so a change during the delay takes effect.
    /// </summary>
    Requirement HasCampaigns() =>
        new(() => RequestCampaignsCampaignCount > 0, ParleyConnectResponseCode.INoCampaigns, "No campaigns available.");

    /// <summary>
    /// The empty list returned for an unknown player is not stored, and anything added to it would
    /// be lost. ClaimCampaignPrize therefore stores its own.
    /// </summary>
    List<ParleyCampaignHistory> HistoryOf(string? userId) =>
        userId is null ? [] : _campaignHistoryByUserId.GetValueOrDefault(userId) ?? [];

    /// <summary>
    /// Gives the outcome of a request and makes no data. Requirements are judged after the delay,
    /// so they see the state at the time of the answer.
    /// </summary>
    async Task<ParleyLocalTestAPIResponse> Simulate(
        string description,
        ParleyAPIRequestType type,
        params Requirement[] requirements
    )
    {
        LogUtils.ConditionalLog(
            LogFlags.HasFlag(ParleyLocalTestAPILogFlags.Requests),
            "#00FFFF",
            "ParleyLocalTestAPI Request",
            $"Simulating request: {description}"
        );
        ParleyLocalTestAPIResponse outcome;
        if (type == ParleyAPIRequestType.Concurrent)
        {
            await Delay();
            outcome = Judge(description, requirements);
        }
        else if (SingleRequestOngoing)
        {
            // Refused at once, without delay or requirements, and without touching the counter
            // that belongs to the waiting request.
            outcome = new(
                ParleyConnectResponseCode.EBusyTryAgain,
                $"Cannot perform {description}. Another request in progress. Try again later."
            );
            Log.Warning($"ParleyLocalTestAPI: {outcome.Message}");
        }
        else
        {
            // The counter rises before the first await, so a second call in the same frame is
            // already refused. It falls even if the delay throws.
            using (new RequestScope(this))
                await Delay();
            outcome = Judge(description, requirements);
        }
        LogUtils.ConditionalLog(
            LogFlags.HasFlag(ParleyLocalTestAPILogFlags.Responses),
            "#FFFF00",
            "ParleyLocalTestAPI Response",
            outcome.ToString()
        );
        return outcome;
    }

    async Task Delay()
    {
        // With 0.125 seconds and frames of 0.05, the sum runs 0.05, 0.10, 0.15, so it yields three
        // times. A delay of 0 or less doesn't yield at all. The sum is right as long as Task.Yield
        // resumes once per frame; otherwise one delta would be added repeatedly.
        for (var waited = 0f; waited < DelaySeconds; )
        {
            waited += Time.UnscaledDelta;
            await Task.Yield();
        }
    }

    ParleyLocalTestAPIResponse Judge(string description, Requirement[] requirements)
    {
        // The first unmet requirement decides the code, so their order matters: checks that build
        // on others come later. A null check counts as met. Network errors are drawn afterwards
        // and so strike requests that are in order.
        if (requirements.FirstOrDefault(one => one.CheckRequirement?.Invoke() == false) is { } missed)
        {
            // Codes that are not errors are returned without an error in the log.
            if (missed.RequirementNotMetResponseCode.IsErrorResponseCode())
                Log.Error(
                    $"ParleyLocalTestAPI - {missed.RequirementNotMetResponseCode}: {missed.RequirementNotMetMessage}"
                );
            return new(missed.RequirementNotMetResponseCode, missed.RequirementNotMetMessage);
        }

        // A probability of 1 must fail every request and one of 0 none, which a draw below 1 gives.
        if (EngineRandom.Shared.NextSingle() >= NetworkErrorProbability)
            return new(ParleyConnectResponseCode.IOk, DefaultSuccessMessage);

        // With a probability of 0.25, a draw of 0.1 ends here and one of 0.25 does not.
        var message = $"{description} failed due to a simulated network error.";
        Log.Error($"ParleyLocalTestAPI: {message}");
        return new(ParleyConnectResponseCode.ENetworkError, message);
    }

    /// <summary>What must hold for a request to be answered, and how it ends otherwise.</summary>
    public sealed record Requirement
    {
        public Requirement(
            Func<bool>? checkRequirement,
            ParleyConnectResponseCode requirementNotMetResponseCode,
            string requirementNotMetMessage
        )
        {
            ArgumentNullException.ThrowIfNull(requirementNotMetMessage);
            CheckRequirement = checkRequirement;
            RequirementNotMetResponseCode = requirementNotMetResponseCode;
            RequirementNotMetMessage = requirementNotMetMessage;
        }

        public Func<bool>? CheckRequirement { get; }
        public ParleyConnectResponseCode RequirementNotMetResponseCode { get; }
        public string RequirementNotMetMessage { get; }
    }

    /// <summary>
    /// The constructor's checks don't hold for a default value, whose ID and regions are null.
    /// </summary>
    public readonly record struct InGameAdTextureInfo
    {
        public InGameAdTextureInfo(string textureId, PixelSize textureSize, IReadOnlyList<PixelRect> textureRegions)
        {
            ArgumentNullException.ThrowIfNull(textureId);
            // Both sides must be at least 1, so a size of 0 by 512 throws.
            if (textureSize is not { X: >= 1, Y: >= 1 })
                throw new ArgumentException("textureSize must have positive x and y.", nameof(textureSize));
            ArgumentNullException.ThrowIfNull(textureRegions);
            (TextureId, TextureSize, TextureRegions) = (textureId, textureSize, textureRegions);
        }

        public string TextureId { get; }
        public PixelSize TextureSize { get; }
        public IReadOnlyList<PixelRect> TextureRegions { get; }
    }

    /// <summary>Counts a single request as under way until it is disposed.</summary>
    sealed class RequestScope : IDisposable
    {
        readonly ParleyLocalTestAPI _localTestApi;

        public RequestScope(ParleyLocalTestAPI localTestApi)
        {
            _localTestApi = localTestApi;
            _localTestApi._ongoingSingleRequestCount++;
        }

        /// <summary>
        /// Takes one off at each call, so a scope must be disposed exactly once, as the using
        /// statement in Simulate does.
        /// </summary>
        public void Dispose() => _localTestApi._ongoingSingleRequestCount--;
    }
}
