/*
 * Shows the loaded player's portrait through two subscriptions in turn: IsLoadedPlayerChanged
 * follows or drops the portrait state of the loaded entity, and PortraitChanged writes the
 * selected value to the views.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class LoadedPlayerPortraitUI
    : UIListenerBaseBehaviour,
        ILoadedPlayerContextStateListener,
        IPortraitStateListener
{
    public StringViews playerPortraitViews = new();

    public void IsLoadedPlayerChanged(bool newValue)
    {
        // LoadedPlayerEntity is read in the true branch alone, since without a loaded player there
        // may be no entity.
        if (newValue)
            listener?.ReplacePortraitStateListener(Meta.LoadedPlayerEntity!.id, this);
        else
            listener?.TryRemovePortraitStateListener();
    }

    public void PortraitChanged(PortraitConfig newValue) => playerPortraitViews.Value = newValue.selected.value;

    public void PortraitRemoved() { }

    protected override void BeforeInitialize() => playerPortraitViews.Clear();

    protected override void Initialize(IListenerHandle listener) => listener.AddLoadedPlayerContextStateListener(this);
}
