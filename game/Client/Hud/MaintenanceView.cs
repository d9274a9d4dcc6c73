/*
 * Shows the maintenance message of one UI entity and the seconds until maintenance starts. Both
 * listeners are tied to the identifier of that entity. Each of the two components fills and clears
 * its own view, so the message can go while the countdown stays.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class MaintenanceView
    : UIEntityStateView,
        IMaintenanceMessageStateListener,
        IMaintenanceWarningTimeUntilStartStateListener
{
    public IntViews timeUntilStartInSecondsViews = new();
    public StringViews messageViews = new();

    public void MaintenanceMessageChanged(string newValue) => messageViews.Value = newValue;

    public void MaintenanceMessageRemoved() => messageViews.Clear();

    public void MaintenanceWarningTimeUntilStartChanged(int newTimeInSeconds) =>
        timeUntilStartInSecondsViews.Value = newTimeInSeconds;

    public void MaintenanceWarningTimeUntilStartRemoved() => timeUntilStartInSecondsViews.Clear();

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.AddMaintenanceWarningTimeUntilStartStateListener(identifier, this);
        listener.AddMaintenanceMessageStateListener(identifier, this);
    }

    /// <summary>
    /// Empties both views at once, whether or not the removal callbacks came first.
    /// </summary>
    protected override void CleanUp() => Views.Clear(timeUntilStartInSecondsViews, messageViews);
}
