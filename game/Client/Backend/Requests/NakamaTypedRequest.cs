namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Takes a request's parameters. Each is written as the game's JSON writer writes its type.</summary>
public interface ILogEventRequestWrapper
{
    object? this[string key] { set; }
}

/// <summary>A request as a message fills and sends it.</summary>
public abstract class NakamaTypedRequest(string typeName, NakamaRequestType requestType) : ILogEventRequestWrapper
{
    readonly NakamaRequest request = new(typeName, requestType);

    public string JSONString => request.JSON;
    public IDictionary<string, object?> JSONData => request.BaseData;

    public object? this[string key]
    {
        set => request.AddJSONStringAsObject(key, Json.SerializeCompact(value));
    }

    public void SetEventKey(string eventKey) => request.AddString("eventKey", eventKey);

    public void SetRequestId(string requestId) => request.AddString("requestId", requestId);

    public void SetScriptData(IDataContainer data) => request.AddObject("scriptData", data);

    /// <summary>Sends the request. If no time-out is given, the connection's own counts.</summary>
    public void Send(
        Action<ITypedResponse>? successCallback,
        Action<ITypedResponse>? errorCallback = null,
        int timeoutMillis = 0
    ) =>
        request.Send(
            reply => successCallback?.Invoke(BuildResponse(reply)),
            reply => errorCallback?.Invoke(BuildResponse(reply)),
            timeoutMillis < 1 ? NakamaInstance.RequestTimeoutMs : timeoutMillis
        );

    protected virtual ITypedResponse BuildResponse(GSObject reply) => new NakamaTypedResponse(reply);
}

public sealed class NakamaLogEventRequest() : NakamaTypedRequest("LogEventRequest", NakamaRequestType.LogEvent);

public sealed class NakamaGooglePlayBuyGoodsRequest()
    : NakamaTypedRequest("GooglePlayBuyGoodsRequest", NakamaRequestType.LogEvent)
{
    protected override ITypedResponse BuildResponse(GSObject reply) => new NakamaBuyVirtualGoodResponse(reply);
}
