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
    int swallowsClickInFrame = -1;

    public InteractableUIHolder interactableUIHolder = new();
    public Vector3 CenterOffset { get; set; }
    public bool useMaskOnFocus { get; set; }
    public float maskScale { get; set; } = 1;
    public string handText { get; set; } = "";
    public string dragHandText { get; set; } = "";
    public List<QuestGuideOnFocus> questGuides { get; set; } = [];
    public bool NotLockable { get; set; }
    bool IsLockable => !NotLockable && !IsCancel;

    InteractableUIHolder IHeldInteractableUI.Holder => interactableUIHolder;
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
        if (dontRegisterClickOnInputDrag && DioramaContexts.SharedInstance.Input.GetGroup(InputMatcher.Drag).count > 0)
            return;

        interactableUIHolder.Clicked(pointer);
        base.OnPointerClick(pointer);
    }

    public override void OnPointerDown(PointerEventData pointer)
    {
        if (IsInteractable && IsLockable && interactableUIHolder.TryPressLocked())
        {
            Deny();
            return;
        }

        base.OnPointerDown(pointer);
        if (triggerClicksOnPointerDown)
            InvokeRepeating(NoArgumentClick, firstTriggerTime, triggerInterval);
    }

    // A button that has clicked repeatedly while it was held must not click once more on its release. That click would
    // come in the same frame, or not at all if the pointer has left the button.
    public override void OnPointerUp(PointerEventData pointer)
    {
        base.OnPointerUp(pointer);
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
