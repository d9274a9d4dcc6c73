/*
 * Starts survivor drags, tracks whether the shown survivor is being dragged, and identifies the
 * survivor of a card that receives a drop. OnDragBegan asks CanBeDragged, whose rule depends on
 * the open screen, and then takes one of two routes. In a fight or the base editor it sends an
 * action; elsewhere it creates a UI entity and hands the pointer to a dragged copy. The listener
 * callbacks report both routes back into beingDraggedViews, using the remembered entity ids to
 * tell this drag from others.
 */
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
    /// <summary>
    /// Each route has its own id, because the removal callbacks bring only an entity id to
    /// recognise the drag by.
    /// </summary>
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

    /// <summary>
    /// The village of a stranger and an unresolved survivor rule out a drag before the screen
    /// matters. The details window falls through to false. In the base editor only movement mode
    /// and the move delay count, so the checks for dead or knocked out don't apply there.
    /// </summary>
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

    /// <summary>
    /// The first match wins, so the order matters: with night preparation and survivor details both
    /// open, the state is PreparationUI and a drag stays possible.
    /// </summary>
    public static ControllerState GetControllerState() =>
        UI.IsNightPreparationUI ? ControllerState.PreparationUI
        : UI.IsSurvivorDetails ? ControllerState.SurvivorDetailsWindow
        : UI.HasAssignSurvivorUI || UI.HasMissionPreparationPopup ? ControllerState.AssignToTaskUI
        : UI.IsBaseEditorMenu ? ControllerState.BaseEditorUI
        : ControllerState.Default;

    /// <summary>
    /// A survivor without an account counts as not recovering.
    /// </summary>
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

    /// <summary>
    /// Unlike SetUpForSurvivor, this leaves the drag flag and the remembered drag ids untouched.
    /// </summary>
    [SceneIgnore]
    public void SetUpSurvivorListener(CoreEntityId survivor)
    {
        // Set before the listeners, because DraggedSurvivorChanged compares against the survivor
        // that this id resolves to.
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

        // Can't be null here, as CanBeDragged has just required a survivor.
        var survivor = Survivor!;
        if (IsFight || GetControllerState() == ControllerState.BaseEditorUI)
        {
            NewAction().AddStartSurvivorDragAction(survivor.Survivor.SurvivorId, pointer.PointerId, DraggedMould);
        }
        else if (UI.TryGetEntityWithSurvivorBeingDraggedInfo(survivor.Survivor.SurvivorId) is null)
        {
            CreateUIEntitiesForDrag(pointer);
            DragLayer.HandOver(pointer, CreateDraggedSurvivorUI());
        }
    }

    [SceneIgnore]
    public SceneObject CreateDraggedSurvivorUI()
    {
        var dragged = DragLayer.Create<DraggedSurvivorUI>(DraggedSurvivorMould);
        // Without a survivor the object is still created and returned, only not set up.
        if (Survivor is { } survivor)
            dragged.SetUp(survivor.id, SceneObject);
        return dragged.SceneObject;
    }

    [SceneIgnore]
    public void CreateUIEntitiesForDrag(PointerEventData pointer)
    {
        var info = UI.CreateEntity();
        // The id is stored before the component is added, so that SurvivorBeingDraggedInfoAdded
        // recognises the entity however soon it is called.
        draggedInfoEntityId = info.id;
        info.AddSurvivorBeingDraggedInfo(Survivor!.Survivor.SurvivorId, pointer.PointerId);
    }

    /// <summary>
    /// Selects the spot that the survivor stands on, so one without a spot can't be selected this
    /// way.
    /// </summary>
    public void Select()
    {
        if (CanBeDragged && Core.SpotOf(Survivor!) is { } spot)
            NewCommand().AddSelectCommand(spot.id);
    }

    /// <summary>
    /// The callback comes for other drags too; the or leaves the flag alone for those.
    /// </summary>
    public void SurvivorBeingDraggedInfoAdded(UIEntityId entityId, SurvivorBeingDraggedInfoComponent component) =>
        beingDraggedViews.Value |= entityId == draggedInfoEntityId;

    /// <summary>
    /// The and clears the flag only for the remembered entity. If that is 7, the removal of 8
    /// changes nothing.
    /// </summary>
    public void SurvivorBeingDraggedInfoRemoved(UIEntityId entityId, SurvivorBeingDraggedInfoComponent component) =>
        beingDraggedViews.Value &= entityId != draggedInfoEntityId;

    public void DraggedSurvivorChanged(CoreEntityId entityId, int newDragId, SurvivorId newSurvivorId)
    {
        // A missing survivor gives null on the right, which no id equals, so an empty card ignores
        // the drags of others.
        if (newSurvivorId == Survivor?.Survivor.SurvivorId)
            (beingDraggedViews.Value, draggedEntityId) = (true, entityId);
    }

    public void DraggedSurvivorRemoved(CoreEntityId entityId) => beingDraggedViews.Value &= entityId != draggedEntityId;

    protected override void OnDestroy() => ListenerHandles.Return(ref listener);
}

/// <summary>Tells those who drop something on a card whose it is and where it lies.</summary>
public sealed class DroppableSurvivorPanelController : DioramaBehaviour
{
    CoreEntityId coreEntityId;

    public RectTransform RectTransform => (RectTransform)Transform;

    /// <summary>
    /// Looked up on each call, and Empty when the id doesn't resolve to a survivor, so callers must
    /// expect that.
    /// </summary>
    public SurvivorId SurvivorId =>
        Core.TryGetEntityWithId(coreEntityId) is { HasSurvivor: true } survivor
            ? survivor.Survivor.SurvivorId
            : SurvivorId.Empty;

    [SceneIgnore]
    public void SetupForSurvivor(CoreEntityId survivor) => coreEntityId = survivor;

    public void CleanUp() => coreEntityId = CoreEntityId.Empty;
}
