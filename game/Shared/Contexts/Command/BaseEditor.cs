/*
 * Holds the requests of the building editor as plain data: each class is a component for the
 * Command context, with its fields as arguments and no logic, so whatever reacts to the command
 * does the work.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Command] public sealed class CollectAllBuildingsCommandComponent : IComponent;
[Command] public sealed class CollectBuildingCommandComponent : IComponent { public BuildingId TargetBuildingId; }
[Command] public sealed class CollectBuildingsClassCommandComponent : IComponent { public BuildingClass TargetBuildingClass; }
/// <summary>
/// Holds one state per building id; the dictionary is null until the sender sets it.
/// </summary>
[Command] public sealed class ResetBuildingsCommandComponent : IComponent { public Dictionary<BuildingId, BuildingState> BuildingPositions; }
[Command] public sealed class DropEntityCommandComponent : IComponent { public CoreEntityId ID; }
[Command] public sealed class LiftEntityCommandComponent : IComponent { public CoreEntityId ID; }
[Command, GenerateGroupEventListener]
public sealed class MoveEntityCommandComponent : IComponent { public CoreEntityId ID; public Vector2 TargetPosition; public bool Rotate; }
[Command] public sealed class TryDropEntityCommandComponent : IComponent { public CoreEntityId ID; }
/// <summary>
/// Indexed on BuildingEntityId, so rotations can be looked up by building; the two variants below
/// have no such index.
/// </summary>
[Command] public sealed class RotateBuildingCommandComponent : IComponent { [EntityIndex] public CoreEntityId BuildingEntityId; }
[Command, GenerateGroupEventListener] public sealed class RotateBuildingInPositionCommandComponent : IComponent { public CoreEntityId BuildingEntityId; }
[Command, GenerateGroupEventListener]
public sealed class RotateBuildingWithChangedPositionCommandComponent : IComponent { public CoreEntityId BuildingEntityId; }
