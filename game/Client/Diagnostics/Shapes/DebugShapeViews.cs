/*
 * Follows the shape components of the core entities with two layers of views. A group view
 * registers for one kind of component without naming an entity, picks its entities with a matcher,
 * and hands the ids it is told about to ComponentAddedOrRemoved. Its child type registers for a
 * single entity and passes that entity's shape on to Shape2DViews, or to BoundsViews for bounds.
 * The group layer therefore deals with which entities have a shape, and the child layer with what
 * the shape currently is.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

// The invisible shapes of the board. Each kind has a view of all entities that have it, and one for each of them. Only
// the listener interfaces, which the generator writes for each component, keep the pairs from being one.

/// <summary>Has a child for each entity with a component of that kind.</summary>
public abstract class DebugShapesView<TChild, TListener> : CoreEntityGroupStateView<TChild>
    where TChild : CoreEntityStateView
    where TListener : IListenerBase
{
    /// <summary>
    /// No entity id is passed, unlike in the registration of the child views, so this one listener
    /// stands for the whole kind.
    /// </summary>
    protected override void InitializeListener(IListenerHandle listener) =>
        listener.ReplaceListener(typeof(TListener), (IListenerBase)this);
}

/// <summary>Shows the shape of its entity, and none once the entity has lost it.</summary>
public abstract class DebugShapeView<TListener> : CoreEntityStateView
    where TListener : IListenerBase
{
    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        // The base gets the same id and handle before this view registers under TListener. The
        // interface type is part of the registration, which is why a collider view and a hitbox
        // view can listen to the same entity.
        base.InitializeListener(identifier, listener);
        listener.ReplaceListener(identifier, typeof(TListener), (IListenerBase)this);
    }

    protected override void CleanUp()
    {
        // Clearing is done here once for the subclasses, none of which overrides CleanUp. It
        // covers the case in which the view ends before its entity has lost the shape.
        base.CleanUp();
        Views.ClearAllOf(this);
    }
}

/// <summary>
/// Three things have to name the same component: the child type, the event listener interface and
/// the matcher. If one of them differed, the view would be told about one kind of entity and look
/// for another.
/// </summary>
public sealed class DebugAttackRangesView
    : DebugShapesView<DebugAttackRangeViewBehaviour, IAttackRangeEventListener>,
        IAttackRangeEventListener
{
    /// <summary>
    /// Additions and removals arrive through the same call, and the ids do not say which of the two
    /// happened.
    /// </summary>
    public void AttackRangeAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.AttackRange;
}

public sealed class DebugAttackRangeViewBehaviour : DebugShapeView<IAttackRangeStateListener>, IAttackRangeStateListener
{
    public Shape2DViews attackRangeViews = new();

    /// <summary>
    /// A change carries the complete new shape, so it replaces the old value and nothing has to be
    /// merged.
    /// </summary>
    public void AttackRangeChanged(Shape2D newShape) => attackRangeViews.Value = newShape;

    public void AttackRangeRemoved() => attackRangeViews.Clear();
}

public sealed class DebugCollidersView
    : DebugShapesView<DebugColliderViewBehaviour, IColliderEventListener>,
        IColliderEventListener
{
    public void ColliderAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    /// <summary>
    /// The matcher asks only for the component itself, so an entity belongs to the group whatever
    /// else it has.
    /// </summary>
    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.Collider;
}

public sealed class DebugColliderViewBehaviour : DebugShapeView<IColliderStateListener>, IColliderStateListener
{
    public Shape2DViews colliderViews = new();

    public void ColliderChanged(Shape2D newShape) => colliderViews.Value = newShape;

    public void ColliderRemoved() => colliderViews.Clear();
}

/// <summary>
/// Despite the singular name this is the view of the whole group, and the Behaviour class below it
/// is the one for a single entity.
/// </summary>
public sealed class DebugDetectionRangeView
    : DebugShapesView<DebugDetectionRangeViewBehaviour, IDetectionRangeEventListener>,
        IDetectionRangeEventListener
{
    public void DetectionRangeAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.DetectionRange;
}

public sealed class DebugDetectionRangeViewBehaviour
    : DebugShapeView<IDetectionRangeStateListener>,
        IDetectionRangeStateListener
{
    public Shape2DViews detectionRangeViews = new();

    public void DetectionRangeChanged(Shape2D newShape) => detectionRangeViews.Value = newShape;

    /// <summary>
    /// Removal clears the views instead of assigning an empty shape, so no value is left to be
    /// drawn.
    /// </summary>
    public void DetectionRangeRemoved() => detectionRangeViews.Clear();
}

public sealed class DebugHitboxesView
    : DebugShapesView<DebugHitboxViewBehaviour, IHitboxEventListener>,
        IHitboxEventListener
{
    public void HitboxAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.Hitbox;
}

public sealed class DebugHitboxViewBehaviour : DebugShapeView<IHitboxStateListener>, IHitboxStateListener
{
    public Shape2DViews hitboxViews = new();

    public void HitboxChanged(Shape2D newShape) => hitboxViews.Value = newShape;

    public void HitboxRemoved() => hitboxViews.Clear();
}

public sealed class DebugInputCollidersView
    : DebugShapesView<DebugInputColliderViewBehaviour, IInputColliderEventListener>,
        IInputColliderEventListener
{
    /// <summary>
    /// Input colliders have a listener and a matcher of their own, so an entity's ordinary collider
    /// does not bring it into this group.
    /// </summary>
    public void InputColliderAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.InputCollider;
}

public sealed class DebugInputColliderViewBehaviour
    : DebugShapeView<IInputColliderStateListener>,
        IInputColliderStateListener
{
    public Shape2DViews inputColliderViews = new();

    public void InputColliderChanged(Shape2D newShape) => inputColliderViews.Value = newShape;

    public void InputColliderRemoved() => inputColliderViews.Clear();
}

public sealed class DebugLightAreasView
    : DebugShapesView<DebugLightAreaViewBehaviour, ILightAreaEventListener>,
        ILightAreaEventListener
{
    public void LightAreaAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.LightArea;
}

public sealed class DebugLightAreaViewBehaviour : DebugShapeView<ILightAreaStateListener>, ILightAreaStateListener
{
    public Shape2DViews lightAreaViews = new();

    public void LightAreaChanged(Shape2D newShape) => lightAreaViews.Value = newShape;

    public void LightAreaRemoved() => lightAreaViews.Clear();
}

/// <summary>
/// Bounds follow the same pattern as the shapes, and only the child differs, as it holds a Bounds
/// value.
/// </summary>
public sealed class DebugBoundsView
    : DebugShapesView<DebugBoundsViewBehaviour, IBoundsEventListener>,
        IBoundsEventListener
{
    public void BoundsAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.Bounds;
}

public sealed class DebugBoundsViewBehaviour : DebugShapeView<IBoundsStateListener>, IBoundsStateListener
{
    /// <summary>
    /// BoundsViews is built for BoundsView and Bounds, so Shape2D views cannot be attached here.
    /// </summary>
    public BoundsViews boundsViews = new();

    public void BoundsChanged(Bounds newValue) => boundsViews.Value = newValue;

    public void BoundsRemoved() => boundsViews.Clear();
}
