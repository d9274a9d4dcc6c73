/*
 * Defines the payloads of the game's messages as plain classes with public fields, with the
 * SimpleMessage attribute giving the options of each. Two settings occur, All and the explicit
 * pair IsDurable | RequireResponse, so a new message needs a deliberate choice between them. The
 * two classes at the top have no attribute: they are data and not messages, and
 * ParleyCampaignConfig travels inside SyncParleyCampaignsMessageArgs. The night code reads several
 * fields under the same names from message actions, such as adWatched and survivorId, so a renamed
 * field has to be followed there.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public partial class ParleyCampaignConfig
{
    public string campaignId;
    /// <summary>
    /// Real time as a count of UTC seconds. Other messages give a GameTime, which follows the clock
    /// of the game, so the two can't be compared directly.
    /// </summary>
    public long endTimeUtcSeconds;
}

public partial class SurvivorMissionInfo
{
    public SurvivorId SurvivorId;
    /// <summary>
    /// This and the level below are the state before the mission is finished. Take both before the
    /// gain is applied, since the survivor no longer shows the old values afterwards.
    /// </summary>
    public float ExperienceBeforeFinishMission;
    public int LevelBeforeFinishMission;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class AcceptClanApplicationMessageArgs
{
    public ClanApplicationId clanApplicationId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class AcceptDefeatMessageArgs;

[SimpleMessage(SimpleMessageOptions.All)]
public partial class AdFreeModeUnlockedMessageArgs;

[SimpleMessage(SimpleMessageOptions.All)]
public partial class ApplyToClanMessageArgs
{
    public ClanId clanId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class BuyMissionSlotMessageArgs
{
    public TemplateId slotTemplateId;
    public GameTime gameTime;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class BuyResourcesForSurvivorLevelUpMessageArgs
{
    public TemplateId survivorTemplateId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class CanBeAttackedMessageArgs
{
    public long attackTimeUtcSeconds;
    /// <summary>
    /// CanCanBeAttacked refuses an empty id, and also a raid that has no summary or whose summary
    /// doesn't allow revenge.
    /// </summary>
    public RaidId raidId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class CancelClanApplicationMessageArgs
{
    public ClanApplicationId clanApplicationId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class CancelClanInvitationMessageArgs
{
    public ClanInvitationId clanInvitationId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class CancelUnitTrainingMessageArgs
{
    public TemplateId unitTemplateId;
    public GameTime currentGameTime;
    /// <summary>
    /// The amount and the index below are both plain ints, so swapping them compiles without a
    /// warning. Set them by name.
    /// </summary>
    public int amount;
    public int index;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class ChangeClanMemberStatusMessageArgs
{
    public PlayerId memberPlayerId;
    public ClanRole clanRole;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class ClaimDailyCompetitiveSeasonRewardMessageArgs;

[SimpleMessage(SimpleMessageOptions.All)]
public partial class CollectParleyQuestMessageArgs
{
    public QuestId questId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class CollectLimitedChallengeRewardMessageArgs
{
    public int rewardIndex;
    public LimitedChallengeGoldpassFlag collectFlags;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class CollectRewardAndTryJoinNextCompetitiveSeasonMessageArgs;

[SimpleMessage(SimpleMessageOptions.IsDurable | SimpleMessageOptions.RequireResponse)]
public partial class CompleteFinishedQuestMessageArgs
{
    /// <summary>
    /// This message uses the explicit pair of options, unlike CollectParleyQuestMessageArgs, which
    /// carries the same kind of id under All.
    /// </summary>
    public QuestId questId;
    public GameTime gameTime;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class ConfirmStarvationMessageArgs
{
    /// <summary>
    /// ProceedDaySystem looks the survivor up by this id. If none is found in the core context, no
    /// survivor is destroyed, but the day still goes on.
    /// </summary>
    public SurvivorId survivorId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class CreateClanMessageArgs
{
    public string name;
    public string description;
    /// <summary>
    /// A config object and not a plain value, so it is null until the sender creates it; the same
    /// goes for any reference field here.
    /// </summary>
    public ClanFilterConfig filters;
    public ClanBanner banner;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class DepositClanProjectCostsMessageArgs
{
    public TemplateId clanProjectTemplateId;
    public ClanProjectCostTypes costType;
    public int value;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class DismantleWeaponMessageArgs
{
    public WeaponId weaponId;
}

[SimpleMessage(SimpleMessageOptions.IsDurable | SimpleMessageOptions.RequireResponse)]
public partial class FindMatchMessageArgs
{
    /// <summary>
    /// Both flags go into the price: FilterFindMatchMessageAction hands them to the wallet, which
    /// works out the costs that the player must be able to afford. Changing one after the check
    /// would make the check answer for another price.
    /// </summary>
    public bool reroll;
    public bool buyResources;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class FinishClanProjectMessageArgs
{
    public TemplateId clanProjectTemplateId;
    public bool isRush;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class GetClanChatMessagesMessageArgs
{
    /// <summary>
    /// The usual paging pair: skip passes over entries and limit caps how many follow. With skip 40
    /// and limit 20 the request is for entries 41 to 60, and the next page starts at skip 60.
    /// </summary>
    public int skip;
    public int limit;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class GetClanInfoMessageArgs;

[SimpleMessage(SimpleMessageOptions.All)]
public partial class GetClanProjectSlotMessageArgs
{
    public TemplateId clanProjectSlotTemplateId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class GetMailsMessageArgs
{
    /// <summary>
    /// The same pair as in the clan chat request, but declared the other way round, so don't rely
    /// on the order of the fields when filling it in.
    /// </summary>
    public int limit;
    public int skip;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class GetPublicClanInfoMessageArgs
{
    public ClanId clanId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class GetPublicClanProfileMessageArgs
{
    public ClanId clanId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class GetPublicPlayersProfilesMessageArgs;

[SimpleMessage(SimpleMessageOptions.All)]
public partial class HarvestBuildingMessageArgs
{
    /// <summary>
    /// One time for the whole harvest; the entries of harvestDetails have none of their own beside
    /// their building.
    /// </summary>
    public GameTime harvestGameTime;
    /// <summary>
    /// Keyed by building, so each building can appear once with one Income. Adding the same id
    /// twice with Add throws, and the dictionary has to be created before the first entry.
    /// </summary>
    public Dictionary<BuildingId, Income> harvestDetails;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class InviteToClanMessageArgs
{
    public PlayerId playerToInvite;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class JoinClanMessageArgs
{
    public ClanId clanId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class LeaveClanMessageArgs;

[SimpleMessage(SimpleMessageOptions.All)]
public partial class LevelUpSurvivorMessageArgs
{
    public TemplateId survivorTemplateId;
    public bool isRushLevelUpSurvivor;
    public bool buyResources;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class LikeVillageMessageArgs
{
    public VillageId villageId;
    /// <summary>
    /// The player who likes, given beside the village, so that the message tells both sides.
    /// UnLikeVillageMessageArgs has the same two fields and must name the same pair to match.
    /// </summary>
    public PlayerId actorPlayerId;
}

[SimpleMessage(SimpleMessageOptions.IsDurable | SimpleMessageOptions.RequireResponse)]
public partial class PurchaseVillageShieldMessageArgs
{
    /// <summary>
    /// The purchase filter uses this template twice: to find the shield in the balance for its
    /// price, and to find the shop item with the time of the last purchase for the cooldown.
    /// </summary>
    public TemplateId villageShieldTemplateId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class ReactToVillageMessageArgs
{
    public VillageId villageId;
    public PlayerId actorPlayerId;
    /// <summary>
    /// A TemplateId here, whereas the clan chat emoji message carries its emoji as a string.
    /// Passing one on to the other needs a conversion.
    /// </summary>
    public TemplateId emojiTemplateId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class RemoveFromClanMessageArgs
{
    public PlayerId playerToRemove;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class RepairVillageMessageArgs;

[SimpleMessage(SimpleMessageOptions.All)]
public partial class ReplaceSurvivorMessageArgs
{
    /// <summary>
    /// In spite of the singular name it can hold several replacements, one for each int key.
    /// </summary>
    public Dictionary<int, ReplaceSurvivorConfig> survivor;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class RequestMainVillageMessageArgs;

[SimpleMessage(SimpleMessageOptions.All)]
public partial class RequestSubVillageMessageArgs
{
    public VillageId subVillageId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class RequestVillageReactionsMessageArgs
{
    public VillageId villageId;
    /// <summary>
    /// Paging under other names than skip and limit: a position to go on from and a number of items
    /// to fetch.
    /// </summary>
    public int currentIndex;
    public int amountOfItemsToFetch;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class ReRollMissionForSlotMessageArgs
{
    public TemplateId slotTemplateId;
    public bool isRushSlot;
    /// <summary>
    /// Game time and not UTC seconds, as in the quest version of this message below, which has the
    /// same three fields but is a type of its own.
    /// </summary>
    public GameTime rerollGameTime;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class ReRollQuestForSlotMessageArgs
{
    public TemplateId slotTemplateId;
    public bool isRushSlot;
    public GameTime rerollGameTime;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class RetryNightMessageArgs
{
    /// <summary>
    /// True lets the retry through without a look at the wallet. The offer of a film is withdrawn
    /// after a retry either way, since DisableRetryNightAdWatchSystem runs on the action and
    /// doesn't read this flag.
    /// </summary>
    public bool adWatched;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class RevokeVoteForClanProjectMessageArgs
{
    public TemplateId clanProjectTemplateId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class RushFinishUnitTrainingMessageArgs
{
    public GameTime endTrainingGameTime;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class RushUnitUpgradeMessageArgs
{
    public GameTime currentGameTime;
}

[SimpleMessage(SimpleMessageOptions.IsDurable | SimpleMessageOptions.RequireResponse)]
public partial class SearchClanMessageArgs
{
    public string searchQuery;
    public int skip;
    public int limit;
}

[SimpleMessage(SimpleMessageOptions.IsDurable | SimpleMessageOptions.RequireResponse)]
public partial class SearchPlayerMessageArgs
{
    public string searchQuery;
    public int skip;
    public int limit;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class SendClanChatEmojiMessageMessageArgs
{
    /// <summary>
    /// A string, although other messages name an emoji by TemplateId.
    /// </summary>
    public string emojiTemplateId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class SendClanChatMessageMessageArgs
{
    public string content;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class StartUnitTrainingMessageArgs
{
    public TemplateId unitTemplateId;
    public GameTime startTrainingGameTime;
    public int amount;
    /// <summary>
    /// Training and upgrade requests both name the sub-unit type beside the unit template, so the
    /// template alone doesn't describe the request. Unset, it holds the zero value of the enum.
    /// </summary>
    public SubUnitTypes subUnitType;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class StartUnitUpgradeMessageArgs
{
    public TemplateId unitTemplateId;
    public GameTime startUpgradeGameTime;
    public SubUnitTypes subUnitType;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class TransferLeadershipMessageArgs
{
    public PlayerId newLeaderPlayerId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class UnLikeVillageMessageArgs
{
    public VillageId villageId;
    public PlayerId actorPlayerId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class UpdateClanInfoMessageArgs
{
    public ClanInfoUpdateConfig updateInfo;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class UpgradeWeaponMessageArgs
{
    public WeaponId weaponId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class VoteForClanProjectMessageArgs
{
    public TemplateId clanProjectTemplateId;
}

[SimpleMessage(SimpleMessageOptions.IsDurable | SimpleMessageOptions.RequireResponse)]
public partial class MoveMultipleBuildingsMessageArgs
{
    /// <summary>
    /// A batch: each building id maps to one state, so several moves of the same building come down
    /// to the last one stored under its key.
    /// </summary>
    public Dictionary<BuildingId, BuildingState> movedBuildings;
    public bool overrideEnvironmentBuildingsMovable;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class PurchaseVillageWorkerMessageArgs
{
    public TemplateId villageWorkerShopItemTemplateId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class EquipWeaponMessageArgs
{
    public WeaponId weaponId;
    /// <summary>
    /// Names the survivor by template, while the weapon is named by its own id.
    /// </summary>
    public TemplateId survivorTemplateId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class RecoverSurvivorMessageArgs
{
    public GameTime recoverGameTime;
    public TemplateId survivorTemplateId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class RequestMissionForSlotsMessageArgs
{
    public GameTime gameTime;
}

[SimpleMessage(SimpleMessageOptions.IsDurable | SimpleMessageOptions.RequireResponse)]
public partial class FinishNightMessageArgs
{
    /// <summary>
    /// The replay and the hash below belong together, so take both from the same finished night.
    /// The raid message sends only a replay.
    /// </summary>
    public ReplayData replayData;
    public int resultHash;
}

[SimpleMessage(SimpleMessageOptions.IsDurable | SimpleMessageOptions.RequireResponse)]
public partial class FinishRaidMessageArgs
{
    public RaidReplayData replayData;
}

[SimpleMessage(SimpleMessageOptions.IsDurable | SimpleMessageOptions.RequireResponse)]
public partial class StartNightMessageArgs
{
    /// <summary>
    /// The survivor is the key, so he can have only one spot. The dictionary doesn't keep two
    /// survivors from sharing a spot; whoever fills it has to see to that.
    /// </summary>
    public Dictionary<SurvivorId, SurvivorSpotId> activeSurvivorWithPosition;
    public TemplateId nightTemplateId;
    /// <summary>
    /// Counted from 0. Night preparation uses 0 for stories that have no difficulties, and a higher
    /// index needs at least as many stars as its number.
    /// </summary>
    public int difficultyIndex;
    public TemplateId storyTemplateId;
    public int nightIndex;
    public GameTime startNightGameTime;
    /// <summary>
    /// This and adWatched are independent flags and both default to false, so a sender has to set
    /// them on purpose.
    /// </summary>
    public bool buyResources;
    public bool adWatched;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class StartSurvivalNightMessageArgs
{
    /// <summary>
    /// The same mapping as in StartNightMessageArgs, but this message names no night, story or
    /// difficulty.
    /// </summary>
    public Dictionary<SurvivorId, SurvivorSpotId> activeSurvivorWithPosition;
    public GameTime startNightGameTime;
    public bool buyResources;
    public bool adWatched;
}

[SimpleMessage(SimpleMessageOptions.IsDurable | SimpleMessageOptions.RequireResponse)]
public partial class StartPendingRaidMessageArgs;

[SimpleMessage(SimpleMessageOptions.All)]
public partial class RevengeAttackMessageArgs
{
    public RaidId raidId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class DecayClanProjectContributionMessageArgs
{
    public TemplateId clanProjectTemplateId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class EndVoteForClanProjectSlotMessageArgs
{
    public TemplateId clanProjectSlotTemplateId;
}

[SimpleMessage(SimpleMessageOptions.IsDurable | SimpleMessageOptions.RequireResponse)]
public partial class GetClanLeaderboardMessageArgs
{
    public int skip;
    /// <summary>
    /// With limit left at its default the request asks for 0 entries, so set it along with skip.
    /// </summary>
    public int limit;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class GetClanProjectsMessageArgs;

[SimpleMessage(SimpleMessageOptions.All)]
public partial class GetLatestMailTimestampMessageArgs;

[SimpleMessage(SimpleMessageOptions.IsDurable | SimpleMessageOptions.RequireResponse)]
public partial class GetStoryProgressMessageArgs
{
    public TemplateId templateId;
    /// <summary>
    /// False unless set, so the leaderboard players have to be asked for explicitly.
    /// </summary>
    public bool includeLeaderboardPlayers;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class SyncParleyCampaignsMessageArgs
{
    /// <summary>
    /// Each entry pairs a campaign id with its end in UTC seconds. The array is null until set,
    /// which differs from an empty list of campaigns.
    /// </summary>
    public ParleyCampaignConfig[] parleyCampaigns;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class UpdateParleyRewardMessageArgs
{
    /// <summary>
    /// A plain string, the same type as ParleyCampaignConfig.campaignId, and not one of the typed
    /// ids used elsewhere.
    /// </summary>
    public string parleyCampaignId;
    public ParleyRewardConfig parleyReward;
}
