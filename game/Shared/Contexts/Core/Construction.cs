/*
 * Models building work in the Core context: prototypes, construction, upgrades and repair.
 * Construction and upgrade follow the same pattern, a component with start and end times plus
 * separate components for paused, finished and remaining time. None of these updates another, so
 * whatever changes the state must keep them in step. A survivor at work points to its building
 * through a primary index, which lets the worker be found from the building.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Core, GenerateStateListener, GenerateEventListener] public sealed class BuildingPrototypeComponent : IComponent { public TemplateId BuildingTemplateId; }

[Core]
public sealed class SurvivorSpotPrototypeComponent : IComponent
{
    public float RangeMultiplier;
    public float ViewDirection;
    public float ViewAngle;
    public Vector2 ViewOffset;
}

[Core, GenerateStateListener] public sealed class RemainingUpgradeTimeComponent : IComponent { public GameTime Value; }
[Core, GenerateStateListener] public sealed class SurvivorIsUpgradingComponent : IComponent { [PrimaryEntityIndex] public CoreEntityId BuildingEntityId; }

/// <summary>Work that runs from one moment of the game's time to another.</summary>
public interface IGameTimeComponent
{
    GameTime StartGameTime { get; }
    GameTime EndGameTime { get; }
}

/// <summary>
/// Implements IGameTimeComponent, so code written against the interface can read its time span.
/// ConstructionComponent also holds a start and an end but does not implement it, so such code will
/// not see constructions.
/// </summary>
[Core, GenerateStateListener, GenerateEventListener]
public sealed class UpgradeComponent : IComponent, IGameTimeComponent
{
    public GameTime StartUpgrade;
    public GameTime EndUpgrade;
    public string UpgradeResource;
    /// <summary>
    /// Computed from StartUpgrade on every read, so the two cannot drift apart. The interface has
    /// no setters; to shift an upgrade, write the fields.
    /// </summary>
    public GameTime StartGameTime => StartUpgrade;
    public GameTime EndGameTime => EndUpgrade;
}

[Core, GenerateStateListener] public sealed class UpgradeFinishedComponent : IComponent;

/// <summary>
/// Repeats the times and resource of UpgradeComponent as independent copies, and adds the
/// experience gain and the assigned survivor. A change to one component does not reach the other.
/// </summary>
[Core]
public sealed class UpgradeInfoComponent : IComponent
{
    public GameTime StartUpgrade;
    public GameTime EndUpgrade;
    public string UpgradeResource;
    public float ExperienceGain;
    [EntityIndex] public SurvivorId AssignedSurvivorId;
}

[Core, GenerateStateListener, GenerateEventListener] public sealed class UpgradePausedComponent : IComponent;
[Core, GenerateStateListener, GenerateEventListener]
public sealed class ConstructionComponent : IComponent { public GameTime BuildStartTime; public GameTime BuildEndTime; }
[Core, GenerateStateListener] public sealed class ConstructionFinishedComponent : IComponent;
[Core, GenerateStateListener, GenerateEventListener] public sealed class ConstructionPausedComponent : IComponent;
[Core, GenerateStateListener] public sealed class RemainingConstructionTimeComponent : IComponent { public GameTime Value; }
[Core, GenerateStateListener] public sealed class SurvivorIsConstructingComponent : IComponent { [PrimaryEntityIndex] public CoreEntityId BuildingEntityId; }
[Core] public sealed class RepairableComponent : IComponent;
[Core, GenerateStateListener] public sealed class RepairComponent : IComponent;
[Core, GenerateEventListener] public sealed class RuinComponent : IComponent;
/// <summary>
/// Marked as a context component, so it speaks for the village as a whole, unlike the repair flags
/// above, which sit on single entities.
/// </summary>
[Core, ContextComponent, GenerateStateListener] public sealed class VillageNeedsRepairComponent : IComponent;
[Core, GenerateStateListener] public sealed class GatherableRequirementFulfilledComponent : IComponent;
