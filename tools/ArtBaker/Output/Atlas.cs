using System.Text.Json;
using System.Text.Json.Serialization;

namespace Wrenfield.Dunmarrow.ArtBaker.Output;

/// <summary>
/// Lays pictures on pages. What is seen together lies together, so that the client loads little that it doesn't show:
/// each level of a building, each survivor and each enemy has pages of its own, the interface has one, and so has each
/// large picture.
/// </summary>
public sealed class Atlas
{
    public const string IndexFile = "atlas.json";

    const string Scenery = "board-scenery";
    const int PictureSize = 4096;
    const int InterfaceSize = 2048;
    const int FiguresSize = 1024;

    // The client lays the board's pages on textures of 2048 x 1024, in two columns. The rest keeps neighbours apart.
    const int ColumnWidth = 1016;
    const int ColumnHeight = 1016;

    // Kinds with fewer pixels share the scenery's pages. A file for each bush would be slow to load.
    const int FewestPixelsOfKind = 600_000;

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
        var kinds = artworks
            .SelectMany(artwork => studio[artwork.Name].Named(artwork.Name), (artwork, layer) => (artwork, layer))
            .GroupBy(item => KindOf(item.artwork.Name));
        foreach (
            var set in kinds
                .SelectMany(kind =>
                    IsSmall(kind.Key, kind.Select(item => item.layer.Picture))
                        ? kind.Select(item => (Name: Scenery, item.layer))
                        : kind.Select(item => (Name: kind.Key + LevelOf(item.artwork.Name), item.layer))
                )
                .GroupBy(item => item.Name, item => item.layer)
        )
            Lay(set.Key, set);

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
                Pages = pages.Select(page => new
                {
                    page.File,
                    page.Width,
                    page.Height,
                }),
                sprites,
                clips,
            },
            options
        );

    static string KindOf(string name) =>
        name.Split('/') switch
        {
            ["picture", string picture] => $"picture-{picture}",
            ["figure", string subject, _, ..] => $"figures-{subject}",
            ["figure", ..] => "figures",
            ["icon", "banner" or "shield", ..] => "emblems",
            _ when !Artwork.IsOnBoard(name) => "interface",
            ["building" or "survivor" or "unit", string kind, ..] => $"board-{name.Split('/')[0]}-{Unturned(kind)}",
            [string subject, ..] => $"board-{subject}",
            _ => Scenery,
        };

    static string Unturned(string kind) => kind.EndsWith("-turned", StringComparison.Ordinal) ? kind[..^7] : kind;

    // A village shows few of a building's levels, and of a scaffold's sizes.
    static string LevelOf(string name) =>
        name.Split('/') is ["building", _, string level, ..] ? $"-{level.Split('-')[0]}" : "";

    static bool IsSmall(string kind, IEnumerable<Picture> pictures) =>
        kind.StartsWith("board-", StringComparison.Ordinal)
        && pictures.Sum(picture => picture.Width * picture.Height) < FewestPixelsOfKind;

    void Lay(string set, IEnumerable<(string Name, Picture Picture)> layers)
    {
        int first = pages.Count;
        Dictionary<UInt128, (int Page, int X, int Y)> places = [];

        // Rows waste least with pictures of one height.
        foreach ((string name, Picture picture) in layers.OrderByDescending(layer => layer.Picture.Height))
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

            pages.Add(NewPage(set, pages.Count - first));
            (int x, int y) = pages[^1].TryAdd(picture)
                ?? throw new InvalidOperationException($"A picture is too large for {pages[^1].File}.");
            return (pages.Count - 1, x, y);
        }
    }

    static Page NewPage(string set, int number) =>
        set.Split('-')[0] switch
        {
            "picture" => new($"{set}.png", PictureSize, PictureSize),
            "interface" or "emblems" => new($"{set}-{number}.png", InterfaceSize, InterfaceSize),
            "figures" => new($"{set}-{number}.png", FiguresSize, FiguresSize),
            _ => new($"{set}-{number}.png", ColumnWidth, ColumnHeight),
        };

    static Dictionary<string, float[][]> ByKind(IEnumerable<Anchor> anchors) =>
        anchors
            .GroupBy(anchor => anchor.Kind, anchor => Vector3.Round(anchor.Position * 100) / 100)
            .ToDictionary(kind => kind.Key, kind => kind.Select(at => (float[])[at.X, at.Y, at.Z]).ToArray());
}
