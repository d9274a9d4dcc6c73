/*
 * Turns upgrading and dismantling weapons into simulation commands. Dismantling takes two actions:
 * DismantleWeaponAction, with an entity id, stores the weapon in DismantleWeaponInfo, and
 * DismantleWeaponMessageAction, with a weapon id, confirms it. On the confirmation the validation
 * comes first, then the commands that select and equip a replacement, then the removal of the
 * weapon, and last the clean-up of the UI. The order of the children matters, as the systems after
 * the validation don't ask again whether the weapon can be spared.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(typeof(UpgradeWeaponActionSystem))]
public sealed partial class UpgradeWeaponFeature : Feature;

/// <summary>
/// Upgrades the weapon in the simulation if the action is allowed. A refusal is reported by the request of the same
/// action, later in the pass.
/// </summary>
sealed class UpgradeWeaponActionSystem(ActionContext actions, MetaContext meta, CommandContext commands)
    : ActionSystem(actions, ActionMatcher.UpgradeWeaponMessageAction)
{
    /// <summary>
    /// The action names the weapon by its weapon id, but the command needs the entity id, hence the
    /// lookup. An id without an entity creates no command.
    /// </summary>
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (
            ActionFilterImplementations.FilterUpgradeWeaponMessageAction(action, out _)
            && meta.TryGetEntityWithWeapon(action.UpgradeWeaponMessageAction.weaponId) is { } weapon
        )
            commands.CreateEntity().AddUpgradeWeaponCommand(weapon.id);
    }
}

[Children(
    typeof(ValidateDismantleWeaponSystem),
    typeof(AddDismantleWeaponInfoOnDismantleWeaponActionSystem),
    typeof(SelectNewWeaponOnConfirmDismantleWeaponActionSystem),
    typeof(UnequipWeaponIfEquippedByAnyEntityOnConfirmDismantleWeaponActionSystem),
    typeof(AddRemoveDismantledWeaponCommandOnConfirmDismantleWeaponActionSystem),
    typeof(FlagDismantleWeaponInfoWithDestroySystem),
    typeof(FlagDismantleWeaponUIWithDestroySystem)
)]
public sealed partial class DismantleWeaponFeature : Feature;

/// <summary>Refuses to take a weapon apart if its survivor would be left unarmed.</summary>
sealed class ValidateDismantleWeaponSystem(
    ActionContext actions,
    MetaContext meta,
    IWeaponInventoryService weapons,
    IActionService queue
) : ActionSystem(actions, ActionMatcher.DismantleWeaponMessageAction)
{
    /// <summary>
    /// An unknown weapon id reaches CanSpare as null, so its answer for null also decides whether
    /// such an action goes on.
    /// </summary>
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (!weapons.CanSpare(meta, meta.TryGetEntityWithWeapon(action.DismantleWeaponMessageAction.weaponId)))
            queue.DisableAndDestroy(action);
    }
}

sealed class AddDismantleWeaponInfoOnDismantleWeaponActionSystem(
    ActionContext actions,
    MetaContext meta,
    UIContext ui,
    IWeaponInventoryService weapons,
    IActionErrorHandler errors
) : ActionSystem(actions, ActionMatcher.DismantleWeaponAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var weapon = meta.TryGetEntityWithId(action.DismantleWeaponAction.EntityId);
        // The weapon is read as soon as CanSpare agrees, so CanSpare has to refuse null. The error
        // is kept for a weapon that exists but can't be spared; an unknown entity id is dropped
        // silently.
        if (weapons.CanSpare(meta, weapon))
            ui.ReplaceDismantleWeaponInfo(weapon.Weapon.Value);
        else if (weapon is not null)
            errors.HandleError(new("NoReplacementWeaponAvailable"));
    }
}

/// <summary>
/// Shared base of the systems that act on a confirmed dismantling and need to know who carries the
/// weapon. It resolves the weapon id and the bearer once, and skips Dismantle if the weapon has no
/// entity.
/// </summary>
abstract class ConfirmedDismantlingSystem(ActionContext actions, MetaContext meta)
    : ActionSystem(actions, ActionMatcher.DismantleWeaponMessageAction)
{
    protected sealed override void ExecuteOnEach(ActionEntity action)
    {
        // The bearer is null in two cases: nobody has the weapon equipped, or the id in EquippedBy
        // no longer leads to an entity.
        if (meta.TryGetEntityWithWeapon(action.DismantleWeaponMessageAction.weaponId) is { } weapon)
            Dismantle(weapon, weapon.HasEquippedBy ? meta.TryGetEntityWithId(weapon.EquippedBy.Value) : null);
    }

    protected abstract void Dismantle(MetaEntity weapon, MetaEntity? bearer);
}

/// <summary>
/// Moves the selection away from the weapon that is about to go, as long as the weapon bar exists.
/// </summary>
sealed class SelectNewWeaponOnConfirmDismantleWeaponActionSystem(
    ActionContext actions,
    MetaContext meta,
    UIContext ui,
    CommandContext commands,
    IWeaponInventoryService weapons
) : ConfirmedDismantlingSystem(actions, meta)
{
    /// <summary>
    /// Methods of this class see the field and not the constructor parameter of the same name, so
    /// the parameter isn't captured a second time.
    /// </summary>
    readonly MetaContext meta = meta;

    protected override void Dismantle(MetaEntity weapon, MetaEntity? bearer)
    {
        if (ui.SurvivorDetailsWeaponBarEntity is not { } bar)
            return;

        // A bearer gets the same replacement here as in the equip system below, since both ask
        // GetBestUnequippedWeapon with the same arguments. If nobody carried the weapon, the
        // selection returns to the one the bar has noted as equipped by its selected survivor, if
        // there is one.
        if (bearer is not null)
            commands.CreateEntity().AddSelectMetaCommand(weapons.GetBestUnequippedWeapon(meta, bearer));
        else if (bar.HasSurvivorDetailsWeaponBarCurrentSelectedSurvivorEquippedWeapon)
            commands
                .CreateEntity()
                .AddSelectMetaCommand(bar.SurvivorDetailsWeaponBarCurrentSelectedSurvivorEquippedWeapon.EntityId);
    }
}

/// <summary>
/// Gives the survivor who carried the dismantled weapon his best other one. The server does the same by itself, so it
/// isn't told.
/// </summary>
sealed class UnequipWeaponIfEquippedByAnyEntityOnConfirmDismantleWeaponActionSystem(
    ActionContext actions,
    MetaContext meta,
    CommandContext commands,
    IWeaponInventoryService weapons
) : ConfirmedDismantlingSystem(actions, meta)
{
    readonly MetaContext meta = meta;

    protected override void Dismantle(MetaEntity weapon, MetaEntity? bearer)
    {
        // A weapon that nobody carries leaves no hand empty, so nothing has to move.
        if (bearer is not null)
            commands
                .CreateEntity()
                .AddMoveWeaponCommand(
                    weapons.GetBestUnequippedWeapon(meta, bearer),
                    bearer.id,
                    newSendBackendEvent: false
                );
    }
}

sealed class AddRemoveDismantledWeaponCommandOnConfirmDismantleWeaponActionSystem(
    ActionContext actions,
    CommandContext commands
) : ActionSystem(actions, ActionMatcher.DismantleWeaponMessageAction)
{
    /// <summary>
    /// Passes the weapon id on without a lookup, unlike the systems that need the entity. Its
    /// command is created after those for the replacement, which still refer to the weapon's
    /// bearer.
    /// </summary>
    protected override void ExecuteOnEach(ActionEntity action) =>
        commands.CreateEntity().AddRemoveDismantledWeaponCommand(action.DismantleWeaponMessageAction.weaponId);
}

sealed class FlagDismantleWeaponInfoWithDestroySystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.CancelDismantleWeaponAction, ActionMatcher.DismantleWeaponMessageAction)
{
    /// <summary>
    /// Cancelling and confirming both end the question, so one system answers both actions. Without
    /// a stored info the assignment is skipped.
    /// </summary>
    protected override void ExecuteOnEach(ActionEntity action) => ui.DismantleWeaponInfoEntity?.IsDestroy = true;
}

sealed class FlagDismantleWeaponUIWithDestroySystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.CancelDismantleWeaponAction, ActionMatcher.DismantleWeaponMessageAction)
{
    protected override void ExecuteOnEach(ActionEntity action) => ui.Dismantle_PopUpEntity?.IsDestroy = true;
}
