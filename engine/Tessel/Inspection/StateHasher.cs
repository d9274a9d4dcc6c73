using System.Collections;
using System.Collections.Concurrent;
using System.Numerics;
using System.Reflection;

namespace Tessel;

/// <summary>Folds values into 64 bits that are the same in every process and on every machine.</summary>
public sealed class StateHasher
{
    const int MaxDepth = 64;

    static readonly ConcurrentDictionary<Type, FieldInfo[]> StateFields = new();

    public ulong Value { get; private set; } = 0x27D4EB2F165667C5;

    public StateHasher Add(long value)
    {
        Value = BitOperations.RotateLeft(Value ^ ((ulong)value * 0xC2B2AE3D27D4EB4F), 31) * 0x9E3779B185EBCA87 + 1;
        return this;
    }

    public StateHasher Add(int value) => Add((long)value);

    public StateHasher Add(bool value) => Add(value ? 1 : 0);

    // Processors disagree on the bits of NaN, so it counts as -1.
    public StateHasher Add(float value) => Add(float.IsNaN(value) ? -1 : BitConverter.SingleToInt32Bits(value));

    /// <summary>An absent text counts as an empty one.</summary>
    public StateHasher Add(string? value)
    {
        Add(value?.Length ?? 0);
        foreach (var character in value.AsSpan())
            Add((int)character);
        return this;
    }

    /// <summary>A record, field by field. What a field holds as an interface is a service or a cache, and no state.</summary>
    public StateHasher Add<T>(T value) => IsState(typeof(T)) ? Add(value, 0) : this;

    StateHasher Add(object? value, int depth) =>
        value switch
        {
            _ when depth > MaxDepth => throw new TesselException(
                $"Cannot hash {value?.GetType()}: it refers to itself!",
                "Mark the component with [SkipHash]."
            ),
            null => Add(0),
            string text => Add(text),
            float number => Add(number),
            double number => Add(double.IsNaN(number) ? -1 : BitConverter.DoubleToInt64Bits(number)),
            ulong number => Add((long)number),
            DateTime time => Add(time.Ticks),
            IConvertible number => Add(number.ToInt64(null)),
            Entity entity => Add(entity.creationIndex),
            IDictionary map => AddUnordered(map, depth + 1),
            IEnumerable items => AddInOrder(items, depth + 1),
            _ => AddFields(value, depth + 1),
        };

    StateHasher AddInOrder(IEnumerable items, int depth)
    {
        var count = 0;
        foreach (var item in items)
        {
            Add(item, depth);
            count++;
        }
        return Add(count);
    }

    // Two equal maps can list their entries in different orders.
    StateHasher AddUnordered(IDictionary map, int depth)
    {
        var sum = 0ul;
        foreach (DictionaryEntry entry in map)
            sum += new StateHasher().Add(entry.Key, depth).Add(entry.Value, depth).Value;
        return Add((long)sum);
    }

    StateHasher AddFields(object record, int depth)
    {
        foreach (var field in StateFields.GetOrAdd(record.GetType(), FindStateFields))
            Add(field.GetValue(record), depth);
        return this;
    }

    // A class's private fields are its caches; a struct is all of its fields.
    static FieldInfo[] FindStateFields(Type type) =>
        [
            .. type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
                .Where(field =>
                    type.IsValueType
                    || field.IsPublic
                    || field.Name.EndsWith("k__BackingField", StringComparison.Ordinal)
                )
                .Where(field => IsState(field.FieldType) && !field.IsDefined(typeof(SkipHashAttribute)))
                .OrderBy(field => field.Name, StringComparer.Ordinal),
        ];

    static bool IsState(Type type) =>
        type.IsInterface ? type.IsAssignableTo(typeof(IEnumerable)) : !type.IsAssignableTo(typeof(Delegate));
}
