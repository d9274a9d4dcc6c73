/*
 * Leads a hand from the slider's handle to a goal within its range and bounds the value when a
 * drag ends. The holder's event calls ShowHand, which finds where the handle would stand at the
 * goal, puts a helper object there and creates a UI entity for the hand. OnUpdate hides the hand
 * near the goal and brings it back further off, while the goal itself stays until RemoveHand.
 * OnEnable builds the helper and subscribes, and OnDisable undoes both.
 */
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// A slider that heeds pointing hands: while one asks for a part of its range, a drag always ends within that part.
/// </summary>
[SceneName("Slider")]
public class WrenfieldSlider : Slider, IHeldInteractableUI, ISlider
{
    /// <summary>How far past its goal the hand leads, in units. A near goal would be too near for a drag.</summary>
    const float UnitsPastGoal = 24;

    /// <summary>
    /// So near to its goal, a slider that moves by itself needs no hand. The sun gets there within five seconds.
    /// </summary>
    const float ShareWithoutHand = 0.008f;

    /// <summary>
    /// Marks the place the hand moves to. It exists only between OnEnable and OnDisable, hence the
    /// null checks elsewhere.
    /// </summary>
    EmptyInteractableUI? handTarget;
    /// <summary>
    /// Empty means that no hand is shown. A goal can still be set then, because HideHand clears the
    /// id alone.
    /// </summary>
    UIEntityId handId = UIEntityId.Empty;
    (float Start, float End)? goal;

    public InteractableUIHolder interactableUIHolder = new();
    public Vector3 CenterOffset { get; set; }
    public bool useMaskOnFocus { get; set; }
    public float maskScale { get; set; } = 1;
    public string handText { get; set; } = "";
    public string dragHandText { get; set; } = "";
    public List<QuestGuideOnFocus> questGuides { get; set; } = [];
    public SceneEvent OnSliderDragStarted { get; } = new();
    public SceneEvent OnSliderDragEnded { get; } = new();

    InteractableUIHolder IHeldInteractableUI.Holder => interactableUIHolder;
    bool IInteractableUI.IsDestroyed => !IsActiveAndEnabled;
    Vector3 IInteractableUI.WorldPosition => HandlePosition + CenterOffset;

    /// <summary>
    /// Without a handle, the centre of the slider's own rectangle stands in for it.
    /// </summary>
    Vector3 HandlePosition => (Handle ?? RectTransform).WorldCenter;

    [SceneIgnore]
    public InteractableUIType GetInteractableUIType() => InteractableUIType.Slider;

    public void SetSliderValue(float value) => Value = value;

    void IConfigurableInteractableUI.SetEntityId<TId>(TId entityId)
    {
        interactableUIHolder.SetEntityId(entityId);
        // The hand's target has a holder of its own, so both must get the same entity id, and both
        // must lose it together.
        handTarget?.interactableUIHolder.SetEntityId(entityId);
    }

    void IConfigurableInteractableUI.RemoveEntityId()
    {
        interactableUIHolder.RemoveEntityId();
        handTarget?.interactableUIHolder.RemoveEntityId();
    }

    public override void OnPointerDown(PointerEventData pointer)
    {
        if (!interactableUIHolder.TryPressLocked() && !interactableUIHolder.IsLocked())
            base.OnPointerDown(pointer);
    }

    public override void OnBeginDrag(PointerEventData pointer)
    {
        if (!interactableUIHolder.IsLocked())
            OnSliderDragStarted.Invoke();
    }

    public override void OnDrag(PointerEventData pointer)
    {
        if (!interactableUIHolder.IsLocked())
            base.OnDrag(pointer);
    }

    public override void OnEndDrag(PointerEventData pointer)
    {
        if (interactableUIHolder.IsLocked())
            return;
        // Both ends of the goal are shares of the range. With Min 0, Max 200 and a goal of 0.25 to
        // 0.5, the bounds are 50 and 100: a value of 30 becomes 50, 130 becomes 100 and 70 stays.
        // This comes before the end event, so that its listeners read the bounded value.
        if (goal is var (start, end))
            Value = Math.Min(Math.Max(Value, ValueAt(start)), ValueAt(end));
        OnSliderDragEnded.Invoke();
    }

    // Whoever has taken the handle by then still ends at the goal.
    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (goal is not var (start, end))
            return;
        // For a goal that starts at 0.5, the hand goes once the value is above 0.492. Only the
        // hand is hidden; the goal must stay for OnEndDrag.
        if (NormalizedValue > start - ShareWithoutHand)
            HideHand();
        // The sun comes back when an offer to skip time is closed.
        else if (handId.IsEmpty())
            ShowHand(start, end);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        // Created inactive and switched on last, so that its holder has an id by then. That id is
        // built from the slider's TextId, which is read after Initialize.
        var target = new SceneObject(
            $"{Name}.SliderTargetHandObject",
            Transform,
            active: false,
            new RectTransform { IgnoresLayout = true }
        );
        handTarget = target.Add<EmptyInteractableUI>();
        // ShowHand uses handTarget without a null check, so the target has to exist before this
        // subscription.
        interactableUIHolder.SliderDragHandTargetChanged += ShowHand;
        interactableUIHolder.SliderDragHandTargetRemoved += RemoveHand;
        interactableUIHolder.Initialize(this);
        handTarget.interactableUIHolder.interactableUIId = $"{interactableUIHolder.TextId}.Target";
        target.SetActive(true);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        interactableUIHolder.SliderDragHandTargetChanged -= ShowHand;
        interactableUIHolder.SliderDragHandTargetRemoved -= RemoveHand;
        interactableUIHolder.Destroy();
        // Destroys the hand's entity and forgets the goal, so that OnUpdate has nothing to bring
        // back after the next enable.
        RemoveHand();
        Destroy(handTarget?.SceneObject);
        handTarget = null;
    }

    /// <summary>
    /// Shares outside 0 to 1 are clamped, so the result stays between Min and Max.
    /// </summary>
    float ValueAt(float share) => float.Lerp(Min, Max, Math.Clamp(share, 0, 1));

    void ShowHand(float startGoal, float endGoal)
    {
        // Clears the former hand and goal first, so that there is at most one hand entity at a
        // time.
        RemoveHand();
        var present = Value;
        // Moves the slider for a moment to the middle of the goal, because the handle's position
        // can only be read where it stands. A goal of 0.4 to 0.6 on a range of 0 to 10 gives 5.
        // The present value must be put back after the position is read.
        SetSilently(ValueAt((startGoal + endGoal) / 2));
        // The lead is scaled to world size: at a scale of 2, the 24 units become 48.
        handTarget!.Transform.Position = HandlePosition + Vector3.UnitX * UnitsPastGoal * RectTransform.LossyScale.X;
        SetSilently(present);

        var hand = DioramaContexts.SharedInstance.UI.CreateEntity();
        hand.AddButtonDependency(interactableUIHolder.Entity!.id);
        hand.IsTutorialDragHandTarget = true;
        hand.AddFromToAnimateIds(interactableUIHolder.Id, handTarget.interactableUIHolder.Id);
        (handId, goal) = (hand.id, (startGoal, endGoal));
    }

    void RemoveHand()
    {
        HideHand();
        goal = null;
    }

    void HideHand()
    {
        // The entity may be gone already, so a failed lookup is passed over. It is only marked for
        // destruction here.
        if (!handId.IsEmpty())
            DioramaContexts.SharedInstance.UI.TryGetEntityWithId(handId)?.IsDestroy = true;
        handId = UIEntityId.Empty;
    }
}
