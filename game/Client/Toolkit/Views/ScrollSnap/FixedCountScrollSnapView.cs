using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// A long list whose items are fetched when they come into view. One UI entity stands for the list and one for each
/// row; the systems behind it fill in the count and the rows' references.
/// </summary>
public abstract class FixedCountScrollSnapView
    : UIListenerBaseBehaviour,
        IEntityIdForIndexProvider<UIEntityId>,
        ITotalCountStateListener,
        IUpdatable
{
    const int FirstPageSize = 10;

    public BoolViews FirstElementVisible = new();
    public BoolViews LastElementVisible = new();
    public RequestedComponentViewClass Requested = new();
    public TotalCountComponentViewClass TotalCount = new();

    /// <summary>Whether the server has said that there are no rows. Before its answer nobody knows.</summary>
    public BoolViews IsKnownToBeEmpty = new();
    public bool Invert;
    public float EstimatedElementSize = 100;
    public float Padding;
    public string AssetPath = "";

    protected UIEntityId entityId;

    /// <inheritdoc cref="ChildViewsBehaviour.Item"/>
    public Template? Item { get; set; }

    static UIContext UI => ViewContexts.UI;

    /// <summary>The view of the scroll rect; by default of the one around this object.</summary>
    public GenericScrollRectScrollSnapViewBase View
    {
        get => field ??= GenericScrollRectScrollSnapViewBase.Around(SceneObject);
        set;
    }

    /// <summary>The object that holds the rows; by default the content of the scroll rect.</summary>
    public Transform? ElementParent { get; set; }

    protected int Count => Model.Count;

    GenericScrollSnap Model =>
        field ??= View.InitializeScrollSnapModel(
            new AsyncPoolScrollSnapFactory<UIEntityId>(
                _ => DMShared.AssetPath.FromPath(Item is null ? AssetPath : PooledTemplates.PathOf(Item)),
                static _ => typeof(FixedCountScrollSnapElementView),
                ElementParent ?? View.Content,
                EstimatedElementSize,
                this,
                Invert
            ),
            Padding,
            smoothTime: 0.2f
        );

    public void MoveToFirst() => Model.MoveTo(0);

    public void JumpToFirst() => Model.JumpTo(0);

    public void MoveToLast() => Model.MoveTo(Model.LastIndex);

    public void MoveTo(int index) => Model.MoveTo(Model.ClampIndex(index));

    [SceneIgnore]
    public virtual void DoUpdate() => Model.DoUpdate();

    /// <summary>Has all rows fetched anew, unless a request is under way.</summary>
    public void RefreshData()
    {
        if (UI.TryGetEntityWithId(entityId) is not { HasUpdateRequest: false })
            return;
        foreach (var row in UI.GetEntitiesWithPartOfFixedCountScrollSnap(entityId))
        {
            if (row.HasReference)
                row.RemoveReference();
        }
    }

    public UIEntityId RequireEntityIdForIndex(int index)
    {
        ShowEnds(index, isVisible: true);
        var row = UI.TryGetEntityWithFixedCountScrollSnapIndex(entityId, index);
        if (row is null or { IsDestroy: true })
        {
            // The index of rows allows only one for each place, so the old row must leave it first.
            row?.RemoveIndex();
            row = UI.CreateEntity();
            row.AddPartOfFixedCountScrollSnap(entityId);
            row.AddDependency(entityId);
            row.AddIndex(index);
        }
        row.IsRequested = true;
        return row.id;
    }

    /// <summary>
    /// Notes that a row is out of view. It keeps its entity and its data, for when it comes back.
    /// </summary>
    public void ReleaseEntityId(UIEntityId entityId, int index)
    {
        ShowEnds(index, isVisible: false);
        UI.TryGetEntityWithId(entityId)?.IsRequested = false;
    }

    public virtual void TotalCountChanged(int newValue)
    {
        UpdateCount(newValue);
        TotalCount.TotalCountChanged(newValue);
        IsKnownToBeEmpty.Value = newValue == 0;
    }

    public virtual void TotalCountRemoved()
    {
        UpdateCount(0);
        TotalCount.TotalCountRemoved();
        IsKnownToBeEmpty.Clear();
    }

    public override void CleanUp()
    {
        Model.Reset();
        Views.Clear(LastElementVisible, IsKnownToBeEmpty);
        if (UI.TryGetEntityWithId(entityId) is { } list)
        {
            CleanUpEntity(list);
            list.IsDestroy = true;
        }
        entityId = UIEntityId.Empty;
    }

    /// <summary>Keeps the same rows in sight after so many new ones have come before them.</summary>
    protected void JumpBy(int rows) => Model.JumpToPosition(Model.Position + Model.GetPositionForIndex(rows));

    /// <summary>Marks the list's entity for the systems that answer it.</summary>
    protected abstract void InitializeEntity(UIEntity entity);

    protected abstract void CleanUpEntity(UIEntity entity);

    protected virtual void UpdateCount(int count)
    {
        Model.SetCount(count);

        // With another count, another row is the last one, without any row coming or going.
        LastElementVisible.Value =
            UI.TryGetEntityWithFixedCountScrollSnapIndex(entityId, count - 1)?.IsRequested == true;
    }

    protected override void Initialize(IListenerHandle listener)
    {
        View.Invert = Invert;
        Model.Reset();
        var list = UI.CreateEntity();
        entityId = list.id;
        InitializeEntity(list);
        list.AddUpdateRequest(0, FirstPageSize);
        Requested.SetupListener(entityId, listener);
        listener.ReplaceTotalCountStateListener(entityId, this);
    }

    void ShowEnds(int index, bool isVisible)
    {
        if (index == 0)
            FirstElementVisible.Value = isVisible;
        if (index == Model.LastIndex)
            LastElementVisible.Value = isVisible;
    }
}
