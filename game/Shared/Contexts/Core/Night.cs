/*
 * Holds the state of a night's combat as context components: the night itself, its modifiers, its
 * outcome and its retry count. These values describe the current night as a whole and not single
 * units. Win and defeat are separate components that nothing here keeps apart, so old outcomes
 * must be removed before a new night is judged.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Core, ContextComponent, GenerateStateListener] public sealed class CombatComponent : IComponent;
[Core, ContextComponent] public sealed class KillGoalLootLevelComponent : IComponent { public int Value; }
[Core, ContextComponent] public sealed class NightDefeatResultComponent : IComponent { public DefeatResultConfig Value; }

/// <summary>
/// Bundles the night's identity, difficulty and modifiers. The multipliers also exist in three
/// components of their own below, and changing one side does not change the other.
/// </summary>
[Core, ContextComponent, GenerateStateListener]
public sealed class NightComponent : IComponent
{
    public NightId ID;
    public UnitModifier UnitModifier;
    public SurvivorModifier SurvivorModifier;
    public SpawnModifier SpawnModifier;
    public int PowerRating;
    public int DifficultyIndex;
    public PowerRatingRequirementConfig PowerRatingRequirement;
    public TemplateId StoryTemplateId;
    public int NightIndex;
    public NightTypes NightType;
}

[Core, ContextComponent, GenerateStateListener] public sealed class DefeatComponent : IComponent { public NightId NightId; public NightTypes NightType; }
/// <summary>
/// Also records DifficultyIndex, which DefeatComponent lacks, so shared outcome code can rely on
/// just the night's id and type.
/// </summary>
[Core, ContextComponent, GenerateStateListener]
public sealed class WinComponent : IComponent { public NightId NightId; public int DifficultyIndex; public NightTypes NightType; }
[Core, ContextComponent, GenerateStateListener] public sealed class NightRetryCountComponent : IComponent { public int Value; }
[Core, ContextComponent, GenerateStateListener] public sealed class NightSpawningStartComponent : IComponent;
[Core, ContextComponent, GenerateStateListener] public sealed class PrognosticNightTrophiesRatingComponent : IComponent { public float TrophiesGainOnWin; }
[Core, ContextComponent, GenerateStateListener] public sealed class TestUnitSpawnComponent : IComponent;
[Core, ContextComponent] public sealed class SpawnNightModifierComponent : IComponent { public float UnitCountMultiplier; }
[Core, ContextComponent] public sealed class SurvivorNightModifierComponent : IComponent { public float AttackSpeedMultiplier; public float DamageMultiplier; }

/// <summary>
/// A float left unset is 0, not 1, so set all four. With HealthMultiplier unset, a unit of 50
/// health would come to 50 * 0 = 0; 1 is the neutral value.
/// </summary>
[Core, ContextComponent]
public sealed class UnitNightModifierComponent : IComponent
{
    public float AttackSpeedMultiplier;
    public float DamageMultiplier;
    public float HealthMultiplier;
    public float ExperienceMultiplier;
}

/// <summary>
/// Holds a live reference to the night's systems next to its NightId, so the two must be replaced
/// together when the night changes.
/// </summary>
[Core, ContextComponent] public sealed class NightSystemsComponent : IComponent { public Systems Systems; [EntityIndex] public NightId NightId; }
