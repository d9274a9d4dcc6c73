/*
 * Carries a survivor's crit chance over to his weapon as a stat modifier: the base class gets the
 * matchers for the value and for the effect, and the overrides create a link and read its ends.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public sealed class CritChanceValue(
    CoreContext core,
    StatContext stats,
    ICritChanceStatService weaponStats,
    ISurvivorCritChanceEffectStatModifierEffectService effects
) : CombatValue(core, CoreMatcher.SurvivorCritChance, CoreMatcher.SurvivorCritChanceEffect)
{
    /// <summary>
    /// Reads the value once, when the link is created.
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
