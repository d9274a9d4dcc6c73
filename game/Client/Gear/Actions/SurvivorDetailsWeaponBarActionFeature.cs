/*
 * Runs the weapon bar of the survivor details, from opening and closing to dragging and equipping.
 * The bar and the running drag are each a flag on an entity of the UI context, while selections
 * and weapon moves go out as commands. Equipping the selected survivor first becomes an action
 * that names both weapon and survivor, and
 * CreateMoveWeaponCommandOnSurvivorDetailsEquipWeaponToSurvivorActionSystem checks that action
 * before it orders the move.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    typeof(SelectEquippedWeaponOnOpenSurvivorDetailsWeaponBarSystem),
    typeof(EquipWeaponToCurrentSelectedSurvivorActionSystem),
    typeof(CreateSurvivorDetailsWeaponBarSystem),
    typeof(AddIsDragOnSurvivorDetailsWeaponBarBeginDragActionSystem),
    typeof(RemoveIsDragOnSurvivorDetailsWeaponBarEndDragActionSystem),
    typeof(DestroyFlagSurvivorDetailsWeaponBarSystem)
)]
public sealed partial class SurvivorDetailsWeaponBarActionFeature : Feature;

/// <summary>
/// Selects the weapon the survivor carries when his details open. An unarmed survivor leaves the
/// weapon selection as it is.
/// </summary>
sealed class SelectEquippedWeaponOnOpenSurvivorDetailsWeaponBarSystem(
    ActionContext actions,
    MetaContext meta,
    CommandContext commands
) : ActionSystem(actions, ActionMatcher.OpenSurvivorInfoAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (meta.TryGetEntityWithEquippedBy(action.OpenSurvivorInfoAction.SurvivorEntityId) is { HasWeapon: true } held)
            commands.CreateEntity().AddSelectMetaCommand(held.id);
    }
}

/// <summary>
/// Adds the selected survivor to an action that names only the weapon. Without a selected survivor
/// the action has no effect.
/// </summary>
sealed class EquipWeaponToCurrentSelectedSurvivorActionSystem(
    ActionContext actions,
    MetaContext meta,
    ISurvivorService survivors
) : ActionSystem(actions, ActionMatcher.EquipWeaponToCurrentSelectedSurvivorAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (survivors.GetSelectedSurvivorTemplate(meta) is { } survivor)
            Actions
                .CreateEntity()
                .AddSurvivorDetailsEquipWeaponToSurvivorAction(
                    action.EquipWeaponToCurrentSelectedSurvivorAction.EntityId,
                    survivor.id
                );
    }
}

/// <summary>
/// Answers the same opening action as the system that selects the equipped weapon, and adds the
/// selection of the survivor himself.
/// </summary>
sealed class CreateSurvivorDetailsWeaponBarSystem(ActionContext actions, UIContext ui, CommandContext commands)
    : ActionSystem(actions, ActionMatcher.OpenSurvivorInfoAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        ui.IsSurvivorDetailsWeaponBar = true;
        commands.CreateEntity().AddSelectMetaCommand(action.OpenSurvivorInfoAction.SurvivorEntityId);
    }
}

sealed class AddIsDragOnSurvivorDetailsWeaponBarBeginDragActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.SurvivorDetailsWeaponBarBeginDragAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // The drag can't exist without a bar to depend on. A repeated begin is ignored while one
        // is running, since its entity already has the dependency and Add is meant for an entity
        // without one.
        if (ui.SurvivorDetailsWeaponBarEntity is not { } bar || ui.IsSurvivorDetailsWeaponBarWeaponIsDrag)
            return;

        ui.IsSurvivorDetailsWeaponBarWeaponIsDrag = true;
        // Has to follow the flag, because setting the flag is what provides this entity.
        ui.SurvivorDetailsWeaponBarWeaponIsDragEntity!.AddDependency(bar.id);
    }
}

sealed class RemoveIsDragOnSurvivorDetailsWeaponBarEndDragActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.SurvivorDetailsWeaponBarEndDragAction)
{
    /// <summary>
    /// Needs no check for a running drag: clearing a flag that isn't set changes nothing.
    /// </summary>
    protected override void ExecuteOnEach(ActionEntity action) => ui.IsSurvivorDetailsWeaponBarWeaponIsDrag = false;
}

sealed class DestroyFlagSurvivorDetailsWeaponBarSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.CloseSurvivorInfoAction)
{
    /// <summary>
    /// Only marks the bar for destruction. If the bar isn't there, the assignment is skipped.
    /// </summary>
    protected override void ExecuteOnEach(ActionEntity action) => ui.SurvivorDetailsWeaponBarEntity?.IsDestroy = true;
}

sealed class CreateMoveWeaponCommandOnSurvivorDetailsEquipWeaponToSurvivorActionSystem(
    ActionContext actions,
    MetaContext meta,
    CommandContext commands
) : ActionSystem(actions, ActionMatcher.SurvivorDetailsEquipWeaponToSurvivorAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var equip = action.SurvivorDetailsEquipWeaponToSurvivorAction;
        // A weapon already carried by the target needs no move, but one carried by another
        // survivor passes this test. Both entities are checked for the components read further
        // down.
        if (
            meta.TryGetEntityWithId(equip.WeaponEntityId) is not { HasWeaponType: true } weapon
            || (weapon.HasEquippedBy && weapon.EquippedBy.Value == equip.TargetSurvivorEntityId)
            || meta.TryGetEntityWithId(equip.TargetSurvivorEntityId) is not { HasSurvivorTemplate: true } survivor
        )
            return;

        // Any weapon of the bar can be dropped on the survivor, also one that he can't use.
        var usable = meta.Balance.GetSurvivor(survivor.SurvivorTemplate.TemplateId).meta.equippableWeaponType;
        // Passes true for the backend event, whereas the replacement after a dismantling passes
        // false because the server makes that move by itself.
        if (weapon.WeaponType.Value == usable)
            commands.CreateEntity().AddMoveWeaponCommand(weapon.id, survivor.id, newSendBackendEvent: true);
    }
}
