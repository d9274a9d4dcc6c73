/*
 * Declares the actions for missions, quests, challenges, seasons, kill goals and leaderboards.
 * Requests that go out as messages inherit their payload from args classes, and several are tagged
 * for command handling too. The rest are plain requests whose fields identify a target, or markers
 * whose presence is the whole signal. Rushing a mission is split into request, confirm and cancel,
 * and finishing a mission is a separate type from confirming its completion.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[Action, SimpleMessageAction(generateFilter: true), SimpleCommandAction(generateFilter: true), ActionButton]
public sealed class BuyMissionSlotMessageActionComponent : BuyMissionSlotMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: true), ActionButton]
public sealed class ClaimDailyCompetitiveSeasonRewardMessageActionComponent : ClaimDailyCompetitiveSeasonRewardMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: false)] public sealed class CollectParleyQuestMessageActionComponent : CollectParleyQuestMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: true), SimpleCommandAction(generateFilter: true), ActionButton]
public sealed class CollectLimitedChallengeRewardMessageActionComponent : CollectLimitedChallengeRewardMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: false)]
public sealed class CollectRewardAndTryJoinNextCompetitiveSeasonMessageActionComponent : CollectRewardAndTryJoinNextCompetitiveSeasonMessageArgs, IComponent;
/// <summary>
/// Both attributes take false here, while buying a mission slot and collecting a limited challenge
/// reward pass true to both. The flags are independent arguments, so edit them together to keep the
/// two in step.
/// </summary>
[Action, SimpleMessageAction(generateFilter: false), SimpleCommandAction(generateFilter: false), ActionButton]
public sealed class CompleteFinishedQuestMessageActionComponent : CompleteFinishedQuestMessageArgs, IComponent;
/// <summary>
/// Shows that ActionButton does not depend on a message attribute: this type has the button tag but
/// carries only the quest's entity id.
/// </summary>
[Action, ActionButton] public sealed class OpenParleyRewardPopupActionComponent : IComponent { public MetaEntityId QuestEntityId; }
[Action, SimpleMessageAction(generateFilter: false), SimpleCommandAction(generateFilter: false), ActionButton]
public sealed class ReRollMissionForSlotMessageActionComponent : ReRollMissionForSlotMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: false), SimpleCommandAction(generateFilter: false), ActionButton]
public sealed class ReRollQuestForSlotMessageActionComponent : ReRollQuestForSlotMessageArgs, IComponent;
/// <summary>
/// Has message args but no SimpleMessageAction, just like the clan search.
/// </summary>
[Action] public sealed class SearchPlayerMessageActionComponent : SearchPlayerMessageArgs, IComponent;

/// <summary>
/// Takes its fields from StartMissionArgs, so look there for the data needed to start a mission.
/// </summary>
[Action, ActionButton] public sealed class StartMissionActionComponent : StartMissionArgs, IComponent;

[Action] public sealed class CancelPlayerSearchActionComponent : IComponent;
[Action] public sealed class CancelRushMissionActionComponent : IComponent;
[Action] public sealed class LoadChallengeActionComponent : IComponent { public TemplateId ChallengeTemplateId; }
[Action] public sealed class StartChallengeActionComponent : IComponent;
[Action] public sealed class CloseKillGoalProgressWindowActionComponent : IComponent;
[Action] public sealed class CloseLeaderboardActionComponent : IComponent;
[Action] public sealed class CollectKillGoalRewardActionComponent : IComponent;
/// <summary>
/// Nothing here initialises the array, so SurvivorEntityIds is null until the creator assigns it.
/// </summary>
[Action] public sealed class ConfirmMissionCompletedActionComponent : IComponent { public MissionId MissionId; public CoreEntityId[] SurvivorEntityIds; }
/// <summary>
/// Repeats the MissionId, so a confirmation can be acted on without remembering which mission was
/// asked about; the cancel marker has no such id.
/// </summary>
[Action] public sealed class ConfirmRushMissionActionComponent : IComponent { public MissionId MissionId; }
/// <summary>
/// The creator supplies GameTime, so the finish time is fixed when the action is made.
/// IsRushMission is false unless set, so a rushed finish has to set it explicitly.
/// </summary>
[Action] public sealed class FinishMissionActionComponent : IComponent { public MissionId MissionId; public GameTime GameTime; public bool IsRushMission; }
[Action] public sealed class IncrementKillGoalChestLevelActionComponent : IComponent;
[Action] public sealed class OpenLeaderboardActionComponent : IComponent;
/// <summary>
/// Opening and closing preparation use the mission's CoreEntityId, whereas rush, speed-up and
/// finish use MissionId, so moving between them needs a lookup from one id to the other.
/// </summary>
[Action] public sealed class CloseMissionPreparationActionComponent : IComponent { public CoreEntityId MissionEntityId; }
[Action] public sealed class OpenMissionPreparationActionComponent : IComponent { public CoreEntityId MissionEntityId; }
[Action] public sealed class RushMissionActionComponent : IComponent { public MissionId MissionId; }
[Action] public sealed class SelectLeaderboardActionComponent : IComponent { public TemplateId TemplateId; }
[Action] public sealed class SpeedUpMissionActionComponent : IComponent { public MissionId MissionId; }
[Action] public sealed class StartedQuestTutorialActionComponent : IComponent;
/// <summary>
/// The target quest is named only here; StartedQuestTutorialActionComponent has no field to say
/// which tutorial began.
/// </summary>
[Action] public sealed class StartQuestTutorialActionComponent : IComponent { public QuestId TargetQuestId; }
