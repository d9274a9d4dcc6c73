using System.Text.RegularExpressions;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What a player may type as a name, a description or a search.</summary>
public interface ITextService
{
    bool IsValidPlayerDisplayName(string name, int maxLength = 16);
    bool IsValidPlayerDisplayNameQuery(string query, int maxLength = 16);
    bool IsValidClanNameQuery(string query);
    bool IsValidClanDisplayName(string name);
    bool IsValidClanDescription(string description);
}

public sealed partial class TextService : ITextService
{
    // The letters of the game's languages, and the digits.
    const string Characters =
        "0-9A-Za-z"
        + "äöüÄÖÜß"
        + "ÀÈÉÌÒÙàèéìòù"
        + "ÑÁÍÓÚñáíóú"
        + "ÂÇÊËÎÏÔÛŸÆŒâçêëîïôûÿæœ"
        + "ÃÕãõ"
        + "ĞİŞğşı"
        + "ЁА-яё"
        + "\u3400-\u4DB5\u4E00-\u9FD0";

    static ClansBalanceValues? Clans => Singletons.BalanceValuesProvider?.GetClansDefaultBalanceValues();

    [GeneratedRegex($@"^[{Characters}]+(\s[{Characters}]+)*$")]
    private static partial Regex Words { get; }

    [GeneratedRegex($"^[{Characters}_ ]+$")]
    private static partial Regex PlayerQuery { get; }

    [GeneratedRegex($"^[{Characters} ]+$")]
    private static partial Regex ClanQuery { get; }

    [GeneratedRegex("^[" + Characters + """_ .!?,(){}^:;/|"'=+*&$%#@<>~\-]*$""")]
    private static partial Regex Description { get; }

    public bool IsValidPlayerDisplayName(string name, int maxLength = 16) => Fits(name, maxLength, Words);

    public bool IsValidPlayerDisplayNameQuery(string query, int maxLength = 16) =>
        Fits(query.Trim(), maxLength, PlayerQuery);

    public bool IsValidClanNameQuery(string query) => Fits(query.Trim(), Clans?.maxCharsClanName, ClanQuery);

    public bool IsValidClanDisplayName(string name) => Fits(name.Trim(), Clans?.maxCharsClanName, Words);

    public bool IsValidClanDescription(string description) =>
        Fits(description, Clans?.maxCharsClanDescription, Description);

    static bool Fits(string text, int? maxLength, Regex pattern) =>
        text.Length <= (maxLength ?? int.MaxValue) && pattern.IsMatch(text);
}
