/*
 * Logs and reports the latency handed to Init, all in one execution. Jobs return to a pool with
 * their fields as they are, so Init has to set all three before each run, or the last request
 * would be reported again.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Reports how long the server took to answer one request.</summary>
public sealed class MessageLatencyTrackingJob : ExecutablePooledProgressResult<PingResult>
{
    ITracking deltaDna = new NoTracking();
    int messageLatency;
    string messageName = "";

    public MessageLatencyTrackingJob Init(ITracking deltaDNA, int messageLatency, string messageName)
    {
        (deltaDna, this.messageLatency, this.messageName) = (deltaDNA, messageLatency, messageName);
        return this;
    }

    public void SendToDeltaDna(bool connectionToGoogleFailed, int googleLatency)
    {
        Log.Info(
            $"[Tracking] BackendLatency: {messageLatency}, GoogleLatency: {googleLatency}, MessageName: {messageName}, connectionToGoogleFailed: {connectionToGoogleFailed}"
        );
        deltaDna.RecordMessageLatency(messageLatency, googleLatency, messageName, connectionToGoogleFailed);
    }

    protected override bool InternalExecute()
    {
        // No ping is made here, so the flag says failed and -1 can't pass for a measured time.
        SendToDeltaDna(connectionToGoogleFailed: true, googleLatency: -1);
        SetDone();
        return true;
    }

    protected override void ReturnToPool() => SingletonsPoolHelper.ReturnGeneric(this);
}
