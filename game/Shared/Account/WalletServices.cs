/*
 * Declares the contracts for what a player owns: changing and checking the wallet, pricing rushes
 * and missing resources, granting rewards and taking a snapshot for tracking. Costs, currencies
 * and resources have parallel overloads, so a caller can work with a whole price or one half of
 * it. Reward granting receives the wallet service as an argument, and time skip charges have a
 * service of their own.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The player's wallet and stores. Nobody else writes them.</summary>
public interface ICurrenciesAndResourcesService
{
    void Add(Income income);
    void Add(Costs costs);
    void Add(CurrencyConfig currencies);
    void Add(ResourceConfig resources);
    /// <summary>
    /// Mirrors the Add overloads, one for each of the four types, so a change can be undone with
    /// the same value.
    /// </summary>
    void Subtract(Income income);
    void Subtract(Costs costs);
    void Subtract(CurrencyConfig currencies);
    void Subtract(ResourceConfig resources);

    /// <summary>All resources and currencies that the player has now.</summary>
    Income GetOwnPlayerIncome();

    /// <summary>
    /// Answers yes or no for a price; GetRequired is the counterpart that tells how much is
    /// missing.
    /// </summary>
    bool CanAfford(Costs costs);
    bool CanAfford(CurrencyConfig currencies);
    bool CanAfford(ResourceConfig resources);
    bool LessOrEqualThanMax(ResourceConfig resources);
    bool LessOrEqualThanMax(CurrencyConfig currencies);
    bool LessOrEqualThanMax(Costs costs);

    /// <summary>The part of a price that the player lacks.</summary>
    Costs GetRequired(Costs costs);

    /// <summary>
    /// The time left follows from the two arguments, so both must come from the same clock. The
    /// rush methods for missions, recovery and unit upgrades take the same pair.
    /// </summary>
    Costs GetRequiredCostForRushBuilding(GameTime endTime, GameTime currentGameTime, MetaContext metaContext);
    CurrencyConfig GetRequired(CurrencyConfig currencies);
    ResourceConfig GetRequired(ResourceConfig resources);

    /// <summary>The same costs with gold in place of missing resources.</summary>
    Costs GetBuyResourcesCosts(MetaContext metaContext, Costs initialCosts);

    Costs GetRequiredCostForRushMission(GameTime endTime, GameTime currentGameTime, MetaContext metaContext);
    /// <summary>
    /// Takes a survivor template instead of times, so the price can't depend on an end time given
    /// by the caller.
    /// </summary>
    Costs GetRequiredCostForRushLevelUpSurvivor(TemplateId survivorTemplateId, MetaContext metaContext);
    /// <summary>
    /// Yields just the currency for the resources, while GetBuyResourcesCosts returns a full price
    /// with the gold put in.
    /// </summary>
    CurrencyConfig CalculateRequiredCurrencyForResources(MetaContext metaContext, Costs costs);
    CurrencyConfig CalculateRequiredCurrencyForResources(MetaContext metaContext, ResourceConfig resources);

    /// <summary>
    /// No current time is passed, unlike in the rush methods, so the implementation must get it
    /// elsewhere; the core context is at hand.
    /// </summary>
    int GetMissedHarvestIntervals(
        CoreContext coreContext,
        GameTime startHarvestGameTime,
        int harvestableAfterSeconds,
        int maxHarvestStacks
    );

    /// <summary>
    /// Takes the same timing arguments as GetMissedHarvestIntervals; pass the same values to both,
    /// or the shown stacks and the income won't agree.
    /// </summary>
    Income GetHarvestIncomeIncludingStacks(
        CoreContext coreContext,
        MetaContext metaContext,
        GameTime startHarvestGameTime,
        int harvestableAfterSeconds,
        int maxHarvestStacks,
        Income income,
        IBonusesService bonusesService
    );

    /// <summary>
    /// The two bools stand side by side and would compile if swapped, so named arguments help here.
    /// </summary>
    Costs GetCorrespondingRaidMatchCosts(
        MetaContext metaContext,
        CoreContext coreContext,
        bool reroll,
        bool buyResources
    );

    Costs GetRequiredCostForRushRecoverSurvivor(GameTime endTime, GameTime currentGameTime, MetaContext metaContext);
    Costs GetCostsFromClanProjectCostType(ClanProjectCostTypes costType, int value);
    /// <summary>
    /// Takes raw long times where the other rush methods take GameTime, so a GameTime value doesn't
    /// fit without conversion.
    /// </summary>
    Costs GetRequiredCostsForRushClanProjectBuildPhase(long endTime, long currentTime, MetaContext metaContext);
    Costs GetRequiredCostsForRushUnitUpgrade(GameTime endTime, GameTime currentGameTime, MetaContext metaContext);
}

public interface IRewardFactory
{
    /// <summary>
    /// Grants a reward. Does nothing for one that comes with a film: its bags are claimed one by one.
    /// </summary>
    void Grant(
        CoreContext coreContext,
        CommandContext commandContext,
        MetaContext metaContext,
        StatContext statContext,
        RewardData reward,
        ICurrenciesAndResourcesService currenciesAndResourcesService
    );

    /// <summary>
    /// Grants a single bag, which is how the bags of a reward with a film are claimed, since Grant
    /// passes over them.
    /// </summary>
    void GrantBag(
        CoreContext coreContext,
        CommandContext commandContext,
        MetaContext metaContext,
        StatContext statContext,
        RewardBag bag,
        ICurrenciesAndResourcesService currenciesAndResourcesService
    );
}

public interface IPlayerCurrencyFactory
{
    /// <summary>
    /// The amounts come from the given config, and the resulting entity is returned to the caller.
    /// </summary>
    CoreEntity CreatePlayerCurrencies(CoreContext coreContext, CurrencyConfig currencyConfig);
}

public interface ITimeSkipEnergyService
{
    /// <summary>Adds charges for skipping time, up to the maximum.</summary>
    void CapTimeSkipEnergyCharges(CoreContext coreContext, MetaContext metaContext, int amount);
}

/// <summary>What the player owns, for the tracking of the client.</summary>
public interface IPlayerEconomyService
{
    /// <summary>
    /// Gets only the core context, so what the snapshot shows has to be found there or in the
    /// service itself.
    /// </summary>
    PlayerEconomySnapshot CreateSnapshot(CoreContext coreContext);
}

public partial class PlayerEconomySnapshot
{
    /// <summary>
    /// Holds plain numbers and strings, so a snapshot doesn't follow later changes of the wallet;
    /// take a new one for fresh values.
    /// </summary>
    public int day;
    public int run;
    public int gold;
    public int gem;
    /// <summary>
    /// From here on, stored goods come in pairs of amount and capacity; gold and gems above have no
    /// capacity field.
    /// </summary>
    public int wood;
    public int woodCapacity;
    public int stone;
    public int stoneCapacity;
    public int food;
    public int foodCapacity;
    public int wire;
    public int wireCapacity;
    public int metal;
    public int metalCapacity;
    public int ammo;
    public int ammoCapacity;
    public int weaponParts;
    public int weaponPartsCapacity;
    public int grenadeAmount;
    public int grenadeCapacity;
    public int flareAmount;
    public int flareCapacity;
    public int molotovAmount;
    public int molotovCapacity;
    public int repairkitAmount;
    public int repairkitCapacity;
    public int flashgrenadeAmount;
    public int flashgrenadeCapacity;
    /// <summary>
    /// The slots start as the text "None" rather than null, so a slot that isn't filled in still
    /// reports a readable value.
    /// </summary>
    public string consumableEquippedInSlotOne = "None";
    public string consumableEquippedInSlotTwo = "None";
    public string consumableEquippedInSlotThree = "None";
    public int survivorAmount;
    public int survivorCapacity;
    public int availableVillageWorkers;
}
