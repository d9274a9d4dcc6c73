/*
 * Describes buildings and fences on the grid as Core components, so a building is the sum of what
 * its entity carries. Types without fields are flags that are either present or absent, such as
 * lifted, locked or rotated, while the others hold identity, position, size or storage. Entities
 * that form part of a building refer to it through the BuildingId that the template component also
 * holds.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Core, GenerateAnyStateListener] public sealed class CollectedBuildingComponent : IComponent;
[Core] public sealed class BlueprintComponent : IComponent { [PrimaryEntityIndex] public BlueprintType BlueprintType; }
[Core, GenerateStateListener, GenerateAnyStateListener] public sealed class AtInvalidDropPositionComponent : IComponent;
[Core] public sealed class DayGridMovableComponent : IComponent;
[Core, GenerateStateListener] public sealed class GridLockedComponent : IComponent;
[Core, GenerateStateListener] public sealed class GridMovableComponent : IComponent;
[Core, GenerateStateListener] public sealed class GridRotatableComponent : IComponent;
[Core, GenerateStateListener] public sealed class LiftedComponent : IComponent;
[Core] public sealed class NightGridMovableComponent : IComponent;

/// <summary>
/// Stores the entity id and the grid position of both ends, so the positions are copies that do not
/// follow a fence that moves.
/// </summary>
[Core, GenerateStateListener]
public sealed class ConnectedFenceComponent : IComponent
{
    public CoreEntityId FromFence;
    public CoreEntityId ToFence;
    public Int2 FromPosition;
    public Int2 ToPosition;
}

[Core, GenerateStateListener, GenerateEventListener] public sealed class BuildingComponent : IComponent;
[Core, ContextComponent] public sealed class BuildingIndexComponent : IComponent { public int Value; }

/// <summary>
/// BuildingId is the primary index, meant for one entity per id. Template and class are plain
/// indexes, since many buildings can share them.
/// </summary>
[Core, GenerateStateListener]
public sealed class BuildingTemplateComponent : IComponent
{
    [EntityIndex] public TemplateId TemplateId;
    [PrimaryEntityIndex] public BuildingId BuildingId;
    [EntityIndex] public BuildingClass BuildingClass;
}

[Core, GenerateStateListener] public sealed class EnvironmentBuildingGroupComponent : IComponent;
[Core, GenerateStateListener, GenerateEventListener] public sealed class HighlightBuildingComponent : IComponent;
[Core] public sealed class PartOfBuildingComponent : IComponent { [EntityIndex] public BuildingId BuildingId; }
[Core, GenerateStateListener] public sealed class PlayerBuildingGroupComponent : IComponent;
[Core, GenerateStateListener] public sealed class StorageBuildingComponent : IComponent;
[Core] public sealed class StorageComponent : IComponent { public ResourceConfig Value; }
/// <summary>
/// GridSize here is the extent of the whole board; GridSizeComponent holds the size of a single
/// entity.
/// </summary>
[Core, ContextComponent] public sealed class GameBoardComponent : IComponent { public Matrix4x4 Transform; public Int2 GridSize; }
[Core] public sealed class GridPositionComponent : IComponent { public Int2 Value; }
[Core, GenerateStateListener] public sealed class GridSizeComponent : IComponent { public Int2 Value; }
/// <summary>
/// Snapshot of position and rotation. Rotated is a bool here because a snapshot must also record
/// "not rotated", which the live state expresses by the absence of RotatedComponent.
/// </summary>
[Core] public sealed class BuildingStateBeforeRotationComponent : IComponent { public Int2 GridPosition; public bool Rotated; }
[Core, GenerateStateListener] public sealed class RotatedComponent : IComponent;
