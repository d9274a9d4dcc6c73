namespace Wrenfield.Dunmarrow.Headless;

/// <summary>
/// Tells which components got another value, as "Core 7 Health" with a short hash of it, in the order in which they
/// were touched. Causes thus come before their effects, and the first entry that differs names the fault.
/// </summary>
sealed class Fingerprints(Contexts contexts) : IContextObserver
{
    const string Gone = "-";

    /// <summary>A record that is changed in place tells no observer, so now and then everything is looked at.</summary>
    const int TicksBetweenSweeps = 300;

    readonly record struct Slot(IContext Context, int EntityId, int Index)
    {
        public override string ToString() => $"{Context} {EntityId} {Context.contextInfo.componentNames[Index]}";
    }

    readonly Dictionary<Slot, uint> known = [];
    readonly OrderedDictionary<Slot, Entity> touched = [];

    public OrderedDictionary<string, string> TakeChanges(int tick)
    {
        if (tick % TicksBetweenSweeps == 0)
        {
            foreach (var context in contexts.allContexts)
            foreach (var entity in context.Entities)
                TouchAll(context, entity);
        }

        var changes = new OrderedDictionary<string, string>();
        foreach (var (slot, entity) in touched)
        {
            if (entity.creationIndex != slot.EntityId || !entity.HasComponent(slot.Index))
            {
                if (known.Remove(slot))
                    changes[$"{slot}"] = Gone;
                continue;
            }

            var hasher = new StateHasher();
            slot.Context.HashComponent(hasher, slot.Index, entity.GetComponent(slot.Index));
            var hash = (uint)(hasher.Value >> 32);
            if (!known.TryGetValue(slot, out var before) || before != hash)
                changes[$"{slot}"] = $"{known[slot] = hash:x}";
        }
        touched.Clear();
        return changes;
    }

    public void EntityCreated(IContext context, Entity entity) { }

    public void EntityDestroyed(IContext context, Entity entity) => TouchAll(context, entity);

    public void ComponentAdded(IContext context, Entity entity, int index, IComponent component) =>
        Touch(context, entity, index);

    public void ComponentReplaced(IContext context, Entity entity, int index, IComponent component) =>
        Touch(context, entity, index);

    public void ComponentRemoved(IContext context, Entity entity, int index) => Touch(context, entity, index);

    public void Touch(IContext context, Entity entity, int index) =>
        touched.TryAdd(new(context, entity.creationIndex, index), entity);

    void TouchAll(IContext context, Entity entity)
    {
        foreach (var index in entity.GetComponentIndices())
            Touch(context, entity, index);
    }
}
