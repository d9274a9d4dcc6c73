using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Lets the player pick up the survivor that its object shows. In a fight and in the base editor the input systems run
/// that drag across the board; in menus a <see cref="DraggedSurvivorUI"/> does.
/// </summary>
public sealed class DraggableSurvivorController
    : DioramaBehaviour,
        ISurvivorBeingDraggedInfoGroupEventListener,
        IDraggedSurvivorAnyStateListener
{
    public Template? DraggedSurvivorMould;

    /// <summary>For a figure on the board; without one, <see cref="DraggedGuardsUI"/> alone shows the drag.</summary>
    public MouldProperty DraggedMould = new();
    public BoolViews beingDraggedViews = new();

    IListenerHandle? listener;
    CoreEntityId survivorEntityId;
    CoreEntityId draggedEntityId;
    UIEntityId draggedInfoEntityId;

    public enum ControllerState
    {
        Default,
        SurvivorDetailsWindow,
        PreparationUI,
        AssignToTaskUI,
        BaseEditorUI,
    }

    public bool CanBeDragged =>
        !Core.IsStrangerVillage
        && Survivor is { } survivor
        && GetControllerState() switch
        {
            ControllerState.Default => IsFight && DroppableSpotController.IsMovable(survivor),
            ControllerState.PreparationUI => !survivor.HasOnMission && IsLivingSurvivor(survivor),
            ControllerState.AssignToTaskUI => IsAvailable(survivor) && IsLivingSurvivor(survivor),
            ControllerState.BaseEditorUI => UI.IsInSurvivorMovementMode && !survivor.HasMoveDelay,
            _ => false,
        };

    public bool CanBeMovedTo => Get<DroppableSpotController>() is { CanBeMovedTo: true };

    static bool IsFight => Core.HasNight || Core.IsTestUnitSpawn;

    CoreEntity? Survivor =>
        Core.TryGetEntityWithId(survivorEntityId) is { HasSurvivor: true } survivor ? survivor : null;

    public static ControllerState GetControllerState() =>
        UI.IsNightPreparationUI ? ControllerState.PreparationUI
        : UI.IsSurvivorDetails ? ControllerState.SurvivorDetailsWindow
        : UI.HasAssignSurvivorUI || UI.HasMissionPreparationPopup ? ControllerState.AssignToTaskUI
        : UI.IsBaseEditorMenu ? ControllerState.BaseEditorUI
        : ControllerState.Default;

    public static bool IsLivingSurvivor(CoreEntity survivor) =>
        survivor is { IsDead: false, IsKnockedout: false } && Meta.AccountOf(survivor) is not { IsRecovering: true };

    public static bool IsAvailable(CoreEntity survivor) =>
        survivor is { HasSurvivorStatus: true, SurvivorStatus.Value: SurvivorStatusType.Available };

    [SceneIgnore]
    public void SetUpForSurvivor(CoreEntityId survivor)
    {
        CleanUp();
        SetUpSurvivorListener(survivor);
    }

    [SceneIgnore]
    public void SetUpSurvivorListener(CoreEntityId survivor)
    {
        survivorEntityId = survivor;
        var handle = ListenerHandles.Take(ref listener);
        handle.AddSurvivorBeingDraggedInfoGroupEventListener(this);
        handle.AddDraggedSurvivorAnyStateListener(this);
    }

    public void CleanUp()
    {
        ListenerHandles.Return(ref listener);
        beingDraggedViews.Clear();
        (survivorEntityId, draggedEntityId, draggedInfoEntityId) = (default, default, default);
    }

    public void OnDragBegan(PointerEventData pointer)
    {
        if (!CanBeDragged)
            return;

        var survivor = Survivor!;
        if (IsFight || GetControllerState() == ControllerState.BaseEditorUI)
        {
            NewAction().AddStartSurvivorDragAction(survivor.Survivor.SurvivorId, pointer.PointerId, DraggedMould);
        }
        else if (UI.TryGetEntityWithSurvivorBeingDraggedInfo(survivor.Survivor.SurvivorId) is null)
        {
            CreateUIEntitiesForDrag(pointer);
            DraggedSurvivorUI.TakeOver(pointer, DraggedSurvivorMould, survivor.id, SceneObject);
        }
    }

    [SceneIgnore]
    public void CreateUIEntitiesForDrag(PointerEventData pointer)
    {
        var info = UI.CreateEntity();
        draggedInfoEntityId = info.id;
        info.AddSurvivorBeingDraggedInfo(Survivor!.Survivor.SurvivorId, pointer.PointerId);
    }

    public void Select()
    {
        if (CanBeDragged && Core.SpotOf(Survivor!) is { } spot)
            NewCommand().AddSelectCommand(spot.id);
    }

    public void SurvivorBeingDraggedInfoAdded(UIEntityId entityId, SurvivorBeingDraggedInfoComponent component) =>
        beingDraggedViews.Value |= entityId == draggedInfoEntityId;

    public void SurvivorBeingDraggedInfoRemoved(UIEntityId entityId, SurvivorBeingDraggedInfoComponent component) =>
        beingDraggedViews.Value &= entityId != draggedInfoEntityId;

    public void DraggedSurvivorChanged(CoreEntityId entityId, int newDragId, SurvivorId newSurvivorId)
    {
        if (newSurvivorId == Survivor?.Survivor.SurvivorId)
            (beingDraggedViews.Value, draggedEntityId) = (true, entityId);
    }

    public void DraggedSurvivorRemoved(CoreEntityId entityId) => beingDraggedViews.Value &= entityId != draggedEntityId;

    protected override void OnDestroy() => ListenerHandles.Return(ref listener);
}

