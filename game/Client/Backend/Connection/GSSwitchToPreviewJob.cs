namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A backend that moves to its preview stage in two steps.</summary>
public interface IGSBackendInternal
{
    void StartSwitchToPreview();
    void FinishSwitchToPreview();
}

/// <summary>
/// Moves a backend to its preview stage. Such a backend doesn't tell when its old connection has closed, so it is given
/// a fixed pause.
/// </summary>
public sealed class GSSwitchToPreviewJob(IGSBackendInternal backendInternal, ITimeProvider timeProvider)
    : ExecutableProgressResult
{
    const float PauseSeconds = 0.6f;

    bool hasStarted;
    float passedTime;

    public override bool IsBlocking { get; set; } = true;

    protected override bool InternalExecute()
    {
        if (!hasStarted)
        {
            hasStarted = true;
            backendInternal.StartSwitchToPreview();
        }

        passedTime += timeProvider.DeltaTime;
        if (passedTime < PauseSeconds)
            return false;

        backendInternal.FinishSwitchToPreview();
        SetDone();
        return true;
    }
}
