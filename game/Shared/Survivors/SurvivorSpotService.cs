/*
 * Finds spots and guards for night defence, for touch input and for placing survivors, and orders
 * the moves between spots. The searches only read the contexts and return null when nothing fits.
 * AutoDefendTryMoveSurvivor is the one method that writes: it creates a swap command and marks
 * both spots as busy. The searches for a free survivor look at the same marks, so a guard whose
 * spot is already part of a move isn't picked again.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface ISurvivorSpotService
{
    CoreEntity? GetFirstEmptySurvivorSpotOrNull(CoreContext coreContext);

    CoreEntity? GetRandomSurvivorSpotSuitableForSurvivor(
        CoreContext coreContext,
        CoreEntityId currentSurvivorSpotId,
        IRandomNumberService randomNumberService
    );

    CoreEntity? GetFreeSurvivorSpotInSaveBuilding(CoreContext coreContext);

    CoreEntity? GetFreeSurvivorThatCanReachUnitInSurvivorSpot(
        CoreContext coreContext,
        MetaContext metaContext,
        CommandContext commandContext,
        CoreEntityId unitId,
        CoreEntityId spotId,
        IAttackRangeService attackRangeService,
        IBonusesService bonusesService
    );

    CoreEntity? GetClosestFreeSurvivorThatCanReachUnitInSurvivorSpot(
        CoreContext coreContext,
        MetaContext metaContext,
        CommandContext commandContext,
        CoreEntityId unitId,
        CoreEntityId spotId,
        IAttackRangeService attackRangeService,
        IBonusesService bonusesService
    );

    List<CoreEntity> GetAllSurvivorSpotsOfBuilding(CoreContext coreContext, BuildingId buildingId);

    /// <summary>
    /// Sends a survivor to a spot. False while another move already takes one of the two spots.
    /// </summary>
    bool AutoDefendTryMoveSurvivor(
        CoreContext coreContext,
        CommandContext commandContext,
        CoreEntity survivorEntity,
        CoreEntity newSpotEntity,
        ISurvivorSpotMovementService survivorSpotMovementService
    );

    CoreEntity? GetClosestAttackingUnitToSurvivorSpot(CoreContext coreContext, CoreEntityId spotId);

    /// <summary>The spot that a touch means.</summary>
    CoreEntity? GetBestFittingSurvivorSpotInRange(
        CoreContext coreContext,
        float tolerance,
        Vector2 position,
        float sensitivity
    );
}

public sealed class SurvivorSpotService : ISurvivorSpotService
{
    /// <summary>
    /// Lowest building health at which GetFreeSurvivorSpotInSaveBuilding still offers a spot: 0.2
    /// passes, 0.19 does not.
    /// </summary>
    const float MinShelterHealth = 0.2f;
    const float TouchReach = 1.5f;

    static readonly GameBoardTransformService Board = new();

    /// <summary>
    /// Has no demand for SafeSurvivorSpot, unlike SafeSpots, so a touch can also pick a spot on a
    /// badly damaged building.
    /// </summary>
    static readonly IMatcher<CoreEntity> OpenSpots = CoreMatcher.AllOf(
        CoreMatcher.SurvivorSpot,
        CoreMatcher.SurvivorCanMoveInSpot
    );

    /// <summary>Posts to which guards can be sent, on buildings that won't fall soon.</summary>
    public static readonly IMatcher<CoreEntity> SafeSpots = CoreMatcher.AllOf(
        CoreMatcher.SurvivorSpot,
        CoreMatcher.SurvivorCanMoveInSpot,
        CoreMatcher.SafeSurvivorSpot
    );

    /// <summary>Guards who have nothing to shoot at, and could be sent to another spot.</summary>
    public static readonly IMatcher<CoreEntity> IdleSurvivors = CoreMatcher
        .AllOf(CoreMatcher.ActiveSurvivor, CoreMatcher.AvailableForNight, CoreMatcher.StationedInSurvivorSpot)
        .NoneOf(CoreMatcher.Dead, CoreMatcher.AimTarget, CoreMatcher.MoveDelay, CoreMatcher.Knockedout);

    public CoreEntity? GetFirstEmptySurvivorSpotOrNull(CoreContext coreContext)
    {
        CoreEntity? first = null;
        foreach (var spot in coreContext.GetGroup(CoreMatcher.SurvivorSpot))
        {
            // Comparing ids makes the result independent of the group's order: the empty spot with
            // the lowest SpotId wins. Safety and SurvivorCanMoveInSpot play no part here.
            if (
                coreContext.OccupantOf(spot) is null
                && (first is null || spot.SurvivorSpot.SpotId.CompareTo(first.SurvivorSpot.SpotId) < 0)
            )
                first = spot;
        }
        return first;
    }

    /// <summary>
    /// Picks among the safe spots other than the current one. Occupied spots can be drawn too, so
    /// the caller must be ready for a spot that has a guard.
    /// </summary>
    public CoreEntity? GetRandomSurvivorSpotSuitableForSurvivor(
        CoreContext coreContext,
        CoreEntityId currentSurvivorSpotId,
        IRandomNumberService randomNumberService
    )
    {
        var spots = coreContext.GetGroup(SafeSpots);
        // The current spot may be gone or no longer safe. Then it isn't in the group, and taking
        // it off the count would leave one candidate out of the draw.
        var isCurrentAmongThem =
            coreContext.TryGetEntityWithId(currentSurvivorSpotId) is { } current && SafeSpots.Matches(current);
        var others = spots.count - (isCurrentAmongThem ? 1 : 0);
        if (others == 0)
            return null;

        var toSkip = randomNumberService.GetRandomInteger(0, others);
        foreach (var spot in spots)
        {
            // The current spot fails the first test, so it doesn't use up a skip. With spots A, B
            // and C, B being current and toSkip 1, A lowers it to 0, B is passed over and C is
            // returned.
            if (spot.id != currentSurvivorSpotId && toSkip-- == 0)
                return spot;
        }
        return null;
    }

    public CoreEntity? GetFreeSurvivorSpotInSaveBuilding(CoreContext coreContext)
    {
        foreach (var spot in coreContext.GetGroup(SafeSpots))
        {
            // A spot whose building can't be found fails the pattern as well. Cellars are left out
            // even when their spots are empty and marked safe.
            if (
                coreContext.OccupantOf(spot) is null
                && coreContext.BuildingOf(spot)
                    is { Health.Value: >= MinShelterHealth, BuildingTemplate.BuildingClass: not BuildingClass.Cellar }
            )
                return spot;
        }
        return null;
    }

    public CoreEntity? GetFreeSurvivorThatCanReachUnitInSurvivorSpot(
        CoreContext coreContext,
        MetaContext metaContext,
        CommandContext commandContext,
        CoreEntityId unitId,
        CoreEntityId spotId,
        IAttackRangeService attackRangeService,
        IBonusesService bonusesService
    )
    {
        // Returns the first match in the group's order, with no regard to distance. The range
        // service is asked only about survivors who can be sent at all.
        foreach (var survivor in coreContext.GetGroup(IdleSurvivors))
        {
            if (
                CanBeSentTo(coreContext, commandContext, survivor, spotId)
                && attackRangeService.CanSurvivorReachUnitInSurvivorSpot(
                    coreContext,
                    metaContext,
                    bonusesService,
                    unitId,
                    survivor.id,
                    spotId
                )
            )
                return survivor;
        }
        return null;
    }

    public CoreEntity? GetClosestFreeSurvivorThatCanReachUnitInSurvivorSpot(
        CoreContext coreContext,
        MetaContext metaContext,
        CommandContext commandContext,
        CoreEntityId unitId,
        CoreEntityId spotId,
        IAttackRangeService attackRangeService,
        IBonusesService bonusesService
    )
    {
        // Distances are measured from the target spot, so without its transform there is no
        // answer.
        if (coreContext.TryGetEntityWithId(spotId) is not { HasTransform: true } spot)
            return null;

        var nearest = new Nearest(spot.Transform.Value.Position);
        foreach (var survivor in coreContext.GetGroup(IdleSurvivors))
        {
            if (
                CanBeSentTo(coreContext, commandContext, survivor, spotId)
                && coreContext.SpotOf(survivor) is { } currentSpot
                && attackRangeService.CanSurvivorReachUnitInSurvivorSpot(
                    coreContext,
                    metaContext,
                    bonusesService,
                    unitId,
                    survivor.id,
                    spotId
                )
            )
                nearest.Consider(survivor, standingAt: currentSpot);
        }
        // Stays null when no survivor passed the tests above.
        return nearest.Entity;
    }

    /// <summary>
    /// Builds a new list, so the caller can change the building's parts while walking through it.
    /// </summary>
    public List<CoreEntity> GetAllSurvivorSpotsOfBuilding(CoreContext coreContext, BuildingId buildingId) =>
        [.. coreContext.GetEntitiesWithPartOfBuilding(buildingId).Where(part => part.HasSurvivorSpot)];

    /// <summary>
    /// Moves nobody by itself: it only creates commands. The marks on both spots make a further
    /// call for either of them return false for as long as those command entities exist.
    /// </summary>
    public bool AutoDefendTryMoveSurvivor(
        CoreContext coreContext,
        CommandContext commandContext,
        CoreEntity survivorEntity,
        CoreEntity newSpotEntity,
        ISurvivorSpotMovementService survivorSpotMovementService
    )
    {
        // A survivor without a spot can't be swapped, so that also gives false. Both ends are
        // checked before anything is created, which means a refused move leaves no command behind.
        if (
            coreContext.SpotOf(survivorEntity) is not { } spot
            || IsBusy(commandContext, newSpotEntity.id)
            || IsBusy(commandContext, spot.id)
        )
            return false;

        commandContext.CreateEntity().AddSurvivorAISpotActionCommand(newSpotEntity.id);
        // If the survivor already stands in the target spot, both ids are the same, and one mark
        // is enough for IsBusy to find.
        if (spot != newSpotEntity)
            commandContext.CreateEntity().AddSurvivorAISpotActionCommand(spot.id);
        // The swap names spots by their SpotId, while the marks above use entity ids. The two must
        // not be mixed up.
        commandContext
            .CreateEntity()
            .AddSwapSurvivorsCommand(
                spot.SurvivorSpot.SpotId,
                newSpotEntity.SurvivorSpot.SpotId,
                survivorSpotMovementService.HasMoveDelay()
            );
        return true;
    }

    public CoreEntity? GetClosestAttackingUnitToSurvivorSpot(CoreContext coreContext, CoreEntityId spotId)
    {
        // Units aim at the entity named in AimTargetableByUnits, not necessarily at the spot
        // itself, so attackers are looked up by that target.
        if (coreContext.TryGetEntityWithId(spotId) is not { HasAimTargetableByUnits: true, HasTransform: true } spot)
            return null;

        var nearest = new Nearest(spot.Transform.Value.Position);
        foreach (var attacker in coreContext.GetEntitiesWithAimTarget(spot.AimTargetableByUnits.AimTarget))
        {
            // A dead unit can still hold its aim target and must not count as an attacker.
            if (attacker is { IsUnit: true, IsDead: false })
                nearest.Consider(attacker);
        }
        return nearest.Entity;
    }

    /// <summary>
    /// The position has to be in cell coordinates, because CellBehind gives each spot in those.
    /// Spots are compared where they appear to be on the ground, not where they stand.
    /// </summary>
    public CoreEntity? GetBestFittingSurvivorSpotInRange(
        CoreContext coreContext,
        float tolerance,
        Vector2 position,
        float sensitivity
    )
    {
        // A tolerance of 0.5 gives a reach of 0.5 + 1.5 = 2.
        var nearest = new Nearest(position, tolerance + TouchReach);
        foreach (var spot in coreContext.GetGroup(OpenSpots))
            nearest.Consider(spot, CellBehind(coreContext, spot));
        return nearest.Entity;
    }

    // A finger on a roof points at the ground some cells behind the building.
    static Vector2 CellBehind(CoreContext core, CoreEntity spot)
    {
        var board = core.GameBoard.Transform;
        // The height goes in negated: a spot at height 3 is converted with -3, one without a
        // height with 0. The world position is then flattened and turned back into cells, which
        // gives the shifted point.
        var seen = Board.CellCoordinatesToWorldPosition(
            spot.Transform.Value.Position,
            spot.HasHeight ? -spot.Height.Value : 0,
            board
        );
        return Board.WorldPosition2DToCellCoordinates(seen.ToVector2(), board);
    }

    /// <summary>
    /// Expects a survivor with StationedInSurvivorSpot, which IdleSurvivors ensures. Refuses one
    /// who is already in the target spot, is being dragged by the player, or whose own spot is part
    /// of a move. Whether the target spot is busy is left to AutoDefendTryMoveSurvivor.
    /// </summary>
    static bool CanBeSentTo(CoreContext core, CommandContext commands, CoreEntity survivor, CoreEntityId spotId)
    {
        var currentSpotId = survivor.StationedInSurvivorSpot.SpotEntityId;
        return currentSpotId != spotId
            && core.TryGetEntityWithDraggedSurvivor(survivor.Survivor.SurvivorId) is null
            && !IsBusy(commands, currentSpotId);
    }

    /// <summary>
    /// Takes the entity id of the spot, as stored in the mark, not its SpotId.
    /// </summary>
    static bool IsBusy(CommandContext commands, CoreEntityId spotId) =>
        commands.TryGetEntityWithSurvivorAISpotActionCommand(spotId) is not null;
}

/// <summary>Without a base editor every move is a walk.</summary>
public sealed class WalkingSurvivorSpotMovementService : ISurvivorSpotMovementService
{
    public bool HasMoveDelay() => true;
}
