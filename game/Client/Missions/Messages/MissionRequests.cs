/*
 * Holds the data of requests about missions, quests and parleys, as plain fields without
 * behaviour. The SimpleMessage options differ by request: buying a slot adds ReloadsOnFailure, and
 * completing a finished quest names only IsDurable and RequireResponse.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public partial class ParleyCampaignConfig
{
    public string campaignId;
    /// <summary>
    /// Counted in UTC seconds, unlike the GameTime fields of the requests below.
    /// </summary>
    public long endTimeUtcSeconds;
}

public partial class SurvivorMissionInfo
{
    public SurvivorId SurvivorId;
    public float ExperienceBeforeFinishMission;
    /// <summary>
    /// The result screen compares this with the present level to tell whether the survivor has
    /// risen: 3 here and 4 now means yes.
    /// </summary>
    public int LevelBeforeFinishMission;
}

[SimpleMessage(SimpleMessageOptions.All | SimpleMessageOptions.ReloadsOnFailure)]
public partial class BuyMissionSlotMessageArgs
{
    public TemplateId slotTemplateId;
    public GameTime gameTime;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class CollectParleyQuestMessageArgs
{
    public QuestId questId;
}

[SimpleMessage(SimpleMessageOptions.IsDurable | SimpleMessageOptions.RequireResponse)]
public partial class CompleteFinishedQuestMessageArgs
{
    public QuestId questId;
    public GameTime gameTime;
}

[SimpleMessage(SimpleMessageOptions.All | SimpleMessageOptions.ReloadsOnFailedRush)]
public partial class ReRollMissionForSlotMessageArgs
{
    public TemplateId slotTemplateId;
    /// <summary>
    /// The quest request below has the same flag, but only this mission request carries
    /// ReloadsOnFailedRush.
    /// </summary>
    public bool isRushSlot;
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
public partial class RequestMissionForSlotsMessageArgs
{
    public GameTime gameTime;
}

public partial class StartMissionArgs
{
    public CoreEntityId missionEntityId;
    public SurvivorId firstAssignedSurvivor;
    public SurvivorId secondAssignedSurvivor;
    public GameTime gameTime;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class SyncParleyCampaignsMessageArgs
{
    public ParleyCampaignConfig[] parleyCampaigns;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class UpdateParleyRewardMessageArgs
{
    public string parleyCampaignId;
    public ParleyRewardConfig parleyReward;
}
