/*
 * Carries one consumable under the player's finger and turns the release into an action that
 * places it. SetUp subscribes to the consumable's entity, whose state fills the type and the
 * views. While the object is enabled, DoUpdate looks for a touch that has ended and calls EndDrag,
 * which informs the owner, adds the action and destroys the object. The action uses the type from
 * the latest state callback, so SetUp has to come before the end of the drag.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A consumable that the interface carries. It is thrown where the pointer lets go.</summary>
public sealed class DraggedConsumableUI : DioramaBehaviour, IUpdatable, IConsumableStateListener
{
    public StringViews consumableTypeIdViews = new();
    public FloatViews radiusViews = new();

    IListenerHandle? listener;
    ConsumableClass consumableType;
    Action? droppedDrag;

    [SceneIgnore]
    public void SetUp(CoreEntityId consumable, Action? droppedDrag)
    {
        ListenerHandles.Take(ref listener).AddConsumableStateListener(consumable, this);
        this.droppedDrag = droppedDrag;
    }

    public void EndDrag()
    {
        droppedDrag?.Invoke();
        // Dropping the callback after its call means that a second EndDrag can't report the same
        // drop again.
        droppedDrag = null;
        // The pointer's place on the screen at this moment decides the target on the board, seen
        // through the current camera.
        var place = EntityServices.GetGameBoardPositionForScreenPosition(
            new(Touches.Pointer.X, Touches.Pointer.Y),
            Singletons.Camera
        );
        NewAction().AddPlaceConsumableAction(consumableType, place);
        Destroy(SceneObject);
    }

    public void DoUpdate()
    {
        // One ended touch is enough. The return after EndDrag keeps a second touch that ended in
        // the same frame from placing the consumable twice.
        foreach (var touch in Touches.All)
        {
            if (touch.Phase != TouchPhase.Ended)
                continue;

            EndDrag();
            return;
        }
    }

    public void ConsumableChanged(
        ConsumableClass newConsumableType,
        TemplateId newFirstConsumableTemplateId,
        PriorityType newBaitPriorityType,
        int newCooldown,
        int newDuration,
        float newInitialDamage,
        DamageTargetType newInitialDamageTargetType,
        float newRadius,
        float newTickDamage,
        DamageTargetType newTickDamageTargetType,
        int newTickInterval,
        TemplateId newProjectileTemplateId,
        string newResourcePath,
        bool newCanDamageFlying,
        int newLevel
    ) =>
        (consumableType, consumableTypeIdViews.Value, radiusViews.Value) = (
            newConsumableType,
            newConsumableType.ToString(),
            newRadius
        );

    public void ConsumableRemoved() =>
        (consumableType, consumableTypeIdViews.Value, radiusViews.Value) = (ConsumableClass.None, "", 0);

    protected override void OnEnable() => UpdateManager.AddSafeUpdateListener(this);

    protected override void OnDisable()
    {
        UpdateManager.RemoveSafeUpdateListener(this);
        // The handle comes from SetUp but goes back here, so disabling or destroying the object
        // ends the subscription.
        ListenerHandles.Return(ref listener);
    }
}
