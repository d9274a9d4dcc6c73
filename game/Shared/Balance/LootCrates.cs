namespace Wrenfield.Dunmarrow.DMShared;

public partial class ChestCycleBalanceData : VersionedData<ChestCycleBalanceValues>;

public partial class ChestCycleBalanceValues
{
    public List<TemplateId> templateIds;
}

public partial class GemOnlyRewardBalanceData : VersionedData<GemOnlyRewardBalanceValues>;

public partial class GemOnlyRewardBalanceValues
{
    public int amount;
    public RarityType quality;
}

public partial class ShopLootCrateBalanceValues
{
    public RarityType rarity;
    public TemplateId rewardTemplateId;
    public ShopMenuSubCategory subCategory;
}

public partial class ShopLootCrateData : VersionedData
{
    public ShopLootCrateBalanceValues balanceValues;
}

public partial class ShopLootCratesLevelsBalanceValues
{
    public TemplateId[] shopLootCrateIds;
}

public partial class ShopLootCratesLevelsData : VersionedData
{
    public ShopLootCratesLevelsBalanceValues balanceValues;
}

public partial record struct SurvivorCardFallbackPerRarityBalanceValues
{
    public RarityType[] rarityTypes;
    public float[] goldMultiplier;
}

public partial record struct SurvivorChestCycleBalanceValues
{
    public int[] storyNights;
    public TemplateId[] survivorChestCycleTemplateIds;
}
