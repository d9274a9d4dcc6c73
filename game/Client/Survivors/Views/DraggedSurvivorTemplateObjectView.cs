/*
 * Shows a text about the survivor behind a dragged UI entity and keeps the object at the pointer's
 * position. SetUp registers for that entity's drag info, and both a change and a removal lead to
 * OnValueUpdated, which looks the survivor up, filters it and asks the subclass for the text. The
 * sealed subclass gives the template id.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

public abstract class DraggedSurvivorTemplateObjectView
    : DraggedObjectViewBase<MetaEntity>,
        IDragDroppableMetaInfoStateListener
{
    public StringViews SurvivorTemplateViews = new();

    /// <summary>
    /// The id passed in is not used: OnValueUpdated finds the survivor again through
    /// DraggedEntityId, so change and removal can share one path.
    /// </summary>
    public void DragDroppableMetaInfoChanged(MetaEntityId newMetaEntityId) => OnValueUpdated();

    public void DragDroppableMetaInfoRemoved() => OnValueUpdated();

    public override void HandleDrag(PointerEventData eventData)
    {
        Transform.Position = new(eventData.Position, 0);
        base.HandleDrag(eventData);
    }

    /// <summary>
    /// This override and the empty ones below leave out the base call, so whatever the base does
    /// for these events doesn't happen here.
    /// </summary>
    public override void HandleBeginDrag(PointerEventData eventData) { }

    public override void HandlePointerClick(PointerEventData eventData) { }

    public override void HandleDrop(PointerEventData eventData) { }

    public override void OnEventDrag(PointerEventData eventData, SceneObject target) { }

    public override void OnEventEndDrag(PointerEventData eventData) { }

    protected abstract string GetViewValue(MetaEntity survivor);

    protected override void SetUp(UIEntityId identifier, IListenerHandle listener) =>
        listener.AddDragDroppableMetaInfoStateListener(identifier, this);

    /// <summary>
    /// A missing survivor or one the filter refuses gives "", so the text of an earlier survivor
    /// can't stay behind.
    /// </summary>
    protected override void OnValueUpdated() =>
        SurvivorTemplateViews.Value =
            DragDroppables.MetaOf(DraggedEntityId) is { } survivor && Filter(survivor) ? GetViewValue(survivor) : "";
}

public sealed class DraggedSurvivorDetailsView : DraggedSurvivorTemplateObjectView
{
    protected override string GetViewValue(MetaEntity survivor) => survivor.SurvivorTemplate.TemplateId.value;

    protected override bool Filter(MetaEntity? entity) => entity is { HasSurvivorTemplate: true };
}
