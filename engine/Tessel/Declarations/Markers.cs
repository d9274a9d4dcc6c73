namespace Tessel;

// The generator reads these as they are written in the source; nothing reads them while the game runs.

/// <summary>A class derived from this declares a context and marks its components.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public abstract class ContextAttribute(string contextName) : Attribute
{
    public string contextName { get; } = contextName;
}

/// <summary>The context's entities can depend on those of the named contexts, and die with them.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class DependsOnAttribute(params string[] contexts) : Attribute;

/// <summary>
/// The context's component names, one a line. A component's index is its place here; those that are missing follow,
/// sorted by name.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ComponentOrderAttribute(string names) : Attribute;

/// <summary>The component's name, where it isn't the class name without <c>Component</c>.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ComponentNameAttribute(string name) : Attribute;

/// <summary>At most one entity has the component, and it is made for that.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ContextComponentAttribute : Attribute;

/// <summary>At most one entity has the component, and the caller names it.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class UniqueAttribute : Attribute;

/// <summary>What the flag's property starts with in place of <c>Is</c>.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class FlagPrefixAttribute(string prefix) : Attribute;

/// <summary>The component is a cache, or only there for the views, so it is no part of the state hash.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Field)]
public sealed class SkipHashAttribute : Attribute;

/// <summary>Gives <c>GetEntitiesWithX(key)</c>.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EntityIndexAttribute : Attribute;

/// <summary>Gives <c>GetEntityWithX(key)</c> and <c>TryGetEntityWithX(key)</c>.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class PrimaryEntityIndexAttribute : Attribute;

/// <summary>Gives <c>GetEntitiesSortedByX()</c>.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SortedEntityIndexAttribute : Attribute;

/// <summary>As <see cref="EntityIndexAttribute"/>, for a field that the component inherits from a record.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class CustomEntityIndexAttribute(string field) : Attribute;

/// <summary>Completes <c>readonly partial record struct XId(int value)</c>, or one with a string.</summary>
[AttributeUsage(AttributeTargets.Struct)]
public sealed class TypedIdAttribute(string textPrefix) : Attribute;

/// <summary>A feature's children, in the order in which they run.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ChildrenAttribute(params Type[] systems) : Attribute;

/// <summary>The system or feature stands in no <c>[Children]</c> list on purpose, for this reason.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class UnlistedAttribute(string reason) : Attribute;

/// <summary>Gives a static partial class <c>Create(services)</c>, which builds the feature with all below it.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ComposeAttribute(Type feature, Type services) : Attribute;

/// <summary>Written by the generator: declarations that its runs in dependent projects read.</summary>
[AttributeUsage(AttributeTargets.Assembly, AllowMultiple = true)]
public sealed class DeclarationsAttribute(string source) : Attribute;
