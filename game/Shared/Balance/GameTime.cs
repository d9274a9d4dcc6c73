namespace Wrenfield.Dunmarrow.DMShared;

public enum TimeSkipBehaviours
{
    None = 0,
    Ad = 1,
    Energy = 2,
    Free = 3,
    GoldOnly = 4,
}

public partial record struct EnergyTimeSkipChargesByAdBalanceValues
{
    public int amount;
    public bool enabled;
}

public partial record struct EnergyTimeSkipChargesToBuyBalanceValues
{
    public Costs costs;
    public int amount;
}

public partial class TimeSkipByEnergyBalanceValues
{
    public int rechargeTimeSeconds;
    public int rechargeAmount;
    public int rechargeLimit;
    public int maxAmount;
    public EnergyTimeSkipChargesToBuyBalanceValues energyTimeSkipChargesToBuy;
}

public partial record struct TimeSkipCostsBalanceValues
{
    public int maxSkipTime;
    public Costs costs;
}

public partial class GameTimeBalanceData : VersionedData<GameTimeBalanceValues>;

public partial class GameTimeBalanceValues
{
    public int maxSecondsPerDay;
    public float timeScale;
}

public partial record struct TimeBalanceValues
{
    public TimeSkipCostsBalanceValues[] skipCosts;
    public int adTimeSkipAmountInSeconds;
    public TimeSkipBehaviours timeSkipBehaviour;
    public TimeSkipByEnergyBalanceValues energyBalanceValues;
}
