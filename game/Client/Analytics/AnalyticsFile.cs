/*
 * Appends each analytics record to a file in the data folder as a line of JSON. Record starts the
 * line with the event's name and lets Fill add the fields; Fill and ToJson call each other to go
 * down into nested records. Input and output errors are caught, and logged if the level allows it.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Keeps the events on this machine, for a developer to read: one line of JSON for each.</summary>
public sealed class AnalyticsFile(
    string fileName,
    ServiceConfiguration.TrackingLoggingLevel loggingLevel = ServiceConfiguration.TrackingLoggingLevel.Warning
) : IAnalyticsKit
{
    /// <summary>
    /// Fields with exactly these names, case included, are written as "***", in nested records too.
    /// </summary>
    static readonly string[] Secrets = ["transactionReceipt", "transactionReceiptSignature"];
    /// <summary>
    /// Keeps letters such as ü and signs such as &amp; readable instead of escaping them.
    /// </summary>
    static readonly JsonSerializerOptions Readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    readonly string path = Path.Combine(EngineApplication.DataFolder, "Analytics", fileName);

    public void Start(string key, string secret, string userId)
    {
        if (loggingLevel <= ServiceConfiguration.TrackingLoggingLevel.Info)
            Log.Info($"[Analytics] Events go to {path}");
    }

    public void Upload() { }

    public void Record(AnalyticsRecord happened)
    {
        var line = new JsonObject { ["event"] = happened.Name };
        Fill(line, happened);
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.AppendAllText(path, line.ToJsonString(Readable) + "\n");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // A full disk must not keep the developer from playing on.
            if (loggingLevel <= ServiceConfiguration.TrackingLoggingLevel.Warning)
                Log.Once(LogLevel.Warning, $"[Analytics] Can't write {path}", exception);
        }
    }

    static void Fill(JsonObject line, AnalyticsRecord record)
    {
        // Setting by name lets a later field replace an earlier one, so a field called "event"
        // would replace the event's name.
        foreach (var (name, value) in record)
            line[name] = Secrets.Contains(name) ? "***" : ToJson(value);
    }

    static JsonNode? ToJson(object? value)
    {
        switch (value)
        {
            case AnalyticsRecord part:
                var fields = new JsonObject();
                Fill(fields, part);
                // The part's own name becomes a level of its own: a part "Shop" with price 5 under
                // "item" gives {"item":{"Shop":{"price":5}}}.
                return new JsonObject { [part.Name] = fields };
            case string text:
                return text;
            case int number:
                return number;
            case long number:
                return number;
            // JSON has no word for infinity, nor for zero divided by zero.
            case float number:
                return float.IsFinite(number) ? number : null;
            case double number:
                return double.IsFinite(number) ? number : null;
            case bool flag:
                return flag;
            default:
                // Null stays null; other types become text, so a decimal is written in quotes.
                return value?.ToString();
        }
    }
}
