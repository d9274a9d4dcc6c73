using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

// The invisible shapes of the board. Each kind has a view of all entities that have it, and one for each of them.

public sealed class DebugAttackRangesView
    : CoreEntityGroupStateView<DebugAttackRangeViewBehaviour>,
        IAttackRangeEventListener
{
    public void AttackRangeAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.AttackRange;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.ReplaceAttackRangeEventListener(this);
}

public sealed class DebugAttackRangeViewBehaviour : CoreEntityStateView, IAttackRangeStateListener
{
    public Shape2DViews attackRangeViews = new();

    public void AttackRangeChanged(Shape2D newShape) => attackRangeViews.Value = newShape;

    public void AttackRangeRemoved() => attackRangeViews.Value = Shape2D.Empty;

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.ReplaceAttackRangeStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        attackRangeViews.Clear();
    }
}

public sealed class DebugCollidersView : CoreEntityGroupStateView<DebugColliderViewBehaviour>, IColliderEventListener
{
    public void ColliderAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.Collider;

    protected override void InitializeListener(IListenerHandle listener) => listener.ReplaceColliderEventListener(this);
}

public sealed class DebugColliderViewBehaviour : CoreEntityStateView, IColliderStateListener
{
    public Shape2DViews colliderViews = new();

    public void ColliderChanged(Shape2D newShape) => colliderViews.Value = newShape;

    public void ColliderRemoved() => colliderViews.Value = Shape2D.Empty;

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.ReplaceColliderStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        colliderViews.Clear();
    }
}

public sealed class DebugDetectionRangeView
    : CoreEntityGroupStateView<DebugDetectionRangeViewBehaviour>,
        IDetectionRangeEventListener
{
    public void DetectionRangeAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.DetectionRange;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.ReplaceDetectionRangeEventListener(this);
}

public sealed class DebugDetectionRangeViewBehaviour : CoreEntityStateView, IDetectionRangeStateListener
{
    public Shape2DViews detectionRangeViews = new();

    public void DetectionRangeChanged(Shape2D newShape) => detectionRangeViews.Value = newShape;

    public void DetectionRangeRemoved() => detectionRangeViews.Value = Shape2D.Empty;

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.ReplaceDetectionRangeStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        detectionRangeViews.Clear();
    }
}

public sealed class DebugHitboxesView : CoreEntityGroupStateView<DebugHitboxViewBehaviour>, IHitboxEventListener
{
    public void HitboxAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.Hitbox;

    protected override void InitializeListener(IListenerHandle listener) => listener.ReplaceHitboxEventListener(this);
}

public sealed class DebugHitboxViewBehaviour : CoreEntityStateView, IHitboxStateListener
{
    public Shape2DViews hitboxViews = new();

    public void HitboxChanged(Shape2D newShape) => hitboxViews.Value = newShape;

    public void HitboxRemoved() => hitboxViews.Value = Shape2D.Empty;

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.ReplaceHitboxStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        hitboxViews.Clear();
    }
}

public sealed class DebugInputCollidersView
    : CoreEntityGroupStateView<DebugInputColliderViewBehaviour>,
        IInputColliderEventListener
{
    public void InputColliderAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.InputCollider;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.ReplaceInputColliderEventListener(this);
}

public sealed class DebugInputColliderViewBehaviour : CoreEntityStateView, IInputColliderStateListener
{
    public Shape2DViews inputColliderViews = new();

    public void InputColliderChanged(Shape2D newShape) => inputColliderViews.Value = newShape;

    public void InputColliderRemoved() => inputColliderViews.Value = Shape2D.Empty;

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.ReplaceInputColliderStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        inputColliderViews.Clear();
    }
}

public sealed class DebugLightAreasView : CoreEntityGroupStateView<DebugLightAreaViewBehaviour>, ILightAreaEventListener
{
    public void LightAreaAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.LightArea;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.ReplaceLightAreaEventListener(this);
}

public sealed class DebugLightAreaViewBehaviour : CoreEntityStateView, ILightAreaStateListener
{
    public Shape2DViews lightAreaViews = new();

    public void LightAreaChanged(Shape2D newShape) => lightAreaViews.Value = newShape;

    public void LightAreaRemoved() => lightAreaViews.Value = Shape2D.Empty;

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.ReplaceLightAreaStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        lightAreaViews.Clear();
    }
}

public sealed class DebugBoundsView : CoreEntityGroupStateView<DebugBoundsViewBehaviour>, IBoundsEventListener
{
    public void BoundsAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<CoreEntity> GetMatcher() => CoreMatcher.Bounds;

    protected override void InitializeListener(IListenerHandle listener) => listener.ReplaceBoundsEventListener(this);
}

public sealed class DebugBoundsViewBehaviour : CoreEntityStateView, IBoundsStateListener
{
    public BoundsViews boundsViews = new();

    public void BoundsChanged(Bounds newValue) => boundsViews.Value = newValue;

    public void BoundsRemoved() => boundsViews.Value = default;

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.ReplaceBoundsStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        boundsViews.Clear();
    }
}
