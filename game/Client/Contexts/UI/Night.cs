/*
 * Holds what the UI needs around a night: its preparation, the kill goal and statistics while it
 * lasts, the closing screen, and the start of the next day. The preparation keeps the chosen night
 * and difficulty. The statistics set the night's gains beside the player's state at its beginning,
 * and the closing screen has its own fields for the result. Kill goal values are split into small
 * components, so that a listener hears only of the value that changed. The next day starts from a
 * FinishNightResponse.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// This count belongs to an entity, while NightStatisticsComponent has one for the whole context. A
/// change in one does not reach the other by itself.
/// </summary>
[UI, GenerateStateListener] public sealed class EnemiesKilledDuringNightComponent : IComponent { public int Value; }

/// <summary>
/// The nameof yields the text NightType, the name of the field below and not its value or its type,
/// NightTypes. A rename of the field therefore has to go through here too, or the code will not
/// compile.
/// </summary>
[UI, ContextComponent, GenerateStateListener, View(1, false, nameof(NightType))]
public sealed class FinishNightScreenInfosComponent : IComponent
{
    public NightTypes NightType;
    public int StarCount;
    public int NightDifficultyIndex;
    public float Trophies;
    public Income NightRewardCosts;
}

/// <summary>
/// Identifier is only the type of resource, so two drops of the same resource share it and it
/// cannot serve to find a single one.
/// </summary>
[UI, GenerateGroupEventListener]
public sealed class FloatingRaidResourceComponent : IComponent { public ResourceType Identifier; public Vector3 WorldPosition; }
/// <summary>
/// This flag tells whether there is a further level, so NextKillGoalComponent needs no special
/// number for the case that there is none.
/// </summary>
[UI, GenerateStateListener] public sealed class HasNextKillGoalLevelComponent : IComponent;
[UI, ContextComponent] public sealed class InitialDayHasBeenSetComponent : IComponent;
[UI, GenerateStateListener] public sealed class KillGoalChestLevelComponent : IComponent { public int Value; }
[UI, GenerateStateListener] public sealed class KillGoalGoldIncreaseComponent : IComponent { public int Value; }
[UI, ContextComponent, GenerateStateListener] public sealed class KillGoalInfoComponent : IComponent;
[UI, GenerateStateListener] public sealed class KillGoalInitialKillCountComponent : IComponent { public int Value; }
[UI, GenerateStateListener] public sealed class KillGoalReachedNextLevelComponent : IComponent;
[UI, ContextComponent, GenerateStateListener] public sealed class KillGoalWindowComponent : IComponent;
[UI, ContextComponent, GenerateStateListener] public sealed class UncollectedLootDropCountComponent : IComponent { public int Value; }
[UI, GenerateStateListener] public sealed class NextKillGoalComponent : IComponent { public int Value; }
[UI, ContextComponent] public sealed class NightCampaignUIComponent : IComponent;
[UI, ContextComponent] public sealed class NightRaidUIComponent : IComponent;
/// <summary>
/// No listener is generated for this component, so a change to it is not announced. It has to be
/// read when the menu needs it.
/// </summary>
[UI, Unique] public sealed class StoredNightMenuSelectionComponent : IComponent { public NightTypes SelectedMode; }
/// <summary>
/// Order has no entity index, so whoever lists these entities has to sort them.
/// </summary>
[UI, GenerateStateListener] public sealed class NightPreparationAssignableComponent : IComponent { public int Order; }
/// <summary>
/// The difficulty is stored with the night it was chosen for. When NightTemplateId changes, set
/// SelectedDifficulty as well, or the old choice carries over to the new night.
/// </summary>
[UI, Unique, GenerateStateListener]
public sealed class NightPreparationInfoComponent : IComponent { public TemplateId NightTemplateId; public int SelectedDifficulty; }
[UI, ContextComponent, GenerateStateListener] public sealed class NightPreparationUIComponent : IComponent;
/// <summary>
/// Both ends of the movement are stored, for instance 6 and 7, so the animation need not ask for
/// the current day, which may already have changed.
/// </summary>
[UI, ContextComponent, GenerateStateListener]
public sealed class NightProgressAnimationComponent : IComponent { public int LastDayNumber; public int NextDayNumber; public bool Won; }
/// <summary>
/// This marks on an entity that the animation has been played. The request to play it is
/// PlayNightProgressAnimationComponent, which is Unique.
/// </summary>
[UI] public sealed class NightProgressAnimationPlayedComponent : IComponent;

/// <summary>
/// The gain alone cannot show a rise in level. With 80 experience at the start and 50 gained the
/// sum is 130, and whether that is enough depends on the level at the start, so both starting
/// values are kept.
/// </summary>
[UI, ContextComponent, GenerateStateListener]
public sealed class NightStatisticsComponent : IComponent
{
    public int KilledUnitsDuringNight;
    public float GainedExperienceDuringNight;
    public float PlayerExperienceAtNightStart;
    public int PlayerLevelAtNightStart;
}

/// <summary>
/// What lay in the stores when the night ended. A defeat takes most of it, and loot has only the rest of the room.
/// </summary>
[UI, ContextComponent] public sealed class StoresAtNightEndComponent : IComponent { public ResourceConfig Value; }

/// <summary>What lay ready in all producers when the night fell. A defeat takes it.</summary>
[UI, ContextComponent] public sealed class HarvestsAtNightfallComponent : IComponent { public Income Value; }

[UI, Unique, GenerateStateListener] public sealed class PlayNightProgressAnimationComponent : IComponent { public bool TheoreticallyUnnecessary; }
[UI, ContextComponent, GenerateStateListener] public sealed class RetryNightAdWatchAvailableComponent : IComponent;
[UI, ContextComponent, GenerateStateListener] public sealed class StartDayInfoComponent : IComponent { public FinishNightResponse Value; }
/// <summary>
/// The day's number is held here and the response in StartDayInfoComponent, so both have to be set
/// for the same day.
/// </summary>
[UI, ContextComponent, GenerateStateListener] public sealed class StartDayUIComponent : IComponent { public int Number; }
[UI, ContextComponent, GenerateStateListener] public sealed class StarvationInfoUIComponent : IComponent;
[UI, ContextComponent, GenerateStateListener] public sealed class TimeBarDragComponent : IComponent;

/// <summary>
/// The side from which the farmhouse took most of its damage in this night: its text key, the way there in cells, and whether
/// nobody stood guard.
/// </summary>
[UI, ContextComponent] public sealed class MostDamagedHomeSideComponent : IComponent { public string TextKey; public Int2 Way; public bool WasUnguarded; }
