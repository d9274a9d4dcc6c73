/*
 * Skips game time for currency, for an ad or for energy. An action opens the pop-up with a price,
 * and each way to pay has its own action and its own command. A skip by currency takes its target
 * from the open pop-up, while one by energy carries the target in its action. The advice system is
 * listed before the energy command, so that it can hold the action back until the player has
 * answered.
 */
using Wrenfield.Dunmarrow.Diorama.Guidance;

namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    typeof(OpenTimeSkipPopupActionSystem),
    typeof(TrySkipTimeByCurrencyOnSkipTimeByCurrencyActionSystem),
    typeof(CreateSkipTimeByAdCommandOnSkipTimeByAdActionSystem),
    typeof(TryOpenDynamicTutorialBeforeTimeSkipSystem),
    typeof(CreateSkipTimeByEnergyCommandOnSkipTimeByEnergyActionSystem),
    typeof(RemoveSkipTimeActionOnCancelSkipTimeActionSystem)
)]
public sealed partial class SkipTimeFeature : Feature;

sealed class OpenTimeSkipPopupActionSystem(
    ActionContext actions,
    MetaContext meta,
    IGameTimeService gameTime,
    IMenuService menus
) : ActionSystem(actions, ActionMatcher.OpenTimeSkipPopupAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var skip = action.OpenTimeSkipPopupAction;
        // Prices the span between the two times in the action. It is only for display, since the
        // currency system works out the price again when the player pays.
        var price = gameTime.GetCostsForTimeSkipTo(skip.PreviousGameTime, skip.TargetGameTime, meta);
        menus.OpenTimeSkipPopup(skip.TargetGameTime, price, skip.SkipType, skip.PauseActionEntityId);
    }
}

sealed class TrySkipTimeByCurrencyOnSkipTimeByCurrencyActionSystem(
    ActionContext actions,
    UIContext ui,
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IGameTimeService gameTime,
    ICurrenciesAndResourcesService wallet,
    IUtcTimeService clock,
    IMenuService menus
) : ActionSystem(actions, ActionMatcher.SkipTimeByCurrencyAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (!ui.HasTimeSkipPopup)
            return;

        var target = ui.TimeSkipPopup.targetGameTime;
        // The pop-up may have stood open for a while, so the span is measured again. Opened at 100
        // for a target of 400 it was 300; paid at 160 it is 240.
        var now = new GameTime(gameTime.CalculateGameTimeSeconds(core, meta, clock));
        // A target that has already passed leaves nothing to skip, and so is treated like a price
        // that can't be paid.
        if (wallet.CanAfford(gameTime.GetCostsForTimeSkipTo(now, target, meta)) && target > now)
        {
            commands.CreateEntity().AddSkipTimeCommand(target);
            menus.CloseTimeSkipPopup();
        }
        else
        {
            // The pop-up is closed by the system that reacts to this action, the same way as when
            // the player cancels.
            Actions.CreateEntity().IsCancelSkipTimeAction = true;
        }
    }
}

/// <summary>
/// The command carries only the present time and no target, so the length of the skip isn't decided
/// here.
/// </summary>
sealed class CreateSkipTimeByAdCommandOnSkipTimeByAdActionSystem(
    ActionContext actions,
    CommandContext commands,
    CoreContext core,
    IMenuService menus
) : ActionSystem(actions, ActionMatcher.SkipTimeByAdAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        commands.CreateEntity().AddSkipTimeByAdCommand(core.GameTime.Value);
        menus.CloseTimeSkipPopup();
    }
}

/// <summary>The advice, if there is any, parks the skip until the player has answered it.</summary>
sealed class TryOpenDynamicTutorialBeforeTimeSkipSystem(
    ActionContext actions,
    IDynamicTutorialSystemService advice,
    IMenuService menus,
    IPlayerSettingsService settings,
    GuidanceSwitch guidance
) : ActionSystem(actions, ActionMatcher.SkipTimeByEnergyAction)
{
    const string WarningSeenKey = "Timeskip_Warning_Seen_Bool";

    protected override void ExecuteOnEach(ActionEntity action)
    {
        // The player has answered for this action already, so it goes on to the command without
        // being asked again.
        if (action.IsDynamicTutorialSystemConfirmed)
            return;

        // A skip that comes while the advice is open closes it and isn't parked, so it reaches the
        // command system.
        if (menus.IsDynamicTutorialMenuOpen)
        {
            menus.CloseDynamicTutorialMenu();
        }
        else if (guidance.IsOn && !settings.Get(WarningSeenKey, false))
        {
            menus.CloseNightMenu();
            // The id tells the advice which action waits for the player's answer.
            advice.TryOpenDynamicTutorialMenu(ActionTriggers.UseTimeSkip, action.id);
        }
    }
}

sealed class CreateSkipTimeByEnergyCommandOnSkipTimeByEnergyActionSystem(
    ActionContext actions,
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IActionService queue,
    IMenuService menus,
    IUtcTimeService clock,
    IGameTimeService gameTime
) : ActionSystem(actions, ActionMatcher.SkipTimeByEnergyAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // The component is tested before its amount is read. Without energy nothing happens, and
        // the pop-up stays open.
        if (core is not { HasEnergyTimeSkip: true, EnergyTimeSkip.Amount: > 0 })
            return;

        var skip = action.SkipTimeByEnergyAction;
        var now = new GameTime(gameTime.CalculateGameTimeSeconds(core, meta, clock));
        // A target that has passed costs no energy, but the pop-up still closes below.
        if (skip.TargetGameTime > now)
        {
            commands.CreateEntity().AddSkipTimeByEnergyCommand(now, skip.TargetGameTime);
            // The action that was paused for this skip goes on only if the skip was really sent.
            // It may be gone by now, hence the lookup by id.
            if (Actions.TryGetEntityWithId(skip.PauseActionEntityId) is { } paused)
                queue.EnableAndRequeue(paused);
        }
        menus.CloseTimeSkipPopup();
    }
}

sealed class RemoveSkipTimeActionOnCancelSkipTimeActionSystem(ActionContext actions, IMenuService menus)
    : ActionSystem(actions, ActionMatcher.CancelSkipTimeAction)
{
    protected override void ExecuteOnEach(ActionEntity action) => menus.CloseTimeSkipPopup();
}
