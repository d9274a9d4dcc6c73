using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        DestroyProjectileWithoutProjectileHitsOnProjectileAddedSystem
        DestroyProjectileOnProjectileHitRemovedEntitySystem
        ShotsFiredCreatesProjectileEntitySystem
        ProjectileHitFeature
        ProjectileEffectsFeature
        RemoveShotFiredOnShotFiredSystem
        """
)]
public sealed partial class ProjectileFeature : Feature;

[Children(
    """
        ApplyProjectileHitDamageSystem
        RemoveProjectileHitSystem
        DestroyEntitiesWhenProjectileHitRemovedSystem
        CreateDelayedProjectileHitsForProjectilesSystem
        CreateProjectileHitsForExpiredDelayedProjectileHitsSystem
        AddDelayedProjectileHitsForRepetitiveProjectileHitsWithoutDelayedProjectileHitsSystem
        """
)]
public sealed partial class ProjectileHitFeature : Feature;

[Children(
    """
        ShotFiredCreatesShotFiredEffectSystem
        ProjectileCreatesProjectileEffectSystem
        DelayedProjectileHitCreatesDelayedProjectileHitEffectSystem
        ProjectileHitCreatesProjectileHitEffectSystem
        """
)]
public sealed partial class ProjectileEffectsFeature : Feature;
