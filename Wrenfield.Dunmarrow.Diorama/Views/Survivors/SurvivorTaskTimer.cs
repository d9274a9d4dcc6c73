/*
 * Turns the times of one task into a remaining time, a progress fraction and a finished flag,
 * written to the three views it is constructed with. Each Follow method registers this object for
 * three states of the task: its start and end, the time left, and whether it is finished. The
 * first sets durationSeconds, the second divides by it in ShowLeft, and the third is copied
 * straight to its view. Stop has to come before another kind of task is followed, because a Follow
 * method touches only the listeners of its own kind.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows how much is left of the one thing that a survivor is busy with, on the handle of that survivor's view.</summary>
sealed class SurvivorTaskTimer(GameTimeViews remainingTime, FloatViews remainingProgress, BoolViews finished)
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
    /// Length of the followed task in seconds. It is 0 until the start and end are known, and
    /// ShowLeft then reports a progress of 0.
    /// </summary>
    int durationSeconds;

    /// <summary>
    /// The duration is reset with the views, so that the time left of a next task is not divided by
    /// the length of the previous one.
    /// </summary>
    public void Clear()
    {
        durationSeconds = 0;
        Views.Clear(remainingTime, remainingProgress, finished);
    }

    /// <summary>
    /// Unregisters before clearing, so that the old task has no listener left to write into the
    /// cleared views. Only this object's registrations are dropped, not those of the survivor's
    /// view on the same handle.
    /// </summary>
    public void Stop(IListenerHandle listener)
    {
        listener.StopListening(this);
        Clear();
    }

    /// <summary>
    /// The state with start and end is registered first. Should a registration report its present
    /// value at once, the duration is then known before the time left is shown. The other Follow
    /// methods keep the same order.
    /// </summary>
    public void FollowConstruction(CoreEntityId task, IListenerHandle listener)
    {
        listener.ReplaceConstructionStateListener(task, this);
        listener.ReplaceRemainingConstructionTimeStateListener(task, this);
        listener.ReplaceConstructionFinishedStateListener(task, this);
    }

    public void FollowUpgrade(CoreEntityId task, IListenerHandle listener)
    {
        listener.ReplaceUpgradeStateListener(task, this);
        listener.ReplaceRemainingUpgradeTimeStateListener(task, this);
        listener.ReplaceUpgradeFinishedStateListener(task, this);
    }

    /// <summary>
    /// The task is the mission's own entity, not the survivor's.
    /// </summary>
    public void FollowMission(CoreEntityId task, IListenerHandle listener)
    {
        listener.ReplaceActiveMissionStateListener(task, this);
        listener.ReplaceRemainingMissionTimeStateListener(task, this);
        listener.ReplaceMissionFinishedStateListener(task, this);
    }

    public void FollowGathering(CoreEntityId task, IListenerHandle listener)
    {
        listener.ReplaceBeingGatheredStateListener(task, this);
        listener.ReplaceRemainingGatherResourceTimeStateListener(task, this);
        listener.ReplaceGatherResourceFinishedStateListener(task, this);
    }

    /// <summary>
    /// Takes a meta entity, unlike the other Follow methods, because the recovery times belong to
    /// the survivor's account.
    /// </summary>
    public void FollowRecovery(MetaEntityId task, IListenerHandle listener)
    {
        listener.ReplaceRecoveryGameTimesStateListener(task, this);
        listener.ReplaceRemainingRecoveryGameTimeStateListener(task, this);
        listener.ReplaceRecoveryReadyStateListener(task, this);
    }

    public void ConstructionChanged(GameTime newBuildStartTime, GameTime newBuildEndTime) =>
        Lasts(newBuildStartTime, newBuildEndTime);

    /// <summary>
    /// Does nothing, so the last values stay shown until Stop or Clear. The other removal callbacks
    /// do the same.
    /// </summary>
    public void ConstructionRemoved() { }

    public void RemainingConstructionTimeChanged(GameTime newValue) => ShowLeft(newValue);

    public void RemainingConstructionTimeRemoved() { }

    public void IsConstructionFinishedChanged(bool newValue) => finished.Value = newValue;

    /// <summary>
    /// Only the two times matter here; the resource plays no part in the progress.
    /// </summary>
    public void UpgradeChanged(GameTime newStartUpgrade, GameTime newEndUpgrade, string newUpgradeResource) =>
        Lasts(newStartUpgrade, newEndUpgrade);

    public void UpgradeRemoved() { }

    public void RemainingUpgradeTimeChanged(GameTime newValue) => ShowLeft(newValue);

    public void RemainingUpgradeTimeRemoved() { }

    public void IsUpgradeFinishedChanged(bool newValue) => finished.Value = newValue;

    public void ActiveMissionChanged(GameTime newStartTime, GameTime newEndTime, float newSuccessChance) =>
        Lasts(newStartTime, newEndTime);

    public void ActiveMissionRemoved() { }

    public void RemainingMissionTimeChanged(GameTime newValue) => ShowLeft(newValue);

    public void RemainingMissionTimeRemoved() { }

    public void IsMissionFinishedChanged(bool newValue) => finished.Value = newValue;

    public void BeingGatheredChanged(GameTime newStartTime, GameTime newEndTime, Income newGatherIncome) =>
        Lasts(newStartTime, newEndTime);

    public void BeingGatheredRemoved() { }

    public void RemainingGatherResourceTimeChanged(GameTime newValue) => ShowLeft(newValue);

    public void RemainingGatherResourceTimeRemoved() { }

    public void IsGatherResourceFinishedChanged(bool newValue) => finished.Value = newValue;

    public void RecoveryGameTimesChanged(GameTime newStartRecoveryGameTime, GameTime newEndRecoveryGameTime) =>
        Lasts(newStartRecoveryGameTime, newEndRecoveryGameTime);

    public void RecoveryGameTimesRemoved() { }

    public void RemainingRecoveryGameTimeChanged(GameTime newValue) => ShowLeft(newValue);

    public void RemainingRecoveryGameTimeRemoved() { }

    public void IsRecoveryReadyChanged(bool newValue) => finished.Value = newValue;

    /// <summary>
    /// A start at second 100 and an end at second 160 give 60. The progress is not recomputed here;
    /// the new duration counts from the next ShowLeft.
    /// </summary>
    void Lasts(GameTime start, GameTime end) => durationSeconds = end.seconds - start.seconds;

    void ShowLeft(GameTime left)
    {
        remainingTime.Value = left;
        // The cast keeps the fraction: 15 seconds left of 60 give 0.25, where whole-number
        // division would give 0. A zero or negative duration gives 0 instead of a division by
        // zero. The result is not clamped.
        remainingProgress.Value = durationSeconds > 0 ? (float)left.seconds / durationSeconds : 0;
    }
}
