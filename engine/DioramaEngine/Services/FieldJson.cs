using System.Text.Json;

namespace DioramaEngine;

/// <summary>JSON to and from public fields and properties, by their exact names. Unknown names are skipped.</summary>
public static class FieldJson
{
    static readonly JsonSerializerOptions options = new() { IncludeFields = true, IgnoreReadOnlyProperties = true };

    /// <summary>An empty text gives the default.</summary>
    /// <exception cref="JsonException">The text is not JSON of that shape.</exception>
    public static T? Read<T>(string? json) =>
        string.IsNullOrWhiteSpace(json) ? default : JsonSerializer.Deserialize<T>(json, options);

    public static string Write(object value) => JsonSerializer.Serialize(value, options);
}
