/*
 * Shared behaviour of a place that takes a survivor by drop or by click. OnValueUpdated resolves
 * the assigned item to a survivor, fills the common views and then calls the subclass hook for a
 * found or a missing survivor. Pointer events change nothing directly: they add actions that carry
 * the item and this place's RawValue. Subclasses supply the template lookup and the rule for
 * replacing an occupant.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public abstract class AssignableSurvivorTemplateObjectView : AssignableElementViewBase
{
    public StringViews survivorTemplate = new();
    public StringViews rarity = new();
    public BoolViews hasSurvivor = new();
    public BoolViews isRecovering = new();
    public StateGraphFSM? StateGraphFSM;
    public string StateGraphOnChangeEventName = "";

    /// <summary>
    /// The place must exist and be unlocked. An empty one then qualifies, while an occupied one
    /// qualifies only if its item resolves to a survivor that passes FilterAssignable.
    /// </summary>
    public override bool IsAssignable =>
        base.IsAssignable
        && UI.TryGetEntityWithId(RawValue) is { IsLocked: false } place
        && (
            !place.HasAssignedValue
            || (DragDroppables.MetaOf(place.AssignedValue.UIEntityId) is { } survivor && FilterAssignable(survivor))
        );

    protected abstract TemplateId GetSurvivorTemplateId(MetaEntity survivor);

    protected abstract bool FilterAssignable(MetaEntity survivor);

    protected abstract void OnValidValueUpdated(UIEntity item);

    protected abstract void OnInvalidValueUpdated();

    protected override void OnValueUpdated()
    {
        if (DragDroppables.MetaOf(ValueEntityId) is { } survivor)
        {
            var templateId = GetSurvivorTemplateId(survivor);
            survivorTemplate.Value = templateId.value;
            rarity.Value = Singletons.BalanceValuesProvider.GetSurvivor(templateId).meta.rarity.ToString();
            (hasSurvivor.Value, isRecovering.Value) = (true, survivor.IsRecovering);
            OnValidValueUpdated(UI.GetEntityWithId(ValueEntityId));
        }
        else
        {
            Views.Clear(survivorTemplate, rarity, hasSurvivor, isRecovering);
            OnInvalidValueUpdated();
        }
        // Sent in both cases and after the views are filled or cleared, so the graph reacts to the
        // new values.
        Alive(StateGraphFSM)?.Send(StateGraphOnChangeEventName);
    }

    protected override void OnEventBeginDrag(PointerEventData eventData) =>
        DragLayer.TakeOver<DraggedObjectViewBase<MetaEntity>>(eventData, draggedMould).Initialize(ValueEntityId);

    protected override void OnEventDrop(PointerEventData eventData)
    {
        if (eventData.Dragged?.Get<DraggedObjectViewBase<MetaEntity>>() is { } dragged)
            NewAction().AddDropOnAssignableAction(dragged.DraggedEntityId, RawValue);
    }

    protected override void OnEventClick(PointerEventData eventData)
    {
        var picked = DragDroppables.Picked;
        // Only a picked card whose survivor is locked is ignored. With nothing picked the action
        // still goes out, carrying UIEntityId.Empty as the item.
        if (
            picked is not { IsDragDroppableInfo: true }
            || DragDroppables.MetaOf(picked.id) is not { IsSurvivorLocked: true }
        )
            NewAction().AddDropByClickAction(picked?.id ?? UIEntityId.Empty, RawValue);
    }
}
