/*
 * Turns a template id into a typed balance document by way of the shared Get method, then returns
 * either the document or the values inside it. The type argument names the stored document, which
 * often differs from the returned type: SurvivorBalanceData is read to return
 * SurvivorBalanceValues. The optional Persistence argument says how long the document may be kept,
 * and methods that leave it out take the default. When adding a getter, choose both with care,
 * since the compiler cannot tell whether an id belongs to the type.
 */
namespace Wrenfield.Dunmarrow.DMShared;

// The documents that a caller names. Those of a single night or mission are let go when the date changes.
public sealed partial class BalanceValuesProvider
{
    /// <summary>
    /// The id is that of the slot, not of a mission; the missions themselves are read with
    /// GetMission.
    /// </summary>
    public MissionsSlotSetupBalanceValues GetMissionSlot(TemplateId slotTemplateId) =>
        Get<MissionsSlotSetupBalanceData>(slotTemplateId).balanceValues;

    public QuestsPerSlotSetupBalanceValues GetQuestsPerSlot(TemplateId slotTemplateId) =>
        Get<QuestsPerSlotSetupBalanceData>(slotTemplateId).balanceValues;

    public QuestBalanceValues GetQuest(TemplateId questTemplateId) =>
        Get<QuestBalanceData>(questTemplateId).balanceValues;

    public SurvivorBalanceValues GetSurvivor(TemplateId templateId) =>
        Get<SurvivorBalanceData>(templateId).balanceValues;

    /// <summary>
    /// The one lookup by id that uses Persistence.DayTime, so buildings are kept by a different
    /// rule from the documents marked with Date.
    /// </summary>
    public BuildingBalanceValues GetBuilding(TemplateId templateId) =>
        Get<BuildingBalanceData>(templateId, Persistence.DayTime).balanceValues;

    public ConsumableBalanceValues GetConsumable(TemplateId templateId) =>
        Get<ConsumableBalanceData>(templateId).balanceValues;

    /// <summary>
    /// Not part of IBalanceValuesProvider, which offers GetDailyOfferSlotByNumber instead. Code
    /// that holds the interface cannot call this one.
    /// </summary>
    public DailyOfferSlotBalanceValues GetDailyOfferSlot(TemplateId templateId) =>
        Get<DailyOfferSlotBalanceData>(templateId).balanceValues;

    /// <summary>
    /// Returns the whole DayData, the type that GetDays reads under its fixed id.
    /// </summary>
    public DayData GetStory(TemplateId templateId) => Get<DayData>(templateId);

    /// <summary>
    /// Takes the default persistence, unlike GetProjectile, which is tied to the date.
    /// </summary>
    public EffectBalanceValues GetEffect(TemplateId templateId) => Get<EffectBalanceData>(templateId).balanceValues;

    public EffectTriggerBalanceValues GetEffectTrigger(TemplateId templateId) =>
        Get<EffectTriggerBalanceData>(templateId).balanceValues;

    public ExperienceBoostBalanceValues GetExperienceBoost(TemplateId templateId) =>
        Get<ExperienceBoostBalanceData>(templateId).balanceValues;

    public GoldPackageBalanceValues GetGoldPackage(TemplateId templateId) =>
        Get<GoldPackageBalanceData>(templateId).balanceValues;

    public MembershipBalanceValues GetMembership(TemplateId templateId) =>
        Get<MembershipBalanceData>(templateId).balanceValues;

    public VirtualGoodBalanceValues GetVirtualGood(TemplateId templateId) =>
        Get<VirtualGoodBalanceData>(templateId).balanceValues;

    /// <summary>
    /// Returns the document itself, so callers reach the inner values on their own. The id is that
    /// of this document; use GetMercenaryForMercenaryTemplateId to start from the mercenary
    /// template.
    /// </summary>
    public MercenaryBalanceData GetMercenary(TemplateId templateId) => Get<MercenaryBalanceData>(templateId);

    /// <summary>
    /// A mission is dropped with the date, so code that keeps the returned values across a change
    /// of date holds the earlier ones. Call again to get the current ones.
    /// </summary>
    public MissionBalanceValues GetMission(TemplateId templateId) =>
        Get<MissionBalanceData>(templateId, Persistence.Date).balanceValues;

