namespace Wrenfield.Dunmarrow.DMShared;

public enum RarityType
{
    Trash = -1,
    Common = 0,
    Valuable = 1,
    Rare = 2,
    Luxurios = 3,
    Supreme = 4,
    Experimental = 5,
}

/// <summary>
/// The place of a value in the formula ((base + BaseAdd) × BaseMultiply × StackMultiply + Add) × ResultMultiply. Set
/// puts the value in the place of all that.
/// </summary>
public enum StatModifierType
{
    BaseAdd = 0,
    BaseMultiply = 1,
    StackMultiply = 2,
    Add = 3,
    ResultMultiply = 4,
    Set = 5,
}

public enum SurvivorStatEffectType
{
    DamageBonus = 0,
    CriticalHitChanceBonus = 1,
    BuildTimeReduction = 2,
    MissionSuccessBonus = 3,
    ExtraDamageOnLowHPBonus = 4,
    PositionSwitchTimeReduction = 5,
    CriticalHitDamageBonus = 6,
    AccuracyBonus = 7,
    ResourceCostReduction = 8,
    MissionRewardBonus = 9,
    FocusGenerationBonus = 10,
    MissionTimeReduction = 11,
    WalkSpeedBonus = 12,
    AdrenalineGainAmountIncrease = 13,
    AdrenalinePassiveAmountIncrease = 14,
}

public enum SurvivorStatType
{
    Weapons = 0,
    Eyesight = 1,
    Speed = 2,
    Crafting = 3,
    Food = 4,
    Morale = 5,
    Intelligence = 6,
}

/// <summary>Where a guard stands in a building. Lengths are cells.</summary>
public partial class SurvivorSpotBalanceValues
{
    /// <summary>From the middle of the building.</summary>
    public Vector2 position;

    /// <summary>A factor on the range of the guard's weapon.</summary>
    public float attackRangeMultiplier;

    /// <summary>The floor under the guard's feet.</summary>
    public float height;

    /// <summary>Of this cone, only the direction, the angle and the offset count: where the guard looks.</summary>
    public ShapeBalanceValues attackRange;

    /// <summary>The area in which enemies strike at the guard. Only its offset and size count.</summary>
    public ShapeBalanceValues hitbox;

    /// <summary>An enemy in this area alarms the automatic defence.</summary>
    public ShapeBalanceValues defendAIDetectionRange;
}

public partial record struct SurvivorDangerBalanceValues
{
    /// <summary>
    /// With this share of its health or less, from 0 to 1, a building is about to fall and its guards should leave.
    /// </summary>
    public float healthRatioLimit;
}

public partial class RecoverSurvivorTime
{
    /// <summary>The row holds from this level of the survivor on.</summary>
    public int level;

    /// <summary>In game seconds.</summary>
    public int recoveryTimeInSeconds;
}

public partial record struct RecoverSurvivorTimesBalanceValues
{
    /// <summary>The lowest level first.</summary>
    public RecoverSurvivorTime[] recoverTimes;
}

public partial class SickbayBuildingLevelRecoveryBonus
{
    public TemplateId buildingTemplateId;

    /// <summary>A factor on the time that survivors need to recover. The best sickbay counts.</summary>
    public float recoveryModifier;
}

public partial record struct SickbayRecoveryBonusBalanceValues
{
    public SickbayBuildingLevelRecoveryBonus[] sickbayBuildingLevelRecoveryBonus;
}

public partial class SurvivorBalanceData : VersionedData
{
    public SurvivorBalanceValues balanceValues;
}

/// <summary>A kind of survivor. Each player has one of a kind at most.</summary>
public partial class SurvivorBalanceValues
{
    public Meta meta = new();
    public Session session = new();
    public View view = new();

    public partial class Meta
    {
        /// <summary>The weapon that he brings along.</summary>
        public string defaultWeaponTemplateId;

        /// <summary>His stats at the first level.</summary>
        public IntStatValues baseStats;

