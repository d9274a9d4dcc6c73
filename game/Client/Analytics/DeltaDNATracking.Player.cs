/*
 * Records sign-in, tutorial, missions, quests and the player's rewards. Simple events are one
 * record passed to Record. Those with parts make an id first, send it as baseId in the main event,
 * and give it to the helpers for survivors, loot or the economy snapshot, which send it as
 * parentId. Signing in also stores the campaign and its segment, which events elsewhere in this
 * class read later, so it should come before them.
 */
namespace Wrenfield.Dunmarrow.Diorama;

// The catalogue: the player and his progress.
public sealed partial class DeltaDNATracking
{
    /// <summary>
    /// Keeps campaign and segment in the instance's fields, since startDay, startNight, the ends of
    /// nights and transactions take them from there through Campaign. This event does not list them
    /// itself. A later sign-in replaces both, and events put together afterwards carry the new
    /// values.
    /// </summary>
    public void RecordClientAuthenticationSuccess(
        string userName,
        string deviceUniqueIdentifier,
        string campaign,
        string campaignSegment
    )
    {
        (this.campaign, this.campaignSegment) = (campaign, campaignSegment);
        Record(
            new("clientAuthenticationSuccess")
            {
                { "baseId", NewId() },
                { "userName", userName },
                { "deviceUniqueIdentifier", deviceUniqueIdentifier },
            }
        );
    }

    public void RecordAdvertisingId(string advertisingId) =>
        Record(new("advertisingInformation") { { "advertisingId", advertisingId } });

    public void RecordLoadGameFinished() => Record(new("loadGameFinished"));

    public void RecordFinishTutorialStep(int tutorialStep) =>
        Record(new("finishTutorialStep") { { "tutorialStep", tutorialStep } });

    public void RecordFacebookConnect() => Record(new("facebookConnect") { { "baseId", NewId() } });

    public void RecordFacebookSwitchAccount() => Record(new("facebookSwitchAccount") { { "baseId", NewId() } });

    public void RecordMessageLatency(
        int messageLatency,
        int googleLatency,
        string messageName,
        bool connectionToGoogleFailed
    )
    {
        // Builds that do not track latency record nothing here, so callers need not check the flag
        // themselves.
        if (build.TrackLatency)
            Record(
                new("messageLatency")
                {
                    { "googleLatency", googleLatency },
                    { "messageLatency", messageLatency },
                    { "messageName", messageName },
                    { "connectionToGoogleFailed", connectionToGoogleFailed },
                }
            );
    }

    public void RecordBackendEvent(string eventKey, float duration) =>
        Record(
            new("backendEvent")
            {
                { "baseId", NewId() },
                { "eventKey", eventKey },
                { "duration", duration },
            }
        );

    public void RecordStartMission(
        TemplateId mission,
        IReadOnlyCollection<TemplateId> usingSurvivors,
        bool buyResources,
        Costs costs
    )
    {
        // One id serves the whole group, so it is made once and kept. With three survivors, one
        // startMission goes out with the id as baseId, then three startMission_usingSurvivor
        // events with it as parentId.
        var id = NewId();
        Record(
            new("startMission")
            {
                { "mission", mission },
                { "baseId", id },
                { "boughtResources", buyResources },
                costs,
            }
        );
        RecordEach("startMission_usingSurvivor", id, "survivor", usingSurvivors);
    }

    /// <summary>
    /// The time is sent as its seconds under dayTime, by the conversion in AnalyticsRecord.Add.
    /// </summary>
    public void RecordRushMission(TemplateId missionTemplateId, GameTime time, Costs costs) =>
        Record(
            new("rushMission")
            {
                { "baseId", NewId() },
                { "mission", missionTemplateId },
                { "dayTime", time },
                costs,
            }
        );

    /// <summary>
    /// The loot needs the service to name its types; without any loot only the main event is
    /// recorded.
    /// </summary>
    public void RecordMissionSuccess(
        IRewardLootService rewardLootService,
        TemplateId mission,
        IReadOnlyCollection<RewardLoot> loots
    )
    {
        var id = NewId();
        Record(new("missionSuccess") { { "mission", mission }, { "baseId", id } });
        RecordLoot("missionSuccess_loot", id, rewardLootService, loots);
    }

