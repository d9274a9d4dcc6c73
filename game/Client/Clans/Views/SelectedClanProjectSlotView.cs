/*
 * Passes the entity id of the selected project slot from the UI context to a nested view, and
 * clears that view when the selection goes or this behaviour is cleaned up.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The slot that the player has selected.</summary>
public sealed class SelectedClanProjectSlotView : UIListenerBaseBehaviour, ISelectedClanProjectSlotContextStateListener
{
    public MetaEntityStateView? ClanProjectSlotView;

    /// <summary>
    /// Without a nested view assigned, the change is dropped.
    /// </summary>
    public void SelectedClanProjectSlotChanged(MetaEntityId newValue) => ClanProjectSlotView?.RawValue = newValue;

    public void SelectedClanProjectSlotRemoved() => ClanProjectSlotView.TryClear();

    public override void CleanUp() => ClanProjectSlotView.TryClear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddSelectedClanProjectSlotContextStateListener(this);
}
