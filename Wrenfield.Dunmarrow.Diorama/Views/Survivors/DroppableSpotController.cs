/*
 * Translates gestures on one survivor spot into select, deselect and swap commands. The controller
 * stores just the spot's entity id and looks up the spot and its occupant anew on each use, so the
 * answers follow the current state. Drops go through TryDropSurvivorUI and taps through
 * SwapWithSelectedSpot, and both end in Swap. SetUpForSpot has to come first, since without a
 * resolvable spot no swap is sent.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Turns a drop or a tap on a spot into commands.</summary>
public sealed class DroppableSpotController : DioramaBehaviour
{
    public BoolViews isOriginDropSpotViews = new();

    CoreEntityId spotEntityId;

    public static bool IsASurvivorSpotSelected => SelectedSpots.count > 0;

    public bool IsSelected => Spot is { IsSelected: true };
    public bool HasStationedSurvivor => Occupant is not null;
    public bool HasMovableSurvivor => Occupant is { } survivor && IsMovable(survivor);
    /// <summary>
    /// A drop swaps the two spots, so an occupant would have to move too: one who is dead, knocked
    /// out or under a move delay blocks the spot.
    /// </summary>
    public bool CanBeMovedTo => !HasStationedSurvivor || HasMovableSurvivor;

    static IGroup<CoreEntity> SelectedSpots =>
        Core.GetGroup(CoreMatcher.AllOf(CoreMatcher.SurvivorSpot, CoreMatcher.Selected));

    /// <summary>
    /// Null when the id no longer resolves, or resolves to an entity that isn't a survivor spot.
    /// </summary>
    CoreEntity? Spot => Core.TryGetEntityWithId(spotEntityId) is { HasSurvivorSpot: true } spot ? spot : null;
    CoreEntity? Occupant => Spot is { } spot ? Core.OccupantOf(spot) : null;

    public static bool IsMovable(CoreEntity survivor) =>
        survivor is { HasMoveDelay: false, IsDead: false, IsKnockedout: false };

    /// <summary>False for a survivor who stands on no spot.</summary>
    public static bool AreDifferentSurvivorSpots(SurvivorId from, DroppableSpotController to) =>
        SpotOf(from) is { } spot && spot != to.Spot;

    public static void DestroySurvivorUI(DraggedSurvivorUI dragged)
    {
        Destroy(dragged.SceneObject);
        // Destroying the dragged object also gives camera dragging back to the player.
        Singletons.Camera.EnableDrag = true;
    }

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
    }

    public void CleanUp() => spotEntityId = CoreEntityId.Empty;

    [SceneIgnore]
    public void TryTransferSurvivor(SurvivorId from) => Swap(SpotOf(from), Spot);

    [SceneIgnore]
    public void TryDropSurvivorUI(SurvivorId dragged)
    {
        // A drop on the survivor's own spot, or of one who stands on none, sends nothing and
        // leaves the selection alone.
        if (!AreDifferentSurvivorSpots(dragged, this))
            return;

        TryTransferSurvivor(dragged);
        DeselectSpotForSurvivor(dragged);
    }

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

    /// <summary>By night the input systems do this, for any tap near a spot.</summary>
    public void SwapWithSelectedSpot()
    {
        // Needs a selected spot to swap with; if there are several, the last in the group's list
        // is taken.
        if (!Core.IsDay || Spot is null || SelectedSpots.GetEntities() is not [.., var selected])
            return;

        Deselect(selected);
        Swap(Spot, selected);
    }

    void SelectBuilding()
    {
        if (Core.BuildingOf(Spot) is { } building)
            NewCommand().AddSelectCommand(building.id);
    }

    static CoreEntity? SpotOf(SurvivorId survivorId) =>
        Core.TryGetEntityWithSurvivor(survivorId) is { } survivor ? Core.SpotOf(survivor) : null;

    /// <summary>
    /// The spot and its occupant are separate entities, so each needs its own command.
    /// </summary>
    static void Deselect(CoreEntity spot)
    {
        NewCommand().AddDeselectCommand(spot.id);
        if (Core.OccupantOf(spot) is { } survivor)
            NewCommand().AddDeselectCommand(survivor.id);
    }

    static void Swap(CoreEntity? from, CoreEntity? to)
    {
        // Callers pass lookups that may have failed; if either spot is missing, no command is
        // made. The command names spots, not survivors, so one of them may be empty.
        if (from is not null && to is not null)
            NewCommand()
                .AddSwapSurvivorsCommand(
                    from.SurvivorSpot.SpotId,
                    to.SurvivorSpot.SpotId,
                    Singletons.SurvivorSpotMovementService.HasMoveDelay()
                );
    }
}