    public void RecordMissionFail(
        TemplateId mission,
        IReadOnlyCollection<TemplateId> lostSurvivors,
        MissionFailRewardType failRewardType,
        IReadOnlyCollection<RewardLoot> loots,
        IRewardLootService rewardLootService
    )
    {
        // Up to four kinds of events share this id: the failure, the lost survivors, the loot and
        // the reward type. The first and the last are recorded even when the collections are empty
        // or null, so a failure without losses or loot still gives two events.
        var id = NewId();
        Record(new("missionFail") { { "mission", mission }, { "baseId", id } });
        RecordEach("missionFail_lostSurvivor", id, "survivor", lostSurvivors);
        RecordLoot("missionFail_loot", id, rewardLootService, loots);
        Record(new("missionFail_rewardType") { { "parentId", id }, { "failRewardType", failRewardType } });
    }

    /// <summary>
    /// Start and finish differ only in the event's name; RecordQuest gives both the same details.
    /// </summary>
    public void RecordStartQuest(
        QuestId questId,
        TemplateId questTemplateId,
        TemplateId questSlotTemplateId,
        bool isParleyQuest
    ) => RecordQuest("startQuest", questId, questTemplateId, questSlotTemplateId, isParleyQuest);

    public void RecordFinishQuest(
        QuestId questId,
        TemplateId questTemplateId,
        TemplateId questSlotTemplateId,
        bool isParleyQuest
    ) => RecordQuest("finishQuest", questId, questTemplateId, questSlotTemplateId, isParleyQuest);

    /// <summary>
    /// The snapshot is the caller's and goes out as passed, so it has to be taken at the moment the
    /// level-up should describe.
    /// </summary>
    public void RecordPlayerLevelUp(int level, PlayerEconomySnapshot playerEconomySnapshot)
    {
        var id = NewId();
        Record(new("playerLevelUp") { { "level", level }, { "baseId", id } });
        RecordSnapshot(id, playerEconomySnapshot);
    }

    public void RecordPlayerLevelReward(
        IRewardLootService rewardLootService,
        int level,
        IReadOnlyCollection<RewardLoot> loots
    )
    {
        // The level is sent only in the main event; the loot events reach it through the id.
        var id = NewId();
        Record(new("playerLevelReward") { { "level", level }, { "baseId", id } });
        RecordLoot("playerLevelReward_loot", id, rewardLootService, loots);
    }

    public void RecordPlayerMilestoneReward(
        IRewardLootService rewardLootService,
        int day,
        IReadOnlyCollection<RewardLoot> loots,
        PlayerEconomySnapshot playerEconomySnapshot
    )
    {
        // Loot and snapshot hang on the same id: two pieces of loot make four events, namely the
        // reward, the two pieces and the snapshot.
        var id = NewId();
        Record(new("playerMilestoneReward") { { "day", day }, { "baseId", id } });
        RecordLoot("playerMilestoneReward_loot", id, rewardLootService, loots);
        RecordSnapshot(id, playerEconomySnapshot);
    }

    public void RecordCollectLimitedChallengeReward(
        TemplateId limitedChallengeTemplate,
        int limitedChallengeRewardIndex,
        LimitedChallengeGoldpassFlag collectFlags
    ) =>
        Record(
            new("collectLimitedChallengeReward")
            {
                { "baseId", NewId() },
                { "limitedChallenge", limitedChallengeTemplate },
                { "limitedChallengeRewardIndex", limitedChallengeRewardIndex },
                { "limitedChallengeCollectFlags", collectFlags },
            }
        );

    /// <summary>
    /// Carries no baseId, as a quest event has no parts; questId, which both calls receive from
    /// outside, is what start and finish have in common.
    /// </summary>
    void RecordQuest(string name, QuestId questId, TemplateId quest, TemplateId slot, bool isParleyQuest) =>
        Record(
            new(name)
            {
                { "questId", questId },
                { "quest", quest },
                { "questSlotTemplateId", slot },
                { "isParleyQuest", isParleyQuest },
            }
        );
}
