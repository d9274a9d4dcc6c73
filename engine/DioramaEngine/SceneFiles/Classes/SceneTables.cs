using System.Reflection;

namespace DioramaEngine;

/// <summary>The generated tables of all assemblies of the program: classes by name, and value parsers by type.</summary>
public static class SceneTables
{
    static readonly Lock gate = new();
    static readonly Assembly engine = typeof(SceneTables).Assembly;
    static readonly HashSet<Assembly> seen = [];
    static readonly Dictionary<string, List<Entry>> classes = [];
    static readonly Dictionary<Type, Func<string, object?>> parsers = [];
    static volatile bool isStale = true;

    static SceneTables() => AppDomain.CurrentDomain.AssemblyLoad += (_, _) => isStale = true;

    /// <summary>
    /// The classes that a name can mean; the one to take comes first. With dots, the name is the end of a full name.
    /// More than one of the first one's assembly means that the name is ambiguous.
    /// </summary>
    public static List<Type> Find(string name, Type wanted)
    {
        lock (gate)
        {
            ReadNewAssemblies();
            var isQualified = name.Contains('.');
            return
            [
                .. classes
                    .GetValueOrDefault(name[(name.LastIndexOf('.') + 1)..], [])
                    .Where(entry => !isQualified || $".{entry.FullName}".EndsWith($".{name}", StringComparison.Ordinal))
                    .Select(entry => entry.Type)
                    .Where(type => type.IsAssignableTo(wanted))
                    .Reverse(),
            ];
        }
    }

    /// <summary>The names of all classes of the wanted kind. It loads every type, so it is for messages only.</summary>
    public static List<string> Names(Type wanted)
    {
        lock (gate)
        {
            ReadNewAssemblies();
            return [.. classes.Keys.Where(name => classes[name].Any(entry => entry.Type.IsAssignableTo(wanted)))];
        }
    }

    public static Func<string, object?>? FindParser(Type type)
    {
        lock (gate)
        {
            ReadNewAssemblies();
            return parsers.GetValueOrDefault(type);
        }
    }

    static void ReadNewAssemblies()
    {
        if (!isStale)
            return;

        isStale = false;
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
            Read(assembly);
    }

    // References come first, so that a class can take the name of one that it builds on.
    static void Read(Assembly assembly)
    {
        if (assembly.IsDynamic || IsPlatform(assembly.GetName()) || !seen.Add(assembly))
            return;

        var references = assembly.GetReferencedAssemblies();
        if (assembly != engine && references.All(reference => reference.FullName != engine.FullName))
            return;

        foreach (var reference in references.Where(reference => !IsPlatform(reference)))
            Read(Assembly.Load(reference));

        if (assembly.GetCustomAttribute<SceneTableAttribute>() is not { } table)
            return;

        foreach (var line in table.Classes)
        {
            var parts = line.Split(' ');
            var entry = new Entry(assembly, parts[1]);
            foreach (var name in new[] { parts[0], parts[1].Split('.', '+')[^1] }.Distinct())
                if (!classes.TryAdd(name, [entry]))
                    classes[name].Add(entry);
        }
        foreach (var (type, parser) in table.ReadParsers())
            parsers[type] = parser;
    }

    static bool IsPlatform(AssemblyName name) => name.Name?.Split('.')[0] is "System" or "Microsoft" or "netstandard";

    sealed class Entry(Assembly assembly, string fullName)
    {
        public string FullName => fullName;
        public Type Type => field ??= assembly.GetType(fullName, throwOnError: true)!;
    }
}
