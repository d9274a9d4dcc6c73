/*
 * Sums up an account in one line of text, comparing weapons by total level, which LevelOf works
 * out from the balance values and the weapon's upgrades.
 */
using Balance;
using Wrenfield.Dunmarrow.DMShared;

namespace Wrenfield.Dunmarrow.PlayCheck;

/// <summary>A line about what a village has for its nights, and what lies unused in it.</summary>
static class VillageSummary
{
    static readonly IBalanceValuesProvider balance = GameContent.Make().Provider;

    public static string Of(Account account)
    {
        // Ascending, so guns[0] is the weakest gun on guard. With guards at 3 and 5, a spare gun
        // of level 4 counts as better, one of level 3 doesn't.
        var guns = account.Survivors.Select(guard => LevelOf(guard.Weapon)).Order().ToList();
        var unused = account.Player.weapon.weapons.Values.Count(gun =>
            gun.equippedBySurvivorTemplate.IsEmpty() && LevelOf(gun) > guns[0]
        );
        // Each guard takes one bed: 7 unlocked people and 4 guards leave 3 waiting.
        var waiting = account.Player.survivor.survivors.Values.Count(person => person.unlocked) - guns.Count;
        return $"farmhouse {VillageRules.GetMainBuildingLevel(account.Village, balance)}, "
            + $"{guns.Count} guards, guns {string.Join(" ", guns)}, "
            + $"{account.Player.currency.gold} gold, {account.Village.resource.weaponParts} weapon parts; "
            + $"unused: {unused} better guns, {waiting} people without a bed";
    }

    static int LevelOf(WeaponConfig gun) =>
        WeaponRules.GetTotalLevel(balance.GetWeapon(gun.templateId), gun.upgradeLevel);
}
