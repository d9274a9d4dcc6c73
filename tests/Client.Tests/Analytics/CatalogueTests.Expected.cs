/*
 * Holds the text that EveryEventHasItsDetailsInOrder expects, one line per recorded event, in the
 * order of that test's calls. Catalogue is the whole text; the three shorter constants are
 * fragments set into it wherever the same costs, loot or snapshot recur. It is a raw string with
 * two dollar signs, so double braces insert a constant while single ones, as around
 * virtualCurrency, are plain text. The empty line at its end yields the line break after the last
 * event. The fragments mirror the fields costs, loot and owned in the other half of the class, so
 * both sides have to change together.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed partial class CatalogueTests
{
    /// <summary>
    /// The text for the field costs, which sets gold 1, gem 2, wood 3 and weaponParts 9. The five
    /// amounts it leaves out are still written, as 0, so a detail that vanished when empty would be
    /// noticed. It starts and ends without a comma, which lets it close an event's own line, as in
    /// rushMission, or follow the parentId of a separate line, as in startMission's counterpart for
    /// buildings, startBuildingConstruction_costs. The clanContribute lines can't use it: they list
    /// the same nine names in another order, beginning with gem, and so are spelled out in full.
    /// </summary>
    const string CostsText = "gold 1, gem 2, wood 3, stone 0, food 0, wire 0, metal 0, ammo 0, weaponParts 9";
    /// <summary>
    /// The text for the single entry of the field loot. The event name isn't part of it, because
    /// the same details follow nightWin_loot, missionSuccess_loot, purchaseSale_loot and others. Id
    /// l, template t and amount 5 come straight from the entry; the type is stored there as a
    /// number cast from ResourceType.Wood and must be written as the name Wood. The quality isn't
    /// set by the entry and is expected as Common. The comparison is exact, so the recorder has to
    /// print the parent's id as the sign # too.
    /// </summary>
    const string LootText =
        "parentId #, lootId l, lootGroup Resource, lootType Wood, loot t, lootQuality Common, amount 5";
    /// <summary>
    /// The text for the field owned, which sets day 1 and 36 available workers; the other amounts
    /// must come out as 0 and the three consumable slots as None. Unlike the two fragments above it
    /// includes the event name, so it takes a whole line in Catalogue. That line comes after the
    /// event it belongs to and after its detail lines: for purchaseMercenary the costs come first,
    /// then the snapshot. The day is that of the snapshot, so it stays 1 even after
    /// playerMilestoneReward with day 2. Joined constants are still a constant, which Catalogue
    /// needs in order to be one itself.
    /// </summary>
    const string SnapshotText =
        "playerEconomySnapshot: parentId #, day 1, run 0, gold 0, gem 0, wood 0, woodCapacity 0, "
        + "stone 0, stoneCapacity 0, food 0, foodCapacity 0, wire 0, wireCapacity 0, metal 0, "
        + "metalCapacity 0, ammo 0, ammoCapacity 0, weaponParts 0, weaponPartsCapacity 0, "
        + "grenadeAmount 0, grenadeCapacity 0, flareAmount 0, flareCapacity 0, molotovAmount 0, "
        + "molotovCapacity 0, repairkitAmount 0, repairkitCapacity 0, flashgrenadeAmount 0, "
        + "flashgrenadeCapacity 0, consumableEquippedInSlotOne None, consumableEquippedInSlotTwo None, "
        + "consumableEquippedInSlotThree None, survivorAmount 0, survivorCapacity 0, "
        + "availableVillageWorkers 36";

    // Names and order are those that the service knows.
    const string Catalogue = $$"""
        gameStarted: userLocale en-US, gs_campaign , gs_campaignSegment
        gameStarted: userLocale en-US, gs_campaign C, gs_campaignSegment S, pushNotificationToken push, androidRegistrationID android
        clientAuthenticationSuccess: baseId #, userName name, deviceUniqueIdentifier device
        advertisingInformation: advertisingId ad
        loadGameFinished
        facebookConnect: baseId #
        facebookSwitchAccount: baseId #
        messageLatency: googleLatency -1, messageLatency 5, messageName m, connectionToGoogleFailed True
        backendEvent: baseId #, eventKey k, duration 0.5
        getEventImage: eventImageKey none
        startDay: baseId #, gs_campaign C, gs_campaignSegment S, day 1, food 2, foodConsumption 0
        {{SnapshotText}}
        skipTimeByCurrency: baseId #, skippedTime 7, spentGold 1
        {{SnapshotText}}
        startNight: baseId #, gs_campaign C, gs_campaignSegment S, nightId n, difficultyIndex 1, powerRating 1, buildingsPowerRating 2, survivorsPowerRating 3, weaponsPowerRating 4, minPowerRatingRequirement 5.5, maxPowerRatingRequirement 6, storyType Replay, boughtResources True, {{CostsText}}
        startNight_usingSurvivor: parentId #, survivor a
        startNight_usingSurvivor: parentId #, survivor b
        {{SnapshotText}}
        nightWin: baseId #, gs_campaign C, gs_campaignSegment S, nightId n, killedUnits 8, killedUnitsRatio 0.5, usedAutoPlay True, autoPlayActivePercentage 1, userSurvivorSwaps 2, powerRating 3, minPowerRatingRequirement 4, maxPowerRatingRequirement 5
        nightWin_lostSurvivor: parentId #, survivor a
        nightWin_lostSurvivor: parentId #, survivor b
        nightWin_usedConsumable: parentId #, consumable Grenade, amount 2
        nightWin_loot: {{LootText}}
        nightWin_enemyTypeSpawned: parentId #, enemyType z
        {{SnapshotText}}
        nightLoose: baseId #, gs_campaign C, gs_campaignSegment S, nightId n, killedUnits 8, killedUnitsRatio 0.5, usedAutoPlay True, autoPlayActivePercentage 1, userSurvivorSwaps 2, powerRating 3, minPowerRatingRequirement 4, maxPowerRatingRequirement 5
        nightLoose_lostBuilding: parentId #, building h
        nightLoose_usedConsumable: parentId #, consumable Grenade, amount 2
        nightLoose_enemyTypeSpawned: parentId #, enemyType z
        {{SnapshotText}}
        retryNight: baseId #, nightId n, nightRetryCount 2, {{CostsText}}
        {{SnapshotText}}
        startMission: mission m, baseId #, boughtResources True, {{CostsText}}
        startMission_usingSurvivor: parentId #, survivor a
        rushMission: baseId #, mission m, dayTime 60, {{CostsText}}
        missionSuccess: mission m, baseId #
        missionSuccess_loot: {{LootText}}
        missionFail: mission m, baseId #
        missionFail_lostSurvivor: parentId #, survivor a
        missionFail_loot: {{LootText}}
        missionFail_rewardType: parentId #, failRewardType Small
        startQuest: questId 1, quest q, questSlotTemplateId s, isParleyQuest True
        finishQuest: questId 1, quest q, questSlotTemplateId s, isParleyQuest False
        finishTutorialStep: tutorialStep 3
        playerLevelUp: level 2, baseId #
        {{SnapshotText}}
        playerLevelReward: level 2, baseId #
        playerLevelReward_loot: {{LootText}}
        playerMilestoneReward: day 2, baseId #
        {{SnapshotText}}
        collectLimitedChallengeReward: baseId #, limitedChallenge l, limitedChallengeRewardIndex 1, limitedChallengeCollectFlags Both
        startBuildingConstruction: baseId #, buildingId 4, building b, dayTime 60
        startBuildingConstruction_costs: parentId #, {{CostsText}}
        rushBuildingConstruction: baseId #, buildingId 4, building b, dayTime 60, {{CostsText}}
        finishBuildingConstruction: baseId #, buildingId 4, building b, dayTime 60
        startUpgradeBuilding: baseId #, buildingId 4, building b, dayTime 60
        startUpgradeBuilding_costs: parentId #, {{CostsText}}
        rushUpgradeBuilding: baseId #, buildingId 4, building b, dayTime 60, {{CostsText}}
        finishUpgradeBuilding: baseId #, buildingId 4, building b, dayTime 60
        startRepairBuilding: baseId #, buildingId 4, building b, dayTime 60
        startRepairBuilding_costs: parentId #, {{CostsText}}
        rushRepairBuilding: baseId #, buildingId 4, building b, dayTime 60, {{CostsText}}
        finishRepairBuilding: baseId #, buildingId 4, building b, dayTime 60
        survivorUnlock: survivor a, survivorsOwned 7
        survivorSwap: survivor a, survivorsOwned 7, slotEmpty True
        survivorLevelUp: baseId #, survivor a, level 2, boughtResources True, {{CostsText}}
        rushSurvivorLevelUp: baseId #, survivor a, level 2, {{CostsText}}
        recoverSurvivor: survivor a, dayTime 60
        rushRecoverSurvivor: baseId #, survivor a, dayTime 60, {{CostsText}}
        weaponUpgrade: baseId #, weapon w, level 2, {{CostsText}}
        finishUnitUpgrade: unitTemplateId u, mainBuildingLevel 3, rushed True
        rushUnitTrainingQueue: gems 5
        findMatch: ammo 1, currentUnitStorage 2, totalUnitStorage 3, reroll True, boughtResources False
        startRaid
        finishRaid: won True, totalDamage 0.5, wood 1, food 2, stone 3, ammo 4, starsEarned 5, unitsTotal 6, unitsDeployed 7, unitsLost 8
        createClan: baseId #, clanId c, clanName N, {{CostsText}}
        joinClan: clanId c, clanName N, clanMembers 3
        leaveClan: clanId c, clanName N, wasLastMember False, clanMembers 3
        clanKick: clanId c, clanName N, clanMembers 3, kickedPlayerID p
        clanVote: clanId c, clanName N, projectID p, projectSlot s, clanMembers 3
        clanContribute: clanId c, clanName N, projectID p, projectSlot s, clanMembers 3, gem 0, gold 500, food 0, wood 0, ammo 0, stone 0, wire 0, metal 0, weaponParts 0
        clanContribute: clanId c, clanName N, projectID p, projectSlot s, clanMembers 3, gem 0, gold 0, food 0, wood 0, ammo 0, stone 0, wire 0, metal 0, weaponParts 0
        clanProjectComplete: clanId c, clanName N, projectID p, projectSlot s, clanMembers 3, timeTaken 60, voteSkipped True, rushed False
        purchaseSale: saleDay 1, slot 2, baseId #
        purchaseSale_loot: {{LootText}}
        purchaseSale_costs: parentId #, {{CostsText}}
        purchaseLootCase: lootCase k, baseId #
        purchaseLootCase_loot: {{LootText}}
        purchaseLootCase_costs: parentId #, {{CostsText}}
        purchaseMercenary: baseId #, mercenary m
        purchaseMercenary_costs: parentId #, {{CostsText}}
        {{SnapshotText}}
        purhaseVillageShield: baseId #, shieldId s
        purchaseVillageShield_costs: parentId #, {{CostsText}}
        purchaseVillageWorker: baseId #, villageWorkerShopItem w, {{CostsText}}
        {{SnapshotText}}
        purchaseGold: baseId #, goldPackage g, amount 100
        purchaseGold_costs: parentId #, {{CostsText}}
        purchaseGem: baseId #, gemPackage g, amount 100
        transaction: gs_campaign C, gs_campaignSegment S, transactionName g, transactionType PURCHASE, productID g, productsReceived {virtualCurrency: name Gem, type PREMIUM, amount 100}, productsSpent {realCurrency: type EUR, amount 499}, transactionReceipt {}, transactionReceiptSignature sig, transactionServer GOOGLE
        transaction: gs_campaign C, gs_campaignSegment S, transactionName s, transactionType PURCHASE, productID s, productsReceived {item: name r, type SUBSCRIPTION, amount 1}, productsSpent {realCurrency: type JPY, amount 2147483647}, transactionReceipt {}, transactionReceiptSignature sig, transactionServer GOOGLE
        transaction: gs_campaign C, gs_campaignSegment S, transactionName g, transactionType PURCHASE, productID g, productsReceived {virtualCurrency: name Gold, type PREMIUM_GRIND, amount 50}, productsSpent {realCurrency: type EUR, amount 100}, transactionReceipt {}, transactionReceiptSignature sig, transactionServer GOOGLE
        transaction: gs_campaign C, gs_campaignSegment S, transactionName g, transactionType PURCHASE, productID g, productsReceived {virtualCurrency: name Gem, type PREMIUM, amount 100}, productsSpent {realCurrency: type KWD, amount 1500}, transactionID t, transactionReceipt data, transactionServer APPLE
        transaction: gs_campaign C, gs_campaignSegment S, transactionName g, transactionType PURCHASE, productID g, productsReceived {virtualCurrency: name Gold, type PREMIUM_GRIND, amount 50}, productsSpent {realCurrency: type EUR, amount 100}, transactionID t, transactionReceipt data, transactionServer APPLE
        transaction: gs_campaign C, gs_campaignSegment S, transactionName s, transactionType PURCHASE, productID s, productsReceived {item: name r, type SUBSCRIPTION, amount 1}, productsSpent {realCurrency: type EUR, amount 2147483647}, transactionID t, transactionReceipt data, transactionServer APPLE
        startPromotion: promotion p, startUtcSeconds 1, endUtcSeconds 2, virtualGood v
        purchasePromotion: baseId #, promotion p, promotionType ShopItem
        restorePurchases: isAutoRestore True
        rewardedAdReadyStatus: action SkipTime, isRewardedAdReady True
        videoAdShow: adPlacementName p, adRewardType SkipTime
        videoAdRewarded: adPlacementName p
        videoAdFailed: adErrorCode 5

        """;
}
