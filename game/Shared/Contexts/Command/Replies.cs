/*
 * Puts responses on the Command context as components, so systems can react to them as to other
 * commands. Apart from KillGoalResponseCommandComponent, which implements the interface by hand,
 * the classes are empty and close ResponseComponent over one payload type; the distinct class is
 * what gives a response its own component type. No two classes here use the same payload type, so
 * a payload type points to a single component. A new response needs its own class and payload type
 * to keep that true.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Command] public sealed class BuyGoodsResponseCommandComponent : ResponseComponent<BuyGoodsResponse>;
[Command] public sealed class BuyResourcesForBuildingResponseCommandComponent : ResponseComponent<BuyResourcesForBuildingResponse>;
[Command, GenerateGroupEventListener] public sealed class BuyShopLootCaseResponseCommandComponent : ResponseComponent<BuyShopLootCaseResponse>;
[Command] public sealed class BuySubscriptionResponseCommandComponent : ResponseComponent<BuySubscriptionResponse>;
[Command] public sealed class CancelMissionResponseCommandComponent : ResponseComponent<CancelMissionResponse>;
[Command] public sealed class ChangeBuildingResponseCommandComponent : ResponseComponent<ChangeBuildingResponse>;
[Command] public sealed class ClaimAdRewardResponseCommandComponent : ResponseComponent<ClaimAdRewardResponse>;
[Command, GenerateGroupEventListener] public sealed class ClaimDailyLoginRewardResponseCommandComponent : ResponseComponent<ClaimDailyLoginRewardResponse>;
[Command] public sealed class ClaimPlayerDisplayNameResponseCommandComponent : ResponseComponent<ClaimPlayerDisplayNameResponse>;
[Command, GenerateGroupEventListener] public sealed class ClaimPlayerLevelRewardResponseCommandComponent : ResponseComponent<ClaimPlayerLevelRewardResponse>;
/// <summary>
/// The payload is named for its content, not for one request, so the type alone does not tell which
/// request it answers.
/// </summary>
[Command] public sealed class CostsResponseCommandComponent : ResponseComponent<CostsResponse>;
[Command] public sealed class EndSubscriptionResponseCommandComponent : ResponseComponent<EndSubscriptionResponse>;
[Command, GenerateGroupEventListener] public sealed class FinishMissionResponseCommandComponent : ResponseComponent<FinishMissionResponse>;
[Command, GenerateGroupEventListener] public sealed class GameOverResponseCommandComponent : ResponseComponent<GameOverResponse>;
[Command] public sealed class GetLeagueInfoResponseCommandComponent : ResponseComponent<GetLeagueInfoResponse>;
/// <summary>
/// Class and payload names differ here: the payload is LastHarvestedRealtimeResponse, so a search
/// for the class name's stem misses it.
/// </summary>
[Command] public sealed class HarvestRealtimeBuildingResponseCommandComponent : ResponseComponent<LastHarvestedRealtimeResponse>;

/// <summary>
/// Does not derive from ResponseComponent but meets IResponseComponent itself, so the payload sits
/// in a field named KillGoalResponse. Code that fills responses through the interface still works,
/// while readers use the named field.
/// </summary>
[Command]
public sealed class KillGoalResponseCommandComponent : IResponseComponent<KillGoalResponse>
{
    /// <summary>
    /// Keeps its default value until a response is written, directly or through the interface.
    /// </summary>
    public KillGoalResponse KillGoalResponse;
    /// <summary>
    /// Explicit and write-only: Value can be reached through an IResponseComponent reference, not
    /// through the class, and the setter stores straight into the field, so a new response replaces
    /// the one before.
    /// </summary>
    KillGoalResponse IResponseComponent<KillGoalResponse>.Value { set => KillGoalResponse = value; }
}

[Command, GenerateGroupEventListener] public sealed class LevelUpSurvivorResponseCommandComponent : ResponseComponent<LevelUpSurvivorResponse>;
[Command] public sealed class LoadPlayerResponseCommandComponent : ResponseComponent<LoadPlayerResponse>;
[Command] public sealed class LoadVillageResponseCommandComponent : ResponseComponent<LoadVillageResponse>;
[Command] public sealed class NewBuildingResponseCommandComponent : ResponseComponent<NewBuildingResponse>;
[Command, GenerateGroupEventListener] public sealed class NewMercenaryResponseCommandComponent : ResponseComponent<NewMercenaryResponse>;
[Command] public sealed class PromotionPurchasedResponseCommandComponent : ResponseComponent<PromotionPurchasedResponse>;
[Command] public sealed class RequestVillageResponseCommandComponent : ResponseComponent<RequestVillageResponse>;
[Command, GenerateGroupEventListener] public sealed class RestartNightResponseCommandComponent : ResponseComponent<RestartNightResponse>;
[Command, GenerateGroupEventListener] public sealed class RewardResponseCommandComponent : ResponseComponent<RewardResponse>;
[Command] public sealed class SkipTimeByEnergyResponseCommandComponent : ResponseComponent<SkipTimeByEnergyResponse>;
[Command] public sealed class SpawnBuildingResponseCommandComponent : ResponseComponent<SpawnBuildingResponse>;
[Command] public sealed class SpeedUpMissionResponseCommandComponent : ResponseComponent<SpeedUpMissionResponse>;
[Command] public sealed class StartMissionResponseCommandComponent : ResponseComponent<StartMissionResponse>;
/// <summary>
/// The payload is a message type rather than a response type, yet it is wrapped in the same way.
/// </summary>
[Command] public sealed class StoreUpdateMessageCommandComponent : ResponseComponent<StoreUpdateMessage>;
[Command] public sealed class TrophiesRatingResponseCommandComponent : ResponseComponent<TrophiesRatingResponse>;
[Command] public sealed class UpdatePlayerCountdownsResponseCommandComponent : ResponseComponent<UpdatePlayerCountdownsResponse>;
[Command] public sealed class UpdateSubscriptionEndTimeResponseCommandComponent : ResponseComponent<UpdateSubscriptionEndTimeResponse>;
[Command] public sealed class UpgradeBuildingResponseCommandComponent : ResponseComponent<UpgradeBuildingResponse>;
[Command, GenerateGroupEventListener] public sealed class BuyDailyOfferResponseCommandComponent : ResponseComponent<BuyDailyOfferResponse>;
[Command] public sealed class StartNightResponseCommandComponent : ResponseComponent<StartNightResponse>;
[Command] public sealed class VirtualGoodResponseCommandComponent : ResponseComponent<VirtualGoodResponse>;
