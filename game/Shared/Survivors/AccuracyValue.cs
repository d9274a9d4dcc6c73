/*
 * Makes a survivor's accuracy act as a BaseMultiply modifier on the accuracy stat of the held
 * weapon, through a link that stores both ids.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public sealed class AccuracyValue(
    CoreContext core,
    StatContext stats,
    IAccuracyStatService weaponStats,
    ISurvivorAccuracyEffectStatModifierEffectService effects
) : CombatValue(core, CoreMatcher.SurvivorAccuracy, CoreMatcher.SurvivorAccuracyEffect)
{
    /// <summary>
    /// As the only modifier, an accuracy of 1.2 turns a weapon's base of 0.5 into 0.6.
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

    protected override (CoreEntityId, CoreEntityId) GetEnds(CoreEntity link) =>
        (link.SurvivorAccuracyEffect.Target, link.SurvivorAccuracyEffect.WeaponEntityId);
}
