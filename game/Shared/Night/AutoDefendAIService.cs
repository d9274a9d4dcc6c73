namespace Wrenfield.Dunmarrow.DMShared;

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
