/*
 * Keeps the transform and height of entities in step with the parents they hang on. Each value is
 * worked out afresh from the parent's value and the entity's local one, by the Hierarchy helpers.
 * Separate systems react to a changed local value, a changed parent value and a changed parent
 * link. Only the systems for children walk down the tree, and they drop the changes they caused
 * themselves. Parent links must not form a circle, as the walks would not end.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(HierarchyTransformFeature), typeof(HierarchyHeightFeature))]
public sealed partial class HierarchyFeature : Feature;

[Children(
    typeof(ChangeTransformOfEntityOnLocalTransformIsChangedSystem),
    typeof(ChangeTransformOfChildrenWhenTransformOfEntityIsChangedSystem),
    typeof(ChangeTransformOfEntityWhenChildOfIsChangedSystem),
    typeof(TransformAttackRangeShapeFeature),
    typeof(TransformColliderShapeFeature),
    typeof(TransformHitboxShapeFeature),
    typeof(TransformInputColliderShapeFeature),
    typeof(TransformLightAreaShapeFeature),
    typeof(TransformShapeEffectTriggerShapeFeature),
    typeof(TransformDetectionRangeShapeFeature)
)]
public sealed partial class HierarchyTransformFeature : Feature;

/// <summary>
/// Writes only the entity itself; its descendants are left to the system that comes next in the
/// feature.
/// </summary>
public sealed class ChangeTransformOfEntityOnLocalTransformIsChangedSystem(CoreContext core, IPhysicsService physics)
    : AddedSystem(core, CoreMatcher.LocalTransform)
{
    protected override void ExecuteOnEach(CoreEntity entity) => Hierarchy.UpdateTransform(Core, physics, entity);
}

/// <summary>Level by level, so that each descendant is written once, after its parent.</summary>
public sealed class ChangeTransformOfChildrenWhenTransformOfEntityIsChangedSystem(
    CoreContext core,
    IPhysicsService physics
) : EntityCollectionReactiveSystem<CoreEntity, CoreContext>(core)
{
    /// <summary>
    /// The ids of this run's changed entities, for a quick test whether an ancestor is among them.
    /// </summary>
    readonly HashSet<CoreEntityId> moved = [];
    /// <summary>
    /// Keeps the lists of each level for reuse in later runs.
    /// </summary>
    readonly ResettablePool<ClearableList<CoreEntity>> levels = new();

    protected override IMatcher<CoreEntity> Matcher => CoreMatcher.Transform;
    protected override bool UseMatcherFilter => true;

    protected override void Execute(List<CoreEntity> entities)
    {
        // The set must be complete before the next loop, as an ancestor can come later in the list
        // than its descendant.
        moved.Clear();
        foreach (var entity in entities)
            moved.Add(entity.id);

        levels.Reset();
        var level = levels.Get();
        foreach (var entity in entities)
        {
            // Only the topmost changed entities start a walk. If A, its child B and its grandchild
            // C have all changed, A alone starts it, and B and C are reached through A.
            if (!HasMovedAncestor(entity))
                AddChildren(entity, level);
        }

        while (level.Count > 0)
        {
            // Children are gathered in a second list because the current one is being enumerated.
            // The walk ends at the first level without entities.
            var below = levels.Get();
            foreach (var child in level)
            {
                // The child must be written before the next level is handled, since its own
                // children read its transform.
                Hierarchy.UpdateTransform(context, physics, child);
                AddChildren(child, below);
            }
            level = below;
        }

        // Ignore our own changes, or this system triggers itself.
        Clear();
    }

    /// <summary>
    /// Climbs the whole chain, because a changed grandparent reaches this entity even if the parent
    /// between them hasn't changed.
    /// </summary>
    bool HasMovedAncestor(CoreEntity entity) =>
        Hierarchy.ParentOf(context, entity) is { } parent && (moved.Contains(parent.id) || HasMovedAncestor(parent));

    void AddChildren(CoreEntity parent, List<CoreEntity> level)
    {
        foreach (var child in context.GetEntitiesWithChildOf(parent.id))
            level.Add(child);
    }
}

public sealed class ChangeTransformOfEntityWhenChildOfIsChangedSystem(CoreContext core, IPhysicsService physics)
    : AddedSystem(core, CoreMatcher.ChildOf)
{
    protected override void ExecuteOnEach(CoreEntity entity) => Hierarchy.UpdateTransform(Core, physics, entity);
}

[Children(
    typeof(ChangeHeightOfEntityOnLocalHeightIsChangedSystem),
    typeof(ChangeHeightOfChildrenWhenHeightOfEntityIsChangedSystem),
    typeof(ChangeHeightOfEntityWhenChildOfIsChangedSystem)
)]
public sealed partial class HierarchyHeightFeature : Feature;

public sealed class ChangeHeightOfEntityOnLocalHeightIsChangedSystem(CoreContext core)
    : ChangedSystem(core, CoreMatcher.LocalHeight)
{
    protected override void ExecuteOnEach(CoreEntity entity) => Hierarchy.UpdateHeight(Core, entity);
}

public sealed class ChangeHeightOfChildrenWhenHeightOfEntityIsChangedSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.Height)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        UpdateDescendants(entity);

        // Ignore our own changes, or this system triggers itself.
        Clear();
    }

    /// <summary>
    /// Depth first, each child before its own children, which read its height. An entity below two
    /// changed ancestors is written more than once, but ends up right because UpdateHeight never
    /// adds to the entity's own old height.
    /// </summary>
    void UpdateDescendants(CoreEntity parent)
    {
        foreach (var child in Core.GetEntitiesWithChildOf(parent.id))
        {
            Hierarchy.UpdateHeight(Core, child);
            UpdateDescendants(child);
        }
    }
}

public sealed class ChangeHeightOfEntityWhenChildOfIsChangedSystem(CoreContext core)
    : ChangedSystem(core, CoreMatcher.ChildOf)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        // UpdateHeight always writes a height, so without this check being attached would give one
        // to entities that have no use for it.
        if (entity.HasHeight || entity.HasLocalHeight)
            Hierarchy.UpdateHeight(Core, entity);
    }
}

static class Hierarchy
{
    /// <summary>
    /// Null both without a parent link and when the linked entity can't be found; callers then
    /// treat the entity as a root.
    /// </summary>
    public static CoreEntity? ParentOf(CoreContext core, CoreEntity entity) =>
        entity.HasChildOf ? core.TryGetEntityWithId(entity.ChildOf.ParentEntityId) : null;

    /// <summary>
    /// Without a local transform the entity takes over its parent's. Without a parent transform the
    /// local one counts as the world transform, and with neither nothing is written.
    /// </summary>
    public static void UpdateTransform(CoreContext core, IPhysicsService physics, CoreEntity entity)
    {
        if (ParentOf(core, entity) is { HasTransform: true } parent)
        {
            var above = parent.Transform.Value;
            physics.ReplaceTransform(
                core,
                entity,
                entity.HasLocalTransform ? entity.LocalTransform.Value * above : above
            );
        }
        else if (entity.HasLocalTransform)
        {
            physics.ReplaceTransform(core, entity, entity.LocalTransform.Value);
        }
    }

    /// <summary>
    /// A missing part counts as 0: parent height 2 and local height 0.5 give 2.5, without a parent
    /// 0.5, and with neither 0.
    /// </summary>
    public static void UpdateHeight(CoreContext core, CoreEntity entity)
    {
        var ground = ParentOf(core, entity) is { HasHeight: true } parent ? parent.Height.Value : 0;
        entity.ReplaceHeight(ground + (entity.HasLocalHeight ? entity.LocalHeight.Value : 0));
    }
}
