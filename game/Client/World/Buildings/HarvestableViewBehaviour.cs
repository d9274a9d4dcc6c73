/*
 * Adds the grown state to what a building view shows, by listening for it on the same entity.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class HarvestableViewBehaviour : BuildingViewBehaviour, IGrownStateStateListener
{
    public BoolViews grownStateViews = new();

    public void IsGrownStateChanged(bool newValue) => grownStateViews.Value = newValue;

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        // Cleared before any registration, so that a value reported during it isn't lost.
        grownStateViews.Clear();
        base.InitializeListener(identifier, listener);
        listener.ReplaceGrownStateStateListener(identifier, this);
    }
}
