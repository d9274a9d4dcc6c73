/*
 * Lists the spawnable units and counts them. Both callbacks read the ids of the whole group again
 * and pass them through ComponentAddedOrRemoved, which sets the count before the base class
 * updates the items.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The units that the player can put onto the board.</summary>
public sealed class UnitPanelUI : CoreEntityGroupStateView<UnitPanelController>, ISpawnableUnitAnyStateListener
{
    public IntViews PanelCount = new();

    public void SpawnableUnitChanged(CoreEntityId entityId, TemplateId newUnitToSpawn, SubUnitTypes newSubUnitType) =>
        ComponentAddedOrRemoved(GetEntityIds());

    public void SpawnableUnitRemoved(CoreEntityId entityId) => ComponentAddedOrRemoved(GetEntityIds());

    public override void ComponentAddedOrRemoved(ICollection<CoreEntityId> entityIds)
    {
        // The count is right only if the caller passes the whole group, not just the ids that
        // changed.
        PanelCount.Value = entityIds.Count;
        base.ComponentAddedOrRemoved(entityIds);
    }

    public override void Clear()
    {
        base.Clear();
        PanelCount.Clear();
    }

    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.SpawnableUnit;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddSpawnableUnitAnyStateListener(this);
}
