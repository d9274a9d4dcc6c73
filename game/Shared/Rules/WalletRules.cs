namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>What can be paid, what is missing, and what it costs to make up for it with gold or gems.</summary>
public static class WalletRules
{
    // Prices are summed as floats, so the order is part of the result.
    static readonly ResourceType[] pricingOrder =
    [
        ResourceType.Ammo,
        ResourceType.Food,
        ResourceType.Metal,
        ResourceType.Stone,
        ResourceType.Wire,
        ResourceType.Wood,
        ResourceType.WeaponParts,
    ];

    public static Income Owned(PlayerConfig player, VillageConfig village) => new(player.currency, village.resource);

    public static bool CanAfford(Income owned, Costs costs) => Missing(owned, costs) == Costs.Empty;

    public static Costs Missing(Income owned, Costs costs) => new(NotNegative(new Income(costs) - NotNegative(owned)));

    /// <summary>There are no debts: what is missing is forgiven. Ask <see cref="CanAfford"/> first.</summary>
    public static Income Subtract(Income owned, Costs costs) => NotNegative(owned - new Income(costs));

    public static Income Add(Income owned, Income income) => NotNegative(owned + income);

    public static Income NotNegative(Income income) => Income.Max(income, Income.Empty);

    public static bool FitsStorage(ResourceConfig resources, ResourceConfig storage) =>
        ResourceConfig.Min(resources, storage) == resources;

    /// <summary>Pays from the saved records, or changes nothing.</summary>
    public static bool TryPay(PlayerConfig player, VillageConfig village, Costs costs)
    {
        var owned = Owned(player, village);
        if (!CanAfford(owned, costs))
            return false;

        Store(player, village, Subtract(owned, costs));
        return true;
    }

    /// <summary>Adds to the saved records, without regard to the size of the stores.</summary>
    public static void Credit(PlayerConfig player, VillageConfig village, Income income) =>
        Store(player, village, Add(Owned(player, village), income));

    /// <summary>Adds to the saved records. What the stores can't hold is lost, as it is in the simulation.</summary>
    public static void CreditWithinStorage(
        PlayerConfig player,
        VillageConfig village,
        Income income,
        IBalanceValuesProvider balance
    )
    {
        Credit(player, village, income);
        village.resource = ResourceConfig.Min(village.resource, VillageRules.GetStorage(village, balance));
    }

    public static CurrencyConfig GoldForResources(ResourceConfig resources, ResourceForGoldCostsBalanceValues[] prices)
    {
        var gold = 0f;
        foreach (var type in pricingOrder)
            gold += GoldForSingleResource(resources[type], type, prices);
        return CurrencyConfig.Gold((int)MathF.Round(gold, MidpointRounding.ToEven));
    }

    /// <summary>On a straight line between the two rows around the amount; beyond the table, the price of its end.</summary>
    public static float GoldForSingleResource(int amount, ResourceType type, ResourceForGoldCostsBalanceValues[] prices)
    {
        if (amount < 1)
            return 0;
        if (amount <= prices[0].resources[type])
            return prices[0].goldCosts[type];

        for (var i = 1; i < prices.Length; i++)
        {
            var (from, to) = (prices[i - 1].resources[type], prices[i].resources[type]);
            if (amount > to)
                continue;

            var (fromGold, toGold) = (prices[i - 1].goldCosts[type], prices[i].goldCosts[type]);
            return fromGold + (toGold - fromGold) * ((float)(amount - from) / (to - from));
        }

        return prices[^1].goldCosts[type];
    }

    /// <summary>The same costs with gold in place of the resources that are missing.</summary>
    public static Costs WithMissingResourcesBought(
        Income owned,
        Costs costs,
        ResourceForGoldCostsBalanceValues[] prices
    )
    {
        var missing = Missing(owned, costs).resource;
        return new(costs.currency + GoldForResources(missing, prices), costs.resource - missing);
    }

    /// <summary>Free up to the second row of the table, then on a straight line from row to row.</summary>
    public static Costs RushCosts(long remainingSeconds, ReadOnlySpan<RushCostsBalanceValues> rows)
    {
        if (remainingSeconds <= 0)
            return Costs.Empty;
        if (remainingSeconds > rows[^1].timeToFinish)
            return rows[^1].costs;

        for (var i = 2; i < rows.Length; i++)
        {
            var (lower, upper) = (rows[i - 1], rows[i]);
            if (lower.timeToFinish < remainingSeconds && remainingSeconds <= upper.timeToFinish)
            {
                var share = (float)(remainingSeconds - lower.timeToFinish) / (upper.timeToFinish - lower.timeToFinish);
                return Costs.Lerp(lower.costs, upper.costs, share);
            }
        }

        return Costs.Empty;
    }

    /// <summary>The gems that stand in for the experience a survivor still lacks. Nothing at the top level.</summary>
    public static Costs RushLevelUpCosts(SurvivorLevelValues? level, float experience)
    {
        if (level is null)
            return Costs.Empty;

        var missing = Math.Max(0, level.expNeededForLevelUp - experience);
        return Costs.Gem((int)MathF.Floor(level.baseGemCost + missing * level.gemCostPerExperiencePoint));
    }

    public static Costs RaidMatchCosts(RaidBalanceValues raid, int mainBuildingLevel, bool reroll)
    {
        if (reroll)
            return raid.rerollMatchCosts;

        for (var i = raid.raidCosts.Length - 1; i >= 0; i--)
            if (raid.raidCosts[i].mainBuildingLevel <= mainBuildingLevel)
                return raid.raidCosts[i].costs;
        return Costs.Empty;
    }

    /// <summary>Kills and nights are earned, not paid.</summary>
    public static Costs ClanProjectCosts(ClanProjectCostTypes costType, int value) =>
        costType switch
        {
            ClanProjectCostTypes.ResourceFood => Costs.Food(value),
            ClanProjectCostTypes.ResourceWood => Costs.Wood(value),
            ClanProjectCostTypes.ResourceAmmo => Costs.Ammo(value),
            ClanProjectCostTypes.ResourceStone => Costs.Stone(value),
            ClanProjectCostTypes.ResourceWire => Costs.Wire(value),
            ClanProjectCostTypes.ResourceMetal => Costs.Metal(value),
            ClanProjectCostTypes.ResourceWeaponParts => Costs.WeaponParts(value),
            ClanProjectCostTypes.CurrencyGold => Costs.Gold(value),
            ClanProjectCostTypes.CurrencyGem => Costs.Gem(value),
            ClanProjectCostTypes.None or ClanProjectCostTypes.Zombies or ClanProjectCostTypes.Nights => Costs.Empty,
            _ => throw new ArgumentOutOfRangeException(nameof(costType), costType, null),
        };

    /// <summary>Charges that are already above the maximum stay.</summary>
    public static int AddTimeSkipCharges(int charges, int added, TimeSkipByEnergyBalanceValues energy) =>
        charges < energy.maxAmount ? Math.Min(Amount.Add(charges, added), energy.maxAmount) : charges;

    static void Store(PlayerConfig player, VillageConfig village, Income owned) =>
        (player.currency, village.resource) = (owned.currency, owned.resource);
}
