/*
 * Turns names from the atlas index into sprites and animation clips, and looks after the textures
 * that hold their pages. Find makes a sprite at once and requests its page, which PageAt places on
 * a sheet; the loader sends the pixels later. With a draw device, TendPages runs at the end of
 * each frame: it makes waiting clips, requests the pages of sheets in use, releases idle sheets
 * and sends what is due. Sprites stay cached when their sheet is released, so drawing one again is
 * what brings its pages back.
 */
using System.Numerics;
using System.Text.Json;

namespace DioramaEngine;

/// <summary>A host's sprites, made when first asked for, and the pages they lie on.</summary>
sealed class Atlas
{
    const string VillageSheet = "board-village";

    // A page that nothing shows is given back after this time. It is longer than a night, since sending an enemy's page
    // again between two waves costs a frame.
    const float IdleSecondsBeforeRelease = 300;

    // Longer than a day with its night. A shop that is opened once a day would else begin with empty cards each time.
    const float IdleVillageSecondsBeforeRelease = 900;

    // Each clip has some dozen sprites, and a night needs the clips of all its enemies at once.
    const int ClipsPerFrame = 8;

    readonly EngineHost host = EngineHost.Current;
    readonly PageLoader loader;
    readonly string folder;
    /// <summary>
    /// Has the same numbering as Index.Pages; an entry is null until PageAt first needs that page.
    /// </summary>
    readonly AtlasPage?[] pages;
    readonly List<AtlasSheet> sheets = [];
    readonly Dictionary<string, Sprite> sprites = [];
    readonly Dictionary<string, AnimationClip> clips = [];
    readonly Queue<string> comingClips = [];
    readonly FirstPages firstPages;
    bool isStarting;

    public Atlas()
    {
        loader = new(host);
        firstPages = new(host.DataFolder);
        folder = Path.Combine(host.Options.ContentFolder, "art");
        // The index must be read before the next line, which takes the number of pages from it.
        Index = ReadIndex(IndexFileIn(host.Options.ContentFolder));
        pages = new AtlasPage?[Index.Pages.Length];

        // Without a device no pixel is ever needed.
        if (host.Options.DrawDevice is null)
            return;
        host.Hook(FrameStep.EndOfFrame, TendPages);
        EngineApplication.LowMemory += ReleaseUnused;
    }

    public AtlasIndex Index { get; }

    /// <summary>
    /// Pages never asked for are null and don't count, nor do those that load without being wanted.
    /// </summary>
    public bool IsLoaded => !Array.Exists(pages, static page => page is { IsLoading: true, IsWanted: true });

    public static string IndexFileIn(string contentFolder) => Path.Combine(contentFolder, "art", "atlas.json");

    public Sprite PinkSquare =>
        field ??= new(new Bitmap(1, 1, [255, 0, 255, 255]).ToTexture(), pixelsPerUnit: 1) { Name = "missing" };

    public Sprite Missing(string kind, string name)
    {
        host.Log.Once(LogLevel.Warning, $"There is no {kind} '{name}'.");
        return PinkSquare;
    }

    public Sprite? Find(string name)
    {
        if (sprites.TryGetValue(name, out var sprite))
            return sprite;
        // An unknown name gives null and isn't cached. This also ends the recursion below, where
        // each sprite looks for its own shadow and light.
        if (!Index.Sprites.TryGetValue(name, out var entry))
            return null;

        if (pages[entry.Page] is null)
            StartTimes.Note($"  {Index.Pages[entry.Page].File} is wanted for {name}");
        var page = PageAt(entry.Page);
        page.Request();
        var density = page.IsOfBoard ? Index.PixelsPerCell : Index.InterfaceScale;
        // The index counts from the page's corner, so the page's place on its sheet is added: a
        // page at (100, 20) and an entry at (5, 7) give (105, 27). The pivot becomes a fraction
        // and is turned upside down: 30 of a height of 40 gives 0.25.
        return sprites[name] = new(
            page.Sheet.Texture,
            new(page.Place.X + entry.X, page.Place.Y + entry.Y, entry.Width, entry.Height),
            new Vector2(entry.PivotX / entry.Width, 1 - entry.PivotY / entry.Height),
            density / entry.Scale,
            new(entry.Border, entry.Border, entry.Border, entry.Border)
        )
        {
            Name = name,
            Page = page,
            Shadow = Find(name + "~shadow"),
            Light = Find(name + "~light"),
            Anchors = (entry.Anchors ?? [])
                .SelectMany(kind => kind.Value, (kind, point) => (kind.Key, Point: new Vector3(point)))
                .ToLookup(anchor => anchor.Key, anchor => anchor.Point),
        };
    }

