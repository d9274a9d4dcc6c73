/*
 * Shows the survivor whose details item is selected, and hides the view when that item goes away.
 * It listens for such an item on any UI entity, so it needs no id of its own; the entity that
 * reports a change is also the one handed to the draggable part.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The large view of one survivor, who can be dragged to a bed from here too.</summary>
public sealed class SpecialSurvivorDetailsMenuItemUI
    : UIListenerBaseBehaviour,
        ISpecialSelectedSurvivorDetailsItemAnyStateListener
{
    public StringViews TargetSurvivorTemplateIdViews = new();
    public BoolViews SpecialItemExistsViews = new();
    public DraggableElementViewBase? draggableSurvivorTemplateView;

    /// <summary>
    /// Only asks for the item to be deselected. The views are cleared when its removal is reported.
    /// </summary>
    public void CloseSpecialSurvivorDetailsItem() => NewAction().IsDeselectSpecialSurvivorDetailsItemAction = true;

    public void SpecialSelectedSurvivorDetailsItemChanged(UIEntityId entityId, TemplateId newTargetSurvivorTemplateId)
    {
        TargetSurvivorTemplateIdViews.Value = newTargetSurvivorTemplateId.value;
        SpecialItemExistsViews.Value = true;
        // The drag needs the UI entity of the item, not the template id.
        draggableSurvivorTemplateView?.Initialize(entityId);
    }

    public void SpecialSelectedSurvivorDetailsItemRemoved(UIEntityId entityId) => CleanUp();

    /// <summary>
    /// Removal of the item and teardown of the view share this, so both leave the same empty state.
    /// </summary>
    public override void CleanUp() => Views.ClearAllOf(this);

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddSpecialSelectedSurvivorDetailsItemAnyStateListener(this);
}
