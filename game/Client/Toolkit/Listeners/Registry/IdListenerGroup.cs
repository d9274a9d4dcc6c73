using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.Dunmarrow.Diorama;

public delegate void IdListenerChanged<in TEntityId>(IListenerBase listener, TEntityId entityId);

/// <summary>The listeners of one interface, by the entity they are registered for.</summary>
public interface IIdListenerGroup<TEntityId> : IListenerGroupBase
{
    event IdListenerChanged<TEntityId>? OnListenerAdded;
    event IdListenerChanged<TEntityId>? OnListenerRemoved;

    void AddListener(TEntityId entityId, IListenerBase listener);
    void RemoveListener(TEntityId entityId, IListenerBase listener);
    IListenerGroup GetListenerGroup(TEntityId entityId);

    /// <summary>
    /// Looks for the listeners of one entity. No group is made for an entity that nobody listens to.
    /// </summary>
    bool TryGetListenerGroup(TEntityId entityId, [NotNullWhen(true)] out IListenerGroup? group);
}

public sealed class IdListenerGroup<TEntityId> : IIdListenerGroup<TEntityId>
    where TEntityId : struct
{
    readonly Dictionary<TEntityId, SubIdListenerGroup> groups = [];
    readonly Queue<SubIdListenerGroup> spareGroups = new();

    public event IdListenerChanged<TEntityId>? OnListenerAdded;
    public event IdListenerChanged<TEntityId>? OnListenerRemoved;

    public void AddListener(TEntityId entityId, IListenerBase listener) =>
        GetListenerGroup(entityId).AddListener(listener);

    public void RemoveListener(TEntityId entityId, IListenerBase listener) =>
        GetListenerGroup(entityId).RemoveListener(listener);

    public IListenerGroup GetListenerGroup(TEntityId entityId)
    {
        if (groups.TryGetValue(entityId, out var group))
            return group;

        group = spareGroups.TryDequeue(out var spare) ? spare : new SubIdListenerGroup(this);
        group.Id = entityId;
        return groups[entityId] = group;
    }

    public bool TryGetListenerGroup(TEntityId entityId, [NotNullWhen(true)] out IListenerGroup? group) =>
        (group = groups.GetValueOrDefault(entityId)) is not null;

    // A group can be emptied twice, by a handler or by two handles that share a listener, but is freed only once.
    void FreeIfEmpty(SubIdListenerGroup group)
    {
        if (!group.IsEmpty || groups.GetValueOrDefault(group.Id) != group)
            return;

        groups.Remove(group.Id);
        spareGroups.Enqueue(group);
    }

    sealed class SubIdListenerGroup(IdListenerGroup<TEntityId> parent) : ListenerGroup
    {
        public TEntityId Id { get; set; }

        public override void AddListener(IListenerBase listener)
        {
            base.AddListener(listener);
            parent.OnListenerAdded?.Invoke(listener, Id);
        }

        public override void RemoveListener(IListenerBase listener)
        {
            base.RemoveListener(listener);
            parent.OnListenerRemoved?.Invoke(listener, Id);
            parent.FreeIfEmpty(this);
        }
    }
}
