using Wrenfield.Dunmarrow.Diorama.Listener.Button;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Gives a control its entity in the Button context, where locks, hands and the focus mask find it and where its
/// presses and drags are recorded.
/// </summary>
[SceneData]
public sealed class InteractableUIHolder : ISliderDragHandTargetStateListener
{
    const int FramesBetweenClicks = 7;
    const float SecondsBetweenClicks = 0.15f;

    public bool isCollectableRewardUIId;

    /// <summary>
    /// The id under which the control is found. If it is empty, the control has the id that its scene file gives it.
    /// </summary>
    public string interactableUIId = "";
    public RewardObjectType collectableRewardType;

    DioramaContexts? contexts;
    ButtonEntityId entityId = ButtonEntityId.Empty;
    bool isInitialized;
    IInteractableUIId? givenId;
    Func<string, IInteractableUIId>? boundId;
    IInteractableUI? control;
    IListenerHandle? listener;

    public event Action<float, float>? SliderDragHandTargetChanged;
    public event Action? SliderDragHandTargetRemoved;

    /// <summary>
    /// The id under which the control is found. Setting null brings back the one from the settings.
    /// </summary>
    [SceneIgnore]
    [System.Diagnostics.CodeAnalysis.AllowNull]
    public IInteractableUIId Id
    {
        get =>
            givenId
            ?? boundId?.Invoke(TextId)
            ?? (
                isCollectableRewardUIId
                    ? new CollectableInteractableUIId(collectableRewardType)
                    : (IInteractableUIId)new BasicInteractableUIId(TextId)
            );
        set => ChangeId(value, null);
    }

    public string TextId => interactableUIId != "" ? interactableUIId : (control as DioramaBehaviour)?.ControlId ?? "";

    public ButtonEntity? Entity => contexts?.Button.TryGetEntityWithId(entityId);

    public void Initialize(IInteractableUI ui)
    {
        control = ui;
        if (isInitialized)
            return;

        (isInitialized, contexts) = (true, DioramaContexts.SharedInstance);
        var entity = contexts.Button.CreateEntity();
        entityId = entity.id;
        entity.AddInteractableUI(Id, ui);

        var type = ui.GetInteractableUIType();
        if (type.HasFlag(InteractableUIType.Button))
            entity.AddButton((IButton)ui);
        if (type.HasFlag(InteractableUIType.Drag))
            entity.AddDrag((IDrag)ui);
        if (type.HasFlag(InteractableUIType.Drop))
            entity.AddDrop((IDrop)ui);
        if (type.HasFlag(InteractableUIType.Scroll))
            entity.AddScroll((IScroll)ui);
        if (type.HasFlag(InteractableUIType.Slider))
        {
            entity.AddSlider((ISlider)ui);
            listener = Singletons.ListenerHandlePool?.TryGet();
            listener?.AddSliderDragHandTargetStateListener(entityId, this);
        }
    }

    public void Destroy()
    {
        Entity?.IsDestroy = true;
        if (listener is not null)
            SingletonsPoolHelper.ReturnOrDisposeListenerHandle(listener);
        (listener, isInitialized) = (null, false);
    }

    // The id from the scene file isn't known here before the control wakes, and a view may be bound before that.
    public void SetEntityId<TId>(TId id)
        where TId : struct => ChangeId(null, text => new EntityInteractableUIId<TId>(text, id));

    public void RemoveEntityId() => Id = null;

    public bool IsLocked() => Entity?.IsUILocked ?? true;

    /// <summary>
    /// Whether a press meets a lock. The press is noted, so that the guide can say what comes first.
    /// </summary>
    public bool TryPressLocked()
    {
        if (Entity is not { IsUILocked: true })
            return false;
        contexts!.Button.ReplacePressedWhileLocked(Time.UnscaledNow);
        return true;
    }

    /// <summary>
    /// Whether a click counts now. A double tap must not do two things, except in a fight, where fast hands count.
    /// </summary>
    public bool CanClick()
    {
        if (
            contexts is not { Button.HasClicked: true, Input.HasTickCount: true }
            || contexts.Contexts.core.IsCombat
            || contexts.Contexts.core.IsPause
        )
            return true;

        // A slow computer needs seconds for so many frames, so fewer are enough there. How many follows from the present
        // frame and not from a clock: a click that opens a menu can hold up a single frame, and the second half of a
        // double tap would then press what lies in that menu.
        var frames = contexts.Input.TickCount.Count - contexts.Button.Clicked.ClickedFrame;
        return frames >= FramesBetweenClicks || frames * Time.UnscaledDelta >= SecondsBetweenClicks;
    }

    public void Clicked(PointerEventData pointer)
    {
        if (Entity is { } entity)
            contexts!.Button.ReplaceClicked(
                entity,
                pointer,
                contexts.Input.HasTickCount ? contexts.Input.TickCount.Count : 0
            );
    }

    public void Dragged(PointerEventData pointer) => Entity?.ReplaceDragged(pointer);

    public void Dropped(PointerEventData pointer) => Entity?.ReplaceDropped(pointer);

    public void Scrolled(PointerEventData pointer) => Entity?.ReplaceScrolled(pointer);

    /// <summary>Records a step of a drag, unless the control is locked.</summary>
    public bool TryDrag(PointerEventData pointer)
    {
        if (IsLocked())
            return false;
        Dragged(pointer);
        return true;
    }

    void ISliderDragHandTargetStateListener.SliderDragHandTargetChanged(float startGoal, float endGoal) =>
        SliderDragHandTargetChanged?.Invoke(startGoal, endGoal);

    void ISliderDragHandTargetStateListener.SliderDragHandTargetRemoved() => SliderDragHandTargetRemoved?.Invoke();

    void ChangeId(IInteractableUIId? given, Func<string, IInteractableUIId>? bound)
    {
        (givenId, boundId) = (given, bound);
        Entity?.ReplaceInteractableUI(Id, control!);
    }
}

/// <summary>A behaviour with a holder. It declares those of the settings for hands and focus mask that its files may set.</summary>
public interface IHeldInteractableUI : IConfigurableInteractableUI
{
    InteractableUIHolder Holder { get; }
    Transform Transform { get; }

    Vector3 CenterOffset => default;
    bool useMaskOnFocus => false;
    float maskScale => 1;
    string handText => "";
    string dragHandText => "";
    List<QuestGuideOnFocus> questGuides => [];

    IInteractableUIId IInteractableUI.Id => Holder.Id;
    Vector3 IInteractableUI.WorldPosition =>
        ((Transform as RectTransform)?.WorldCenter ?? Transform.Position) + CenterOffset;
    Canvas? IInteractableUI.Canvas => Transform.GetInParents<Canvas>()?.Root;
    CanvasScaler? IInteractableUI.CanvasScaler => Transform.GetInParents<CanvasScaler>();
    bool IInteractableUI.UseMaskOnFocus => useMaskOnFocus;
    float IInteractableUI.MaskScale => maskScale;
    string IInteractableUI.ClickHandText => handText;
    string IInteractableUI.DragHandText => dragHandText;
    List<QuestGuideOnFocus> IInteractableUI.QuestGuides => questGuides;

    bool IInteractableUI.IsInteractable() => !IsDestroyed;

    void IConfigurableInteractableUI.SetEntityId<TId>(TId entityId) => Holder.SetEntityId(entityId);

    void IConfigurableInteractableUI.RemoveEntityId() => Holder.RemoveEntityId();
}
