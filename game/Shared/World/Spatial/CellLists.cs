/*
 * Keeps one singly linked list per cell, with all links in a shared list and addressed by index.
 * Add takes a link from the free chain or appends one, then hangs it at the cell's tail; Remove
 * unhooks it and returns it to the chain. Enumeration walks a span over the links, so the lists
 * must not change during a loop.
 */
using System.Runtime.InteropServices;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// A list for each cell, in the order of arrival. All share one pool of links, so a crowd that moves from cell to
/// cell needs no new memory.
/// </summary>
sealed class CellLists<T>(int cellCount)
{
    // Link 0 is never used: it stands for "none".
    readonly List<Link> links = new(1024) { default };
    readonly (int First, int Last)[] cells = new (int, int)[cellCount];
    int firstFree;

    public Enumerator this[int cell] => new(CollectionsMarshal.AsSpan(links), cells[cell].First);

    public void Add(int cell, T item)
    {
        var added = firstFree == 0 ? links.Count : firstFree;
        if (firstFree == 0)
            links.Add(default);

        // Taken only after the possible growth above, which can replace the list's backing array
        // and leave an older span stale.
        var all = CollectionsMarshal.AsSpan(links);
        // A freshly appended link has Next 0, so the free chain stays empty.
        firstFree = all[added].Next;
        all[added] = new() { Item = item };

        // In an empty cell, link 1 becomes both First and Last; if link 2 follows, link 1's Next
        // and Last become 2.
        ref var list = ref cells[cell];
        (list.Last == 0 ? ref list.First : ref all[list.Last].Next) = added;
        list.Last = added;
    }

    public void Remove(int cell, T item)
    {
        var all = CollectionsMarshal.AsSpan(links);
        ref var list = ref cells[cell];
        // Removes only the first equal item; if there is none, nothing changes.
        for (int before = 0, at = list.First; at != 0; before = at, at = all[at].Next)
        {
            if (!EqualityComparer<T>.Default.Equals(all[at].Item, item))
                continue;

            (before == 0 ? ref list.First : ref all[before].Next) = all[at].Next;
            if (list.Last == at)
                list.Last = before;
            // Overwriting the link also drops its reference to the item.
            all[at] = new() { Next = firstFree };
            firstFree = at;
            return;
        }
    }

    public void Clear()
    {
        Array.Clear(cells);
        // Link 0 must stay, because index 0 marks the end of a list.
        links.RemoveRange(1, links.Count - 1);
        firstFree = 0;
    }

    public struct Link
    {
        public T Item;
        public int Next;
    }

    public ref struct Enumerator(ReadOnlySpan<Link> links, int next)
    {
        readonly ReadOnlySpan<Link> links = links;
        int current;

        public readonly ref readonly T Current => ref links[current].Item;

        public readonly Enumerator GetEnumerator() => this;

        public bool MoveNext()
        {
            (current, next) = (next, links[next].Next);
            return current != 0;
        }
    }
}
