using System.Numerics;
using System.Text.Json;

namespace DioramaEngine;

/// <summary>A host's sprites, made when first asked for, and the pages they lie on.</summary>
sealed class Atlas
{
    // Longer than a night: sending an enemy's page again between two waves costs a frame.
    const float IdleSecondsBeforeRelease = 300;

    readonly EngineHost host = EngineHost.Current;
    readonly string folder;
    readonly AtlasPage?[] pages;
    readonly Dictionary<string, Sprite> sprites = [];
    readonly Dictionary<string, AnimationClip> clips = [];

    public Atlas()
    {
        folder = Path.Combine(host.Options.ContentFolder, "art");
        Index = ReadIndex(Path.Combine(folder, "atlas.json"));
        pages = new AtlasPage?[Index.Pages.Length];

        // Without a device no pixel is ever needed.
        if (host.Options.DrawDevice is null)
            return;
        host.Hook(FrameStep.EndOfFrame, TendPages);
        EngineApplication.LowMemory += ReleaseUnused;
    }

    public AtlasIndex Index { get; }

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
        if (!Index.Sprites.TryGetValue(name, out var entry))
            return null;

        var page = PageAt(entry.Page);
        page.Request();
        var density = page.IsOfBoard ? Index.PixelsPerCell : Index.InterfaceScale;
        return sprites[name] = new(
            page.Texture,
            new(entry.X, entry.Y, entry.Width, entry.Height),
            new Vector2(entry.PivotX / entry.Width, 1 - entry.PivotY / entry.Height),
            density / entry.Scale,
            new(entry.Border, entry.Border, entry.Border, entry.Border)
        )
        {
            Name = name,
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

        clip = new()
        {
            Name = name,
            FrameSeconds = entry.Milliseconds / 1000f,
            Loops = name.Split('/').Any(step => step is "idle" or "walk" or "build" or "special02"),
        };
        clip.Frames.AddRange(Enumerable.Range(0, entry.Frames).Select(frame => Sprites.Get($"{name}/{frame}")));
        return clips[name] = clip;
    }

    public IWaitable Preload(string prefix)
    {
        var wanted = Index
            .Sprites.Where(sprite => sprite.Key.StartsWith(prefix, StringComparison.Ordinal))
            .Select(sprite => sprite.Value.Page)
            .Distinct()
            .Select(PageAt)
            .ToList();
        wanted.ForEach(page => page.Request());
        foreach (var clip in Index.Clips.Keys.Where(name => name.StartsWith(prefix, StringComparison.Ordinal)))
            FindClip(clip);
        return Wait.Until(() => wanted.TrueForAll(page => !page.IsLoading));
    }

    /// <summary>Waits for every page that is wanted, so that the next picture is whole.</summary>
    public void FinishLoading()
    {
        RequestUsedPages();
        foreach (var page in pages)
            page?.TryUpload(wait: true);
    }

    AtlasPage PageAt(int number) => pages[number] ??= new(host, Path.Combine(folder, Index.Pages[number]));

    AtlasIndex ReadIndex(string file)
    {
        try
        {
            return AtlasIndex.Read(file);
        }
        catch (Exception exception) when (exception is IOException or JsonException or UnauthorizedAccessException)
        {
            host.Log.Error($"The pictures can't be read from {file}: {exception.Message}");
            return AtlasIndex.Empty;
        }
    }

    public void ReleaseUnused() => ReleaseIdlePages(0);

    void TendPages()
    {
        RequestUsedPages();
        ReleaseIdlePages(IdleSecondsBeforeRelease);

        // Sending a page takes a while, so a frame sends one at most.
        foreach (var page in pages)
        {
            if (page?.TryUpload(wait: false) == true)
                break;
        }
    }

    void RequestUsedPages()
    {
        foreach (var page in pages)
        {
            if (page?.Texture.UsedInFrame >= host.Time.Frame - 1)
                page.Request();
        }
    }

    void ReleaseIdlePages(float seconds)
    {
        foreach (var page in pages)
        {
            if (page?.Texture.UsedInFrame < host.Time.Frame - 1)
                page.ReleaseIfIdleFor(seconds);
        }
    }
}
