/*
 * Reads the documents that need no id from the caller, because each has a constant in FixedIds.
 * The getters use the same Get method as the lookups by id and leave the persistence at its
 * default. Most return the balanceValues inside a document, and some return the document itself.
 * The second half reads no further documents: its getters pick sections out of the one that
 * GetMisc returns.
 */
namespace Wrenfield.Dunmarrow.DMShared;

// The documents that exist once, and the parts of the largest of them.
public sealed partial class BalanceValuesProvider
{
    /// <summary>
    /// MiscBalanceValues is the stored document itself, so nothing is unwrapped. The section
    /// getters further down depend on this method, and a missing document makes them fail with it.
    /// </summary>
    public MiscBalanceValues GetMisc() => Get<MiscBalanceValues>(FixedIds.Misc);

    public BackendPlayerBalanceValues GetBackendPlayerSettings() =>
        Get<BackendPlayerBalanceData>(FixedIds.BackendPlayerSettings).balanceValues;

    public QuestSlotsSetupBalanceValues GetQuestSlots() =>
        Get<QuestSlotsSetupBalanceData>(FixedIds.QuestSlots).balanceValues;

    /// <summary>
    /// The item shops share the type ShopBalanceData and differ only in their fixed id. A wrong id
    /// would still compile and would return the list of another shop, so check the id when copying
    /// one of these lines.
    /// </summary>
    public ShopBalanceValues GetBuildingShop() => Get<ShopBalanceData>(FixedIds.BuildingShop).balanceValues;

    public DailyOffersBalanceValues GetDailyOffers() => Get<DailyOffersBalanceData>(FixedIds.DailyOffers).balanceValues;

    /// <summary>
    /// Returns the whole document, as GetStory does for an id that the caller names.
    /// </summary>
    public DayData GetDays() => Get<DayData>(FixedIds.Days);

    public ShopBalanceValues GetDecorationBuildingShop() =>
        Get<ShopBalanceData>(FixedIds.DecorationBuildingShop).balanceValues;

    public GridBalanceValues GetGrid() => Get<GridBalanceValues>(FixedIds.Grid);

    public LocalNotificationsBalanceValues GetLocalNotifications() =>
        Get<LocalNotificationsBalanceData>(FixedIds.LocalNotifications).balanceValues;

    public ShopBalanceValues GetMembershipShop() => Get<ShopBalanceData>(FixedIds.MembershipShop).balanceValues;

    public ShopBalanceValues GetMercenaryShop() => Get<ShopBalanceData>(FixedIds.MercenaryShop).balanceValues;

    public PlayerLevelBalanceValues GetPlayerLevels() => Get<PlayerLevelBalanceValues>(FixedIds.PlayerLevels);

    public ShopBalanceValues GetPremiumBuildingShop() =>
        Get<ShopBalanceData>(FixedIds.PremiumBuildingShop).balanceValues;

    public ShopLootCratesLevelsBalanceValues GetShopLootCratesLevels() =>
        Get<ShopLootCratesLevelsData>(FixedIds.ShopLootCratesLevels).balanceValues;

    /// <summary>
    /// Returns SurvivorStatsDataBalanceValues, a different type from what GetSurvivorStats on the
    /// interface returns. This one is not on IBalanceValuesProvider.
    /// </summary>
    public SurvivorStatsDataBalanceValues GetSurvivorStatsList() =>
        Get<SurvivorStatsDataBalanceData>(FixedIds.SurvivorStats).balanceValues;

    public TutorialBalanceValues GetTutorial() => Get<TutorialBalanceData>(FixedIds.Tutorial).balanceValues;

    /// <summary>
    /// The order of the items matters: LoadWeaponShopInitializeSystem numbers its entities by their
    /// position in this list, so moving an item changes its order.
    /// </summary>
    public ShopBalanceValues GetWeaponShop() => Get<ShopBalanceData>(FixedIds.WeaponShop).balanceValues;

    public ShopBalanceValues GetVillageWorkersShop() => Get<ShopBalanceData>(FixedIds.VillageWorkersShop).balanceValues;

    public ShopBalanceValues GetPortraitShop() => Get<ShopBalanceData>(FixedIds.PortraitShop).balanceValues;

    /// <summary>
    /// Has a document type of its own, so it cannot stand in where a ShopBalanceValues is expected,
    /// such as in LoadShopInitializeSystem.
    /// </summary>
    public UnitShopBalanceValues GetUnitShop() => Get<UnitShopBalanceData>(FixedIds.UnitShop).balanceValues;

    public RaidBalanceValues GetRaid() => Get<RaidBalanceData>(FixedIds.Raid).balanceValues;

    public ShopBalanceValues GetEmojiShop() => Get<ShopBalanceData>(FixedIds.EmojiShop).balanceValues;

    public NightMilestoneBalanceValues GetNightMilestones() =>
        Get<NightMilestoneBalanceData>(FixedIds.NightMilestones).balanceValues;

