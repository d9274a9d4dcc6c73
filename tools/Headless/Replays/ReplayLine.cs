using System.Text.Json;
using System.Text.Json.Serialization;

namespace Wrenfield.Dunmarrow.Headless;

sealed record ReplayHeader(int Format, string Balance, int Seed)
{
    public const int CurrentFormat = 1;
}

/// <summary>One line after the header: an input before a tick, or what that tick changed.</summary>
sealed record ReplayLine(int Tick)
{
    static readonly JsonSerializerOptions Form = new(JsonSerializerDefaults.Web)
    {
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        Converters = { new JsonStringEnumConverter(JsonNamingPolicy.CamelCase) },
        Encoder = JsonForms.Records.Encoder,
    };

    /// <summary>Seconds by which the clock jumps.</summary>
    public long? Wait { get; init; }

    public Input? Do { get; init; }
    public string? Context { get; init; }
    public int? Entity { get; init; }
    public string? Component { get; init; }
    public JsonElement? Value { get; init; }

    /// <summary>Ends the tick; see <see cref="Fingerprints"/>.</summary>
    public OrderedDictionary<string, string>? Changes { get; init; }

    /// <summary>Ends the recording, with the hash of the whole state.</summary>
    public string? Hash { get; init; }

    public enum Input
    {
        Create,
        Destroy,
        Set,
        Remove,
    }

    public static string Write<T>(T line) => JsonSerializer.Serialize(line, Form);

    public static T Read<T>(string text)
    {
        try
        {
            return JsonSerializer.Deserialize<T>(text, Form) ?? throw new JsonException("A line is null.");
        }
        catch (JsonException failure)
        {
            throw new InvalidDataException($"This is no recording: {failure.Message}", failure);
        }
    }
}
