namespace Wrenfield.Dunmarrow.DMShared;

public partial class MiscBalanceValues : VersionedData
{
    public EnrageBalanceValues enrage;
    public SurvivorDangerBalanceValues survivorDanger;
    public AngryBalanceValues angry;
    public RollBalanceValues roll;
    public ChargerBalanceValues charger;
    public FanaticBalanceValues fanatic;
    public PathfindingBalanceValues pathfinding;
    public SurvivorStarvingBalanceValues survivorStarving;
    public TimeBalanceValues time;
    public RushBuildingBalanceValues rushBuildings;
    public ResourceForGoldBalanceValues buyResources;
    public MissionChancesBalanceValues missionChances;
    public ConsumableSlotsBalanceValues consumableSlots;
    public GameOverConfigBalanceValues gameOver;
    public WeaponUpgradeCostsBalanceValues weaponUpgradeCosts;
    public WeaponDismantleRewardsBalanceValues weaponDismantleRewards;
    public DailyLoginBalanceValues dailyLogin;
    public SurvivorSkillWeaponCooldownBalanceValues survivorSkillWeaponCooldown;
    public SurvivorSkillLevelUnlockBalanceValues survivorSkillLevelUnlock;
    public NightRestartBalanceValues nightRestart;
    public AutoDefendAIBalanceValues autoDefendAIBalanceValues;
    public AutoDefendAIBalanceValues raidAutoDefendAI;
    public KillGoalBalanceValues killGoal;
    public BeaconNetworkBalanceValues beaconNetwork;
    public InputBalanceValues input;
    public SickbayRecoveryBonusBalanceValues sickbayRecoveryBonus;
    public RushRecoverSurvivorBalanceValues rushRecoverSurvivor;
    public RushMissionBalanceValues rushMission;
    public RushClanProjectBuildPhaseBalanceValues rushClanProjectBuildPhase;
    public RushUnitUpgradeBalanceValues rushUnitUpgrade;
    public EnergyTimeSkipChargesByAdBalanceValues energyTimeSkipChargesByAd;
    public NightPowerRatingModifierBalanceValues nightPowerRatingModifiers;
    public MissionSpeedUpBalanceValues missionSpeedUp;
    public RecoverSurvivorTimesBalanceValues recoverSurvivorTimes;
    public int appTimeoutSeconds;
    public Costs rushRecoverCosts;
    public int maxVillageStarterWorkers;
    public int appRestartSurvivorKnockoutTimeSpanSeconds;
    public int maxSurvivorSlotsStarterCount;
    public BuildingRepairTimes buildingRepairTimes;
    public int survivalUnlockedNight;
    public int parleyQuestUnlockDay;
    public LootDropConfig lootDrop;
    public int survivorXPMultiplier;
    public SurvivorLevelPerRarityBalanceValues survivorLevelPerRarity;
    public SurvivorCardFallbackPerRarityBalanceValues survivorCardFallbackPerRarity;
    public SurvivorChestCycleBalanceValues survivorChestCycle;
    public bool survivorVillageMovementEnabled;
    public bool raidEnabled;
    public bool survivorKnockoutEnabled;
    public bool canStartNightWithAdWhenNotEnoughAmmo;
    public bool repairVillageAfterLoseEnabled;
    public bool retryNightEnabled;
    public int limitedTimeSkipDay;
    public int maxParallelPromotions;
    public int promotionsUiSwapAfterSeconds;
    public int promotionPopupIntervalSeconds;
    public int rateGamePopupDay;
    public int rateGamePopupAgainDay;
    public ClanProjectContributionScoreBalanceValues clanProjectContributionScore;
    public float nightInteractionTimeScaleModifier;
    public CameraSettings cameraSettings;
    public int villageReactionMailDurationTime;
    public bool retryNightAdWatchEnabled;
    public int displayVillageReactionsAmount;
    public bool connectedFencesEnabled;
    public bool migrationPopupEnabled;
}

public partial class SetupBalanceValues : IdData
{
    public TemplateId[] setupTemplateIds;
}

public partial class IdData
{
    public string id;
}

public partial class VersionedData : IdData
{
    public int version;
}

public partial class VersionedData<T> : VersionedData
{
    public T balanceValues;
}

public partial class StatValues<T>
{
    public T weapons;
    public T eyesight;
    public T speed;
    public T crafting;
    public T food;
    public T morale;
    public T intelligence;

    public T this[SurvivorStatType type]
    {
        get => Field(type);
        set => Field(type) = value;
    }

    ref T Field(SurvivorStatType type)
    {
        switch (type)
        {
            case SurvivorStatType.Weapons:
                return ref weapons;
            case SurvivorStatType.Eyesight:
                return ref eyesight;
            case SurvivorStatType.Speed:
                return ref speed;
            case SurvivorStatType.Crafting:
                return ref crafting;
            case SurvivorStatType.Food:
                return ref food;
            case SurvivorStatType.Morale:
                return ref morale;
            case SurvivorStatType.Intelligence:
                return ref intelligence;
            default:
                throw new ArgumentOutOfRangeException(nameof(type), type, null);
        }
    }
}

public partial class IntStatValues : StatValues<int>;

public partial class FloatStatValues : StatValues<float>;

public partial class StringDuo
{
    public string stringOne;
    public string stringTwo;

    public StringDuo(string stringOne, string stringTwo)
    {
        this.stringOne = stringOne;
        this.stringTwo = stringTwo;
    }
}
