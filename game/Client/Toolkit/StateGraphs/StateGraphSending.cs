namespace Wrenfield.Dunmarrow.Diorama;

public static class StateGraphSending
{
    /// <summary>
    /// Sends an event as soon as the machine runs. Views need this, since they hear their first values before the
    /// machines below them are enabled.
    /// </summary>
    public static void SendWhenRunning(this StateGraphFSM fsm, string eventName, bool isBlocking = false)
    {
        var job = new SendEventToFSMJob(fsm, eventName) { IsBlocking = isBlocking };
        if (job.Execute())
            return;
        job.Trace("queued");
        Singletons.Executor.Execute(job);
    }
}

public sealed class SendEventToFSMJob(StateGraphFSM fsm, string eventName) : IExecutable
{
    public int Priority { get; set; }
    public bool IsBlocking { get; set; } = true;

    public bool Execute()
    {
        // Waiting for a machine that is gone would hold every later loading screen for good.
        if (fsm.IsDestroyed)
            return true;
        if (!fsm.IsActiveAndEnabled || !fsm.Started)
            return false;

        Trace("sent");
        fsm.Send(eventName);
        return true;
    }

    internal void Trace(string what)
    {
        if (Singletons.InitializationContext?.build?.Debug == true)
            Log.Info($"Event '{eventName}' {what} to FSM '{fsm.GraphName}' on SceneObject '{fsm.SceneObject.Name}'");
    }
}