/// <summary>The picture under the finger in a menu. It snaps to the spot it passes, and its end is the drop.</summary>
public sealed class DraggedSurvivorUI : DioramaBehaviour, IPointerDrag, IPointerEndDrag, IAssignableStateListener
{
    public SurvivorUI? SurvivorUI;

    /// <summary>In pixels.</summary>
    public float MaxDragSnapDistance = 200;
    public CameraBorderDragHandler? dragHandler;
    public BoolViews IsAssignableViews = new();
    public BoolViews isNightViews = new();

    IListenerHandle? listener;
    InputEntityId dragLockEntityId;
    DroppableSpotController? droppableSpot;
    DroppableSpotController? originDroppableSpot;
    int? touchId;

    [SceneIgnore]
    public SurvivorId SurvivorId { get; private set; }

    public bool IsAssignable => IsAssignableViews.Value;

    public InputEntity? DragLockEntity => DioramaContexts.SharedInstance.Input.TryGetEntityWithId(dragLockEntityId);

    /// <summary>Makes one from the template, and gives it the rest of the drag.</summary>
    public static void TakeOver(
        PointerEventData pointer,
        Template? template,
        CoreEntityId survivor,
        SceneObject? origin
    ) => DragLayer.TakeOver<DraggedSurvivorUI>(pointer, template).SetUp(survivor, origin);

    [SceneIgnore]
    public void SetUp(CoreEntityId survivorEntity, SceneObject? origin)
    {
        SurvivorUI?.SetUpForSurvivor(survivorEntity);
        SurvivorId = Core.GetEntityWithId(survivorEntity).Survivor.SurvivorId;
        var handle = ListenerHandles.Take(ref listener);
        handle.AddNightContextStateListener(new NightWatch(isNight => isNightViews.Value = isNight));
        if (UI.TryGetEntityWithSurvivorBeingDraggedInfo(SurvivorId) is { } info)
        {
            handle.AddAssignableStateListener(info.id, this);
            touchId = info.SurvivorBeingDraggedInfo.TouchId;
            dragHandler?.SetUp(touchId.Value);
        }
        originDroppableSpot = origin?.Get<DroppableSpotController>();
        originDroppableSpot?.isOriginDropSpotViews.Value = true;
    }

    public void IsAssignableChanged(bool newValue) => IsAssignableViews.Value = newValue;

    public void OnDrag(PointerEventData pointer)
    {
        Transform.Position = new(pointer.Position, 0);
        if (pointer.Hovered?.GetInParents<DroppableSpotController>() is { } hovered)
        {
            Unsnap();
            droppableSpot = hovered;
            hovered.Get<SurvivorSpotUI>()?.isSnappedViews.Value = true;
        }
        if (originDroppableSpot is null || droppableSpot == originDroppableSpot || Alive(droppableSpot) is not { } spot)
            return;

        var distance = System.Numerics.Vector2.Distance(
            new(spot.Transform.Position.X, spot.Transform.Position.Y),
            pointer.Position
        );
        if (distance <= MaxDragSnapDistance)
        {
            spot.Get<SurvivorSpotUI>()?.dragDistanceViews.Value = distance;
            return;
        }
        Unsnap();
        droppableSpot = originDroppableSpot;
    }

    public void OnEndDrag(PointerEventData pointer)
    {
        if (IsAssignable)
            Alive(droppableSpot)?.TryDropSurvivorUI(SurvivorId);
        Destroy(SceneObject);
    }

