using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class CollectableEntityStateView : UIEntityStateView, ICollectableResourceInfoStateListener
{
    public IntViews AmountViews = new();
    public EnumViews TypeViews = new();
    public TutorialDragHandEntityStateView? FromToView;
    public FlightView? flightView;

    /// <summary>A gathering sends its goods off twice. They are gained once, so only the first flight tells the amount.</summary>
    public BoolViews tellsAmountViews = new();

    public void ReturnEntity() => UI.TryGetEntityWithId(RawValue)?.IsDestroy = true;

    public void CollectableResourceInfoChanged(RewardObjectType newType, int newAmount, Vector2 newWorldPosition)
    {
        (AmountViews.Value, TypeViews.Value) = (newAmount, newType);
        tellsAmountViews.Value =
            UI.TryGetEntityWithId(RawValue) is { HasFromToAnimate: true } flight && !IsEcho(flight);
        flightView?.Carry(newType, newAmount, newWorldPosition, isEcho: !tellsAmountViews.Value);
    }

    public void CollectableResourceInfoRemoved() => Views.Clear(AmountViews, TypeViews, tellsAmountViews);

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        FromToView?.RawValue = identifier;
        listener.AddCollectableResourceInfoStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        CollectableResourceInfoRemoved();
        FromToView.TryClear();
        Alive(flightView)?.Clear();
    }

    static bool IsEcho(UIEntity flight) =>
        UI.GetEntities(UIMatcher.AllOf(UIMatcher.CollectableResourceInfo, UIMatcher.FromToAnimate))
            .Any(other => other.id.value < flight.id.value && RouteOf(other) == RouteOf(flight));

    static (ButtonEntityId, ButtonEntityId, int, Vector2) RouteOf(UIEntity flight) =>
        (
            flight.FromToAnimate.From,
            flight.FromToAnimate.To,
            flight.CollectableResourceInfo.Amount,
            flight.CollectableResourceInfo.WorldPosition
        );
}
