using System.Text.RegularExpressions;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>What a player may type as a name, a description or a search. The client asks first, the server again.</summary>
public static partial class TextRules
{
    public const int MaxPlayerNameLength = 16;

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

    // These patterns end with \z because "$" would let a line break follow. They have no \s because it would allow one
    // in the middle.
    [GeneratedRegex($@"^[{Characters}]+(\p{{Zs}}[{Characters}]+)*\z")]
    private static partial Regex Words { get; }

    [GeneratedRegex($@"^[{Characters}_ ]+\z")]
    private static partial Regex PlayerQuery { get; }

    [GeneratedRegex($@"^[{Characters} ]+\z")]
    private static partial Regex ClanQuery { get; }

    [GeneratedRegex("^[" + Characters + """_ .!?,(){}^:;/|"'=+*&$%#@<>~\-]*\z""")]
    private static partial Regex Description { get; }

    public static bool IsPlayerName(string name, int maxLength = MaxPlayerNameLength) => Fits(name, maxLength, Words);

    public static bool IsPlayerQuery(string query, int maxLength = MaxPlayerNameLength) =>
        Fits(query.Trim(), maxLength, PlayerQuery);

    public static bool IsClanName(string name, ClansBalanceValues? clans) =>
        Fits(name.Trim(), clans?.maxCharsClanName, Words);

    public static bool IsClanQuery(string query, ClansBalanceValues? clans) =>
        Fits(query.Trim(), clans?.maxCharsClanName, ClanQuery);

    public static bool IsClanDescription(string description, ClansBalanceValues? clans) =>
        Fits(description, clans?.maxCharsClanDescription, Description);

    static bool Fits(string text, int? maxLength, Regex pattern) =>
        text.Length <= (maxLength ?? int.MaxValue) && pattern.IsMatch(text);
}
