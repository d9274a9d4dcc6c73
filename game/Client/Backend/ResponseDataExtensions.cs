/*
 * Interprets server replies for the rest of the client. One half tests a reply's errors, maps them
 * to an AuthenticationFailureReason and unpacks compressed content; the other picks replies of a
 * wanted type out of a mixed array. The error tests accept a null container and then answer false,
 * so callers need not check for errors first. Of the record lookups, only GetSingle and GetFirst
 * throw when the count is wrong.
 */
using System.IO.Compression;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Reads what a reply says beside its records.</summary>
public static class ResponseDataExtensions
{
    public const string MaintenanceKey = "ServerIsUnderMaintenanceError";
    public const string VersionMismatchKey = "VersionMismatch";

    extension(ITypedResponse response)
    {
        public bool IsTimeOut => response.Errors.HasErrorValue("error", "timeout");
        public bool IsMaintenance => response.Errors.HasErrorKey(MaintenanceKey);
        public bool IsAlreadyProcessed => response.Errors.HasErrorKey("ALREADY_PROCESSED");

        public MaintenanceConfig ReadMaintenance() =>
            Json.Deserialize<MaintenanceConfig>(response.Errors?.GetDataContainer(MaintenanceKey)?.JSON ?? "{}");

        // Decodes Base64, then gunzips, then parses JSON, the reverse of how the content is
        // packed. A null or malformed string fails in the .NET decoders with their own exceptions;
        // ResponseParsingException covers just text for which FromJson returns null.
        public GSData DecompressResponse()
        {
            var packed = Convert.FromBase64String(response.ScriptData?.GetString("encodedContent")!);
            using var text = new StreamReader(new GZipStream(new MemoryStream(packed), CompressionMode.Decompress));
            var content = GSObject.FromJson(text.ReadToEnd())
                ?? throw new ResponseParsingException($"The content of reply {response.RequestId} is no object.");
            content.Add("response-type", "json");
            return content;
        }
    }

    extension(IDataContainer? errors)
    {
        public bool HasErrorKey(string key) => errors?.ContainsKey(key) == true;

        public bool HasErrorValue(string key, string value) => errors?.GetString(key) == value;

        // The first match wins, so the order decides when several errors are present: a timeout
        // outranks a maintenance notice. Error 401 counts as a wrong key just with the exact
        // message; with another text and no other match it ends as Unknown, as do null errors.
        public AuthenticationFailureReason GetAuthenticationFailureReason() =>
            errors.HasErrorValue("error", "timeout") ? AuthenticationFailureReason.Timeout
            : errors.HasErrorValue("code", "NOTAUTHENTICATED")
            || errors.HasErrorValue("signature", "REQUIRED")
            || errors.HasErrorValue("accessToken|code", "REQUIRED")
            || errors.HasErrorValue("accessToken", "NOTAUTHENTICATED")
                ? AuthenticationFailureReason.AuthenticationMissing
            : errors.HasErrorValue("timestamp", "EXPIRED") ? AuthenticationFailureReason.TimeStampExpired
            : errors?.GetDataContainer(MaintenanceKey) is not null ? AuthenticationFailureReason.Maintenance
            : errors?.GetDataContainer(VersionMismatchKey) is not null ? AuthenticationFailureReason.WrongVersion
            : errors.HasErrorValue("error", "401") && errors.HasErrorValue("message", "Server key invalid.")
                ? AuthenticationFailureReason.WrongServerKey
            : errors.HasErrorValue("error", "404") ? AuthenticationFailureReason.UserAccountNotFound
            : AuthenticationFailureReason.Unknown;
    }

    /// <summary>
    /// Takes the list straight from the raw data if it is already typed, and otherwise leaves the
    /// lookup to GetDataContainerList.
    /// </summary>
    public static List<IDataContainer>? GetDataListExtension(this IDataContainer data, string name) =>
        data.BaseData.TryGetValue(name, out var value) && value is List<IDataContainer> list
            ? list
            : data.GetDataContainerList(name);
}

/// <summary>Picks records out of a reply.</summary>
public static class ServerResponsesExtensions
{
    extension(IServerResponse?[]? responses)
    {
        public T GetSingle<T>()
            where T : class =>
            responses.GetAll<T>() is var found && found is [var single] ? single : throw WrongAmount<T>(found.Length);

        public T GetFirst<T>()
            where T : class => responses.GetFirstOrDefault<T>() ?? throw WrongAmount<T>(0);

        public T? GetFirstOrDefault<T>()
            where T : class => responses?.OfType<T>().FirstOrDefault();

        // A null array counts as empty, and OfType also drops null elements, so the result is
        // never null.
        public T[] GetAll<T>()
            where T : class => [.. (responses ?? []).OfType<T>()];
    }

    static InvalidOperationException WrongAmount<T>(int found) =>
        new($"Invalid amount of responses of type {typeof(T).Name}. Expected: 1. Found: {found}");
}
