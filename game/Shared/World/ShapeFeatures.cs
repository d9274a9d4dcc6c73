/*
 * Keeps the world-placed shapes of entities in step with their local ones, for seven kinds of
 * shape. Each kind has the same trio: one system places the shape of dynamic bodies on a tick, one
 * places it when the local shape is set, and one removes the world shape when the local one goes.
 * The classes here hold no logic of their own; they pass a ShapeKind to a base class, which takes
 * both its trigger and its action from it. A new kind therefore needs a ShapeKind, three such
 * classes and a feature that lists them.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        ChangeAttackRangeShapeOfDynamicRigidBodyTickSystem
        ChangeAttackRangeShapeOnLocalAttackRangeChangedSystem
        RemoveAttackRangeShapeOnLocalAttackRangeRemovedSystem
        """
)]
public sealed partial class TransformAttackRangeShapeFeature : Feature;

/// <summary>
/// The entity must have both DynamicRigidBody and LocalAttackRange, so a body without an attack
/// range is passed over.
/// </summary>
public sealed class ChangeAttackRangeShapeOfDynamicRigidBodyTickSystem(CoreContext core, IPhysicsService physics)
    : FollowMovingBodySystem(core, physics, ShapeKind.AttackRange);

/// <summary>
/// For an entity without DynamicRigidBody, this is the only one of the trio that places the shape.
/// </summary>
public sealed class ChangeAttackRangeShapeOnLocalAttackRangeChangedSystem(CoreContext core, IPhysicsService physics)
    : FollowLocalShapeSystem(core, physics, ShapeKind.AttackRange);

/// <summary>
/// Reacts to the loss of LocalAttackRange; the base class then checks that AttackRange is present
/// before it calls physics.
/// </summary>
public sealed class RemoveAttackRangeShapeOnLocalAttackRangeRemovedSystem(CoreContext core, IPhysicsService physics)
    : RemoveWorldShapeSystem(core, physics, ShapeKind.AttackRange);

[Children(
    """
        ChangeColliderShapeOfDynamicRigidBodyTickSystem
        ChangeColliderShapeOnLocalColliderChangedSystem
        RemoveColliderShapeOnLocalColliderRemovedSystem
        """
)]
public sealed partial class TransformColliderShapeFeature : Feature;

/// <summary>
/// The collider is the one kind whose delegates use the context: Place hands Core on to
/// ReplaceCollider.
/// </summary>
public sealed class ChangeColliderShapeOfDynamicRigidBodyTickSystem(CoreContext core, IPhysicsService physics)
    : FollowMovingBodySystem(core, physics, ShapeKind.Collider);

public sealed class ChangeColliderShapeOnLocalColliderChangedSystem(CoreContext core, IPhysicsService physics)
    : FollowLocalShapeSystem(core, physics, ShapeKind.Collider);

public sealed class RemoveColliderShapeOnLocalColliderRemovedSystem(CoreContext core, IPhysicsService physics)
    : RemoveWorldShapeSystem(core, physics, ShapeKind.Collider);

[Children(
    """
        ChangeHitboxShapeOfDynamicRigidBodyTickSystem
        ChangeHitboxShapeOnLocalHitboxChangedSystem
        RemoveHitboxShapeOnLocalHitboxRemovedSystem
        """
)]
public sealed partial class TransformHitboxShapeFeature : Feature;

public sealed class ChangeHitboxShapeOfDynamicRigidBodyTickSystem(CoreContext core, IPhysicsService physics)
    : FollowMovingBodySystem(core, physics, ShapeKind.Hitbox);

/// <summary>
/// A dynamic body with a new local hitbox can be placed by this system and by the tick system. Both
/// end in ReplaceHitbox, so neither needs to know about the other.
/// </summary>
public sealed class ChangeHitboxShapeOnLocalHitboxChangedSystem(CoreContext core, IPhysicsService physics)
    : FollowLocalShapeSystem(core, physics, ShapeKind.Hitbox);

public sealed class RemoveHitboxShapeOnLocalHitboxRemovedSystem(CoreContext core, IPhysicsService physics)
    : RemoveWorldShapeSystem(core, physics, ShapeKind.Hitbox);

[Children(
    """
        ChangeInputColliderShapeOfDynamicRigidBodyTickSystem
        ChangeInputColliderShapeOnLocalInputColliderChangedSystem
        RemoveInputColliderShapeOnLocalInputColliderRemovedSystem
        """
)]
public sealed partial class TransformInputColliderShapeFeature : Feature;

public sealed class ChangeInputColliderShapeOfDynamicRigidBodyTickSystem(CoreContext core, IPhysicsService physics)
    : FollowMovingBodySystem(core, physics, ShapeKind.InputCollider);

public sealed class ChangeInputColliderShapeOnLocalInputColliderChangedSystem(CoreContext core, IPhysicsService physics)
    : FollowLocalShapeSystem(core, physics, ShapeKind.InputCollider);

/// <summary>
/// Removal goes through the physics service, as it does for attack range, collider and hitbox; the
/// kinds below drop the component straight from the entity.
/// </summary>
public sealed class RemoveInputColliderShapeOnLocalInputColliderRemovedSystem(CoreContext core, IPhysicsService physics)
    : RemoveWorldShapeSystem(core, physics, ShapeKind.InputCollider);

[Children(
    """
        ChangeLightAreaShapeOfDynamicRigidBodyTickSystem
        ChangeLightAreaShapeOnLocalLightAreaChangedSystem
        RemoveLightAreaShapeOnLocalLightAreaRemovedSystem
        """
)]
public sealed partial class TransformLightAreaShapeFeature : Feature;

public sealed class ChangeLightAreaShapeOfDynamicRigidBodyTickSystem(CoreContext core, IPhysicsService physics)
    : FollowMovingBodySystem(core, physics, ShapeKind.LightArea);

public sealed class ChangeLightAreaShapeOnLocalLightAreaChangedSystem(CoreContext core, IPhysicsService physics)
    : FollowLocalShapeSystem(core, physics, ShapeKind.LightArea);

/// <summary>
/// Ends in entity.RemoveLightArea. The physics service is still required because the shared base
/// class passes it to every delegate.
/// </summary>
public sealed class RemoveLightAreaShapeOnLocalLightAreaRemovedSystem(CoreContext core, IPhysicsService physics)
    : RemoveWorldShapeSystem(core, physics, ShapeKind.LightArea);

[Children(
    """
        ChangeShapeEffectTriggerShapeOnLocalShapeEffectTriggerChangedSystem
        ChangeShapeEffectTriggerShapeOnDynamicRigidBodyTickSystem
        RemoveShapeEffectTriggerShapeOnLocalShapeEffectTriggerRemovedSystem
        """
)]
public sealed partial class TransformShapeEffectTriggerShapeFeature : Feature;

/// <summary>
/// This feature lists the local-change system before the tick system; the other six list the tick
/// system first.
/// </summary>
public sealed class ChangeShapeEffectTriggerShapeOnLocalShapeEffectTriggerChangedSystem(
    CoreContext core,
    IPhysicsService physics
) : FollowLocalShapeSystem(core, physics, ShapeKind.ShapeEffectTrigger);

public sealed class ChangeShapeEffectTriggerShapeOnDynamicRigidBodyTickSystem(CoreContext core, IPhysicsService physics)
    : FollowMovingBodySystem(core, physics, ShapeKind.ShapeEffectTrigger);

public sealed class RemoveShapeEffectTriggerShapeOnLocalShapeEffectTriggerRemovedSystem(
    CoreContext core,
    IPhysicsService physics
) : RemoveWorldShapeSystem(core, physics, ShapeKind.ShapeEffectTrigger);

[Children(
    """
        ChangeDetectionRangeShapeForDynamicRigidBodyTickSystem
        ChangeDetectionRangeShapeOnLocalDetectionRangeChangedSystem
        RemoveDetectionRangeShapeOnLocalDetectionRangeRemovedSystem
        """
)]
public sealed partial class TransformDetectionRangeShapeFeature : Feature;

/// <summary>
/// The matcher and the ReplaceDetectionRange call come from the same ShapeKind, so trigger and
/// action can't belong to different shapes.
/// </summary>
public sealed class ChangeDetectionRangeShapeForDynamicRigidBodyTickSystem(CoreContext core, IPhysicsService physics)
    : FollowMovingBodySystem(core, physics, ShapeKind.DetectionRange);

public sealed class ChangeDetectionRangeShapeOnLocalDetectionRangeChangedSystem(
    CoreContext core,
    IPhysicsService physics
) : FollowLocalShapeSystem(core, physics, ShapeKind.DetectionRange);

/// <summary>
/// If an entity with both components loses LocalDetectionRange, the match on DetectionRange holds
/// and RemoveDetectionRange runs; without DetectionRange, nothing happens.
/// </summary>
public sealed class RemoveDetectionRangeShapeOnLocalDetectionRangeRemovedSystem(
    CoreContext core,
    IPhysicsService physics
) : RemoveWorldShapeSystem(core, physics, ShapeKind.DetectionRange);
