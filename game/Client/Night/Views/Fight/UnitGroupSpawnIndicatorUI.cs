/*
 * Passes each new enemy group's spawn area to a state graph. The listener hands entity ids to a
 * sync list, which calls back for those it has not seen; groups that vanish need no action.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Tells a state graph where each new group of enemies comes from.</summary>
public sealed class UnitGroupSpawnIndicatorUI : DioramaBehaviour, IUnitGroupEventListener
{
    public StateGraphFSM fsm = null!;

    SimpleSyncList<CoreEntityId, CoreEntityId>? groups;
    IListenerHandle? listener;

    public void UnitGroupAddedOrRemoved(ICollection<CoreEntityId> entityIds) => groups?.Sync(entityIds);

    protected override void OnEnable()
    {
        groups = new(OnUnitGroupCreated, _ => { });
        ListenerHandles.Take(ref listener).AddUnitGroupEventListener(this);
    }

    protected override void OnDisable() => ListenerHandles.Return(ref listener);

    CoreEntityId OnUnitGroupCreated(CoreEntityId group)
    {
        // The graph gets only the last part of the id, so "a/b/north" becomes "north". It is set
        // before the event, so that the graph finds the new value when it reacts.
        fsm.Variables.Set("SpawnLocation", Core.GetEntityWithId(group).UnitGroup.SpawnAreaId.value.Split('/')[^1]);
        fsm.SendWhenRunning("update");
        return group;
    }
}
