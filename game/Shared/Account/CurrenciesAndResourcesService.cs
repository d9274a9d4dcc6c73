namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The player's wallet and stores. Nobody else writes them.</summary>
public interface ICurrenciesAndResourcesService
{
    void Add(Income income);
    void Add(Costs costs);
    void Add(CurrencyConfig currencies);
    void Add(ResourceConfig resources);
    void Subtract(Income income);
    void Subtract(Costs costs);
    void Subtract(CurrencyConfig currencies);
    void Subtract(ResourceConfig resources);

    /// <summary>
    /// Takes a price with the order, although the server's answer will name it. Otherwise the player could spend the
    /// same gold again while the answer is under way, and the server would refuse that.
    /// </summary>
    void PayAhead(Costs costs);

    /// <summary>What is still to be paid of a price that the server's answer names.</summary>
    Costs SettleAhead(Costs costs);

    /// <summary>
    /// Buys the goods that are missing for a price, if the player can then pay all of it. The server has yet to sell them.
    /// It sells fewer if some are on their way to the client already, and <see cref="SettleMissing"/> then makes up for
    /// that.
    /// </summary>
    void BuyMissing(MetaContext metaContext, Costs costs);

    /// <summary>Compares what the server has sold, and its price, with what <see cref="BuyMissing"/> expected.</summary>
    void SettleMissing(CurrencyConfig price, ResourceConfig goods);

    /// <summary>
    /// Adds what the server has granted. It had these goods before it was asked for missing ones, so they are used in
    /// place of those first.
    /// </summary>
    void Receive(Income income);

    /// <summary>All resources and currencies that the player has now.</summary>
    Income GetOwnPlayerIncome();

    bool CanAfford(Costs costs);
    bool CanAfford(CurrencyConfig currencies);
    bool CanAfford(ResourceConfig resources);
    bool LessOrEqualThanMax(ResourceConfig resources);
    bool LessOrEqualThanMax(CurrencyConfig currencies);
    bool LessOrEqualThanMax(Costs costs);

    /// <summary>The part of a price that the player lacks.</summary>
    Costs GetRequired(Costs costs);

    Costs GetRequiredCostForRushBuilding(GameTime endTime, GameTime currentGameTime, MetaContext metaContext);
    CurrencyConfig GetRequired(CurrencyConfig currencies);
    ResourceConfig GetRequired(ResourceConfig resources);

    /// <summary>The same costs with gold in place of missing resources.</summary>
    Costs GetBuyResourcesCosts(MetaContext metaContext, Costs initialCosts);

    Costs GetRequiredCostForRushMission(GameTime endTime, GameTime currentGameTime, MetaContext metaContext);
    Costs GetRequiredCostForRushLevelUpSurvivor(TemplateId survivorTemplateId, MetaContext metaContext);
    CurrencyConfig CalculateRequiredCurrencyForResources(MetaContext metaContext, Costs costs);
    CurrencyConfig CalculateRequiredCurrencyForResources(MetaContext metaContext, ResourceConfig resources);

    int GetMissedHarvestIntervals(
        CoreContext coreContext,
        GameTime startHarvestGameTime,
        int harvestableAfterSeconds,
        int maxHarvestStacks
    );

    Income GetHarvestIncomeIncludingStacks(
        CoreContext coreContext,
        MetaContext metaContext,
        GameTime startHarvestGameTime,
        int harvestableAfterSeconds,
        int maxHarvestStacks,
        Income income,
        IBonusesService bonusesService
    );

    Costs GetCorrespondingRaidMatchCosts(
        MetaContext metaContext,
        CoreContext coreContext,
        bool reroll,
        bool buyResources
    );

    Costs GetRequiredCostForRushRecoverSurvivor(GameTime endTime, GameTime currentGameTime, MetaContext metaContext);
    Costs GetCostsFromClanProjectCostType(ClanProjectCostTypes costType, int value);
    Costs GetRequiredCostsForRushClanProjectBuildPhase(long endTime, long currentTime, MetaContext metaContext);
    Costs GetRequiredCostsForRushUnitUpgrade(GameTime endTime, GameTime currentGameTime, MetaContext metaContext);
}

