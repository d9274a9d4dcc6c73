namespace Wrenfield.Dunmarrow.Diorama;

public enum ErrorMessageType
{
    Info,

    /// <summary>The player sees this kind in debug builds only.</summary>
    Error,
    Warning,
    Timeout,
    Maintenance,
    VersionMismatch,
    NoInternetConnectionAvailable,
    VillageUnderAttack,
}

/// <summary>What the error pop-up shows, in the language of the moment it was made.</summary>
public interface IErrorMessage
{
    string HeaderText { get; }
    string BodyText { get; }
    ErrorMessageType MessageType { get; }
    bool SendReport { get; }
    string? DetailedErrorDescription { get; }
    bool DisplayError { get; }
}

public class ErrorMessageBase : IErrorMessage
{
    public ErrorMessageBase() { }

    /// <summary>
    /// Makes a message from its key: the body is that key's text, and the header the text of the key with "Header".
    /// </summary>
    protected ErrorMessageBase(
        ErrorMessageType type,
        string key,
        params ReadOnlySpan<(string Name, string? Value)> placeholders
    )
    {
        MessageType = type;
        HeaderText = Localization.Translate($"{key}Header");
        BodyText = Localization.Translate(key);
        foreach (var (name, value) in placeholders)
            BodyText = BodyText.Replace($"{{{name}}}", value, StringComparison.Ordinal);
    }

    protected static DateTimeOffset WallTime => EngineHost.Current.WallClock.GetUtcNow();

    public string HeaderText { get; } = "UndefinedHeader";
    public string BodyText { get; protected init; } = "UndefinedBody";
    public ErrorMessageType MessageType { get; } = ErrorMessageType.Error;
    public bool SendReport => DetailedErrorDescription is not null;
    public virtual string? DetailedErrorDescription => null;
    public bool DisplayError => true;
}

public sealed class RequestError(string? requestId, string requestType)
    : ErrorMessageBase(ErrorMessageType.Error, "FeedbackError", ("RequestId", requestId), ("RequestType", requestType));

/// <summary>Says that a push from the server could not be handled.</summary>
public sealed class MessageException(string? messageId, Exception exception)
    : ErrorMessageBase(
        ErrorMessageType.Error,
        "FeedbackError",
        ("RequestId", messageId ?? "null"),
        ("RequestType", exception.GetType().Name)
    );

public sealed class AuthenticationError(string? requestId, string requestType, Exception exception)
    : ErrorMessageBase(
        ErrorMessageType.Maintenance,
        "AuthenticationError",
        ("RequestId", requestId),
        ("RequestType", requestType)
    )
{
    public override string DetailedErrorDescription => $"AuthenticationError failed with exception: {exception}";
}

public sealed class CanNotReachBackendError(Exception? exception)
    : ErrorMessageBase(ErrorMessageType.Error, "CanNotReachBackendError")
{
    public override string DetailedErrorDescription => $"CanNotReachBackendException: {exception}";
}

public sealed class UserConfigParsingError(Exception? exception)
    : ErrorMessageBase(ErrorMessageType.Maintenance, "UserConfigParsingError")
{
    public override string DetailedErrorDescription => $"UserConfigParsingError failed with exception: {exception}";
}

public sealed class TimeoutError() : ErrorMessageBase(ErrorMessageType.Timeout, "TimeOutError");

public sealed class BalanceValuesError() : ErrorMessageBase(ErrorMessageType.Timeout, "TimeOutError");

public sealed class SceneError() : ErrorMessageBase(ErrorMessageType.Timeout, "TimeOutError");

/// <summary>
/// Loading the game has failed. Unlike the earlier steps of the start-up, this one isn't tried again.
/// </summary>
public sealed class LoadGameError() : ErrorMessageBase(ErrorMessageType.Timeout, "LoadGameError");

public sealed class MenuError() : ErrorMessageBase(ErrorMessageType.Warning, "MenuError");

public sealed class NoInternetConnectionError()
    : ErrorMessageBase(ErrorMessageType.NoInternetConnectionAvailable, "NoInternetConnectionError");

public sealed class PlayedElsewhereError() : ErrorMessageBase(ErrorMessageType.Warning, "PlayedElsewhereError");

public sealed class WrongServerKeyError() : ErrorMessageBase(ErrorMessageType.Warning, "WrongServerKeyError");

/// <summary>Both sides have the same version, but one was built with changed balance data.</summary>
public sealed class OtherDataError(string applicationVersion)
    : ErrorMessageBase(ErrorMessageType.VersionMismatch, "OtherDataError", ("ApplicationVersion", applicationVersion));

public sealed class WrongVersionError(string applicationVersion, string supportedVersion)
    : ErrorMessageBase(
        ErrorMessageType.VersionMismatch,
        "VersionError",
        ("ApplicationVersion", applicationVersion),
        ("SupportedVersion", supportedVersion)
    );
