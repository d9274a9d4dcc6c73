/*
 * Compares the keys of a table with the keys it ought to have and logs one error that lists the
 * missing and the wrong ones. OnValidate gets the expected keys from RequiredKeys, which takes
 * them from an enum or from the ids in a balance folder. Listed then removes the exempted keys and
 * formats the rest. The table itself is not changed, and nothing is thrown for a mismatch.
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
    /// <summary>
    /// Decides which one of the next three fields is read.
    /// </summary>
    public DictionaryConstrainValidatorType Type;
    public WrenfieldEnumType EnumType;
    public string BalanceValueFolder = "";
    public string ExportedBalanceValuesFolder = "";

    /// <summary>Keys that may be missing or extra.</summary>
    public List<ConstraintErrorException> ErrorExceptions = [];

    public void OnValidate(HashSet<string> keys, string dictionaryName)
    {
        // Null means that there is nothing to check against: the type is None, or the enum's name
        // was not found.
        if (RequiredKeys() is not { } required)
            return;

        var missing = Listed("MissingKeys", required.Except(keys));
        var wrong = Listed("Wrong Keys", keys.Except(required));
        if (missing + wrong != "")
            Log.Error(
                $"There are errors in the Dictionary: {dictionaryName} \n{missing}{(missing == "" ? "" : "\n\n")}{wrong}\n"
            );
    }

    /// <summary>
    /// Drops the first step of each id, compares the middle steps with the folder and puts root in
    /// front. With root "json" and folder "b/c", the id "a/b/c/d" gives "json/b/c/d". Folder "b"
    /// would not match it, so subfolders are left out.
    /// </summary>
    static string[] Ids(string root, string folder) =>
        [
            .. new BalanceFolder(ContentFolder.Balance)
                .GetAllIds()
                .Select(path => BalanceFolder.TemplateIdOf(path).value.Split('/'))
                .Where(steps => string.Join('/', steps[1..^1]) == folder)
                .Select(steps => $"{root}/{folder}/{steps[^1]}"),
        ];

    string[]? RequiredKeys() =>
        Type switch
        {
            DictionaryConstrainValidatorType.Enum => EnumType.EnumType?.GetEnumNames(),
            DictionaryConstrainValidatorType.BalanceValuesFolder => Ids("json", BalanceValueFolder),
            DictionaryConstrainValidatorType.ExportedBalanceValuesFolder => Ids("Balance", ExportedBalanceValuesFolder),
            _ => null,
        };

    string Listed(string heading, IEnumerable<string> keys) =>
        string.Join('\n', keys.Where(key => !ErrorExceptions.Exists(exception => exception.Exempts(key))))
            is { Length: > 0 } lines
            ? $"{heading}:\n{lines}"
            : "";

    [SceneData]
    public sealed class ConstraintErrorException
    {
        public string ExceptionString = "";
        public bool regex;

        /// <summary>
        /// A pattern matches anywhere in the key unless it is anchored, so "Wood" also exempts
        /// "Woodland". Without regex the whole key must be equal.
        /// </summary>
        public bool Exempts(string key) => regex ? Regex.IsMatch(key, ExceptionString) : key == ExceptionString;
    }
}

/// <summary>An enumeration of the game, by its full name or by its name alone.</summary>
public readonly record struct WrenfieldEnumType(string EnumTypeFullName)
{
    public Type? EnumType => Find(EnumTypeFullName);

    /// <summary>
    /// A name with a dot is taken as a full name; any other gets the namespace of each neighbour in
    /// turn. Both assemblies are searched, and a type that is not an enum is passed over.
    /// </summary>
    public static Type? Find(string? name)
    {
        foreach (var neighbour in (ReadOnlySpan<Type>)[typeof(ResourceType), typeof(WrenfieldEnumType)])
        {
            var fullName = name?.Contains('.') == true ? name : $"{neighbour.Namespace}.{name}";
            if (neighbour.Assembly.GetType(fullName) is { IsEnum: true } found)
                return found;
        }
        return null;
    }
}
