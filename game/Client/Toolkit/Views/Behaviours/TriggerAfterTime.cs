/*
 * Waits in the update manager until the simulation's time has passed a due time, then fires its
 * trigger view once.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Fires a trigger after some seconds of the simulation's time, unless it is disabled before.
/// </summary>
public sealed class TriggerAfterTime : ViewScenic, IUpdatable
{
    public float setupOnEnableWithTime;

    float? dueTime;

    public TriggerView TriggerView
    {
        get => field = Found(field);
        set;
    }

    static float? Now =>
        DioramaContexts.SharedInstance.Input is { HasSimulationTime: true } input ? input.SimulationTime.Value : null;

    public void SetUp(float time)
    {
        // The listener is added only if none is waiting, so a second call just moves the due time.
        if (dueTime is null)
            UpdateManager.AddSafeUpdateListener(this);
        dueTime = (Now ?? 0) + time;
    }

    void IUpdatable.DoUpdate()
    {
        if (Now <= dueTime)
            return;
        // Disarming comes first, so that a SetUp called from within the trigger is not undone
        // afterwards.
        Disarm();
        TriggerView.Trigger();
    }

    protected override void OnEnable()
    {
        if (setupOnEnableWithTime > 0)
            SetUp(setupOnEnableWithTime);
    }

    protected override void OnDisable() => Disarm();

    void Disarm()
    {
        dueTime = null;
        UpdateManager.RemoveSafeUpdateListener(this);
    }
}
