/*
 * Builds the JSON bodies of the backend's operations, posts them and turns the answers into typed
 * results. An operation hands its body to Post, which adds the parameters common to all requests
 * and lets Send carry it out. The answer then passes through Answer, AnswerOk or AnswerList, which
 * put the response code and the message beside the data. Requests of type Single exclude one
 * another through a counter that RequestScope raises and lowers, while Concurrent ones neither
 * look at it nor change it. Data are read only under the response codes that an operation accepts,
 * so a caller should look at the code first.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using static Parley.ParleyConnectInternal;

namespace Parley;

/// <summary>The publisher's backend: each operation posts one JSON object and reads one.</summary>
public sealed partial class ParleyServerAPI : IParleyAPI
{
    const int TimeoutSeconds = 15;
    const int MaxRedirects = 32;

    /// <summary>
    /// Read anew for each request, so the values that a body gets are those of the moment when it
    /// is built.
    /// </summary>
    readonly ParleyConnectConfig _config;
    /// <summary>
    /// Changed only by RequestScope. A count that stayed up would make every later single request
    /// fail as busy.
    /// </summary>
    int _ongoingSingleRequestCount;

    public ParleyServerAPI(ParleyConnectConfig config, string apiKey, string baseUrl)
    {
        ArgumentNullException.ThrowIfNull(config);
        ArgumentNullException.ThrowIfNull(apiKey);
        ArgumentNullException.ThrowIfNull(baseUrl);
        (_config, ApiKey, BaseUrl) = (config, apiKey, baseUrl);
    }

    /// <summary>The key that is sent with every request. It must stand in no log.</summary>
    public string ApiKey { get; set; }

    /// <summary>
    /// The backend's address, without a slash at the end. While it is empty, every request fails on this machine.
    /// </summary>
    public string BaseUrl { get; set; }
    public ParleyConnectConfig Config => _config;
    public bool SingleRequestOngoing => _ongoingSingleRequestCount > 0;

    /// <summary>
    /// Gives a reward only if the code is IOk and the data are an object with at least one member.
    /// With an empty object the caller gets IOk and null data, so it must check both.
    /// </summary>
    public async Task<ParleyAPIResponse<ParleyCampaignReward>> ClaimCampaignPrize(
        string? userId,
        ParleyCampaign? campaign
    )
    {
        var json = new JsonObject { [ParameterKeys.UserId] = userId, [ParameterKeys.CampaignId] = campaign?.id };
        var answer = await Post(nameof(ClaimCampaignPrize), GetGameURL(Paths.ClaimCampaignPrize), json);
        return Answer<ParleyCampaignReward>(
            answer,
            answer.ResponseCode == ParleyConnectResponseCode.IOk && DataOf(answer) is JsonObject { Count: > 0 } data
                ? new ParleyCampaignRewardInternal(campaign!, data)
                : null
        );
    }

    /// <summary>
    /// Goes out as Concurrent, so it neither waits for a single request nor blocks one. Null
    /// campaign ids are sent as an empty array.
    /// </summary>
    public async Task<ParleyAPIResponse<bool>> ClaimInGameRewards(string? userId, IEnumerable<string>? campaignIds)
    {
        var json = new JsonObject { [ParameterKeys.UserId] = userId, [ParameterKeys.CampaignIds] = Texts(campaignIds) };
        return AnswerOk(
            await Post(
                nameof(ClaimInGameRewards),
                GetGameURL(Paths.ClaimInGameRewards),
                json,
                ParleyAPIRequestType.Concurrent
            )
        );
    }

    /// <summary>
    /// Posts the reset flag to the credentials path. The user id is left out of the body if it is
    /// null or empty.
    /// </summary>
    public async Task<ParleyAPIResponse<bool>> ClearRewards(string? userId)
    {
        var json = WithUserId(userId);
        json[ParameterKeys.UserReset] = ReturnValues.True;
        return AnswerOk(await Post(nameof(ClearRewards), GetGameURL(Paths.UserCredentials), json));
    }

    /// <summary>
    /// Needs no user, so the body starts empty and holds the country override at most before Post
    /// adds the common parameters.
    /// </summary>
    public async Task<ParleyAPIResponse<List<ParleyCampaignShowcaseData>>> RequestCampaignShowcase()
    {
        var json = AddCountryOverride([]);
        var answer = await Post(nameof(RequestCampaignShowcase), GetGameURL(Paths.RequestCampaignShowcase), json);
        return AnswerList<ParleyCampaignShowcaseData>(
            answer,
            data => new ParleyCampaignShowcaseDataInternal(data),
            ParleyConnectResponseCode.IOk
        );
    }

    /// <summary>
    /// INoCampaigns counts as an answer with a result too, because the user id that the backend
    /// sends along must reach the caller even without campaigns. Under other codes the whole result
    /// is null.
    /// </summary>
    public async Task<ParleyAPIResponse<ParleyAPIRequestCampaignsResult>> RequestCampaigns(string? userId)
    {
        var json = AddCountryOverride(WithUserId(userId));
        var answer = await Post(nameof(RequestCampaigns), GetGameURL(Paths.RequestCampaigns), json);
        return Answer(
            answer,
            answer.ResponseCode is ParleyConnectResponseCode.IOk or ParleyConnectResponseCode.INoCampaigns
                ? new ParleyAPIRequestCampaignsResult(
                    answer.Json?.Text(ReturnValueKeys.UserId),
                    ParleyJson.List<ParleyCampaign>(DataOf(answer), data => new ParleyCampaignInternal(data))
                )
                : null
        );
    }

    /// <summary>
    /// Like RequestCampaigns, but for a single campaign: the result exists under both codes, and
    /// its campaign is null if the data are missing or an empty object.
    /// </summary>
    public async Task<ParleyAPIResponse<ParleyAPIRequestCampaignResult>> RequestCampaign(string? userId)
    {
        var json = AddCountryOverride(WithUserId(userId));
        var answer = await Post(nameof(RequestCampaign), GetGameURL(Paths.RequestCampaign), json);
        return Answer(
            answer,
            answer.ResponseCode is ParleyConnectResponseCode.IOk or ParleyConnectResponseCode.INoCampaigns
                ? new ParleyAPIRequestCampaignResult(
                    answer.Json?.Text(ReturnValueKeys.UserId),
                    ReadCampaign(DataOf(answer))
                )
                : null
        );
    }

    /// <summary>
    /// A user whom the backend doesn't know is no failure here: the data are read under that code
    /// as well, so the caller gets a list instead of null.
    /// </summary>
    public async Task<ParleyAPIResponse<List<ParleyCampaignHistory>>> RequestCampaignHistory(string? userId)
    {
        var json = new JsonObject { [ParameterKeys.UserId] = userId };
        var answer = await Post(nameof(RequestCampaignHistory), GetGameURL(Paths.RequestCampaignHistory), json);
        return AnswerList<ParleyCampaignHistory>(
            answer,
            data => new ParleyCampaignHistoryInternal(data),
            ParleyConnectResponseCode.IOk,
            ParleyConnectResponseCode.IUserDoesNotExist
        );
    }

    /// <summary>
    /// Unlike the campaign requests, this one uses a path that gets no game name.
    /// </summary>
    public async Task<ParleyAPIResponse<bool>> RequestRedemptionEmail(
        string? userId,
        string? campaignId,
        string? emailAddress
    )
    {
        var json = new JsonObject
        {
            [ParameterKeys.UserId] = userId,
            [ParameterKeys.CampaignId] = campaignId,
            [ParameterKeys.EmailAddress] = emailAddress,
        };
        return AnswerOk(await Post(nameof(RequestRedemptionEmail), GetURL(Paths.RequestRedemptionEmail), json));
    }

    /// <summary>
    /// The reward's id travels as the campaign id. The text of the picture is read only if a code
    /// was asked for, so with generateCode false the data are null even when the backend answers
    /// IOk.
    /// </summary>
    public async Task<ParleyAPIResponse<string>> RequestQRCode(string? userId, IParleyReward? reward, bool generateCode)
    {
        var json = new JsonObject
        {
            [ParameterKeys.UserId] = userId,
            [ParameterKeys.CampaignId] = reward?.id,
            [ParameterKeys.GenerateCode] = generateCode,
        };
        var answer = await Post(nameof(RequestQRCode), GetURL(Paths.RequestQRCode), json);
        var isCode = generateCode && answer.ResponseCode == ParleyConnectResponseCode.IOk;
        return Answer(answer, isCode ? (DataOf(answer) as JsonObject)?.Text(ReturnValueKeys.QRCodePNG) : null);
    }

    /// <summary>
    /// The caller chooses the request type: as Single this can be turned away as busy, as
    /// Concurrent it can't. The filter is sent by the names of its values, and a null filter as an
    /// empty array.
    /// </summary>
    public async Task<ParleyAPIResponse<List<ParleyNotificationData>>> RequestNotifications(
        string? userId,
        IEnumerable<ParleyNotificationType>? typeFilter,
        ParleyAPIRequestType type
    )
    {
        var json = new JsonObject
        {
            [ParameterKeys.UserId] = userId,
            [ParameterKeys.NotificationTypes] = Texts(typeFilter?.Select(one => one.ToString())),
        };
        var answer = await Post(nameof(RequestNotifications), GetURL(Paths.RequestNotifications), json, type);
        return AnswerList<ParleyNotificationData>(
            answer,
            data => new ParleyNotificationDataInternal(data),
            ParleyConnectResponseCode.IOk
        );
    }

    public async Task<ParleyAPIResponse<bool>> RefreshRedemptions(string? userId)
    {
        var json = new JsonObject { [ParameterKeys.UserId] = userId };
        return AnswerOk(await Post(nameof(RefreshRedemptions), GetURL(Paths.RefreshRedemptions), json));
    }

    /// <summary>
    /// The ad type isn't sent. It is only handed to the texture data when the answer is read.
    /// </summary>
    public async Task<ParleyAPIResponse<ParleyAPIRequestInGameAdsResult>> RequestInGameAds(
        string? userId,
        ParleyInGameAdType adType,
        IEnumerable<string>? textureIdFilter
    )
    {
        var json = WithUserId(userId);
        json[ParameterKeys.TextureIds] = Texts(textureIdFilter);
        AddAdvertisingId(AddCountryOverride(json));
        var answer = await Post(
            nameof(RequestInGameAds),
            GetURL(Paths.RequestInGameAds),
            json,
            ParleyAPIRequestType.Concurrent
        );
        // The settings and the session id stand beside the data, so the whole document is read
        // here and not just its data member.
        return Answer(
            answer,
            answer is { ResponseCode: ParleyConnectResponseCode.IOk, Json: { } document }
                ? ReadInGameAds(document, adType)
                : null
        );
    }

    /// <summary>
    /// Null events are dropped by OfType, and a null list is sent as an empty array.
    /// </summary>
    public async Task<ParleyAPIResponse<bool>> SendInGameAdImpressionEvents(
        string? userId,
        IReadOnlyList<ParleyInGameAdImpressionEvent?>? inGameAdImpressionEvents
    )
    {
        var json = new JsonObject
        {
            [ParameterKeys.UserId] = userId,
            [ParameterKeys.Events] = new JsonArray([
                .. (inGameAdImpressionEvents ?? []).OfType<ParleyInGameAdImpressionEvent>().Select(Write),
            ]),
        };
        return AnswerOk(
            await Post(
                nameof(SendInGameAdImpressionEvents),
                GetURL(Paths.SendInGameAdImpressionEvents),
                json,
                ParleyAPIRequestType.Concurrent
            )
        );
    }

    /// <summary>
    /// Leaves the member out for an empty id. Operations that set the id directly send a JSON null
    /// for a null one, so the two ways aren't interchangeable.
    /// </summary>
    static JsonObject WithUserId(string? userId) =>
        string.IsNullOrEmpty(userId) ? [] : new() { [ParameterKeys.UserId] = userId };

    /// <summary>
    /// Null gives an empty array, so the member is present in the body either way.
    /// </summary>
    static JsonArray Texts(IEnumerable<string>? texts) => new([.. (texts ?? []).Select(text => (JsonNode?)text)]);

    /// <summary>
    /// Keeps the order of the screen times. The session id is the one member that is left out when
    /// empty; the others are written as they are.
    /// </summary>
    static JsonObject Write(ParleyInGameAdImpressionEvent impression)
    {
        var json = new JsonObject { [ParameterKeys.EventId] = impression.EventId };
        if (!string.IsNullOrEmpty(impression.SessionId))
            json[ParameterKeys.SessionId] = impression.SessionId;
        json[ParameterKeys.TextureId] = impression.TextureId;
        json[ParameterKeys.SurfaceId] = impression.SurfaceId;
        json[ParameterKeys.SceneObjectName] = impression.SceneObjectName;
        json[ParameterKeys.CampaignId] = impression.CampaignId;
        json[ParameterKeys.AssetImage] = impression.AssetImageUrl;
        json[ParameterKeys.LoadCount] = impression.LoadCount;
        json[ParameterKeys.ScreenTimes] = new JsonArray([
            .. impression.ScreenTimes.Select(time => new JsonObject
            {
                [ParameterKeys.StartTimestamp] = time.StartTimeMilliseconds,
                [ParameterKeys.EndTimestamp] = time.EndTimeMilliseconds,
            }),
        ]);
        return json;
    }

    /// <summary>
    /// Null if the answer has no JSON, as after a busy or network error, or if the member is
    /// missing.
    /// </summary>
    static JsonNode? DataOf(ParleyServerAPIResponse answer) => answer.Json?[ReturnValueKeys.Data];

    static ParleyAPIResponse<T> Answer<T>(ParleyServerAPIResponse answer, T? data) =>
        new(data, answer.ResponseCode, answer.Message);

    /// <summary>
    /// The data are false, not null, for any code but IOk; the code tells why.
    /// </summary>
    static ParleyAPIResponse<bool> AnswerOk(ParleyServerAPIResponse answer) =>
        Answer(answer, answer.ResponseCode == ParleyConnectResponseCode.IOk);

    /// <summary>
    /// Under a code that isn't listed the data are null, which lets a caller tell a failure from a
    /// list without entries.
    /// </summary>
    static ParleyAPIResponse<List<T>> AnswerList<T>(
        ParleyServerAPIResponse answer,
        Func<JsonNode, T> read,
        params ParleyConnectResponseCode[] codesWithData
    )
        where T : class =>
        Answer(answer, codesWithData.Contains(answer.ResponseCode) ? ParleyJson.List(DataOf(answer), read) : null);

    /// <summary>
    /// The backend's empty object stands for no campaign, so {} gives null instead of a campaign
    /// without content.
    /// </summary>
    static ParleyCampaign? ReadCampaign(JsonNode? data) =>
        data is JsonObject { Count: > 0 }
            ? ParleyJson.Read<ParleyCampaign>(data, json => new ParleyCampaignInternal(json))
            : null;

    /// <summary>
    /// Every texture gets the session id of the answer. A missing one is only warned about, and the
    /// textures are read all the same.
    /// </summary>
    static ParleyAPIRequestInGameAdsResult ReadInGameAds(JsonObject answer, ParleyInGameAdType adType)
    {
        var sessionId = answer.Text(ReturnValueKeys.SessionId);
        if (string.IsNullOrEmpty(sessionId))
            Log.Warning("Response is missing session_id.");
        var textures = ParleyJson.List<ParleyInGameAdTextureInfoData>(
            answer[ReturnValueKeys.Data],
            data => new ParleyInGameAdTextureInfoDataInternal(sessionId, data, adType)
        );

        var userId = answer.Text(ReturnValueKeys.UserId);
        // Without settings the tracker's own defaults apply, including whether distance and angle
        // are limited at all.
        if (answer[ReturnValueKeys.AdSettings] is not JsonObject settings)
        {
            Log.Warning("Response is missing ad_settings. Using defaults from SDK.");
            return new(
                userId,
                sessionId,
                textures,
                ParleyInGameAdImpressionTracker.DefaultScreenTimeImpressionMinScreenArea,
                ParleyInGameAdImpressionTracker.DefaultScreenTimeImpressionMaxDistanceEnabled,
                ParleyInGameAdImpressionTracker.DefaultScreenTimeImpressionMaxDistance,
                ParleyInGameAdImpressionTracker.DefaultScreenTimeImpressionMaxAngleEnabled,
                ParleyInGameAdImpressionTracker.DefaultScreenTimeImpressionMaxAngle
            );
        }

        // The presence of each maximum decides whether that limit applies, so a missing one
        // switches it off while the other can stay on.
        var maxDistance = ParseMaxThreshold(settings[ReturnValueKeys.MaxDistance], out var hasMaxDistance);
        var maxAngle = ParseMaxThreshold(settings[ReturnValueKeys.MaxAngle], out var hasMaxAngle);
        var minScreenArea = settings.Double(ReturnValueKeys.MinScreenArea);
        return new(userId, sessionId, textures, minScreenArea, hasMaxDistance, maxDistance, hasMaxAngle, maxAngle);
    }

    /// <summary>
    /// Missing or null JSON gives 0 with enabled false, and "12.5" gives 12.5 with enabled true.
    /// The invariant culture keeps the point a decimal point on every machine.
    /// </summary>
    static float ParseMaxThreshold(JsonNode? json, out bool enabled)
    {
        enabled = json is not null;
        if (json is null)
            return 0;
        // TryParse also accepts "NaN" and "Infinity", with which a comparison would be useless,
        // hence the check for a finite number.
        if (float.TryParse(json.Text(), CultureInfo.InvariantCulture, out var threshold) && float.IsFinite(threshold))
            return threshold;

        Log.Error($"Invalid threshold: {json.ToJsonString()} - Defaulting to 0.");
        return 0;
    }

    string GetURL(string path) => BaseUrl + path;

    /// <summary>
    /// The path is a format string whose slot {0} takes the game name, so a literal brace in such a
    /// path must be doubled.
    /// </summary>
    string GetGameURL(string path) => BaseUrl + string.Format(CultureInfo.InvariantCulture, path, _config.GameName);

    /// <summary>
    /// Changes the object it is given and returns the same one, so that calls can be nested. A
    /// blank override adds no member, since an empty country would still be sent as a value.
    /// </summary>
    JsonObject AddCountryOverride(JsonObject json)
    {
        if (!string.IsNullOrWhiteSpace(_config.CountryOverride))
            json[ParameterKeys.CountryOverride] = _config.CountryOverride;
        return json;
    }

    void AddAdvertisingId(JsonObject json)
    {
        if (!string.IsNullOrWhiteSpace(_config.AdvertisingId))
            json[ParameterKeys.AdvertisingId] = _config.AdvertisingId;
    }

    /// <summary>
    /// Runs after the operation has filled its body, so a member with one of these keys would be
    /// overwritten. From here on the body holds the API key and must not be logged.
    /// </summary>
    void AddCommonParameters(JsonObject json)
    {
        json[ParameterKeys.Language] = _config.Language;
        json[ParameterKeys.SdkVersion] = ParleyConnect.Version;
        json[ParameterKeys.ApiKey] = ApiKey;
        json[ParameterKeys.DeviceModel] = _config.DeviceModel;
        json[ParameterKeys.DevicePlatform] = _config.DevicePlatform;
        json[ParameterKeys.GameEngine] = $"{ParleyEngine.Name} {ParleyEngine.Version}";
        json[ParameterKeys.RenderPipeline] = ParleyEngine.RenderPipeline;
    }

    /// <summary>
    /// A single request is checked and counted before the first await, so a second one started from
    /// the same thread while the first is under way finds the count at 1 and gets EBusyTryAgain
    /// without reaching the network.
    /// </summary>
    async Task<ParleyServerAPIResponse> Post(
        string requestName,
        string url,
        JsonObject json,
        ParleyAPIRequestType requestType = ParleyAPIRequestType.Single
    )
    {
        if (requestType == ParleyAPIRequestType.Single && SingleRequestOngoing)
            return SignalBusy(requestName);

        AddCommonParameters(json);
        var request = ParleyWebRequest.Post(url, json.ToJsonString(), TimeoutSeconds, MaxRedirects);
        if (requestType == ParleyAPIRequestType.Concurrent)
            return await Send(requestName, request);
        // The await must stay inside the using: returning the bare task would dispose of the scope
        // at once and let the next single request in too early. The scope also ends if sending
        // throws.
        using (new RequestScope(this))
            return await Send(requestName, request);
    }

    /// <summary>
    /// A network error is handled first, as there is no backend's answer to read then. An HTTP
    /// error can still carry a body with code and message, so it is logged and the parsed response
    /// is returned.
    /// </summary>
    static async Task<ParleyServerAPIResponse> Send(string requestName, ParleyWebRequest request)
    {
        var answer = await ParleyWeb.SendWebRequest(request);
        if (answer.IsNetworkError)
            return SignalNetworkError(requestName, answer.StatusDescription);

        var response = new ParleyServerAPIResponse(answer.Data);
        if (answer.IsHttpError)
            Log.Error($"ParleyServerAPI: {requestName} failed: {response.Message}");
        return response;
    }

    static ParleyServerAPIResponse SignalBusy(string requestName)
    {
        var message = $"Cannot perform {requestName}. Another request in progress. Try again later.";
        Log.Warning($"ParleyServerAPI: {message}");
        return new(ParleyConnectResponseCode.EBusyTryAgain, message);
    }

    /// <summary>
    /// The description goes to the log only; the caller gets the shorter message.
    /// </summary>
    static ParleyServerAPIResponse SignalNetworkError(string requestName, string description)
    {
        var message = $"{requestName} failed due to a network error.";
        Log.Error($"ParleyServerAPI: {message} {description}");
        return new(ParleyConnectResponseCode.ENetworkError, message);
    }

    /// <summary>Counts a single request as under way until it is disposed.</summary>
    sealed class RequestScope : IDisposable
    {
        readonly ParleyServerAPI _serverApi;

        public RequestScope(ParleyServerAPI serverApi)
        {
            _serverApi = serverApi;
            _serverApi._ongoingSingleRequestCount++;
        }

        public void Dispose() => _serverApi._ongoingSingleRequestCount--;
    }
}
