/*
 * Carries a building purchase from the shop to the command that confirms or cancels it. A
 * PurchaseBuildingAction closes the shop and proposes a place, and from then on the systems share
 * the open purchase, a UI entity with PurchaseBuildingInfo. A confirmation first meets the
 * position check, then gets a marker that keeps the purchase alive while windows open. It then
 * splits on IsInstantBuilding: an instant building is bought at once, any other asks for a worker
 * first. The position check must stay ahead of both paths, since it stops the action before they
 * send anything.
 */
using Wrenfield.Dunmarrow.Diorama.Guidance;

namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    typeof(CloseShopMenuOnPurchaseSystem),
    typeof(FlagShopMenuDefensesUIWithDestroySystem),
    typeof(CreateStartBuildingPurchaseCommandOnPurchaseBuildingActionSystem),
    typeof(CreateCancelBuildingPurchaseCommandSystem),
    typeof(RefusePurchaseAtInvalidPositionSystem),
    typeof(AddDontCancelPurchaseBuildingOnWindowOpenInfoForConfirmPurchaseBuildingActionSystem),
    typeof(InstantBuildingPurchaseFeature),
    typeof(NonInstantBuildingPurchaseFeature)
)]
public sealed partial class PurchaseBuildingFeature : Feature;

/// <summary>
/// Closes the shop and flags the menus stacked on the day HUD, which are found by the HUD's entity
/// id. Without a day HUD there is no id to look them up by.
/// </summary>
sealed class CloseShopMenuOnPurchaseSystem(ActionContext actions, UIContext ui, IMenuService menus)
    : ActionSystem(actions, ActionMatcher.PurchaseBuildingAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        menus.CloseShopMenu();
        if (ui.HUD_DayEntity is not { } hud)
            return;

        foreach (var menu in ui.GetEntitiesWithUIMenuStackDependency(hud.id))
            menu.IsDestroy = true;
    }
}

/// <summary>
/// The null-conditional assignment does nothing while there is no such menu.
/// </summary>
sealed class FlagShopMenuDefensesUIWithDestroySystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.PurchaseBuildingAction)
{
    protected override void ExecuteOnEach(ActionEntity action) => ui.ShopMenuDefensesUIEntity?.IsDestroy = true;
}

/// <summary>
/// Leaves the choice of the place to GhostPlaces and only hands it hints: a position to build near
/// and a side of the home to prefer.
/// </summary>
sealed class CreateStartBuildingPurchaseCommandOnPurchaseBuildingActionSystem(
    ActionContext actions,
    CoreContext core,
    UIContext ui,
    UIStateContext states,
    NightAdvice advice,
    GhostPlaces ghosts
) : ActionSystem(actions, ActionMatcher.PurchaseBuildingAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // The guide's hand asks to confirm the place as it is. The view may have followed a survivor out of the fence.
        var isGuided = states.ActiveTransitionEntity is { HasTransitionShopScrollToAction: true };
        // The position is null unless the guide is active and the main target has a Transform. The
        // side is Int2.Zero unless there was a defeat and the most damaged side is known, so both
        // hints can be missing together.
        ghosts.Propose(
            action.PurchaseBuildingAction.TemplateId,
            isGuided && core.MainTargetEntity is { HasTransform: true } house ? house.Transform.Value.Position : null,
            advice.IsAfterDefeat && ui.HasMostDamagedHomeSide ? ui.MostDamagedHomeSide.Way : Int2.Zero
        );
    }
}

