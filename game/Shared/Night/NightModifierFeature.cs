/*
 * Turns the multipliers carried by a Night component into modifier entities as soon as the night
 * is added. Three systems pass the unit, survivor and spawn values to INightModifierService. The
 * survivor modifier that results then triggers the last system, which gives each fighter's weapon
 * a cooldown modifier that depends on the night entity.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(SetUnitModifierForNightAtNightPowerRatingSetSystem),
    typeof(SetSurvivorModifierForNightAtNightPowerRatingSetSystem),
    typeof(SetSpawnModifierForNightAtNightPowerRatingSetSystem),
    typeof(CreateTotalCooldownModifierForAllSurvivorOnSurvivorNightModifierSystem)
)]
public sealed partial class NightModifierFeature : Feature;

sealed class SetUnitModifierForNightAtNightPowerRatingSetSystem(CoreContext core, INightModifierService modifiers)
    : AddedSystem(core, CoreMatcher.Night)
{
    protected override void ExecuteOnEach(CoreEntity night)
    {
        var units = night.Night.UnitModifier;
        // The multipliers are all passed by position, so keep to the order of the service's
        // parameters: health, damage, attack speed, experience. A swapped pair would still
        // compile.
        modifiers.CreateOrUpdateUnitModifierEntity(
            Core,
            night.id,
            units.healthMultiplier,
            units.damageMultiplier,
            units.attackSpeedMultiplier,
            units.experienceMultiplier
        );
    }
}

sealed class SetSurvivorModifierForNightAtNightPowerRatingSetSystem(CoreContext core, INightModifierService modifiers)
    : AddedSystem(core, CoreMatcher.Night)
{
    protected override void ExecuteOnEach(CoreEntity night)
    {
        var survivors = night.Night.SurvivorModifier;
        modifiers.CreateOrUpdateSurvivorModifierEntity(
            Core,
            night.id,
            survivors.damageMultiplier,
            survivors.attackSpeedMultiplier
        );
    }
}

sealed class SetSpawnModifierForNightAtNightPowerRatingSetSystem(CoreContext core, INightModifierService modifiers)
    : AddedSystem(core, CoreMatcher.Night)
{
    protected override void ExecuteOnEach(CoreEntity night) =>
        modifiers.CreateOrUpdateSpawnModifierEntity(Core, night.id, night.Night.SpawnModifier.unitCountMultiplier);
}

sealed class CreateTotalCooldownModifierForAllSurvivorOnSurvivorNightModifierSystem(
    CoreContext core,
    StatContext stats,
    ITotalCooldownStatService cooldowns
) : AddedSystem(core, CoreMatcher.SurvivorNightModifier)
{
    /// <summary>
    /// The group is read when the survivor modifier appears, so a survivor who joins it afterwards
    /// gets nothing from that run.
    /// </summary>
    readonly IGroup<CoreEntity> fighters = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.ActiveSurvivor, CoreMatcher.AvailableForNight)
    );

    protected override void ExecuteOnEach(CoreEntity modifier)
    {
        var attackSpeed = modifier.SurvivorNightModifier.AttackSpeedMultiplier;
        // The multiplier is used as a divisor below: zero would give an infinite factor and a
        // negative value a negative one, so neither creates a modifier. The night is needed for
        // the dependency.
        if (attackSpeed <= 0 || Core.NightEntity is not { } night)
            return;

        foreach (var survivor in fighters)
        {
            // Cooldown is the inverse of attack speed: a multiplier of 1.25 gives a factor of 0.8,
            // and 0.5 gives 2. A survivor without a weapon is skipped.
            if (Core.WeaponOf(survivor) is { } weapon)
                cooldowns
                    .CreateStatModifier(stats, weapon, StatModifierType.ResultMultiply, 1 / attackSpeed)
                    .AddCoreDependency(night.id);
        }
    }
}
