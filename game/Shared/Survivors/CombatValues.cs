/*
 * Lets four values of a survivor act on the stats of the weapon it holds. CombatValue decides when
 * a link between survivor and weapon is made or ended, and each derived class creates its own kind
 * of link and reads the two ids back from it. A survivor has at most one link per value, so an old
 * link has to go before Link can make another. For a new weapon that means UnlinkLostWeapons or
 * Unlink first, then Link.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// A value of a survivor that acts through the weapon it holds. A link entity ties the two together and owns one
/// modifier on the weapon's stat.
/// </summary>
public abstract class CombatValue(CoreContext core, IMatcher<CoreEntity> value, IMatcher<CoreEntity> link)
{
    /// <summary>
    /// Holds only links that still have their component, so one that was ended drops out at once.
    /// </summary>
    readonly IGroup<CoreEntity> links = core.GetGroup(link);

    public CoreContext Core => core;
    public IMatcher<CoreEntity> Value => value;

    public void Link(CoreEntity? survivor)
    {
        // Calling this again with a link in place does nothing, even if the survivor's value has
        // changed since. A survivor without the value, or without a usable weapon, gets no link.
        if (
            survivor is not null
            && value.Matches(survivor)
            && FindLink(survivor) is null
            && core.WeaponOf(survivor) is { IsDestroy: false } weapon
        )
            CreateLink(survivor, weapon);
    }

    public void Unlink(CoreEntity survivor)
    {
        if (FindLink(survivor) is { } found)
            Destroy(found);
    }

    public void UnlinkLostWeapons()
    {
        foreach (var each in links)
        {
            var (survivorId, weaponId) = GetEnds(each);
            // A survivor with empty hands gives null, which differs from any weapon id, so the
            // link ends just as it does after a change of weapon.
            if (core.TryGetEntityWithEquippedBy(survivorId)?.id != weaponId)
                Destroy(each);
        }
    }

    /// <summary>
    /// The entity made here must carry the link component with the survivor's id, or FindLink won't
    /// see it and a second link could be added.
    /// </summary>
    protected abstract void CreateLink(CoreEntity survivor, CoreEntity weapon);

    protected abstract (CoreEntityId Survivor, CoreEntityId Weapon) GetEnds(CoreEntity link);

    /// <summary>
    /// Searches all links of this value, so its cost grows with the number of linked survivors.
    /// </summary>
    CoreEntity? FindLink(CoreEntity survivor)
    {
        foreach (var each in links)
        {
            if (GetEnds(each).Survivor == survivor.id)
                return each;
        }
        return null;
    }

    // Without its component the dying link makes room for the next one.
    void Destroy(CoreEntity each)
    {
        // Takes the first component of the link matcher, so a derived class must pass a matcher
        // that starts with its effect component.
        each.RemoveComponent(link.indices[0]);
        // The modifier is tied to the link entity and ends with this flag.
        each.IsDestroy = true;
    }
}

public sealed class AccuracyValue(
    CoreContext core,
    StatContext stats,
    IAccuracyStatService weaponStats,
    ISurvivorAccuracyEffectStatModifierEffectService effects
) : CombatValue(core, CoreMatcher.SurvivorAccuracy, CoreMatcher.SurvivorAccuracyEffect)
{
    /// <summary>
    /// Accuracy scales the weapon's base, while the other three values are added to it.
    /// </summary>
    protected override void CreateLink(CoreEntity survivor, CoreEntity weapon) =>
        effects.CreateModifier(
            weaponStats,
            Core,
            stats,
            weapon,
            StatModifierType.BaseMultiply,
            survivor.SurvivorAccuracy.Value,
            survivor.id,
            weapon.id
        );

    /// <summary>
    /// The survivor must come first. The component calls it Target, although the modifier acts on
    /// the weapon.
    /// </summary>
    protected override (CoreEntityId, CoreEntityId) GetEnds(CoreEntity link) =>
        (link.SurvivorAccuracyEffect.Target, link.SurvivorAccuracyEffect.WeaponEntityId);
}

public sealed class CritChanceValue(
    CoreContext core,
    StatContext stats,
    ICritChanceStatService weaponStats,
    ISurvivorCritChanceEffectStatModifierEffectService effects
) : CombatValue(core, CoreMatcher.SurvivorCritChance, CoreMatcher.SurvivorCritChanceEffect)
{
    /// <summary>
    /// A chance of 0.1 on a weapon with base 0.05 gives 0.15, before any multipliers of the
    /// weapon's stat.
    /// </summary>
    protected override void CreateLink(CoreEntity survivor, CoreEntity weapon) =>
        effects.CreateModifier(
            weaponStats,
            Core,
            stats,
            weapon,
            StatModifierType.BaseAdd,
            survivor.SurvivorCritChance.Value,
            survivor.id,
            weapon.id
        );

    protected override (CoreEntityId, CoreEntityId) GetEnds(CoreEntity link) =>
        (link.SurvivorCritChanceEffect.Target, link.SurvivorCritChanceEffect.WeaponEntityId);
}

public sealed class CritDamageBonusValue(
    CoreContext core,
    StatContext stats,
    ICritDamageBonusStatService weaponStats,
    ISurvivorCritDamageBonusEffectStatModifierEffectService effects
) : CombatValue(core, CoreMatcher.SurvivorCritDamageBonus, CoreMatcher.SurvivorCritDamageBonusEffect)
{
    /// <summary>
    /// Being part of the base, the bonus is also scaled by the weapon's BaseMultiply and
    /// StackMultiply modifiers.
    /// </summary>
    protected override void CreateLink(CoreEntity survivor, CoreEntity weapon) =>
        effects.CreateModifier(
            weaponStats,
            Core,
            stats,
            weapon,
            StatModifierType.BaseAdd,
            survivor.SurvivorCritDamageBonus.Value,
            survivor.id,
            weapon.id
        );

    protected override (CoreEntityId, CoreEntityId) GetEnds(CoreEntity link) =>
        (link.SurvivorCritDamageBonusEffect.Target, link.SurvivorCritDamageBonusEffect.WeaponEntityId);
}

public sealed class DamageBonusValue(
    CoreContext core,
    StatContext stats,
    IDamageBonusStatService weaponStats,
    ISurvivorDamageBonusEffectStatModifierEffectService effects
) : CombatValue(core, CoreMatcher.SurvivorDamageBonus, CoreMatcher.SurvivorDamageBonusEffect)
{
    /// <summary>
    /// A bonus of 0.2 on a base of 0 still counts, which it would not as a multiplier.
    /// </summary>
    protected override void CreateLink(CoreEntity survivor, CoreEntity weapon) =>
        effects.CreateModifier(
            weaponStats,
            Core,
            stats,
            weapon,
            StatModifierType.BaseAdd,
            survivor.SurvivorDamageBonus.Value,
            survivor.id,
            weapon.id
        );

    protected override (CoreEntityId, CoreEntityId) GetEnds(CoreEntity link) =>
        (link.SurvivorDamageBonusEffect.Target, link.SurvivorDamageBonusEffect.WeaponEntityId);
}
