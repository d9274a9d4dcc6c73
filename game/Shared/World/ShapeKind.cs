/*
 * Describes each kind of shape as data, so that three base systems can serve them all. A kind
 * pairs the matchers of its local and world components with the calls that place and remove the
 * world shape. Two of the systems call Place, on a tick for dynamic bodies and on a newly set
 * local shape; the third calls Remove once the local shape is gone. Derived systems choose only
 * the kind, since the execute methods are sealed.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

/// <summary>One of the shapes that an entity has twice: as authored, relative to itself, and placed in the world.</summary>
public sealed record ShapeKind(
    IMatcher<CoreEntity> Local,
    IMatcher<CoreEntity> World,
    ShapeKind.Change Place,
    ShapeKind.Change Remove
)
{
    /// <summary>
    /// One signature serves all kinds, so the context is passed even though only the collider uses
    /// it; the others discard it.
    /// </summary>
    public delegate void Change(IPhysicsService physics, CoreContext core, CoreEntity entity);

    public static readonly ShapeKind AttackRange = new(
        CoreMatcher.LocalAttackRange,
        CoreMatcher.AttackRange,
        (physics, _, entity) => physics.ReplaceAttackRange(entity),
        (physics, _, entity) => physics.RemoveAttackRange(entity)
    );

    public static readonly ShapeKind Collider = new(
        CoreMatcher.LocalCollider,
        CoreMatcher.Collider,
        (physics, core, entity) => physics.ReplaceCollider(core, entity),
        (physics, core, entity) => physics.RemoveCollider(core, entity)
    );

    public static readonly ShapeKind Hitbox = new(
        CoreMatcher.LocalHitbox,
        CoreMatcher.Hitbox,
        (physics, _, entity) => physics.ReplaceHitbox(entity),
        (physics, _, entity) => physics.RemoveHitbox(entity)
    );

    public static readonly ShapeKind InputCollider = new(
        CoreMatcher.LocalInputCollider,
        CoreMatcher.InputCollider,
        (physics, _, entity) => physics.ReplaceInputCollider(entity),
        (physics, _, entity) => physics.RemoveInputCollider(entity)
    );

    /// <summary>
    /// Placing goes through physics, but removing touches only the entity's own component, as with
    /// the two kinds below.
    /// </summary>
    public static readonly ShapeKind LightArea = new(
        CoreMatcher.LocalLightArea,
        CoreMatcher.LightArea,
        (physics, _, entity) => physics.ReplaceLightArea(entity),
        (_, _, entity) => entity.RemoveLightArea()
    );

    public static readonly ShapeKind ShapeEffectTrigger = new(
        CoreMatcher.LocalShapeEffectTrigger,
        CoreMatcher.ShapeEffectTrigger,
        (physics, _, entity) => physics.ReplaceShapeEffectTrigger(entity),
        (_, _, entity) => entity.RemoveShapeEffectTrigger()
    );

    public static readonly ShapeKind DetectionRange = new(
        CoreMatcher.LocalDetectionRange,
        CoreMatcher.DetectionRange,
        (physics, _, entity) => physics.ReplaceDetectionRange(entity),
        (_, _, entity) => entity.RemoveDetectionRange()
    );
}

/// <summary>A moving body's transform changes several times in a tick; its shapes follow once.</summary>
public abstract class FollowMovingBodySystem(CoreContext core, IPhysicsService physics, ShapeKind kind)
    : TickEntitySystem(core, CoreMatcher.AllOf(CoreMatcher.DynamicRigidBody, kind.Local))
{
    /// <summary>
    /// The matcher guarantees the local shape, so Place is not called for bodies that lack one.
    /// </summary>
    protected sealed override void ExecuteOnEach(CoreEntity body) => kind.Place(physics, Core, body);
}

public abstract class FollowLocalShapeSystem(CoreContext core, IPhysicsService physics, ShapeKind kind)
    : AddedSystem(core, kind.Local)
{
    protected sealed override void ExecuteOnEach(CoreEntity entity) => kind.Place(physics, Core, entity);
}

public abstract class RemoveWorldShapeSystem(CoreContext core, IPhysicsService physics, ShapeKind kind)
    : RemovedSystem(core, kind.Local)
{
    protected sealed override void ExecuteOnEach(CoreEntity entity)
    {
        // The world shape may be missing, for example when the local one is removed before it was
        // placed. Remove must then be skipped, since it expects the component to be there.
        if (kind.World.Matches(entity))
            kind.Remove(physics, Core, entity);
    }
}
