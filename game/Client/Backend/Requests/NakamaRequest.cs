/*
 * Holds one request's parameters and takes them to the server. Send wraps the request in a
 * ServerCall with its callbacks and time-out, and then takes one of three ways: a request with a
 * fault fails on the client, a LogEvent becomes a remote call named by its eventKey, and the other
 * types log in through Identify. The parameters must be set before Send, which checks them and
 * turns them into JSON.
 */
using Nakama;

namespace Wrenfield.Dunmarrow.Diorama;

public enum NakamaRequestType
{
    None,
    LogEvent,
    DeviceAuthentication,
    FacebookAuthentication,
    GooglePlayAuthentication,
    GameCenterAuthentication,
    AppleAuthentication,
}

/// <summary>The dictionary of one request, and the way it takes to the server.</summary>
public sealed class NakamaRequest(string typeName, NakamaRequestType requestType) : GSObject($".{typeName}")
{
    /// <summary>
    /// The parameters that the server writes into the session's token. Anybody can read that, so no credential is among
    /// them.
    /// </summary>
    static readonly string[] SessionVariables = ["requestId", "deviceOS"];

    /// <summary>
    /// Sends the request. Exactly one callback runs, on the main thread and never inside this call.
    /// </summary>
    public void Send(Action<GSObject>? successCallback, Action<GSObject>? errorCallback, int timeoutMs)
    {
        var connection = NakamaInstance.Instance;
        var call = new ServerCall(connection.BackendManager, this, successCallback, errorCallback, timeoutMs);
        // A fault still ends through the call, so the sender hears of it like any other failure
        // and doesn't wait for an answer.
        if (FindFault() is { } fault)
        {
            Log.Error(fault);
            call.Fail("BadRequest");
        }
        else if (requestType == NakamaRequestType.LogEvent)
            connection.Call(call, GetString("eventKey")!, JSON);
        else
        {
            // Every attempt to log in opens a session of its own, so none may get the stored reply of another.
            Add("requestId", NakamaInstance.NextRequestId());
            // The new id is added before this line, so it is both in the JSON and among the
            // session variables that Identify picks.
            connection.Authenticate(call, client => Identify(client, call), JSON);
        }
    }

    /// <summary>Makes an error answer on the side of the client.</summary>
    internal static GSObject Failure(string type, string? requestId, string error, string? message = null)
    {
        // The text sits in an object that is itself stored under "error", where MessageBase looks
        // for it. An unreadable reply, for example, gives {"error": {"error": "UnreadableReply"}}
        // beside the request id.
        var errors = new GSRequestData().AddString("error", error);
        if (message is not null)
            errors.AddString("message", message);

        var failure = new GSObject(type);
        failure.AddObject("error", errors).AddString("requestId", requestId);
        return failure;
    }

    /// <summary>
    /// Returns null if the request may be sent, or else the text for the log. Only the first
    /// missing key is reported.
    /// </summary>
    string? FindFault()
    {
        if (requestType == NakamaRequestType.None)
            return "[Nakama] Request of type None was tried to send.";

        // The last case is Game Center's. None has already returned above, and the other types are
        // listed.
        string[] required = requestType switch
        {
            NakamaRequestType.LogEvent => ["eventKey"],
            NakamaRequestType.DeviceAuthentication => ["deviceId"],
            NakamaRequestType.FacebookAuthentication or NakamaRequestType.AppleAuthentication => ["token"],
            NakamaRequestType.GooglePlayAuthentication => ["userId"],
            _ => ["bundleId", "playerId", "publicKeyUrl", "salt", "signature", "timestamp"],
        };
        // Array.Find returns null when no key is missing, hence the first case. A Facebook login
        // without its token gives "[NakamaTypedRequest] FacebookAuthentication token not set in
        // baseData".
        return Array.Find(required, key => GetString(key) is null) switch
        {
            null => null,
            "eventKey" => "[NakamaTypedRequest] LogEvent value for eventKey is not set in request",
            var key => $"[NakamaTypedRequest] {requestType} {key} not set in baseData",
        };
    }

    Task<ISession> Identify(Nakama.IClient client, ServerCall call)
    {
        // Without the parameter no account is created, so a login with an unknown identity fails.
        var create = GetBoolean("createPlayer") ?? false;
        // Absent variables are left out instead of being sent as null.
        var vars = SessionVariables.Where(ContainsKey).ToDictionary(key => key, key => GSJson.To(BaseData[key]));
        var (retry, cancel) = (call.Retry, call.Cancellation);
        // Each call passes null as the username. Google Play logs in with its user id as a custom
        // id, and the last case serves Game Center.
        return requestType switch
        {
            NakamaRequestType.DeviceAuthentication => client.AuthenticateDeviceAsync(
                GetString("deviceId"),
                null,
                create,
                vars,
                retry,
                cancel
            ),
            NakamaRequestType.FacebookAuthentication => client.AuthenticateFacebookAsync(
                GetString("token"),
                null,
                create,
                import: false,
                vars,
                retry,
                cancel
            ),
            NakamaRequestType.GooglePlayAuthentication => client.AuthenticateCustomAsync(
                GetString("userId"),
                null,
                create,
                vars,
                retry,
                cancel
            ),
            NakamaRequestType.AppleAuthentication => client.AuthenticateAppleAsync(
                GetString("token"),
                null,
                create,
                vars,
                retry,
                cancel
            ),
            _ => client.AuthenticateGameCenterAsync(
                GetString("bundleId"),
                GetString("playerId"),
                GetString("publicKeyUrl"),
                GetString("salt"),
                GetString("signature"),
                GetString("timestamp"),
                null,
                create,
                vars,
                retry,
                cancel
            ),
        };
    }
}
