/*
 * Keeps a panel for each entity under construction and closes the group in the base editor. Sync
 * runs again when constructions are added or removed, after the inherited listeners have been set
 * up.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ConstructionsUI()
    : FadingPanelGroup<ConstructionUI>(CoreMatcher.Construction),
        IConstructionEventListener
{
    protected override bool IsOpen => base.IsOpen && !UI.IsBaseEditorMenu;

    public void ConstructionAddedOrRemoved(ICollection<CoreEntityId> entityIds) => Sync();

    protected override void InitializeListener(IListenerHandle listener)
    {
        base.InitializeListener(listener);
        listener.AddConstructionEventListener(this);
    }
}
