/*
 * Decides whether a survivor may be dragged and starts the drag in one of two ways.
 * SetUpForSurvivor binds the controller to an entity, and the listeners then keep the survivor id,
 * the night flags and beingDraggedViews up to date. OnDragBegan adds an action for drags across
 * the board, or creates a UI entity and a picture for drags in menus. Each way has its own id
 * field, by which the added and removed events are matched to this survivor. CleanUp must run
 * before the controller serves another one, which SetUpForSurvivor sees to.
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
        ISurvivorStateListener,
        ISurvivorBeingDraggedInfoGroupEventListener,
        IDraggedSurvivorAnyStateListener,
        ITestUnitSpawnContextStateListener
{
    public Template? DraggedSurvivorMould;

    /// <summary>
    /// The figure that is dragged across the board. Without one, <see cref="DraggedGuardsUI"/> alone shows the drag.
    /// </summary>
    public MouldProperty DraggedMould = new();
    public BoolViews beingDraggedViews = new();

    IListenerHandle? listener;
    CoreEntityId survivorEntityId;
    SurvivorId survivorId;
    /// <summary>
    /// Entity of a drag across the board, learned from DraggedSurvivorChanged.
    /// </summary>
    CoreEntityId draggedEntityId;
    /// <summary>
    /// UI entity of a menu drag, created by this controller itself.
    /// </summary>
    UIEntityId draggedInfoEntityId;
    bool isNight;
    bool isSimulationNight;

    public enum ControllerState
    {
        Default,
        SurvivorDetailsWindow,
        PreparationUI,
        AssignToTaskUI,
        BaseEditorUI,
    }

    /// <summary>
    /// Each open menu has its own rule. In the default state a drag needs a night or a test spawn,
    /// so a survivor in the quiet village stays put; in the details window the answer is always no.
    /// Recomputed on each read.
    /// </summary>
    public bool CanBeDragged =>
        !Core.IsStrangerVillage
        && Survivor is { } survivor
        && GetControllerState() switch
        {
            ControllerState.Default => (Core.HasNight || Core.IsTestUnitSpawn)
                && DroppableSpotController.IsMovable(survivor),
            ControllerState.PreparationUI => !survivor.HasOnMission && IsLivingSurvivor(survivor),
            ControllerState.AssignToTaskUI => IsAvailable(survivor) && IsLivingSurvivor(survivor),
            ControllerState.BaseEditorUI => UI.IsInSurvivorMovementMode && !survivor.HasMoveDelay,
            _ => false,
        };

    public bool CanBeMovedTo => Get<DroppableSpotController>() is { CanBeMovedTo: true };

    CoreEntity? Survivor =>
        Core.TryGetEntityWithId(survivorEntityId) is { HasSurvivor: true } survivor ? survivor : null;

    /// <summary>
    /// The order decides when several flags are set: with the preparation UI and the base editor
    /// both open, the result is PreparationUI.
    /// </summary>
    public static ControllerState GetControllerState() =>
        UI.IsNightPreparationUI ? ControllerState.PreparationUI
        : UI.IsSurvivorDetails ? ControllerState.SurvivorDetailsWindow
        : UI.HasAssignSurvivorUI || UI.HasMissionPreparationPopup ? ControllerState.AssignToTaskUI
        : UI.IsBaseEditorMenu ? ControllerState.BaseEditorUI
        : ControllerState.Default;

    /// <summary>
    /// A survivor without an account entry counts as living, since only a found entry that is
    /// recovering rules it out.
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
    /// Doesn't reset earlier state; use SetUpForSurvivor when the object may have shown another
    /// survivor.
    /// </summary>
    [SceneIgnore]
    public void SetUpSurvivorListener(CoreEntityId survivor)
    {
        survivorEntityId = survivor;
        var handle = ListenerHandles.Take(ref listener);
        handle.AddSurvivorStateListener(survivor, this);
        handle.AddSurvivorBeingDraggedInfoGroupEventListener(this);
        handle.AddDraggedSurvivorAnyStateListener(this);
        // Night arrives through a separate watcher, while the test spawn context calls this object
        // directly and sets isSimulationNight.
        handle.AddNightContextStateListener(new NightWatch(hasNight => isNight = hasNight));
        handle.AddTestUnitSpawnContextStateListener(this);
    }

    /// <summary>
    /// Returns the subscriptions before resetting the fields. With the ids at their defaults,
    /// nothing of the last survivor's drag is carried over.
    /// </summary>
    public void CleanUp()
    {
        ListenerHandles.Return(ref listener);
        beingDraggedViews.Clear();
        (survivorEntityId, survivorId, draggedEntityId, draggedInfoEntityId) = (default, default, default, default);
        isNight = isSimulationNight = false;
    }

    public void OnDragBegan(PointerEventData pointer)
    {
        // Only tells the player the reason. Whether the drag starts is decided by CanBeDragged
        // below.
        if (isNight && (Core.IsPause || Survivor is { HasMoveDelay: true }))
            RefusalReason.Tell(Core.IsPause ? "NightIsPaused" : "GuardIsWalking");
        if (!CanBeDragged)
            return;

        if (isNight || isSimulationNight || GetControllerState() == ControllerState.BaseEditorUI)
        {
            NewAction().AddStartSurvivorDragAction(survivorId, pointer.PointerId, DraggedMould);

            // The action takes some frames to start the drag. The camera would follow the finger until then.
            DioramaContexts.SharedInstance.Input.TryGetEntityWithTouch(pointer.PointerId)?.IsDragConsumed = true;
        }
        else if (UI.TryGetEntityWithSurvivorBeingDraggedInfo(survivorId) is null)
        {
            // Reached only if no UI entity holds drag info for this survivor, so a second finger
            // can't start another menu drag of it.
            CreateUIEntitiesForDrag(pointer);
            DragLayer.HandOver(pointer, CreateDraggedSurvivorUI());
        }
    }

    [SceneIgnore]
    public SceneObject CreateDraggedSurvivorUI()
    {
        var dragged = DragLayer.Create<DraggedSurvivorUI>(DraggedSurvivorMould);
        if (Survivor is { } survivor)
            dragged.SetUp(survivor.id, SceneObject);
        return dragged.SceneObject;
    }

    [SceneIgnore]
    public void CreateUIEntitiesForDrag(PointerEventData pointer)
    {
        var info = UI.CreateEntity();
        // The id is stored before the component is added, because SurvivorBeingDraggedInfoAdded
        // compares against it.
        draggedInfoEntityId = info.id;
        info.AddSurvivorBeingDraggedInfo(survivorId, pointer.PointerId);
    }

    public void Select()
    {
        // CanBeDragged is true only with a survivor present, which is why the lookup may assume
        // one. Without a spot no command is sent.
        if (CanBeDragged && Core.SpotOf(Survivor!) is { } spot)
            NewCommand().AddSelectCommand(spot.id);
    }

    public void SurvivorChanged(SurvivorId newSurvivorId) => survivorId = newSurvivorId;

    public void SurvivorRemoved() => survivorId = SurvivorId.Empty;

    public void IsTestUnitSpawnChanged(bool newValue) => isSimulationNight = newValue;

    /// <summary>
    /// Events of other survivors' drags leave the value as it is: true stays true and false stays
    /// false.
    /// </summary>
    public void SurvivorBeingDraggedInfoAdded(UIEntityId entityId, SurvivorBeingDraggedInfoComponent component) =>
        beingDraggedViews.Value |= entityId == draggedInfoEntityId;

    /// <summary>
    /// Only the own entity ends the drag: for it the comparison is false and clears the value,
    /// while any other id gives true and changes nothing.
    /// </summary>
    public void SurvivorBeingDraggedInfoRemoved(UIEntityId entityId, SurvivorBeingDraggedInfoComponent component) =>
        beingDraggedViews.Value &= entityId != draggedInfoEntityId;

    /// <summary>
    /// Listens to all board drags and picks its own by survivor id. The entity id is kept because
    /// the removal event brings nothing else to match.
    /// </summary>
    public void DraggedSurvivorChanged(CoreEntityId entityId, int newDragId, SurvivorId newSurvivorId)
    {
        if (newSurvivorId == survivorId)
            (beingDraggedViews.Value, draggedEntityId) = (true, entityId);
    }

    public void DraggedSurvivorRemoved(CoreEntityId entityId) => beingDraggedViews.Value &= entityId != draggedEntityId;

    protected override void OnDestroy() => ListenerHandles.Return(ref listener);
}