    protected override void OnEnable()
    {
        var dragLock = DioramaContexts.SharedInstance.Input.CreateEntity();
        (dragLock.IsDragConsumed, dragLockEntityId) = (true, dragLock.id);
    }

    // A finger can be lost without an end of its drag.
    protected override void OnUpdate()
    {
        foreach (var touch in Touches.All)
        {
            if (touch.FingerId == touchId && !touch.IsOver)
                return;
        }
        if (touchId is not null)
            Destroy(SceneObject);
    }

    protected override void OnDisable()
    {
        Unsnap();
        DragLockEntity?.Destroy();
        Singletons.Camera?.EnableDrag = true;
        if (!SurvivorId.IsEmpty())
            UI.CreateEntity().AddSurvivorDroppedAction(SurvivorId);
        Alive(originDroppableSpot)?.isOriginDropSpotViews.Clear();
        Alive(SurvivorUI)?.CleanUp();
        ListenerHandles.Return(ref listener);
        (touchId, droppableSpot, originDroppableSpot, SurvivorId) = (null, null, null, SurvivorId.Empty);
    }

    void Unsnap()
    {
        if (Alive(droppableSpot)?.Get<SurvivorSpotUI>() is { } spot)
            Views.Clear(spot.isSnappedViews, spot.dragDistanceViews);
    }
}

static class DragLayer
{
    /// <summary>Puts a new object under the finger, above all menus. The camera stands still until that lets it go.</summary>
    public static T TakeOver<T>(PointerEventData pointer, Template? template)
        where T : DioramaBehaviour
    {
        var overlayCanvas = OverlayUICanvas.Instance;
        ArgumentNullException.ThrowIfNull(overlayCanvas);
        ArgumentNullException.ThrowIfNull(template);
        var dragged = template.Instantiate<T>(overlayCanvas.Transform);
        dragged.Transform.Position = new(pointer.Position, 0);
        Singletons.Camera.EnableDrag = false;
        pointer.Dragged = dragged.SceneObject;
        return dragged;
    }
}

/// <summary>Pictures the guards who are being carried across the board.</summary>
public sealed class DraggedGuardsUI : AnyEntityStateViewBase<CoreEntityId>, IDraggedSurvivorAnyStateListener
{
    public void DraggedSurvivorChanged(CoreEntityId entityId, int newDragId, SurvivorId newSurvivorId) =>
        ComponentChanged(entityId);

    public void DraggedSurvivorRemoved(CoreEntityId entityId) => ComponentRemoved(entityId);

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddDraggedSurvivorAnyStateListener(this);
}

public sealed class DraggedGuardUI : CoreEntityStateView
{
    public SurvivorUI? SurvivorUI;

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        if (
            Core.TryGetEntityWithId(identifier) is { HasDraggedSurvivor: true } dragged
            && Core.TryGetEntityWithSurvivor(dragged.DraggedSurvivor.SurvivorId) is { } survivor
        )
            SurvivorUI?.SetUpForSurvivor(survivor.id);
    }

    protected override void CleanUp() => Alive(SurvivorUI)?.CleanUp();
}

/// <summary>Tells those who drop something on a card whose it is and where it lies.</summary>
public sealed class DroppableSurvivorPanelController : DioramaBehaviour
{
    CoreEntityId coreEntityId;

    public RectTransform RectTransform => (RectTransform)Transform;

    public SurvivorId SurvivorId =>
        Core.TryGetEntityWithId(coreEntityId) is { HasSurvivor: true } survivor
            ? survivor.Survivor.SurvivorId
            : SurvivorId.Empty;

    [SceneIgnore]
    public void SetupForSurvivor(CoreEntityId survivor) => coreEntityId = survivor;

    public void CleanUp() => coreEntityId = CoreEntityId.Empty;
}

/// <summary>Hands the pointer's positions during a drag to views.</summary>
public sealed class DragEvents : DioramaBehaviour, IPointerBeginDrag, IPointerDrag, IPointerEndDrag
{
    public Vector2Views beginDragPositionViews = new();
    public Vector2Views dragDeltaViews = new();
    public Vector2Views dragPositionViews = new();
    public Vector2Views endDragPositionDragViews = new();

    public void OnBeginDrag(PointerEventData pointer) => beginDragPositionViews.Value = pointer.Position;

    public void OnDrag(PointerEventData pointer) =>
        (dragPositionViews.Value, dragDeltaViews.Value) = (pointer.Position, pointer.Delta);

    public void OnEndDrag(PointerEventData pointer) => endDragPositionDragViews.Value = pointer.Position;
}
