namespace Wrenfield.Dunmarrow.DMShared;

public enum WeaponRarity
{
    Common = 1,
    Valuable = 2,
    Rare = 3,
    Epic = 4,
    Supreme = 5,
    Experimental = 6,
}

public partial class AccuracyBalanceValues
{
    public AttackStateType accuracyType;
    public float value;
}

public partial record struct BuildExperienceBalanceValues
{
    public float experiencePerHour;
    public float bonusForEveryFullHour;
}

public partial class ConsumableBalanceData : VersionedData
{
    public ConsumableBalanceValues balanceValues;
}

public partial class ConsumableBalanceValues
{
    public TemplateId firstLevelConsumableTemplateId;
    public int cooldown;
    public int maxAmount;
    public TemplateId effectId;
    public ConsumableClass consumableType;
    public ConsumableUpgrade upgrade;
    public ConsumableShop shop;
    public MouldProperty draggingEffectResource;
}

public partial class ConsumableShop
{
    public Costs costs;
    public Costs nightBuyCosts;
}

public partial class ConsumableShopBalanceData : VersionedData
{
    public ConsumableShopBalanceValues balanceValues;
}

public partial class ConsumableShopBalanceValues
{
    public TemplateId[] firstLevelTemplateIds;
}

public partial record struct ConsumableSlotBalanceValues
{
    public Requirement slotRequirement;
}

public partial record struct ConsumableSlotsBalanceValues
{
    public ConsumableSlotBalanceValues[] slots;
}

public partial class ConsumableUpgrade
{
    public TemplateId next;
    public Costs costs;
    public Requirement requirement;
    public int level;
}

public partial class CritBalanceValues
{
    public AttackStateType critType;
    public float chance;
    public float multiplier;
}

public partial class ExpectedSurvivorTable
{
    public float expectedCount;
    public SurvivorCountToMultiplierTable[] table;
}

public partial class ExperienceBoostBalanceData : VersionedData
{
    public ExperienceBoostBalanceValues balanceValues;
}

public partial class ExperienceBoostBalanceValues
{
    public Meta meta = new();

    public partial class Meta
    {
        public float experienceMultiplier;
        public bool boostPlayerExperience;
        public bool boostSurvivorExperience;
    }
}

public partial class IntroductoryPowerRatingConfig
{
    public int current;
    public int max;
    public int previousExpectedPowerRating;
}

public partial class MagazineBalanceValues
{
    public int capacity;
    public int reloadTime;
}

public partial class PerShotCooldownBalanceValues
{
    public int min;
    public int max;
}

public partial class PlayerLevel
{
    public TemplateId[] rewardLootTableIds;
    public int expNeededForLevelUp;
}

public partial class PlayerLevelBalanceValues : VersionedData
{
    public PlayerLevel[] level;
}

public partial class PlayerLevelRequirementReward
{
    public int requiredPlayerLevel;
    public TemplateId[] rewardLootTableIds;
}

public partial class PlayerLevelRequirementRewardBalanceData : VersionedData
{
    public PlayerLevelRequirementRewardBalanceValues balanceValues;
}

public partial class PlayerLevelRequirementRewardBalanceValues
{
    public PlayerLevelRequirementReward[] playerLevel;
}

public partial class PowerRatingBalanceData : VersionedData<PowerRatingBalanceValues>;

public partial class PowerRatingBalanceValues
{
    public float startIntroductoryScale;
    public float endIntroductoryScale;
    public int useBestEquipableWeaponsForCalcuationAfterNight;
    public int useRuinsForCalculationAfterNight;
    public SurvivorCountPowerRatingModifierConfig survivorCountModifierConfig;
    public IntroductoryPowerRatingConfig introductoryPowerRatingOnReset;
    public ExpectedSurvivorTable[] expectedSurvivorTables;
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

public partial class SurvivorCountPowerRatingModifier
{
    public int upToCount;
    public float modifier;
}

public partial class SurvivorCountPowerRatingModifierConfig
{
    public SurvivorCountPowerRatingModifier[] survivorCountModifiers;
    public float defaultModifier;
}

public partial class SurvivorCountToMultiplierTable
{
    public int survivorCount;
    public float multiplier;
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

public partial class SurvivorLevelPowerRatingBalanceValues
{
    public int powerRating;
}

public partial class SurvivorLevelPowerRatingsBalanceData : VersionedData
{
    public SurvivorLevelPowerRatingsBalanceValues balanceValues;
}

public partial class SurvivorLevelPowerRatingsBalanceValues
{
    public SurvivorLevelPowerRatingBalanceValues[] powerRatings;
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

public partial class WeaponBalanceValues : VersionedData
{
    public string weaponName;
    public string weaponDescription;
    public int quality;
    public DamageType damageType;
    public int ammoPerDay;
    public WeaponType weaponTypeId;
    public float range;
    public float damage;
    public AccuracyBalanceValues accuracy;
    public CritBalanceValues crit;
    public int cooldown;
    public bool isDefaultWeapon;
    public PerShotCooldownBalanceValues perShotCooldown;
    public List<BuildingClass> perShotBuildingTargets;
    public float areaOfEffect;
    public float projectileSpeed;
    public float effectAngle;
    public int delay;
    public bool snipeTarget;
    public bool canDamageFlying;
    public int pierce;
    public DamageTargetType possibleTargets;
    public List<UnitDamageModificators> unitModificators = [];
    public MagazineBalanceValues magazine;
    public WeaponProjectileLevelValues[] projectileLevelValues;
    public int upgradeLevel;
    public int maxUpgradeLevel;
    public WeaponUpgradeValues upgradeValues;
    public WeaponPowerRatingBalanceValues powerRating;
    public bool canMakeNoise;
    public ShapeBalanceValues makeNoiseShape;
    public WeaponRarity rarity;
}

public partial class WeaponPowerRatingBalanceValues
{
    public int[] weaponLevelPowerRatings;
}

public partial class WeaponProjectileLevelValues
{
    public int level;
    public TemplateId projectileTemplateId;
}

public partial record struct WeaponUpgradeCosts
{
    public int level;
    public Costs costs;
}

public partial record struct WeaponUpgradeCostsBalanceValues
{
    public WeaponUpgradeCosts[] weaponUpgradeCosts;
}

public partial class WeaponUpgradeValues
{
    public float damage;
    public int cooldown;
    public float range;
    public AccuracyBalanceValues accuracy;
    public CritBalanceValues crit;
    public float areaOfEffect;
}
