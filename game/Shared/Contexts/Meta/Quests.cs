/*
 * Represents quests, missions and the slots that offer them. A quest entity is keyed by its
 * QuestId, and a slot refers to a quest by storing the same id, so the two are joined by lookup
 * and not by an entity reference. Progress, completion and collection are separate components on
 * top, which lets each state change be observed on its own.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Meta, GenerateStateListener, GenerateEventListener]
public sealed class MissionSlotComponent : IComponent
{
    /// <summary>
    /// Not primary, so several slots may carry an equal MissionId, and a lookup must be ready for
    /// more than one result.
    /// </summary>
    [EntityIndex] public MissionId MissionId;
    public GameTime LastRolledGameTime;
    public GameTime NextRollGameTime;
    public bool Unlocked;
    public Requirement Requirement;
    public int Order;
}

[Meta, GenerateStateListener] public sealed class MissionSlotTemplateIdComponent : IComponent { [PrimaryEntityIndex] public TemplateId Value; }
[Meta, ContextComponent] public sealed class RequestMissionForSlotsComponent : IComponent;
[Meta, ContextComponent, GenerateStateListener] public sealed class ActiveTutorialQuestComponent : IComponent;
[Meta] public sealed class GuideQuestComponent : IComponent;
[Meta] public sealed class HiddenQuestComponent : IComponent;
[Meta, ContextComponent] public sealed class IgnoreAllTutorialQuestsComponent : IComponent;
[Meta] public sealed class LastQuestProgressComponent : IComponent { public int LastQuestProgressAmount; }
[Meta] public sealed class OverrideQuestObjectiveComponent : IComponent { public TemplateId OverriddenQuestObjective; }
[Meta, GenerateStateListener, View(1, false)] public sealed class QuestBalanceValuesComponent : IComponent { public QuestBalanceValues Value; }
[Meta, GenerateStateListener, GenerateEventListener, View(0, false)] public sealed class QuestCollectedComponent : IComponent;
[Meta, GenerateStateListener, GenerateEventListener, View(0, false)] public sealed class QuestCompletedComponent : IComponent;
[Meta, GenerateAnyStateListener, GenerateEventListener] public sealed class QuestComponent : IComponent { [PrimaryEntityIndex] public QuestId QuestId; }
[Meta, GenerateStateListener, View(0, false)] public sealed class QuestProgressComponent : IComponent { public int CurrentAmount; public int GoalAmount; }
/// <summary>
/// QuestComponent allows one entity per QuestId, whereas this plain index allows several slots with
/// the same id.
/// </summary>
[Meta, GenerateStateListener, GenerateEventListener, View(1, false)]
public sealed class QuestSlotComponent : IComponent { [EntityIndex] public QuestId QuestId; public bool Unlocked; public Requirement SlotRequirement; }
[Meta] public sealed class QuestSlotTemplateIdComponent : IComponent { [PrimaryEntityIndex] public TemplateId Value; }
[Meta, ContextComponent, GenerateStateListener]
public sealed class QuestsOverviewComponent : IComponent { public QuestId QuestId; public int PreviousQuestProgress; }
/// <summary>
/// Typed as object, so the compiler checks nothing here; readers must test or cast to the type that
/// was stored.
/// </summary>
[Meta] public sealed class QuestTargetTransitionComponent : IComponent { public object TargetTransition; }
[Meta, GenerateStateListener, View(0, false)] public sealed class QuestTemplateIdComponent : IComponent { [PrimaryEntityIndex] public TemplateId Value; }
/// <summary>
/// The interval is a number of seconds but the last roll is a GameTime, so the two need converting
/// before they can be combined.
/// </summary>
[Meta] public sealed class RepeatingQuestComponent : IComponent { public int IntervalUtcSeconds; public GameTime LastReRollGameTime; }
