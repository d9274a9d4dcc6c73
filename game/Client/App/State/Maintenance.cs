/*
 * Handles three matters of the running app: announced maintenance, the time of the last pause, and
 * popups from the backend. Each second the maintenance start time becomes a count of seconds left,
 * and a count of zero requests a reload with a new login. A pause of the game stores the current
 * UTC time in the UI context. Queued popups are tried whenever the queue, the day, the HUD or the
 * open popup changes, and a timer updates the remaining time of the one shown.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    """
        UpdateTimeUntilMaintenanceStartSystem
        RestartAppOnMaintenanceStartedSystem
        """
)]
public sealed partial class MaintenanceFeature : Feature;

public sealed class UpdateTimeUntilMaintenanceStartSystem(InputContext input, UIContext ui)
    : DioramaRealtimeSecondsSystem(input)
{
    readonly IGroup<UIEntity> warnings = ui.GetGroup(UIMatcher.MaintenanceStartTime);

    protected override void ExecuteEverySecond(long now)
    {
        foreach (var warning in warnings)
        {
            // Clamped at zero: a start at 1000 gives 10 when now is 990, and 0 when now is 1005.
            var seconds = (int)Math.Max(warning.MaintenanceStartTime.TimeInUtcSeconds - now, 0);
            // Written only when the number changes, because each write triggers the restart
            // system. Otherwise a count staying at 0 would request a reload every second. The
            // first value is written even if it is 0, so a start already past still triggers it.
            if (
                !warning.HasMaintenanceWarningTimeUntilStart
                || warning.MaintenanceWarningTimeUntilStart.TimeInSeconds != seconds
            )
                warning.ReplaceMaintenanceWarningTimeUntilStart(seconds);
        }
    }
}

public sealed class RestartAppOnMaintenanceStartedSystem(UIContext ui)
    : UIAddedSystem(ui, UIMatcher.MaintenanceWarningTimeUntilStart)
{
    protected override void ExecuteOnEach(UIEntity warning)
    {
        if (warning.MaintenanceWarningTimeUntilStart.TimeInSeconds < 1)
            UI.ReplaceReloadApp(newStartTutorial: false, newReAuthenticate: true);
    }
}

[Children("SaveTimeOnApplicationPauseSystem")]
public sealed partial class ReauthenticationFeature : Feature;

/// <summary>After a long pause the shell logs in anew.</summary>
public sealed class SaveTimeOnApplicationPauseSystem(UIContext ui, IEngine engine, IUtcTimeService time)
    : IInitializeSystem,
        ITearDownSystem
{
    public void Initialize() => engine.AddOnGamePause(OnGamePause);

    public void TearDown() => engine.RemoveOnGamePause(OnGamePause);

    void OnGamePause(bool paused)
    {
        // Resuming is ignored, so the stored time stays that of the moment the game was left.
        if (!paused)
            return;
        ui.ReplaceApplicationPauseUtcSeconds(time.NowInSeconds);
        Log.Info($"[Pause] ReplaceApplicationPauseUtcSeconds: {ui.ApplicationPauseUtcSeconds.Value}");
    }
}

[Children(
    """
        OpenBackendPopupSystem
        BackendPopupTimeSystem
        """
)]
public sealed partial class BackendPopupFeature : Feature;

/// <summary>Shows the server's notices one at a time, each when its rule allows.</summary>
public sealed class OpenBackendPopupSystem(UIContext ui, CoreContext core, IMenuService menus)
    : ChangeSystem(
        ui.CreateCollector(UIMatcher.BackendPopupQueue.AddedOrRemoved()),
        ui.CreateCollector(UIMatcher.AllOf(UIMatcher.HUD_Day, UIMatcher.UIMenuActive).Added()),
        // It has a stack of its own, so its closing activates no other menu.
        ui.CreateCollector(UIMatcher.BackendPopup.Removed()),
        core.CreateCollector(CoreMatcher.Day.AddedOrRemoved())
    )
{
    /// <summary>
    /// Leaves out entries already marked for destruction, so an opened popup isn't opened again
    /// while its entry still exists.
    /// </summary>
    readonly IGroup<UIEntity> queue = ui.GetGroup(
        UIMatcher.AllOf(UIMatcher.BackendPopupQueue).NoneOf(UIMatcher.Destroy)
    );

    protected override void ExecuteOnce()
    {
        // The removal of the open popup is itself a trigger, so the queue is tried again then.
        if (ui.HasBackendPopup)
            return;

        foreach (var entry in queue)
        {
            // An entry whose rule forbids it now stays queued and doesn't block those after it.
            // Entries come in the order of the group; nothing sorts them.
            if (!TryOpen(entry.BackendPopupQueue.BackendPopupConfig))
                continue;
            entry.IsDestroy = true;
            // Leaves at once, since only one popup may open and the mark has just taken the entry
            // out of the group being looped over.
            return;
        }
    }

    bool TryOpen(BackendPopupConfig popup)
    {
        switch (popup.openRule)
        {
            case BackendPopupOpenRule.None:
            case BackendPopupOpenRule.OnlyNotInNight when core.IsDay:
                menus.OpenBackendPopup(popup);
                return true;
            case BackendPopupOpenRule.OnlyOnHudDay when ui.HUD_DayEntity is { IsUIMenuActive: true, IsDestroy: false }:
                menus.OpenBackendPopupAsChildOf(menus.HUD_Day, popup);
                return true;
            // Reached when the guards above fail. At night OnlyNotInNight fails its guard, lands
            // here and stays queued until a change of day triggers another try. Without this case
            // a known rule would fall through to the exception.
            case BackendPopupOpenRule.OnlyNotInNight or BackendPopupOpenRule.OnlyOnHudDay:
                return false;
            default:
                throw new ArgumentOutOfRangeException(nameof(popup), popup.openRule, "Unknown open rule.");
        }
    }
}

public sealed class BackendPopupTimeSystem(InputContext input, UIContext ui) : DioramaRealtimeSecondsSystem(input)
{
    protected override void ExecuteEverySecond(long now)
    {
        // A target time of 0 means there is no countdown. Otherwise the seconds left are written,
        // down to 0 and no lower.
        if (ui.BackendPopupEntity is { BackendPopup.backendPopupConfig.targetViewTime: not 0 and var target } menu)
            menu.ReplaceBackendPopupTime(Math.Max(target - now, 0));
    }
}
