/*
 * Binds the shared shape systems to hitboxes and input colliders, with one feature for each of the
 * two kinds. A feature lists its three systems by type in the Children attribute, so a new system
 * has to be added there as well as declared. What differs between the two sets is the ShapeKind
 * passed to the base class; following a moving body, following a changed local shape and removing
 * a world shape are done in those base classes, so a change there reaches both kinds.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(ChangeHitboxShapeOfDynamicRigidBodyTickSystem),
    typeof(ChangeHitboxShapeOnLocalHitboxChangedSystem),
    typeof(RemoveHitboxShapeOnLocalHitboxRemovedSystem)
)]
public sealed partial class TransformHitboxShapeFeature : Feature;

public sealed class ChangeHitboxShapeOfDynamicRigidBodyTickSystem(CoreContext core, IPhysicsService physics)
    : FollowMovingBodySystem(core, physics, ShapeKind.Hitbox);

public sealed class ChangeHitboxShapeOnLocalHitboxChangedSystem(CoreContext core, IPhysicsService physics)
    : FollowLocalShapeSystem(core, physics, ShapeKind.Hitbox);

public sealed class RemoveHitboxShapeOnLocalHitboxRemovedSystem(CoreContext core, IPhysicsService physics)
    : RemoveWorldShapeSystem(core, physics, ShapeKind.Hitbox);

[Children(
    typeof(ChangeInputColliderShapeOfDynamicRigidBodyTickSystem),
    typeof(ChangeInputColliderShapeOnLocalInputColliderChangedSystem),
    typeof(RemoveInputColliderShapeOnLocalInputColliderRemovedSystem)
)]
public sealed partial class TransformInputColliderShapeFeature : Feature;

public sealed class ChangeInputColliderShapeOfDynamicRigidBodyTickSystem(CoreContext core, IPhysicsService physics)
    : FollowMovingBodySystem(core, physics, ShapeKind.InputCollider);

public sealed class ChangeInputColliderShapeOnLocalInputColliderChangedSystem(CoreContext core, IPhysicsService physics)
    : FollowLocalShapeSystem(core, physics, ShapeKind.InputCollider);

public sealed class RemoveInputColliderShapeOnLocalInputColliderRemovedSystem(CoreContext core, IPhysicsService physics)
    : RemoveWorldShapeSystem(core, physics, ShapeKind.InputCollider);
