using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Parley;

/// <summary>Reads a backend's answers. A member that is missing or of the wrong kind never fails a record.</summary>
static class ParleyJson
{
    /// <exception cref="JsonException">It is no JSON, or names a member twice.</exception>
    public static JsonNode? Parse(string text) =>
        JsonNode.Parse(text, documentOptions: new() { AllowDuplicateProperties = false });

    /// <summary>Returns the member's text; null if it is missing.</summary>
    public static string? Text(this JsonNode json, string key) => json[key]?.Text();

    public static string Text(this JsonNode value) =>
        value.GetValueKind() == JsonValueKind.String ? value.GetValue<string>() : value.ToJsonString();

    /// <summary>
    /// Returns the member's text; null also for an empty one and for the word "null", by which some backends say that
    /// there is nothing.
    /// </summary>
    public static string? TextOrNull(this JsonNode json, string key) =>
        ParleyConnectInternal.ReturnValues.ParseNullable(json.Text(key));

    public static bool IsTrue(this JsonNode json, string key) =>
        ParleyConnectInternal.ReturnValues.IsTrue(json.Text(key));

    public static int Int(this JsonNode json, string key) => (int)json.Double(key);

    public static float Float(this JsonNode json, string key) => (float)json.Double(key);

    public static double Double(this JsonNode json, string key) =>
        double.TryParse(json.Text(key), CultureInfo.InvariantCulture, out var number) && double.IsFinite(number)
            ? number
            : 0;

    public static long Ticks(this JsonNode json, string key, long fallback = 0) =>
        DateTimeUtils.ParseTicks(json.Text(key), DateTimeUtils.Format, fallback);

    /// <summary>Reads each element that isn't null. One that can't be read is logged and left out.</summary>
    public static List<T> List<T>(JsonNode? array, Func<JsonNode, T> read)
        where T : class =>
        [.. ((array as JsonArray)?.OfType<JsonNode>() ?? []).Select(json => Read(json, read)).OfType<T>()];

    /// <summary>Reads a record; null if it can't be read, which is logged.</summary>
    public static T? Read<T>(JsonNode json, Func<JsonNode, T> read)
        where T : class
    {
        try
        {
            return read(json);
        }
        catch (Exception exception) when (exception is ArgumentException or InvalidOperationException)
        {
            Log.Exception(exception, $"Parley: a {typeof(T).Name} can't be read");
            return null;
        }
    }
}
