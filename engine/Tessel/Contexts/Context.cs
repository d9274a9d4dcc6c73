/*
 * Holds what can be kept without knowing the entity type: one slot for each component index, the
 * names of the components, and the entity indices by name. The constructor makes the slots, and
 * their number is the component count from then on. The abstract methods at the end are where
 * changes to an entity enter the derived class, which updates its sets and groups.
 */
using System.Diagnostics.CodeAnalysis;

namespace Tessel;

/// <summary>The side of a context that doesn't depend on its entity type: pools, indices, and what entities call.</summary>
public abstract class Context
{
    readonly Dictionary<string, IEntityIndex> entityIndices = [];

    private protected Context(int totalComponents, ContextInfo? info)
    {
        // Without info the names are made up: for two components, "Index 0" and "Index 1". The
        // types are then null, so no slot gets a shared flag instance.
        contextInfo =
            info ?? new("Unnamed Context", [.. Enumerable.Range(0, totalComponents).Select(i => $"Index {i}")], null);
        if (contextInfo.componentNames.Length != totalComponents)
            throw new ContextInfoException(contextInfo, totalComponents);

        // If componentTypes is given, it must reach the last index as well, because each slot
        // reads its own entry.
        Slots = [.. Enumerable.Range(0, totalComponents).Select(i => new ComponentSlot(contextInfo.componentTypes?[i]))];
    }

    public int totalComponents => Slots.Length;
    /// <summary>
    /// The array is new on each call, but its stacks are the ones in use, so pushing to or clearing
    /// one affects the context.
    /// </summary>
    public Stack<IComponent>[] componentPools => Array.ConvertAll(Slots, slot => slot.Pool);
    public ContextInfo contextInfo { get; private protected set; }
    public IContextObserver? Observer { get; set; }

    internal ComponentSlot[] Slots { get; private protected set; }

    public void AddEntityIndex(IEntityIndex entityIndex)
    {
        // The first index with a name stays; a second one is refused rather than replacing it.
        if (!entityIndices.TryAdd(entityIndex.name, entityIndex))
            throw new ContextEntityIndexDoesAlreadyExistException(this, entityIndex.name);
    }

    public IEntityIndex GetEntityIndex(string name) =>
        entityIndices.GetValueOrDefault(name) ?? throw new ContextEntityIndexDoesNotExistException(this, name);

    public bool TryGetEntityIndex(string name, [NotNullWhen(true)] out IEntityIndex? entityIndex) =>
        entityIndices.TryGetValue(name, out entityIndex);

    /// <summary>
    /// Drops the pooled instances only; a slot's shared Flag stays, and TakePooled still returns
    /// it.
    /// </summary>
    public void ClearComponentPool(int index) => Slots[index].Pool.Clear();

    public void ClearComponentPools()
    {
        foreach (var slot in Slots)
            slot.Pool.Clear();
    }

    /// <summary>Generated contexts feed each field directly and leave out what is marked <c>[SkipHash]</c>.</summary>
    public virtual void HashComponent(StateHasher hasher, int index, IComponent component) =>
        hasher.Add(index).Add<object>(component);

    public override string ToString() => contextInfo.name;

    internal abstract void ComponentAdded(Entity entity, int index, IComponent component);
    internal abstract void ComponentRemoved(Entity entity, int index, IComponent component);
    internal abstract void ComponentReplaced(Entity entity, int index, IComponent previous, IComponent replacement);
    internal abstract void Destroy(Entity entity);
    internal abstract void Released(Entity entity);
}