/// <summary>Currencies lie on the player. Resources lie in the village or, during a raid, with the raiders.</summary>
public sealed class CurrenciesAndResourcesService(CoreContext core) : ICurrenciesAndResourcesService
{
    public void Add(Income income) => SetOwnPlayerIncome(WalletRules.Add(GetOwnPlayerIncome(), income));

    public void Add(Costs costs) => Add(new Income(costs));

    public void Add(CurrencyConfig currencies) => Add(new Income(currencies));

    public void Add(ResourceConfig resources) => Add(new Income(resources));

    public void Subtract(Costs costs) => SetOwnPlayerIncome(WalletRules.Subtract(GetOwnPlayerIncome(), costs));

    public void Subtract(Income income) => Subtract(new Costs(income));

    public void Subtract(CurrencyConfig currencies) => Subtract(new Costs(currencies));

    public void Subtract(ResourceConfig resources) => Subtract(new Costs(resources));

    public void PayAhead(Costs costs)
    {
        Subtract(costs);
        PaidAhead += costs;
    }

    public Costs SettleAhead(Costs costs)
    {
        var owed = WalletRules.Missing(new(PaidAhead), costs);
        PaidAhead -= costs - owed;
        return owed;
    }

    public void BuyMissing(MetaContext metaContext, Costs costs)
    {
        if (!CanAfford(GetBuyResourcesCosts(metaContext, costs)))
            return;

        var missing = GetRequired(costs.resource);
        var price = CalculateRequiredCurrencyForResources(metaContext, missing);
        Subtract(price);
        Add(missing);
        core.ReplaceBoughtAhead(BoughtAhead + new Income(price, missing));
    }

    public void SettleMissing(CurrencyConfig price, ResourceConfig goods)
    {
        var settled = Income.Min(BoughtAhead, new(price, goods));
        Subtract(price - settled.currency);
        SettleAndRefund(settled);
    }

    public void Receive(Income income)
    {
        var used = new Income(ResourceConfig.Min(BoughtAhead.resource, income.resource));
        Add(income - used);
        SettleAndRefund(used);
    }

    public Income GetOwnPlayerIncome() => new(Currencies(whenAbsent: 0), Resources);

    public void SetOwnPlayerIncome(Income income)
    {
        income = WalletRules.NotNegative(income);
        SetCurrencies(income.currency.gold, income.currency.gem);
        if (core.HasRaid)
            core.RaidEntity!.ReplaceAttackingPlayerStartResources(income.resource);
        else if (core.HasCurrentVillageStorageIncome)
            core.ReplaceCurrentVillageStorageIncome(new Income(income.resource));
    }

    /// <summary>A negative amount leaves its currency as it is.</summary>
    public void SetCurrencies(int gold, int gem) =>
        ChangeCurrencies(
            purse =>
            {
                if (gold >= 0)
                    purse.ReplaceGold(gold);
            },
            purse =>
            {
                if (gem >= 0)
                    purse.ReplaceGem(gem);
            }
        );

    /// <summary>Adds nothing where the amount is negative.</summary>
    public void AddCurrencies(int gold, int gem) =>
        ChangeCurrencies(
            purse =>
            {
                if (gold > 0)
                    purse.ReplaceGold(Amount.Add(purse.Gold.Amount, gold));
            },
            purse =>
            {
                if (gem > 0)
                    purse.ReplaceGem(Amount.Add(purse.Gem.Amount, gem));
            }
        );

    /// <summary>Takes at most what the player has, and nothing where the amount is negative.</summary>
    public void SubtractCurrencies(int gold, int gem) =>
        ChangeCurrencies(
            purse =>
            {
                if (gold > 0)
                    purse.ReplaceGold(Math.Max(purse.Gold.Amount - gold, 0));
            },
            purse =>
            {
                if (gem > 0)
                    purse.ReplaceGem(Math.Max(purse.Gem.Amount - gem, 0));
            }
        );

