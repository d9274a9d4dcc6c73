/*
 * Answers questions of reach and direction from positions, hitboxes and range cones. The services
 * keep no state, so each answer depends on the arguments and the entities as they are at the call.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public sealed class AimCalculationService : IAimCalculationService
{
    public bool IsValidRevengeDirection(CoreEntity entity, CoreEntity targetEntity)
    {
        if (!entity.HasTransform || !targetEntity.HasTransform)
            return false;

        var stance = entity.Transform.Value;
        // A positive dot product means that the target lies less than 90 degrees from where the
        // entity faces. Exactly sideways, or on the same spot, gives 0 and is refused.
        return Vector2.Dot(
                targetEntity.Transform.Value.Position - stance.Position,
                Vector2.FromRadians(stance.Rotation)
            ) > 0;
    }

    public bool IsValidRevengeDistance(Vector2 position, Shape2D unitHitboxShape, float range)
    {
        // Range is measured to the edge of the hitbox: a radius of 1 and a range of 4 reach a
        // centre 5 away, that distance included.
        var reach = unitHitboxShape.Radius + range;
        return Vector2.DistanceSquared(position, unitHitboxShape.Offset) <= reach * reach;
    }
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
        // A spot that belongs to no building gives null here and keeps its multiplier, as does one
        // in a building of another class.
        if (coreContext.BuildingOf(spotEntity)?.BuildingTemplate.BuildingClass == BuildingClass.Tower)
            spotMultiplier = bonusesService.ApplyBonus(metaContext, spotMultiplier, AllBonusTypes.RangeTower);
        // The cone lies at the origin, unrotated, so the caller has to move it into place. A
        // multiplier of 1.5 and a weapon range of 6 give a radius of 9.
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
        // A missing unit, spot or equipped weapon means no, and so does a weapon that can't hurt
        // the unit.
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
        // The view offset is combined with the spot's transform, so that the cone starts at the
        // spot's viewpoint and turns with the spot.
        var stance = Transform2D.CreateTranslation(spot.SurvivorSpot.ViewOffset) * spot.Transform.Value;
        return Shape2D.Overlaps(cone.Transform(stance), unit.Hitbox.Shape);
    }
}
