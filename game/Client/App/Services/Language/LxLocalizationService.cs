using System.Globalization;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class InvalidLanguageException(string message) : Exception(message);

/// <summary>Languages go by their English names here, as they are stored; the engine knows them by code.</summary>
public interface ILocalizationService
{
    /// <summary>Raised with the code of the new language.</summary>
    event Action<string>? LanguageChangedEvent;

    string[] AllLanguages { get; }
    string SystemLanguage { get; }
    string DefaultLanguage { get; }
    string CurrentLanguage { get; }
    CultureInfo CurrentCultureInfo { get; }
    IFontService FontService { get; }

    /// <summary>The player setting that holds the choice.</summary>
    string LanguageKey { get; }

    bool HasLanguage(string language);

    /// <summary>Returns the code of a language; null for one that the game doesn't know.</summary>
    string? GetLanguageCode(string language);

    /// <summary>Returns the text of a term, or the term itself if it has none.</summary>
    string GetTranslation(string? term);

    /// <summary>Takes the language of the last run, or the device's, or English.</summary>
    void SetupLanguage();
    void ChangeLanguage(string language);

    /// <summary>Reads the texts of the languages again.</summary>
    void UpdateLanguageSource();
}

public sealed class LxLocalizationService : ILocalizationService
{
    const string English = "English";
    const string RememberedKey = "Localization.Language";

    static readonly (string Name, string Code)[] languages =
    [
        (English, Localization.English),
        ("German", "de"),
        ("French", "fr"),
        ("Spanish", "es"),
        ("Italian", "it"),
        ("Brazilian Portuguese", "pt-BR"),
        ("Russian", "ru"),
        ("Turkish", "tr"),
        ("Simplified Chinese", "zh-Hans"),
        ("Traditional Chinese", "zh-Hant"),
    ];

    public event Action<string>? LanguageChangedEvent;

    public string[] AllLanguages => [.. languages.Select(language => language.Name).Where(HasLanguage)];
    public string DefaultLanguage => English;
    public string CurrentLanguage => NameOf(Localization.Current) ?? English;
    public CultureInfo CurrentCultureInfo => Localization.Culture;
    public IFontService FontService { get; } = new FontService();
    public string LanguageKey => "LOCALIZATION_LANGUAGE";

    public string SystemLanguage =>
        DeviceInfo.Language.Name.Split('-') switch
        {
            ["zh", "Hant" or "TW" or "HK" or "MO", ..] => NameOf("zh-Hant"),
            ["zh", ..] => NameOf("zh-Hans"),
            ["pt", ..] => NameOf("pt-BR"),
            var parts => NameOf(parts[0]),
        } ?? English;

    public bool HasLanguage(string language) =>
        language == English || (GetLanguageCode(language) is { } code && Localization.HasTexts(code));

    public string? GetLanguageCode(string language) => Array.Find(languages, known => known.Name == language).Code;

    public string GetTranslation(string? term) =>
        string.IsNullOrEmpty(term) ? ""
        : Localization.Find(term) is { Length: > 0 } text ? text
        : term;

    public void SetupLanguage()
    {
        string[] wishes = [Preferences.GetString(RememberedKey), SystemLanguage, English];
        Localization.Current = GetLanguageCode(wishes.First(HasLanguage))!;
        FontService.TryLoadFont(Localization.Current);
    }

    public void ChangeLanguage(string language)
    {
        var code = GetLanguageCode(language)
            ?? throw new InvalidLanguageException($"Tried to assign invalid languageCode  for language {language}");
        Localization.Current = code;
        FontService.TryLoadFont(code);
        Preferences.SetString(RememberedKey, language);
        LanguageChangedEvent?.Invoke(code);
    }

    public void UpdateLanguageSource() => Localization.Reload();

    static string? NameOf(string code) => Array.Find(languages, known => known.Code == code).Name;
}
