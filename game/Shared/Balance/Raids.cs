namespace Wrenfield.Dunmarrow.DMShared;

public enum RaidUnitModifierType
{
    None = 0,
    LongestStreak = 1,
}

public partial class RaidBalanceData : VersionedData<RaidBalanceValues>;

/// <summary>Times are real seconds.</summary>
public partial class RaidBalanceValues
{
    /// <summary>The price of looking for an opponent, by the level of the main building, lowest first.</summary>
    public RaidCostsConfig[] raidCosts;

    /// <summary>For raids on a village with a smaller main building.</summary>
    public RaidLootPenaltyConfig[] lootPenalties;
    public int raidDurationSeconds;

    /// <summary>How long the attacker can look around before the raid begins.</summary>
    public int raidPreparationDurationSeconds;

    /// <summary>The share of each stock that raiders can take, from 0 to 1.</summary>
    public RaidLootStorageCap storageRaidCap;

    /// <summary>Has no effect.</summary>
    public float raidCooldownWeight;

    /// <summary>Has no effect.</summary>
    public float powerRatingWeight;

    /// <summary>The server waits so much longer for the beginning.</summary>
    public int raidPreparationTimeoutSeconds;

    /// <summary>The server waits so much longer for the result.</summary>
    public int raidDurationTimeoutSeconds;

    /// <summary>Has no effect.</summary>
    public float raidScoreTargetValue;

    /// <summary>How long both players can read the report.</summary>
    public int raidSummaryExpirationAfterSeconds;

    /// <summary>Has no effect.</summary>
    public float minArmyDeployRatio;

    /// <summary>How long a village is left in peace, by how much of it was destroyed.</summary>
    public RaidShieldConfig[] raidShields;

    /// <summary>
    /// What a player's own shield loses with his first raid, the second and so on. The last holds for all that follow.
    /// </summary>
    public int[] shieldDeductions;

    /// <summary>The most that a shield loses with one raid.</summary>
    public int maxShieldDeductionSeconds;

    /// <summary>What a shield loses besides, by the attacker's league.</summary>
    public RaidShieldLeagueDeduction[] shieldLeagueDeductions;

    /// <summary>How long a village is still guarded after its shield.</summary>
    public int villageGuardDurationSeconds;

    /// <summary>The shield that players get with their name.</summary>
    public int startingPlayersShieldDurationSeconds;

    /// <summary>The price of another opponent.</summary>
    public Costs rerollMatchCosts;
    public int maxUnitUpgradeQueue;
    public int maxUnitTrainingQueue;

    /// <summary>So many of the last opponents aren't found again.</summary>
    public int maxLastMatchingPlayersHistory;

    /// <summary>Has no effect.</summary>
    public RaidUnitModifierType raidUnitModifierType;
    public TrophiesRatingPvPBalanceValues trophiesRating;

    /// <summary>Players who were active so short a time ago can't be raided.</summary>
    public int playerLastSeenSeconds;
}

public partial class RaidCostsConfig
{
    /// <summary>The row holds from this level on.</summary>
    public int mainBuildingLevel;
    public Costs costs;
}

public partial class RaidShieldConfig
{
    /// <summary>The row holds from this share of destroyed buildings on, from 0 to 1.</summary>
    public float destructionRate;

    /// <summary>In real seconds.</summary>
    public int shieldDurationSeconds;
}

public partial class ShieldBalanceData : VersionedData<ShieldBalanceValues>;

/// <summary>A shield that can be bought. Times are real seconds.</summary>
public partial class ShieldBalanceValues
{
    /// <summary>Has no effect.</summary>
    public TemplateId shieldTemplateId;

    /// <summary>What the player gets. The bag also has the price.</summary>
    public TemplateId rewardBagTemplateId;
    public int shieldDurationSeconds;

    /// <summary>From one purchase until the next.</summary>
    public int shieldCooldownSeconds;

    /// <summary>Whether it lengthens the guard, and not the shield.</summary>
    public bool onlyGuard;
}

public partial class UnitShopBalanceData : VersionedData<UnitShopBalanceValues>;

public partial class UnitShopBalanceValues
{
    public UnitShopItem[] shopItems;
}

public partial class UnitShopItem
{
    /// <summary>The first level of a unit that can be trained.</summary>
    public TemplateId shopItem;
    public UnitType unitType;
}

public partial class RaidLootPenaltyConfig
{
    /// <summary>The share of the loot that is left, from 0 to 1.</summary>
    public float lootAvailablePercentage;

    /// <summary>The row holds when the attacker's main building is at least so many levels higher.</summary>
    public int mainBuildingLevelDifference;
}

/// <summary>Shares of what a village has, from 0 to 1.</summary>
public partial class RaidLootStorageCap
{
    public float ammoStorageCap;
    public float foodStorageCap;
    public float metalStorageCap;
    public float woodStorageCap;
    public float stoneStorageCap;
    public float weaponPartsStorageCap;
}

public partial class RaidShieldLeagueDeduction
{
    /// <summary>In real seconds.</summary>
    public int deductionSeconds;
    public TemplateId leagueTemplateId;
}
