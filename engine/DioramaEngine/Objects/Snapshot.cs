using System.Buffers;

namespace DioramaEngine;

/// <summary>A copy of a list that leaves no garbage, for walks whose callbacks may change the list.</summary>
readonly ref struct Snapshot<T>
    where T : class
{
    readonly T[] rented;

    public Snapshot(List<T> list)
    {
        rented = ArrayPool<T>.Shared.Rent(list.Count);
        list.CopyTo(rented);
        Items = rented.AsSpan(0, list.Count);
    }

    public ReadOnlySpan<T> Items { get; }

    public void Dispose() => ArrayPool<T>.Shared.Return(rented, clearArray: true);
}
