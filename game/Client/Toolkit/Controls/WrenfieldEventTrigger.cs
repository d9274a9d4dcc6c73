/*
 * Puts a lock between pointer events and the event trigger's base handlers. Presses and clicks
 * pass through TryClick, the drag handlers ask the holder's TryDrag, and a drop has checks of its
 * own; the base handler runs only if the answer allows it. The explicit interface methods call the
 * same overrides, so a call through an interface meets the same checks. The holder is initialized
 * on enable and destroyed on disable.
 */
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

[SceneName("EventTrigger")]
public class WrenfieldEventTrigger : EventTrigger, IHeldInteractableUI, IButton, IDrag, IDrop
{
    public InteractableUIHolder interactableUIHolder = new();
    public Vector3 CenterOffset { get; set; }
    public bool useMaskOnFocus { get; set; }
    public float maskScale { get; set; } = 1;
    public string handText { get; set; } = "";
    public string dragHandText { get; set; } = "";
    public List<QuestGuideOnFocus> questGuides { get; set; } = [];

    InteractableUIHolder IHeldInteractableUI.Holder => interactableUIHolder;
    /// <summary>
    /// Being inactive in the hierarchy counts as destroyed here. IsDestroyed is tested first, so
    /// the scene object is not asked once that is true.
    /// </summary>
    bool IInteractableUI.IsDestroyed => IsDestroyed || !SceneObject.ActiveInHierarchy;

    [SceneIgnore]
    public InteractableUIType GetInteractableUIType() =>
        InteractableUIType.Button | InteractableUIType.Drag | InteractableUIType.Drop;

    void IButton.Click(PointerEventData eventData) => OnPointerClick(eventData);

    void IDrag.BeginDrag(PointerEventData eventData) => OnBeginDrag(eventData);

    void IDrag.Drag(PointerEventData eventData) => OnDrag(eventData);

    void IDrop.Drop(PointerEventData eventData) => OnDrop(eventData);

    public override void OnPointerDown(PointerEventData pointer)
    {
        // TryPressLocked has to come first: when it returns true, TryClick is not run and the
        // holder gets no Clicked for this press.
        if (!interactableUIHolder.TryPressLocked() && TryClick(pointer))
            base.OnPointerDown(pointer);
    }

    public override void OnPointerClick(PointerEventData pointer)
    {
        if (TryClick(pointer))
            base.OnPointerClick(pointer);
    }

    public override void OnBeginDrag(PointerEventData pointer)
    {
        if (interactableUIHolder.TryDrag(pointer))
            base.OnBeginDrag(pointer);
    }

    public override void OnDrag(PointerEventData pointer)
    {
        if (interactableUIHolder.TryDrag(pointer))
            base.OnDrag(pointer);
    }

    public override void OnEndDrag(PointerEventData pointer)
    {
        if (interactableUIHolder.TryDrag(pointer))
            base.OnEndDrag(pointer);
    }

    public override void OnDrop(PointerEventData pointer)
    {
        // A refused drop reaches neither the holder nor the base handlers.
        if (interactableUIHolder.IsLocked() || !interactableUIHolder.CanClick())
            return;
        interactableUIHolder.Dropped(pointer);
        base.OnDrop(pointer);
    }

    protected override void OnEnable() => interactableUIHolder.Initialize(this);

    protected override void OnDisable() => interactableUIHolder.Destroy();

    /// <summary>
    /// Returns false without telling the holder when it is locked. Otherwise the holder hears of
    /// the click before the caller goes on to the base handler.
    /// </summary>
    bool TryClick(PointerEventData pointer)
    {
        if (interactableUIHolder.IsLocked())
            return false;
        interactableUIHolder.Clicked(pointer);
        return true;
    }
}
