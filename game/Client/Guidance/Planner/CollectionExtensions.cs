/*
 * Small helpers for dictionaries that collect arrays or sums, and for lists read past their end.
 */
namespace Wrenfield.Dunmarrow.Diorama.Planner;

public static class CollectionExtensions
{
    /// <summary>
    /// Builds a new array each time, so an array handed out earlier keeps its contents.
    /// </summary>
    public static void AddToArray<TKey, TValue>(this Dictionary<TKey, TValue[]> arrays, TKey key, TValue value)
        where TKey : notnull => arrays[key] = [.. arrays.GetValueOrDefault(key, []), value];

    public static T GetValueOrDefault<T>(this IReadOnlyList<T> list, int index, T fallback) =>
        index < list.Count ? list[index] : fallback;

    public static void Increase<TKey>(this Dictionary<TKey, float> amounts, TKey key, float amount)
        where TKey : notnull => amounts[key] = amounts.GetValueOrDefault(key) + amount;
}
