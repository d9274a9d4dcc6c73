namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What a survivor of the village is doing, how long that will take, and when the player ends it.</summary>
public sealed class SurvivorStatusViewClass : ComponentViewClass<CoreEntityId>, IShowsSurvivorTask
{
    public BoolViews isNotAvailable = new();
    public StringViews statusType = new();
    public TriggerViews finishedClicked = new();

    /// <summary>Whether the server has said how the mission went.</summary>
    public BoolViews responseReceived = new();
    public BoolViews isRecovering = new();

    public GameTimeViews remainingTime { get; } = new();

    /// <summary>The share of the task that is left: 1 at the start, 0 at the end.</summary>
    public FloatViews remainingProgress { get; } = new();
    public BoolViews finished { get; } = new();

    StatusViews Timer =>
        field ??= new() { remainingTimeViews = remainingTime, remainingProgressViews = remainingProgress };

    SurvivorTaskWatch Watch => field ??= new(this);

    public override void SetupListener(CoreEntityId entityId, IListenerHandle listener)
    {
        Clear();
        Watch.Start(entityId, listener);
    }

    public override void Clear()
    {
        Watch.Clear();
        finishedClicked.Clear();
        Views.Clear(isNotAvailable, statusType, responseReceived, isRecovering);
    }

    public override void ClearListener(IListenerHandle listener) => Watch.StopListening(listener);

    void IShowsSurvivorTask.ShowStatus(SurvivorStatusType status)
    {
        statusType.Value = status.ToString();
        isNotAvailable.Value = status != SurvivorStatusType.Available;
        isRecovering.Value = status == SurvivorStatusType.Recovering;
    }

    StatusViews IShowsSurvivorTask.ShowTask(SurvivorDetailedStatusType task) => Timer;

    void IShowsSurvivorTask.ShowFinished(bool isFinished) => finished.Value = isFinished;

    void IShowsSurvivorTask.ShowFinishClicked() => finishedClicked.Trigger();

    void IShowsSurvivorTask.ShowResponse() => responseReceived.Value = true;
}
