/*
 * Answers whether a text that was typed is allowed, by handing it to TextRules. Player names and
 * searches are checked against a length that the caller may set, clan texts against the clan
 * balance values.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What a player may type as a name, a description or a search.</summary>
public interface ITextService
{
    bool IsValidPlayerDisplayName(string name, int maxLength = TextRules.MaxPlayerNameLength);
    bool IsValidPlayerDisplayNameQuery(string query, int maxLength = TextRules.MaxPlayerNameLength);
    bool IsValidClanNameQuery(string query);
    bool IsValidClanDisplayName(string name);
    bool IsValidClanDescription(string description);
}

public sealed class TextService : ITextService
{
    /// <summary>
    /// Looked up anew for each check, so a clan text is judged by the values present at that
    /// moment. Without a provider this is null, and TextRules gets that null.
    /// </summary>
    static ClansBalanceValues? Clans => Singletons.BalanceValuesProvider?.GetClansDefaultBalanceValues();

    public bool IsValidPlayerDisplayName(string name, int maxLength = TextRules.MaxPlayerNameLength) =>
        TextRules.IsPlayerName(name, maxLength);

    public bool IsValidPlayerDisplayNameQuery(string query, int maxLength = TextRules.MaxPlayerNameLength) =>
        TextRules.IsPlayerQuery(query, maxLength);

    public bool IsValidClanNameQuery(string query) => TextRules.IsClanQuery(query, Clans);

    public bool IsValidClanDisplayName(string name) => TextRules.IsClanName(name, Clans);

    public bool IsValidClanDescription(string description) => TextRules.IsClanDescription(description, Clans);
}
