/*
 * Shows one collectable reward: its amount and type go to views, and the optional flight view also
 * gets the world position. The entity's id is passed on to the optional drag hand view when
 * listening starts.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class CollectableEntityStateView : UIEntityStateView, ICollectableResourceInfoStateListener
{
    public IntViews AmountViews = new();
    public EnumViews TypeViews = new();
    public TutorialDragHandEntityStateView? FromToView;
    public FlightView? flightView;

    /// <summary>
    /// Only marks the interface entity for destruction, and does nothing if it no longer exists.
    /// </summary>
    public void ReturnEntity() => UI.TryGetEntityWithId(RawValue)?.IsDestroy = true;

    public void CollectableResourceInfoChanged(RewardObjectType newType, int newAmount, Vector2 newWorldPosition)
    {
        (AmountViews.Value, TypeViews.Value) = (newAmount, newType);
        flightView?.Carry(newType, newAmount, newWorldPosition);
    }

    public void CollectableResourceInfoRemoved() => Views.Clear(AmountViews, TypeViews);

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        FromToView?.RawValue = identifier;
        listener.AddCollectableResourceInfoStateListener(identifier, this);
    }

    /// <summary>
    /// Reuses the removal handler to blank the amount and type, then clears both optional helpers.
    /// </summary>
    protected override void CleanUp()
    {
        CollectableResourceInfoRemoved();
        FromToView.TryClear();
        Alive(flightView)?.Clear();
    }
}
