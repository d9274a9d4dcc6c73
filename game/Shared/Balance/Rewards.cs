namespace Wrenfield.Dunmarrow.DMShared;

public enum LootTableOrBagType
{
    Loot = 0,
    Bag = 1,
    Reward = 2,
}

public partial class RewardBagEmojiContentBalanceData : VersionedData<RewardBagEmojiContentBalanceValues>;

public partial class RewardBagEmojiContentBalanceValues
{
    public TemplateId fallbackBagTemplateId;
    public RewardBagEmojiContentLootBag[] lootBags;
}

public partial class RewardBagEmojiContentLootBag
{
    public TemplateId id;
    public int weight;
}

public partial class RewardBagPlayerPortraitContentBalanceData
    : VersionedData<RewardBagPlayerPortraitContentBalanceValues>;

public partial class RewardBagPlayerPortraitContentBalanceValues
{
    public TemplateId fallbackBagTemplateId;
    public RewardBagPlayerPortraitContentLootBag[] lootBags;
}

public partial class RewardBagPlayerPortraitContentLootBag
{
    public TemplateId id;
    public int weight;
}

public partial class BonusBagIdWithChance
{
    public TemplateId bag;
    public float chance;
}

public partial class BonusBagIdWithWeight
{
    public TemplateId bag;
    public int weight;
}

public partial record struct KillGoalBalanceValues
{
    public TemplateId rewardBag;
    public KillGoalLoot[] loot;
}

public partial record struct KillGoalLoot
{
    public int totalKillsRequired;
    public int gold;
}

public partial class LootDropConfig
{
    public ShapeBalanceValues inputCollider;
    public MouldProperty resource;
    public int despawnAfterTicks;
}

public partial record struct LootTableOrBag
{
    public LootTableOrBagType type;
    public TemplateId templateId;
}

public partial class RewardBagBalanceData : VersionedData
{
    public RewardBagBalanceValues balanceValues;
}

public partial class RewardBagBalanceValues
{
    public RewardBagItemId itemId;
    public RarityType quality;
    public int minAmount;
    public int maxAmount;
    public Costs costs;
    public bool useOtherCostsWhenNewSurvivor;
    public Costs costsWhenNewSurvivor;
    public int mainBuildingLevelRequirement;
    public int storyNightRequirement;
    public bool appliesGlobalEconomyModifier;
}

public partial class RewardBagSurvivorContentBalanceData : VersionedData<RewardBagSurvivorContentBalanceValues>;

public partial class RewardBagSurvivorContentBalanceValues
{
    public bool adReward;
    public RewardLootSurvivorContentBalanceValues[] rewards;
    public string clientLootId;
}

/// <summary>Two rewards are the same when their ids are.</summary>
public partial class RewardBalanceData : VersionedData<RewardBalanceValues>, IEquatable<RewardBalanceData>
{
    /// <summary>One made-up reward for each kind that the income holds.</summary>
    public static List<RewardBalanceData> FromIncome(Income income)
    {
        (string Id, Income Income)[] kinds =
        [
            ("json/currency/gold", Income.Gold(income.currency.gold)),
            ("json/currency/gem", Income.Gem(income.currency.gem)),
            ("json/resource/ammo", Income.Ammo(income.resource.ammo)),
            ("json/resource/food", Income.Food(income.resource.food)),
            ("json/resource/metal", Income.Metal(income.resource.metal)),
            ("json/resource/stone", Income.Stone(income.resource.stone)),
            ("json/resource/wire", Income.Wire(income.resource.wire)),
            ("json/resource/wood", Income.Wood(income.resource.wood)),
            ("json/resource/weaponParts", Income.WeaponParts(income.resource.weaponParts)),
        ];
        return
        [
            .. kinds
                .Where(kind => kind.Income.TotalAmount() > 0)
                .Select(kind => new RewardBalanceData
                {
                    id = kind.Id,
                    balanceValues = RewardBalanceValues.FromSingleIncome(kind.Income),
                }),
        ];
    }

