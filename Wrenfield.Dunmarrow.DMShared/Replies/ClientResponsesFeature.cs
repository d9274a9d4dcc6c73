using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        LoadPlayerResponseFeature
        LoadVillageResponseFeature
        FinishMissionResponseFeature
        LevelUpSurvivorResponseFeature
        ClaimPlayerLevelRewardResponseFeature
        ClaimPlayerDisplayNameResponseFeature
        CostsResponseFeature
        BuyMercenaryResponseFeature
        BuyShopLootCaseResponseFeature
        BuyResourcesForBuildingResponseFeature
        HarvestRealtimeBuildingResponseFeature
        TrophiesRatingResponseFeature
        ChangeBuildingResponseFeature
        RewardResponseFeature
        GameOverResponseFeature
        EndSubscriptionResponseFeature
        UpdateSubscriptionEndTimeResponseFeature
        StoreUpdateMessageFeature
        UpdateLeagueInfoSystem
        ClaimAdRewardResponseFeature
        SkipTimeByEnergyResponseFeature
        SpeedUpMissionResponseFeature
        """
)]
public sealed partial class ClientResponsesFeature : Feature;
