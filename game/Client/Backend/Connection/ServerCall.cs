using System.Globalization;
using Nakama;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One attempt of a request. Whatever happens, it ends in exactly one answer, at its deadline at the latest.</summary>
sealed class ServerCall
{
    readonly CancellationTokenSource canceller = new();
    readonly NakamaRequest request;
    readonly Action<GSObject>? successCallback;
    readonly Action<GSObject>? errorCallback;
    readonly NakamaManager manager;
    readonly BackendTimer deadline;

    public ServerCall(
        NakamaManager manager,
        NakamaRequest request,
        Action<GSObject>? successCallback,
        Action<GSObject>? errorCallback,
        int timeoutMs
    )
    {
        this.manager = manager;
        this.request = request;
        this.successCallback = successCallback;
        this.errorCallback = errorCallback;
        deadline = manager.Schedule(timeoutMs, TimeOut);

        // The message repeats a request itself, so the package's first retry is called off.
        Retry = new RetryConfiguration(timeoutMs, 1, (_, _) => canceller.Cancel());
    }

    /// <summary>Raised when the call has ended and its callback has run.</summary>
    public event Action? Ended;

    public RetryConfiguration Retry { get; }
    public CancellationToken Cancellation => canceller.Token;
    public bool IsOver { get; private set; }

    public void Answer(string? payload, params ReadOnlySpan<(string Key, string Value)> additions)
    {
        GSObject reply;
        try
        {
            reply = GSObject.FromJson(payload) ?? throw new FormatException("It is no object.");
        }
        catch (FormatException exception)
        {
            End(Failure("UnreadableReply", exception.Message));
            return;
        }

        foreach (var (key, value) in additions)
            reply.Add(key, value);
        End(reply);
    }

    /// <summary>
    /// Ends the call after a fault. A refusal is reported now. A fault of the line or the server counts as no answer,
    /// and is reported at the deadline.
    /// </summary>
    public void Fail(Exception exception)
    {
        if (IsOver)
            return;

        if (exception is ApiResponseException { StatusCode: > 0 and < 500 } refusal)
        {
            Log.Info($"[NakamaRequest] statusCode {refusal.StatusCode} Grpc statusCode {refusal.GrpcStatusCode}");
            End(Failure(refusal.StatusCode.ToString(CultureInfo.InvariantCulture), refusal.Message));
        }
        else
            Log.Warning($"[NakamaRequest] No answer to {request.GetString("eventKey")}: {exception.Message}");
    }

    public void Fail(string error) => manager.ExecuteOnMainThread(() => End(Failure(error)));

    public void TimeOut() => End(NakamaRequest.Failure("ClientError", request.GetString("requestId"), "timeout"));

    GSObject Failure(string error, string? message = null)
    {
        var failure = NakamaRequest.Failure("LogEventResponse", request.GetString("requestId"), error, message);
        failure.Add("eventKey", request.GetString("eventKey"));
        return failure;
    }

    void End(GSObject reply)
    {
        if (IsOver)
            return;

        IsOver = true;
        deadline.Stop();
        canceller.Cancel();
        try
        {
            (reply.ContainsKey("error") ? errorCallback : successCallback)?.Invoke(reply);
        }
        finally
        {
            Ended?.Invoke();
        }
    }
}
