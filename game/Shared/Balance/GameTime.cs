namespace Wrenfield.Dunmarrow.DMShared;

public enum TimeSkipBehaviours
{
    None = 0,
    Ad = 1,
    Energy = 2,
    Free = 3,
    GoldOnly = 4,
}

/// <summary>The charges for skipping time that a film brings.</summary>
public partial record struct EnergyTimeSkipChargesByAdBalanceValues
{
    public int amount;
    public bool enabled;
}

public partial record struct EnergyTimeSkipChargesToBuyBalanceValues
{
    public Costs costs;

    /// <summary>How many charges the price buys.</summary>
    public int amount;
}

public partial class TimeSkipByEnergyBalanceValues
{
    /// <summary>The real seconds in which one charge comes back.</summary>
    public int rechargeTimeSeconds;

    /// <summary>Has no effect: charges come back one by one.</summary>
    public int rechargeAmount;

    /// <summary>Up to this number charges come back by themselves.</summary>
    public int rechargeLimit;

    /// <summary>The most charges that a player can have.</summary>
    public int maxAmount;
    public EnergyTimeSkipChargesToBuyBalanceValues energyTimeSkipChargesToBuy;
}

public partial record struct TimeSkipCostsBalanceValues
{
    /// <summary>The price holds for skips of up to so many game seconds.</summary>
    public int maxSkipTime;
    public Costs costs;
}

public partial class GameTimeBalanceData : VersionedData<GameTimeBalanceValues>;

public partial class GameTimeBalanceValues
{
    /// <summary>The length of a day in game seconds.</summary>
    public int maxSecondsPerDay;

    /// <summary>The game seconds in a real second.</summary>
    public float timeScale;
}

public partial record struct TimeBalanceValues
{
    /// <summary>The shortest skip first. The last price holds for all longer ones too.</summary>
    public TimeSkipCostsBalanceValues[] skipCosts;

    /// <summary>The real seconds by which a film takes the day forward.</summary>
    public int adTimeSkipAmountInSeconds;

    /// <summary>Whether skipping time takes a film, a charge, gold or nothing.</summary>
    public TimeSkipBehaviours timeSkipBehaviour;
    public TimeSkipByEnergyBalanceValues energyBalanceValues;
}
