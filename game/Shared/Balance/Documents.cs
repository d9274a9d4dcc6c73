namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The values that exist once.</summary>
public partial class MiscBalanceValues : VersionedData
{
    /// <summary>For brutes.</summary>
    public EnrageBalanceValues enrage;
    public SurvivorDangerBalanceValues survivorDanger;

    /// <summary>For zombies.</summary>
    public AngryBalanceValues angry;

    /// <summary>For exploders.</summary>
    public RollBalanceValues roll;
    public ChargerBalanceValues charger;
    public FanaticBalanceValues fanatic;
    public PathfindingBalanceValues pathfinding;
    public SurvivorStarvingBalanceValues survivorStarving;
    public TimeBalanceValues time;
    public RushBuildingBalanceValues rushBuildings;

    /// <summary>What gold buys when resources are missing.</summary>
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

    /// <summary>For nights.</summary>
    public AutoDefendAIBalanceValues autoDefendAIBalanceValues;

    /// <summary>For the guards of a village that is raided.</summary>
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

    /// <summary>After so many real seconds in the background the game starts anew.</summary>
    public int appTimeoutSeconds;

    /// <summary>Has no effect: <c>rushRecoverSurvivor</c> has the prices.</summary>
    public Costs rushRecoverCosts;

    /// <summary>How many workers a new village has.</summary>
    public int maxVillageStarterWorkers;

    /// <summary>Has no effect.</summary>
    public int appRestartSurvivorKnockoutTimeSpanSeconds;

    /// <summary>How many survivors a village houses without a cellar.</summary>
    public int maxSurvivorSlotsStarterCount;

    /// <summary>Has no effect: each building has its own time.</summary>
    public BuildingRepairTimes buildingRepairTimes;

    /// <summary>The first day, counted from 0, on which the night menu offers survival nights.</summary>
    public int survivalUnlockedNight;

    /// <summary>Has no effect.</summary>
    public int parleyQuestUnlockDay;
    public LootDropConfig lootDrop;

    /// <summary>A factor on what survivors learn in nights and on missions.</summary>
    public int survivorXPMultiplier;
    public SurvivorLevelPerRarityBalanceValues survivorLevelPerRarity;
    public SurvivorCardFallbackPerRarityBalanceValues survivorCardFallbackPerRarity;

    /// <summary>Has no effect.</summary>
    public SurvivorChestCycleBalanceValues survivorChestCycle;

    /// <summary>Whether survivors are seen walking about the village.</summary>
    public bool survivorVillageMovementEnabled;

    /// <summary>Whether there are raids, with their units and shields.</summary>
    public bool raidEnabled;

    /// <summary>Whether survivors who fall at night have to recover by day.</summary>
    public bool survivorKnockoutEnabled;

    /// <summary>Whether the player can watch a film instead of paying the ammunition for a night.</summary>
    public bool canStartNightWithAdWhenNotEnoughAmmo;

    /// <summary>Whether a lost night leaves the village in ruins, which the player then has repaired at once.</summary>
    public bool repairVillageAfterLoseEnabled;

    /// <summary>Whether a lost night can be fought once more, for the price in <c>nightRestart</c>.</summary>
    public bool retryNightEnabled;

    /// <summary>The first day, counted from 0, on which skipping time takes a charge.</summary>
    public int limitedTimeSkipDay;

    /// <summary>How many promotions can run at a time.</summary>
    public int maxParallelPromotions;

    /// <summary>The real seconds until the screen by day shows the next of several promotions.</summary>
    public int promotionsUiSwapAfterSeconds;

    /// <summary>The real seconds until a promotion may open by itself again.</summary>
    public int promotionPopupIntervalSeconds;

    /// <summary>The day, counted from 0, on which the game asks to be rated.</summary>
    public int rateGamePopupDay;

    /// <summary>The first day, counted from 0, on which the game asks once more.</summary>
    public int rateGamePopupAgainDay;
    public ClanProjectContributionScoreBalanceValues clanProjectContributionScore;

    /// <summary>A factor on the speed of a night while the player drags something.</summary>
    public float nightInteractionTimeScaleModifier;
    public CameraSettings cameraSettings;

    /// <summary>The real seconds for which the mail about a visitor's emoji lies in the inbox.</summary>
    public int villageReactionMailDurationTime;

    /// <summary>Whether the player can watch a film instead of paying <c>nightRestart</c>.</summary>
    public bool retryNightAdWatchEnabled;

    /// <summary>How many of the emojis that visitors left are shown at a time.</summary>
    public int displayVillageReactionsAmount;

    /// <summary>Whether neighbouring fences join.</summary>
    public bool connectedFencesEnabled;

    /// <summary>Has no effect.</summary>
    public bool migrationPopupEnabled;
}

public partial class SetupBalanceValues : IdData
{
    public TemplateId[] setupTemplateIds;
}

public partial class IdData
{
    /// <summary>The document's own template id, such as <c>json/misc/Misc</c>.</summary>
    public string id;
}

public partial class VersionedData : IdData
{
    /// <summary>Rises when saved games must be migrated.</summary>
    public int version;
}

public partial class VersionedData<T> : VersionedData
{
    public T balanceValues;
}

/// <summary>A survivor's points. <see cref="SurvivorStatBalanceData"/> says what each of them does.</summary>
public partial class StatValues<T>
{
    public T weapons;
    public T eyesight;
    public T speed;
    public T crafting;

    /// <summary>What the survivor eats in a day. All other stats do him good.</summary>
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
