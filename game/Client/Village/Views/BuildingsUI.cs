/*
 * Holds the panels of selected buildings, leaving out gatherable resources and ruins. The group is
 * closed in combat, in the base editor and while any prototype exists.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class BuildingsUI()
    : SelectedBuildingPanels(
        CoreMatcher
            .AllOf(CoreMatcher.Building, CoreMatcher.Selected)
            .NoneOf(CoreMatcher.GatherableResource, CoreMatcher.Ruin)
    ),
        IBuildingPrototypeEventListener
{
    // While a building is being placed, the buttons of these panels would lie among its own.
    protected override bool IsOpen =>
        !Core.IsCombat && !UI.IsBaseEditorMenu && Core.GetGroup(CoreMatcher.BuildingPrototype).count == 0;

    /// <summary>
    /// IsOpen counts prototypes, so it has to be checked again when one appears or goes; the
    /// selection needn't change for that.
    /// </summary>
    public void BuildingPrototypeAddedOrRemoved(ICollection<CoreEntityId> entityIds) => Sync();

    protected override void InitializeListener(IListenerHandle listener)
    {
        base.InitializeListener(listener);
        listener.AddBuildingPrototypeEventListener(this);
    }
}
