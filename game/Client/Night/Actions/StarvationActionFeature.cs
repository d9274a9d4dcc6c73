namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(typeof(ProceedDaySystem))]
public sealed partial class StarvationActionFeature : Feature;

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
            queue.Cancel(action);
            return;
        }

        // The server takes the starved survivor out of the village without a reply, so the client does the same by
        // itself.
        if (core.TryGetEntityWithSurvivor(action.ConfirmStarvationMessageAction.survivorId) is { } starved)
            commands.CreateEntity().AddDestroySurvivorCommand(starved.id);
        (result.starvingSurvivorId, result.starvationEvent) = (SurvivorId.Empty, false);
        Actions.CreateEntity().AddProceedWithDayAction(result, newConsumeFood: true);
        ui.IsStarvationInfoUI = false;
    }
}

[Children(typeof(DisableRetryNightAdWatchSystem), typeof(ResetRetryNightAdWatchSystem))]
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
    protected sealed override void ExecuteOnEach(ActionEntity action)
    {
        ui.IsRetryNightAdWatchAvailable = isAvailable;
        settings.Change("RetryNightAdAvailable", isAvailable);
    }
}

sealed class DisableRetryNightAdWatchSystem(ActionContext actions, UIContext ui, IPlayerSettingsService settings)
    : RetryNightAdWatchSystem(actions, ActionMatcher.RetryNightMessageAction, ui, settings, isAvailable: false);

sealed class ResetRetryNightAdWatchSystem(ActionContext actions, UIContext ui, IPlayerSettingsService settings)
    : RetryNightAdWatchSystem(actions, ActionMatcher.AcceptDefeatMessageAction, ui, settings, isAvailable: true);
