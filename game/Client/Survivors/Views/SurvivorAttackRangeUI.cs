/*
 * Shows a survivor's attack range as a shape, placed and turned by the transform of the spot the
 * survivor is stationed in. Two sources are chained: the survivor's entity tells which spot it is
 * in, and a second listener then follows that spot's transform. Whether the shape is visible
 * depends on combat, movement mode, a selected building and a running drag; each of their events
 * ends in UpdateShown, which works the answer out afresh. The two flags hold what the events have
 * reported.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>How far a guard shoots, laid out from the spot that guard stands on.</summary>
public sealed class SurvivorAttackRangeUI
    : CoreEntityStateView,
        IAttackRangeStateListener,
        IHeightStateListener,
        IStationedInSurvivorSpotStateListener,
        ITransformStateListener,
        ICombatContextStateListener,
        IInSurvivorMovementModeContextStateListener,
        ISelectedBuildingAddedOrRemovedEventListener,
        ISurvivorBeingDraggedInfoTargetListener
{
    public Vector3Views PositionViews = new();
    public FloatViews RotationViews = new();
    public Shape2DViews AttackRangeShapeViews = new();
    public BoolViews IsShownViews = new();
    public BoolViews IsNightViews = new();

    /// <summary>
    /// Kept in fields because UpdateShown needs both values at every event, while each event
    /// reports just one of them.
    /// </summary>
    bool isBuildingSelected;
    bool isBeingDragged;

    public void AttackRangeChanged(Shape2D newShape) => AttackRangeShapeViews.Value = newShape;

    public void AttackRangeRemoved() => AttackRangeShapeViews.Clear();

    /// <summary>
    /// Height is stored as negative Z, so a height of 2 gives Z = -2. X and Y are kept, since they
    /// come from the spot.
    /// </summary>
    public void HeightChanged(float newValue) => PositionViews.Value = PositionViews.Value with { Z = -newValue };

    public void HeightRemoved() => HeightChanged(0);

    /// <summary>
    /// Replace and not Add, so after a move from one spot to another the old spot no longer sets
    /// the position.
    /// </summary>
    public void StationedInSurvivorSpotChanged(CoreEntityId newSpotEntityId) =>
        listener!.ReplaceTransformStateListener(newSpotEntityId, this);

    /// <summary>
    /// The listener goes first; otherwise a later change of the spot that was left could overwrite
    /// the reset position.
    /// </summary>
    public void StationedInSurvivorSpotRemoved()
    {
        listener!.TryRemoveTransformStateListener();
        TransformRemoved();
    }

    public void TransformChanged(Transform2D newValue) =>
        (PositionViews.Value, RotationViews.Value) = (new(newValue.Position.Convert(), 0), newValue.ScaledRotation);

    public void TransformRemoved() =>
        (PositionViews.Value, RotationViews.Value) = (new(0, 0, PositionViews.Value.Z), 0);

    /// <summary>
    /// The new value is not used, because UpdateShown reads the combat state from the context. The
    /// same holds for the movement mode below.
    /// </summary>
    public void IsCombatChanged(bool newValue) => UpdateShown();

    public void IsInSurvivorMovementModeChanged(bool newValue) => UpdateShown();

    /// <summary>
    /// What matters is whether any building is selected, not which one.
    /// </summary>
    public void SelectedBuildingAddedOrRemoved(ICollection<CoreEntityId> entityIds)
    {
        isBuildingSelected = entityIds.Count > 0;
        UpdateShown();
    }

    /// <summary>
    /// Registered for this survivor as the target, so dragging another survivor doesn't hide this
    /// range.
    /// </summary>
    public void SurvivorBeingDraggedInfoAdded(UIEntityId entityId, SurvivorBeingDraggedInfoComponent component)
    {
        isBeingDragged = true;
        UpdateShown();
    }

    public void SurvivorBeingDraggedInfoRemoved(UIEntityId entityId, SurvivorBeingDraggedInfoComponent component)
    {
        isBeingDragged = false;
        UpdateShown();
    }

    /// <summary>
    /// The first three listeners and the last follow this survivor; the combat, movement mode and
    /// building ones follow shared state.
    /// </summary>
    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.AddAttackRangeStateListener(identifier, this);
        listener.AddHeightStateListener(identifier, this);
        listener.AddStationedInSurvivorSpotStateListener(identifier, this);
        listener.AddCombatContextStateListener(this);
        listener.AddInSurvivorMovementModeContextStateListener(this);
        listener.Add<ISelectedBuildingAddedOrRemovedEventListener>(this);
        listener.Add<ISurvivorBeingDraggedInfoTargetListener>(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        // Without this reset, the next survivor shown by this view would start with the flags of
        // the last one.
        isBuildingSelected = isBeingDragged = false;
        Views.Clear(IsNightViews, PositionViews, RotationViews, IsShownViews, AttackRangeShapeViews);
    }

    /// <summary>
    /// A selected building decides alone: the range is then shown in combat and hidden outside it,
    /// whatever the mode. With no building selected, movement mode must be on and this survivor not
    /// be dragged. So a selected building outside combat hides the range even in movement mode.
    /// </summary>
    void UpdateShown()
    {
        IsNightViews.Value = Core.IsCombat;
        IsShownViews.Value = isBuildingSelected ? Core.IsCombat : UI.IsInSurvivorMovementMode && !isBeingDragged;
    }
}
