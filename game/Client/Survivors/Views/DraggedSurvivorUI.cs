/*
 * Moves a survivor's picture with the pointer and remembers the spot on which a release would put
 * that survivor. SetUp subscribes to the survivor, and SurvivorChanged then finds the drag info
 * and with it the touch to watch. OnDrag picks the target spot, OnEndDrag hands the survivor to
 * it, and OnUpdate destroys the picture if its touch is gone. OnDisable undoes what the drag has
 * set up: the snap marks, the input lock, the listeners and the disabled camera drag.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The picture under the finger in a menu. It snaps to the spot it passes, and its end is the drop.</summary>
public sealed class DraggedSurvivorUI
    : DioramaBehaviour,
        IPointerDrag,
        IPointerEndDrag,
        ISurvivorStateListener,
        IAssignableStateListener,
        IWindowOpenContextStateListener
{
    public SurvivorUI? SurvivorUI;

    /// <summary>In pixels.</summary>
    public float MaxDragSnapDistance = 200;
    public CameraBorderDragHandler? dragHandler;
    public BoolsView IsWindowOpenViews = new();
    public BoolViews IsAssignableViews = new();
    public BoolViews isNightViews = new();

    IListenerHandle? listener;
    /// <summary>
    /// Holds the id and not the entity, so the DragLockEntity getter looks it up again at each use
    /// and gives null once the entity is gone.
    /// </summary>
    InputEntityId dragLockEntityId;
    /// <summary>
    /// The spot a release would use. It stays set after the pointer has left the spot, until
    /// another is hovered or OnDrag falls back to the origin.
    /// </summary>
    DroppableSpotController? droppableSpot;
    DroppableSpotController? originDroppableSpot;
    /// <summary>
    /// Null until the drag info has been found. While it is null, OnUpdate doesn't destroy the
    /// picture.
    /// </summary>
    int? touchId;

    [SceneIgnore]
    public SurvivorId SurvivorId { get; private set; }

    public bool IsAssignable => IsAssignableViews.Value;

    [SceneIgnore]
    public InputEntity? DragLockEntity
    {
        get => DioramaContexts.SharedInstance.Input.TryGetEntityWithId(dragLockEntityId);
        set => dragLockEntityId = value?.id ?? InputEntityId.Empty;
    }

    [SceneIgnore]
    public void SetUp(CoreEntityId survivorEntity, SceneObject? origin)
    {
        SurvivorUI?.SetUpForSurvivor(survivorEntity);
        var handle = ListenerHandles.Take(ref listener);
        handle.AddSurvivorStateListener(survivorEntity, this);
        handle.AddNightContextStateListener(new NightWatch(isNight => isNightViews.Value = isNight));
        handle.AddWindowOpenContextStateListener(this);
        originDroppableSpot = origin?.Get<DroppableSpotController>();
        originDroppableSpot?.isOriginDropSpotViews.Value = true;
    }

    /// <summary>
    /// The id is stored before the lookup, since OnEndDrag and OnDisable need it even if no drag
    /// info is found. Without that info there is no touch to watch and no assignable state to
    /// follow.
    /// </summary>
    public void SurvivorChanged(SurvivorId newSurvivorId)
    {
        SurvivorId = newSurvivorId;
        if (UI.TryGetEntityWithSurvivorBeingDraggedInfo(SurvivorId) is not { } info)
            return;

        // The assignable state belongs to the UI entity of the drag and not to the survivor.
        // Replace keeps a second call from leaving a listener on an earlier drag.
        listener?.ReplaceAssignableStateListener(info.id, this);
        touchId = info.SurvivorBeingDraggedInfo.TouchId;
        dragHandler?.SetUp(touchId.Value);
    }

    public void SurvivorRemoved() { }

    public void IsWindowOpenChanged(bool newValue) => IsWindowOpenViews.ForEach(newValue);

    public void IsAssignableChanged(bool newValue) => IsAssignableViews.Value = newValue;

    public void OnDrag(PointerEventData pointer)
    {
        Transform.Position = new(pointer.Position, 0);
        if (pointer.Hovered?.GetInParents<DroppableSpotController>() is { } hovered)
        {
            // Must come before the assignment, because Unsnap clears the marks of whatever
            // droppableSpot holds at that moment.
            Unsnap();
            droppableSpot = hovered;
            hovered.Get<SurvivorSpotUI>()?.isSnappedViews.Value = true;
        }
        // Without an origin there is nothing to fall back to, and at the origin there is no need
        // to. In both cases, and when the spot no longer exists, the distance doesn't matter.
        if (originDroppableSpot is null || droppableSpot == originDroppableSpot || Alive(droppableSpot) is not { } spot)
            return;

        var distance = System.Numerics.Vector2.Distance(
            new(spot.Transform.Position.X, spot.Transform.Position.Y),
            pointer.Position
        );
        // The limit itself still counts as snapped. With the default of 200, a spot at (100, 100)
        // and a pointer at (220, 260) are 120 and 160 apart, so the distance is exactly 200 and
        // the spot is kept. Any farther and the target becomes the origin again.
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
        // A release over the origin changes nothing, since TryDropSurvivorUI ignores a survivor
        // who already stands on that spot.
        if (IsAssignable)
            Alive(droppableSpot)?.TryDropSurvivorUI(SurvivorId);
        Destroy(SceneObject);
    }

    protected override void OnEnable()
    {
        // The entity lives as long as this object is enabled; OnDisable destroys it, which ends
        // the mark that the drag is consumed.
        DragLockEntity = DioramaContexts.SharedInstance.Input.CreateEntity();
        DragLockEntity.IsDragConsumed = true;
    }

    // A finger can be lost without the end of its drag being reported, so this looks whether it is still down. A bot
    // has no finger, but a touch of its own.
    protected override void OnUpdate()
    {
        if (
            touchId is { } finger
            && DioramaContexts.SharedInstance.Input.TryGetEntityWithTouch(finger) is { IsCustomTouch: true }
        )
            return;

        foreach (var touch in Touches.All)
        {
            // The picture stays as long as its own finger is still down; other fingers neither
            // keep it nor end it.
            if (touch.FingerId == touchId && !touch.IsOver)
                return;
        }
        if (touchId is not null)
            Destroy(SceneObject);
    }

    protected override void OnDisable()
    {
        // Unsnap and the dropped action read droppableSpot and SurvivorId, so both must run before
        // the fields are reset at the end.
        Unsnap();
        DragLockEntity?.Destroy();
        Singletons.Camera?.EnableDrag = true;
        // Sent whether the survivor was assigned, the drop was refused or the finger was lost, so
        // it reports the end of the drag and not a successful move.
        UI.CreateEntity().AddSurvivorDroppedAction(SurvivorId);
        Alive(originDroppableSpot)?.isOriginDropSpotViews.Clear();
        Alive(SurvivorUI)?.CleanUp();
        ListenerHandles.Return(ref listener);
        isNightViews.Clear();
        (touchId, droppableSpot, originDroppableSpot, SurvivorId) = (null, null, null, SurvivorId.Empty);
    }

    void Unsnap()
    {
        // The spot can be gone before the drag ends, and a spot without a SurvivorSpotUI has no
        // marks to clear.
        if (Alive(droppableSpot)?.Get<SurvivorSpotUI>() is { } spot)
            Views.Clear(spot.isSnappedViews, spot.dragDistanceViews);
    }
}