    public AnimationClip? FindClip(string name)
    {
        if (clips.TryGetValue(name, out var clip))
            return clip;
        if (!Index.Clips.TryGetValue(name, out var entry))
            return null;

        // A clip loops if a whole step of its path matches: "a/walk/b" does, "a/walking" doesn't.
        // With 3 frames, its sprites are the name followed by /0, /1 and /2.
        clip = new()
        {
            Name = name,
            FrameSeconds = entry.Milliseconds / 1000f,
            Loops = name.Split('/').Any(step => step is "idle" or "walk" or "build" or "special02"),
        };
        clip.Frames.AddRange(Enumerable.Range(0, entry.Frames).Select(frame => Sprites.Get($"{name}/{frame}")));
        return clips[name] = clip;
    }

    /// <summary>
    /// The result waits for the pages only. The clips are made later by TendPages, eight a frame,
    /// so 20 of them take three frames.
    /// </summary>
    public IWaitable Preload(string prefix)
    {
        var wanted = PagesOf(prefix);
        wanted.ForEach(page => page.Request());
        foreach (var clip in Index.Clips.Keys)
        {
            if (clip.StartsWith(prefix, StringComparison.Ordinal))
                comingClips.Enqueue(clip);
        }
        return Wait.Until(() => wanted.TrueForAll(page => !page.IsLoading));
    }

    public void PreloadFirstPages()
    {
        var names = firstPages.Read();
        for (var number = 0; number < pages.Length; number++)
        {
            if (names.Contains(Index.Pages[number].File))
                PageAt(number).RequestAhead();
        }
    }

    public void PreloadInBackground(string prefix) => PagesOf(prefix).ForEach(loader.AddInBackground);

    /// <summary>
    /// Goes by whole sheets: one that was drawn just now stays, even if other pages on it were the
    /// ones in use. Pages that were never made are passed over.
    /// </summary>
    public void Release(string prefix)
    {
        foreach (var number in PageNumbersOf(prefix))
        {
            if (pages[number] is { Sheet: var sheet } && !IsUsed(sheet))
                sheet.Release();
        }
    }

    /// <summary>Waits for every page that is wanted, so that the next picture is whole.</summary>
    public void FinishLoading()
    {
        RequestUsedPages();
        loader.Send(wait: true);
    }

    public void ReleaseUnused() => ReleaseIdleSheets(atOnce: true);

    /// <summary>
    /// The previous frame counts too, as the current one may not have drawn the sheet yet.
    /// </summary>
    bool IsUsed(AtlasSheet sheet) => sheet.Texture.UsedInFrame >= host.Time.Frame - 1;

    List<AtlasPage> PagesOf(string prefix) => [.. PageNumbersOf(prefix).Select(PageAt)];

    // A night asks for some dozen prefixes in one frame, and there are over 20,000 sprites.
    IEnumerable<int> PageNumbersOf(string prefix)
    {
        // The names must be in ordinal order. If the prefix is no name itself, the search returns
        // the complement of the place where it would stand, which is where the names that begin
        // with it start. For "b/" among "a/1", "b/1", "b/2" that is ~1, so one name is skipped.
        var first = Array.BinarySearch(Index.SortedNames, prefix, StringComparer.Ordinal);
        return Index
            .SortedNames.Skip(first < 0 ? ~first : first)
            .TakeWhile(name => name.StartsWith(prefix, StringComparison.Ordinal))
            .Select(name => Index.Sprites[name].Page)
            .Distinct();
    }

