/*
 * Declares the arguments of the social messages: rewards, mails, profiles, likes and reactions,
 * player search, leaderboards and story progress. The classes hold plain public fields and no
 * logic, and the SimpleMessage attribute on each chooses its options, joined with | where several
 * are named. Callers such as SearchPlayerButton and DisplayVillageReactionsEndedSystem pass the
 * values by position, in the order in which the fields stand here.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[SimpleMessage(SimpleMessageOptions.All)]
public partial class ClaimDailyCompetitiveSeasonRewardMessageArgs;

[SimpleMessage(SimpleMessageOptions.All | SimpleMessageOptions.ReloadsOnFailure)]
public partial class CollectLimitedChallengeRewardMessageArgs
{
    public int rewardIndex;
    public LimitedChallengeGoldpassFlag collectFlags;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class CollectRewardAndTryJoinNextCompetitiveSeasonMessageArgs;

[SimpleMessage(SimpleMessageOptions.All)]
public partial class GetMailsMessageArgs
{
    /// <summary>
    /// Here limit stands before skip, while the player search and the clan leaderboard have skip
    /// first. Both are ints, so values passed in the wrong order would still compile.
    /// </summary>
    public int limit;
    public int skip;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class GetPublicPlayersProfilesMessageArgs;

[SimpleMessage(SimpleMessageOptions.All)]
public partial class LikeVillageMessageArgs
{
    public VillageId villageId;
    public PlayerId actorPlayerId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class ReactToVillageMessageArgs
{
    public VillageId villageId;
    public PlayerId actorPlayerId;
    public TemplateId emojiTemplateId;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class RequestVillageReactionsMessageArgs
{
    public VillageId villageId;
    /// <summary>
    /// DisplayVillageReactionsEndedSystem passes its shared index here, so a page begins at the
    /// first reaction it could not find.
    /// </summary>
    public int currentIndex;
    public int amountOfItemsToFetch;
}

[SimpleMessage(SimpleMessageOptions.IsDurable | SimpleMessageOptions.RequireResponse)]
public partial class SearchPlayerMessageArgs
{
    public string searchQuery;
    public int skip;
    public int limit;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class UnLikeVillageMessageArgs
{
    public VillageId villageId;
    public PlayerId actorPlayerId;
}

[SimpleMessage(SimpleMessageOptions.IsDurable | SimpleMessageOptions.RequireResponse)]
public partial class GetClanLeaderboardMessageArgs
{
    public int skip;
    public int limit;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class GetLatestMailTimestampMessageArgs;

[SimpleMessage(SimpleMessageOptions.IsDurable | SimpleMessageOptions.RequireResponse)]
public partial class GetStoryProgressMessageArgs
{
    public TemplateId templateId;
    public bool includeLeaderboardPlayers;
}
