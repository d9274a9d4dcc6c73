namespace DioramaEngine;

/// <summary>
/// Lets scene files fill this class, and all that derive from it, as a nested record. Behaviours and data assets have
/// it already. Public fields and public properties with a setter count by themselves.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class SceneDataAttribute : Attribute;

/// <summary>Lets scene files set a member that is not public, or gives a member another name there.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class SceneFieldAttribute(string? name = null) : Attribute
{
    public string? Name => name;
}

/// <summary>Hides a public member from scene files.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Method)]
public sealed class SceneIgnoreAttribute : Attribute;

/// <summary>The name of the class in scene files. It takes the name away from any class of the assemblies below.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct, Inherited = false)]
public sealed class SceneNameAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>
/// Marks a method <c>T Parse(string)</c> of a static class as the reader of attributes of type T. It throws
/// <see cref="FormatException"/> to say what is wrong, and may be called on any thread.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class SceneParserAttribute : Attribute;

/// <summary>In scene files this class, and all that derive from it, get an object of their own even without a name.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class OwnObjectAttribute : Attribute;

/// <summary>Gives the class a <see cref="DioramaBehaviour.ControlId"/> in scene files: its path, then this word.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ControlKindAttribute(string kind) : Attribute
{
    public string Kind => kind;
}

/// <summary>
/// Where a scene file hands an object to a field of this class and the object has no such behaviour, it is given one of
/// the class <paramref name="adapter"/>. Of several that fit, the one for the nearest class counts.
/// </summary>
/// <param name="adapter">A class that derives from the marked one.</param>
/// <param name="on">What the object's element must be; null for any.</param>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true, Inherited = false)]
public sealed class BindsThroughAttribute(Type adapter, Type? on = null) : Attribute
{
    public Type Adapter => adapter;
    public Type? On => on;
}
