namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    """
        CreateCollectLootDropCommandOnCollectLootDropActionSystem
        CreateClaimAdRewardCommandOnClaimAdRewardActionSystem
        CreateCollectAllBuildingsCommandOnCollectAllBuildingsActionSystem
        CreateCollectBuildingCommandOnCollectBuildingActionSystem
        CreateCollectBuildingsClassCommandOnCollectBuildingsClassActionSystem
        CreateBuyMissionSlotCommandOnBuyMissionSlotMessageActionSystem
        CreateCancelUnitTrainingCommandOnCancelUnitTrainingMessageActionSystem
        CreateCollectLimitedChallengeRewardCommandOnCollectLimitedChallengeRewardMessageActionSystem
        CreateCompleteFinishedQuestCommandOnCompleteFinishedQuestMessageActionSystem
        CreateDepositClanProjectCostsCommandOnDepositClanProjectCostsMessageActionSystem
        CreateFindMatchCommandOnFindMatchMessageActionSystem
        CreateHarvestBuildingCommandOnHarvestBuildingMessageActionSystem
        CreateLikeVillageCommandOnLikeVillageMessageActionSystem
        CreateReactToVillageCommandOnReactToVillageMessageActionSystem
        CreateRepairVillageCommandOnRepairVillageMessageActionSystem
        CreateReRollMissionForSlotCommandOnReRollMissionForSlotMessageActionSystem
        CreateReRollQuestForSlotCommandOnReRollQuestForSlotMessageActionSystem
        CreateRetryNightCommandOnRetryNightMessageActionSystem
        CreateRushFinishUnitTrainingCommandOnRushFinishUnitTrainingMessageActionSystem
        CreateRushUnitUpgradeCommandOnRushUnitUpgradeMessageActionSystem
        CreateStartUnitTrainingCommandOnStartUnitTrainingMessageActionSystem
        CreateStartUnitUpgradeCommandOnStartUnitUpgradeMessageActionSystem
        CreateUnLikeVillageCommandOnUnLikeVillageMessageActionSystem
        """
)]
public sealed partial class SimpleCommandActionsFeature : Feature;
