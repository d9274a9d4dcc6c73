/*
 * Turns a weapon's ShotFired into a projectile entity, lets the hit systems pick its victims, and
 * sets off the effects for the moments of its way. A projectile lives for as long as some hit
 * entity refers to it through PartOfProjectile. The order of the children matters: the two
 * destroying systems stand before the creating one, so a new projectile gets its hits before they
 * count them. ShotFired is removed last, since both the creating system and the shot effect read
 * it.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(DestroyProjectileWithoutProjectileHitsOnProjectileAddedSystem),
    typeof(DestroyProjectileOnProjectileHitRemovedEntitySystem),
    typeof(ShotsFiredCreatesProjectileEntitySystem),
    typeof(ProjectileHitFeature),
    typeof(ProjectileEffectsFeature),
    typeof(RemoveShotFiredOnShotFiredSystem)
)]
public sealed partial class ProjectileFeature : Feature;

/// <summary>
/// Clears away projectiles that found no victim. It meets a projectile on the pass after its
/// creation, when the hit systems have already had their turn. Placed between creation and those
/// systems, it would destroy projectiles that were still waiting for their hits.
/// </summary>
sealed class DestroyProjectileWithoutProjectileHitsOnProjectileAddedSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.Projectile)
{
    protected override void ExecuteOnEach(CoreEntity projectile)
    {
        if (Core.GetEntitiesWithPartOfProjectile(projectile.id).Count == 0)
            projectile.IsDestroy = true;
    }
}

/// <summary>
/// Destroys a projectile when its last hit is gone: with three hits it stays through the first two
/// removals and goes on the third.
/// </summary>
sealed class DestroyProjectileOnProjectileHitRemovedEntitySystem(CoreContext core)
    : ChangeSystem(core.CreateCollector(CoreMatcher.PartOfProjectile.Removed()))
{
    readonly IGroup<CoreEntity> projectiles = core.GetGroup(CoreMatcher.Projectile);

    protected override void ExecuteOnce()
    {
        // An entity that has lost PartOfProjectile no longer tells which projectile it belonged
        // to, so the projectiles are gone through and their remaining hits counted.
        foreach (var projectile in projectiles)
        {
            if (core.GetEntitiesWithPartOfProjectile(projectile.id).Count == 0)
                projectile.IsDestroy = true;
        }
    }
}

sealed class ShotsFiredCreatesProjectileEntitySystem(CoreContext core, IProjectileFactory projectiles)
    : AddedSystem(core, CoreMatcher.ShotFired)
{
    protected override void ExecuteOnEach(CoreEntity weapon)
    {
        // Outside combat the shot makes no projectile, but ShotFired is still removed at the end
        // of the feature.
        if (!Core.IsCombat)
            return;

        var shot = weapon.ShotFired;
        var height = weapon.HasHeight ? weapon.Height.Value : 0;
        // The weapon needs a Transform here, because its position becomes the muzzle from which
        // the cone and the flight time are measured.
        projectiles.Create(
            Core,
            weapon.Transform.Value.Position,
            height,
            shot.TargetEntityId,
            shot.InstigatorEntityId,
            weapon
        );
    }
}

[Children(
    typeof(ShotFiredCreatesShotFiredEffectSystem),
    typeof(ProjectileCreatesProjectileEffectSystem),
    typeof(DelayedProjectileHitCreatesDelayedProjectileHitEffectSystem),
    typeof(ProjectileHitCreatesProjectileHitEffectSystem)
)]
public sealed partial class ProjectileEffectsFeature : Feature;

/// <summary>Sets off the effect that a projectile's record names for one moment of its way.</summary>
abstract class ProjectileEffectSystem(
    CoreContext core,
    MetaContext meta,
    IEffectFactory effects,
    IMatcher<CoreEntity> moment
) : AddedSystem(core, moment)
{
    /// <summary>
    /// Picks, from the projectile's record, the effect id for the moment that the subclass listens
    /// to.
    /// </summary>
    protected abstract TemplateId EffectOf(ProjectileBalanceValues.Meta projectile);

    /// <summary>
    /// Shared path of the effect systems. The subclass says which projectile, who fired it and
    /// where the effect goes, and EffectOf then supplies the id.
    /// </summary>
    protected void SetOff(TemplateId projectileId, CoreEntityId instigatorId, CoreEntity? place)
    {
        // A null place is allowed and means no effect, so callers can pass the result of a lookup
        // straight in. An unknown projectile id ends the same way.
        if (
            !Core.IsCombat
            || place is not { HasTransform: true }
            || meta.Balance.TryGetProjectile(projectileId) is not { } projectile
        )
            return;

        var effectId = EffectOf(projectile.meta);
        // An empty id means that the record names no effect for this moment.
        if (!effectId.IsEmpty())
            effects.CreateEffectProjectileInstance(Core, meta, instigatorId, effectId, place.Transform.Value);
    }
}

sealed class ShotFiredCreatesShotFiredEffectSystem(CoreContext core, MetaContext meta, IEffectFactory effects)
    : ProjectileEffectSystem(core, meta, effects, CoreMatcher.ShotFired)
{
    protected override TemplateId EffectOf(ProjectileBalanceValues.Meta projectile) => projectile.shotFiredEffectId;

    protected override void ExecuteOnEach(CoreEntity weapon) =>
        SetOff(weapon.Weapon.ProjectileInfo.projectileTemplateId, weapon.ShotFired.InstigatorEntityId, weapon);
}

sealed class ProjectileCreatesProjectileEffectSystem(CoreContext core, MetaContext meta, IEffectFactory effects)
    : ProjectileEffectSystem(core, meta, effects, CoreMatcher.Projectile)
{
    protected override TemplateId EffectOf(ProjectileBalanceValues.Meta projectile) => projectile.projectileEffectId;

    protected override void ExecuteOnEach(CoreEntity entity) =>
        SetOff(entity.Projectile.ProjectileInfo.projectileTemplateId, entity.Projectile.InstigatorEntityId, entity);
}

sealed class DelayedProjectileHitCreatesDelayedProjectileHitEffectSystem(
    CoreContext core,
    MetaContext meta,
    IEffectFactory effects
) : ProjectileEffectSystem(core, meta, effects, CoreMatcher.DelayedProjectileHit)
{
    protected override TemplateId EffectOf(ProjectileBalanceValues.Meta projectile) =>
        projectile.delayedProjectileHitEffectId;

    protected override void ExecuteOnEach(CoreEntity entity)
    {
        var hit = entity.DelayedProjectileHit;
        // The effect is placed at the victim, not at the hit entity, which stands at the muzzle.
        SetOff(
            hit.ProjectileInfo.projectileTemplateId,
            hit.InstigatorEntityId,
            Core.TryGetEntityWithId(hit.TargetEntityId)
        );
    }
}

sealed class ProjectileHitCreatesProjectileHitEffectSystem(CoreContext core, MetaContext meta, IEffectFactory effects)
    : ProjectileEffectSystem(core, meta, effects, CoreMatcher.ProjectileHit)
{
    protected override TemplateId EffectOf(ProjectileBalanceValues.Meta projectile) => projectile.projectileHitEffectId;

    protected override void ExecuteOnEach(CoreEntity entity)
    {
        var hit = entity.ProjectileHit;
        // A victim that is dead or marked for destruction gets no hit effect, although the hit
        // itself was made.
        if (Core.TryGetEntityWithId(hit.TargetEntityId) is { IsDestroy: false, IsDead: false } target)
            SetOff(hit.ProjectileTemplateId, hit.InstigatorEntityId, target);
    }
}

sealed class RemoveShotFiredOnShotFiredSystem(CoreContext core) : AddedSystem(core, CoreMatcher.ShotFired)
{
    protected override void ExecuteOnEach(CoreEntity weapon) => weapon.RemoveShotFired();
}
