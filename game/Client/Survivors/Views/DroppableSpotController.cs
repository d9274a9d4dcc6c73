/*
 * Stands for one survivor spot and answers whether a survivor can be moved there, and it issues
 * the commands that swap survivors or change the selection. SetUpForSpot binds it to a spot
 * entity, and the listener then supplies the spot id that swaps need. Spot and occupant are looked
 * up anew at each question, so the answers follow the current state. The methods here don't move
 * anybody themselves; they create commands through NewCommand. CleanUp ends the binding.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Turns a drop or a tap on a spot into commands.</summary>
public sealed class DroppableSpotController : DioramaBehaviour, ISurvivorSpotStateListener
{
    public BoolViews isOriginDropSpotViews = new();

    IListenerHandle? listener;
    CoreEntityId spotEntityId;
    /// <summary>
    /// Comes from the listener and not from SetUpForSpot, and is Empty again when the spot
    /// component is removed. spotEntityId names the entity, while this id is what swap commands
    /// take.
    /// </summary>
    SurvivorSpotId spotId;

    public static bool IsASurvivorSpotSelected => SelectedSpots.count > 0;

    public bool IsSelected => Spot is { IsSelected: true };
    public bool HasStationedSurvivor => Occupant is not null;
    public bool HasMovableSurvivor => Occupant is { } survivor && IsMovable(survivor);
    /// <summary>
    /// An empty spot can take a survivor. An occupied one can only if its occupant is able to
    /// leave, because a move is a swap.
    /// </summary>
    public bool CanBeMovedTo => !HasStationedSurvivor || HasMovableSurvivor;

    static IGroup<CoreEntity> SelectedSpots =>
        Core.GetGroup(CoreMatcher.AllOf(CoreMatcher.SurvivorSpot, CoreMatcher.Selected));

    /// <summary>
    /// Gives null for an unbound controller, and also when the entity exists but is no longer a
    /// spot.
    /// </summary>
    CoreEntity? Spot => Core.TryGetEntityWithId(spotEntityId) is { HasSurvivorSpot: true } spot ? spot : null;
    CoreEntity? Occupant => Spot is { } spot ? Core.OccupantOf(spot) : null;

    /// <summary>
    /// A survivor who is still under a move delay, dead or knocked out stays put.
    /// </summary>
    public static bool IsMovable(CoreEntity survivor) =>
        survivor is { HasMoveDelay: false, IsDead: false, IsKnockedout: false };

    /// <summary>
    /// Whether a survivor stands on another spot than this one. It is false for one who stands on none.
    /// </summary>
    public static bool AreDifferentSurvivorSpots(SurvivorId from, DroppableSpotController to) =>
        SpotOf(from) is { } spot && spot.SurvivorSpot.SpotId != to.spotId;

    public static void DestroySurvivorUI(DraggedSurvivorUI dragged)
    {
        Destroy(dragged.SceneObject);
        Singletons.Camera.EnableDrag = true;
    }

    /// <summary>
    /// Does nothing for a survivor who stands on no spot.
    /// </summary>
    public static void DeselectSpotForSurvivor(SurvivorId survivorId)
    {
        if (SpotOf(survivorId) is { } spot)
            Deselect(spot);
    }

    [SceneIgnore]
    public void SetUpForSpot(CoreEntityId spot)
    {
        isOriginDropSpotViews.Clear();
        spotEntityId = spot;
        ListenerHandles.Take(ref listener).AddSurvivorSpotStateListener(spot, this);
    }

    /// <summary>
    /// With both ids Empty, later questions find no spot and no occupant. It also runs when the
    /// object is destroyed.
    /// </summary>
    public void CleanUp()
    {
        ListenerHandles.Return(ref listener);
        (spotEntityId, spotId) = (CoreEntityId.Empty, SurvivorSpotId.Empty);
    }

    /// <summary>Does nothing, since <see cref="SurvivorSpotUI"/> decides what a tap means.</summary>
    [SceneIgnore]
    public void OnClick() { }

    /// <summary>
    /// Swaps whatever stands on the two spots, so an occupant of this spot goes to the one the
    /// survivor came from. A survivor without a spot has nothing to swap and is ignored.
    /// </summary>
    [SceneIgnore]
    public void TryTransferSurvivor(SurvivorId from)
    {
        if (SpotOf(from) is { } spot)
            Swap(spot.SurvivorSpot.SpotId, spotId);
    }

    /// <summary>
    /// Dropping a survivor on the spot it already holds must not create a command, so that case,
    /// and a survivor on no spot, end here.
    /// </summary>
    [SceneIgnore]
    public void TryDropSurvivorUI(SurvivorId dragged)
    {
        if (!AreDifferentSurvivorSpots(dragged, this))
            return;

        TryTransferSurvivor(dragged);
        DeselectSpotForSurvivor(dragged);
    }

    /// <summary>
    /// Deselects this spot alone, unlike Deselect, which also covers the survivor standing on it.
    /// </summary>
    public void DeselectSpotAndSelectBuilding()
    {
        NewCommand().AddDeselectCommand(spotEntityId);
        SelectBuilding();
    }

    [SceneIgnore]
    public void DeselectSpotForSurvivorAndSelectBuilding(SurvivorId survivorId)
    {
        if (SpotOf(survivorId) is { } spot)
            NewCommand().AddDeselectCommand(spot.id);
        SelectBuilding();
    }

    /// <summary>
    /// Lets the guards of this spot and the selected one change places by day. By night the input systems do that, for
    /// any tap near a spot.
    /// </summary>
    public void SwapWithSelectedSpot()
    {
        // The list pattern fails when no spot is selected and otherwise takes the last selected
        // one.
        if (!Core.IsDay || Spot is null || SelectedSpots.GetEntities() is not [.., var selected])
            return;

        Deselect(selected);
        Swap(spotId, selected.SurvivorSpot.SpotId);
    }

    /// <summary>
    /// Only the id matters for commands; direction, angle and offset are ignored.
    /// </summary>
    public void SurvivorSpotChanged(
        SurvivorSpotId newSpotId,
        float newViewDirection,
        float newViewAngle,
        Vector2 newViewOffset
    ) => spotId = newSpotId;

    public void SurvivorSpotRemoved() => spotId = SurvivorSpotId.Empty;

    protected override void OnDestroy() => CleanUp();

    void SelectBuilding()
    {
        // Without a bound spot or a building around it, nothing gets selected.
        if (Core.BuildingOf(Spot) is { } building)
            NewCommand().AddSelectCommand(building.id);
    }

    static CoreEntity? SpotOf(SurvivorId survivorId) =>
        Core.TryGetEntityWithSurvivor(survivorId) is { } survivor ? Core.SpotOf(survivor) : null;

    /// <summary>
    /// The survivor on the spot can be selected as well, so it gets a command of its own.
    /// </summary>
    static void Deselect(CoreEntity spot)
    {
        NewCommand().AddDeselectCommand(spot.id);
        if (Core.OccupantOf(spot) is { } survivor)
            NewCommand().AddDeselectCommand(survivor.id);
    }

    /// <summary>
    /// Whether the swap costs a delay is asked of the service at the time the command is created.
    /// </summary>
    static void Swap(SurvivorSpotId from, SurvivorSpotId to) =>
        NewCommand().AddSwapSurvivorsCommand(from, to, Singletons.SurvivorSpotMovementService.HasMoveDelay());
}
