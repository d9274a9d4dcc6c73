/*
 * Decides whether an attack misses, at the projectile, at a hit or at the damage. For each of
 * these stages, three systems hand down the chances, one for each stage at which a chance can be
 * rolled, and a fourth rolls the chance meant for the stage just reached. The roll is listed after
 * the hand-downs because it reads what they wrote. A failed roll only sets IsMiss, and the last
 * feature passes that flag on to hits and damage.
 */
using static Wrenfield.Dunmarrow.DMShared.AttackStateType;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(AccuracyOnProjectileFeature),
    typeof(AccuracyOnProjectileHitFeature),
    typeof(AccuracyOnDamageFeature),
    typeof(AccuracyMissFeature)
)]
public sealed partial class AccuracyFeature : Feature;

/// <summary>
/// An attack rolls its chance to hit at one of three stages (see <see cref="AttackStages"/>). This system carries the
/// chance there, and adds the weapon's own accuracy on the way.
/// </summary>
abstract class HandDownAccuracySystem(CoreContext core, AttackStateType to, AttackStateType rolledAt)
    : HandDownSystem(core, to)
{
    protected override void HandDown(CoreEntity source, CoreEntity heir)
    {
        // A chance that the heir already has wins over the source's, and a source without one
        // gives nothing. The source's Accuracy is added rather than multiplied: a chance of 0.75
        // and an Accuracy of 0.1 give the heir 0.85.
        if (heir.AccuracyAt(rolledAt) is null && source.AccuracyAt(rolledAt) is { } chance)
            heir.SetAccuracyAt(rolledAt, source.HasAccuracy ? chance + source.Accuracy.Value : chance);
    }
}

abstract class RollAccuracySystem(CoreContext core, IRandomNumberService random, AttackStateType stage)
    : AddedSystem(core, AttackStages.MatcherOf(stage))
{
    protected override void ExecuteOnEach(CoreEntity attack)
    {
        // Without a chance for this stage nothing is rolled and the attack can't miss here. A
        // successful roll leaves IsMiss alone instead of clearing it, so a miss that is already
        // set stands.
        if (attack.AccuracyAt(stage) is { } chance && !random.Roll(chance))
            attack.IsMiss = true;
    }
}

[Children(
    typeof(AddAccuracyApplyDamageOnProjectileAddedSystem),
    typeof(AddAccuracyProjectileOnProjectileAddedSystem),
    typeof(AddAccuracyProjectileHitOnProjectileAddedSystem),
    typeof(CalculateAccuracyOnAccuracyProjectileAddedToProjectileEntitySystem)
)]
public sealed partial class AccuracyOnProjectileFeature : Feature;

/// <summary>
/// The projectile only carries this chance. Its own roll reads the OnProjectile chance, so this one
/// waits until there is a damage entity.
/// </summary>
sealed class AddAccuracyApplyDamageOnProjectileAddedSystem(CoreContext core)
    : HandDownAccuracySystem(core, to: OnProjectile, rolledAt: OnApplyDamage);

sealed class AddAccuracyProjectileOnProjectileAddedSystem(CoreContext core)
    : HandDownAccuracySystem(core, to: OnProjectile, rolledAt: OnProjectile);

sealed class AddAccuracyProjectileHitOnProjectileAddedSystem(CoreContext core)
    : HandDownAccuracySystem(core, to: OnProjectile, rolledAt: OnProjectileHit);

/// <summary>
/// One roll stands for the whole projectile, as a miss here is later handed to its hits.
/// </summary>
sealed class CalculateAccuracyOnAccuracyProjectileAddedToProjectileEntitySystem(
    CoreContext core,
    IRandomNumberService random
) : RollAccuracySystem(core, random, OnProjectile);

[Children(
    typeof(AddAccuracyApplyDamageOnProjectileHitAddedSystem),
    typeof(AddAccuracyProjectileOnProjectileHitAddedSystem),
    typeof(AddAccuracyProjectileHitOnProjectileHitAddedSystem),
    typeof(CalculateAccuracyOnAccuracyProjectileHitAddedToProjectileHitEntitySystem)
)]
public sealed partial class AccuracyOnProjectileHitFeature : Feature;

sealed class AddAccuracyApplyDamageOnProjectileHitAddedSystem(CoreContext core)
    : HandDownAccuracySystem(core, to: OnProjectileHit, rolledAt: OnApplyDamage);

sealed class AddAccuracyProjectileOnProjectileHitAddedSystem(CoreContext core)
    : HandDownAccuracySystem(core, to: OnProjectileHit, rolledAt: OnProjectile);

sealed class AddAccuracyProjectileHitOnProjectileHitAddedSystem(CoreContext core)
    : HandDownAccuracySystem(core, to: OnProjectileHit, rolledAt: OnProjectileHit);

/// <summary>
/// Each hit gets its own roll, so one projectile can miss with one hit and not with another.
/// </summary>
sealed class CalculateAccuracyOnAccuracyProjectileHitAddedToProjectileHitEntitySystem(
    CoreContext core,
    IRandomNumberService random
) : RollAccuracySystem(core, random, OnProjectileHit);

[Children(
    typeof(AddAccuracyApplyDamageOnDamageAddedSystem),
    typeof(AddAccuracyProjectileOnDamageAddedSystem),
    typeof(AddAccuracyProjectileHitOnDamageAddedSystem),
    typeof(CalculateAccuracyOnAccuracyDamageAddedToDamageEntitySystem)
)]
public sealed partial class AccuracyOnDamageFeature : Feature;

sealed class AddAccuracyApplyDamageOnDamageAddedSystem(CoreContext core)
    : HandDownAccuracySystem(core, to: OnApplyDamage, rolledAt: OnApplyDamage);

sealed class AddAccuracyProjectileOnDamageAddedSystem(CoreContext core)
    : HandDownAccuracySystem(core, to: OnApplyDamage, rolledAt: OnProjectile);

sealed class AddAccuracyProjectileHitOnDamageAddedSystem(CoreContext core)
    : HandDownAccuracySystem(core, to: OnApplyDamage, rolledAt: OnProjectileHit);

/// <summary>
/// The last roll is made for each victim's damage, so a single hit can spare one victim and hurt
/// the next.
/// </summary>
sealed class CalculateAccuracyOnAccuracyDamageAddedToDamageEntitySystem(CoreContext core, IRandomNumberService random)
    : RollAccuracySystem(core, random, OnApplyDamage);

[Children(typeof(AddMissToProjectileHitOnMissProjectileSystem), typeof(AddMissToDamageOnMissProjectileHitSystem))]
public sealed partial class AccuracyMissFeature : Feature;

abstract class HandDownMissSystem(CoreContext core, AttackStateType to) : HandDownSystem(core, to)
{
    /// <summary>
    /// The heir may have missed by its own roll before this runs. Plain assignment would wipe that
    /// out whenever the source did not miss, so the two flags are joined.
    /// </summary>
    protected override void HandDown(CoreEntity source, CoreEntity heir) => heir.IsMiss |= source.IsMiss;
}

/// <summary>
/// Listed before the damage system, so that a miss that reaches a hit here can go on to its damage.
/// </summary>
sealed class AddMissToProjectileHitOnMissProjectileSystem(CoreContext core)
    : HandDownMissSystem(core, to: OnProjectileHit);

sealed class AddMissToDamageOnMissProjectileHitSystem(CoreContext core) : HandDownMissSystem(core, to: OnApplyDamage);