/// <summary>
/// Ends the open purchase on a direct cancel, on a cancelled choice of worker, or when an action
/// gets Cancelled.
/// </summary>
sealed class CreateCancelBuildingPurchaseCommandSystem(ActionContext actions, UIContext ui, CommandContext commands)
    : ActionSystem(
        actions,
        ActionMatcher.CancelPurchaseBuildingAction,
        ActionMatcher.CancelAssignSurvivorAction,
        ActionMatcher.Cancelled
    )
{
    // The purchase is cancelled once, however many actions ask for it.
    protected override void Execute(List<ActionEntity> entities) => ExecuteOnEach(entities[0]);

    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Cancelled isn't tied to purchases, so this system also wakes when none is open.
        if (ui.PurchaseBuildingInfoEntity is not { } info)
            return;

        // The simulation is told by the building's entity id, which only the info entity holds
        // here, so the command is made along with flagging it.
        commands.CreateEntity().AddCancelBuildingPurchaseCommand(info.PurchaseBuildingInfo.BuildingEntityId);
        info.IsDestroy = true;
    }
}

/// <summary>The request leaves with the command, so the simulation's own refusal would come too late.</summary>
sealed class RefusePurchaseAtInvalidPositionSystem(
    ActionContext actions,
    UIContext ui,
    CoreContext core,
    IActionService queue,
    IActionErrorHandler errors
) : ActionSystem(actions, ActionMatcher.ConfirmPurchaseBuildingAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // The inner pattern also matches null, so a building that can't be found isn't refused
        // here. Only one that is known to stand at an invalid place is.
        if (
            !ui.HasPurchaseBuildingInfo
            || core.TryGetEntityWithId(ui.PurchaseBuildingInfo.BuildingEntityId)
                is not { IsAtInvalidDropPosition: true }
        )
            return;

        errors.HandleError(new("InvalidPosition"));
        // Returning alone would leave the confirmation to the purchase systems listed after this
        // one, which react to the same action.
        queue.Cancel(action);
    }
}

/// <summary>Keeps a purchase alive while its own windows open. Any other window that opens ends it.</summary>
sealed class AddDontCancelPurchaseBuildingOnWindowOpenInfoForConfirmPurchaseBuildingActionSystem(
    ActionContext actions,
    UIContext ui
) : ActionSystem(actions, ActionMatcher.ConfirmPurchaseBuildingAction)
{
    // The filter also lets through an action that was parked earlier in this pass, behind the offer to buy what is
    // missing.
    protected override bool Filter(ActionEntity action) => !action.IsCancelled;

    protected override void ExecuteOnEach(ActionEntity action)
    {
        // One marker is enough for a purchase. A second confirmation finds it set and doesn't add
        // the dependency again.
        if (ui.PurchaseBuildingInfoEntity is not { } info || ui.IsDontCancelPurchaseBuildingOnWindowOpenInfo)
            return;

        ui.IsDontCancelPurchaseBuildingOnWindowOpenInfo = true;
        // The line above has just created the marker entity, so it can't be null. The dependency
        // ties the marker to the purchase, so that it doesn't outlive it.
        ui.DontCancelPurchaseBuildingOnWindowOpenInfoEntity!.AddDependency(info.id);
    }
}

[Children(typeof(CreateBuyInstantBuildingCommandOnConfirmPurchaseBuildingActionSystem))]
public sealed partial class InstantBuildingPurchaseFeature : Feature;

/// <summary>
/// Sends the purchase of an instant building as soon as it is confirmed, since no worker has to be
/// chosen.
/// </summary>
sealed class CreateBuyInstantBuildingCommandOnConfirmPurchaseBuildingActionSystem(
    ActionContext actions,
    UIContext ui,
    CommandContext commands,
    CoreContext core,
    ICurrenciesAndResourcesService wallet,
    ICollectibleResourceFactory flights
) : ActionSystem(actions, ActionMatcher.ConfirmPurchaseBuildingAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (ui.PurchaseBuildingInfoEntity is not { PurchaseBuildingInfo: { IsInstantBuilding: true } purchase } info)
            return;

        if (!wallet.CanAfford(info.UICosts.Costs))
        {
            // Without the player's consent to buy what is missing, no command is sent and the
            // purchase stays open, so it can be confirmed again.
            if (!action.IsConfirmedBuyResourcesAction)
                return;

            // Goes ahead of the confirmation, which needs the resources it asks for. An instant
            // building has no worker, hence the empty survivor.
            commands.CreateEntity().AddRequestResourcesForBuildingCommand(purchase.TemplateId, SurvivorId.Empty);
        }
        commands
            .CreateEntity()
            .AddConfirmInstantBuildingPurchaseCommand(purchase.BuildingEntityId, core.GameTime.Value);
        flights.FlyPriceTo(core.TryGetEntityWithId(purchase.BuildingEntityId), info.UICosts.Costs);
        // Flagged last, after the building id and the costs have been read from it. An unpaid
        // confirmation returns earlier and keeps it.
        info.IsDestroy = true;
    }
}

