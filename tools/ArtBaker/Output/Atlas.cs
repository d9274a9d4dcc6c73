using System.Text.Json;
using System.Text.Json.Serialization;

namespace Wrenfield.Dunmarrow.ArtBaker.Output;

/// <summary>
/// Lays pictures on pages. What is seen together lies together, so that the client needs few pages and few draw
/// calls: the board in the order of the catalogue, the interface on one page, and each large picture alone.
/// </summary>
public sealed class Atlas
{
    public const string IndexFile = "atlas.json";

    const int BoardSize = 4096;
    const int InterfaceSize = 2048;

    static readonly JsonSerializerOptions options = new(JsonSerializerDefaults.Web)
    {
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
    };

    readonly List<Page> pages = [];
    readonly SortedDictionary<string, Entry> sprites = new(StringComparer.Ordinal);
    readonly SortedDictionary<string, Clip> clips = new(StringComparer.Ordinal);

    sealed record Entry(
        int Page,
        int X,
        int Y,
        int Width,
        int Height,
        float PivotX,
        float PivotY,
        int? Border,
        float? Scale,
        Dictionary<string, float[][]>? Anchors
    );

    sealed record Clip(int Frames, int Milliseconds);

    public Atlas(IReadOnlyList<Artwork> artworks, Studio studio)
    {
        foreach (var set in artworks.GroupBy(artwork => SetOf(artwork.Name)))
            Lay(set.Key, set.Select(artwork => (artwork.Name, studio[artwork.Name])));

        foreach (
            var frames in artworks
                .Where(artwork => artwork.Milliseconds > 0)
                .GroupBy(frame => frame.Name[..frame.Name.LastIndexOf('/')])
        )
            clips.Add(frames.Key, new(frames.Count(), frames.First().Milliseconds));
    }

    public IReadOnlyList<Page> Pages => pages;

    public byte[] Index() =>
        JsonSerializer.SerializeToUtf8Bytes(
            new
            {
                View.PixelsPerCell,
                View.InterfaceScale,
                Pages = pages.Select(page => page.File),
                sprites,
                clips,
            },
            options
        );

    static string SetOf(string name) =>
        name.Split('/') switch
        {
            ["picture", string picture] => $"picture-{picture}",
            ["figure", ..] => "picture-figures",
            _ => Artwork.IsOnBoard(name) ? "board" : "interface",
        };

    void Lay(string set, IEnumerable<(string Name, Layers Layers)> artworks)
    {
        int first = pages.Count;
        Dictionary<UInt128, (int Page, int X, int Y)> places = [];

        // Rows waste least with pictures of one height, so each subject goes from its tallest to its lowest.
        foreach (var subject in artworks.GroupBy(artwork => SubjectOf(artwork.Name)))
        foreach (
            (string name, Picture picture) in subject
                .SelectMany(artwork => artwork.Layers.Named(artwork.Name))
                .OrderByDescending(layer => layer.Picture.Height)
        )
        {
            UInt128 hash = picture.Hash();
            if (!places.TryGetValue(hash, out var place))
                places[hash] = place = Place(picture);
            sprites.Add(
                name,
                new(
                    place.Page,
                    place.X,
                    place.Y,
                    picture.Width,
                    picture.Height,
                    picture.Pivot.X,
                    picture.Pivot.Y,
                    picture.Border > 0 ? picture.Border : null,
                    picture.Scale != 1 ? picture.Scale : null,
                    picture.Anchors.Count > 0 ? ByKind(picture.Anchors) : null
                )
            );
        }

        (int, int, int) Place(Picture picture)
        {
            if (pages.Count > first && pages[^1].TryAdd(picture) is { } free)
                return (pages.Count - 1, free.X, free.Y);

            string file = set.StartsWith("picture-", StringComparison.Ordinal)
                ? $"{set}.png"
                : $"{set}-{pages.Count - first}.png";
            pages.Add(new(file, set == "interface" ? InterfaceSize : BoardSize));
            (int x, int y) = pages[^1].TryAdd(picture)
                ?? throw new InvalidOperationException($"A picture is too large for {file}.");
            return (pages.Count - 1, x, y);
        }
    }

    static Dictionary<string, float[][]> ByKind(IEnumerable<Anchor> anchors) =>
        anchors
            .GroupBy(anchor => anchor.Kind, anchor => Vector3.Round(anchor.Position * 100) / 100)
            .ToDictionary(kind => kind.Key, kind => kind.Select(at => (float[])[at.X, at.Y, at.Z]).ToArray());

    /// <summary>Each kind of survivor and enemy is a subject, so that a night loads only the kinds that come.</summary>
    static string SubjectOf(string name) => name.Split('/') is ["survivor" or "unit", string kind, ..] ? kind : "";
}
