/*
 * Keeps GatherResourceUI panels for the buildings being gathered, and syncs them when that
 * component comes or goes.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class GatherResourcesUI()
    : FadingPanelGroup<GatherResourceUI>(CoreMatcher.AllOf(CoreMatcher.Building, CoreMatcher.BeingGathered)),
        IBeingGatheredEventListener
{
    public void BeingGatheredAddedOrRemoved(ICollection<CoreEntityId> entityIds) => Sync();

    protected override void InitializeListener(IListenerHandle listener)
    {
        // The base adds the listeners that drive the fade.
        base.InitializeListener(listener);
        listener.AddBeingGatheredEventListener(this);
    }
}
