using Tessel;
using Wrenfield.Dunmarrow.DMShared;

namespace Wrenfield.Dunmarrow.Diorama;

// A component's index is its place in this list.

[ComponentOrder(
    """
        AdFreeModeBoughtEventMessage
        AdFreeModeUnlockedEventMessage
        BackendPopupMessageEventMessage
        BonusAddedMessageEventMessage
        BonusRemovedMessageEventMessage
        BonusUpdatedMessageEventMessage
        CanBeAttackedEventMessage
        CancelMaintenanceWarningMessageEventMessage
        ChangeClanMemberStatusMessageEventMessage
        CheckpointResetEventMessage
        ClaimDailyCompetitiveSeasonRewardEventMessage
        ClanChatMessageMessageEventMessage
        ClanChatMessagesEventMessage
        ClanInfoUpdatedMessageEventMessage
        ClanInfoUpdateMessageEventMessage
        ClanInvitationCancelMessageEventMessage
        ClanPlayerJoinedMessageEventMessage
        ClanPlayerLeftMessageEventMessage
        ClanPlayerRemovedMessageEventMessage
        ClanProjectsEventMessage
        ClanProjectSlotEventMessage
        ClanProjectsUpdatedMessageEventMessage
        CollectQuestProgressEventMessage
        CompetitiveSeasonEndEventMessage
        CompetitiveSeasonRewardEventMessage
        CreateClanEventMessage
        CurrentActiveBonusesEventMessage
        CurrentActiveLimitedChallengeEventMessage
        CurrentActiveLimitedEventEventMessage
        Dependency
        Destroy
        FinishNightEventMessage
        GameTimeOffsetEventMessage
        GetClanLeaderboardEventMessage
        GetLatestMailTimestampEventMessage
        GetMailsEventMessage
        GetStoryProgressEventMessage
        JoinClanEventMessage
        JoinCompetitiveSeasonEventMessage
        LimitedChallengeChangedMessageEventMessage
        LimitedChallengeScoreChangedEventMessage
        LimitedEventChangedMessageEventMessage
        MaintenanceWarningMessageEventMessage
        NewActiveVillageEventMessage
        NewQuestEventMessage
        OpenBackendPopupEventMessage
        PrepareRaidEventMessage
        RefundClanProjectCostsEventMessage
        RepairVillageEventMessage
        RequestVillageReactionsEventMessage
        ReRollMissionSlotEventMessage
        ResetVillageEventMessage
        ScheduledEventsEventMessage
        SearchClanEventMessage
        SearchPlayerEventMessage
        SendClanChatEventMessage
        ShieldGrantedMessageEventMessage
        Active
        FinishMissionEventMessage
        KnockedoutSurvivorEventMessage
        LeagueChangeEventMessage
        LeagueInfoUpdateFailedEventMessage
        LeagueInfoUpdateSuccessEventMessage
        PlayerProfileEventMessage
        StartPromotionEventMessage
        RatingBracketChangeEventMessage
        RewardEventMessage
        ScoreLeaderboardUpdateFailedEventMessage
        ScoreLeaderboardUpdateSuccessEventMessage
        StoreUpdateEventMessage
        StoryPlayerEventMessage
        TrophiesUpdatedMessageEventMessage
        UnlockSubVillageEventMessage
        UpdateInboxMessageEventMessage
        """
)]
public sealed partial class EventMessageAttribute;
