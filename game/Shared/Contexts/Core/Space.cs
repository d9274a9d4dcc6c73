/*
 * Describes where entities are, how they move and which shapes they occupy for hits, input, light
 * and collision. Several shapes and the transform come in pairs, a Local version and one without
 * the prefix, and ChildOfComponent links an entity to the parent it may be placed against. The
 * types do no conversion, so after a parent moves, a system must recompute the non-local values of
 * its children.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Core] public sealed class FlyingComponent : IComponent;
[Core] public sealed class TriggerableByFlyingComponent : IComponent;
[Core, GenerateStateListener] public sealed class HeightComponent : IComponent { public float Value; }
[Core, GenerateStateListener] public sealed class HiddenComponent : IComponent;
/// <summary>
/// The index is non-primary, so one parent can have many children and they can be fetched by its
/// id.
/// </summary>
[Core] public sealed class ChildOfComponent : IComponent { [EntityIndex] public CoreEntityId ParentEntityId; }
[Core] public sealed class LocalHeightComponent : IComponent { public float Value; }
[Core] public sealed class LocalTransformComponent : IComponent { public Transform2D Value; }
[Core, GenerateStateListener, GenerateEventListener] public sealed class HitboxComponent : IComponent { public Shape2D Shape; }
[Core] public sealed class HittableComponent : IComponent;
[Core] public sealed class LocalHitboxComponent : IComponent { public Shape2D Shape; }
[Core, GenerateStateListener, GenerateEventListener] public sealed class InputColliderComponent : IComponent { public Shape2D InputShape; }
[Core] public sealed class LocalInputColliderComponent : IComponent { public Shape2D InputShape; }
[Core, GenerateStateListener, GenerateEventListener] public sealed class LightAreaComponent : IComponent { public Shape2D Shape; }
[Core] public sealed class LocalLightAreaComponent : IComponent { public Shape2D Shape; }
[Core] public sealed class DragComponent : IComponent { public float Value; }
[Core] public sealed class FollowVectorFieldComponent : IComponent;
[Core] public sealed class ForceComponent : IComponent { public Vector2 Value; }
[Core] public sealed class VelocityComponent : IComponent { public Vector2 Value; }
/// <summary>
/// Direction is kept apart from WalkSpeedComponent so speed can change without touching the
/// heading. If the two are multiplied, the vector's length matters: (0.6, 0.8) at speed 5 gives (3,
/// 4), which has length 5, but (1, 1) gives a length of about 7.07.
/// </summary>
[Core, GenerateStateListener] public sealed class WalkDirectionComponent : IComponent { public Vector2 Value; }
[Core, GenerateStateListener, GenerateStat] public sealed class WalkSpeedComponent : IComponent { public float Value; }
[Core, GenerateStateListener, GenerateEventListener] public sealed class BoundsComponent : IComponent { public Bounds Value; }
[Core, GenerateStateListener, GenerateEventListener] public sealed class ColliderComponent : IComponent { public Shape2D Shape; }
/// <summary>
/// Separate from the rigid body and static collider markers, and the types do not stop an entity
/// from carrying a contradictory mix.
/// </summary>
[Core] public sealed class DynamicRigidBodyComponent : IComponent;
[Core] public sealed class LocalColliderComponent : IComponent { public Shape2D Shape; }
[Core] public sealed class RigidBodyComponent : IComponent;
[Core] public sealed class StaticColliderComponent : IComponent;
[Core, GenerateAnyStateListener] public sealed class ResourceComponent : IComponent { public string Path; }
[Core, GenerateStateListener] public sealed class TransformComponent : IComponent { public Transform2D Value; }
/// <summary>
/// SkipHash keeps this value out of state hashing, so a difference here would not show up in a hash
/// comparison. Logic that must agree between runs should read TransformComponent instead.
/// </summary>
[Core, SkipHash] public sealed class ViewPositionComponent : IComponent { public Vector2 Value; }
