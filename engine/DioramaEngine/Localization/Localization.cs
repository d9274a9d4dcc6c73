using System.Globalization;
using System.Text.RegularExpressions;

namespace DioramaEngine;

/// <summary>
/// The texts of all languages. A language is a folder named by its code, with any number of files; what it lacks is
/// taken from English, and a key without any text stands for itself.
/// </summary>
public static partial class Localization
{
    public const string English = "en";

    /// <summary>Below the content folder: texts written by hand, and those that come with the balance data.</summary>
    internal static readonly string[] Folders = ["Texts", "balance/texts"];

    /// <summary>Raised when the language or its texts have changed.</summary>
    public static event Action Changed
    {
        add => Texts.Changed.Add(value);
        remove => Texts.Changed.Remove(value);
    }

    /// <summary>The codes of all languages that have texts.</summary>
    public static IReadOnlyList<string> Languages =>
        [
            .. Folders
                .Select(folder => Path.Combine(Texts.Folder, folder))
                .Where(Directory.Exists)
                .SelectMany(Directory.EnumerateDirectories)
                .Select(folder => Path.GetFileName(folder))
                .Concat(Texts.Added.Select(source => source.Language))
                .Distinct()
                .Order(StringComparer.Ordinal),
        ];

    /// <summary>Whether there is anything to read in it. A language may have files that nobody has filled yet.</summary>
    public static bool HasTexts(string language) => Languages.Contains(language) && Table(language).Count > 0;

    /// <summary>The code of the language, such as "de" or "zh-Hans".</summary>
    public static string Current
    {
        get => Texts.Language;
        set
        {
            if (value == Texts.Language)
                return;
            (Texts.Language, Texts.Culture) = (value, null);
            Texts.Changed.Invoke();
        }
    }

    /// <summary>The culture by which dates and prices are written.</summary>
    public static CultureInfo Culture => Texts.Culture ??= FindCulture(Current);

    /// <summary>The keys that have a text in the current language or in English.</summary>
    public static IEnumerable<string> Terms => Table(Current).Keys.Union(Table(English).Keys);

    /// <summary>Tells a key from a text that stands for itself, such as "0" or "+".</summary>
    [GeneratedRegex(@"^[A-Za-z][\w/]*_[\w.]+$")]
    internal static partial Regex KeyForm { get; }

    static State Texts => EngineHost.Current.Service<State>();

    public static bool Has(string key) => Find(key) is not null;

    /// <summary>The text, or the key if there is none. A key that was meant as one is then logged, once.</summary>
    public static string Translate(string key)
    {
        if (Find(key) is { } text)
            return text;
        if (KeyForm.IsMatch(key))
            Log.Once(LogLevel.Warning, $"There is no text '{key}'.");
        return key;
    }

    /// <summary>The text with its "{0}" and so on filled in the language's manner.</summary>
    public static string Format(string key, params ReadOnlySpan<object?> values) =>
        string.Format(Culture, Translate(key), values);

    /// <summary>Null if there is no text.</summary>
    public static string? Find(string key) =>
        Table(Current).TryGetValue(key, out var text) || Table(English).TryGetValue(key, out text) ? text : null;

    /// <summary>Adds texts from elsewhere, which go before those of the files.</summary>
    public static void AddSource(string language, IEnumerable<KeyValuePair<string, string>> texts)
    {
        Texts.Added.Add((language, [.. texts]));
        Reload();
    }

    /// <summary>Reads the files again.</summary>
    public static void Reload()
    {
        Texts.Tables.Clear();
        Texts.Changed.Invoke();
    }

    internal static IEnumerable<string> CheckFiles()
    {
        var mistakes = new Mistakes();
        foreach (var language in Languages)
            ReadFiles(language, mistakes);
        return mistakes.Lines;
    }

    static Dictionary<string, string> Table(string language)
    {
        if (Texts.Tables.TryGetValue(language, out var table))
            return table;

        var mistakes = new Mistakes();
        table = Texts.Tables[language] = ReadFiles(language, mistakes);
        foreach (var source in Texts.Added.Where(source => source.Language == language).ToList())
        foreach (var (key, text) in source.Texts)
            table[key] = text;
        foreach (var line in mistakes.Lines)
            Log.Once(LogLevel.Error, line);
        return table;
    }

    static Dictionary<string, string> ReadFiles(string language, Mistakes mistakes)
    {
        Dictionary<string, MarkupAttribute> found = [];
        var entries = Folders
            .Select(folder => Path.Combine(Texts.Folder, folder, language))
            .Where(Directory.Exists)
            .SelectMany(folder => Directory.GetFiles(folder, "*.xml").Order(StringComparer.Ordinal))
            .SelectMany(file =>
                Markup.Parse(File.ReadAllText(file), Path.GetRelativePath(Texts.Folder, file), mistakes)?.Children ?? []
            );
        foreach (var entry in entries)
        {
            if (entry is not { Tag: "Text", Children: [] } || entry["key"] is not { } key)
                mistakes.Add(entry.Place, "expected <Text key=\"…\">…</Text>, with tags in it written as &lt;b&gt;");
            else if (entry.Text is { } text && !found.TryAdd(key, text) && found[key].Value != text.Value)
                mistakes.Add(entry.Place, $"'{key}' has another text in {found[key].Place}");
        }
        return found.ToDictionary(entry => entry.Key, entry => entry.Value.Value.Replace("\\n", "\n"));
    }

    static CultureInfo FindCulture(string code)
    {
        try
        {
            return CultureInfo.GetCultureInfo(code, predefinedOnly: true);
        }
        catch (CultureNotFoundException)
        {
            return CultureInfo.InvariantCulture;
        }
    }

    sealed class State
    {
        public string Folder { get; } = EngineHost.Current.Options.ContentFolder;
        public string Language { get; set; } = English;
        public CultureInfo? Culture { get; set; }
        public Dictionary<string, Dictionary<string, string>> Tables { get; } = [];
        public List<(string Language, KeyValuePair<string, string>[] Texts)> Added { get; } = [];
        public SceneEvent Changed { get; } = new();
    }
}
