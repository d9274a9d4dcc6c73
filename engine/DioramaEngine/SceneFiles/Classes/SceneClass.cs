using System.Collections.Concurrent;
using System.Reflection;

namespace DioramaEngine;

/// <summary>What scene files know of one class: its fields and methods, and those of its bases.</summary>
public sealed class SceneClass
{
    static readonly ConcurrentDictionary<Type, SceneClass> known = new();

    readonly Dictionary<string, SceneClassField> fieldsByName = new(StringComparer.OrdinalIgnoreCase);

    SceneClass(Type type)
    {
        Type = type;
        var own = SceneMembers.Of(type);
        var inherited = type.BaseType is { } parent && parent != typeof(object) ? Of(parent) : null;
        Methods = [.. own?.Methods ?? [], .. inherited?.Methods ?? []];
        SceneClassField[] fields = [.. own?.Fields ?? [], .. inherited?.Fields ?? []];
        Fields = [.. fields.Where(field => fieldsByName.TryAdd(field.Name, field))];
    }

    public Type Type { get; }

    /// <summary>The class's own first; of two with one name only the first.</summary>
    public IReadOnlyList<SceneClassField> Fields { get; }

    public IReadOnlyList<SceneClassMethod> Methods { get; }

    public string Name => NameOf(Type);

    public bool CanCreate =>
        Type.IsValueType
        || (
            !Type.IsAbstract
            && Type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []) is not null
        );

    public static SceneClass Of(Type type) => known.GetOrAdd(type, static type => new SceneClass(type));

    /// <summary>Whether scene files can fill the type field by field.</summary>
    public static bool IsRecord(Type type) => type.IsDefined(typeof(SceneDataAttribute), inherit: true);

    /// <summary>A type as messages spell it.</summary>
    public static string NameOf(Type type) =>
        type.IsGenericType
            ? $"{type.Name.Split('`')[0]}<{string.Join(", ", type.GetGenericArguments().Select(NameOf))}>"
            : type.Name;

    /// <summary>Leading underscores and case don't count.</summary>
    public SceneClassField? FindField(string name) => fieldsByName.GetValueOrDefault(name.TrimStart('_'));

    public object Create() => Activator.CreateInstance(Type, nonPublic: true)!;

    public bool Is<T>() => Type.IsAssignableTo(typeof(T));
}
