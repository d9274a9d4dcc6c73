using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

// A component's index is its place in this list. Unlisted components follow, sorted by name, so a new one needs no
// entry. UpdateComponentsLookup has them all.

[ComponentOrder(
    """
        BonusAddedMessageUpdate
        BonusRemovedMessageUpdate
        BonusUpdatedMessageUpdate
        ChangeClanMemberStatusMessageUpdate
        ClaimDailyCompetitiveSeasonRewardUpdate
        ClanChatMessageMessageUpdate
        ClanChatMessagesUpdate
        ClanInfoUpdatedMessageUpdate
        ClanInfoUpdateMessageUpdate
        ClanInvitationCancelMessageUpdate
        ClanPlayerJoinedMessageUpdate
        ClanPlayerLeftMessageUpdate
        ClanPlayerRemovedMessageUpdate
        ClanProjectsUpdatedMessageUpdate
        CompetitiveSeasonEndUpdate
        CompetitiveSeasonRewardUpdate
        CreateClanUpdate
        CurrentActiveBonusesUpdate
        GetClanLeaderboardUpdate
        GetLatestMailTimestampUpdate
        GetMailsUpdate
        GetStoryProgressUpdate
        JoinClanUpdate
        JoinCompetitiveSeasonUpdate
        RefundClanProjectCostsUpdate
        SearchClanUpdate
        SearchPlayerUpdate
        SendClanChatUpdate
        ShieldGrantedMessageUpdate
        StoryPlayerUpdate
        TrophiesUpdatedMessageUpdate
        UnlockSubVillageUpdate
        Dependency
        Destroy
        UpdateInboxMessageUpdate
        Age
        """
)]
public sealed partial class UpdateAttribute;
