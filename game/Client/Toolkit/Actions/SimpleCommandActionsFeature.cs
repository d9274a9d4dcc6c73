namespace Wrenfield.Dunmarrow.Diorama.Actions;

// Generated systems that aren't listed run after these, sorted by name, so a new one needs no entry.
// DunmarrowClientFactory.g.cs has the whole order.
[Children(
    typeof(CreateCollectLootDropCommandOnCollectLootDropActionSystem),
    typeof(CreateClaimAdRewardCommandOnClaimAdRewardActionSystem),
    typeof(CreateCollectAllBuildingsCommandOnCollectAllBuildingsActionSystem),
    typeof(CreateCollectBuildingCommandOnCollectBuildingActionSystem),
    typeof(CreateCollectBuildingsClassCommandOnCollectBuildingsClassActionSystem),
    typeof(CreateBuyMissionSlotCommandOnBuyMissionSlotMessageActionSystem),
    typeof(CreateCancelUnitTrainingCommandOnCancelUnitTrainingMessageActionSystem),
    typeof(CreateCollectLimitedChallengeRewardCommandOnCollectLimitedChallengeRewardMessageActionSystem),
    typeof(CreateCompleteFinishedQuestCommandOnCompleteFinishedQuestMessageActionSystem),
    typeof(CreateDepositClanProjectCostsCommandOnDepositClanProjectCostsMessageActionSystem),
    typeof(CreateFindMatchCommandOnFindMatchMessageActionSystem),
    typeof(CreateHarvestBuildingCommandOnHarvestBuildingMessageActionSystem),
    typeof(CreateLikeVillageCommandOnLikeVillageMessageActionSystem),
    typeof(CreateReactToVillageCommandOnReactToVillageMessageActionSystem),
    typeof(CreateRepairVillageCommandOnRepairVillageMessageActionSystem),
    typeof(CreateReRollMissionForSlotCommandOnReRollMissionForSlotMessageActionSystem),
    typeof(CreateReRollQuestForSlotCommandOnReRollQuestForSlotMessageActionSystem),
    typeof(CreateRetryNightCommandOnRetryNightMessageActionSystem),
    typeof(CreateRushFinishUnitTrainingCommandOnRushFinishUnitTrainingMessageActionSystem),
    typeof(CreateRushUnitUpgradeCommandOnRushUnitUpgradeMessageActionSystem),
    typeof(CreateStartUnitTrainingCommandOnStartUnitTrainingMessageActionSystem),
    typeof(CreateStartUnitUpgradeCommandOnStartUnitUpgradeMessageActionSystem),
    typeof(CreateUnLikeVillageCommandOnUnLikeVillageMessageActionSystem)
)]
public sealed partial class SimpleCommandActionsFeature : Feature;
