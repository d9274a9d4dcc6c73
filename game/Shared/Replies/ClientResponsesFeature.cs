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

sealed class UpdateLeagueInfoSystem(CommandContext commands, MetaContext meta)
    : CommandSystem(commands, CommandMatcher.GetLeagueInfoResponseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        if (command.GetLeagueInfoResponseCommand.value.league is { } league)
            meta.LeagueEntity?.ReplaceLeagueInfo(league.leagueId, league.leagueTemplateId);
    }
}
