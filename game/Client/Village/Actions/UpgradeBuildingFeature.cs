/*
 * Opens the dialogue for a building upgrade and turns its confirmation into commands. Two systems
 * have the info entity created, one for a building that has a next upgrade and one for a template
 * without a building. A confirmation then splits on IsInstantBuilding: an instant upgrade is sent
 * at once, any other asks for a worker first. The dialogue and the upgrade info are separate UI
 * entities, and the dialogue knows the info by its entity id. So the dialogue can close while the
 * info lives on for the choice of the worker.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    typeof(AddUpgradeBuildingInfosOnUpgradeBuildingActionSystem),
    typeof(AddUpgradeBuildingInfosOnPlaceInstantBuildingActionSystem),
    typeof(NonInstantUpgradeBuildingFeature),
    typeof(InstantUpgradeBuildingFeature),
    typeof(FlagUpgradeBuildingUIWithDestroySystem)
)]
public sealed partial class UpgradeBuildingFeature : Feature;

/// <summary>
/// Finds the info through the id that the dialogue holds. The result is null if no dialogue is
/// open, if the entity is gone, or if it no longer carries an UpgradeBuildingInfo.
/// </summary>
static class UpgradeDialogue
{
    /// <summary>The upgrade that the open dialogue offers.</summary>
    public static UIEntity? ShownUpgrade(this UIContext ui) =>
        ui.HasUpgradeBuildingUI
        && ui.TryGetEntityWithId(ui.UpgradeBuildingUI.UpgradeBuildingInfoEntityId)
            is { HasUpgradeBuildingInfo: true } info
            ? info
            : null;
}

sealed class AddUpgradeBuildingInfosOnUpgradeBuildingActionSystem(
    ActionContext actions,
    UIContext ui,
    CoreContext core,
    MetaContext meta,
    IUpgradeBuildingInfoFactory infos,
    ICurrenciesAndResourcesService wallet
) : ActionSystem(actions, ActionMatcher.UpgradeBuildingAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // A building without a next upgrade, or one that can't be found, opens nothing.
        if (core.TryGetEntityWithId(action.UpgradeBuildingAction.CoreEntityId) is { HasNextUpgrade: true } building)
            infos.Create(
                ui,
                meta,
                core,
                building.NextUpgrade.NextBuildingTemplateId,
                wallet,
                building.BuildingTemplate.BuildingId
            );
    }
}

/// <summary>
/// Uses the upgrade dialogue for a building that doesn't exist yet. The empty building id marks
/// this case, and both upgrade paths test for it before they send a command.
/// </summary>
sealed class AddUpgradeBuildingInfosOnPlaceInstantBuildingActionSystem(
    ActionContext actions,
    UIContext ui,
    CoreContext core,
    MetaContext meta,
    IUpgradeBuildingInfoFactory infos,
    ICurrenciesAndResourcesService wallet
) : ActionSystem(actions, ActionMatcher.BuyPlaceInstantBuildingWithUpgradeMenu)
{
    protected override void ExecuteOnEach(ActionEntity action) =>
        infos.Create(
            ui,
            meta,
            core,
            action.BuyPlaceInstantBuildingWithUpgradeMenu.BuildingTemplateId,
            wallet,
            BuildingId.Empty
        );
}

[Children(
    typeof(AddAssignSurvivorInfosOnConfirmUpgradeBuildingActionSystem),
    typeof(TryUpgradeBuildingOnConfirmSystem)
)]
public sealed partial class NonInstantUpgradeBuildingFeature : Feature;

/// <summary>
/// Starts the choice of a worker on the info entity. The upgrade itself is sent by
/// TryUpgradeBuildingOnConfirmSystem once the worker is confirmed.
/// </summary>
sealed class AddAssignSurvivorInfosOnConfirmUpgradeBuildingActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.ConfirmUpgradeBuildingAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (ui.ShownUpgrade() is { UpgradeBuildingInfo.IsInstantBuilding: false } info)
            ui.AskForWorker(info, Actions);
    }
}

/// <summary>
/// Supplies the upgrade's own steps to ConfirmWorkerSystem, as TryPurchaseBuildingOnConfirmSystem
/// does for a purchase. Affordability is asked of the wallet at this moment, not read from flags on
/// the info.
/// </summary>
sealed class TryUpgradeBuildingOnConfirmSystem(
    ActionContext actions,
    UIContext ui,
    CoreContext core,
    CommandContext commands,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet,
    ISurvivorService survivors,
    ICollectibleResourceFactory flights
) : ConfirmWorkerSystem(actions, ui, core, survivors)
{
    /// <summary>
    /// The component is tested before its id is read, since a purchase info, which lacks it, goes
    /// through the same base class. An empty id has no building to upgrade.
    /// </summary>
    protected override bool Owns(UIEntity info) =>
        info.HasUpgradeBuildingInfo && !info.UpgradeBuildingInfo.OptionalBuildingId.IsEmpty();

    /// <summary>
    /// Carries the info's id, by which FlagUpgradeBuildingUIWithDestroySystem finds the entity to
    /// flag.
    /// </summary>
    protected override void Cancel(UIEntity info) => Actions.CreateEntity().AddCancelUpgradeBuildingAction(info.id);

    protected override bool TryStart(UIEntity info, SurvivorId worker, GameTime now)
    {
        var (buildingId, price) = (info.UpgradeBuildingInfo.OptionalBuildingId, info.UICosts.Costs);
        if (!wallet.CanAfford(price))
        {
            // Only missing resources can be bought on the way. A price in currency goes straight
            // to the shop, and so does a resource price if the wallet can't cover what buying the
            // resources costs. If 30 of 100 stone are missing and the wallet can pay for them, the
            // request below is sent and the upgrade follows.
            if (price.IsCurrency || !wallet.CanAfford(wallet.GetBuyResourcesCosts(meta, price)))
                return SendToShop(info);

            commands.CreateEntity().AddRequestResourcesForBuildingUpgradeCommand(buildingId, worker);
        }
        commands.CreateEntity().AddConfirmBuildingUpgradeCommand(buildingId, worker, now);
        // Looks the building up by its building id, not by an entity id as a purchase does,
        // because the upgrade info holds only the former.
        flights.FlyPriceTo(Core.TryGetEntityWithBuildingTemplate(buildingId), price);
        return true;
    }
}

[Children(typeof(CreateInstantUpgradeBuildingCommandOnConfirmUpgradeBuildingSystem))]
public sealed partial class InstantUpgradeBuildingFeature : Feature;

/// <summary>
/// Sends an instant upgrade as soon as it is confirmed and closes both of its entities itself.
/// </summary>
sealed class CreateInstantUpgradeBuildingCommandOnConfirmUpgradeBuildingSystem(
    ActionContext actions,
    UIContext ui,
    CommandContext commands,
    CoreContext core,
    ICurrenciesAndResourcesService wallet,
    ICollectibleResourceFactory flights
) : ActionSystem(actions, ActionMatcher.ConfirmUpgradeBuildingAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // The game time must exist because the command carries it. The pattern binds info and
        // buildingId, so the test for an empty id has to come after it.
        if (
            !core.HasGameTime
            || ui.ShownUpgrade()
                is not {
                    UpgradeBuildingInfo: { IsInstantBuilding: true, OptionalBuildingId: var buildingId },
                    HasUICosts: true
                } info
            || buildingId.IsEmpty()
        )
            return;

        if (!wallet.CanAfford(info.UICosts.Costs))
        {
            // Without consent to buy what is missing, no command is sent and the info isn't
            // flagged.
            if (!action.IsConfirmedBuyResourcesAction)
                return;

            commands.CreateEntity().AddRequestResourcesForBuildingUpgradeCommand(buildingId, SurvivorId.Empty);
        }
        commands.CreateEntity().AddConfirmInstantBuildingUpgradeCommand(buildingId, core.GameTime.Value);
        flights.FlyPriceTo(core.TryGetEntityWithBuildingTemplate(buildingId), info.UICosts.Costs);
        // ShownUpgrade found the info through this entity, so it can't be null here. The info is
        // flagged as well, because the system that closes the dialogue leaves the info of a
        // confirmed upgrade alone.
        ui.UpgradeBuildingUIEntity!.IsDestroy = true;
        info.IsDestroy = true;
    }
}

/// <summary>
/// Closes the dialogue of an upgrade that was confirmed or cancelled. A confirmed one keeps its own entity, from which
/// the pop-up for the builder goes on.
/// </summary>
sealed class FlagUpgradeBuildingUIWithDestroySystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.CancelUpgradeBuildingAction, ActionMatcher.ConfirmUpgradeBuildingAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        Log.Info("Started");
        // Each of the two triggers brings its own component, so the one that is missing must not
        // be read.
        var infoId = action.HasConfirmUpgradeBuildingAction
            ? action.ConfirmUpgradeBuildingAction.UpgradeBuildingInfoEntityId
            : action.CancelUpgradeBuildingAction.UpgradeBuildingInfoEntityId;
        // The ids are compared because the action may belong to an upgrade whose dialogue has
        // closed since. Another upgrade's dialogue must then stay open.
        if (
            ui.UpgradeBuildingUIEntity is { } dialogue
            && dialogue.UpgradeBuildingUI.UpgradeBuildingInfoEntityId == infoId
        )
            dialogue.IsDestroy = true;
        if (action.HasConfirmUpgradeBuildingAction)
            return;

        // May be null if the info is gone already, and then there is nothing left to flag.
        var cancelled = ui.TryGetEntityWithId(infoId);
        Log.Info($"Target: {cancelled}");
        cancelled?.IsDestroy = true;
    }
}

[Children(
    typeof(FlagDontCancelPurchaseBuildingOnWindowOpenInfoWithDestroyOnCancelBuyCurrencyActionSystem),
    typeof(FlagUpgradeBuildingInfoWithDestroyOnCancelBuyCurrencyActionSystem)
)]
public sealed partial class BuyCurrencyFeature : Feature;

/// <summary>
/// Takes back the marker set on confirmation, so that a window that opens later ends the purchase
/// again. It wakes for a cancelled action of whatever kind, so the marker may not exist.
/// </summary>
sealed class FlagDontCancelPurchaseBuildingOnWindowOpenInfoWithDestroyOnCancelBuyCurrencyActionSystem(
    ActionContext actions,
    UIContext ui
) : ActionSystem(actions, ActionMatcher.Cancelled)
{
    protected override void ExecuteOnEach(ActionEntity action) =>
        ui.DontCancelPurchaseBuildingOnWindowOpenInfoEntity?.IsDestroy = true;
}

/// <summary>
/// What it flags is the dialogue, not the upgrade info that the dialogue points to.
/// </summary>
sealed class FlagUpgradeBuildingInfoWithDestroyOnCancelBuyCurrencyActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.Cancelled)
{
    protected override void ExecuteOnEach(ActionEntity action) => ui.UpgradeBuildingUIEntity?.IsDestroy = true;
}
