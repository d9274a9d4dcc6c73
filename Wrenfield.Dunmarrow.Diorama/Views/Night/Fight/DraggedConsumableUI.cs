/*
 * SetUp takes the type and radius from the consumable's entity, and OnUpdate then waits for a
 * touch to end. EndDrag tells the starter of the drag, turns the pointer's place into a board
 * position, sends the placing action and destroys the object. SetUp has to come first, since
 * EndDrag sends the type stored there.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A consumable that the interface carries. It is thrown where the pointer lets go.</summary>
public sealed class DraggedConsumableUI : DioramaBehaviour
{
    public StringViews consumableTypeIdViews = new();
    public FloatViews radiusViews = new();

    ConsumableClass consumableType;
    Action? droppedDrag;

    [SceneIgnore]
    public void SetUp(CoreEntityId consumable, Action? droppedDrag)
    {
        var values = Core.GetEntityWithId(consumable).Consumable;
        (consumableType, this.droppedDrag) = (values.ConsumableType, droppedDrag);
        consumableTypeIdViews.Value = consumableType.ToString();
        radiusViews.Value = values.Radius;
    }

    public void EndDrag()
    {
        droppedDrag?.Invoke();
        // Forgotten after the call, so a second EndDrag can't invoke it again.
        droppedDrag = null;
        var place = EntityServices.GetGameBoardPositionForScreenPosition(
            new(Touches.Pointer.X, Touches.Pointer.Y),
            Singletons.Camera
        );
        NewAction().AddPlaceConsumableAction(consumableType, place);
        Destroy(SceneObject);
    }

    protected override void OnUpdate()
    {
        foreach (var touch in Touches.All)
        {
            if (touch.Phase != TouchPhase.Ended)
                continue;

            EndDrag();
            // Two touches may end in the same frame, and without this return the consumable would
            // be placed twice.
            return;
        }
    }
}
