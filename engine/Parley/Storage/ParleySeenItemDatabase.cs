using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Parley;

/// <summary>A file that remembers, for each type of item, which ones the player has seen.</summary>
public sealed class ParleySeenItemDatabase
{
    static readonly JsonSerializerOptions format = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    readonly string _filePath;
    JsonObject _databaseJson;

    public ParleySeenItemDatabase(string filePath) =>
        (_filePath, _databaseJson) = (filePath, GetDatabaseJson(filePath));

    public bool HasBeenSeen(string type, string? item) =>
        item is not null
        && _databaseJson[type] is JsonObject container
        && container[item]?.GetValueKind() == JsonValueKind.True;

    /// <summary>
    /// Whether all the items were seen. This is false for a type of which nothing was ever marked, even if there are no
    /// items.
    /// </summary>
    public bool HaveAllBeenSeen<T>(string type, IEnumerable<T> items, Func<T, string?> getItemKey) =>
        _databaseJson.ContainsKey(type) && items.All(item => HasBeenSeen(type, getItemKey(item)));

    /// <summary>Marks the item. One without a key is left out.</summary>
    public void SetSeenWithoutSavingToDisk(string type, string? item, bool seen)
    {
        if (item is null)
            return;
        if (_databaseJson[type] is not JsonObject container)
            _databaseJson[type] = container = [];
        container[item] = seen;
    }

    public void SetSeenAndSaveToDisk(string type, string? item, bool seen)
    {
        SetSeenWithoutSavingToDisk(type, item, seen);
        SaveToDisk();
    }

    public void ClearWithoutSavingToDisk() => _databaseJson = [];

    public void ClearAndSaveToDisk()
    {
        ClearWithoutSavingToDisk();
        SaveToDisk();
    }

    public void SaveToDisk() => SafeFile.Write(_filePath, Encoding.UTF8.GetBytes(_databaseJson.ToJsonString(format)));

    static JsonObject GetDatabaseJson(string filePath)
    {
        if (!File.Exists(filePath))
            return [];
        try
        {
            return ParleyJson.Parse(File.ReadAllText(filePath)) as JsonObject ?? [];
        }
        catch (JsonException exception)
        {
            Log.Error($"JSON corrupted: {exception} - Defaulting to empty.");
            return [];
        }
    }
}
