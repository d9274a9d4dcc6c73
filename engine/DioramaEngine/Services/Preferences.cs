using System.Text.Json;
using System.Text.Json.Serialization;

namespace DioramaEngine;

/// <summary>
/// Small values that outlast the run, in one file of the data folder. A key holds one value; asked for as another kind,
/// it gives the default. Changes are written by <see cref="Save"/>, after a few seconds, and at the end.
/// </summary>
public static class Preferences
{
    static PreferenceFile Store => EngineHost.Current.Service<PreferenceFile>();

    public static IReadOnlyCollection<string> Keys => Store.Values.Keys;

    public static bool Has(string key) => Store.Values.ContainsKey(key);

    public static int GetInt(string key, int otherwise = 0) => Store.Values.GetValueOrDefault(key).Int ?? otherwise;

    public static float GetFloat(string key, float otherwise = 0) =>
        Store.Values.GetValueOrDefault(key).Float ?? otherwise;

    public static string GetString(string key, string otherwise = "") =>
        Store.Values.GetValueOrDefault(key).Text ?? otherwise;

    public static void SetInt(string key, int value) => Store.Set(key, new(Int: value));

    public static void SetFloat(string key, float value) => Store.Set(key, new(Float: value));

    public static void SetString(string key, string value) => Store.Set(key, new(Text: value));

    public static void Delete(string key) => Store.Set(key, null);

    public static void DeleteAll()
    {
        foreach (var key in Keys.ToList())
            Delete(key);
    }

    public static void Save() => Store.Save();
}

sealed class PreferenceFile : IDisposable
{
    const double SecondsUntilSaved = 5;

    static readonly JsonSerializerOptions options = new(JsonSerializerDefaults.Web)
    {
        WriteIndented = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
    };

    readonly EngineHost host = EngineHost.Current;
    readonly string file;
    double? changedAt;

    // Whether the file could be written. A busy disk takes longer than a frame, so most writes are left to a worker.
    Task<bool> writing = Task.FromResult(true);

    public PreferenceFile()
    {
        file = Path.Combine(host.DataFolder, "preferences.json");
        Values = Read() ?? [];
        host.Hook(FrameStep.EndOfFrame, SaveIfDue);
    }

    public Dictionary<string, Value> Values { get; }

    public void Set(string key, Value? value)
    {
        if (value == (Values.TryGetValue(key, out var old) ? old : null))
            return;

        if (value is null)
            Values.Remove(key);
        else
            Values[key] = value.Value;
        changedAt ??= host.Time.UnscaledNow;
    }

    /// <summary>Returns when all changes are on the disk.</summary>
    public void Save()
    {
        FinishWriting();
        if (changedAt is null)
            return;

        BeginWriting();
        FinishWriting();
    }

    public void Dispose() => Save();

    void SaveIfDue()
    {
        if (!writing.IsCompleted)
            return;

        FinishWriting();
        if (host.Time.UnscaledNow - changedAt >= SecondsUntilSaved)
            BeginWriting();
    }

    void BeginWriting()
    {
        var content = JsonSerializer.SerializeToUtf8Bytes(Values, options);
        changedAt = null;
        writing = Task.Run(() => TryWrite(content));
    }

    void FinishWriting()
    {
        if (writing.GetAwaiter().GetResult())
            return;

        writing = Task.FromResult(true);
        changedAt = host.Time.UnscaledNow;
        host.Log.Once(LogLevel.Error, $"The preferences can't be written to {file}.");
    }

    bool TryWrite(byte[] content)
    {
        try
        {
            // Only the player may read the file: the device's id is in it, and that opens his account.
            SafeFile.Write(file, content, ownerOnly: true);
            return true;
        }
        catch (Exception exception) when (SafeFile.IsFileError(exception))
        {
            return false;
        }
    }

    Dictionary<string, Value>? Read()
    {
        try
        {
            return File.Exists(file)
                ? JsonSerializer.Deserialize<Dictionary<string, Value>>(File.ReadAllBytes(file), options)
                : null;
        }
        catch (JsonException)
        {
            File.Move(file, $"{file}.bad", overwrite: true);
            host.Log.Warning(
                $"The preferences were broken. They are kept as {file}.bad, and play goes on without them."
            );
            return null;
        }
    }

    public readonly record struct Value(int? Int = null, float? Float = null, string? Text = null);
}
