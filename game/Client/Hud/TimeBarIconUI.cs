/*
 * Places the icon of a running job on the day's bar and lets the player skip to its end or look at
 * it. The base class listens to the day's limit, its offset and the game time, while each subclass
 * listens to the component of its own job and hands the end time to EndsAt. These values meet in
 * Change, which works out the views from all of them, so they may arrive in any order.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A running job, at the place of the day's bar where it ends.</summary>
public abstract class TimeBarIconUI
    : CoreEntityStateView,
        IMaxGameTimeAnyStateListener,
        IGameTimeOffsetAnyStateListener,
        IGameTimeContextStateListener
{
    public FloatViews DayProgressViews = new();
    public BoolViews EndsTodayViews = new();
    public BoolViews IsFinished = new();
    public BoolViews IsFinishedDragged = new();

    GameTime maxGameTime;
    int gameTimeOffset;
    GameTime currentGameTime;
    GameTime targetGameTime;

    protected abstract SkipToTypes TargetSkipType { get; }

    public void SkipToThisTime()
    {
        // Only a job that ends after today and is not done yet is refused. With the limit at 900
        // and now at 500, an end at 800 goes on and one at 1200 stops here.
        if (!EndsTodayViews.Value && targetGameTime > TimeBarController.Now)
            return;

        // The freeze goes out ahead of the popup, just as a drag of the sun freezes the time
        // before it offers a skip.
        NewCommand().IsFreezeGameTimeCommand = true;
        NewAction()
            .AddOpenTimeSkipPopupAction(targetGameTime, Core.GameTime.Value, TargetSkipType, ActionEntityId.Empty);
    }

    /// <summary>Shows the player the job. One that is done waits for a tap where it stands.</summary>
    public virtual void LookAtJob()
    {
        // A job whose entity is gone or has no transform leaves the camera where it is.
        if (Core.TryGetEntityWithId(RawValue) is { HasTransform: true })
            Singletons.Camera.LerpToEntity(RawValue);
    }

    public void MaxGameTimeChanged(CoreEntityId entityId, GameTime newValue) => Change(ref maxGameTime, newValue);

    public void MaxGameTimeRemoved(CoreEntityId entityId) => Change(ref maxGameTime, default);

    public void GameTimeOffsetChanged(CoreEntityId entityId, int newValue) => Change(ref gameTimeOffset, newValue);

    public void GameTimeOffsetRemoved(CoreEntityId entityId) => Change(ref gameTimeOffset, 0);

    public void GameTimeChanged(GameTime newValue) => Change(ref currentGameTime, newValue);

    public void GameTimeRemoved() => currentGameTime = default;

    /// <summary>
    /// The way for a subclass to set the end of its job. It passes through Change, so the views
    /// follow at once.
    /// </summary>
    protected void EndsAt(GameTime time) => Change(ref targetGameTime, time);

    /// <summary>
    /// Adds the listener for the component that knows when the job ends. Its callbacks must pass
    /// that time to EndsAt, or the icon keeps an end of zero.
    /// </summary>
    protected abstract void FollowJob(CoreEntityId identifier, IListenerHandle listener);

    /// <summary>
    /// Sealed, so that no subclass can leave out the three shared listeners; FollowJob is the place
    /// for its own.
    /// </summary>
    protected sealed override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        listener.AddMaxGameTimeAnyStateListener(this);
        listener.AddGameTimeOffsetAnyStateListener(this);
        listener.AddGameTimeContextStateListener(this);
        FollowJob(identifier, listener);
    }

    protected override void CleanUp()
    {
        // The fields are reset directly after this, not through Change, which could fill the
        // cleared views again.
        Views.Clear(DayProgressViews, EndsTodayViews, IsFinished, IsFinishedDragged);
        (maxGameTime, gameTimeOffset, currentGameTime, targetGameTime) = (default, 0, default, default);
    }

    void Change<T>(ref T input, T value)
    {
        input = value;
        // The value is already stored at this point, so a change that comes before there is a game
        // time still counts in the next one.
        if (!Core.HasGameTime)
            return;

        var daySeconds = (float)Meta.Balance.GetGameTimeBalanceValues().maxSecondsPerDay;
        // Now is the real hour, while currentGameTime may be a preview. A job that ends at 800 is
        // not finished at a real 500, but is finished for a sun dragged to 850.
        IsFinished.Value = targetGameTime <= TimeBarController.Now;
        IsFinishedDragged.Value = targetGameTime <= currentGameTime;
        EndsTodayViews.Value = targetGameTime <= maxGameTime;
        // With an offset of 1000 and 600 seconds in a day, an end at 1150 gives 150 / 600 = 0.25.
        // Earlier ends stay at 0 and later ones at 1. The float cast above keeps this from being a
        // whole-number division.
        DayProgressViews.Value = Math.Clamp((targetGameTime.seconds - gameTimeOffset) / daySeconds, 0, 1);
    }
}

public sealed class TimebarConstructionIconUI : TimeBarIconUI, IConstructionStateListener
{
    protected override SkipToTypes TargetSkipType => SkipToTypes.Building;

    public void ConstructionChanged(GameTime newBuildStartTime, GameTime newBuildEndTime) => EndsAt(newBuildEndTime);

    /// <summary>
    /// An end of zero counts as finished at any hour from zero on.
    /// </summary>
    public void ConstructionRemoved() => EndsAt(GameTime.Zero);

    protected override void FollowJob(CoreEntityId identifier, IListenerHandle listener) =>
        listener.AddConstructionStateListener(identifier, this);
}

public sealed class TimebarUpgradeIconUI : TimeBarIconUI, IUpgradeStateListener
{
    protected override SkipToTypes TargetSkipType => SkipToTypes.Building;

    /// <summary>
    /// Only the end decides the place, so the start and the resource are not read.
    /// </summary>
    public void UpgradeChanged(GameTime newStartUpgrade, GameTime newEndUpgrade, string newUpgradeResource) =>
        EndsAt(newEndUpgrade);

    public void UpgradeRemoved() => EndsAt(GameTime.Zero);

    protected override void FollowJob(CoreEntityId identifier, IListenerHandle listener) =>
        listener.AddUpgradeStateListener(identifier, this);
}

public sealed class TimebarGatherIconUI : TimeBarIconUI, IBeingGatheredStateListener
{
    protected override SkipToTypes TargetSkipType => SkipToTypes.Gather;

    /// <summary>
    /// The start and the income have no part in where the icon stands.
    /// </summary>
    public void BeingGatheredChanged(GameTime newStartTime, GameTime newEndTime, Income newGatherIncome) =>
        EndsAt(newEndTime);

    public void BeingGatheredRemoved() => EndsAt(GameTime.Zero);

    protected override void FollowJob(CoreEntityId identifier, IListenerHandle listener) =>
        listener.AddBeingGatheredStateListener(identifier, this);
}

public sealed class TimebarMissionIconUI : TimeBarIconUI, IActiveMissionStateListener
{
    protected override SkipToTypes TargetSkipType => SkipToTypes.Mission;

    /// <summary>A party that is back waits on its card, so this opens the missions.</summary>
    public override void LookAtJob() => Singletons.MenuService.OpenMissionMenu(asGlobalPopup: true);

    public void ActiveMissionChanged(GameTime newStartTime, GameTime newEndTime, float newSuccessChance) =>
        EndsAt(newEndTime);

    public void ActiveMissionRemoved() => EndsAt(GameTime.Zero);

    protected override void FollowJob(CoreEntityId identifier, IListenerHandle listener) =>
        listener.AddActiveMissionStateListener(identifier, this);
}
