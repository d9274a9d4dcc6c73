/*
 * Raises and withdraws the warning about planned maintenance, which lives as one entity in the UI
 * context; one action creates it and another marks it for destruction.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(typeof(ShowWarningMaintenanceOnActionSystem), typeof(CancelWarningMaintenanceOnActionSystem))]
public sealed partial class MaintenanceFeature : Feature;

sealed class ShowWarningMaintenanceOnActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.ShowWarningImpendingMaintenanceAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var planned = action.ShowWarningImpendingMaintenanceAction.MaintenanceConfig;
        // Maintenance that is already active gets no warning, and a warning already up keeps its
        // first details.
        if (planned.active || ui.IsWarningMaintenance)
            return;

        // Setting the flag creates the entity that the next line reads, so this must come first.
        ui.IsWarningMaintenance = true;
        var warning = ui.WarningMaintenanceEntity!;
        warning.AddMaintenance(planned);
        warning.AddMaintenanceMessage(planned.message);
        warning.AddMaintenanceStartTime(planned.startInUtcSeconds);
    }
}

sealed class CancelWarningMaintenanceOnActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.CancelImpendingMaintenanceWarningAction)
{
    protected override void ExecuteOnEach(ActionEntity action) => ui.WarningMaintenanceEntity?.IsDestroy = true;
}
