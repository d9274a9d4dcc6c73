/*
 * Covers missions from offer to outcome, and the loot and rewards around them, in the Core
 * context. An available mission carries its terms, an active one its time span and settled chance,
 * and separate flags mark it as finished, successful or failed. Survivors refer to their mission
 * by MissionId, the same id that the mission holds as its primary index.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Core, GenerateStateListener] public sealed class BeingCollectedComponent : IComponent;
[Core, GenerateStateListener] public sealed class CollectableComponent : IComponent;
[Core, GenerateStateListener] public sealed class CollectedComponent : IComponent;
[Core] public sealed class DroppedComponent : IComponent;
[Core] public sealed class LootDropComponent : IComponent;
/// <summary>
/// Ties an entity to another by id; the plain index allows several to depend on the same one.
/// </summary>
[Core] public sealed class LootDropDependencyComponent : IComponent { [EntityIndex] public CoreEntityId EntityId; }
/// <summary>
/// SuccessChance is a single stored number. It does not follow later changes to the parts held in
/// AvailableMissionComponent.
/// </summary>
[Core, GenerateStateListener, GenerateEventListener]
public sealed class ActiveMissionComponent : IComponent { public GameTime StartTime; public GameTime EndTime; public float SuccessChance; }

/// <summary>
/// Keeps the chance in parts: a base, shares for the first and the additional survivor, and bonuses
/// for level and intelligence. No total is stored, so whoever starts or previews the mission has to
/// combine them.
/// </summary>
[Core, GenerateStateListener]
public sealed class AvailableMissionComponent : IComponent
{
    /// <summary>
    /// A length of time, whereas AvailableUntil is a moment; both are GameTime, so the compiler
    /// will not catch a mix-up.
    /// </summary>
    public GameTime Duration;
    public bool EndOfDayFinish;
    public Costs StartCosts;
    public GameTime AvailableUntil;
    public MissionDifficultyType DifficultyType;
    public float SuccessChanceBase;
    public float SuccessChanceForAdditionalSurvivor;
    public float SuccessChanceForFirstSurvivor;
    public float FirstSurvivorLevelBonusChance;
    public float SecondSurvivorLevelBonusChance;
    public float IntelligenceStatBonusChance;
}

[Core, ContextComponent, GenerateStateListener] public sealed class EnergyMissionSpeedUpComponent : IComponent { public EnergyConfig Value; }

[Core, GenerateStateListener, GenerateEventListener]
public sealed class MissionComponent : IComponent
{
    [PrimaryEntityIndex] public MissionId MissionId;
    public TemplateId MissionTemplateId;
    /// <summary>
    /// A template id, unlike DifficultyType in AvailableMissionComponent, which is an enum-like
    /// type; the two cannot be compared.
    /// </summary>
    public TemplateId Difficulty;
}

[Core, GenerateStateListener] public sealed class MissionFailedComponent : IComponent;
[Core, GenerateStateListener] public sealed class MissionFailRewardTypeComponent : IComponent { public MissionFailRewardType Value; }
[Core, GenerateStateListener] public sealed class MissionFinishedComponent : IComponent;
[Core, ContextComponent] public sealed class MissionIndexComponent : IComponent { public int Value; }
/// <summary>
/// Rewards for failure are split into medium and small, apart from those for success, so pick the
/// component that matches the outcome. The ids are null until set.
/// </summary>
[Core, GenerateStateListener] public sealed class MissionMediumFailRewardComponent : IComponent { public string[] RewardIds; }
[Core, GenerateStateListener] public sealed class MissionRewardComponent : IComponent { public string[] RewardIds; }
[Core, GenerateStateListener] public sealed class MissionSmallFailRewardComponent : IComponent { public string[] RewardIds; }
[Core, GenerateStat] public sealed class MissionSuccessBonusComponent : IComponent { public float Value; }
[Core, GenerateStateListener] public sealed class MissionSuccessfulComponent : IComponent;
[Core] public sealed class NewMissionComponent : IComponent;
/// <summary>
/// A plain index, not a primary one, because two survivors can be on the same mission.
/// </summary>
[Core, GenerateStateListener] public sealed class OnMissionComponent : IComponent { [EntityIndex] public MissionId MissionId; }
[Core, GenerateStateListener] public sealed class RemainingMissionTimeComponent : IComponent { public GameTime Value; }
[Core, GenerateStateListener] public sealed class RewardComponent : IComponent { public RewardBalanceData Value; }
