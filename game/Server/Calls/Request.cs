using System.Collections;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>The payload of a call. What is missing or malformed is a <see cref="Refusal.BadRequest"/> that names it.</summary>
sealed class Request : IDisposable
{
    public const int MaxBytes = 1 << 20;

    const int MaxDepth = 32;
    const int MaxIdLength = 128;
    const string ScriptData = "scriptData";

    readonly JsonDocument document;

    Request(JsonDocument document) => this.document = document;

    public string Id =>
        Get<string>("requestId") is { Length: > 0 and <= MaxIdLength } id ? id : throw Malformed("requestId");

    /// <summary>The client wants to know whether the call would work: it is run and then undone.</summary>
    public bool IsTrial => IsSet(Option("isFakeCall"));

    public PlayerId? ActingFor =>
        IsSet(Option("useFakePlayerId")) ? new(Read<string>(Option("fakePlayerId"), "fakePlayerId")) : null;

    /// <summary>What the request's receipt proves; null when it has none that is good.</summary>
    public IReadOnlyList<VerifiedPurchase>? Purchases { get; set; }

    /// <summary>
    /// The id of the provider's user whom the request's proof names; null when the proof isn't good.
    /// </summary>
    public string? UserId { get; set; }

    JsonElement Root => document.RootElement;

    public static Request Parse(string payload)
    {
        Refuse.Unless(Encoding.UTF8.GetByteCount(payload) <= MaxBytes, Refusal.BadRequest, "The payload is too large.");
        try
        {
            var document = JsonDocument.Parse(payload, new() { MaxDepth = MaxDepth, AllowDuplicateProperties = false });
            if (document.RootElement.ValueKind == JsonValueKind.Object)
                return new(document);
            document.Dispose();
        }
        catch (Exception failure) when (failure is JsonException or ArgumentException or InvalidOperationException) { }
        throw Refusal.BadRequest.Because("The payload is no JSON object.");
    }

    public T Get<T>(string name) => Read<T>(Find(Root, name), name);

    /// <summary>Reads a value that the client may leave out or send as null.</summary>
    public T GetOr<T>(string name, T fallback) =>
        Find(Root, name).ValueKind is JsonValueKind.Undefined or JsonValueKind.Null ? fallback : Get<T>(name);

    /// <summary>Reads a text from the script data, the part of the payload that all calls have.</summary>
    public string ScriptText(string name) => Read<string>(Option(name), name);

    /// <summary>Reads such a text that may be missing. Null also for a value that is no text.</summary>
    public string? OptionalScriptText(string name) =>
        Option(name) is { ValueKind: JsonValueKind.String } text ? text.GetString() : null;

    /// <summary>Flags travel as true and false, as 1 and 0, or as "1" and "0".</summary>
    public bool Flag(string name) =>
        Find(Root, name) is { ValueKind: not JsonValueKind.Undefined } value
        && value.GetRawText() is "true" or "false" or "1" or "0" or "\"1\"" or "\"0\""
            ? IsSet(value)
            : throw Malformed(name);

    public bool OptionalFlag(string name) =>
        Find(Root, name) is { ValueKind: not JsonValueKind.Undefined } && Flag(name);

    /// <summary>Tells a repeat from another request under the same id. The script data may change between attempts.</summary>
    public string Digest()
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var parameter in Root.EnumerateObject())
        {
            if (parameter.NameEquals(ScriptData))
                continue;
            hash.AppendData(JsonMarshal.GetRawUtf8PropertyName(parameter));
            hash.AppendData([0]);
            hash.AppendData(JsonMarshal.GetRawUtf8Value(parameter.Value));
            hash.AppendData([0]);
        }
        return Convert.ToBase64String(hash.GetHashAndReset());
    }

    public void Dispose() => document.Dispose();

    JsonElement Option(string name) => Find(Find(Root, ScriptData), name);

    static JsonElement Find(JsonElement parent, string name) =>
        parent.ValueKind == JsonValueKind.Object && parent.TryGetProperty(name, out var value) ? value : default;

    static bool IsSet(JsonElement flag) =>
        flag.ValueKind != JsonValueKind.Undefined && flag.GetRawText() is "true" or "1" or "\"1\"";

    static T Read<T>(JsonElement value, string name)
    {
        try
        {
            if (
                value.ValueKind is not (JsonValueKind.Undefined or JsonValueKind.Null)
                && value.Deserialize<T>(JsonForms.Records) is { } read
                && !HasGap(read)
            )
                return read;
        }
        catch (Exception failure)
            when (failure is JsonException or FormatException or InvalidOperationException or ArgumentException) { }
        throw Malformed(name);
    }

    /// <summary>
    /// Whether a null stands in a list or a dictionary, at any depth. No client sends one, and no handler expects it.
    /// </summary>
    static bool HasGap(object value)
    {
        if (
            value is string
            || JsonForms.Records.GetTypeInfo(value.GetType()) is not { Kind: not JsonTypeInfoKind.None } type
        )
            return false;
        if (value is IDictionary dictionary)
            value = dictionary.Values;
        return value is IEnumerable items
            ? items.Cast<object?>().Any(item => item is null || HasGap(item))
            : type.Properties.Any(field => field.Get?.Invoke(value) is { } content && HasGap(content));
    }

    static RefusedException Malformed(string name) => Refusal.BadRequest.Because(name);
}
