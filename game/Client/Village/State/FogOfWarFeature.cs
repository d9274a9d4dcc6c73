/*
 * Ties the fog-of-war flag to selection by day and outside the base editor menu: selecting a ruin,
 * building prototype or construction turns it on, and deselecting a Core entity turns it off.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>By day the fog shows what is lit while the player looks at a building site.</summary>
[Children(typeof(HideFogOfWarOnBuildingDeselectionSystem), typeof(ShowFogOfWarOnBuildingSelectionSystem))]
public sealed partial class FogOfWarFeature : Feature;

public sealed class HideFogOfWarOnBuildingDeselectionSystem(CoreContext core, UIContext ui)
    : CoreReactiveSystem(core, CoreMatcher.Selected, GroupEvent.Removed)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        // An entity that was selected again before this runs leaves the fog alone.
        if (Core.IsDay && !entity.IsSelected && !ui.IsBaseEditorMenu)
            ui.IsFogOfWar = false;
    }
}

public sealed class ShowFogOfWarOnBuildingSelectionSystem(CoreContext core, UIContext ui)
    : AddedSystem(core, SelectedSite)
{
    public static readonly IMatcher<CoreEntity> SelectedSite = CoreMatcher
        .AllOf(CoreMatcher.Selected)
        .AnyOf(CoreMatcher.Ruin, CoreMatcher.BuildingPrototype, CoreMatcher.Construction);

    /// <summary>
    /// The |= can only switch the fog on; hiding it is left to the deselection system.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity site) => ui.IsFogOfWar |= Core.IsDay && !ui.IsBaseEditorMenu;
}
