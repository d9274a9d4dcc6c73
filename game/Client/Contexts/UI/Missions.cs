/*
 * Carries the data behind the screens for missions, limited events, leaderboards and player
 * profiles. Preparing, rushing, cancelling and finishing a mission have separate info components,
 * so the data of one does not overwrite that of another. A profile refers to season runs by the id
 * of the entities that hold them. Rank-ups and limited events wait as entities that an index puts
 * in order or finds by their place.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// FailRewardId has a meaning only together with FailRewardType, so set both at once.
/// </summary>
[UI, Unique, GenerateStateListener]
public sealed class MissionPreparationInfoComponent : IComponent
{
    public float SuccessChance;
    public bool SurvivorDiesOnFail;
    public MissionFailRewardType FailRewardType;
    public string FailRewardId;
    public bool FinishBeforeNight;
}

/// <summary>
/// The two ids come from different contexts, core and input. Read them before this component is
/// removed, because it is what ties them to the quest.
/// </summary>
[UI, ContextComponent]
public sealed class ClickCamoQuestActiveComponent : IComponent { public CoreEntityId targetCamo; public InputEntityId timeScaleEntityId; }
[UI, ContextComponent, GenerateStateListener] public sealed class ClickCamoQuestCompletedComponent : IComponent;
[UI, ContextComponent] public sealed class CancelMissionInfoComponent : IComponent { public MissionId MissionId; }
/// <summary>
/// The screen has no data of its own. The mission to cancel is in CancelMissionInfoComponent, which
/// has to be set by the time the screen asks for it.
/// </summary>
[UI, ContextComponent] public sealed class CancelMissionUIComponent : IComponent;
[UI, ContextComponent] public sealed class LoadChallengeComponent : IComponent { public TemplateId ChallengeTemplateId; }
[UI, ContextComponent, GenerateStateListener] public sealed class CostsForRushMissionInfoComponent : IComponent { public Costs RemainingCosts; }
[UI, ContextComponent]
public sealed class FinishMissionInfoComponent : IComponent { public MissionId MissionId; public SurvivorMissionInfo[] SurvivorMissionInfos; }
[UI] public sealed class InProcessForFinishMissionComponent : IComponent;
[UI, ContextComponent] public sealed class LevelUpSurvivorScreenComponent : IComponent;
[UI, ContextComponent] public sealed class MissionCompletedUIComponent : IComponent;
[UI] public sealed class MissionPreparationAssignableComponent : IComponent;
[UI] public sealed class PlayerProfileActiveVillageComponent : IComponent { public VillageId VillageId; }
/// <summary>
/// The best, current and previous runs are only ids, and none of them is a primary key. One run can
/// therefore be both the best and the current one without being stored twice.
/// </summary>
[UI, GenerateStateListener] public sealed class PlayerProfileBestCompetitiveSeasonRunComponent : IComponent { public UIEntityId EntityId; }

/// <summary>
/// LeagueId names a league and LeagueTemplateId its template. They have different types and cannot
/// stand in for each other.
/// </summary>
[UI, GenerateStateListener]
public sealed class PlayerProfileCompetitiveSeasonRunComponent : IComponent
{
    public TemplateId CompetitiveSeasonTemplateId;
    public LeagueId LeagueId;
    public TemplateId LeagueTemplateId;
    public float LeaderboardTrophies;
}

[UI, GenerateStateListener] public sealed class PlayerProfileCurrentCompetitiveSeasonRunComponent : IComponent { public UIEntityId EntityId; }
[UI, GenerateStateListener] public sealed class PlayerProfilePreviousCompetitiveSeasonRunComponent : IComponent { public UIEntityId EntityId; }
[UI, GenerateStateListener] public sealed class PlayerProfilePublicPlayerInfoComponent : IComponent { public MetaEntityId EntityId; }
[UI, ContextComponent] public sealed class PauseRankUpQueueComponent : IComponent;
/// <summary>
/// The index is sorted by Rank, so when ranks 4, 5 and 6 are waiting they can be taken in order,
/// whatever the order in which they were added.
/// </summary>
[UI, GenerateEventListener] public sealed class RankUpQueueComponent : IComponent { [SortedEntityIndex] public int Rank; }

/// <summary>
/// The costs of the rush are not here but in CostsForRushMissionInfoComponent, so a change of
/// mission has to renew both.
/// </summary>
[UI, ContextComponent, GenerateStateListener]
public sealed class RushMissionInfoComponent : IComponent
{
    public MissionId MissionId;
    public float MissionSuccessChance;
    public string[] MissionSmallFailRewardTemplateIds;
    public string[] MissionRewardTemplateIds;
}

[UI, GenerateStateListener] public sealed class ScheduledLimitedEventComponent : IComponent { public BackendPopupConfig View; }
/// <summary>
/// Order is a primary key, so two events cannot hold the same place. To swap 1 and 2, one of them
/// first has to give up its number.
/// </summary>
[UI, GenerateStateListener, GenerateAnyStateListener]
public sealed class ScheduledLimitedEventOrderComponent : IComponent { [PrimaryEntityIndex] public int Order; }
[UI, ContextComponent, GenerateStateListener] public sealed class SelectedLeaderboardComponent : IComponent { public MetaEntityId LeaderboardEntityId; }
[UI, ContextComponent, GenerateStateListener] public sealed class TrophiesRatingInfoComponent : IComponent { public CoreEntityId EntityId; }
