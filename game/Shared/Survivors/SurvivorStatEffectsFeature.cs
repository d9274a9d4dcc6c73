/*
 * Keeps the accuracy, crit chance, crit damage bonus and damage bonus of a survivor linked to the
 * weapons the survivor has equipped. Four abstract systems hold the logic: two end links, when the
 * value or the weapon goes, and two make them, when the value or the weapon comes. The sealed
 * systems only tie one of these to one kind of CombatValue, which does the linking itself. Link is
 * called from both sides, so value and weapon may arrive in either order. Each stat's feature
 * lists its unlinking systems ahead of its linking ones.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(SurvivorAccuracyFeature),
    typeof(SurvivorCritChanceFeature),
    typeof(SurvivorCritDamageBonusFeature),
    typeof(SurvivorDamageBonusFeature)
)]
public sealed partial class SurvivorStatEffectsFeature : Feature;

[Children(
    typeof(SurvivorAccuracyRemovedSystem),
    typeof(RemoveSurvivorAccuracyEffectWhenEquippedByRemoved),
    typeof(SurvivorAccuracyAddedSystem),
    typeof(UpdateSurvivorAccuracyEffectWhenEquippedByAdded)
)]
public sealed partial class SurvivorAccuracyFeature : Feature;

[Children(
    typeof(SurvivorCritChanceRemovedSystem),
    typeof(RemoveSurvivorCritChanceEffectWhenEquippedByRemoved),
    typeof(SurvivorCritChanceAddedSystem),
    typeof(UpdateSurvivorCritChanceEffectWhenEquippedByAdded)
)]
public sealed partial class SurvivorCritChanceFeature : Feature;

[Children(
    typeof(SurvivorCritDamageBonusRemovedSystem),
    typeof(RemoveSurvivorCritDamageBonusEffectWhenEquippedByRemoved),
    typeof(SurvivorCritDamageBonusAddedSystem),
    typeof(UpdateSurvivorCritDamageBonusEffectWhenEquippedByAdded)
)]
public sealed partial class SurvivorCritDamageBonusFeature : Feature;

[Children(
    typeof(SurvivorDamageBonusRemovedSystem),
    typeof(RemoveSurvivorDamageBonusEffectWhenEquippedByRemoved),
    typeof(SurvivorDamageBonusAddedSystem),
    typeof(UpdateSurvivorDamageBonusEffectWhenEquippedByAdded)
)]
public sealed partial class SurvivorDamageBonusFeature : Feature;

/// <summary>
/// Ends the link between value and weapon when the value goes, and also when it changes, so that the next link carries
/// the new one.
/// </summary>
abstract class UnlinkOnValueRemovedSystem(CombatValue value) : GroupEventSystem<CoreEntity, CoreContext>(value.Core)
{
    protected override IMatcher<CoreEntity> Matcher => value.Value;

    /// <summary>
    /// The removed component isn't needed, since Unlink goes by the survivor alone.
    /// </summary>
    protected override void EntityRemoved(CoreEntity survivor, IComponent component) => value.Unlink(survivor);
}

abstract class UnlinkOnWeaponLostSystem(CombatValue value)
    : ChangeSystem(value.Core.CreateCollector(CoreMatcher.EquippedBy.Removed()))
{
    /// <summary>
    /// A weapon that has lost EquippedBy no longer tells who held it, so no entity is passed here
    /// and the CombatValue has to find the stale links itself.
    /// </summary>
    protected override void ExecuteOnce() => value.UnlinkLostWeapons();
}

/// <summary>
/// When a value goes from 10 to 15, the old link has been dropped by UnlinkOnValueRemovedSystem,
/// and Link makes one here that carries 15.
/// </summary>
abstract class LinkOnValueAddedSystem(CombatValue value) : AddedSystem(value.Core, value.Value)
{
    protected override void ExecuteOnEach(CoreEntity survivor) => value.Link(survivor);
}

abstract class LinkOnWeaponEquippedSystem(CombatValue value) : AddedSystem(value.Core, CoreMatcher.EquippedBy)
{
    /// <summary>
    /// The entity that changed is the weapon, but Link wants the survivor, so the holder is looked
    /// up by the id in EquippedBy. The result goes on as it is, and a holder that isn't found is
    /// left to Link.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity weapon) =>
        value.Link(Core.TryGetEntityWithId(weapon.EquippedBy.EntityId));
}

sealed class SurvivorAccuracyRemovedSystem(AccuracyValue value) : UnlinkOnValueRemovedSystem(value);

sealed class RemoveSurvivorAccuracyEffectWhenEquippedByRemoved(AccuracyValue value) : UnlinkOnWeaponLostSystem(value);

sealed class SurvivorAccuracyAddedSystem(AccuracyValue value) : LinkOnValueAddedSystem(value);

sealed class UpdateSurvivorAccuracyEffectWhenEquippedByAdded(AccuracyValue value) : LinkOnWeaponEquippedSystem(value);

sealed class SurvivorCritChanceRemovedSystem(CritChanceValue value) : UnlinkOnValueRemovedSystem(value);

sealed class RemoveSurvivorCritChanceEffectWhenEquippedByRemoved(CritChanceValue value)
    : UnlinkOnWeaponLostSystem(value);

sealed class SurvivorCritChanceAddedSystem(CritChanceValue value) : LinkOnValueAddedSystem(value);

sealed class UpdateSurvivorCritChanceEffectWhenEquippedByAdded(CritChanceValue value)
    : LinkOnWeaponEquippedSystem(value);

sealed class SurvivorCritDamageBonusRemovedSystem(CritDamageBonusValue value) : UnlinkOnValueRemovedSystem(value);

sealed class RemoveSurvivorCritDamageBonusEffectWhenEquippedByRemoved(CritDamageBonusValue value)
    : UnlinkOnWeaponLostSystem(value);

sealed class SurvivorCritDamageBonusAddedSystem(CritDamageBonusValue value) : LinkOnValueAddedSystem(value);

sealed class UpdateSurvivorCritDamageBonusEffectWhenEquippedByAdded(CritDamageBonusValue value)
    : LinkOnWeaponEquippedSystem(value);

/// <summary>
/// A further combat value takes the same set: four sealed systems like these, a feature that lists
/// them, and an entry for that feature in SurvivorStatEffectsFeature.
/// </summary>
sealed class SurvivorDamageBonusRemovedSystem(DamageBonusValue value) : UnlinkOnValueRemovedSystem(value);

sealed class RemoveSurvivorDamageBonusEffectWhenEquippedByRemoved(DamageBonusValue value)
    : UnlinkOnWeaponLostSystem(value);

sealed class SurvivorDamageBonusAddedSystem(DamageBonusValue value) : LinkOnValueAddedSystem(value);

sealed class UpdateSurvivorDamageBonusEffectWhenEquippedByAdded(DamageBonusValue value)
    : LinkOnWeaponEquippedSystem(value);
