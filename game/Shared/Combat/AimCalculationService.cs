/*
 * Answers by plain geometry, with one test for facing and one for distance; neither calls the
 * other, so a caller that needs both must ask both.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Whether a survivor may shoot back at the unit that attacks it.</summary>
public interface IAimCalculationService
{
    bool IsValidRevengeDirection(CoreEntity entity, CoreEntity targetEntity);
    bool IsValidRevengeDistance(Vector2 position, Shape2D unitHitboxShape, float range);
}

public sealed class AimCalculationService : IAimCalculationService
{
    public bool IsValidRevengeDirection(CoreEntity entity, CoreEntity targetEntity)
    {
        if (!entity.HasTransform || !targetEntity.HasTransform)
            return false;

        var stance = entity.Transform.Value;
        // The dot product is positive within 90 degrees to either side of the facing. A target
        // exactly sideways gives 0 and is refused.
        return Vector2.Dot(
                targetEntity.Transform.Value.Position - stance.Position,
                Vector2.FromRadians(stance.Rotation)
            ) > 0;
    }

    public bool IsValidRevengeDistance(Vector2 position, Shape2D unitHitboxShape, float range)
    {
        // Squares are compared to spare a root. Radius 1 and range 4 reach 5, so a squared
        // distance of exactly 25 still counts.
        var reach = unitHitboxShape.Radius + range;
        return Vector2.DistanceSquared(position, unitHitboxShape.Offset) <= reach * reach;
    }
}
