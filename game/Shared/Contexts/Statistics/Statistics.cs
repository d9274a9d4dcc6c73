/*
 * Gathers what happens during a night and what is reported afterwards. Running totals and values
 * taken at the start sit on the context, one per night in progress. Single happenings, such as a
 * death, a lost building or a used consumable, are entities of their own. NightResult brings the
 * same facts together in one record, and the DestroyOnStart flags tell at which phase change an
 * entity is to go.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Statistics, ContextComponent] public sealed class AutoPlayActiveTicksComponent : IComponent { public long Value; }
[Statistics, ContextComponent] public sealed class EnabledAutoPlayCountComponent : IComponent { public int Value; }
/// <summary>
/// Costs are stored with the purchase, so a later price change does not alter the record.
/// </summary>
[Statistics] public sealed class BoughtConsumableDuringNightComponent : IComponent { public ConsumableClass Type; public Costs Costs; }
[Statistics] public sealed class BuildingDestroyedComponent : IComponent { public BuildingId Value; public TemplateId TemplateId; }
[Statistics] public sealed class MainBuildingDestroyedComponent : IComponent { public BuildingId BuildingId; public TemplateId TemplateId; }
/// <summary>
/// The three DestroyOnStart flags differ in the phase that ends the entity's life, so pick the one
/// that matches how long the data is needed.
/// </summary>
[Statistics] public sealed class DestroyOnStartCombatComponent : IComponent;
[Statistics] public sealed class DestroyOnStartDayComponent : IComponent;
[Statistics] public sealed class DestroyOnStartNightComponent : IComponent;
[Statistics, GenerateGroupEventListener] public sealed class DiscoveredUnitComponent : IComponent { public TemplateId Value; }

[Statistics, ContextComponent, GenerateStateListener]
public sealed class GameOverStatisticsComponent : IComponent
{
    public int KillGoalLootLevel;
    public int TotalKilledUnits;
    public float TotalKilledUnitsExperience;
    public float FirstNightExperience;
    public int SurvivedDays;
    public float SurvivedDaysMultiplier;
    public float PlayerExperience;
}

[Statistics, ContextComponent, GenerateStateListener] public sealed class KilledUnitCountComponent : IComponent { public int Value; }
[Statistics, ContextComponent] public sealed class MaxEnemiesInNightComponent : IComponent { public int Value; }
/// <summary>
/// Experience is kept per core entity, and the primary index allows one entry for a target, so
/// later gains must be added to the existing Value.
/// </summary>
[Statistics] public sealed class NightExperienceComponent : IComponent { public float Value; [PrimaryEntityIndex] public CoreEntityId TargetId; }
[Statistics, ContextComponent] public sealed class NightIdComponent : IComponent { public NightId Value; }
[Statistics, ContextComponent] public sealed class NightStartTicksComponent : IComponent { public long Value; }
[Statistics, ContextComponent] public sealed class NightSpawnModifierComponent : IComponent { public SpawnModifier Value; }
[Statistics, ContextComponent] public sealed class NightSurvivorModifierComponent : IComponent { public SurvivorModifier Value; }
[Statistics, ContextComponent] public sealed class NightUnitModifierComponent : IComponent { public UnitModifier Value; }

/// <summary>
/// Losses are held both as ids, which name the individual, and as templates, which name its type.
/// The arrays and dictionaries are reference types, so changing one after it is stored changes the
/// stored result.
/// </summary>
[Statistics]
public sealed class NightResultComponent : IComponent
{
    public bool Won;
    public SurvivorId[] LostSurvivorIds;
    public TemplateId[] LostSurvivors;
    public BuildingId[] LostBuildingIds;
    public TemplateId[] LostBuildings;
    public TemplateId[] DiscoveredUnits;
    public TemplateId[] SpawnedUnitTypes;
    public Dictionary<SurvivorId, float> SurvivorExperience;
    public Dictionary<SurvivorId, SurvivorSpotId> SurvivorPositions;
    public Dictionary<ConsumableClass, int> UsedConsumables;
    public float PlayerExperience;
    public int KilledUnits;
    public float KilledUnitsRatio;
    public bool UsedAutoPlay;
    public float AutoPlayActivePercentage;
    public int UserSurvivorSwaps;
    public float PowerRating;
    /// <summary>
    /// Indexed by night, so results of several nights can exist side by side, unlike the single
    /// NightId on the context.
    /// </summary>
    [PrimaryEntityIndex] public NightId NightId;
    public bool IsChallengeNight;
}

/// <summary>
/// A starting value, so what was earned in the night is the present experience minus this.
/// </summary>
[Statistics, ContextComponent] public sealed class PlayerExperienceAtNightStartComponent : IComponent { public float Value; }
[Statistics, ContextComponent] public sealed class PlayerLevelAtNightStartComponent : IComponent { public int Value; }
[Statistics, ContextComponent] public sealed class PowerRatingStatisticsComponent : IComponent { public float PowerRating; }
[Statistics, ContextComponent] public sealed class RaidResultComponent : IComponent { public RaidReplayData Value; }
[Statistics] public sealed class SpawnedUnitTemplateComponent : IComponent { [PrimaryEntityIndex] public TemplateId Value; }
[Statistics] public sealed class SurvivorDiedComponent : IComponent { public SurvivorId SurvivorId; public TemplateId TemplateId; }
[Statistics] public sealed class SurvivorKnockedoutComponent : IComponent { public SurvivorId SurvivorId; public TemplateId TemplateId; }
[Statistics] public sealed class UserSurvivorSwapComponent : IComponent;
/// <summary>
/// Carries no amount, so a total comes from counting entities: three of one class make an entry of
/// 3 in a dictionary such as UsedConsumables.
/// </summary>
[Statistics] public sealed class UsedConsumableDuringNightComponent : IComponent { public ConsumableClass Type; }
