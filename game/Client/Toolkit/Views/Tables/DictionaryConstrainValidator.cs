/*
 * Compares the keys of a table with a required set and logs one error that lists both differences.
 * OnValidate asks RequiredKeys for the set, which comes from the names of an enumeration or,
 * through Ids, from the packaged balance. Keys that match an entry of ErrorExceptions count
 * neither as missing nor as wrong. The caller's key set is changed on the way, so it is a result
 * as well as an input.
 */
using System.Text.RegularExpressions;

namespace Wrenfield.Dunmarrow.Diorama;

public enum DictionaryConstrainValidatorType
{
    None,
    Enum,
    BalanceValuesFolder,
    ExportedBalanceValuesFolder,
}

/// <summary>Checks, when a table is read, that its keys are the names of an enumeration or the ids of a balance folder.</summary>
[SceneData]
public sealed class DictionaryConstrainValidator
{
    public DictionaryConstrainValidatorType Type;
    public WrenfieldEnumType? EnumType;
    public string BalanceValueFolder = "";
    public string ExportedBalanceValuesFolder = "";

    /// <summary>The errors that a table may have: keys that are missing or extra.</summary>
    public List<ConstraintErrorException> ErrorExceptions = [];

    /// <summary>Checks the keys of a table. Only the wrong ones are left in <paramref name="keys"/>.</summary>
    public void OnValidate(HashSet<string> keys, string dictionaryName)
    {
        // Without a required set nothing is checked and the keys stay untouched. That is so for
        // None, and for an enumeration that isn't set or can't be found.
        if (RequiredKeys() is not { } required)
            return;

        // Must come before the removal below, which takes the good keys out of the same set. With
        // A and B required and A and C present, B is missing and C is left as wrong.
        var missing = Listed("MissingKeys", [.. required.Except(keys).Where(key => !IsExempt(key))]);
        keys.RemoveWhere(key => required.Contains(key) || IsExempt(key));
        var wrong = Listed("Wrong Keys", keys);
        if (missing + wrong != "")
            Log.Error(
                $"There are errors in the Dictionary: {dictionaryName} \n{missing}{(missing == "" ? "" : "\n\n")}{wrong}\n"
            );
    }

    static string Listed(string heading, HashSet<string> keys) =>
        keys.Count == 0 ? "" : $"{heading}:\n{string.Join('\n', keys)}";

    /// <summary>
    /// Swaps the first step of each path for the root and keeps just the ids directly in the
    /// folder. With root "json" and folder "a/b", "x/a/b/c" gives "json/a/b/c", while "x/a/b/d/c"
    /// is left out.
    /// </summary>
    static string[] Ids(string root, string folder) =>
        [
            .. PackagedBalance
                .Open()
                .GetAllIds()
                .Select(path => BalanceFolder.TemplateIdOf(path).value.Split('/'))
                .Where(steps => string.Join('/', steps[1..^1]) == folder)
                .Select(steps => $"{root}/{folder}/{steps[^1]}"),
        ];

    string[]? RequiredKeys() =>
        Type switch
        {
            DictionaryConstrainValidatorType.None => null,
            DictionaryConstrainValidatorType.Enum => EnumType?.EnumType?.GetEnumNames(),
            DictionaryConstrainValidatorType.BalanceValuesFolder => Ids("json", BalanceValueFolder),
            DictionaryConstrainValidatorType.ExportedBalanceValuesFolder => Ids("Balance", ExportedBalanceValuesFolder),
            _ => throw new ArgumentOutOfRangeException(null, Type, "There is no such set of keys."),
        };

    bool IsExempt(string key) => ErrorExceptions.Exists(exception => exception.Exempts(key));

    [SceneData]
    public record struct ConstraintErrorException(string ExceptionString, bool regex)
    {
        /// <summary>
        /// A pattern may match anywhere in the key unless it is anchored, so "Old" exempts
        /// "VeryOldKey". Plain text must equal the whole key, case included.
        /// </summary>
        public readonly bool Exempts(string key) =>
            regex ? Regex.IsMatch(key, ExceptionString) : key == ExceptionString;
    }
}
