namespace Balance;

/// <summary>The day's work feeds the village. Gold, loot and defeats help out, but never replace it.</summary>
static class EconomyRules
{
    /// <summary>Before this night the village produces too little to compare with.</summary>
    const int FirstComparedNight = 3;

    /// <summary>A night's gold buys at most this part of what a day produces.</summary>
    const int PartOfDay = 5;

    public static IEnumerable<string> Broken(BalanceTree tree, PlayedDay day)
    {
        var (account, misc) = (day.Evening, tree.Misc);
        var loot = tree.Get<NightBalanceData>(day.Night).difficulties[0].firstTimeRewardCosts;
        var spent = account.Ammunition(tree).resource.ammo;
        var production = account.Production(tree);

        if (day.Number + 1 >= FirstComparedNight)
        {
            if (2 * loot.resource.wood > production.wood || 2 * loot.resource.stone > production.stone)
                yield return $"brings more than half of the {production.wood} wood and {production.stone} stone of a day";
            if (loot.resource.ammo >= spent)
                yield return $"brings {loot.resource.ammo} ammunition and costs {spent}";
        }

        var worth = WalletRules.GoldForResources(production, misc.buyResources.resourceForGoldCosts).gold;
        if (PartOfDay * loot.currency.gold > worth)
            yield return $"brings {loot.currency.gold} gold, and all that a day produces is worth {worth}";

        var storage = account.Buildings.Values.Aggregate(ResourceConfig.Empty, (sum, building) =>
            sum + building.storage
        );
        var consolation = RuinRules.GetStockAfterReset(ResourceConfig.Empty, storage, misc);
        if (consolation.ammo < spent)
            yield return $"leaves {consolation.ammo} ammunition after a defeat, and the next try costs {spent}";
        if (consolation.TotalAmount() - consolation.ammo > loot.resource.TotalAmount())
            yield return $"pays {consolation.TotalAmount()} goods for a defeat and {loot.resource.TotalAmount()} for the win";
    }
}
