using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(
    """
        DestroySurvivorWeaponSystem
        CreateSurvivorWeaponSystem
        WeaponUpgradeFeature
        """
)]
public sealed partial class WeaponFeature : Feature;

[Children(
    """
        UpdateWeaponLevelSystem
        UpdateTotalWeaponUpgradeLevelOnCurrentWeaponUpgradeLevelChangeSystem
        ChangeWeaponStatsOnWeaponLoadingSystem
        ChangeWeaponStatsOnWeaponBeingUpgradedSystem
        ChangeWeaponUpgradeCostsOnWeaponTotalUpgradeLevelChangedSystem
        """
)]
public sealed partial class WeaponUpgradeFeature : Feature;

sealed class DestroySurvivorWeaponSystem(MetaContext meta, CoreContext core)
    : MetaAddedSystem(
        meta,
        MetaMatcher.AllOf(MetaMatcher.Weapon, MetaMatcher.WeaponTemplate).NoneOf(MetaMatcher.EquippedBy)
    )
{
    protected override void ExecuteOnEach(MetaEntity owned) =>
        core.TryGetEntityWithSurvivorWeapon(owned.Weapon.Value)?.IsDestroy = true;
}

sealed class CreateSurvivorWeaponSystem(MetaContext meta, CoreContext core, StatContext stats, IWeaponFactory weapons)
    : MetaAddedSystem(meta, MetaMatcher.AllOf(MetaMatcher.Weapon, MetaMatcher.WeaponTemplate, MetaMatcher.EquippedBy))
{
    protected override void ExecuteOnEach(MetaEntity owned)
    {
        if (
            core.TryGetEntityWithActiveSurvivor(owned.EquippedBy.Value) is { IsDestroy: false } survivor
            && core.WeaponOf(survivor) is null
            && core.TryGetEntityWithSurvivorWeapon(owned.Weapon.Value) is null
        )
            weapons.CreateEquippedSurvivorWeapon(
                core,
                Meta,
                stats,
                survivor.id,
                owned.WeaponTemplate.Value,
                owned.Weapon.Value
            );
    }
}

sealed class UpdateWeaponLevelSystem(MetaContext meta) : MetaAddedSystem(meta, MetaMatcher.WeaponBeingUpgraded)
{
    protected override void ExecuteOnEach(MetaEntity owned)
    {
        if (owned is { HasWeapon: true, HasWeaponUpgradeStats: true, HasLevel: true })
            owned.ReplaceLevel(owned.Level.Value + 1);
    }
}

sealed class UpdateTotalWeaponUpgradeLevelOnCurrentWeaponUpgradeLevelChangeSystem(MetaContext meta)
    : MetaAddedSystem(meta, MetaMatcher.AllOf(MetaMatcher.Weapon, MetaMatcher.Level))
{
    protected override void ExecuteOnEach(MetaEntity owned) =>
        owned.ReplaceTotalWeaponLevel(
            WeaponRules.GetTotalLevel(Meta.Balance.GetWeapon(owned.WeaponTemplate.Value), owned.Level.Value)
        );
}

sealed class ChangeWeaponStatsOnWeaponLoadingSystem(
    MetaContext meta,
    CoreContext core,
    IWeaponUpgradeService upgrades,
    IWeaponStatsService weaponStats
) : MetaAddedSystem(meta, MetaMatcher.AllOf(MetaMatcher.Weapon, MetaMatcher.Level))
{
    protected override void ExecuteOnEach(MetaEntity owned)
    {
        if (owned is { IsWeaponBeingUpgraded: false, Level.Value: > 0 })
            upgrades.LoadWeaponUpgradeStats(Meta, core, owned.id, weaponStats);
    }
}

sealed class ChangeWeaponStatsOnWeaponBeingUpgradedSystem(
    MetaContext meta,
    CoreContext core,
    IWeaponUpgradeService upgrades,
    IWeaponStatsService weaponStats
) : MetaAddedSystem(meta, MetaMatcher.WeaponBeingUpgraded)
{
    protected override void ExecuteOnEach(MetaEntity owned)
    {
        if (owned is not { HasWeapon: true, HasWeaponUpgradeStats: true, HasLevel: true })
            return;

        upgrades.UpgradeWeapon(Meta, core, owned.id, weaponStats);
        owned.IsWeaponBeingUpgraded = false;
    }
}

sealed class ChangeWeaponUpgradeCostsOnWeaponTotalUpgradeLevelChangedSystem(MetaContext meta)
    : MetaAddedSystem(
        meta,
        MetaMatcher.AllOf(MetaMatcher.Weapon, MetaMatcher.TotalWeaponLevel, MetaMatcher.MaxWeaponUpgradeLevel)
    )
{
    protected override void ExecuteOnEach(MetaEntity owned)
    {
        if (
            WeaponRules.GetNextUpgrade(
                Meta.Balance.GetMisc(),
                owned.TotalWeaponLevel.Value,
                owned.MaxWeaponUpgradeLevel.Value
            ) is
            { } next
        )
            owned.ReplaceWeaponUpgradeCosts(next.level, next.costs);
    }
}
