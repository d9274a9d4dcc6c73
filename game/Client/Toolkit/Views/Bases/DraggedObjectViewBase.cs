using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Marks an object on which a dragged element can be dropped.</summary>
public interface IDropTarget;

/// <summary>The object that follows the finger while an element of a list is dragged. Its end is the drop.</summary>
public abstract class DraggedObjectViewBase<TEntity> : DragDropClickBase
    where TEntity : class
{
    IListenerHandle? listener;

    public UIEntityId DraggedEntityId
    {
        get;
        private set
        {
            field = value;
            OnValueUpdated();
        }
    }

    public void Initialize(UIEntityId identifier)
    {
        SetUp(identifier, ListenerHandles.Take(ref listener));
        DraggedEntityId = identifier;
    }

    /// <summary>Called while the object is over a drop target.</summary>
    public abstract void OnEventDrag(PointerEventData eventData, SceneObject target);

    public abstract void OnEventEndDrag(PointerEventData eventData);

    protected abstract void SetUp(UIEntityId identifier, IListenerHandle listener);

    protected abstract void OnValueUpdated();

    protected virtual bool Filter(TEntity? entity) => entity is not null;

    protected IListenerHandle? GetListener() => listener;

    public override void HandleDrag(PointerEventData eventData)
    {
        if (eventData.Hovered?.GetInParents<IDropTarget>() is SceneElement target)
            OnEventDrag(eventData, target.SceneObject);
    }

    public override void HandleEndDrag(PointerEventData eventData)
    {
        OnEventEndDrag(eventData);
        Singletons.Camera?.EnableDrag = true;
        Destroy(SceneObject);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        NewAction().AddDropAction(DraggedEntityId);
        ListenerHandles.Return(ref listener);
        DraggedEntityId = UIEntityId.Empty;
    }
}
