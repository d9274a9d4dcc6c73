/*
 * Keeps one group view for each kind of debug shape, with child views for the entities that have
 * it. The generic base registers the view under its event listener interface, and GetMatcher tells
 * the inherited group logic which entities belong to it. When the component is added or removed,
 * the listener method passes the entity ids to ComponentAddedOrRemoved. The shapes themselves do
 * not pass through here, since the child views listen for those.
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
    /// The cast goes to IListenerBase because this class cannot implement TListener itself. A
    /// subclass has to implement the interface it passes as TListener, or the registered type would
    /// promise methods that the object lacks.
    /// </summary>
    protected override void InitializeListener(IListenerHandle listener) =>
        listener.ReplaceListener(typeof(TListener), (IListenerBase)this);
}

/// <summary>
/// To add a kind, supply a child view, its event listener interface and the matcher of the same
/// component.
/// </summary>
public sealed class DebugAttackRangesView
    : DebugShapesView<DebugAttackRangeViewBehaviour, IAttackRangeEventListener>,
        IAttackRangeEventListener
{
    /// <summary>
    /// The method name is dictated by the listener interface, so each kind needs this small bridge
    /// to the shared handler.
    /// </summary>
    public void AttackRangeAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.AttackRange;
}

public sealed class DebugCollidersView
    : DebugShapesView<DebugColliderViewBehaviour, IColliderEventListener>,
        IColliderEventListener
{
    public void ColliderAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.Collider;
}

public sealed class DebugDetectionRangeView
    : DebugShapesView<DebugDetectionRangeViewBehaviour, IDetectionRangeEventListener>,
        IDetectionRangeEventListener
{
    public void DetectionRangeAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.DetectionRange;
}

public sealed class DebugHitboxesView
    : DebugShapesView<DebugHitboxViewBehaviour, IHitboxEventListener>,
        IHitboxEventListener
{
    public void HitboxAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.Hitbox;
}

public sealed class DebugInputCollidersView
    : DebugShapesView<DebugInputColliderViewBehaviour, IInputColliderEventListener>,
        IInputColliderEventListener
{
    public void InputColliderAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.InputCollider;
}

public sealed class DebugLightAreasView
    : DebugShapesView<DebugLightAreaViewBehaviour, ILightAreaEventListener>,
        ILightAreaEventListener
{
    public void LightAreaAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.LightArea;
}

public sealed class DebugBoundsView
    : DebugShapesView<DebugBoundsViewBehaviour, IBoundsEventListener>,
        IBoundsEventListener
{
    public void BoundsAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    /// <summary>
    /// The matcher has to stay in step with IBoundsEventListener, which reports changes of the same
    /// component.
    /// </summary>
    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.Bounds;
}
