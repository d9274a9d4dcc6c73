/*
 * Adds, strips and tests the fixed endings of class names, and reads the version of the assembly.
 * The public ending methods each pass their own literal to one of three private helpers, and
 * adding and removing rest on the same test. So adding twice changes nothing, and removing takes
 * off one ending at most.
 */
using System.Reflection;

namespace Tessel;

/// <summary>The endings of class names, for tools that turn a name into that of its class and back.</summary>
public static class TesselStringExtension
{
    public static string AddContextSuffix(this string name) => Add(name, "Context");

    public static string RemoveContextSuffix(this string name) => Remove(name, "Context");

    public static bool HasContextSuffix(this string name) => Has(name, "Context");

    public static string AddEntitySuffix(this string name) => Add(name, "Entity");

    public static string RemoveEntitySuffix(this string name) => Remove(name, "Entity");

    public static bool HasEntitySuffix(this string name) => Has(name, "Entity");

    public static string AddComponentSuffix(this string name) => Add(name, "Component");

    public static string RemoveComponentSuffix(this string name) => Remove(name, "Component");

    public static bool HasComponentSuffix(this string name) => Has(name, "Component");

    public static string AddSystemSuffix(this string name) => Add(name, "System");

    public static string RemoveSystemSuffix(this string name) => Remove(name, "System");

    public static bool HasSystemSuffix(this string name) => Has(name, "System");

    public static string AddMatcherSuffix(this string name) => Add(name, "Matcher");

    public static string RemoveMatcherSuffix(this string name) => Remove(name, "Matcher");

    public static bool HasMatcherSuffix(this string name) => Has(name, "Matcher");

    public static string AddListenerSuffix(this string name) => Add(name, "Listener");

    public static string RemoveListenerSuffix(this string name) => Remove(name, "Listener");

    public static bool HasListenerSuffix(this string name) => Has(name, "Listener");

    /// <summary>
    /// An ending already there is kept: "Move" and "MoveSystem" both give "MoveSystem", so removing
    /// it again gives "Move" for either.
    /// </summary>
    static string Add(string name, string suffix) => Has(name, suffix) ? name : name + suffix;

    /// <summary>
    /// "MoveSystemSystem" gives "MoveSystem", and a name that is just "System" gives an empty text.
    /// </summary>
    static string Remove(string name, string suffix) => Has(name, suffix) ? name[..^suffix.Length] : name;

    /// <summary>
    /// Ordinal, so case counts and culture does not: "Movesystem" does not end in "System" here.
    /// </summary>
    static bool Has(string name, string suffix) => name.EndsWith(suffix, StringComparison.Ordinal);
}

public static class TesselResources
{
    /// <summary>
    /// The assembly must carry the attribute; without it the lookup gives null and reading the
    /// version throws.
    /// </summary>
    public static string GetVersion() =>
        typeof(TesselResources)
            .Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()!
            .InformationalVersion;
}
