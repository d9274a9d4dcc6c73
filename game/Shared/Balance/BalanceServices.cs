/*
 * Declares how game code asks for balance documents and how some of them can be swapped for
 * others. Systems reach an IBalanceValuesProvider through the meta context and pass a template id,
 * or call a getter without parameters for a document that exists once. BalanceValuesProvider
 * answers many of these calls by fetching a typed document and handing back the values inside it.
 * A result marked nullable has to be checked by the caller. The data can change while the game
 * runs, through a new date or an event, so a result kept for long may differ from what a new call
 * gives.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Replaces balance documents for a group of players or a limited event.</summary>
public interface ITemplateIdOverrider
{
    /// <summary>
    /// Segment overrides come and go as one map. There is no call here to add or drop a single one,
    /// as there is for event overrides.
    /// </summary>
    void SetSegmentTemplateIdOverrides(Dictionary<TemplateId, TemplateId> templateIdOverrides);
    void RemoveSegmentTemplateIdOverrides();
    void SetEventTemplateIdOverrides(Dictionary<TemplateId, TemplateId> templateIdOverrides);
    void RemoveEventTemplateIdOverrides();
    /// <summary>
    /// Takes one id, where the method above takes none, so that a single replacement can end
    /// without naming the rest.
    /// </summary>
    void RemoveEventTemplateIdOverride(TemplateId overrideTemplateId);
    void AddEventTemplateIdOverrides(Dictionary<TemplateId, TemplateId> templateIdOverrides);
}

/// <summary>The balance data, by template id or by subject. A Get fails when the document is missing.</summary>
public interface IBalanceValuesProvider
{
    /// <summary>Any document, also of the kinds that only the server reads.</summary>
    T GetDocument<T>(TemplateId templateId)
        where T : IdData;

    /// <summary>
    /// The nullable result is for callers that can go on without the document. They must test for
    /// null, where GetDocument would fail instead.
    /// </summary>
    T? TryGetDocument<T>(TemplateId templateId)
        where T : IdData;

    SurvivorBalanceValues GetSurvivor(TemplateId templateId);
    /// <summary>
    /// Takes the id of a survivor, not of a level document. The overload further down takes the
    /// rarity instead, for callers that have no particular survivor at hand.
    /// </summary>
    SurvivorLevelBalanceValues GetSurvivorLevels(TemplateId survivorTemplateId);
    MissionBalanceValues GetMission(TemplateId templateId);
    MissionDifficultyBalanceValues GetMissionDifficulty(TemplateId templateId);
    MissionsSlotSetupBalanceValues GetMissionSlot(TemplateId slotTemplateId);
    NightBalanceData GetNight(TemplateId templateId);
    WaveData GetWave(TemplateId templateId);
    UnitGroupData GetUnitGroup(TemplateId templateId);
    UnitBalanceValues GetUnit(TemplateId templateId);
    WeaponBalanceValues GetWeapon(TemplateId templateId);
    BuildingBalanceValues GetBuilding(TemplateId templateId);
    ConsumableBalanceValues GetConsumable(TemplateId templateId);
    GoldPackageBalanceValues GetGoldPackage(TemplateId templateId);
    EffectTriggerBalanceValues GetEffectTrigger(TemplateId templateId);
    EffectBalanceValues GetEffect(TemplateId templateId);
    /// <summary>
    /// For ids that may have no effect document: the caller tests for null rather than handling a
    /// failure. TryGetProjectile follows the same rule.
    /// </summary>
    EffectBalanceValues? TryGetEffect(TemplateId templateId);
    ProjectileBalanceValues GetProjectile(TemplateId templateId);
    ProjectileBalanceValues? TryGetProjectile(TemplateId templateId);
    SurvivorSkillBalanceValues GetSurvivorSkill(TemplateId templateId);
    MembershipBalanceValues GetMembership(TemplateId templateId);
    WeatherBalanceValues GetWeather(TemplateId templateId);
    RewardBagBalanceValues GetRewardBag(TemplateId templateId);
    RewardLootBalanceData GetRewardLoot(TemplateId templateId);
    RewardBagSurvivorContentBalanceData GetRewardBagSurvivorContentBalanceData(TemplateId templateId);
    RewardBagEmojiContentBalanceValues GetEmojiRewardBagContent(TemplateId templateId);
    RewardBalanceValues GetReward(TemplateId templateId);
    /// <summary>
    /// Gives the whole document whose inner values GetReward returns, for callers that also need
    /// what lies outside those values.
    /// </summary>
    RewardBalanceData GetRewardData(TemplateId templateId);
    GemOnlyRewardBalanceValues GetGemOnlyReward(TemplateId templateId);
    BonusBalanceValues GetBonusBalanceValues(TemplateId bonusTemplateId);
    PromotionBalanceValues GetPromotion(TemplateId templateId);
    SeasonBalanceValues GetSeason(TemplateId templateId);
    MercenaryBalanceData GetMercenary(TemplateId templateId);
    /// <summary>
    /// Searches by the id of the mercenary template, which is a different key from the document id
    /// that GetMercenary takes. The result can be null despite the plain Get in the name.
    /// </summary>
    MercenaryBalanceData? GetMercenaryForMercenaryTemplateId(TemplateId mercenaryTemplateId);
    ShopLootCrateBalanceValues GetShopLootCrate(TemplateId templateId);
    /// <summary>
    /// Gives the whole document; GetShopLootCrate gives the values inside the same one.
    /// </summary>
    ShopLootCrateData GetShopLootCrateData(TemplateId templateId);
    DayData GetStory(TemplateId templateId);
    SpawningAreaData GetSpawnArea(TemplateId templateId);
    ExperienceBoostBalanceValues GetExperienceBoost(TemplateId templateId);
    PlayerLevelRequirementRewardBalanceValues GetPlayerLevelRequirementReward(TemplateId templateId);
    VirtualGoodBalanceValues GetVirtualGood(TemplateId templateId);
    /// <summary>
    /// Looks up the same type of document as GetVirtualGood, so one id gives equal values through
    /// either method.
    /// </summary>
    VirtualGoodBalanceValues GetIAPGood(TemplateId templateId);
    /// <summary>
    /// Nullable, unlike most getters named Get, so check the result.
    /// GetCompetitiveSeasonBalanceData is declared to return a document and suits callers that know
    /// the season exists.
    /// </summary>
    CompetitiveSeasonBalanceValues? GetCompetitiveSeason(TemplateId templateId);
    CompetitiveSeasonBalanceValues? TryGetCompetitiveSeason(TemplateId templateId);
    CompetitiveSeasonBalanceData GetCompetitiveSeasonBalanceData(TemplateId templateId);
    SurvivalNightsBalanceValues GetSurvivalNightsBalanceValues(TemplateId templateId);
    SurvivalNightsBalanceData GetSurvivalNights(TemplateId templateId);
    LeagueBalanceValues GetLeague(TemplateId templateId);
    LeaderboardBalanceValues GetLeaderboard(TemplateId templateId);
    DailyLoginBonusBalanceValues GetDailyLoginBonus(TemplateId templateId);
    PlayerPortraitBalanceValues GetPlayerPortrait(TemplateId templateId);
    EmojiBalanceValues GetEmoji(TemplateId templateId);
    QuestsPerSlotSetupBalanceValues GetQuestsPerSlot(TemplateId slotTemplateId);
    QuestBalanceValues GetQuest(TemplateId questTemplateId);
    VillageWorkersUnlockBalanceValues GetVillageWorkerUnlockBalanceValues(TemplateId templateId);
    ChallengeBalanceValues GetChallenge(TemplateId templateId);
    ShieldBalanceValues GetShield(TemplateId shieldTemplateId);
    LimitedChallengeBalanceValues GetLimitedChallenge(TemplateId limitedChallengeTemplateId);
    ClanProjectBalanceValues GetClanProjectBalanceValues(TemplateId clanProjectTemplateId);
    ClanProjectSlotBalanceValues GetClanProjectSlotBalanceValues(TemplateId clanProjectSlotTemplateId);
    /// <summary>
    /// One large document. Many of the getters below, such as GetAngry, GetRoll and GetInput,
    /// return a section of it.
    /// </summary>
    MiscBalanceValues GetMisc();
    PlayerLevelBalanceValues GetPlayerLevels();
    ShopBalanceValues GetBuildingShop();
    ShopBalanceValues GetDecorationBuildingShop();
    ShopBalanceValues GetPremiumBuildingShop();
    ShopBalanceValues GetWeaponShop();
    ShopBalanceValues GetMembershipShop();
    ShopBalanceValues GetMercenaryShop();
    ShopBalanceValues GetPortraitShop();
    ShopBalanceValues GetEmojiShop();
    ShopBalanceValues GetVillageWorkersShop();
    ShopBalanceValues GetShieldShop();
    UnitShopBalanceValues GetUnitShop();
    VirtualGoodsBalanceValues GetIAPGoods();
    TutorialBalanceValues GetTutorial();
    ShopLootCratesLevelsBalanceValues GetShopLootCratesLevels();
    LocalNotificationsBalanceValues GetLocalNotifications();
    GridBalanceValues GetGrid();
    DailyOffersBalanceValues GetDailyOffers();
    SurvivorSetupBalanceValues GetSurvivorSetup();
    /// <summary>
    /// Has the same type as GetStory, but reads the one document with a fixed id instead of an id
    /// that the caller names.
    /// </summary>
    DayData GetDays();
    CompetitiveSeasonSetupBalanceValues GetCompetitiveSeasonSetups();
    LeaderboardsSetupBalanceValues GetLeaderboardSetups();
    PowerRatingBalanceData GetPowerRating();
    ClansBalanceValues GetClansDefaultBalanceValues();
    BackendPlayerBalanceValues GetBackendPlayerSettings();
    QuestSlotsSetupBalanceValues GetQuestSlots();
    ChallengesSetupBalanceValues GetChallenges();
    RaidBalanceValues GetRaid();
    NightMilestoneBalanceValues GetNightMilestones();
    GameTimeBalanceValues GetGameTimeBalanceValues();
    SubVillageBalanceValues GetSubVillagesSetup();
    SetupBalanceValues GetClanProjectsBalanceValues();
    SurvivorStatsBalanceValues GetSurvivorStats();
    EnrageBalanceValues GetEnrage();
    SurvivorDangerBalanceValues GetSurvivorDanger();
    AngryBalanceValues GetAngry();
    RollBalanceValues GetRoll();
    ChargerBalanceValues GetCharger();
    FanaticBalanceValues GetFanatic();
    PathfindingBalanceValues GetPathfinding();
    TimeBalanceValues GetTime();
    RushBuildingBalanceValues GetRushBuilding();
    AvoidColliderConfiguration GetAvoidCollider();
    CostFieldCostBalanceValues GetCostFieldCost();
    MissionChancesBalanceValues GetMissionChances();
    ConsumableSlotsBalanceValues GetConsumableSlots();
    DailyLoginBalanceValues GetDailyLogin();
    SurvivorSkillWeaponCooldownBalanceValues GetSurvivorSkillWeaponCooldown();
    KillGoalBalanceValues GetKillGoal();
    InputBalanceValues GetInput();
    RushRecoverSurvivorBalanceValues GetRushRecoverSurvivor();
    RushMissionBalanceValues GetRushMission();
    RushClanProjectBuildPhaseBalanceValues GetRushClanProjectBuildPhase();
    EnergyTimeSkipChargesByAdBalanceValues GetEnergyTimeSkipChargesByAd();
    MissionSpeedUpBalanceValues GetMissionSpeedUp();
    SurvivorLevelBalanceValues GetSurvivorLevels(RarityType rarityType);
    /// <summary>
    /// Null stands for a level that has no entry, so callers can probe one past the highest level
    /// to learn whether another follows.
    /// </summary>
    SurvivorLevelValues? TryGetSurvivorLevel(RarityType rarityType, int value);
    SurvivorLevelValues? TryGetSurvivorLevel(TemplateId survivorTemplateId, int value);
    PlayerLevel? TryGetPlayerLevel(int value);
    SurvivorLevelPowerRatingBalanceValues TryGetSurvivorPowerRatingForLevel(int level);
    /// <summary>
    /// Looks up by day number, not by template id. A number without a day gives null, which the
    /// caller must expect when counting past the last one.
    /// </summary>
    DaySetupData? TryGetDay(int number);
    NightBalanceData? TryGetNightByDayNumber(int number);
    NightBalanceData TryGetNight(NightId nightId);
    WaveSpawningData? TryGetWaveSpawn(WaveId waveId);
    /// <summary>
    /// Finds the slot by its number. BalanceValuesProvider also has GetDailyOfferSlot, which takes
    /// the template id.
    /// </summary>
    DailyOfferSlotBalanceValues GetDailyOfferSlotByNumber(int number);
    SurvivorStatBalanceValues[] TryGetSurvivorStatOfType(SurvivorStatType statType);
    /// <summary>
    /// Leads from a product id to a template id, which GetIAPGood then accepts.
    /// </summary>
    TemplateId GetIAPGoodTemplateIdForProductId(string productId);
    /// <summary>
    /// Names the bracket by its number within the season. The overload below names it by template
    /// id; both need the season, since the bracket is looked up for that season.
    /// </summary>
    RatingBracketInfo GetRatingBracketInfoForSeason(TemplateId seasonTemplateId, int bracketNumber);
    RatingBracketInfo GetRatingBracketInfoForSeason(TemplateId seasonTemplateId, TemplateId ratingBracketTemplateId);
    Dictionary<TemplateId, VirtualGoodBalanceValues> CreateIAPGoodsDictionary();
    /// <summary>
    /// Takes a complete set of values, not a pair of template ids, so it is separate from the
    /// overrides of ITemplateIdOverrider. DiscardOverrideRushBuildingBalanceValues is its
    /// counterpart and has to be called to end the override.
    /// </summary>
    void OverrideRushBuildingBalanceValues(RushBuildingBalanceValues newValues);
    void DiscardOverrideRushBuildingBalanceValues();

    /// <summary>
    /// The game's date has changed: documents that depend on it are read anew. The next two do the same when an event
    /// begins or ends.
    /// </summary>
    void DateChanged();

    /// <summary>
    /// Receives the overrides that the event brings, whereas DateChanged needs no argument.
    /// EventRemoved is the counterpart and takes the overrides that end.
    /// </summary>
    void EventAdded(Dictionary<TemplateId, TemplateId> addedOverrides);
    void EventRemoved(Dictionary<TemplateId, TemplateId> removedOverrides);
    void ClearCache();
    /// <summary>
    /// Returns plain strings, not TemplateId values. BalanceFolder lists its ids as asset paths:
    /// for "Assets/a/b.json", its TemplateIdOf cuts the folder and the extension and leaves "a/b".
    /// </summary>
    string[] GetAllJSONIds();
}
