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
    /// <summary>For players who have all of them.</summary>
    public TemplateId fallbackBagTemplateId;

    /// <summary>Emojis, in spite of the name.</summary>
    public RewardBagEmojiContentLootBag[] lootBags;
}

public partial class RewardBagEmojiContentLootBag
{
    public TemplateId id;

    /// <summary>How often it is drawn, in proportion to the others.</summary>
    public int weight;
}

public partial class RewardBagPlayerPortraitContentBalanceData
    : VersionedData<RewardBagPlayerPortraitContentBalanceValues>;

public partial class RewardBagPlayerPortraitContentBalanceValues
{
    /// <summary>For players who have all of them.</summary>
    public TemplateId fallbackBagTemplateId;

    /// <summary>Portraits, in spite of the name.</summary>
    public RewardBagPlayerPortraitContentLootBag[] lootBags;
}

public partial class RewardBagPlayerPortraitContentLootBag
{
    public TemplateId id;

    /// <summary>How often it is drawn, in proportion to the others.</summary>
    public int weight;
}

public partial class BonusBagIdWithChance
{
    public TemplateId bag;

    /// <summary>From 0 to 1.</summary>
    public float chance;
}

public partial record struct KillGoalBalanceValues
{
    /// <summary>Has no effect.</summary>
    public TemplateId rewardBag;
    public KillGoalLoot[] loot;
}

public partial record struct KillGoalLoot
{
    /// <summary>The kills since the last defeat.</summary>
    public int totalKillsRequired;

    /// <summary>Has no effect.</summary>
    public int gold;
}

/// <summary>What a dead enemy leaves on the ground.</summary>
public partial class LootDropConfig
{
    /// <summary>The area in which a touch picks it up.</summary>
    public ShapeBalanceValues inputCollider;
    public MouldProperty resource;

    /// <summary>The ticks from the touch until it is gone.</summary>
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

/// <summary>So many pieces of one thing.</summary>
public partial class RewardBagBalanceValues
{
    /// <summary>Its id may also name a list of survivors, emojis or portraits, from which one is drawn.</summary>
    public RewardBagItemId itemId;

    /// <summary>How precious it looks. It changes no chance.</summary>
    public RarityType quality;

    /// <summary>For a survivor whom the player has, the amount is experience.</summary>
    public int minAmount;
    public int maxAmount;

    /// <summary>The price, where the bag is sold.</summary>
    public Costs costs;

    /// <summary>Whether <c>costsWhenNewSurvivor</c> holds for a survivor whom the player doesn't have yet.</summary>
    public bool useOtherCostsWhenNewSurvivor;
    public Costs costsWhenNewSurvivor;

    /// <summary>Loot tables pass over the bag until the main building has this level.</summary>
    public int mainBuildingLevelRequirement;

    /// <summary>Loot tables pass over the bag until this day, counted from 0.</summary>
    public int storyNightRequirement;

    /// <summary>Has no effect.</summary>
    public bool appliesGlobalEconomyModifier;
}

public partial class RewardBagSurvivorContentBalanceData : VersionedData<RewardBagSurvivorContentBalanceValues>;

/// <summary>The survivors of whom a bag can hold one.</summary>
public partial class RewardBagSurvivorContentBalanceValues
{
    /// <summary>Has no effect.</summary>
    public bool adReward;
    public RewardLootSurvivorContentBalanceValues[] rewards;

    /// <summary>Has no effect.</summary>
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

/// <summary>What the player is given. <c>type</c> says which of the other fields count.</summary>
public partial class RewardBalanceValues
{
    /// <summary>The bag or chest that is shown.</summary>
    public VisualLootType visualLootType;
    public Type type;

    /// <summary>
    /// For <c>NRewardLootPicks</c>, loot tables. For <c>GemOnly</c>, <see cref="GemOnlyRewardBalanceData"/>.
    /// </summary>
    public TemplateId[] rewardLootTemplateIds;

    /// <summary>How often each of <c>rewardLootTemplateIds</c> is drawn from.</summary>
    public int[] pickCounts;

    /// <summary>The bags that a survivor chest always holds.</summary>
    public TemplateId[] survivorChestRewardBagIds;

    /// <summary>Each comes with its own chance, on top of <c>survivorChestRewardBagIds</c>.</summary>
    public BonusBagIdWithChance[] survivorChestBonusBags;

    /// <summary>The last tier whose requirement is met holds.</summary>
    public RewardTier[] rewardTiers;
    public Income income;
    public TemplateId[] rewardBagTemplateIds;

    /// <summary>Which list a daily offer chooses from, by its date.</summary>
    public IndexRewardType indexRewardType;

    /// <summary>For <c>SurvivorContentBagIndex</c>: the bag from whose survivors the date chooses one.</summary>
    public TemplateId indexSurvivorContentRewardBagId;

    /// <summary>For <c>LootIndex</c>: the table from whose bags the date chooses one.</summary>
    public TemplateId indexLootTemplateId;

    /// <summary>For <c>InnerRewardsIndex</c>: the rewards of which the date chooses one.</summary>
    public TemplateId[] innerRewardTemplateIds;

    /// <summary>For a container: the player gets all of them.</summary>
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

    /// <summary>The list that is chosen from: survivors, the bags of a loot table, or rewards.</summary>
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
    /// <summary>A bag, or a survivor where the table holds survivors.</summary>
    public TemplateId id;

    /// <summary>How often it is drawn, in proportion to the others.</summary>
    public int weight;
}

public partial class RewardLootSurvivorContentBalanceValues : RewardLootBalanceValues
{
    /// <summary>The first day, counted from 0, on which a player who doesn't have the survivor can draw him.</summary>
    public int storyNightRequirement;
}

/// <summary>A loot table.</summary>
public partial class RewardLootWithAdWatchBonusBalanceValues
{
    /// <summary>Whether only those draw from it who have watched a film.</summary>
    public bool adReward;
    public RewardLootBalanceValues[] rewards;

    /// <summary>Has no effect.</summary>
    public string clientLootId;
}

public partial class RewardTier
{
    public Requirement requirement;
    public TemplateId rewardTemplateId;
    public Costs costs;
}
