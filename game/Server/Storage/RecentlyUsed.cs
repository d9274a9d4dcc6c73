/*
 * A dictionary finds a key's node and a linked list holds the same nodes by latest use, so a
 * lookup, a move and a removal each take constant time.
 */
using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>Keeps so many values in memory. When there are more, the one that was unused for longest goes.</summary>
sealed class RecentlyUsed<TKey, TValue>(int capacity)
    where TKey : notnull
{
    readonly Dictionary<TKey, LinkedListNode<(TKey Key, TValue Value)>> nodes = [];
    readonly LinkedList<(TKey Key, TValue Value)> latestFirst = [];

    public bool TryGet(TKey key, [MaybeNullWhen(false)] out TValue value)
    {
        if (!nodes.TryGetValue(key, out var node))
        {
            value = default;
            return false;
        }
        // The same node is linked in again, so the dictionary's reference to it stays good.
        latestFirst.Remove(node);
        latestFirst.AddFirst(node);
        value = node.Value.Value;
        return true;
    }

    public void Set(TKey key, TValue value)
    {
        // Goes first, so that replacing a key in a full store pushes out no other.
        Remove(key);
        // Needs a capacity of at least 1, or the list may be empty here.
        if (nodes.Count >= capacity)
            Remove(latestFirst.Last!.Value.Key);
        nodes[key] = latestFirst.AddFirst((key, value));
    }

    public void Remove(TKey key)
    {
        if (nodes.Remove(key, out var node))
            latestFirst.Remove(node);
    }

    public void Clear()
    {
        nodes.Clear();
        latestFirst.Clear();
    }
}
