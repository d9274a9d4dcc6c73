/*
 * Brings pointer events to the Handle hooks of a view. The On methods take events from the pointer
 * and first ask the InteractableUIHolder about locks, and for clicks also about spacing; what
 * passes is recorded there before the hook runs. The explicit IButton, IDrag and IDrop methods
 * lead to the same hooks directly, without those questions or records. The holder gets its entity
 * in OnEnable, and until then it counts as locked.
 */
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

public interface IAllDragDropClickEvents
{
    void HandleBeginDrag(PointerEventData eventData);
    void HandleDrag(PointerEventData eventData);
    void HandleEndDrag(PointerEventData eventData);
    void HandlePointerClick(PointerEventData eventData);
    void HandleDrop(PointerEventData eventData);
}

/// <summary>The base of views that are dragged, dropped on or clicked. Its hooks hear what locks and click spacing let through.</summary>
[ControlKind("EventTrigger")]
public abstract class DragDropClickBase
    : DioramaBehaviour,
        IAllDragDropClickEvents,
        IHeldInteractableUI,
        IPointerClick,
        IPointerBeginDrag,
        IPointerDrag,
        IPointerEndDrag,
        IPointerDrop,
        IButton,
        IDrag,
        IDrop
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
    /// The holder casts the control to IButton, IDrag and IDrop according to these flags, so they
    /// must agree with the interfaces that the class implements.
    /// </summary>
    [SceneIgnore]
    public InteractableUIType GetInteractableUIType() =>
        InteractableUIType.Button | InteractableUIType.Drag | InteractableUIType.Drop;

    public abstract void HandleBeginDrag(PointerEventData eventData);
    public abstract void HandleDrag(PointerEventData eventData);
    public abstract void HandleEndDrag(PointerEventData eventData);
    public abstract void HandlePointerClick(PointerEventData eventData);
    public abstract void HandleDrop(PointerEventData eventData);

    void IButton.Click(PointerEventData eventData) => HandlePointerClick(eventData);

    void IDrag.BeginDrag(PointerEventData eventData) => HandleBeginDrag(eventData);

    void IDrag.Drag(PointerEventData eventData) => HandleDrag(eventData);

    void IDrop.Drop(PointerEventData eventData) => HandleDrop(eventData);

    public void OnPointerClick(PointerEventData pointer)
    {
        // TryPressLocked comes first because it also notes the press on a locked control. It
        // returns false for a control without an entity, which IsLocked then stops.
        if (
            interactableUIHolder.TryPressLocked()
            || interactableUIHolder.IsLocked()
            || !interactableUIHolder.CanClick()
        )
            return;
        // CanClick measures from the last recorded click, so the click is recorded before the hook
        // can open a menu or start anything else.
        interactableUIHolder.Clicked(pointer);
        HandlePointerClick(pointer);
    }

    public void OnBeginDrag(PointerEventData pointer)
    {
        // Beginning a drag on a locked control counts as a press on the lock. The later steps ask
        // TryDrag alone, so one attempt is noted once.
        if (!interactableUIHolder.TryPressLocked() && interactableUIHolder.TryDrag(pointer))
            HandleBeginDrag(pointer);
    }

    public void OnDrag(PointerEventData pointer)
    {
        // The lock is checked anew at each step, so one that comes in mid-drag silences the hooks
        // from then on.
        if (interactableUIHolder.TryDrag(pointer))
            HandleDrag(pointer);
    }

    public void OnEndDrag(PointerEventData pointer)
    {
        if (interactableUIHolder.TryDrag(pointer))
            HandleEndDrag(pointer);
    }

    public void OnDrop(PointerEventData pointer)
    {
        if (interactableUIHolder.IsLocked())
            return;
        interactableUIHolder.Dropped(pointer);
        HandleDrop(pointer);
    }

    /// <summary>
    /// A subclass that overrides OnEnable or OnDisable has to call the base, or the holder is not
    /// registered or released.
    /// </summary>
    protected override void OnEnable() => interactableUIHolder.Initialize(this);

    protected override void OnDisable() => interactableUIHolder.Destroy();
}
