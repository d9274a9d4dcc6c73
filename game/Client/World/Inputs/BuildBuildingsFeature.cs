/*
 * Keeps the input focus on a building prototype for as long as it exists: one system drops the
 * focus when a prototype is removed, the other gives it to a prototype that is added. The dropping
 * system is listed first, so that a new prototype keeps the focus it gets.
 */
namespace Wrenfield.Dunmarrow.Diorama.Inputs;

[Children(typeof(InputUnfocusRemovedBuildingPrototypesSystem), typeof(InputFocusBuildingPrototypesSystem))]
public sealed partial class BuildBuildingsFeature : Feature;

sealed class InputUnfocusRemovedBuildingPrototypesSystem(CoreContext core, InputContext input)
    : CoreReactiveSystem(core, CoreMatcher.BuildingPrototype, GroupEvent.Removed)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        // An entity that has its prototype again by now keeps the focus.
        if (!entity.HasBuildingPrototype && input.HasFocusCoreEntity)
            input.RemoveFocusCoreEntity();
    }
}

/// <summary>A building that is being placed owns the player's touches.</summary>
sealed class InputFocusBuildingPrototypesSystem(CoreContext core, InputContext input)
    : AddedSystem(core, CoreMatcher.BuildingPrototype)
{
    protected override void ExecuteOnEach(CoreEntity prototype) =>
        input.ReplaceFocusCoreEntity(prototype.id, FocusType.BlockOtherInput | FocusType.DontAllowDeselect);
}
