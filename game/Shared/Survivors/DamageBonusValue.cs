/*
 * Carries a survivor's damage bonus over to his weapon as a stat modifier: the base class gets the
 * matchers for the value and for the effect, and the overrides create a link and read its ends.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public sealed class DamageBonusValue(
    CoreContext core,
    StatContext stats,
    IDamageBonusStatService weaponStats,
    ISurvivorDamageBonusEffectStatModifierEffectService effects
) : CombatValue(core, CoreMatcher.SurvivorDamageBonus, CoreMatcher.SurvivorDamageBonusEffect)
{
    /// <summary>
    /// Goes in as BaseAdd, with the weapon's stat as target.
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
