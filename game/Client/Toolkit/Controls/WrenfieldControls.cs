/*
 * Puts an InteractableUIHolder between the pointer and three controls: a button, an event trigger
 * and a scrolling list. The handlers for clicks, drags, drops and scrolls ask the holder first,
 * and as a rule reach the base class only if it lets them through. Interface methods such as Click
 * and BeginDrag call the same handlers, so input sent from code meets the same checks. Each
 * control hands itself to its holder when enabled and calls the holder's Destroy when disabled.
 */
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

[SceneName("Button")]
public class WrenfieldButton : Button, IHeldInteractableUI, IButton
{
    /// <summary>Whether the button clicks again and again while it is held.</summary>
    public bool triggerClicksOnPointerDown;
    public float firstTriggerTime = 0.3f;
    public float triggerInterval = 0.3f;

    /// <summary>Whether the button ignores a release that only ends a drag across the world.</summary>
    public bool dontRegisterClickOnInputDrag;

    bool hasRepeated;
    /// <summary>
    /// The frame in which clicks are dropped. It starts at -1 so that it matches no real frame
    /// before the first repeated hold.
    /// </summary>
    int swallowsClickInFrame = -1;

    public InteractableUIHolder interactableUIHolder = new();
    public Vector3 CenterOffset { get; set; }
    public bool useMaskOnFocus { get; set; }
    public float maskScale { get; set; } = 1;
    public string handText { get; set; } = "";
    public string dragHandText { get; set; } = "";
    public List<QuestGuideOnFocus> questGuides { get; set; } = [];
    public bool NotLockable { get; set; }
    /// <summary>
    /// Cancel buttons are exempt from locks even if NotLockable is false. The exemption covers only
    /// the lock checks: CanClick can still refuse their clicks.
    /// </summary>
    bool IsLockable => !NotLockable && !IsCancel;

    InteractableUIHolder IHeldInteractableUI.Holder => interactableUIHolder;
    /// <summary>
    /// A button that is merely disabled or inactive already counts as destroyed here, though it may
    /// be enabled again later.
    /// </summary>
    bool IInteractableUI.IsDestroyed => !IsActiveAndEnabled;

    [SceneIgnore]
    public InteractableUIType GetInteractableUIType() => InteractableUIType.Button;

    bool IInteractableUI.IsInteractable() => IsInteractable;

    [SceneIgnore]
    public void Click(PointerEventData eventData) => OnPointerClick(eventData);

    public override void OnPointerClick(PointerEventData pointer)
    {
        if (
            swallowsClickInFrame == Time.Frame
            || (IsLockable && interactableUIHolder.IsLocked())
            || !interactableUIHolder.CanClick()
        )
            return;
        // One entity in the Drag group is enough to drop the click. Repeated clicks pass through
        // here too, so they also pause during such a drag.
        if (dontRegisterClickOnInputDrag && DioramaContexts.SharedInstance.Input.GetGroup(InputMatcher.Drag).count > 0)
            return;

        // The holder is told before the base class handles the click, and only of clicks that
        // passed all the checks above.
        interactableUIHolder.Clicked(pointer);
        base.OnPointerClick(pointer);
    }

    public override void OnPointerDown(PointerEventData pointer)
    {
        // A press that the holder takes as locked ends here, so the base class never sees it and
        // no repetition starts. A button that isn't interactable skips this and goes on to the
        // base class.
        if (IsInteractable && IsLockable && interactableUIHolder.TryPressLocked())
        {
            Deny();
            return;
        }

        base.OnPointerDown(pointer);
        // With both times at 0.3, a hold of one second clicks at about 0.3, 0.6 and 0.9 seconds. A
        // release before 0.3 has repeated nothing, so the ordinary click still counts.
        if (triggerClicksOnPointerDown)
            InvokeRepeating(NoArgumentClick, firstTriggerTime, triggerInterval);
    }

    // A button that has clicked repeatedly while it was held must not click once more on its release. That click would
    // come in the same frame, or not at all if the pointer has left the button.
    public override void OnPointerUp(PointerEventData pointer)
    {
        base.OnPointerUp(pointer);
        // This must come before StopRepeating, which clears hasRepeated.
        if (hasRepeated)
            swallowsClickInFrame = Time.Frame;
        StopRepeating();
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
        StopRepeating();
    }

    void NoArgumentClick()
    {
        // Set even if the click is then refused, so the release after a long hold is swallowed in
        // that case as well.
        hasRepeated = true;
        OnPointerClick(new());
    }

    void StopRepeating()
    {
        hasRepeated = false;
        if (triggerClicksOnPointerDown)
            CancelInvoke(NoArgumentClick);
    }
}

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
    /// The trigger also counts as destroyed while its object or a parent is inactive.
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
        // A press that isn't stopped by a lock is reported to the holder as a click before the
        // base class gets it.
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
        // Beginning, moving and ending each ask the holder anew, so a refusal midway keeps the
        // later events of the same drag from the base class.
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
        // Unlike TryClick, which looks only at the lock, a drop also needs the consent of
        // CanClick.
        if (interactableUIHolder.IsLocked() || !interactableUIHolder.CanClick())
            return;
        interactableUIHolder.Dropped(pointer);
        base.OnDrop(pointer);
    }

    protected override void OnEnable() => interactableUIHolder.Initialize(this);

    protected override void OnDisable() => interactableUIHolder.Destroy();

    /// <summary>
    /// Returns whether the event may go on to the base class, and tells the holder of the click if
    /// so.
    /// </summary>
    bool TryClick(PointerEventData pointer)
    {
        if (interactableUIHolder.IsLocked())
            return false;
        interactableUIHolder.Clicked(pointer);
        return true;
    }
}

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
    bool IInteractableUI.IsDestroyed => !IsActiveAndEnabled;
    /// <summary>
    /// Looked up on every read, so it stays right when the list is moved under another canvas.
    /// </summary>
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
        // The holder still gets the event, but its answer is ignored, so the base class can end
        // the drag in any case.
        interactableUIHolder.TryDrag(pointer);
        base.OnEndDrag(pointer);
    }

    public override void OnScroll(PointerEventData pointer)
    {
        // Only a lock stops scrolling; CanClick isn't asked.
        if (interactableUIHolder.IsLocked())
            return;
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
