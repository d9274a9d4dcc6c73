/*
 * Builds the cone that a weapon covers from a survivor spot and tests whether a unit's hitbox
 * touches it. The cone is made around the origin, and the reach test then moves it to the spot's
 * place in the world. Nothing is stored between calls, and no entity is changed.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface IAttackRangeService
{
    /// <summary>The cone in which a weapon reaches enemies, seen from the survivor's spot.</summary>
    Shape2D CalculateRangeShape(
        CoreContext coreContext,
        MetaContext metaContext,
        IBonusesService bonusesService,
        CoreEntity spotEntity,
        float weaponRange,
        float spotMultiplier,
        float spotViewAngle
    );

    /// <summary>Whether a survivor could hit the unit if he stood in that spot.</summary>
    bool CanSurvivorReachUnitInSurvivorSpot(
        CoreContext coreContext,
        MetaContext metaContext,
        IBonusesService bonusesService,
        CoreEntityId unitId,
        CoreEntityId survivorId,
        CoreEntityId spotId
    );
}

public sealed class AttackRangeService : IAttackRangeService
{
    public Shape2D CalculateRangeShape(
        CoreContext coreContext,
        MetaContext metaContext,
        IBonusesService bonusesService,
        CoreEntity spotEntity,
        float weaponRange,
        float spotMultiplier,
        float spotViewAngle
    )
    {
        // Only spots in a tower get the range bonus, and it changes the multiplier, not the
        // weapon's range. A spot without a building keeps the multiplier it came with.
        if (coreContext.BuildingOf(spotEntity)?.BuildingTemplate.BuildingClass == BuildingClass.Tower)
            spotMultiplier = bonusesService.ApplyBonus(metaContext, spotMultiplier, AllBonusTypes.RangeTower);
        // A weapon range of 10 and a multiplier of 1.2 give a cone 12 long. It has no position or
        // rotation yet, so the caller must place it.
        return Shape2D.Cone(Vector2.Zero, spotMultiplier * weaponRange, rotation: 0, spotViewAngle);
    }

    public bool CanSurvivorReachUnitInSurvivorSpot(
        CoreContext coreContext,
        MetaContext metaContext,
        IBonusesService bonusesService,
        CoreEntityId unitId,
        CoreEntityId survivorId,
        CoreEntityId spotId
    )
    {
        // Whether the survivor is in the spot, or anybody else is, plays no part, since the
        // question is what would happen if he stood there. He does need an equipped weapon that
        // can hurt the unit.
        if (
            coreContext.TryGetEntityWithId(unitId) is not { HasHitbox: true } unit
            || coreContext.TryGetEntityWithId(spotId) is not { } spot
            || coreContext.TryGetEntityWithEquippedBy(survivorId) is not { } weapon
            || !weapon.CanHurt(unit)
        )
            return false;

        var cone = CalculateRangeShape(
            coreContext,
            metaContext,
            bonusesService,
            spot,
            weapon.Weapon.Range,
            spot.SurvivorSpotAttackRangeMultiplier.Value,
            spot.SurvivorSpot.ViewAngle
        );
        // The order of the factors matters: once the spot is rotated, swapping them would put the
        // cone elsewhere.
        var stance = Transform2D.CreateTranslation(spot.SurvivorSpot.ViewOffset) * spot.Transform.Value;
        // Overlap is enough, so a unit whose centre lies outside the cone can still be reached at
        // its edge.
        return Shape2D.Overlaps(cone.Transform(stance), unit.Hitbox.Shape);
    }
}
