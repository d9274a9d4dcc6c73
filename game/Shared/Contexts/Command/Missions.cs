/*
 * Carries the arguments for starting, speeding up, finishing and rerolling missions, for quests
 * and for limited challenge rewards, as components without logic.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Command]
public sealed class CollectLimitedChallengeRewardCommandComponent : IComponent { public int RewardIndex; public LimitedChallengeGoldpassFlag CollectFlags; }
[Command, GenerateGroupEventListener]
public sealed class FinishMissionCommandComponent : IComponent { public MissionId MissionId; public GameTime GameTime; public bool IsRushMission; }
[Command] public sealed class BuyMissionSlotCommandComponent : IComponent { public TemplateId SlotTemplateId; public GameTime GameTime; }

[Command]
public sealed class ReRollMissionForSlotCommandComponent : IComponent
{
    public TemplateId SlotTemplateId;
    /// <summary>
    /// False unless the sender sets it, so a reroll counts as not rushed by default.
    /// </summary>
    public bool IsRushSlot;
    public GameTime RerollGameTime;
}

[Command] public sealed class RemoveCompletedMissionCommandComponent : IComponent { public MissionId MissionId; }

[Command]
public sealed class StartMissionCommandComponent : IComponent
{
    /// <summary>
    /// A mission is started by its core entity but finished, sped up or removed by MissionId.
    /// </summary>
    public CoreEntityId MissionEntityId;
    public SurvivorId FirstAssignedSurvivor;
    /// <summary>
    /// Two fixed fields rather than a list, so this command can name at most two survivors.
    /// </summary>
    public SurvivorId SecondAssignedSurvivor;
    public GameTime StartGameTime;
    public ExpectedMissionResultInfo ExpectedMissionResult;
    public bool BuyResources;
}

[Command, GenerateGroupEventListener] public sealed class SpeedUpMissionCommandComponent : IComponent { public MissionId MissionId; public GameTime GameTime; }
[Command] public sealed class CompleteFinishedQuestCommandComponent : IComponent { public QuestId QuestId; public GameTime GameTime; }

[Command]
public sealed class ReRollQuestForSlotCommandComponent : IComponent
{
    public TemplateId SlotTemplateId;
    public bool IsRushSlot;
    public GameTime RerollGameTime;
}
