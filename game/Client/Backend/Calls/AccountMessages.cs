/*
 * Fetches the account, the server time, a stored reply or a downloadable, and saves settings or
 * resets the user. A message is built with its callbacks, and the base class hands the reply to
 * OnSuccess or OnFail later. Where a reply needs parsing, OnSuccess does that first and calls back
 * afterwards. An unreadable reply is reported in different ways: for account and time, the success
 * callback gets an exception, while a downloadable goes to its failure callback.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class DeserializedRequestAccountResponse
{
    public required PlayerConfig player;
    public required VillageConfig village;
    /// <summary>
    /// Unlike player and village, this and shopItems may be left out by whoever builds the object;
    /// they then hold defaults and not null.
    /// </summary>
    public PlayerViewSettings settings = new();
    public CurrencyShopItemConfig[] shopItems = [];
}

/// <summary>
/// onSuccess gets either an account and null, or null and an exception, so a caller has to check
/// before using the account. onFailure is only for failed requests.
/// </summary>
public sealed class RequestAccountMessage(
    IClient client,
    Action<DeserializedRequestAccountResponse?, Exception?>? onSuccess,
    Action? onFailure
) : NakamaTypeNamedLogEventMessage(client)
{
    protected override bool DoGzip => false;

    /// <summary>
    /// Internal, so that other code of the assembly can hand over an account without a reply to
    /// parse.
    /// </summary>
    internal void Deliver(DeserializedRequestAccountResponse account) => onSuccess?.Invoke(account, null);

    protected override void OnSuccess(ITypedResponse response, IServerResponse?[]? serverResponses)
    {
        DeserializedRequestAccountResponse account;
        try
        {
            // The reply holds four separate documents, and each is deserialized on its own. If one
            // of them fails, the whole account is dropped.
            var documents = serverResponses.GetSingle<RequestAccountResponse>();
            account = new()
            {
                player = Json.Deserialize<PlayerConfig>(documents.player),
                village = Json.Deserialize<VillageConfig>(documents.village),
                settings = Json.Deserialize<PlayerViewSettings>(documents.settings),
                shopItems = Json.Deserialize<CurrencyShopItemConfig[]>(documents.shopItems),
            };
        }
        catch (Exception exception)
        {
            var text =
                $"RequestAccountResponse had parsing errors for request {response.RequestId} of type {ClassName}. Reason: {exception}";
            onSuccess?.Invoke(null, new ResponseParsingException(text));
            return;
        }
        // Stands outside the try, so that an exception from the callback isn't taken for a parsing
        // error and the callback isn't called a second time.
        Deliver(account);
    }

    protected override void OnFail(ITypedResponse response) => onFailure?.Invoke();
}

public sealed class SavePlayerSettingsMessage(IClient client, PlayerViewSettings playerSettings, string[] deletedKeys)
    : NakamaTypeNamedLogEventMessage(client)
{
    protected override RequestParameters Parameters => [("settings", playerSettings), ("deletedKeys", deletedKeys)];
}

public sealed class ResetUserMessage(IClient client, Action? onSuccess, Action? onFailure)
    : NakamaTypeNamedLogEventMessage(client)
{
    protected override bool DoGzip => false;

    protected override void OnSuccess(ITypedResponse response, IServerResponse?[]? serverResponses) =>
        onSuccess?.Invoke();

    protected override void OnFail(ITypedResponse response) => onFailure?.Invoke();
}

public sealed class RequestServerTimeMessage(
    IClient client,
    Action<RequestServerTimeResponse?, Exception?>? responseReceived,
    Action<ITypedResponse>? onError
) : NakamaTypeNamedLogEventMessage(client)
{
    public override bool IsDurable => false;
    public override RequestSendType RequestSendType => RequestSendType.AlwaysTryToSend;
    public override MessageResponseErrorBehaviour ResponseErrorBehaviour => MessageResponseErrorBehaviour.LogError;

    protected override void OnSuccess(ITypedResponse response, IServerResponse?[]? serverResponses)
    {
        RequestServerTimeResponse time;
        try
        {
            time = serverResponses.GetSingle<RequestServerTimeResponse>();
        }
        catch (InvalidOperationException exception)
        {
            // Only an InvalidOperationException counts as an unusable reply; other exceptions pass
            // through. onError is not called in this case.
            responseReceived?.Invoke(null, exception);
            return;
        }
        responseReceived?.Invoke(time, null);
    }

    protected override void OnFail(ITypedResponse response) => onError?.Invoke(response);
}

/// <summary>Fetches the reply to a request that the server has already carried out.</summary>
public sealed class GetLiveResponseMessage(
    IClient client,
    string? sessionId,
    string requestId,
    bool failOnNone,
    Action<ITypedResponse> onSuccess
) : NakamaTypeNamedLogEventMessage(client)
{
    public override bool IsDurable => false;

    protected override bool AppliesReply => false;
    /// <summary>
    /// requestId names the earlier request whose reply is wanted, and goes out under the key
    /// "responseId".
    /// </summary>
    protected override RequestParameters Parameters =>
        [("sessionId", sessionId ?? ""), ("responseId", requestId), ("failOnNone", failOnNone ? "1" : "0")];

    protected override void OnSuccess(ITypedResponse response, IServerResponse?[]? serverResponses)
    {
        // The fetch itself succeeded, but the earlier request may have failed. Its stored errors
        // are moved from the script data to "error", where a reply's own errors stand, so the
        // callback named onSuccess can receive a reply with errors.
        if (response.ScriptData is { } scriptData && scriptData.GetDataContainer("liveResponseErrors") is { } stored)
        {
            response.JSONData["error"] = stored.GetDataContainer("responseErrors");
            scriptData.BaseData.Remove("liveResponseErrors");
        }
        onSuccess(response);
    }
}

public sealed class GetDownloadableSuccessResponse
{
    public required DownloadablesConfig downloadables;
}

public delegate void GetDownloadableSuccess(GetDownloadableSuccessResponse response);
public delegate void GetDownloadableFailure();

public sealed class GetDownloadableMessage(
    IClient client,
    string shortCode,
    GetDownloadableSuccess? onSuccess,
    GetDownloadableFailure? onFail
) : NakamaTypeNamedLogEventMessage(client)
{
    public override bool IsDurable => false;

    protected override bool DoGzip => false;
    protected override RequestParameters Parameters => [("shortCode", shortCode)];

    /// <summary>
    /// Content with the key "encodedContent" is decompressed first, and other content is read as it
    /// stands. Missing script data or a missing "downloadables" section raises an exception too,
    /// and so ends in onFail.
    /// </summary>
    protected override void OnSuccess(ITypedResponse response, IServerResponse?[]? serverResponses)
    {
        DownloadablesConfig config;
        try
        {
            // This reply is always compressed, whether or not it says so.
            var content = response.ScriptData!.ContainsKey("encodedContent")
                ? response.DecompressResponse()
                : response.ScriptData;
            config = Json.Deserialize<DownloadablesConfig>(content.GetDataContainer("downloadables")!.JSON);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, ClassName);
            onFail?.Invoke();
            return;
        }
        onSuccess?.Invoke(new() { downloadables = config });
    }

    protected override void OnFail(ITypedResponse response) => onFail?.Invoke();
}
