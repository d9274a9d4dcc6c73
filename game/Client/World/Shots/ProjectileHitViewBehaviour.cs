/*
 * Shows a hit at its target, or at the hit entity itself if the target is gone.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ProjectileHitViewBehaviour : ShotEventViewBehaviour
{
    protected override void Initialize(CoreEntity entity)
    {
        var target = Placed(entity.ProjectileHit.TargetEntityId) ?? entity;
        var place = target.Transform.Value.Position;

        // A building is struck on the wall that faces the attacker.
        if (target.HasGridSize)
        {
            // A 2 by 2 building at (5, 5) hit from (0, 5.5) is struck at (4, 5.5).
            var half = target.GridSize.Value.ToVector2() / 2;
            place = Vector2.Clamp(entity.Transform.Value.Position, place - half, place + half);
        }
        Show(entity, target, place, target.HasProjectileHitHeight ? target.ProjectileHitHeight.Value : 0);
    }
}
