/*
 * Drives the marker of one guard spot: where it stands, which way it looks, whether it is visible
 * and who is on it. InitializeListener subscribes to the spot's own entity and to game-wide
 * contexts, and the callbacks copy the changes into views. Anything that bears on visibility ends
 * in UpdateShowSpots. The arrival of a guard sets up the child survivor view and drag controller,
 * and Vacate undoes that when the guard leaves or the view is cleaned up.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;
using CoreListener = Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The marker of a place where a guard can stand, and the handle by which the one on it is picked up.</summary>
public sealed class SurvivorSpotUI
    : CoreEntityStateView,
        ISurvivorSpotStateListener,
        IStationedInSurvivorSpotTargetListener,
        ITransformStateListener,
        IHeightStateListener,
        CoreListener.ISelectedStateListener,
        IInSurvivorMovementModeContextStateListener,
        ISelectedBuildingAddedOrRemovedEventListener,
        IHoveredSurvivorSpotContextStateListener,
        IConsumableSelectedContextStateListener,
        ISurvivorCanMoveInSpotStateListener,
        IDefeatContextStateListener
{
    public SurvivorUI? SurvivorUI;
    public DraggableSurvivorController? DraggableSurvivorController;
    public DroppableSpotController? DroppableSpotController;
    public Vector3Views positionViews = new();
    public FloatViews viewAngleViews = new();

    /// <summary>In degrees.</summary>
    public FloatViews rotationViews = new();
    public BoolViews isShownViews = new();
    public BoolViews selectedViews = new();
    public BoolViews hasSurvivorViews = new();
    public BoolViews nightViews = new();
    public BoolViews isSnappedViews = new();
    public FloatViews dragDistanceViews = new();
    public BoolViews survivorCanMoveInSpotViews = new();

    /// <summary>
    /// The guard who arrived last, which is how a late departure of the one before is told apart.
    /// </summary>
    CoreEntityId occupantId;
    bool isBuildingSelected;
    /// <summary>
    /// The spot's own angle and direction, kept apart from the views because SetViewValues is
    /// public and can overwrite what is shown. They are put back when the guard leaves.
    /// </summary>
    float viewAngle;
    float viewDirection;

    /// <summary>
    /// A click on the selected spot drops the selection in favour of the building. If another spot
    /// is selected and this one can be moved to, the two swap. Otherwise the guard here is
    /// selected, and this is also where a missing DroppableSpotController leads.
    /// </summary>
    public void OnClick()
    {
        if (DroppableSpotController is { IsSelected: true } selected)
            selected.DeselectSpotAndSelectBuilding();
        else if (DroppableSpotController is { CanBeMovedTo: true } target && IsASurvivorSpotSelected())
            target.SwapWithSelectedSpot();
        else
            DraggableSurvivorController?.Select();
    }

    public static bool IsASurvivorSpotSelected() => DroppableSpotController.IsASurvivorSpotSelected;

    [SceneIgnore]
    public void SetViewValues(float angle, float rotation) =>
        (viewAngleViews.Value, rotationViews.Value) = (angle, rotation);

    public void UpdateShowSpots()
    {
        nightViews.Value = Core.HasNight;
        // Defeat or a selected consumable hides the spot whatever else holds. With a building
        // selected only night counts, so by day the spot is hidden even in movement mode; with
        // none selected only movement mode counts.
        isShownViews.Value =
            !Core.HasDefeat
            && !UI.IsConsumableSelected
            && (isBuildingSelected ? Core.HasNight : UI.IsInSurvivorMovementMode);
    }

    /// <summary>
    /// Takes the angle from the spot, but the rotation shown is the direction last read from the
    /// transform, which TransformChanged keeps up to date.
    /// </summary>
    public void SurvivorSpotChanged(
        SurvivorSpotId newSpotId,
        float newViewDirection,
        float newViewAngle,
        Vector2 newViewOffset
    ) => SetViewValues(viewAngle = newViewAngle, viewDirection);

    public void SurvivorSpotRemoved() => SetViewValues(0, 0);

    public void TransformChanged(Transform2D newValue)
    {
        // Z belongs to HeightChanged and is carried over, so position and height can arrive in
        // either order without undoing each other.
        positionViews.Value = new(newValue.Position.Convert(), positionViews.Value.Z);
        // The rotation comes in radians and is stored in degrees, so a quarter turn of about 1.571
        // becomes 90.
        rotationViews.Value = viewDirection = float.RadiansToDegrees(newValue.ScaledRotation);
    }

    public void TransformRemoved() => positionViews.Value = new(0, 0, positionViews.Value.Z);

    /// <summary>
    /// Height is negated on the Z axis: a height of 2 puts the marker at Z -2. X and Y are kept.
    /// </summary>
    public void HeightChanged(float newValue) => positionViews.Value = positionViews.Value with { Z = -newValue };

    public void HeightRemoved() => HeightChanged(0);

    public void IsSelectedChanged(bool newValue) => selectedViews.Value = newValue;

    public void IsSurvivorCanMoveInSpotChanged(bool newValue) => survivorCanMoveInSpotViews.Value = newValue;

    /// <summary>
    /// The hovered spot is a single value for the whole game, so each marker compares it with its
    /// own id, and a move to another spot clears the flag here.
    /// </summary>
    public void HoveredSurvivorSpotChanged(CoreEntityId newCoreEntityId) =>
        isSnappedViews.Value = newCoreEntityId == RawValue;

    public void HoveredSurvivorSpotRemoved() => isSnappedViews.Value = false;

    public void IsInSurvivorMovementModeChanged(bool newValue) => UpdateShowSpots();

    public void IsConsumableSelectedChanged(bool newValue) => UpdateShowSpots();

    public void DefeatChanged(NightId newNightId, NightTypes newNightType) => UpdateShowSpots();

    public void DefeatRemoved() => UpdateShowSpots();

    /// <summary>
    /// An empty collection means that no building is selected. The flag must be stored first, as
    /// UpdateShowSpots reads it.
    /// </summary>
    public void SelectedBuildingAddedOrRemoved(ICollection<CoreEntityId> entityIds)
    {
        isBuildingSelected = entityIds.Count > 0;
        UpdateShowSpots();
    }

    public void StationedInSurvivorSpotAdded(CoreEntityId entityId, StationedInSurvivorSpotComponent component)
    {
        (occupantId, hasSurvivorViews.Value) = (entityId, true);
        SurvivorUI?.SetUpForSurvivor(entityId);
        DraggableSurvivorController?.SetUpForSurvivor(entityId);
    }

    public void StationedInSurvivorSpotRemoved(CoreEntityId entityId, StationedInSurvivorSpotComponent component)
    {
        // In a swap the next guard arrives before the last one has left, so the last one's leaving must not clear the
        // spot.
        if (entityId != occupantId)
            return;

        Vacate();
        // Shows the spot's own values again, in case others were set while the guard stood here.
        SetViewValues(viewAngle, viewDirection);
    }

    /// <summary>
    /// Listeners given the identifier follow this spot alone, and those without it follow state
    /// shared by the whole game, such as night, defeat and the hovered spot.
    /// </summary>
    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.AddSurvivorSpotStateListener(identifier, this);
        listener.AddStationedInSurvivorSpotTargetListener(identifier, this);
        listener.AddTransformStateListener(identifier, this);
        listener.AddSelectedStateListener(identifier, this);
        listener.AddNightContextStateListener(new NightWatch(_ => UpdateShowSpots()));
        listener.AddInSurvivorMovementModeContextStateListener(this);
        listener.Add<ISelectedBuildingAddedOrRemovedEventListener>(this);
        listener.AddHoveredSurvivorSpotContextStateListener(this);
        listener.AddHeightStateListener(identifier, this);
        listener.AddConsumableSelectedContextStateListener(this);
        listener.AddSurvivorCanMoveInSpotStateListener(identifier, this);
        listener.AddDefeatContextStateListener(this);
        DroppableSpotController?.SetUpForSpot(identifier);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        // Resets the occupant and hasSurvivorViews too, which is why they are missing from the
        // lists below.
        Vacate();
        Alive(DroppableSpotController)?.CleanUp();
        (isBuildingSelected, viewAngle, viewDirection) = (false, 0, 0);
        Views.Clear(positionViews, viewAngleViews, rotationViews, isSnappedViews, dragDistanceViews);
        Views.Clear(isShownViews, selectedViews, nightViews, survivorCanMoveInSpotViews);
    }

    void Vacate()
    {
        occupantId = CoreEntityId.Empty;
        hasSurvivorViews.Clear();
        Alive(SurvivorUI)?.CleanUp();
        Alive(DraggableSurvivorController)?.CleanUp();
    }
}
