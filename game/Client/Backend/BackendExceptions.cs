/*
 * Names the failures of talking to the backend, so that callers can catch each one by its type.
 * Some carry the data a handler needs in public fields, such as the maintenance settings or the
 * raid, while others only build a message text.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ResponseParsingException(string? message = null, Exception? inner = null)
    : Exception(message, inner);

public sealed class S3MaintenanceException(string message) : Exception(message);

public sealed class ServerIsUnderMaintenanceException(
    MaintenanceConfig maintenance,
    string? message = null,
    Exception? inner = null
) : Exception(message, inner)
{
    public readonly MaintenanceConfig maintenance = maintenance;
}

public sealed class VillageUnderAttackException(
    RaidAttackInfo attackInfo,
    string? message = null,
    Exception? inner = null
) : Exception(message, inner)
{
    public readonly RaidAttackInfo attackInfo = attackInfo;
}

/// <summary>
/// Passes no message to the base class, so Message holds only the runtime's generic text; a handler
/// has to read the two fields.
/// </summary>
public sealed class WrongVersionException(Version expectedVersion, Version actualVersion) : Exception
{
    /// <summary>The version of the application.</summary>
    public readonly Version expectedVersion = expectedVersion;

    /// <summary>The version that the server supports.</summary>
    public readonly Version actualVersion = actualVersion;
}

public sealed class AuthenticationFailureException(AuthenticationFailureReason reason, Exception? exception = null)
    : Exception($"Authentication failed with reason: {reason}", exception)
{
    public readonly AuthenticationFailureReason reason = reason;
    /// <summary>
    /// The same object is passed on as InnerException. Both are null if there was no cause.
    /// </summary>
    public readonly Exception? exception = exception;
}

/// <summary>
/// Only null leaves the suffix out; an empty message would still add " Message: " to the text.
/// </summary>
public sealed class UnexpectedResponseTypeException(Type type, string? message = null, Exception? inner = null)
    : Exception(
        $"Type is not supported for being registered as response: {type.FullName}"
            + (message is null ? "" : $" Message: {message}"),
        inner
    );

public sealed class GetSavegameException(Exception? inner = null) : Exception("Getting Savegame failed!", inner);

public sealed class ClaimParleyPrizeException : Exception;

public sealed class ParleyCampaignHistoryException(string rewardCode)
    : Exception($"No reward found with reward code: {rewardCode}");

/// <summary>
/// NoError comes first and has the value 0, so it is also what an unset field holds.
/// </summary>
public enum DNParleyConnectError
{
    NoError,
    GetCampaignError,
    ClaimCampaignError,
    GetHistoryError,
    BusyTryAgain,
}

public sealed class ParleyConnectErrorException(DNParleyConnectError error, string message)
    : Exception($"ErrorCode: {error} {message}");
