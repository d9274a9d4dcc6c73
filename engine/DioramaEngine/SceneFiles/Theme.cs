/*
 * Reads the theme's XML once, in the constructor, into tables of colours, fonts and styles that
 * later calls only look up. What can't be read there is collected in Errors instead of thrown, so
 * the rest of the theme stays usable. StylesFor turns an element's type and its style names into a
 * list of layers, in which what comes later lies on top. It reports unknown names to the caller's
 * mistakes, not to Errors.
 */
namespace DioramaEngine;

/// <summary>The colours, fonts and styles of <c>Styles/Theme.xml</c>.</summary>
public sealed class Theme
{
    internal const string File = "Styles/Theme.xml";

    /// <summary>
    /// This comparer lets roles match in any case and also allows the lookup by span in TryColor;
    /// font and style names must match exactly.
    /// </summary>
    readonly Dictionary<string, Color> colors = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, Markup> fonts = [];
    readonly Dictionary<(string Class, string Name), Markup> styles = [];
    /// <summary>
    /// Keyed by the style's own element. The attribute is kept whole, since a wrong base name is
    /// reported at its place.
    /// </summary>
    readonly Dictionary<Markup, MarkupAttribute> bases = [];

    internal Theme(string? xml)
    {
        var mistakes = new Mistakes();
        // Null XML gives an empty theme without errors.
        foreach (var entry in (xml is null ? null : Markup.Parse(xml, File, mistakes))?.Children ?? [])
        {
            var name = entry.Take("name")?.Value ?? "";
            if (entry.Tag == "Color" && DioramaEngine.Color.TryParse(entry["value"], out var color))
                colors[name] = color;
            else if (entry.Tag == "Font" && entry["files"] is not null)
                fonts[name] = entry;
            else if (entry.Tag != "Style")
                mistakes.Add(entry.Place, "expected a Color with a value, a Font with files, or a Style");
            else if (!styles.TryAdd((entry.Take("for")?.Value ?? "", name), entry))
                mistakes.Add(entry.Place, $"the style '{name}' is there twice");
            else if (entry.Take("base") is { } parent)
                bases[entry] = parent;
        }
        Errors = mistakes.Lines;
    }

    public static Theme Current => SceneLibrary.Current.Theme;

    public IReadOnlyList<string> Errors { get; }
    public IEnumerable<string> FontNames => fonts.Keys;

    /// <summary>Each style's class, which is empty if it fits all, and its name, which is empty for the default.</summary>
    public IEnumerable<(string Class, string Name)> Styles => styles.Keys;

    /// <summary>The colour of a role such as "gold"; magenta if there is no such role.</summary>
    public Color Color(string role) => TryColor(role, out var color) ? color : DioramaEngine.Color.Magenta;

    /// <summary>Reads #RRGGBB, #RRGGBBAA or a role.</summary>
    public bool TryColor(ReadOnlySpan<char> text, out Color color) =>
        DioramaEngine.Color.TryParse(text, out color)
        || colors.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(text, out color);

    internal Color ParseColor(string text) =>
        TryColor(text, out var color)
            ? color
            : throw new FormatException($"'{text}' is no colour.{Mistakes.Offer(text, "Roles", colors.Keys)}");

    internal Markup? FindFont(string name) => fonts.GetValueOrDefault(name);

    /// <summary>What lies under an element, from the bottom up: its class's default, then the named styles after their bases.</summary>
    internal List<Markup> StylesFor(Type type, MarkupAttribute? names, Mistakes mistakes)
    {
        // From the type itself up to object, then the empty class that fits all. The order
        // matters: named styles take the first match, so the nearest class wins.
        List<string> classes = [];
        for (var at = type; at is not null; at = at.BaseType)
            classes.Add(at.Name);
        classes.Add("");

        List<Markup> layers = [];
        HashSet<Markup> seen = [];
        // Reversed, so that the general default lies lowest and the type's own highest. The word
        // "none" drops these defaults but not the styles named beside it.
        if (names?.Value.Split(' ').Contains("none") != true)
            layers.AddRange(classes.Select(owner => styles.GetValueOrDefault((owner, ""))).OfType<Markup>().Reverse());
        Add(names);
        return layers;

        void Add(MarkupAttribute? list)
        {
            foreach (var name in list?.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries).Except(["none"]) ?? [])
            {
                var style = classes
                    .Select(owner => styles.GetValueOrDefault((owner, name)))
                    .FirstOrDefault(s => s is not null);
                if (style is null)
                {
                    var fitting = styles.Keys.Where(key => key.Name != "" && classes.Contains(key.Class));
                    var offer = Mistakes.Offer(name, "Styles", fitting.Select(key => key.Name));
                    mistakes.Add(list!.Place, $"no style '{name}' for {type.Name}.{offer}");
                }
                else if (seen.Add(style))
                {
                    // The base goes in first, to lie below. As the style is already in seen, bases
                    // that form a circle come to an end. With names "a b", where b is the base of
                    // a, the layers are b, a, and the later b is skipped.
                    Add(bases.GetValueOrDefault(style));
                    layers.Add(style);
                }
            }
        }
    }
}
