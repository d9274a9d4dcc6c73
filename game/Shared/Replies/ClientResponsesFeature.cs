/*
 * Gathers the features that apply server replies on the client under one parent, so registering
 * ClientResponsesFeature brings in the whole set. A new reply feature has to be added to this list
 * to run as part of it. UpdateLeagueInfoSystem is listed directly, without a feature of its own,
 * and copies the player's league from a league info reply.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    typeof(LoadPlayerResponseFeature),
    typeof(LoadVillageResponseFeature),
    typeof(FinishMissionResponseFeature),
    typeof(LevelUpSurvivorResponseFeature),
    typeof(ClaimPlayerLevelRewardResponseFeature),
    typeof(ClaimPlayerDisplayNameResponseFeature),
    typeof(CostsResponseFeature),
    typeof(BuyMercenaryResponseFeature),
    typeof(BuyShopLootCaseResponseFeature),
    typeof(BuyResourcesForBuildingResponseFeature),
    typeof(HarvestRealtimeBuildingResponseFeature),
    typeof(TrophiesRatingResponseFeature),
    typeof(ChangeBuildingResponseFeature),
    typeof(RewardResponseFeature),
    typeof(GameOverResponseFeature),
    typeof(EndSubscriptionResponseFeature),
    typeof(UpdateSubscriptionEndTimeResponseFeature),
    typeof(StoreUpdateMessageFeature),
    typeof(UpdateLeagueInfoSystem),
    typeof(ClaimAdRewardResponseFeature),
    typeof(SkipTimeByEnergyResponseFeature),
    typeof(SpeedUpMissionResponseFeature)
)]
public sealed partial class ClientResponsesFeature : Feature;

sealed class UpdateLeagueInfoSystem(CommandContext commands, MetaContext meta)
    : CommandSystem(commands, CommandMatcher.GetLeagueInfoResponseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // A reply without a league leaves the stored league info as it was, and without a league
        // entity nothing is written.
        if (command.GetLeagueInfoResponseCommand.value.league is { } league)
            meta.LeagueEntity?.ReplaceLeagueInfo(league.leagueId, league.leagueTemplateId);
    }
}