        /// <summary>How often a new point goes to each stat, in proportion to the others.</summary>
        public IntStatValues statWeights;
        public RarityType rarity;

        /// <summary>The points that he gets when he reaches a level. The first entry is level 0.</summary>
        public int[] statCountPerLevel;

        /// <summary>The level with which he joins.</summary>
        public LevelConfig level;

        /// <summary>His power rating at level 0.</summary>
        public int basePowerRating;

        /// <summary>What each level adds to it.</summary>
        public int levelPowerRating;
        public WeaponType equippableWeaponType;

        /// <summary>The price of bringing him into the village for somebody else, or into a free bed.</summary>
        public Costs replaceCosts;

        /// <summary>Whether he joins for pay alone.</summary>
        public bool isMercenary;
    }

    /// <summary>
    /// What he is like without any points in his stats, whose effects are added. Shares lie between 0 and 1.
    /// </summary>
    public partial class Session
    {
        /// <summary>A factor on the damage of his weapon. With 0 he does none.</summary>
        public float damageBonus;

        /// <summary>Added to the chance of his weapon.</summary>
        public float criticalHitChanceBonus;

        /// <summary>The share of the time that he saves when he builds.</summary>
        public float buildTimeReduction;

        /// <summary>Added to the chance of a mission.</summary>
        public float missionSuccessBonus;

        /// <summary>Has no effect.</summary>
        public float extraDamageOnLowHPBonus;

        /// <summary>The cells that he walks in a tick from one spot to another. With 0 he is there at once.</summary>
        public float positionSwitchTimeReduction;

        /// <summary>A factor on the multiplier of his weapon's critical hits.</summary>
        public float criticalHitDamageBonus;

        /// <summary>Added to the accuracy of his weapon.</summary>
        public float accuracyBonus;

        /// <summary>The share of the price that he saves when he builds.</summary>
        public float resourceCostReduction;

        /// <summary>Has no effect.</summary>
        public float missionRewardBonus;

        /// <summary>Has no effect.</summary>
        public float focusGenerationBonus;

        /// <summary>Has no effect.</summary>
        public float missionTimeReduction;

        /// <summary>Has no effect.</summary>
        public float walkSpeedBonus;

        /// <summary>What he gains besides while he fights, every <c>recoveryRate</c> ticks.</summary>
        public float adrenalineGain;

        /// <summary>His skill is ready with so much. A fight begins with 6000.</summary>
        public float adrenalineMax;

        /// <summary>What he always gains in a fight, every <c>recoveryRate</c> ticks.</summary>
        public float passiveAdrenalineGain;

        /// <summary>The ticks from one gain of adrenaline to the next.</summary>
        public int recoveryRate;
        public TemplateId survivorSkillId;

        /// <summary>At level 0.</summary>
        public int baseHealth;
        public int healthPerLevel;

        /// <summary>Has no effect: shots make no noise yet.</summary>
        public bool canHearNoise;

        /// <summary>Has no effect.</summary>
        public ShapeBalanceValues hearNoiseShape;
    }

    public partial class View
    {
        public MouldProperty resource;

        /// <summary>Has no effect.</summary>
        public int idleDurationTicks;

        /// <summary>Has no effect.</summary>
        public int minVisitBuildingDurationTicks;

        /// <summary>Has no effect.</summary>
        public int maxVisitBuildingDurationTicks;

        /// <summary>The template of what is heard of him in a fight.</summary>
        public AssetPath audioAsset;
    }
}

public partial class SurvivorLevelBalanceValues : VersionedData
{
    /// <summary>The first entry is level 0. Beyond the last there is no further level.</summary>
    public SurvivorLevelValues[] levelValues;
}

/// <summary>Which table of levels survivors of a rarity follow. The two arrays run in parallel.</summary>
public partial record struct SurvivorLevelPerRarityBalanceValues
{
    public RarityType[] rarityTypes;
    public TemplateId[] survivorLevelBalanceValuesTemplateIds;

