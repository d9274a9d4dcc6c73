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

public partial class SurvivorSpotBalanceValues
{
    public Vector2 position;
    public float attackRangeMultiplier;
    public float height;
    public ShapeBalanceValues attackRange;
    public ShapeBalanceValues hitbox;
    public ShapeBalanceValues defendAIDetectionRange;
}

public partial record struct SurvivorDangerBalanceValues
{
    public float healthRatioLimit;
}

public partial record struct BuildExperienceBalanceValues
{
    public float experiencePerHour;
    public float bonusForEveryFullHour;
}

public partial class RecoverSurvivorTime
{
    public int level;
    public int recoveryTimeInSeconds;
}

public partial record struct RecoverSurvivorTimesBalanceValues
{
    public RecoverSurvivorTime[] recoverTimes;
}

public partial class SickbayBuildingLevelRecoveryBonus
{
    public TemplateId buildingTemplateId;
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

public partial class SurvivorBalanceValues
{
    public Meta meta = new();
    public Session session = new();
    public View view = new();

    public partial class Meta
    {
        public string defaultWeaponTemplateId;
        public IntStatValues baseStats;
        public IntStatValues statWeights;
        public RarityType rarity;
        public int[] statCountPerLevel;
        public LevelConfig level;
        public int basePowerRating;
        public int levelPowerRating;
        public WeaponType equippableWeaponType;
        public Costs replaceCosts;
        public bool isMercenary;
    }

    public partial class Session
    {
        public float damageBonus;
        public float criticalHitChanceBonus;
        public float buildTimeReduction;
        public float missionSuccessBonus;
        public float extraDamageOnLowHPBonus;
        public float positionSwitchTimeReduction;
        public float criticalHitDamageBonus;
        public float accuracyBonus;
        public float resourceCostReduction;
        public float missionRewardBonus;
        public float focusGenerationBonus;
        public float missionTimeReduction;
        public float walkSpeedBonus;
        public float adrenalineGain;
        public float adrenalineMax;
        public float passiveAdrenalineGain;
        public int recoveryRate;
        public TemplateId survivorSkillId;
        public int baseHealth;
        public int healthPerLevel;
        public bool canHearNoise;
        public ShapeBalanceValues hearNoiseShape;
    }

    public partial class View
    {
        public MouldProperty resource;
        public int idleDurationTicks;
        public int minVisitBuildingDurationTicks;
        public int maxVisitBuildingDurationTicks;
        public AssetPath audioAsset;
    }
}

public partial class SurvivorLevelBalanceValues : VersionedData
{
    public SurvivorLevelValues[] levelValues;
}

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

public partial class SurvivorLevelValues
{
    public float expNeededForLevelUp;
    public Costs costs;
    public float baseGemCost;
    public float gemCostPerExperiencePoint;
}

public partial class SurvivorMaxStatsBalanceData : VersionedData<SurvivorMaxStatsBalanceValues>;

public partial class SurvivorMaxStatsBalanceValues
{
    public SerializableDictionary<string, int> maxStats;
}

public partial class SurvivorSetupBalanceData : VersionedData
{
    public SurvivorSetupBalanceValues balanceValues;
}

public partial class SurvivorSetupBalanceValues
{
    public TemplateId[] survivor;
}

public partial class SurvivorSkillBalanceData : VersionedData
{
    public SurvivorSkillBalanceValues balanceValues = new();
}

public partial class SurvivorSkillBalanceValues
{
    public bool needsAimTarget;
    public int duration;
    public View view = new();

    public partial class View
    {
        public TemplateId projectileId;
    }
}

public partial record struct SurvivorSkillLevelUnlockBalanceValues
{
    public int level;
}

public partial record struct SurvivorSkillWeaponCooldownBalanceValues
{
    public int cooldownTicks;
}

public partial record struct SurvivorStarvingBalanceValues
{
    public float chanceToStarvePerMissingFood;
}

public partial class SurvivorStatBalanceData : VersionedData
{
    public SurvivorStatType survivorStatType;
    public SurvivorStatBalanceValues[] survivorStats;
}

public partial class SurvivorStatBalanceValues
{
    public SurvivorStatEffectType survivorStatEffectType;
    public StatModifierType statModifierType;
    public float value;
}

public partial class SurvivorStatEffectBalanceValues
{
    public StatModifierType statModifierType;
    public SurvivorStatType statType;
    public float value;
}

public partial class SurvivorStatEffectsMappingBalanceValues
{
    public SerializableDictionary<
        SurvivorStatEffectType,
        List<SurvivorStatEffectBalanceValues>
    > mappedSurvivorStatEffects;
}

public partial class SurvivorStatEffectsMappingData : VersionedData<SurvivorStatEffectsMappingBalanceValues>;

public partial class SurvivorStatModification
{
    public int duration;
    public bool affectsOnlyItself;
    public List<SurvivorStatModificators> survivorStatModificators;
}

public partial class SurvivorStatModificators
{
    public SurvivorStatType survivorStatType;
    public int statAdd;
}

public partial class SurvivorStatsBalanceData : VersionedData<SurvivorStatsBalanceValues>;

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
