/*
 * Shows the type, radius and level of the consumable being dragged, looked up each time the
 * dragged state changes and blanked when it is removed.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The consumable under the finger.</summary>
public sealed class DraggedConsumableView : ResourceView, IDraggedConsumableStateListener
{
    public FloatViews RadiusViews = new();
    public StringViews ConsumableTypeViews = new();
    public IntViews ConsumableLevelViews = new();

    public void DraggedConsumableChanged(int newDragId, TemplateId newTemplateId)
    {
        // The state brings only a drag id and a template, so the values come from the core entity
        // that holds this template. That entity must exist.
        var consumable = Core.GetEntityWithConsumableTemplate(newTemplateId).Consumable;
        ConsumableTypeViews.Value = consumable.ConsumableType.ToString();
        RadiusViews.Value = consumable.Radius;
        ConsumableLevelViews.Value = consumable.Level;
    }

    public void DraggedConsumableRemoved() => Views.Clear(RadiusViews, ConsumableTypeViews, ConsumableLevelViews);

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.AddDraggedConsumableStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        // Takes the same path as a removal, so nothing of the last drag is left in the views.
        DraggedConsumableRemoved();
    }
}
