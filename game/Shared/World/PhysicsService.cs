/*
 * Keeps an entity's world shapes, bounds, grid entries and path costs in line with its transform
 * and flags. Callers go through ReplaceTransform or ReplaceGridPosition, which place each local
 * shape the entity has, or through the single Replace, Remove and Set methods. Shapes come before
 * bounds, since the bounds are built from the collider and hitbox. Changes that affect the cost
 * field take the entity's costs out under its old state and, where it can still be an obstacle,
 * put them back under the new one.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The only writer of world shapes, bounds, both spatial grids and the cost field.</summary>
public interface IPhysicsService
{
    /// <summary>Moves a resting entity with all its shapes. A dynamic body gets its shapes in its own tick.</summary>
    void ReplaceTransform(CoreContext coreContext, CoreEntity entity, Transform2D transform);

    void SetRigidBody(CoreEntity entity, bool isRigidBody, bool isDynamicRigidBody);
    void ReplaceAttackRange(CoreEntity entity);
    void RemoveAttackRange(CoreEntity entity);
    void ReplaceHitbox(CoreEntity entity);
    void RemoveHitbox(CoreEntity entity);
    void ReplaceInputCollider(CoreEntity entity);
    void RemoveInputCollider(CoreEntity entity);
    void ReplaceDetectionRange(CoreEntity entity);
    void ReplaceLightArea(CoreEntity entity);
    void ReplaceShapeEffectTrigger(CoreEntity entity);
    void ReplaceBounds(CoreEntity entity);
    void RemoveBounds(CoreEntity entity);

    /// <summary>A lifted building doesn't block the way.</summary>
    void SetIsLifted(CoreContext coreContext, CoreEntity entity, bool isLifted);

    void RemoveCollider(CoreContext coreContext, CoreEntity entity);
    void SetIsStaticCollider(CoreContext coreContext, CoreEntity entity, bool isStaticCollider);
    void ReplaceCollider(CoreContext coreContext, CoreEntity entity);

    /// <summary>Takes the entity out of the cost field and both grids.</summary>
    void PrepareForDestroy(CoreContext coreContext, CoreEntity entity);

    void ReplacePathfindingCosts(CoreContext coreContext, CoreEntity entity, int costs);
    void RemovePathfindingCosts(CoreContext coreContext, CoreEntity entity);

    /// <summary>
    /// Moves an entity to another cell. The position of the transform becomes the middle of the footprint.
    /// </summary>
    void ReplaceGridPosition(CoreContext coreContext, CoreEntity entity, Int2 gridPosition, Transform2D transform);

    /// <summary>Empties both spatial grids at tear-down.</summary>
    void ClearAllNodes();
}

public sealed class PhysicsService(IQuadTree<CoreEntity> entityBoundsTree, IQuadTree<CoreEntity> buildingGridTree)
    : IPhysicsService
{
    /// <summary>
    /// Gives an entity without a GridSize a tiny box around its cell coordinates, so that it can
    /// still be put into the building grid.
    /// </summary>
    const float HalfSizeWithoutFootprint = 0.001f;

    public void ReplaceTransform(CoreContext coreContext, CoreEntity entity, Transform2D transform)
    {
        entity.ReplaceTransform(transform);
        // Only the transform of a dynamic body changes here. Its shapes and bounds stay where they
        // were until they are replaced on their own.
        if (entity.IsDynamicRigidBody)
            return;

        if (entity.HasLocalDetectionRange)
            ReplaceDetectionRange(entity);
        if (entity.HasLocalHitbox)
            ReplaceHitbox(entity);
        if (entity.HasLocalAttackRange)
            ReplaceAttackRange(entity);
        if (entity.HasLocalCollider)
            ReplaceCollider(coreContext, entity);
        if (entity.HasLocalInputCollider)
            ReplaceInputCollider(entity);
        if (entity.HasLocalLightArea)
            ReplaceLightArea(entity);
        if (entity.HasLocalShapeEffectTrigger)
            ReplaceShapeEffectTrigger(entity);
        // Must stay last: ReplaceBounds reads the collider and hitbox placed above, and would
        // otherwise enclose them at their old position.
        if (entity.IsRigidBody)
            ReplaceBounds(entity);
    }

    public void ReplaceGridPosition(
        CoreContext coreContext,
        CoreEntity entity,
        Int2 gridPosition,
        Transform2D transform
    )
    {
        var box = entity.HasGridSize
            ? new Footprint(gridPosition, entity.GridSize.Value).Bounds
            : new Bounds(gridPosition.ToVector2(), HalfSizeWithoutFootprint);
        // Overwrites the caller's position; the rest of the transform is kept. The local transform
        // gets the same value as the world transform.
        transform.Position = box.center;

        entity.ReplaceGridPosition(gridPosition);
        buildingGridTree.Insert(entity, box);
        entity.ReplaceLocalTransform(transform);
        // Places the shapes and moves the path costs to the new cell.
        ReplaceTransform(coreContext, entity, transform);
    }

    public void SetRigidBody(CoreEntity entity, bool isRigidBody, bool isDynamicRigidBody)
    {
        // Sets the flags only. Bounds and the bounds tree are left as they are.
        entity.IsRigidBody = isRigidBody;
        entity.IsDynamicRigidBody = isDynamicRigidBody;
    }

    public void ReplaceAttackRange(CoreEntity entity)
    {
        // The entity must have a LocalAttackRange. ReplaceTransform checks that before it calls,
        // and direct callers have to do the same; the other shape methods have the same rule for
        // their local shapes.
        entity.ReplaceAttackRange(Placed(entity.LocalAttackRange.Shape, entity));
        entity.IsCapableToAttack = true;
    }

    public void RemoveAttackRange(CoreEntity entity)
    {
        if (entity.HasAttackRange)
            entity.RemoveAttackRange();
        // Cleared even when there was no range to remove, so the flag can't outlive the shape.
        entity.IsCapableToAttack = false;
    }

    public void ReplaceHitbox(CoreEntity entity)
    {
        entity.ReplaceHitbox(Placed(entity.LocalHitbox.Shape, entity));
        if (entity.HasAimTargetableByUnits)
            entity.InvalidateFields();
    }

    public void RemoveHitbox(CoreEntity entity)
    {
        if (entity.HasHitbox)
            entity.RemoveHitbox();
        entity.IsHittable = false;
    }

    public void ReplaceInputCollider(CoreEntity entity) =>
        entity.ReplaceInputCollider(Placed(entity.LocalInputCollider.InputShape, entity));

    public void RemoveInputCollider(CoreEntity entity)
    {
        if (entity.HasInputCollider)
            entity.RemoveInputCollider();
    }

    public void ReplaceDetectionRange(CoreEntity entity) =>
        entity.ReplaceDetectionRange(Placed(entity.LocalDetectionRange.Shape, entity));

    public void ReplaceLightArea(CoreEntity entity) =>
        entity.ReplaceLightArea(Placed(entity.LocalLightArea.Shape, entity));

    public void ReplaceShapeEffectTrigger(CoreEntity entity) =>
        entity.ReplaceShapeEffectTrigger(Placed(entity.LocalShapeEffectTrigger.Shape, entity));

    public void ReplaceBounds(CoreEntity entity)
    {
        // Starts as a point at the entity's position and grows around the shapes. An entity with
        // neither collider nor hitbox keeps the bare point.
        var box = new Bounds(entity.Transform.Value.Position);
        if (entity.HasCollider)
            box.Encapsulate(entity.Collider.Shape);
        if (entity.HasHitbox)
            box.Encapsulate(entity.Hitbox.Shape);

        entity.ReplaceBounds(box);
        // Dynamic bodies get bounds but no entry in the tree, so a query of the tree doesn't find
        // a body that has been dynamic from the start.
        if (!entity.IsDynamicRigidBody)
            entityBoundsTree.Insert(entity, box);
    }

    public void RemoveBounds(CoreEntity entity)
    {
        if (entity.HasBounds)
            entity.RemoveBounds();
        if (!entity.IsDynamicRigidBody)
            entityBoundsTree.Remove(entity);
    }

    // Each change takes the entity's costs out of the cost field first and puts them back at its end. After the change,
    // they would be taken from the wrong cells.

    public void ReplaceCollider(CoreContext coreContext, CoreEntity entity)
    {
        DecreaseCostField(coreContext, entity);
        // A flying entity gets no new collider. One it already has stays as it is, and its costs
        // go back to the same cells.
        if (!entity.IsFlying)
            entity.ReplaceCollider(Placed(entity.LocalCollider.Shape, entity));
        IncreaseCostField(coreContext, entity);
    }

    public void RemoveCollider(CoreContext coreContext, CoreEntity entity)
    {
        DecreaseCostField(coreContext, entity);
        // Nothing is put back afterwards, because an entity without a collider is no obstacle.
        if (entity.HasCollider)
            entity.RemoveCollider();
    }

    public void SetIsLifted(CoreContext coreContext, CoreEntity entity, bool isLifted)
    {
        // On lifting, this takes the costs out and the increase below does nothing. On setting
        // down it is the other way round: the entity still counts as lifted here, so only the
        // increase has an effect.
        DecreaseCostField(coreContext, entity);
        entity.IsLifted = isLifted;
        IncreaseCostField(coreContext, entity);
    }

    public void SetIsStaticCollider(CoreContext coreContext, CoreEntity entity, bool isStaticCollider)
    {
        // Works like lifting: whichever of the two calls sees the entity as an obstacle changes
        // the field, and both do if the flag stays true.
        DecreaseCostField(coreContext, entity);
        entity.IsStaticCollider = isStaticCollider;
        IncreaseCostField(coreContext, entity);
    }

    public void ReplacePathfindingCosts(CoreContext coreContext, CoreEntity entity, int costs)
    {
        // Must come before the new costs. An entity that had none is no obstacle yet, so nothing
        // is taken out; after the change it would count as one, and costs that were never added
        // would be removed.
        DecreaseCostField(coreContext, entity);
        entity.ReplacePathfindingCosts(costs);
        IncreaseCostField(coreContext, entity);
    }

    public void RemovePathfindingCosts(CoreContext coreContext, CoreEntity entity)
    {
        DecreaseCostField(coreContext, entity);
        if (entity.HasPathfindingCosts)
            entity.RemovePathfindingCosts();
    }

    /// <summary>
    /// Call it while the entity still has its collider, costs and flags. The decrease reads them to
    /// find the cells, and would skip an entity that has already lost one of them.
    /// </summary>
    public void PrepareForDestroy(CoreContext coreContext, CoreEntity entity)
    {
        DecreaseCostField(coreContext, entity);
        buildingGridTree.Remove(entity);
        entityBoundsTree.Remove(entity);
    }

    /// <summary>
    /// The cost field is not reset here.
    /// </summary>
    public void ClearAllNodes()
    {
        buildingGridTree.Clear();
        entityBoundsTree.Clear();
    }

    /// <summary>
    /// Without a transform, the local shape is used unchanged as the world shape.
    /// </summary>
    static Shape2D Placed(in Shape2D local, CoreEntity entity) =>
        entity.HasTransform ? local.Transform(entity.Transform.Value) : local;

    /// <summary>
    /// Decides for both the increase and the decrease, so the two match only if nothing it reads
    /// changes in between. Code that changes one of these flags or components has to take the costs
    /// out first. A collider that is not an axis-aligned rectangle adds no costs, whatever its
    /// PathfindingCosts say.
    /// </summary>
    static bool IsObstacle(CoreEntity entity) =>
        entity is { IsStaticCollider: true, IsLifted: false, HasPathfindingCosts: true, HasCollider: true }
        && entity.Collider.Shape.Type == Shape2D.ShapeType.AaRect;

    static void IncreaseCostField(CoreContext core, CoreEntity entity)
    {
        if (!IsObstacle(entity))
            return;

        var (field, rect) = (core.CostField.Value, entity.Collider.Shape);
        // The costs are entered under the entity's id, by which DecreaseRect later takes them out
        // again. That call gets no cost value.
        field.IncreaseRect(rect.Offset, rect.Size, entity.id.value, entity.PathfindingCosts.Value);
        // The field is changed in place and then set on the context again, so each change also
        // replaces the component.
        core.ReplaceCostField(field);
    }

    static void DecreaseCostField(CoreContext core, CoreEntity entity)
    {
        if (!IsObstacle(entity))
            return;

        // The rectangle comes from the current collider, so it must still be the one the costs
        // were added with.
        var (field, rect) = (core.CostField.Value, entity.Collider.Shape);
        field.DecreaseRect(rect.Offset, rect.Size, entity.id.value);
        core.ReplaceCostField(field);
    }
}
