namespace Wrenfield.Dunmarrow.Diorama.Actions;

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
