/*
 * Shows how far the guard on each survivor spot can shoot. The group view selects the entities
 * with a SurvivorSpot, and each spot's state view waits for a guard to be stationed there. It then
 * listens to the guard's own entity and copies his position, attack range and move delay into
 * views. Combat, a stationed guard and the move delay are joined into the one flag that shows the
 * range.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class SurvivorSpotsRangeUI : CoreEntityGroupStateView<SurvivorSpotRangeUI>, ISurvivorSpotEventListener
{
    public void SurvivorSpotAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.SurvivorSpot;

    protected override void InitializeListener(IListenerHandle listener) => listener.AddSurvivorSpotEventListener(this);
}

/// <summary>How far the guard on a spot can shoot. It shows during the fight, except while the guard is on the way.</summary>
public sealed class SurvivorSpotRangeUI
    : CoreEntityStateView,
        IStationedInSurvivorSpotTargetListener,
        ICombatContextStateListener,
        IMoveDelayStateListener,
        IAttackRangeStateListener,
        ITransformStateListener
{
    /// <summary>In cells of the board.</summary>
    public Vector3Views positionViews = new();
    public BoolViews isNightViews = new();
    public BoolViews hasSurvivorViews = new();
    public BoolViews isInMoveDelayViews = new();
    public Shape2DViews AttackRangeShapeViews = new();
    public BoolViews ShowAttackRangeViews = new();

    /// <summary>
    /// The entityId is the guard's, not the spot's, so the three listeners below follow him while
    /// this view stays bound to the spot.
    /// </summary>
    public void StationedInSurvivorSpotAdded(CoreEntityId entityId, StationedInSurvivorSpotComponent component)
    {
        listener?.ReplaceMoveDelayStateListener(entityId, this);
        listener?.ReplaceAttackRangeStateListener(entityId, this);
        listener?.ReplaceTransformStateListener(entityId, this);
        ShowCondition(hasSurvivorViews, true);
    }

    public void StationedInSurvivorSpotRemoved(CoreEntityId entityId, StationedInSurvivorSpotComponent component)
    {
        listener?.TryRemoveMoveDelayStateListener();
        listener?.TryRemoveAttackRangeStateListener();
        listener?.TryRemoveTransformStateListener();
        // With its listener gone, the end of a move delay would no longer be reported, and a guard
        // who left halfway would keep the range hidden for the next one. The flag is set directly
        // because the next call works out the result anyway.
        isInMoveDelayViews.Value = false;
        ShowCondition(hasSurvivorViews, false);
    }

    public void IsCombatChanged(bool newValue) => ShowCondition(isNightViews, newValue);

    /// <summary>
    /// Only the presence of a delay counts. Its length is ignored, and MoveDelayRemoved ends the
    /// state.
    /// </summary>
    public void MoveDelayChanged(int newValue) => ShowCondition(isInMoveDelayViews, true);

    public void MoveDelayRemoved() => ShowCondition(isInMoveDelayViews, false);

    public void AttackRangeChanged(Shape2D newValue) => AttackRangeShapeViews.Value = newValue;

    public void AttackRangeRemoved() => AttackRangeShapeViews.Clear();

    public void TransformChanged(Transform2D newValue) => positionViews.Value = new(newValue.Position.Convert(), 0);

    public void TransformRemoved() => positionViews.Clear();

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.AddStationedInSurvivorSpotTargetListener(identifier, this);
        listener.AddCombatContextStateListener(this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        Views.Clear(
            positionViews,
            isNightViews,
            hasSurvivorViews,
            isInMoveDelayViews,
            AttackRangeShapeViews,
            ShowAttackRangeViews
        );
    }

    /// <summary>
    /// Stores one condition and works out the result from all three, so they may change in any
    /// order. In combat with a guard stationed the range shows; once a move delay begins it is
    /// hidden, and it returns when the delay is removed.
    /// </summary>
    void ShowCondition(BoolViews condition, bool value)
    {
        condition.Value = value;
        ShowAttackRangeViews.Value = isNightViews.Value && hasSurvivorViews.Value && !isInMoveDelayViews.Value;
    }
}
