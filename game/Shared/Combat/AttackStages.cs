/*
 * Lets the accuracy and crit systems work with a stage as a value instead of naming a component
 * for each one. The getters and setters map a stage to its own component on the entity, and the
 * matcher maps it to the kind of entity that stands for that stage. A new stage would need a case
 * in each of these methods.
 */
using static Wrenfield.Dunmarrow.DMShared.AttackStateType;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// An attack has three stages: the projectile, each of its hits, and each hit's damage to one victim. Accuracy and
/// crit have one component for each stage at which they can be rolled.
/// </summary>
public static class AttackStages
{
    /// <summary>
    /// Null means that nothing is to be rolled at this stage, which is not the same as a stored
    /// chance of 0. A stage outside the three also gives null.
    /// </summary>
    public static float? AccuracyAt(this CoreEntity entity, AttackStateType stage) =>
        stage switch
        {
            OnProjectile when entity.HasAccuracyProjectile => entity.AccuracyProjectile.Value,
            OnProjectileHit when entity.HasAccuracyProjectileHit => entity.AccuracyProjectileHit.Value,
            OnApplyDamage when entity.HasAccuracyDamage => entity.AccuracyDamage.Value,
            _ => null,
        };

    /// <summary>
    /// Overwrites a chance that is already there, so a caller that wants to keep it must look
    /// first, as HandDownAccuracySystem does. A stage outside the three is ignored.
    /// </summary>
    public static void SetAccuracyAt(this CoreEntity entity, AttackStateType stage, float chance)
    {
        if (stage == OnProjectile)
            entity.ReplaceAccuracyProjectile(chance);
        else if (stage == OnProjectileHit)
            entity.ReplaceAccuracyProjectileHit(chance);
        else if (stage == OnApplyDamage)
            entity.ReplaceAccuracyDamage(chance);
    }

    /// <summary>
    /// Chance and multiplier come from the same component, so they are either both there or both
    /// missing.
    /// </summary>
    public static (float Chance, float Multiplier)? CritAt(this CoreEntity entity, AttackStateType stage) =>
        stage switch
        {
            OnProjectile when entity.HasCritProjectile => (
                entity.CritProjectile.Chance,
                entity.CritProjectile.Multiplier
            ),
            OnProjectileHit when entity.HasCritProjectileHit => (
                entity.CritProjectileHit.Chance,
                entity.CritProjectileHit.Multiplier
            ),
            OnApplyDamage when entity.HasCritDamage => (entity.CritDamage.Chance, entity.CritDamage.Multiplier),
            _ => null,
        };

    public static void SetCritAt(this CoreEntity entity, AttackStateType stage, float chance, float multiplier)
    {
        if (stage == OnProjectile)
            entity.ReplaceCritProjectile(chance, multiplier);
        else if (stage == OnProjectileHit)
            entity.ReplaceCritProjectileHit(chance, multiplier);
        else if (stage == OnApplyDamage)
            entity.ReplaceCritDamage(chance, multiplier);
    }

    /// <summary>
    /// Unlike the getters, this has no empty answer: whatever is not a projectile or a hit is
    /// matched as damage.
    /// </summary>
    internal static IMatcher<CoreEntity> MatcherOf(AttackStateType stage) =>
        stage switch
        {
            OnProjectile => CoreMatcher.Projectile,
            OnProjectileHit => CoreMatcher.ProjectileHit,
            _ => CoreMatcher.Damage,
        };
}
