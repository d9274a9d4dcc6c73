/*
 * Keeps an upgrade panel for entities that have both an upgrade and a building component, and
 * closes the group in the base editor. Sync runs again whenever upgrades are added or removed.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class BuildingUpgradesUI()
    : FadingPanelGroup<BuildingUpgradeUI>(CoreMatcher.AllOf(CoreMatcher.Upgrade, CoreMatcher.Building)),
        IUpgradeEventListener
{
    protected override bool IsOpen => base.IsOpen && !UI.IsBaseEditorMenu;

    public void UpgradeAddedOrRemoved(ICollection<CoreEntityId> entityIds) => Sync();

    protected override void InitializeListener(IListenerHandle listener)
    {
        base.InitializeListener(listener);
        listener.AddUpgradeEventListener(this);
    }
}
