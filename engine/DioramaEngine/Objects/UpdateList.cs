/*
 * Calls one kind of callback on its behaviours in a fixed order. Each behaviour stores its index
 * here in a slot field chosen by the callback, so Remove needs no search. Add and Remove only note
 * disorder and holes; the next Run tidies before it walks.
 */
using System.Runtime.InteropServices;

namespace DioramaEngine;

/// <summary>
/// Behaviours by run order, then by the order they were enabled in. One that is added during a walk waits for the
/// next; one that is removed leaves a hole until then.
/// </summary>
sealed class UpdateList(Callback callback)
{
    readonly List<Entry> entries = [];
    long nextTurn;
    bool hasHoles;
    bool isOutOfOrder;

    /// <summary>
    /// The behaviour must not be listed already, or its earlier entry would stay and be called too.
    /// </summary>
    public void Add(DioramaBehaviour behaviour, int runOrder)
    {
        isOutOfOrder |= entries.Count > 0 && entries[^1].RunOrder > runOrder;
        SlotOf(behaviour) = entries.Count;
        entries.Add(new(behaviour, runOrder, nextTurn++));
    }

    public void Remove(DioramaBehaviour behaviour)
    {
        ref var slot = ref SlotOf(behaviour);
        // A negative slot means not listed, so removing twice is harmless.
        if (slot < 0)
            return;

        entries[slot] = entries[slot] with { Behaviour = null };
        slot = -1;
        hasHoles = true;
    }

    public void Run()
    {
        if (hasHoles || isOutOfOrder)
            Tidy();
        // The count is fixed up front, and removals never shift entries during the walk.
        for (int i = 0, count = entries.Count; i < count; i++)
            entries[i].Behaviour?.Call(callback);
    }

    ref int SlotOf(DioramaBehaviour behaviour) =>
        ref callback == Callback.Update
            ? ref behaviour.UpdateSlot
            : ref callback == Callback.LateUpdate ? ref behaviour.LateUpdateSlot : ref behaviour.GuiSlot;

    void Tidy()
    {
        entries.RemoveAll(static entry => entry.Behaviour is null);
        if (isOutOfOrder)
            CollectionsMarshal.AsSpan(entries).Sort();
        // Indexes have moved: with a hole at 1, entry 2 becomes 1.
        for (var i = 0; i < entries.Count; i++)
            SlotOf(entries[i].Behaviour!) = i;
        hasHoles = isOutOfOrder = false;
    }

    readonly record struct Entry(DioramaBehaviour? Behaviour, int RunOrder, long Turn) : IComparable<Entry>
    {
        /// <summary>
        /// Turn breaks ties, as the sort isn't stable.
        /// </summary>
        public int CompareTo(Entry other) => (RunOrder, Turn).CompareTo((other.RunOrder, other.Turn));
    }
}