    Dictionary<RarityType, TemplateId>? cache;

    public Dictionary<RarityType, TemplateId> AsCachedDictionary()
    {
        if (cache is not null)
            return cache;

        var levels = new Dictionary<RarityType, TemplateId>();
        for (var i = 0; i < rarityTypes.Length; i++)
            levels[rarityTypes[i]] = survivorLevelBalanceValuesTemplateIds[i];
        return cache = levels;
    }
}

/// <summary>What it takes to leave a level.</summary>
public partial class SurvivorLevelValues
{
    public float expNeededForLevelUp;
    public Costs costs;

    /// <summary>The price in gems of going up without the experience, before what is missing is added.</summary>
    public float baseGemCost;

    /// <summary>The gems for each point of experience that is missing.</summary>
    public float gemCostPerExperiencePoint;
}

public partial class SurvivorSetupBalanceData : VersionedData
{
    public SurvivorSetupBalanceValues balanceValues;
}

public partial class SurvivorSetupBalanceValues
{
    /// <summary>All kinds of survivors.</summary>
    public TemplateId[] survivor;
}

public partial class SurvivorSkillBalanceData : VersionedData
{
    public SurvivorSkillBalanceValues balanceValues = new();
}

public partial class SurvivorSkillBalanceValues
{
    /// <summary>Whether the skill waits until the survivor has somebody to aim at.</summary>
    public bool needsAimTarget;

    /// <summary>The ticks for which it is shown as active. No adrenaline is gained meanwhile.</summary>
    public int duration;
    public View view = new();

    public partial class View
    {
        /// <summary>
        /// Its first and its last effect are what the skill does: at the survivor, and at his target.
        /// </summary>
        public TemplateId projectileId;
    }
}

public partial record struct SurvivorSkillLevelUnlockBalanceValues
{
    /// <summary>Survivors have their skills from this level on.</summary>
    public int level;
}

public partial record struct SurvivorSkillWeaponCooldownBalanceValues
{
    /// <summary>The weapon waits so long after a skill.</summary>
    public int cooldownTicks;
}

public partial record struct SurvivorStarvingBalanceValues
{
    /// <summary>
    /// For each piece of food that is missing in the morning, the chance grows by this that one survivor starves. From
    /// 0 to 1.
    /// </summary>
    public float chanceToStarvePerMissingFood;
}

/// <summary>What the points of one stat do.</summary>
public partial class SurvivorStatBalanceData : VersionedData
{
    public SurvivorStatType survivorStatType;
    public SurvivorStatBalanceValues[] survivorStats;
}

public partial class SurvivorStatBalanceValues
{
    public SurvivorStatEffectType survivorStatEffectType;

    /// <summary>How the value is applied.</summary>
    public StatModifierType statModifierType;

    /// <summary>For each point of the stat.</summary>
    public float value;
}

/// <summary>Raises stats for a while.</summary>
public partial class SurvivorStatModification
{
    /// <summary>In ticks.</summary>
    public int duration;

    /// <summary>Whether it raises only those of the survivor who set it off, and not of all in the area.</summary>
    public bool affectsOnlyItself;
    public List<SurvivorStatModificators> survivorStatModificators;
}

public partial class SurvivorStatModificators
{
    /// <summary>Weapons, eyesight, speed or morale. The others can't be raised.</summary>
    public SurvivorStatType survivorStatType;

    /// <summary>In points.</summary>
    public int statAdd;
}

public partial class SurvivorStatsBalanceValues
{
    public SerializableDictionary<SurvivorStatType, SurvivorStatBalanceValues[]> survivorStats;
}

public partial class SurvivorStatsDataBalanceData : VersionedData
{
    public SurvivorStatsDataBalanceValues balanceValues;
}

public partial class SurvivorStatsDataBalanceValues
{
    public TemplateId[] survivorStatTemplateIds;
}
