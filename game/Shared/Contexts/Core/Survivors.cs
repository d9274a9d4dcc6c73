/*
 * Covers survivors, their availability and movement, and the spots they can be stationed in.
 * SurvivorComponent gives an entity its survivor identity, and StationedInSurvivorSpotComponent
 * links it to the entity that carries SurvivorSpotComponent. State, status and limits are stored
 * separately from that link, so moving a survivor usually means updating more than one component.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Core, GenerateStateListener] public sealed class InDangerComponent : IComponent;
[Core, GenerateStateListener] public sealed class MoveDelayComponent : IComponent { public int Value; }
[Core, GenerateStat] public sealed class MoveSpeedComponent : IComponent { public float Value; }
[Core, GenerateStat] public sealed class SurvivorWalkSpeedComponent : IComponent { public float Value; }
/// <summary>
/// The full length against which MoveDelayComponent can be measured. Both are ints, so 3 / 12 gives
/// 0; convert to float first to get 0.25, and guard against a total of 0.
/// </summary>
[Core, GenerateStateListener] public sealed class TotalMoveDelayComponent : IComponent { public int Value; }
[Core, GenerateStateListener] public sealed class ActiveSurvivorComponent : IComponent { [PrimaryEntityIndex] public MetaEntityId Value; }
[Core] public sealed class AssignedForNightComponent : IComponent;
/// <summary>
/// Has its own index over SurvivorId, separate from the one on SurvivorComponent, so the same id
/// can lead to a different entity depending on which type is queried.
/// </summary>
[Core] public sealed class AssignedSurvivorComponent : IComponent { [PrimaryEntityIndex] public SurvivorId SurvivorId; }
[Core, GenerateStateListener] public sealed class AvailableForNightComponent : IComponent;
/// <summary>
/// The spot is a primary key, so two survivors cannot be stationed in one spot; a swap has to clear
/// one link before setting the other.
/// </summary>
[Core, GenerateStateListener]
public sealed class StationedInSurvivorSpotComponent : IComponent { [PrimaryEntityIndex, GenerateTargetListener] public CoreEntityId SpotEntityId; }
[Core] public sealed class StrangerSurvivorComponent : IComponent;
[Core, GenerateStateListener, GenerateAnyStateListener, GenerateEventListener]
public sealed class SurvivorComponent : IComponent { [PrimaryEntityIndex] public SurvivorId SurvivorId; }
[Core, ContextComponent] public sealed class SurvivorIndexComponent : IComponent { public int Value; }
[Core, ContextComponent] public sealed class SurvivorMaxCountComponent : IComponent { public int Value; }
[Core] public sealed class SurvivorSavedComponent : IComponent;
[Core] public sealed class SurvivorStateComponent : IComponent { [EntityIndex] public SurvivorStates Value; }
[Core, GenerateStateListener] public sealed class SurvivorStatusComponent : IComponent { [EntityIndex] public SurvivorStatusType Value; }
[Core, GenerateStateListener, GenerateEventListener] public sealed class EmptySurvivorSlotComponent : IComponent;
[Core] public sealed class SafeSurvivorSpotComponent : IComponent;
[Core, GenerateStateListener] public sealed class SurvivorCanMoveInSpotComponent : IComponent;
/// <summary>
/// A flag stored beside the maximum count, so it must be reassessed when either the limit or the
/// number of survivors changes.
/// </summary>
[Core, ContextComponent, GenerateStateListener] public sealed class SurvivorLimitReachedComponent : IComponent;
[Core] public sealed class SurvivorSpotAttackRangeMultiplierComponent : IComponent { public float Value; }

/// <summary>
/// SpotId identifies the spot itself, whereas StationedInSurvivorSpotComponent refers to the spot's
/// entity by CoreEntityId. The two ids are different types and cannot stand in for each other.
/// </summary>
[Core, GenerateStateListener, GenerateEventListener]
public sealed class SurvivorSpotComponent : IComponent
{
    [PrimaryEntityIndex] public SurvivorSpotId SpotId;
    public float ViewDirection;
    public float ViewAngle;
    public Vector2 ViewOffset;
}

/// <summary>
/// Holds Guid values, so they need converting before they can be matched with a CoreEntityId. The
/// list is null until assigned.
/// </summary>
[Core] public sealed class SurvivorSpotContainerComponent : IComponent { public List<Guid> SurvivorSpotEntityIds; }
[Core, GenerateStateListener] public sealed class SurvivorSpotStateComponent : IComponent { public SurvivorSpotStates Value; }
