/*
 * Passes the state of placed things on to view fields, for construction sites and for finished or
 * ruined buildings. InitializeListener subscribes a view to its entity and to shared contexts;
 * from then on the callbacks write each change into a BoolViews, FloatViews or similar field, and
 * CleanUp empties them again. Subclasses add their own subscriptions and fields and call the base
 * method first in both. Few values are computed here: selection by day, building progress, and the
 * flags that construction and upgrade share.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Command;
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What buildings, sites and ruins have in common: they stand on cells, and can be selected and moved.</summary>
public abstract class PlacedViewBehaviour
    : ResourceView,
        ICombatContextStateListener,
        IDayContextStateListener,
        IGridLockedStateListener,
        IGridMovableStateListener,
        IGridSizeStateListener,
        ISelectedStateListener,
        ILiftedStateListener,
        IAtInvalidDropPositionStateListener,
        IRotatedStateListener
{
    /// <summary>
    /// Follows the combat flag, not the day flag, so it can be false while it is not day.
    /// </summary>
    public BoolViews IsNightViews = new();
    public BoolViews IsGridLockedViews = new();
    public BoolViews IsGridMovableViews = new();
    public BoolViews IsSelectedViews = new();

    /// <summary>Whether it was selected before the last change.</summary>
    public BoolViews IsDeselectedViews = new();
    public BoolViews IsDaySelectedViews = new();
    public BoolViews IsLiftedViews = new();
    public BoolViews IsInvalidViews = new();
    public BoolViews IsRotatedViews = new();
    public Int2Views GridSizeViews = new();

    /// <summary>
    /// Kept because selection by day needs two facts that arrive separately; whichever callback
    /// comes later works out the result from both.
    /// </summary>
    bool hasDay;

    public virtual void IsCombatChanged(bool newValue) => IsNightViews.Value = newValue;

    public void IsDayChanged(bool newValue)
    {
        hasDay = newValue;
        IsDaySelectedViews.Value = hasDay && IsSelectedViews.Value;
    }

    public virtual void IsSelectedChanged(bool newValue)
    {
        // Must run before the next line overwrites the old value. Going from selected to
        // unselected makes this true, and selecting again makes it false.
        IsDeselectedViews.Value = IsSelectedViews.Value;
        IsSelectedViews.Value = newValue;
        IsDaySelectedViews.Value = hasDay && newValue;
    }

    public void IsGridLockedChanged(bool newValue) => IsGridLockedViews.Value = newValue;

    public void IsGridMovableChanged(bool newValue) => IsGridMovableViews.Value = newValue;

    public void IsLiftedChanged(bool newValue) => IsLiftedViews.Value = newValue;

    public void IsAtInvalidDropPositionChanged(bool newValue) => IsInvalidViews.Value = newValue;

    public void IsRotatedChanged(bool newValue) => IsRotatedViews.Value = newValue;

    public void GridSizeChanged(Int2 newValue) => GridSizeViews.Value = newValue;

    public void GridSizeRemoved() => GridSizeViews.Clear();

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        // The combat and day listeners take no identifier because they concern the whole game; the
        // others are tied to this entity.
        listener.ReplaceCombatContextStateListener(this);
        listener.ReplaceDayContextStateListener(this);
        listener.ReplaceGridLockedStateListener(identifier, this);
        listener.ReplaceGridMovableStateListener(identifier, this);
        listener.ReplaceGridSizeStateListener(identifier, this);
        listener.ReplaceSelectedStateListener(identifier, this);
        listener.ReplaceLiftedStateListener(identifier, this);
        listener.ReplaceAtInvalidDropPositionStateListener(identifier, this);
        listener.ReplaceRotatedStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        // Otherwise a view used again could count as selected by day before its first day report.
        hasDay = false;
        FanOuts.Clear(IsNightViews, IsGridLockedViews, IsGridMovableViews, IsSelectedViews, IsDeselectedViews);
        FanOuts.Clear(IsDaySelectedViews, IsLiftedViews, IsInvalidViews, IsRotatedViews);
        GridSizeViews.Clear();
    }
}

static class FanOuts
{
    public static void Clear(params ReadOnlySpan<BoolViews> flags)
    {
        foreach (var flag in flags)
            flag.Clear();
    }
}

/// <summary>A site where something is built or upgraded.</summary>
public sealed class ConstructionViewBehaviour
    : PlacedViewBehaviour,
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
    public FloatViews progressViews = new();
    public BoolViews isFinished = new();
    /// <summary>
    /// Once true it stays so until CleanUp: the handlers only add to it, and the removal of a
    /// command does nothing.
    /// </summary>
    public BoolViews isFinishCofirmed = new();
    public BoolViews isPausedViews = new();

    /// <summary>
    /// Length of the running construction or upgrade in game seconds, shared by both. Zero means
    /// that none is known.
    /// </summary>
    int durationSeconds;

    /// <summary>
    /// Combat empties the bar at once. When combat ends nothing is restored here; the next report
    /// of remaining time fills it again.
    /// </summary>
    public override void IsCombatChanged(bool newValue)
    {
        base.IsCombatChanged(newValue);
        if (newValue)
            progressViews.Value = 0;
    }

    /// <summary>
    /// Only the length is kept, since progress is worked out from the remaining time: a start at
    /// 100 and an end at 400 give 300.
    /// </summary>
    public void ConstructionChanged(GameTime newBuildStartTime, GameTime newBuildEndTime) =>
        durationSeconds = newBuildEndTime.seconds - newBuildStartTime.seconds;

    /// <summary>
    /// An upgrade is measured like a construction, and its resource plays no part in the view.
    /// </summary>
    public void UpgradeChanged(GameTime newStartUpgrade, GameTime newEndUpgrade, string newUpgradeResource) =>
        ConstructionChanged(newStartUpgrade, newEndUpgrade);

    public void ConstructionRemoved() => durationSeconds = 0;

    public void UpgradeRemoved() => durationSeconds = 0;

    /// <summary>
    /// With a duration of 300 and 75 left, progress is 1 - 0.25 = 0.75. A duration of zero or less
    /// counts as complete, which also avoids dividing by zero. The cast matters: whole-number
    /// division would give 0 until the full time was left. At night the bar stays empty.
    /// </summary>
    public void RemainingConstructionTimeChanged(GameTime newValue) =>
        progressViews.Value =
            IsNightViews.Value ? 0
            : durationSeconds <= 0 ? 1
            : 1 - (float)newValue.seconds / durationSeconds;

    /// <summary>
    /// Both kinds of site share the duration field, so the same formula serves.
    /// </summary>
    public void RemainingUpgradeTimeChanged(GameTime newValue) => RemainingConstructionTimeChanged(newValue);

    /// <summary>
    /// The last progress stays on show; it changes with the next report, when combat begins, or in
    /// CleanUp.
    /// </summary>
    public void RemainingConstructionTimeRemoved() { }

    public void RemainingUpgradeTimeRemoved() { }

    // A site is one of the two, and the other's flag must not overwrite its own.
    public void IsConstructionFinishedChanged(bool newValue) =>
        isFinished.Value = newValue || Entity is { IsUpgradeFinished: true };

    /// <summary>
    /// The flag just reported comes as the argument, while the other is read from the entity.
    /// Without an entity only the argument counts.
    /// </summary>
    public void IsUpgradeFinishedChanged(bool newValue) =>
        isFinished.Value = newValue || Entity is { IsConstructionFinished: true };

    /// <summary>
    /// Combined like the finished flag, so a paused upgrade stays paused when construction reports
    /// false.
    /// </summary>
    public void IsConstructionPausedChanged(bool newValue) =>
        isPausedViews.Value = newValue || Entity is { IsUpgradePaused: true };

    public void IsUpgradePausedChanged(bool newValue) =>
        isPausedViews.Value = newValue || Entity is { IsConstructionPaused: true };

    /// <summary>
    /// Commands for other sites arrive here too, hence the comparison with this view's own entity.
    /// Combining with the old value keeps a confirmation when a command for another site follows.
    /// </summary>
    public void FinishConstructionCommandAdded(
        CommandEntityId entityId,
        FinishConstructionCommandComponent component
    ) => isFinishCofirmed.Value |= component.EntityId == RawValue;

    public void FinishBuildingUpgradeCommandAdded(
        CommandEntityId entityId,
        FinishBuildingUpgradeCommandComponent component
    ) => isFinishCofirmed.Value |= component.EntityId == RawValue;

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
        base.InitializeListener(identifier, listener);
        listener.ReplaceConstructionStateListener(identifier, this);
        listener.ReplaceRemainingConstructionTimeStateListener(identifier, this);
        listener.ReplaceConstructionFinishedStateListener(identifier, this);
        // Subscribes to the whole group of commands, without an identifier, which is why the
        // handlers must compare entities themselves.
        listener.ReplaceFinishConstructionCommandGroupEventListener(this);
        listener.ReplaceConstructionPausedStateListener(identifier, this);
        listener.ReplaceUpgradeStateListener(identifier, this);
        listener.ReplaceRemainingUpgradeTimeStateListener(identifier, this);
        listener.ReplaceUpgradeFinishedStateListener(identifier, this);
        listener.ReplaceFinishBuildingUpgradeCommandGroupEventListener(this);
        listener.ReplaceUpgradePausedStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        // A leftover duration would distort the progress of the next site shown by this view.
        durationSeconds = 0;
        progressViews.Clear();
        FanOuts.Clear(isFinished, isFinishCofirmed, isPausedViews);
    }
}

/// <summary>Something placed that is, or was, a finished building.</summary>
public abstract class BuiltViewBehaviour
    : PlacedViewBehaviour,
        IBuildingTemplateStateListener,
        ILevelStateListener,
        IRotateBuildingCommandTargetListener
{
    public StringViews BuildingTypeViews = new();
    public IntViews LevelViews = new();
    public BoolViews RotateCommandViews = new();

    /// <summary>
    /// Only the template's value is passed on; the building's id and class are not used here.
    /// </summary>
    public void BuildingTemplateChanged(
        TemplateId newTemplateId,
        BuildingId newBuildingId,
        BuildingClass newBuildingClass
    ) => BuildingTypeViews.Value = newTemplateId.value;

    /// <summary>
    /// Does nothing by default, so the last type stays on show until CleanUp; a subclass may
    /// override this.
    /// </summary>
    public virtual void BuildingTemplateRemoved() { }

    public void LevelChanged(int newValue) => LevelViews.Value = newValue;

    /// <summary>
    /// Writes a real 0, whereas CleanUp clears the field.
    /// </summary>
    public void LevelRemoved() => LevelViews.Value = 0;

    /// <summary>
    /// True from the arrival of a rotate command until its removal. Unlike the finish commands,
    /// these are subscribed by identifier, so no comparison of entities is needed.
    /// </summary>
    public void RotateBuildingCommandAdded(CommandEntityId entityId) => RotateCommandViews.Value = true;

    public void RotateBuildingCommandRemoved(CommandEntityId entityId) => RotateCommandViews.Value = false;

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.ReplaceBuildingTemplateStateListener(identifier, this);
        listener.ReplaceLevelStateListener(identifier, this);
        listener.Replace<IRotateBuildingCommandTargetListener>(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        BuildingTypeViews.Clear();
        LevelViews.Clear();
        RotateCommandViews.Clear();
    }
}

/// <summary>
/// Adds to a built view whether the village has perished, a fact about the whole village and so
/// subscribed without an identifier.
/// </summary>
public sealed class RuinViewBehaviour : BuiltViewBehaviour, IPerishedVillageContextStateListener
{
    public BoolViews PerishedVillageViews = new();

    public void IsPerishedVillageChanged(bool newValue) => PerishedVillageViews.Value = newValue;

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.ReplacePerishedVillageContextStateListener(this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        PerishedVillageViews.Clear();
    }
}