    /// <summary>Calls the change of each currency that the player has, with the entity that holds it.</summary>
    public void ChangeCurrencies(Action<CoreEntity> changeGold, Action<CoreEntity> changeGem)
    {
        if (core.PlayerCurrenciesEntity is not { } purse)
            return;

        if (purse.HasGold)
            changeGold(purse);
        if (purse.HasGem)
            changeGem(purse);
    }

    public bool CanAfford(Costs costs) => core.IsPlayerCurrencies && WalletRules.CanAfford(GetOwnPlayerIncome(), costs);

    public bool CanAfford(CurrencyConfig currencies) => CanAfford(new Costs(currencies));

    public bool CanAfford(ResourceConfig resources) => GetRequired(resources) == ResourceConfig.Empty;

    public Costs GetRequired(Costs costs) =>
        WalletRules.Missing(new(Currencies(whenAbsent: int.MaxValue), Resources), costs);

    public CurrencyConfig GetRequired(CurrencyConfig currencies) => GetRequired(new Costs(currencies)).currency;

    public ResourceConfig GetRequired(ResourceConfig resources) => GetRequired(new Costs(resources)).resource;

    public bool LessOrEqualThanMax(ResourceConfig resources) =>
        !core.HasMaxVillageStorageIncome
        || WalletRules.FitsStorage(resources, core.MaxVillageStorageIncome.Value.resource);

    // Gold can always be bought. Gems can't, so what the player has is their limit.
    public bool LessOrEqualThanMax(CurrencyConfig currencies) => GetRequired(currencies).gem == 0;

    public bool LessOrEqualThanMax(Costs costs) =>
        LessOrEqualThanMax(costs.currency) && LessOrEqualThanMax(costs.resource);

    public CurrencyConfig CalculateRequiredCurrencyForResources(MetaContext metaContext, Costs costs) =>
        CalculateRequiredCurrencyForResources(metaContext, costs.resource);

    public CurrencyConfig CalculateRequiredCurrencyForResources(MetaContext metaContext, ResourceConfig resources) =>
        WalletRules.GoldForResources(resources, GoldPrices(metaContext));

    public Costs GetBuyResourcesCosts(MetaContext metaContext, Costs initialCosts) =>
        WalletRules.WithMissingResourcesBought(GetOwnPlayerIncome(), initialCosts, GoldPrices(metaContext));

    public Costs GetRequiredCostForRushBuilding(GameTime endTime, GameTime currentGameTime, MetaContext metaContext) =>
        BuildRules.GetRushPrice((endTime - currentGameTime).seconds, metaContext.Balance);

    public Costs GetRequiredCostForRushMission(GameTime endTime, GameTime currentGameTime, MetaContext metaContext) =>
        WalletRules.RushCosts(
            (endTime - currentGameTime).seconds,
            metaContext.Balance.GetRushMission().rushMissionCosts
        );

    public Costs GetRequiredCostForRushRecoverSurvivor(
        GameTime endTime,
        GameTime currentGameTime,
        MetaContext metaContext
    ) =>
        WalletRules.RushCosts(
            (endTime - currentGameTime).seconds,
            metaContext.Balance.GetRushRecoverSurvivor().rushRecoverSurvivorCosts
        );

    public Costs GetRequiredCostsForRushUnitUpgrade(
        GameTime endTime,
        GameTime currentGameTime,
        MetaContext metaContext
    ) =>
        WalletRules.RushCosts(
            (endTime - currentGameTime).seconds,
            metaContext.Balance.GetMisc().rushUnitUpgrade.rushUnitUpgradeCosts
        );

    public Costs GetRequiredCostsForRushClanProjectBuildPhase(
        long endTime,
        long currentTime,
        MetaContext metaContext
    ) =>
        WalletRules.RushCosts(
            endTime - currentTime,
            metaContext.Balance.GetRushClanProjectBuildPhase().rushClanProjectBuildPhaseCosts
        );

    public Costs GetRequiredCostForRushLevelUpSurvivor(TemplateId survivorTemplateId, MetaContext metaContext)
    {
        var survivor = metaContext.GetEntityWithSurvivorTemplate(survivorTemplateId);
        var level = metaContext.Balance.TryGetSurvivorLevel(survivorTemplateId, survivor.Level.Value);
        return WalletRules.RushLevelUpCosts(level, survivor.Experience.Value);
    }

