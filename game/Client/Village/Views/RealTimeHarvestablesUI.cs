/*
 * Keeps a bubble for each finished building that ripens in real time, except in a stranger's
 * village, where IsOpen empties the group. Its one event calls Sync, which asks the matcher again.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class RealTimeHarvestablesUI()
    : PanelGroup<RealTimeHarvestableUI>(
        CoreMatcher
            .AllOf(CoreMatcher.Building, CoreMatcher.RealTimeHarvestable)
            .NoneOf(CoreMatcher.Ruin, CoreMatcher.Construction)
    ),
        IRealTimeHarvestableEventListener
{
    protected override bool IsOpen => !Core.IsStrangerVillage;

    public void RealTimeHarvestableAddedOrRemoved(ICollection<CoreEntityId> entityIds) => Sync();

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddRealTimeHarvestableEventListener(this);
}
