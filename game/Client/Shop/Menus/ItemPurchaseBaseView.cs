namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows one kind of item in the pop-up that confirms a purchase, and tells when it has been bought.</summary>
public abstract class ItemPurchaseBaseView : DioramaBehaviour
{
    public TriggerViews PurchaseStartedViews = new();
    public TriggerViews PurchaseSuccessfulViews = new();
    public BoolViews HasEnoughCurrencyViews = new();

    protected IListenerHandle? listener;

    public abstract Costs Price { get; }

    /// <summary>Whether the item is a person and not a thing.</summary>
    [SceneIgnore]
    public virtual bool IsPerson => false;

    [SceneIgnore]
    public abstract void InitializeListener(UIEntityId confirmation, IListenerHandle handle);

    public abstract void ClearViews();

    public abstract void Purchase();

    protected virtual void ConnectCancelListener() { }

    protected virtual void DisconnectCancelListener() { }

    protected void SetHasEnoughCurrency(Costs costs, PurchaseRoom? room = null)
    {
        HasEnoughCurrencyViews.Value = Singletons.CurrenciesAndResourcesService.CanAfford(costs);
        GetInParents<ConfirmPurchaseItemPopUpBehaviour>()
            ?.ShowPrice(costs, HasEnoughCurrencyViews.Value, room ?? PurchaseRoom.Enough);
    }

    protected override void OnEnable()
    {
        if (Singletons.ClientContext is not null)
            ListenerHandles.Take(ref listener);
    }

    protected override void OnDisable() => ListenerHandles.Return(ref listener);
}
