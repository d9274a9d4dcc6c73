/*
 * Connects a survivor slot on screen to its interface entity. Taps, drops and drags queue actions
 * that ask for a change, and the shown survivor follows when the listener reports what the entity
 * holds. SetUp must come first, since it supplies the slot's id and registers the listeners;
 * CleanUp undoes both. The small view class at the end drives these two calls from an entity's
 * lifetime.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A slot for the survivor who does a task. Taps and drops only ask; it shows what its entity holds.</summary>
public sealed class AssignableSurvivorController
    : DioramaBehaviour,
        IAssignedSurvivorInfoStateListener,
        ILockedAssignedSurvivorStateListener
{
    public Template? DraggedSurvivorMould;
    public SurvivorUI? SurvivorUI;
    public SurvivorStatInfoUI? SurvivorStatInfoUI;
    public BoolViews HasSurvivorView = new();
    public BoolViews IsLockedViews = new();
    public TriggerViews changedViews = new();
    public StateGraphFSM? StateGraphFSM;
    public string StateGraphOnChangeEventName = "";

    IListenerHandle? listener;
    UIEntityId slotId;
    Action<SurvivorId>? onAssignedSurvivorChanged;

    /// <summary>
    /// Mirrors the entity and is written by the listener callback and by CleanUp, so it lags behind
    /// a request until that has been carried out.
    /// </summary>
    [SceneIgnore]
    public SurvivorId SurvivorId { get; private set; }

    public bool HasSurvivor => !SurvivorId.IsEmpty();

    /// <summary>Returns the first slot of that pop-up.</summary>
    public static UIEntity? SlotOf(UIEntityId popUp) =>
        Array.Find(UI.GetEntitiesWithDependency(popUp).ToArray(), entity => entity.HasAssignedSurvivorInfo);

    /// <summary>Asks for the survivor in that slot, or tells the player why not. Guards can be taken from their work.</summary>
    public static void Offer(UIEntityId slot, SurvivorId survivorId)
    {
        if (
            Core.TryGetEntityWithSurvivor(survivorId)
            is not { HasSurvivorStatus: true, SurvivorStatus.Value: var status }
        )
            return;

        // Someone building or gathering is accepted only during the night's preparation. By day
        // the same survivor ends in the refusal below, without the log entry.
        var isAtWork = status is SurvivorStatusType.Building or SurvivorStatusType.Gathering;
        if (status == SurvivorStatusType.Available || (isAtWork && UI.IsNightPreparationUI))
        {
            NewAction().AddChangeAssignedSurvivorInfoAction(slot, survivorId);
            return;
        }
        if (!isAtWork)
            Log.Info($"Assigning Survivor in status '{status}' is not supported yet");
        RefusalReason.Tell(status == SurvivorStatusType.Recovering ? "SurvivorNeedsRest" : "SurvivorHasWork");
    }

    [SceneIgnore]
    public void SetUp(UIEntityId slot, Action<SurvivorId>? onChanged = null)
    {
        // Callbacks add up, so a second SetUp without a CleanUp in between keeps the earlier one
        // as well.
        onAssignedSurvivorChanged += onChanged;
        slotId = slot;
        var handle = ListenerHandles.Take(ref listener);
        handle.AddAssignedSurvivorInfoStateListener(slot, this);
        handle.AddLockedAssignedSurvivorStateListener(slot, this);
    }

    public void CleanUp()
    {
        // Listening ends before the fields are reset. The id is cleared directly, so the change
        // callback isn't told.
        ListenerHandles.Return(ref listener);
        (onAssignedSurvivorChanged, slotId, SurvivorId) = (null, UIEntityId.Empty, SurvivorId.Empty);
        Views.Clear(HasSurvivorView, IsLockedViews);
        Alive(SurvivorUI)?.CleanUp();
        Alive(SurvivorStatInfoUI)?.CleanUp();
    }

    [SceneIgnore]
    public void TryAssignSurvivorId(SurvivorId survivorId) => Offer(slotId, survivorId);

    [SceneIgnore]
    public void SetAssignedSurvivor(SurvivorId survivorId) =>
        NewAction().AddChangeAssignedSurvivorInfoAction(slotId, survivorId);

    public void OnClick()
    {
        if (HasSurvivor || IsLockedViews.Value)
        {
            SetAssignedSurvivor(SurvivorId.Empty);
            return;
        }
        // An empty slot offers itself to each selected survivor, and Offer decides who is
        // acceptable.
        foreach (var survivor in Core.GetGroup(CoreMatcher.AllOf(CoreMatcher.Selected, CoreMatcher.Survivor)))
            TryAssignSurvivorId(survivor.Survivor.SurvivorId);
    }

    public void OnDropped(PointerEventData pointer)
    {
        if (IsLockedViews.Value || pointer.Dragged?.Get<DraggedSurvivorUI>() is not { } dragged)
            return;

        // Records whom the slot shows at the moment of the drop, and under which pointer. The swap
        // system needs both: the pointer finds the drag, and a present survivor marks the slot as
        // filled.
        NewAction().AddSurvivorDroppedOnAssignableInfoAction(SurvivorId, slotId, pointer.PointerId);
        TryAssignSurvivorId(dragged.SurvivorId);
    }

    public void OnDragBegan(PointerEventData pointer)
    {
        if (IsLockedViews.Value || Core.TryGetEntityWithSurvivor(SurvivorId) is not { } survivor)
            return;

        // The drag entity reads the current survivor and slot, so it is made before the slot is
        // asked to become empty. The survivor's entity was fetched above and serves the dragged
        // picture afterwards.
        CreateUIEntitiesForDrag(pointer);
        SetAssignedSurvivor(SurvivorId.Empty);
        DragLayer.TakeOver<DraggedSurvivorUI>(pointer, DraggedSurvivorMould).SetUp(survivor.id, origin: null);
    }

    [SceneIgnore]
    public void CreateUIEntitiesForDrag(PointerEventData pointer)
    {
        // One entity carries both components: the first says who is being dragged, the second also
        // which slot he left, so that a drop elsewhere can return him.
        var info = UI.CreateEntity();
        info.AddSurvivorBeingDraggedInfo(SurvivorId, pointer.PointerId);
        info.AddAssignedSurvivorBeingDraggedInfo(SurvivorId, slotId, pointer.PointerId);
    }

    public void AssignedSurvivorInfoChanged(SurvivorId newSurvivorId)
    {
        // A repeated report of the same survivor must not fire the triggers and the callback
        // again.
        if (newSurvivorId == SurvivorId)
            return;

        // Set first, because HasSurvivor is derived from it. The callback comes last and finds the
        // views up to date.
        SurvivorId = newSurvivorId;
        HasSurvivorView.Value = HasSurvivor;
        if (Core.TryGetEntityWithSurvivor(SurvivorId) is { } survivor)
        {
            SurvivorUI?.SetUpForSurvivor(survivor.id);
            SurvivorStatInfoUI?.SetUpForSurvivor(survivor.ActiveSurvivor.Value);
        }
        else
        {
            SurvivorUI?.CleanUp();
            SurvivorStatInfoUI?.CleanUp();
        }
        changedViews.Trigger();
        StateGraphFSM?.Send(StateGraphOnChangeEventName);
        onAssignedSurvivorChanged?.Invoke(SurvivorId);
    }

    /// <summary>
    /// Losing the component leaves the picture as it is; CleanUp is what clears it.
    /// </summary>
    public void AssignedSurvivorInfoRemoved() { }

    public void IsLockedAssignedSurvivorChanged(bool newValue) => IsLockedViews.Value = newValue;

    protected override void OnDestroy() => ListenerHandles.Return(ref listener);
}

public sealed class AssignableSurvivorView : UIEntityStateView
{
    public AssignableSurvivorController? assignableSurvivorController;

    /// <summary>
    /// The controller takes a listener handle of its own, so the one passed in is not used for it.
    /// </summary>
    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener) =>
        assignableSurvivorController?.SetUp(identifier);

    protected override void CleanUp() => Alive(assignableSurvivorController)?.CleanUp();
}
