using System.ComponentModel;

namespace DioramaEngine;

/// <summary>The base of the generated table of one assembly.</summary>
[AttributeUsage(AttributeTargets.Assembly), EditorBrowsable(EditorBrowsableState.Never)]
public abstract class SceneTableAttribute : Attribute
{
    readonly Dictionary<Type, Func<string, object?>> parsers = [];

    /// <summary>Each entry is the name in scene files, a space, and the type's full name.</summary>
    public abstract string[] Classes { get; }

    internal Dictionary<Type, Func<string, object?>> ReadParsers()
    {
        ListParsers();
        return parsers;
    }

    protected abstract void ListParsers();

    protected void Parser<T>(Func<string, T> parse) => parsers[typeof(T)] = text => parse(text);
}

/// <summary>The base of the generated companion that reaches the members one class declares, by their number.</summary>
[EditorBrowsable(EditorBrowsableState.Never)]
public abstract class SceneMembers
{
    internal List<SceneClassField> Fields { get; } = [];
    internal List<SceneClassMethod> Methods { get; } = [];

    public virtual void Set(object o, int i, object? v) { }

    public virtual object? Get(object o, int i) => null;

    public virtual void Call(object o, int i, object? v) { }

    protected abstract void Describe();

    protected void Field(string name, Type type, bool canSet) =>
        Fields.Add(new SceneClassField(name, type, canSet, this, Fields.Count));

    protected void Method(string name, Type? parameter) =>
        Methods.Add(new SceneClassMethod(name, parameter, this, Methods.Count));

    internal static SceneMembers? Of(Type type)
    {
        var name = "SceneMembers";
        for (var outer = type; outer is not null; outer = outer.DeclaringType)
            name = $"{outer.Name.Split('`')[0]}_{name}";
        if (type.IsGenericType)
            name += $"`{type.GenericTypeArguments.Length}";

        if (type.Assembly.GetType(type.Namespace is null ? name : $"{type.Namespace}.{name}") is not { } companion)
            return null;

        if (type.IsGenericType)
            companion = companion.MakeGenericType(type.GenericTypeArguments);
        var members = (SceneMembers)Activator.CreateInstance(companion)!;
        members.Describe();
        return members;
    }
}

/// <summary>A field or property that scene files can name.</summary>
public sealed class SceneClassField(string name, Type type, bool canSet, SceneMembers members, int index)
{
    public string Name => name;
    public Type Type => type;

    /// <summary>False for a read-only list, record or event, which is filled in place.</summary>
    public bool CanSet => canSet;

    public void Set(object owner, object? value) => members.Set(owner, index, value);

    /// <summary>The value, if it is a record, list or event; else null.</summary>
    public object? Get(object owner) => members.Get(owner, index);
}

/// <summary>A public method that an event of a scene file can call.</summary>
public sealed class SceneClassMethod(string name, Type? parameter, SceneMembers members, int index)
{
    public string Name => name;
    public Type? Parameter => parameter;

    public void Call(object owner, object? argument) => members.Call(owner, index, argument);
}
