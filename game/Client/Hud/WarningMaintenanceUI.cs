/*
 * Switches the maintenance warning with the context's flag and points the detail view at the
 * entity that carries the warning. Without such an entity the detail view is cleared.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows the warning of a maintenance while one is announced.</summary>
public sealed class WarningMaintenanceUI : UIListenerBaseBehaviour, IWarningMaintenanceContextStateListener
{
    public BoolViews isWarningMaintenanceActiveViews = new();
    public MaintenanceView? maintenanceView;

    public void IsWarningMaintenanceChanged(bool newValue)
    {
        isWarningMaintenanceActiveViews.Value = newValue;
        // The entity is looked up because the event brings only a flag, while the view needs an
        // id. With no view set, the assignment is skipped.
        if (UI.WarningMaintenanceEntity is { } warning)
            maintenanceView?.RawValue = warning.id;
        else
            maintenanceView.TryClear();
    }

    protected override void BeforeInitialize() => maintenanceView.TryClear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddWarningMaintenanceContextStateListener(this);
}
