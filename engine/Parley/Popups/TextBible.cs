/*
 * Loads a CSV table of interface texts and looks them up by language and key. The table registers
 * itself in a slot of the engine host when it wakes, and the static methods reach it through
 * instance, which can also find and load one that has not woken yet. Init makes the first language
 * column the current one, and SetLanguage changes it. AutoTranslator uses the lookup to fill a
 * label.
 */
using Parley;

namespace L10n;

/// <summary>The texts of the kit's interface, from a table with a row for each key and a column for each language.</summary>
public class TextBible : DioramaBehaviour
{
    [SceneField("translationCSV")]
    TextAsset? _translationCSV { get; set; }

    /// <summary>
    /// The outer key is the language, the inner one the text's key.
    /// </summary>
    readonly Dictionary<string, Dictionary<string, string>> _translations = [];
    bool _initialized;
    string? _currentLanguage;

    /// <summary>The first table that woke; null if there is none.</summary>
    public static TextBible? instance
    {
        get
        {
            if (Alive(Slot.Current.Instance) is { } registered)
                return registered;

            // Reached when no table is registered or the registered one is gone. The table found
            // may not have woken, so it is loaded here before anyone reads from it.
            Slot.Current.Instance = SceneObject.FindAll<TextBible>().FirstOrDefault();
            Slot.Current.Instance?.EnsureInit();
            return Slot.Current.Instance;
        }
    }

    public static bool SetLanguage(string? language)
    {
        if (!IsLanguageAvailable(language))
        {
            Log.Error($"L10n: Invalid language: {language}");
            return false;
        }
        // Instance can't be null here, as IsLanguageAvailable is true only if a table was found.
        instance!._currentLanguage = language;
        return true;
    }

    public static bool IsLanguageAvailable(string? language) =>
        language is not null && instance?._translations.ContainsKey(language) == true;

    /// <summary>
    /// Returns the text of that key, in the current language if none is named. A missing one is logged, and comes back
    /// empty.
    /// </summary>
    public static string GetTranslation(string key)
    {
        ArgumentNullException.ThrowIfNull(key);
        return GetTranslation(instance?._currentLanguage ?? "", key);
    }

    /// <inheritdoc cref="GetTranslation(string)"/>
    public static string GetTranslation(string language, string key)
    {
        ArgumentNullException.ThrowIfNull(language);
        ArgumentNullException.ThrowIfNull(key);
        // A missing table ends up here too and is logged as an invalid language.
        if (instance?._translations.GetValueOrDefault(language) is not { } texts)
            Log.Error($"L10n: Invalid language: {language}");
        else if (texts.TryGetValue(key, out var text))
            return text;
        else
            Log.Error($"L10n: Invalid translation key: {key}");
        return "";
    }

    public static string GetResponseCodeTranslation(ParleyConnectResponseCode responseCode) =>
        GetTranslation(GetResponseCodeTranslationKey(responseCode));

    /// <summary>
    /// The key is made from the name of the enum member, so renaming a member also changes the key
    /// that the table must hold.
    /// </summary>
    public static string GetResponseCodeTranslationKey(ParleyConnectResponseCode responseCode) =>
        StringUtils
            .ToSnakeCase(responseCode.ToString(), StringUtils.ToSnakeCaseFlags.SeparateConsecutiveUppercase)
            .ToUpperInvariant();

    /// <summary>
    /// "key,en,de" gives three cells. The first heads the key column, the rest name the languages.
    /// Quotes have no meaning here, unlike in the rows below the header.
    /// </summary>
    public static string[] GetKeyAndLanguagesFromRows(IReadOnlyList<string> rows) => rows[0].Split(',');

    public static List<string> GetEntriesFromRow(string row) => CSVUtils.SplitRow(row);

    protected override void OnWake()
    {
        // A living table keeps its place, so a second one loads its own rows but isn't used by the
        // static methods.
        Slot.Current.Instance = Alive(Slot.Current.Instance) ?? this;
        EnsureInit();
    }

    protected override void OnDestroy()
    {
        // A table that isn't the registered one must leave the slot alone when it goes.
        if (Slot.Current.Instance == this)
            Slot.Current.Instance = null;
    }

    protected virtual string[] GetRows() => StringUtils.SimplifyNewlines(_translationCSV!.Text).Split('\n');

    protected virtual void EnsureInit()
    {
        // Both OnWake and the instance getter call this, in either order. If Init gave up early,
        // the flag is still false and the next call tries again.
        if (!_initialized)
            Init();
    }

    protected virtual void Init()
    {
        if (_translationCSV is null)
        {
            Log.Warning("_translationCSV not set.");
            return;
        }
        if (_translationCSV.Text == "")
        {
            Log.Warning("TextBible: CSV empty.");
            return;
        }
        var rows = GetRows();
        var languages = GetKeyAndLanguagesFromRows(rows);
        if (languages.Length < 2)
        {
            Log.Warning("TextBible: Missing languages.");
            return;
        }

        // A language named twice in the header shares one dictionary, in which the later column
        // wins.
        foreach (var language in languages.Skip(1))
            _translations.TryAdd(language, []);
        foreach (var fields in rows.Skip(1).Select(GetEntriesFromRow).Where(fields => fields.Count > 0))
        {
            // Under "key,en,de" the row "YES,Yes,Ja" stores Yes for en and Ja for de. A key that
            // occurs twice keeps its last row.
            for (var i = 1; i < languages.Length; i++)
                _translations[languages[i]][fields[0]] = TextOf(fields, i, languages[i]);
        }
        (_initialized, _currentLanguage) = (true, languages[1]);
    }

    static string TextOf(List<string> fields, int column, string language)
    {
        // Rows are cut at real line breaks, so a text writes its own as a backslash and an n,
        // which become a break here.
        if (column < fields.Count)
            return fields[column].Replace("\\n", "\n");

        // This notice is stored as the text itself: with the row "YES,Yes" a lookup of YES in de
        // returns "de: Missing YES".
        var missing = $"{language}: Missing {fields[0]}";
        Log.Error($"L10n: {missing}");
        return missing;
    }

    sealed class Slot
    {
        public static Slot Current => EngineHost.Current.Service<Slot>();

        public TextBible? Instance { get; set; }
    }
}

/// <summary>Gives the label on its object a text of the table, each time it is enabled.</summary>
public class AutoTranslator : DioramaBehaviour
{
    /// <summary>
    /// Read at each enabling, so a new key shows only after the object is enabled again.
    /// </summary>
    public string textKey = "";

    Label? _textField;

    protected override void OnWake()
    {
        _textField = Get<Label>();
        if (_textField is null)
            Log.Warning($"{Name} is missing the text component.");
    }

    protected override void OnEnable() => _textField?.Text = TextBible.GetTranslation(textKey);
}
