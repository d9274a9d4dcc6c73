namespace Balance;

static class PowerRating
{
    /// <summary>Survivors, their weapons and the buildings, as the game adds them up before a night.</summary>
    public static int Of(BalanceTree tree, Account account) =>
        account.Buildings.Values.Sum(building => tree.Building(building.templateId).meta.powerRating)
        + account.Survivors.Sum(survivor =>
        {
            var person = tree.Get<SurvivorBalanceData>(survivor.InVillage.templateId).balanceValues.meta;
            var weapon = tree.Get<WeaponBalanceValues>(survivor.Weapon.templateId);
            return person.basePowerRating
                + survivor.Own.level.level * person.levelPowerRating
                + weapon.powerRating.weaponLevelPowerRatings[weapon.quality + survivor.Weapon.upgradeLevel - 1];
        });
}
