namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(BoundsFeature),
    typeof(AddZeroForceToDynamicRigidBodyOnDynamicRigidBodyCreatedSystem),
    typeof(AvoidCollidersPerTickSystem),
    typeof(UseForcePerTickSystem),
    typeof(ApplyDragToVelocitySystem),
    typeof(ApplyVelocityPerTickSystem)
)]
public sealed partial class PhysicsFeature : Feature;

[Children(typeof(RemoveBoundsOnRemoveRigidBodySystem), typeof(UpdateBoundsTickSystem))]
public sealed partial class BoundsFeature : Feature;

public sealed class RemoveBoundsOnRemoveRigidBodySystem(CoreContext core, IPhysicsService physics)
    : RemovedSystem(core, CoreMatcher.RigidBody)
{
    protected override void ExecuteOnEach(CoreEntity entity) => physics.RemoveBounds(entity);
}

public sealed class UpdateBoundsTickSystem(CoreContext core, IPhysicsService physics)
    : TickEntitySystem(core, CoreMatcher.DynamicRigidBody)
{
    protected override void ExecuteOnEach(CoreEntity body) => physics.ReplaceBounds(body);
}

public sealed class AddZeroForceToDynamicRigidBodyOnDynamicRigidBodyCreatedSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.DynamicRigidBody)
{
    protected override void ExecuteOnEach(CoreEntity body)
    {
        if (!body.HasForce)
            body.AddForce(Vector2.Zero);
    }
}

/// <summary>Bodies that touch push each other away. Nothing else keeps them apart.</summary>
public sealed class AvoidCollidersPerTickSystem(CoreContext core, MetaContext meta, GameBoardConfig board)
    : TickEntitySystem(core, CoreMatcher.DynamicRigidBody)
{
    const float TouchingDistance = 0.1f;
    const int PatienceTicks = 10 * DunmarrowSimulation.TicksPerSecond;

    /// <summary>
    /// Walkers who are held up may pass through each other for this distance. It is more than the widest enemy, so that
    /// the two have parted by then.
    /// </summary>
    const float Headway = 1;

    readonly IGroup<CoreEntity> rigidBodies = core.GetGroup(CoreMatcher.RigidBody);
    readonly ColliderMap colliders = new(board.size);
    readonly List<CoreEntity> solid = [];
    readonly Dictionary<CoreEntityId, (Vector2 Place, long Tick)> lastHeadway = [];

    /// <summary>
    /// The walkers who have gained no ground for a while. There are hardly ever any, and in a crowd each pair that
    /// touches asks, so they are gathered once in a tick.
    /// </summary>
    readonly HashSet<CoreEntityId> heldUp = [];

    AvoidColliderConfiguration Configuration => field ??= meta.Balance.GetAvoidCollider();

    protected override void Execute(IGroup<CoreEntity> movingBodies)
    {
        if (!Core.IsCombat)
            lastHeadway.Clear();
        if (movingBodies.count == 0)
            return;

        var largestRadius = 0f;
        heldUp.Clear();
        foreach (var body in movingBodies)
        {
            NoteHeadway(body);
            if (body.HasCollider)
                largestRadius = Math.Max(largestRadius, body.Collider.Shape.Radius);
        }

        solid.Clear();
        foreach (var body in rigidBodies)
        {
            if (body is { HasCollider: true, HasBounds: true } && IsSolid(body))
                solid.Add(body);
        }

        colliders.Fill(solid, largestRadius + TouchingDistance);
        base.Execute(movingBodies);
    }

    protected override void ExecuteOnEach(CoreEntity body)
    {
        if (body is not { HasCollider: true, HasVelocity: true, HasBounds: true })
            return;

        var (collider, force) = (body.Collider.Shape, ForceOn(body));
        foreach (var index in colliders.Near(collider.Offset))
        {
            var (neighbour, shape, _) = colliders[index];
            if (neighbour == body)
                continue;

            var (distance, away) = Shape2D.GetSeparation(shape, collider);
            if (distance > TouchingDistance || PassThroughEachOther(neighbour, body))
                continue;

            var strength = distance <= 0 ? 1 : 1 - Maths.Clamp01(distance / Configuration.fallOffDistance);
            force +=
                (away == Vector2.Zero ? AnyWayOut(neighbour, body, force) : away)
                * (Configuration.pushBackForce * strength);
        }
        body.ReplaceForce(force);
    }

    /// <summary>
    /// Outside a fight, those who roam about pass through each other. In a fight, ways lead around a tree that can't
    /// be struck, but it holds nobody back: an enemy wedged between trunks would make the night last for ever.
    /// </summary>
    bool IsSolid(CoreEntity body) =>
        Core.IsCombat ? body.HasHitbox || !body.IsEnvironmentBuildingGroup : !body.IsDynamicRigidBody;

    void NoteHeadway(CoreEntity body)
    {
        if (!body.HasWalkDirection)
        {
            lastHeadway.Remove(body.id);
            return;
        }

        var position = body.Transform.Value.Position;
        if (
            !lastHeadway.TryGetValue(body.id, out var last)
            || Vector2.DistanceSquared(position, last.Place) > Headway * Headway
        )
            lastHeadway[body.id] = (position, Core.Tick.CurrentTick);
        else if (Core.Tick.CurrentTick - last.Tick > PatienceTicks)
            heldUp.Add(body.id);
    }

    /// <summary>
    /// Enemies with different ways can wedge each other in at the corner of a fence, out of every guard's range. They would
    /// push for ever and the night would never end, so a walker who is held up no longer collides with other walkers.
    /// </summary>
    bool PassThroughEachOther(CoreEntity one, CoreEntity other) =>
        heldUp.Count > 0
        && one.HasWalkDirection
        && other.HasWalkDirection
        && (heldUp.Contains(one.id) || heldUp.Contains(other.id));

    /// <summary>Bodies inside a wall or on the very same spot must part too.</summary>
    static Vector2 AnyWayOut(CoreEntity neighbour, CoreEntity body, Vector2 forceSoFar)
    {
        ReadOnlySpan<Vector2> fallbacks =
        [
            body.Collider.Shape.Offset - neighbour.Collider.Shape.Offset,
            (neighbour.HasVelocity ? neighbour.Velocity.Value : Vector2.Zero) - body.Velocity.Value,
            ForceOn(neighbour) - forceSoFar,
        ];
        foreach (var fallback in fallbacks)
        {
            if (fallback.LengthSquared() > 0)
                return fallback.Normalize();
        }
        return Vector2.One.Normalize();
    }

    static Vector2 ForceOn(CoreEntity entity) => entity.HasForce ? entity.Force.Value : Vector2.Zero;
}

