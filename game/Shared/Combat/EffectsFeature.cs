/*
 * Applies slow-downs and weaknesses to the entities inside an effect's area. The systems act when
 * an effect appears, collect their targets through Reached and then change them. A slow-down makes
 * stat modifiers that depend on the effect. A weakness is written onto the targets themselves, so
 * the effect keeps a list of their ids, and its destruction uses that list to undo the change.
 * SourceId and WeaknessEffectInstigatedBy say which effect is responsible, and a system that runs
 * after combat clears what remains.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(SlowDownEffectFeature),
    typeof(StunSurvivorsEffectFeature),
    typeof(SurvivorStatEffectFeature),
    typeof(WeaknessEffectFeature)
)]
public sealed partial class EffectsFeature : Feature;

/// <summary>Works once on a new effect that has an area. Who enters or leaves the area later makes no difference.</summary>
abstract class AreaEffectSystem(CoreContext core, IQuadTreeReadOnly<CoreEntity> grid, IMatcher<CoreEntity> kind)
    : AddedSystem(core, kind)
{
    readonly AreaSearch search = new(grid);

    /// <summary>
    /// Reached reads the range without a check, so an effect that has none must be kept out here.
    /// </summary>
    protected override bool Filter(CoreEntity effect) => base.Filter(effect) && effect.HasAttackRange;

    protected List<CoreEntity> Reached(CoreEntity effect, Func<CoreEntity, bool> isWanted) =>
        search.Inside(effect.AttackRange.Shape, isWanted);
}

/// <summary>Each modifier depends on its effect, so it ends with it, however that ends.</summary>
[Children(
    typeof(CreateWalkSpeedModifierForUnitsInSlowDownEffectRangeSystem),
    typeof(CreateAttackSpeedModifierForUnitsInSlowDownEffectRangeSystem)
)]
public sealed partial class SlowDownEffectFeature : Feature;

sealed class CreateWalkSpeedModifierForUnitsInSlowDownEffectRangeSystem(
    CoreContext core,
    StatContext stats,
    IQuadTreeReadOnly<CoreEntity> grid,
    IWalkSpeedStatService walkSpeeds,
    IStatusEffectVisualisationService signs,
    IStatModifierOfEffectStatModifierEffectService modifiers
) : AreaEffectSystem(core, grid, CoreMatcher.MovementSlowDownEffect)
{
    protected override void ExecuteOnEach(CoreEntity effect)
    {
        var factor = effect.MovementSlowDownEffect.Value;
        foreach (var unit in Reached(effect, static near => near.IsUnit))
        {
            var holder = modifiers.CreateModifier(
                walkSpeeds,
                Core,
                stats,
                unit,
                StatModifierType.ResultMultiply,
                factor,
                effect.id
            );
            holder.AddDependency(effect.id);
            signs.Show(Core, effect, unit);
        }
    }
}

sealed class CreateAttackSpeedModifierForUnitsInSlowDownEffectRangeSystem(
    CoreContext core,
    StatContext stats,
    IQuadTreeReadOnly<CoreEntity> grid,
    ITotalCooldownStatService cooldowns,
    IStatModifierOfEffectStatModifierEffectService modifiers
) : AreaEffectSystem(core, grid, CoreMatcher.AttackSpeedSlowDownEffect)
{
    protected override void ExecuteOnEach(CoreEntity effect)
    {
        // The factor multiplies the weapon's total cooldown and not a speed, so a value above 1
        // slows the attacks: 2 doubles the wait between them.
        var factor = effect.AttackSpeedSlowDownEffect.Value;
        foreach (var unit in Reached(effect, static near => near.IsUnit))
        {
            // The modifier goes on the weapon, not the unit, so a unit without a weapon is
            // skipped.
            if (Core.WeaponOf(unit) is not { } weapon)
                continue;

            var holder = modifiers.CreateModifier(
                cooldowns,
                Core,
                stats,
                weapon,
                StatModifierType.ResultMultiply,
                factor,
                effect.id
            );
            // No sign is shown here. The effect factory puts both slow-downs on one part, and the
            // walk speed system already shows the sign for it.
            holder.AddDependency(effect.id);
        }
    }
}

[Children(
    typeof(ChangeWeaknessEffectForEntitiesInEffectRangeSystem),
    typeof(ResetDamageWeaknessEffectsOnWeaknessEffectDestroySystem),
    typeof(RemoveRemnantWeaknessEffectsSystem)
)]
public sealed partial class WeaknessEffectFeature : Feature;

sealed class ChangeWeaknessEffectForEntitiesInEffectRangeSystem(
    CoreContext core,
    IQuadTreeReadOnly<CoreEntity> grid,
    IStatusEffectVisualisationService signs
) : AreaEffectSystem(core, grid, CoreMatcher.WeaknessEffect)
{
    protected override void ExecuteOnEach(CoreEntity effect)
    {
        // Components are used again, so this one may still hold the list of an earlier effect.
        var affected = effect.CreateComponent<EntitiesAffectedByEffectComponent>(
            CoreComponentsLookup.EntitiesAffectedByEffect
        );
        (affected.Values ??= []).Clear();

        foreach (var target in Reached(effect, static near => !near.IsDead))
        {
            if (!effect.WeaknessEffect.WeaknessTargetType.Includes(target))
                continue;

            // The id is listed even if Weaken changes nothing because stronger weaknesses are in
            // place. Cure compares source ids, so such a target keeps those weaknesses.
            affected.Values.Add(target.id);
            Weaken(target, effect);
            signs.Show(Core, effect, target);
        }
        // Added only once the list is full, so that whatever reacts to the component finds all the
        // targets in it.
        effect.AddComponent(CoreComponentsLookup.EntitiesAffectedByEffect, affected);
    }

    static void Weaken(CoreEntity target, CoreEntity effect)
    {
        var priority = effect.WeaknessEffect.Priority;
        foreach (var entry in effect.WeaknessEffect.DamageTypeModificators)
        {
            // Only a strictly higher priority holds its place: a new effect of priority 2 gives
            // way to 3 but replaces 2 or 1. If there is no weakness yet, the comparison with null
            // is false and the entry is written.
            if (target.WeaknessTo(entry.damageType)?.Priority > priority)
                continue;

            // The new multiplier takes the place of the old one and isn't combined with it. The
            // effect's id is stored as the source so that Cure can tell whose weakness it is.
            target.SetWeaknessTo(entry.damageType, new(entry.dmgMultiplier, priority, effect.id));
            target.ReplaceWeaknessEffectInstigatedBy(effect.id);
        }
    }
}

sealed class ResetDamageWeaknessEffectsOnWeaknessEffectDestroySystem(CoreContext core)
    : AddedSystem(
        core,
        CoreMatcher.AllOf(CoreMatcher.WeaknessEffect, CoreMatcher.EntitiesAffectedByEffect, CoreMatcher.Destroy)
    )
{
    protected override void ExecuteOnEach(CoreEntity effect)
    {
        foreach (var id in effect.EntitiesAffectedByEffect.Values)
        {
            // The target may be gone by now, so its id is looked up again.
            if (Core.TryGetEntityWithId(id) is { HasWeaknessEffectInstigatedBy: true } target)
                Cure(target, effect.id);
        }
    }

    static void Cure(CoreEntity target, CoreEntityId effectId)
    {
        // The name is removed first, so that the loop can see whether another has to take its
        // place. Say effect A weakens a target to one damage type and B then to another, so the
        // target names B. When B ends, its name and its weakness go, and the loop finds A's
        // weakness and names A.
        if (target.WeaknessEffectInstigatedBy.Value == effectId)
            target.RemoveWeaknessEffectInstigatedBy();

        foreach (var type in Weaknesses.Types)
        {
            if (target.WeaknessTo(type) is not { } weakness)
                continue;

            // The end of the fight heals all who name an effect that weakens them. So a target that is still weakened
            // by another effect has to name that one now.
            if (weakness.SourceId == effectId)
                target.RemoveWeaknessTo(type);
            else if (!target.HasWeaknessEffectInstigatedBy)
                target.AddWeaknessEffectInstigatedBy(weakness.SourceId);
        }
    }
}

sealed class RemoveRemnantWeaknessEffectsSystem(CoreContext core)
    : AfterCombatSystem(core, CoreMatcher.WeaknessEffectInstigatedBy)
{
    protected override void Reset(CoreEntity target)
    {
        // Every type is cleared whatever its source, because a target names one effect but may be
        // weakened by several.
        foreach (var type in Weaknesses.Types)
        {
            if (target.WeaknessTo(type) is not null)
                target.RemoveWeaknessTo(type);
        }
        // This is the component that the matcher selects on, so the target no longer matches once
        // it is healed.
        target.RemoveWeaknessEffectInstigatedBy();
    }
}