    public GameTimeBalanceValues GetGameTimeBalanceValues() =>
        Get<GameTimeBalanceData>(FixedIds.GameTime).balanceValues;

    public SubVillageBalanceValues GetSubVillagesSetup() =>
        Get<SubVillageBalanceData>(FixedIds.SubVillages).balanceValues;

    public ShopBalanceValues GetShieldShop() => Get<ShopBalanceData>(FixedIds.ShieldShop).balanceValues;

    /// <summary>
    /// Reads the document that covers the goods as a group; GetIAPGood reads a single good by its
    /// id.
    /// </summary>
    public VirtualGoodsBalanceValues GetIAPGoods() => Get<VirtualGoodsBalanceData>(FixedIds.VirtualGoods).balanceValues;

    public SurvivorSetupBalanceValues GetSurvivorSetup() =>
        Get<SurvivorSetupBalanceData>(FixedIds.Survivors).balanceValues;

    public CompetitiveSeasonSetupBalanceValues GetCompetitiveSeasonSetups() =>
        Get<CompetitiveSeasonSetupBalanceData>(FixedIds.CompetitiveSeasons).balanceValues;

    /// <summary>
    /// Holds the list of leaderboard ids. Their position becomes the order of the boards, and each
    /// id is then looked up with GetLeaderboard.
    /// </summary>
    public LeaderboardsSetupBalanceValues GetLeaderboardSetups() =>
        Get<LeaderboardsSetupBalanceData>(FixedIds.Leaderboards).balanceValues;

    public PowerRatingBalanceData GetPowerRating() => Get<PowerRatingBalanceData>(FixedIds.PowerRating);

    /// <summary>
    /// Besides other clan values, holds the lists of banner choices that
    /// LoadClanBannerShopInitializeSystem turns into entities.
    /// </summary>
    public ClansBalanceValues GetClansDefaultBalanceValues() =>
        Get<ClansBalanceData>(FixedIds.ClansDefault).balanceValues;

    /// <summary>
    /// SetupBalanceValues is the document here, while the other setups, such as quest slots and
    /// challenges, are wrapped in a data type and need balanceValues.
    /// </summary>
    public SetupBalanceValues GetClanProjectsBalanceValues() => Get<SetupBalanceValues>(FixedIds.ClanProjects);

    public ChallengesSetupBalanceValues GetChallenges() =>
        Get<ChallengesSetupBalanceData>(FixedIds.Challenges).balanceValues;

    /// <summary>
    /// Asks GetMisc anew on each call and stores nothing, so once that document is read again, the
    /// next call returns the section of the new one. The same holds for the getters below. A
    /// section that a caller has kept does not change with it.
    /// </summary>
    public AngryBalanceValues GetAngry() => GetMisc().angry;

    public ChargerBalanceValues GetCharger() => GetMisc().charger;

    public EnrageBalanceValues GetEnrage() => GetMisc().enrage;

    public FanaticBalanceValues GetFanatic() => GetMisc().fanatic;

    public KillGoalBalanceValues GetKillGoal() => GetMisc().killGoal;

    public InputBalanceValues GetInput() => GetMisc().input;

    public PathfindingBalanceValues GetPathfinding() => GetMisc().pathfinding;

    public RollBalanceValues GetRoll() => GetMisc().roll;

    public TimeBalanceValues GetTime() => GetMisc().time;

    public SurvivorDangerBalanceValues GetSurvivorDanger() => GetMisc().survivorDanger;

    /// <summary>
    /// The section is one set of values for the game, not per skill; the values of a single skill
    /// come from GetSurvivorSkill.
    /// </summary>
    public SurvivorSkillWeaponCooldownBalanceValues GetSurvivorSkillWeaponCooldown() =>
        GetMisc().survivorSkillWeaponCooldown;

    public MissionChancesBalanceValues GetMissionChances() => GetMisc().missionChances;

    public DailyLoginBalanceValues GetDailyLogin() => GetMisc().dailyLogin;

    public ConsumableSlotsBalanceValues GetConsumableSlots() => GetMisc().consumableSlots;

    public EnergyTimeSkipChargesByAdBalanceValues GetEnergyTimeSkipChargesByAd() => GetMisc().energyTimeSkipChargesByAd;

    public MissionSpeedUpBalanceValues GetMissionSpeedUp() => GetMisc().missionSpeedUp;

    public RushRecoverSurvivorBalanceValues GetRushRecoverSurvivor() => GetMisc().rushRecoverSurvivor;

    public RushMissionBalanceValues GetRushMission() => GetMisc().rushMission;

    /// <summary>
    /// To add another section, follow this pattern and go through GetMisc, so that the sections
    /// keep coming from one and the same document.
    /// </summary>
    public RushClanProjectBuildPhaseBalanceValues GetRushClanProjectBuildPhase() => GetMisc().rushClanProjectBuildPhase;
}
