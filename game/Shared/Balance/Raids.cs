namespace Wrenfield.Dunmarrow.DMShared;

public enum RaidUnitModifierType
{
    None = 0,
    LongestStreak = 1,
}

public partial class RaidBalanceData : VersionedData<RaidBalanceValues>;

public partial class RaidBalanceValues
{
    public RaidCostsConfig[] raidCosts;
    public RaidLootPenaltyConfig[] lootPenalties;
    public int raidDurationSeconds;
    public int raidPreparationDurationSeconds;
    public RaidLootStorageCap storageRaidCap;
    public float raidCooldownWeight;
    public float powerRatingWeight;
    public int raidPreparationTimeoutSeconds;
    public int raidDurationTimeoutSeconds;
    public float raidScoreTargetValue;
    public int raidSummaryExpirationAfterSeconds;
    public float minArmyDeployRatio;
    public RaidShieldConfig[] raidShields;
    public int[] shieldDeductions;
    public int maxShieldDeductionSeconds;
    public RaidShieldLeagueDeduction[] shieldLeagueDeductions;
    public int villageGuardDurationSeconds;
    public int startingPlayersShieldDurationSeconds;
    public Costs rerollMatchCosts;
    public int maxUnitUpgradeQueue;
    public int maxUnitTrainingQueue;
    public int maxLastMatchingPlayersHistory;
    public RaidUnitModifierType raidUnitModifierType;
    public TrophiesRatingPvPBalanceValues trophiesRating;
    public int playerLastSeenSeconds;
}

public partial class RaidCostsConfig
{
    public int mainBuildingLevel;
    public Costs costs;
}

public partial class RaidShieldConfig
{
    public float destructionRate;
    public int shieldDurationSeconds;
}

public partial class ShieldBalanceData : VersionedData<ShieldBalanceValues>;

public partial class ShieldBalanceValues
{
    public TemplateId shieldTemplateId;
    public TemplateId rewardBagTemplateId;
    public int shieldDurationSeconds;
    public int shieldCooldownSeconds;
    public bool onlyGuard;
}

public partial class UnitShopBalanceData : VersionedData<UnitShopBalanceValues>;

public partial class UnitShopBalanceValues
{
    public UnitShopItem[] shopItems;
}

public partial class UnitShopItem
{
    public TemplateId shopItem;
    public UnitType unitType;
}

public partial class RaidLootPenaltyConfig
{
    public float lootAvailablePercentage;
    public int mainBuildingLevelDifference;
}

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
    public int deductionSeconds;
    public TemplateId leagueTemplateId;
}
