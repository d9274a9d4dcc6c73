/*
 * Carries the game from a night into the next day, through systems that each run on one kind of
 * action. A ProceedWithDayAction meets the repair and starvation checks first; if neither holds it
 * back, the start-day info is cleared, the start-day UI is set and a command for the core game is
 * made. Confirming a starvation creates a fresh ProceedWithDayAction that goes down the same path.
 * StartDayInfo in the UI context links the two, so the order of the systems in
 * StartDayActionFeature matters. Loot collection and the film offer for retries stand on their
 * own.
 */
using Wrenfield.Dunmarrow.Diorama.Inputs;

namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    """
        CollectAllLootDropSystem
        """
)]
public sealed partial class LootDropFeature : Feature;

sealed class CollectAllLootDropSystem(ActionContext actions, CommandContext commands, CoreContext core)
    : ActionSystem(actions, ActionMatcher.CollectAllLootDropAction)
{
    /// <summary>
    /// Fetched once and read again for each action, so it covers the loot lying there at that
    /// moment.
    /// </summary>
    readonly IGroup<CoreEntity> loot = core.GetGroup(Touching.LyingLoot);

    protected override void ExecuteOnEach(ActionEntity action)
    {
        // One command per piece. The loop only creates entities in the command context, so the
        // loot group doesn't change while it is being walked through.
        foreach (var drop in loot)
            commands.CreateEntity().AddCollectLootDropCommand(drop.id);
    }
}

// The first two systems open a pop-up each and take the action out of the pass. The pop-up ends in a new action.
[Children(
    """
        ShowRepairVillagePopupSystem
        ShowStarvationPopupSystem
        RemoveStartDayInfoOnProceedWithStartDayActionSystem
        ShowStartDayUIOnProceedWithDayActionSystem
        CreateProceedWithDayCommandOnProceedWithDayActionSystem
        """
)]
public sealed partial class StartDayActionFeature : Feature;

/// <summary>
/// Comes before the starvation check, so if the village needs repair and someone is starving, the
/// repair pop-up is the one that opens.
/// </summary>
sealed class ShowRepairVillagePopupSystem(
    ActionContext actions,
    CoreContext core,
    IMenuService menus,
    IActionService queue
) : ActionSystem(actions, ActionMatcher.ProceedWithDayAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // The pattern also fails when there is no village entity, and the day then goes on.
        if (core.VillageEntity is not { IsVillageNeedsRepair: true })
            return;

        queue.DisableAndDestroy(action);
        menus.OpenRepairVillage_PopUp();
    }
}

sealed class ShowStarvationPopupSystem(ActionContext actions, IMenuService menus, IActionService queue)
    : ActionSystem(actions, ActionMatcher.ProceedWithDayAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // ProceedDaySystem clears this flag before it creates the next action, which is why the
        // confirmed day passes here instead of opening the pop-up again.
        if (!action.ProceedWithDayAction.Value.starvationEvent)
            return;

        // Stops the action before StartDayInfo is removed further down. ProceedDaySystem needs
        // that info when the player confirms, and would cancel the confirmation without it.
        queue.DisableAndDestroy(action);
        menus.OpenStarvationPopup();
    }
}

sealed class RemoveStartDayInfoOnProceedWithStartDayActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.ProceedWithDayAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // From here on a late starvation confirmation finds no info and is cancelled.
        if (ui.HasStartDayInfo)
            ui.RemoveStartDayInfo();
    }
}

sealed class ShowStartDayUIOnProceedWithDayActionSystem(ActionContext actions, UIContext ui, CoreContext core)
    : ActionSystem(actions, ActionMatcher.ProceedWithDayAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        ui.IsInitialDayHasBeenSet = true;
        // Takes the day from the core date as it stands now, before the next system creates the
        // command that proceeds.
        ui.ReplaceStartDayUI(core.Date.Day);
    }
}

sealed class CreateProceedWithDayCommandOnProceedWithDayActionSystem(ActionContext actions, CommandContext commands)
    : ActionSystem(actions, ActionMatcher.ProceedWithDayAction)
{
    /// <summary>
    /// Hands the result and the food flag on unchanged; nothing is worked out here.
    /// </summary>
    protected override void ExecuteOnEach(ActionEntity action) =>
        commands
            .CreateEntity()
            .AddProceedWithDayCommand(action.ProceedWithDayAction.Value, action.ProceedWithDayAction.ConsumeFood);
}

[Children(
    """
        ProceedDaySystem
        """
)]
public sealed partial class StarvationActionFeature : Feature;

/// <summary>
/// Turns the player's confirmation of a starvation into the start of the day, using the result kept
/// in StartDayInfo.
/// </summary>
sealed class ProceedDaySystem(
    ActionContext actions,
    UIContext ui,
    CoreContext core,
    CommandContext commands,
    IActionService queue
) : ActionSystem(actions, ActionMatcher.ConfirmStarvationMessageAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // A second click finds the loss accepted, and must not start the day again.
        if (ui.StartDayInfoEntity?.StartDayInfo.Value is not { starvationEvent: true } result)
        {
            // Reached when there is no info entity as well as when its starvation flag is already
            // off.
            queue.Cancel(action);
            return;
        }

        // The server takes him out of the village without a reply.
        if (core.TryGetEntityWithSurvivor(action.ConfirmStarvationMessageAction.survivorId) is { } starved)
            commands.CreateEntity().AddDestroySurvivorCommand(starved.id);
        (result.starvingSurvivorId, result.starvationEvent) = (SurvivorId.Empty, false);
        // The result goes in with the starving survivor emptied and the flag off, so the
        // starvation check lets it through. Food is always consumed on this path.
        Actions.CreateEntity().AddProceedWithDayAction(result, newConsumeFood: true);
        ui.IsStarvationInfoUI = false;
    }
}

[Children(
    """
        DisableRetryNightAdWatchSystem
        ResetRetryNightAdWatchSystem
        """
)]
public sealed partial class RetryNightAdWatchActionFeature : Feature;

/// <summary>The offer to retry a night for a film stands once for each defeat.</summary>
abstract class RetryNightAdWatchSystem(
    ActionContext actions,
    IMatcher<ActionEntity> kind,
    UIContext ui,
    IPlayerSettingsService settings,
    bool isAvailable
) : ActionSystem(actions, kind)
{
    /// <summary>
    /// Writes the same value to the UI flag and to the player settings. Change both together, or
    /// what is shown and what is stored will differ.
    /// </summary>
    protected sealed override void ExecuteOnEach(ActionEntity action)
    {
        ui.IsRetryNightAdWatchAvailable = isAvailable;
        settings.Change("RetryNightAdAvailable", isAvailable);
    }
}

/// <summary>
/// Runs on any retry, whether it was paid for or earned with a film.
/// </summary>
sealed class DisableRetryNightAdWatchSystem(ActionContext actions, UIContext ui, IPlayerSettingsService settings)
    : RetryNightAdWatchSystem(actions, ActionMatcher.RetryNightMessageAction, ui, settings, isAvailable: false);

/// <summary>
/// Accepting the defeat brings the offer back for a later one.
/// </summary>
sealed class ResetRetryNightAdWatchSystem(ActionContext actions, UIContext ui, IPlayerSettingsService settings)
    : RetryNightAdWatchSystem(actions, ActionMatcher.AcceptDefeatMessageAction, ui, settings, isAvailable: true);
