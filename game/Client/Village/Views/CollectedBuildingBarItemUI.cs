/*
 * Shows one place of the building bar and handles the drag that starts on it. Each drag is
 * forwarded to the surrounding scroll view and, unless the place is empty, also lifts the card.
 * When the lift reaches YPositionConsume, TryTakeOut puts the building on the board and hands the
 * touch over to it, and the drag on the bar ends at once.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A drag upwards takes a building out and onto the board. A drag along the bar scrolls it.</summary>
public sealed class CollectedBuildingBarItemUI
    : UIEntityStateView,
        ICollectedBuildingBarItemInfoStateListener,
        IEmptyBuildingBarItemStateListener,
        IPointerBeginDrag,
        IPointerDrag,
        IPointerEndDrag
{
    /// <summary>The place follows the finger, but moves only this share of the finger's way.</summary>
    const float LiftPerWay = 0.5f;

    public StringViews buildingTemplateIdViews = new();
    public BoolViews isConstructionViews = new();
    public BoolViews isBeingUpgradedViews = new();
    public IntViews buildingCountViews = new();
    public IntViews buildingLevelViews = new();
    public BoolViews currentlyDraggedViews = new();
    public BoolViews isEmpty = new();

    /// <summary>How high a place is lifted before its building leaves the bar, in units of the interface.</summary>
    public float YPositionConsume = 65;

    /// <summary>The part of the place that is lifted.</summary>
    public RectTransform? card;

    ScrollRect? parentScroll;
    /// <summary>
    /// Guards OnDrag and OnEndDrag. It goes false as soon as a building is taken out, so later
    /// events of the same finger are ignored.
    /// </summary>
    bool isDragging;

    public void OnBeginDrag(PointerEventData pointer)
    {
        currentlyDraggedViews.Value = isDragging = true;
        // Looked up at the start of each drag and kept, so that begin, drag and end all reach the
        // same scroll view. Without one, the card can still be lifted.
        parentScroll = GetInParents<ScrollRect>();
        parentScroll?.OnBeginDrag(pointer);
    }

    public void OnDrag(PointerEventData pointer)
    {
        if (!isDragging)
            return;

        parentScroll?.OnDrag(pointer);
        // An empty place still scrolls the bar but is never lifted.
        if (isEmpty.Value)
            return;

        // Screen distance is divided by the scale to get interface units, then halved by
        // LiftPerWay. At a scale of 2, a finger 260 above its press point gives 130, then 65,
        // which just reaches the default threshold. A finger below the press point gives 0.
        var lift = Math.Max(0, (pointer.Position.Y - pointer.PressPosition.Y) / Transform.LossyScale.Y * LiftPerWay);
        Lift(lift);
        // If the building can't be taken out, the drag goes on and the next drag event above the
        // threshold tries again.
        if (lift >= YPositionConsume && TryTakeOut(pointer.PointerId))
            OnEndDrag(pointer);
    }

    public void OnEndDrag(PointerEventData pointer)
    {
        // Makes a second call harmless: after a building is taken out, the pointer's own end event
        // finds no drag and the scroll view isn't told twice.
        if (!isDragging)
            return;

        currentlyDraggedViews.Value = isDragging = false;
        Lift(0);
        parentScroll?.OnEndDrag(pointer);
    }

    public void CollectedBuildingBarItemInfoChanged(
        TemplateId newBuildingTemplateId,
        bool newIsConstruction,
        bool newIsBeingUpgraded,
        int newBuildingCount,
        int newBuildingLevel
    )
    {
        buildingTemplateIdViews.Value = newBuildingTemplateId.value;
        isConstructionViews.Value = newIsConstruction;
        isBeingUpgradedViews.Value = newIsBeingUpgraded;
        buildingCountViews.Value = newBuildingCount;
        buildingLevelViews.Value = newBuildingLevel;
    }

    public void CollectedBuildingBarItemInfoRemoved()
    {
        Views.Clear(buildingTemplateIdViews, isConstructionViews, isBeingUpgradedViews);
        Views.Clear(buildingCountViews, buildingLevelViews);
    }

    public void IsEmptyBuildingBarItemChanged(bool newValue) => isEmpty.Value = newValue;

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.ReplaceCollectedBuildingBarItemInfoStateListener(identifier, this);
        listener.ReplaceEmptyBuildingBarItemStateListener(identifier, this);
    }

    /// <summary>
    /// May come in the middle of a drag, so the card is put down and the drag state is dropped too.
    /// Otherwise the next item shown here would begin lifted.
    /// </summary>
    protected override void CleanUp()
    {
        Views.ClearAllOf(this);
        Lift(0);
        (parentScroll, isDragging) = (null, false);
    }

    void Lift(float height) => card?.AnchoredPosition = new(card.AnchoredPosition.X, height);

    /// <summary>Takes the building out of the bar. From then on the finger drags it across the board.</summary>
    bool TryTakeOut(int fingerId)
    {
        // All checks come before any change, so a false result leaves the building and the touch
        // as they were. The touch must be over the board, and the place must have targets whose
        // first one still exists.
        var touch = DioramaContexts.SharedInstance.Input.TryGetEntityWithTouch(fingerId);
        if (
            touch is not { HasGameBoardTouch: true }
            || UI.TryGetEntityWithId(RawValue) is not { HasCollectedBuildingTargets: true } place
            || Core.TryGetEntityWithId(place.CollectedBuildingTargets.TargetIds[0]) is not { } building
        )
            return false;

        // The building hangs by its middle from the finger.
        var template = Meta.Balance.GetBuilding(building.BuildingTemplate.TemplateId);
        // Half the size, rounded down to whole cells. A 3 by 3 building gives 1, 1; with the
        // finger in cell 10, 10 it is placed at 9, 9. The same grip is stored on the touch as the
        // drag offset.
        var grip = (building.GridSize.Value.ToVector2() * 0.5f).FloorToInt2();
        CollectedBuildings.TakeOut(building, template, touch.GameBoardTouch.GameboardPosition.FloorToInt2() - grip);
        touch.ReplaceDraggedEntityGridOffset(grip);
        NewCommand().AddSelectCommand(building.id);
        // The touch lets go of the interface and takes the building as its target, so the same
        // finger goes on dragging without being lifted.
        touch.HasTargetUI = false;
        touch.ReplaceTargetCoreEntity(building.id);
        return true;
    }
}
