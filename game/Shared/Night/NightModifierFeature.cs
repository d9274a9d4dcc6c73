using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        SetUnitModifierForNightAtNightPowerRatingSetSystem
        SetSurvivorModifierForNightAtNightPowerRatingSetSystem
        SetSpawnModifierForNightAtNightPowerRatingSetSystem
        CreateTotalCooldownModifierForAllSurvivorOnSurvivorNightModifierSystem
        """
)]
public sealed partial class NightModifierFeature : Feature;

[Children(
    """
        CreateNightSystemsSystem
        ExecuteNightSystemsSystem
        ClearNightSystemsSystem
        """
)]
public sealed partial class NightSystemsFeature : Feature;

sealed class SetUnitModifierForNightAtNightPowerRatingSetSystem(CoreContext core, INightModifierService modifiers)
    : AddedSystem(core, CoreMatcher.Night)
{
    protected override void ExecuteOnEach(CoreEntity night)
    {
        var units = night.Night.UnitModifier;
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
    readonly IGroup<CoreEntity> fighters = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.ActiveSurvivor, CoreMatcher.AvailableForNight)
    );

    protected override void ExecuteOnEach(CoreEntity modifier)
    {
        var attackSpeed = modifier.SurvivorNightModifier.AttackSpeedMultiplier;
        if (attackSpeed <= 0 || Core.NightEntity is not { } night)
            return;

        foreach (var survivor in fighters)
        {
            if (Core.WeaponOf(survivor) is { } weapon)
                cooldowns
                    .CreateStatModifier(stats, weapon, StatModifierType.ResultMultiply, 1 / attackSpeed)
                    .AddCoreDependency(night.id);
        }
    }
}

sealed class CreateNightSystemsSystem(CoreContext core, INightSystemsProvider provider)
    : AddedSystem(core, CoreMatcher.Night)
{
    protected override void ExecuteOnEach(CoreEntity night)
    {
        ClearNightSystemsSystem.Clear(Core, provider);
        if (provider.CreateFor(night.Night) is { } systems)
            Core.SetNightSystems(systems, night.Night.ID);
    }
}

sealed class ExecuteNightSystemsSystem(CoreContext core) : TickContextSystem(core)
{
    protected override void Execute(CoreEntity tickEntity) =>
        coreContext.NightSystemsEntity?.NightSystems.Systems.Execute();
}

sealed class ClearNightSystemsSystem(CoreContext core, INightSystemsProvider provider)
    : ChangeSystem(
        core.CreateCollector(CoreMatcher.Win.Added(), CoreMatcher.Defeat.Added(), CoreMatcher.Night.Removed())
    ),
        ITearDownSystem
{
    public static void Clear(CoreContext core, INightSystemsProvider provider)
    {
        if (core.NightSystemsEntity is not { } holder)
            return;

        provider.TearDown(holder.NightSystems.Systems);
        holder.RemoveNightSystems();
        holder.IsDestroy = true;
    }

    public void TearDown() => Clear(core, provider);

    protected override void ExecuteOnce()
    {
        if (!core.HasNight || core.WinEntity is { IsDestroy: false } || core.DefeatEntity is { IsDestroy: false })
            Clear(core, provider);
    }
}
