/*
 * Turns the start, end and time left of a survivor's current task into a countdown, a share left
 * and a finished flag. The owner first calls ShowOn to choose the views, then Follow or
 * FollowRecovery to register on the entity that holds the task. The callbacks for the different
 * kinds of task all lead into Lasts, ShowLeft and ShowFinished. The timer does not remove its own
 * listeners; the owner does that before it moves on to another task.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The timer of one kind of task.</summary>
[SceneData]
public sealed class StatusViews
{
    public GameTimeViews remainingTimeViews = new();

    /// <summary>The share of the task that is left: 1 at the start, 0 at the end.</summary>
    public FloatViews remainingProgressViews = new();
    public BoolViews finishViews = new();

    public void Clear() => Views.Clear(remainingTimeViews, remainingProgressViews, finishViews);
}

/// <summary>Shows how much is left of the one thing that a survivor is busy with, on the handle of that survivor's view.</summary>
sealed class SurvivorTaskTimer(Action<bool>? finishedChanged = null)
    : IConstructionStateListener,
        IRemainingConstructionTimeStateListener,
        IConstructionFinishedStateListener,
        IUpgradeStateListener,
        IRemainingUpgradeTimeStateListener,
        IUpgradeFinishedStateListener,
        IActiveMissionStateListener,
        IRemainingMissionTimeStateListener,
        IMissionFinishedStateListener,
        IBeingGatheredStateListener,
        IRemainingGatherResourceTimeStateListener,
        IGatherResourceFinishedStateListener,
        IRecoveryGameTimesStateListener,
        IRemainingRecoveryGameTimeStateListener,
        IRecoveryReadyStateListener
{
    /// <summary>
    /// Null when there is nothing to show on. Callbacks that still arrive then skip the views,
    /// though the finished callback is invoked all the same.
    /// </summary>
    StatusViews? views;
    /// <summary>
    /// The full length of the task, by which ShowLeft divides. It is 0 until Lasts has been called
    /// for the current task.
    /// </summary>
    int durationSeconds;

    /// <summary>Shows the timer on other views, and clears those of the last task.</summary>
    public void ShowOn(StatusViews? next)
    {
        // Clears the old views before they are swapped, which also covers being handed the same
        // views again for the next task.
        views?.Clear();
        // Takes back a finished flag left by the last task, for an owner that shows it outside
        // StatusViews.
        finishedChanged?.Invoke(false);
        (views, durationSeconds) = (next, 0);
    }

    /// <summary>
    /// Registers for the length, the time left and the end of the task. Call ShowOn first, since it
    /// sets the length back to 0. Replacing means that the handle keeps one listener of each sort
    /// for the current task.
    /// </summary>
    public void Follow(SurvivorDetailedStatusType kind, CoreEntityId task, IListenerHandle listener)
    {
        // Kinds without a case, such as Available and Repairing, register nothing. Recovering goes
        // through FollowRecovery.
        switch (kind)
        {
            case SurvivorDetailedStatusType.Building:
                listener.ReplaceConstructionStateListener(task, this);
                listener.ReplaceRemainingConstructionTimeStateListener(task, this);
                listener.ReplaceConstructionFinishedStateListener(task, this);
                break;
            case SurvivorDetailedStatusType.Upgrading:
                listener.ReplaceUpgradeStateListener(task, this);
                listener.ReplaceRemainingUpgradeTimeStateListener(task, this);
                listener.ReplaceUpgradeFinishedStateListener(task, this);
                break;
            case SurvivorDetailedStatusType.Mission:
                listener.ReplaceActiveMissionStateListener(task, this);
                listener.ReplaceRemainingMissionTimeStateListener(task, this);
                listener.ReplaceMissionFinishedStateListener(task, this);
                break;
            case SurvivorDetailedStatusType.Gathering:
                listener.ReplaceBeingGatheredStateListener(task, this);
                listener.ReplaceRemainingGatherResourceTimeStateListener(task, this);
                listener.ReplaceGatherResourceFinishedStateListener(task, this);
                break;
        }
    }

    /// <summary>
    /// Separate from Follow because the recovery times are on the survivor's meta entity, which has
    /// another type of id.
    /// </summary>
    public void FollowRecovery(MetaEntityId task, IListenerHandle listener)
    {
        listener.ReplaceRecoveryGameTimesStateListener(task, this);
        listener.ReplaceRemainingRecoveryGameTimeStateListener(task, this);
        listener.ReplaceRecoveryReadyStateListener(task, this);
    }

    public void ConstructionChanged(GameTime newBuildStartTime, GameTime newBuildEndTime) =>
        Lasts(newBuildStartTime, newBuildEndTime);

    public void ConstructionRemoved() { }

    public void RemainingConstructionTimeChanged(GameTime newValue) => ShowLeft(newValue);

    public void RemainingConstructionTimeRemoved() { }

    public void IsConstructionFinishedChanged(bool newValue) => ShowFinished(newValue);

    public void UpgradeChanged(GameTime newStartUpgrade, GameTime newEndUpgrade, string newUpgradeResource) =>
        Lasts(newStartUpgrade, newEndUpgrade);

    public void UpgradeRemoved() { }

    public void RemainingUpgradeTimeChanged(GameTime newValue) => ShowLeft(newValue);

    public void RemainingUpgradeTimeRemoved() { }

    public void IsUpgradeFinishedChanged(bool newValue) => ShowFinished(newValue);

    public void ActiveMissionChanged(GameTime newStartTime, GameTime newEndTime, float newSuccessChance) =>
        Lasts(newStartTime, newEndTime);

    public void ActiveMissionRemoved() { }

    public void RemainingMissionTimeChanged(GameTime newValue) => ShowLeft(newValue);

    public void RemainingMissionTimeRemoved() { }

    public void IsMissionFinishedChanged(bool newValue) => ShowFinished(newValue);

    public void BeingGatheredChanged(GameTime newStartTime, GameTime newEndTime, Income newGatherIncome) =>
        Lasts(newStartTime, newEndTime);

    public void BeingGatheredRemoved() { }

    public void RemainingGatherResourceTimeChanged(GameTime newValue) => ShowLeft(newValue);

    public void RemainingGatherResourceTimeRemoved() { }

    public void IsGatherResourceFinishedChanged(bool newValue) => ShowFinished(newValue);

    public void RecoveryGameTimesChanged(GameTime newStartRecoveryGameTime, GameTime newEndRecoveryGameTime) =>
        Lasts(newStartRecoveryGameTime, newEndRecoveryGameTime);

    public void RecoveryGameTimesRemoved() { }

    public void RemainingRecoveryGameTimeChanged(GameTime newValue) => ShowLeft(newValue);

    public void RemainingRecoveryGameTimeRemoved() { }

    public void IsRecoveryReadyChanged(bool newValue) => ShowFinished(newValue);

    /// <summary>
    /// Only stores the length. The share on screen is not worked out again until the next ShowLeft.
    /// </summary>
    void Lasts(GameTime start, GameTime end) => durationSeconds = end.seconds - start.seconds;

    /// <summary>
    /// Reports the end twice, to the task's own views and to the owner's callback, so an owner may
    /// use either.
    /// </summary>
    void ShowFinished(bool isFinished)
    {
        views?.finishViews.Value = isFinished;
        finishedChanged?.Invoke(isFinished);
    }

    void ShowLeft(GameTime left)
    {
        views?.remainingTimeViews.Value = left;
        // With 30 seconds left of 120 the share is 0.25; the cast to float keeps the division from
        // giving 0. An unknown or zero length, or no time left, gives 0, so nothing is divided by
        // zero and the share does not go negative.
        views?.remainingProgressViews.Value =
            durationSeconds > 0 && left.seconds > 0 ? (float)left.seconds / durationSeconds : 0;
    }
}
