namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A group as a list in the scroll rect around it, on whose content it sits.</summary>
public abstract class ScrollSnapGroupViewBase<TEntity, TEntityId>
    : EntityGroupStateViewBaseBase<TEntity, TEntityId>,
        IUpdatable
    where TEntity : IdEntity<TEntityId>
    where TEntityId : struct, IEntityId<TEntityId>
{
    /// <summary>The object with the scroll rect, if that isn't around this view.</summary>
    public SceneObject? ScrollRectScrollSnapSceneObject;
    public bool Invert;
    public float EstimatedElementSize = 100;
    public float Padding;

    protected abstract ScrollRectScrollSnapViewBase View { get; }
    protected abstract IScrollSnap Model { get; }
    protected SceneObject ScrollRectPlace => ScrollRectScrollSnapSceneObject ?? SceneObject;

    [SceneIgnore]
    public virtual void DoUpdate() => Model.DoUpdate();

    protected virtual AssetPath GetAssetPath(TEntityId entity) => AssetPath.FromPath(ItemPath);

    protected void ResetScrollSnap() => Model.Reset();

    protected override void OnEnable()
    {
        UpdateManager.AddSafeUpdateListener(this);
        View.Invert = Invert;
        ResetScrollSnap();
        base.OnEnable();
    }

    protected override void OnDisable()
    {
        UpdateManager.RemoveSafeUpdateListener(this);
        base.OnDisable();
    }
}
