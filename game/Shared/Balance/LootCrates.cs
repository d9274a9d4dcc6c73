namespace Wrenfield.Dunmarrow.DMShared;

public partial class GemOnlyRewardBalanceData : VersionedData<GemOnlyRewardBalanceValues>;

public partial class GemOnlyRewardBalanceValues
{
    /// <summary>The gems.</summary>
    public int amount;

    /// <summary>How precious it looks. It changes no chance.</summary>
    public RarityType quality;
}

public partial class ShopLootCrateBalanceValues
{
    public RarityType rarity;

    /// <summary>A reward with tiers, which have the prices.</summary>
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

/// <summary>The gold for the cards of a survivor who is at his last level. The two arrays run in parallel.</summary>
public partial record struct SurvivorCardFallbackPerRarityBalanceValues
{
    public RarityType[] rarityTypes;

    /// <summary>The gold for one card.</summary>
    public float[] goldMultiplier;
}

/// <summary>Nothing reads this record.</summary>
public partial record struct SurvivorChestCycleBalanceValues
{
    public int[] storyNights;
    public TemplateId[] survivorChestCycleTemplateIds;
}