public sealed class UseForcePerTickSystem(CoreContext core) : TickEntitySystem(core, CoreMatcher.DynamicRigidBody)
{
    protected override void ExecuteOnEach(CoreEntity body)
    {
        body.ReplaceVelocity((body.HasVelocity ? body.Velocity.Value : Vector2.Zero) + body.Force.Value);
        body.ReplaceForce(Vector2.Zero);
    }
}

public sealed class ApplyDragToVelocitySystem(CoreContext core) : TickEntitySystem(core, CoreMatcher.DynamicRigidBody)
{
    /// <summary>
    /// Slower bodies are stopped. Nobody sees them move, and their speed would shrink to numbers that processors are
    /// very slow with.
    /// </summary>
    const float RestingSpeed = 1e-12f;

    protected override void ExecuteOnEach(CoreEntity body)
    {
        if (!body.HasDrag)
            return;

        var velocity = body.Velocity.Value * (1 - body.Drag.Value);
        body.ReplaceVelocity(velocity.LengthSquared() < RestingSpeed * RestingSpeed ? Vector2.Zero : velocity);
    }
}

public sealed class ApplyVelocityPerTickSystem(CoreContext core, IPhysicsService physics)
    : TickEntitySystem(core, CoreMatcher.DynamicRigidBody)
{
    protected override void ExecuteOnEach(CoreEntity body)
    {
        var transform = body.Transform.Value;
        transform.Position += body.Velocity.Value;
        physics.ReplaceTransform(Core, body, transform);
    }
}
