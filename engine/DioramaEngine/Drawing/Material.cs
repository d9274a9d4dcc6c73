using System.Collections.Concurrent;
using System.Numerics;

namespace DioramaEngine;

public enum BlendMode
{
    Normal,
    Add,
    Multiply,

    /// <summary>Only removes what lies below, by its alpha.</summary>
    Hide,

    /// <summary>Normal for the colours, but it takes its alpha away from the target's.</summary>
    Uncover,
}

/// <summary>Values for a shader, by name or by <see cref="Material.Id"/>.</summary>
public class MaterialBlock
{
    readonly Dictionary<int, Vector4> values = [];
    readonly Dictionary<int, Texture?> textures = [];

    public bool IsEmpty => values.Count == 0 && textures.Count == 0;

    public void SetInt(PropertyId id, int value) => SetFloat(id, value);

    public void SetFloat(PropertyId id, float value) => SetVector(id, new(value, 0, 0, 0));

    public void SetColor(PropertyId id, Color value) => SetVector(id, value.ToVector());

    public void SetVector(PropertyId id, Vector4 value) => values[id.Number] = value;

    public void SetTexture(PropertyId id, Texture? value) => textures[id.Number] = value;

    public int GetInt(PropertyId id) => (int)GetFloat(id);

    public float GetFloat(PropertyId id) => GetVector(id).X;

    public Color GetColor(PropertyId id) => Color.FromVector(GetVector(id));

    public Vector4 GetVector(PropertyId id) => values.GetValueOrDefault(id.Number);

    public Texture? GetTexture(PropertyId id) => textures.GetValueOrDefault(id.Number);

    public bool Uses(Texture texture) => textures.ContainsValue(texture);

    public void Clear()
    {
        values.Clear();
        textures.Clear();
    }

    /// <summary>Takes all values of the other one and keeps the rest of its own.</summary>
    public void CopyFrom(MaterialBlock other)
    {
        foreach (var (id, value) in other.values)
            values[id] = value;
        foreach (var (id, texture) in other.textures)
            textures[id] = texture;
    }
}

/// <summary>The name of a shader's value as a number. A text converts to it; keep the result where it is used often.</summary>
public readonly record struct PropertyId
{
    static readonly ConcurrentDictionary<string, int> numbers = new();
    static int lastNumber;

    PropertyId(int number) => Number = number;

    internal int Number { get; }

    public static implicit operator PropertyId(string name) =>
        new(numbers.GetOrAdd(name, static _ => Interlocked.Increment(ref lastNumber)));
}

/// <summary>A shader from the fixed list, its values, and how its result is blended in.</summary>
public sealed class Material(string shader = "sprite", BlendMode blend = BlendMode.Normal) : MaterialBlock
{
    public string Shader { get; set; } = shader;
    public BlendMode Blend { get; set; } = blend;

    /// <summary>The name by which messages call the material.</summary>
    public string Name { get; set; } = shader;

    public static PropertyId Id(string name) => name;

    /// <summary>
    /// A new one from a shader's name and, if it isn't the normal one, a blend mode: "sprite multiply". Null if there
    /// is no such mode.
    /// </summary>
    public static Material? Make(string text) =>
        text.Split(' ') switch
        {
            [var name] => new(name),
            [var name, var mode] when Enum.TryParse<BlendMode>(mode, ignoreCase: true, out var parsed) => new(
                name,
                parsed
            ),
            _ => null,
        };

    public Material Clone()
    {
        var copy = new Material(Shader, Blend);
        copy.CopyFrom(this);
        return copy;
    }
}