[Children(
    typeof(AddAssignSurvivorInfosOnConfirmPurchaseBuildingActionSystem),
    typeof(TryPurchaseBuildingOnConfirmSystem)
)]
public sealed partial class NonInstantBuildingPurchaseFeature : Feature;

/// <summary>
/// Takes a purchase that needs a worker to the choice of one. Nothing is bought here;
/// TryPurchaseBuildingOnConfirmSystem does that once the worker is known.
/// </summary>
sealed class AddAssignSurvivorInfosOnConfirmPurchaseBuildingActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.ConfirmPurchaseBuildingAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // The test for AssignSurvivorInfo makes a repeated confirmation harmless: the worker is
        // asked for once per purchase.
        if (
            ui.PurchaseBuildingInfoEntity
            is not { PurchaseBuildingInfo.IsInstantBuilding: false, HasAssignSurvivorInfo: false } info
        )
            return;

        ui.AskForWorker(info, Actions);
        // The info has to outlast whatever it depended on, because the purchase and its costs are
        // still read from it when the worker is confirmed.
        if (info.HasDependency)
            info.RemoveDependency();
    }
}

/// <summary>
/// Fills in the steps that ConfirmWorkerSystem leaves open: which info entities are its own, how to
/// cancel them, and how to start the work with the chosen worker.
/// </summary>
sealed class TryPurchaseBuildingOnConfirmSystem(
    ActionContext actions,
    UIContext ui,
    CoreContext core,
    CommandContext commands,
    MetaContext meta,
    ISurvivorService survivors,
    IBuildTimeService buildTimes,
    ICollectibleResourceFactory flights
) : ConfirmWorkerSystem(actions, ui, core, survivors)
{
    /// <summary>
    /// HasPurchaseBuildingInfo is tested first, since upgrades go through the same base class and
    /// their info lacks that component.
    /// </summary>
    protected override bool Owns(UIEntity info) =>
        info is { HasPurchaseBuildingInfo: true, PurchaseBuildingInfo.IsInstantBuilding: false };

    protected override void Cancel(UIEntity info) => Actions.CreateEntity().IsCancelPurchaseBuildingAction = true;

    protected override bool TryStart(UIEntity info, SurvivorId worker, GameTime now)
    {
        var purchase = info.PurchaseBuildingInfo;
        // There are three cases. If the resources suffice, only the purchase is sent. If only
        // IsUIAffordable holds, a request for the missing resources goes first. If neither holds,
        // the player is sent to the shop and no command is made.
        if (!info.IsUIAffordableUsingResources)
        {
            if (!info.IsUIAffordable)
                return SendToShop(info);

            commands.CreateEntity().AddRequestResourcesForBuildingCommand(purchase.TemplateId, worker);
        }

        // The time depends on the survivor, so it can only be worked out now that the worker is
        // known. It travels with the command.
        var duration = buildTimes.GetBuildTimeForBuildingAndSurvivor(
            Core,
            meta,
            purchase.TemplateId,
            Core.GetEntityWithSurvivor(worker)
        );
        commands.CreateEntity().AddConfirmBuildingPurchaseCommand(purchase.BuildingEntityId, worker, now, duration);
        flights.FlyPriceTo(Core.TryGetEntityWithId(purchase.BuildingEntityId), info.UICosts.Costs);
        return true;
    }
}
