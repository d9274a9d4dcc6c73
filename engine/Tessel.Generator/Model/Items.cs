/*
 * Wraps an array so that two lists built apart compare equal when their elements match in order,
 * which bare arrays don't.
 */
using System.Collections;

namespace Tessel.Generator;

/// <summary>A list that compares by its elements, as the steps of an incremental generator need it.</summary>
readonly struct Items<T>(T[] items) : IReadOnlyList<T>, IEquatable<Items<T>>
{
    /// <summary>
    /// A default Items holds a null array; reading it through here makes it an empty list.
    /// </summary>
    T[] All => items ?? [];

    public int Count => All.Length;
    public T this[int index] => All[index];

    public bool Equals(Items<T> other) => All == other.All || All.SequenceEqual(other.All);

    public override bool Equals(object? obj) => obj is Items<T> other && Equals(other);

    /// <summary>
    /// Equal lists have equal counts, so this agrees with Equals.
    /// </summary>
    public override int GetHashCode() => Count;

    public IEnumerator<T> GetEnumerator() => ((IEnumerable<T>)All).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

static class Sequences
{
    public static Items<T> ToItems<T>(this IEnumerable<T> items) => new([.. items]);

    public static string Commas<T>(this IEnumerable<T> items, Func<T, string> text) =>
        string.Join(", ", items.Select(text));
}