    /// <summary>
    /// This document names its inner part values, not balanceValues. It also takes the default
    /// persistence, although the missions themselves are tied to the date.
    /// </summary>
    public MissionDifficultyBalanceValues GetMissionDifficulty(TemplateId templateId) =>
        Get<MissionDifficultyBalanceData>(templateId).values;

    /// <summary>
    /// Gives the whole night. Waves, unit groups, units and spawning areas use the same
    /// persistence, so that a night and what it is made of are renewed together.
    /// </summary>
    public NightBalanceData GetNight(TemplateId templateId) => Get<NightBalanceData>(templateId, Persistence.Date);

    public ProjectileBalanceValues GetProjectile(TemplateId templateId) =>
        Get<ProjectileBalanceData>(templateId, Persistence.Date).balanceValues;

    public PromotionBalanceValues GetPromotion(TemplateId templateId) =>
        Get<PromotionBalanceValuesData>(templateId).balanceValues;

    /// <summary>
    /// Bags, their loot and their survivor content share Persistence.Date, so a bag from the new
    /// date is not paired with content kept from the old one. Change the three together.
    /// </summary>
    public RewardBagBalanceValues GetRewardBag(TemplateId templateId) =>
        Get<RewardBagBalanceData>(templateId, Persistence.Date).balanceValues;

    public RewardLootBalanceData GetRewardLoot(TemplateId templateId) =>
        Get<RewardLootBalanceData>(templateId, Persistence.Date);

    public RewardBagSurvivorContentBalanceData GetRewardBagSurvivorContentBalanceData(TemplateId templateId) =>
        Get<RewardBagSurvivorContentBalanceData>(templateId, Persistence.Date);

    public SeasonBalanceValues GetSeason(TemplateId templateId) => Get<SeasonBalanceData>(templateId).balanceValues;

    /// <summary>
    /// Reads the same document as GetShopLootCrateData below, with the same type argument and
    /// persistence, and returns its inner values.
    /// </summary>
    public ShopLootCrateBalanceValues GetShopLootCrate(TemplateId templateId) =>
        Get<ShopLootCrateData>(templateId).balanceValues;

    public ShopLootCrateData GetShopLootCrateData(TemplateId templateId) => Get<ShopLootCrateData>(templateId);

    public SpawningAreaData GetSpawnArea(TemplateId templateId) => Get<SpawningAreaData>(templateId, Persistence.Date);

    public SurvivorSkillBalanceValues GetSurvivorSkill(TemplateId templateId) =>
        Get<SurvivorSkillBalanceData>(templateId).balanceValues;

    /// <summary>
    /// Gives one stat document by its own id and is not on IBalanceValuesProvider. Callers there
    /// ask by kind, with TryGetSurvivorStatOfType.
    /// </summary>
    public SurvivorStatBalanceData GetSurvivorStat(TemplateId templateId) => Get<SurvivorStatBalanceData>(templateId);

    /// <summary>
    /// UnitBalanceValues is itself the stored document, so there is nothing to unwrap. GetWeapon
    /// works the same way.
    /// </summary>
    public UnitBalanceValues GetUnit(TemplateId templateId) => Get<UnitBalanceValues>(templateId, Persistence.Date);

    public UnitGroupData GetUnitGroup(TemplateId templateId) => Get<UnitGroupData>(templateId, Persistence.Date);

    public WaveData GetWave(TemplateId templateId) => Get<WaveData>(templateId, Persistence.Date);

    public WeaponBalanceValues GetWeapon(TemplateId templateId) =>
        Get<WeaponBalanceValues>(templateId, Persistence.Date);

    public VillageWorkersUnlockBalanceValues GetVillageWorkerUnlockBalanceValues(TemplateId templateId) =>
        Get<VillageWorkersUnlockBalanceData>(templateId).balanceValues;

    /// <summary>
    /// The portrait shop reads this for each item as it loads, to learn whether the item is hidden.
    /// A listed portrait without a document would thus stop the loading.
    /// </summary>
    public PlayerPortraitBalanceValues GetPlayerPortrait(TemplateId templateId) =>
        Get<PlayerPortraitBalanceData>(templateId).balanceValues;

