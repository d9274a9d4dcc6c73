/*
 * Offers to finish the running work of a building at once for a price. A RushBuildingAction
 * creates the offer, a UI entity with RushBuildingInfo and UICosts, and there is one at a time.
 * While it stands, its price follows the remaining time, and it is cancelled when the work is done
 * or the building is gone. A confirmation sends the command or opens the treasure shop. The offer
 * and its dialogue are separate entities, so they are flagged by different systems.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    typeof(AddRushBuildingInfosOnRushBuildingActionSystem),
    typeof(UpdateRushBuildingCostsSystem),
    typeof(TryRushBuildingOnConfirmSystem),
    typeof(CancelRushBuildingWhenBuildingIsDoneSystem),
    typeof(FlagRushBuildingInfoWithDestroySystem),
    typeof(FlagRushBuildingUIWithDestroySystem)
)]
public sealed partial class RushBuildingFeature : Feature;

sealed class AddRushBuildingInfosOnRushBuildingActionSystem(
    ActionContext actions,
    UIContext ui,
    CoreContext core,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet,
    IBuildTimeService buildTimes
) : ActionSystem(actions, ActionMatcher.RushBuildingAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (
            ui.HasRushBuildingInfo
            || core.TryGetEntityWithId(action.RushBuildingAction.CoreEntityId) is not { } building
        )
            return;

        var work = buildTimes.GetProcessInfo(building);
        // An empty template id means there is no work to finish, and it must be ruled out before
        // the balance is asked for that template.
        if (work.buildingTemplateId.IsEmpty() || !meta.Balance.GetBuilding(work.buildingTemplateId).meta.isRushBuilding)
            return;

        var info = ui.CreateEntity();
        info.AddUICosts(wallet.GetRequiredCostForRushBuilding(work.endTime, core.GameTime.Value, meta));
        info.AddRushBuildingInfo(work.buildingId, work.buildingTemplateId);
    }
}

/// <summary>
/// Runs in every pass instead of on an action, because the price changes with time alone.
/// </summary>
public sealed class UpdateRushBuildingCostsSystem(
    UIContext ui,
    MetaContext meta,
    CoreContext core,
    ICurrenciesAndResourcesService wallet
) : IExecuteSystem
{
    /// <summary>
    /// The first component that is present wins, in this order. A building with none of them counts
    /// as having no time left.
    /// </summary>
    public static GameTime GetRemainingBuildingTime(CoreEntity building) =>
        building switch
        {
            { HasRemainingConstructionTime: true } => building.RemainingConstructionTime.Value,
            { HasRemainingGatherResourceTime: true } => building.RemainingGatherResourceTime.Value,
            { HasRemainingUpgradeTime: true } => building.RemainingUpgradeTime.Value,
            _ => GameTime.Zero,
        };

    public void Execute()
    {
        if (ui.RushedBuilding(core) is not { } building)
            return;

        var info = ui.RushBuildingInfoEntity!;
        // The service takes an end and a start. Work that ends at 500 when it is 380 was first
        // priced with just these two times; here the same span goes in as 120 and Zero.
        var price = wallet.GetRequiredCostForRushBuilding(GetRemainingBuildingTime(building), GameTime.Zero, meta);
        // Replacing a component wakes whatever reacts to it, so it is done only when the price has
        // changed.
        if (!info.HasUICosts || info.UICosts.Costs != price)
            info.ReplaceUICosts(price);
    }
}

sealed class TryRushBuildingOnConfirmSystem(
    ActionContext actions,
    CommandContext commands,
    UIContext ui,
    CoreContext core
) : ActionSystem(actions, ActionMatcher.ConfirmRushBuildingAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (ui.RushBuildingInfoEntity is not { HasUICosts: true } info)
            return;

        // The shop and the command both go on to withdraw the offer. If the building is gone or
        // its construction is due, the method returns and leaves the offer to
        // CancelRushBuildingWhenBuildingIsDoneSystem.
        if (!info.IsUIAffordable)
            Actions.OpenTreasureShop();
        else if (core.HasGameTime && ui.RushedBuilding(core) is { } building && !IsDue(building))
            commands.CreateEntity().AddConfirmRushBuildingCommand(building.id, core.GameTime.Value, info.UICosts.Costs);
        else
            return;

        ui.WithdrawRush();
    }

    /// <summary>
    /// Only construction is compared with the clock. A building in an upgrade has no Construction
    /// here and so isn't due.
    /// </summary>
    bool IsDue(CoreEntity building) =>
        building.HasConstruction && core.GameTime.Value >= building.Construction.BuildEndTime;
}

sealed class CancelRushBuildingWhenBuildingIsDoneSystem(
    ActionContext actions,
    UIContext ui,
    CoreContext core,
    IBuildTimeService buildTimes
) : IExecuteSystem
{
    /// <summary>
    /// Looks for a cancel that still waits, so that a finished building doesn't add another one in
    /// each pass.
    /// </summary>
    readonly IGroup<ActionEntity> queued = actions.GetGroup(ActionMatcher.CancelRushBuildingAction);

    public void Execute()
    {
        if (!ui.HasRushBuildingInfo || queued.count > 0)
            return;

        if (ui.RushedBuilding(core) is not { } building || buildTimes.GetProcessInfo(building).isFinished)
            actions.CreateEntity().IsCancelRushBuildingAction = true;
    }
}

sealed class FlagRushBuildingInfoWithDestroySystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.CancelRushBuildingAction)
{
    protected override void ExecuteOnEach(ActionEntity action) => ui.WithdrawRush();
}

/// <summary>
/// Closes the dialogue on a confirmation too, whatever TryRushBuildingOnConfirmSystem made of it.
/// </summary>
sealed class FlagRushBuildingUIWithDestroySystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.CancelRushBuildingAction, ActionMatcher.ConfirmRushBuildingAction)
{
    protected override void ExecuteOnEach(ActionEntity action) => ui.RushBuildingUIEntity?.IsDestroy = true;
}
