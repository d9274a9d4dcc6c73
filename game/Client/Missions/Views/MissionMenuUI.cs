/*
 * Builds one card for each mission entity that passes Filter. The matcher names the candidates,
 * the event listener reports missions that come or go, and the base class is told of them. Cards
 * stand under MissionMenuItemParent, or under the base class's parent if that is unset.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The missions that are in no slot. Those in slots stand in their slot's view.</summary>
public sealed class MissionMenuUI : CoreEntityGroupStateView<MissionMenuItemUI>, IMissionEventListener
{
    static readonly AssetPath card = AssetPath.FromPath(
        "Moulds/DunmarrowEngineMoulds/PoolResources/Menu/MissionMenuItemUI"
    );

    public Transform? MissionMenuItemParent;
    public TriggerViews CloseMenuViews = new();

    protected override Transform UseAsParent => MissionMenuItemParent ?? base.UseAsParent;

    public void MissionAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.Mission;

    /// <summary>
    /// An entity already marked for destruction is left out, and a single slot that holds the
    /// mission's id is enough to keep it off this list.
    /// </summary>
    protected override bool Filter(CoreEntityId entity) =>
        GetEntity(entity) is { HasMission: true, IsDestroy: false } mission
        && Meta.GetEntitiesWithMissionSlot(mission.Mission.MissionId).Count == 0;

    protected override AssetPath GetAssetPath(CoreEntityId entity) => card;

    protected override void InitializeListener(IListenerHandle listener)
    {
        CloseMenuViews.Clear();
        listener.AddMissionEventListener(this);
    }
}
