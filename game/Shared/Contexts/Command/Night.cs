/*
 * Carries the arguments for running a night, from choosing survivors and starting it to waves,
 * loot, defeat, retry and the return to day, as components without logic.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Command] public sealed class AutoDefendCommandComponent : IComponent { public bool SetActive; }
[Command] public sealed class DefeatCommandComponent : IComponent;
/// <summary>
/// Primary index: an entity id leads to a single command.
/// </summary>
[Command] public sealed class SurvivorAISpotActionCommandComponent : IComponent { [PrimaryEntityIndex] public CoreEntityId EntityId; }
[Command] public sealed class FocusUnitCommandComponent : IComponent { public CoreEntityId UnitId; }
[Command] public sealed class CollectKillGoalRewardCommandComponent : IComponent { public RewardBag Bag; }
[Command] public sealed class CollectLootDropCommandComponent : IComponent { public CoreEntityId EntityId; }
[Command] public sealed class NextWaveCommandComponent : IComponent;
[Command] public sealed class SetAvailabilityOfSurvivorForNightCommandComponent : IComponent { public SurvivorId SurvivorId; public bool IsAssignedForNight; }
/// <summary>
/// Passes the whole FinishNightResponse on as a value, the same type FinishNightCommandComponent
/// inherits from.
/// </summary>
[Command] public sealed class ProceedWithDayCommandComponent : IComponent { public FinishNightResponse Value; public bool ConsumeFood; }
[Command] public sealed class RetryNightCommandComponent : IComponent { public bool AdWatched; }

[Command]
public sealed class StartNightCommandComponent : IComponent
{
    public TemplateId TemplateId;
    /// <summary>
    /// Zero when not set, so leaving it out cannot be told from asking for index zero.
    /// </summary>
    public int DifficultyIndex;
    public bool BuyResources;
    public bool ADWatched;
}

[Command] public sealed class StartNightSpawnCommandComponent : IComponent;
