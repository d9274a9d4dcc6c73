/*
 * Raises the level of an owned weapon and passes the result on to its total level, its fighting
 * entity and its next upgrade costs. WeaponBeingUpgraded starts this: the level goes up by one,
 * IWeaponUpgradeService writes the new stats, and the flag is cleared. A level that appears
 * without the flag takes the loading path to the same service. The list order matters, since the
 * level has to rise before its stats are read.
 */
namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(
    typeof(UpdateWeaponLevelSystem),
    typeof(UpdateTotalWeaponUpgradeLevelOnCurrentWeaponUpgradeLevelChangeSystem),
    typeof(ChangeWeaponStatsOnWeaponLoadingSystem),
    typeof(ChangeWeaponStatsOnWeaponBeingUpgradedSystem),
    typeof(ChangeWeaponUpgradeCostsOnWeaponTotalUpgradeLevelChangedSystem)
)]
public sealed partial class WeaponUpgradeFeature : Feature;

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
        // During an upgrade the flag is still set, so the weapon is left to the next system and
        // its stats aren't written twice. Level 0 is skipped too.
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
        // Cleared only after the stats are written, because the loading system tells an upgrade
        // from a load by this flag.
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
        // Without a next upgrade the result is null and the costs stay as they are.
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
