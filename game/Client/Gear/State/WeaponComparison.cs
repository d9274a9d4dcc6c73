/*
 * Gives the weapon comparison systems one shared definition of a selected weapon, of a bar that
 * knows both weapons, and of how stats and fire rate are worked out.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

static class WeaponComparison
{
    /// <summary>The screens count in tenths of a cell.</summary>
    public const int RangePerCell = 10;

    public static readonly IMatcher<MetaEntity> SelectedWeapon = MetaMatcher.AllOf(
        MetaMatcher.Selected,
        MetaMatcher.Weapon
    );

    /// <summary>
    /// Level is demanded because StatsOf reads it.
    /// </summary>
    public static readonly IMatcher<MetaEntity> SelectedWeaponAtALevel = MetaMatcher.AllOf(
        MetaMatcher.Weapon,
        MetaMatcher.Level,
        MetaMatcher.Selected
    );

    public static readonly IMatcher<UIEntity> BothWeapons = UIMatcher.AllOf(
        UIMatcher.SurvivorDetailsWeaponBar,
        UIMatcher.SurvivorDetailsWeaponBarCurrentSelectedSurvivorEquippedWeapon,
        UIMatcher.SurvivorDetailsWeaponBarCurrentSelectedWeapon
    );

    /// <summary>
    /// The weapon refers to its carrier, so it is found through the survivor's id. If none is found
    /// the old id is removed; otherwise the bar would go on comparing with an earlier survivor's
    /// weapon.
    /// </summary>
    public static void StoreWeaponOf(this UIEntity bar, MetaEntity survivor, MetaContext meta)
    {
        if (meta.TryGetEntityWithEquippedBy(survivor.id) is { } weapon)
            bar.ReplaceSurvivorDetailsWeaponBarCurrentSelectedSurvivorEquippedWeapon(weapon.id);
        else if (bar.HasSurvivorDetailsWeaponBarCurrentSelectedSurvivorEquippedWeapon)
            bar.RemoveSurvivorDetailsWeaponBarCurrentSelectedSurvivorEquippedWeapon();
    }

    public static WeaponStatsConfig StatsOf(this IWeaponStatsService stats, MetaEntity weapon, MetaContext meta) =>
        stats.GetCompareStatsForLevel(meta.Balance.GetWeapon(weapon.WeaponTemplate.Value), weapon.Level.Value);

    /// <summary>
    /// The cooldown is in ticks and is turned into time first: one of 0.5 seconds gives 60 / 0.5 =
    /// 120.
    /// </summary>
    public static float ShotsPerMinute(this ITickTimeConverter ticks, WeaponStatsConfig weapon) =>
        60 / ticks.GetTimeForTicks(weapon.cooldown);
}
