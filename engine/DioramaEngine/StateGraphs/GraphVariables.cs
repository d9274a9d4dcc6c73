using System.Globalization;

namespace DioramaEngine;

/// <summary>A named value: a flag, number, text, vector, texture or object. One that a file gives is a text until it is read.</summary>
[SceneData, SceneName("Variable")]
public sealed class GraphVariable
{
    public string Name { get; set; } = "";
    public object? Value { get; set; }

    /// <summary>The value, for a file that gives an object by its path.</summary>
    public SceneObject? Object
    {
        get => Value as SceneObject;
        set => Value = value;
    }

    /// <summary>The default for a value that is missing, destroyed or of another kind.</summary>
    public T? Get<T>()
    {
        try
        {
            return Value switch
            {
                EngineObject { IsDestroyed: true } => default,
                T fitting => fitting,
                string text when ValueParser.For(typeof(T), Theme.Current) is { } parse => (T?)parse(text),
                IConvertible plain when typeof(T).IsPrimitive => (T)
                    plain.ToType(typeof(T), CultureInfo.InvariantCulture),
                _ => default,
            };
        }
        catch (FormatException)
        {
            return default;
        }
    }

    public override string ToString() => Convert.ToString(Value, CultureInfo.InvariantCulture) ?? "";
}

public sealed class GraphVariables
{
    readonly SortedDictionary<string, GraphVariable> byName = new(StringComparer.Ordinal);

    /// <summary>In the order of their names.</summary>
    public IEnumerable<GraphVariable> All => byName.Values;

    /// <summary>The variable of that name; it is made if there is none.</summary>
    public GraphVariable this[string name] => Find(name) ?? (byName[name] = new() { Name = name });

    public GraphVariable? Find(string name) => byName.GetValueOrDefault(name);

    public T? Get<T>(string name) => Find(name) is { } variable ? variable.Get<T>() : default;

    public void Set(string name, object? value) => this[name].Value = value;

    internal void Add(GraphVariable variable) => Set(variable.Name, variable.Value);
}

/// <summary>The variables that all graphs and the whole game share.</summary>
public static class StateGraphGlobals
{
    public static GraphVariables Variables => EngineHost.Current.Service<GraphVariables>();

    public static T? Get<T>(string name) => Variables.Get<T>(name);

    public static void Set(string name, object? value) => Variables.Set(name, value);
}

/// <summary>Puts its object into a global variable when it wakes.</summary>
public sealed class GlobalObject : DioramaBehaviour
{
    /// <summary>The name of the variable. Unless it is set, that is the object's name.</summary>
    public string? Variable { get; set; }

    /// <summary>
    /// The object that is put there, if it isn't the behaviour's own, such as one that starts asleep.
    /// </summary>
    public SceneObject? Target { get; set; }

    protected override void OnWake() => StateGraphGlobals.Set(Variable ?? Name, Target ?? SceneObject);
}
