using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The copy under the finger. It ends with the drag, wherever that is.</summary>
public sealed class GearDetailsDraggedConsumableUI
    : InterfaceElement,
        IPointerDrag,
        IPointerEndDrag,
        IGearDetailsConsumableStateListener
{
    public StringViews consumableClassViews = new();

    Action? dropped;
    IListenerHandle? listener;

    public CoreEntityId ConsumableEntityId { get; private set; }

    [SceneIgnore]
    public void SetUp(UIEntityId identifier, Action droppedDrag)
    {
        dropped = droppedDrag;
        ListenerHandles.Take(ref listener).AddGearDetailsConsumableStateListener(identifier, this);
        Singletons.Camera?.EnableDrag = false;

        // The slot below the dragged copy must get the drop, so the copy lets rays through.
        SceneObject.GetOrAdd<CanvasGroup>().BlocksRays = false;
        RectTransform.IgnoresLayout = true;
    }

    public void OnDrag(PointerEventData pointer)
    {
        if (NearestCanvas is { } canvas)
            Transform.Position = canvas.RectTransform.ScreenToWorld(pointer.Position);
    }

    public void OnEndDrag(PointerEventData pointer) => Destroy(SceneObject);

    // A consumable never changes its kind.
    public void GearDetailsConsumableChanged(CoreEntityId newCoreEntityId)
    {
        ConsumableEntityId = newCoreEntityId;
        consumableClassViews.Value = Core.GetEntityWithId(newCoreEntityId).Consumable.ConsumableType.ToString();
    }

    public void GearDetailsConsumableRemoved() => ConsumableEntityId = CoreEntityId.Empty;

    // The drag also ends here when its menu closes in the middle of it.
    protected override void OnDestroy()
    {
        ListenerHandles.Return(ref listener);
        dropped?.Invoke();
        Singletons.Camera?.EnableDrag = true;
    }
}
