/*
 * Has store receipts verified by the server and hands the granted goods, or the reason for a
 * refusal, to callbacks; it also starts, ends and lists subscriptions of the test store.
 * Verification translates the server's codes for all stores. Google Play has a message of its own,
 * while the App Store and the fake purchases share a chain of base classes: BuyAppStoreMessageBase
 * decides on resends, and its subclasses add the payload, the product and the latest receipt.
 * HandleFailedMessage asks PrepareResend whether to try again, and OnFail reports the final
 * refusal.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public enum BuyVirtualGoodsFailureType
{
    TimeOut,
    Invalid,
    BadRequest,
    AlreadyProcessed,
    NoProcessingResponseReceived,
}

/// <summary>Reads the server's verdict on a receipt, whichever store that came from.</summary>
static class Verification
{
    /// <summary>
    /// Null means that the reply holds no verdict on the receipt, as after a time-out.
    /// </summary>
    public static string? CodeOf(ITypedResponse response) => response.Errors?.GetString("verificationError");

    /// <summary>
    /// A code goes before a time-out, since IsTimeOut is looked at only without one. "5" gives
    /// AlreadyProcessed and "2" Invalid, while "3", or neither a code nor a time-out, gives
    /// BadRequest.
    /// </summary>
    public static BuyVirtualGoodsFailureType FailureOf(ITypedResponse response) =>
        CodeOf(response) switch
        {
            "5" => BuyVirtualGoodsFailureType.AlreadyProcessed,
            "2" => BuyVirtualGoodsFailureType.Invalid,
            null when response.IsTimeOut => BuyVirtualGoodsFailureType.TimeOut,
            _ => BuyVirtualGoodsFailureType.BadRequest,
        };

    /// <summary>
    /// Calls success once for each record, so two records mean two calls. A reply without records
    /// is reported as a failure, because the request succeeded but nothing was granted; the loop
    /// then has nothing to do.
    /// </summary>
    public static void Grant(
        IServerResponse?[]? records,
        string productId,
        Action<VirtualGoodResponse> success,
        Action<string, BuyVirtualGoodsFailureType> failure
    )
    {
        var goods = records.GetAll<VirtualGoodResponse>();
        if (goods.Length == 0)
            failure(productId, BuyVirtualGoodsFailureType.NoProcessingResponseReceived);
        Array.ForEach(goods, success);
    }
}

public sealed class GooglePlayBuyGoodsMessage(
    IClient client,
    Action<VirtualGoodResponse> successCallback,
    Action<string, BuyVirtualGoodsFailureType> failureCallback,
    string productId,
    IGooglePlayStorePayload storePayload
) : NakamaClientMessageBase<NakamaGooglePlayBuyGoodsRequest>(client)
{
    /// <summary>
    /// A fixed text, so renaming the class doesn't change the key.
    /// </summary>
    public override string EventKey => "GooglePlayBuyGoodsRequest";
    public override MessageResponseErrorBehaviour ResponseErrorBehaviour => MessageResponseErrorBehaviour.LogError;

    protected override RequestParameters Parameters =>
        [("signedData", storePayload.GetJson()), ("signature", storePayload.GetSignature())];

    protected override void AddScriptData(IRequestData scriptData)
    {
        base.AddScriptData(scriptData);
        // The product isn't among the request's Parameters, which hold only the signed data and
        // its signature, so it travels in the script data.
        scriptData.AddString("productId", productId);
    }

    protected override void OnSuccess(ITypedResponse response, IServerResponse?[]? serverResponses) =>
        Verification.Grant(serverResponses, productId, successCallback, failureCallback);

    protected override void OnFail(ITypedResponse response)
    {
        Log.Info($"BuyVirtualGoodMessage Failure:{Describe(response.Errors)}");
        if (Verification.CodeOf(response) is not null)
            Log.Info("Errors contains key verificationError:");
        failureCallback(productId, Verification.FailureOf(response));
    }
}

/// <summary>Has a receipt verified. Some verdicts ask for another try, or for one with the store's sandbox.</summary>
public abstract class BuyAppStoreMessageBase(IClient client, Action<BuyVirtualGoodsFailureType> failureCallback)
    : NakamaTypeNamedLogEventMessage(client)
{
    /// <summary>
    /// The resends come on top of the first try, so replies with a code can lead to six requests in
    /// all. Resends that the base class orders aren't counted.
    /// </summary>
    const int MaxResends = 5;

    int resends;
    bool isSandbox;

    public override MessageResponseErrorBehaviour ResponseErrorBehaviour => MessageResponseErrorBehaviour.LogError;

    protected override int ResendDelayMs => 1000;

    /// <summary>
    /// Evaluated at each read, so a change made by PrepareResend shows up the next time. Overrides
    /// have to include base.Parameters, or the sandbox flag is lost.
    /// </summary>
    protected override RequestParameters Parameters => isSandbox ? [("isSandbox", Flag(true))] : [];

    /// <summary>Whether another try may end otherwise. This method may also change what is sent.</summary>
    protected virtual bool PrepareResend(string code, IDataContainer errors)
    {
        // Two codes are worth another try: "7" repeats the request as it is, and "4" first turns
        // the sandbox on, which then stays on. Other codes give false.
        if (code != "4")
            return code == "7";

        Log.Info("Handled 4!");
        return isSandbox = true;
    }

    protected override FailedMessageHandlingResult HandleFailedMessage(ITypedResponse response)
    {
        if (Verification.CodeOf(response) is not { } code)
            return base.HandleFailedMessage(response);

        Log.Info($"Try to handle VerificationError: {code} (Can handle 4, 7)");
        if (response.Errors!.GetString("CanNotGetAppleSandboxReceiptInfo") is { } warning)
            Log.Warning(warning);
        // The limit is checked first, so that PrepareResend doesn't change the request once the
        // tries are used up: with resends at 5, the result is Failed at once. The counter goes up
        // even if no resend follows.
        return resends++ < MaxResends && PrepareResend(code, response.Errors)
            ? FailedMessageHandlingResult.Resend
            : FailedMessageHandlingResult.Failed;
    }

    protected override void OnFail(ITypedResponse response)
    {
        Log.Info($"BuyAppStorePayloadMessage Failure:{Describe(response.Errors)}");
        if (Verification.CodeOf(response) is { } code)
            Log.Info($"Fail due to VerificationError: {code}");
        failureCallback(Verification.FailureOf(response));
    }
}

public abstract class BuyAppStorePayloadMessageBase(
    IClient client,
    Action successCallback,
    Action<BuyVirtualGoodsFailureType> failureCallback,
    IStorePayload payload
) : BuyAppStoreMessageBase(client, failureCallback)
{
    /// <summary>
    /// Serializes the payload at each read, whereas BuyAppStoreProductMessageBase does so once, in
    /// its constructor.
    /// </summary>
    protected override RequestParameters Parameters =>
        [.. base.Parameters, ("payloadData", payload.GetSerializedPayload())];

    protected override void OnSuccess(ITypedResponse response, IServerResponse?[]? serverResponses) =>
        successCallback();
}

public sealed class IOSUpdateSubscriptionsMessage(
    IClient client,
    Action success,
    Action<BuyVirtualGoodsFailureType> failure,
    IStorePayload payload
) : BuyAppStorePayloadMessageBase(client, success, failure, payload);

public sealed class FakeUpdateSubscriptionsMessage(
    IClient client,
    Action success,
    Action<BuyVirtualGoodsFailureType> failure,
    IStorePayload payload
) : BuyAppStorePayloadMessageBase(client, success, failure, payload);

/// <summary>
/// Has the receipt for a product verified. The queue keeps two of these messages two seconds apart.
/// </summary>
public abstract class BuyAppStoreProductMessageBase : BuyAppStoreMessageBase
{
    readonly Action<VirtualGoodResponse> success;
    readonly Action<string, BuyVirtualGoodsFailureType> failure;
    readonly string productId;

    /// <summary>
    /// The base class reports a failure by its type only, so the lambda adds the product. It
    /// captures the parameters, because the fields can't be used in a call to the base constructor.
    /// </summary>
    protected BuyAppStoreProductMessageBase(
        IClient client,
        Action<VirtualGoodResponse> success,
        Action<string, BuyVirtualGoodsFailureType> failure,
        string productId,
        IStorePayload? payload = null
    )
        : base(client, type => failure(productId, type))
    {
        this.success = success;
        this.failure = failure;
        this.productId = productId;
        Receipt = payload?.GetSerializedPayload();
        Log.Info($"BuyGoods: {ClassName} (ProductId): {productId}");
    }

    /// <summary>
    /// Null for the fake purchases, which pass no payload; the key "receipt" is then left out. A
    /// subclass may replace the value between two tries.
    /// </summary>
    protected string? Receipt { get; set; }

    protected override RequestParameters Parameters =>
        Receipt is null
            ? [.. base.Parameters, ("productId", productId)]
            : [.. base.Parameters, ("receipt", Receipt), ("productId", productId)];

    protected override void OnSuccess(ITypedResponse response, IServerResponse?[]? serverResponses) =>
        Verification.Grant(serverResponses, productId, success, failure);
}

/// <summary>A whole receipt may be out of date; the server then names the latest one.</summary>
public abstract class AppStoreProductWithSubscriptionMessageBase(
    IClient client,
    Action<VirtualGoodResponse> success,
    Action<string, BuyVirtualGoodsFailureType> failure,
    string productId,
    IAppleAppStorePayload payload
) : BuyAppStoreProductMessageBase(client, success, failure, productId, payload)
{
    /// <summary>
    /// False until the server has named a newer receipt. From then on, Receipt holds that one and
    /// no longer the payload from the constructor.
    /// </summary>
    bool isLatest;

    protected override RequestParameters Parameters => [.. base.Parameters, ("isLatest", Flag(isLatest))];

    protected override bool PrepareResend(string code, IDataContainer errors)
    {
        // A "6" with a receipt replaces the one held here and asks for a resend, within the limit
        // of the base class. A "6" without one goes to base.PrepareResend, which accepts only "4"
        // and "7", and so ends in failure.
        if (code != "6" || errors.GetString("LatestReceiptPayload") is not { } latest)
            return base.PrepareResend(code, errors);

        (Receipt, isLatest) = (latest, true);
        return true;
    }
}

public sealed class IOSBuyGoodsMessage(
    IClient client,
    Action<VirtualGoodResponse> success,
    Action<string, BuyVirtualGoodsFailureType> failure,
    string productId,
    IAppleAppStorePayload payload
) : AppStoreProductWithSubscriptionMessageBase(client, success, failure, productId, payload);

public sealed class IOSBuySubscriptionMessage(
    IClient client,
    Action<VirtualGoodResponse> success,
    Action<string, BuyVirtualGoodsFailureType> failure,
    string productId,
    IAppleAppStorePayload payload
) : AppStoreProductWithSubscriptionMessageBase(client, success, failure, productId, payload);

/// <summary>
/// Derives from the plain product base, so it sends no isLatest flag and doesn't swap receipts.
/// Code "6" ends as BadRequest here.
/// </summary>
public sealed class IOSBuyDeferredGoodsMessage(
    IClient client,
    Action<VirtualGoodResponse> success,
    Action<string, BuyVirtualGoodsFailureType> failure,
    string productId,
    IAppleAppStorePayload payload
) : BuyAppStoreProductMessageBase(client, success, failure, productId, payload);

public sealed class IOSBuyDeferredSubscriptionMessage(
    IClient client,
    Action<VirtualGoodResponse> success,
    Action<string, BuyVirtualGoodsFailureType> failure,
    string productId,
    IAppleAppStorePayload payload
) : BuyAppStoreProductMessageBase(client, success, failure, productId, payload);

/// <summary>
/// Passes no payload, so its parameters are only the product and, after a "4", the sandbox flag.
/// </summary>
public sealed class FakeBuyGoodsMessage(
    IClient client,
    Action<VirtualGoodResponse> success,
    Action<string, BuyVirtualGoodsFailureType> failure,
    string productId
) : BuyAppStoreProductMessageBase(client, success, failure, productId);

public sealed class FakeBuySubscriptionMessage(
    IClient client,
    Action<VirtualGoodResponse> success,
    Action<string, BuyVirtualGoodsFailureType> failure,
    string productId
) : BuyAppStoreProductMessageBase(client, success, failure, productId);

/// <summary>Starts a subscription of the test store. The game server keeps these.</summary>
public sealed class FakeStoreStartSubscriptionMessage(IClient client, string productId, Action success, Action failure)
    : NakamaTypeNamedLogEventMessage(client)
{
    public override MessageResponseErrorBehaviour ResponseErrorBehaviour => MessageResponseErrorBehaviour.LogError;

    protected override RequestParameters Parameters => [("productId", productId)];

    protected override void OnSuccess(ITypedResponse response, IServerResponse?[]? serverResponses) => success();

    protected override void OnFail(ITypedResponse response) => failure();
}

/// <summary>
/// Takes no callbacks, so the caller isn't told whether the subscription has ended.
/// </summary>
public sealed class FakeStoreEndSubscriptionMessage(IClient client, string productId)
    : NakamaTypeNamedLogEventMessage(client)
{
    public override MessageResponseErrorBehaviour ResponseErrorBehaviour => MessageResponseErrorBehaviour.LogError;

    protected override RequestParameters Parameters => [("productId", productId)];
}

public sealed class FakeStoreGetSubscriptionsMessage(
    IClient client,
    Action<FakeStoreSubscriptionsResponse> success,
    Action failure
) : NakamaTypeNamedLogEventMessage(client)
{
    protected override void OnSuccess(ITypedResponse response, IServerResponse?[]? serverResponses)
    {
        // The first record counts, and further ones are ignored. A reply without any is a failure,
        // although the request itself succeeded.
        if (serverResponses.GetAll<FakeStoreSubscriptionsResponse>() is [var subscriptions, ..])
            success(subscriptions);
        else
            failure();
    }

    protected override void OnFail(ITypedResponse response) => failure();
}
