using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public abstract class SelectedBuildingPanels(IMatcher<CoreEntity> matcher)
    : PanelGroup<BuildingUI>(matcher),
        ISelectedBuildingAddedOrRemovedEventListener,
        IBaseEditorMenuContextStateListener
{
    public void SelectedBuildingAddedOrRemoved(ICollection<CoreEntityId> entityIds) => Sync();

    public void IsBaseEditorMenuChanged(bool newValue) => Sync();

    protected override void InitializeListener(IListenerHandle listener)
    {
        listener.Add<ISelectedBuildingAddedOrRemovedEventListener>(this);
        listener.AddBaseEditorMenuContextStateListener(this);
    }
}

public sealed class BaseEditorBuildingsUI()
    : SelectedBuildingPanels(
        CoreMatcher
            .AllOf(CoreMatcher.BuildingTemplate, CoreMatcher.Selected)
            .NoneOf(CoreMatcher.GatherableResource, CoreMatcher.Ruin)
    )
{
    protected override bool IsOpen => !Core.IsCombat && UI.IsBaseEditorMenu;
}
