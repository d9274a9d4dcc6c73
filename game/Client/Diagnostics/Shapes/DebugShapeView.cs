/*
 * Connects one entity's shape component to the views that display it. The generic base registers
 * itself as listener for its entity under the interface given as TListener. The sealed classes
 * implement that interface: a change assigns the new value to their views, a removal clears them.
 * CleanUp clears what is still shown when the view itself goes away.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows the shape of its entity, and none once the entity has lost it.</summary>
public abstract class DebugShapeView<TListener> : CoreEntityStateView
    where TListener : IListenerBase
{
    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        // The base runs first, then this view is registered under TListener for this entity alone.
        // A class cannot inherit from its own type parameter, so a subclass has to name the same
        // interface twice, as type argument and as implemented interface. The cast only tests for
        // IListenerBase, so a mismatch between the two would not show here.
        base.InitializeListener(identifier, listener);
        listener.ReplaceListener(identifier, typeof(TListener), (IListenerBase)this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        // A view can be cleaned up while its entity still has the component, in which case no
        // Removed call has emptied the views.
        Views.ClearAllOf(this);
    }
}

public sealed class DebugAttackRangeViewBehaviour : DebugShapeView<IAttackRangeStateListener>, IAttackRangeStateListener
{
    public Shape2DViews attackRangeViews = new();

    public void AttackRangeChanged(Shape2D newShape) => attackRangeViews.Value = newShape;

    public void AttackRangeRemoved() => attackRangeViews.Clear();
}

public sealed class DebugColliderViewBehaviour : DebugShapeView<IColliderStateListener>, IColliderStateListener
{
    public Shape2DViews colliderViews = new();

    public void ColliderChanged(Shape2D newShape) => colliderViews.Value = newShape;

    public void ColliderRemoved() => colliderViews.Clear();
}

public sealed class DebugDetectionRangeViewBehaviour
    : DebugShapeView<IDetectionRangeStateListener>,
        IDetectionRangeStateListener
{
    public Shape2DViews detectionRangeViews = new();

    public void DetectionRangeChanged(Shape2D newShape) => detectionRangeViews.Value = newShape;

    public void DetectionRangeRemoved() => detectionRangeViews.Clear();
}

public sealed class DebugHitboxViewBehaviour : DebugShapeView<IHitboxStateListener>, IHitboxStateListener
{
    public Shape2DViews hitboxViews = new();

    public void HitboxChanged(Shape2D newShape) => hitboxViews.Value = newShape;

    public void HitboxRemoved() => hitboxViews.Clear();
}

public sealed class DebugInputColliderViewBehaviour
    : DebugShapeView<IInputColliderStateListener>,
        IInputColliderStateListener
{
    public Shape2DViews inputColliderViews = new();

    public void InputColliderChanged(Shape2D newShape) => inputColliderViews.Value = newShape;

    public void InputColliderRemoved() => inputColliderViews.Clear();
}

public sealed class DebugLightAreaViewBehaviour : DebugShapeView<ILightAreaStateListener>, ILightAreaStateListener
{
    public Shape2DViews lightAreaViews = new();

    public void LightAreaChanged(Shape2D newShape) => lightAreaViews.Value = newShape;

    public void LightAreaRemoved() => lightAreaViews.Clear();
}

/// <summary>
/// The value is a Bounds rather than a Shape2D, so it needs BoundsViews, but the flow from listener
/// to views is the same.
/// </summary>
public sealed class DebugBoundsViewBehaviour : DebugShapeView<IBoundsStateListener>, IBoundsStateListener
{
    public BoundsViews boundsViews = new();

    public void BoundsChanged(Bounds newValue) => boundsViews.Value = newValue;

    public void BoundsRemoved() => boundsViews.Clear();
}
