/*
 * A slider that ignores pointer input while its holder is locked, and that can show a hand
 * dragging its handle to a goal. Enabling it creates a child object as the hand's target and
 * subscribes to the holder, whose two events lead to ShowHand and RemoveHand. Those keep handId
 * and goal in step, and OnEndDrag reads both to pull the value into the goal. Disabling undoes all
 * of this.
 */
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>While a pointing hand asks for a part of its range, a drag always ends within that part.</summary>
[SceneName("Slider")]
public class WrenfieldSlider : Slider, IHeldInteractableUI, ISlider
{
    /// <summary>
    /// Exists only between OnEnable and OnDisable, hence the null checks elsewhere.
    /// </summary>
    EmptyInteractableUI? handTarget;
    /// <summary>
    /// Empty means that no hand is shown, and then the goal has no meaning.
    /// </summary>
    UIEntityId handId = UIEntityId.Empty;
    (float Start, float End) goal;

    public InteractableUIHolder Holder { get; } = new();
    public SceneEvent OnSliderDragStarted { get; } = new();
    public SceneEvent OnSliderDragEnded { get; } = new();

    bool IInteractableUI.IsDestroyed => !IsActiveAndEnabled;
    Vector3 IInteractableUI.WorldPosition => HandlePosition + Holder.CenterOffset;

    Vector3 HandlePosition => (Handle ?? RectTransform).WorldCenter;

    [SceneIgnore]
    public InteractableUIType GetInteractableUIType() => InteractableUIType.Slider;

    public void SetSliderValue(float value) => Value = value;

    void IConfigurableInteractableUI.SetEntityId<TId>(TId entityId)
    {
        Holder.SetEntityId(entityId);
        handTarget?.interactableUIHolder.SetEntityId(entityId);
    }

    void IConfigurableInteractableUI.RemoveEntityId()
    {
        Holder.RemoveEntityId();
        handTarget?.interactableUIHolder.RemoveEntityId();
    }

    public override void OnPointerDown(PointerEventData pointer)
    {
        if (!Holder.IsLocked())
            base.OnPointerDown(pointer);
    }

    public override void OnBeginDrag(PointerEventData pointer)
    {
        if (!Holder.IsLocked())
            OnSliderDragStarted.Invoke();
    }

    public override void OnDrag(PointerEventData pointer)
    {
        if (!Holder.IsLocked())
            base.OnDrag(pointer);
    }

    public override void OnEndDrag(PointerEventData pointer)
    {
        if (Holder.IsLocked())
            return;
        // On a range of 0 to 10 with a goal of 0.4 to 0.6, letting go at 9 gives 6 and at 2 gives
        // 4. Should the goal's ends be swapped, this form yields the end value, where Math.Clamp
        // would throw.
        if (!handId.IsEmpty())
            Value = Math.Min(Math.Max(Value, ValueAt(goal.Start)), ValueAt(goal.End));
        OnSliderDragEnded.Invoke();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        // Created inactive, so that the target's own OnEnable waits until its holder has the id
        // that is derived from this slider's TextId.
        var target = new SceneObject(
            $"{Name}.SliderTargetHandObject",
            Transform,
            active: false,
            new RectTransform { IgnoresLayout = true }
        );
        handTarget = target.Add<EmptyInteractableUI>();
        Holder.SliderDragHandTargetChanged += ShowHand;
        Holder.SliderDragHandTargetRemoved += RemoveHand;
        Holder.Initialize(this);
        handTarget.interactableUIHolder.interactableUIId = $"{Holder.TextId}.Target";
        target.SetActive(true);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Holder.SliderDragHandTargetChanged -= ShowHand;
        Holder.SliderDragHandTargetRemoved -= RemoveHand;
        Holder.Destroy();
        RemoveHand();
        Destroy(handTarget?.SceneObject);
        handTarget = null;
    }

    /// <summary>
    /// Shares outside 0 to 1 land on the nearest end of the range.
    /// </summary>
    float ValueAt(float share) => float.Lerp(Min, Max, Math.Clamp(share, 0, 1));

    void ShowHand(float startGoal, float endGoal)
    {
        RemoveHand();
        // The target's position is found by moving the handle to the middle of the goal, reading
        // where it is, and putting the value back.
        var present = Value;
        SetSilently(ValueAt((startGoal + endGoal) / 2));
        handTarget!.Transform.Position = HandlePosition;
        SetSilently(present);

        var hand = DioramaContexts.SharedInstance.UI.CreateEntity();
        hand.AddButtonDependency(Holder.Entity!.id);
        hand.IsTutorialDragHandTarget = true;
        hand.AddFromToAnimateIds(Holder.Id, handTarget.interactableUIHolder.Id);
        (handId, goal) = (hand.id, (startGoal, endGoal));
    }

    void RemoveHand()
    {
        // The entity is only marked here, and it may already be gone, in which case just the
        // fields are reset.
        if (!handId.IsEmpty())
            DioramaContexts.SharedInstance.UI.TryGetEntityWithId(handId)?.IsDestroy = true;
        (handId, goal) = (UIEntityId.Empty, default);
    }
}
