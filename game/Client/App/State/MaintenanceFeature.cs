/*
 * Turns a maintenance start time into a countdown and, when it reaches zero, requests a reload
 * with a new login. The two systems are linked only by the countdown component: the first writes
 * it and the second reacts to it. Separately, the UTC time of each pause is kept in the UI
 * context.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(UpdateTimeUntilMaintenanceStartSystem), typeof(RestartAppOnMaintenanceStartedSystem))]
public sealed partial class MaintenanceFeature : Feature;

public sealed class UpdateTimeUntilMaintenanceStartSystem(InputContext input, UIContext ui)
    : DioramaRealtimeSecondsSystem(input)
{
    readonly IGroup<UIEntity> warnings = ui.GetGroup(UIMatcher.MaintenanceStartTime);

    protected override void ExecuteEverySecond(long now)
    {
        foreach (var warning in warnings)
        {
            var seconds = (int)Math.Max(warning.MaintenanceStartTime.TimeInUtcSeconds - now, 0);
            // An unchanged value is not written again, since a write wakes the restart system.
            // From the start time on, the value stays 0 and the reload is requested once per
            // warning, not every second.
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
        // The countdown is clamped, so below 1 means exactly 0.
        if (warning.MaintenanceWarningTimeUntilStart.TimeInSeconds < 1)
            UI.ReplaceReloadApp(newStartTutorial: false, newReAuthenticate: true);
    }
}

[Children(typeof(SaveTimeOnApplicationPauseSystem))]
public sealed partial class ReauthenticationFeature : Feature;

/// <summary>Notes when the player leaves the game. After a long pause the shell logs in anew.</summary>
public sealed class SaveTimeOnApplicationPauseSystem(UIContext ui, IEngine engine, IUtcTimeService time)
    : IInitializeSystem,
        ITearDownSystem
{
    public void Initialize() => engine.AddOnGamePause(OnGamePause);

    public void TearDown() => engine.RemoveOnGamePause(OnGamePause);

    void OnGamePause(bool paused)
    {
        // Only leaving the game is noted; coming back must not overwrite that time.
        if (!paused)
            return;
        ui.ReplaceApplicationPauseUtcSeconds(time.NowInSeconds);
        Log.Info($"[Pause] ReplaceApplicationPauseUtcSeconds: {ui.ApplicationPauseUtcSeconds.Value}");
    }
}
