/*
 * Keeps one fading panel for each harvestable building that is neither a ruin nor under
 * construction. Either event can complete or break that match, so both lead to Sync, which asks
 * the matcher again.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class HarvestablesUI()
    : FadingPanelGroup<HarvestableUI>(
        CoreMatcher
            .AllOf(CoreMatcher.Building, CoreMatcher.Harvestable)
            .NoneOf(CoreMatcher.Ruin, CoreMatcher.Construction)
    ),
        IHarvestableEventListener,
        IBuildingEventListener
{
    public void HarvestableAddedOrRemoved(ICollection<CoreEntityId> entityIds) => Sync();

    public void BuildingAddedOrRemoved(ICollection<CoreEntityId> entityIds) => Sync();

    protected override void InitializeListener(IListenerHandle listener)
    {
        // Without this call the group would lose the events behind its fade and the editor menu.
        base.InitializeListener(listener);
        listener.AddHarvestableEventListener(this);
        listener.AddBuildingEventListener(this);
    }
}
