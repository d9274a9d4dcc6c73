namespace DioramaEngine;

/// <summary>A chain of font files: each character comes from the first that has it.</summary>
public sealed class Font : EngineObject
{
    readonly FontFace[] faces;
    readonly string? boldName;

    /// <param name="name">What the theme calls it.</param>
    /// <param name="files">Whole paths, or names in the content's font folder.</param>
    /// <param name="bold">The theme's font for bold text.</param>
    public Font(string name, IEnumerable<string> files, string? bold = null)
    {
        var folder = Path.Combine(EngineHost.Current.Options.ContentFolder, "fonts");
        (Name, boldName) = (name, bold);
        faces = [.. files.Select(file => FontFace.Load(Path.Combine(folder, file)))];
    }

    /// <summary>The font of a label that names none.</summary>
    public static Font Default =>
        Find("body") ?? throw new InvalidOperationException($"content/{Theme.File} has no font 'body'.");

    /// <summary>Those of the theme that something has used.</summary>
    public static IReadOnlyCollection<Font> Loaded => EngineHost.Current.Service<Made>().Values;

    public Font Bold => field ??= (boldName is null ? null : Find(boldName)) ?? this;

    internal FontFace Main => faces[0];

    /// <summary>A font of the theme.</summary>
    public static Font? Find(string name)
    {
        var made = EngineHost.Current.Service<Made>();
        if (!made.TryGetValue(name, out var font) && Theme.Current.FindFont(name) is { } entry)
            font = made[name] = new(
                name,
                entry["files"]!.Split(' ', StringSplitOptions.RemoveEmptyEntries),
                entry["bold"]
            );
        return font;
    }

    public bool Has(int character) => Array.Exists(faces, face => face.Find(character).Glyph != 0);

    /// <summary>A character that no font has gets the first one's sign for that.</summary>
    internal (FontFace Face, ushort Glyph, float Advance) Lookup(int character)
    {
        foreach (var face in faces)
        {
            if (face.Find(character) is (not 0 and var glyph, var advance))
                return (face, glyph, advance);
        }
        return (Main, 0, Main.Find(character).Advance);
    }

    sealed class Made : Dictionary<string, Font>;
}
