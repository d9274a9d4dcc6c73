/*
 * Links a list item to the survivor behind it. DragDroppables resolves UI items to meta entities,
 * and the abstract card uses it for selection, taps and drags. Subclasses only decide which
 * survivors are selectable and how to answer a tap on the others.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

static class DragDroppables
{
    public static UIEntity? Picked => UI.GetGroup(UIMatcher.Selected).FirstOrDefault();

    public static MetaEntity? MetaOf(UIEntityId item) =>
        UI.TryGetEntityWithId(item) is { HasDragDroppableMetaInfo: true } found
            ? Meta.TryGetEntityWithId(found.DragDroppableMetaInfo.MetaEntityId)
            : null;
}

public abstract class DraggableSurvivorTemplateView : DraggableElementViewBase
{
    MetaEntity? Survivor =>
        UI.TryGetEntityWithId(ValueEntityId) is { IsDragDroppableInfo: true }
            ? DragDroppables.MetaOf(ValueEntityId)
            : null;

    /// <summary>
    /// Without a survivor the filter isn't called, so subclasses receive an existing entity.
    /// </summary>
    protected override bool IsSelectable => Survivor is { } survivor && FilterSelectable(survivor);

    protected abstract bool FilterSelectable(MetaEntity survivor);

    protected override void SetUp(UIEntityId identifier, IListenerHandle listener) { }

    protected override void HandleNotSelectableClick() => HandleNotSelectableClick(Survivor?.id ?? MetaEntityId.Empty);

    protected virtual void HandleNotSelectableClick(MetaEntityId survivor) { }

    protected override void OnEventBeginDrag(PointerEventData eventData) =>
        DragLayer.TakeOver<DraggedObjectViewBase<MetaEntity>>(eventData, DraggedMould).Initialize(ValueEntityId);

    /// <summary>
    /// Tapping the picked card again sends UIEntityId.Empty instead of its id, which makes the tap
    /// a toggle.
    /// </summary>
    protected override void OnEventClick(PointerEventData eventData) =>
        NewAction()
            .AddSelectDragDroppableInfoAction(
                DragDroppables.Picked?.id == ValueEntityId ? UIEntityId.Empty : ValueEntityId
            );
}
