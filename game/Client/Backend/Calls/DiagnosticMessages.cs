/*
 * Reports errors, exceptions and memory warnings to the server, and also runs cheats and fetches
 * the list of them. The reports derive from ReportMessageBase, so their failures are ignored,
 * while the cheat messages use the ordinary base class and call back. An exception first becomes
 * an ExceptionInfo through one of the From methods, and LogExceptionMessage then sends its three
 * texts.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Reports something to the server. If that fails, it is no reason to disturb the player.</summary>
public abstract class ReportMessageBase(IClient client) : NakamaTypeNamedLogEventMessage(client)
{
    public override MessageResponseErrorBehaviour ResponseErrorBehaviour => MessageResponseErrorBehaviour.Ignore;
}

public sealed class ErrorReportMessage(IClient client, IErrorMessage errorMessage) : ReportMessageBase(client)
{
    protected override RequestParameters Parameters =>
        [("type", errorMessage.MessageType.ToString()), ("details", errorMessage.DetailedErrorDescription ?? "")];
}

public interface IExceptionInfo
{
    string Type { get; }
    string StackTrace { get; }
    string Message { get; }
}

public sealed class ExceptionInfo(string type, string stackTrace, string message) : IExceptionInfo
{
    public string Type => type;
    public string StackTrace => stackTrace;
    public string Message => message;

    /// <summary>
    /// An exception that was never thrown has no stack trace, and an empty text stands in for it.
    /// FullName can't be null here, because the type of an existing object is never an open generic
    /// one.
    /// </summary>
    public static ExceptionInfo From(Exception exception) =>
        new(exception.GetType().FullName!, exception.StackTrace ?? "", exception.Message);

    /// <summary>
    /// Splits at the first colon only: "KeyError: a: b" gives the type "KeyError" and the message "
    /// a: b", with its leading space. A text without a colon becomes the type as a whole, and the
    /// message is "no Message".
    /// </summary>
    public static ExceptionInfo From(string condition, string stackTrace) =>
        condition.Split(':', 2) is [var kind, var text]
            ? new(kind, stackTrace, text)
            : new(condition, stackTrace, "no Message");

    /// <summary>
    /// Two exceptions of the same type count as equal, so that one fault with changing ids is seen as one.
    /// </summary>
    public override bool Equals(object? obj) => obj is ExceptionInfo other && other.Type == type;

    /// <summary>
    /// Uses the type alone, as Equals does. With the message included, equal objects could have
    /// different hashes, and sets and dictionaries would miss them.
    /// </summary>
    public override int GetHashCode() => type.GetHashCode(StringComparison.Ordinal);

    public override string ToString() => $"{type}: {message}\n{stackTrace}";
}

public sealed class LogExceptionMessage(IClient client, IExceptionInfo exception) : ReportMessageBase(client)
{
    protected override RequestParameters Parameters =>
        [("type", exception.Type), ("message", exception.Message), ("stackTrace", exception.StackTrace)];
}

public sealed class LogMemoryWarningMessage(IClient client, int usedMemory, int totalMemory) : ReportMessageBase(client)
{
    protected override RequestParameters Parameters => [("usedMemory", usedMemory), ("totalMemory", totalMemory)];
}

public sealed class CheatMessage(
    IClient client,
    string cheatKey,
    Action? success,
    Action? fail,
    params object[] serializedCheatParams
) : NakamaTypeNamedLogEventMessage(client)
{
    /// <summary>
    /// The arguments go out as one array under one key, in the order in which the caller gave them.
    /// </summary>
    protected override RequestParameters Parameters => [("cheatKey", cheatKey), ("cheatParams", serializedCheatParams)];

    protected override void OnSuccess(ITypedResponse response, IServerResponse?[]? serverResponses) =>
        success?.Invoke();

    protected override void OnFail(ITypedResponse response) => fail?.Invoke();
}

public sealed class RequestCheatsMessage(IClient client, RequestCheatsMessage.OnRequestCheatsResponse? onSuccess)
    : NakamaTypeNamedLogEventMessage(client)
{
    public delegate void OnRequestCheatsResponse(Dictionary<string, string[]> cheats, string[] balanceValueIds);

    protected override void OnSuccess(ITypedResponse response, IServerResponse?[]? serverResponses)
    {
        var offered = serverResponses.GetSingle<RequestCheatsResponse>();
        onSuccess?.Invoke(offered.cheats, offered.balanceValueIds);
    }
}