    public int GetMissedHarvestIntervals(
        CoreContext coreContext,
        GameTime startHarvestGameTime,
        int harvestableAfterSeconds,
        int maxHarvestStacks
    ) =>
        HarvestRules.GetGrownStacks(
            coreContext.GameTime.Value,
            startHarvestGameTime,
            harvestableAfterSeconds,
            maxHarvestStacks
        );

    public Income GetHarvestIncomeIncludingStacks(
        CoreContext coreContext,
        MetaContext metaContext,
        GameTime startHarvestGameTime,
        int harvestableAfterSeconds,
        int maxHarvestStacks,
        Income income,
        IBonusesService bonusesService
    ) =>
        bonusesService.ApplyProductionBonuses(metaContext, income)
        * GetMissedHarvestIntervals(coreContext, startHarvestGameTime, harvestableAfterSeconds, maxHarvestStacks);

    public Costs GetCorrespondingRaidMatchCosts(
        MetaContext metaContext,
        CoreContext coreContext,
        bool reroll,
        bool buyResources
    )
    {
        if (coreContext.MainTargetEntity is not { } mainBuilding)
            return Costs.Empty;

        var level = metaContext.Balance.GetBuilding(mainBuilding.BuildingTemplate.TemplateId).meta.level;
        var costs = WalletRules.RaidMatchCosts(metaContext.Balance.GetRaid(), level, reroll);
        return buyResources ? GetBuyResourcesCosts(metaContext, costs) : costs;
    }

    public Costs GetCostsFromClanProjectCostType(ClanProjectCostTypes costType, int value) =>
        WalletRules.ClanProjectCosts(costType, value);

    Costs PaidAhead
    {
        get => core.HasPaidAhead ? core.PaidAhead.Value : Costs.Empty;
        set
        {
            core.ReplacePaidAhead(value);
            if (value == Costs.Empty)
                core.RemovePaidAhead();
        }
    }

    /// <summary>Goods that were used before the server had sold them, and the gold that was taken for them.</summary>
    Income BoughtAhead => core.HasBoughtAhead ? core.BoughtAhead.Value : Income.Empty;

    /// <summary>Once the server has handed out all of these goods, the gold that it didn't ask for comes back.</summary>
    void SettleAndRefund(Income settled)
    {
        var rest = BoughtAhead - settled;
        core.ReplaceBoughtAhead(rest);
        if (rest.resource != ResourceConfig.Empty)
            return;

        core.RemoveBoughtAhead();
        Add(rest.currency);
    }

    ResourceConfig Resources =>
        core.HasRaid ? core.RaidEntity!.AttackingPlayerStartResources.Value
        : core.HasCurrentVillageStorageIncome ? core.CurrentVillageStorageIncome.Value.resource
        : ResourceConfig.Empty;

    CurrencyConfig Currencies(int whenAbsent)
    {
        var purse = core.PlayerCurrenciesEntity;
        return new(
            purse is { HasGold: true } ? purse.Gold.Amount : whenAbsent,
            purse is { HasGem: true } ? purse.Gem.Amount : whenAbsent
        );
    }

    static ResourceForGoldCostsBalanceValues[] GoldPrices(MetaContext meta) =>
        meta.Balance.GetMisc().buyResources.resourceForGoldCosts;
}

public interface IPlayerCurrencyFactory
{
    CoreEntity CreatePlayerCurrencies(CoreContext coreContext, CurrencyConfig currencyConfig);
}

public sealed class PlayerCurrencyFactory : IPlayerCurrencyFactory
{
    public CoreEntity CreatePlayerCurrencies(CoreContext coreContext, CurrencyConfig currencyConfig)
    {
        var player = coreContext.PlayerIdEntity!;
        player.AddGold(currencyConfig.gold);
        player.AddGem(currencyConfig.gem);
        player.IsPlayerCurrencies = true;
        return player;
    }
}
