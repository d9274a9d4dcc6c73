namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// A map inside a balance document, stored as the two parallel arrays <c>_keys</c> and <c>_values</c>.
/// It is walked in the order of the file, so that no result depends on hash codes. What one array has more
/// than the other is ignored; a key that comes twice is an error.
/// </summary>
public sealed class SerializableDictionary<TKey, TValue> : OrderedDictionary<TKey, TValue>
    where TKey : notnull;
