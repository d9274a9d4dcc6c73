/*
 * Carries a survivor's crit damage bonus over to his weapon as a stat modifier: the base class
 * gets the matchers for the value and for the effect, and the overrides create a link and read its
 * ends.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public sealed class CritDamageBonusValue(
    CoreContext core,
    StatContext stats,
    ICritDamageBonusStatService weaponStats,
    ISurvivorCritDamageBonusEffectStatModifierEffectService effects
) : CombatValue(core, CoreMatcher.SurvivorCritDamageBonus, CoreMatcher.SurvivorCritDamageBonusEffect)
{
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

    /// <summary>
    /// Both ids come from the effect component on the link.
    /// </summary>
    protected override (CoreEntityId, CoreEntityId) GetEnds(CoreEntity link) =>
        (link.SurvivorCritDamageBonusEffect.Target, link.SurvivorCritDamageBonusEffect.WeaponEntityId);
}