    /// <summary>One made-up reward for each loot table that isn't the bonus of an advert.</summary>
    public static List<RewardBalanceData> FromLootIds(
        IEnumerable<TemplateId> ids,
        RewardBalanceValues.Type type,
        IBalanceValuesProvider provider
    ) =>
        [
            .. ids.Where(lootId => !provider.GetRewardLoot(lootId).balanceValues.adReward)
                .Select(lootId => new RewardBalanceData
                {
                    id = lootId.value,
                    balanceValues = RewardBalanceValues.FromLootId(lootId.value, type),
                }),
        ];

    public bool Equals(RewardBalanceData? other) => other is not null && new TemplateId(id) == new TemplateId(other.id);

    public override bool Equals(object? obj) => Equals(obj as RewardBalanceData);

    public override int GetHashCode() => new TemplateId(id).GetHashCode();
}

public partial class RewardBalanceValues
{
    public VisualLootType visualLootType;
    public Type type;
    public TemplateId[] rewardLootTemplateIds;
    public int[] pickCounts;
    public TemplateId[] survivorChestRewardBagIds;
    public BonusBagIdWithChance[] survivorChestBonusBags;
    public RewardTier[] rewardTiers;
    public Income income;
    public TemplateId[] rewardBagTemplateIds;
    public IndexRewardType indexRewardType;
    public TemplateId indexSurvivorContentRewardBagId;
    public TemplateId indexLootTemplateId;
    public TemplateId[] innerRewardTemplateIds;
    public TemplateId[] rewardContainerRewardTemplateIds;

    public static RewardBalanceValues FromSingleIncome(Income income) =>
        new()
        {
            visualLootType = VisualLootType.CommonBag,
            type = Type.Income,
            rewardLootTemplateIds = [],
            pickCounts = [],
            income = income,
        };

    public static RewardBalanceValues FromLootId(string lootId, Type type) =>
        new()
        {
            visualLootType = VisualLootType.CommonBag,
            type = type,
            rewardLootTemplateIds = [new(lootId)],
            pickCounts = [1],
        };

    public enum IndexRewardType
    {
        None = 0,
        SurvivorContentBagIndex = 1,
        LootIndex = 2,
        InnerRewardsIndex = 3,
    }

    public enum Type
    {
        None = 0,
        NRewardLootPicks = 1,
        GemOnly = 2,
        SurvivorChest = 3,
        RewardTiers = 4,
        Income = 5,
        RewardBags = 6,
        IndexReward = 7,
        RewardContainer = 8,
    }

    public enum VisualLootType
    {
        None = 0,
        TrashBag = 1,
        CommonBag = 2,
        ValuableBag = 3,
        RareBag = 4,
        EpicBag = 5,
        SupremeBag = 6,
        WeaponChestSmall = 7,
        WeaponChestMedium = 8,
        WeaponChestBig = 9,
        SurvivorChestSmallBasic = 10,
        SurvivorChestSmallBronze = 11,
        SurvivorChestSmallSilver = 12,
        SurvivorChestSmallGold = 13,
        SurvivorChestMedium = 14,
        SurvivorChestBig = 15,
        LeagueChest = 16,
    }
}

public partial class RewardLootBalanceData : VersionedData
{
    public RewardLootWithAdWatchBonusBalanceValues balanceValues;
}

public partial class RewardLootBalanceValues
{
    public TemplateId id;
    public int weight;
}

public partial class RewardLootSurvivorContentBalanceValues : RewardLootBalanceValues
{
    public int storyNightRequirement;
}

public partial class RewardLootWithAdWatchBonusBalanceValues
{
    public bool adReward;
    public RewardLootBalanceValues[] rewards;
    public string clientLootId;
}

public partial class RewardTier
{
    public Requirement requirement;
    public TemplateId rewardTemplateId;
    public Costs costs;
}
