/*
 * Asks the holder before the base class may drag or scroll. The start and the moves of a drag
 * reach the base only if TryDrag agrees, while the end always does, and a scroll is dropped while
 * the holder is locked. The explicit interface methods call the same overrides, so both ways in
 * obey the same lock. The holder is in use from OnEnable to OnDisable.
 */
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

[SceneName("ScrollRect")]
public class WrenfieldScrollRect : ScrollRect, IHeldInteractableUI, IDrag, IScroll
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
    /// A disabled or inactive scroll rect already counts as destroyed for the interface, even
    /// though the object may be enabled again later.
    /// </summary>
    bool IInteractableUI.IsDestroyed => !IsActiveAndEnabled;
    Canvas? IInteractableUI.Canvas => GetInParents<Canvas>();

    [SceneIgnore]
    public InteractableUIType GetInteractableUIType() => InteractableUIType.Drag | InteractableUIType.Scroll;

    void IDrag.BeginDrag(PointerEventData eventData) => OnBeginDrag(eventData);

    void IDrag.Drag(PointerEventData eventData) => OnDrag(eventData);

    void IScroll.Scroll(PointerEventData eventData) => OnScroll(eventData);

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

    // A lock that came during the drag must not leave the list hanging on the finger.
    public override void OnEndDrag(PointerEventData pointer)
    {
        // The answer is ignored on purpose: the holder still hears of the end, but cannot keep it
        // from the base.
        interactableUIHolder.TryDrag(pointer);
        base.OnEndDrag(pointer);
    }

    public override void OnScroll(PointerEventData pointer)
    {
        if (interactableUIHolder.IsLocked())
            return;
        // Only a scroll that passed the lock is reported, and the holder hears of it before the
        // base handles it.
        interactableUIHolder.Scrolled(pointer);
        base.OnScroll(pointer);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        interactableUIHolder.Initialize(this);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        interactableUIHolder.Destroy();
    }
}