    AtlasPage PageAt(int number)
    {
        if (pages[number] is { } known)
            return known;

        var (file, width, height) = Index.Pages[number];
        var (sheet, x, y) = Reserve(Path.GetFileNameWithoutExtension(file), width, height);
        var page = new AtlasPage(host, loader, Path.Combine(folder, file), sheet, (x, y));
        sheet.Add(page);
        return pages[number] = page;
    }

    (AtlasSheet Sheet, int X, int Y) Reserve(string page, int width, int height)
    {
        if (page == "interface-0")
            return (Added(new(host.Service<InterfaceTexture>())), 0, 0);

        if (page.StartsWith("board-", StringComparison.Ordinal) && width <= AtlasSheet.ColumnWidth)
        {
            // The pages of enemies get textures of their own, so that the day after a night can give their memory back.
            var name = page.StartsWith("board-unit-", StringComparison.Ordinal) ? "board-enemies" : VillageSheet;
            foreach (var sheet in sheets)
            {
                if (sheet.Texture.Name == name && sheet.TryReserve(height) is var (x, y))
                    return (sheet, x, y);
            }
            // An empty sheet has to have room for any such page, since Value throws on null. Added
            // puts the sheet last in the list, where the next line picks it up.
            var (left, top) = Added(AtlasSheet.ForBoard(name)).TryReserve(height)!.Value;
            return (sheets[^1], left, top);
        }
        return (Added(AtlasSheet.ForOne(page, width, height)), 0, 0);

        AtlasSheet Added(AtlasSheet sheet)
        {
            sheets.Add(sheet);
            return sheet;
        }
    }

    AtlasIndex ReadIndex(string file)
    {
        try
        {
            return AtlasIndex.Read(file);
        }
        catch (Exception exception) when (exception is IOException or JsonException or UnauthorizedAccessException)
        {
            // The program goes on with an empty index instead of ending here; other kinds of
            // exception pass through.
            host.Log.Error($"The pictures can't be read from {file}: {exception.Message}");
            return AtlasIndex.Empty;
        }
    }

    void TendPages()
    {
        // Clips come first, so that the pages they request are part of what is sent at the end of
        // this same frame.
        for (var left = ClipsPerFrame; left > 0 && comingClips.TryDequeue(out var clip); left--)
            FindClip(clip);
        RequestUsedPages();
        ReleaseIdleSheets(atOnce: false);

        // With a manual clock, which frame first shows a page must not depend on the machine.
        NoteFirstPages();
        loader.Send(wait: !host.Options.Clock.IsRealTime && !host.IsMeasured);
    }

    void NoteFirstPages()
    {
        var isCovered = host.Service<Stage>().IsWorldCovered;
        if (isStarting && !isCovered && IsLoaded)
            firstPages.Write(
                Index.Pages.Where((_, number) => pages[number] is { IsWanted: true }).Select(page => page.File)
            );
        // A covered world sets this, and it holds after the cover lifts until all wanted pages are
        // loaded. That frame writes the list above and clears it, so the list is written once per
        // cover.
        isStarting = isCovered || (isStarting && !IsLoaded);
    }

    void RequestUsedPages()
    {
        foreach (var sheet in sheets)
        {
            if (IsUsed(sheet))
                sheet.RequestAll();
        }
    }

    void ReleaseIdleSheets(bool atOnce)
    {
        foreach (var sheet in sheets)
        {
            var isOfVillage = sheet.Texture.Name == VillageSheet;
            var patience = isOfVillage ? IdleVillageSecondsBeforeRelease : IdleSecondsBeforeRelease;
            // Sheets in use stay even when memory is low; atOnce only skips the patience. With
            // WantedAt at 1000, a village sheet may go from 1900 and another from 1300.
            if (!IsUsed(sheet) && (atOnce || host.Time.UnscaledNow - sheet.WantedAt >= patience))
                sheet.Release();
        }
    }
}
