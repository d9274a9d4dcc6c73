namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Moves a free survivor to a spot that is attacked.</summary>
public interface IAutoDefendAIService
{
    /// <summary>
    /// Moves a free survivor to a spot that is attacked. Returns false when whoever stands there already shoots.
    /// </summary>
    bool TryMoveSurvivorToAttackedSpot(CoreEntity attackedSurvivorSpot);

    /// <summary>Returns true when there was a free survivor, even if the move was refused.</summary>
    bool FindClosestFreeSurvivorAndTryMove(CoreEntity spotEntity, CoreEntityId closestPossibleUnit);
}

public sealed class AutoDefendAIService(
    CoreContext core,
    MetaContext meta,
    CommandContext commands,
    ISurvivorSpotService spots,
    IAttackRangeService ranges,
    IBonusesService bonuses,
    ISurvivorSpotMovementService movement
) : IAutoDefendAIService
{
    public bool TryMoveSurvivorToAttackedSpot(CoreEntity attackedSurvivorSpot) =>
        core.OccupantOf(attackedSurvivorSpot) is not { HasAimTarget: true }
        && spots.GetClosestAttackingUnitToSurvivorSpot(core, attackedSurvivorSpot.id) is { } attacker
        && FindClosestFreeSurvivorAndTryMove(attackedSurvivorSpot, attacker.id);

    public bool FindClosestFreeSurvivorAndTryMove(CoreEntity spotEntity, CoreEntityId closestPossibleUnit)
    {
        var survivor = spots.GetClosestFreeSurvivorThatCanReachUnitInSurvivorSpot(
            core,
            meta,
            commands,
            closestPossibleUnit,
            spotEntity.id,
            ranges,
            bonuses
        );
        if (survivor is null)
            return false;

        spots.AutoDefendTryMoveSurvivor(core, commands, survivor, spotEntity, movement);
        return true;
    }
}