    public EmojiBalanceValues GetEmoji(TemplateId templateId) => Get<EmojiBalanceData>(templateId).balanceValues;

    /// <summary>
    /// Takes the default persistence, unlike the survivor content of a bag, which is renewed with
    /// the date.
    /// </summary>
    public RewardBagEmojiContentBalanceValues GetEmojiRewardBagContent(TemplateId templateId) =>
        Get<RewardBagEmojiContentBalanceData>(templateId).balanceValues;

    public ClanProjectSlotBalanceValues GetClanProjectSlotBalanceValues(TemplateId clanProjectSlotTemplateId) =>
        Get<ClanProjectSlotBalanceData>(clanProjectSlotTemplateId).balanceValues;

    public ShieldBalanceValues GetShield(TemplateId shieldTemplateId) =>
        Get<ShieldBalanceData>(shieldTemplateId).balanceValues;

    public LimitedChallengeBalanceValues GetLimitedChallenge(TemplateId limitedChallengeTemplateId) =>
        Get<LimitedChallengeBalanceData>(limitedChallengeTemplateId).balanceValues;

    public WeatherBalanceValues GetWeather(TemplateId templateId) => Get<WeatherBalanceData>(templateId).balanceValues;

    /// <summary>
    /// Makes the same lookup as GetVirtualGood, so a change to the persistence or type of one
    /// belongs in the other too.
    /// </summary>
    public VirtualGoodBalanceValues GetIAPGood(TemplateId templateId) =>
        Get<VirtualGoodBalanceData>(templateId).balanceValues;

    public PlayerLevelRequirementRewardBalanceValues GetPlayerLevelRequirementReward(TemplateId templateId) =>
        Get<PlayerLevelRequirementRewardBalanceData>(templateId).balanceValues;

    /// <summary>
    /// Returns the document and is not nullable, whereas GetCompetitiveSeason on the interface may
    /// give null.
    /// </summary>
    public CompetitiveSeasonBalanceData GetCompetitiveSeasonBalanceData(TemplateId templateId) =>
        Get<CompetitiveSeasonBalanceData>(templateId);

    /// <summary>
    /// Shares its document with GetSurvivalNights, which returns it whole.
    /// </summary>
    public SurvivalNightsBalanceValues GetSurvivalNightsBalanceValues(TemplateId templateId) =>
        Get<SurvivalNightsBalanceData>(templateId).balanceValues;

    public SurvivalNightsBalanceData GetSurvivalNights(TemplateId templateId) =>
        Get<SurvivalNightsBalanceData>(templateId);

    public LeagueBalanceValues GetLeague(TemplateId templateId) => Get<LeagueBalanceData>(templateId).balanceValues;

    /// <summary>
    /// Called for each id in the leaderboard setup when the game loads, so each listed id needs a
    /// document.
    /// </summary>
    public LeaderboardBalanceValues GetLeaderboard(TemplateId templateId) =>
        Get<LeaderboardBalanceData>(templateId).balanceValues;

    public DailyLoginBonusBalanceValues GetDailyLoginBonus(TemplateId templateId) =>
        Get<DailyLoginBonusBalanceData>(templateId).balanceValues;

    public RewardBalanceValues GetReward(TemplateId templateId) => Get<RewardBalanceData>(templateId).balanceValues;

    /// <summary>
    /// The whole document, with the values that GetReward returns still inside it.
    /// </summary>
    public RewardBalanceData GetRewardData(TemplateId templateId) => Get<RewardBalanceData>(templateId);

    public GemOnlyRewardBalanceValues GetGemOnlyReward(TemplateId templateId) =>
        Get<GemOnlyRewardBalanceData>(templateId).balanceValues;

    public ClanProjectBalanceValues GetClanProjectBalanceValues(TemplateId clanProjectTemplateId) =>
        Get<ClanProjectBalanceData>(clanProjectTemplateId).balanceValues;

    public BonusBalanceValues GetBonusBalanceValues(TemplateId bonusTemplateId) =>
        Get<BonusBalanceData>(bonusTemplateId).balanceValues;

    public ChallengeBalanceValues GetChallenge(TemplateId templateId) =>
        Get<ChallengeBalanceData>(templateId).balanceValues;
}
