using System.Collections.Concurrent;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace DioramaEngine;

/// <summary>What <c>atlas.json</c> says. It never changes, so the hosts of a process share it.</summary>
sealed record AtlasIndex(
    float PixelsPerCell,
    float InterfaceScale,
    AtlasIndex.Page[] Pages,
    Dictionary<string, AtlasIndex.Entry> Sprites,
    Dictionary<string, AtlasIndex.Clip> Clips
)
{
    public static readonly AtlasIndex Empty = new(1, 1, [], [], []);

    static readonly JsonSerializerOptions options = new(JsonSerializerDefaults.Web)
    {
        RespectRequiredConstructorParameters = true,
    };
    static readonly ConcurrentDictionary<(string File, DateTime Written), Lazy<AtlasIndex>> known = new();

    /// <summary>The names of all sprites, in which those with one beginning stand together.</summary>
    [JsonIgnore]
    public string[] SortedNames => field ??= [.. Sprites.Keys.Order(StringComparer.Ordinal)];

    public static AtlasIndex Read(string file) =>
        known
            .GetOrAdd((file, File.GetLastWriteTimeUtc(file)), static key =>
                new(() => JsonSerializer.Deserialize<AtlasIndex>(File.ReadAllBytes(key.File), options) ?? Empty)
            )
            .Value;

    /// <summary>Its size stands here so that a frame that first needs the page needn't open its file.</summary>
    public sealed record Page(string File, int Width, int Height);

    /// <summary>In pixels from the top left. A picture with a scale of 2 is shown twice as large as it was baked.</summary>
    public sealed record Entry(
        int Page,
        int X,
        int Y,
        int Width,
        int Height,
        float PivotX,
        float PivotY,
        int Border = 0,
        float Scale = 1,
        Dictionary<string, float[][]>? Anchors = null
    );

    public sealed record Clip(int Frames, int Milliseconds);
}
