/*
 * Handles the collecting of loot and the step from a finished night into the next day. A
 * ProceedWithDayAction passes the systems in the order of their list: first the checks for a
 * needed repair and for starvation, then the removal of the stored day info, the day's UI and the
 * commands. The checks must stay in front, since the answers to their pop-ups build the next
 * action from the day info that a later system removes.
 */
using Wrenfield.Dunmarrow.Diorama.Inputs;

namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(typeof(CollectAllLootDropSystem))]
public sealed partial class LootDropFeature : Feature;

sealed class CollectAllLootDropSystem(ActionContext actions, CommandContext commands, CoreContext core)
    : ActionSystem(actions, ActionMatcher.CollectAllLootDropAction)
{
    readonly IGroup<CoreEntity> loot = core.GetGroup(Touching.LyingLoot);

    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Each lying piece gets a command of its own by id, and with no loot there are none.
        foreach (var drop in loot)
            commands.CreateEntity().AddCollectLootDropCommand(drop.id);
    }
}

// The first two systems open a pop-up each and take the action out of the pass. The pop-up ends in a new action.
[Children(
    typeof(ShowRepairVillagePopupSystem),
    typeof(ShowStarvationPopupSystem),
    typeof(RemoveStartDayInfoOnProceedWithStartDayActionSystem),
    typeof(ShowStartDayUIOnProceedWithDayActionSystem),
    typeof(CreateProceedWithDayCommandOnProceedWithDayActionSystem)
)]
public sealed partial class StartDayActionFeature : Feature;

sealed class ShowRepairVillagePopupSystem(
    ActionContext actions,
    CoreContext core,
    IMenuService menus,
    IActionService queue
) : ActionSystem(actions, ActionMatcher.ProceedWithDayAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Without a village entity the pattern doesn't match either, and the day goes on.
        if (core.VillageEntity is not { IsVillageNeedsRepair: true })
            return;

        // If starvation is due too, only the repair pop-up opens now. The repair leads to a new
        // action with the same day info, and its starvation flag is then met by the next system.
        queue.DisableAndDestroy(action);
        menus.OpenRepairVillage_PopUp();
    }
}

sealed class ShowStarvationPopupSystem(ActionContext actions, IMenuService menus, IActionService queue)
    : ActionSystem(actions, ActionMatcher.ProceedWithDayAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Confirming the starvation clears this flag before the new action is made, so that one
        // passes and the pop-up doesn't come back.
        if (!action.ProceedWithDayAction.Value.starvationEvent)
            return;

        queue.DisableAndDestroy(action);
        menus.OpenStarvationPopup();
    }
}

sealed class RemoveStartDayInfoOnProceedWithStartDayActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.ProceedWithDayAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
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
        ui.ReplaceStartDayUI(core.Date.Day);
    }
}

/// <summary>The day begins only now, however long the player has looked at what the night brought.</summary>
sealed class CreateProceedWithDayCommandOnProceedWithDayActionSystem(
    ActionContext actions,
    CommandContext commands,
    IUtcTimeService clock
) : ActionSystem(actions, ActionMatcher.ProceedWithDayAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var day = action.ProceedWithDayAction.Value;
        // The later of the two times wins: a start at 1000 becomes 1600 if the clock shows 1600,
        // but stays 1000 if it shows 900. Both commands below get this value, so they agree on
        // when the day starts.
        day.dayStartUtcSeconds = Math.Max(day.dayStartUtcSeconds, (int)clock.NowInSeconds);
        commands.CreateEntity().AddProceedWithDayCommand(day, action.ProceedWithDayAction.ConsumeFood);
        commands.CreateEntity().AddDayClockCommand(newStands: false, day.dayStartUtcSeconds);
    }
}
