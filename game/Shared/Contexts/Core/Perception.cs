/*
 * Declares data-only components that record who an entity targets, what it has detected or heard,
 * and the shapes that bound its senses. None of the types has a method, so systems that add, read
 * and remove them hold the behaviour, and a component without fields carries its meaning purely by
 * being present. Links between entities are CoreEntityId values rather than object references, so
 * a reader must resolve the id to an entity before using it.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// EntityId is a plain public field, so assigning it in place runs no code that could tell an index
/// about the change.
/// </summary>
[Core] public sealed class AggroTargetComponent : IComponent { [EntityIndex] public CoreEntityId EntityId; }
[Core] public sealed class RedirectAggroTargetComponent : IComponent { public CoreEntityId NewTarget; }
[Core] public sealed class BaitPriorityTypeComponent : IComponent { public PriorityType Type; }
[Core] public sealed class BaitTargetComponent : IComponent { [EntityIndex] public CoreEntityId BaitEntityId; }
[Core] public sealed class SurvivorBaitComponent : IComponent;
[Core] public sealed class UnitBaitComponent : IComponent;
[Core] public sealed class UnitBaitImmuneComponent : IComponent;
/// <summary>
/// DetectedUnitId has no index attribute, so finding who has detected a given unit means scanning
/// the holders.
/// </summary>
[Core] public sealed class DetectedUnitComponent : IComponent { public CoreEntityId DetectedUnitId; }
[Core, GenerateStateListener, GenerateEventListener] public sealed class DetectionRangeComponent : IComponent { public Shape2D Shape; }
/// <summary>
/// Neither this type nor DetectionRangeComponent derives its shape from the other, so code that
/// changes one has to bring the other into step.
/// </summary>
[Core] public sealed class LocalDetectionRangeComponent : IComponent { public Shape2D Shape; }
[Core] public sealed class EngageComponent : IComponent;
[Core, GenerateStateListener] public sealed class FocusComponent : IComponent;
[Core, Unique, GenerateEventListener] public sealed class MainTargetComponent : IComponent;
[Core] public sealed class CanHearNoiseComponent : IComponent;
[Core] public sealed class CanMakeNoiseComponent : IComponent;
[Core] public sealed class HeardNoiseComponent : IComponent;
[Core] public sealed class HearNoiseShapeComponent : IComponent { public Shape2D Value; }
[Core] public sealed class MakeNoiseComponent : IComponent;
[Core] public sealed class MakeNoiseShapeComponent : IComponent { public Shape2D Value; }
[Core, ContextComponent] public sealed class NoiseCanBeMadeComponent : IComponent;
[Core, GenerateStateListener] public sealed class InRangeOfConsumableEffectComponent : IComponent;
[Core] public sealed class AimTargetableBySurvivorsComponent : IComponent;
/// <summary>
/// Unlike the bare survivor marker above, this one needs an entity id when it is added.
/// </summary>
[Core] public sealed class AimTargetableByUnitsComponent : IComponent { public CoreEntityId AimTarget; }
[Core] public sealed class PathfindingTargetComponent : IComponent { [EntityIndex] public CoreEntityId Target; }
[Core, GenerateStateListener] public sealed class TargetComponent : IComponent { [EntityIndex] public CoreEntityId EntityId; }
