/*
 * Turns the state of a building site into view values: progress, selection, and the finished,
 * confirmed and paused flags. Building and upgrading share one path, as the upgrade callbacks
 * either forward to their construction twins or combine both flags. InitializeListener first
 * clears what was shown and then registers for state changes, and the callbacks write the values
 * from then on. The duration stored when work is announced is what later turns remaining time into
 * progress. Announced and finished work both load the pictures of the coming building ahead of its
 * appearance.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Command;
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A site where something is built or upgraded.</summary>
public sealed class ConstructionViewBehaviour
    : PlacedViewBehaviour,
        IDayContextStateListener,
        IConstructionStateListener,
        IRemainingConstructionTimeStateListener,
        IConstructionFinishedStateListener,
        IConstructionPausedStateListener,
        IFinishConstructionCommandGroupEventListener,
        IUpgradeStateListener,
        IRemainingUpgradeTimeStateListener,
        IUpgradeFinishedStateListener,
        IUpgradePausedStateListener,
        IFinishBuildingUpgradeCommandGroupEventListener
{
    public BoolViews IsGridLockedViews = new();
    public BoolViews IsSelectedViews = new();
    public BoolViews IsDaySelectedViews = new();
    public FloatViews progressViews = new();
    public BoolViews isFinished = new();
    public BoolViews isFinishCofirmed = new();
    public BoolViews isPausedViews = new();

    int durationSeconds;
    bool hasDay;

    /// <summary>
    /// The day flag is stored as well as shown, because IsSelectedChanged needs it to work out the
    /// same conjunction. Either callback may therefore come first.
    /// </summary>
    public void IsDayChanged(bool newValue) => IsDaySelectedViews.Value = (hasDay = newValue) & IsSelectedViews.Value;

    public override void IsSelectedChanged(bool newValue)
    {
        IsSelectedViews.Value = newValue;
        IsDaySelectedViews.Value = hasDay && newValue;
    }

    public override void IsGridLockedChanged(bool newValue) => IsGridLockedViews.Value = newValue;

    /// <summary>
    /// The base call sets IsNightViews, which the progress calculation reads. When night ends,
    /// progress stays 0 until the next remaining time arrives.
    /// </summary>
    public override void IsCombatChanged(bool newValue)
    {
        base.IsCombatChanged(newValue);
        if (newValue)
            progressViews.Value = 0;
    }

    public void ConstructionChanged(GameTime newBuildStartTime, GameTime newBuildEndTime)
    {
        // Kept for the progress calculation: a start at 100 and an end at 400 give 300 seconds.
        durationSeconds = newBuildEndTime.seconds - newBuildStartTime.seconds;
        LoadComingLook();
    }

    public void UpgradeChanged(GameTime newStartUpgrade, GameTime newEndUpgrade, string newUpgradeResource) =>
        ConstructionChanged(newStartUpgrade, newEndUpgrade);

    /// <summary>
    /// A duration of 0 makes a later remaining time count as full progress by day instead of being
    /// divided by zero.
    /// </summary>
    public void ConstructionRemoved() => durationSeconds = 0;

    public void UpgradeRemoved() => durationSeconds = 0;

    /// <summary>
    /// Night wins over everything else, then a missing duration counts as done. With a duration of
    /// 300 and 75 seconds left, the result is 1 - 75 / 300 = 0.75; the cast keeps this from being
    /// an integer division.
    /// </summary>
    public void RemainingConstructionTimeChanged(GameTime newValue) =>
        progressViews.Value =
            IsNightViews.Value ? 0
            : durationSeconds <= 0 ? 1
            : 1 - (float)newValue.seconds / durationSeconds;

    public void RemainingUpgradeTimeChanged(GameTime newValue) => RemainingConstructionTimeChanged(newValue);

    /// <summary>
    /// The last progress stays shown when the remaining time goes.
    /// </summary>
    public void RemainingConstructionTimeRemoved() { }

    public void RemainingUpgradeTimeRemoved() { }

    // A site is either built or upgraded, and the flag of the other must not overwrite its own.
    public void IsConstructionFinishedChanged(bool newValue) =>
        SetFinished(newValue || Entity is { IsUpgradeFinished: true });

    public void IsUpgradeFinishedChanged(bool newValue) =>
        SetFinished(newValue || Entity is { IsConstructionFinished: true });

    /// <summary>
    /// Without an entity the pattern is false, so the new value alone decides.
    /// </summary>
    public void IsConstructionPausedChanged(bool newValue) =>
        isPausedViews.Value = newValue || Entity is { IsUpgradePaused: true };

    public void IsUpgradePausedChanged(bool newValue) =>
        isPausedViews.Value = newValue || Entity is { IsConstructionPaused: true };

    /// <summary>
    /// The listener hears of the commands for all sites, hence the comparison of ids. The flag is
    /// only ever raised here, so a command for another site can't take back this one's
    /// confirmation.
    /// </summary>
    public void FinishConstructionCommandAdded(
        CommandEntityId entityId,
        FinishConstructionCommandComponent component
    ) => isFinishCofirmed.Value |= component.EntityId == RawValue;

    public void FinishBuildingUpgradeCommandAdded(
        CommandEntityId entityId,
        FinishBuildingUpgradeCommandComponent component
    ) => isFinishCofirmed.Value |= component.EntityId == RawValue;

    /// <summary>
    /// The confirmation outlasts its command, and is reset in ClearShown.
    /// </summary>
    public void FinishConstructionCommandRemoved(
        CommandEntityId entityId,
        FinishConstructionCommandComponent component
    ) { }

    public void FinishBuildingUpgradeCommandRemoved(
        CommandEntityId entityId,
        FinishBuildingUpgradeCommandComponent component
    ) { }

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        // Clearing must come before the registrations, or it would wipe values that are reported
        // for the new entity.
        ClearShown();
        base.InitializeListener(identifier, listener);
        // Listeners registered without the identifier follow the whole game or a group of
        // commands, not this entity.
        listener.ReplaceDayContextStateListener(this);
        listener.ReplaceConstructionStateListener(identifier, this);
        listener.ReplaceRemainingConstructionTimeStateListener(identifier, this);
        listener.ReplaceConstructionFinishedStateListener(identifier, this);
        listener.ReplaceFinishConstructionCommandGroupEventListener(this);
        listener.ReplaceConstructionPausedStateListener(identifier, this);
        listener.ReplaceUpgradeStateListener(identifier, this);
        listener.ReplaceRemainingUpgradeTimeStateListener(identifier, this);
        listener.ReplaceUpgradeFinishedStateListener(identifier, this);
        listener.ReplaceFinishBuildingUpgradeCommandGroupEventListener(this);
        listener.ReplaceUpgradePausedStateListener(identifier, this);
    }

    protected override void ClearShown()
    {
        base.ClearShown();
        (durationSeconds, hasDay) = (0, false);
        progressViews.Clear();
        FanOuts.Clear(
            IsGridLockedViews,
            IsSelectedViews,
            IsDaySelectedViews,
            isFinished,
            isFinishCofirmed,
            isPausedViews
        );
    }

    /// <summary>
    /// Both finished callbacks end here, so a site whose building and upgrade flags change in turn
    /// may ask for the pictures repeatedly.
    /// </summary>
    void SetFinished(bool value)
    {
        isFinished.Value = value;

        // The work may have taken longer than unseen pictures stay in memory.
        if (value)
            LoadComingLook();
    }

    /// <summary>
    /// The finished building has pictures that may not be loaded yet. Without them it would be unseen for some frames
    /// when the scaffold falls.
    /// </summary>
    void LoadComingLook()
    {
        if (Entity is not { HasBuildingTemplate: true } site)
            return;

        // An upgrade leads to the template named by its next level; a site without one, such as a
        // new building, becomes its own template.
        BuildingPictures.LoadLevel(
            site is { HasUpgrade: true, HasNextUpgrade: true }
                ? site.NextUpgrade.NextBuildingTemplateId
                : site.BuildingTemplate.TemplateId
        );
    }
}
