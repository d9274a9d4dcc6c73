/*
 * Gives game code a call for each kind of thing worth reporting, with an empty default body behind
 * every one. A class takes up an event by declaring a public method with exactly the same
 * parameters. If a type or the order differs, the class still compiles, but calls through the
 * interface go to the empty body and the event is lost without a word, so change both sides
 * together. The default bodies can be reached only through a variable of type ITracking.
 * DeltaDNATracking keeps what it records before StartTracking in a queue and sends it once the
 * player is known.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Tells the event analytics what the player does. What a service doesn't implement is not reported, so that a test
/// needs to write only what it looks at.
/// </summary>
public interface ITracking
{
    // The run and the player

    void StartTracking(string clientVersion, string userId, string campaign, string campaignSegment) { }

    /// <summary>
    /// In DeltaDNATracking this forgets the player and the campaign, while events recorded later
    /// still go to the kit. The next StartTracking then finds a different player from the stored
    /// null and records a userSwitch first.
    /// </summary>
    void StopTracking() { }

    /// <summary>
    /// All four values are strings, so the compiler won't notice two that are swapped. The campaign
    /// pair comes in the same order as in StartTracking.
    /// </summary>
    void RecordClientAuthenticationSuccess(
        string userName,
        string deviceUniqueIdentifier,
        string campaign,
        string campaignSegment
    ) { }

    void RecordAdvertisingId(string advertisingId) { }

    void RecordLoadGameFinished() { }

    void RecordFacebookConnect() { }

    void RecordFacebookSwitchAccount() { }

    /// <summary>
    /// Read googleLatency only when connectionToGoogleFailed is false. MessageLatencyTrackingJob
    /// passes -1 together with true, and an average that took in the -1 would come out too low.
    /// </summary>
    void RecordMessageLatency(
        int messageLatency,
        int googleLatency,
        string messageName,
        bool connectionToGoogleFailed
    ) { }

    /// <summary>
    /// DeltaDNATracking passes this on to its kit, which knows just the events already handed to
    /// it. Those still waiting for StartTracking stay in the queue.
    /// </summary>
    void ForceUpload() { }

    /// <summary>Asks for the picture of an event. Without an answer the callback is never called.</summary>
    void GetEventSprite(string imageKey, Action<Sprite> spriteCallback) { }

    // Days and nights

    void RecordStartDay(int day, int currentFood, int foodConsumption, PlayerEconomySnapshot playerEconomySnapshot) { }

    /// <summary>
    /// The skipped time is a plain int here, not a GameTime as in the building events, so the type
    /// says nothing of its unit.
    /// </summary>
    void RecordSkipTimeByCurrency(int skippedTime, Costs costs, PlayerEconomySnapshot playerEconomySnapshot) { }

    /// <summary>
    /// Six floats stand in a row, from the total rating to the two requirements. Named arguments at
    /// the call keep a swap from going unnoticed, since any order of them compiles.
    /// </summary>
    void RecordStartNight(
        NightId nightId,
        int difficultyIndex,
        IReadOnlyCollection<TemplateId> usingSurvivors,
        int currentAmmo,
        bool buyResources,
        Costs costs,
        float powerRating,
        float buildingsPowerRating,
        float survivorsPowerRating,
        float weaponsPowerRating,
        float minPowerRatingRequirement,
        float maxPowerRatingRequirement,
        StoryType storyType,
        PlayerEconomySnapshot playerEconomySnapshot
    ) { }

    /// <summary>
    /// Lost survivors and lost buildings have the same type and stand side by side, so their order
    /// matters. The spawned unit types are a collection of templates, whereas killedUnits is a
    /// count, so the two can't be compared directly.
    /// </summary>
    void RecordNightWin(
        IRewardLootService rewardLootService,
        NightId nightId,
        IReadOnlyCollection<TemplateId> lostSurvivors,
        IReadOnlyCollection<TemplateId> lostBuildings,
        IReadOnlyDictionary<ConsumableClass, int> usedConsumables,
        IReadOnlyCollection<RewardLoot> loots,
        int killedUnits,
        float killedUnitsRatio,
        IReadOnlyCollection<TemplateId> spawnedUnitTypes,
        bool usedAutoPlay,
        float autoPlayActivePercentage,
        int userSurvivorSwaps,
        float powerRating,
        float minPowerRatingRequirement,
        float maxPowerRatingRequirement,
        PlayerEconomySnapshot playerEconomySnapshot
    ) { }

    /// <summary>
    /// Takes what RecordNightWin takes, less the loot and the service for it. A value added to one
    /// of the two usually has to be added to the other if wins and losses are to be compared.
    /// </summary>
    void RecordNightLoose(
        NightId nightId,
        IReadOnlyCollection<TemplateId> lostSurvivors,
        IReadOnlyCollection<TemplateId> lostBuildings,
        IReadOnlyDictionary<ConsumableClass, int> usedConsumables,
        int killedUnits,
        float killedUnitsRatio,
        IReadOnlyCollection<TemplateId> spawnedUnitTypes,
        bool usedAutoPlay,
        float autoPlayActivePercentage,
        int userSurvivorSwaps,
        float powerRating,
        float minPowerRatingRequirement,
        float maxPowerRatingRequirement,
        PlayerEconomySnapshot playerEconomySnapshot
    ) { }

    // Missions, quests and levels

    void RecordStartMission(
        TemplateId mission,
        IReadOnlyCollection<TemplateId> usingSurvivors,
        bool buyResources,
        Costs costs
    ) { }

    void RecordRushMission(TemplateId missionTemplateId, GameTime time, Costs costs) { }

    void RecordMissionSuccess(
        IRewardLootService rewardLootService,
        TemplateId mission,
        IReadOnlyCollection<RewardLoot> loots
    ) { }

    /// <summary>
    /// A failed mission can still bring loot, and failRewardType tells which kind of reward it was.
    /// The loot service comes last here but first in RecordMissionSuccess.
    /// </summary>
    void RecordMissionFail(
        TemplateId mission,
        IReadOnlyCollection<TemplateId> lostSurvivors,
        MissionFailRewardType failRewardType,
        IReadOnlyCollection<RewardLoot> loots,
        IRewardLootService rewardLootService
    ) { }

    /// <summary>
    /// The quest and its slot are both TemplateIds, so swapping them compiles. RecordFinishQuest
    /// takes the same four values, and through questId a finish can be matched to its start.
    /// </summary>
    void RecordStartQuest(
        QuestId questId,
        TemplateId questTemplateId,
        TemplateId questSlotTemplateId,
        bool isParleyQuest
    ) { }

    void RecordFinishQuest(
        QuestId questId,
        TemplateId questTemplateId,
        TemplateId questSlotTemplateId,
        bool isParleyQuest
    ) { }

    void RecordFinishTutorialStep(int tutorialStep) { }

    void RecordPlayerLevelUp(int level, PlayerEconomySnapshot playerEconomySnapshot) { }

    void RecordPlayerLevelReward(
        IRewardLootService rewardLootService,
        int level,
        IReadOnlyCollection<RewardLoot> loots
    ) { }

    /// <summary>
    /// Counts by day, where RecordPlayerLevelReward counts by level. Both are ints in the same
    /// place, so passing the wrong one isn't caught.
    /// </summary>
    void RecordPlayerMilestoneReward(
        IRewardLootService rewardLootService,
        int day,
        IReadOnlyCollection<RewardLoot> loots,
        PlayerEconomySnapshot playerEconomySnapshot
    ) { }

    void RecordCollectLimitedChallengeReward(
        TemplateId limitedChallengeTemplate,
        int limitedChallengeRewardIndex,
        LimitedChallengeGoldpassFlag collectFlags
    ) { }

    // Buildings

    void RecordStartBuildingConstruction(TemplateId building, GameTime time, Costs costs, BuildingId buildingId) { }

    /// <summary>
    /// Costs come after the building's id here, but before it in RecordStartBuildingConstruction.
    /// An implementation copied from that one with its order kept would not answer this call.
    /// </summary>
    void RecordRushConstruction(TemplateId building, GameTime time, BuildingId buildingId, Costs costs) { }

    void RecordFinishBuildingConstruction(TemplateId building, GameTime time, BuildingId buildingId) { }

    void RecordStartUpgradeBuilding(TemplateId building, GameTime time, BuildingId buildingId, Costs costs) { }

    void RecordRushUpgradeBuilding(TemplateId building, GameTime time, BuildingId buildingId, Costs costs) { }

    /// <summary>
    /// Takes no costs, as RecordStartUpgradeBuilding and RecordRushUpgradeBuilding carry them. What
    /// an upgrade cost in all is the sum of those two.
    /// </summary>
    void RecordFinishUpgradeBuilding(TemplateId building, GameTime time, BuildingId buildingId) { }

    void RecordStartRepairBuilding(TemplateId building, GameTime time, BuildingId buildingId, Costs costs) { }

    void RecordRushRepairBuilding(TemplateId building, GameTime time, BuildingId buildingId, Costs costs) { }

    void RecordFinishRepairBuilding(TemplateId building, GameTime time, BuildingId buildingId) { }

    // Survivors and weapons

    void RecordUnlockSurvivor(TemplateId survivorTemplateId, int survivorsOwned) { }

    void RecordReplaceSurvivor(TemplateId survivorTemplateId, bool emptySlot, int survivorsOwned) { }

    void RecordSurvivorLevelUp(TemplateId templateId, int newLevel, bool buyResources, Costs costs) { }

    void RecordRushSurvivorLevelUp(TemplateId templateId, int newLevel, Costs costs) { }

    void RecordRushRecoverSurvivor(TemplateId survivorTemplateId, GameTime recoverGameTime, Costs recoverCosts) { }

    void RecordWeaponUpgrade(TemplateId templateId, int level, Costs costs) { }

    // Units and raids

    void RecordFinishUnitUpgrade(TemplateId unitTemplateId, int mainBuildingLevel, bool rushed) { }

    /// <summary>
    /// The price is a bare number of gems, while other rush events take Costs.
    /// </summary>
    void RecordRushUnitTrainingQueue(int gems) { }

    void RecordFindMatch(
        int ammo,
        int currentUnitSupplyRating,
        int totalUnitSupplyRating,
        bool reRoll,
        bool buyResources
    ) { }

    void RecordStartRaid() { }

    /// <summary>
    /// Eight ints follow the damage: four resources, the stars, then three unit counts. The
    /// compiler can't tell them apart, so a new one put in the middle would shift the meaning of
    /// positional arguments.
    /// </summary>
    void RecordFinishRaid(
        bool won,
        float totalDamage,
        int wood,
        int food,
        int stone,
        int ammo,
        int starsEarned,
        int unitsTotal,
        int unitsDeployed,
        int unitsLost
    ) { }

    // Clans

    void RecordCreateClan(Costs costs, string clanName, ClanId clanId) { }

    void RecordJoinClan(ClanId clanId, string clanName, int memberCount) { }

    void RecordLeaveClan(ClanId clanId, string clanName, bool wasLastMember, int memberCount) { }

    void RecordRemovePlayerFromClan(ClanId clanId, string clanName, int memberCount, PlayerId removedPlayerId) { }

    void RecordVoteForClanProject(
        ClanId clanId,
        string clanName,
        TemplateId clanProjectTemplateId,
        TemplateId clanProjectSlotTemplateId,
        int memberCount
    ) { }

    /// <summary>
    /// The value means something only together with costType, so amounts of different types must
    /// not be added up. The member count after it is an int too.
    /// </summary>
    void RecordContributeToClanProject(
        ClanId clanId,
        string clanName,
        TemplateId clanProjectTemplateId,
        TemplateId clanProjectSlotTemplateId,
        ClanProjectCostTypes costType,
        int value,
        int memberCount
    ) { }

    /// <summary>
    /// timeTaken is an int without a unit in its type, and it follows another int, memberCount. The
    /// two flags at the end can be swapped unnoticed as well.
    /// </summary>
    void RecordFinishClanProject(
        ClanId clanId,
        string clanName,
        TemplateId clanProjectTemplateId,
        TemplateId clanProjectSlotTemplateId,
        int memberCount,
        int timeTaken,
        bool analyticsDetailsVoteSkipped,
        bool rushed
    ) { }

    // Shop

    void RecordPurchaseSale(
        IRewardLootService rewardLootService,
        int day,
        int slot,
        IReadOnlyCollection<RewardLoot> loots,
        Costs costs
    ) { }

    void RecordPurchaseLootCase(
        IRewardLootService rewardLootService,
        TemplateId templateId,
        IReadOnlyCollection<RewardLoot> loots,
        Costs costs
    ) { }

    void RecordPurchaseMercenary(TemplateId templateId, Costs costs, PlayerEconomySnapshot playerEconomySnapshot) { }

    void RecordPurchaseVillageShield(TemplateId templateId, Costs costs) { }

    void RecordPurchaseVillageWorker(
        TemplateId villageWorkerShopItem,
        Costs costs,
        PlayerEconomySnapshot playerEconomySnapshot
    ) { }

    void RecordPurchaseGold(TemplateId goldPackage, int goldAmount, Costs costs) { }

    /// <summary>
    /// Has no price, unlike RecordPurchaseGold. The money paid is told by the two gem transaction
    /// events, as a decimal with its currency code.
    /// </summary>
    void RecordPurchaseGem(TemplateId gemPackage, int gemAmount) { }

    void RecordPurchaseGemTransactionIOS(
        TemplateId gemPackage,
        int gemAmount,
        string transactionId,
        IStoreReceipt receipt,
        string isoCurrencyCode,
        decimal localizedPrice
    ) { }

    /// <summary>
    /// Lacks the transaction id that the iOS event takes, although IAnalytics asks for one on both
    /// platforms.
    /// </summary>
    void RecordPurchaseGemTransactionAndroid(
        TemplateId gemPackage,
        int gemAmount,
        IStoreReceipt receipt,
        string isoCurrencyCode,
        decimal localizedPrice
    ) { }

    void RecordPurchaseSubscriptionTransactionIOS(
        TemplateId subscriptionId,
        TemplateId rewardId,
        string transactionId,
        IStoreReceipt receipt,
        string isoCurrencyCode,
        decimal localizedPrice
    ) { }

    void RecordPurchaseSubscriptionTransactionAndroid(
        TemplateId subscriptionId,
        TemplateId rewardId,
        IStoreReceipt receipt,
        string isoCurrencyCode,
        decimal localizedPrice
    ) { }

    /// <summary>
    /// Both times are whole seconds in UTC. Milliseconds, such as the clock's NowMilliSeconds,
    /// would also fit a long and give a date far in the future.
    /// </summary>
    void RecordStartPromotion(
        TemplateId promotion,
        long startUtcSeconds,
        long endUtcSeconds,
        TemplateId virtualGoodTemplateId
    ) { }

    void RecordPurchasePromotion(TemplateId promotion, PromotionRewardType promotionRewardType) { }

    void RecordRestorePurchases(bool isAutoRenew) { }

    // Films

    void RecordRewardedAdReadyStatus(string action, bool isRewardedAdReady) { }

    void RecordVideoAdShow(string adPlacementName, string adRewardType) { }

    void RecordVideoAdRewarded(string adPlacementName) { }

    void RecordVideoAdFailed(int adErrorCode) { }
}

/// <summary>
/// Inherits all the empty bodies, so code can hold a tracker that does nothing instead of testing
/// for null. A callback given to GetEventSprite never runs here. Keep it in an ITracking variable,
/// as the class itself shows none of these methods.
/// </summary>
public sealed class NoTracking : ITracking;
