/*
 * Takes a projectile from its choice of victims to the damage. Each victim gets a hit entity with
 * a DelayedProjectileHit, which becomes a ProjectileHit when its tick comes, and that in turn
 * creates damage entities. Applying and removing a ProjectileHit stand before the system that
 * creates it, so a new one lasts until the next pass and the effect systems can see it in between.
 * An entity with a RepetitiveProjectileHit gets a new delay after each hit and so goes round
 * again.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(ApplyProjectileHitDamageSystem),
    typeof(RemoveProjectileHitSystem),
    typeof(DestroyEntitiesWhenProjectileHitRemovedSystem),
    typeof(CreateDelayedProjectileHitsForProjectilesSystem),
    typeof(CreateProjectileHitsForExpiredDelayedProjectileHitsSystem),
    typeof(AddDelayedProjectileHitsForRepetitiveProjectileHitsWithoutDelayedProjectileHitsSystem)
)]
public sealed partial class ProjectileHitFeature : Feature;

sealed class ApplyProjectileHitDamageSystem(CoreContext core, IQuadTreeReadOnly<CoreEntity> grid)
    : AddedSystem(core, CoreMatcher.ProjectileHit)
{
    readonly AreaSearch search = new(grid);

    protected override void ExecuteOnEach(CoreEntity entity)
    {
        var hit = entity.ProjectileHit;
        // A hit without damage, or whose victim is gone, creates nothing here. It is still removed
        // afterwards like the others.
        if (hit.Damage.damage == 0 || Core.TryGetEntityWithId(hit.TargetEntityId) is not { } target)
            return;

        // Without an area the hit touches just its target, and PossibleTargets isn't asked.
        if (hit.AreaOfEffect <= 0)
        {
            Hurt(target, entity);
            return;
        }

        // The splash is centred on the target, which therefore needs a Transform. The target has
        // no special place in it: it is hurt if the search finds it and its kind is among the
        // possible ones.
        var area = Shape2D.Circle(Vector2.Zero, hit.AreaOfEffect).Transform(target.Transform.Value);
        if ((hit.PossibleTargets & DamageTargetType.Unit) != 0)
        {
            foreach (var unit in search.Inside(area, static near => near.IsUnit))
                Hurt(unit, entity);
        }
        if ((hit.PossibleTargets & DamageTargetType.Building) != 0)
        {
            foreach (var building in search.Inside(area, static near => near.IsBuilding))
                Hurt(building, entity);
        }
    }

    /// <summary>
    /// Doesn't touch health, but creates a damage entity that names victim and instigator. The link
    /// to the hit entity lets HandDownSystem find the hit from its damage.
    /// </summary>
    void Hurt(CoreEntity victim, CoreEntity hitEntity)
    {
        var hit = hitEntity.ProjectileHit;
        if (!hit.Damage.CanHurt(victim))
            return;

        var damage = Core.CreateEntity();
        damage.AddDamage(hit.Damage, victim.id, hit.InstigatorEntityId);
        damage.AddPartOfProjectileHit(hitEntity.id);
    }
}

/// <summary>
/// Must come after the damage is applied. The removal is also what wakes
/// DestroyEntitiesWhenProjectileHitRemovedSystem.
/// </summary>
sealed class RemoveProjectileHitSystem(CoreContext core) : AddedSystem(core, CoreMatcher.ProjectileHit)
{
    protected override void ExecuteOnEach(CoreEntity hit) => hit.RemoveProjectileHit();
}

sealed class DestroyEntitiesWhenProjectileHitRemovedSystem(CoreContext core)
    : RemovedSystem(core, CoreMatcher.ProjectileHit)
{
    protected override void ExecuteOnEach(CoreEntity hit)
    {
        // Hit entities made for a projectile carry this flag and end after one strike. Those
        // without it live on, which a repeating hit depends on.
        if (hit.IsDestroyWhenProjectileHitRemoved)
            hit.IsDestroy = true;
    }
}

/// <summary>
/// A projectile doesn't fly. It chooses its victims at once, the aimed one first and then the nearest in its cone,
/// and each hit waits for as long as the flight would take.
/// </summary>
sealed class CreateDelayedProjectileHitsForProjectilesSystem(CoreContext core, IQuadTreeReadOnly<CoreEntity> grid)
    : AddedSystem(core, CoreMatcher.Projectile)
{
    readonly AreaSearch search = new(grid);
    readonly PooledPriorityQueue<CoreEntity> nearestFirst = new();

    protected override void ExecuteOnEach(CoreEntity entity)
    {
        var projectile = entity.Projectile;

        // A negative pierce means any number of victims: the hits are counted down, and only 0 ends them.
        var hitsLeft = projectile.ProjectileInfo.pierce;
        // If the aimed target is gone, has no hitbox or can't be hurt by this damage, nobody else
        // is hit either. The projectile then has no hits and is destroyed on that ground.
        if (
            hitsLeft == 0
            || entity is not { HasTarget: true, HasTransform: true }
            || Core.TryGetEntityWithId(entity.Target.EntityId) is not { HasHitbox: true } target
            || !projectile.ProjectileInfo.damageInfo.CanHurt(target)
        )
            return;

        var muzzle = entity.Transform.Value.Position;
        var cone = Shape2D.Cone(muzzle, projectile.Range, rotation: 0, projectile.EffectAngle);
        // The cone opens from the muzzle towards the centre of the aimed target's hitbox.
        cone.Direction = target.Hitbox.Shape.Offset - muzzle;

        // An aimed unit counts even when it is dead: an exploder aims at its own body.
        var isFairGame = target.IsUnit || (!target.IsDead && projectile.PossibleTargets.Includes(target));
        // A sniping projectile hits its target whatever the cone and the possible targets say.
        if (projectile.SnipeTarget || (isFairGame && IsInCone(target, cone)))
        {
            CreateHit(entity, target);
            // With a pierce of 1 the aimed hit ends it, and with 3 two hits are left for the
            // others. A target outside the cone uses up none.
            if (--hitsLeft == 0)
                return;
        }

        // The queue is shared between projectiles, and the loop below may stop with victims still
        // in it, so it must be emptied first.
        nearestFirst.Clear();
        foreach (
            var other in search.Near(new(muzzle, projectile.Range), static near =>
                near is { HasHitbox: true, IsDead: false }
            )
        )
        {
            // The aimed target is left out, or it could be hit twice.
            if (other != target && projectile.PossibleTargets.Includes(other) && IsInCone(other, cone))
                nearestFirst.Enqueue(other, Vector2.Distance(muzzle, other.Hitbox.Shape.Offset));
        }
        for (; hitsLeft != 0 && nearestFirst.Count > 0; hitsLeft--)
            CreateHit(entity, nearestFirst.Dequeue());
    }

    static bool IsInCone(CoreEntity victim, in Shape2D cone)
    {
        var hitbox = victim.Hitbox.Shape;
        // A hitbox counts from its edge: with a range of 5 and a hitbox radius of 1, a centre up
        // to 6 away passes. This cheap test comes before the overlap test.
        var reach = cone.Radius + hitbox.Radius;
        return Vector2.DistanceSquared(cone.Offset, hitbox.Offset) <= reach * reach && Shape2D.Overlaps(hitbox, cone);
    }

    void CreateHit(CoreEntity entity, CoreEntity victim)
    {
        var (projectile, muzzle) = (entity.Projectile, entity.Transform.Value.Position);
        var speed = projectile.ProjectileInfo.projectileSpeed;
        // A speed of zero or less means no flight time and avoids a division by zero.
        var seconds = speed > 0 ? Vector2.Distance(muzzle, victim.Hitbox.Shape.Offset) / speed : 0;
        // At 20 ticks a second, say, a distance of 6 at speed 12 takes 0.5 seconds, so 10 ticks.
        // The minimum of 1 keeps the delay from expiring in the tick that creates it, before its
        // effect is set off.
        var ticks = Math.Max(1, Maths.RoundToEven(seconds * DunmarrowSimulation.TicksPerSecond));
        var now = (int)Core.Tick.CurrentTick;

        var hit = Core.CreateEntity();
        hit.AddDelayedProjectileHit(
            projectile.ProjectileInfo,
            now,
            now + ticks,
            victim.id,
            projectile.InstigatorEntityId,
            projectile.PossibleTargets
        );
        // This link is what keeps the projectile alive until the hit entity is gone.
        hit.AddPartOfProjectile(entity.id);
        hit.AddTransform(Transform2D.CreateTranslation(muzzle));
        hit.AddLocalHeight(entity.HasLocalHeight ? entity.LocalHeight.Value : 0);
        hit.IsDestroyWhenProjectileHitRemoved = true;
    }
}

sealed class CreateProjectileHitsForExpiredDelayedProjectileHitsSystem(CoreContext core)
    : TickEntitySystem(core, CoreMatcher.DelayedProjectileHit)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        var hit = entity.DelayedProjectileHit;
        // The end tick itself is due: a hit that ends at 40 still waits in tick 39 and strikes in
        // 40.
        if (hit.EndTick > Core.Tick.CurrentTick)
            return;

        // The values are copied out first because the component they come from is removed before
        // they are used.
        var (info, targetId, instigatorId, kinds) = (
            hit.ProjectileInfo,
            hit.TargetEntityId,
            hit.InstigatorEntityId,
            hit.PossibleTargets
        );
        entity.RemoveDelayedProjectileHit();
        entity.AddProjectileHit(
            info.areaOfEffect,
            targetId,
            instigatorId,
            info.damageInfo,
            kinds,
            info.projectileTemplateId
        );
    }
}

/// <summary>
/// Removing the delay makes the entity match again, and that starts the next round. With a Delay of
/// 30, a round begun at tick 100 strikes at 130 and the next at 160.
/// </summary>
sealed class AddDelayedProjectileHitsForRepetitiveProjectileHitsWithoutDelayedProjectileHitsSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.RepetitiveProjectileHit).NoneOf(CoreMatcher.DelayedProjectileHit))
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        var hit = entity.RepetitiveProjectileHit;
        var now = (int)Core.Tick.CurrentTick;
        entity.AddDelayedProjectileHit(
            hit.ProjectileInfo,
            now,
            now + hit.Delay,
            hit.TargetEntityId,
            hit.InstigatorEntityId,
            hit.PossibleTargets
        );
    }
}
